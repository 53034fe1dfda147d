namespace Reedhaven;

/// <summary>The clock of the open world, and through it all light.</summary>
public sealed class DayNight : Component
{
    public const float StartHour = 15.5f;

    /// <summary>When the snow peaks glow, in the morning and in the evening.</summary>
    public const float DawnPeak = 6.45f, DuskPeak = 18;

    const string SpeedKey = "rh.day.speed";

    /// <summary>Hours of the town in a second of the player's: a day lasts ten minutes, four, or one and a half.</summary>
    static readonly float[] SpeedRates = [0.04f, 0.1f, 0.25f];

    /// <summary>Time of day in hours.</summary>
    public float hour = 13;

    /// <summary>Hours a second; 0 stands still.</summary>
    public float rate;

    /// <summary>How fast the clock runs when it runs: 0 slow, 1, 2 fast.</summary>
    public static int Speed
    {
        get => Math.Clamp(Preferences.Int(SpeedKey, 1), 0, 2);
        set
        {
            Preferences.Set(SpeedKey, Math.Clamp(value, 0, 2));
            Preferences.Save();
        }
    }

    public static float SpeedRate => SpeedRates[Speed];

    public override void OnStart()
    {
        if (App.IsPlaying) hour = StartHour;
    }

    public override void OnFrame()
    {
        if (rate > 0) hour = Maths.Repeat(hour + rate * Clock.Step, 24);
        Apply();
    }

    /// <summary>Lights the world for the hour, also right after somebody has set it.</summary>
    public void Apply()
    {
        if (Light.Sun is { } sun && Scene.MainCamera is { } camera)
            Daylight.Set(sun, camera, hour, default, camera.Object.Get<IslandCamera>()?.distance ?? 25);
    }
}
