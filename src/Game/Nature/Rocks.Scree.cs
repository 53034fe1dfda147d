namespace Reedhaven;

// What has come down from the mountains lies at their feet.
public static partial class Rocks
{
    /// <summary>Ground that rises this much within half a unit is a wall, and this little a place where stones come to rest.</summary>
    const float Wall = 0.42f, Rest = 0.3f;

    static void PlanScree(World w, IslandTerrain t, List<Rock> rocks, Func<Vector3, bool> bridged)
    {
        var area = w.area;
        for (var j = area.YMin + 1; j < area.YMax - 1; j++)
            for (var i = area.XMin + 1; i < area.XMax - 1; i++)
                if (Wild(w, i, j) && !bridged(new Vector3(Grid.CellX(i), 0, Grid.CellZ(j))))
                    for (var v = 0; v < Grid.Sub * Grid.Sub; v++) Scree(t, rocks, Grid.Sub * i + v % Grid.Sub, Grid.Sub * j + v / Grid.Sub);
    }

    /// <summary>Whether nobody has made anything on a cell and those beside it.</summary>
    static bool Wild(World w, int i, int j)
    {
        for (var b = -1; b <= 1; b++)
            for (var a = -1; a <= 1; a++)
                if (w.G(i + a, j + b) != Ground.Land || w.F(i + a, j + b) is not (Feature.None or Feature.Tree)) return false;
        return true;
    }

    /// <summary>The stones at a vertex below a wall: here and there a block, and small ones in heaps.</summary>
    static void Scree(IslandTerrain t, List<Rock> rocks, int gx, int gz)
    {
        var h = t.HeightAtGrid(gx, gz);
        float east = t.HeightAtGrid(gx + 2, gz) - h, west = t.HeightAtGrid(gx - 2, gz) - h;
        float north = t.HeightAtGrid(gx, gz + 2) - h, south = t.HeightAtGrid(gx, gz - 2) - h;
        if (MathF.Max(MathF.Max(east, west), MathF.Max(north, south)) < Wall) return;
        if (MathF.Min(MathF.Min(east, west), MathF.Min(north, south)) is > 0.1f or < -Rest) return;

        var r = new Noise.Rng(Noise.Hash(gx, gz, 227) + 0.0001f);
        var rough = Rough(gx * 0.25f - 48, gz * 0.25f - 48);
        var down = Maths.Normalise(new Vector2(west - east, south - north));
        if (First(gx, gz, 3)) Lay(0.28f + 0.4f * r.Next() * rough, 0.05f, ref r);
        if (rough < 0.3f) return;
        for (var n = (int)(3.5f * r.Next()); n > 0; n--) Lay(0.05f + 0.13f * r.Next() * r.Next(), 0.15f + 0.5f * r.Next(), ref r);

        void Lay(float size, float away, ref Noise.Rng r)
        {
            var across = 0.3f * (r.Next() - 0.5f);
            float x = gx * 0.25f - 48 + away * down.X - across * down.Y, z = gz * 0.25f - 48 + away * down.Y + across * down.X;
            var colour = Geo.Mix(Grey, Ochre, 0.4f * r.Next()) * (0.75f + 0.2f * r.Next());
            rocks.Add(Place(Pick(boulder, ref r), new Vector3(x, t.HeightAt(x, z), z), new Stand(size, 360 * r.Next(), colour, 0.3f, false, 0.3f), ref r));
        }
    }
}
