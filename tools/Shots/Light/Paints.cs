namespace Reedhaven.Shots;

/// <summary>One material of each kind, as the game's scenes have them.</summary>
static class Paints
{
    public static readonly Material
        Plaster = Shot.Of("Plaster"), Roof = Shot.Of("Roof"), RoofField = Shot.Of("RoofField"), Eaves = Shot.Of("EaveTiles"),
        Timber = Shot.Of("Timber"), Paint = Shot.Of("Paint"), Stone = Shot.Of("Stone"), Paving = Shot.Of("Paving"), Wood = Shot.Of("Wood"),
        Glow = Shot.Of("WindowGlow"), Foliage = Shot.Of("Foliage"), Ground = Shot.Of("Ground"), Water = Shot.Of("Water"), Plain = Shot.Of("VertexColorLit");

    public static void Show(GeoBuilder g, Material m, SceneObject? parent = null)
    {
        if (g.Empty) return;
        var r = new SceneObject(m.Name, parent).Add<MeshRenderer>();
        (r.Mesh, r.Material) = (g.ToMesh(m.Name), m);
    }
}
