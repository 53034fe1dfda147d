namespace Reedhaven;

/// <summary>Things that stand one by one on cells of their own, and of which one may be chosen.</summary>
public abstract class LabThings<T>(BuildLab lab) : LabTopic(lab) where T : BuildLab.LabThing
{
    /// <summary>More than a map holds.</summary>
    protected const int Most = 4000;

    /// <summary>More than anybody sets on one cell.</summary>
    const int MostInCell = 100;

    /// <summary>In the order in which they were built. What dies stays until nothing is left to see.</summary>
    public readonly List<T> built = [];

    /// <summary>The chosen one.</summary>
    public T? sel;

    public IEnumerable<T> Standing => built.Where(static t => t.Alive);

    public override BuildLab.LabThing? Chosen => sel is { Alive: true } ? sel : null;

    public override bool Growing => built.Exists(static t => !t.Alive || Clock.SceneTime - t.born < LabGrowth.Settled);

    public override List<int>? CellsAt(int cell)
    {
        foreach (var t in built)
            if (t.Alive && t.cells.Contains(cell)) return t.cells;
        return null;
    }

    public override float? Distance(Ray ray) => Standing.Min(t => Distance(t, ray));

    public abstract float? Distance(T t, in Ray ray);

    public override void Claim(HashSet<int> cells)
    {
        foreach (var t in Standing) cells.UnionWith(t.cells);
    }

    public override void GiveWay(World w)
    {
        foreach (var t in Standing.ToArray())
            if (t.cells.Exists(k => w.feature[k] != (byte)Feature.Custom)) Demolish(t);
    }

    public void Demolish(T t)
    {
        if (!t.Alive) return;
        BuildSfx.Play("unbuild", 1, 1, 0.06f);
        t.dying = (float)Clock.SceneTime;
        t.cells = [];
        if (sel == t) sel = null;
        Lab.history.Changed();
    }

    /// <summary>Takes away a new thing that found no place. That leaves no trace in the history, not even in the count of seeds.</summary>
    protected void Refuse(T t, bool keepSeed = false)
    {
        if (!keepSeed) Lab.history.seeds--;
        (t.dying, t.cells) = ((float)Clock.SceneTime, []);
        if (sel == t) sel = null;
    }

    public override void Unpick() => sel = null;

    // What stands follows a text

    /// <summary>By this a thing is known again in another text.</summary>
    protected abstract BuildLab.KeyHash Sig(T t);

    /// <summary>Gives a thing that stands the design of its equal in a text.</summary>
    protected abstract void Redesign(T standing, T stored);

    /// <summary>Lets these things stand. What is here already keeps its objects and meshes, and the rest dies.</summary>
    protected void Follow(IEnumerable<T> stored)
    {
        var before = Standing.ToLookup(Sig);
        var chosen = sel;
        var stay = new HashSet<T>();
        var now = new List<T>();
        foreach (var t in stored.Take(Most))
        {
            if (before[Sig(t)].FirstOrDefault(o => !stay.Contains(o)) is { } same)
            {
                Redesign(same, t);
                same.cells = t.cells;
                stay.Add(same);
                now.Add(same);
            }
            else now.Add(t);
        }
        foreach (var t in built)
        {
            if (stay.Contains(t)) continue;
            if (t.Alive) t.dying = (float)Clock.SceneTime;
            now.Add(t);
        }
        built.Clear();
        built.AddRange(now);
        sel = chosen is null || stay.Contains(chosen) ? chosen : built.Find(t => t.Alive && t.Seed == chosen.Seed);
    }

    /// <summary>A text from elsewhere may hold thousands of things on one spot, each of which takes its time to build.</summary>
    protected static IEnumerable<T> Uncrowded(IEnumerable<T> stored, Func<T, Vector2> place)
    {
        var crowds = new Dictionary<(int, int), int>();
        foreach (var t in stored)
        {
            var at = place(t);
            var cell = (Grid.Cell(at.X), Grid.Cell(at.Y));
            crowds[cell] = crowds.GetValueOrDefault(cell) + 1;
            if (crowds[cell] <= MostInCell) yield return t;
        }
    }

    /// <summary>The cells of a text that exist.</summary>
    protected static List<int> CellsIn(int[] stored) => [.. stored.Where(static k => (uint)k < World.Cells).Distinct()];

    public override void AddLife(LabLife life)
    {
        foreach (var t in Standing)
            if (t.go is not null) life.AddPoints(t.go);
    }

    // What is shown of them

    public override void Animate(float now)
    {
        for (var n = built.Count - 1; n >= 0; n--)
        {
            var t = built[n];
            if (t.Alive)
            {
                Show(t, now);
                if (t.born <= t.heard || now - t.born >= 0.4f) continue;
                t.heard = t.born;
                Sound(t);
            }
            else if (Fall(t, now))
            {
                Clear(t);
                built.RemoveAt(n);
            }
        }
    }

    /// <summary>Builds what has changed of a thing, and no more, and shows how far it has grown.</summary>
    protected abstract void Show(T t, float now);

    /// <summary>What is heard when it appears.</summary>
    protected abstract void Sound(T t);

    /// <summary>Ends all that was shown of it.</summary>
    protected virtual void Clear(T t) => LabMeshes.Destroy(t.go);

    /// <summary>Shows how it goes; true when nothing is left to see.</summary>
    protected virtual bool Fall(T t, float now) => LabGrowth.Sink(t.go, t.dying, now);
}
