namespace Reedhaven.Engine;

/// <summary>Smooth noise over the plane: 0 to 1, 0.5 at whole numbers, always the same.</summary>
public static class Perlin
{
    public static float At(float x, float y)
    {
        float cellX = MathF.Floor(x), cellY = MathF.Floor(y), u = x - cellX, v = y - cellY;
        int i = (int)cellX, j = (int)cellY;
        float fadeU = Fade(u), fadeV = Fade(v);
        var low = Maths.Lerp(Slope(i, j, u, v), Slope(i + 1, j, u - 1, v), fadeU);
        var high = Maths.Lerp(Slope(i, j + 1, u, v - 1), Slope(i + 1, j + 1, u - 1, v - 1), fadeU);
        // Four unit slopes that meet in the middle of a cell reach √½.
        return 0.5f + Maths.Lerp(low, high, fadeV) * 0.70710677f;
    }

    static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>Height over a corner of the lattice whose ground slopes in one of eight directions.</summary>
    static float Slope(int i, int j, float x, float y)
    {
        var h = (uint)i * 0x9E3779B1u ^ (uint)j * 0x85EBCA77u;
        h = (h ^ h >> 15) * 0x2C1B3C6Du;
        h ^= h >> 13;
        var straight = (h & 1) == 0;
        if (straight) return ((h & 2) == 0 ? x : y) * ((h & 4) == 0 ? 1 : -1);
        return (((h & 2) == 0 ? x : -x) + ((h & 4) == 0 ? y : -y)) * 0.70710677f;
    }
}
