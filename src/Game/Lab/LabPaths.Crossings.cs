namespace Reedhaven;

// The bridges of the paths
public sealed partial class LabPaths
{
    /// <summary>So begin their names in the sheet of all bridges, which keeps their kinds and how often they were drawn anew.</summary>
    public const string Slots = "lab:";

    /// <summary>A bridge that stands, and all that it was built from.</summary>
    sealed class Bridge(Bridges.Plan plan, SceneObject go)
    {
        public Bridges.Plan plan = plan;
        public readonly SceneObject go = go;

        /// <summary>The squares of the path that it replaces.</summary>
        public List<(int I, int J)> squares = [];
        public long print;
        public float born;
        public List<Houses.Placed> placed = [];

        /// <summary>It stood when the running stroke began, which has gone over these places along it.</summary>
        public bool old;
        public readonly HashSet<int> crossed = [];
    }

    readonly List<Bridge> bridges = [];

    /// <summary>All squares that lie on planks or belong to bridges, each with its stretch.</summary>
    Dictionary<(int I, int J), LabCrossings.Stretch> afloat = [];

    /// <summary>Squares that nobody painted but that are paved from the end of a bridge to where its path begins, each with its paving.</summary>
    readonly Dictionary<(int I, int J), int> landings = [];

    int seenWorld = -1, seenPlaced = -1;

    /// <summary>The bridges of which the rest of the town has been told.</summary>
    string told = "";

    /// <summary>Whether a square is paved on the ground, not on planks or a bridge.</summary>
    public bool OnGround(int i, int j)
    {
        if (afloat.ContainsKey((i, j))) return false;
        var p = PathGrid.Centre(i, j);
        foreach (var b in bridges)
            if (Spans(b.plan, p) < b.plan.FootWidth) return false;
        return !LabCrossings.Bridged(Lab, p);
    }

    /// <summary>The height at which one stands on a path, if there is one; bridges know their own.</summary>
    public float? Floor(Vector3 p)
    {
        var (i, j) = (PathGrid.At(p.X), PathGrid.At(p.Z));
        if (grid[i, j] < 0) return null;
        if (!afloat.TryGetValue((i, j), out var stretch)) return LabPaving.Floor(Lab.island.Terrain, new Vector2(p.X, p.Z));
        return stretch.Bridge is null ? LabPlanks.Deck : null;
    }

    /// <summary>Plans all bridges anew, and builds those that differ.</summary>
    void PlanBridges(float now)
    {
        var (w, terrain) = (Lab.island.World, Lab.island.Terrain);
        seenWorld = w.Version;
        var gone = bridges.ToList();
        bridges.Clear();
        var stretches = FindStretches();
        foreach (var stretch in stretches)
        {
            if (stretch.Bridge is not { } plan) continue;
            var squares = stretch.Squares;
            // A bridge that only grew longer or wider stays the same one.
            var bridge = gone.Find(b => b.plan.slot == plan.slot) ?? gone.Find(b => squares.Exists(s => afloat.TryGetValue(s, out var old) && old.Bridge == b.plan));
            if (bridge is null)
            {
                bridge = new Bridge(plan, new SceneObject("Lab Crossing", Lab.Object)) { born = laid };
                if (now - laid < 1) BuildSfx.Play("stone", plan.S, 1, 0.06f);
            }
            else gone.Remove(bridge);
            bridges.Add(bridge);
            var print = Bridges.Print(w, terrain, plan);
            var same = print == bridge.print && squares.Count == bridge.squares.Count;
            if (!same) TouchAround(bridge);
            (bridge.plan, bridge.squares) = (plan, squares);
            if (same) continue;
            TouchAround(bridge);
            if (print == bridge.print) continue;
            bridge.print = print;
            var P = LabMeshes.NewParts(Lab.island);
            Bridges.BuildOne(w, terrain, P, plan);
            LabMeshes.Fill(Lab.island, bridge.go, P);
            foreach (var placed in bridge.placed) Lab.island.Placed.Remove(placed);
            bridge.placed = P.placed;
            seenPlaced = -1;
        }
        foreach (var b in gone)
        {
            TouchAround(b);
            foreach (var placed in b.placed) Lab.island.Placed.Remove(placed);
            LabMeshes.Destroy(b.go);
            seenPlaced = -1;
        }

        Float(stretches);
        landings.Clear();
        foreach (var b in bridges)
        {
            Land(b.plan, -b.plan.FootReach, -1);
            Land(b.plan, b.plan.S + b.plan.FootReach, 1);
        }
        // What belongs to the world waits until the present is back.
        if (!Lab.Replaying) TellOfBridges(w);
    }

    /// <summary>Notes which squares lie on planks or belong to a bridge. Planks are laid anew when their way turns.</summary>
    void Float(List<LabCrossings.Stretch> stretches)
    {
        var before = afloat;
        afloat = [];
        foreach (var stretch in stretches)
        {
            if (stretch.Bridge is null && (!before.TryGetValue(stretch.Squares[0], out var old) || old.Bridge is not null || old.Way != stretch.Way)) Touch(stretch.Squares);
            foreach (var (i, j) in stretch.Squares)
                if (stretch.Bridge is not { } plan || float.IsFinite(Spans(plan, PathGrid.Centre(i, j)))) afloat[(i, j)] = stretch;
        }
    }

    /// <summary>Lists the bridges for the rest of the town: landings, walkers and walkways go by that.</summary>
    void TellOfBridges(World w)
    {
        var free = Bridges.Of(w).Free;
        free.Clear();
        foreach (var b in bridges) free.Add(b.plan);
        var names = string.Join(';', bridges.Select(static b => $"{b.plan.slot}/{b.plan.S}/{b.plan.covered}/{b.plan.flat}"));
        if (names == told) return;
        told = names;
        w.HousesChanged();
        seenWorld = w.Version;
    }

    /// <summary>Joins one end of a bridge to its path, which a hand draws less straight than the bridge is.</summary>
    void Land(Bridges.Plan b, float x, int way)
    {
        const float reach = 0.8f, half = 0.11f;
        var local = b.F.Point(new Vector3(x, 0, 0));
        var end = new Vector2(local.X, local.Z);
        var (least, nearest) = (reach, default((int I, int J)?));
        foreach (var (i, j) in Around(end, reach))
        {
            var p = PathGrid.Centre(i, j);
            if (way * (b.inv.Point(new Vector3(p.X, 0, p.Y)).X - x) < 0.15f || !OnGround(i, j)) continue;
            if (Vector2.Distance(p, end) is var far && far < least) (least, nearest) = (far, (i, j));
        }
        if (nearest is not { } path) return;
        var (to, kind) = (PathGrid.Centre(path.I, path.J), grid[path.I, path.J]);
        for (var t = 0f; t <= 1; t += 0.1f)
        {
            var q = Vector2.Lerp(end, to, t);
            for (var j = PathGrid.At(q.Y - half); j <= PathGrid.At(q.Y + half); j++)
                for (var i = PathGrid.At(q.X - half); i <= PathGrid.At(q.X + half); i++)
                    if (grid[i, j] < 0 && Vector2.Distance(PathGrid.Centre(i, j), q) <= half) landings[(i, j)] = kind;
        }
    }

    /// <summary>Lays the planks of a tile.</summary>
    void LayPlanks(GeoBuilder g, Tile tile)
    {
        var here = new Dictionary<LabCrossings.Stretch, SoftField>();
        foreach (var (i, j) in grid.Paved(tile.I - Margin - 2, tile.J - Margin - 2, tile.I + TileSide + Margin + 2, tile.J + TileSide + Margin + 2))
        {
            if (!afloat.TryGetValue((i, j), out var stretch) || stretch.Bridge is not null) continue;
            if (!here.TryGetValue(stretch, out var field)) here[stretch] = field = new SoftField(tile.I - Margin, tile.J - Margin, TileSide + 2 * Margin);
            field.Add(i, j);
        }
        foreach (var (stretch, field) in here) LabPlanks.Lay(Lab.island.Terrain, g, field, stretch.Way, tile.I, tile.J);
    }

    void Touch(List<(int I, int J)> squares)
    {
        foreach (var (i, j) in squares) Touch(i, j);
    }

    void TouchAround(Bridge b)
    {
        Touch(b.squares);
        foreach (var end in (ReadOnlySpan<float>)[-b.plan.FootReach, b.plan.S + b.plan.FootReach])
        {
            var p = b.plan.F.Point(new Vector3(end, 0, 0));
            Touch(PathGrid.At(p.X), PathGrid.At(p.Z));
        }
    }

    /// <summary>The island lists its buildings anew whenever it was built again.</summary>
    void ListBridges()
    {
        var island = Lab.island;
        if (island.PlacedRevision == seenPlaced) return;
        var missing = bridges.SelectMany(static b => b.placed).Except(island.Placed).ToList();
        if (missing.Count > 0 || seenPlaced < 0)
        {
            island.Placed.AddRange(missing);
            island.PlacedChanged();
        }
        seenPlaced = island.PlacedRevision;
    }

    /// <summary>What is painted from now on belongs to one stroke, until the release.</summary>
    public void Begin()
    {
        foreach (var b in bridges)
        {
            b.old = true;
            b.crossed.Clear();
        }
    }

    /// <summary>Notes where the stroke goes over a bridge. It widens one only with a broader brush, for no hand meets the same line twice.</summary>
    bool Crosses(Vector2 p)
    {
        foreach (var b in bridges)
        {
            if (!b.old) continue;
            var at = b.plan.inv.Point(new Vector3(p.X, 0, p.Y));
            if (at.X < 0 || at.X > b.plan.S || MathF.Abs(at.Z) > b.plan.hw + 0.2f) continue;
            b.crossed.Add(PathGrid.At(at.X));
            if (pathWidth / 2 < b.plan.hw + 0.05f) return true;
        }
        return false;
    }

    /// <summary>Draws those bridges anew over most of which the stroke has gone.</summary>
    void Repaint()
    {
        if (!bridges.Exists(Again)) return;
        var w = Lab.island.World;
        var newest = w.NewestStep;
        Lab.history.Keep();
        Animate((float)Clock.SceneTime);
        var joins = w.NewestStep != newest;
        foreach (var b in bridges)
        {
            if (!Again(b)) continue;
            b.crossed.Clear();
            // Chance may bring the same kind again; then it is asked once more.
            for (var n = 0; n < 6; n++)
            {
                w.Reseed(new() { [Bridges.Key] = [b.plan.slot] }, joins);
                joins = true;
                if (FindStretches().Find(s => s.Bridge?.slot == b.plan.slot)?.Bridge is not { } next || Look(next) != Look(b.plan)) break;
            }
        }

        static bool Again(Bridge b) => 2 * b.crossed.Count * PathGrid.Cell > b.plan.S;
        static (string, Bridges.Variant) Look(Bridges.Plan p) => (Bridges.KindName(p), p.variant);
    }

    /// <summary>How far beside the middle of a bridge a point lies, infinitely far where it lies beyond its feet.</summary>
    static float Spans(Bridges.Plan b, Vector2 p)
    {
        var at = b.inv.Point(new Vector3(p.X, 0, p.Y));
        var reach = b.FootReach - PathGrid.Cell / 2;
        return -reach < at.X && at.X < b.S + reach ? MathF.Abs(at.Z) : float.PositiveInfinity;
    }

    List<LabCrossings.Stretch> FindStretches()
    {
        var wet = new HashSet<(int I, int J)>();
        foreach (var tile in tiles)
            if (tile is not null) wet.UnionWith(tile.wet);
        return wet.Count > 0 ? LabCrossings.Find(Lab, grid, wet) : [];
    }

    /// <summary>Bridges are paved at both ends.</summary>
    void MarkLandings(LabMask mask)
    {
        foreach (var b in bridges)
        {
            var middle = b.plan.F.Point(new Vector3(b.plan.S / 2f, 0, 0));
            var way = b.plan.F.Vector(Vector3.UnitX);
            mask.Mark(new Vector2(middle.X, middle.Z), -MathF.Atan2(way.Z, way.X) * Maths.Degrees, new Vector2(b.plan.S / 2f + b.plan.FootReach, b.plan.FootWidth), 255);
        }
    }

    /// <summary>The ground that bridges take up.</summary>
    public void AddCrossings(List<LabGarden.HouseBox> obstacles)
    {
        foreach (var b in bridges)
        {
            var (from, to) = Bridges.Reach(b.plan);
            var (middle, way) = (b.plan.F.Point(new Vector3((from + to) / 2, 0, 0)), b.plan.F.Vector(Vector3.UnitX));
            obstacles.Add(new(new Vector2(middle.X, middle.Z), -MathF.Atan2(way.Z, way.X) * Maths.Degrees, to - from, 2 * b.plan.hw + 0.1f, []));
        }
    }

    public override void AddLifeKey(ref BuildLab.KeyBuilder key)
    {
        foreach (var b in bridges) key.Add((ulong)b.print);
    }

    public override void AddLife(LabLife life)
    {
        foreach (var b in bridges) life.AddPoints(b.go);
    }
}
