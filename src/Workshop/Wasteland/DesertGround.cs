/*
 * Paints two four-layer texture arrays for the ground, colour and normal map, out of one height
 * function. Colour and Relief each take a texture from Make and hand Paint a callback for a single
 * texel; both callbacks ask Height, so shading and bumps fall together. The layer number, 0 to 3,
 * ties the entries of own to the cases in Height. Paint calls back from several threads at once,
 * so a callback must not keep state between texels.
 */
namespace Reedhaven.Workshop;

/// <summary>The four grounds of the wasteland, each as colour and relief that repeat without a seam: packed dirt, open sand, scrub soil, rubble.</summary>
static class DesertGround
{
    const int Size = 512, Layers = 4;

    static readonly Vector4[] own = [.. ((string[])["#a48d6c", "#b59c7a", "#8a7757", "#94866f"]).Select(Colours.Parse)];

    [Piece("Ground/GroundAlbedo", Keep = true)]
    static Texture Colour()
    {
        var t = Make("GroundAlbedo", TextureFormat.Rgba8Srgb);
        Paint(t, static (layer, u, v) =>
        {
            var height = Height(layer, u, v);
            var c = own[layer] * (0.80f + 0.40f * height);
            if (layer == 2) c = Vector4.Lerp(c, Colours.Parse("#a3946a"), 0.5f * Maths.SmoothStep(0.62f, 0.7f, Grain.Tiling(u * 60, v * 8, 60, 8, 61, 2)));
            if (layer == 3)
            {
                // Among the grey some brick and a little glass
                var chip = Grain.Cells(u * 22, v * 22, 71, 22);
                // Same cells and seed as the rubble in Height, so the tint lands on raised chips
                // and spares the gaps. From 0.6 up, chip.Z blends c with itself and changes
                // nothing.
                if (chip.Y - chip.X > 0.16f) c = Vector4.Lerp(c, chip.Z < 0.22f ? Colours.Parse("#8d6350") : chip.Z < 0.6f ? Colours.Parse("#a59d8e") : c, 0.6f);
            }
            return c;
        });
        return t;
    }

    [Piece("Ground/GroundNormal", Keep = true)]
    static Texture Relief()
    {
        var t = Make("GroundNormal", TextureFormat.Rgba8);
        Paint(t, static (layer, u, v) =>
        {
            const float Near = 1f / Size;
            // The difference is not divided by the distance, so a larger Size flattens the relief
            // unless strength grows with it.
            float strength = layer == 3 ? 9 : 6, east = Height(layer, u + Near, v) - Height(layer, u - Near, v), north = Height(layer, u, v + Near) - Height(layer, u, v - Near);
            var n = Vector3.Normalize(new Vector3(-east * strength, -north * strength, 1));
            // Moves -1..1 into 0..1; level ground (0, 0, 1) ends up as the bytes 128, 128, 255.
            return new Vector4(n * 0.5f + new Vector3(0.5f), 1);
        });
        return t;
    }

    /// <summary>
    /// Each noise period equals the factor on its coordinate, which closes the seam between 0 and
    /// 1; change both together.
    /// </summary>
    static float Height(int layer, float u, float v)
    {
        var soft = Grain.Tiling(u * 5, v * 5, 5, 5, 31 + layer, 5);
        var grit = Grain.Tiling(u * 90, v * 90, 90, 90, 41 + layer, 2);
        switch (layer)
        {
            case 0:
                // Trodden flat, with pebbles pressed in
                var pebble = Grain.Cells(u * 34, v * 34, 51, 34);
                return 0.55f * soft + 0.2f * grit + (pebble.Z < 0.16f ? 0.3f * Maths.SmoothStep(0.26f, 0.12f, pebble.X) : 0.08f);
            case 1:
                // The wind's ripples, broken up and never straight
                var ripple = 0.5f + 0.5f * MathF.Sin(MathF.Tau * (11 * v + 3 * u + 1.6f * soft));
                // The sine makes whole turns, 11 along v and 3 along u, so the ripples meet at the
                // border too.
                return 0.45f * soft + 0.16f * grit + 0.20f * ripple * Grain.Tiling(u * 4, v * 4, 4, 4, 36, 2) + 0.12f;
            case 2:
                return 0.6f * soft + 0.35f * grit;
            default:
                var chip = Grain.Cells(u * 22, v * 22, 71, 22);
                return 0.3f * soft + 0.15f * grit + 0.55f * Maths.SmoothStep(0.04f, 0.2f, chip.Y - chip.X) * (0.4f + 0.6f * chip.Z);
        }
    }

    static Texture Make(string name, TextureFormat format) => new(name, Size, Size, format, TextureKind.Array, Layers)
    {
        Filter = TextureFilter.Trilinear, Wrap = TextureWrap.Repeat, Anisotropy = 4, GenerateMips = true,
    };

    static void Paint(Texture t, Func<int, float, float, Vector4> colour)
    {
        Parallel.For(0, Layers * Size, row =>
        {
            var pixels = t.Pixels<byte>().Slice(row * Size * 4, Size * 4);
            for (var x = 0; x < Size; x++)
            {
                var c = colour(row / Size, (x + 0.5f) / Size, (row % Size + 0.5f) / Size);
                for (var k = 0; k < 4; k++) pixels[4 * x + k] = (byte)(255 * Maths.Clamp01(c[k]) + 0.5f);
            }
        });
        t.Apply();
    }
}
