using System.Numerics;

namespace Reedhaven;

/// <summary>
/// The roads through the ruined town: those that were painted, and the lanes that grow into large blocks of houses. For
/// every cell of a road it is known how wide and which way the road runs, where it ends, and where its kerb lies.
/// </summary>
public static partial class WastelandRoads
{
    public enum Class { Main, Small, Lane }
    public enum Axis { None, X, Z, Junction }

    /// <summary>How wide the kerb is, how high it stands above the road, and the road above the ground.</summary>
    public const float Side = 0.24f, CurbH = 0.022f, Lift = 0.008f;

    const int N = Grid.N;

    /// <summary>The four neighbours of a cell, in the order in which all of this looks at them.</summary>
    internal static readonly (int I, int J)[] around = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    // One entry for each cell; all but the first two are left from earlier builds where there is no road any more.
    static readonly bool[] road = new bool[N * N];
    static readonly Axis[] axis = new Axis[N * N];
    static readonly Class[] cls = new Class[N * N];
    static readonly bool[] wide = new bool[N * N];

    /// <summary>The unbroken row and column of road through a cell: how long it is, and the cell's place in it.</summary>
    static readonly (int Length, int Place)[] alongX = new (int, int)[N * N], alongZ = new (int, int)[N * N];

    /// <summary>Where the roads of the last build run across the grid.</summary>
    public static Slants Slants { get; private set; } = new(road, static _ => false);

    /// <summary>Cells where a narrow road stops.</summary>
    public static List<int> DeadEnds { get; } = [];

    /// <summary>A road was painted here; lanes are not.</summary>
    public static bool Road(World w, int i, int j) => w.F(i, j) == Feature.Path && w.G(i, j) == Ground.Land;

    public static bool IsRoad(int i, int j) => (uint)i < N && (uint)j < N && road[i + N * j];

    /// <summary>Whether there is any road in a cell, if only in a corner.</summary>
    public static bool Reaches(int i, int j) => (uint)i < N && (uint)j < N && (road[i + N * j] || Slants.Reaches(i + N * j));

    public static Class ClassOf(int i, int j) => cls[i + N * j];
    public static Axis AxisOf(int i, int j) => axis[i + N * j];

    /// <summary>The road cells without a gap through this one, along x or along z.</summary>
    internal static int RunLength(int i, int j, bool x) => (x ? alongX : alongZ)[i + N * j].Length;

    /// <summary>How far a point within a cell is from the nearest place without road, at most 8; below 0 where there is none.</summary>
    public static float CurbDistance(int i, int j, float fx, float fz)
    {
        var nearest = 8f;
        for (var b = -1; b <= 1; b++)
            for (var a = -1; a <= 1; a++)
            {
                int ci = i + a, cj = j + b;
                if ((uint)ci >= N || (uint)cj >= N) continue;
                float x = fx - a, z = fz - b;
                var open = road[ci + N * cj] ? 8 : (a, b) == (0, 0) ? -1 : MathF.Sqrt(ToCell(x, z));
                nearest = MathF.Min(nearest, Slants.Open(ci, cj, x, z, open));
            }
        return nearest;
    }

    /// <summary>The squared distance from a point to the unit square at the origin.</summary>
    static float ToCell(float x, float z)
    {
        float dx = MathF.Max(MathF.Max(-x, x - 1), 0), dz = MathF.Max(MathF.Max(-z, z - 1), 0);
        return dx * dx + dz * dz;
    }

    /// <summary>How high the road lies above the ground at a point within a cell. A lane dips into it at its edges.</summary>
    public static float LiftAt(int i, int j, float fx, float fz) => LiftAt(ClassOf(i, j), CurbDistance(i, j, fx, fz));

    static float LiftAt(Class kind, float curb) =>
        kind == Class.Lane ? curb < 0.02f ? -0.015f : Lift : curb < -0.001f ? 0 : curb < Side ? Lift + CurbH : Lift;

    /// <summary>Levels the ground towards the nearest road; u and v in cells.</summary>
    public static float Graded(World w, float u, float v, float h)
    {
        if (h < 0) return h;
        int ci = Maths.Floor(u), cj = Maths.Floor(v);
        var nearest = 81f;
        for (var j = cj - 2; j <= cj + 2; j++)
            for (var i = ci - 2; i <= ci + 2; i++)
                if (Road(w, i, j)) nearest = MathF.Min(nearest, ToCell(u - i, v - j));
        nearest = MathF.Sqrt(nearest);
        if (nearest >= 1.6f) return h;
        var level = Grid.LandH + MathF.Max(h - 1.85f, 0);
        return level + (h - level) * Noise.Smooth(nearest / 1.6f);
    }

    /// <summary>Finds the roads of the painting.</summary>
    public static void Build(World w, IslandTerrain t)
    {
        Array.Clear(road);
        Array.Clear(axis);
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++) road[i + N * j] = Road(w, i, j);
        WastelandTown.Recall(w);
        var lanes = GrowLanes(w);
        foreach (var k in lanes) road[k] = true;
        Slants = new Slants(road, k => !lane[k] && w.G(k % N, k / N) == Ground.Land);
        Classify(lanes);
        FindAxes();
        DrawMap();
        TakePrints(t);
    }

    /// <summary>Tells main roads, small ones and lanes apart, and finds where they end.</summary>
    static void Classify(HashSet<int> lanes)
    {
        for (var k = 0; k < wide.Length; k++)
        {
            int i = k % N, j = k / N;
            wide[k] = road[k] && (Square(i, j) || Square(i - 1, j) || Square(i, j - 1) || Square(i - 1, j - 1));
        }

        var seen = new bool[N * N];
        var part = new List<int>();
        for (var k = 0; k < road.Length; k++)
        {
            if (!road[k] || seen[k]) continue;
            if (wide[k])
            {
                cls[k] = Class.Main;
                continue;
            }
            Gather(k, static at => road[at] && !wide[at], seen, part);
            // A slanted road is wide in some places only, and one road all the same.
            var isLane = part.Count < 7 && !(part.Exists(Slants.Touches) && part.Exists(TouchesWide));
            foreach (var at in part) cls[at] = lanes.Contains(at) || isLane ? Class.Lane : Class.Small;
        }
        for (var k = 0; k < road.Length; k++)
        {
            if (!Slants.Reaches(k)) continue;
            cls[k] = Class.Lane;
            foreach (var (di, dj) in around)
                if (IsRoad(k % N + di, k / N + dj) && cls[k + di + N * dj] < cls[k]) cls[k] = cls[k + di + N * dj];
        }

        DeadEnds.Clear();
        for (var k = 0; k < road.Length; k++)
        {
            if (!road[k] || wide[k]) continue;
            var ways = 0;
            foreach (var (di, dj) in around)
                if (IsRoad(k % N + di, k / N + dj)) ways++;
            if (ways <= 1) DeadEnds.Add(k);
        }

        static bool TouchesWide(int k) => Array.Exists(around, d => IsRoad(k % N + d.I, k / N + d.J) && wide[k + d.I + N * d.J]);
        static bool Square(int i, int j) => IsRoad(i, j) && IsRoad(i + 1, j) && IsRoad(i, j + 1) && IsRoad(i + 1, j + 1);
    }

    /// <summary>All cells of one kind that hang together with the first, in the order in which a search in depth meets them.</summary>
    static void Gather(int first, Func<int, bool> belongs, bool[] seen, List<int> into)
    {
        into.Clear();
        var stack = new Stack<int>();
        stack.Push(first);
        seen[first] = true;
        while (stack.TryPop(out var k))
        {
            into.Add(k);
            foreach (var (di, dj) in around)
            {
                int i = k % N + di, j = k / N + dj;
                if ((uint)i >= N || (uint)j >= N || seen[i + N * j] || !belongs(i + N * j)) continue;
                seen[i + N * j] = true;
                stack.Push(i + N * j);
            }
        }
    }

    static void FindAxes()
    {
        for (var line = 0; line < N; line++)
        {
            Measure(alongX, N * line, 1);
            Measure(alongZ, line, N);
        }
        for (var k = 0; k < road.Length; k++)
        {
            if (!road[k]) continue;
            int x = alongX[k].Length, z = alongZ[k].Length;
            axis[k] = x >= z + 2 ? Axis.X
                : z >= x + 2 ? Axis.Z
                : x >= 2 && z >= 2 ? Axis.Junction
                : x < z ? Axis.Z : Axis.X;
        }

        static void Measure((int Length, int Place)[] runs, int first, int step)
        {
            for (var at = 0; at < N; at++)
            {
                var length = 0;
                while (at + length < N && road[first + step * (at + length)]) length++;
                for (var place = 0; place < length; place++) runs[first + step * (at + place)] = (length, place);
                at += length;
            }
        }
    }

    /// <summary>In how many directions roads lead away from the crossing that holds or touches a cell.</summary>
    public static int JunctionArms(int i, int j)
    {
        const int Most = 64;
        Span<int> patch = stackalloc int[Most];
        patch[0] = i + N * j;
        int count = 1, met = 0;
        // The last one found is looked at first.
        Span<int> stack = stackalloc int[Most];
        stack[0] = patch[0];
        for (var open = 1; open > 0 && count < Most;)
        {
            var k = stack[--open];
            for (var d = 0; d < around.Length && count < Most; d++)
            {
                int ni = k % N + around[d].I, nj = k / N + around[d].J, next = ni + N * nj;
                if (!IsRoad(ni, nj)) continue;
                if (axis[next] != Axis.Junction) met |= 1 << d;
                else if (!patch[..count].Contains(next)) patch[count++] = stack[open++] = next;
            }
        }
        return BitOperations.PopCount((uint)met);
    }
}
