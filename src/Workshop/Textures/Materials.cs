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

    // One for each kind of decal, by the names of DecalSet
    [Piece("Materials/Decals/Sign")] static Material Sign() => Decal("Sign");
    [Piece("Materials/Decals/VSign")] static Material VSign() => Decal("VSign");
    [Piece("Materials/Decals/Banner")] static Material Banner() => Decal("Banner");
    [Piece("Materials/Decals/WallChar")] static Material WallChar() => Decal("WallChar");
    [Piece("Materials/Decals/Lattice")] static Material LatticeDecal() => Decal("Lattice");

    /// <summary>Leaves and blossoms of the lotus, seen from both sides.</summary>
    [Piece("Materials/Lotus")]
    static Material Lotus()
    {
        var material = Textured("Lotus", "Textures/Lotus");
        material.Set("_Cutoff", 0.4f);
        material.Set("_Cull", 0);
        material.Set("_Withers", 1);
        return material;
    }

    [Piece("Materials/EaveTiles")]
    static Material EaveTiles() => new(Shader.Find("Reedhaven/EaveTiles")!, "Eave Tiles");

    /// <summary>Rings on the water, and the light of fireworks.</summary>
    [Piece("FX/SoftRipple")] static Material SoftRipple() => new(Shader.Find("Reedhaven/SoftRipple")!, "Soft Ripple");
    [Piece("FX/Spark")] static Material Spark() => new(Shader.Find("Reedhaven/Spark")!, "Spark");

    /// <summary>Until the signs are written, which takes seconds at the very first start, they are not seen.</summary>
    static Material Decal(string set)
    {
        var material = new Material(Shader.Find("Reedhaven/Decal")!, set) { MainTexture = unwritten };
        Workbench.Give("Lettering/" + set, letters => material.MainTexture = letters);
        return material;
    }

    static readonly Texture unwritten = new("Unwritten", 1, 1, TextureFormat.Rgba8, TextureKind.Array);

    static Material Textured(string name, string texture)
    {
        var material = new Material(Shader.Find("Reedhaven/TexturedLit")!, name) { MainTexture = Resources.Load<Texture>(texture) };
        material.Set("_VertexTint", 1);
        return material;
    }
}
