/*
 * Builds a printer's workshop by adding shapes to the timber, paint and roof meshes of the
 * HouseParts it is given. BlockPrinter lays out rack, table, paper, ink and brush, each in a frame
 * derived from the one passed in, and leaves the rack to BlockRack and the block at work to
 * PrintPage. Random numbers go to BlockRack alone. PrintPage sends each stroke through one
 * function that draws it twice, raised on the block and flat on the page, so the two agree.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A workshop in which pages are printed from carved blocks
public static partial class SnowlandExtras
{
    static readonly Color blockWood = Geo.Hex("#b68b5c"), ink = Geo.Hex("#393635"), paper = Geo.Hex("#d9cbb1");

    /// <summary>A rack of printing blocks, and a table with the one at work, its page, paper, ink and brush.</summary>
    static void BlockPrinter(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        BlockRack(p, f * Matrix4x4.Translate(new(-0.11f, 0, -0.31f)), r);

        var T = f * Matrix4x4.Translate(new(0.011f, 0, 0.182f));
        Trestle(p, T, default, 1.01f, 0.455f, 0.239f);
        for (var k = -1; k <= 1; k++) p.timber.Box(T, 0.229f, 0.099f, 0.079f * k, 0.491f, 0.024f, 0.052f, TimberCedar);
        // The sheets are 0.003 thick and 0.003 apart, so they touch. The lowest begins at 0.1115,
        // just above the bearers, whose tops are at 0.111.
        for (var k = 0; k < 5; k++) p.paint.Box(T * Geo.Mat(0.228f, 0.113f + 0.003f * k, 0, 0.482f, 0.003f, 0.205f, 0.36f * k * Maths.Radians), k == 3 ? CreamWall : paper);
        PrintPage(p, T);

        // Ink bowl
        var K = T * Matrix4x4.Translate(new(-0.373f, 0.24f, -0.047f));
        p.roof.Add(DrinkingBowl, K * Matrix4x4.Scale(new Vector3(0.068f, 0.058f, 0.068f)), BronzeDark);
        p.paint.Add(Geo.Cyl16Closed, K * Geo.Mat(0, 0.042f, 0, 0.049f, 0.003f, 0.049f), ink);

        // Brush
        var R = T * Geo.Frame(-0.33f, 0.24f, 0.063f, 34 * Maths.Radians);
        Straight(p.timber, R, new(0, 0.048f, 0.012f), new(0, 0.041f, 0.131f), 0.018f, 0.02f, TimberWarm, round: true);
        p.paint.Add(ManiCobbleMesh, R * Geo.Mat(0, 0.024f, -0.008f, 0.039f, 0.024f, 0.035f), ink);
        // A right angle tips each ring so that its axis lies along the handle. Rings 0.004 thick
        // and 0.005 apart leave a gap of 0.001.
        for (var i = 0; i < 3; i++) p.paint.Add(Geo.CylClosed, R * Geo.Mat(0, 0.044f, 0.015f + 0.005f * i, 0.014f, 0.004f, 0.014f, 0, MathF.PI / 2), Hemp);

        Trestle(p, f, new(-0.263f, 0, 0.424f), 0.225f, 0.118f, 0.102f);
    }

    /// <summary>Three shelves of blocks, which stand on edge like books.</summary>
    static void BlockRack(HouseParts p, in Matrix4x4 M, Noise.Rng r)
    {
        foreach (var x in BothSides)
            foreach (var z in BothSides) p.timber.Box(M, 0.44f * x, 0.335f, 0.12f * z, 0.044f, 0.67f, 0.042f, TimberDark);
        p.timber.Beam(M, new(-0.43f, 0.038f, -0.12f), new(0.43f, 0.64f, -0.12f), 0.029f, 0.026f, TimberWarm);
        for (var shelf = 0; shelf < 3; shelf++)
        {
            var y = 0.09f + 0.179f * shelf;
            p.timber.Box(M, 0, y, -0.012f, 0.89f, 0.029f, 0.27f, TimberCedar);
            for (var j = 0; j < 7; j++)
            {
                // Some are in use.
                if ((7 * shelf + j) % 5 == 1) continue;
                // A gap is skipped before this draw and uses no random number, so adding or
                // removing one changes how far the later blocks stick out.
                var B = M * Matrix4x4.Translate(new((j - 3) * 0.113f, y + 0.015f, 0.075f * r.Next() - 0.013f));
                // The heights are 0.104, 0.116 and 0.128. A block has 0.1495 between its foot and
                // the shelf above, so keep the tallest below that.
                var h = 0.104f + 0.012f * ((j + shelf) % 3);
                p.timber.Box(B, 0, h / 2, 0, 0.034f, h, 0.232f, j % 3 == 0 ? TimberDark : TimberWarm);
                // The three parts of the handle overlap a little along z, so no gap shows, and
                // their heights follow h.
                p.timber.Box(B, 0, 0.51f * h, 0.129f, 0.026f, 0.58f * h, 0.027f, TimberWarm);
                p.timber.Box(B, 0, 0.51f * h, 0.154f, 0.021f, 0.31f * h, 0.029f, blockWood);
                p.timber.Box(B, 0, 0.51f * h, 0.177f, 0.026f, 0.46f * h, 0.021f, blockWood);
            }
        }
    }

    /// <summary>A carved block on the table, and the page that has just been lifted from it, with the same strokes.</summary>
    static void PrintPage(HouseParts p, Matrix4x4 T)
    {
        // The page curls over the edge of the table.
        const int Strips = 32;
        const float Length = 0.486f, Half = 0.102f, Edge = 0.2275f, Bend = 0.026f;
        foreach (var side in BothSides)
        {
            var first = p.paint.Count;
            for (var k = 0; k <= Strips; k++)
                foreach (var across in BothSides) p.paint.Corner(T.Point(OnPage(Length * ((float)k / Strips - 0.5f), across * Half, 0)), default, paper, default);
            // The sheet faces up on the table and +z where it hangs. The direction (0, 1, 1)
            // agrees with both, so one vector can orient the whole strip, and its negative the
            // back.
            p.paint.Net(first, 2, T.Vector(new Vector3(0, side, side)));
        }

        var block = T * Geo.Frame(-0.033f, 0.24f, 0.004f, -7 * Maths.Radians);
        p.timber.Box(block, 0, 0.011f, 0, 0.469f, 0.022f, 0.191f, TimberWarm);
        foreach (var s in BothSides) p.timber.Box(block, 0.252f * s, 0.011f, 0, 0.045f, 0.022f, 0.054f, blockWood);

        // Border
        var imprint = new TriList();
        foreach (var s in BothSides) Cut(new(-0.209f, 0.077f * s), new(0.209f, 0.077f * s), 0.007f);
        foreach (var s in BothSides) Cut(new(0.209f * s, -0.077f), new(0.209f * s, 0.077f), 0.007f);

        // Six characters
        for (var d = 0; d < 6; d++)
        {
            var x = 0.065f * d - 0.18f;
            // The last character starts at x = 0.145 and its strokes end by 0.194, inside the
            // border at 0.209. A seventh would cross it.
            Cut(new(x, -0.056f), new(x + 0.045f, 0.055f), 0.006f);
            for (var e = 0; e < 3; e++)
            {
                var from = new Vector2(x + 0.012f * e + 0.006f, 0.031f * e - 0.04f);
                Cut(from, from + new Vector2(-0.015f, 0.021f), 0.0049f);
                Cut(from, from + new Vector2(0.019f, 0.013f), 0.0049f);
            }
        }
        p.paint.AddTris(imprint, T, ink);

        // A stroke stands out of the block, and lies on the page wherever that bends.
        void Cut(Vector2 from, Vector2 to, float width)
        {
            p.timber.Beam(block, new(from.X, 0.025f, from.Y), new(to.X, 0.025f, to.Y), width, 0.006f, ink);
            var way = to - from;
            var aside = width / 2 * Maths.Normalise(new Vector2(-way.Y, way.X));
            // Short pieces let a stroke follow the curl: a long border line of 0.418 becomes 60.
            // At least one piece keeps the division below from being by zero.
            var pieces = Math.Max(1, Maths.Ceil(way.Length() / 0.007f));
            for (var i = 0; i < pieces; i++)
            {
                Vector2 a = from + way * i / pieces, b = from + way * (i + 1) / pieces;
                imprint.Quad(Ink(a - aside), Ink(b - aside), Ink(b + aside), Ink(a + aside), new Vector3(0, 1, 1));
            }
        }

        static Vector3 Ink(Vector2 q) => OnPage(q.X, q.Y, 0.00072f);

        // A point by its place along and across the page, and its height above it
        static Vector3 OnPage(float x, float z, float above)
        {
            // Distance past the table's edge, measured along the paper and negative while it lies
            // flat. At the far end, x = 0.243, it is 0.0865: the quarter turn takes 0.041 and the
            // remaining 0.046 hangs straight down, to a height of 0.169.
            var beyond = x + 0.071f - Edge;
            var (sin, cos) = MathF.SinCos(Maths.Clamp(beyond / Bend, 0, MathF.PI / 2));
            // Length runs along z here but along x on the block, and this swap of axes makes the
            // page a mirror image of the block.
            return new Vector3(
                z + 0.363f,
                0.241f - Bend * (1 - cos) - MathF.Max(beyond - Bend * MathF.PI / 2, 0) + above * cos,
                MathF.Min(beyond, 0) + Edge + Bend * sin + above * sin);
        }
    }
}
