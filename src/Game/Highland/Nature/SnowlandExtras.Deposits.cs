namespace Reedhaven;

// Boulders and scree on moraines and fans
public static partial class SnowlandExtras
{
    internal static void DressDeposits(World w, IslandTerrain t, DetailPlan plan)
    {
    }
}
