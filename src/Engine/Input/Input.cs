namespace Reedhaven.Engine;

/// <summary>
/// What the player's devices report in this frame; unchanged until the next. Positions are pixels from the bottom left.
/// The state follows from the events alone, so that recorded or made-up events act like real ones.
/// </summary>
public static class Input
{
    /// <summary>Pointer numbers of the interface's events: the mouse, then one for each touch slot.</summary>
    public const int MousePointer = 0, FirstTouchPointer = 1;

    const int TouchSlots = 10;

    /// <summary>Null where the machine has none, as in headless runs.</summary>
    public static Keyboard? Keyboard { get; set; }
    public static Mouse? Mouse { get; set; }

    /// <summary>Reused slots in the device's order; empty without touches.</summary>
    public static Touch[] Touches { get; set; } = [];

    /// <summary>A text field has the keyboard, so no game key acts.</summary>
    public static bool Typing { get; set; }

    /// <summary>Where the text cursor stands, so that the system can place its candidate window: left, top, width, height in pixels from the top left.</summary>
    public static Vector4 TextCursor { get; internal set; }

    public static string Clipboard
    {
        get => ReadClipboard?.Invoke() ?? clipboard;
        set { clipboard = value; WriteClipboard?.Invoke(value); }
    }
    static string clipboard = "";

    /// <summary>The window's road to the system clipboard; without a window texts stay inside the program.</summary>
    public static Func<string>? ReadClipboard { get; set; }
    public static Action<string>? WriteClipboard { get; set; }

    /// <summary>The events of this frame in their order, for the interface.</summary>
    internal static List<InputEvent> Events { get; } = [];

    static int touchesSoFar;

    /// <summary>Begins a new frame; the window feeds its events after this.</summary>
    public static void NextFrame()
    {
        Events.Clear();
        Keyboard?.NextFrame();
        Mouse?.NextFrame();
        foreach (var touch in Touches) touch.NextFrame();
    }

    public static void Feed(in InputEvent e)
    {
        var at = new Vector2(e.Position.X, App.ScreenHeight - e.Position.Y);
        switch (e.Kind)
        {
            case InputEventKind.MouseMoved or InputEventKind.MouseDown or InputEventKind.MouseUp:
                Mouse ??= new Mouse { Position = at };
                Mouse.Movement += at - Mouse.Position;
                Mouse.Position = at;
                if (e.Kind == InputEventKind.MouseDown)
                {
                    Mouse.Press(e.Button);
                    // What the hand did before is no part of the drag that begins here.
                    Mouse.Movement = default;
                }
                if (e.Kind == InputEventKind.MouseUp) Mouse.Release(e.Button);
                break;
            case InputEventKind.Wheel:
                if (Mouse is not null) Mouse.Scroll += e.Scroll;
                break;
            case InputEventKind.KeyDown:
                Keyboard ??= new Keyboard();
                if (GameKey(e) is var down and not Key.None && !e.Repeat) Keyboard.Press(down);
                break;
            case InputEventKind.KeyUp:
                if (GameKey(e) is var up and not Key.None) Keyboard?.Release(up);
                break;
            case InputEventKind.TouchDown or InputEventKind.TouchMoved or InputEventKind.TouchUp or InputEventKind.TouchCancelled:
                if (FeedTouch(e, at) is var slot and >= 0) Events.Add(e with { Pointer = FirstTouchPointer + slot });
                return;
            case InputEventKind.FocusLost:
                Keyboard?.ReleaseAll();
                foreach (var b in Enum.GetValues<MouseButton>())
                    if (Mouse is not null && Mouse.Held(b)) Mouse.Release(b);
                foreach (var touch in Touches)
                    if (touch.InProgress) touch.Finish(TouchPhase.Cancelled);
                break;
        }
        Events.Add(e);
    }

    /// <summary>Keys that steer by their place on the keyboard count by place, all others by what is printed on them.</summary>
    static Key GameKey(in InputEvent e)
    {
        if (Steers(e.Place)) return e.Place;
        return Steers(e.Key) ? Key.None : e.Key;

        static bool Steers(Key k) => k is Key.W or Key.A or Key.S or Key.D or Key.LeftBracket or Key.RightBracket;
    }

    /// <summary>Brings the finger's slot up to date and gives its number, or −1 for a finger too many.</summary>
    static int FeedTouch(in InputEvent e, Vector2 at)
    {
        if (Touches.Length == 0)
        {
            Touches = new Touch[TouchSlots];
            for (var i = 0; i < TouchSlots; i++) Touches[i] = new Touch();
        }
        var slot = -1;
        for (var i = TouchSlots - 1; i >= 0; i--)
        {
            var t = Touches[i];
            var busy = t.InProgress && t.Pending == TouchPhase.None;
            if (e.Kind == InputEventKind.TouchDown ? t.Phase == TouchPhase.None : busy && t.Finger == e.Finger) slot = i;
        }
        if (slot < 0) return slot;

        var touch = Touches[slot];
        switch (e.Kind)
        {
            case InputEventKind.TouchDown:
                (touch.Finger, touch.Id, touch.StartTime) = (e.Finger, ++touchesSoFar, Clock.RealTime);
                touch.StartPosition = touch.Position = at;
                (touch.Movement, touch.Phase) = (default, TouchPhase.Began);
                break;
            case InputEventKind.TouchMoved:
                touch.Movement += at - touch.Position;
                touch.Position = at;
                if (touch.Phase != TouchPhase.Began) touch.Phase = TouchPhase.Moved;
                break;
            default:
                touch.Position = at;
                touch.Finish(e.Kind == InputEventKind.TouchUp ? TouchPhase.Ended : TouchPhase.Cancelled);
                break;
        }
        return slot;
    }
}
