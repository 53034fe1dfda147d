namespace Reedhaven;

/// <summary>Walls and fences that were drawn by hand, and the houses that grew on closed lines.</summary>
public sealed partial class LabWalls(BuildLab lab) : LabThings<BuildLab.LabWall>(lab)
{
    /// <summary>Points of one wall, and its bays whose window may be shut.</summary>
    const int MostPoints = 10_000;

    public BuildLab.LabWall AddWall()
    {
        var w = new BuildLab.LabWall { born = (float)Clock.SceneTime };
        w.spec.seed = Lab.history.NextSeed(6151);
        built.Add(w);
        return w;
    }

    /// <summary>The nearest wall that is closer to a point than the reach.</summary>
    public BuildLab.LabWall? PickWall(Vector2 at, float reach)
    {
        BuildLab.LabWall? found = null;
        foreach (var w in built)
        {
            if (!w.Alive || w.spec.DistanceTo(at) is var far && far >= reach) continue;
            (found, reach) = (w, far);
        }
        return found;
    }

    /// <summary>An older wall along which most of a new one runs.</summary>
    public BuildLab.LabWall? Traced(BuildLab.LabWall drawn)
    {
        var length = drawn.spec.Length;
        return built.Find(w =>
        {
            if (w == drawn || !w.Alive || w.spec.pts.Count < 2) return false;
            int count = 0, near = 0;
            var along = new LabWallSpec.Walk(drawn.spec.pts);
            for (; count * 0.05f <= length; count++)
                if (w.spec.DistanceTo(along.At(count * 0.05f).at) < 0.08f) near++;
            return near >= 0.7f * count;
        });
    }

    /// <summary>Drops points that lie within a tolerance of the line between their neighbours.</summary>
    public static List<Vector2> Simplify(List<Vector2> pts, float tol)
    {
        if (pts.Count < 3) return [.. pts];
        var keep = new bool[pts.Count];
        keep[0] = keep[^1] = true;
        var open = new Stack<(int, int)>([(0, pts.Count - 1)]);
        while (open.TryPop(out var run))
        {
            var ((a, b), most, at) = (run, 0f, -1);
            for (var i = a + 1; i < b; i++)
                if (LabWallSpec.Distance(pts[i], pts[a], pts[b]) is var far && far > most) (most, at) = (far, i);
            if (most <= tol) continue;
            keep[at] = true;
            open.Push((a, at));
            open.Push((at, b));
        }
        return [.. pts.Where((_, i) => keep[i])];
    }

    /// <summary>Half of the sum over the corners: the area of a closed line that runs counter-clockwise.</summary>
    public static float Area(List<Vector2> ring)
    {
        var sum = 0f;
        for (var i = 0; i < ring.Count; i++)
        {
            var (a, b) = (ring[i], ring[(i + 1) % ring.Count]);
            sum += a.X * b.Y - b.X * a.Y;
        }
        return sum / 2;
    }

    /// <summary>The cells of land under a closed line: those of whose nine points more than three lie inside.</summary>
    public static List<int> CellsUnder(World w, List<Vector2> ring)
    {
        var cells = new List<int>();
        if (ring.Count < 3) return cells;
        var (low, high) = Loops.Box(ring);
        for (var j = Grid.Cell(low.Y); j <= Grid.Cell(high.Y); j++)
            for (var i = Grid.Cell(low.X); i <= Grid.Cell(high.X); i++)
            {
                if (!w.Inside(i, j) || w.G(i, j) != Ground.Land) continue;
                var inside = 0;
                for (var n = 0; n < 9; n++)
                    if (Houses.Inside(ring, new Vector2(Grid.CellX(i) + (n % 3 - 1) * 0.33f, Grid.CellZ(j) + (n / 3 - 1) * 0.33f))) inside++;
                if (inside > 3) cells.Add(i + Grid.N * j);
            }
        return cells;
    }

    /// <summary>A line can no longer stand where it could not be drawn.</summary>
    public override void GiveWay(World w)
    {
        base.GiveWay(w);
        foreach (var wall in Standing.ToArray())
            if (!wall.spec.closed && Blocked(wall.spec)) Demolish(wall);
    }

    public override void Clear(HashSet<int> cells)
    {
        foreach (var w in Standing)
        {
            var (length, along) = (w.spec.Length, new LabWallSpec.Walk(w.spec.pts));
            for (var at = 0f; at < length; at += 0.1f) Clear(cells, along.At(at).at);
        }
    }

    /// <summary>Whether a line meets water or a painted building.</summary>
    bool Blocked(LabWallSpec s)
    {
        if (!Lab.Main) return false;
        var (length, along) = (s.Length, new LabWallSpec.Walk(s.pts));
        for (var at = 0f; at < length + 0.2f; at += 0.2f)
            if (Lab.Classify(along.At(at).at) == 2) return true;
        return false;
    }

    /// <summary>The middle of a wall that is chosen.</summary>
    public Vector2? Middle(BuildLab.LabWall? w) => w is not { Alive: true, spec.pts: { Count: > 0 } pts } ? null : Mean(pts);

    static Vector2 Mean(List<Vector2> pts)
    {
        var sum = Vector2.Zero;
        foreach (var p in pts) sum += p;
        return pts.Count == 0 ? sum : sum / pts.Count;
    }

    // The stored form

    public override void Save(BuildLab.SaveAll all)
    {
        foreach (var w in Standing)
        {
            var s = w.spec;
            if (s.pts.Count < 2) continue;
            all.walls.Add(new BuildLab.SaveWall
            {
                xs = [.. s.pts.Select(static p => p.X)], zs = [.. s.pts.Select(static p => p.Y)], height = s.height, tint = s.tint,
                seed = s.seed, closed = s.closed, noRoof = !s.roof, cells = [.. w.cells], noWindow = [.. s.noWindow], pitch = s.pitch,
            });
        }
    }

    public override void Load(BuildLab.SaveAll all, float born) =>
        Follow(Uncrowded(all.walls.Select(s => Read(s, born)).Where(static w => w.spec.pts.Count > 1), static w => w.spec.pts[0]));

    protected override BuildLab.KeyHash Sig(BuildLab.LabWall w)
    {
        var key = BuildLab.KeyBuilder.Start();
        foreach (var p in w.spec.pts) key.Add(p, 1000);
        key.Add(w.spec.height, 1000);
        key.Add(w.spec.closed);
        return key.Build();
    }

    protected override void Redesign(BuildLab.LabWall standing, BuildLab.LabWall stored)
    {
        stored.spec.gates = standing.spec.gates;
        standing.spec = stored.spec;
    }

    static BuildLab.LabWall Read(BuildLab.SaveWall s, float born)
    {
        var w = new BuildLab.LabWall { born = born, roofBorn = born };
        var t = w.spec;
        (t.seed, t.tint, t.roof) = (s.seed, s.tint, !s.noRoof);
        // On the rim lies only what was written beyond it, or was no number.
        t.pts.AddRange(s.xs.Zip(s.zs, static (x, z) => new Vector2(x, z)).Where(static p => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y)) < Grid.N / 2).Take(MostPoints));
        t.closed = s.closed && t.pts.Count > 3;
        if (t.closed) w.cells = CellsIn(s.cells);
        t.height = t.closed ? MathF.Max(s.height, 0.36f) : MathF.Min(s.height, 0.8f);
        t.pitch = s.pitch >= 0.35f ? s.pitch : 1;
        t.noWindow.AddRange(s.noWindow.Take(MostPoints));
        return w;
    }
}
