/*
 * Turns the gathered vertex lists into a mesh with two packed vertex streams, plus a third when
 * spare data is in use. ToMesh settles the layout first, because the streams can only be filled
 * once the mesh is allocated. With nothing taken from other meshes, the own lists are packed in
 * one go from vertex 0; otherwise PackStretches calls the same packers once for each own stretch.
 * The corners found while packing become the bounds.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Reedhaven;

// The finished lists as a mesh.
public sealed partial class GeoBuilder
{
    /// <summary>Stream 0 of a finished mesh.</summary>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    public struct PosNor { public Vector3 p; public Half nx, ny, nz, nw; }

    /// <summary>Stream 1 of a finished mesh.</summary>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    public struct ColUv { public Half r, g, b, a; public Vector2 uv; }

    /// <summary>Stream 2, only where some vertex uses it.</summary>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    public struct AuxBb { public Vector2 aux; public Vector3 bb; }

    /// <summary>A new mesh of all triangles; the builder stays as it is.</summary>
    public Mesh ToMesh(string name)
    {
        // One vertex with spare data, in the own lists or in a taken stretch, gives the whole mesh
        // the third stream.
        var extras = HasExtras() || TakesExtras();
        var mesh = new Mesh(name);
        mesh.Allocate(End.Vertices, extras ? VertexLayout.SolidWithExtras : VertexLayout.Solid);
        Vector3 min, max;
        if (stretches is null)
        {
            (min, max) = Pack(0, mesh.Stream<PosNor>(0), mesh.Stream<ColUv>(1));
            if (extras) PackExtras(0, mesh.Stream<AuxBb>(2));
            mesh.SetIndices(idx.Span);
        }
        else (min, max) = PackStretches(mesh, extras);
        // One unit of room for what shaders move.
        mesh.Bounds = Empty ? new Bounds(Vector3.Zero, Vector3.One) : new Bounds((min + max) / 2, (max - min) / 2 + Vector3.One);
        return mesh;
    }

    /// <summary>
    /// Element access here is by reference without bounds checks, so b must be as long as a, and
    /// all four lists must reach first + a.Length.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    (Vector3 Min, Vector3 Max) Pack(int first, Span<PosNor> a, Span<ColUv> b)
    {
        ref var pos0 = ref MemoryMarshal.GetReference(pos.From(first));
        ref var nor0 = ref MemoryMarshal.GetReference(nor.From(first));
        ref var col0 = ref MemoryMarshal.GetReference(col.From(first));
        ref var uv0 = ref MemoryMarshal.GetReference(uv.From(first));
        ref var a0 = ref MemoryMarshal.GetReference(a);
        ref var b0 = ref MemoryMarshal.GetReference(b);
        // With no vertices these infinities are returned as they are, and merging them with
        // another stretch's corners changes nothing.
        Vector3 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        Vector256<float> last = default;
        Vector128<ulong> halves = default;
        for (nint i = 0; i < a.Length; i++)
        {
            var p = Unsafe.Add(ref pos0, i);
            // Flat faces have runs of equal normals and colours.
            var shade = Vector256.Create(Unsafe.Add(ref nor0, i).AsVector4().AsVector128(), Unsafe.Add(ref col0, i).AsVector128());
            // Zeros convert to zeros, so the default pair is already right for a first vertex that
            // is all zero.
            if (shade != last) (last, halves) = (shade, Halves.From(shade).AsUInt64());
            ref var to = ref Unsafe.Add(ref a0, i);
            // Four numbers at once; the normal then covers the last.
            Unsafe.As<Vector3, Vector4>(ref to.p) = p.AsVector4Unsafe();
            // Must follow the position write, whose 16 bytes run 4 past the 12 of p, into nx and
            // ny.
            Unsafe.As<Half, ulong>(ref to.nx) = halves[0];
            ref var tint = ref Unsafe.Add(ref b0, i);
            Unsafe.As<Half, ulong>(ref tint.r) = halves[1];
            tint.uv = Unsafe.Add(ref uv0, i);
            min = Vector3.MinNative(min, p);
            max = Vector3.MaxNative(max, p);
        }
        return (min, max);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void PackExtras(int first, Span<AuxBb> to)
    {
        ref var aux0 = ref MemoryMarshal.GetReference(aux.From(first));
        ref var bb0 = ref MemoryMarshal.GetReference(bb.From(first));
        ref var to0 = ref MemoryMarshal.GetReference(to);
        for (nint i = 0; i < to.Length; i++)
        {
            ref var extras = ref Unsafe.Add(ref to0, i);
            extras.aux = Unsafe.Add(ref aux0, i);
            extras.bb = Unsafe.Add(ref bb0, i);
        }
    }

    bool HasExtras()
    {
        // Mostly there are none, and bytes are looked through fastest.
        var a = MemoryMarshal.AsBytes(aux.Span).IndexOfAnyExcept((byte)0);
        var b = MemoryMarshal.AsBytes(bb.Span).IndexOfAnyExcept((byte)0);
        // All entries before the first non-zero byte are zero, so the search resumes there: byte
        // 20 lies in entry 20 / 8 = 2. Lengths under 1e-5, and negative zeros, still count as
        // unused.
        if (a >= 0) foreach (var v in aux.From(a / 8)) if (v.LengthSquared() >= 1e-10f) return true;
        if (b >= 0) foreach (var v in bb.From(b / 12)) if (v.LengthSquared() >= 1e-10f) return true;
        return false;
    }
}
