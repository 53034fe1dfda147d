namespace Reedhaven;

/// <summary>Lattice patterns in one texture, so that woodwork can be a plain frame around a flat panel.</summary>
public sealed class LatticeAtlas
{
    public Texture? atlas;

    // One entry for each woodwork mesh: its name, the pattern's rectangle (x, y, width, height) in the atlas,
    // the box that the panel fills, and the woodwork without its lattice.
    public string[]? names;
    public Vector4[] rects = [];
    public Bounds[] bounds = [];
    public Mesh?[] rest = [];

    static LatticeAtlas? loaded;

    /// <summary>Null as long as the resources hold none.</summary>
    public static LatticeAtlas? Get() => loaded ??= Resources.Has<LatticeAtlas>("Lattice/LatticeAtlas") ? Resources.Load<LatticeAtlas>("Lattice/LatticeAtlas") : null;

    /// <summary>The entry of a woodwork mesh, −1 when it has none.</summary>
    public int Find(string name) => names == null ? -1 : Array.IndexOf(names, name);
}
