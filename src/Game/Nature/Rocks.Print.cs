namespace Reedhaven;

public static partial class Rocks
{
    /// <summary>All that the broken coast is made of, as a number.</summary>
    public static long PrintBluffs(World w, IslandTerrain t, List<(int i, int j)> coast)
    {
        // A face looks as far as half a cell beyond its line, and its line runs over all cells that break.
        const int Beyond = Grid.Sub / 2;
        var h = new Fold();
        foreach (var (i, j) in coast)
        {
            h.Add(i + Grid.N * j);
            h.Add(Sheltered(t, Grid.CellX(i), Grid.CellZ(j)));
            for (var z = Grid.Sub * j - Beyond; z <= Grid.Sub * (j + 1) + Beyond; z++)
                for (var x = Grid.Sub * i - Beyond; x <= Grid.Sub * (i + 1) + Beyond; x++) h.Add(t.HeightAtGrid(x, z));
        }
        foreach (var path in Streams.Paths(w))
        {
            h.Add(path[^1].X);
            h.Add(path[^1].Z);
        }
        return h.Value;
    }
}
