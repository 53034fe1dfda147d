/*
 * Computes one noise texture: Make fills an array of floats, four for each pixel, and Develop
 * writes it out as bytes, level by level. The noise comes from Waves, gradients on a lattice that
 * wraps around, and Layers sums it at doubling fineness. Halved makes each smaller level from
 * floats, not from bytes, so rounding does not pile up.
 */
namespace Reedhaven.Workshop;

/// <summary>
/// The unevenness of everything painted, read by all materials as <c>_Brush</c>: soft clouds, fine grain, streaks and specks
/// in four channels around one half. It repeats without a seam.
/// </summary>
static class PaintTexture
{
    /// <summary>
    /// A power of two, so that halving reaches 1 exactly: 512 gives ten levels in Develop.
    /// </summary>
    const int Size = 512;

    [Piece("Textures/Brush", Keep = true)]
    static Texture Make()
    {
        var whole = new float[Size * Size * 4];
        // Rows can run side by side because each writes only its own stretch of the array.
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
            {
                float u = (float)x / Size, v = (float)y / Size;
                var at = (y * Size + x) * 4;
                whole[at] = 0.5f + 0.62f * Layers(u, v, 4, 5, 1);
                whole[at + 1] = 0.5f + 0.62f * Layers(u, v, 48, 3, 2);
                whole[at + 2] = 0.5f + 0.62f * Layers(u, v, 10, 4, 3);
                // Rests at 0.3 and rises only where the two waves together pass 0.35; below that,
                // Max keeps it flat.
                whole[at + 3] = 0.3f + 1.1f * MathF.Max(0, Waves(u, v, 40, 4) + 0.5f * Waves(u, v, 17, 5) - 0.35f);
            }
        });
        return Develop("Brush", Size, whole);
    }

    /// <summary>A texture with all its smaller levels from numbers between 0 and 1, four for each pixel.</summary>
    public static Texture Develop(string name, int size, float[] whole)
    {
        var mips = 1 + (int)MathF.Log2(size);
        var t = new Texture(name, size, size, TextureFormat.Rgba8, mips: mips)
        {
            Filter = TextureFilter.Trilinear, Wrap = TextureWrap.Repeat, Anisotropy = 4,
        };
        for (int level = 0, n = size; level < mips; level++, n /= 2)
        {
            var pixels = t.Pixels<byte>(level);
            for (var i = 0; i < pixels.Length; i++) pixels[i] = (byte)(Math.Clamp(whole[i], 0, 1) * 255 + 0.5f);
            // Averages the values from before clamping. Only the local name moves to the new
            // array, so the caller's numbers stay untouched.
            if (n > 1) whole = Halved(whole, n);
        }
        t.Apply();
        return t;
    }

    static float[] Halved(float[] from, int n)
    {
        var to = new float[n / 2 * (n / 2) * 4];
        for (var y = 0; y < n / 2; y++)
            for (var x = 0; x < n / 2; x++)
                for (var c = 0; c < 4; c++)
                {
                    // First of four neighbours: for n = 4 and x = y = 1 it is pixel 10, and the
                    // others are 11, 14 and 15.
                    var at = (2 * y * n + 2 * x) * 4 + c;
                    to[(y * (n / 2) + x) * 4 + c] = (from[at] + from[at + 4] + from[at + 4 * n] + from[at + 4 * n + 4]) / 4;
                }
        return to;
    }

    static float Layers(float u, float v, int waves, int count, int seed)
    {
        float sum = 0, weight = 1;
        for (var i = 0; i < count; i++, waves *= 2, weight *= 0.55f) sum += weight * Waves(u, v, waves, seed * 16 + i);
        return sum;
    }

    /// <summary>Gradient noise with a whole number of cells across the picture.</summary>
    static float Waves(float u, float v, int cells, int seed)
    {
        float x = u * cells, y = v * cells;
        int i = (int)x, j = (int)y;
        float f = x - i, g = y - j;
        float a = f * f * f * (f * (f * 6 - 15) + 10), b = g * g * g * (g * (g * 6 - 15) + 10);
        var low = Slope(i, j, f, g) + a * (Slope(i + 1, j, f - 1, g) - Slope(i, j, f, g));
        var high = Slope(i, j + 1, f, g - 1) + a * (Slope(i + 1, j + 1, f - 1, g - 1) - Slope(i, j + 1, f, g - 1));
        return low + b * (high - low);

        float Slope(int cx, int cy, float dx, float dy)
        {
            // The remainder makes the corner at cells the same as corner 0, which closes the seam.
            // u and v must not be negative, as the casts above cut towards zero.
            var h = (uint)(cx % cells * 73856093 ^ cy % cells * 19349663 ^ seed * 83492791);
            h = (h ^ h >> 15) * 0x2c1b3c6d;
            h = (h ^ h >> 12) * 0x297a2d39;
            var (sin, cos) = MathF.SinCos((h >> 8) * (MathF.Tau / (1 << 24)));
            return 1.5f * (cos * dx + sin * dy);
        }
    }
}
