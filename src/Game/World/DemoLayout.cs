namespace Reedhaven;

/// <summary>
/// Ready-made maps, painted by ordinary strokes: a small water town, and test grounds for bridges, houses and the terrain brush.
/// Their cells count from the corner of the middle square.
/// </summary>
public static class DemoLayout
{
    /// <summary>Paints the town and shapes its ground. It cannot be undone.</summary>
    public static void Apply(World w, bool pavilions)
    {
        Cells(w, pavilions);
        Finish(w);
    }

    public static void Cells(World w, bool pavilions)
    {
        var island = Island(w.area).ToArray();
        w.Paint(Tool.Land, island);
        w.Paint(Tool.Erase, island);

        // Two canals that cross
        w.Paint(Tool.Water, Rect(16, 31, 48, 32));
        w.Paint(Tool.Water, Rect(36, 20, 37, 44));

        // Rows of houses along them
        w.Paint(Tool.House, Concat(
            Rect(20, 29, 26, 30), Rect(29, 29, 34, 30), Rect(21, 33, 27, 34),
            Rect(30, 33, 34, 34), Rect(39, 29, 44, 30), Rect(40, 33, 43, 34)));
        w.Paint(Tool.House, Concat(Rect(38, 23, 39, 27), Rect(34, 36, 35, 40)));
        w.Paint(Tool.House, Rect(23, 25, 27, 26));

        // Lanes, which cross the canals as bridges
        w.Paint(Tool.Path, Concat(Rect(19, 28, 35, 28), Rect(19, 35, 35, 35), Rect(28, 28, 28, 35)));
        w.Paint(Tool.Path, Rect(35, 26, 40, 26));
        w.Paint(Tool.Path, Rect(41, 28, 41, 35));

        // Groves
        w.Paint(Tool.Tree, Concat(Rect(46, 29, 47, 30), Rect(45, 33, 47, 34), Rect(17, 29, 19, 30), Rect(17, 33, 19, 34)));
        w.Paint(Tool.Tree, Rect(24, 37, 31, 40));
        w.Paint(Tool.Tree, Rect(40, 37, 44, 41));
        w.Paint(Tool.Tree, Rect(29, 22, 34, 25));
        w.Paint(Tool.Tree, Concat(
            Rect(26, 29, 28, 30), Rect(27, 33, 29, 34), Rect(19, 36, 22, 38), Rect(44, 25, 47, 27), Rect(31, 41, 33, 42)));

        if (pavilions) Pond(w);
    }

    /// <summary>A garden with a pond, a bridge across it and pavilions at its banks.</summary>
    static void Pond(World w)
    {
        w.Paint(Tool.Land, Rect(33, 35, 49, 47));
        w.Paint(Tool.Erase, Rect(33, 35, 49, 47));
        w.Paint(Tool.Water, Rect(37, 38, 44, 43));
        w.Paint(Tool.Path, Rect(34, 41, 47, 41));
        w.Paint(Tool.Pavilion, Rect(39, 36, 40, 37));
        w.Paint(Tool.Pavilion, Rect(43, 37, 43, 37));
        w.Paint(Tool.House, Rect(35, 42, 36, 42));
        w.Paint(Tool.Tree, Concat(Rect(45, 36, 48, 38), Rect(33, 37, 35, 39), Rect(45, 43, 48, 46)));
    }

    /// <summary>Long rows of houses on both sides of a street and of a canal.</summary>
    public static void HouseTest(World w)
    {
        w.Paint(Tool.Land, Rect(10, 14, 54, 44));
        w.Paint(Tool.Erase, Rect(10, 14, 54, 44));
        w.Paint(Tool.Water, Rect(10, 30, 54, 33));
        w.Paint(Tool.Path, Rect(10, 29, 54, 29));
        w.Paint(Tool.House, Rect(14, 27, 50, 28));
        w.Paint(Tool.Path, Concat(Rect(10, 21, 54, 21), Rect(32, 22, 32, 28)));
        w.Paint(Tool.House, Concat(Rect(14, 22, 31, 23), Rect(33, 22, 50, 23), Rect(14, 19, 50, 20)));
        w.Paint(Tool.House, Rect(16, 34, 46, 35));
        w.Paint(Tool.Tree, Concat(Rect(16, 38, 46, 41), Rect(14, 15, 50, 16)));
        Finish(w);
    }

    /// <summary>New land, a dug bay and three hills.</summary>
    public static void SculptDemo(World w)
    {
        Stroke(SculptMode.Land, 3.5f, 0.6f, 5, new(6, 1), new(12, 4), new(17, 3), new(20, -2));
        Stroke(SculptMode.Water, 2.5f, 0.6f, 5, new(-1, -9), new(1, -5));
        Stroke(SculptMode.Land, 4.5f, 0.6f, 6, new(-19, -14), new(-15, -18), new(-20, -21));
        Stroke(SculptMode.Hill, 4, 0.06f, 12, new Vector2(-18, -17.5f));
        Stroke(SculptMode.Hill, 3, 0.12f, 12, new(-3, 3), new(-1, 4));

        void Stroke(SculptMode m, float r, float amount, int passes, params ReadOnlySpan<Vector2> pts)
        {
            w.BeginStroke();
            for (var pass = 0; pass < passes; pass++)
            {
                if (pts.Length == 1) w.Sculpt(pts[0], pts[0], r, m, amount);
                for (var n = 1; n < pts.Length; n++) w.Sculpt(pts[n - 1], pts[n], r, m, amount);
            }
            w.EndStroke();
        }
    }

    public static int Cell(int i, int j) => i + Grid.Shift + Grid.N * (j + Grid.Shift);

    /// <summary>The cells between two corners, both included, row by row.</summary>
    public static IEnumerable<int> Rect(int i0, int j0, int i1, int j1) =>
        Grid.Rectangle(i0 + Grid.Shift, j0 + Grid.Shift, Math.Max(0, i1 - i0 + 1), Math.Max(0, j1 - j0 + 1));

    public static IEnumerable<int> Concat(params IEnumerable<int>[] parts) => parts.SelectMany(part => part);

    /// <summary>An oval with a wavy rim.</summary>
    static IEnumerable<int> Island(IntRect area)
    {
        for (var r = area.YMin; r < area.YMax; r++)
            for (var c = area.XMin; c < area.XMax; c++)
            {
                var (x, z) = (Grid.Seed(c), Grid.Seed(r));
                var (across, deep) = ((x - 32) / 15f, (z - 32) / 11.5f);
                var rim = 0.05f * MathF.Sin(0.7f * x) + 0.05f * MathF.Cos(0.9f * z);
                if (MathF.Sqrt(across * across + deep * deep) + rim < 1) yield return c + Grid.N * r;
            }
    }

    static void Finish(World w)
    {
        w.BakeHeights();
        w.ClearHistory();
    }
}
