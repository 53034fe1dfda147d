namespace Reedhaven;

// Lift nets on the banks: nothing stands there yet.
public static partial class Houses
{
    static void LiftNets(World w, IslandTerrain t, DetailPlan plan) { }
}
