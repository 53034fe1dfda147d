namespace Reedhaven.Bench.Town;

/// <summary>One cell of a map full of trees is drawn anew, and the wood follows in steps.</summary>
public sealed class TreesPainted : IslandDemo
{
    protected override void Paint(World w)
    {
        foreach (var (x, z) in ((float, float)[])[(-44, -44), (44, 44), (-44, 44), (44, -44)])
            while (w.GrowToward(x, z)) { }
        w.BeginStroke();
        for (var j = 2; j < Grid.N - 2; j++)
        {
            var row = Enumerable.Range(2, Grid.N - 4).Select(i => i + Grid.N * j).ToArray();
            w.Apply(Tool.Land, row, StreetDensity.Original, CellBiome.Default);
            w.Apply(Tool.Tree, row, StreetDensity.Original, CellBiome.Default);
        }
        w.EndStroke();
        w.BakeHeights();
    }

    protected override void Change(World w) => w.Reseed(new() { ["cells"] = ["t" + Grid.CellSlot(39 + Grid.N * 43)] }, false);
}
