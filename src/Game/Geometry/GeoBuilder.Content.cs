using System.Numerics;
using System.Runtime.CompilerServices;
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

    /// <summary>Tells any change of the content, where <see cref="Fingerprint"/> only samples it.</summary>
    public UInt128 ContentHash()
    {
        Span<ulong> lanes = [(ulong)pos.Count, (ulong)idx.Count, 1, 2];
        Stir(lanes, MemoryMarshal.AsBytes(pos.Span));
        Stir(lanes, MemoryMarshal.AsBytes(nor.Span));
        Stir(lanes, MemoryMarshal.AsBytes(col.Span));
        Stir(lanes, MemoryMarshal.AsBytes(uv.Span));
        Stir(lanes, MemoryMarshal.AsBytes(aux.Span));
        Stir(lanes, MemoryMarshal.AsBytes(bb.Span));
        Stir(lanes, MemoryMarshal.AsBytes(idx.Span));
        return new UInt128(Step(Step(lanes[0], lanes[1]), lanes[2]), Step(Step(lanes[3], lanes[2]), lanes[0]));
    }

    // Four lanes side by side, since each step waits for the one before it.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Stir(Span<ulong> lanes, ReadOnlySpan<byte> bytes)
    {
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        ulong a = lanes[0], b = lanes[1], c = lanes[2], d = lanes[3];
        for (; words.Length >= 4; words = words[4..])
        {
            a = Step(a, words[0]);
            b = Step(b, words[1]);
            c = Step(c, words[2]);
            d = Step(d, words[3]);
        }
        foreach (var word in words) a = Step(a, word);
        if (bytes.Length % 8 != 0) b = Step(b, MemoryMarshal.Read<uint>(bytes[^4..]));
        (lanes[0], lanes[1], lanes[2], lanes[3]) = (a, b, c, d);
    }

    // The turn brings the top bits, where signs are, back into the product.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong Step(ulong h, ulong word) => (BitOperations.RotateLeft(h, 29) ^ word) * 0x9E3779B97F4A7C15;
}
