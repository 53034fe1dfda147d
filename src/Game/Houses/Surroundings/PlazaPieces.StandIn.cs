namespace Reedhaven;

// What stands on squares: nothing stands there yet.
public static partial class Houses
{
    static void PlazaPieces(World w, IslandTerrain t, DetailPlan plan) { }
}
