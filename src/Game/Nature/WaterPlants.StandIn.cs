namespace Reedhaven;

/// <summary>Lotus, lilies and reeds: none grow yet.</summary>
public static partial class WaterPlants
{
    public static GeoBuilder? InkLotus { get; set; }
    public static void Build(World w, IslandTerrain t, byte[] emb, GeoBuilder g) { }
}
