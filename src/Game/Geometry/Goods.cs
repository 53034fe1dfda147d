namespace Reedhaven;

/// <summary>Places shop goods into one builder, or for a while into another.</summary>
public sealed class Goods(Mesh?[]? meshes)
{
    public readonly Mesh?[]? meshes = meshes;
    public readonly GeoBuilder g = new("goods");

    /// <summary>Takes what is placed while it is set.</summary>
    public GeoBuilder? into;

    /// <summary>The mesh that stands for a good, null when the scene has none.</summary>
    public Mesh? this[Good k] =>
        meshes != null && (int)k < meshes.Length && meshes[(int)k] is { } m && m.Alive() ? GoodsLean.For(k) ?? m : null;

    public bool Has(Good k) => this[k] != null;

    public float Height(Good k) => this[k]?.Bounds.Size.Y ?? 0;

    public void Put(Good k, in Matrix4x4 parent, Vector3 pos, float yawDeg, float scale) => Put(k, parent, pos, yawDeg, scale, Colours.White);

    public void Put(Good k, in Matrix4x4 parent, Vector3 pos, float yawDeg, float scale, Color tint)
    {
        if (this[k] is not { } m) return;
        (into ?? g).Add(m, parent * Geo.Mat(pos.X, pos.Y, pos.Z, scale, scale, scale, yawDeg * Maths.Radians), tint);
    }
}
