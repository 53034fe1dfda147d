/*
 * Turns the world map and the hand-laid paving into a grid of walkable cells and a list of
 * stopping places. BuildGraph runs the steps in order: it gathers the bridge plans, marks the
 * cells, connects them, then adds stops along the path edges and either highland stops or stalls
 * and scenes. Later steps read what earlier ones left in plans, walk, spots and comp, so these are
 * renewed together. HandBuiltChanged tells when the paving has changed since the cells were
 * marked, and GraphPrint condenses the result to one number for comparison.
 */
namespace Reedhaven;

// Where people can walk, and the places where they stop.
public sealed partial class Townsfolk
{
    const int N = Grid.N;

    readonly bool[] walk = new bool[N * N];

    /// <summary>Cells under stone arches, which have stairs.</summary>
    readonly bool[] stepped = new bool[N * N];

    /// <summary>The number of the connected paths that a cell belongs to, or −1.</summary>
    readonly int[] comp = new int[N * N];

    readonly List<Bridges.Plan> plans = [];
    /// <summary>
    /// Chess is true for the table between two players and false for the storyteller's.
    /// </summary>
    readonly List<(Vector3 at, bool chess)> sceneTables = [];

    /// <summary>Cells that hand-laid paths lead through, and the middle of their paving.</summary>
    static readonly Dictionary<int, Vector3> spots = [];

    /// <summary>
    /// Looks the component up again while none is cached or the cached one is gone. It may still be
    /// null, so callers test it first.
    /// </summary>
    BuildLab? Lab => field.Alive() ? field : field = island!.Object.Get<BuildLab>();
    bool HandBuiltChanged => Lab is { } lab && lab.pathVersion != builtWalk;

    /// <summary>
    /// Centre undoes this with c % N for i and c / N for j, so i has to stay within 0 to N − 1 or
    /// the number lands in another row.
    /// </summary>
    static int Cell(int i, int j) => i + N * j;
    static int CellOf(Vector3 p) => Cell(Grid.CellOnMap(p.X), Grid.CellOnMap(p.Z));
    /// <summary>
    /// A hand-laid path may run off the middle of its cell, so its own spot wins over the grid
    /// centre, which lies at height 0.
    /// </summary>
    static Vector3 Centre(int c) => spots.TryGetValue(c, out var at) ? at : new Vector3(Grid.CellX(c % N), 0, Grid.CellZ(c / N));

    /// <summary>
    /// Yaw counts from +Z towards +X: (0, 1) gives 0° and (1, 0) gives 90°. Facing is the inverse.
    /// </summary>
    static float YawOf(float dx, float dz) => MathF.Atan2(dx, dz) * Maths.Degrees;
    static Vector3 Facing(float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        return new Vector3(sin, 0, cos);
    }

    void BuildGraph(World w)
    {
        // The plans come before FindPaths, because Stepped asks them which cells lie under arches.
        plans.Clear();
        plans.AddRange(Bridges.PlanAll(w));
        plans.AddRange(Bridges.Of(w).Free);
        FindPaths(w);
        // Has to run before any stop is added, since stops copy comp of their cell.
        Connect();
        pois.Clear();
        (shepherd, checkPastureAt) = (null, 0);
        sceneTables.Clear();
        AddEdgePlaces(w);
        if (w.snowland) AddBuiltHighlandStops(w);
        else
        {
            AddStalls(w);
            AddScenes(w);
        }
        FindShelters();
    }

    void FindPaths(World w)
    {
        // The loop below writes only cells within the area, so marks from an earlier build would
        // otherwise survive outside it.
        Array.Clear(walk);
        var a = w.area;
        for (var j = a.YMin; j < a.YMax; j++)
            for (var i = a.XMin; i < a.XMax; i++) walk[Cell(i, j)] = w.F(i, j) == Feature.Path;

        spots.Clear();
        if (Lab is { } lab)
        {
            // Remembers the version that these cells come from; HandBuiltChanged compares against
            // it.
            builtWalk = lab.pathVersion;
            lab.WalkCells(spots);
            foreach (var k in spots.Keys) walk[k] = true;
        }
        // Comes last because Stepped measures from Centre, which needs the new spots.
        for (var k = 0; k < walk.Length; k++) stepped[k] = walk[k] && Stepped(k);
    }

    bool Stepped(int c)
    {
        var at = Centre(c);
        foreach (var plan in plans)
            if (plan.Stepped && plan.Covers(at)) return true;
        return false;
    }

    void AddEdgePlaces(World w)
    {
        var a = w.area;
        for (var j = a.YMin; j < a.YMax; j++)
            for (var i = a.XMin; i < a.XMax; i++)
            {
                var k = Cell(i, j);
                if (!walk[k]) continue;
                // Counts walkable neighbours; three or more on land make a junction, and so a
                // corner to stop at.
                var ways = 0;
                foreach (var (dx, dz) in Embankment.Sides)
                    if (w.Inside(i + dx, j + dz) && walk[Cell(i + dx, j + dz)]) ways++;

                var land = w.G(i, j) == Ground.Land;
                // Off land the path is a bridge, so the height comes from its deck.
                var c = land ? Centre(k) : OverDeck(Centre(k));
                foreach (var (dx, dz) in Embankment.Sides)
                {
                    if (!w.Inside(i + dx, j + dz)) continue;
                    var beside = w.F(i + dx, j + dz);
                    var openWater = w.G(i + dx, j + dz) == Ground.Water && beside != Feature.Path;
                    // The first match wins for a side, so a house next to land gives a door even
                    // if it stands over water. One cell can get several stops, one for each side
                    // that qualifies.
                    if (land && beside is Feature.House or Feature.Pavilion) Add(PoiKind.Door, 0.3f);
                    else if (land && openWater) Add(PoiKind.Water, 0.36f);
                    else if (!land && openWater && UnderRoof(c)) Add(PoiKind.Covered, 0.13f);
                    else if (!land && openWater) Add(PoiKind.Bridge, 0.15f);

                    void Add(PoiKind kind, float off)
                    {
                        // The stop is moved off the centre towards what it faces. On a bridge the
                        // height is taken again at the shifted point, as the deck need not be
                        // level.
                        var stand = c + off * new Vector3(dx, 0, dz);
                        pois.Add(new Poi(k, land ? stand : OverDeck(stand), YawOf(dx, dz), kind, comp[k]));
                    }
                }
                if (land && ways >= 3) pois.Add(new Poi(k, c, 360 * R(), PoiKind.Corner, comp[k]));
            }
    }

    bool UnderRoof(Vector3 at)
    {
        foreach (var plan in plans)
            if (plan.covered && plan.Covers(at)) return true;
        return false;
    }

    /// <summary>The shopper stands before the counter, the keeper behind it, and they face each other.</summary>
    void AddStalls(World w)
    {
        foreach (var (at, _, _, dx, dz) in Houses.StallSpots(w))
        {
            // With way (1, 0, 0) and the stall at x = 10, the shopper stands at 9.6 with yaw 90°
            // and the keeper at 10.2 with yaw −90°.
            Vector3 stall = new(at.X, 0, at.Y), way = new(dx, 0, dz), before = stall - 0.4f * way;
            var k = CellOf(before);
            if (!walk[k]) continue;
            // Pairs refer to positions in pois. With 12 stops present, the shopper becomes 12 with
            // pair 13 and the keeper 13 with pair 12, so the two must be added back to back and
            // pois must not be reordered.
            var n = pois.Count;
            pois.Add(new Poi(k, before, YawOf(dx, dz), PoiKind.Stall, comp[k], n + 1));
            pois.Add(new Poi(k, stall + 0.2f * way, YawOf(-dx, -dz), PoiKind.Vendor, comp[k], n));
        }
    }

    /// <summary>Players and listeners sit, others look on, children fly kites.</summary>
    void AddScenes(World w)
    {
        foreach (var (kind, spot, cell, dx, dz) in Houses.SceneSpots(w))
        {
            if (!walk[cell]) continue;
            // d is where the scene faces and r points to its right: d = (0, 0, 1) gives r = (1, 0,
            // 0).
            Vector3 at = new(spot.X, 0, spot.Y), d = new(dx, 0, dz), r = new(dz, 0, -dx);
            switch (kind)
            {
                case Houses.Scene.Chess:
                    sceneTables.Add((at, true));
                    Add(PoiKind.Seat, at - 0.13f * r, r);
                    Add(PoiKind.Seat, at + 0.13f * r, -r);
                    Add(PoiKind.Watch, at + 0.17f * d + 0.05f * r, -d);
                    break;
                case Houses.Scene.Story:
                    sceneTables.Add((at, false));
                    var teller = at - 0.08f * d;
                    Add(PoiKind.Teller, teller, d);
                    // Listeners sit on an arc 0.34 from the teller, and the onlookers stand behind
                    // them at 0.5.
                    foreach (var turn in (ReadOnlySpan<float>)[-54, -18, 18, 54]) Around(PoiKind.Seat, teller, turn, 0.34f);
                    foreach (var turn in (ReadOnlySpan<float>)[-22, 22]) Around(PoiKind.Watch, teller, turn, 0.5f);
                    break;
                case Houses.Scene.Rest:
                    Add(PoiKind.Seat, at - 0.09f * r, d);
                    Add(PoiKind.Seat, at + 0.09f * r, d);
                    break;
                case Houses.Scene.Kite:
                    Add(PoiKind.Kite, at, d);
                    break;
            }

            void Add(PoiKind what, Vector3 stand, Vector3 towards) =>
                pois.Add(new Poi(cell, stand, YawOf(towards.X, towards.Z), what, comp[cell]));

            void Around(PoiKind what, Vector3 teller, float turn, float away)
            {
                var v = Facing(YawOf(dx, dz) + turn);
                Add(what, teller + away * v, -v);
            }
        }
    }

    /// <summary>Equal prints mean the same places for the same number of people. The random facing at corners does not count.</summary>
    long GraphPrint()
    {
        // FNV-1a with 64 bits, fed whole ints instead of bytes. The order of the stops counts, so
        // the same places added in another order give another print.
        var h = unchecked((long)0xcbf29ce484222325);
        foreach (var cell in walk) Mix(cell ? 1 : 0);
        foreach (var p in pois)
        {
            Mix(p.cell);
            Mix((int)p.kind);
            Mix(p.comp);
            Mix(p.pair);
            // Stops without a tag add nothing here, so their print is the same as if tags did not
            // exist.
            if (p.siteTag != 0) Mix(p.siteTag);
            Mix(p.stand.X.GetHashCode() ^ p.stand.Y.GetHashCode() << 2 ^ p.stand.Z.GetHashCode() >> 2);
            if (p.kind != PoiKind.Corner) Mix(p.yaw.GetHashCode());
        }
        Mix(Liveliness);
        return h;

        void Mix(int v) => h = unchecked((h ^ v) * 0x100000001b3);
    }
}
