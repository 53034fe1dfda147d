namespace Reedhaven.Engine;

/// <summary>All open panels, and their two moments in a frame.</summary>
public static class Interface
{
    sealed record Task(Element Element, double At, int Frame, Action Run) { public bool Attached; }

    static readonly List<Panel> panels = [];
    static readonly List<Task> tasks = [], due = [];
    static int frame;
    static bool filled;
    static readonly List<OverlayQuad> below = [], above = [];

    /// <summary>The text field that has the keyboard.</summary>
    public static TextField? Focus { get; private set; }

    public static void Open(Panel panel)
    {
        if (!panels.Contains(panel)) panels.Add(panel);
    }

    public static void Close(Panel panel)
    {
        if (!panels.Remove(panel)) return;
        panel.Pointers.CancelAll();
        panel.Picture.Free();
        // The next frame gathers anew what is left; until then nothing may be drawn from a picture that is gone.
        Overlay.Quads.Clear();
        if (Focus?.Panel == panel) SetFocus(null);
    }

    internal static void SetFocus(TextField? field)
    {
        if (Focus == field) return;
        var old = Focus;
        Focus = field;
        Input.Typing = field is not null;
        old?.FocusChanged(false);
        field?.FocusChanged(true);
    }

    internal static void Schedule(Element element, int milliseconds, Action action) =>
        tasks.Add(new Task(element, Clock.UnscaledTime + milliseconds / 1000.0, frame, action) { Attached = element.Panel is not null });

    /// <summary>First moment of a frame: hands the player's input to the elements, then runs what was put off until now.</summary>
    public static void Dispatch()
    {
        frame++;
        if (Focus is { } field && (field.Panel is null || !field.IsShown)) SetFocus(null);
        foreach (var e in Input.Events)
        {
            try { Dispatch(e); }
            catch (Exception problem) { Log.Exception(problem); }
        }
        RunTasks();
    }

    static void Dispatch(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputEventKind.KeyDown or InputEventKind.Text or InputEventKind.Composition:
                if (Focus?.Hear(e) == true && e.Kind == InputEventKind.KeyDown) Input.Keyboard?.Take(e.Key);
                return;
            case InputEventKind.FocusLost:
                // A handler may close its panel.
                foreach (var panel in panels.ToArray()) panel.Pointers.CancelAll();
                return;
            case InputEventKind.KeyUp or InputEventKind.MouseLeft:
                return;
        }
        var target = PanelFor(e);
        var at = target?.FromScreen(e.Position) ?? default;
        // The loose controls lie below the documents: a press reaches them only over empty space.
        if (e.Kind is InputEventKind.MouseMoved or InputEventKind.MouseUp || e.Kind == InputEventKind.MouseDown && IsFree(target, at)) Gui.Dispatch(e);
        if (target is null) return;
        switch (e.Kind)
        {
            case InputEventKind.MouseMoved or InputEventKind.TouchMoved:
                target.Pointers.Move(e.Pointer, at);
                break;
            case InputEventKind.MouseDown or InputEventKind.TouchDown:
                if (Focus is { } field && target.Pick(at)?.IsWithin(field) != true) SetFocus(null);
                target.Pointers.Down(e.Pointer, at, (int)e.Button);
                break;
            case InputEventKind.MouseUp or InputEventKind.TouchUp:
                target.Pointers.Up(e.Pointer, at, (int)e.Button);
                break;
            case InputEventKind.TouchCancelled:
                target.Pointers.Cancel(e.Pointer);
                break;
            case InputEventKind.Wheel:
                if (target.Pick(at) is not { } under || under == target.Root) break;
                // What lies under the interface must not move as well.
                if (Input.Mouse is not null) Input.Mouse.Scroll -= e.Scroll;
                for (var above = under; above is not null; above = above.Parent)
                    if (above is ScrollView view && view.Wheel(e.Scroll)) break;
                break;
        }
    }

    static bool IsFree(Panel? panel, Vector2 at) => panel?.Pick(at) is not { } hit || hit == panel.Root;

    /// <summary>The panel that holds the pointer, else the topmost with something at that place, else the lowest.</summary>
    static Panel? PanelFor(in InputEvent e)
    {
        foreach (var panel in panels)
            if (panel.Pointers.Captor(e.Pointer) is not null) return panel;
        for (var i = panels.Count - 1; i > 0; i--)
            if (panels[i].Pick(panels[i].FromScreen(e.Position)) is not null) return panels[i];
        return panels.Count > 0 ? panels[0] : null;
    }

    static void RunTasks()
    {
        if (tasks.Count == 0) return;
        // An element may leave and come back within a frame, so only its state between frames counts.
        foreach (var task in tasks) task.Attached |= task.Element.Panel is not null;
        tasks.RemoveAll(static t => t.Attached && t.Element.Panel is null);
        foreach (var task in tasks)
            if (task.At <= Clock.UnscaledTime + 1e-6 && task.Frame < frame && task.Attached) due.Add(task);
        foreach (var task in due)
        {
            tasks.Remove(task);
            try { task.Run(); }
            catch (Exception problem) { Log.Exception(problem); }
        }
        due.Clear();
    }

    /// <summary>Pixels that the last frame drew anew; 0 while nothing changes or things only move.</summary>
    public static long PixelsDrawn { get; private set; }

    /// <summary>Last moment of a frame: styles, transitions, layout and drawing; then the renderer finds the result in <see cref="Overlay"/>.</summary>
    public static void Update()
    {
        below.Clear();
        above.Clear();
        Gui.Draw(below, above);
        var any = panels.Count + below.Count + above.Count > 0;
        if (!any && !filled) return;
        filled = any;
        Overlay.Quads.Clear();
        Overlay.Quads.AddRange(below);
        PixelsDrawn = 0;
        foreach (var panel in panels)
        {
            if (panel.Update(Clock.UnscaledTime)) PixelsDrawn += panel.Picture.PixelsDrawn;
            Overlay.Quads.AddRange(panel.Picture.Quads);
        }
        Overlay.Quads.AddRange(above);
    }
}
