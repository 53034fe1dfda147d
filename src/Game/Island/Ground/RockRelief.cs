namespace Reedhaven;

/// <summary>
/// How far rock stands out of a steep slope, as a block of numbers that repeats itself: buttresses with clefts between
/// them, ledges across, and single blocks that have moved or fallen.
/// </summary>
static class RockRelief
{
    /// <summary>Samples to a unit of the world.</summary>
    public const int Fine = 8;

    /// <summary>Samples after which the block repeats, across and upwards.</summary>
    const int Wide = 128, Tall = 128;

    static readonly Lazy<float[]> block = new(Carve);

    /// <summary>The relief up one column of samples; its place upwards is taken modulo <see cref="Tall"/>.</summary>
    public static ReadOnlySpan<float> Column(int x, int z) => block.Value.AsSpan(((x & Wide - 1) + Wide * (z & Wide - 1)) * Tall, Tall);

    public static int Up(int y) => y & Tall - 1;

    static float[] Carve()
    {
        var made = new float[Wide * Wide * Tall];
        Parallel.For(0, Wide, z =>
        {
            for (var x = 0; x < Wide; x++)
                for (var y = 0; y < Tall; y++) made[(x + Wide * z) * Tall + y] = At(x, y, z);
        });
        return made;
    }

    static float At(int ix, int iy, int iz)
    {
        // From 0 to 1 along each side of the block
        float x = (float)ix / Wide, y = (float)iy / Tall, z = (float)iz / Wide;
        float bend = Smooth(x, y, z, 10, 8, 1) - 0.5f, sway = Smooth(x, y, z, 10, 8, 2) - 0.5f;

        // Buttresses run upwards, ledges across them
        var ribs = Smooth(x, y, z, 11, 3, 3);
        var buttress = 1 - MathF.Abs(2 * ribs - 1);
        var level = y * 14 + 1.6f * bend + 0.8f * ribs;
        var step = level - MathF.Floor(level);
        var ledge = step < 0.2f ? 1 - 5 * step : 1.25f * (step - 0.2f);

        // Blocks, each moved a little for itself
        var (edge, own) = Blocks(x + 0.03f * bend, y + 0.02f * sway, z + 0.03f * sway, 24, 14);
        var cleft = 1 - Maths.SmoothStep(0, 0.22f, edge);
        return 0.24f * buttress + 0.15f * ledge + 0.16f * (own - 0.5f) - 0.09f * cleft - 0.02f;
    }

    /// <summary>Smooth noise with so many lattice steps across and upwards.</summary>
    static float Smooth(float x, float y, float z, int across, int upwards, int seed)
    {
        float u = x * across, v = y * upwards, w = z * across;
        int i = (int)u, j = (int)v, k = (int)w;
        float fu = Noise.Smooth(u - i), fv = Noise.Smooth(v - j), fw = Noise.Smooth(w - k);
        return Maths.Lerp(Layer(k), Layer(k + 1), fw);

        float Layer(int c) => Noise.Blend(Value(i, j, c), Value(i + 1, j, c), Value(i, j + 1, c), Value(i + 1, j + 1, c), fu, fv);
        float Value(int a, int b, int c) => Noise.Hash(a % across + 64 * (b % upwards), c % across, seed);
    }

    /// <summary>How far it is to the joint of the block around a point, and a number of the block's own.</summary>
    static (float Edge, float Own) Blocks(float x, float y, float z, int across, int upwards)
    {
        float u = x * across, v = y * upwards, w = z * across;
        int i = Maths.Floor(u), j = Maths.Floor(v), k = Maths.Floor(w);
        float nearest = float.MaxValue, next = float.MaxValue, own = 0;
        for (var c = k - 1; c <= k + 1; c++)
            for (var b = j - 1; b <= j + 1; b++)
                for (var a = i - 1; a <= i + 1; a++)
                {
                    int column = Maths.Mod(a, across) + 64 * Maths.Mod(b, upwards), row = Maths.Mod(c, across);
                    var way = new Vector3(a + Noise.Hash(column, row, 5) - u, b + Noise.Hash(column, row, 6) - v, c + Noise.Hash(column, row, 7) - w);
                    var d = way.Length();
                    if (d < nearest) (next, nearest, own) = (nearest, d, Noise.Hash(column, row, 8));
                    else if (d < next) next = d;
                }
        return (next - nearest, own);
    }
}
