/*
 * Builds tables together with what lies on them and, for some, the seat in front. A table's frame
 * is made while self holds the result of Occ, and most of the small things follow once self is 0
 * again. Objects on a table start from its top height, T or H, or from a number derived from it,
 * so a new height must be carried into those numbers too. Round things that lean or move as a
 * group are built at the origin and then carried to their place. The room is passed on to OilLamp
 * with each lamp.
 */
namespace Reedhaven;

using static Interiors;

// Tables at which one works, writes or makes oneself up
public sealed partial class Joiner
{
    /// <summary>A kitchen table with its chopping block.</summary>
    public void WorkTable(float xc, float zc, Houses.Rand r, int room)
    {
        const float X = 0.08f, Z = 0.04f, H = 0.128f;
        var c = new Vector3(xc, y0, zc);
        var wood = Geo.Hex("#8a6c4c");
        Label("案板桌");
        self = Occ(c, X, 0, H, Z, 2);
        // The tabletop is entered a second time as a box of its own, from 0.12 to H, beside the
        // one for the whole table. Only the first result goes into self. The dressing table, the
        // desk and the measuring table do the same.
        Occ(c, X, 0.12f, H, Z, 1);
        WR(c, -X, 0.12f, -Z, X, H, Z, wood);
        foreach (var s in Sides)
            foreach (var t in Sides) WR(c, 0.072f * s - 0.004f, 0, 0.032f * t - 0.004f, 0.072f * s + 0.004f, 0.12f, 0.032f * t + 0.004f, wood);
        foreach (var t in Sides)
        {
            WR(c, -0.072f, 0.018f, 0.032f * t - 0.002f, 0.072f, 0.024f, 0.032f * t + 0.002f, wood * 0.95f);
            WR(c, -0.068f, 0.104f, 0.032f * t - 0.0015f, 0.068f, 0.12f, 0.032f * t + 0.0015f, wood * 0.95f);
        }
        WR(c, -0.072f, 0.024f, -0.032f, 0.072f, 0.028f, 0.032f, wood * 0.9f);
        SW(c, -0.035f, 0.106f, 0.0335f, 0.035f, 0.118f, 0.0352f, wood * 1.05f, 0.0006f);
        Pull(At(0, 0.112f, 0.0353f), Forward, 0.0018f);
        self = 0;

        Lathe(At(0.03f, 0.028f, 0), [(0.016f, 0), (0.022f, 0.016f), (0.023f, 0.018f)], Bamboo, 16, top: Geo.Hex("#5a4a2c"));

        // Block and cleaver, bowls, a cabbage
        Lathe(At(-0.03f, H, 0), [(0.026f, 0), (0.026f, 0.012f)], Geo.Hex("#7b5c3e"), 16, top: Geo.Hex("#b89670"));
        BR(c, -0.028f, 0.14f, -0.004f, -0.008f, 0.1415f, 0.008f, new Color(0.22f, 0.22f, 0.23f, 0.3f));
        WR(c, -0.008f, 0.14f, 0.0005f, 0.006f, 0.143f, 0.0035f, DarkWood);
        // The second bowl stands at 0.134, the rim of the first, and 0.012 to the side, so the two
        // lean together as a loose pile.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.02f, H), (0.032f, 0.134f)])
            Lathe(At(x, y, 0.006f), [(0.004f, 0), (0.009f, 0.004f), (0.01f, 0.006f)], Porcelain, 12);
        Lathe(At(0.045f, H, -0.006f), [(0.004f, 0), (0.011f, 0.006f), (0.011f, 0.011f), (0.006f, 0.016f), (0.0001f, 0.017f)], Cabbage, 12, top: Geo.Hex("#c8d79a"));
        OilLamp(At(0.06f, H, 0.012f), room, 0.5f);

        Vector3 At(float x, float y, float z) => c + new Vector3(x, y, z);
    }

    /// <summary>A table with a mirror on its own chest of drawers.</summary>
    public void DressingTable(Vector3 c, Houses.Rand r, int room)
    {
        const float T = 0.128f;
        Label("梳妆台");
        // c lies between the table and the stool, which stands 0.04 in front of it. The chest with
        // the mirror has its foot on the tabletop, behind the table's middle by half of the half
        // depth 0.0384.
        Vector3 table = c - Forward * 0.031f, stand = table + new Vector3(0, T, -0.0192f);
        self = Occ(table, 0.076f, 0, T, 0.0384f, 2);
        Occ(table, 0.076f, 0.12f, T, 0.0384f, 1);
        Frame4(table, 0.152f, 0.0768f, T, 0.007f, 0.008f, Rosewood, 0.01f);
        foreach (var s in Sides) Drawer(table, s, 0.064f, 0.001f, T - 0.029f, T - 0.0085f, 0.0369f, 0.003f, 0.001f, T - 0.0185f, 0.0381f, 0.0018f);
        self = 0;

        SW(stand, -0.04f, 0, -0.016f, 0.04f, 0.004f, 0.016f, Rosewood, 0.0008f);
        SW(stand, -0.038f, 0.004f, -0.014f, 0.038f, 0.02f, 0.0125f, Rosewood * 0.85f, 0.0005f);
        foreach (var s in Sides) Drawer(stand, s, 0.037f, 0.0005f, 0.0045f, 0.0195f, 0.012f, 0.0025f, 0.0008f, 0.012f, 0.0132f, 0.0014f);
        SW(stand, -0.041f, 0.02f, -0.017f, 0.041f, 0.0228f, 0.017f, Rosewood, 0.0009f);

        // The frame in which the mirror leans
        foreach (var s in Sides)
        {
            SW(stand, 0.031f * s - 0.002f, 0.0228f, -0.0045f, 0.031f * s + 0.002f, 0.08f, -0.0005f, Rosewood, 0.0005f);
            Lathe(stand + new Vector3(0.031f * s, 0.08f, -0.0025f), Smooth([(0.0024f, 0), (0.0031f, 0.0018f),
                (0.0021f, 0.0036f), (0.0012f, 0.0048f), (0.0001f, 0.0054f)], 2), Rosewood, 8, Kind.WoodY);
        }
        SW(stand, -0.031f, 0.074f, -0.0042f, 0.031f, 0.0765f, -0.0008f, Rosewood, 0.0004f);
        SW(stand, -0.027f, 0.0255f, -0.007f, 0.027f, 0.0285f, 0.0025f, Rosewood, 0.0004f);
        // Disc and ring are built lying flat around the origin and moved together, so the count is
        // taken before both. The turn by 80 degrees about x raises them to 10 degrees short of
        // upright, so that the mirror faces forward and slightly up; the rotation comes first and
        // then the shift to the stand.
        var mirror = g.Count;
        Lathe(default, [(0.022f, 0), (0.022f, 0.002f), (0.0001f, 0.0025f)], new Color(0.62f, 0.56f, 0.44f, 0.15f), 20);
        Sweep(Arc(24, MathF.Tau, static (cos, sin) => new Vector3(0.0228f * cos, 0.0014f, 0.0228f * sin)), 0.0024f, 0.0024f, Rosewood, Kind.Paint, round: true, up: Up);
        g.MoveFrom(mirror, Matrix4x4.TRS(stand + new Vector3(0, 0.052f, -0.001f), Rotation.Euler(80, 0, 0), Vector3.One));

        BR(table, 0.026f, T, -0.01f, 0.056f, 0.14f, 0.012f, Lacquer);
        Lathe(table + new Vector3(-0.046f, T, 0.005f), [(0.007f, 0), (0.008f, 0.008f), (0.005f, 0.01f)], Porcelain, 10, top: Cobalt);
        OilLamp(stand - Right * 0.046f, room, 0.45f);
        Stool(c + Forward * 0.04f, Rosewood);

        void Drawer(Vector3 o, int side, float outer, float middle, float low, float high, float face, float stile, float proud, float pullY, float pullZ, float pull)
        {
            // Gives the span in rising order on both sides. The table's left drawer runs from
            // -0.064 to -0.001 and its right one from 0.001 to 0.064, which leaves 0.002 between
            // them.
            var (from, to) = side < 0 ? (-outer, -middle) : (middle, outer);
            FramedPanel(o.X + from, o.X + to, o.Y + low, o.Y + high, o.Z + face, stile, proud, Rosewood, Rosewood * 1.08f);
            Pull(o + new Vector3((from + to) / 2, pullY, pullZ), Forward, pull);
        }
    }

    /// <summary>A desk with brushes, ink and paper, and its chair.</summary>
    public void Desk(Vector3 c, Houses.Rand r, int room, bool small)
    {
        const float T = 0.1312f;
        float x = small ? 0.088f : 0.112f, z = small ? 0.04f : 0.048f, back = -z / 2;
        Label(small ? "书案" : "书桌");
        MarkMain();
        // The desk is moved back and the chair forward from c, so c marks the middle of the group
        // and not of the desk.
        var table = c - Forward * 0.045f;
        self = Occ(table, x, 0, T, z, 2);
        Occ(table, x, 0.1232f, T, z, 1);
        Frame4(table, 2 * x, 2 * z, T, 0.008f, 0.009f, Rosewood, 0.012f);
        WR(table, -x + 0.006f, 0.012f, -z + 0.006f, x - 0.006f, 0.016f, z - 0.006f, Rosewood);
        self = 0;

        // Brushes on a rack
        var rack = table + new Vector3(-x + 0.04f, T, back);
        foreach (var s in Sides) WR(rack, 0.016f * s - 0.0015f, 0, -0.0015f, 0.016f * s + 0.0015f, 0.032f, 0.0015f, DarkWood);
        WR(rack, -0.02f, 0.03f, -0.002f, 0.02f, 0.034f, 0.002f, DarkWood);
        for (var k = 0; k < 4; k++)
            Rod(rack + new Vector3(-0.012f + 0.008f * k, 0.03f, 0), rack + new Vector3(-0.012f + 0.008f * k, 0.006f, 0.002f),
                0.0012f, k % 2 == 0 ? Bamboo : DarkWood, Kind.Paint, 5);

        if (!small)
        {
            Lathe(At(-x + 0.085f, T, back), [(0.008f, 0), (0.0085f, 0.022f)], Porcelain, 12, top: Geo.Hex("#2a2622"));
            // The feet are 0.002 apart and the tips 0.004, so the rods spread out of the jar. They
            // start 0.01 above the desk, inside it.
            for (var k = 0; k < 3; k++)
                Rod(At(-x + 0.083f + 0.002f * k, 0.1412f, back), At(-x + 0.08f + 0.004f * k, 0.1732f, back + 0.003f), 0.001f, Bamboo, Kind.Paint, 4);
        }

        // Ink stone, paper and its weight
        var paper = small ? 0.045f : 0.07f;
        BR(table, -0.03f, T, -0.02f, 0.008f, 0.1372f, 0.008f, Geo.Hex("#262422"));
        // The sheet is 0.0006 thick, so the weight below starts at 0.1318; its end stays 0.01
        // short of the sheet's, whichever width the desk gives.
        BR(table, 0, T, -0.005f, paper, 0.1318f, 0.03f, Geo.Hex("#ece4d2"));
        BR(table, 0.004f, 0.1318f, 0.025f, paper - 0.01f, 0.1352f, 0.029f, DarkWood);

        // Each book is 0.0042 thick on a step of 0.0045, so a thin gap shows between them, and
        // each begins 0.001 further in than the one beneath.
        if (!small)
            for (var k = 0; k < 3; k++)
                BR(table, x - 0.05f + 0.001f * k, T + 0.0045f * k, back - 0.016f, x - 0.015f,
                    T + 0.0045f * k + 0.0042f, back + 0.012f, Geo.Hex(k == 1 ? "#6a4a32" : "#3b4d66"));
        // On the large desk the books fill the back on the right, from z = -0.04 to -0.012, so the
        // lamp moves forward to z = 0.016. The small desk has no books and keeps it at the back.
        OilLamp(small ? At(x - 0.02f, T, back) : At(x - 0.035f, T, z / 3), room, 0.5f);
        Armchair(c.X, c.Z + (small ? 0.047f : 0.055f), 2, dressed: false);

        Vector3 At(float x, float y, float z) => table + new Vector3(x, y, z);
    }

    /// <summary>A narrow table at a wall, with everted ends.</summary>
    /// <param name="room">The room to which a lamp on it would belong; −1 for a jar in its place.</param>
    public void SideTable(Vector3 c, Houses.Rand r, int room, bool bare)
    {
        const float H = 0.1312f;
        Label("条几");
        self = Occ(c, 0.088f, 0, H, 0.024f, 2);
        Frame4(c, 0.176f, 0.048f, H, 0.008f, 0.008f, Rosewood, 0.01f);
        float[] us = new float[9], tops = new float[9], bots = new float[9];
        // The end rises slowly and then steeply: 0.0012 at its start, about 0.0028 halfway and
        // 0.0107 at the tip. bots stays at 0, so the strip thickens outwards. Starting at 0.06 and
        // 0.03 long, it ends at 0.09, just past the tabletop's 0.088.
        for (var j = 0; j < us.Length; j++) (us[j], tops[j]) = (0.03f * j / 8, 0.0095f * MathF.Pow(j / 8f, 2.6f) + 0.0012f);
        foreach (var s in Sides) Strip(c + new Vector3(0.06f * s, 0.131f, 0), Right * s, Up, us, tops, bots, 0.05f, Rosewood, Kind.WoodX);
        self = 0;
        // A bare table is complete here and draws nothing from r in this method.
        if (bare) return;

        Vase(c + new Vector3(-0.044f, H, 0), r);
        var right = c + new Vector3(0.044f, H, 0);
        if (room >= 0) OilLamp(right, room, 0.45f);
        else Lathe(right, [(0.01f, 0), (0.016f, 0.004f), (0.016f, 0.008f), (0.012f, 0.01f)], Porcelain, 14, top: Geo.Hex("#5a7a5a"));
    }

    /// <summary>
    /// Gives the name for a trade without a Joiner at hand; MeasureTable labels its table through
    /// it, so both agree.
    /// </summary>
    public static string MeasureName(Trade trade) => trade == Trade.Cloth ? "量布桌" : "量米桌";

    /// <summary>Where a draper measures cloth and everybody else rice.</summary>
    public void MeasureTable(Vector3 c, Houses.Rand r)
    {
        const float H = 0.128f;
        Label(MeasureName(trade));
        self = Occ(c, 0.1f, 0, H, 0.044f, 2);
        Occ(c, 0.1f, 0.12f, H, 0.044f, 1);
        Frame4(c, 0.2f, 0.088f, H, 0.008f, 0.009f, Pale, 0.01f);
        self = 0;
        // trade is the class's own member here, while Counter is handed its trade as an argument.
        if (trade != Trade.Cloth)
        {
            // The tray and its heap are built around the origin, and the count taken before both
            // lets Aim carry them to the table as one.
            var tray = g.Count;
            Tray(0.036f, 0.005f, TrayRim, TrayFace);
            Lathe(Up * 0.002f, Smooth([(0.027f, 0), (0.02f, 0.005f), (0.009f, 0.0085f), (0.0001f, 0.0095f)], 3), Rice, 22);
            Aim(tray, Up, c + new Vector3(-0.055f, H, 0));
            foreach (var x in (ReadOnlySpan<float>)[0.012f, 0.062f]) SquareMeasure(c + new Vector3(x, H, -0.006f));
            // To strike off what is too much
            BR(c, 0, H, 0.028f, 0.08f, 0.1305f, 0.033f, Geo.Hex("#c9a86a"));
            return;
        }
        // A roll, its cloth across the table, a rule and an iron
        var cloth = Geo.Hex(Houses.Of(r, "#3d5877", "#a8463a", "#e8e2d2"));
        // The axis lies one radius of 0.009 above the tabletop, so the roll rests on it. The cloth
        // starts beneath that axis and is 0.0012 thick; the rule and the iron therefore lie at
        // 0.1292.
        Rod(c + new Vector3(-0.08f, 0.137f, -0.034f), c + new Vector3(-0.08f, 0.137f, 0.034f), 0.009f, cloth, Kind.Paint, 12);
        BR(c, -0.08f, H, -0.032f, 0.07f, 0.1292f, 0.032f, cloth);
        BR(c, -0.04f, 0.1292f, 0.024f, 0.05f, 0.1304f, 0.032f, Geo.Hex("#c9a86a"));
        BR(c, 0.06f, 0.1292f, -0.01f, 0.075f, 0.1302f, 0, Iron);
    }
}
