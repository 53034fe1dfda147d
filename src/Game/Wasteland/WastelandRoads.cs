namespace Reedhaven;

/// <summary>The roads through the ruined town.</summary>
public static partial class WastelandRoads
{
    /// <summary>Levels the ground towards the nearest road; u and v in cells.</summary>
    public static float Graded(World w, float u, float v, float h)
    {
        if (h < 0) return h;
        int ci = Maths.Floor(u), cj = Maths.Floor(v);
        var nearest = 9f;
        for (var j = cj - 2; j <= cj + 2; j++)
            for (var i = ci - 2; i <= ci + 2; i++)
            {
                if (w.F(i, j) != Feature.Path || w.G(i, j) != Ground.Land) continue;
                float dx = MathF.Max(MathF.Max(i - u, u - i - 1), 0), dz = MathF.Max(MathF.Max(j - v, v - j - 1), 0);
                nearest = MathF.Min(nearest, MathF.Sqrt(dx * dx + dz * dz));
            }
        if (nearest >= 1.6f) return h;
        var road = Grid.LandH + MathF.Max(h - 1.85f, 0);
        return road + (h - road) * Noise.Smooth(nearest / 1.6f);
    }
}
