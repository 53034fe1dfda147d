namespace Reedhaven;

/// <summary>Stains, lamps, fires and smoke on the ground: none yet.</summary>
public static class WastelandDressing
{
    /// <summary>A piece of the town as it stands, with its height and its longer side.</summary>
    public readonly record struct Thing(string id, Vector3 at, float yaw, float height, float length, bool burning);

    public static List<Vector3> Lamps { get; } = [];
    public static List<Vector3> Fires { get; } = [];

    /// <summary>The ground with the roads on it, on which everything stands.</summary>
    public static float GroundY(IslandTerrain t, float x, float z)
    {
        int i = Grid.Cell(x), j = Grid.Cell(z);
        return t.HeightAt(x, z) + (WastelandRoads.IsRoad(i, j) ? WastelandRoads.LiftAt(i, j, x + 48 - i, z + 48 - j) : 0);
    }

    public static void Build(World w, IslandTerrain t, SceneObject parent, List<Thing> things) { }

    /// <summary>A fire, or a column of smoke, that belongs to its parent.</summary>
    public static void FireAt(SceneObject parent, Vector3 at, float w, float h, float seed, bool isSmoke) { }
}

/// <summary>What kind of ground lies where: not told apart yet.</summary>
public static class WastelandGroundMap
{
    public static void Build(World w, IslandTerrain t) { }

    /// <summary>Shows a map that has been finished; called in every frame.</summary>
    public static void Poll() { }
}
