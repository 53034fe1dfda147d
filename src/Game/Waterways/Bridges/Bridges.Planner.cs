using System.Globalization;

namespace Reedhaven;

public static partial class Bridges
{
    /// <summary>
    /// Reads the bridges out of a painting: connected path on water is a crossing, its cells form straight runs,
    /// and runs that lie side by side become one bridge.
    /// </summary>
    sealed class Planner(World w, bool remember, Clipped? clipped)
    {
        /// <summary>Cells in a row along one axis.</summary>
        readonly record struct Run(int X, int Z, bool AlongZ, int Length)
        {
            public int Start => AlongZ ? Z : X;
            public int Row => AlongZ ? X : Z;
            public int End => Start + Length;
        }

        /// <summary>One connected piece of path on water.</summary>
        sealed class Crossing
        {
            /// <summary>It touches the shore in two or more places.</summary>
            public bool Joins;

            /// <summary>One of its parts ends in the water although the whole joins banks.</summary>
            public bool ForcedFlat;
            public int Plans;
        }

        readonly Crossing?[] crossings = new Crossing?[Grid.N * Grid.N];
        readonly List<Run> runs = [];

        bool Bridged(int i, int j) => w.Inside(i, j) && w.F(i, j) == Feature.Path && w.G(i, j) == Ground.Water;
        bool Land(int i, int j) => w.Inside(i, j) && w.G(i, j) == Ground.Land;

        public List<Plan> Plans()
        {
            FindCrossings();
            FindRuns();

            var used = new bool[runs.Count];
            var plans = new List<(Plan Plan, Crossing Crossing)>();
            for (var n = 0; n < runs.Count; n++)
                if (!used[n])
                {
                    used[n] = true;
                    plans.Add(Settle(Gather(runs[n], used), crossings[runs[n].X + Grid.N * runs[n].Z]!));
                }

            var all = new List<Plan>(plans.Count);
            foreach (var (plan, crossing) in plans)
            {
                // Whatever has corners or branches is flat all over
                if (crossing.Joins && (crossing.Plans > 1 || crossing.ForcedFlat))
                {
                    Flatten(plan);
                    plan.hw = FlatHalfWidth(plan.rows);
                }
                SetVariant(w, plan);
                all.Add(plan);
            }
            JoinDecks(all.FindAll(static b => b.flat));
            return all;
        }

        /// <summary>Takes the kerbs from where flat bridges meet, or one would have to climb over them.</summary>
        static void JoinDecks(List<Plan> flat)
        {
            var decks = flat.SelectMany(static b => b.Cells(), static (b, k) => (b, k)).ToLookup(static d => d.k, static d => d.b);
            foreach (var b in flat)
                for (var s = 0; s < b.S; s++)
                    foreach (var (beside, row) in ((int, int)[])[(-1, 0), (1, b.rows - 1)])
                    {
                        int[] around = [b.Cell(s, row + beside), b.Cell(s, row), b.Cell(s - 1, row), b.Cell(s + 1, row)];
                        var first = Array.FindIndex(around, k => decks[k].Any(o => o != b));
                        // The frame of a span along z has its z against the rows.
                        if (first >= 0) b.joined[(s, b.di == 1 ? beside : -beside)] = first == 0;
                    }
        }

        void FindCrossings()
        {
            var open = new Stack<(int i, int j)>();
            for (var j = w.area.YMin; j < w.area.YMax; j++)
                for (var i = w.area.XMin; i < w.area.XMax; i++)
                {
                    if (!Bridged(i, j) || crossings[i + Grid.N * j] is not null) continue;
                    var crossing = new Crossing();
                    var shore = new HashSet<int>();
                    Take(i, j);
                    while (open.TryPop(out var at))
                        foreach (var (dx, dz) in Embankment.Sides)
                        {
                            var (x, z) = (at.i + dx, at.j + dz);
                            if (Land(x, z)) shore.Add(x + Grid.N * z);
                            else if (Bridged(x, z) && crossings[x + Grid.N * z] is null) Take(x, z);
                        }
                    crossing.Joins = Banks(shore) > 1;

                    void Take(int x, int z)
                    {
                        crossings[x + Grid.N * z] = crossing;
                        open.Push((x, z));
                    }
                }
        }

        /// <summary>How many stretches of shore there are. Cells belong together along their sides and corners, but not over other land.</summary>
        static int Banks(HashSet<int> shore)
        {
            var count = 0;
            var open = new Stack<int>();
            while (shore.Count > 0)
            {
                count++;
                var first = shore.First();
                shore.Remove(first);
                open.Push(first);
                while (open.TryPop(out var k))
                    for (var b = -1; b <= 1; b++)
                        for (var a = -1; a <= 1; a++)
                            if (shore.Remove(k + a + Grid.N * b)) open.Push(k + a + Grid.N * b);
            }
            return count;
        }

        /// <summary>A cell runs the way in which it has more path beside it.</summary>
        bool RunsAlongZ(int i, int j)
        {
            return Path(i, j - 1) + Path(i, j + 1) > Path(i - 1, j) + Path(i + 1, j);

            int Path(int x, int z) => w.F(x, z) == Feature.Path ? 1 : 0;
        }

        void FindRuns()
        {
            var held = new bool[Grid.N * Grid.N];
            for (var j = w.area.YMin; j < w.area.YMax; j++)
                for (var i = w.area.XMin; i < w.area.XMax; i++)
                {
                    if (crossings[i + Grid.N * j] is null || held[i + Grid.N * j]) continue;
                    var alongZ = RunsAlongZ(i, j);
                    var length = 0;
                    for (var (x, z) = (i, j); Bridged(x, z) && RunsAlongZ(x, z) == alongZ; length++)
                    {
                        held[x + Grid.N * z] = true;
                        if (alongZ) z++;
                        else x++;
                    }
                    runs.Add(new Run(i, j, alongZ, length));
                }
        }

        /// <summary>Makes one span of a run and of those beside it, up to three. It covers the whole length of them all.</summary>
        Plan Gather(Run first, bool[] used)
        {
            int start = first.Start, end = first.End, rows = 1;
            while (rows < 3)
            {
                var next = runs.FindIndex(o => o.AlongZ == first.AlongZ && o.Row == first.Row + rows && o.Start < end && start < o.End);
                if (next < 0 || used[next]) break;
                used[next] = true;
                (start, end) = (Math.Min(start, runs[next].Start), Math.Max(end, runs[next].End));
                rows++;
            }
            return first.AlongZ
                ? new Plan { i = first.Row, j = start, dj = 1, S = end - start, rows = rows, highland = w.snowland }
                : new Plan { i = start, j = first.Row, di = 1, S = end - start, rows = rows, highland = w.snowland };
        }

        /// <summary>Decides what a span becomes, how wide it is and where it stands.</summary>
        (Plan, Crossing) Settle(Plan b, Crossing crossing)
        {
            bool before = false, after = false;
            for (var r = 0; r < b.rows; r++)
            {
                before |= Land(b.i - b.di + r * b.dj, b.j - b.dj + r * b.di);
                after |= Land(b.i + b.S * b.di + r * b.dj, b.j + b.S * b.dj + r * b.di);
            }

            // The name of the whole span stays with a jetty that is cut at its start
            b.slot = string.Create(CultureInfo.InvariantCulture, $"{Grid.Seed(b.i)}.{Grid.Seed(b.j)}");
            var byRule = CoveredByRule(w, b.slot, Grid.Seed(b.i), Grid.Seed(b.j), b.rows == 1, b.S);
            SetType(w, b, b.slot, before && after || crossing.Joins, byRule, remember);
            if (crossing.Joins && !(before && after))
            {
                Flatten(b);
                crossing.ForcedFlat = true;
            }
            b.fromEnd = after && !before;
            (b.openStart, b.openEnd) = (!before, !after);
            if (b.jetty && b.S > JettyLimit && !crossing.Joins)
            {
                clipped?.Invoke(b.i, b.j, b.di, b.dj, b.S, b.rows);
                if (b.fromEnd) (b.i, b.j) = (b.i + b.di * (b.S - JettyLimit), b.j + b.dj * (b.S - JettyLimit));
                b.S = JettyLimit;
            }

            b.hw = b.covered ? CoveredHalfWidth : !b.Stepped ? FlatHalfWidth(b.rows) : b.rows == 1 ? 0.28f : (b.rows * 0.8f - 0.25f) / 2;
            Place(b, Frame(b.i, b.j, b.di, b.dj, (b.rows - 1) * 0.5f));
            crossing.Plans++;
            return (b, crossing);
        }

        static void Flatten(Plan b) => (b.covered, b.flat, b.jetty) = (false, true, false);
    }
}
