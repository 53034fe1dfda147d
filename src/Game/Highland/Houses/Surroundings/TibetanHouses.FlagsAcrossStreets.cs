namespace Reedhaven;

// Prayer flags between poles on both sides of a narrow street
static partial class TibetanHouses
{
    static void FlagsAcrossStreets(World w, IslandTerrain t, DetailPlan plan)
    {
    }
}
