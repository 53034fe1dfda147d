/*
 * Stands one cottage model on each connected group of cells that share a value in w.cottage. That
 * value is 0 for no cottage, otherwise the index of the front's side plus one.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>One cottage on each group of cottage cells, its front to the plot before it.</summary>
    static void Cottages(World w, IslandTerrain t, DetailPlan plan)
    {
        // Cottage relies on this test when it takes the model without a null check.
        if (!plan.Has(KitPart.Cottage)) return;
        var seen = new bool[Grid.N * Grid.N];
        var cells = new List<int>();
        for (var first = 0; first < w.cottage.Length; first++)
        {
            if (w.cottage[first] == 0 || seen[first]) continue;
            TakeRegion(w, w.cottage, first, seen, cells);
            var middle = Vector2.Zero;
            var floor = Grid.LandH;
            foreach (var k in cells)
            {
                var centre = Centre(k % Grid.N, k / Grid.N);
                middle += centre / cells.Count;
                // The highest ground among the cells, and never below LandH, so no cell centre
                // rises above the floor.
                floor = MathF.Max(floor, t.HeightAt(centre.X, centre.Y));
            }
            var (x, z) = Sides[w.cottage[first] - 1];
            plan.Add(Cottage, Geo.Frame(middle.X, floor, middle.Y, MathF.Atan2(x, z)), 0, cells.Count == 1 ? 1 : 1.6f);
        }
    }

    static void Cottage(HouseParts P, Matrix4x4 T, Rand r, float width)
    {
        var size = P.kit[KitPart.Cottage]!.Bounds.Size;
        // The longer side of the footprint is brought to width: a model 8 by 6 at width 1.6 is
        // scaled by 0.2 in all directions.
        P.kit.Put(KitPart.Cottage, T, Vector3.Zero, 0, new Vector3(width / MathF.Max(size.X, size.Z)));
    }
}
