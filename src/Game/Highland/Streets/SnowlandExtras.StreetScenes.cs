namespace Reedhaven;

// Somebody's work at the corners of the streets
public static partial class SnowlandExtras
{
    internal static void StreetScenes(World w, IslandTerrain t, DetailPlan plan)
    {
    }
}
