namespace Reedhaven;

/// <summary>
/// The player's choice between speed and beauty, and what other parts of the game need to know about the load. A desktop
/// computer neither gets hot in the hand nor runs out of battery soon, so only <see cref="FrameWatch"/>, which must be asked
/// for, changes anything by itself.
/// </summary>
public static class FramePacer
{
    const string PresetKey = "rh.quality.preset", AutoScaleKey = "rh.autoscale", StepKey = "rh.quality.step";

    /// <summary>Share of the screen's width and height that is drawn at each step down.</summary>
    static readonly float[] stepScale = [1, 0.85f, 0.72f, 0.6f];
    public static int LastStep => stepScale.Length - 1;

    // Share of the screen's width and height that is drawn, and of the usual shadow map's side, for each preset.
    static readonly (float Scale, float Shadows)[] presets = [(0.75f, 0.5f), (1, 1), (1, 2)];

    static readonly string[] thermalNames = ["正常", "温", "热"];

    static int presetPref = -1, autoScalePref = -1;
    static (float Scale, int Shadows)? authored;

    /// <summary>The player paints, so frames matter more than the picture.</summary>
    public static bool Painting { get; set; }

    /// <summary>The loading veil moves.</summary>
    public static bool Smooth { get; set; }

    /// <summary>A photo is being taken, which is as fine as the screen whatever the picture's quality.</summary>
    public static bool Photo
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ApplyScale();
        }
    }

    /// <summary>A measurement is running and nothing else may change the picture.</summary>
    public static bool Hold { get; set; }

    /// <summary>Fewer people and animals, for phones.</summary>
    public static bool Lite => false;

    /// <summary>How far the picture was lowered by itself, and the time of a frame that decided on it.</summary>
    public static int Step { get; private set; }
    public static float WindowMs { get; set; }

    /// <summary>Heat of the device: 0 normal, 1 warm, 2 hot.</summary>
    public static int Thermal { get; set; }
    public static string ThermalName => Thermal >= 0 && Thermal < thermalNames.Length ? thermalNames[Thermal] : "过热";

    /// <summary>0 simple, 1 normal, 2 fine; acts at once and stays for the next run.</summary>
    public static int Preset
    {
        get => presetPref >= 0 ? presetPref : presetPref = Maths.Clamp(Preferences.Int(PresetKey, 1), 0, 2);
        set
        {
            presetPref = Maths.Clamp(value, 0, 2);
            Preferences.Set(PresetKey, presetPref);
            Preferences.Save();
            ApplyScale();
        }
    }

    /// <summary>Whether the picture may be lowered by itself where a device gets hot.</summary>
    public static bool AutoScale
    {
        get => (autoScalePref >= 0 ? autoScalePref : autoScalePref = Preferences.Int(AutoScaleKey, 1)) != 0;
        set
        {
            autoScalePref = value ? 1 : 0;
            Preferences.Set(AutoScaleKey, autoScalePref);
            Preferences.Save();
            ApplyScale();
        }
    }

    /// <summary>Before the first scene: nothing that the device cannot do, or not in time.</summary>
    public static void Early()
    {
        if (Graphics.InSoftware)
        {
            ShaderGlobals.Keyword("RH_LITE", true);
            Quality.ShadowMapSize = Math.Min(Quality.ShadowMapSize, 1024);
        }
        if (Quality.Msaa < 2 || Quality.SupportsMsaa(Quality.Msaa)) return;
        Log.Info($"[FramePacer] MSAA {Quality.Msaa}x not offered here ({(Quality.SupportsMsaa(2) ? 2 : 1)}), drawing without it");
        Quality.Msaa = 1;
    }

    public static void Begin()
    {
        if (App.HasArgument("-adaptTest"))
        {
            Step = Maths.Clamp(Preferences.Int(StepKey), 0, LastStep);
            new SceneObject("Frame Pacer") { Kept = true }.Add<FrameWatch>();
        }
        ApplyScale();
    }

    public static void StepTo(int step)
    {
        Preferences.Set(StepKey, step);
        Preferences.Save();
        Diagnostics.Record($"quality step {Step}->{step} gpuMs={WindowMs:0.0} scale={stepScale[step]}");
        Step = step;
        ApplyScale();
    }

    static void ApplyScale()
    {
        if (Environment.GetEnvironmentVariable("RH_FIXED_RES") == "1") return;
        var (scale, shadows) = authored ??= (Quality.RenderScale, Quality.ShadowMapSize);
        var preset = presets[Preset];
        var step = AutoScale ? Step : 0;
        Quality.RenderScale = Photo ? MathF.Max(scale, 1) : scale * preset.Scale * stepScale[step];
        Quality.ShadowMapSize = step == LastStep ? 512 : (int)(shadows * preset.Shadows);
        Quality.Mobile = Preset == 0;
        Quality.FineShadows = Preset > 0 && step < LastStep;
    }
}
