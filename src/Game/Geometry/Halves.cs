using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Reedhaven;

/// <summary>Eight numbers of 16 bits at once, many times as fast as one after another.</summary>
static class Halves
{
    /// <summary>Eight floats as halves, rounded to the nearest, ties to even; what is too large or no number becomes infinite.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector128<short> From(Vector256<float> f)
    {
        var size = Vector256.MinNative(Vector256.Abs(f), Vector256.Create(65520f));
        var bits = size.AsInt32();
        var sign = (f.AsInt32() & Vector256.Create(int.MinValue)) >> 16;

        // Moves the exponent's bias from 127 to 15 and rounds off 13 bits: just under a half, and one more where the last kept bit is odd.
        var odd = bits >>> 13 & Vector256<int>.One;
        var half = bits + Vector256.Create(0xFFF - (127 - 15 << 23)) + odd >>> 13;

        // Below the smallest normal half, adding 0.5 brings the steps of a half to the end of the float.
        var tiny = (size + Vector256.Create(0.5f)).AsInt32() - Vector256.Create(0.5f).AsInt32();
        half = Vector256.ConditionalSelect(Vector256.LessThan(size, Vector256.Create(6.1035156e-5f)).AsInt32(), tiny, half) | sign;
        return Vector128.NarrowWithSaturation(half.GetLower(), half.GetUpper());
    }
}
