namespace Reedhaven;

// Where the land breaks off into the water, fallen rocks lie against it.
public static partial class Rocks
{
    /// <summary>Ground this high beside a bed this low is no beach.</summary>
    const float Rim = 0.26f, Drop = -0.2f;

    /// <summary>How rocky a coast is: blocks follow shelves, and shelves beaches.</summary>
    internal static float Rough(float x, float z) => Noise.Value2(0.34f * x, 0.34f * z, 224);

    /// <summary>The cells in which the land may end in a broken coast.</summary>
    /// <param name="bridged">Where a bridge lands or passes nothing may lie.</param>
    public static List<(int i, int j)> Coast(World w, IslandTerrain t, byte[] emb, Func<Vector3, bool> bridged)
    {
        var cells = new List<(int, int)>();
        var area = w.area;
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
                // Most cells have nothing but land or nothing but water far around them.
                if (t.openness[i + Grid.N * j] is > 0 and < 1 && Breaks(w, emb, i, j) && !bridged(new Vector3(Grid.CellX(i), 0, Grid.CellZ(j)))) cells.Add((i, j));
        return cells;
    }

    static void PlanCoast(IslandTerrain t, List<(int i, int j)> coast, List<Rock> rocks)
    {
        foreach (var (i, j) in coast)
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

    /// <summary>
    /// What lies at a vertex on the rim. Stretches of large blocks, of flat shelves and of mere pebbles follow each other, and
    /// everywhere small ones lie between the large ones.
    /// </summary>
    static void Fallen(IslandTerrain t, List<Rock> rocks, int gx, int gz)
    {
        var top = t.HeightAtGrid(gx, gz);
        if (top < Rim) return;
        float east = t.HeightAtGrid(gx + 1, gz), west = t.HeightAtGrid(gx - 1, gz), north = t.HeightAtGrid(gx, gz + 1), south = t.HeightAtGrid(gx, gz - 1);
        if (MathF.Min(MathF.Min(east, west), MathF.Min(north, south)) > Drop) return;

        var r = new Noise.Rng(Noise.Hash(gx, gz, 223) + 0.0001f);
        var down = Maths.Normalise(new Vector2(west - east, south - north));
        var rough = Rough(gx * 0.25f - 48, gz * 0.25f - 48);
        var blocks = rough > 0.56f;
        if (rough > 0.42f && First(gx, gz, 3))
        {
            var size = 0.35f + 0.40f * r.Next();
            if (blocks) Lay(boulder, size, 0.16f + 0.2f * r.Next(), 0.14f + 0.30f * size * r.Next(), ref r);
            else Lay(flat, 1.3f * size, 0.20f + 0.1f * r.Next(), 0.05f + 0.14f * r.Next(), ref r);
            // A stack that the sea has cut off
            if (blocks && r.Next() < 0.3f) Lay(boulder, 0.5f + 0.4f * r.Next(), 0.8f + 0.5f * r.Next(), 0.10f + 0.25f * r.Next(), ref r);
        }
        if (First(gx, gz, 1)) Lay(r.Next() < 0.5f ? flat : boulder, 0.28f + 0.25f * r.Next() * (0.5f + rough), 0.10f + 0.15f * r.Next(), 0.10f + 0.20f * r.Next(), ref r);
        for (var n = (int)(3.5f * r.Next()); n > 0; n--) Lay(boulder, 0.07f + 0.13f * r.Next(), 0.15f + 0.35f * r.Next(), 0.03f + 0.04f * r.Next(), ref r);
        // Where a beach runs out into the rocks beside it, stones lie on the sand.
        if (rough is > 0.34f and < 0.46f && t.OpenAt(0.25f * gx, 0.25f * gz) > 0.36f)
            for (var n = 1 + (int)(2 * r.Next()); n > 0; n--)
            {
                var away = 0.45f * r.Next();
                Lay(boulder, 0.10f + 0.22f * r.Next(), away, 0.30f - 0.45f * away, ref r);
            }

        void Lay(List<Mesh> list, float size, float away, float crown, ref Noise.Rng r)
        {
            away += 0.18f;
            var across = 0.2f * (r.Next() - 0.5f);
            var at = new Vector3(gx * 0.25f - 48 + away * down.X - across * down.Y, 0, gz * 0.25f - 48 + away * down.Y + across * down.X);
            // Half of it stands out of the sand, or of the water where none lies. Flat ones lie in the water, or they would hang in the air.
            at.Y = MathF.Min(crown, list == flat ? 0.12f * size : MathF.Max(t.ShoreAt(at.X, at.Z), 0) + 0.45f * size);
            var colour = Geo.Mix(Grey, Ochre, 0.25f * r.Next()) * (0.70f + 0.25f * r.Next());
            var mesh = Pick(list.Count > 0 ? list : boulder, ref r);
            rocks.Add(Place(mesh, at, new Stand(size, 360 * r.Next(), colour, 0.35f, false, 1), ref r));
        }
    }

    /// <summary>Whether a vertex comes before all others around it, which keeps what stands there apart from its like.</summary>
    static bool First(int gx, int gz, int reach)
    {
        var own = Noise.Hash(gx, gz, 225);
        for (var b = -reach; b <= reach; b++)
            for (var a = -reach; a <= reach; a++)
                if (Noise.Hash(gx + a, gz + b, 225) > own) return false;
        return true;
    }
}
