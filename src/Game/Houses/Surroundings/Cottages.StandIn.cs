namespace Reedhaven;

// Country cottages: nothing stands there yet.
public static partial class Houses
{
    static void Cottages(World w, IslandTerrain t, DetailPlan plan) { }
}
