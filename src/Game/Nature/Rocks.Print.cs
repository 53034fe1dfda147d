namespace Reedhaven;

public static partial class Rocks
{
    /// <summary>All that the broken coast is made of, as a number.</summary>
    public static long PrintBluffs(World w, IslandTerrain t, List<(int i, int j)> coast)
    {
        // A beach lies on the ground before and behind it and goes over into its colours.
        var beside = Maths.Ceil(Beach.Reach);
        var near = new bool[Grid.N * Grid.N];
        var h = new Fold();
        foreach (var (i, j) in coast)
        {
            h.Add(i + Grid.N * j);
            h.Add(Sheltered(t, Grid.CellX(i), Grid.CellZ(j)));
            for (var z = Math.Max(j - beside, 0); z <= Math.Min(j + beside, Grid.N - 1); z++)
                near.AsSpan(Math.Max(i - beside, 0) + Grid.N * z, Math.Min(i + beside, Grid.N - 1) - Math.Max(i - beside, 0) + 1).Fill(true);
        }
        for (var k = 0; k < near.Length; k++)
            if (near[k]) h.Add(t.LookPrint(k % Grid.N, k / Grid.N));
        foreach (var path in Streams.Paths(w))
        {
            h.Add(path[^1].X);
            h.Add(path[^1].Z);
        }
        return h.Value;
    }
}
