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

    /// <summary>Distance to the nearest and second nearest of one point a cell; the cell's own number comes third.</summary>
    public static Vector3 Cells(float x, float y, int seed)
    {
        int i = Maths.Floor(x), j = Maths.Floor(y);
        float first = 9, second = 9, id = 0;
        for (var b = j - 1; b <= j + 1; b++)
            for (var a = i - 1; a <= i + 1; a++)
            {
                float dx = a + Noise.Hash(a, b, seed) - x, dy = b + Noise.Hash(a, b, seed + 1) - y, d = dx * dx + dy * dy;
                if (d < first) (second, first, id) = (first, d, Noise.Hash(a, b, seed + 2));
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
