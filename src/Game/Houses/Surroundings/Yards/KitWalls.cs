/*
 * Turns the edges of yards into plain wall, windows, gates, corners and end pieces. Edges are
 * joined into runs along grid lines, runs are cut where others end, and the run ends are gathered
 * by grid corner. Planning the corners writes into each run how much their pieces take from it,
 * and planning the runs then fills the rest, so corners must come first. Lengths are in cells,
 * while the pieces have their own units, which a run's Scale converts.
 */
namespace Reedhaven;

// Yard walls laid as runs of ready-made pieces, with corners where they meet and ends where they stop.
public static partial class Houses
{
    /// <summary>One edge of a yard as its wall will be.</summary>
    readonly record struct WallEdge(int a, int b, int d, int lattice, WallKind kind, float h, float baseY, float q, byte yard);

    /// <summary>A straight wall along a grid line, with an edge for each cell from c0 to c1.</summary>
    sealed class WallRun(bool alongX, int line, WallEdge first)
    {
        public readonly bool alongX = alongX;
        public readonly int line = line;
        /// <summary>
        /// WallRuns joins only edges whose height and floor round alike, so the first edge speaks
        /// for the whole run.
        /// </summary>
        public readonly float h = first.h, baseY = first.baseY;
        public readonly string set = WallSet(first);
        /// <summary>
        /// Holds the edge of cell c0 + k at index k. Splitting and placing rely on this, so cells,
        /// c0 and c1 must change together.
        /// </summary>
        public List<WallEdge> cells = [];
        public int c0, c1;

        /// <summary>What end and corner pieces take of it.</summary>
        public float shorten0, shorten1;

        /// <summary>
        /// Cells per kit unit: a mid wall of 0.62 gives 0.62 / 32.22, about 0.0192.
        /// </summary>
        public float Scale => h / KitHeight(set);
        public Vector3 Along => alongX ? Vector3.UnitX : Vector3.UnitZ;

        /// <summary>The grid corner at which it begins or ends.</summary>
        public (int x, int z) Corner(bool start)
        {
            var at = start ? c0 : c1 + 1;
            return alongX ? (at, line) : (line, at);
        }
    }

    /// <summary>
    /// One piece stands for the kit as a whole; without it Courtyards gathers no edges and KitWalls
    /// is not called.
    /// </summary>
    public static bool HasWallKit => WallPiece("mid_run10_W") is not null;

    static string WallSet(WallEdge e) => e.yard == FrontPlot ? "low" : e.h > 0.7f ? "high" : "mid";

    static float KitHeight(string set) => set switch { "low" => 26.22f, "high" => 38.22f, _ => 32.22f };

    /// <summary>
    /// Turns the piece's x axis to way and stretches it by longer along that axis only.
    /// </summary>
    static Matrix4x4 Turned(Vector3 at, Vector3 way, float longer, float size) =>
        Geo.Mat(at.X, at.Y, at.Z, longer * size, size, size, MathF.Atan2(-way.Z, way.X));

    /// <summary>Adds the pieces of all edges to the plan: corners and ends first, then what lies between them.</summary>
    static void KitWalls(DetailPlan plan, List<WallEdge> edges)
    {
        var runs = WallRuns(edges);
        SplitWhereWallsMeet(runs);
        foreach (var (corner, ends) in WallCorners(runs)) PlanCorner(plan, corner, ends);
        foreach (var run in runs) PlanRun(plan, run);
    }

    static List<WallRun> WallRuns(List<WallEdge> edges)
    {
        var lines = new Dictionary<(bool, int, int, int), SortedList<int, WallEdge>>();
        foreach (var e in edges)
        {
            var alongX = e.d is 0 or 2;
            var line = e.d switch { 0 => e.b + 1, 1 => e.a + 1, 2 => e.b, _ => e.a };
            var key = (alongX, line, Maths.Round(100 * e.h), Maths.Round(50 * e.baseY));
            if (!lines.TryGetValue(key, out var cells)) lines[key] = cells = [];
            // Where two yards touch with the same rounded height and floor, both edges fall on one
            // place and the first is kept, so a single wall is laid.
            cells.TryAdd(alongX ? e.a : e.b, e);
        }

        var runs = new List<WallRun>();
        foreach (var ((alongX, line, _, _), cells) in lines)
        {
            WallRun? run = null;
            foreach (var (at, e) in cells)
            {
                // The list is sorted by place, so a gap shows as a jump: cells 3, 4 and 6 become
                // the runs 3 to 4 and 6 to 6.
                if (run is null || at != run.c1 + 1) runs.Add(run = new WallRun(alongX, line, e) { c0 = at });
                run.cells.Add(e);
                run.c1 = at;
            }
        }
        return runs;
    }

    /// <summary>Afterwards walls meet only at the ends of runs.</summary>
    static void SplitWhereWallsMeet(List<WallRun> runs)
    {
        var corners = new HashSet<(int, int)>();
        foreach (var run in runs)
        {
            corners.Add(run.Corner(true));
            corners.Add(run.Corner(false));
        }
        // Count is read anew each time, so tails added below are examined in their turn and may be
        // cut again.
        for (var n = 0; n < runs.Count; n++)
        {
            var run = runs[n];
            for (var c = run.c0 + 1; c <= run.c1; c++)
            {
                if (!corners.Contains(run.alongX ? (c, run.line) : (run.line, c))) continue;
                var first = c - run.c0;
                // Cells 2 to 6 with a corner at 4 leave 2 to 3 here and add 4 to 6. The cut lies
                // at a corner already in the set, so the set need not grow.
                runs.Add(new WallRun(run.alongX, run.line, run.cells[first]) { c0 = c, c1 = run.c1, cells = run.cells[first..] });
                run.cells = run.cells[..first];
                run.c1 = c - 1;
                break;
            }
        }
    }

    static Dictionary<(int x, int z), List<(WallRun run, bool start)>> WallCorners(List<WallRun> runs)
    {
        var corners = new Dictionary<(int, int), List<(WallRun, bool)>>();
        foreach (var run in runs)
            foreach (var start in (ReadOnlySpan<bool>)[true, false])
            {
                var at = run.Corner(start);
                if (!corners.TryGetValue(at, out var ends)) corners[at] = ends = [];
                ends.Add((run, start));
            }
        return corners;
    }

    static void PlanCorner(DetailPlan plan, (int x, int z) corner, List<(WallRun run, bool start)> ends)
    {
        // The tallest wall at the corner decides the set, size and floor of the corner piece; of
        // equal ones, the first.
        var leading = ends[0].run;
        var ways = new List<Vector3>();
        foreach (var (run, start) in ends)
        {
            if (run.h > leading.h) leading = run;
            var into = start ? run.Along : -run.Along;
            // Directions from the corner into the walls, each noted once even if two runs of
            // different height share it.
            if (!ways.Exists(w => Vector3.Dot(w, into) > 0.9f)) ways.Add(into);
        }
        Vector3 At(WallRun run) => new(corner.x - Grid.N / 2, run.baseY - 0.02f, corner.z - Grid.N / 2);

        // Walls that stop, or go on at another height
        if (ways.Count == 1 || ways.Count == 2 && Vector3.Dot(ways[0], ways[1]) < -0.9f)
        {
            foreach (var (run, start) in ends)
            {
                var low = run.set == "low";
                var into = start ? run.Along : -run.Along;
                // The end piece sits inside the run with its x axis pointing outwards, and the run
                // gives up the space it fills: 4 units, or about 0.077 of a cell on a mid wall.
                plan.Add(WallPiece, Turned(At(run) + into * ((low ? 1 : 3) * run.Scale), -into, 1, run.Scale), 0, (run.set, low ? "end2" : "end1"));
                Shorten(run, start, (low ? 2 : 4) * run.Scale);
            }
            return;
        }

        // The piece is turned until all its arms find a wall
        var (piece, arms) = ways.Count switch
        {
            2 => ("cornerL", new[] { -Vector3.UnitX, -Vector3.UnitZ }),
            3 => ("cornerT", [-Vector3.UnitX, Vector3.UnitX, -Vector3.UnitZ]),
            _ => ("cornerX", []),
        };
        // A crossing has no arms to match, so it stays unturned; the others try up to three
        // quarter turns.
        var turn = 0;
        while (turn < 3 && !Array.TrueForAll(arms, arm => ways.Exists(w => Vector3.Dot(w, Quarter(Matrix4x4.Identity, turn).Vector(arm)) > 0.9f))) turn++;
        plan.Add(WallPiece, Turned(At(leading), Quarter(Matrix4x4.Identity, turn).Vector(Vector3.UnitX), 1, leading.Scale), 0, (leading.set, piece));
        foreach (var (run, start) in ends) Shorten(run, start, 4.96f * leading.Scale);

        static void Shorten(WallRun run, bool start, float by)
        {
            if (start) run.shorten0 = by;
            else run.shorten1 = by;
        }
    }

    /// <summary>Gates and windows in the middle of their cells, plain wall between them.</summary>
    static void PlanRun(DetailPlan plan, WallRun run)
    {
        var s = run.Scale;
        var (x, z) = run.Corner(true);
        var origin = new Vector3(x - Grid.N / 2, run.baseY - 0.02f, z - Grid.N / 2);
        // Both are measured in cells from the run's start. Three mid cells with an end piece on
        // each side leave about 0.077 to 2.923.
        float from = run.shorten0, end = run.c1 - run.c0 + 1 - run.shorten1;
        var lions = false;
        for (var k = 0; k < run.cells.Count; k++)
        {
            var e = run.cells[k];
            var (piece, width) = e.kind switch
            {
                WallKind.MoonGate => e.q < 0.2f ? ("moon2", 26) : ("moon1", 30),
                WallKind.Gate => ("door", 18),
                WallKind.Window => (Windows[Maths.Mod(e.lattice, 8)], 20),
                _ => ("", 0),
            };
            float centre = k + 0.5f, half = width * s / 2;
            // Plain cells, and openings that would reach into the end pieces, leave from where it
            // is, so the next Fill covers them with plain wall.
            if (width == 0 || centre - half < from - 0.01f || centre + half > end + 0.01f) continue;
            Fill(from, centre - half);
            Put(piece, centre, 1);
            from = centre + half;
            if (e.kind == WallKind.Window) continue;

            var (dx, dz) = Sides[e.d];
            var gate = Geo.Frame(origin.X + run.Along.X * centre, run.baseY, origin.Z + run.Along.Z * centre, MathF.Atan2(dx, dz));
            if (e.kind == WallKind.Gate) plan.Add(KitGate, gate, e.q, (run.h, s, e.yard));
            // Only high walls get lions, one pair for a run, at its first gate of either kind.
            if (lions || run.set != "high") continue;
            lions = true;
            plan.Add(GateLions, gate, 0, ((e.kind == WallKind.Gate ? 5 : 7) * s, run.h));
        }
        Fill(from, end);

        void Fill(float a, float b)
        {
            var length = (b - a) / s;
            // A remainder under 0.6 units gets no piece.
            if (length < 0.6f) return;
            var (piece, unit) = length < 14 ? ("run1", 2f) : ("run10", 20f);
            var count = Math.Max(1, Maths.Round(length / unit));
            // Stretches whole pieces to fit exactly: 64 units take three of 20, each lengthened by
            // 64 / 60. With at least one piece, short gaps squeeze it instead.
            var stretch = length / (unit * count);
            // A little longer, so that no seam shows
            for (var i = 0; i < count; i++) Put(piece, a + s * stretch * unit * (i + 0.5f), 1.02f * stretch);
        }

        void Put(string piece, float at, float longer) => plan.Add(WallPiece, Turned(origin + run.Along * at, run.Along, longer, s), 0, (run.set, piece));
    }

    static void WallPiece(HouseParts P, Matrix4x4 T, Rand r, (string set, string piece) name)
    {
        var full = $"{name.set}_{name.piece}";
        // Each of the three parts has its own material and is left out if the kit lacks it.
        if (WallPiece(full + "_W") is { } body) P.plaster.Add(body, T, Wall, boxUV: true);
        if (WallPiece(full + "_K") is { } coping) P.roof.Add(coping, T, RoofTileDark);
        if (WallPiece(full + "_S") is { } frame) P.stone.Add(frame, T, Coping);
    }

    /// <summary>Jambs and leaves for the kit's doorway.</summary>
    static void KitGate(HouseParts P, Matrix4x4 T, Rand r, (float h, float scale, byte yard) wall) =>
        YardGate(P, T, wall.h, 6.6f * wall.scale, (KitHeight(wall.yard == FrontPlot ? "low" : wall.h > 0.7f ? "high" : "mid") - 6.54f) * wall.scale - 0.02f, wall.yard, r);

    /// <summary>A pair of stone lions outside a gate, each looking to it.</summary>
    static void GateLions(HouseParts P, Matrix4x4 T, Rand r, (float half, float wall) gate)
    {
        if (A("Lion1") is not { } lion) return;
        var size = lion.Bounds.Size;
        // Half as tall as the wall, whatever the size of the model.
        var k = 0.5f * gate.wall / size.Y;
        for (var side = -1; side <= 1; side += 2)
        {
            var at = new Vector3(side * (0.8f * k * size.X + gate.half), 0, 0.55f * k * size.Z + 0.03f);
            var p = T.Point(at);
            // The negative x scale mirrors one lion of the pair. Pairs are all planned with seed
            // 0, so the tint is taken from the position instead of from r.
            P.stone.Add(lion, T * Geo.Mat(at.X, at.Y, at.Z, side * k, k, k, MathF.PI), Geo.Vary(LionStone, Noise.Hash(Maths.Round(10 * p.X), Maths.Round(10 * p.Z), 251), 0.05f));
        }
    }
}
