namespace Reedhaven;

/// <summary>Dead trees, scrub and stones: none yet.</summary>
public static class WastelandScatter
{
    public static void Build(World w, IslandTerrain t, SceneObject parent) { }
}
