/*
 * Builds three kinds of shelf together with what stands on them, all appended to the mesh g. The
 * display shelf has fixed contents, is built unturned on the floor height y0 and is turned at the
 * end. The other two get their case and shelf heights from ShelfCase and fill each shelf from left
 * to right, with random draws choosing much of the stock. For the goods shelf, Ware sets down one
 * piece and returns the step to the next, and a row that comes out too long is then centred.
 */
namespace Reedhaven;

using static Interiors;

// Open shelves: of curios, of books, and of a shop's goods
public sealed partial class Joiner
{
    static readonly Color Celadon = new(0.36f, 0.5f, 0.44f, 0.4f);

    /// <summary>A shelf of uneven compartments, with what a house likes to show.</summary>
    public void DisplayShelf(Vector3 centre, int quarters, Houses.Rand r)
    {
        const float X = 0.072f, Z = 0.0272f;
        // There is one level more than there are dividers, because a compartment row i reaches
        // from levels[i] to levels[i + 1]. The last level is the underside of the top board.
        ReadOnlySpan<float> levels = [0.07f, 0.14f, 0.21f, 0.28f], dividers = [-0.02f, 0.028f, -0.034f];
        // The height in centre is dropped, and the shelf stands at y0.
        var o = centre with { Y = y0 };
        Label("博古架");
        // Noted before the first box and part, so that Turn can be told where this shelf begins.
        var (vertices, boxes) = (g.Count, boxC.Count);
        self = Occ(o, X, 0, 0.28f, Z, 3);
        WR(o, -X, 0, -Z, X, 0.28f, -0.0252f, DarkWood * 0.8f);
        foreach (var s in Sides) WR(o, X * s - 0.00175f, 0, -Z, X * s + 0.00175f, 0.28f, Z, Rosewood);
        WR(o, -0.074f, 0.28f, -0.0292f, 0.074f, 0.286f, 0.0292f, Rosewood);
        WR(o, -X, 0, -Z, X, 0.012f, Z, Rosewood);

        // A little cupboard below
        foreach (var s in Sides) WoodMM(At(0.0685f * s, 0.012f, 0.0242f), At(0.0008f * s, 0.07f, Z), Rosewood * 1.08f);
        // Adding and taking 0.0012 after the sign keeps the lower x first on both sides. The
        // handles sit at either side of the gap between the doors.
        foreach (var s in Sides) BR(o, 0.004f * s - 0.0012f, 0.035f, Z, 0.004f * s + 0.0012f, 0.048f, 0.0292f, new Color(0.5f, 0.38f, 0.15f, 0.35f));
        for (var i = 0; i < 3; i++)
        {
            WR(o, -X, levels[i], -Z, X, levels[i] + 0.0035f, Z, Rosewood);
            // A divider starts on top of its board, 0.0035 above the level. Things that stand on
            // these boards use the same height, such as 0.0735 or 0.1435.
            WR(o, dividers[i] - 0.00175f, levels[i] + 0.0035f, -Z, dividers[i] + 0.00175f, levels[i + 1], Z, Rosewood);
        }
        // This short board splits the right part of the middle row: the teapot stands below it and
        // the caddy on its top, at 0.1795.
        WR(o, 0.028f, 0.176f, -Z, X, 0.1795f, Z, Rosewood);
        self = 0;

        // Books, and a vase beside them
        ReadOnlySpan<Color> covers = [Geo.Hex("#3b4d66"), Geo.Hex("#6a4a32"), Geo.Hex("#2f3a2f")];
        // Books are 0.0041 thick and lie 0.0045 apart. The upper ones are shorter at both ends,
        // from 0.034 long down to 0.030.
        for (var b = 0; b < 3; b++)
        {
            float from = -0.0645f + 0.001f * b, to = from + 0.034f - 0.002f * b, y = 0.0735f + 0.0045f * b;
            BR(o, from, y, -0.0192f, to, y + 0.0041f, 0.0152f, covers[b]);
            BR(o, from + 0.0015f, y + 0.0006f, -0.0198f, to - 0.001f, y + 0.0035f, 0.0147f, Geo.Hex("#d8cfb4"));
        }
        Lathe(At(0.042f, 0.0735f, 0), [(0.004f, 0), (0.007f, 0.01f), (0.0065f, 0.02f), (0.0028f, 0.028f), (0.0035f, 0.032f)], Celadon, 14);

        // A plate that leans on the back
        WR(o, -0.034f, 0.1435f, -0.008f, -0.01f, 0.1475f, 0.004f, DarkWood);
        var plate = g.Count;
        Lathe(default, [(0.0001f, 0), (0.022f, 0.0015f), (0.024f, 0.003f), (0.0001f, 0.0025f)], Porcelain, 20);
        // The blue disc begins 0.0001 above the plate's rim. It must be added before MoveFrom,
        // which tilts everything since the mark as one piece.
        Lathe(Up * 0.0031f, [(0.016f, 0), (0.0175f, 0.0002f)], Cobalt, 20);
        g.MoveFrom(plate, Matrix4x4.TRS(At(-0.022f, 0.1695f, -0.0172f), Rotation.Euler(75, 0, 0), Vector3.One));

        // A teapot below a caddy
        Lathe(At(0.05f, 0.1435f, 0.004f), [(0.006f, 0), (0.009f, 0.004f), (0.0095f, 0.008f), (0.006f, 0.011f), (0.0025f, 0.0125f), (0.0001f, 0.014f)], Clay, 12);
        Rod(At(0.058f, 0.1485f, 0.004f), At(0.064f, 0.1535f, 0.004f), 0.0013f, Clay, Kind.Paint, 5);
        Lathe(At(0.05f, 0.1795f, 0), [(0.003f, 0), (0.006f, 0.005f), (0.006f, 0.011f), (0.003f, 0.013f)], Glaze, 12, top: Geo.Hex("#5a3a22"));

        // A gourd of a vase, and a box with an ink stone
        Lathe(At(-0.053f, 0.2135f, 0), [(0.004f, 0), (0.009f, 0.007f), (0.0085f, 0.014f), (0.004f, 0.019f),
            (0.0065f, 0.026f), (0.0055f, 0.033f), (0.0022f, 0.037f), (0.0026f, 0.04f)], new Color(0.62f, 0.5f, 0.24f, 0.45f), 14);
        WR(o, -0.003f, 0.2135f, -0.01f, 0.041f, 0.2255f, 0.006f, Geo.Hex("#5e4a32"));
        BR(o, 0.003f, 0.2255f, -0.008f, 0.023f, 0.228f, 0.004f, Geo.Hex("#262422"));
        // Comes after the last ornament, so that the contents turn with the shelf.
        Turn(vertices, boxes, o, quarters);

        Vector3 At(float x, float y, float z) => o + new Vector3(x, y, z);
    }

    /// <summary>
    /// Fills a case with stacks of books, vases and boxes, chosen at random from left to right. The
    /// first three sizes given to ShelfCase are full width, depth and height, so the half measures
    /// in Occ must be kept in step with them.
    /// </summary>
    public void Bookcase(Vector3 c, Houses.Rand r)
    {
        // Where the side boards begin
        const float inner = 0.067f;
        ReadOnlySpan<Color> covers = [Geo.Hex("#3b4d66"), Geo.Hex("#6a4a32"), Geo.Hex("#2f3a2f"), Geo.Hex("#7a6a48"), Geo.Hex("#5a2a22")];
        Label("书架");
        self = Occ(c, 0.072f, 0, 0.288f, 0.0288f, 3);
        foreach (var s in ShelfCase(c, 0.144f, 0.0576f, 0.288f, 4, Rosewood))
            for (var x = -0.064f; x < 0.042f;)
            {
                // For an even draw from 0 to 1 this makes 65 in 100 things a stack of books, 20 a
                // vase and 15 a box.
                var v = r.N();
                if (v < 0.65f)
                {
                    // A stack of books that lie
                    var count = 2 + (int)(4 * r.N());
                    var length = 0.028f + 0.012f * r.N();
                    for (var b = 0; b < count; b++)
                    {
                        var cover = Houses.Of(r, covers);
                        // A stack may start just short of 0.042 and be up to 0.04 long, so it is
                        // cut at the side board. One that starts at 0.04 with a length of 0.035
                        // would end at 0.075 and stops at 0.067.
                        BR(c, x, s + 0.0042f * b, -0.0228f, MathF.Min(x + length, inner), s + 0.0042f * b + 0.004f, 0.0208f, cover);
                    }
                    x += length + 0.006f;
                }
                else if (v < 0.85f)
                {
                    // The vase needs no cut: it reaches 0.022 from x, which is at most 0.064 here.
                    Lathe(c + new Vector3(x + 0.012f, s, 0), [(0.006f, 0), (0.01f, 0.012f), (0.006f, 0.026f), (0.004f, 0.03f)], Porcelain, 12);
                    x += 0.03f;
                }
                else
                {
                    WR(c, x, s, -0.0228f, MathF.Min(x + 0.04f, inner), s + 0.018f, 0.0228f, Lacquer);
                    x += 0.046f;
                }
            }
        self = 0;
    }

    /// <summary>A shelf full of what the trade sells.</summary>
    public void GoodsShelf(Vector3 c, Houses.Rand r, Trade trade)
    {
        Label("货架");
        self = Occ(c, 0.096f, 0, 0.304f, 0.032f, 3);
        foreach (var s in ShelfCase(c, 0.192f, 0.064f, 0.304f, 4, Chestnut))
        {
            // Marks where this row begins, so that measuring and moving leave the case and the
            // rows before it alone.
            var first = g.Count;
            // The loop ends because Ware returns a step above zero for every trade.
            for (var x = -0.088f; x < 0.076f;) x += Ware(c + new Vector3(x, s, 0), r, trade);

            // A row that would reach into the side board moves to the middle.
            float from = c.X, to = c.X;
            foreach (var p in g.pos.From(first)) (from, to) = (MathF.Min(from, p.X), MathF.Max(to, p.X));
            if (to < c.X + 0.091f) continue;
            // Five pawned boxes at steps of 0.039 reach from -0.088 to 0.098. Their middle is
            // 0.005 off the centre, so the row moves left by that much and ends at 0.093 on both
            // sides.
            foreach (ref var p in g.pos.From(first)) p.X -= (from + to) / 2 - c.X;
        }
        self = 0;
    }

    /// <summary>One piece of a trade's stock, from its left edge.</summary>
    /// <returns>How far on the next one stands.</returns>
    float Ware(Vector3 at, Houses.Rand r, Trade trade)
    {
        // In each case the step is wider than the piece, so neighbours stay at least 0.005 apart.
        // A wine jar, for one, ends at 0.029 and returns 0.034. New wares should keep to this.
        switch (trade)
        {
            case Trade.Tea:
            {
                var shade = r.N();
                var lid = r.N() < 0.5f ? JarRed : Geo.Hex("#c9b98e");
                Lathe(at + Right * 0.01f, [(0.009f, 0), (0.009f, 0.03f), (0.006f, 0.033f)], Geo.Vary(new Color(0.5f, 0.5f, 0.47f, 0.3f), shade, 0.1f), 10, top: lid);
                return 0.024f;
            }
            case Trade.Wine or Trade.Sauce:
            {
                var shade = r.N();
                Lathe(at + Right * 0.015f, [(0.01f, 0), (0.014f, 0.0252f), (0.01f, 0.04725f), (0.006f, 0.0504f)], Geo.Vary(Glaze, shade, 0.2f), 12, top: JarRed);
                return 0.034f;
            }
            case Trade.Noodle or Trade.Rice:
                // The bowls rise by 0.004 but are 0.005 high, so they sit inside one another, and
                // the stack is 0.021 high.
                for (var b = 0; b < 5; b++)
                    Lathe(at + new Vector3(0.014f, 0.004f * b, 0), [(0.006f, 0), (0.012f, 0.004f), (0.0125f, 0.005f)], Porcelain, 10);
                return 0.032f;
            case Trade.Cloth:
            {
                // One dye is drawn for the whole pile, and its three bolts then differ a little in
                // shade.
                var dye = Geo.Hex(Houses.Of(r, "#3d5877", "#e8e2d2", "#a8463a", "#5b7fa0", "#d9c9a4", "#5a6a4a"));
                for (var b = 0; b < 3; b++)
                {
                    var shade = r.N();
                    BR(at, 0, 0.012f * b, -0.026f, 0.022f, 0.012f * b + 0.011f, 0.026f, Geo.Vary(dye, shade, 0.08f));
                }
                return 0.028f;
            }
            case Trade.Pawn:
                if (r.N() < 0.5f) BR(at, 0, 0, -0.024f, 0.03f, 0.02f, 0.022f, Lacquer);
                else
                {
                    // The glaze is drawn in this branch alone, so a vase uses two numbers from r
                    // and a box one.
                    var glaze = r.N() < 0.5f ? Porcelain : Celadon;
                    Lathe(at + Right * 0.017f, [(0.006f, 0), (0.012f, 0.014f), (0.006f, 0.028f), (0.008f, 0.032f)], glaze, 12);
                }
                return 0.039f;
            default:
            {
                // Boxes, jars and baskets
                var v = r.N();
                // Baskets take no shade, so they use up one draw where boxes and jars use two.
                if (v >= 0.7f) Lathe(at + Right * 0.014f, [(0.011f, 0), (0.014f, 0.014f), (0.0145f, 0.016f)], Bamboo, 12, top: Geo.Hex("#5a4a2c"));
                else
                {
                    var shade = r.N();
                    if (v < 0.4f) BR(at, 0, 0, -0.026f, 0.026f, 0.02f, 0.024f, Geo.Vary(Geo.Hex("#8a6a48"), shade, 0.1f));
                    else Lathe(at + Right * 0.014f, [(0.01f, 0), (0.012f, 0.016f), (0.008f, 0.022f)], Geo.Vary(Glaze, shade, 0.2f), 10);
                }
                // One step serves all three kinds, and it has to clear the widest, the basket,
                // which ends at 0.0285.
                return 0.034f;
            }
        }
    }
}
