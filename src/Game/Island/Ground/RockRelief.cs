namespace Reedhaven;

/// <summary>
/// How far rock stands out of a steep slope, as a block of numbers that repeats itself: upright pillars with clefts between
/// them, each hewn into plane faces and broken by ledges of its own.
/// </summary>
static class RockRelief
{
    /// <summary>Samples to a unit of the world.</summary>
    public const int Fine = 6;

    /// <summary>The most that rock stands out.</summary>
    public const float Most = 0.55f;

    /// <summary>Samples after which the block repeats, across and upwards.</summary>
    const int Wide = 96, Tall = 64;

    /// <summary>Pillars along the sides of the block.</summary>
    const int Pillars = 11;

    static readonly Lazy<(float[] Out, byte[] Open)> block = new(Carve);

    /// <summary>Carves the block, so that the first stroke that needs it doesn't have to wait.</summary>
    public static void Begin() => Task.Run(() => block.Value);

    /// <summary>The relief up one column of samples; <see cref="Up"/> finds a height in it.</summary>
    public static ReadOnlySpan<float> Column(int x, int z) => block.Value.Out.AsSpan(Foot(Maths.Mod(x, Wide), Maths.Mod(z, Wide)), Tall);

    /// <summary>The cells of the relief between four columns of samples, one above the other.</summary>
    public readonly ref struct Cells(int x, int z)
    {
        readonly ReadOnlySpan<float> west = Column(x, z), east = Column(x + 1, z), northWest = Column(x, z + 1), northEast = Column(x + 1, z + 1);
        readonly ReadOnlySpan<byte> open = block.Value.Open.AsSpan(Foot(Maths.Mod(x, Wide), Maths.Mod(z, Wide)), Tall);

        /// <summary>Where the relief rises around a cell, and how much the place stands out: 0 deep in a cleft, 1 on an edge.</summary>
        public (Vector3 Rise, float Open) Look(int y)
        {
            int low = Up(y), high = Up(y + 1);
            float a = west[low], b = east[low], c = northWest[low], d = northEast[low];
            float e = west[high], f = east[high], g = northWest[high], h = northEast[high];
            var rise = new Vector3(b - a + d - c + f - e + h - g, e - a + f - b + g - c + h - d, c - a + d - b + g - e + h - f);
            return (rise * (Fine / 4f), open[low] / 255f);
        }
    }

    public static int Up(int y) => y & Tall - 1;

    static int Foot(int x, int z) => (x + Wide * z) * Tall;

    static (float[], byte[]) Carve()
    {
        var made = new float[Wide * Wide * Tall];
        Parallel.For(0, Wide, z =>
        {
            for (var x = 0; x < Wide; x++)
                for (var y = 0; y < Tall; y++) made[Foot(x, z) + y] = At((float)x / Wide, (float)y / Tall, (float)z / Wide);
        });

        // What lies deeper than the mean around it sees less of the sky.
        var around = Blurred(Blurred(Blurred(made, Tall), Wide * Tall), 1);
        var open = new byte[made.Length];
        for (var n = 0; n < open.Length; n++) open[n] = (byte)(255 * Maths.Clamp01(0.5f + 4 * (made[n] - around[n])));
        return (made, open);
    }

    /// <summary>The mean of the samples along one side of the block, a few to each side.</summary>
    static float[] Blurred(float[] from, int stride)
    {
        const int Reach = 3;
        var length = stride == 1 ? Tall : Wide;
        var made = new float[from.Length];
        Parallel.For(0, from.Length / length, row =>
        {
            var first = row / stride * stride * length + row % stride;
            for (var n = 0; n < length; n++)
            {
                var sum = 0f;
                for (var k = n - Reach; k <= n + Reach; k++) sum += from[first + Maths.Mod(k, length) * stride];
                made[first + n * stride] = sum / (2 * Reach + 1);
            }
        });
        return made;
    }

    /// <summary>The relief at a point of the block, whose sides are 1 long.</summary>
    static float At(float x, float y, float z)
    {
        float bend = Smooth(x, y, z, 6, 4, 1) - 0.5f, sway = Smooth(x, y, z, 6, 4, 2) - 0.5f;
        x += 0.06f * bend;
        z += 0.06f * sway;
        var (pillar, joint) = Pillar(x, z);

        // Each pillar has ledges at heights of its own.
        var level = y * 6 + Noise.Hash(pillar, 0, 11) + 0.5f * bend;
        var step = level - MathF.Floor(level);
        var ledge = step < 0.1f ? 1 - step / 0.1f : (step - 0.1f) / 0.9f;
        var cleft = 1 - Maths.SmoothStep(0, 0.2f, joint);

        // Never below the ground, which would show in the clefts
        return Math.Clamp(0.4f * Planes(x, y, z, 11, 5, 21) + 0.24f * Planes(x, y, z, 23, 11, 22) + 0.18f * ledge
            + 0.12f * Noise.Hash(pillar, 0, 12) - 0.16f * cleft - 0.18f, 0.01f, Most);
    }

    /// <summary>The number of the pillar around a point, and how far it is to the joint beside it.</summary>
    static (int Name, float Joint) Pillar(float x, float z)
    {
        float u = x * Pillars, w = z * Pillars, nearest = float.MaxValue, next = float.MaxValue;
        int i = Maths.Floor(u), k = Maths.Floor(w), found = 0;
        for (var c = k - 1; c <= k + 1; c++)
            for (var a = i - 1; a <= i + 1; a++)
            {
                var name = Maths.Mod(a, Pillars) + Pillars * Maths.Mod(c, Pillars);
                float du = u - a - Noise.Hash(name, 0, 5), dw = w - c - Noise.Hash(name, 0, 6), d = du * du + dw * dw;
                if (d < nearest) (next, nearest, found) = (nearest, d, name);
                else if (d < next) next = d;
            }
        return (found, MathF.Sqrt(next) - MathF.Sqrt(nearest));
    }

    /// <summary>Noise without any curve: plane faces between the points of a lattice, with sharp edges where they meet.</summary>
    static float Planes(float x, float y, float z, int across, int upwards, int seed)
    {
        float u = x * across, v = y * upwards, w = z * across;
        int i = Maths.Floor(u), j = Maths.Floor(v), k = Maths.Floor(w);
        (u, v, w) = (u - i, v - j, w - k);
        // From the low corner of a cell to the high one, along the farthest way first
        var value = Value();
        float left = 1, sum = 0;
        for (var n = 0; n < 3; n++)
        {
            var way = MathF.Max(u, MathF.Max(v, w));
            sum += (left - way) * value;
            left = way;
            if (way == u) (i, u) = (i + 1, -1);
            else if (way == v) (j, v) = (j + 1, -1);
            else (k, w) = (k + 1, -1);
            value = Value();
        }
        return sum + left * value;

        float Value() => Noise.Hash(Maths.Mod(i, across) + 64 * Maths.Mod(j, upwards), Maths.Mod(k, across), seed);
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
}
