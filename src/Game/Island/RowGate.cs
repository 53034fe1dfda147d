namespace Reedhaven;

/// <summary>
/// Decides which chunks of the town must be built again. The row generator reports every street row. Where something around
/// a row has changed, its houses are laid out, and its chunk is dirty when these differ from those last built.
/// </summary>
public sealed class RowGate
{
    /// <summary>Cells along a chunk, chunks along the map, chunks in all.</summary>
    public const int Size = 8, Side = Grid.N / Size, Count = Side * Side;

    /// <summary>One row of houses to build.</summary>
    public readonly record struct RowPlan(List<(int i, int j)> cells, int front, bool[] hasBack);

    public readonly bool[] dirty = new bool[Count];

    /// <summary>For each cell a hash of the house sheets that stand on it.</summary>
    public Dictionary<int, long> cellSheets = [];

    readonly List<RowPlan>?[] plans = new List<RowPlan>?[Count];

    // For each chunk one number a row, in the order of the map: what lies around the row, and the houses that were built.
    List<long>[]? built;
    List<long>[] now = [];
    readonly long[]?[] houses = new long[]?[Count];
    World? world;

    public static int ChunkOf(int i, int j) => Math.Clamp(i / Size, 0, Side - 1) + Side * Math.Clamp(j / Size, 0, Side - 1);

    public void BeginSurvey()
    {
        Array.Clear(plans);
        now = new List<long>[Count];
        for (var c = 0; c < Count; c++) now[c] = [];
    }

    public void Record(World w, IslandTerrain t, List<(int i, int j)> cells, int front, bool[] hasBack)
    {
        world = w;
        var c = ChunkOf(cells[0].i, cells[0].j);
        now[c].Add(Fingerprint(w, t, cells, front, hasBack));
        (plans[c] ??= []).Add(new RowPlan(cells, front, hasBack));
    }

    /// <summary>Closes the survey and returns how many chunks are dirty.</summary>
    public int EndSurvey(bool all)
    {
        var count = 0;
        for (var c = 0; c < Count; c++)
        {
            if (all || built is null) houses[c] = null;
            dirty[c] = all || built is null || !now[c].SequenceEqual(built[c]) && !SameHouses(c, built[c]);
            if (dirty[c]) count++;
            else plans[c] = null;
        }
        built = now;
        return count;
    }

    /// <summary>Takes the survey as built, without building.</summary>
    public void Rebaseline()
    {
        built = now;
        Array.Clear(plans);
    }

    /// <summary>All rows of the survey that nobody has taken yet.</summary>
    public IEnumerable<RowPlan> Reported => plans.OfType<List<RowPlan>>().SelectMany(static rows => rows);

    /// <summary>Hands a chunk's rows out once, to be built.</summary>
    public List<RowPlan>? TakeRows(int chunk)
    {
        var rows = plans[chunk];
        plans[chunk] = null;
        // The highland has a print for each house instead
        if (world is { snowland: false }) houses[chunk] ??= rows?.Select(Print).ToArray();
        return rows;
    }

    /// <summary>For each row of a chunk that was handed out, a number that stands for its houses.</summary>
    public IReadOnlyList<long> Prints(int chunk) => houses[chunk]!;

    /// <summary>Lays out what something around has changed for, and tells whether a chunk gets the houses that stand there.</summary>
    bool SameHouses(int chunk, List<long> before)
    {
        var standing = houses[chunk];
        houses[chunk] = null;
        // The highland's houses read more than their sheets
        if (world!.snowland || standing is null || plans[chunk] is not { } rows) return false;
        houses[chunk] = [.. rows.Select((row, n) => before.IndexOf(now[chunk][n]) is >= 0 and var known ? standing[known] : Print(row))];
        return houses[chunk]!.AsSpan().SequenceEqual(standing);
    }

    long Print(RowPlan row) => new Houses.StreetRow(world!, row.cells, row.front, row.hasBack).Print();

    /// <summary>Everything a row's houses read: their cells, what lies around them, heights and sheets.</summary>
    public long Fingerprint(World w, IslandTerrain t, List<(int i, int j)> cells, int fd, bool[] hasBack)
    {
        var h = Around(w, cells, fd, hasBack);
        foreach (var (i, j) in cells)
        {
            h = Mixed(h, Maths.Round(1000 * t.HeightAt(Grid.CellX(i), Grid.CellZ(j))));
            if (cellSheets.TryGetValue(i + Grid.N * j, out var sheets)) h = Mixed(h, sheets);
        }
        return unchecked((long)h);
    }

    /// <summary>The same without the sheets.</summary>
    public static ulong Around(World w, List<(int i, int j)> cells, int fd, bool[] hasBack)
    {
        var h = unchecked((ulong)(long)fd ^ 1469598103934665603UL);
        var (fx, fz) = Houses.Dirs[Maths.Mod(fd, 4)];
        Mix(Houses.Lot.At(w, cells[0], fd) is { } lot ? lot.width : 0);
        foreach (var (i, j) in cells)
        {
            var k = i + Grid.N * j;
            Mix(i * 131 + j);
            Mix((int)w.SpacingAt(k));
            if (w.snowland) Mix((int)w.BiomeAt(k));
            for (var dj = -2; dj <= 2; dj++)
                for (var di = -2; di <= 2; di++)
                {
                    if (!w.Inside(i + di, j + dj)) { Mix(4095); continue; }
                    var o = i + di + Grid.N * (j + dj);
                    Mix((w.ground[o] | w.feature[o] << 2 | w.yard[o] << 6 | w.cottage[o] << 9) & 0xffffff);
                }
            for (var dj = -1; dj <= 1; dj++)
                for (var di = -1; di <= 1; di++)
                    if ((di != 0 || dj != 0) && w.Inside(i + di, j + dj)) Mix(Maths.Round(100 * w.CentreHeight(i + di, j + dj)));

            // Foundations reach down to the ground under the row and before it
            if (hasBack[k]) Mix(BitConverter.SingleToInt32Bits(w.CentreHeight(i - fx, j - fz)));
            for (var z = Grid.Sub * (j + fz); z <= Grid.Sub * (j + fz + 1); z++)
                for (var x = Grid.Sub * (i + fx); x <= Grid.Sub * (i + fx + 1); x++)
                    Mix(BitConverter.SingleToInt32Bits(w.height[Maths.Clamp(x, 0, Grid.V - 1) + Grid.V * Maths.Clamp(z, 0, Grid.V - 1)]));

            // In the highland they stand on the ground of each plot
            if (w.snowland)
                for (var z = Grid.Sub * j; z <= Grid.Sub * (j + 1); z++)
                    for (var x = Grid.Sub * i; x <= Grid.Sub * (i + 1); x++)
                    {
                        Mix(BitConverter.SingleToInt32Bits(w.height[x + Grid.V * z]));
                        if (hasBack[k]) Mix(BitConverter.SingleToInt32Bits(w.height[x - Grid.Sub * fx + Grid.V * (z - Grid.Sub * fz)]));
                    }

            // Stairs go down from decks along the row
            Mix((int)w.F(i + 3 * fz + fx, j - 3 * fx + fz) | (int)w.G(i + 3 * fz + fx, j - 3 * fx + fz) << 4);

            // Houses also ask whether one stands behind them, how large the yard in front is, and for a bridge ahead.
            Mix(hasBack[k] ? 1 : 0);
            if (w.Inside(i + fx, j + fz)) Mix(w.yardArea[i + fx + Grid.N * (j + fz)]);
            for (var side = -1; side <= 1; side++)
            {
                var (a, b) = (i + 3 * fx + side * fz, j + 3 * fz - side * fx);
                Mix((int)w.F(a, b) | (int)w.G(a, b) << 4);
            }
        }
        return h;

        void Mix(long v) => h = Mixed(h, v);
    }

    static ulong Mixed(ulong h, long v) => unchecked(h * 1099511628211UL ^ (ulong)v);
}
