namespace Reedhaven;

/// <summary>The edges of terraced paddies, one along each contour of the field cells.</summary>
public static partial class Fields
{
    public static void Build(World w, IslandTerrain t, GeoBuilder g)
    {
        if (!w.feature.AsSpan().Contains((byte)Feature.Field)) return;
        for (var i = 1; i <= 8; i++)
        {
            var top = Grid.LandH + World.StepH * i;
            new Contour(t, top - 0.19f, (x, z) => FieldNear(w, x, z)).Chains((points, first) => Strip(g, t, points, top, World.StepH, first + 7919 * i));
        }
    }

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
