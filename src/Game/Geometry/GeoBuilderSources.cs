namespace Reedhaven;

// The arrays of source meshes, read once for each version of a mesh.
public sealed partial class GeoBuilder
{
    /// <summary>What the builder needs of one source mesh.</summary>
    public sealed class Src
    {
        /// <summary>Positions, normals and texture coordinates.</summary>
        public required Vector3[] v, n;
        public required Vector2[] u;
        /// <summary>Triangles and vertex colours, each read when first asked for.</summary>
        public int[]? t;
        public Color[]? c;
        /// <summary>The coordinates that a vertex shows when the texture is projected along its face: of x and y, and of z.</summary>
        public Vector2[]? xy, z;
        /// <summary>The mesh's own colours multiply the colour it is placed with.</summary>
        public required bool baked;
        public required int version;
    }

    static readonly Dictionary<Mesh, Src> srcs = [];
    static readonly Dictionary<(Mesh, int subMesh, int level), int[]> subTris = [];
    static int srcFrame = -1;
    static long srcVertices;

    // Enough for all meshes of a busy town; beyond it the caches start again with the next frame.
    const long MostSourceVertices = 2_000_000;

    /// <summary>Lets go of the caches between two frames when they have grown large.</summary>
    public static void Fresh()
    {
        if (srcFrame == Clock.Frame) return;
        srcFrame = Clock.Frame;
        if (srcVertices <= MostSourceVertices) return;
        srcs.Clear();
        subTris.Clear();
        srcVertices = 0;
    }

    public static Src Source(Mesh m, bool wantTris)
    {
        Fresh();
        if (!srcs.TryGetValue(m, out var s) || s.version != m.Version)
        {
            srcs[m] = s = new Src
            {
                v = m.Get<Vector3>(VertexAttribute.Position),
                n = m.Get<Vector3>(VertexAttribute.Normal),
                u = m.Get<Vector2>(VertexAttribute.Uv0),
                baked = m.Baked,
                version = m.Version,
            };
            srcVertices += s.v.Length;
            for (var i = 0; i < m.SubMeshes.Count; i++)
                for (var level = 0; level < 8; level++) subTris.Remove((m, i, level));
        }
        if (wantTris) s.t ??= AllTriangles(m);
        return s;
    }

    public static Color[] SourceColors(Mesh m) => Source(m, false).c ??= m.Get<Color>(VertexAttribute.Colour);

    // Each face takes the two axes it lies along.
    static Src Projected(Src s)
    {
        if (s.xy != null) return s;
        var (xy, z) = (new Vector2[s.v.Length], new Vector2[s.v.Length]);
        for (var i = 0; i < s.v.Length; i++)
        {
            Vector3 v = s.v[i], n = s.n[i];
            (xy[i], z[i]) = MathF.Abs(n.Y) > 0.5f ? (new(v.X, 0), new(0, -v.Z))
                : MathF.Abs(n.X) > 0.5f ? (new(0, v.Y), new(v.Z, 0))
                : (new Vector2(v.X, v.Y), Vector2.Zero);
        }
        (s.xy, s.z) = (xy, z);
        return s;
    }

    public static int[] SubTris(Mesh m, int sub, int lod)
    {
        Source(m, false);
        if (!subTris.TryGetValue((m, sub, lod), out var t)) subTris[(m, sub, lod)] = t = LodTriangles(m, sub, lod);
        return t;
    }

    public static int[] LodTriangles(Mesh m, int sub, int lod) => m.Triangles(sub, lod);

    static int[] AllTriangles(Mesh m)
    {
        if (m.SubMeshes.Count == 1) return m.Triangles();
        var all = new List<int>();
        for (var i = 0; i < m.SubMeshes.Count; i++) all.AddRange(m.Triangles(i));
        return [.. all];
    }
}
