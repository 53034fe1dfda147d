/*
 * Sets the light that the wasteland's shaders share and paints the sky for their reflections.
 * SetRig blends a day rig and a moon rig by night, weakens them by cloud and dust, and writes the
 * results as shader globals, so the last call holds for everything drawn. MirroredSky fills a
 * small cube texture from three colours, by the height of each pixel's direction.
 */
namespace Reedhaven;

// The lights by which everything in the wasteland is drawn, and the sky that its glass mirrors.
public sealed partial class WastelandLook
{
    const float RigKey = 5.2f, RigHemi = 0.9f, RigEnv = 0.5f, RigExposure = 1.5f, LowSunSky = 0.26f;
    const float MoonKey = 1.9f, MoonHemi = 0.5f;

    static readonly Color rigKeyColour = new(1, 0.68f, 0.4f, 1), rigSky = new(0.78f, 0.84f, 1, 1), rigGround = new(0.55f, 0.42f, 0.3f, 1);
    static readonly Color dustySky = new(1, 0.72f, 0.45f, 1), moonSky = new(0.5f, 0.53f, 0.95f, 1);

    /// <param name="up">0 when the sun stands on the horizon, 1 when it has risen.</param>
    static void SetRig(Color? sun, float up, float day, float night, float dusk, float cloud, float dust)
    {
        var lit = (0.35f + 0.65f * up) * day;
        // Cloud takes up to 70% from the sun but nothing from the moon. With cloud 0.5, lit 1 and
        // no night this is 0.65 * 5.2 = 3.38.
        var key = Maths.Lerp((1 - 0.7f * cloud) * lit * RigKey, MoonKey * (1 - 0.6f * dusk), night);
        // The light from all round loses only 15% to cloud and keeps a floor at low sun: lit 0.35
        // still gives about 0.52.
        var around = Maths.Lerp((1 - 0.15f * cloud) * Maths.Lerp(LowSunSky, 1, lit), MoonHemi * (1 + 0.7f * dusk), night) * (1 - 0.45f * dust);
        // The given sun colour matters only while day is below 1; at full day the rig's own takes
        // over.
        var keyColour = Vector4.Lerp(Vector4.Lerp(sun ?? rigKeyColour, rigKeyColour, day), moonLight, night);
        var sky = Vector4.Lerp(Vector4.Lerp(rigSky, dustySky, 0.8f * dust), Vector4.Lerp(moonSky, duskSky, dusk), night);
        ShaderGlobals.Set("_ApocRig", 1);
        ShaderGlobals.Set("_ApocExposure", RigExposure);
        ShaderGlobals.Set("_ApocKey", keyColour * ((1 - 0.6f * dust) * key / MathF.PI));
        ShaderGlobals.Set("_ApocSky", sky * (around * RigHemi / MathF.PI));
        ShaderGlobals.Set("_ApocGround", rigGround * (around * RigHemi / MathF.PI));
        ShaderGlobals.Set("_ApocEnv", new Vector4(1 - 0.5f * night, 1 - 0.47f * night, 1 - 0.05f * night, 1) * (around * RigEnv));
    }

    /// <summary>Blue above, sand below, and a pale band between them.</summary>
    static Texture MirroredSky()
    {
        const int Size = 32;
        Vector4 top = Colours.ToLinear(skyTop) * 1.1f, horizon = Colours.ToLinear(skyHorizon) * 1.15f, sand = Colours.ToLinear(sandBounce) * 0.9f;
        var cube = new Texture("Wasteland sky", Size, Size, TextureFormat.Rgba16F, TextureKind.Cube, 6) { Filter = TextureFilter.Trilinear, GenerateMips = true };
        var pixels = cube.Pixels<Half>();
        for (var face = 0; face < 6; face++)
            for (var i = 0; i < Size; i++)
                for (var j = 0; j < Size; j++)
                {
                    // The 16 is half of Size and must change with it, so that u and v run from -1
                    // to 1 across a face.
                    float u = (j + 0.5f) / 16 - 1, v = (i + 0.5f) / 16 - 1;
                    // The upward part of the unit direction through this pixel: near 1 in the
                    // middle of face 2, near -1 in that of face 3.
                    var up = face switch { 2 => 1, 3 => -1, _ => -v } / MathF.Sqrt(1 + u * u + v * v);
                    // The power widens the blue: at 0.3 the blend is already 0.49. Below the
                    // horizon it is all sand from -0.25 down.
                    var c = up >= 0 ? Vector4.Lerp(horizon, top, MathF.Pow(up, 0.6f)) : Vector4.Lerp(horizon * 0.8f, sand, Maths.Clamp01(-4 * up));
                    for (var k = 0; k < 4; k++) pixels[((face * Size + i) * Size + j) * 4 + k] = (Half)(k == 3 ? 1 : c[k]);
                }
        cube.Apply();
        return cube;
    }
}
