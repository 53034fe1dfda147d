namespace Reedhaven;

/// <summary>The nearest place to play, around the middle of the view.</summary>
public static class PlaySpots
{
    const int WaterRings = 18, LandRings = 14, LongestThrow = 12;

    /// <summary>Open water, and the way in which most of it lies.</summary>
    public static bool Water(World w, Vector3 centre, out Vector3 p, out Vector3 way)
    {
        (p, way) = (default, Vector3.UnitZ);
        if (Nearest(centre, WaterRings, byDistance: true, (i, j) => IsWater(w, i, j) && w.F(i, j) != Feature.Path) is not var (x, z)) return false;
        p = new Vector3(Grid.CellX(x), 0, Grid.CellZ(z));
        way = Maths.Normalise(new Vector3(1, 0, 0.35f));
        var longest = 0;
        for (var turn = 0; turn < 8; turn++)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 4);
            var steps = 0;
            while (steps < LongestThrow && IsWater(w, x + Maths.Round((steps + 1) * cos), z + Maths.Round((steps + 1) * sin))) steps++;
            if (steps <= longest) continue;
            (longest, way) = (steps, new Vector3(cos, 0, sin));
        }
        return true;
    }

    /// <summary>Free ground, a path or a field.</summary>
    public static bool Land(World w, IslandTerrain? ground, Vector3 centre, out Vector3 p)
    {
        p = default;
        if (Nearest(centre, LandRings, byDistance: false, (i, j) => IsFree(w, i, j)) is not var (x, z)) return false;
        p = new Vector3(Grid.CellX(x), 0, Grid.CellZ(z));
        p.Y = ground?.HeightAt(p.X, p.Z) ?? Grid.LandH;
        return true;
    }

    public static bool IsWater(World w, Vector3 p) => IsWater(w, Grid.Cell(p.X), Grid.Cell(p.Z));

    /// <summary>Water with no path over it.</summary>
    public static bool IsOpen(World w, Vector3 p) => IsWater(w, p) && w.F(Grid.Cell(p.X), Grid.Cell(p.Z)) != Feature.Path;

    /// <summary>Whether cats and hens can come there.</summary>
    public static bool IsFree(World w, Vector3 p) => IsFree(w, Grid.Cell(p.X), Grid.Cell(p.Z));

    static bool IsWater(World w, int i, int j) => w.Inside(i, j) && w.G(i, j) == Ground.Water;
    static bool IsFree(World w, int i, int j) => w.Inside(i, j) && w.G(i, j) == Ground.Land && w.F(i, j) is Feature.None or Feature.Path or Feature.Field;

    /// <summary>Searches ring by ring: the nearest cell of the first ring that has any, or just the first one found.</summary>
    static (int X, int Z)? Nearest(Vector3 centre, int rings, bool byDistance, Func<int, int, bool> fits)
    {
        int x = Math.Clamp(Grid.Cell(centre.X), 1, Grid.N - 2), z = Math.Clamp(Grid.Cell(centre.Z), 1, Grid.N - 2);
        for (var r = 0; r <= rings; r++)
        {
            ((int, int)? best, var least) = (null, int.MaxValue);
            for (var dx = -r; dx <= r; dx++)
                for (var dz = -r; dz <= r; dz++)
                {
                    if (Math.Max(Math.Abs(dx), Math.Abs(dz)) != r || dx * dx + dz * dz >= least || !fits(x + dx, z + dz)) continue;
                    if (!byDistance) return (x + dx, z + dz);
                    (best, least) = ((x + dx, z + dz), dx * dx + dz * dz);
                }
            if (best is not null) return best;
        }
        return null;
    }
}
