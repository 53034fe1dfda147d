/*
 * Works out where boats go on the grid of water cells. FindStops picks landing places, RoundFrom
 * strings some of them into a round, and PlanLeg finds the cells between two of them; Wander makes
 * a random walk and LakeCrossing a way over open water. A way is first a list of cells, each
 * packed as i + Grid.N * j, which Follow or Measure turns into a Course with points and lengths.
 * The searches share their arrays, so one must be finished with before the next begins.
 */
namespace Reedhaven;

// Finds the ways of boats.
public sealed partial class BoatTraffic
{
    /// <summary>Canal cells where people get in and out.</summary>
    readonly List<int> stops = [];

    // Shared by all searches.
    readonly int[] distance = new int[Grid.N * Grid.N];
    /// <summary>
    /// A search marks a cell when it queues it, so each enters once at most and Grid.N * Grid.N
    /// entries are enough.
    /// </summary>
    readonly int[] queue = new int[Grid.N * Grid.N];

    /// <summary>Stops lie near a house or a path, and apart from each other.</summary>
    void FindStops()
    {
        stops.Clear();
        foreach (var k in fairway!.CanalCells)
        {
            var (i, j) = (k % Grid.N, k / Grid.N);
            // The hash depends on the cell alone, so chance plays no part in the choice. Of two
            // candidates that are two steps or less apart, counted along the axes, the earlier one
            // stays.
            if (Grid.Hash(i, j, 523) < 0.6f && Inhabited(i, j) && !stops.Exists(o => Math.Abs(o % Grid.N - i) + Math.Abs(o / Grid.N - j) <= 2)) stops.Add(k);
        }

        bool Inhabited(int i, int j)
        {
            // A diamond of 13 cells, up to two steps away along the axes: one cell wide at b = −2,
            // five at b = 0.
            for (var b = -2; b <= 2; b++)
                for (var a = Math.Abs(b) - 2; a <= 2 - Math.Abs(b); a++)
                    if (world!.Inside(i + a, j + b) && world.G(i + a, j + b) == Ground.Land && world.F(i + a, j + b) is Feature.House or Feature.Path) return true;
            return false;
        }
    }

    /// <summary>Steps along the canals from one cell to all others, −1 where no boat gets to.</summary>
    int[] Distances(int from, bool high = false)
    {
        Array.Fill(distance, -1);
        distance[from] = 0;
        queue[0] = from;
        for (int first = 0, last = 1; first < last; first++)
            foreach (var (dx, dz) in Embankment.Sides)
            {
                var to = fairway!.Next(fairway.Canal, queue[first], dx, dz, high);
                if (to < 0 || distance[to] >= 0) continue;
                distance[to] = distance[queue[first]] + 1;
                queue[last++] = to;
            }
        // This is the shared array and no copy: the next call overwrites it.
        return distance;
    }

    /// <summary>Three or four stops, each among the nearer ones to the last.</summary>
    List<int> RoundFrom(int first)
    {
        List<int> round = [first];
        var count = 3 + chance.Next(2);
        var options = new List<int>();
        while (round.Count < count)
        {
            var far = Distances(round[^1]);
            options.Clear();
            foreach (var stop in stops)
                if (far[stop] > 2 && !round.Contains(stop)) options.Add(stop);
            // The round may end short, even with the first stop alone.
            if (options.Count == 0) break;
            // Equal distances are ordered by cell, because List.Sort does not keep their order.
            options.Sort((a, b) => far[a] != far[b] ? far[a] - far[b] : a - b);
            // Picks from the nearer half, rounded up: of five options one of the first three.
            round.Add(options[chance.Next(Math.Max((options.Count + 1) / 2, 1))]);
        }
        return round;
    }

    /// <summary>The way from one stop of a round to the next, straight on where it can be; null where there is none.</summary>
    Course? PlanLeg(List<int> round, int leg, bool high)
    {
        // The last leg leads back to the first stop. The distances are measured from the goal, so
        // each step that lowers them by one is on a shortest way.
        int at = round[leg], to = round[(leg + 1) % round.Count];
        var far = Distances(to, high);
        // −1 means no way, 0 that both ends are the same stop, as in a round of one.
        if (far[at] <= 0) return null;
        List<int> walk = [at];
        var way = (X: 0, Z: 0);
        while (at != to)
        {
            var next = -1;
            if (way != default && Nearer(way)) next = at + way.X + Grid.N * way.Z;
            for (var d = 0; next < 0 && d < 4; d++)
                if (Nearer(Embankment.Sides[d]))
                {
                    way = Embankment.Sides[d];
                    next = at + way.X + Grid.N * way.Z;
                }
            if (next < 0) return null;
            walk.Add(at = next);
        }
        var course = Follow(walk);
        (course.Round, course.Leg) = (round, leg);
        return course;

        bool Nearer((int X, int Z) d)
        {
            var k = fairway!.Next(fairway.Canal, at, d.X, d.Z, high);
            return k >= 0 && far[k] == far[at] - 1;
        }
    }

    /// <summary>Goes wherever the water leads, four times as often straight on as round a corner.</summary>
    List<int> Wander(int start, bool[] map, ref Noise.Rng r)
    {
        List<int> walk = [start];
        var way = (X: 0, Z: 0);
        // Six entries at most: four for straight on and one for each side. At the start no way is
        // set and each side counts once.
        Span<int> options = stackalloc int[8];
        for (var step = 0; step < 80; step++)
        {
            var count = 0;
            for (var d = 0; d < 4; d++)
            {
                var (dx, dz) = Embankment.Sides[d];
                // Turning back is ruled out, so the walk ends at a dead end.
                if (way != default && (dx, dz) == (-way.X, -way.Z) || fairway!.Next(map, walk[^1], dx, dz) < 0) continue;
                for (var n = (dx, dz) == way ? 4 : 1; n > 0; n--) options[count++] = d;
            }
            if (count == 0) break;
            // The remainder keeps a draw of exactly 1 inside the options.
            way = Embankment.Sides[options[(int)(r.Next() * count) % count]];
            walk.Add(walk[^1] + way.X + Grid.N * way.Z);
        }
        return walk;
    }

    Course Follow(List<int> walk) => Measure(walk, fairway!.Path(walk));

    static Course Measure(List<int> walk, Vector3[] path)
    {
        // Length of the way up to each point: gaps of 3 and 4 give 0, 3, 7.
        var far = new float[path.Length];
        for (var n = 1; n < far.Length; n++) far[n] = far[n - 1] + Vector3.Distance(path[n - 1], path[n]);
        return new Course { Cells = walk, Path = path, Far = far };
    }

    /// <summary>A crossing between two far ends of the largest lake.</summary>
    Course? LakeCrossing()
    {
        var usable = new bool[Grid.N * Grid.N];
        for (var k = 0; k < usable.Length; k++) usable[k] = world!.Inside(k) && LakeRoom(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N), 0.82f);
        var from = new int[usable.Length];
        var seen = new bool[usable.Length];
        var (most, end) = (0, -1);
        for (var k = 0; k < usable.Length; k++)
        {
            if (!usable[k] || seen[k]) continue;
            var (count, last) = Sweep(k);
            if (count > most) (most, end) = (count, last);
        }
        if (most < 12) return null;

        // The first sweeps gave the largest lake and the cell reached last in it. A second sweep
        // from that cell ends far across the lake, and needs seen cleared or it would find
        // nothing. Following from backwards then gives the way.
        Array.Clear(seen);
        List<int> walk = [Sweep(end).last];
        while (walk[^1] != end) walk.Add(from[walk[^1]]);
        if (walk.Count < 5) return null;
        var course = Follow(walk);
        for (var n = 0; n + 1 < course.Path.Length; n++)
        {
            Vector3 a = course.Path[n], b = course.Path[n + 1];
            // Checks at most 0.12 apart: a piece of 0.5 gets five steps and six checks. The
            // minimum of 1 avoids dividing by zero where two points coincide.
            var reads = Math.Max(1, Maths.Ceil(Vector3.Distance(a, b) / 0.12f));
            for (var i = 0; i <= reads; i++)
            {
                var p = Vector3.Lerp(a, b, i / (float)reads);
                // Where the smooth way grazes the shore, the plain one does not
                if (!LakeRoom(p.X, p.Z, 0.43f)) return Measure(walk, [.. walk.Select(Walkways.Centre)]);
            }
        }
        return course;

        (int count, int last) Sweep(int start)
        {
            queue[0] = start;
            seen[start] = true;
            var (first, last) = (0, 1);
            for (; first < last; first++)
                foreach (var (dx, dz) in ((int, int)[])[(1, 1), (-1, 1), (1, -1), (-1, -1), (1, 0), (0, 1), (-1, 0), (0, -1)])
                {
                    int i = queue[first] % Grid.N + dx, j = queue[first] / Grid.N + dz;
                    // Has to come before packing, or a column of −1 would become the end of the
                    // row before.
                    if (i is < 0 or >= Grid.N || j is < 0 or >= Grid.N) continue;
                    var k = i + Grid.N * j;
                    // A diagonal step needs both cells beside it usable, so that the way does not
                    // cut across a corner of the shore.
                    if (seen[k] || !usable[k] || dx != 0 && dz != 0 && !(usable[k - dx] && usable[k - Grid.N * dz])) continue;
                    seen[k] = true;
                    from[k] = queue[first];
                    queue[last++] = k;
                }
            // Cells are reached in order of steps, so the last one queued is among the farthest
            // from the start.
            return (last, queue[last - 1]);
        }
    }
}
