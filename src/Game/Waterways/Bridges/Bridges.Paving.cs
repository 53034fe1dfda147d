namespace Reedhaven;

// Flagstones on lanes and squares: those of the water town, and which cells are paved in either world.
public static partial class Bridges
{
    static bool Street(World w, int i, int j) =>
        w.Inside(i, j) && w.G(i, j) == Ground.Land && (w.F(i, j) == Feature.Path || Houses.PlazaCell(w, i + Grid.N * j));

    /// <summary>The number of a quarter-cell tile on which somebody may work.</summary>
    static int WorkPad(int i, int j, int row, int column) => (4 * j + row) * 4 * Grid.N + 4 * i + column;

    /// <summary>The stream of chance of one paved cell.</summary>
    static Noise.Rng Stream(Dictionary<int, int> seeds, int i, int j) =>
        new(Noise.Hash(Grid.Seed(i) + 131 * seeds.GetValueOrDefault(i + Grid.N * j), Grid.Seed(j), 51) + 0.0001f);

    /// <summary>What the paving of either world is made of, as a number; 0 where there is none.</summary>
    /// <param name="paved">Whether there is any in a cell.</param>
    /// <param name="near">All else that the paving of a cell depends on.</param>
    static long PavingPrint(
        World w, IslandTerrain t, IntRect cells, Dictionary<int, int> seeds, HashSet<int>? workPads, Func<int, int, bool> paved, Func<int, int, long> near)
    {
        var h = new Fold();
        var any = false;
        for (var j = cells.YMin; j < cells.YMax; j++)
            for (var i = cells.XMin; i < cells.XMax; i++)
            {
                if (!paved(i, j)) continue;
                any = true;
                h.Add(i + Grid.N * j);
                h.Add(seeds.GetValueOrDefault(i + Grid.N * j));
                for (var dz = -1; dz <= 1; dz++)
                    for (var dx = -1; dx <= 1; dx++) h.Add((int)w.G(i + dx, j + dz) + 4 * (int)w.F(i + dx, j + dz) + (Street(w, i + dx, j + dz) ? 128 : 0));
                // The normals of the bed look a little beyond the cell
                for (var z = Grid.Sub * j - 1; z <= Grid.Sub * (j + 1) + 1; z++)
                    for (var x = Grid.Sub * i - 1; x <= Grid.Sub * (i + 1) + 1; x++) h.Add(t.HeightAtGrid(x, z));
                for (var tile = 0; tile < 16; tile++)
                    if (workPads?.Contains(WorkPad(i, j, tile / 4, tile % 4)) == true) h.Add(tile);
                h.Add(near(i, j));
            }
        return any ? h.Value : 0;
    }

    /// <summary>The paving of the water town's lanes and squares, with room for the bridges and stairs between them.</summary>
    public sealed class Lanes
    {
        /// <summary>Height of the bed above the ground, and how much deeper it lies along house fronts, whose posts stand on the ground.</summary>
        const float Bed = 0.026f, AtHouses = 0.02f;

        /// <summary>How deep the bed ends in open earth, and from how far away it slopes down to there.</summary>
        const float Ends = 0.006f, Runout = 0.6f;

        /// <summary>Ground that rises more than this under one stone carries none.</summary>
        const float Steep = 0.06f;

        static readonly Color Pebbles = Geo.Hex("#98938a");

        /// <summary>Tells the shader that it sees the bed, where a slab would have half its sizes.</summary>
        static readonly Vector2 IsBed = new(-1);

        readonly World w;
        readonly IslandTerrain t;
        readonly List<Plan> plans;
        readonly List<Flight> flights;
        readonly HashSet<int>? workPads;
        readonly Dictionary<int, int> seeds;
        readonly Slants slants;

        // What stands near the cell in hand.
        readonly List<Plan> nearPlans = [];
        readonly List<Flight> nearFlights = [];

        /// <param name="workPads">Quarter-cell tiles that stay free; null is none.</param>
        public Lanes(World w, IslandTerrain t, List<Plan> plans, List<Flight> flights, HashSet<int>? workPads)
        {
            (this.w, this.t, this.plans, this.flights, this.workPads) = (w, t, plans, flights, workPads);
            seeds = w.CellSeeds('p');
            slants = Houses.StreetSlants(w);
        }

        /// <summary>Paves the streets among some cells.</summary>
        public void Pave(HouseParts P, IntRect cells)
        {
            for (var j = cells.YMin; j < cells.YMax; j++)
                for (var i = cells.XMin; i < cells.XMax; i++)
                    if (Paved(i, j)) Pave(P.paving, i, j, Stream(seeds, i, j));
        }

        bool Paved(int i, int j) => slants.Way(i, j) || slants.Reaches(i + Grid.N * j);

        /// <summary>All that the paving of some cells is made of, as a number; 0 where there is none.</summary>
        public long Print(IntRect cells) => PavingPrint(w, t, cells, seeds, workPads, Paved, (i, j) =>
        {
            var h = new Fold();
            h.Add(slants.Print(i, j));
            FindNear(Grid.CellX(i), Grid.CellZ(j));
            foreach (var plan in nearPlans) h.Add((plan.F, plan.S, plan.FootReach, plan.FootWidth, plan.Deck, plan.Stepped, plan.flat || plan.jetty).GetHashCode());
            foreach (var flight in nearFlights) h.Add(flight.GetHashCode());
            return h.Value;
        });

        void Pave(GeoBuilder g, int i, int j, Noise.Rng r)
        {
            float cx = Grid.CellX(i), cz = Grid.CellZ(j);
            FindNear(cx, cz);
            LayBed(g, i, j);

            for (var row = 0; row < 4; row++)
                for (var column = 0; column < 4; column++)
                {
                    // Open edges fray: stones are missing there, and those at open corners mostly
                    if (!HasStone(i, j, column, row)) continue;
                    var edgeZ = !HasStone(i, j, column, row - 1) ? -1 : !HasStone(i, j, column, row + 1) ? 1 : 0;
                    var edgeX = !HasStone(i, j, column - 1, row) ? -1 : !HasStone(i, j, column + 1, row) ? 1 : 0;
                    var inner = edgeX == 0 && edgeZ == 0;
                    var d1 = r.Next();
                    var d2 = r.Next();
                    if (d2 < (inner ? 0.06f : edgeX != 0 && edgeZ != 0 ? 0.51f : 0.16f)) continue;

                    var x = cx - 0.375f + 0.25f * column + (r.Next() - 0.5f) * 0.01f;
                    var z = cz - 0.375f + 0.25f * row + (r.Next() - 0.5f) * 0.01f;
                    x += (d1 - 0.6f) * 0.07f * edgeX;
                    z += (d1 - 0.6f) * 0.07f * edgeZ;
                    var at = new Vector3(x, MathF.Max(t.HeightAt(x, z), 0.02f), z);
                    var d3 = r.Next();
                    if (UnderBridge(at)) continue;

                    var side = d3 * 0.01f + 0.232f;
                    if (!inner) side *= d1 * 0.06f + 0.93f;
                    var slope = Slope(at, side);
                    if (slope > Steep || OnStairs(x, z)) continue;

                    var d4 = r.Next();
                    var d5 = r.Next();
                    var colour = Geo.Vary(Flag, r.Next(), 0.06f);
                    if (workPads?.Contains(WorkPad(i, j, row, column)) == true) continue;
                    if (OnCoping(i, j, at, side / 2) || TouchesApproach(at, side / 2)) continue;
                    // Towards house fronts the street falls off like a gutter
                    var rise = new Vector2(w.F(i + edgeX, j) == Feature.House ? edgeX : 0, w.F(i, j + edgeZ) == Feature.House ? edgeZ : 0) * (-AtHouses / 0.25f);
                    if (rise != default) at.Y -= AtHouses / 2;
                    else if (Sunk(i, j, x, z) is > 0 and var sunk)
                    {
                        // On a slope its upper edge would be buried
                        at.Y -= MathF.Min(sunk, MathF.Max(0.028f - slope / 2, 0));
                        rise = new Vector2(Sunk(i, j, x - 0.1f, z) - Sunk(i, j, x + 0.1f, z), Sunk(i, j, x, z - 0.1f) - Sunk(i, j, x, z + 0.1f)) / 0.2f;
                    }
                    g.Slab(at + new Vector3(0, 0.012f, 0), new Vector2(side, side * (d4 * 0.06f + 0.95f)), 0.04f, (d5 - 0.5f) * (inner ? 0.03f : 0.08f), colour, rise);
                }
        }

        /// <summary>Whether a stone lies in one of the 16 places of a cell, or in one just beside it.</summary>
        bool HasStone(int i, int j, int column, int row)
        {
            var (a, b) = (i + (column >> 2), j + (row >> 2));
            // Along a slant they end before its edge, which the bed shows.
            return slants.Touches(a, b) ? ToEarth(a, b, Grid.CellX(i) - 0.375f + 0.25f * column, Grid.CellZ(j) - 0.375f + 0.25f * row) > 0.06f : slants.Way(a, b);
        }

        /// <summary>How much lower bed and stones lie at a point of a cell because the street ends near by: there they are flush with the earth.</summary>
        float Sunk(int i, int j, float x, float z) => (Bed + Ends) * (1 - ToEarth(i, j, x, z) / Runout);

        /// <summary>How far a point of a cell is from where the street ends in open earth, at most as far as it slopes; below 0 beyond that.</summary>
        float ToEarth(int i, int j, float x, float z)
        {
            var nearest = Runout;
            for (var b = j - 1; b <= j + 1; b++)
                for (var a = i - 1; a <= i + 1; a++)
                {
                    if (w.G(a, b) == Ground.Water || w.F(a, b) == Feature.House) continue;
                    var way = Vector2.Max(Vector2.Abs(new Vector2(x - Grid.CellX(a), z - Grid.CellZ(b))) - new Vector2(0.5f), Vector2.Zero);
                    var open = slants.Way(a, b) ? Runout : (a, b) == (i, j) ? -1 : way.Length();
                    nearest = MathF.Min(nearest, slants.Open(a, b, x + 48 - a, z + 48 - b, open));
                }
            return nearest;
        }

        void FindNear(float x, float z)
        {
            nearPlans.Clear();
            foreach (var b in plans)
            {
                var at = b.inv.Point(new Vector3(x, 0, z));
                if (MathF.Abs(at.Z) < b.FootWidth + 1 && -b.FootReach - 1 < at.X && at.X < b.S + b.FootReach + 1) nearPlans.Add(b);
            }
            nearFlights.Clear();
            foreach (var f in flights)
                if (f.Near(x, z)) nearFlights.Add(f);
        }

        bool UnderBridge(Vector3 at)
        {
            foreach (var b in nearPlans)
                if (b.Foot(at)) return true;
            return false;
        }

        bool OnStairs(float x, float z)
        {
            foreach (var f in nearFlights)
                if (f.Covers(x, z)) return true;
            return false;
        }

        /// <summary>The difference of heights under a stone.</summary>
        float Slope(Vector3 at, float side)
        {
            float low = at.Y, high = at.Y;
            for (var corner = 0; corner < 4; corner++)
            {
                var h = t.HeightAt(at.X + (corner % 2 - 0.5f) * side, at.Z + (corner / 2 - 0.5f) * side);
                (low, high) = (MathF.Min(low, h), MathF.Max(high, h));
            }
            return high - low;
        }

        /// <summary>Whether the slabs on top of a quay wall lie there already.</summary>
        bool OnCoping(int i, int j, Vector3 at, float half)
        {
            if (w.F(i, j) is not (Feature.House or Feature.Path or Feature.Pavilion)) return false;
            foreach (var (dx, dz) in Embankment.Sides)
            {
                if (w.G(i + dx, j + dz) != Ground.Water) continue;
                var beyond = (at.X - Grid.CellX(i)) * dx + (at.Z - Grid.CellZ(j)) * dz;
                if (beyond + half < 0.25f) continue;
                // Where a bridge lands, the quay is open
                if (!Lands(nearPlans, at + new Vector3(dx, 0, dz) * (0.55f - beyond))) return true;
            }
            return false;
        }

        /// <summary>The paving before a stone arch is its own.</summary>
        bool TouchesApproach(Vector3 at, float half)
        {
            foreach (var b in nearPlans)
            {
                if (!b.Stepped) continue;
                var p = b.inv.Point(at);
                if (-b.FootReach - half < p.X && p.X < b.S + b.FootReach + half && MathF.Abs(p.Z) < b.FootWidth + half) return true;
            }
            return false;
        }

        /// <summary>The bed in which the stones lie, without which they would look like stepping stones.</summary>
        void LayBed(GeoBuilder g, int i, int j)
        {
            const int n = 4;
            Span<float> xs = stackalloc float[n + 1], zs = stackalloc float[n + 1];
            float cx = Grid.CellX(i), cz = Grid.CellZ(j);
            for (var k = 0; k <= n; k++) (xs[k], zs[k]) = (cx - 0.5f + k / (float)n, cz - 0.5f + k / (float)n);

            Span<float> rise = stackalloc float[(n + 1) * (n + 1)];
            for (var b = 0; b <= n; b++)
                for (var a = 0; a <= n; a++) rise[a + (n + 1) * b] = Bed - Sunk(i, j, xs[a], zs[b]);
            foreach (var (dx, dz) in Embankment.Sides)
            {
                if (slants.Way(i + dx, j + dz) || w.G(i + dx, j + dz) == Ground.Water || w.F(i + dx, j + dz) != Feature.House) continue;
                for (var along = 0; along <= n; along++)
                {
                    var a = dx == 0 ? along : dx < 0 ? 0 : n;
                    var b = dz == 0 ? along : dz < 0 ? 0 : n;
                    ref var h = ref rise[a + (n + 1) * b];
                    h = MathF.Min(h, Bed - AtHouses);
                }
            }

            var first = g.Count;
            for (var b = 0; b <= n; b++)
                for (var a = 0; a <= n; a++)
                {
                    float x = xs[a], z = zs[b], h = t.HeightAt(x, z);
                    var normal = Vector3.Normalize(new Vector3(t.HeightAt(x - 0.1f, z) - t.HeightAt(x + 0.1f, z), 0.2f, t.HeightAt(x, z - 0.1f) - t.HeightAt(x, z + 0.1f)));
                    g.Corner(new Vector3(x, h + rise[a + (n + 1) * b], z), normal, Pebbles, default, IsBed);
                }
            for (var b = 0; b < n; b++)
                for (var a = 0; a < n; a++)
                {
                    float x = (xs[a] + xs[a + 1]) / 2, z = (zs[b] + zs[b + 1]) / 2;
                    if (nearFlights.Exists(f => f.Under(x, z)) || Slope(new Vector3(x, t.HeightAt(x, z), z), 0.25f) > Steep) continue;
                    var k = first + a + (n + 1) * b;
                    g.Triangle(k, k + n + 1, k + 1);
                    g.Triangle(k + 1, k + n + 1, k + n + 2);
                }
        }
    }
}
