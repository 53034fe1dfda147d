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

    /// <summary>What shines and who looks; the scene's own when missing.</summary>
    public Light? sun;
    public Camera? cam;

    bool watching;
    float remainingWatch, watchTarget;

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

    /// <summary>The clock runs ahead to the next glow of the peaks.</summary>
    public bool Watching => watching;

    /// <summary>The next glow is that of the morning.</summary>
    public bool DawnNext => hour is >= DuskPeak or < DawnPeak;

    /// <summary>Runs ahead to the next glow and stops there; only the highland has one.</summary>
    public void BeginGoldenWatch()
    {
        if (!Island.Snowland) return;
        watchTarget = DawnNext ? DawnPeak : DuskPeak;
        remainingWatch = Maths.Repeat(watchTarget - hour, 24);
        watching = true;
        rate = 0;
    }

    public void CancelGoldenWatch() => watching = false;

    /// <summary>Fast while the glow is far, a quarter of an hour a second at the end.</summary>
    public void AdvanceWatch(float dt)
    {
        var step = MathF.Min(remainingWatch, Maths.Clamp(0.25f + 0.5f * remainingWatch, 0.25f, 2.5f) * dt);
        remainingWatch -= step;
        watching = remainingWatch > 0.0001f;
        hour = watching ? Maths.Repeat(hour + step, 24) : watchTarget;
    }

    public override void OnEnable() => Camera.BeforeRender += SetAir;
    public override void OnDisable() => Camera.BeforeRender -= SetAir;

    public override void OnStart()
    {
        if (App.IsPlaying) hour = StartHour;
    }

    public override void OnFrame()
    {
        if (App.IsPlaying)
        {
            if (watching) AdvanceWatch(Clock.Step);
            else if (rate > 0) hour = Maths.Repeat(hour + rate * Clock.Step, 24);
        }
        Apply();
    }

    /// <summary>Lights the world for the hour, also right after somebody has set it.</summary>
    public void Apply()
    {
        var camera = cam ?? Scene.MainCamera;
        Daylight.Set(sun ?? Light.Sun, camera, hour, camera?.Object.Get<IslandCamera>()?.distance ?? 25);
    }

    /// <summary>Air begins where a camera looks at the ground, be it the player's or the water's.</summary>
    void SetAir(Camera camera)
    {
        var eye = camera.Object;
        var far = Maths.Clamp(MathF.Abs(eye.Position.Y) / MathF.Max(MathF.Abs(eye.Forward.Y), 0.2f), 4, 200);
        if ((cam ?? Scene.MainCamera)?.Object.Get<IslandCamera>() is { } orbit) far = MathF.Max(far, orbit.distance);
        Daylight.SetAir(far);
    }
}
