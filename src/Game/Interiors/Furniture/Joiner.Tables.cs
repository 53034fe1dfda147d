/*
 * Builds tables and the groups around them, from a hall's altar under its scroll to teahouse
 * tables with benches. The public methods lay out positions from c and leave most of the carpentry
 * to helpers; RoundTableSet shapes its own table. For a table, Occ is called once for the whole
 * body and once for the top, and self keeps the first result only while that table is built.
 * AltarTable and SquareTable leave this to their callers, while DiningTable does it itself. What
 * stands on a top is placed by adding that table's height.
 */
namespace Reedhaven;

using static Interiors;

// Tables, and the sets that stand around them
public sealed partial class Joiner
{
    /// <summary>A long table with everted ends, from a back to a front line.</summary>
    void AltarTable(float xc, float z0, float z1, float len, float h)
    {
        // Z stays 0 here because z0 and z1 are absolute, while X and Y are measured from the
        // middle of the table at floor level. The legs are inset at front and back, so the depth
        // has to exceed 0.0236 for anything to remain between them.
        var c = new Vector3(xc, y0, 0);
        var half = len / 2;
        SW(c, -half, h - 0.008f, z0, half, h, z1, Rosewood, 0.0015f);
        foreach (var s in Sides)
        {
            float[] us = new float[11], tops = new float[11], bots = new float[11];
            // The end curls up slowly, then steeply: 0.0005 at t = 0, 0.0026 at t = 0.5, 0.0115 at
            // t = 1. The lower edge is sunk 0.0005 into the top board, so the two join.
            for (var j = 0; j < us.Length; j++)
            {
                var t = j / 10f;
                (us[j], tops[j], bots[j]) = (0.024f * t, 0.011f * MathF.Pow(t, 2.4f) + 0.0005f, -0.0005f);
            }
            Strip(c + new Vector3(s * (half - 0.024f), h, (z0 + z1) / 2), Right * s, Up, us, tops, bots, z1 - z0 - 0.003f, Rosewood, Kind.WoodX);

            // Two legs on a shoe, with a board and a slat between them
            var x = s * (half - 0.0224f);
            foreach (var z in (ReadOnlySpan<float>)[z0 + 0.0074f, z1 - 0.0074f])
                SW(c, x - 0.0044f, 0.006f, z - 0.0044f, x + 0.0044f, h - 0.008f, z + 0.0044f, Rosewood, 0.001232f);
            Apron(c + new Vector3(x, h - 0.016f, z0 + 0.0118f), Forward, z1 - z0 - 0.0236f, 0.55f * h, 0.32f * h, 0.0026f, DarkWood, arch: true);
            SW(c, x - 0.0015f, 0.006f, z0 + 0.0118f, x + 0.0015f, 0.03f, z1 - 0.0118f, DarkWood, 0.0004f);
            SW(c, x - 0.0069f, 0, z0 + 0.0015f, x + 0.0069f, 0.006f, z1 - 0.0015f, Rosewood, 0.0012f);
            foreach (var t in Sides) Spandrel(c + new Vector3(x + 0.0044f * t, h - 0.016f, z1 - 0.0045f), Right * t, 0.022f, 0.016f, 0.0022f, Rosewood);
        }
        foreach (var z in (ReadOnlySpan<float>)[z1 - 0.0045f, z0 + 0.0045f])
            Apron(c + new Vector3(-half + 0.01f, h - 0.008f, z), Right, len - 0.02f, 0.008f, 0, 0.0024f, Rosewood, arch: false);
    }

    /// <summary>A square table with a waist, for eight.</summary>
    void SquareTable(float xc, float zc, float s, float h)
    {
        var c = new Vector3(xc, y0, zc);
        // leg is the centre line of a leg 0.00928 thick, so its outer face is flush with the top.
        // For s = 0.152 and h = 0.136, a is 0.076, leg 0.07136 and waist 0.12432, and the aprons
        // between the legs are 0.13344 long.
        float a = s / 2, waist = h - 0.01168f, leg = a - 0.00464f;
        SW(c, -a, h - 0.00432f, -a, a, h, a, Rosewood, 0.0016f);
        SW(c, -a + 0.0012f, h - 0.0072f, -a + 0.0012f, a - 0.0012f, h - 0.00432f, a - 0.0012f, Rosewood * 0.94f, 0.001f);
        SW(c, -a + 0.0045f, waist, -a + 0.0045f, a - 0.0045f, h - 0.0072f, a - 0.0045f, DarkWood, 0.0005f);
        foreach (var t in Sides)
            Apron(c + new Vector3(-a + 0.00928f, waist, t * (a - 0.0016f)), Right, s - 0.01856f, 0.0112f, 0.0056f, 0.0026f, Rosewood, arch: true);
        foreach (var t in Sides)
            Apron(c + new Vector3(t * (a - 0.0016f), waist, -a + 0.00928f), Forward, s - 0.01856f, 0.0112f, 0.0056f, 0.0026f, Rosewood, arch: true);
        foreach (var x in Sides)
            foreach (var z in Sides) HoofLeg(c + new Vector3(x * leg, 0, z * leg), y0 + waist, 0.00928f, -x, -z, Rosewood);

        // Humpbacked stretchers, each with two struts
        var y = waist - 0.0172f;
        foreach (var t in Sides)
        {
            Humpback(c + new Vector3(-leg, y, t * leg), c + new Vector3(leg, y, t * leg), 0.0065f, 0.0038f, Rosewood);
            Humpback(c + new Vector3(t * leg, y, -leg), c + new Vector3(t * leg, y, leg), 0.0065f, 0.0038f, Rosewood);
            foreach (var u in Sides)
            {
                Strut(0.2f * s * u, t * leg);
                Strut(t * leg, 0.2f * s * u);
            }
        }

        // Fills the space between stretcher and apron, so 0.0065 and 0.0056 must follow the
        // figures passed to Humpback and Apron.
        void Strut(float x, float z) => SW(c, x - 0.0016f, y + 0.0065f, z - 0.0016f, x + 0.0016f, waist - 0.0056f, z + 0.0016f, Rosewood, 0.0004f);
    }

    /// <summary>What a hall is for: an altar table under a scroll, and before it chairs or a square table.</summary>
    /// <param name="size">0: two chairs; 1: a table; 2: a table between chairs.</param>
    /// <param name="grand">With a board above the scroll, where the room is high enough.</param>
    public void HallGroup(Vector3 c, float w, int size, bool grand)
    {
        const float H = 0.1408f;
        Label("供桌和八仙桌");
        MarkMain();
        // c is the anchor of the group, not the wall: a group with a table needs more depth, so
        // its wall lies 0.135 behind c instead of 0.05.
        float wall = c.Z - (size <= 0 ? 0.05f : 0.135f), z0 = wall + 0.005f, z1 = z0 + 0.072f, len = MathF.Min(w, 0.32f);
        self = Occ(new Vector3(c.X - len / 2, y0, z0), new Vector3(c.X + len / 2, y0 + H, z1), 2);
        // A second box for the board alone, 0.008 thick as in AltarTable. Its result is dropped,
        // so self keeps the one for the whole body.
        Occ(new Vector3(c.X - len / 2, y0 + 0.1328f, z0), new Vector3(c.X + len / 2, y0 + H, z1), 1);
        AltarTable(c.X, z0, z1, len, H);
        self = 0;
        ClothPanel(new Vector3(c.X + len / 2 - 0.022f, 0, z0 + 0.075f), -Right, len - 0.044f, y0 + 0.1318f,
            y0 + 0.014f, Forward, AtlasFrontal, Color.One, 9, 0.0022f, 0);
        HallScroll(new Vector3(c.X, y0, wall - 0.0015f), len > 0.24f, grand);

        var top = new Vector3(c.X, y0 + H, z0 + 0.036f);
        // The dressing uses the fields rnd and curRoom, so both must be set before the call. Vase
        // and plate share rnd, so their order decides which numbers each gets.
        Vase(top + Right * (len / 2 - 0.035f), rnd);
        FruitPlate(top - Right * (len / 2 - 0.04f), rnd);
        Burner(top);
        foreach (var s in Sides) Candlestick(top + Right * s * MathF.Min(0.25f * len, 0.06f), curRoom, s < 0);

        // Zero or less puts two chairs straight before the altar and stops. Sizes above 2 pass on
        // and get a table without chairs.
        if (size <= 0)
        {
            foreach (var s in Sides) Armchair(c.X + s * MathF.Min(w / 2 - 0.054f, 0.08f), z0 + 0.117f, 0, dressed: true);
            return;
        }
        var table = new Vector3(c.X, y0, z0 + 0.168f);
        self = Occ(table, 0.076f, 0, 0.136f, 0.076f, 2);
        Occ(table, 0.076f, 0.126f, 0.136f, 0.076f, 1);
        SquareTable(table.X, table.Z, 0.152f, 0.136f);
        self = 0;
        TeaSet(table + new Vector3(0.02f, 0.136f, 0.01f), rnd);
        if (size == 2)
            foreach (var s in Sides) Armchair(c.X + 0.134f * s, table.Z, 0, dressed: true);
    }

    /// <summary>A scroll on the wall above an altar table, with its couplet and a board; o is the foot of the wall.</summary>
    void HallScroll(Vector3 o, bool couplets, bool grand)
    {
        // The scroll takes what the room leaves, up to 0.205. A room 0.35 high gives 0.16; at
        // about 0.29 or less nothing is hung, the couplet and the board included.
        var height = MathF.Min(y1 - y0 - 0.19f, 0.205f);
        if (height <= 0.1f) return;
        var half = 0.245f * height;
        Picture(o + Up * (0.146f + height / 2), -Right * half, Up * height / 2, Forward, AtlasScroll, Color.One);
        WR(o, -half - 0.002f, 0.146f + height - 0.002f, 0, half + 0.002f, 0.146f + height + 0.004f, 0.004f, DarkWood);
        Rod(o + new Vector3(-half - 0.008f, 0.146f, 0.004f), o + new Vector3(half + 0.008f, 0.146f, 0.004f), 0.0032f, DarkWood, Kind.WoodX, 8, Geo.Hex("#b9a98a"));
        // One reads from the right, which is left of the piece.
        if (couplets)
            foreach (var s in Sides)
                Picture(o + new Vector3(s * (half + 0.036f), 0.158f + 0.46f * height, 0), -Right * 0.019f,
                    Up * 0.46f * height, Forward, s < 0 ? AtlasCoupletR : AtlasCoupletL, Color.One);
        // From a room height of 0.395 the scroll has its full 0.205, so the board's upper edge,
        // 0.146 + 0.205 + 0.045 + 0.024, comes to 0.42, the limit tested here.
        if (grand && y1 - y0 > 0.42f) Picture(o + Up * (0.146f + height + 0.045f), -Right * 0.08f, Up * 0.024f, Forward, AtlasPlaque, Color.One);
    }

    /// <summary>Two armchairs with a stand between them, under a banner of calligraphy.</summary>
    public void PairWithStand(Vector3 c, Houses.Rand r)
    {
        Label("两椅一几");
        MarkMain();
        foreach (var s in Sides) Armchair(c.X + 0.104f * s, c.Z + 0.002f, 0, dressed: true);
        TeaStand(new Vector3(c.X, y0, c.Z - 0.012f), r);
        if (y1 - y0 > 0.33f) Picture(new Vector3(c.X, y0 + 0.285f, c.Z - 0.0465f), -Right * 0.095f, Up * 0.0274f, Forward, AtlasHengfu, Color.One);
    }

    /// <summary>A plain table to eat at; top, legs and apron as its frame takes them.</summary>
    void DiningTable(Vector3 c, float w, float d, float top, float leg, float apron)
    {
        self = Occ(c, w / 2, 0, 0.128f, d / 2, 2);
        Occ(c, w / 2, 0.12f, 0.128f, d / 2, 1);
        Frame4(c, w, d, 0.128f, top, leg, Chestnut, apron);
        self = 0;
    }

    /// <param name="lampRoom">The room to which a lamp on the table would belong; −1 for none.</param>
    public void TableWithStools(Vector3 c, Houses.Rand r, int lampRoom)
    {
        Label("方桌配凳");
        MarkMain();
        DiningTable(c, 0.128f, 0.128f, 0.007f, 0.009f, 0.01f);
        for (var i = 0; i < 4; i++)
        {
            // Up to 0.05 radians either way, about 3 degrees. Sine goes to X and cosine to Z, so
            // stool 0 stands in front and the others follow by quarter turns.
            var askew = (r.N() - 0.5f) * 0.1f;
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + askew);
            Stool(c + new Vector3(0.099f * sin, 0, 0.099f * cos), i % 2 == 0 ? Chestnut : Rosewood);
        }
        TeaSet(c + new Vector3(0.01f, 0.128f, -0.005f), r);
        // The draw happens only if lampRoom is 0 or more, so the stream ends up one number further
        // on for a room that may have a lamp.
        if (lampRoom >= 0 && r.N() < 0.5f) OilLamp(c + new Vector3(-0.04f, 0.128f, 0.03f), lampRoom, 0.5f);
    }

    public void TableAndStool(Vector3 c, Houses.Rand r, int room)
    {
        Label("桌凳");
        MarkMain();
        var table = c - Forward * 0.04f;
        DiningTable(table, 0.128f, 0.08f, 0.007f, 0.008f, 0.01f);
        TeaSet(table + new Vector3(0.015f, 0.128f, 0), r);
        OilLamp(table + new Vector3(-0.039f, 0.128f, -0.01f), room, 0.5f);
        Stool(c + Forward * 0.045f, Chestnut);
    }

    /// <summary>A table of the teahouse, with a bench at most of its sides.</summary>
    public void TeaTableSet(Vector3 c, Houses.Rand r)
    {
        Label("茶桌长凳");
        MarkMain();
        DiningTable(c, 0.144f, 0.144f, 0.008f, 0.009f, 0.012f);
        for (var i = 0; i < 4; i++)
        {
            if (r.N() < 0.15f) continue;
            // Both counts are read before Bench adds anything, since Turn works on what was
            // appended after them. Each bench is built in front of the table and then turned about
            // c to side i.
            var (vertices, boxes) = (g.Count, boxC.Count);
            Bench(c + Forward * 0.097f, r, 0.86f);
            Turn(vertices, boxes, c, i);
        }

        // Pot and cups
        var top = c + Up * 0.128f;
        Lathe(top, [(0.007f, 0), (0.011f, 0.004f), (0.012f, 0.008f), (0.009f, 0.012f), (0.004f, 0.015f), (0.0001f, 0.017f)], Clay, 12);
        // Gives 2 to 4 cups, and 5 if the stream returns exactly 1.
        var cups = (int)(r.N() * 3) + 2;
        for (var j = 0; j < cups; j++)
        {
            var (sin, cos) = MathF.SinCos(j * 2.1f + r.N());
            Lathe(top + new Vector3(0.03f * cos, 0, 0.03f * sin), [(0.0025f, 0), (0.0045f, 0.004f), (0.005f, 0.007f)], Porcelain, 8);
        }
    }

    /// <summary>The dark clay of teapots.</summary>
    static readonly Color Clay = new(0.16f, 0.07f, 0.05f, 0.55f);

    /// <summary>A round table on four bent legs, ringed with drum stools.</summary>
    public void RoundTableSet(Vector3 c, Houses.Rand r, bool small)
    {
        var R = small ? 0.064f : 0.08f;
        Label(small ? "小圆桌" : "圆桌");
        MarkMain();
        // A box fitted into the round top: 0.7 R is just under the half side of the inscribed
        // square, 0.707 R, so its corners stay inside the edge.
        self = Occ(c, 0.7f * R, 0, 0.128f, 0.7f * R, 2);
        Occ(c, 0.7f * R, 0.12f, 0.128f, 0.7f * R, 1);
        Lathe(c + Up * 0.12f, [(0.965f * R, 0), (0.995f * R, 0.002f), (R, 0.0045f), (0.99f * R, 0.007f), (0.975f * R, 0.008f)], Chestnut, 24, Kind.WoodX, Chestnut);
        Lathe(c + Up * 0.116f, [(0.9f * R, 0), (0.9f * R, 0.004f)], Chestnut * 0.6f, 24, Kind.WoodY);
        Lathe(c + Up * 0.105f, [(0.925f * R, 0), (0.925f * R, 0.011f)], Chestnut, 24, Kind.WoodY);

        for (var k = 0; k < 4; k++)
        {
            // An apron bent to the circle, in chords
            var from = MathF.PI / 4 + k * MathF.PI / 2;
            // Eight chords of a sixteenth of pi cover the quarter from one leg to the next. Each
            // ends at the depth with which the next begins, so the lower edge has no steps. Depth
            // gives 0.010 at the legs, 0.003 a quarter of the way along and 0.0015 in the middle.
            for (var i = 0; i < 8; i++)
            {
                Vector3 a = Ring(from + MathF.PI / 16 * i, 0.925f * R - 0.0013f, 0.105f), b = Ring(from + MathF.PI / 16 * (i + 1), 0.925f * R - 0.0013f, 0.105f);
                Strip(a, Maths.Normalise(b - a), Up, [0, Vector3.Distance(a, b)], [0.001f, 0.001f],
                    [-Depth(i / 8f), -Depth((i + 1) / 8f)], 0.0024f, Chestnut, Kind.WoodX);
            }

            var u = Ring(from, 1, 0) - c;
            Vector3 top = c + u * 0.86f * R + Up * 0.114f, foot = c + u * 0.8f * R;
            Sweep(Curve(top, top + u * 0.012f - Up * 0.03f, foot + u * 0.012f + Up * 0.062f, foot + Up * 0.012f, 10), 0.0065f, 0.0065f, Chestnut, Kind.WoodY, up: u);
            SW(foot + u * 0.0015f, -0.0046f, 0.0045f, -0.0046f, 0.0046f, 0.014f, 0.0046f, Chestnut, 0.0013f);
        }
        var ring = new List<Vector3>(33);
        // Runs to 32 inclusive: the last point repeats the first and closes the ring.
        for (var k = 0; k <= 32; k++) ring.Add(Ring(k * MathF.Tau / 32, 0.8f * R, 0.0025f));
        Sweep(ring, 0.0075f, 0.005f, Chestnut, Kind.WoodX, up: Up);
        self = 0;

        // A small table takes no number from r here, a large one takes one.
        var stools = small ? 4 : r.N() < 0.5f ? 6 : 4;
        for (var i = 0; i < stools; i++) DrumStool(Ring(i * MathF.Tau / stools, R + 0.028f, 0), lite: true);

        Vector3 Ring(float angle, float radius, float y)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return c + new Vector3(radius * cos, y, radius * sin);
        }

        // Deep at the legs
        static float Depth(float t) => MathF.Pow(1 - MathF.Sin(MathF.PI * t), 1.4f) * 0.0085f + 0.0015f;
    }
}
