/*
 * Folds the builder's whole content into 128 bits: the vertex count starts the hash, then the raw
 * bytes of the six vertex lists and of the indices pass through one local function, in a fixed
 * order that shapes the result.
 */
namespace Reedhaven;

public sealed partial class GeoBuilder
{
    /// <summary>Tells any change of the content, where <see cref="Fingerprint"/> only samples it.</summary>
    public UInt128 ContentHash()
    {
        UInt128 h = (ulong)Count;
        Mix(System.Runtime.InteropServices.MemoryMarshal.AsBytes(pos.Span));
        Mix(System.Runtime.InteropServices.MemoryMarshal.AsBytes(nor.Span));
        Mix(System.Runtime.InteropServices.MemoryMarshal.AsBytes(col.Span));
        Mix(System.Runtime.InteropServices.MemoryMarshal.AsBytes(uv.Span));
        Mix(System.Runtime.InteropServices.MemoryMarshal.AsBytes(aux.Span));
        Mix(System.Runtime.InteropServices.MemoryMarshal.AsBytes(bb.Span));
        Mix(System.Runtime.InteropServices.MemoryMarshal.AsBytes(idx.Span));
        return h;

        void Mix(ReadOnlySpan<byte> bytes)
        {
            ulong a = (ulong)h, b = (ulong)(h >> 64);
            foreach (var word in System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(bytes))
            {
                // Each word alters the low half and the high half gathers every state of it,
                // rotated, so the order of words counts.
                a = (a ^ word) * 0x9E3779B97F4A7C15;
                b = System.Numerics.BitOperations.RotateLeft(b + a, 29);
            }
            h = new UInt128(b, a);
        }
    }
}
