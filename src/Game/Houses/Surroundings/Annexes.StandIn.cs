namespace Reedhaven;

// Sheds, trees and stacks behind the houses: nothing stands there yet.
public static partial class Houses
{
    static void Annexes(World w, IslandTerrain t, DetailPlan plan) { }
}
