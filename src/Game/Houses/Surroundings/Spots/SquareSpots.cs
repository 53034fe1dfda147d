namespace Reedhaven;

// Squares where streets meet, and flower beds along the streets between them.
public static partial class Houses
{
    /// <summary>Highland squares lie at least this far apart, squared.</summary>
    const int HighlandSquares = 29;

    static Dictionary<int, int> FindSquares(World w)
    {
        var found = new Dictionary<int, int>();
        var sheet = w.House("plazas");
        var taken = new List<int>();
        var junctions = new List<(int i, int j)>();
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (!LandPath(w, i, j)) continue;
                var ways = 0;
                foreach (var (x, z) in Sides)
                    if (LandPath(w, i + x, j + z)) ways++;
                if (ways < 3) continue;

                if (!sheet.Pick(CellName(i, j), StreetsMeet(w, i, j) && (!w.snowland || FarFromOthers(i, j)))) continue;

                // On the highland a square fills the freest quarter around its junction
                var (qx, qz) = w.snowland ? FreestQuarter(w, i, j) : (0, 0);
                taken.Clear();
                for (var dz = -2; dz <= 2; dz++)
                    for (var dx = -2; dx <= 2; dx++)
                    {
                        if (dx * dx + dz * dz > (Grid.Hash(i + dx, j + dz, 405) < 0.5f ? 8 : 5)) continue;
                        if (w.snowland && (dx * qx < 0 || dz * qz < 0 || Math.Abs(dx) + Math.Abs(dz) > 3)) continue;
                        if (FreeLand(w, i + dx, j + dz)) taken.Add(i + dx + Grid.N * (j + dz));
                    }
                if (taken.Count < 3) continue;
                junctions.Add((i, j));
                foreach (var k in taken) found.TryAdd(k, i + Grid.N * j);
            }
        return found;

        bool FarFromOthers(int i, int j)
        {
            foreach (var (a, b) in junctions)
                if ((a - i) * (a - i) + (b - j) * (b - j) <= HighlandSquares) return false;
            return true;
        }
    }

    /// <summary>
    /// Three ways lead on from a cell. In the middle of a broad path there are paths on all sides, but only two ways, and a bulge
    /// of its ragged rim is none. The broader the paths, the farther out one sees where they lead.
    /// </summary>
    static bool StreetsMeet(World w, int i, int j)
    {
        var near = Filled(1) ? Filled(2) ? 4 : 3 : 2;
        return Ways(near) >= 3 && Ways(near + 1) >= 3;

        bool Filled(int far)
        {
            for (var dz = -far; dz <= far; dz++)
                for (var dx = -far; dx <= far; dx++)
                    if (w.F(i + dx, j + dz) != Feature.Path) return false;
            return true;
        }

        // Once around the cell at a distance; between two ways lie two free cells
        int Ways(int far)
        {
            var ways = 0;
            for (var n = 0; n < 8 * far; n++)
                if (Path(n) && !Path(n + 1) && !Path(n + 2)) ways++;
            return ways;

            bool Path(int n)
            {
                var (x, z) = Sides[n / (2 * far) % 4];
                var step = n % (2 * far) - far;
                return w.F(i + far * x + step * z, j + far * z - step * x) == Feature.Path;
            }
        }
    }

    static (int x, int z) FreestQuarter(World w, int i, int j)
    {
        var best = (0, 0);
        var most = -1;
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2)
            {
                var free = 0;
                for (var a = 0; a <= 2; a++)
                    for (var b = 0; b <= 2; b++)
                        if (a + b is >= 1 and <= 3 && FreeLand(w, i + a * x, j + b * z)) free++;
                if (free > most) (best, most) = ((x, z), free);
            }
        return best;
    }

    /// <summary>Only open land gives way. The streets of the highland stay as they were painted.</summary>
    static Slants FindSlants(World w)
    {
        bool[] street = new bool[Grid.N * Grid.N], open = new bool[Grid.N * Grid.N];
        for (var k = 0; k < street.Length; k++)
        {
            street[k] = LandPath(w, k % Grid.N, k / Grid.N) || PlazaCell(w, k);
            open[k] = !w.snowland && (street[k] || FreeLand(w, k % Grid.N, k / Grid.N));
        }
        foreach (var annex in AnnexSpots(w)) open[annex.i + Grid.N * annex.j] = false;
        return new Slants(street, k => open[k]);
    }

    /// <summary>A slanted street takes the place of some.</summary>
    static List<(Vector2 at, int k, int dx, int dz)> FindBeds(World w)
    {
        var slants = StreetSlants(w);
        return bedSites.Of(w).FindAll(bed => !slants.Touches(bed.k));
    }

    static List<(Vector2 at, int k, int dx, int dz)> FindBedSites(World w)
    {
        var kept = new HashSet<int>();
        foreach (var spot in StallSpots(w)) kept.Add(spot.i + Grid.N * spot.j);
        foreach (var spot in SceneSpots(w)) kept.Add(Grid.Cell(spot.at.X) + Grid.N * Grid.Cell(spot.at.Y));
        foreach (var spot in AnnexSpots(w)) kept.Add(spot.i + Grid.N * spot.j);

        var found = new List<(Vector2 at, int k, int dx, int dz)>();
        var sheet = w.House("beds");
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                var k = i + Grid.N * j;
                if (!FreeLand(w, i, j) || PlazaCell(w, k) || kept.Contains(k)) continue;
                // Only the first side with a path counts
                foreach (var (x, z) in Sides)
                {
                    if (!LandPath(w, i + x, j + z)) continue;
                    if (HasBed(i, j, x, z)) found.Add((Centre(i, j) + 0.12f * new Vector2(x, z), k, x, z));
                    break;
                }
            }
        return found;

        bool HasBed(int i, int j, int x, int z)
        {
            // The noise changes slowly along the path, so that beds come in runs
            var (along, across) = x != 0 ? (Grid.Seed(j), Grid.Seed(i)) : (Grid.Seed(i), Grid.Seed(j));
            var noise = Noise.Value2(along * 0.45f + across * 3.1f, 0.5f, 407);
            if (!sheet.Pick(CellName(i, j), noise > 0.45f)) return false;
            var height = w.CentreHeight(i, j);
            return height >= 0.12f && MathF.Abs(height - w.CentreHeight(i + x, j + z)) <= 0.12f;
        }
    }
}
