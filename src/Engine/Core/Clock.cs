using System.Diagnostics;

namespace Reedhaven.Engine;

/// <summary>The clocks of the running program. All but the real time stand still within a frame.</summary>
public static class Clock
{
    static readonly DateTime started = Process.GetCurrentProcess().StartTime.ToUniversalTime();
    static readonly double secondsBefore = (DateTime.UtcNow - started).TotalSeconds;
    static readonly long since = Stopwatch.GetTimestamp();

    /// <summary>Number of the running frame, counted from 1; 0 before the first.</summary>
    public static int Frame { get; internal set; }

    /// <summary>Game time in seconds and the step since the frame before.</summary>
    public static double Time { get; internal set; }
    public static float Step { get; internal set; }

    /// <summary>Seconds that no time scale touches, and their step.</summary>
    public static double UnscaledTime { get; internal set; }
    public static float UnscaledStep { get; internal set; }

    /// <summary>Seconds since the scene was loaded.</summary>
    public static double SceneTime => Time - SceneLoadedAt;
    internal static double SceneLoadedAt { get; set; }

    /// <summary>Seconds since the program started; moves within a frame.</summary>
    public static double RealTime => secondsBefore + Stopwatch.GetElapsedTime(since).TotalSeconds;

    /// <summary>Seconds that the main thread worked for the frame before, without waiting for the display.</summary>
    public static double Work { get; internal set; }

    /// <summary>The calendar. Tests put a fixed one here.</summary>
    public static TimeProvider Calendar { get; set; } = TimeProvider.System;

    /// <summary>Sets all clocks but the real time to 0, so that a headless run repeats exactly.</summary>
    public static void Reset()
    {
        Frame = 0;
        Time = UnscaledTime = SceneLoadedAt = 0;
        Step = UnscaledStep = 0;
    }

    /// <summary>The longest step. After a sleep of the computer nobody wants to see what a day would have brought, all in one frame.</summary>
    public const float LongestStep = 1;

    internal static void Advance(float step)
    {
        step = MathF.Min(step, LongestStep);
        Frame++;
        Step = UnscaledStep = step;
        Time += step;
        UnscaledTime += step;
    }
}
