using System.Runtime.CompilerServices;

namespace Reedhaven;

/// <summary>
/// The only source of chance in everything that is built, so that the same painting always yields the same town.
/// Results reach from 0 to 1, and 1 itself does occur.
/// </summary>
public static class Noise
{
    const float Unit = 1f / 4294967296f;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Hash(int i, int j, int k)
    {
        var h = (uint)i * 374761393u + (uint)j * 668265263u + (uint)k * 1274126177u;
        h ^= h >> 13;
        h *= 1274126177u;
        h ^= h >> 16;
        return h * Unit;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Smooth(float t) => t * t * (3 - 2 * t);

    /// <summary>Smooth noise over the plane with one hash at each whole coordinate.</summary>
    public static float Value2(float x, float y, int seed)
    {
        var (x0, y0) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var h00 = Hash(x0, y0, seed);
        var h10 = Hash(x0 + 1, y0, seed);
        var h01 = Hash(x0, y0 + 1, seed);
        var h11 = Hash(x0 + 1, y0 + 1, seed);
        return Blend(h00, h10, h01, h11, Smooth(x - x0), Smooth(y - y0));
    }

    /// <summary>The values of <see cref="Value2"/> along a row of rising x, several times as fast.</summary>
    public static void Row(ReadOnlySpan<float> xs, float y, int seed, Span<float> values)
    {
        var y0 = (int)MathF.Floor(y);
        var wz = Smooth(y - y0);
        var x0 = int.MinValue;
        float h00 = 0, h10 = 0, h01 = 0, h11 = 0;
        for (var n = 0; n < xs.Length; n++)
        {
            var x = (int)MathF.Floor(xs[n]);
            if (x != x0)
            {
                x0 = x;
                h00 = Hash(x0, y0, seed);
                h10 = Hash(x0 + 1, y0, seed);
                h01 = Hash(x0, y0 + 1, seed);
                h11 = Hash(x0 + 1, y0 + 1, seed);
            }
            values[n] = Blend(h00, h10, h01, h11, Smooth(xs[n] - x0), wz);
        }
    }

    /// <summary>The value between four corners.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static float Blend(float h00, float h10, float h01, float h11, float wx, float wz) =>
        h00 + (h10 - h00) * wx + (h01 - h00) * wz + (h00 - h10 - h01 + h11) * wx * wz;

    /// <summary>An entry chosen by one draw.</summary>
    public static T Pick<T>(ReadOnlySpan<T> from, float draw) => from[(int)(draw * from.Length) % from.Length];

    /// <summary>A small stream of random numbers. Passed by value, it repeats itself; pass it by ref to draw on.</summary>
    public struct Rng
    {
        public uint s;

        public Rng(float seed)
        {
            var product = seed * 4294967296.0;
            s = product >= uint.MaxValue ? uint.MaxValue : product > 1 ? (uint)product : 1;
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float Next()
        {
            s ^= s << 13;
            s ^= s >> 17;
            s ^= s << 5;
            return s * Unit;
        }
    }
}
