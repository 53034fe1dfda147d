namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Ready-made building meshes by name; empty where none are shipped.</summary>
    public static readonly Dictionary<string, Mesh> Asia = new(StringComparer.Ordinal);

    /// <summary>The pieces of yard walls and copings.</summary>
    public static Mesh?[]? WallKit;

    public static Mesh? A(string name) => Asia.GetValueOrDefault(name);

    /// <summary>The imported front pieces are there.</summary>
    public static bool HasV3 => A("facade4_D") is not null;

    /// <summary>The imported doors, windows and balconies are there.</summary>
    public static bool HasComplete => A("d11_D") is not null;

    /// <summary>A piece of the wall kit by name.</summary>
    public static Mesh? WallPiece(string name)
    {
        foreach (var m in WallKit ?? [])
            if (m is not null && m.Name == name) return m;
        return null;
    }
}
