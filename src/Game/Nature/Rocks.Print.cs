namespace Reedhaven;

public static partial class Rocks
{
    /// <summary>All that the broken coast is made of, as a number.</summary>
    public static long PrintBluffs(World w, IslandTerrain t, List<(int i, int j)> coast)
    {
        var h = new Fold();
        foreach (var (i, j) in coast)
        {
            h.Add(i + Grid.N * j);
            h.Add(Sheltered(t, Grid.CellX(i), Grid.CellZ(j)));
        }
        // A beach runs far out on the bed, but ends on the next cell of the land. Only at the rim itself it goes over into the land's colours.
        h.Add(t.ShapePrint(coast, Maths.Ceil(Beach.Reach), inland: 1));
        h.Add(t.LookPrint(coast, 0));
        foreach (var path in Streams.Paths(w))
        {
            h.Add(path[^1].X);
            h.Add(path[^1].Z);
        }
        return h.Value;
    }
}
