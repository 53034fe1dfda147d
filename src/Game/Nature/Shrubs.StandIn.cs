namespace Reedhaven;

/// <summary>Bushes, ferns and tall grasses: none grow yet.</summary>
public static class Shrubs
{
    public static void Build(World w, IslandTerrain t, Dictionary<(Texture, Texture?), GeoBuilder> textured, GeoBuilder bark) { }
}
