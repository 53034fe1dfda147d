namespace Reedhaven;

// The arrays of source meshes, read once for each version of a mesh.
public sealed partial class GeoBuilder
{
    /// <summary>What the builder needs of one source mesh, or of one submesh of it.</summary>
    public sealed class Src
    {
        /// <summary>Positions, normals and texture coordinates.</summary>
        public required Vector3[] v, n;
        public required Vector2[] u;
        /// <summary>Triangles and vertex colours, each read when first asked for.</summary>
        public int[]? t;
        public Color[]? c;
        /// <summary>The mesh's own colours multiply the colour it is placed with.</summary>
        public bool baked;
        public int version;

        // What a vertex shows when the texture is projected along its face: the part of x and y, and that of z.
        internal (Vector2[] xy, Vector2[] z)? projected;
        internal Dictionary<(int sub, int lod), Src>? subs;
    }

    // Builders work on several threads, each with a cache of its own.
    static Dictionary<Mesh, Src> srcs => ownSrcs ??= [];
    [ThreadStatic] static Dictionary<Mesh, Src>? ownSrcs;
    [ThreadStatic] static int srcFrame;
    [ThreadStatic] static long srcVertices;

    // Enough for all meshes of a busy town; beyond it the cache starts again with the next frame.
    const long MostSourceVertices = 2_000_000;

    /// <summary>Lets go of the cache between two frames when it has grown large.</summary>
    public static void Fresh()
    {
        if (srcFrame == Clock.Frame) return;
        srcFrame = Clock.Frame;
        if (srcVertices <= MostSourceVertices) return;
        srcs.Clear();
        srcVertices = 0;
    }

    /// <summary>The arrays of a mesh as it is now.</summary>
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
                baked = GoodsLean.Base(m).EndsWith(".baked", StringComparison.Ordinal),
                version = m.Version,
            };
            srcVertices += s.v.Length;
        }
        if (wantTris) s.t ??= AllTriangles(m);
        return s;
    }

    public static Color[] SourceColors(Mesh m) => Source(m, false).c ??= m.Get<Color>(VertexAttribute.Colour);

    /// <summary>Only the vertices that one submesh uses at one level of detail, in the order in which its triangles need them.</summary>
    public static Src SubSource(Mesh m, int sub, int lod)
    {
        var all = Source(m, false);
        if (all.subs != null && all.subs.TryGetValue((sub, lod), out var part)) return part;

        var tris = m.Triangles(sub, lod);
        var t = new int[tris.Length / 3 * 3];
        var to = new int[all.v.Length];
        var used = new List<int>();
        for (var i = 0; i < t.Length; i++)
        {
            var o = tris[i];
            if (to[o] == 0)
            {
                used.Add(o);
                to[o] = used.Count;
            }
            t[i] = to[o] - 1;
        }
        part = new Src { v = new Vector3[used.Count], n = new Vector3[used.Count], u = new Vector2[used.Count], t = t };
        for (var i = 0; i < used.Count; i++)
        {
            var o = used[i];
            part.v[i] = all.v[o];
            part.n[i] = o < all.n.Length ? all.n[o] : Vector3.UnitY;
            part.u[i] = o < all.u.Length ? all.u[o] : Vector2.Zero;
        }
        return (all.subs ??= [])[(sub, lod)] = part;
    }

    // Each face takes the two axes it lies along.
    static (Vector2[], Vector2[]) Projected(Src s)
    {
        if (s.projected is { } known) return known;
        var (xy, z) = (new Vector2[s.v.Length], new Vector2[s.v.Length]);
        for (var i = 0; i < s.v.Length; i++)
        {
            Vector3 v = s.v[i], n = s.n[i];
            (xy[i], z[i]) = MathF.Abs(n.Y) > 0.5f ? (new(v.X, 0), new(0, -v.Z))
                : MathF.Abs(n.X) > 0.5f ? (new(0, v.Y), new(v.Z, 0))
                : (new Vector2(v.X, v.Y), Vector2.Zero);
        }
        s.projected = (xy, z);
        return (xy, z);
    }

    static int[] AllTriangles(Mesh m)
    {
        if (m.SubMeshes.Count == 1) return m.Triangles();
        var all = new List<int>();
        for (var i = 0; i < m.SubMeshes.Count; i++) all.AddRange(m.Triangles(i));
        return [.. all];
    }
}
