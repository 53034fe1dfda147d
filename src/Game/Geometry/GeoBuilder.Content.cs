using System.IO.Hashing;
using System.Runtime.InteropServices;

namespace Reedhaven;

// Numbers to compare builders by.
public sealed partial class GeoBuilder
{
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

    /// <summary>Tells any change of the builder's own lists, where <see cref="Fingerprint"/> only samples them.</summary>
    public UInt128 ContentHash()
    {
        var hash = new XxHash128((long)pos.Count << 32 | (uint)idx.Count);
        hash.Append(MemoryMarshal.AsBytes(pos.Span));
        hash.Append(MemoryMarshal.AsBytes(nor.Span));
        hash.Append(MemoryMarshal.AsBytes(col.Span));
        hash.Append(MemoryMarshal.AsBytes(uv.Span));
        hash.Append(MemoryMarshal.AsBytes(aux.Span));
        hash.Append(MemoryMarshal.AsBytes(bb.Span));
        hash.Append(MemoryMarshal.AsBytes(idx.Span));
        return hash.GetCurrentHashAsUInt128();
    }
}
