namespace Reedhaven.Engine;

/// <summary>One message of the window. The window hands it to <see cref="Input.Feed"/>, which alone decides what it changes.</summary>
public readonly record struct InputEvent(InputEventKind Kind)
{
    /// <summary>Pixels from the top left of the window; for touches too.</summary>
    public Vector2 Position { get; init; }

    public MouseButton Button { get; init; }

    /// <summary>The system's own number of a finger.</summary>
    public long Finger { get; init; }

    /// <summary>Wheel steps, up is positive.</summary>
    public float Scroll { get; init; }

    /// <summary>The key by what is printed on it, and the key that an American keyboard has in the same place.</summary>
    public Key Key { get; init; }
    public Key Place { get; init; }

    /// <summary>The key is only held, not pressed anew.</summary>
    public bool Repeat { get; init; }
    public bool Shift { get; init; }
    public bool Control { get; init; }

    /// <summary>Committed text, or the unfinished text of an input method with the selected part inside it.</summary>
    public string Text { get; init; } = "";
    public int SelectionStart { get; init; }
    public int SelectionLength { get; init; }

    /// <summary>The pointer that the interface knows: 0 for the mouse, <see cref="Input.FirstTouchPointer"/> and up for touch slots.</summary>
    internal int Pointer { get; init; }
}
