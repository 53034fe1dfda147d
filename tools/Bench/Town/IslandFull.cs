namespace Reedhaven.Bench.Town;

/// <summary>The same on a map that is full of streets from edge to edge.</summary>
public sealed class IslandFull : IslandDemo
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
            w.Apply((j % 8) switch { 0 => Tool.Path, 6 or 7 => Tool.Tree, _ => Tool.House }, row, StreetDensity.Original, CellBiome.Default);
        }
        w.EndStroke();
        w.BakeHeights();
    }
}
