namespace Reedhaven;

// A shelter where the market drinks its tea
public static partial class SnowlandExtras
{
    internal static void MarketTea(World w, IslandTerrain t, DetailPlan plan)
    {
    }
}
