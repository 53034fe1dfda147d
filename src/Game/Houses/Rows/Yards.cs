namespace Reedhaven;

// Reads the open spaces of the town before it is built: courtyards, front plots and cottages.
public static partial class Houses
{
    /// <summary>The two kinds of yard that a world's cells can hold: among houses, and the plot before a house that stands alone.</summary>
    public const byte Courtyard = 1, FrontPlot = 2;

    /// <summary>Neighbouring cells belong together while their heights differ by less.</summary>
    const float LevelStep = 0.3f;

    /// <summary>Land on which something may still be built.</summary>
    public static bool OpenLand(World w, int i, int j) =>
        w.Editable(i, j) && w.G(i, j) == Ground.Land && w.F(i, j) is Feature.None or Feature.Tree;

    /// <summary>A cell of a large courtyard.</summary>
    public static bool Grand(World w, int i, int j) => w.Yard(i, j) == Courtyard && w.yardArea[i + Grid.N * j] > 5;

    public static void FindYards(World w) => FindYards(w, null, null);

    /// <summary>
    /// Writes the yard, yard area and cottage entries of the world. Cottages on editable plots stay ordinary houses;
    /// their slots are added to the replaced ones.
    /// </summary>
    public static void FindYards(World w, HashSet<int>? editablePlots, List<string>? replacedCottages)
    {
        ForgetSpots(w);
        Array.Clear(w.yard);
        Array.Clear(w.cottage);
        var blocks = HouseBlocks(w, out var blockOf);
        FindCourtyards(w, Candidates(w));

        var sheet = w.House("cottages");
        for (var b = 0; b < blocks.Count; b++)
        {
            var cells = blocks[b];
            if (cells.Count > 3 || !Detached(w, cells)) continue;
            var front = PlotSide(w, cells, b, blockOf);
            if (front < 0) continue;

            // The plot is given whether or not the block becomes a cottage
            var (fx, fz) = Sides[front];
            foreach (var k in cells)
            {
                var o = k + fx + Grid.N * fz;
                if (blockOf[o] != b) w.yard[o] = FrontPlot;
            }

            // The highland builds a house there like any other.
            if (w.snowland) continue;
            var lowest = cells.Min();
            var (i, j) = (lowest % Grid.N, lowest / Grid.N);
            var slot = CellName(i, j);
            if (!sheet.Pick(slot, Grid.Hash(i, j, 241) < 0.5f)) continue;
            if (editablePlots is not null && cells.Exists(editablePlots.Contains))
            {
                replacedCottages?.Add(slot);
                continue;
            }
            foreach (var k in cells) w.cottage[k] = (byte)(front + 1);
        }
        MeasureYards(w);
    }

    static bool IsHouse(World w, int i, int j) => w.G(i, j) == Ground.Land && w.F(i, j) == Feature.House;

    static bool Level(World w, int a, int b, int i, int j) => MathF.Abs(w.CentreHeight(a, b) - w.CentreHeight(i, j)) < LevelStep;

    /// <summary>The groups of touching house cells, in the order of the map, and for each cell the number of its group or −1.</summary>
    static List<List<int>> HouseBlocks(World w, out int[] blockOf)
    {
        var of = blockOf = new int[Grid.N * Grid.N];
        Array.Fill(of, -1);
        var blocks = new List<List<int>>();
        var open = new Stack<int>();
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (!IsHouse(w, i, j) || of[i + Grid.N * j] >= 0) continue;
                var cells = new List<int>();
                Reach(i, j);
                while (open.TryPop(out var k))
                {
                    cells.Add(k);
                    foreach (var (x, z) in Sides) Reach(k % Grid.N + x, k / Grid.N + z);
                }
                blocks.Add(cells);
            }
        return blocks;

        void Reach(int i, int j)
        {
            if (!IsHouse(w, i, j) || of[i + Grid.N * j] >= 0) return;
            of[i + Grid.N * j] = blocks.Count;
            open.Push(i + Grid.N * j);
        }
    }

    /// <summary>Open cells with houses around them: 2 where they close three or four sides, 1 in a narrow corner between two.</summary>
    static byte[] Candidates(World w)
    {
        var kinds = new byte[Grid.N * Grid.N];
        Span<int> arms = stackalloc int[4];
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (!OpenLand(w, i, j)) continue;
                int closed = 0, longest = 0;
                for (var d = 0; d < 4; d++)
                {
                    arms[d] = Arm(w, i, j, d);
                    if (arms[d] > 0) closed++;
                    longest = Math.Max(longest, arms[d]);
                }
                var corner = arms[0] > 0 != arms[2] > 0;
                if (closed > 2) kinds[i + Grid.N * j] = 2;
                else if (closed == 2 && corner && longest < 3) kinds[i + Grid.N * j] = 1;
            }
        return kinds;
    }

    /// <summary>Steps from an open cell to the house in a direction, 0 when there is none within four on the same level.</summary>
    static int Arm(World w, int i, int j, int d)
    {
        var (x, z) = Sides[d];
        for (var step = 1; step <= 4; step++)
        {
            var (a, b) = (i + x * step, j + z * step);
            if (IsHouse(w, a, b)) return Level(w, a, b, i, j) ? step : 0;
            if (!OpenLand(w, a, b) || !Level(w, a, b, i, j)) return 0;
        }
        return 0;
    }

    static void FindCourtyards(World w, byte[] kinds)
    {
        var visited = new bool[kinds.Length];
        var open = new Stack<int>();
        var region = new List<int>();
        for (var first = 0; first < kinds.Length; first++)
        {
            if (kinds[first] == 0 || visited[first]) continue;
            region.Clear();
            var enclosed = false;
            visited[first] = true;
            open.Push(first);
            while (open.TryPop(out var k))
            {
                region.Add(k);
                enclosed |= kinds[k] == 2;
                var (i, j) = (k % Grid.N, k / Grid.N);
                foreach (var (x, z) in Sides)
                {
                    var o = k + x + Grid.N * z;
                    if (!w.Inside(i + x, j + z) || kinds[o] == 0 || visited[o] || !Level(w, i + x, j + z, i, j)) continue;
                    visited[o] = true;
                    open.Push(o);
                }
            }
            if (region.Count > 16 || region.Count > 6 && !enclosed) continue;
            foreach (var k in region) w.yard[k] = Courtyard;
        }
    }

    /// <summary>Neither a path nor a courtyard touches the block.</summary>
    static bool Detached(World w, List<int> cells)
    {
        foreach (var k in cells)
            foreach (var (x, z) in Sides)
            {
                var (i, j) = (k % Grid.N + x, k / Grid.N + z);
                if (w.F(i, j) == Feature.Path || w.Yard(i, j) == Courtyard) return false;
            }
        return true;
    }

    /// <summary>The side of a block with the most free cells before it, −1 when something stands on every side.</summary>
    static int PlotSide(World w, List<int> cells, int block, int[] blockOf)
    {
        int best = -1, most = 0;
        for (var d = 0; d < 4; d++)
        {
            var free = 0;
            foreach (var k in cells)
            {
                var (i, j) = (k % Grid.N, k / Grid.N);
                var (a, b) = (i + Sides[d].x, j + Sides[d].z);
                if (IsHouse(w, a, b)) continue;
                if (!OpenLand(w, a, b) || w.Yard(a, b) != 0 || !Level(w, a, b, i, j) || BesideAnother(a, b))
                {
                    free = 0;
                    break;
                }
                free++;
            }
            if (free > most) (best, most) = (d, free);
        }
        return best;

        bool BesideAnother(int i, int j)
        {
            foreach (var (x, z) in Sides)
                if (IsHouse(w, i + x, j + z) && blockOf[i + x + Grid.N * (j + z)] != block) return true;
            return false;
        }
    }

    /// <summary>Gives each courtyard cell the size of its courtyard.</summary>
    static void MeasureYards(World w)
    {
        Array.Clear(w.yardArea);
        var region = new List<int>();
        for (var first = 0; first < w.yard.Length; first++)
        {
            if (w.yard[first] != Courtyard || w.yardArea[first] != 0) continue;
            region.Clear();
            region.Add(first);
            w.yardArea[first] = 1;
            for (var n = 0; n < region.Count; n++)
                foreach (var (x, z) in Sides)
                {
                    var (i, j) = (region[n] % Grid.N + x, region[n] / Grid.N + z);
                    var o = i + Grid.N * j;
                    if (w.Yard(i, j) != Courtyard || w.yardArea[o] != 0) continue;
                    w.yardArea[o] = 1;
                    region.Add(o);
                }
            foreach (var k in region) w.yardArea[k] = (short)region.Count;
        }
    }
}
