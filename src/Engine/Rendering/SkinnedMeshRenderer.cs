namespace Reedhaven.Engine;

/// <summary>Shows a mesh that bends with its bones.</summary>
public sealed class SkinnedMeshRenderer : MeshRenderer
{
    /// <summary>The objects that the mesh's bind poses belong to, in the same order.</summary>
    public SceneObject[] Bones { get; set; } = [];

    /// <summary>The mesh's bounds move with this object; without one with the renderer's own.</summary>
    public SceneObject? RootBone { get; set; }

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
