namespace Reedhaven;

/// <summary>Paths that are drawn by hand.</summary>
public sealed partial class LabPaths(BuildLab lab) : LabTopic(lab)
{
    /// <summary>So many squares a text may hold.</summary>
    const int Most = 200_000;

    /// <summary>The kinds of paving, as they are numbered in texts.</summary>
    public static readonly string[] PathStyles = ["石板", "弹石", "方砖", "乱石", "土路"];

    readonly PathGrid grid = new();
    Vector2? last;

    /// <summary>When the newest paths were laid; what they bring forth grows from then on.</summary>
    float laid;

    /// <summary>Width and paving of the next stroke.</summary>
    public float pathWidth = 0.24f;
    public int pathBrush;

    /// <summary>Whether a path lies at a point.</summary>
    public bool Paved(Vector2 p) => grid[PathGrid.At(p.X), PathGrid.At(p.Y)] >= 0;

    /// <summary>The paving at a point, or right beside it.</summary>
    public int KindNear(Vector2 p)
    {
        var (i, j) = (PathGrid.At(p.X), PathGrid.At(p.Y));
        for (var n = 0; n < 9; n++)
        {
            var (a, b) = (i + (n + 1) % 3 - 1, j + (n / 3 + 1) % 3 - 1);
            if (grid[a, b] is >= 0 and var kind || landings.TryGetValue((a, b), out kind)) return kind;
        }
        return -1;
    }

    /// <summary>Calls for all squares among some that are paved on the ground.</summary>
    public void OnGround(int i0, int j0, int i1, int j1, Action<int, int> pave)
    {
        foreach (var (i, j) in grid.Paved(i0, j0, i1, j1))
            if (OnGround(i, j)) pave(i, j);
        foreach (var (i, j) in landings.Keys)
            if (i >= i0 && i < i1 && j >= j0 && j < j1) pave(i, j);
    }

    /// <summary>Adds all squares on which one walks, on the ground, on planks or on bridges.</summary>
    public void AddPaved(List<(int I, int J)> squares)
    {
        foreach (var square in grid.Paved()) squares.Add(square);
        squares.AddRange(landings.Keys);
    }

    /// <summary>The paved squares whose middle may lie within a distance of a point.</summary>
    public PathGrid.Enumerator Around(Vector2 p, float reach) => grid.Around(p, reach);

    public override bool Press(in LabPointer at)
    {
        if (Lab.mode is not (BuildLab.Mode.Path or BuildLab.Mode.Erase) || at.Ground is not { } q) return false;
        last = q;
        Begin();
        Paint(q, q, Erases(at));
        return true;
    }

    public override void Hold(in LabPointer at)
    {
        if (at.Ground is not { } q || last is not { } from || q == from) return;
        Paint(from, q, Erases(at));
        BuildSfx.Stroke(Erases(at) ? "unbuild" : "path");
        last = q;
    }

    public override void Release()
    {
        last = null;
        Repaint();
    }

    bool Erases(in LabPointer at) => at.Shift || Lab.mode == BuildLab.Mode.Erase;

    /// <summary>Paves the ground along a line, or clears it. Houses of the town are left alone.</summary>
    public void Paint(Vector2 a, Vector2 b, bool erase)
    {
        var r = pathWidth * (erase ? 0.75f : 0.5f);
        var n = Math.Max(1, Maths.Ceil(Vector2.Distance(a, b) / 0.03f));
        var changed = false;
        for (var step = 0; step <= n; step++)
        {
            var q = Vector2.Lerp(a, b, step / (float)n);
            for (var j = PathGrid.At(q.Y - r); j <= PathGrid.At(q.Y + r); j++)
                for (var i = PathGrid.At(q.X - r); i <= PathGrid.At(q.X + r); i++)
                {
                    var p = PathGrid.Centre(i, j);
                    if (Vector2.Distance(p, q) > r || !erase && !Open(p)) continue;
                    if (!erase && Crosses(p)) continue;
                    changed |= Pave(i, j, erase ? -1 : pathBrush);
                }
        }
        if (!changed) return;
        laid = (float)Clock.SceneTime;
        Lab.history.Changed();
    }

    /// <summary>Whether a path may lie at a point: on open ground, over water, but not where the town stands.</summary>
    bool Open(Vector2 p) => Lab.Classify(p) != 2 || Lab.IsWater(p);

    bool Pave(int i, int j, int kind)
    {
        if (!grid.Set(i, j, kind)) return false;
        Touch(i, j);
        return true;
    }

    public override void Save(BuildLab.SaveAll all)
    {
        var (path, styles) = (new List<long>(), new List<int>());
        foreach (var (i, j) in grid.Paved())
        {
            path.Add(PathGrid.Key(i, j));
            styles.Add(grid[i, j]);
        }
        all.path = [.. path];
        if (styles.Exists(static s => s > 0)) all.pathStyle = [.. styles];
    }

    public override void Load(BuildLab.SaveAll all, float born)
    {
        laid = born;
        var stored = new PathGrid();
        for (var n = 0; n < Math.Min(all.path.Length, Most); n++)
            stored.Set((int)(all.path[n] >> 32), (int)all.path[n], all.pathStyle.ElementAtOrDefault(n));
        foreach (var (i, j) in grid.Paved())
            if (stored[i, j] < 0) Pave(i, j, -1);
        foreach (var (i, j) in stored.Paved()) Pave(i, j, stored[i, j]);
    }

    public override void Clear(HashSet<int> cells)
    {
        foreach (var (i, j) in grid.Paved()) Clear(cells, PathGrid.Centre(i, j));
    }

    public override void Mark(LabMask mask)
    {
        // Squares that follow each other in a column are marked as one.
        var (column, from, to) = (int.MinValue, 0, 0);
        foreach (var (i, j) in grid.Paved())
        {
            if (i == column && j == to + 1)
            {
                to = j;
                continue;
            }
            MarkRun();
            (column, from, to) = (i, j, j);
        }
        MarkRun();
        MarkLandings(mask);

        // The grass beside a path is mown.
        void MarkRun()
        {
            if (column == int.MinValue) return;
            var (middle, half) = ((PathGrid.Centre(column, from) + PathGrid.Centre(column, to)) / 2, new Vector2(0, (to - from) * PathGrid.Cell / 2));
            mask.Mark(middle, 0, half + new Vector2(0.1975f), 150);
            mask.Mark(middle, 0, half + new Vector2(0.0625f), 255);
        }
    }

    /// <summary>A cell of the map can be walked when a fifth of it is paved.</summary>
    public override void AddWalkCells(Dictionary<int, Vector3> spots)
    {
        var paved = new Dictionary<int, (Vector2 Sum, int Count)>();
        foreach (var (i, j) in grid.Paved())
        {
            var p = PathGrid.Centre(i, j);
            var cell = Grid.Cell(p.X) + Grid.N * Grid.Cell(p.Y);
            if (Lab.houses.CellsAt(cell) is not null) continue;
            var (sum, count) = paved.GetValueOrDefault(cell);
            paved[cell] = (sum + p, count + 1);
        }
        foreach (var (cell, (sum, count)) in paved)
            if (count >= 36) spots[cell] = new Vector3(sum.X / count, 0, sum.Y / count);
    }
}
