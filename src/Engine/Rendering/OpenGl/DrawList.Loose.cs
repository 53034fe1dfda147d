namespace Reedhaven.Engine;

// Meshes that are drawn for one frame without an object
static partial class DrawList
{
    record struct Loose(Mesh Mesh, int SubMesh, Matrix4x4 Matrix, Material Material, PropertyBlock? Overrides, int Layer, ShadowCasting Shadows);

    static readonly List<Loose> loose = [];
    static readonly List<PropertyBlock> copies = [];
    static int looseCount;

    public static void Once(Mesh mesh, int subMesh, in Matrix4x4 matrix, Material material, PropertyBlock? overrides, int layer, ShadowCasting shadows)
    {
        if (copies.Count == loose.Count) copies.Add(new PropertyBlock());
        var copy = overrides is null ? null : copies[loose.Count];
        copy?.CopyFrom(overrides!);
        loose.Add(new Loose(mesh, subMesh, matrix, material, copy, layer, shadows));
    }

    public static void DropRequests() => loose.Clear();

    /// <summary>Gives them lines behind all renderers, until the frame ends.</summary>
    static void PlaceLoose()
    {
        ForgetLoose();
        if (loose.Count == 0) return;
        if (entries.Length < count + loose.Count)
        {
            Array.Resize(ref entries, count + loose.Count * 2);
            Array.Resize(ref renderers, entries.Length);
        }
        foreach (var l in loose)
        {
            if (!l.Mesh.Alive() || l.SubMesh >= l.Mesh.SubMeshes.Count || VertexPool.Of(l.Mesh) is not { } place) continue;
            var bounds = l.Mesh.Bounds.Placed(l.Matrix);
            var at = draws.Take(1);
            if (parts.Length <= at) Array.Resize(ref parts, Math.Max(parts.Length * 2, at + 1));
            entries[count + looseCount++] = new Entry
            {
                Centre = bounds.Centre, Half = bounds.Half, Radius = bounds.Half.Length(),
                FirstPart = at, PartCount = 1, Layer = l.Layer, Shadows = l.Shadows,
            };
            SetPart(at, place, l.Mesh.SubMeshes[l.SubMesh], l.Matrix, l.Matrix.Determinant3() < 0, new DrawLook(l.Material, l.Overrides, l.Shadows, true, 0, int.MaxValue));
        }
        loose.Clear();
    }

    public static void ForgetLoose()
    {
        for (var i = 0; i < looseCount; i++) DropParts(ref entries[count + i]);
        looseCount = 0;
    }
}
