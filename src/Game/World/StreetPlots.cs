namespace Reedhaven;

/// <summary>
/// Fixed patterns of house plots. The gaps between them become the streets when houses are painted with a broad brush.
/// </summary>
public static class StreetPlots
{
    public const int Side = 128;
    public const int Mask = Side - 1;

    static readonly bool[]?[] patterns = new bool[3][];

    /// <summary>The index of any cell in the tile that covers the plane.</summary>
    public static int Cell(int x, int z) => (z & Mask) * Side + (x & Mask);

    /// <summary>Whether a cell is a plot. There is no pattern for the original density.</summary>
    public static bool Contains(int x, int z, StreetDensity density) =>
        (patterns[(int)density] ??= Build(density))[Cell(x, z)];

    public static bool[] Build(StreetDensity density)
    {
        var (least, spread) = density switch
        {
            StreetDensity.Compact => (1.48f, 0.6f),
            StreetDensity.Balanced => (2.04f, 0.92f),
            _ => (2.65f, 0.92f),
        };
        var plots = new bool[Side * Side];
        var reserved = new bool[Side * Side];
        foreach (var c in ShuffledCells())
        {
            if (reserved[c]) continue;
            var (x, z) = (c % Side, c / Side);
            var side = (int)(4 * Noise.Hash(x, z, 823));
            var paired = Noise.Hash(x, z, 824) < 0.7f;
            var (partnerX, partnerZ) = side switch
            {
                0 => (x + 1, z),
                1 => (x - 1, z),
                2 => (x, z + 1),
                _ => (x, z - 1),
            };
            if (paired && reserved[Cell(partnerX, partnerZ)]) continue;
            var radius = least + spread * Noise.Hash(x, z, 825);
            Place(x, z, radius);
            if (paired) Place(partnerX, partnerZ, radius);
        }
        return plots;

        void Place(int x, int z, float radius)
        {
            plots[Cell(x, z)] = true;
            var reach = (int)radius;
            for (var dz = -reach; dz <= reach; dz++)
                for (var dx = -reach; dx <= reach; dx++)
                    if (dx * dx + dz * dz <= radius * radius) reserved[Cell(x + dx, z + dz)] = true;
        }
    }

    static int[] ShuffledCells()
    {
        var order = new int[Side * Side];
        for (var i = 0; i < order.Length; i++) order[i] = i;
        var random = new Subtractive(14387);
        for (var i = order.Length - 1; i > 0; i--)
        {
            var other = random.Next(i + 1);
            (order[i], order[other]) = (order[other], order[i]);
        }
        return order;
    }

    /// <summary>
    /// Knuth's subtractive generator. Saved towns stand on plots in this order, so it may not follow the platform's.
    /// </summary>
    sealed class Subtractive
    {
        readonly int[] table = new int[56];
        int first, second = 21;

        public Subtractive(int seed)
        {
            var a = 161803398 - seed;
            var b = 1;
            table[55] = a;
            for (var i = 1; i < 55; i++)
            {
                var at = 21 * i % 55;
                table[at] = b;
                b = Wrap(a - b);
                a = table[at];
            }
            for (var round = 0; round < 4; round++)
                for (var i = 1; i < 56; i++)
                    table[i] = Wrap(table[i] - table[1 + (i + 30) % 55]);
        }

        public int Next(int below)
        {
            first = first % 55 + 1;
            second = second % 55 + 1;
            var draw = table[first] - table[second];
            if (draw == int.MaxValue) draw--;
            table[first] = draw = Wrap(draw);
            return (int)(below * (draw / 2147483647.0));
        }

        static int Wrap(int v) => v < 0 ? v + int.MaxValue : v;
    }
}
