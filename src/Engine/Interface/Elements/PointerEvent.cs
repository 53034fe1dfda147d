namespace Reedhaven.Engine;

/// <summary>Something a mouse or finger did, on its way from the root to the target and back. Only valid inside the handler.</summary>
public sealed class PointerEvent
{
    /// <summary>The element under the pointer, or the one that captured it.</summary>
    public Element Target { get; internal set; } = null!;

    /// <summary>The element whose handler is running.</summary>
    public Element Current { get; internal set; } = null!;

    /// <summary><see cref="Input.MousePointer"/>, or <see cref="Input.FirstTouchPointer"/> + touch slot.</summary>
    public int Pointer { get; internal set; }

    /// <summary>0 for a finger or the left button, 1 right, 2 middle.</summary>
    public int Button { get; internal set; }

    /// <summary>In units from the top left of the panel.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The position seen from the top left of the running element.</summary>
    public Vector2 LocalPosition => Current.FromPanel(Position);

    /// <summary>No further element hears of it.</summary>
    public void StopPropagation() => Stopped = true;
    internal bool Stopped;
}
