namespace Reedhaven;

/// <summary>Rocks on land and at the shores: none are laid yet.</summary>
public static class Rocks
{
    public static Mesh[] Meshes { get; set; } = [];
    public static void Build(World w, IslandTerrain t, byte[] emb, GeoBuilder g, Func<Vector3, bool> bridged) { }
}
