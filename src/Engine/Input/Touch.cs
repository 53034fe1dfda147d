namespace Reedhaven.Engine;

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

    internal long Finger;

    /// <summary>An end that came in the frame of the beginning waits, so that both are seen.</summary>
    internal TouchPhase Pending;

    internal void NextFrame()
    {
        Movement = default;
        if (Pending != TouchPhase.None) (Phase, Pending) = (Pending, TouchPhase.None);
        else if (InProgress) Phase = TouchPhase.Still;
        else Phase = TouchPhase.None;
    }

    internal void Finish(TouchPhase how)
    {
        if (Phase == TouchPhase.Began) Pending = how;
        else Phase = how;
    }
}
