namespace Reedhaven;

// Cuts the painted house cells into street rows, each with one front.
public static partial class Houses
{
    const int LongestRow = 14;

    /// <summary>What a path and open water count as the street side of a house.</summary>
    const int PathScore = 6, WaterScore = 4;

    /// <summary>A house cell that belongs to a street row, not to a cottage.</summary>
    public static bool IsTerraceCell(World w, int i, int j) =>
        w.Inside(i, j) && w.G(i, j) == Ground.Land && w.F(i, j) == Feature.House && w.cottage[i + Grid.N * j] == 0;

    /// <summary>The height on which a house stands.</summary>
    public static float LevelOf(World w, int i, int j) => MathF.Max(w.CentreHeight(i, j), Grid.LandH);

    /// <summary>How good a cell is as the street side of the house beside it.</summary>
    public static int SideScore(World w, int i, int j)
    {
        if (!w.Inside(i, j)) return 0;
        var feature = w.F(i, j);
        if (feature == Feature.Path) return PathScore;
        if (w.G(i, j) == Ground.Water) return WaterScore;
        if (w.Yard(i, j) != 0) return 5;
        return feature is Feature.House or Feature.Pavilion ? 0 : 2;
    }

    /// <summary>Reports every street row to the gate, which has the changed ones built later.</summary>
    public static void SurveyRows(World w, IslandTerrain t, RowGate gate) => Terraces(w, t, null, null, null, gate);

    /// <summary>
    /// Hands on every street row. With a target, only rows that hold target cells are laid out, to collect the keys
    /// of their houses; with a gate, all rows are reported to it; else they are built into the bucket.
    /// </summary>
    public static void Terraces(
        World w, IslandTerrain? t, HouseParts? P, HashSet<int>? target, Action<string, int>? collect, RowGate? survey)
    {
        foreach (var (row, fd, hasBack) in RowsOf(w))
            if (target is not null)
            {
                if (Holds(target, row, Dirs[fd], hasBack)) Row(w, P, row, fd, hasBack, target, collect);
            }
            else if (survey is not null) survey.Record(w, t!, row, fd, hasBack);
            else Row(w, P, row, fd, hasBack, null, null);
    }

    static bool Holds(HashSet<int> target, List<(int i, int j)> row, (int x, int z) front, bool[] hasBack)
    {
        foreach (var (i, j) in row)
        {
            var k = i + Grid.N * j;
            if (target.Contains(k) || hasBack[k] && target.Contains(k - front.x - Grid.N * front.z)) return true;
        }
        return false;
    }

    /// <summary>Walks the map for street rows.</summary>
    static List<RowGate.RowPlan> RowsOf(World w)
    {
        var (level, front, hasBack, back, lotOf) = fronts.Of(w);
        var visited = new bool[Grid.N * Grid.N];
        var area = w.area;
        var rows = new List<RowGate.RowPlan>();

        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                var k = i + Grid.N * j;
                // Entered from its far end, a long run yields its first houses first; go on until this cell has one too
                while (!visited[k] && !back[k] && IsTerraceCell(w, i, j)) TakeRow(i, j);
            }
        return rows;

        void TakeRow(int i, int j)
        {
            var (fd, own) = (front[i + Grid.N * j], lotOf[i + Grid.N * j]);
            var (fx, fz) = Dirs[fd];
            var (ax, az) = (fz, -fx);
            var height = level[i + Grid.N * j];

            while (Free(i - ax, j - az)) (i, j) = (i - ax, j - az);
            var row = new List<(int i, int j)>();
            for (; row.Count < LongestRow && Free(i, j); (i, j) = (i + ax, j + az))
            {
                row.Add((i, j));
                visited[i + Grid.N * j] = true;
            }
            rows.Add(new RowGate.RowPlan(row, fd, hasBack));

            bool Free(int i, int j)
            {
                if (!IsTerraceCell(w, i, j)) return false;
                var k = i + Grid.N * j;
                return !visited[k] && !back[k] && front[k] == fd && lotOf[k] == own && MathF.Abs(level[k] - height) < LevelStep;
            }
        }
    }

    /// <summary>What is known of each house cell before rows are cut.</summary>
    /// <param name="level">The height on which it stands.</param>
    /// <param name="front">The direction in which it faces, −1 where it is the back of the house before it.</param>
    /// <param name="hasBack">The cell behind belongs to the same house.</param>
    /// <param name="back">It belongs to the house before it.</param>
    /// <param name="lotOf">The lot that it is part of, 0 for none.</param>
    sealed record Fronts(float[] level, int[] front, bool[] hasBack, bool[] back, int[] lotOf);

    static Fronts FindFronts(World w)
    {
        const int cells = Grid.N * Grid.N;
        var level = new float[cells];
        var front = new int[cells];
        var hasBack = new bool[cells];
        var back = new bool[cells];
        var area = w.area;

        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
                if (IsTerraceCell(w, i, j)) level[i + Grid.N * j] = LevelOf(w, i, j);

        Array.Fill(front, -1);
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
                if (IsTerraceCell(w, i, j)) front[i + Grid.N * j] = BestFront(w, i, j, level[i + Grid.N * j]);

        // Where a house was carried to, its front is given, and no other joins it
        var lotOf = new int[cells];
        foreach (var lot in Lot.Of(w))
        {
            var plot = lot.Cells();
            if (plot.Exists(k => lotOf[k] != 0)) continue;
            for (var n = 0; n < plot.Count; n++)
            {
                lotOf[plot[n]] = lot.cell + 1;
                front[plot[n]] = lot.front;
                if (n < lot.long_) hasBack[plot[n]] = lot.depth == 2;
                else back[plot[n]] = true;
            }
        }

        // A cell that can face nothing becomes the back of a house before it
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                var k = i + Grid.N * j;
                if (front[k] >= 0 || !IsTerraceCell(w, i, j)) continue;
                foreach (var (x, z) in Dirs)
                {
                    var n = k + x + Grid.N * z;
                    if (!IsTerraceCell(w, i + x, j + z) || front[n] < 0 || hasBack[n] || lotOf[n] != 0) continue;
                    if (Dirs[front[n]] != (x, z) || MathF.Abs(level[n] - level[k]) >= LevelStep) continue;
                    hasBack[n] = back[k] = true;
                    break;
                }
                if (!back[k]) front[k] = 0;
            }
        return new Fronts(level, front, hasBack, back, lotOf);
    }

    /// <summary>The direction with the best street side, −1 when there is none.</summary>
    static int BestFront(World w, int i, int j, float level)
    {
        int best = -1, most = 0;
        for (var d = 0; d < Dirs.Length; d++)
        {
            var (a, b) = (i + Dirs[d].x, j + Dirs[d].z);
            var score = SideScore(w, a, b);
            if (w.Inside(a, b) && w.G(a, b) == Ground.Land)
            {
                var step = LevelOf(w, a, b) - level;
                if (step > LevelStep) score = 0;
                else if (step < -LevelStep && score < WaterScore) score = 3;
            }
            if (score > most) (best, most) = (d, score);
        }
        return best;
    }

    /// <summary>
    /// Builds one street row into the bucket. With a target nothing is built; instead the key of every house that holds
    /// target cells is reported with their number.
    /// </summary>
    public static void Row(
        World w, HouseParts? P, List<(int i, int j)> cells, int fd, bool[] hasBack, HashSet<int>? target, Action<string, int>? collect)
    {
        if (w.snowland)
        {
            TibetanHouses.Row(w, P, cells, fd, hasBack, target, collect);
            return;
        }
        var row = new StreetRow(w, cells, fd, hasBack);
        if (target is not null)
        {
            row.Collect(target, collect);
            return;
        }
        ArgumentNullException.ThrowIfNull(P);
        row.Build(P);
    }
}
