/*
 * Finds path cells where a path runs out into open land and plans a gateway there, then builds the
 * two kinds of gate. Paifangs scans the area row by row; OnlyWay gives the direction in which the
 * path goes on, and HouseAround favours ends near houses. Chance, count and distance make only a
 * suggestion, and the sheet's Pick gives the answer that counts. The plan is handed either
 * StoneGate, which places a kit mesh, or TimberArch, which is assembled from three ArchBay calls,
 * the middle one with NameOfTheGate.
 */
namespace Reedhaven;

// Gateways across the ends of paths that lead out to open land.
public static partial class Houses
{
    /// <summary>The sheet's number for the timber arch; any other is the kit's stone gate.</summary>
    const int TimberGate = 1;

    static void Paifangs(World w, IslandTerrain t, DetailPlan plan)
    {
        // Without the kit's gate nothing is planned, timber arches included. StoneGate relies on
        // this check when it reads the part's bounds.
        if (!plan.Has(KitPart.Paifang)) return;
        var sheet = w.House("paifang");
        var gates = new List<Vector2>();
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                // The land is tested on the side away from the path: if the path goes on at +x,
                // the way is (1, 0) and cell i − 1 must be open. A null way fails the pattern and
                // skips the cell.
                if (!LandPath(w, i, j) || OnlyWay(w, i, j) is not var (dx, dz) || !OpenLand(w, i - dx, j - dz)) continue;
                var at = Centre(i, j);
                // The limit of two, the chance of 0.6, the distance of 10 and the house nearby
                // shape only the default given to Pick. The search for houses comes last because
                // it may read 25 cells.
                var generated = gates.Count < 2 && Grid.Hash(i, j, 231) < 0.6f && !Near(gates, at, 10) && HouseAround(w, i, j);
                var cell = CellName(i, j);
                if (!sheet.Pick(cell, generated)) continue;
                // Added only once the gate is certain, so that rejected ends don't keep later ones
                // away. Cells scanned earlier therefore take precedence.
                gates.Add(at);
                var kind = sheet.Pick("kind/" + cell, Grid.Hash(i, j, 233) < 0.5f ? TimberGate : 0);
                // Both builders must keep the same parameters, since either may be passed here.
                plan.Add(kind == TimberGate ? TimberArch : StoneGate, Facing(t, at, dx, dz), Grid.Hash(i, j, 235));
            }
    }

    /// <summary>The way on from the end of a path; null in the middle of one.</summary>
    static (int x, int z)? OnlyWay(World w, int i, int j)
    {
        (int, int)? way = null;
        foreach (var (x, z) in Dirs)
        {
            if (w.F(i + x, j + z) != Feature.Path) continue;
            if (way is not null) return null;
            way = (x, z);
        }
        // Also null for a lone path cell without neighbours, so such a cell gets no gate.
        return way;
    }

    /// <summary>
    /// Looks at the 5 × 5 cells centred on the given one.
    /// </summary>
    static bool HouseAround(World w, int i, int j)
    {
        for (var b = j - 2; b <= j + 2; b++)
            for (var a = i - 2; a <= i + 2; a++)
                if (w.F(a, b) == Feature.House) return true;
        return false;
    }

    static void StoneGate(HouseParts P, Matrix4x4 T, Rand r)
    {
        // The gate's broad side must lie along x, across the path; a mesh that is longer in z is
        // turned by 90 degrees.
        var size = P.kit[KitPart.Paifang]!.Bounds.Size;
        P.kit.Put(KitPart.Paifang, T, Vector3.Zero, size.Z > size.X ? 90 : 0, new Vector3(1.5f));
    }

    /// <summary>Four red posts with painted boards between them, under three small roofs.</summary>
    public static void TimberArch(HouseParts P, Matrix4x4 T, Rand r)
    {
        Shown(P, "木牌楼", T);
        var lacquer = Geo.Vary(RedShutter, r.N(), 0.05f);
        var stone = Geo.Vary(Stone, r.N(), 0.06f);
        ReadOnlySpan<float> posts = [-0.66f, -0.28f, 0.28f, 0.66f];
        for (var n = 0; n < 4; n++)
        {
            // The inner posts are taller because the middle bay's upper beam lies at 0.97, the
            // outer ones' at 0.74.
            var outer = n is 0 or 3;
            var height = outer ? 0.78f : 1.02f;
            P.stone.Box(T * Geo.Mat(posts[n], 0.09f, 0, 0.1f, 0.18f, 0.16f), stone);
            P.stone.Box(T * Geo.Mat(posts[n], 0.185f, 0, 0.11f, 0.014f, 0.17f), stone * 0.9f);
            P.timber.Add(Geo.Cyl16, T * Geo.Mat(posts[n], height / 2, 0, 0.032f, height, 0.032f), lacquer);
            // The test of outer sits in the loop's condition, so inner posts get no struts and the
            // passage between them stays free.
            for (var side = -1; outer && side <= 1; side += 2)
                Strut(P, T, new Vector3(posts[n], 0, 0.2f * side), new Vector3(posts[n], 0.42f, 0.03f * side), 0.012f, Lintel);
        }
        ArchBay(P, T, posts[1], posts[2], 0.72f, 0.97f, lacquer, true, r);
        ArchBay(P, T, posts[0], posts[1], 0.58f, 0.74f, lacquer, false, r);
        ArchBay(P, T, posts[2], posts[3], 0.58f, 0.74f, lacquer, false, r);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.14f * side, 0.69f, 0), 0.07f);
    }

    /// <summary>Two beams, the boards between them, brackets and a roof.</summary>
    static void ArchBay(HouseParts P, Matrix4x4 T, float x0, float x1, float low, float high, Color lacquer, bool named, Rand r)
    {
        // The 0.05 allows for half of each beam: the middle bay has 0.97 − 0.72 − 0.05 = 0.20 left
        // for its boards, a side bay 0.11.
        float middle = (x0 + x1) / 2, span = x1 - x0, centre = (low + high) / 2, tall = high - low - 0.05f;
        P.timber.Box(T * Geo.Mat(middle, low, 0, span, 0.05f, 0.05f), lacquer);
        for (var face = 1; face >= -1; face -= 2) P.paint.Box(T * Geo.Mat(middle, low, 0.026f * face, span - 0.02f, 0.01f, 0.004f), Gold);
        P.timber.Box(T * Geo.Mat(middle, high, 0, span + 0.04f, 0.045f, 0.048f), lacquer);
        if (named) NameOfTheGate(P, T, middle, centre, span, tall, r);
        else
        {
            P.paint.Box(T * Geo.Mat(middle, centre, 0, span - 0.02f, 0.8f * tall, 0.02f), Geo.Vary(Indigo, r.N(), 0.06f));
            // Deeper than the board, 0.024 against 0.02, so one bar shows on both faces.
            for (var k = -1; k <= 1; k++) P.paint.Box(T * Geo.Mat(middle + 0.3f * span * k, centre, 0, 0.012f, 0.8f * tall, 0.024f), Gold);
        }

        // A span of 0.56 gives 8 brackets, one of 0.38 gives 5. The half step in x centres the row
        // between the posts.
        var brackets = Math.Max(3, Maths.Round(span / 0.07f));
        for (var k = 0; k < brackets; k++)
        {
            var x = x0 + span * (k + 0.5f) / brackets;
            P.timber.Box(T * Geo.Mat(x, high + 0.034f, 0, 0.026f, 0.024f, 0.06f), Lintel);
            P.timber.Box(T * Geo.Mat(x, high + 0.056f, 0, 0.05f, 0.02f, 0.1f), lacquer * 0.8f);
        }
        // The roof is built around the origin of its matrix, so the matrix is moved to the middle
        // of the bay. At high + 0.07 it just clears the brackets, which end at high + 0.066.
        HipRoof(P, T * Matrix4x4.Translate(new Vector3(middle, 0, 0)), span + 0.06f, 0.16f, high + 0.07f, named ? 0.17f : 0.13f, 0.12f, 0.3f * span, 0.09f, 1,
            Geo.Vary(Roof, r.N(), 0.04f), TowerStyle);
    }

    /// <summary>A dark board with golden letters on both faces, between two panels with medallions.</summary>
    static void NameOfTheGate(HouseParts P, in Matrix4x4 T, float middle, float y, float span, float tall, Rand r)
    {
        // For the span of 0.56 the board is 0.347 wide, which leaves 0.106 on each side for a
        // panel.
        float board = 0.62f * span, height = 0.9f * tall;
        P.paint.Box(T * Geo.Mat(middle, y, 0, board, height, 0.03f), RoofDark);
        for (var side = -1; side <= 1; side += 2)
        {
            P.paint.Box(T * Geo.Mat(middle, y + side * height / 2, 0, board + 0.016f, 0.012f, 0.036f), Gold);
            P.paint.Box(T * Geo.Mat(middle + side * board / 2, y, 0, 0.012f, height, 0.036f), Gold);
        }
        for (var k = -1; k <= 1; k++)
            for (var face = -1; face <= 1; face += 2)
                P.paint.Box(T * Geo.Mat(middle + 0.28f * board * k, y, 0.017f * face, 0.055f, 0.6f * height, 0.004f), Gold);
        for (var side = -1; side <= 1; side += 2)
        {
            // Centre of the space between board and post; the panel's width is that space less
            // 0.02.
            var x = middle + side * (board / 2 + (span - board) / 4);
            P.paint.Box(T * Geo.Mat(x, y, 0, (span - board) / 2 - 0.02f, 0.8f * tall, 0.02f), Geo.Vary(Indigo, r.N(), 0.06f));
            P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(x, y, 0, 0.03f, 0.027f, 0.03f, 0, MathF.PI / 2), Gold);
        }
    }
}
