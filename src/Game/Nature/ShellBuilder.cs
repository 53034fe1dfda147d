/*
 * Merges copies of sculpted tree meshes into parallel vertex lists and one index list, then
 * uploads them as a single mesh. Add takes the arrays of a mesh from Read, which caches them in a
 * static table shared by all builders, and appends one transformed copy. ToMesh reads the lists
 * without emptying them; Release does that. The six vertex lists must stay equally long, since one
 * index addresses all of them.
 */
namespace Reedhaven;

/// <summary>Collects the sculpted trees of one chunk into one mesh.</summary>
public sealed class ShellBuilder
{
    /// <summary>
    /// Names the six attributes that ToMesh sets; a further one also needs a list, a line in Add
    /// and a release.
    /// </summary>
    static readonly VertexLayout layout = VertexLayout.Of(
        new(VertexAttribute.Position, VertexFormat.Float32, 3, 0),
        new(VertexAttribute.Normal, VertexFormat.Float16, 4, 0),
        new(VertexAttribute.Uv0, VertexFormat.Float32, 2, 1),
        new(VertexAttribute.Uv1, VertexFormat.Float32, 2, 1),
        new(VertexAttribute.Uv2, VertexFormat.Float32, 3, 2),
        new(VertexAttribute.Uv3, VertexFormat.Float32, 3, 2));

    /// <summary>What is read of a sculpted tree, once for all its copies.</summary>
    sealed record Source(int Version, Vector3[] Pos, Vector3[] Nor, Color[] Col, Vector3[] Clump, int[] Idx, Vector3 Crown);

    static readonly Dictionary<Mesh, Source> sources = [];

    public readonly GrowList<Vector3> pos = new(), nor = new(), prim = new(), crown = new();

    /// <summary>Texture coordinates; then 1 for wood and the palette.</summary>
    public readonly GrowList<Vector2> uv = new(), info = new();
    public readonly GrowList<int> idx = new();

    public bool Empty => pos.Count == 0;

    public void Add(Mesh m, in Matrix4x4 t, int palette)
    {
        var s = Read(m);
        // Taken before the lists grow, because the indices of this copy are shifted by it: with
        // 100 vertices present, index 3 becomes 103.
        int first = pos.Count, count = s.Pos.Length;
        var centre = t.Point(s.Crown);
        Span<Vector3> p = pos.Append(count), n = nor.Append(count), clump = prim.Append(count), whole = crown.Append(count);
        Span<Vector2> u = uv.Append(count), i = info.Append(count);
        for (var v = 0; v < count; v++)
        {
            p[v] = t.Point(s.Pos[v]);
            n[v] = Maths.Normalise(t.Vector(s.Nor[v]));
            u[v] = new Vector2(s.Col[v].X, s.Col[v].Y);
            i[v] = new Vector2(s.Col[v].Z > 0.5f ? 1 : 0, palette);
            clump[v] = t.Point(s.Clump[v]);
            whole[v] = centre;
        }
        var triangles = idx.Append(s.Idx.Length);
        for (var k = 0; k < s.Idx.Length; k++) triangles[k] = s.Idx[k] + first;
    }

    static Source Read(Mesh m)
    {
        // A mesh whose Version has changed is read again and replaces its old entry.
        if (sources.TryGetValue(m, out var known) && known.Version == m.Version) return known;
        var col = m.Get<Color>(VertexAttribute.Colour);
        var clumps = m.Get<Vector3>(VertexAttribute.Uv2);
        var sum = Vector3.Zero;
        var leaves = 0;
        // The crown is the mean clump point of the leaf vertices, those with Z below 0.5. A mesh
        // without any takes the centre of its bounds, which avoids a division by zero.
        for (var v = 0; v < col.Length; v++)
            if (col[v].Z < 0.5f)
            {
                sum += clumps[v];
                leaves++;
            }
        return sources[m] = new Source(m.Version, m.Get<Vector3>(VertexAttribute.Position), m.Get<Vector3>(VertexAttribute.Normal), col, clumps,
            m.Triangles(), leaves > 0 ? sum / leaves : m.Bounds.Centre);
    }

    /// <summary>Empties the builder and gives its storage back.</summary>
    public void Release()
    {
        pos.Release();
        nor.Release();
        prim.Release();
        crown.Release();
        uv.Release();
        info.Release();
        idx.Release();
    }

    public Mesh ToMesh(string name)
    {
        var mesh = new Mesh(name);
        mesh.Allocate(pos.Count, layout);
        mesh.Set<Vector3>(VertexAttribute.Position, pos.Span);
        mesh.Set<Vector3>(VertexAttribute.Normal, nor.Span);
        mesh.Set<Vector2>(VertexAttribute.Uv0, uv.Span);
        mesh.Set<Vector2>(VertexAttribute.Uv1, info.Span);
        mesh.Set<Vector3>(VertexAttribute.Uv2, prim.Span);
        mesh.Set<Vector3>(VertexAttribute.Uv3, crown.Span);
        mesh.SetIndices(idx.Span, wide: true);
        mesh.RecalculateBounds();
        // Grows the box by one unit to each side. This must follow RecalculateBounds, which would
        // overwrite it.
        mesh.Bounds = mesh.Bounds with { Half = mesh.Bounds.Half + Vector3.One };
        return mesh;
    }
}
