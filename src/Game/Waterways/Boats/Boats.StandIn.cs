namespace Reedhaven;

/// <summary>Boats at the quays: none lie there yet.</summary>
public static class Boats
{
    public static GeoBuilder? Paint { get; set; }
    public static void Moored(World w, byte[] emb, IslandTerrain t, GeoBuilder g, List<(Vector3 at, float radius)> decks) { }
}

/// <summary>Boats under way: none yet.</summary>
public class BoatTraffic : Component
{
    public Material? material, paintMaterial;
    public void Rebuild(World w, IslandTerrain t, List<(Vector3 at, float radius)> decks) { }
}
