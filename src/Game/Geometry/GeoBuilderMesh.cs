using System.Runtime.InteropServices;

namespace Reedhaven;

// What the finished lists become: a mesh, or a number to compare them by.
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
        var extras = HasExtras();
        var mesh = new Mesh(name);
        mesh.Allocate(Count, extras ? VertexLayout.SolidWithExtras : VertexLayout.Solid);
        var a = mesh.Stream<PosNor>(0);
        var b = mesh.Stream<ColUv>(1);
        Vector3 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        for (var i = 0; i < a.Length; i++)
        {
            Vector3 p = pos[i], n = nor[i];
            var c = col[i];
            a[i] = new PosNor { p = p, nx = (Half)n.X, ny = (Half)n.Y, nz = (Half)n.Z };
            b[i] = new ColUv { r = (Half)c.X, g = (Half)c.Y, b = (Half)c.Z, a = (Half)c.W, uv = uv[i] };
            min = Vector3.Min(min, p);
            max = Vector3.Max(max, p);
        }
        if (extras)
        {
            var e = mesh.Stream<AuxBb>(2);
            for (var i = 0; i < e.Length; i++) e[i] = new AuxBb { aux = aux[i], bb = bb[i] };
        }
        mesh.SetIndices(idx.Span);
        // One unit of room for what shaders move.
        mesh.Bounds = Empty ? new Bounds(Vector3.Zero, Vector3.One) : new Bounds((min + max) / 2, (max - min) / 2 + Vector3.One);
        return mesh;
    }

    bool HasExtras()
    {
        for (var i = 0; i < Count; i++)
            if (aux[i].LengthSquared() >= 1e-10f || bb[i].LengthSquared() >= 1e-10f) return true;
        return false;
    }

    /// <summary>A quick hash of every third vertex's place, colour and texture coordinates.</summary>
    public long Fingerprint()
    {
        var h = 31L * pos.Count + idx.Count;
        for (var k = 0; k < pos.Count; k += 3)
        {
            var (p, c, w) = (pos[k], col[k], uv[k]);
            h = Mix(h, p.X); h = Mix(h, p.Y); h = Mix(h, p.Z);
            h = Mix(h, c.X); h = Mix(h, c.Y); h = Mix(h, c.Z);
            h = Mix(h, w.X); h = Mix(h, w.Y);
        }
        return h;

        static long Mix(long h, float f)
        {
            long bits = f == 0 ? 0 : float.IsNaN(f) ? 0x7F800000 : BitConverter.SingleToInt32Bits(f);
            return unchecked((h ^ bits) * 1099511628211);
        }
    }
}
