namespace Reedhaven;

// Walls around courtyards and front plots, one piece for each edge of a cell, and what stands in them.
public static partial class Houses
{
    /// <summary>Sheets store the member names.</summary>
    public enum WallKind { Solid, Window, Gate, MoonGate, Fence }

    /// <summary>The same as the player reads them.</summary>
    static readonly string[] wallNames = [Called.YardWall, Called.WindowWall, Called.YardGate, Called.MoonGate, Called.BambooFence];

    /// <summary>The way out of a yard: better a path than open land, and nothing but water is none.</summary>
    static int WayOut(World w, int i, int j) =>
        w.G(i, j) != Ground.Land ? 0 : w.F(i, j) == Feature.Path ? 3 : OpenLand(w, i, j) ? 2 : 1;

    static void Courtyards(World w, IslandTerrain t, DetailPlan plan)
    {
        var seen = new bool[Grid.N * Grid.N];
        var region = new List<int>();
        var walls = HasWallKit ? new List<WallEdge>() : null;
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (w.Yard(i, j) == 0 || seen[i + Grid.N * j]) continue;
                TakeRegion(w, w.yard, i + Grid.N * j, seen, region);
                PlanYard(w, t, plan, region, walls);
            }
        if (walls is not null) KitWalls(plan, walls);
    }

    /// <summary>Gathers the cells around one that hold the same value, in the order in which they are reached.</summary>
    static void TakeRegion(World w, byte[] values, int first, bool[] seen, List<int> region)
    {
        region.Clear();
        var open = new Stack<int>();
        open.Push(first);
        seen[first] = true;
        while (open.TryPop(out var k))
        {
            region.Add(k);
            foreach (var (x, z) in Sides)
            {
                var o = k + x + Grid.N * z;
                if (!w.Inside(k % Grid.N + x, k / Grid.N + z) || seen[o] || values[o] != values[first]) continue;
                seen[o] = true;
                open.Push(o);
            }
        }
    }

    static void PlanYard(World w, IslandTerrain t, DetailPlan plan, List<int> region, List<WallEdge>? walls)
    {
        var yard = w.yard[region[0]];
        var floor = Grid.LandH;
        foreach (var k in region) floor = MathF.Max(floor, t.HeightAt(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N)));

        // The gate stands at the best way out, of equal ones at that with the larger hash
        var edges = new List<(int i, int j, int d)>();
        int gate = -1, best = 0;
        var most = 0f;
        foreach (var k in region)
            for (var d = 0; d < 4; d++)
            {
                var (i, j) = (k % Grid.N, k / Grid.N);
                var (a, b) = (i + Sides[d].x, j + Sides[d].z);
                if (w.Yard(a, b) == yard || IsHouse(w, a, b)) continue;
                var way = WayOut(w, a, b);
                var hash = Noise.Hash(d + 4 * Grid.Seed(i), Grid.Seed(j), 213);
                if (way > best || way == best && way > 0 && hash > most) (gate, best, most) = (edges.Count, way, hash);
                edges.Add((i, j, d));
            }
        for (var n = 0; n < edges.Count; n++) PlanEdge(w, t, plan, edges[n], yard, floor, n == gate, walls);

        var tree = region.Exists(k => w.feature[k] == (byte)Feature.Tree);
        var first = Centre(region[0] % Grid.N, region[0] / Grid.N);
        var choice = (new YardCells(region), yard, tree, Grand(w, region[0] % Grid.N, region[0] / Grid.N), t, plan.Ground(region));
        plan.Add(YardInside, Geo.Frame(first.X, floor, first.Y, 0), Grid.Hash(region[0] % Grid.N, region[0] / Grid.N, 219), choice);
    }

    static void PlanEdge(World w, IslandTerrain t, DetailPlan plan, (int i, int j, int d) edge, byte yard, float floor, bool gate,
        List<WallEdge>? walls)
    {
        var (i, j, d) = edge;
        var (x, z) = Sides[d];
        var (a, b) = (d + 4 * Grid.Seed(i), Grid.Seed(j));
        var hash = Noise.Hash(a, b, 211);
        var kind = WallKind.Solid;
        if (gate) kind = hash < 0.4f && yard == Courtyard ? WallKind.MoonGate : WallKind.Gate;
        else if (yard == FrontPlot) kind = Grid.Hash(i, j, 215) < 0.45f ? WallKind.Fence : WallKind.Solid;
        else if (hash < 0.3f) kind = WallKind.Window;

        var sheet = w.House("yards");
        var slot = $"wall/{CellName(i, j)}.{d}";
        kind = sheet.Pick(slot, kind);
        var lattice = Maths.Mod(sheet.Pick(slot + "/lattice", (int)(hash * 97) % 8), 8);
        var height = yard == FrontPlot ? 0.34f : Grand(w, i, j) ? 0.78f : 0.62f;

        // Where two yards meet, each wall stands in its own
        var out2 = w.Yard(i + x, j + z) != 0 ? 0.455f : 0.5f;
        var at = Centre(i, j) + out2 * new Vector2(x, z);
        var frame = Geo.Frame(at.X, floor, at.Y, MathF.Atan2(x, z));
        var along = new Vector2(z, x) / 2;
        var drop = floor - MathF.Min(t.HeightAt(at.X, at.Y), MathF.Min(t.HeightAt(at.X + along.X, at.Y + along.Y), t.HeightAt(at.X - along.X, at.Y - along.Y)));
        // Fences are always built here; of the other edges the wall kit makes whole walls
        var kit = walls is not null && kind != WallKind.Fence;
        if (kit) walls!.Add(new WallEdge(i, j, d, lattice, kind, height, floor, Noise.Hash(a, b, 218), yard));
        plan.Add(BuildEdge, frame, Noise.Hash(a, b, 217), (slot, kind, height, yard, lattice, i + Grid.N * j, drop, kit));
    }

    static void BuildEdge(
        HouseParts P, Matrix4x4 T, Rand r, (string slot, WallKind kind, float height, byte yard, int lattice, int k, float drop, bool kit) edge)
    {
        P.placed.Add(new Placed
        {
            key = "yards",
            slot = edge.slot,
            type = PlacedType.Wall,
            kind = wallNames[(int)edge.kind],
            frame = T,
            size = new Vector3(1, edge.height + 0.12f, 0.3f),
            cells = [edge.k],
        });
        if (!edge.kit) YardWall(P, T, edge.height, edge.kind, edge.yard, r, edge.lattice);
        // On a slope it stands on a stone foot
        if (edge.drop > 0.05f) P.stone.Box(T * Geo.Mat(0, -0.02f - edge.drop / 2, 0, 1.08f, edge.drop + 0.04f, 0.1f), Stone);
    }
}
