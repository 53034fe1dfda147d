namespace Reedhaven;

/// <summary>Lighter versions of ready-made meshes; where there is one it takes the place of the full mesh.</summary>
public sealed class GoodsLean
{
    public const string Suffix = ".lean";

    /// <summary>By <see cref="Good"/>; entries may be missing.</summary>
    public Mesh?[]? lean;
    /// <summary>Of other models, each named after its full mesh with <see cref="Suffix"/>.</summary>
    public Mesh?[]? parts;
    Dictionary<string, Mesh>? byName;

    /// <summary>Keeps every mesh at full detail.</summary>
    public static bool Off { get; set; }

    static GoodsLean? loaded;

    /// <summary>Null as long as the resources hold none.</summary>
    public static GoodsLean? Get() => loaded ??= Resources.Has<GoodsLean>("GoodsLean") ? Resources.Load<GoodsLean>("GoodsLean") : null;

    public static Mesh? For(Good k) => !Off && Get()?.lean is { } all && (int)k < all.Length ? all[(int)k] : null;

    /// <summary>The name of the full version, whichever of the two the mesh is.</summary>
    public static string Base(Mesh m) => m.Name.EndsWith(Suffix, StringComparison.Ordinal) ? m.Name[..^Suffix.Length] : m.Name;

    /// <summary>The lighter version where there is one, else the mesh itself.</summary>
    public static Mesh? Lean(Mesh? m)
    {
        if (m == null || Off || m.Name.EndsWith(Suffix, StringComparison.Ordinal) || Get() is not { parts: { } parts } asset) return m;
        if (asset.byName == null)
        {
            asset.byName = [];
            foreach (var part in parts)
                if (part.Alive()) asset.byName[part.Name] = part;
        }
        return asset.byName.TryGetValue(m.Name + Suffix, out var lean) && lean.Alive() ? lean : m;
    }
}
