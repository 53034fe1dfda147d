namespace Reedhaven;

// Pavilions and towers: nothing stands there yet.
public static partial class Houses
{
    static void Pavilions(World w, IslandTerrain t, DetailPlan plan) { }
}
