namespace Reedhaven;

// Market stalls: nothing stands there yet.
public static partial class Houses
{
    static void Stalls(World w, IslandTerrain t, DetailPlan plan) { }
}
