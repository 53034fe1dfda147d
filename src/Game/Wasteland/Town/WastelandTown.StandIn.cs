namespace Reedhaven;

/// <summary>Litter between the ruins: none yet.</summary>
public static class WastelandScatter
{
    public static void Build(World w, IslandTerrain t, SceneObject parent) { }
}

/// <summary>The ruined town: nothing stands there yet.</summary>
public static class WastelandTown
{
    public readonly record struct Lot(string key, string id, Vector3 at, float yaw, float scale, List<int> cells, Vector3 size, int look);
    public static List<Lot> Lots { get; } = [];
    public static void Build(World w, IslandTerrain t, SceneObject parent) { }
}
