namespace Reedhaven;

/// <summary>
/// The paved squares of the map, each with its kind of paving. They are much finer than the map's cells, so that paths may be
/// narrow and run in any direction. Squares are counted from the middle of the map.
/// </summary>
public sealed class PathGrid
{
    public const float Cell = BuildLab.PathCell;

    /// <summary>Squares along a side of the map, and from its middle to its rim.</summary>
    public const int Side = 1280, Half = Side / 2;

    /// <summary>The kind of paving plus one, column by column.</summary>
    readonly byte[] squares = new byte[Side * Side];

    public static int At(float x) => Maths.Floor(x / Cell);
    public static Vector2 Centre(int i, int j) => new((i + 0.5f) * Cell, (j + 0.5f) * Cell);

    /// <summary>The name of a square in stored texts: its column above, its row below.</summary>
    public static long Key(int i, int j) => (long)i << 32 | (uint)j;

    static bool Exists(int i, int j) => (uint)(i + Half) < Side && (uint)(j + Half) < Side;

    /// <summary>The kind of paving on a square, or −1.</summary>
    public int this[int i, int j] => Exists(i, j) ? squares[(i + Half) * Side + j + Half] - 1 : -1;

    /// <summary>Paves a square, or clears it with −1; true when that changes anything.</summary>
    public bool Set(int i, int j, int kind)
    {
        if (!Exists(i, j)) return false;
        ref var square = ref squares[(i + Half) * Side + j + Half];
        if (square == kind + 1) return false;
        square = (byte)(kind + 1);
        return true;
    }

    /// <summary>The paved squares among some, from one corner to before the other, in a fixed order.</summary>
    public Enumerator Paved(int i0, int j0, int i1, int j1) => new(this, Math.Max(i0, -Half), Math.Max(j0, -Half), Math.Min(i1, Half), Math.Min(j1, Half));
    public Enumerator Paved() => Paved(-Half, -Half, Half, Half);

    /// <summary>The paved squares whose middle may lie within a distance of a point.</summary>
    public Enumerator Around(Vector2 p, float reach) => Paved(At(p.X - reach), At(p.Y - reach), At(p.X + reach) + 1, At(p.Y + reach) + 1);

    public struct Enumerator(PathGrid grid, int i0, int j0, int i1, int j1)
    {
        int i = i0, j = j0 - 1;

        public readonly (int I, int J) Current => (i, j);
        public readonly Enumerator GetEnumerator() => this;

        public bool MoveNext()
        {
            for (j++; i < i1; i++, j = j0)
            {
                // Most of the map is not paved, and is passed in long steps.
                if (j >= j1) continue;
                var next = grid.squares.AsSpan((i + Half) * Side + j + Half, j1 - j).IndexOfAnyExcept((byte)0);
                if (next < 0) continue;
                j += next;
                return true;
            }
            return false;
        }
    }
}
