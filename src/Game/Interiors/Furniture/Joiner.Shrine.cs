/*
 * Builds an ancestor shrine against a wall: an altar table, a cabinet for the tablet, pictures, a
 * smaller table with offerings, and cushions. Shrine lays these out along Z from the back wall
 * into the room, each depth derived from the one before. AltarTable takes absolute Z values, while
 * TabletCabinet works from the centre of the altar top it is handed. The field self holds the
 * result of Occ while a table is built and returns to 0 before the loose pieces follow.
 */
namespace Reedhaven;

using static Interiors;

// The shrine of the ancestors
public sealed partial class Joiner
{
    /// <summary>An altar against the back wall with the cabinet of the tablet, and before it a table for offerings.</summary>
    public void Shrine(Vector3 c, float w, Houses.Rand r, int room)
    {
        const float H = 0.152f;
        Label("神龛");
        MarkMain();
        w = MathF.Min(w, 0.384f);
        // The cabinet takes 0.66 of the altar's width up to 0.2, so it stops growing at a width of
        // about 0.303: w = 0.2 gives 0.132, w = 0.384 gives 0.2.
        float half = w / 2, back = c.Z - 0.14f, z0 = back + 0.04f, z1 = z0 + 0.08f, cabinet = MathF.Min(0.66f * w, 0.2f);
        self = Occ(new Vector3(c.X - half, y0, z0), new Vector3(c.X + half, y0 + H, z1), 3);
        AltarTable(c.X, z0, z1, w, H);
        self = 0;
        ClothPanel(new Vector3(c.X + half - 0.022f, 0, z1 + 0.003f), -Right, w - 0.044f, y0 + 0.143f, y0 + 0.014f, Forward, AtlasFrontal, Color.One, 9, 0.0022f, 0);
        var top = new Vector3(c.X, y0 + H, (z0 + z1) / 2);
        TabletCabinet(top, cabinet);

        // On the wall
        var wall = new Vector3(c.X, y0, back);
        // The board reaches 0.443 above the floor, so low rooms go without it. Its picture is
        // 0.006 smaller on all four sides and stands 0.0002 in front of its face.
        if (y1 - y0 > 0.5f)
        {
            Soft(wall + new Vector3(-0.086f, 0.361f, 0.035f), wall + new Vector3(0.086f, 0.443f, 0.0378f), Lacquer, Kind.Paint, 0.0012f);
            Picture(wall + new Vector3(0, 0.402f, 0.038f), -Right * 0.08f, Up * 0.035f, Forward, AtlasPlaque2, Color.One);
        }
        foreach (var s in Sides)
            Picture(wall + new Vector3(s * (cabinet / 2 + 0.05f), 0.252f, -0.0015f), -Right * 0.02f,
                Up * 0.1f, Forward, s < 0 ? AtlasCoupletR : AtlasCoupletL, Color.One);

        // Offerings
        var table = new Vector3(c.X, y0, z1 + 0.045f);
        self = Occ(table, 0.07f, 0, 0.13f, 0.035f, 3);
        Frame4(table, 0.14f, 0.07f, 0.13f, 0.008f, 0.008f, Rosewood, 0.012f);
        self = 0;
        Burner(table + Up * 0.13f);
        foreach (var s in Sides) Candlestick(table + new Vector3(0.05f * s, 0.13f, 0), room, s < 0);
        // The plate needs room between cabinet and table end. At w = 0.384 the cabinet is 0.2, so
        // 0.14 stays below 0.172 and the plate goes to 0.135; its rim then reaches in to 0.1175,
        // just clear of the eaves at 0.117.
        var beside = cabinet / 2 + 0.04f > half - 0.02f ? 0 : cabinet / 2 + 0.035f;
        FruitPlate(top + Right * beside, r);

        // Cushions to kneel on
        foreach (var s in Sides)
            Lathe(table + new Vector3(0.035f * s, 0, 0.075f), [(0.02f, 0), (0.022f, 0.006f), (0.018f, 0.012f), (0.0001f, 0.013f)], Geo.Hex("#a8823a"), 14);
    }

    /// <summary>A little hall of lacquer with a roof, in which the tablet stands.</summary>
    void TabletCabinet(Vector3 o, float w)
    {
        // Heights count up from o: plinth to 0.016, walls to 0.15, roof board to 0.158, ridge to
        // 0.1635. A change to one layer has to be carried through those above it.
        var half = w / 2;

        // A plinth with a red band between lines of brass
        SW(o, -half - 0.006f, 0, -0.036f, half + 0.006f, 0.005f, 0.036f, Lacquer, 0.0012f);
        SW(o, -half - 0.002f, 0.005f, -0.032f, half + 0.002f, 0.011f, 0.032f, JarRed * 0.55f, 0.0006f);
        SW(o, -half - 0.005f, 0.011f, -0.035f, half + 0.005f, 0.016f, 0.035f, Lacquer, 0.001f);
        foreach (var y in (ReadOnlySpan<float>)[0.0048f, 0.0108f]) Line(half + 0.0062f, y, 0.0345f, 0.0365f);

        // Walls and columns
        foreach (var s in Sides)
            FramedPanelOn(0, s, o.Z - 0.032f, o.Z + 0.026f, o.Y + 0.016f, o.Y + 0.15f, o.X + s * (half - 0.002f), 0.005f, 0.0015f, Lacquer, Lacquer * 1.35f);
        WR(o, -half, 0.016f, -0.032f, half, 0.15f, -0.028f, JarRed * 0.6f);
        foreach (var s in Sides)
            Lathe(o + new Vector3(s * (half - 0.004f), 0.016f, 0.028f), [(0.004f, 0), (0.0038f, 0.003f),
                (0.0032f, 0.004f), (0.0032f, 0.13f), (0.0038f, 0.132f), (0.0038f, 0.134f)], JarRed * 0.75f, 10);

        // A brass fringe under the lintel
        float[] us = new float[17], tops = new float[17], bots = new float[17];
        // The tops stay at zero, so the fringe hangs from a straight edge. The cubic term deepens
        // it towards the ends and the sine adds six scallops: it hangs 0.006 at u = 0.5, 0.0085 at
        // u = 0.25 and 0.014 at either end.
        for (var i = 0; i < us.Length; i++)
        {
            var u = i / 16f;
            us[i] = u * (w - 0.012f);
            bots[i] = -0.008f * MathF.Pow(MathF.Abs(u - 0.5f) * 2, 3) - 0.006f - 0.0015f * MathF.Abs(MathF.Sin(6 * MathF.PI * u));
        }
        Strip(o + new Vector3(-(w - 0.012f) / 2, 0.149f, 0.028f), Right, Up, us, tops, bots, 0.0016f, Brass, Kind.Paint);

        // The roof: eaves that sweep up at their ends, and a ridge between two knobs
        SW(o, -half - 0.012f, 0.15f, -0.042f, half + 0.012f, 0.158f, 0.044f, Lacquer, 0.0015f);
        us = new float[13];
        tops = new float[13];
        bots = new float[13];
        // The fifth power keeps the eaves almost level until near their ends. At i = 6 lift is 0,
        // at i = 3 only 0.031, and at i = 0 or 12 it is 1, which puts the lower edge at 0.012 and
        // the upper at 0.0225.
        for (var i = 0; i < us.Length; i++)
        {
            var lift = MathF.Pow(MathF.Abs(i / 12f - 0.5f) * 2, 5);
            (us[i], tops[i], bots[i]) = (i / 12f * (w + 0.034f), lift * 0.016f + 0.0065f, lift * 0.012f);
        }
        foreach (var (eave, line) in (ReadOnlySpan<(float, float)>)[(0.044f, 0.0455f), (-0.042f, -0.0443f)])
        {
            Strip(o + new Vector3(-(w + 0.034f) / 2, 0.152f, eave), Right, Up, us, tops, bots, 0.003f, Lacquer, Kind.Paint);
            Line(half + 0.004f, 0.1525f, line, line + 0.0008f);
        }
        SW(o, -half - 0.004f, 0.158f, -0.004f, half + 0.004f, 0.1635f, 0.004f, Lacquer, 0.0012f);
        foreach (var s in Sides)
            Lathe(o + new Vector3(s * (half + 0.004f), 0.158f, 0),
                Smooth([(0.0035f, 0), (0.004f, 0.0042f), (0.0028f, 0.009f), (0.0012f, 0.012f), (0.0001f, 0.0125f)], 2), Brass, 8);

        Picture(o + new Vector3(0, 0.075f, -0.026f), -Right * (w - 0.024f) / 2, Up * 0.059f, Forward, AtlasTablet, Color.One);

        void Line(float x, float y, float from, float to) => BoxRaw(o + new Vector3(-x, y, from), o + new Vector3(x, y + 0.0008f, to), Brass, Kind.Paint);
    }
}
