/*
 * Plans a small town from the shape of the land and then paints it in one stroke. The constructor
 * does all the planning: it picks the market's row, lays streets, crosses the lake, adds the
 * climbs if the far side allows them, drops streets that cannot be reached, and last finds sites
 * beside those that remain. Each step reads the sets filled by the steps before, so their order
 * matters. Reserve and Paint only use the finished plan. CutPilgrimBench changes the heights that
 * the constructor reads, so it has to run before one is made for the plan to see the terrace.
 */
namespace Reedhaven;

/// <summary>
/// The small town of the highland's first map: a market south of the large lake, a bridge over it, and two climbs for
/// pilgrims to the temple's terrace. Places are cells counted from the middle of the map.
/// </summary>
public sealed class SnowlandSeedQuarter
{
    const int Half = 48, BridgeX = -2;

    /// <summary>
    /// Corners of the two climbs, from the shore street at z = 0 to the terrace street at z = 5.
    /// Climb and CutPilgrimBench share them, which keeps streets and ramps together. Each leg must
    /// run along one axis and have some length: Climb steps cell by cell until it meets the corner
    /// exactly, and Follow divides by the leg's length.
    /// </summary>
    static readonly (int X, int Z)[] westClimb = [(-5, 0), (-5, 2), (-4, 2), (-4, 4), (-2, 4), (-2, 5), (0, 5)];
    static readonly (int X, int Z)[] eastClimb = [(5, 0), (5, 3), (4, 3), (4, 5), (2, 5)];

    readonly World w;
    /// <summary>
    /// Site keeps lots and shrines clear of each other, of streets and of yards. A yard may be a
    /// street as well, as the cells two and three east of the market and one south of it can be.
    /// </summary>
    readonly HashSet<(int X, int Z)> lots = [], shrines = [], yards = [], pilgrim = [];
    readonly List<int> temple = [];
    readonly HashSet<(int X, int Z)> streets = [];

    public (int X, int Z) Market { get; }

    /// <summary>Lays everything out on the ground as it is, and paints nothing.</summary>
    public SnowlandSeedQuarter(World world)
    {
        w = world;
        Market = ChooseMarket();
        MarketStreets();
        CrossLake();
        // Only CrossLake reaches (0, 0), so its presence tells that the lake was crossed there.
        // The cell (1, 6) stands for the terrace, which must be level before anything climbs to
        // it.
        if (streets.Contains((0, 0)) && Bed((1, 6), 0.08f, 0.045f))
        {
            Climb(westClimb);
            Climb(eastClimb);
            for (var x = -2; x <= 4; x++)
            {
                streets.Add((x, 5));
                pilgrim.Add((x, 5));
            }
            Landing();
        }
        // Must come before the building sites, or houses would line streets that nobody can reach.
        streets = Reached();
        BuildingSites();
    }

    /// <summary>No tree may stand here.</summary>
    public bool Reserve(int x, int z)
    {
        // A yard bars trees from its own cell only, while lots, shrines and streets also bar them
        // from the eight cells around.
        if (yards.Contains((x, z))) return true;
        for (var b = -1; b <= 1; b++)
            for (var a = -1; a <= 1; a++)
            {
                var p = (x + a, z + b);
                if (lots.Contains(p) || shrines.Contains(p) || streets.Contains(p)) return true;
            }
        return false;
    }

    public void Paint()
    {
        w.BeginStroke();
        w.Apply(Tool.Path, Keys(streets), StreetDensity.Original, CellBiome.Default);
        w.Apply(Tool.House, Keys(lots), StreetDensity.Original, CellBiome.Default);
        w.Apply(Tool.Pavilion, Keys(shrines), StreetDensity.Original, CellBiome.Default);
        w.ApplyBiome(temple, CellBiome.Labrang);
        // Climbs were noted before unreachable streets were dropped, so their cells are trimmed
        // here to those still paved.
        pilgrim.IntersectWith(streets);
        w.ApplyBiome(Keys(pilgrim), CellBiome.PilgrimPath);
        w.EndStroke();

        // Sorted, so that the order of painting does not hang on the order inside a hash set.
        static int[] Keys(HashSet<(int X, int Z)> cells) => [.. cells.Select(Key).Order()];
    }

    /// <summary>
    /// Row by row index in the grid, after moving the origin from the middle to the corner: (0, 5)
    /// becomes 53 * Grid.N + 48.
    /// </summary>
    static int Key((int X, int Z) p) => (p.Z + Half) * Grid.N + p.X + Half;

    bool Dry((int X, int Z) p) => w.Editable(p.X + Half, p.Z + Half) && w.G(p.X + Half, p.Z + Half) == Ground.Land;

    /// <summary>Dry and nearly level.</summary>
    bool Bed((int X, int Z) p, float relief, float margin)
    {
        if (!Dry(p)) return false;
        float low = float.MaxValue, high = float.MinValue;
        for (var v = 0; v <= 2; v++)
            for (var u = 0; u <= 2; u++)
            {
                // Nine samples, at 0.045, 0.5 and 0.955 of the cell each way for a margin of
                // 0.045, so its very rim does not count.
                var h = w.HeightAt(p.X + margin + (1 - 2 * margin) * 0.5f * u, p.Z + margin + (1 - 2 * margin) * 0.5f * v);
                (low, high) = (MathF.Min(low, h), MathF.Max(high, h));
            }
        return high - low <= relief && low >= 0.295f;
    }

    /// <summary>The row with the most level ground around it, rather near the lake.</summary>
    (int X, int Z) ChooseMarket()
    {
        int best = -1, row = 0;
        for (var n = -12; n >= -17; n--)
        {
            var level = 0;
            for (var z = n - 5; z <= n + 1; z++)
                for (var x = -9; x <= 6; x++)
                    if (Bed((x, z), 0.08f, 0.045f)) level++;
            // A row nearer the lake is worth two level cells. The 68 lifts the farthest row, -17,
            // to at least 0, so some row beats the initial -1 even if nothing is level; a tie goes
            // to the row nearer the lake.
            var score = 4 * n + 2 * level + 68;
            if (score > best) (best, row) = (score, n);
        }
        return (BridgeX, row);
    }

    void Road(int x, int z)
    {
        // Streets put up with three times the relief that a house does, 0.24 against 0.08; steeper
        // cells leave a gap.
        if (Bed((x, z), 0.24f, 0.045f)) streets.Add((x, z));
    }

    void MarketStreets()
    {
        var (mx, mz) = Market;
        for (var x = mx - 7; x <= mx + 8; x++) Road(x, mz);
        for (var z = mz - 3; z <= mz; z++) Road(mx - 6, z);
        for (var z = mz - 4; z <= mz; z++)
        {
            Road(mx - 1, z);
            Road(mx + 6, z);
        }
        for (var x = mx - 6; x < mx; x++) Road(x, mz - 3);
        for (var x = mx - 1; x <= mx + 6; x++) Road(x, mz - 4);
        for (var x = mx + 1; x <= mx + 3; x++) Road(x, mz - 1);
        Road(mx + 1, mz - 2);
    }

    /// <summary>A street straight over the lake, whose cells on water become a bridge, and one along the far shore.</summary>
    void CrossLake()
    {
        var (mx, mz) = Market;
        var wet = false;
        for (var z = mz + 1; z <= 2 && w.Editable(mx + Half, z + Half); z++)
        {
            // Looks for the first dry cell after water. If none comes by z = 2, or the editable
            // land ends, no street is added at all.
            if (!Dry((mx, z)))
            {
                wet = true;
                continue;
            }
            if (!wet) continue;

            for (var k = mz; k <= z; k++) streets.Add((mx, k));
            for (var k = z; k <= 0; k++)
                if (Dry((mx, k))) streets.Add((mx, k));
            // From x = -5 to 5, which meets the first cell of both climbs.
            for (var x = mx - 3; x <= mx + 7; x++)
                if (Dry((x, 0))) streets.Add((x, 0));
            return;
        }
    }

    void Climb((int X, int Z)[] route)
    {
        for (var i = 1; i < route.Length; i++)
        {
            var (at, end) = (route[i - 1], route[i]);
            var (dx, dz) = (Math.Sign(end.X - at.X), Math.Sign(end.Z - at.Z));
            for (var last = false; !last; at = (at.X + dx, at.Z + dz))
            {
                // Set before the test for dry ground, so that a wet corner still ends the leg.
                // Corners are visited by two legs, and the sets swallow the repeat.
                last = at == end;
                if (!Dry(at)) continue;
                streets.Add(at);
                pilgrim.Add(at);
            }
        }
    }

    /// <summary>Two cells of planks out into the lake.</summary>
    void Landing()
    {
        for (var x = 3; x <= 5; x++)
        {
            if (!streets.Contains((x, 0))) continue;
            var dry = 0;
            while (dry < 4 && Dry((x, -1 - dry))) dry++;
            // The cell at -1 - dry is already known to be wet; two more must follow, one for the
            // second plank and one left open beyond it. With one dry cell, planks lie at -2 and
            // -3, and -4 stays water.
            if (dry == 4 || Dry((x, -2 - dry)) || Dry((x, -3 - dry))) continue;
            for (var z = -1; z >= -2 - dry; z--) streets.Add((x, z));
            return;
        }
    }

    /// <summary>The streets to which one can walk from the market.</summary>
    HashSet<(int X, int Z)> Reached()
    {
        HashSet<(int X, int Z)> reached = [];
        Queue<(int X, int Z)> open = [];
        // If the market's own cell is no street, nothing is reached, and then no site finds a
        // street beside it.
        Visit(Market);
        while (open.TryDequeue(out var p))
            foreach (var s in Embankment.Sides) Visit((p.X + s.X, p.Z + s.Z));
        return reached;

        void Visit((int X, int Z) p)
        {
            if (streets.Contains(p) && reached.Add(p)) open.Enqueue(p);
        }
    }

    void BuildingSites()
    {
        var (mx, mz) = Market;
        foreach (var (x, z) in ((int, int)[])[(-4, -1), (-4, -2), (2, -1), (3, -1), (2, -2), (3, -2), (6, 1)]) yards.Add((mx + x, mz + z));

        // Shrines choose first, since the rows of houses below pass over the same places.
        Site(mx - 5, mz + 1, shrine: true);
        Site(mx + 7, mz - 1, shrine: true);
        Site(mx + 6, 1, shrine: true);
        Site(mx - 2, 1, shrine: true);

        Row(mz + 1, -7, -6, -3, -2, -1, 1, 2, 3, 4, 7, 8);
        Row(mz - 1, -7, -5, -3, -2, 0, 1, 4, 5, 7);
        Row(mz - 4, -6, -5, -4, -2);
        Row(mz - 5, 0, 1, 2, 4, 5, 6);
        Row(mz - 2, -5, -2, 0);
        Row(mz - 3, 1, 3, 4);
        Row(mz - 2, 5, -7);
        Row(mz - 3, 7, 0);
        for (var x = mx - 3; x <= mx + 6; x++) Site(x, 1);
        for (var x = 0; x <= 2; x++)
        {
            Site(x, 6);
            // Site may have refused the cell, so only a lot that was really taken joins the
            // temple. It stays a lot too, and Paint gives it the biome after the house.
            if (lots.Contains((x, 6))) temple.Add(Key((x, 6)));
        }

        void Row(int z, params ReadOnlySpan<int> columns)
        {
            foreach (var x in columns) Site(mx + x, z);
        }
    }

    /// <summary>Takes a level cell beside a street for a house or a shrine.</summary>
    void Site(int x, int z, bool shrine = false)
    {
        var p = (x, z);
        if (streets.Contains(p) || lots.Contains(p) || shrines.Contains(p) || yards.Contains(p) || !Bed(p, 0.08f, 0.045f)) return;
        var street = false;
        foreach (var s in Embankment.Sides)
        {
            var next = (x + s.X, z + s.Z);
            // A single neighbour that is wet or not editable rules the site out, even with a
            // street on another side.
            if (!Dry(next)) return;
            street |= streets.Contains(next);
        }
        if (street) (shrine ? shrines : lots).Add(p);
    }

    /// <summary>Cuts the temple's terrace into its hill, and the ramps that climb to it from the shore.</summary>
    public static void CutPilgrimBench(World w)
    {
        for (var j = 48; j <= 55; j++)
            for (var i = 42; i <= 54; i++)
                if (w.G(i, j) != Ground.Land) return;

        // The terrace keeps the height of the hill at the middle of cell (1, 6), held between 1.4
        // and 2.2.
        var top = Maths.Clamp(w.HeightAt(1.5f, 6.5f), 1.4f, 2.2f);
        var delta = new Dictionary<int, float>();
        for (var row = 0; row <= 40; row++)
            for (var column = 0; column <= 60; column++)
            {
                // Four steps to a cell, from x = -7 and z = -1. The index v below starts at the
                // same corner but counts in Grid.Sub, so the two agree only while Grid.Sub is 4.
                float x = column / 4f - 7, z = row / 4f - 1;
                var (dx, dz) = (MathF.Max(MathF.Max(-1 - x, x - 3), 0), MathF.Max(MathF.Max(5 - z, z - 7), 0));
                var nearest = MathF.Sqrt(dx * dx + dz * dz);
                var target = top;
                Follow(westClimb, x, z, top, ref nearest, ref target);
                Follow(eastClimb, x, z, top, ref nearest, ref target);
                // Full effect up to 0.55 from the terrace or a climb's middle line, fading to none
                // at 1.2.
                var weight = 1 - Noise.Smooth(Maths.Clamp01((nearest - 0.55f) / 0.65f));
                if (weight <= 0 || w.G(Maths.Floor(x) + Half, Maths.Floor(z) + Half) != Ground.Land) continue;
                var v = (row + (Half - 1) * Grid.Sub) * Grid.V + column + (Half - 7) * Grid.Sub;
                delta[v] = weight * (target - w.height[v]);
            }
        w.AddHeights(delta);
    }

    /// <summary>Where a climb comes nearer than what was found before, the ground follows it up.</summary>
    static void Follow((int X, int Z)[] route, float x, float z, float top, ref float nearest, ref float target)
    {
        var length = 0f;
        for (var i = 1; i < route.Length; i++) length += Length(i);
        var walked = 0f;
        for (var i = 1; i < route.Length; i++)
        {
            var a = new Vector2(route[i - 1].X + 0.5f, route[i - 1].Z + 0.5f);
            var d = new Vector2(route[i].X + 0.5f, route[i].Z + 0.5f) - a;
            var p = new Vector2(x, z) - a;
            var t = Maths.Clamp01(Vector2.Dot(p, d) / d.LengthSquared());
            var away = (p - t * d).Length();
            if (away < nearest)
            {
                nearest = away;
                // Height grows with the share of the route walked. The west climb is 10 cells
                // long, so its corner (-4, 2) lies at 0.3 of the way, before smoothing. Inside the
                // terrace nearest is already 0, so no climb can replace its height.
                target = Grid.LandH + (top - Grid.LandH) * Noise.Smooth(Maths.Clamp01((walked + t * Length(i)) / length));
            }
            walked += Length(i);
        }

        // The sum of both differences is the true length, because legs run along one axis.
        float Length(int i) => Math.Abs(route[i].X - route[i - 1].X) + Math.Abs(route[i].Z - route[i - 1].Z);
    }
}
