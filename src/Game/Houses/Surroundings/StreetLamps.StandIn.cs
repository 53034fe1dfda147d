namespace Reedhaven;

// Street lamps: nothing stands there yet.
public static partial class Houses
{
    static void StreetLamps(World w, IslandTerrain t, DetailPlan plan) { }
}
