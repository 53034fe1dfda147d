namespace Reedhaven;

/// <summary>Bushes, ferns and tall grasses: none grow yet.</summary>
public static class Shrubs
{
    /// <summary>Flowers grow in the beds along the streets.</summary>
    public static bool PlantsBeds => false;

    public static void Build(World w, IslandTerrain t, Dictionary<(Texture, Texture?), GeoBuilder> textured, GeoBuilder bark) { }
}
