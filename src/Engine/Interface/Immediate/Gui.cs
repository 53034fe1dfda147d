namespace Reedhaven.Engine;

/// <summary>
/// Controls without a tree: the code that wants them names them anew each time it is asked, and acts on the answer at once.
/// It is asked several times in a frame and must name the same controls each time. Lengths count from the top left.
/// </summary>
public static partial class Gui
{
    static readonly List<Action> drawers = [], topDrawers = [];
    static GuiPass pass;
    static Vector2 mouse;
    static int held = -1, next;

    /// <summary>Code that draws controls, below the documents.</summary>
    public static event Action Drawing { add => drawers.Add(value); remove => drawers.Remove(value); }

    /// <summary>Code that draws above everything else.</summary>
    public static event Action DrawingOnTop { add => topDrawers.Add(value); remove => topDrawers.Remove(value); }

    /// <summary>Pixels per unit, and the place of the origin in units.</summary>
    public static float Scale { get; set; } = 1;
    public static Vector2 Origin { get; set; }

    /// <summary>Controls that are switched off are pale and do not answer.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Hands a mouse event to the controls.</summary>
    internal static void Dispatch(in InputEvent e)
    {
        if (drawers.Count == 0 || e.Button != MouseButton.Left) return;
        if (e.Kind == InputEventKind.MouseMoved && held < 0) return;
        mouse = e.Position;
        Run(GuiPass.Layout, drawers);
        Run(e.Kind switch { InputEventKind.MouseDown => GuiPass.Press, InputEventKind.MouseUp => GuiPass.Release, _ => GuiPass.Drag }, drawers);
        if (e.Kind == InputEventKind.MouseUp) held = -1;
    }

    /// <summary>Draws the controls into lists of rectangles.</summary>
    internal static void Draw(List<OverlayQuad> below, List<OverlayQuad> above)
    {
        DrawInto(drawers, below);
        DrawInto(topDrawers, above);
    }

    static void DrawInto(List<Action> what, List<OverlayQuad> into)
    {
        if (what.Count == 0) return;
        quads = into;
        Run(GuiPass.Layout, what);
        Run(GuiPass.Draw, what);
    }

    static void Run(GuiPass which, List<Action> what)
    {
        (pass, next, cell) = (which, 0, 0);
        if (pass == GuiPass.Layout) cells.Clear();
        for (var i = 0; i < what.Count; i++)
        {
            (Scale, Origin, Enabled, open) = (1, default, true, -1);
            try { what[i](); }
            catch (Exception e) { Log.Exception(e); }
        }
        (Scale, Origin, Enabled) = (1, default, true);
    }

    static Vector2 ToPixels(Vector2 p) => (p + Origin) * Scale;
    static bool IsOver(Rect r) => r.Contains(mouse / Scale - Origin);
}
