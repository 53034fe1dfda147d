using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Reedhaven;

// Placed copies of source meshes and triangle lists.
public sealed partial class GeoBuilder
{
    /// <summary>Gives the spare value of a vertex from its height in the world.</summary>
    public delegate float Aux(float y);

    /// <summary>Appends a placed copy of a mesh. With boxUV the texture is projected along the faces at its true size.</summary>
    public void Add(Mesh m, in Matrix4x4 t, Color c, float aux = 0, Aux? auxFn = null, bool boxUV = false)
    {
        var s = Source(m, true);
        if (s.n.Length != s.v.Length) throw new InvalidOperationException($"The mesh \"{m.Name}\" has no normals");
        if (Census != null) Note(SourceLabel(m), s.v.Length);

        var first = Count;
        var uv = Append(s.v, s.n, s.t, t, c, aux);
        if (boxUV) Project(t.AxisLengths, Projected(s), uv);
        else if (s.u.Length == s.v.Length) s.u.CopyTo(uv);
        else uv.Clear();

        if (s.baked && SourceColors(m) is var own && own.Length == s.v.Length)
        {
            var colours = col.From(first);
            for (var i = 0; i < colours.Length; i++) colours[i] *= own[i];
        }
        if (auxFn != null)
            for (var i = first; i < Count; i++) this.aux[i].X = auxFn(pos[i].Y);
    }

    /// <summary>Appends the unit cube, its texture projected along the faces.</summary>
    public void Box(in Matrix4x4 t, Color c, float aux = 0) => Add(Geo.Box, t, c, aux, null, true);

    public void AddSub(Mesh m, int sub, in Matrix4x4 t, Color c) => AddSub(m, sub, t, c, Vector2.One, 0);

    /// <summary>Appends one submesh at one level of detail, its texture repeated by tile.</summary>
    public void AddSub(Mesh m, int sub, in Matrix4x4 t, Color c, Vector2 tile, int lod)
    {
        var s = SubSource(m, sub, lod);
        if (Census != null) Note("sub " + m.Name, s.v.Length);
        var uv = Append(s.v, s.n, s.t, t, c, 0);
        if (tile == Vector2.One) s.u.CopyTo(uv);
        else for (var i = 0; i < uv.Length; i++) uv[i] = s.u[i] * tile;
    }

    /// <summary>Appends a list of free triangles; flat unless every vertex brought a normal.</summary>
    public void AddTris(TriList tl, in Matrix4x4 t, Color c)
    {
        if (tl.pos.Count == 0) return;
        if (Census != null) Note($"(unnamed {tl.pos.Count})", tl.pos.Count);
        Append(tl.pos.Span, tl.Normals(), tl.idx.Span, t, c, 0).Clear();
    }

    /// <summary>Appends all that another builder holds, as it is.</summary>
    public void Add(GeoBuilder other)
    {
        Join(other.idx.Span, Count, false, idx.Append(other.idx.Count));
        pos.AddRange(other.pos.Span);
        nor.AddRange(other.nor.Span);
        col.AddRange(other.col.Span);
        uv.AddRange(other.uv.Span);
        aux.AddRange(other.aux.Span);
        bb.AddRange(other.bb.Span);
    }

    // All but the texture coordinates, for which it gives the room.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Span<Vector2> Append(ReadOnlySpan<Vector3> v, ReadOnlySpan<Vector3> n, ReadOnlySpan<int> tris, in Matrix4x4 t, Color c, float aux)
    {
        Join(tris, Count, t.Determinant3() < 0, idx.Append(tris.Length));
        Place(t, v, n, pos.Append(v.Length), nor.Append(v.Length));
        col.Append(v.Length).Fill(c);
        this.aux.Append(v.Length).Fill(new Vector2(aux, 0));
        bb.Append(v.Length).Clear();
        return uv.Append(v.Length);
    }

    // The loops below run for every vertex of the town. Their spans are equally long, so nothing is checked inside.

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Place(in Matrix4x4 t, ReadOnlySpan<Vector3> v, ReadOnlySpan<Vector3> n, Span<Vector3> pos, Span<Vector3> nor)
    {
        var m = t.NormalMatrix();
        Vector4 nx = m.X, ny = m.Y, nz = m.Z;
        Vector4 tx = t.X, ty = t.Y, tz = t.Z, tw = t.W;
        ref var v0 = ref MemoryMarshal.GetReference(v);
        ref var n0 = ref MemoryMarshal.GetReference(n);
        ref var pos0 = ref MemoryMarshal.GetReference(pos);
        ref var nor0 = ref MemoryMarshal.GetReference(nor);
        Vector3 last = default, normal = default;
        for (nint i = 0; i < v.Length; i++)
        {
            ref var p = ref Unsafe.Add(ref v0, i);
            Unsafe.Add(ref pos0, i) = (tx * p.X + ty * p.Y + tz * p.Z + tw).AsVector3();

            // Flat faces have runs of equal normals.
            var q = Unsafe.Add(ref n0, i);
            if (q != last)
            {
                last = q;
                var turned = nx * q.X + ny * q.Y + nz * q.Z;
                var length = turned.Length();
                normal = length > 1e-5f ? (turned / length).AsVector3() : Vector3.Zero;
            }
            Unsafe.Add(ref nor0, i) = normal;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Project(Vector3 k, (Vector2[] xy, Vector2[] z) faces, Span<Vector2> uv)
    {
        Vector2 kxy = new(k.X, k.Y), kz = new(k.Z);
        ref var xy0 = ref MemoryMarshal.GetArrayDataReference(faces.xy);
        ref var z0 = ref MemoryMarshal.GetArrayDataReference(faces.z);
        ref var uv0 = ref MemoryMarshal.GetReference(uv);
        for (nint i = 0; i < uv.Length; i++)
            Unsafe.Add(ref uv0, i) = kxy * Unsafe.Add(ref xy0, i) + kz * Unsafe.Add(ref z0, i);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Join(ReadOnlySpan<int> tris, int first, bool mirrored, Span<int> list)
    {
        ref var from = ref MemoryMarshal.GetReference(tris);
        ref var to = ref MemoryMarshal.GetReference(list);
        nint i = 0;
        for (var add = new Vector<int>(first); i <= list.Length - Vector<int>.Count; i += Vector<int>.Count)
            (Vector.LoadUnsafe(ref from, (nuint)i) + add).StoreUnsafe(ref to, (nuint)i);
        for (; i < list.Length; i++) Unsafe.Add(ref to, i) = Unsafe.Add(ref from, i) + first;
        if (mirrored) Mesh.TurnOver(list);
    }

    static string SourceLabel(Mesh m) => m.Name switch
    {
        "" => $"(unnamed {m.VertexCount})",
        "default" => $"default {m.VertexCount} {m.Bounds.Size.X:0.0}x{m.Bounds.Size.Y:0.0}x{m.Bounds.Size.Z:0.0}",
        var name => name,
    };
}
