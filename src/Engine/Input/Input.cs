namespace Reedhaven.Engine;

/// <summary>What the player's devices report in this frame; unchanged until the next. Positions are pixels from the bottom left.</summary>
public static class Input
{
    /// <summary>Null where the machine has none, as in headless runs.</summary>
    public static Keyboard? Keyboard { get; set; }
    public static Mouse? Mouse { get; set; }

    /// <summary>Reused slots in the device's order; empty without touches.</summary>
    public static Touch[] Touches { get; set; } = [];

    /// <summary>A text field has the keyboard, so no game key acts.</summary>
    public static bool Typing { get; set; }

    public static string Clipboard { get; set; } = "";
}

public enum Key
{
    None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    LeftBracket, RightBracket, Left, Right, Up, Down, Control, Shift, Alt,
    Escape, Delete, Backspace, Return, KeypadEnter, Tab, Space, Home, End, F3, F12,
}

public sealed class Keyboard
{
    readonly bool[] held = new bool[128], pressed = new bool[128], released = new bool[128];

    public bool Held(Key key) => held[(int)key];
    public bool Pressed(Key key) => pressed[(int)key];
    public bool Released(Key key) => released[(int)key];

    /// <summary>Forgets what happened in the frame before.</summary>
    public void NextFrame() { Array.Clear(pressed); Array.Clear(released); }
    public void Press(Key key) { if (!held[(int)key]) pressed[(int)key] = true; held[(int)key] = true; }
    public void Release(Key key) { if (held[(int)key]) released[(int)key] = true; held[(int)key] = false; }
}

public enum MouseButton { Left, Right, Middle }

public sealed class Mouse
{
    readonly bool[] held = new bool[3], pressed = new bool[3], released = new bool[3];

    public Vector2 Position { get; set; }
    public Vector2 Movement { get; set; }

    /// <summary>Wheel steps of this frame, up is positive; 0 when the interface took them.</summary>
    public float Scroll { get; set; }

    public bool Held(MouseButton b) => held[(int)b];
    public bool Pressed(MouseButton b) => pressed[(int)b];
    public bool Released(MouseButton b) => released[(int)b];

    public void NextFrame() { Array.Clear(pressed); Array.Clear(released); Movement = default; Scroll = 0; }
    public void Press(MouseButton b) { pressed[(int)b] = true; held[(int)b] = true; }
    public void Release(MouseButton b) { released[(int)b] = true; held[(int)b] = false; }
}

public enum TouchPhase { None, Began, Moved, Still, Ended, Cancelled }

/// <summary>One finger's slot. The object lasts; id and start time tell one touch from the next.</summary>
public sealed class Touch
{
    public int Id { get; set; }
    public double StartTime { get; set; }
    public Vector2 StartPosition { get; set; }
    public Vector2 Position { get; set; }
    public Vector2 Movement { get; set; }
    public TouchPhase Phase { get; set; }
    public bool InProgress => Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Still;
}
