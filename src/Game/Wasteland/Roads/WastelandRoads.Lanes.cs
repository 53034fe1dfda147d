namespace Reedhaven;

// Lanes: without them a large painted block would be one carpet of roofs.
public static partial class WastelandRoads
{
    internal const string LaneSlot = "lanes";

    /// <summary>Cells of a block that hold one lane, and the smallest block that gets any.</summary>
    const int CellsPerLane = 26, SmallestBlock = 30;

    static readonly bool[] planned = new bool[N * N], lane = new bool[N * N];

    /// <summary>The lanes that the world remembers and new ones in blocks where no house is planned yet; all are remembered from then on.</summary>
    public static HashSet<int> GrowLanes(World w)
    {
        Array.Clear(planned);
        Array.Clear(lane);
        foreach (var k in WastelandTown.PlannedCells(w)) planned[k] = true;

        // In the order in which they came to be
        var lanes = new List<int>();
        var sheet = w.House(WastelandTown.PlanSheet);
        var before = sheet.Get(LaneSlot);
        foreach (var slot in (before ?? "").AsSpan().Split(','))
            if (Grid.CellFromSlot(before.AsSpan(slot), out var k) && !lane[k] && IsHouse(w, k)) Keep(k);

        bool Free(int k) => !planned[k] && !lane[k] && IsHouse(w, k);
        var seen = new bool[N * N];
        var block = new List<int>();
        for (var k = 0; k < seen.Length; k++)
        {
            if (seen[k] || !Free(k)) continue;
            Gather(k, Free, seen, block);
            if (block.Count >= SmallestBlock) GrowInto(block);
        }

        var text = string.Join(',', lanes.Select(Grid.CellSlot));
        if (text != before)
        {
            sheet.Clear(LaneSlot);
            sheet.Set(LaneSlot, text);
            WastelandTown.PlanChanged(w);
        }
        return [.. lanes];

        void Keep(int k)
        {
            lane[k] = true;
            lanes.Add(k);
        }

        void GrowInto(List<int> block)
        {
            var r = new Noise.Rng(Grid.Hash(block[0] % N, block[0] / N, 941) + 0.0001f);
            var wanted = block.Count / CellsPerLane;
            for (var attempt = 0; wanted > 0 && attempt < 6 * wanted; attempt++)
            {
                if (Walk(w, block, ref r, Free) is not { Count: >= 3 } way) continue;
                way.ForEach(Keep);
                wanted--;
            }
        }
    }

    internal static bool IsHouse(World w, int k) => w.F(k % N, k / N) == Feature.House && w.G(k % N, k / N) == Ground.Land;

    /// <summary>One attempt at a lane: from the edge of the block straight into it, perhaps with one turn; null from a cell inside.</summary>
    static List<int>? Walk(World w, List<int> block, ref Noise.Rng r, Func<int, bool> free)
    {
        var start = block[(int)(r.Next() * block.Count) % block.Count];
        int i = start % N, j = start / N;
        (int I, int J)? street = null;
        foreach (var (di, dj) in around)
        {
            if (IsFree(i + di, j + dj)) continue;
            if (street is null || w.F(i + di, j + dj) == Feature.Path) street = (di, dj);
        }
        if (street is not { } back) return null;

        var drawn = r.Next();
        var turns = r.Next();
        var cells = (int)(6 * drawn);
        var left = cells + 4;
        var turn = turns < 0.45f ? (int)(r.Next() * (cells + 2)) + 2 : -1;
        int stepI = -back.I, stepJ = -back.J;
        var way = new List<int>();
        for (; left > 0; left--, turn--)
        {
            if (!IsFree(i, j) || !IsFree(i + stepI, j + stepJ) || !Clear(i, j)) break;
            way.Add(i + N * j);
            if (turn == 0)
            {
                var side = r.Next() < 0.5f ? 1 : -1;
                (stepI, stepJ) = stepI != 0 ? (0, side) : (side, 0);
            }
            i += stepI;
            j += stepJ;
        }
        return way;

        bool IsFree(int a, int b) => (uint)a < N && (uint)b < N && free(a + N * b);
    }

    /// <summary>No other lane lies within three cells.</summary>
    static bool Clear(int i, int j)
    {
        for (var b = Math.Max(0, j - 3); b <= Math.Min(N - 1, j + 3); b++)
            for (var a = Math.Max(0, i - 3); a <= Math.Min(N - 1, i + 3); a++)
                if (lane[a + N * b]) return false;
        return true;
    }
}
