namespace Reedhaven;

// Strings of lanterns over the lanes: nothing stands there yet.
public static partial class Houses
{
    static void LanternStrings(World w, IslandTerrain t, DetailPlan plan) { }
}
