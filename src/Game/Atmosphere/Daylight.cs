namespace Reedhaven;

/// <summary>Sun, sky and air of an hour.</summary>
public static class Daylight
{
    static readonly (float Hour, string Sun, string Sky, string Equator, string Ground, string Fog, string Top, float Intensity, float Glow)[] keys =
    [
        //  hour   sun        sky        equator    ground     fog        top        intensity glow
        (0,     "#8fa6d8", "#22304e", "#1c283c", "#10151e", "#1d2a40", "#2a3c5c", 0.35f, 1),
        (6.2f,  "#ffb98a", "#c9b9c4", "#c8a99a", "#55505a", "#e2c4b8", "#d8c6c8", 1.1f,  0.35f),
        (13,    "#ffeccb", "#cfe6ea", "#9abcc0", "#4f7a74", "#b4d8d8", "#aedcea", 2.15f, 0),
        (18.2f, "#ff9a5c", "#d8a8a0", "#c88a70", "#4a3f48", "#e0a890", "#e0b0a0", 1.2f,  0.6f),
        (19.4f, "#a08ad0", "#5a5884", "#4a4664", "#1c1e2c", "#4a4a70", "#50527a", 0.45f, 1),
        (24,    "#8fa6d8", "#22304e", "#1c283c", "#10151e", "#1d2a40", "#2a3c5c", 0.35f, 1),
    ];

    /// <param name="weather">Wetness, snow cover, rain and clouds, 0 to 1.</param>
    /// <param name="distance">From the eye to what it looks at; the air is as clear for a far view as for a near one.</param>
    public static void Set(Light sun, Camera camera, float hour, Vector4 weather, float distance)
    {
        var i = 0;
        while (i < keys.Length - 2 && keys[i + 1].Hour <= hour) i++;
        var (a, b) = (keys[i], keys[i + 1]);
        var t = Maths.SmoothStep(a.Hour, b.Hour, hour);

        var night = hour is <= 5.6f or >= 18.9f;
        var s = Maths.Clamp01((hour - 5.6f) / 13.3f);
        var high = 6 + 58 * MathF.Sin(MathF.PI * s);
        sun.Object.LocalRotation = night ? Rotation.Euler(42, -150, 0) : Rotation.Euler(high, 180 * s - 110, 0);
        sun.Colour = Mix(a.Sun, b.Sun);
        sun.Intensity = Maths.Lerp(a.Intensity, b.Intensity, t) * (1 - 0.88f * weather.W);
        sun.ShadowStrength = (night ? 0.6f : 1) * (1 - 0.7f * weather.W);

        Lighting.Sky = Mix(a.Sky, b.Sky);
        Lighting.Equator = Mix(a.Equator, b.Equator);
        Lighting.Ground = Mix(a.Ground, b.Ground);
        Lighting.FogColour = camera.Background = Mix(a.Fog, b.Fog);
        Lighting.FogDensity = 0.006f * Maths.Clamp(25 / distance, 0.3f, 1);

        ShaderGlobals.Set("_IslandWeather", weather);
        ShaderGlobals.Set("_NightGlow", Maths.Lerp(a.Glow, b.Glow, t));
        ShaderGlobals.Set("_SkyHorizon", Colours.ToLinear(Lighting.FogColour));
        ShaderGlobals.Set("_SkyTop", Colours.ToLinear(Mix(a.Top, b.Top)));
        ShaderGlobals.Set("_SunDir", new Vector4(-Vector3.Transform(Vector3.UnitZ, night ? Rotation.Euler(-10, -150, 0) : sun.Object.LocalRotation), 0));
        ShaderGlobals.Set("_MoonDir", new Vector4(-Vector3.Transform(Vector3.UnitZ, Rotation.Euler(52, 25, 0)), 0));
        ShaderGlobals.Set("_SunGlow", Colours.ToLinear(sun.Colour * 0.5f) * (night ? 0 : Maths.Clamp01(1 - high / 30)));
        ShaderGlobals.Set("_LowHaze", Colours.ToLinear(Lighting.FogColour).WithAlpha(0.06f));
        ShaderGlobals.Set("_Wind", new Vector4(0.8f, 0.6f, 0.6f, 1));
        ShaderGlobals.Set("_LeafTint", Vector4.One);
        ShaderGlobals.Set("_WorldTint", Vector4.One);

        Color Mix(string from, string to) => Vector4.Lerp(Colours.Parse(from), Colours.Parse(to), t);
    }
}
