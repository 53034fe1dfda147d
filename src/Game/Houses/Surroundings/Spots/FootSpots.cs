/*
 * Scatters places for small things along the foot of house walls, at most one per free cell. Cells
 * of annexes and bed sites are left out first, then hashes of the cell thin out the rest, so the
 * same cells are chosen each time.
 */
namespace Reedhaven;

public static partial class Houses
{
    static List<(Vector2 at, Vector2 dir, int i, int j)> FindFootSpots(World w)
    {
        var kept = new HashSet<int>();
        foreach (var spot in AnnexSpots(w)) kept.Add(spot.i + Grid.N * spot.j);
        foreach (var bed in bedSites.Of(w)) kept.Add(bed.k);

        var spots = new List<(Vector2 at, Vector2 dir, int i, int j)>();
        Span<int> walls = stackalloc int[4];
        for (var j = 1; j < Grid.N - 1; j++)
            for (var i = 1; i < Grid.N - 1; i++)
            {
                var k = i + Grid.N * j;
                if (w.G(i, j) != Ground.Land || w.F(i, j) != Feature.None || w.Yard(i, j) != 0 || kept.Contains(k)) continue;
                var count = 0;
                for (var side = 0; side < 4; side++)
                    if (IsTerraceCell(w, i + Sides[side].x, j + Sides[side].z)) walls[count++] = side;
                if (count == 0 || PlazaCell(w, k)) continue;

                var bare = new Noise.Rng(Grid.Hash(i, j, 311) + 0.0001f);
                if (bare.Next() < 0.3f) continue;
                var r = new Noise.Rng(Grid.Hash(i, j, 953) + 0.0001f);
                if (r.Next() > 0.6f) continue;
                // Picks one of the walls found; the remainder keeps the index in range even if the
                // draw were 1.
                var (x, z) = Sides[walls[(int)(r.Next() * count) % count]];
                var along = (r.Next() - 0.5f) * 0.4f;
                var dir = new Vector2(x, z);
                // Goes 0.4 from the middle towards the wall and up to 0.2 either way along it.
                var at = Centre(i, j) + 0.4f * dir + along * new Vector2(-z, x);
                if (!StallNear(w, at)) spots.Add((at, dir, i, j));
            }
        return spots;
    }
}
