/*
 * Fills a 2D and a 3D texture with hashes of their pixel coordinates and hands both to the
 * shaders. Bind has to run before a shader reads them; later calls set the globals again and
 * remake a texture only if it is gone. The hashes keep no state, so a remade texture holds the
 * same noise.
 */
namespace Reedhaven;

/// <summary>White noise in two tiling textures: read between their pixels it is soft, and cheap for every shader.</summary>
public static class NoiseTexture
{
    /// <summary>
    /// The volume has 64 * 64 * 64 = 262144 floats; doubling Size makes it eight times as large.
    /// </summary>
    const int Size = 64, Size2 = 256;

    static Texture? tex, tex2;

    /// <summary>Gives them to all shaders; makes them the first time.</summary>
    public static void Bind()
    {
        if (!tex2.Alive())
        {
            tex2 = new Texture("Noise2D", Size2, Size2, TextureFormat.R32F) { Wrap = TextureWrap.Repeat };
            var pixels = tex2.Pixels<float>();
            for (var y = 0; y < Size2; y++)
                for (var x = 0; x < Size2; x++) pixels[y * Size2 + x] = Hash21(x, y);
            tex2.Apply();
        }
        if (!tex.Alive())
        {
            tex = new Texture("Noise3D", Size, Size, TextureFormat.R32F, TextureKind.Volume, Size) { Wrap = TextureWrap.Repeat };
            var pixels = tex.Pixels<float>();
            for (var z = 0; z < Size; z++)
                for (var y = 0; y < Size; y++)
                    for (var x = 0; x < Size; x++) pixels[(z * Size + y) * Size + x] = Hash31(x, y, z);
            tex.Apply();
        }
        ShaderGlobals.Set("_Noise2D", tex2);
        ShaderGlobals.Set("_Noise3D", tex);
    }

    /// <summary>
    /// Rounds down, not towards zero, so -0.25 gives 0.75.
    /// </summary>
    public static float Frac(float x) => x - MathF.Floor(x);

    /// <summary>
    /// For (1, 0), x becomes 0.34 and y 0, s is 0.34 * 45.66 = 15.52, and the result is about
    /// 0.285.
    /// </summary>
    public static float Hash21(float x, float y)
    {
        x = Frac(123.34f * x);
        y = Frac(456.21f * y);
        var s = x * (x + 45.32f) + y * (y + 45.32f);
        return Frac((x + s) * (y + s));
    }

    public static float Hash31(float x, float y, float z)
    {
        x = Frac(0.1031f * x);
        y = Frac(0.1031f * y);
        z = Frac(0.1031f * z);
        var s = x * (y + 33.33f) + y * (z + 33.33f) + z * (x + 33.33f);
        return Frac((z + s) * (x + s + (y + s)));
    }
}
