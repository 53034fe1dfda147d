namespace Reedhaven;

/// <summary>The dust that the weather raises in the wasteland, and the ash that falls when it lies still.</summary>
public sealed partial class WastelandWeather : Component
{
    /// <summary>How often each kind comes by itself, whatever the season.</summary>
    public static readonly float[] AutoWeights = [6, 4, 2, 0.8f, 0.4f, 0.2f, 0.4f, 0, 0, 0, 2.5f, 1];

    /// <summary>What the player can choose there.</summary>
    public static readonly IReadOnlyList<Weather.Kind> Kinds =
    [
        Weather.Kind.Clear, Weather.Kind.Partly, Weather.Kind.Cloudy, Weather.Kind.Fog,
        Weather.Kind.Dust, Weather.Kind.Sandstorm, Weather.Kind.Drizzle, Weather.Kind.Storm,
    ];

    /// <summary>However thick a storm, this much of the ground below the eye may be hidden by it.</summary>
    const float StormSight = 0.95f;

    /// <summary>Seconds in which the dust comes or goes by two thirds.</summary>
    const float Settling = 6;

    static readonly Color sand = new(0.78f, 0.6f, 0.4f, 1), sandDark = new(0.46f, 0.32f, 0.2f, 1), dustySun = new(1, 0.7f, 0.45f, 1);

    static WastelandWeather? live;

    /// <summary>How full of dust the air is, 0 to 1.</summary>
    public static float Dust { get; private set; }

    public static bool Ash
    {
        get => Preferences.Int("wl.ash", 1) == 1;
        set
        {
            Preferences.Set("wl.ash", value ? 1 : 0);
            Preferences.Save();
            ash = value;
        }
    }

    // Asked in every frame
    static bool ash;

    public static void Ensure(SceneObject host)
    {
        if (host.Get<WastelandWeather>() is null) host.Add<WastelandWeather>();
    }

    public static float Target(Weather.Kind kind) => kind switch
    {
        Weather.Kind.Fog => 0.15f,
        Weather.Kind.Dust => 0.5f,
        Weather.Kind.Sandstorm => 1,
        _ => 0,
    };

    static float TargetNow => Weather.Instance is { } weather ? Target(weather.Effective) : 0;

    public override void OnEnable() => (live, ash) = (this, Ash);

    public override void OnDisable()
    {
        // No storm waits for the player to come back.
        if (live == this) (live, Dust) = (null, 0);
    }

    public override void OnFrame()
    {
        if (!App.IsPlaying) return;
        Dust += (TargetNow - Dust) * Maths.Clamp01(1 - MathF.Exp(-Clock.Step / Settling));
        Blow();
    }

    /// <summary>As if the weather had lasted for long.</summary>
    public void Settle()
    {
        Dust = TargetNow;
        Blow();
        foreach (var system in (ReadOnlySpan<ParticleSystem?>)[grains, clouds, flakes])
        {
            if (system is null) continue;
            system.Clear();
            if (system.IsPlaying) system.Simulate(system.Lifetime.To);
        }
    }

    /// <summary>Colours what clock and light have set: the air like sand, the sun like copper.</summary>
    internal static void Tint(Light? sun, Camera? camera)
    {
        if (live is null) return;
        ShaderGlobals.Set("_WlDust", Dust);
        if (Dust <= 0.001f) return;

        var fog = Lighting.FogColour;
        var tint = Vector4.Lerp(sandDark, sand, Maths.Clamp01(1.4f * WastelandLook.Luma(fog))) * (1 - 0.15f * Dust);
        // By night it is only as bright as the air before it was.
        tint *= Maths.Lerp(1, 0.45f, WastelandLook.Blood);
        Lighting.FogColour = fog = Vector4.Lerp(fog, tint, Maths.Clamp01(1.2f * Dust)).WithAlpha(1);
        Lighting.FogDensity *= 1 + 9 * Dust * Dust;
        if (camera is not null)
        {
            // Seen from high above, the ground must not vanish.
            var eye = camera.Object;
            var view = MathF.Max(1, eye.Position.Y / MathF.Max(-eye.Forward.Y, 0.12f));
            Lighting.FogDensity = MathF.Min(Lighting.FogDensity, StormSight / view);
            camera.Background = fog;
        }
        ShaderGlobals.Set("_SkyHorizon", Colours.ToLinear(fog));
        ShaderGlobals.Set("_SkyTop", Colours.ToLinear(Vector4.Lerp(Colours.ToGamma(ShaderGlobals.Vector("_SkyTop")), tint * 0.9f, Maths.Clamp01(1.1f * Dust))));

        Lighting.AddToProbe(Colours.ToLinear(tint) * (0.55f * Dust));
        if (sun is null) return;
        sun.Intensity *= 1 - 0.45f * Dust;
        sun.Colour = Vector4.Lerp(sun.Colour, dustySun, 0.7f * Dust);
        sun.ShadowStrength *= 1 - 0.6f * Dust;
    }
}
