namespace Reedhaven.Workshop;

/// <summary>Materials that the game asks for by path, and those that hold a texture of the workshop.</summary>
static class Materials
{
    /// <summary>All kit pieces and goods: one atlas under the colours of their vertices.</summary>
    [Piece("Materials/Kit")]
    static Material Kit() => Textured("Kit", "Textures/Kit");

    /// <summary>Flat lattice panels of the woodwork.</summary>
    [Piece("Materials/Lattice")]
    static Material Lattice()
    {
        var material = Textured("Lattice", "Textures/Kit");
        material.Set("_Cutoff", 0.4f);
        return material;
    }

    [Piece("Materials/EaveTiles")]
    static Material EaveTiles() => new(Shader.Find("Reedhaven/EaveTiles")!, "Eave Tiles");

    static Material Textured(string name, string texture)
    {
        var material = new Material(Shader.Find("Reedhaven/TexturedLit")!, name) { MainTexture = Resources.Load<Texture>(texture) };
        material.Set("_VertexTint", 1);
        return material;
    }
}
