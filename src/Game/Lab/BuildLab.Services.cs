namespace Reedhaven;

// What the rest of the game asks the lab
public sealed partial class BuildLab
{
    // Roofs and ridges on which birds perch, chimneys that smoke, and how often any of them has changed
    public static List<MeshRenderer> HandRoofs { get; } = [];
    public static List<(Vector3 from, Vector3 to)> HandRidges { get; } = [];
    public static List<Vector3> HandChimneys { get; } = [];
    public static int HandVersion { get; private set; }

    // How everything was built, once more
    public bool CanReplay => replay.CanStart;
    public bool Replaying => replay.Running;
    public float ReplayProgress => replay.Progress;
    public void Replay() => replay.Start();
    public void StopReplay() => replay.Stop();

    KeyHash? handKey;

    /// <summary>Lists anew what serves the town's life when some of it has changed and nothing still moves.</summary>
    void GatherLife()
    {
        var key = KeyBuilder.Start();
        foreach (var topic in topics)
        {
            if (topic.Growing) return;
            topic.AddLifeKey(ref key);
        }
        if (key.Build() is var now && now == handKey) return;
        handKey = now;
        var life = new LabLife();
        foreach (var topic in topics) topic.AddLife(life);
        Publish(life);
    }

    /// <summary>The lists outlive the scene, and the next one must not have perches in the air.</summary>
    void ForgetLife()
    {
        handKey = null;
        Publish(new LabLife());
    }

    void Publish(LabLife life)
    {
        HandRoofs.Clear();
        HandRoofs.AddRange(life.roofs);
        HandRidges.Clear();
        HandRidges.AddRange(life.ridges);
        HandChimneys.Clear();
        HandChimneys.AddRange(life.chimneys);
        HandVersion++;
        island.SetHandLamps(life.lamps);
        island.Object.Get<KitchenSmoke>()?.SetExtra(HandChimneys);
    }

    /// <summary>The cells of what stands on a cell, from all of which a walkway may set out.</summary>
    public List<int>? WalkwayAnchor(int cell) => houses.CellsAt(cell) ?? walls.CellsAt(cell);

    /// <summary>Adds the cells that paths make walkable.</summary>
    public void WalkCells(Dictionary<int, Vector3> spots)
    {
        foreach (var topic in topics) topic.AddWalkCells(spots);
    }

    /// <summary>Tells of each stretch of wall that stops whoever walks: its placement, and its length, height and thickness.</summary>
    public void CollectWalkWalls(Action<Matrix4x4, Vector3> add)
    {
        foreach (var topic in topics) topic.AddWalkWalls(add);
    }

    /// <summary>How far along a ray something is met that was built by hand.</summary>
    public float? Distance(Ray ray) => topics.Min(topic => topic.Distance(ray));

    /// <summary>The middle of what is chosen, which panels must not cover.</summary>
    public Vector2? FocusXZ => houses.sel?.c ?? pieces.sel?.c ?? walls.Middle(walls.sel) ?? garden.Middle ?? (ridges.sel is { } ridge ? LabRidges.Middle(ridge) : null);

    /// <summary>Every piece that stands: its name, middle and object, the cells under it, and for one that was placed freely whether it is lit and how high it hangs.</summary>
    public IEnumerable<(string id, Vector2 c, SceneObject go, List<int> cells, bool free, bool lit, float y)> HandProps() => pieces.Listed();

    /// <summary>Takes a piece of a ruined town over as one that was built by hand, and chooses it.</summary>
    public void Adopt(string id, Vector2 c, float yaw, float scale, float[]? look) => pieces.Adopt(id, c, yaw, scale, look);

    /// <summary>Makes a house of the town one that is built by hand, and chooses it.</summary>
    public void Adopt(Houses.Placed p, HouseSpec spec) => houses.Adopt(p, spec);

    // Asked by the camera while single pieces are placed from near by
    public bool CloseUp => pieces.CloseUp;
    public float FloorY(Vector3 at) => GroundAt(new Vector2(at.X, at.Z));
    public float FocusY(Vector3 target) => pieces.FocusY(target);

    /// <summary>The ground under what is built; over water it is as high as painted land.</summary>
    public float GroundAt(Vector2 p) => MathF.Max(Grid.LandH, island.Terrain.HeightAt(p.X, p.Y));

    /// <summary>The ground under a point of the screen.</summary>
    public Vector2? Pick(Camera camera, Vector2 screen) =>
        (Brush is { } brush ? brush.Pick(screen) : island.Terrain.Hit(camera.RayThrough(screen), Grid.LandH)) is { } p ? new Vector2(p.X, p.Z) : null;

    /// <summary>Whether something lies over the world at a point of the screen; set by panels that are no part of the town's.</summary>
    public Func<Vector2, bool> covered = static _ => false;

    /// <summary>Water that may be built over.</summary>
    public bool IsWater(Vector2 p) => island.World is var w && w.Inside(Grid.Cell(p.X), Grid.Cell(p.Y)) && w.G(Grid.Cell(p.X), Grid.Cell(p.Y)) == Ground.Water;

    /// <summary>What is under a point: 0 open ground, 1 a painted path, 2 water or a painted building.</summary>
    public int Classify(Vector2 p)
    {
        var (w, i, j) = (island.World, Grid.Cell(p.X), Grid.Cell(p.Y));
        if (!w.Inside(i, j) || w.G(i, j) == Ground.Water) return 2;
        if (!Main) return 0;
        return w.F(i, j) switch { Feature.House or Feature.Pavilion => 2, Feature.Path => 1, _ => 0 };
    }
}
