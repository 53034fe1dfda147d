namespace Reedhaven;

/// <summary>The surface of the roads: not laid yet.</summary>
public static partial class WastelandRoads
{
    public static void Build(World w, IslandTerrain t, SceneObject parent, Material? material) { }
}
