namespace Reedhaven;

/// <summary>The edges of terraced paddies, one along each contour of the field cells.</summary>
public static partial class Fields
{
    /// <param name="turf">Takes what looks as the ground does.</param>
    public static void Build(World w, IslandTerrain t, GeoBuilder g, GeoBuilder turf)
    {
        if (!Any(w)) return;
        for (var i = 1; i <= 8; i++)
        {
            var top = Grid.LandH + World.StepH * i;
            new Contour(t, top - 0.19f, (x, z) => FieldNear(w, x, z)).Chains((points, first) => Strip(g, turf, t, points, top, World.StepH, first + 7919 * i));
        }
    }

    /// <summary>All that the edges are made of, as a number; 0 where there are none.</summary>
    public static long Print(World w, IslandTerrain t)
    {
        if (!Any(w)) return 0;
        // A terrace looks at the one below it, and an edge gives way to lanes that lead on beside it.
        const int Beside = 2;
        var cells = new List<(int i, int j)>();
        var h = new Fold();
        for (var k = 0; k < w.feature.Length; k++)
        {
            if (w.feature[k] != (byte)Feature.Field) continue;
            var (i, j) = (k % Grid.N, k / Grid.N);
            cells.Add((i, j));
            h.Add(k);
            var lanes = 0;
            for (var b = -Beside; b <= Beside; b++)
                for (var a = -Beside; a <= Beside; a++) lanes = 2 * lanes + (w.F(i + a, j + b) == Feature.Path ? 1 : 0);
            h.Add(lanes);
        }
        h.Add(t.ShapePrint(cells, Beside, Beside));
        h.Add(t.LookPrint(cells, Beside));
        return h.Value;
    }

    static bool Any(World w) => w.feature.AsSpan().Contains((byte)Feature.Field);

    static bool FieldNear(World w, int gx, int gz)
    {
        int i = Math.Min(gx / 4, Grid.N - 1), j = Math.Min(gz / 4, Grid.N - 1);
        // Where a lane climbs, its steps take the place of the edge
        if (w.F(i, j) == Feature.Path && (gx % 4 is 1 or 2 && Lane(0, 1) || gz % 4 is 1 or 2 && Lane(1, 0))) return false;
        for (var dj = -1; dj <= 1; dj++)
            for (var di = -1; di <= 1; di++)
                if (w.F(i + di, j + dj) == Feature.Field) return true;
        return false;

        bool Lane(int dx, int dz) => w.F(i - dx, j - dz) == Feature.Path || w.F(i + dx, j + dz) == Feature.Path;
    }
}
