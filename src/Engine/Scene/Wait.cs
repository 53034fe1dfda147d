namespace Reedhaven.Engine;

/// <summary>What a sequence waits for; a null wait is the next frame.</summary>
public readonly struct Wait
{
    internal enum Kind { EndOfFrame, GameTime, RealTime, Steps, Task }

    Wait(Kind what, double seconds = 0, object? target = null) => (What, Length, Target) = (what, seconds, target);

    internal Kind What { get; }
    internal double Length { get; }
    internal object? Target { get; }

    public static readonly Wait? NextFrame = null;
    public static readonly Wait EndOfFrame = new(Kind.EndOfFrame);
    public static Wait Seconds(double seconds) => new(Kind.GameTime, seconds);
    public static Wait RealSeconds(double seconds) => new(Kind.RealTime, seconds);

    /// <summary>Until another sequence of steps has run to its end.</summary>
    public static Wait For(IEnumerator<Wait?> steps) => new(Kind.Steps, 0, steps);

    /// <summary>Until a background task has ended, well or not.</summary>
    public static Wait For(Task task) => new(Kind.Task, 0, task);
}
