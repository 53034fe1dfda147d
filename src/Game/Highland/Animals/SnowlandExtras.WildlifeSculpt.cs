namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>Shapes an animal and notes which bone moves which part. Each part hangs on one bone alone, all else on the body.</summary>
    public sealed class WildlifeSculpt
    {
        public readonly AnimalSculpt m = new();
        public readonly List<Vector3> pivots = [Vector3.Zero];
        public readonly List<string> names = ["body"];
        public readonly List<(int start, int end, int bone)> groups = [];

        /// <summary>Adds a bone and draws what it moves.</summary>
        public void Joint(string name, Vector3 pivot, Action draw)
        {
            var start = m.Count;
            draw();
            groups.Add((start, m.Count, pivots.Count));
            Reserve(name, pivot);
        }

        /// <summary>Adds a bone whose parts are bound later.</summary>
        public void Reserve(string name, Vector3 pivot)
        {
            pivots.Add(pivot);
            names.Add(name);
        }

        /// <summary>Hangs everything since a mark on a bone.</summary>
        public void Bind(int bone, int start) => groups.Add((start, m.Count, bone));

        public HighlandSkin Finish(string name) => BindMesh(m.FinishFurred(name));

        public HighlandSkin BindMesh(Mesh mesh)
        {
            Vector4[] weights = new Vector4[mesh.VertexCount], bones = new Vector4[mesh.VertexCount];
            Array.Fill(weights, Vector4.UnitX);
            foreach (var (start, end, bone) in groups) bones.AsSpan(start..end).Fill(new Vector4(bone, 0, 0, 0));
            mesh.Set<Vector4>(VertexAttribute.BoneWeights, weights);
            mesh.Set<Vector4>(VertexAttribute.BoneIndices, bones);
            mesh.BindPoses = [.. pivots.Select(static p => Matrix4x4.Translate(-p))];
            return new HighlandSkin(mesh, [.. names], [.. pivots]);
        }
    }
}
