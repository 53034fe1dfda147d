using System.Runtime.InteropServices;

namespace Reedhaven;

// What a finished mesh holds already is copied from it instead of being built again.
public sealed partial class GeoBuilder
{
    /// <summary>A place in a mesh: so many vertices and indices lie before it.</summary>
    public readonly record struct Mark(int Vertices, int Indices);

    /// <summary>A stretch of a finished mesh, or of the builder's own lists where there is none.</summary>
    readonly record struct Stretch(Mesh? Of, Mark From, Mark To);

    // Own and taken stretches in turn, up to the last taken one; null while nothing is taken.
    List<Stretch>? stretches;
    Mark own, taken;

    /// <summary>The mesh that shows what the builder held.</summary>
    public Mesh? Shown { get; set; }

    /// <summary>The end of the mesh that the builder would make now.</summary>
    public Mark End => new(pos.Count + taken.Vertices, idx.Count + taken.Indices);

    /// <summary>Drops what was built since a mark; nothing may have been taken from a mesh since then.</summary>
    public void CutTo(Mark end)
    {
        int vertices = end.Vertices - taken.Vertices, indices = end.Indices - taken.Indices;
        pos.Cut(vertices);
        nor.Cut(vertices);
        col.Cut(vertices);
        uv.Cut(vertices);
        aux.Cut(vertices);
        bb.Cut(vertices);
        idx.Cut(indices);
    }

    /// <summary>Adds a stretch of a mesh that another builder has made.</summary>
    public void Take(Mesh from, Mark start, Mark end)
    {
        stretches ??= [];
        var now = new Mark(pos.Count, idx.Count);
        if (own != now) stretches.Add(new Stretch(null, own, now));
        own = now;
        if (stretches.Count > 0 && stretches[^1] is var last && last.Of == from && last.To == start) stretches[^1] = last with { To = end };
        else stretches.Add(new Stretch(from, start, end));
        taken = new Mark(taken.Vertices + end.Vertices - start.Vertices, taken.Indices + end.Indices - start.Indices);
    }

    /// <summary>Whether some of its content is in meshes and not in its own lists.</summary>
    public bool HasTaken => stretches is not null;

    /// <summary>Whether it took all of a mesh, and has nothing else.</summary>
    public bool IsAllOf(Mesh mesh) =>
        pos.Count == 0 && stretches is [var all] && all == new Stretch(mesh, default, new Mark(mesh.VertexCount, mesh.IndexCount));

    void ForgetTaken() => (stretches, own, taken) = (null, default, default);

    /// <summary>Fills a mesh with all stretches in their order, and returns the corners of its box.</summary>
    (Vector3 Min, Vector3 Max) PackStretches(Mesh mesh, bool extras)
    {
        var (min, max) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        var triangles = new GrowList<int> { Capacity = End.Indices };
        var first = 0;
        foreach (var (of, from, to) in (ReadOnlySpan<Stretch>)[.. stretches!, new Stretch(null, own, new Mark(pos.Count, idx.Count))])
        {
            var count = to.Vertices - from.Vertices;
            var a = mesh.Stream<PosNor>(0).Slice(first, count);
            var b = mesh.Stream<ColUv>(1).Slice(first, count);
            var corners = of is null ? Pack(from.Vertices, a, b) : Copy(of, from.Vertices, a, b);
            (min, max) = (Vector3.Min(min, corners.Min), Vector3.Max(max, corners.Max));
            if (extras)
            {
                var c = mesh.Stream<AuxBb>(2).Slice(first, count);
                if (of is null) PackExtras(from.Vertices, c);
                else if (of.Layout == VertexLayout.SolidWithExtras) of.Stream<AuxBb>(2).Slice(from.Vertices, count).CopyTo(c);
                else c.Clear();
            }

            var list = triangles.Append(to.Indices - from.Indices);
            if (of is null) idx.Span[from.Indices..to.Indices].CopyTo(list);
            else of.ReadIndices(from.Indices, list);
            Join(list, first - from.Vertices, false, list);
            first += count;
        }
        mesh.SetIndices(triangles.Span);
        triangles.Release();
        return (min, max);
    }

    static (Vector3 Min, Vector3 Max) Copy(Mesh from, int first, Span<PosNor> a, Span<ColUv> b)
    {
        from.Stream<PosNor>(0).Slice(first, a.Length).CopyTo(a);
        from.Stream<ColUv>(1).Slice(first, b.Length).CopyTo(b);
        Vector3 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        foreach (ref readonly var v in a) (min, max) = (Vector3.MinNative(min, v.p), Vector3.MaxNative(max, v.p));
        return (min, max);
    }

    /// <summary>Whether a taken stretch uses the spare channels.</summary>
    bool TakesExtras()
    {
        foreach (var (of, from, to) in stretches ?? [])
            if (of?.Layout == VertexLayout.SolidWithExtras
                && MemoryMarshal.AsBytes(of.Stream<AuxBb>(2)[from.Vertices..to.Vertices]).ContainsAnyExcept((byte)0)) return true;
        return false;
    }
}
