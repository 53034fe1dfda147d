/*
 * Steps through a vertex stream by a fixed stride, so that each index yields a reference into the
 * stream itself.
 */
using System.Runtime.CompilerServices;

namespace Reedhaven.Engine;

/// <summary>One attribute of every vertex of a mesh, read and written in place.</summary>
public readonly ref struct Channel<T> where T : unmanaged
{
    readonly ref byte first;
    readonly int stride;

    internal Channel(Span<byte> stream, int offset, int stride, int count)
    {
        // With no vertices, first stays a null reference, which the range check in the indexer
        // keeps from being used.
        if (count > 0) first = ref stream[offset];
        (this.stride, Count) = (stride, count);
    }

    public int Count { get; }

    public ref T this[int i]
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get
        {
            if ((uint)i >= (uint)Count) throw new ArgumentOutOfRangeException(nameof(i));
            return ref Unsafe.As<byte, T>(ref Unsafe.Add(ref first, (nint)i * stride));
        }
    }
}
