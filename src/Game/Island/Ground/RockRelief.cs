namespace Reedhaven;

/// <summary>
/// How far rock stands out of a steep slope, as a block of numbers that repeats itself: buttresses with clefts between
/// them, ledges across, and single stones that have moved or fallen.
/// </summary>
static class RockRelief
{
    /// <summary>Samples to a unit of the world.</summary>
    public const int Fine = 6;

    /// <summary>Samples after which the block repeats, across and upwards.</summary>
    const int Wide = 96, Tall = 64;

    /// <summary>Stones along the sides of the block.</summary>
    const int Across = 20, Upwards = 9;

    static readonly Lazy<float[]> block = new(Carve);

    /// <summary>The relief up one column of samples; <see cref="Up"/> finds a height in it.</summary>
    public static ReadOnlySpan<float> Column(int x, int z) => block.Value.AsSpan((Maths.Mod(x, Wide) + Wide * Maths.Mod(z, Wide)) * Tall, Tall);

    /// <summary>The mean of the eight samples at the corners of a cell.</summary>
    public static float Around(int x, int y, int z)
    {
        int low = Up(y), high = Up(y + 1);
        var sum = 0f;
        for (var corner = 0; corner < 4; corner++)
        {
            var column = Column(x + (corner & 1), z + (corner >> 1));
            sum += column[low] + column[high];
        }
        return sum / 8;
    }

    public static int Up(int y) => y & Tall - 1;

    static float[] Carve()
    {
        // The middle of each stone, and how far it stands out
        var stones = new Vector4[Across * Across * Upwards];
        for (var n = 0; n < stones.Length; n++)
            stones[n] = new Vector4(Noise.Hash(n, 0, 5), Noise.Hash(n, 0, 6), Noise.Hash(n, 0, 7), Noise.Hash(n, 0, 8));

        var made = new float[Wide * Wide * Tall];
        Parallel.For(0, Wide, z =>
        {
            for (var x = 0; x < Wide; x++)
                for (var y = 0; y < Tall; y++) made[(x + Wide * z) * Tall + y] = At(stones, (float)x / Wide, (float)y / Tall, (float)z / Wide);
        });
        return made;
    }

    /// <summary>The relief at a point of the block, whose sides are 1 long.</summary>
    static float At(Vector4[] stones, float x, float y, float z)
    {
        float bend = Smooth(x, y, z, 8, 5, 1) - 0.5f, sway = Smooth(x, y, z, 8, 5, 2) - 0.5f;

        // Buttresses run upwards, ledges across them
        var ribs = Smooth(x, y, z, 11, 2, 3);
        var buttress = 1 - MathF.Abs(2 * ribs - 1);
        var level = y * 9 + 1.6f * bend + 0.8f * ribs;
        var step = level - MathF.Floor(level);
        var ledge = step < 0.2f ? 1 - 5 * step : 1.25f * (step - 0.2f);

        var (joint, own) = Stone(stones, x + 0.03f * bend, y + 0.03f * sway, z + 0.03f * sway);
        var cleft = 1 - Maths.SmoothStep(0, 0.22f, joint);
        return 0.24f * buttress + 0.15f * ledge + 0.16f * (own - 0.5f) - 0.09f * cleft - 0.02f;
    }

    /// <summary>Smooth noise with so many lattice steps across and upwards.</summary>
    static float Smooth(float x, float y, float z, int across, int upwards, int seed)
    {
        float u = x * across, v = y * upwards, w = z * across;
        int i = (int)u, j = (int)v, k = (int)w;
        float fu = Noise.Smooth(u - i), fv = Noise.Smooth(v - j);
        return Maths.Lerp(Layer(k), Layer(k + 1), Noise.Smooth(w - k));

        float Layer(int c) => Noise.Blend(Value(i, j, c), Value(i + 1, j, c), Value(i, j + 1, c), Value(i + 1, j + 1, c), fu, fv);
        float Value(int a, int b, int c) => Noise.Hash(a % across + 64 * (b % upwards), c % across, seed);
    }

    /// <summary>How far it is to the joint of the stone around a point, and how far that stone stands out.</summary>
    static (float Joint, float Own) Stone(Vector4[] stones, float x, float y, float z)
    {
        float u = x * Across, v = y * Upwards, w = z * Across;
        int i = Maths.Floor(u), j = Maths.Floor(v), k = Maths.Floor(w);
        float nearest = float.MaxValue, next = float.MaxValue, own = 0;
        for (var c = k - 1; c <= k + 1; c++)
            for (var b = j - 1; b <= j + 1; b++)
            {
                var line = Across * (Maths.Mod(b, Upwards) + Upwards * Maths.Mod(c, Across));
                for (var a = i - 1; a <= i + 1; a++)
                {
                    var stone = stones[Maths.Mod(a, Across) + line];
                    float du = a + stone.X - u, dv = b + stone.Y - v, dw = c + stone.Z - w, d = du * du + dv * dv + dw * dw;
                    if (d < nearest) (next, nearest, own) = (nearest, d, stone.W);
                    else if (d < next) next = d;
                }
            }
        return (MathF.Sqrt(next) - MathF.Sqrt(nearest), own);
    }
}
