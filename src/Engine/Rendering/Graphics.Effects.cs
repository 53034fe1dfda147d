/*
 * Turns the lit scene into the finished picture through full-screen passes. Occlude multiplies
 * shade into the scene while it is still being drawn; Finish later runs the optional lens and glow
 * and ends with the tone pass into the target. Smear serves mirror cameras instead. Blending is
 * shared device state: Refract and the first half of Glow rely on Finish having switched it off.
 * The targets stay in static fields between frames until FreePictures lets them go.
 */
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    const int GlowSteps = 5;

    static readonly PictureProfile plainLook = new() { Bloom = new Bloom() };
    static readonly ScreenPass occlusion = new("occlusion.frag"), soften = new("soften.frag"), darken = new("shade.frag"), evenOut = new("resolve.frag");
    static readonly ScreenPass glowFirst = new("bloom.frag", "FIRST"), glowDown = new("bloom.frag"), glowUp = new("bloom.frag", "UP");
    static readonly ScreenPass lens = new("lens.frag"), smear = new("smear.frag"), toneOnly = new("tone.frag"), toneAndSmooth = new("tone.frag", "SMOOTH");
    static readonly GpuTarget?[] glow = new GpuTarget?[GlowSteps];
    static GpuTarget? shade, softShade, throughLens, smeared;

    /// <summary>Darkens the scene where things meet.</summary>
    static void Occlude(GpuTarget scene, GpuTarget flat)
    {
        // Half the size, rounded up, so a picture 1 pixel wide still gets 1.
        int width = (flat.Width + 1) / 2, height = (flat.Height + 1) / 2;
        var rough = Fit(ref shade, width, height, SizedInternalFormat.R8, false, 1);
        var smooth = Fit(ref softShade, width, height, SizedInternalFormat.R8, false, 1);
        occlusion.Values.Set("_Intensity", AmbientOcclusion.Intensity);
        occlusion.Values.Set("_Radius", AmbientOcclusion.Radius);
        occlusion.Values.Set("_DirectStrength", AmbientOcclusion.DirectStrength);
        occlusion.Values.Set("_IntoRooms", AmbientOcclusion.Rooms.Into);
        occlusion.Values.Set("_FirstRoom", AmbientOcclusion.Rooms.First);
        occlusion.Values.Set("_SecondRoom", AmbientOcclusion.Rooms.Second);
        DeviceState.Blend(null);
        occlusion.Draw(rough, flat.Depth);
        soften.Draw(smooth, rough.Colour, flat.Depth);
        // Multiplies what the scene holds by what the pass writes: 0.5 leaves half the light.
        DeviceState.Blend((BlendingFactor.DstColor, BlendingFactor.Zero));
        darken.Draw(scene, smooth.Colour, flat.Depth);
    }

    /// <summary>From the lit scene to the picture on the screen.</summary>
    static void Finish(Camera c, GpuTarget flat, GpuTarget into)
    {
        var look = c.PostProcessing ? Volume.Current ?? plainLook : null;
        var picture = flat.Colour;
        DeviceState.Blend(null);
        if (look?.DepthOfField is { Active: true } d) picture = Refract(c, d, flat);
        // The glow is taken from the picture after the lens; 0 stands for no glow, since no
        // texture has that number.
        var glowing = look?.Bloom is { Active: true, Intensity: > 0 } b && Quality.Bloom ? Glow(b, picture, flat.Width, flat.Height) : 0;

        // The smoothing variant steps in when anti-aliasing is wanted but the scene has only one
        // sample for each pixel.
        var tone = c.AntiAliasing && samples!.Samples == 1 ? toneAndSmooth : toneOnly;
        var v = tone.Values;
        var adjust = look?.Colours is { Active: true } a ? a : null;
        v.Set("_Exposure", MathF.Pow(2, adjust?.Exposure ?? 0));
        v.Set("_Contrast", 1 + (adjust?.Contrast ?? 0) / 100);
        v.Set("_Saturation", 1 + (adjust?.Saturation ?? 0) / 100);
        v.Set("_GlowStrength", glowing == 0 ? 0 : look!.Bloom!.Intensity);
        v.Set("_Vignette", look?.Vignette is { Active: true } corner
            ? new Vector4(corner.Intensity * 3, corner.Smoothness * 5, (float)into.Width / into.Height, 0) : default);
        var split = look?.SplitToning is { Active: true } s ? s : null;
        v.Set("_ToneShadows", split?.Shadows ?? default);
        // The balance travels in alpha as −1 to 1; −100 lies far outside that range and goes with
        // toning that is missing or off.
        v.Set("_ToneHighlights", split is null ? new Vector4(0, 0, 0, -100) : split.Highlights.WithAlpha(split.Balance / 100));
        var smaller = flat.Width < into.Width;
        v.Set("_Sharpen", smaller && Quality.Upscaling != Upscaling.Linear ? 0.5f : 0);
        v.Set("_Opaque", c.Target is null ? 1 : 0);
        // Glow leaves blending on, which would mix the tone pass with the target's old content.
        DeviceState.Blend(null);
        tone.Draw(into, picture, glowing == 0 ? GpuTexture.Of(Texture.Black) : glowing);
    }

    /// <summary>Up and down first, then to the sides.</summary>
    static void Smear(Vector2 reach, GpuTarget picture)
    {
        // A pass should not read the texture it writes, so the first direction goes to a second
        // target and the other comes back.
        var between = Fit(ref smeared, picture.Width, picture.Height, SizedInternalFormat.Rgba16f, false, 1);
        DeviceState.Blend(null);
        smear.Values.Set("_Reach", new Vector4(0, reach.Y, 0, 0));
        smear.Draw(between, picture.Colour);
        smear.Values.Set("_Reach", new Vector4(reach.X, 0, 0, 0));
        smear.Draw(picture, between.Colour);
    }

    static uint Glow(Bloom b, uint picture, int width, int height)
    {
        var from = picture;
        glowFirst.Values.Set("_Threshold", b.Threshold);
        // Each step halves the one before: 1920 by 1080 gives 960 by 540, then 480 by 270, down to
        // 60 by 33.
        for (var i = 0; i < GlowSteps; i++)
        {
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            var to = Fit(ref glow[i], width, height, SizedInternalFormat.Rgba16f, false, 1);
            (i == 0 ? glowFirst : glowDown).Draw(to, from);
            from = to.Colour;
        }
        DeviceState.Blend((BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha));
        glowUp.Values.Set("_Scatter", Maths.Lerp(0.05f, 0.95f, Maths.Clamp01(b.Scatter)));
        // Starts at the second smallest step and blends each smaller picture into the next larger
        // one, so the largest gathers them all.
        for (var i = GlowSteps - 2; i >= 0; i--) glowUp.Draw(glow[i]!, glow[i + 1]!.Colour);
        return glow[0]!.Colour;
    }

    static uint Refract(Camera c, DepthOfField d, GpuTarget flat)
    {
        var to = Fit(ref throughLens, flat.Width, flat.Height, SizedInternalFormat.Rgba16f, false, 1);
        // The focus stays beyond the focal length, which keeps the division below from meeting 0
        // or less.
        float length = d.FocalLength / 1000, focus = MathF.Max(d.FocusDistance, length * 1.1f);
        const float filmHeight = 0.024f;
        lens.Values.Set("_Focus", focus);
        // Blur radius of a point infinitely far away, as a share of the film's height: 60 mm at
        // 1.4, focused at 10, gives 0.0036 / 1.4 / 9.94 / 2 / 0.024, about 0.0054.
        lens.Values.Set("_Opening", length * length / MathF.Max(d.Aperture, 0.1f) / (focus - length) / 2 / filmHeight);
        lens.Values.Set("_Near", c.Near);
        lens.Draw(to, flat.Colour, flat.Depth);
        return to.Colour;
    }

    static void FreePictures()
    {
        foreach (var t in new[] { screen, samples, resolved, shadowMap, fineShadowMap, heights, shade, softShade, throughLens, smeared }.Concat(glow)) t?.Free();
        // The array above holds only copies of the references, so each field is emptied here;
        // otherwise it would still point to a freed target.
        screen = samples = resolved = shadowMap = fineShadowMap = heights = shade = softShade = throughLens = smeared = null;
        Array.Clear(glow);
        foreach (var p in new[] { occlusion, soften, darken, evenOut, glowFirst, glowDown, glowUp, lens, smear, toneOnly, toneAndSmooth }) p.Forget();
        (overlay, overlayVertices) = (null, 0);
        ScreenPass.ForgetAll();
    }
}
