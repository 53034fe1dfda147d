namespace Reedhaven;

// Gateways at the ends of paths: nothing stands there yet.
public static partial class Houses
{
    static void Paifangs(World w, IslandTerrain t, DetailPlan plan) { }
}
