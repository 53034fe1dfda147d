/*
 * Paints an island with a village and sculpted heights, seen by day, at 18.5 and, for the first
 * two views, at 21. Paint goes from the ground up: water everywhere, land within an outline, baked
 * heights, then the sculpting, and last the path, houses and trees. Cells gives each tool a stroke
 * of its own.
 */
namespace Reedhaven.Shots;

/// <summary>Everything that hands can shape: hills, a cliff, terraced fields, and a summit with its stream to the sea.</summary>
public sealed class Landscape : IslandShot
{
    public override int Frames => 60;

    static readonly Look[] day =
    [
        From(new Vector3(2, 0.5f, 0), 34),
        From(new Vector3(-3, 1.5f, -2), 14, 1.2f, 2.4f),
        From(new Vector3(7, 0.4f, 6), 6, 1.15f, 0.2f),
        From(new Vector3(0, 0.5f, 8.6f), 3, 1.3f, 0.4f),
        // Where a fall reaches the sea, and a coast under a mountain
        From(new Vector3(11.4f, 0.4f, -5.2f), 4, 1.2f, 2.5f),
        From(new Vector3(-10, 0, -9), 9, 1, 3.4f),
    ];

    public override IReadOnlyList<Look> Looks => [.. day, .. day.Select(look => look with { Hour = 18.5f }), day[0] with { Hour = 21 }, day[1] with { Hour = 21 }];

    protected override void Paint(World w)
    {
        var all = w.AreaCells().ToArray();
        var land = all.Where(k =>
        {
            float x = Grid.CellX(k % Grid.N), z = Grid.CellZ(k / Grid.N);
            // Without the noise the shore would be an ellipse that reaches about 15.5 in x and
            // 12.2 in z.
            return x * x / 240 + z * z / 150 + 0.25f * Noise.Value2(x * 0.3f, z * 0.3f, 5) < 1;
        }).ToArray();
        Cells(w, Tool.Water, all);
        Cells(w, Tool.Erase, all);
        Cells(w, Tool.Land, land);
        w.BakeHeights();
        Shape(w, SculptMode.Summit, 4.5f, 0.35f, 60, new Vector2(-6, -4));
        // With two points a pass sculpts on the first, then along the way to the second, so 30
        // passes make 60 calls of Sculpt.
        Shape(w, SculptMode.Mountain, 3.5f, 0.3f, 30, new Vector2(-2, -6), new Vector2(1, -5));
        Shape(w, SculptMode.Steps, 4, 0.5f, 24, new Vector2(7, 4));
        Shape(w, SculptMode.Cliff, 2.5f, 0.6f, 8, new Vector2(4, -4), new Vector2(9, -4));
        Shape(w, SculptMode.Hill, 3, 0.3f, 14, new Vector2(-1, 5));
        Cells(w, Tool.Path, Row(-11, -1, 6));
        Cells(w, Tool.House, [.. Row(-11, -6, 7), .. Row(-4, -1, 7), .. Row(-11, -7, 5)]);
        Cells(w, Tool.Tree, [.. Row(-3, 2, 3), .. Row(-3, 3, 2), .. Row(10, 12, -1)]);
    }

    /// <summary>
    /// Both ends count, and 48 turns map coordinates into cell numbers: Row(-3, 2, 3) gives columns
    /// 45 to 50 of row 51.
    /// </summary>
    static int[] Row(int x0, int x1, int z) => Enumerable.Range(x0 + 48, x1 - x0 + 1).Select(i => i + Grid.N * (z + 48)).ToArray();

    static void Cells(World w, Tool tool, int[] cells)
    {
        w.BeginStroke();
        w.Apply(tool, cells, StreetDensity.Balanced, CellBiome.Default);
        w.EndStroke();
    }
}
