namespace Reedhaven.Engine;

/// <summary>Shows a mesh that bends with its bones.</summary>
public sealed partial class SkinnedMeshRenderer : MeshRenderer
{
    /// <summary>The objects that the mesh's bind poses belong to, in the same order.</summary>
    public SceneObject[] Bones { get; set; } = [];

    /// <summary>The mesh's bounds move with this object; without one with the renderer's own.</summary>
    public SceneObject? RootBone { get; set; }

    /// <summary>Room for every pose, in the frame of the root bone; null takes the mesh's own bounds. Never worked out anew.</summary>
    public Bounds? LocalBounds { get; set; }

    public override Bounds WorldBounds
    {
        get
        {
            if (LocalBounds is { } room) return room.Placed(Placement);
            if (Drawn is not { } mesh) return base.WorldBounds;
            // The mesh may have other axes than its bones; the bind pose leads from one to the other.
            var root = Array.IndexOf(Bones, RootBone);
            return mesh.Bounds.Placed(root >= 0 && root < mesh.BindPoses.Length ? Placement * mesh.BindPoses[root] : Placement);
        }
    }

    /// <summary>Takes the bones from the nodes below a model, switched off or not; of equal names the last one counts, an unknown name gives the root.</summary>
    public void Bind(SceneObject model, IReadOnlyList<string> names, SceneObject root)
    {
        RootBone = root;
        Bones = new SceneObject[names.Count];
        Array.Fill(Bones, root);
        Search(model);

        void Search(SceneObject o)
        {
            for (var n = 0; n < o.Children.Count; n++)
            {
                var child = o.Children[n];
                for (var i = 0; i < Bones.Length; i++)
                    if (names[i].Length > 0 && names[i] == child.Name) Bones[i] = child;
                Search(child);
            }
        }
    }

    internal override Matrix4x4 Placement => RootBone.Alive() ? RootBone.LocalToWorld : Object.LocalToWorld;

    internal int PosePlace, PoseLength;

    /// <summary>Three rows for each bone, from the mesh to the world.</summary>
    internal void WritePose(Mesh mesh, Span<Vector4> rows)
    {
        for (var i = 0; i < rows.Length / 3; i++)
        {
            var m = (Bones[i].Alive() ? Bones[i].LocalToWorld : Object.LocalToWorld) * mesh.BindPoses[i];
            rows[i * 3] = new Vector4(m.X.X, m.Y.X, m.Z.X, m.W.X);
            rows[i * 3 + 1] = new Vector4(m.X.Y, m.Y.Y, m.Z.Y, m.W.Y);
            rows[i * 3 + 2] = new Vector4(m.X.Z, m.Y.Z, m.Z.Z, m.W.Z);
        }
    }

    protected internal override void CopyFrom(Component original, IReadOnlyDictionary<EngineObject, EngineObject> clones)
    {
        base.CopyFrom(original, clones);
        Bones = Array.ConvertAll(((SkinnedMeshRenderer)original).Bones, b => (SceneObject)clones.GetValueOrDefault(b, b));
    }
}
