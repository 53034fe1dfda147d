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
        m.Set("_BumpMap", normal);
        m.Set("_HasBump", normal is null ? 0 : 1);
        return materials[(albedo, normal)] = m;
    }
}
