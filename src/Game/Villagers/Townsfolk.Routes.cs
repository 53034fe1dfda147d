namespace Reedhaven;

// The ways through the town. All searches try the neighbours of a cell in one order, so equally short ways are always the same.
public sealed partial class Townsfolk
{
    // The cells in the order in which the running search reaches them, and for each the one before; marks of older searches have older stamps.
    readonly int[] queue = new int[N * N], cameFrom = new int[N * N], reached = new int[N * N];
    int search;

    readonly int[] steps = new int[N * N];

    /// <summary>The nearest door or covered bridge of each cell, or −1, for everybody and for people who cannot cross stairs.</summary>
    readonly int[] shelters = new int[N * N], levelShelters = new int[N * N];
    readonly int[] hops = new int[N * N];

    /// <summary>The cells one step away that are paths; nobody cuts a corner.</summary>
    int Neighbours(int c, bool stairs, Span<int> into)
    {
        var count = Around(c, into);
        var kept = 0;
        for (var n = 0; n < count; n++)
            if (walk[into[n]] && (stairs || !stepped[into[n]])) into[kept++] = into[n];
        return kept;
    }

    /// <summary>The cells from which a step into this one, or out of it, crosses no corner.</summary>
    int Around(int c, Span<int> into)
    {
        int i = c % N, j = c / N, count = 0;
        for (var dj = -1; dj <= 1; dj++)
            for (var di = -1; di <= 1; di++)
            {
                int x = i + di, z = j + dj;
                if ((di | dj) == 0 || (uint)x >= N || (uint)z >= N) continue;
                if (di != 0 && dj != 0 && !(walk[Cell(x, j)] && walk[Cell(i, z)])) continue;
                into[count++] = Cell(x, z);
            }
        return count;
    }

    /// <summary>Numbers the connected paths. People without a head for stairs may find theirs shorter.</summary>
    void Connect()
    {
        Array.Fill(comp, -1);
        Span<int> near = stackalloc int[8];
        var count = 0;
        for (var k = 0; k < walk.Length; k++)
        {
            if (!walk[k] || comp[k] >= 0) continue;
            comp[k] = count;
            queue[0] = k;
            for (int head = 0, tail = 1; head < tail; head++)
                foreach (var n in near[..Neighbours(queue[head], true, near)])
                {
                    if (comp[n] >= 0) continue;
                    comp[n] = count;
                    queue[tail++] = n;
                }
            count++;
        }
    }

    /// <summary>The cells of a shortest way with both ends; empty when there is none. Valid until the next search.</summary>
    ReadOnlySpan<int> Route(int from, int to, bool stairs)
    {
        search++;
        reached[from] = search;
        queue[0] = from;
        Span<int> near = stackalloc int[8];
        for (int head = 0, tail = 1; head < tail && reached[to] != search; head++)
        {
            var c = queue[head];
            foreach (var n in near[..Neighbours(c, stairs, near)])
            {
                if (reached[n] == search) continue;
                reached[n] = search;
                cameFrom[n] = c;
                queue[tail++] = n;
            }
        }
        if (reached[to] != search) return [];
        var first = steps.Length - 1;
        steps[first] = to;
        for (var c = to; c != from; steps[--first] = c) c = cameFrom[c];
        return steps.AsSpan(first);
    }

    /// <summary>Gives somebody a walk to a place, each in a lane of their own. False when there is no way.</summary>
    bool PathTo(Person p, int goal)
    {
        var g = pois[goal];
        if (goal == p.goal && p.state == State.Idle && Vector3.DistanceSquared(p.pos, g.stand) < 0.25f)
        {
            // Who keeps a place beside the street need not go there first.
            p.path.Clear();
            p.path.Add(p.pos);
            p.path.Add(g.stand);
            p.seg = 0;
            return true;
        }
        // Who has tea goes out as they came in.
        var leaves = IsPoi(p.goal) && pois[p.goal] is { siteTag: TeaHouse } tea && CellOf(p.pos) == CellOf(tea.stand);
        var cells = Route(leaves ? pois[p.goal].cell : CellOf(p.pos), g.cell, p.stairs);
        if (cells.IsEmpty) return false;
        p.path.Clear();
        p.seg = 0;
        p.path.Add(p.pos);
        if (leaves)
        {
            p.path.Add(TeaMouth(pois[p.goal]));
            p.path.Add(Centre(pois[p.goal].cell));
        }
        for (var m = 1; m < cells.Length; m++)
        {
            var c = Centre(cells[m]);
            var next = m + 1 < cells.Length ? Centre(cells[m + 1]) : g.stand;
            var way = next - Centre(cells[m - 1]);
            var across = new Vector3(way.Z, 0, -way.X);
            var length = across.LengthSquared();
            across = length < 0.0001f ? Vector3.UnitZ : across / MathF.Sqrt(length);
            // Bridges are narrow.
            var lane = OnBridge(c) ? Math.Clamp(p.lane, -0.07f, 0.07f) : p.lane;
            p.path.Add(OverDeck(c + lane * across));
        }
        if (g.siteTag == TeaHouse) p.path.Add(TeaMouth(g));
        p.path.Add(g.stand);
        p.goal = goal;
        return true;
    }

    bool OnBridge(Vector3 p) => Bridges.Cover(plans, p);

    /// <summary>A bridge may be narrower than a wide path, which then leads over its deck.</summary>
    Vector3 OverDeck(Vector3 p)
    {
        foreach (var plan in plans)
        {
            var at = plan.inv.Point(p);
            if (plan.rows < 2 || at.X < -1 || at.X > plan.S + 1 || MathF.Abs(at.Z) > plan.rows / 2f) continue;
            // With room for who walks beside them
            var side = plan.Deck - 0.15f;
            return plan.F.Point(at with { Z = Math.Clamp(at.Z, -side, side) });
        }
        return p;
    }

    /// <summary>The height of what people walk on.</summary>
    float GroundY(Vector3 p)
    {
        foreach (var plan in plans)
        {
            // Approaches and railings belong to the bridge. Those of the highland are narrower than their lanes.
            var at = plan.inv.Point(p);
            if (plan.highland ? plan.Covers(p) : at.X > -0.7f && at.X < plan.S + 0.7f && MathF.Abs(at.Z) < plan.hw + 0.3f) return Bridges.DeckHeight(plan, p);
        }
        return Lab?.paths.Floor(p) ?? island!.Surface.At(p.X, p.Z, MathF.Max(island!.Terrain.HeightAt(p.X, p.Z), 0.02f));
    }

    /// <summary>When rain begins, half the town asks for the nearest roof in one frame, so each cell knows its own.</summary>
    void FindShelters()
    {
        FindShelters(shelters, stairs: true);
        FindShelters(levelShelters, stairs: false);
    }

    void FindShelters(int[] nearest, bool stairs)
    {
        Array.Fill(nearest, -1);
        var tail = 0;
        for (var n = 0; n < pois.Count; n++)
        {
            var c = pois[n].cell;
            if (pois[n].kind is not (PoiKind.Door or PoiKind.Covered) || nearest[c] >= 0) continue;
            nearest[c] = n;
            hops[c] = 0;
            queue[tail++] = c;
        }
        // Backwards from the roofs. Of equally near ones the first counts, as if each person had searched alone.
        Span<int> near = stackalloc int[8];
        for (var head = 0; head < tail; head++)
        {
            var c = queue[head];
            if (!walk[c] || !stairs && stepped[c]) continue;
            foreach (var n in near[..Around(c, near)])
            {
                if (nearest[n] < 0)
                {
                    nearest[n] = nearest[c];
                    hops[n] = hops[c] + 1;
                    queue[tail++] = n;
                }
                else if (hops[n] == hops[c] + 1) nearest[n] = Math.Min(nearest[n], nearest[c]);
            }
        }
    }
}
