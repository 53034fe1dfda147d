namespace Reedhaven;

/// <summary>What kind of ground lies where: not told apart yet.</summary>
public static class WastelandGroundMap
{
    public static void Build(World w, IslandTerrain t) { }

    /// <summary>Shows a map that has been finished; called in every frame.</summary>
    public static void Poll() { }
}
