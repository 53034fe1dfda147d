namespace Reedhaven.Bench.Town;

/// <summary>One house changes in a town with four garden ponds and a lake full of painted lotus.</summary>
public sealed class Ponds : IslandDemo
{
    protected override void Paint(World w)
    {
        w.BeginStroke();
        foreach (var (i, j) in ((int, int)[])[(22, 66), (32, 66), (42, 66), (52, 66)])
        {
            Cells(Tool.Land, i - 2, j - 2, 10, 10);
            Cells(Tool.Water, i, j, 6, 6);
        }
        Cells(Tool.Water, 62, 60, 15, 12);
        w.ApplyBiome(Grid.Rectangle(63, 61, 13, 12).Take(150), CellBiome.Lotus);
        w.EndStroke();
        w.BakeHeights();

        void Cells(Tool tool, int i, int j, int width, int depth) => w.Apply(tool, Grid.Rectangle(i, j, width, depth), StreetDensity.Original, CellBiome.Default);
    }
}
