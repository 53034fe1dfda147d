namespace Reedhaven;

// What the pavilion tool paints in the highland
static partial class TibetanHouses
{
    static void Pavilions(World w, IslandTerrain t, DetailPlan plan)
    {
    }
}
