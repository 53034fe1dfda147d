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

    /// <summary>When a sheet was last closed, and which control any pointer pressed last, at which pixel and when.</summary>
    (double Time, int Frame) sheetClosed = (double.NegativeInfinity, -1);
    (Element? Control, Vector2 At, double Time, int Frame) lastPress = (null, default, double.NegativeInfinity, -1);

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
        instance.Alive() && (instance.mousePressFrame == Clock.Frame || instance.Repeats(new Vector2(x, y))) || PointerOverUI(x, y);

    /// <summary>Whether a press is the second one of a double click that began on a control.</summary>
    bool Repeats(Vector2 at) => Soon(lastPress.Time, lastPress.Frame) && AtLastPress(at);

    bool AtLastPress(Vector2 at) => Vector2.Distance(at, lastPress.At) < SamePlace;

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
        var over = instance.Repeats(t.StartPosition) || PointerOverUI(t.StartPosition.X, t.StartPosition.Y);
        instance.touchOwners[t] = new Owner(t.Id, t.StartTime, over);
        return over;
    }

    /// <summary>Hears every press before the control does.</summary>
    void RememberUIPointer(PointerEvent e)
    {
        if (e.Target == Root) return;
        var slot = e.Pointer - Input.FirstTouchPointer;
        var touch = slot >= 0 && slot < Input.Touches.Length ? Input.Touches[slot] : null;
        var at = touch?.StartPosition ?? Input.Mouse?.Position ?? default;
        // Whoever clicks twice to close a sheet does not mean the button that comes back there.
        if (Soon(sheetClosed.Time, sheetClosed.Frame) && e.Target != lastPress.Control && AtLastPress(at)) e.StopPropagation();
        else if (e.Button == 0) lastPress = (e.Target, at, Clock.UnscaledTime, Clock.Frame);
        if (touch is not null) touchOwners[touch] = new Owner(touch.Id, touch.StartTime, true);
        else if (e is { Pointer: Input.MousePointer, Button: 0 }) mousePressFrame = Clock.Frame;
    }
}
