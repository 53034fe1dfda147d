namespace Reedhaven;

// How they find their way: from road cell to road cell, or downhill on a map of steps towards a goal
public sealed partial class WastelandZombies
{
    /// <summary>How near somebody comes to a wall that he passes.</summary>
    const float Shoulder = 0.05f;

    /// <summary>How many seconds a pack stays with a goal.</summary>
    const float Watch = 110;

    const int MostFields = 64, Unreached = int.MaxValue;

    /// <summary>Small ones, or the street between them would be empty at night.</summary>
    const int Packs = 20;

    /// <summary>Steps on the way out of where nobody should walk begin here, so that no way leads through it.</summary>
    const int Outside = 10000;

    /// <summary>Cells with a house or without land, those under walls that the player has placed, and those too near to water.</summary>
    readonly bool[] blocked = new bool[N * N], walled = new bool[N * N], shun = new bool[N * N];

    readonly Dictionary<int, int[]> fields = [];
    readonly Stack<int[]> spareFields = [];
    readonly int[] queue = new int[N * N], edge = new int[N * N];

    readonly List<Vector3> handFires = [];
    readonly List<Footing> standing = [];

    readonly Vector3[] packGoal = new Vector3[Packs];
    readonly bool[] packFire = new bool[Packs];
    Vector3 partyAt, besieged;
    float packTime, siegeEnd;

    static int CellOf(Vector3 p) => Grid.CellOnMap(p.X) + N * Grid.CellOnMap(p.Z);

    /// <summary>Nobody can stand here.</summary>
    bool Closed(int cell) => blocked[cell] || walled[cell];

    /// <summary>No way leads through here.</summary>
    bool NoWay(int cell) => Closed(cell) || shun[cell];

    static Vector3 Middle(int cell) => new(Grid.CellX(cell % N), 0, Grid.CellZ(cell / N));

    /// <summary>Where his way begins. Who beats at a wall stands in a closed cell, and leaves it as he came.</summary>
    int Start(Zombie z) => CellOf(z.At) is var cell && walled[cell] && !Closed(z.open) ? z.open : cell;

    /// <summary>Whether a step ends in a house or a pond, or in a wall. There is room up to the wall itself, but no gap leads past it.</summary>
    /// <param name="open">The last cell on the way in which nothing stood.</param>
    bool Barred(int open, Vector3 from, Vector3 to)
    {
        const float Room = 0.1f;
        int before = CellOf(from), cell = CellOf(to);
        // He may have come across a corner.
        var asCame = Math.Abs(cell % N - open % N) + Math.Abs(cell / N - open / N) <= 1;
        if (walled[before] && cell != before && !asCame && !Closed(open)) return true;
        if (blocked[cell]) return !blocked[before];
        if (!walled[cell]) return false;
        foreach (var wall in standing)
            if (wall.To(to) is var near && near < Room && near < wall.To(from)) return true;
        return false;
    }

    /// <summary>Goes around the end of a wall that reaches into an open cell.</summary>
    Vector3 Past(Vector3 p)
    {
        if (walled[CellOf(p)]) return p;
        foreach (var wall in standing)
            if (wall.To(p) < Shoulder) p = wall.Clear(p, Shoulder);
        return p;
    }

    void CloseCells(World w)
    {
        for (var k = 0; k < N * N; k++)
        {
            int i = k % N, j = k / N;
            blocked[k] = w.G(i, j) != Reedhaven.Ground.Land;
            shun[k] = false;
            for (var b = -2; b <= 2 && !shun[k]; b++)
                for (var a = -2; a <= 2 && !shun[k]; a++) shun[k] = w.Inside(i + a, j + b) && w.G(i + a, j + b) == Reedhaven.Ground.Water;
        }
        foreach (var lot in WastelandTown.Lots)
            foreach (var k in lot.cells)
                if ((uint)k < N * N) blocked[k] = true;
        ForgetFields();
    }

    /// <summary>What the player has placed: cells under walls, burning drums, and the walls that stand.</summary>
    public static void SetHand(List<int> cells, List<Vector3> fires, List<Footing> walls)
    {
        if (Crowd is not { } crowd) return;
        var changed = false;
        foreach (var k in cells) changed |= !crowd.walled[k];
        var before = 0;
        foreach (var wall in crowd.walled) before += wall ? 1 : 0;
        if (changed || before != cells.Count)
        {
            Array.Clear(crowd.walled);
            foreach (var k in cells) crowd.walled[k] = true;
            crowd.ForgetFields();
        }
        crowd.handFires.Clear();
        crowd.handFires.AddRange(fires);
        crowd.standing.Clear();
        crowd.standing.AddRange(walls);
        if (walls.Count == 0) return;
        foreach (var z in crowd.dead)
            if (z.Here && z.sink <= 0 && z.thrownTo == z.thrownFrom && !z.Afloat && crowd.RoomAt(z.At) <= 0) crowd.StepAside(z);
    }

    /// <summary>How far the nearest wall is that the player has placed.</summary>
    float RoomAt(Vector3 p)
    {
        var room = float.PositiveInfinity;
        foreach (var wall in standing) room = MathF.Min(room, wall.To(p));
        return room;
    }

    /// <summary>Nobody stays in a wall that was set onto him.</summary>
    void StepAside(Zombie z)
    {
        for (var far = 0.1f; far < 2; far += 0.1f)
            for (var turn = 0; turn < 360; turn += 45)
            {
                var at = z.At + far * Ahead(turn);
                if (blocked[CellOf(at)] || RoomAt(at) < Shoulder) continue;
                z.At = at;
                SetDown(z);
                // What he was busy with is over there.
                if (Rooted(z.act)) (z.hunting, z.act) = (true, Do.Wander);
                return;
            }
    }

    void ForgetFields()
    {
        foreach (var field in fields.Values) spareFields.Push(field);
        fields.Clear();
        // The cell they were on their way to may be closed by now.
        foreach (var z in dead) z.fieldKey = -1;
    }

    /// <summary>
    /// For each cell the number of steps to a goal. A house or a wall can be a goal too: the way leads to its nearest side. Who
    /// stands too near to water is led away from it first.
    /// </summary>
    int[] FieldTo(int goal)
    {
        if (fields.TryGetValue(goal, out var field)) return field;
        if (fields.Count >= MostFields) ForgetFields();
        field = spareFields.Count > 0 ? spareFields.Pop() : new int[N * N];
        Array.Fill(field, Unreached);
        field[goal] = 0;
        queue[0] = goal;
        int first = 0, count = 1, edges = 0;
        var inside = NoWay(goal);
        while (first < count)
        {
            int cell = queue[first++], steps = field[cell] + 1;
            // Out of a house through all its cells, until one is open
            var leaving = inside && NoWay(cell);
            for (var side = 0; side < 4; side++)
            {
                if (Beside(cell, side) is var next && (next < 0 || field[next] != Unreached)) continue;
                if (!NoWay(next)) inside = false;
                else if (!leaving || !inside)
                {
                    if (!Closed(next) && edges < edge.Length) edge[edges++] = next;
                    continue;
                }
                field[next] = steps;
                queue[count++] = next;
            }
        }

        // The banks that the way avoids
        count = 0;
        for (var n = 0; n < edges; n++)
        {
            if (field[edge[n]] != Unreached) continue;
            field[edge[n]] = Outside;
            queue[count++] = edge[n];
        }
        for (first = 0; first < count; first++)
        {
            var cell = queue[first];
            for (var side = 0; side < 4; side++)
            {
                if (Beside(cell, side) is var next && (next < 0 || field[next] != Unreached || Closed(next))) continue;
                field[next] = field[cell] + 1;
                queue[count++] = next;
            }
        }
        return fields[goal] = field;
    }

    /// <summary>One of the four neighbours of a cell, or −1 beyond the map.</summary>
    static int Beside(int cell, int side) => side switch
    {
        0 => cell % N == 0 ? -1 : cell - 1,
        1 => cell % N == N - 1 ? -1 : cell + 1,
        2 => cell < N ? -1 : cell - N,
        _ => cell >= N * (N - 1) ? -1 : cell + N,
    };

    /// <summary>Where to go next on the way to a place beside a goal; false where no way leads there.</summary>
    bool Step(Zombie z, Vector3 goal, Vector3 place)
    {
        var key = CellOf(goal);
        if (z.fieldKey == key && Vector3.DistanceSquared(Flat(z.target), Flat(z.At)) > 0.0025f) return true;
        var field = FieldTo(key);
        int here = Start(z), cell = CellOf(z.At);
        // The way to a wall may lead through the cells of others.
        if (field[cell] < field[here]) here = cell;
        var best = field[here];
        if (best <= 1 || best < 4 && Sees(z, place)) z.target = place;
        else if (here != cell) z.target = Middle(here);
        else
        {
            var next = -1;
            for (var side = 0; side < 4; side++)
                if (Beside(here, side) is >= 0 and var k && field[k] < best) (best, next) = (field[k], k);
            if (next < 0) return false;
            z.target = Past(Cell(next % N, next / N, rng));
            rng.Next();
        }
        z.fieldKey = key;
        return true;
    }

    /// <summary>Nothing stands between somebody and a place.</summary>
    bool Sees(Zombie z, Vector3 place)
    {
        var open = z.open;
        return Vector3.DistanceSquared(Reach(z.At, place, ref open), Flat(place)) < 0.0001f;
    }

    /// <summary>How far a straight way leads before a wall or a bank.</summary>
    Vector3 Reach(Vector3 from, Vector3 to, ref int open)
    {
        const float Stride = 0.05f;
        var at = Flat(from);
        var way = Flat(to) - at;
        var steps = (int)(way.Length() / Stride) + 1;
        for (var n = 0; n < steps; n++)
        {
            var next = at + way / steps;
            if (blocked[CellOf(next)] || Barred(open, at, next) || Past(next) != next) break;
            at = next;
            if (!Closed(CellOf(at))) open = CellOf(at);
        }
        return at;
    }

    /// <summary>Sends a road walker on: mostly ahead, sometimes around a corner, back only at a dead end.</summary>
    void NextCell(Zombie z, Noise.Rng r)
    {
        var f = Ahead(z.yaw);
        var best = -9f;
        var (i, j) = (0, 0);
        // Who stands near water already may leave it.
        var dry = !shun[z.ci + N * z.cj];
        foreach (var (di, dj) in WastelandRoads.around)
        {
            int ci = z.ci + di, cj = z.cj + dj;
            if (!WastelandRoads.IsRoad(ci, cj) || walled[ci + N * cj] || dry && shun[ci + N * cj]) continue;
            var score = f.X * di + f.Z * dj + 1.4f * r.Next();
            if (score > best) (best, i, j) = (score, di, dj);
        }
        if (best == -9)
        {
            z.target = z.At;
            return;
        }
        z.ci += i;
        z.cj += j;
        z.target = Cell(z.ci, z.cj, r);
    }

    T Pick<T>(List<T> from) => from[(int)(rng.Next() * from.Count) % from.Count];

    void NewPackGoals()
    {
        packTime = Now + Watch;
        // Not where a house or a barrier stands by now
        if (PickRoad(ref rng) is >= 0 and var k) partyAt = Middle(k);
        for (var j = 0; j < Packs; j++)
        {
            var u = rng.Next();
            packFire[j] = true;
            if (Now < siegeEnd) packGoal[j] = besieged;
            else if (u < 0.7f && handFires.Count > 0) packGoal[j] = Pick(handFires);
            else if (u < 0.15f && WastelandDressing.Fires.Count > 0) packGoal[j] = Pick(WastelandDressing.Fires);
            else
            {
                packFire[j] = false;
                packGoal[j] = FindFront(j);
            }
        }
    }

    /// <summary>Sends a pack elsewhere whose goal lies in a new house or at new water.</summary>
    void MovePackGoals()
    {
        for (var j = 0; j < Packs; j++)
            if (!packFire[j] && NoWay(CellOf(packGoal[j]))) packGoal[j] = FindFront(j);
    }

    /// <summary>
    /// Somewhere along the front of a house: near to what the player looks at, for a large town has more streets than they
    /// could fill, on a main road if there is one, and as far from the other packs as some tries find.
    /// </summary>
    Vector3 FindFront(int pack)
    {
        var (found, best) = (packGoal[pack], 0f);
        var view = Scene.MainCamera?.Object.Get<IslandCamera>()?.target ?? default;
        var lots = WastelandTown.Lots;
        for (var n = 0; n < 100 && lots.Count > 0; n++)
        {
            var lot = Pick(lots);
            if (!Front(lot, 0.05f, out var at, out var f)) continue;
            var along = new Vector3(f.Z, 0, -f.X);
            at += along * ((rng.Next() - 0.5f) * MathF.Abs(Vector3.Dot(lot.size, along)));
            if (NoWay(CellOf(at))) continue;
            float gap = N;
            for (var other = 0; other < pack; other++) gap = MathF.Min(gap, Vector3.Distance(at, packGoal[other]));
            int k = CellOf(at), i = k % N, j = k / N;
            if (WastelandRoads.Road(world, i, j) && WastelandRoads.ClassOf(i, j) == WastelandRoads.Class.Main) gap += N;
            if (Vector3.Distance(at, view) < 20) gap += 2 * N;
            if (gap > best) (found, best) = (at, gap);
        }
        return found;
    }

    /// <summary>What draws somebody now: a call, or at night the goal of his pack.</summary>
    /// <param name="warm">A fire or a flare, which is only looked at.</param>
    bool GoalOf(Zombie z, float blood, out Vector3 goal, out bool warm)
    {
        (goal, warm) = (default, false);
        z.followsFlare = false;
        if (z.act is not (Do.Wander or Do.Sway or Do.Sit or Do.Rummage or Do.Bang)) return false;
        var nearest = float.PositiveInfinity;
        foreach (var call in alerts)
        {
            var d = Vector3.Distance(call.At, z.At);
            // It reaches one after the other. Who follows it does so too while the way leads around a house, and while a siren is silent.
            var reached = d < call.Radius && Now < call.Until && Now - call.Since >= 0.1f + 1.3f * z.phase + 0.05f * d;
            if (d >= nearest || !reached && call.At != z.heard) continue;
            (nearest, goal) = (d, call.At);
            warm = z.followsFlare = call.Flare;
        }
        z.heard = nearest < float.PositiveInfinity ? goal : null;
        if (nearest == float.PositiveInfinity)
        {
            var pack = (int)(z.seed * Packs) % Packs;
            // The horde shares one seed, and would be one pack.
            if (z.horde) pack = (int)(z.phase * Packs) % Packs;
            if (blood < 0.6f || packGoal[pack] == default) return false;
            (goal, warm) = (packGoal[pack], packFire[pack]);
        }
        if (!z.followsFlare && shun[CellOf(goal)]) return false;
        if (FieldTo(CellOf(goal))[Start(z)] != Unreached)
        {
            z.wall = null;
            return true;
        }

        // Shut out: by walls that can be battered, or for good
        (warm, z.followsFlare) = (false, false);
        if (z.wall is not { } before || WallAt(before) is null)
        {
            (z.wall, nearest) = (null, float.PositiveInfinity);
            foreach (var wall in standing)
            {
                var at = new Vector3(wall.At.X, z.At.Y, wall.At.Y);
                if (Vector3.Distance(at, z.At) is var d && d < nearest) (nearest, z.wall) = (d, at);
            }
        }
        goal = z.wall ?? default;
        return z.wall is not null;
    }
}
