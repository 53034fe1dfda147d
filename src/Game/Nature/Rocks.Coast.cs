namespace Reedhaven;

// Where the land breaks off into the water, fallen rocks lie against it.
public static partial class Rocks
{
    /// <summary>Ground this high beside a bed this low is no beach.</summary>
    const float Rim = 0.26f, Drop = -0.2f;

    static void PlanCoast(World w, IslandTerrain t, byte[] emb, List<Rock> rocks, Func<Vector3, bool> bridged)
    {
        var area = Grid.Area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
                if (Breaks(w, emb, i, j) && !bridged(new Vector3(Grid.CellX(i), 0, Grid.CellZ(j))))
                    for (var v = 0; v < Grid.Sub * Grid.Sub; v++) Fallen(t, rocks, Grid.Sub * i + v % Grid.Sub, Grid.Sub * j + v / Grid.Sub);
    }

    /// <summary>Whether a cell may end in a broken coast: water beside it, and nothing that people made.</summary>
    static bool Breaks(World w, byte[] emb, int i, int j)
    {
        bool water = false, land = false;
        for (var b = -1; b <= 1; b++)
            for (var a = -1; a <= 1; a++)
            {
                if (!w.Inside(i + a, j + b)) continue;
                if (emb[i + a + Grid.N * (j + b)] != 0 || w.F(i + a, j + b) is not (Feature.None or Feature.Tree)) return false;
                water |= w.G(i + a, j + b) == Ground.Water;
                land |= w.G(i + a, j + b) == Ground.Land;
            }
        return water && land;
    }

    /// <summary>Rocks at a vertex on the rim: one may stick in the edge of the land, others have rolled into the water.</summary>
    static void Fallen(IslandTerrain t, List<Rock> rocks, int gx, int gz)
    {
        var top = t.HeightAtGrid(gx, gz);
        if (top < Rim) return;
        float east = t.HeightAtGrid(gx + 1, gz), west = t.HeightAtGrid(gx - 1, gz), north = t.HeightAtGrid(gx, gz + 1), south = t.HeightAtGrid(gx, gz - 1);
        if (MathF.Min(MathF.Min(east, west), MathF.Min(north, south)) > Drop) return;

        var r = new Noise.Rng(Noise.Hash(gx, gz, 223) + 0.0001f);
        var down = Maths.Normalise(new Vector2(west - east, south - north));
        var many = Noise.Value2(0.17f * gx, 0.17f * gz, 224);
        if (r.Next() < 0.25f + 0.5f * many) Lay(0.3f + 0.45f * r.Next(), 0.08f + 0.06f * r.Next(), top - 0.03f + 0.09f * r.Next(), ref r);
        if (r.Next() < 0.9f * many + 0.1f)
        {
            var size = 0.24f + 0.55f * r.Next() * many;
            Lay(size, 0.14f + 0.22f * r.Next(), MathF.Min(0.4f * size - 0.06f * r.Next(), top), ref r);
        }

        void Lay(float size, float away, float crown, ref Noise.Rng r)
        {
            var at = new Vector3(gx * 0.25f - 48 + away * down.X + 0.14f * (r.Next() - 0.5f), crown, gz * 0.25f - 48 + away * down.Y + 0.14f * (r.Next() - 0.5f));
            var colour = Geo.Mix(Grey, Ochre, 0.35f * r.Next()) * 0.92f;
            var mesh = Pick(boulder, ref r);
            rocks.Add(Place(mesh, at, new Stand(size, 360 * r.Next(), colour, 0.5f, false, 1), ref r));
        }
    }
}
