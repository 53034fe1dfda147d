namespace Reedhaven.Engine;

// Blend shapes: bends of the surface that add up before the bones move it
public sealed partial class SkinnedMeshRenderer
{
    float[] shapes = [];
    Mesh? shaped;
    (Mesh Mesh, int Version) shapedFrom;
    bool reshape;

    /// <summary>How far a shape of the mesh is blended in, in the units of its frames.</summary>
    public float Shape(int index) => index < shapes.Length ? shapes[index] : 0;

    public void SetShape(int index, float weight)
    {
        if (Shape(index) == weight) return;
        if (index >= shapes.Length) Array.Resize(ref shapes, Math.Max(index + 1, Mesh?.BlendShapes.Count ?? 0));
        shapes[index] = weight;
        reshape = true;
    }

    /// <summary>The mesh itself while it is at rest, else a copy that is bent when a weight has changed.</summary>
    internal override Mesh? Drawn
    {
        get
        {
            if (Mesh is not { BlendShapes.Count: > 0 } mesh || !Array.Exists(shapes, static w => w != 0)) return Mesh;
            if (shapedFrom != (mesh, mesh.Version))
            {
                shaped?.Destroy();
                shaped = mesh.Copy(mesh.Name + " shaped");
                shaped.Dynamic = true;
                shapedFrom = (mesh, mesh.Version);
                reshape = true;
            }
            if (reshape) Bend(mesh, shaped!);
            reshape = false;
            return shaped;
        }
    }

    void Bend(Mesh from, Mesh to)
    {
        Restore(from, to, VertexAttribute.Position);
        var hasNormals = from.Has(VertexAttribute.Normal);
        if (hasNormals) Restore(from, to, VertexAttribute.Normal);
        for (var i = 0; i < Math.Min(shapes.Length, from.BlendShapes.Count); i++)
        {
            var frames = from.BlendShapes[i].Frames;
            var weight = shapes[i];
            if (weight == 0 || frames.Length == 0) continue;
            // Below the first frame its bend is scaled, beyond the last it stays, between two both have their share.
            var next = 0;
            while (next < frames.Length && frames[next].Weight < weight) next++;
            if (next == frames.Length) Add(to, frames[^1], 1);
            else if (next == 0) Add(to, frames[0], weight / frames[0].Weight);
            else
            {
                var t = Maths.InverseLerp(frames[next - 1].Weight, frames[next].Weight, weight);
                Add(to, frames[next - 1], 1 - t);
                Add(to, frames[next], t);
            }
        }
        if (hasNormals)
        {
            var normals = to.Channel<Vector3>(VertexAttribute.Normal);
            for (var i = 0; i < normals.Count; i++) normals[i] = Maths.Normalise(normals[i]);
        }
        to.Touch();
        if (LocalBounds is null) to.RecalculateBounds();
    }

    static void Restore(Mesh from, Mesh to, VertexAttribute attribute)
    {
        Channel<Vector3> source = from.Channel<Vector3>(attribute), copy = to.Channel<Vector3>(attribute);
        for (var i = 0; i < copy.Count; i++) copy[i] = source[i];
    }

    static void Add(Mesh to, BlendFrame frame, float share)
    {
        var (first, count) = frame.Moved.GetOffsetAndLength(to.VertexCount);
        var positions = to.Channel<Vector3>(VertexAttribute.Position);
        for (var i = first; i < first + count; i++) positions[i] += share * frame.Positions[i];
        if (frame.Normals is not { } turned || !to.Has(VertexAttribute.Normal)) return;
        var normals = to.Channel<Vector3>(VertexAttribute.Normal);
        for (var i = first; i < first + count; i++) normals[i] += share * turned[i];
    }

    public override void OnDestroy() => shaped?.Destroy();
}
