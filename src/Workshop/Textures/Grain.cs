namespace Reedhaven.Workshop;

/// <summary>Patterns from which surfaces are painted. All answers lie around the middle of 0 to 1.</summary>
static class Grain
{
    /// <summary>Soft noise with finer noise upon it.</summary>
    public static float Clouds(float x, float y, int seed, int octaves = 4)
    {
        float sum = 0, weight = 0, w = 1;
        for (var i = 0; i < octaves; i++, w /= 2, x = x * 2.03f + 17.1f, y = y * 2.03f + 9.7f)
        {
            sum += Noise.Value2(x, y, seed + i) * w;
            weight += w;
        }
        return sum / weight;
    }

    /// <summary>As <see cref="Clouds"/>, but the same again after a whole number of units.</summary>
    public static float Tiling(float x, float y, int periodX, int periodY, int seed, int octaves = 4)
    {
        float sum = 0, weight = 0, w = 1;
        for (var i = 0; i < octaves; i++, w /= 2, x *= 2, y *= 2, periodX *= 2, periodY *= 2)
        {
            int a = Maths.Floor(x), b = Maths.Floor(y);
            float fx = Noise.Smooth(x - a), fy = Noise.Smooth(y - b);
            int a0 = Maths.Mod(a, periodX), a1 = Maths.Mod(a + 1, periodX), b0 = Maths.Mod(b, periodY), b1 = Maths.Mod(b + 1, periodY);
            sum += w * Maths.Lerp(Maths.Lerp(Noise.Hash(a0, b0, seed + i), Noise.Hash(a1, b0, seed + i), fx),
                Maths.Lerp(Noise.Hash(a0, b1, seed + i), Noise.Hash(a1, b1, seed + i), fx), fy);
            weight += w;
        }
        return sum / weight;
    }

    /// <summary>Distance to the nearest and second nearest of one point a cell; the cell's own number comes third. May repeat after a number of cells.</summary>
    public static Vector3 Cells(float x, float y, int seed, int period = 1 << 20)
    {
        int i = Maths.Floor(x), j = Maths.Floor(y);
        float first = 9, second = 9, id = 0;
        for (var b = j - 1; b <= j + 1; b++)
            for (var a = i - 1; a <= i + 1; a++)
            {
                int ta = Maths.Mod(a, period), tb = Maths.Mod(b, period);
                float dx = a + Noise.Hash(ta, tb, seed) - x, dy = b + Noise.Hash(ta, tb, seed + 1) - y, d = dx * dx + dy * dy;
                if (d < first) (second, first, id) = (first, d, Noise.Hash(ta, tb, seed + 2));
                else if (d < second) second = d;
            }
        return new Vector3(MathF.Sqrt(first), MathF.Sqrt(second), id);
    }

    /// <summary>0 at the borders of equal strips, 1 in their middles, like a row of half-round things.</summary>
    public static float Round(float x)
    {
        var t = 2 * (x - MathF.Floor(x)) - 1;
        return MathF.Sqrt(MathF.Max(0, 1 - t * t));
    }
}
