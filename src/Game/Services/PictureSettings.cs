namespace Reedhaven;

/// <summary>
/// The player's brightness, contrast and saturation: offsets from each scene's own look, from 0 to 1 with the scene's look
/// at one half. Also the lens for things close by.
/// </summary>
public static class PictureSettings
{
    const string Prefix = "rh.picture.";

    static readonly List<Volume> volumes = [];
    static DepthOfField? macro;

    public static float Brightness { get => Get("bright"); set => Set("bright", value); }
    public static float Contrast { get => Get("contrast"); set => Set("contrast", value); }
    public static float Saturation { get => Get("sat"); set => Set("sat", value); }

    static float Get(string key) => Preferences.Float(Prefix + key, 0.5f);

    static void Set(string key, float value)
    {
        Preferences.Set(Prefix + key, Maths.Clamp01(value));
        Apply();
    }

    public static void Reset()
    {
        foreach (var key in (string[])["bright", "contrast", "sat"]) Preferences.Delete(Prefix + key);
        Apply();
    }

    /// <summary>From now on every scene takes the settings over when it opens.</summary>
    public static void Begin()
    {
        Scene.Loaded += _ => Apply();
        Apply();
    }

    public static void Apply()
    {
        if (!App.IsPlaying || GlobalVolume() is not { SharedProfile.Colours: { } own, Profile: { Colours: { } shown } }) return;
        shown.Exposure = own.Exposure + (Brightness - 0.5f) * 2;
        shown.Contrast = Maths.Clamp(own.Contrast + (Contrast - 0.5f) * 60, -100, 100);
        shown.Saturation = Maths.Clamp(own.Saturation + (Saturation - 0.5f) * 80, -100, 100);
    }

    /// <summary>Blurs what is nearer or farther than the focus, in metres.</summary>
    public static void Macro(bool on, float focus)
    {
        if (!on)
        {
            if (macro is not null) macro.Active = false;
            return;
        }
        if (!App.IsPlaying || GlobalVolume()?.Profile is not { } look) return;
        macro = look.DepthOfField ??= new DepthOfField();
        (macro.Active, macro.Aperture) = (true, 1.4f);
        macro.FocusDistance = MathF.Max(focus, 0.2f);
        macro.FocalLength = MacroFocalLength(focus);
    }

    /// <summary>Millimetres that keep as much in focus at any distance.</summary>
    public static float MacroFocalLength(float focus) => Maths.Clamp(MathF.Sqrt(MathF.Max(focus, 0.2f) * 0.002016f) * 1000, 60, 300);

    static Volume? GlobalVolume()
    {
        Scene.All(volumes);
        return volumes.Find(static v => v.IsGlobal);
    }
}
