namespace Reedhaven;

// Walls around yards, and what stands in them: nothing stands there yet.
public static partial class Houses
{
    static void Courtyards(World w, IslandTerrain t, DetailPlan plan) { }
}
