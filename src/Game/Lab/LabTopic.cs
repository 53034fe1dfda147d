namespace Reedhaven;

/// <summary>
/// Everything of one kind that is built in the lab: what stands, its part of the stored text, its cells, its meshes and its
/// gestures. To add a kind, write a class in this folder and name it in <see cref="BuildLab.topics"/>; it overrides only what
/// it needs. Nothing else writes to the world: a topic changes its own lists, and <see cref="LabHistory"/> does the rest.
/// </summary>
public abstract class LabTopic(BuildLab lab)
{
    protected BuildLab Lab => lab;

    /// <summary>Writes what stands. What is dying has gone already.</summary>
    public virtual void Save(BuildLab.SaveAll all) { }

    /// <summary>Makes what stands the same as a text. What is in both keeps its objects and meshes, the rest dies or grows.</summary>
    /// <param name="born">When all that is new counts as born.</param>
    public virtual void Load(BuildLab.SaveAll all, float born) { }

    /// <summary>Adds the cells on which its things stand.</summary>
    public virtual void Claim(HashSet<int> cells) { }

    /// <summary>Adds the cells whose trees would stand in its way.</summary>
    public virtual void Clear(HashSet<int> cells) { }

    /// <summary>Adds the cell of the map under a point, unless that is so near to its edge that no tree has its roots there.</summary>
    protected static void Clear(HashSet<int> cells, Vector2 p)
    {
        var (i, j) = (Grid.Cell(p.X), Grid.Cell(p.Y));
        if (i is < 0 or >= Grid.N || j is < 0 or >= Grid.N) return;
        if (MathF.Max(MathF.Abs(p.X - Grid.CellX(i)), MathF.Abs(p.Y - Grid.CellZ(j))) < 0.36f) cells.Add(i + Grid.N * j);
    }

    /// <summary>Adds the cells under a rectangle, turned by degrees. What stands beside the grid reaches into more than it owns.</summary>
    protected static void Clear(HashSet<int> cells, Vector2 c, float yaw, Vector2 half)
    {
        int n = Maths.Ceil(half.X / 0.15f), m = Maths.Ceil(half.Y / 0.15f);
        for (var j = -m; j <= m; j++)
            for (var i = -n; i <= n; i++) Clear(cells, c + LabHouses.Turned(half * new Vector2(i / (float)n, j / (float)m), yaw));
    }

    /// <summary>Takes down whatever has lost a cell to the brush.</summary>
    public virtual void GiveWay(World w) { }

    /// <summary>Marks where no grass may grow.</summary>
    public virtual void Mark(LabMask mask) { }

    /// <summary>Tells of each stretch of wall that stops whoever walks: its placement, and its length, height and thickness.</summary>
    public virtual void AddWalkWalls(Action<Matrix4x4, Vector3> add) { }

    /// <summary>Adds the cells of the map that it makes walkable, and where in them one walks.</summary>
    public virtual void AddWalkCells(Dictionary<int, Vector3> spots) { }

    /// <summary>The cells of the thing that stands on one.</summary>
    public virtual List<int>? CellsAt(int cell) => null;

    /// <summary>Moves what grows or dies, and builds each mesh whose key has changed.</summary>
    public virtual void Animate(float now) { }

    /// <summary>Something still grows or dies.</summary>
    public virtual bool Growing => false;

    /// <summary>What the town's life needs to know, and a key that changes with it.</summary>
    public virtual void AddLifeKey(ref BuildLab.KeyBuilder key) { }
    public virtual void AddLife(LabLife life) { }

    /// <summary>How far along a ray the nearest of its things is met.</summary>
    public virtual float? Distance(Ray ray) => null;

    /// <summary>Answers a press on the world; true when a gesture begins that is its own until the release.</summary>
    public virtual bool Press(in LabPointer at) => false;
    public virtual void Hold(in LabPointer at) { }
    public virtual void Release() { }

    /// <summary>What is chosen.</summary>
    public virtual BuildLab.LabThing? Chosen => null;

    /// <summary>Adds what can be set for the tool in hand and for what is chosen.</summary>
    public virtual void AddRows(LabRows rows) { }

    /// <summary>Another tool was taken: nothing is chosen any more.</summary>
    public virtual void Unpick() { }

    /// <summary>Delete was pressed.</summary>
    public virtual void Delete() { }

    /// <summary>Adds the middles of things that are chosen together.</summary>
    public virtual void AddMarks(List<Vector3> marks) { }

    /// <summary>The handles of what is chosen.</summary>
    public virtual void AddHandles(List<BuildLab.Handle> handles) { }
}
