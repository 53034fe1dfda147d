namespace Reedhaven;
public class BoatTraffic : Component
{
    public Material? material, paintMaterial;
    public void Rebuild(World w, IslandTerrain t, List<(Vector3 at, float radius)> decks) { }
}
