namespace Reedhaven;

// A road that runs across the grid is a staircase of cells. Its outer corners are cut and its inner ones filled, so that one
// sees a slanted street.
public static partial class WastelandRoads
{
    /// <summary>For each corner of the grid the triangle that is cut or filled there: its legs along x and z, from the corner into its cell.</summary>
    static readonly Vector2[] slants = new Vector2[(N + 1) * (N + 1)];

    /// <summary>Cells at such a corner, and those without road into which a road reaches there.</summary>
    static readonly bool[] slanted = new bool[N * N], reached = new bool[N * N];

    /// <summary>Whether there is any road in a cell, if only in a corner.</summary>
    public static bool Reaches(int i, int j) => (uint)i < N && (uint)j < N && (road[i + N * j] || reached[i + N * j]);

    /// <summary>Whether the corner of a cell, given by its directions, is that of a slanted road.</summary>
    public static bool SlantedAt(int i, int j, int di, int dj) => slants[i + (di > 0 ? 1 : 0) + (N + 1) * (j + (dj > 0 ? 1 : 0))] != default;

    static void FindSlants(World w)
    {
        Array.Clear(slants);
        Array.Clear(slanted);
        Array.Clear(reached);
        for (var j = 1; j < N; j++)
            for (var i = 1; i < N; i++)
            {
                var (turn, di, dj) = Turn(i, j);
                if (turn == 0 || lane[i + N * j] || lane[i - 1 + N * j] || lane[i + N * (j - 1)] || lane[i - 1 + N * (j - 1)]) continue;
                var (x, stepX) = Follow(i, j, di, 0, turn);
                var (z, stepZ) = Follow(i, j, 0, dj, turn);
                if (!(stepX && x == 1 || stepZ && z == 1 || stepX && stepZ && x + z <= 4)) continue;
                int ci = di > 0 ? i : i - 1, cj = dj > 0 ? j : j - 1;
                if (turn < 0)
                {
                    if (!w.Inside(ci, cj) || w.G(ci, cj) != Ground.Land) continue;
                    reached[ci + N * cj] = true;
                }
                slanted[i + N * j] = slanted[i - 1 + N * j] = slanted[i + N * (j - 1)] = slanted[i - 1 + N * (j - 1)] = true;
                slants[i + (N + 1) * j] = new Vector2(di * MathF.Min(x / 2f, 1), dj * MathF.Min(z / 2f, 1));
            }

        // How far the edge of the road runs straight from a corner, and whether it then turns the other way
        static (int Length, bool Steps) Follow(int i, int j, int di, int dj, int turn)
        {
            for (var length = 1; length < 3; length++)
            {
                int a = i + length * di, b = j + length * dj, next = Turn(a, b).Way;
                if (next != 0 || IsRoad(a, b) == IsRoad(a - 1, b - 1)) return (length, next == -turn);
            }
            return (3, false);
        }
    }

    /// <summary>1 where one cell around a corner of the grid is road, -1 where all but one are, else 0; and where that one lies.</summary>
    static (int Way, int I, int J) Turn(int i, int j)
    {
        bool sw = IsRoad(i - 1, j - 1), se = IsRoad(i, j - 1), nw = IsRoad(i - 1, j), ne = IsRoad(i, j);
        var count = (sw ? 1 : 0) + (se ? 1 : 0) + (nw ? 1 : 0) + (ne ? 1 : 0);
        if (count is not (1 or 3)) return default;
        var odd = count == 1;
        return (odd ? 1 : -1, se == odd || ne == odd ? 1 : -1, nw == odd || ne == odd ? 1 : -1);
    }

    /// <summary>How far a point is from the open part of a cell, given how far it is without slants; x and z from the cell's low corner.</summary>
    static float WithSlants(int i, int j, float x, float z, float open)
    {
        for (var corner = 0; corner < 4; corner++)
        {
            int right = corner % 2, top = corner / 2;
            var slant = slants[i + right + (N + 1) * (j + top)];
            if (slant == default || slant.X > 0 == (right == 1) || slant.Y > 0 == (top == 1)) continue;
            // Both from the corner into the cell
            Vector2 legs = Vector2.Abs(slant), at = new(right == 1 ? 1 - x : x, top == 1 ? 1 - z : z);
            var beyond = (at.X / legs.X + at.Y / legs.Y - 1) * legs.X * legs.Y / legs.Length();
            if (!road[i + N * j]) open = MathF.Max(open, -beyond);
            else
            {
                // A little more than the triangle, since its outer sides are no edges
                var aside = Vector2.Max(at - legs, -at - new Vector2(0.25f));
                open = MathF.Min(open, MathF.Max(beyond, MathF.Max(aside.X, aside.Y)));
            }
        }
        return open;
    }

    /// <summary>How far the edge of the road lies within one side of a cell, below 0 outside it, at a place along that side from -0.5 to 0.5.</summary>
    public static float Inset(int i, int j, int side, float along)
    {
        var (di, dj) = around[side];
        var inset = 0f;
        for (var end = -1; end <= 1; end += 2)
        {
            // The corner of the grid at that end
            int ei = di != 0 ? di : end, ej = dj != 0 ? dj : end;
            var slant = slants[i + (ei > 0 ? 1 : 0) + (N + 1) * (j + (ej > 0 ? 1 : 0))];
            var (run, rise) = di != 0 ? (slant.Y, slant.X * di) : (slant.X, slant.Y * dj);
            var from = 0.5f - end * along;
            if (run * end < 0 && from < MathF.Abs(run)) inset -= rise * (1 - from / MathF.Abs(run));
        }
        return inset;
    }
}
