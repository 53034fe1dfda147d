/*
 * Turns the light that the clock has set into the wasteland's while a component of this kind is
 * enabled. Enabling stores the shadow distance and occlusion before Refresh sets its own, and
 * disabling puts them back. Bend passes sun and camera to the live instance, whose BendLight reads
 * the hour from the fog's brightness and then changes sun, ambient probe, fog and sky. Much of
 * this multiplies or mixes what is already there, so those values must be set afresh before each
 * call, or the changes pile up.
 */
namespace Reedhaven;

/// <summary>
/// Bends the light of the hour into that of the wasteland: a hard warm sun over pale sand by day, a cold blue moon by night.
/// </summary>
public sealed partial class WastelandLook : Component
{
    /// <summary>How bright all walls are under the dirt.</summary>
    public const float WallAlbedo = 0.15f;

    const float SunGain = 1.75f, SunWarm = 0.6f, ShadowGain = 1.6f, SunMax = 33, Haze = 1.15f, CloudShade = 0.3f, Fill = 0.1f, Reflect = 1;
    const float Ambient = 2.3f, NightGain = 5.5f, AmbientNeutral = 0.25f, WallGain = 1.5f, Bounce = 0.5f;
    const float MoonStrength = 1.75f, MoonShadow = 0.72f;
    const float ShadowDistance = 45, TinyFar = 30;

    static readonly Color skyTop = new(0.22f, 0.46f, 0.82f, 1), skyHorizon = new(0.86f, 0.74f, 0.58f, 1);
    static readonly Color sunTint = new(1, 0.9f, 0.78f, 1), sandBounce = new(0.62f, 0.42f, 0.26f, 1);
    static readonly Color moonLight = new(0.62f, 0.62f, 1, 1), nightSky = new(0.46f, 0.48f, 0.8f, 1), nightFog = new(0.1f, 0.11f, 0.24f, 1);

    // What the sun leaves behind for two hours after it has set
    static readonly Color duskSky = new(0.66f, 0.54f, 0.8f, 1), duskFog = new(0.5f, 0.27f, 0.24f, 1), duskTop = new(0.17f, 0.18f, 0.4f, 1);

    /// <summary>
    /// Bend works through this instance; while it is null, the light stays as the clock set it.
    /// </summary>
    static WastelandLook? live;

    /// <summary>
    /// Below 0 means that no distance is stored, so OnDisable has none to put back.
    /// </summary>
    float shadowKeep = -1;
    (float Intensity, float Radius, float Direct)? occlusionKeep;
    Texture? mirrored;

    /// <summary>0 by day, 1 at night: when signs are lit and the dead come out.</summary>
    public static float Blood { get; private set; }

    public static void Ensure(SceneObject host)
    {
        if (host.Get<WastelandLook>() is null) host.Add<WastelandLook>();
    }

    public override void OnEnable()
    {
        live = this;
        WastelandLife.Ensure(Object);
        Refresh();
    }

    public void Refresh()
    {
        // Stored only the first time, so that a second Refresh does not take the wasteland's own
        // values for those to restore.
        occlusionKeep ??= (AmbientOcclusion.Intensity, AmbientOcclusion.Radius, AmbientOcclusion.DirectStrength);
        SetOcclusion((1, 0.5f, 0.35f));
        if (shadowKeep < 0) shadowKeep = Quality.ShadowDistance;
        Quality.ShadowDistance = ShadowDistance;
        if (Scene.MainCamera is { } camera) camera.LayerDistance[WastelandBatch.TinyLayer] = TinyFar;
        // Made once and kept across calls; OnDisable destroys it after taking it out of Lighting.
        mirrored ??= MirroredSky();
        Lighting.Reflection = mirrored;
        ShaderGlobals.Set("_ApocGrit", 0.22f);
        ShaderGlobals.Set("_ApocAgeMin", 0.22f);
        ShaderGlobals.Set("_ApocDustMin", 0.04f);
        ShaderGlobals.Set("_ApocFoliageDry", 0.8f);
        ShaderGlobals.Set("_ApocFoliageThin", 0.45f);
    }

    public override void OnDisable()
    {
        // Another instance may have taken over by now, and that one must stay live.
        if (live == this) live = null;
        if (shadowKeep >= 0) Quality.ShadowDistance = shadowKeep;
        shadowKeep = -1;
        if (occlusionKeep is { } before) SetOcclusion(before);
        occlusionKeep = null;
        if (Scene.MainCamera is { } camera) camera.LayerDistance[WastelandBatch.TinyLayer] = 0;
        (Lighting.Reflection, Lighting.ReflectionIntensity) = (null, 1);
        mirrored?.Destroy();
        mirrored = null;
        Blood = 0;
    }

    static void SetOcclusion((float Intensity, float Radius, float Direct) o) =>
        (AmbientOcclusion.Intensity, AmbientOcclusion.Radius, AmbientOcclusion.DirectStrength) = o;

    /// <summary>Takes what the clock has just set and makes this world's light of it.</summary>
    internal static void Bend(Light? sun, Camera? camera) => live?.BendLight(sun, camera);

    void BendLight(Light? sun, Camera? camera)
    {
        // The air of the hour tells day from night, in any weather.
        var day = Maths.Clamp01((Luma(Lighting.FogColour) - 0.25f) / 0.4f);
        var night = Blood = Noise.Smooth(1 - day);
        // Dusk needs night and a fog that still glows: at a luma of 0.25 day is already 0 but dusk
        // still about 0.57, and at 0.19 it is gone. Like day, it must be read before the fog is
        // overwritten below.
        var dusk = night * Maths.SmoothStep(0.19f, 0.3f, Luma(Lighting.FogColour));
        float cloud = Maths.Clamp01(Weather.Cloud), dust = WastelandWeather.Dust;
        ShaderGlobals.Set("_WlBlood", night);
        // At most 0.3, on a clear day without dust; night, full cloud or full dust each bring it
        // to 0.
        ShaderGlobals.Set("_WlCloud", day * CloudShade * (1 - cloud) * (1 - dust));
        ShaderGlobals.Set("_ApocFill", Fill * (0.12f + 0.88f * day));
        Lighting.FogDensity *= Haze;
        Lighting.ReflectionIntensity = Reflect * (0.25f + 0.75f * day);

        if (sun is not null) BendSun(sun, day, night);
        SetAmbient(day, night, dusk);
        // 0 until the light points down by 0.03, 1 from 0.4 on. A sun lowered to 33 degrees by
        // BendSun still has 0.54, so it counts as fully up.
        var up = sun is null ? 1 : Maths.Clamp01((-0.03f - sun.Object.Forward.Y) / 0.37f);
        SetRig(sun?.Colour, up, day, night, dusk, cloud, dust);

        var sunny = day * up * (1 - cloud);
        var fog = Vector4.Lerp(Vector4.Lerp(Lighting.FogColour, skyHorizon, sunny), Vector4.Lerp(nightFog, duskFog, dusk), night);
        Lighting.FogColour = fog;
        if (camera is not null) camera.Background = fog;
        ShaderGlobals.Set("_SkyHorizon", Colours.ToLinear(fog));
        // The global holds a linear colour, so the tints are converted before they are mixed with
        // it.
        ShaderGlobals.Set("_SkyTop", Vector4.Lerp(Vector4.Lerp(ShaderGlobals.Vector("_SkyTop"), Colours.ToLinear(skyTop), sunny), Colours.ToLinear(duskTop), dusk));
    }

    static void BendSun(Light sun, float day, float night)
    {
        // It never stands high: streets keep their shade.
        var forward = sun.Object.Forward;
        // Only the height is capped, the heading stays: a sun at 60 degrees has Y = -0.87, below
        // -0.54, and comes down to 33.
        if (forward.Y < -MathF.Sin(SunMax * Maths.Radians))
            sun.Object.LocalRotation = Rotation.Euler(SunMax, MathF.Atan2(forward.X, forward.Z) * Maths.Degrees, 0);
        sun.Intensity = Maths.Lerp(sun.Intensity * SunGain, MoonStrength, night);
        sun.Colour = Vector4.Lerp(Vector4.Lerp(sun.Colour, sunTint, day * SunWarm), moonLight, night);
        // The cap keeps some light in the shadows by day: 0.6 * 1.6 would be 0.96 and becomes
        // 0.86.
        sun.ShadowStrength = Maths.Lerp(MathF.Min(sun.ShadowStrength * ShadowGain, 0.86f), MoonShadow, night);
    }

    static void SetAmbient(float day, float night, float dusk)
    {
        var dark = Vector4.Lerp(nightSky, duskSky, dusk);
        var gain = Maths.Lerp(NightGain, Ambient, day);
        // The sides get more than the sky does: at full day 2.3 * 1.5 = 3.45 times the clock's
        // colour.
        var equator = Vector4.Lerp(Neutral(Lighting.Equator) * (gain * Maths.Lerp(1, WallGain, day)), dark, night);
        var sky = Vector4.Lerp(Neutral(Lighting.Sky) * gain, dark * 0.85f, night);
        // Scaled by the sky's brightness, so that the glow of the sand fades along with it.
        var sand = sandBounce * (Luma(Lighting.Sky) * 1.6f);
        var ground = Vector4.Lerp(Vector4.Lerp(Lighting.Ground, sand, Bounce) * gain, dark * 0.5f, night);
        // Cleared first, since the probe adds up. Dust adds its own share in
        // WastelandWeather.Tint, which this would wipe out if it ran later.
        Lighting.ClearProbe();
        Lighting.AddToProbe(equator);
        // The equator's colour already fills all directions, so only the difference is added from
        // above and below.
        Lighting.AddToProbe(sky - equator, Vector3.UnitY, 0.9f);
        Lighting.AddToProbe(ground - equator, -Vector3.UnitY, 0.9f);

        static Vector4 Neutral(Vector4 c)
        {
            // A quarter of the way to a faintly blue grey of about the same brightness, which
            // weakens the tint but hardly the light.
            var grey = Luma(c);
            return Vector4.Lerp(c, new Vector4(0.98f * grey, grey, 1.03f * grey, 1), AmbientNeutral);
        }
    }

    /// <summary>
    /// The weights add up to 1, so white gives 1 and the thresholds above can be read as shares of
    /// it.
    /// </summary>
    internal static float Luma(Vector4 c) => 0.299f * c.X + 0.587f * c.Y + 0.114f * c.Z;
}
