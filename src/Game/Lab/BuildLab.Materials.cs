namespace Reedhaven;

public partial class BuildLab
{
    static readonly Dictionary<(Texture, Texture?), Material> materials = [];

    /// <summary>The shared material of everything drawn with one picture and its normal map.</summary>
    public static Material? TexMat(Texture albedo, Texture? normal)
    {
        if (materials.TryGetValue((albedo, normal), out var known) && known.Alive()) return known;
        if (Shader.Find("Reedhaven/TexturedLit") is not { } shader) return null;
        var m = new Material(shader, "Kit " + albedo.Name) { MainTexture = albedo };
        m.Set("_VertexTint", 1);
        m.Set("_BumpMap", normal);
        m.Set("_HasBump", normal is null ? 0 : 1);

        // What shines and what has holes is told by the picture's name.
        var name = albedo.Name.ToLowerInvariant();
        if (name.Contains("lantern") || name.Contains("lamp") || name.Contains("paper")) m.Set("_Emissive", 0.6f);
        if (name.StartsWith("leaves") || name is "grass" or "flowers" or "plants")
        {
            m.Set("_Cutoff", 0.45f);
            m.Set("_Cull", 0);
            m.Set("_Muted", name switch { "flowers" => 0.3f, "plants" => 0, _ => 0.45f });
            m.Set("_Withers", name is "flowers" or "plants" ? 1 : 0);
        }
        return materials[(albedo, normal)] = m;
    }
}
