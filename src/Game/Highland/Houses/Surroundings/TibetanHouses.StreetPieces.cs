namespace Reedhaven;

// Lamps, walls of carved stones and stalls along the paths, and boulders where a path meets the water
static partial class TibetanHouses
{
    static void StreetPieces(World w, IslandTerrain t, DetailPlan plan)
    {
    }
}
