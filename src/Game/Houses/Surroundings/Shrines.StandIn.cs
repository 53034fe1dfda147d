namespace Reedhaven;

// Shrines where paths meet: nothing stands there yet.
public static partial class Houses
{
    static void Shrines(World w, IslandTerrain t, DetailPlan plan) { }
}
