namespace Reedhaven;

// What the town asks the lab
public sealed partial class BuildLab
{
    /// <summary>Roofs and their ridges, on which birds perch, and how often they have changed.</summary>
    public static List<MeshRenderer> HandRoofs { get; } = [];
    public static List<(Vector3 from, Vector3 to)> HandRidges { get; } = [];
    public static int HandVersion { get; private set; }

    KeyHash? handKey;

    /// <summary>Lists roofs anew when one of them has changed and none still moves.</summary>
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
        HandRoofs.Clear();
        HandRidges.Clear();
        foreach (var topic in topics) topic.AddLife(HandRoofs, HandRidges);
        HandVersion++;
    }

    /// <summary>The lists outlive the scene, and the next one must not have perches in the air.</summary>
    void ForgetLife()
    {
        handKey = null;
        HandRoofs.Clear();
        HandRidges.Clear();
        HandVersion++;
    }

    /// <summary>The cells of what stands on a cell, from all of which a walkway may set out.</summary>
    public List<int>? WalkwayAnchor(int cell)
    {
        foreach (var topic in topics)
            if (topic.CellsAt(cell) is { } cells) return cells;
        return null;
    }

    /// <summary>Adds the cells that paths make walkable.</summary>
    public void WalkCells(Dictionary<int, Vector3> spots)
    {
        foreach (var topic in topics) topic.AddWalkCells(spots);
    }

    /// <summary>Tells of each stretch of wall that stops whoever walks.</summary>
    public void CollectWalkWalls(Action<Matrix4x4, Vector3> add) { }

    // Asked by the camera while single pieces are placed from near by
    public bool CloseUp => false;
    public float FloorY(Vector3 at) => 0;
    public float FocusY(Vector3 target) => 0;

    /// <summary>The ground under what is built; over water it is as high as painted land.</summary>
    public float GroundAt(Vector2 p) => MathF.Max(Grid.LandH, island.Terrain.HeightAt(p.X, p.Y));
}
