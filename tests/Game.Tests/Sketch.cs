using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

/// <summary>A small painting drawn in text, on level ground in open water.</summary>
static class Sketch
{
    /// <summary>The cell of the first letter. Columns run along x, lines along z.</summary>
    public const int I = 40, J = 40;

    /// <summary># house, = path, b bridge, . land, t tree, P pavilion, C lab piece, anything else water.</summary>
    public static World Of(params string[] lines)
    {
        var w = new World();
        Paint(w, lines);
        w.Activate();
        return w;
    }

    /// <summary>Paints over everything; the sheets stay.</summary>
    public static void Paint(World w, params string[] lines)
    {
        Array.Clear(w.ground);
        Array.Clear(w.feature);
        Array.Fill(w.height, Grid.LandH);
        for (var z = 0; z < lines.Length; z++)
            for (var x = 0; x < lines[z].Length; x++) Set(w, I + x, J + z, lines[z][x]);
    }

    /// <summary>Paints a row of houses on bare land into a world that stands, with a path so many lines beside it.</summary>
    public static int[] Street(World w, int i, int j, int length, int path)
    {
        var (land, houses) = (Grid.Rectangle(i - 2, j - 4, length + 4, 9), Grid.Rectangle(i, j, length, 1));
        w.Paint(Tool.Land, land);
        w.Paint(Tool.Erase, land);
        w.Paint(Tool.Path, Grid.Rectangle(i, j + path, length, 1));
        w.Paint(Tool.House, houses);
        return houses;
    }

    public static void Set(World w, int i, int j, char letter)
    {
        var k = i + Grid.N * j;
        w.ground[k] = (byte)("#=.tPC".Contains(letter) ? Ground.Land : Ground.Water);
        w.feature[k] = (byte)(letter switch
        {
            '#' => Feature.House,
            '=' or 'b' => Feature.Path,
            't' => Feature.Tree,
            'P' => Feature.Pavilion,
            'C' => Feature.Custom,
            _ => Feature.None,
        });
    }

    /// <summary>One letter for each cell, in the lines of the sketch.</summary>
    public static string[] Read(int width, int height, Func<int, char> letter) =>
        [.. Enumerable.Range(0, height).Select(z =>
            string.Concat(Enumerable.Range(0, width).Select(x => letter(I + x + Grid.N * (J + z)))))];

    /// <summary>Builds all houses, into a new bucket unless one is given.</summary>
    public static HouseParts Town(World w, HouseParts? P = null)
    {
        Houses.FindYards(w);
        P ??= Bucket();
        Houses.Terraces(w, null, P, null, null, null);
        return P;
    }

    /// <summary>All rows of houses, as the town lays them out.</summary>
    public static List<RowGate.RowPlan> Rows(World w)
    {
        Houses.FindYards(w);
        var gate = new RowGate();
        gate.BeginSurvey();
        Houses.SurveyRows(w, new IslandTerrain(), gate);
        return [.. gate.Reported];
    }

    /// <summary>Builds everything between the houses.</summary>
    public static HouseParts Details(World w)
    {
        Houses.FindYards(w);
        var P = FurnishedBucket();
        Houses.BuildTownDetails(w, Terrain(w), P);
        return P;
    }

    public static IslandTerrain Terrain(World w)
    {
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked(null));
        return terrain;
    }

    public static HouseParts Bucket() => new() { stone = new(), leaves = new(), kit = new Kit(null) };

    /// <summary>A bucket with all that the workshop makes for houses.</summary>
    public static HouseParts FurnishedBucket() =>
        new() { stone = new(), leaves = new(), kit = new Kit(furniture.Value.kit), goods = new Goods(furniture.Value.goods) };

    static readonly Lazy<(Mesh?[] kit, Mesh?[] goods)> furniture = new(() =>
    {
        Workbench.Open();
        return (Workbench.Meshes<KitPart>("Kit"), Workbench.Meshes<Good>("Goods"));
    });
}
