namespace Reedhaven;

// Whose is a press: the interface's for as long as it lasts when it began on a control, else the world's.
public sealed partial class Toolbar
{
    readonly record struct Owner(int Id, double Start, bool Interface);

    /// <summary>The second press of a double click belongs to the control that the first one took away.</summary>
    const double DoubleClick = 0.4;
    const float SamePlace = 8;

    readonly Dictionary<Touch, Owner> touchOwners = [];
    int mousePressFrame = -1;
    double mousePressTime = -1;
    Vector2 mousePressAt;

    /// <summary>When a sheet was last closed, and what any pointer last pressed, at which place in units.</summary>
    (double Time, int Frame) sheetClosed = (double.NegativeInfinity, -1);
    (Element? Control, Vector2 At) lastPress;

    /// <summary>Whether a control lies under a point of the screen, in pixels from the bottom left.</summary>
    public static bool PointerOverUI(float x, float y)
    {
        if (!instance.Alive() || instance.Root?.Panel is not { } panel) return false;
        return panel.Pick(panel.FromScreen(new Vector2(x, App.ScreenHeight - y))) is { } hit && hit != instance.Root;
    }

    /// <summary>Whether a panel lies over the whole world and keeps mouse and keys from it.</summary>
    public static bool Covered =>
        instance.Alive() && instance.Object.ActiveWithParents && Array.Exists(instance.panels, static p => p.Covers);

    /// <summary>Whether the left button, pressed in this frame, went down on a control, even if that is gone by now.</summary>
    public static bool MousePressOverUI(float x, float y) =>
        instance.Alive() && (instance.mousePressFrame == Clock.Frame || instance.DoubleClicked(new Vector2(x, y))) || PointerOverUI(x, y);

    bool DoubleClicked(Vector2 at) => mousePressTime >= 0 && Soon(mousePressTime, mousePressFrame) && Vector2.Distance(at, mousePressAt) < SamePlace;

    /// <summary>Whether a second click may follow what happened then. In slow frames it comes with the next one, however long that takes.</summary>
    static bool Soon(double time, int frame) => Clock.UnscaledTime - time < DoubleClick || Clock.Frame - frame == 1;

    /// <summary>The first two touches in progress that did not begin over the interface.</summary>
    public static int WorldTouches(out Touch? first, out Touch? second)
    {
        first = second = null;
        foreach (var t in Input.Touches)
        {
            if (!t.InProgress || TouchStartedOverUI(t)) continue;
            if (first is null) first = t;
            else
            {
                second = t;
                return 2;
            }
        }
        return first is null ? 0 : 1;
    }

    static bool TouchStartedOverUI(Touch t)
    {
        if (!instance.Alive()) return false;
        if (instance.touchOwners.TryGetValue(t, out var owner) && owner.Id == t.Id && owner.Start == t.StartTime) return owner.Interface;
        var over = PointerOverUI(t.StartPosition.X, t.StartPosition.Y);
        instance.touchOwners[t] = new Owner(t.Id, t.StartTime, over);
        return over;
    }

    /// <summary>Hears every press before the control does.</summary>
    void RememberUIPointer(PointerEvent e)
    {
        if (e.Target == Root) return;
        // Whoever clicks twice to close a sheet does not mean the button that comes back there.
        if (Soon(sheetClosed.Time, sheetClosed.Frame) && e.Target != lastPress.Control && Vector2.Distance(e.Position, lastPress.At) < SamePlace) e.StopPropagation();
        else lastPress = (e.Target, e.Position);
        if (e.Pointer == Input.MousePointer)
        {
            if (e.Button == 0) (mousePressFrame, mousePressTime, mousePressAt) = (Clock.Frame, Clock.UnscaledTime, Input.Mouse?.Position ?? default);
            return;
        }
        var slot = e.Pointer - Input.FirstTouchPointer;
        if (slot < 0 || slot >= Input.Touches.Length) return;
        var touch = Input.Touches[slot];
        touchOwners[touch] = new Owner(touch.Id, touch.StartTime, true);
    }
}
