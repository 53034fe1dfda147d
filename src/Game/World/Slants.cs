namespace Reedhaven;

/// <summary>
/// A way that runs across the grid is a staircase of cells. Its outer corners are cut and its inner ones filled, so that one
/// sees a slanted street.
/// </summary>
public sealed class Slants
{
    const int N = Grid.N;

    readonly bool[] way;

    /// <summary>For each corner of the grid the triangle that is cut or filled there: its legs along x and z, from the corner into its cell.</summary>
    readonly Vector2[] legs = new Vector2[(N + 1) * (N + 1)];

    /// <summary>Cells at such a corner, and those without a way into which one reaches there.</summary>
    readonly bool[] touched = new bool[N * N], reached = new bool[N * N];

    /// <param name="way">The cells of all ways.</param>
    /// <param name="bends">Whether the edge of a way may run through a cell.</param>
    public Slants(bool[] way, Func<int, bool> bends)
    {
        this.way = way;
        for (var j = 1; j < N; j++)
            for (var i = 1; i < N; i++)
            {
                var (turn, di, dj) = Turn(i, j);
                if (turn == 0 || !bends(i + N * j) || !bends(i - 1 + N * j) || !bends(i + N * (j - 1)) || !bends(i - 1 + N * (j - 1))) continue;
                var (x, stepX) = Follow(i, j, di, 0, turn);
                var (z, stepZ) = Follow(i, j, 0, dj, turn);
                if (!(stepX && x == 1 || stepZ && z == 1 || stepX && stepZ && x + z <= 4)) continue;
                if (turn < 0) reached[(di > 0 ? i : i - 1) + N * (dj > 0 ? j : j - 1)] = true;
                touched[i + N * j] = touched[i - 1 + N * j] = touched[i + N * (j - 1)] = touched[i - 1 + N * (j - 1)] = true;
                legs[i + (N + 1) * j] = new Vector2(di * MathF.Min(x / 2f, 1), dj * MathF.Min(z / 2f, 1));
            }
    }

    public bool Way(int i, int j) => (uint)i < N && (uint)j < N && way[i + N * j];

    /// <summary>Whether the edge of a way runs through a corner of this cell.</summary>
    public bool Touches(int k) => touched[k];
    public bool Touches(int i, int j) => (uint)i < N && (uint)j < N && touched[i + N * j];

    /// <summary>Whether a way fills a corner of this cell, which is none itself.</summary>
    public bool Reaches(int k) => reached[k];

    /// <summary>Whether the corner of a cell, given by its directions, is that of a slanted way.</summary>
    public bool At(int i, int j, int di, int dj) => legs[Corner(i, j, di, dj)] != default;

    /// <summary>How far a point is from the open part of a cell, given how far it is without slants; x and z from the cell's low corner.</summary>
    public float Open(int i, int j, float x, float z, float open)
    {
        if (!touched[i + N * j]) return open;
        for (var corner = 0; corner < 4; corner++)
        {
            int right = corner % 2, top = corner / 2;
            var slant = legs[i + right + (N + 1) * (j + top)];
            if (slant == default || slant.X > 0 == (right == 1) || slant.Y > 0 == (top == 1)) continue;
            // Both from the corner into the cell
            Vector2 size = Vector2.Abs(slant), at = new(right == 1 ? 1 - x : x, top == 1 ? 1 - z : z);
            var beyond = (at.X / size.X + at.Y / size.Y - 1) * size.X * size.Y / size.Length();
            if (!way[i + N * j]) open = MathF.Max(open, -beyond);
            else
            {
                // A little more than the triangle, since its outer sides are no edges
                var aside = Vector2.Max(at - size, -at - new Vector2(0.25f));
                open = MathF.Min(open, MathF.Max(beyond, MathF.Max(aside.X, aside.Y)));
            }
        }
        return open;
    }

    /// <summary>How far the edge of a way lies within one side of a cell, below 0 outside it, at a place along that side from -0.5 to 0.5.</summary>
    public float Inset(int i, int j, int di, int dj, float along)
    {
        var inset = 0f;
        for (var end = -1; end <= 1; end += 2)
        {
            var slant = legs[Corner(i, j, di != 0 ? di : end, dj != 0 ? dj : end)];
            var (run, rise) = di != 0 ? (slant.Y, slant.X * di) : (slant.X, slant.Y * dj);
            var from = 0.5f - end * along;
            if (run * end < 0 && from < MathF.Abs(run)) inset -= rise * (1 - from / MathF.Abs(run));
        }
        return inset;
    }

    /// <summary>All slants at the corners of a cell and of those around it, as a number.</summary>
    public int Print(int i, int j)
    {
        var h = new HashCode();
        for (var b = Math.Max(0, j - 1); b <= Math.Min(N, j + 2); b++)
            for (var a = Math.Max(0, i - 1); a <= Math.Min(N, i + 2); a++) h.Add(legs[a + (N + 1) * b]);
        return h.ToHashCode();
    }

    static int Corner(int i, int j, int di, int dj) => i + (di > 0 ? 1 : 0) + (N + 1) * (j + (dj > 0 ? 1 : 0));

    /// <summary>1 where one cell around a corner of the grid is a way, -1 where all but one are, else 0; and where that one lies.</summary>
    (int Turn, int I, int J) Turn(int i, int j)
    {
        bool sw = Way(i - 1, j - 1), se = Way(i, j - 1), nw = Way(i - 1, j), ne = Way(i, j);
        var count = (sw ? 1 : 0) + (se ? 1 : 0) + (nw ? 1 : 0) + (ne ? 1 : 0);
        if (count is not (1 or 3)) return default;
        var odd = count == 1;
        return (odd ? 1 : -1, se == odd || ne == odd ? 1 : -1, nw == odd || ne == odd ? 1 : -1);
    }

    /// <summary>How far the edge of a way runs straight from a corner, at most 3, and whether it then turns the other way.</summary>
    (int Length, bool Steps) Follow(int i, int j, int di, int dj, int turn)
    {
        for (var length = 1; length < 3; length++)
        {
            int a = i + length * di, b = j + length * dj, next = Turn(a, b).Turn;
            if (next != 0 || Way(a, b) == Way(a - 1, b - 1)) return (length, next == -turn);
        }
        return (3, false);
    }
}
