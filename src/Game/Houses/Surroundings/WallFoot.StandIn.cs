namespace Reedhaven;

// Jars and baskets before the walls: nothing stands there yet.
public static partial class Houses
{
    static void WallFoot(World w, IslandTerrain t, DetailPlan plan) { }
}
