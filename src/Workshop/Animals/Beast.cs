namespace Reedhaven.Workshop;

/// <summary>
/// An animal from one list of limbs: each is a bone with a rod around it that tapers from joint to joint. The rods melted
/// together are the skin, and the nearness to each of them says how far a vertex follows its bone. Metres, nose along +z.
/// </summary>
sealed class Beast
{
    readonly record struct Limb(int Bone, Vector3 A, Vector3 B, float RadiusA, float RadiusB, float Melt)
    {
        public float Distance(Vector3 p) => Sculpture.Limb(p, A, B, RadiusA, RadiusB);
    }

    readonly List<Limb> limbs = [];
    readonly List<Skeleton.Bone> bones = [];

    public string[] Bones => [.. bones.Select(b => b.Name)];

    public void Bone(string name, string? parent, Vector3 at) => bones.Add(new(name, parent is null ? -1 : Number(parent), at));

    /// <summary>A bone on each side; the left one's name ends in L. The parent may be one of such a pair.</summary>
    public void Bones2(string name, string parent, Vector3 right)
    {
        foreach (var side in "LR") Bone(name + side, bones.Exists(b => b.Name == parent) ? parent : parent + side, On(side, right));
    }

    public void Rod(string bone, Vector3 a, Vector3 b, float radiusA, float radiusB, float melt) =>
        limbs.Add(new(Number(bone), a, b, radiusA, radiusB, melt));

    public void Rods2(string bone, Vector3 a, Vector3 b, float radiusA, float radiusB, float melt)
    {
        foreach (var side in "LR") Rod(bones.Exists(x => x.Name == bone) ? bone : bone + side, On(side, a), On(side, b), radiusA, radiusB, melt);
    }

    static Vector3 On(char side, Vector3 right) => side == 'L' ? right with { X = -right.X } : right;
    int Number(string bone) => bones.FindIndex(b => b.Name == bone) is >= 0 and var i ? i : throw new ArgumentException($"There is no bone \"{bone}\"");

    /// <summary>The standing animal in one colour, darker where its parts meet, with what is set on its skin.</summary>
    public Mesh Stand(string name, float cell, Color colour, Action<CreatureMesh> trim)
    {
        Vector3 min = new(9), max = new(-9);
        foreach (var l in limbs)
        {
            var room = new Vector3(MathF.Max(l.RadiusA, l.RadiusB) + 0.02f);
            (min, max) = (Vector3.Min(min, Vector3.Min(l.A, l.B) - room), Vector3.Max(max, Vector3.Max(l.A, l.B) + room));
        }
        var rods = limbs.ToArray();
        var s = new Sculpture(name) { Skin = Skin.Painted(Area.Silk), Unmapped = true };
        s.Carve(min, max, cell, p =>
        {
            var d = 9f;
            foreach (var rod in rods) d = Sculpture.Melt(d, rod.Distance(p), rod.Melt);
            return d;
        });
        var skin = s.Finish(name);
        Vector3[] at = skin.Get<Vector3>(VertexAttribute.Position), normals = skin.Get<Vector3>(VertexAttribute.Normal);
        var shade = skin.Get<Color>(VertexAttribute.Colour);
        var m = new CreatureMesh();
        for (var i = 0; i < at.Length; i++) m.V(at[i], normals[i], (colour * shade[i]).WithAlpha(1), default);
        foreach (var i in skin.Triangles()) m.idx.Add(i);
        trim(m);
        var made = m.ToMesh(name);
        Bind(made);
        return made;
    }

    void Bind(Mesh m)
    {
        var at = m.Get<Vector3>(VertexAttribute.Position);
        Vector4[] weights = new Vector4[at.Length], which = new Vector4[at.Length];
        Span<float> near = stackalloc float[bones.Count];
        for (var i = 0; i < at.Length; i++)
        {
            near.Clear();
            foreach (var l in limbs) near[l.Bone] = MathF.Max(near[l.Bone], MathF.Exp(-MathF.Max(l.Distance(at[i]) + 0.01f, 0) / 0.008f));
            for (var k = 0; k < 4; k++)
            {
                var best = 0;
                for (var b = 1; b < near.Length; b++)
                    if (near[b] > near[best]) best = b;
                (weights[i][k], which[i][k]) = (near[best], best);
                near[best] = 0;
            }
            var sum = Vector4.Dot(weights[i], Vector4.One);
            weights[i] = sum > 1e-9f ? weights[i] / sum : Vector4.UnitX;
        }
        m.Set<Vector4>(VertexAttribute.BoneWeights, weights);
        m.Set<Vector4>(VertexAttribute.BoneIndices, which);
        m.BindPoses = [.. bones.Select(b => Matrix4x4.Translate(-b.At))];
    }

    /// <summary>The bones as nodes of a model, standing.</summary>
    public SceneObject[] Nodes(SceneObject model) => Skeleton.Nodes(bones, model);

    /// <summary>Where the bones are in a pose, from the standing animal, and how far it has to sink to touch the ground.</summary>
    Matrix4x4[] Bend(Pose pose, out float above)
    {
        var placed = new Matrix4x4[bones.Count];
        for (var i = 0; i < placed.Length; i++)
        {
            var (name, parent, at) = bones[i];
            var local = Matrix4x4.TRS(parent < 0 ? at : at - bones[parent].At, pose.Turn(name), Vector3.One);
            placed[i] = parent < 0 ? local : placed[parent] * local;
        }
        for (var i = 0; i < placed.Length; i++) placed[i] *= Matrix4x4.Translate(-bones[i].At);
        above = 9;
        foreach (var l in limbs)
            // Nobody stands on the tail.
            if (!bones[l.Bone].Name.StartsWith("tail", StringComparison.Ordinal)) above = MathF.Min(above, MathF.Min(placed[l.Bone].Point(l.A).Y - l.RadiusA, placed[l.Bone].Point(l.B).Y - l.RadiusB));
        return placed;
    }

    /// <summary>The standing mesh bent into a pose once and for all. Its vertices keep their order.</summary>
    public Mesh Bake(Mesh standing, string name, Pose pose)
    {
        var bent = Bend(pose, out var above);
        Vector3[] at = standing.Get<Vector3>(VertexAttribute.Position), normals = standing.Get<Vector3>(VertexAttribute.Normal);
        Vector4[] weights = standing.Get<Vector4>(VertexAttribute.BoneWeights), which = standing.Get<Vector4>(VertexAttribute.BoneIndices);
        var colours = standing.Get<Color>(VertexAttribute.Colour);
        var made = new CreatureMesh();
        for (var i = 0; i < at.Length; i++)
        {
            Vector3 p = default, n = default;
            for (var k = 0; k < 4; k++)
            {
                var m = bent[(int)which[i][k]];
                p += m.Point(at[i]) * weights[i][k];
                n += m.Vector(normals[i]) * weights[i][k];
            }
            made.V(p - new Vector3(0, above, 0), n, colours[i], default);
        }
        foreach (var i in standing.Triangles()) made.idx.Add(i);
        return made.ToMesh(name);
    }

    const int FramesASecond = 15;

    /// <summary>A motion of the first bone and all others, whose lowest part always touches the ground.</summary>
    /// <param name="at">The pose at a share of the length.</param>
    public MotionClip Clip(string name, float length, bool loop, Func<float, Pose> at)
    {
        var frames = Maths.Ceil(length * FramesASecond) + 1;
        var turns = new Quaternion[frames * bones.Count];
        var hips = new Vector3[frames];
        var height = bones[0].At.Y;
        for (var f = 0; f < frames; f++)
        {
            var pose = at(f / (frames - 1f));
            for (var b = 0; b < bones.Count; b++) turns[f * bones.Count + b] = pose.Turn(bones[b].Name);
            Bend(pose, out var above);
            hips[f] = new Vector3(0, 1 - above / height, 0);
        }
        return new MotionClip(name, length, loop, Bones, turns, hips);
    }
}
