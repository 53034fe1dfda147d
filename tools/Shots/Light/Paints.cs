namespace Reedhaven.Shots;

/// <summary>One material of each kind, as the game's scenes have them.</summary>
static class Paints
{
    public static readonly Material
        Plaster = Of("Plaster"), Roof = Of("Roof"), RoofField = Of("RoofField"), Eaves = Of("EaveTiles"),
        Timber = Of("Timber"), Paint = Of("Paint"), Stone = Of("Stone"), Paving = Of("Paving"), Wood = Of("Wood"),
        Glow = Of("WindowGlow"), Foliage = Of("Foliage"), Ground = Of("Ground"), Water = Of("Water"), Plain = Of("VertexColorLit");

    static Material Of(string name) => new(Shader.Find("Reedhaven/" + name)!);

    public static void Show(GeoBuilder g, Material m, SceneObject? parent = null)
    {
        if (g.Empty) return;
        var r = new SceneObject(m.Name, parent).Add<MeshRenderer>();
        (r.Mesh, r.Material) = (g.ToMesh(m.Name), m);
    }
}
