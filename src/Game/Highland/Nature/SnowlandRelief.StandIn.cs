namespace Reedhaven;

/// <summary>Rock faces on the mountains: none are laid yet.</summary>
public static partial class SnowlandRelief
{
    public static void Range(World w, IslandTerrain t, byte[] emb, GeoBuilder g, Func<Vector3, bool> bridged) { }
}
