using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A shelter where the market drinks its tea
public static partial class SnowlandExtras
{
    /// <summary>The stop of whoever drinks there; street scenes have the numbers below.</summary>
    internal const int TeaStop = 24;

    /// <summary>Sets one shelter on the town's squares, near a house and open to a street.</summary>
    internal static void MarketTea(World w, IslandTerrain t, DetailPlan plan)
    {
        var lines = HighlandFieldLines.Footing(w, t);
        var best = float.NegativeInfinity;
        (int x, int z, int dx, int dz, float y) found = default;
        foreach (var cell in Houses.PlazaCellsOf(w))
        {
            var (x, z) = (cell % Grid.N, cell / Grid.N);
            if (!w.Editable(x, z) || w.G(x, z) != Ground.Land || w.F(x, z) != Feature.None || w.Yard(x, z) != 0 || plan.cells.Contains(cell) || lines.Contains(cell)) continue;
            if (!NearHouses(w, x, z) || LevelStand(t, x, z) is not { } y) continue;
            foreach (var (dx, dz) in StreetDirs)
            {
                int a = x + dx, b = z + dz;
                if (w.G(a, b) != Ground.Land || w.F(a, b) != Feature.Path || plan.cells.Contains(a + Grid.N * b)) continue;
                if (MathF.Abs(t.MeshHeightAt(Grid.CellX(a), Grid.CellZ(b)) - y) > 0.055f || OnwardPaths(w, a, b) is not (> 0 and var paths)) continue;
                var score = 0.4f * Grid.Hash(x, z, 848) + Math.Min(paths, 2);
                if (score > best) (best, found) = (score, (x, z, dx, dz, y));
            }
        }
        if (float.IsNegativeInfinity(best)) return;

        var at = new Vector3(Grid.CellX(found.x), 0, Grid.CellZ(found.z));
        at.Y = t.MeshHeightAt(at.X, at.Z);
        plan.Add(BuildTeaShelter, Matrix4x4.TRS(at, Rotation.Look(new Vector3(found.dx, 0, found.dz)), Vector3.One), 0, t);
        plan.cells.Add(found.x + Grid.N * found.z);
        plan.cells.Add(found.x + found.dx + Grid.N * (found.z + found.dz));
    }

    /// <summary>A house within three cells, but nothing built right beside it.</summary>
    static bool NearHouses(World w, int x, int z)
    {
        foreach (var (dx, dz) in StreetDirs)
            if (w.F(x + dx, z + dz) is Feature.House or Feature.Pavilion or Feature.Custom) return false;
        for (var b = -2; b <= 2; b++)
            for (var a = -2; a <= 2; a++)
                if (Math.Abs(a) + Math.Abs(b) <= 3 && w.F(x + a, z + b) == Feature.House) return true;
        return false;
    }

    /// <summary>The middle height of a cell, if a shelter stands level on it.</summary>
    static float? LevelStand(IslandTerrain t, int x, int z)
    {
        float low = float.PositiveInfinity, high = float.NegativeInfinity;
        for (var b = -1; b <= 1; b++)
            for (var a = -1; a <= 1; a++)
            {
                var h = t.MeshHeightAt(Grid.CellX(x) + 0.43f * a, Grid.CellZ(z) + 0.36f * b);
                (low, high) = (MathF.Min(low, h), MathF.Max(high, h));
            }
        return low < 0.317f || high - low > 0.025f ? null : (low + high) / 2;
    }

    /// <summary>How many streets go on from a street's cell; none where one of them leads over water.</summary>
    static int OnwardPaths(World w, int x, int z)
    {
        var paths = 0;
        foreach (var (dx, dz) in StreetDirs)
        {
            if (w.F(x + dx, z + dz) != Feature.Path) continue;
            if (w.G(x + dx, z + dz) == Ground.Water) return 0;
            paths++;
        }
        return paths;
    }

    static void BuildTeaShelter(HouseParts p, Matrix4x4 f, Houses.Rand _, IslandTerrain t)
    {
        p.StreetStopAt(TeaStop, f.Translation, f.Vector(Vector3.UnitZ));
        TeaShelter(p, t, f);
    }

    /// <summary>A striped cloth over four posts, with a table, a kettle and a bench.</summary>
    public static void TeaShelter(HouseParts p, IslandTerrain? terrain, Matrix4x4 f)
    {
        const float Ridge = 0.568f, Eave = 0.273f, Half = 0.378f;

        // Frame
        foreach (var i in BothSides)
        {
            var x = 0.342f * i;
            foreach (var k in BothSides)
            {
                var z = 0.245f * k;
                Straight(p.timber, f, new(x, Sole(x, z), z), new(x, 0.403f, z), 0.024f, 0.024f, TimberCedar);
                Straight(p.timber, f, new(x, 0.337f, z), new(0.271f * i, 0.398f, z), 0.016f, 0.017f, TimberDark);
                Straight(p.timber, f, new(x, 0.399f, z), new(x, 0.549f, 0), 0.018f, 0.018f, TimberCedar);
            }
            p.timber.Box(f, 0, 0.399f, 0.245f * i, 0.718f, 0.017f, 0.022f, TimberDark);
        }
        p.timber.Box(f, 0, 0.555f, 0, 0.748f, 0.02f, 0.024f, TimberDark);

        // Awning in strips, with a blue valance and a tassel at each
        foreach (var side in BothSides)
            for (var j = 0; j < 6; j++)
            {
                float a = 0.126f * j - Half, b = a + 0.126f;
                var linen = Geo.Mix(CreamWall, Color.One, j % 2 == 0 ? 0.31f : 0.24f);
                for (var k = 0; k < 3; k++)
                    Cloth(Skin(side, a, k / 3f), Skin(side, b, k / 3f), Skin(side, b, (k + 1) / 3f), Skin(side, a, (k + 1) / 3f), new(0, 1, 0.4f * side), linen);

                Vector3 left = Skin(side, a, 1), right = Skin(side, b, 1), hem = new(0, 0.02508f, 0), towards = new(0, 0, side);
                Cloth(left, right, right - hem, left - hem, towards, LapisDeep);
                var tassel = (left + right) / 2 - new Vector3(0, 0.036f, 0);
                Cloth(left - hem, right - hem, tassel, tassel, towards, LapisDeep);
            }

        // Table
        const float Table = 0.134f;
        Trestle(p, f, new(0, -0.01f, -0.018f), 0.13f, 0.268f, 0.144f);
        Kettle(p, f * Geo.Frame(0, 0, 0, MathF.PI / 2), new(0.051f, Table, 0), 0.39f);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.026f, 0.04f), (0.029f, 0.066f)])
            p.plaster.Add(DrinkingBowl, f * Geo.Mat(x, Table, z, 0.018f, 0.016f, 0.018f), CreamWall);

        // Bench
        const float Back = -0.2085f;
        foreach (var i in BothSides)
        {
            var x = 0.142f * i;
            foreach (var z in (ReadOnlySpan<float>)[-0.229f, -0.188f]) Straight(p.timber, f, new(x, Sole(x, z), z), new(x, 0.074f, z), 0.019f, 0.018f, TimberDark);
            p.timber.Box(f, x, 0.069f, Back, 0.028f, 0.018f, 0.077f, TimberWarm);
        }
        p.timber.Box(f, 0, 0.079f, Back, 0.371f, 0.016f, 0.082f, TimberCedar);

        // The ground below a point, a little deeper than its surface
        float Sole(float x, float z)
        {
            var at = f.Point(new Vector3(x, 0, z));
            return (terrain?.MeshHeightAt(at.X, at.Z) - at.Y ?? 0) - 0.01f;
        }

        // A point of the awning between ridge and eave: it sags in the middle
        static Vector3 Skin(int side, float s, float u)
        {
            var sag = MathF.Max(0, 1 - s * s / (Half * Half));
            return new Vector3(s, Ridge - 0.158f * u - (0.018f * MathF.Sin(MathF.PI * u) + 0.006f * u) * sag, side * u * Eave);
        }

        // Seen from both sides, darker from below
        void Cloth(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 towards, Color colour)
        {
            (a, b, c, d, towards) = (f.Point(a), f.Point(b), f.Point(c), f.Point(d), f.Vector(towards));
            p.paint.Face(a, b, c, d, towards, colour);
            p.paint.Face(a, b, c, d, -towards, Geo.Shade(colour, 0.88f));
        }
    }
}
