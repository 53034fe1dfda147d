namespace Reedhaven;

// Every square has something in its middle, the two largest an opera stage at their edge.
public static partial class Houses
{
    const int MostStages = 2, StageCells = 9;

    static void PlazaPieces(World w, IslandTerrain t, DetailPlan plan)
    {
        var squares = new Dictionary<int, List<int>>();
        foreach (var (k, junction) in Squares(w))
        {
            if (!squares.TryGetValue(junction, out var cells)) squares[junction] = cells = [];
            cells.Add(k);
        }
        // Where people trade and meet stays clear
        var kept = new List<Vector2>();
        foreach (var spot in StallSpots(w)) kept.Add(spot.at);
        foreach (var spot in SceneSpots(w)) kept.Add(spot.at);

        var sheet = w.House("plaza");
        var stages = 0;
        foreach (var cells in squares.Values)
        {
            cells.Sort();
            if (stages < MostStages && cells.Count >= StageCells
                && sheet.Pick("stage/" + Grid.CellSlot(cells[0]), Noise.Hash(Grid.OldK(cells[0]), 7, 415) < 0.8f)
                && StageIn(t, plan, cells, kept))
            {
                stages++;
                continue;
            }

            // Away from the streets
            var best = Best(cells, 0.8f, k =>
            {
                var streets = 0;
                foreach (var (x, z) in Sides)
                    if (w.F(k % Grid.N + x, k / Grid.N + z) == Feature.Path) streets++;
                return 0.5f * Noise.Hash(Grid.OldK(k), 1, 411) - streets;
            });
            if (best < 0) continue;
            var at = Centre(best % Grid.N, best / Grid.N);
            plan.occupied.Add(at);
            plan.Add(PlazaPiece, On(t, at, 0), Noise.Hash(Grid.OldK(best), 2, 413));
        }

        int Best(List<int> cells, float clear, Func<int, float> score) => BestCell(plan, cells, kept, clear, score);
    }

    /// <summary>The cell with the highest score among those that keep clear of everything, −1 without one.</summary>
    static int BestCell(DetailPlan plan, List<int> cells, List<Vector2> kept, float clear, Func<int, float> score)
    {
        var best = -1;
        var most = float.MinValue;
        foreach (var k in cells)
        {
            var at = Centre(k % Grid.N, k / Grid.N);
            if (plan.Occupied(at, clear) || Near(kept, at, MathF.Sqrt(clear))) continue;
            if (score(k) is var now && now > most) (best, most) = (k, now);
        }
        return best;
    }

    /// <summary>Sets a stage on the far edge of a square, its front to the middle.</summary>
    static bool StageIn(IslandTerrain t, DetailPlan plan, List<int> cells, List<Vector2> kept)
    {
        var middle = Vector2.Zero;
        foreach (var k in cells) middle += Centre(k % Grid.N, k / Grid.N) / cells.Count;
        var best = BestCell(plan, cells, kept, 1.2f,
            k => Vector2.DistanceSquared(Centre(k % Grid.N, k / Grid.N), middle) + 0.3f * Noise.Hash(Grid.OldK(k), 3, 417));
        if (best < 0) return false;

        var at = Centre(best % Grid.N, best / Grid.N);
        var way = middle - at;
        var (dx, dz) = MathF.Abs(way.X) > MathF.Abs(way.Y) ? (way.X < 0 ? -1 : 1, 0) : (0, way.Y < 0 ? -1 : 1);
        at += 0.2f * new Vector2(dx, dz);
        plan.Add(Stage, Facing(t, at, dx, dz), Noise.Hash(Grid.OldK(best), 5, 419));
        plan.occupied.Add(at);
        plan.occupied.Add(at + new Vector2(dx, dz));
        return true;
    }

    /// <summary>A well, a garden rock or a pole with lanterns. Their feet go deep, for the ground may fall away.</summary>
    public static void PlazaPiece(HouseParts P, Matrix4x4 T, Rand r)
    {
        var kind = r.N();
        if (kind < 0.34f)
        {
            // The ring is open; the water lies low in it
            var stone = Geo.Vary(Stone, r.N(), 0.08f);
            P.stone.Add(WellRing, T * Geo.Mat(0, 0, 0, 0.17f, 0.1f, 0.17f), stone);
            P.stone.Add(Medallion, T * Geo.Mat(0, -0.15f, 0, 0.17f, 0.3f, 0.17f), stone);
            P.paint.Add(RoundTop, T * Geo.Mat(0, 0.05f, 0, 0.13f, 0.002f, 0.13f), new Color(0.04f, 0.07f, 0.08f, 1));
            var frame = T * Geo.Frame(0, 0, 0, r.N() * MathF.PI);
            for (var side = -1; side <= 1; side += 2) P.timber.Box(frame * Geo.Mat(0.15f * side, 0.2f, 0, 0.02f, 0.4f, 0.02f), Lintel);
            P.timber.Box(frame * Geo.Mat(0, 0.36f, 0, 0.3f, 0.018f, 0.018f), Lintel);
        }
        else if (kind < 0.67f)
        {
            P.stone.Add(Medallion, T * Geo.Mat(0, -0.12f, 0, 0.32f, 0.36f, 0.32f), Geo.Vary(Stone, r.N(), 0.08f));
            if (P.kit[KitPart.Taihu] is not { } rock) return;
            var turn = r.N() * 360;
            var height = 0.5f + 0.2f * r.N();
            P.kit.Put(KitPart.Taihu, T, new Vector3(0, 0.055f, 0), turn, new Vector3(height / rock.Bounds.Size.Y));
        }
        else
        {
            P.stone.Add(Geo.Cyl16Closed, T * Geo.Mat(0, -0.06f, 0, 0.1f, 0.28f, 0.1f), Geo.Vary(Stone, r.N(), 0.08f));
            P.timber.Box(T * Geo.Mat(0, 0.75f, 0, 0.03f, 1.5f, 0.03f), Lintel);
            var frame = T * Geo.Frame(0, 0, 0, r.N() * MathF.PI);
            P.timber.Box(frame * Geo.Mat(0, 1.3f, 0, 0.44f, 0.022f, 0.022f), Lintel);
            for (var side = -1; side <= 1; side += 2) Lantern(P, frame, new Vector3(0.19f * side, 1.29f, 0), 0.075f);
            P.paint.Box(frame * Geo.Mat(0, 1.45f, 0.075f, 0.006f, 0.1f, 0.12f), Red);
        }
    }

    static Mesh? medallion, wellRing;

    /// <summary>A closed cylinder that looks round also where it is large.</summary>
    static Mesh Medallion => medallion ??= Geo.MakeCylinder(28, true);

    /// <summary>A ring of radius and height 1, open to a depth of one half.</summary>
    static Mesh WellRing => wellRing ??= Lathe("Well", [new(1, 0), new(1, 0.9f), new(0.95f, 1), new(0.78f, 1), new(0.74f, 0.9f), new(0.74f, 0.4f)], 20);
}
