namespace Reedhaven.Engine;

/// <summary>The clocks of the running program. They stand still within a frame.</summary>
public static class Clock
{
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
    public static double RealTime => System.Diagnostics.Stopwatch.GetElapsedTime(started).TotalSeconds;

    /// <summary>The calendar. Tests put a fixed one here.</summary>
    public static TimeProvider Calendar { get; set; } = TimeProvider.System;

    static readonly long started = System.Diagnostics.Stopwatch.GetTimestamp();
}
