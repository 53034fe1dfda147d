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
        if (index >= shapes.Length) Array.Resize(ref shapes, index + 1);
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
        Vector3[] positions = from.Get<Vector3>(VertexAttribute.Position), normals = from.Get<Vector3>(VertexAttribute.Normal);
        for (var i = 0; i < Math.Min(shapes.Length, from.BlendShapes.Count); i++)
        {
            var frames = from.BlendShapes[i].Frames;
            if (shapes[i] == 0 || frames.Length == 0) continue;
            // Below the first frame its bend is scaled, beyond the last it stays, between two both have their share.
            var next = Array.FindIndex(frames, f => f.Weight >= shapes[i]);
            if (next < 0) Add(frames[^1], 1);
            else if (next == 0) Add(frames[0], shapes[i] / frames[0].Weight);
            else
            {
                var t = Maths.InverseLerp(frames[next - 1].Weight, frames[next].Weight, shapes[i]);
                Add(frames[next - 1], 1 - t);
                Add(frames[next], t);
            }
        }
        for (var i = 0; i < normals.Length; i++) normals[i] = Maths.Normalise(normals[i]);
        to.Set<Vector3>(VertexAttribute.Position, positions);
        if (normals.Length > 0) to.Set<Vector3>(VertexAttribute.Normal, normals);
        to.RecalculateBounds();

        void Add(BlendFrame frame, float share)
        {
            for (var i = 0; i < positions.Length; i++) positions[i] += share * frame.Positions[i];
            if (frame.Normals is { } turned)
                for (var i = 0; i < normals.Length; i++) normals[i] += share * turned[i];
        }
    }

    public override void OnDestroy() => shaped?.Destroy();
}
