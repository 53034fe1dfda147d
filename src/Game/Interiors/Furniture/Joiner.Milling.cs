/*
 * Builds tools for working grain and herbs, one method to a piece, by adding surfaces to the mesh
 * g around the floor point c. A method sets self from Occ for a box about the piece, builds, and
 * sets self back to 0, so new parts belong between the two. What has to lean or lie is built
 * upright at the origin first; MoveFrom or Aim then carries off whatever was added since the count
 * kept in first. Draws from r are taken in a fixed order, so an extra one changes the colours that
 * follow.
 */
namespace Reedhaven;

using static Interiors;

// Rice, flour and herbs
public sealed partial class Joiner
{
    /// <summary>Two stones over a tray with a spout.</summary>
    public void StoneMill(Vector3 c, Houses.Rand r)
    {
        Label("石磨");
        MarkMain();
        self = Occ(c - new Vector3(0.058f, 0, 0.058f), c + new Vector3(0.058f, 0.11f, 0.058f), 3);
        var stone = Geo.Vary(Stone, r.N(), 0.06f);
        var flour = Geo.Hex("#dcd5c4");
        // Marks where the stone begins, for the loop that gives it its grain. Flour, joint and
        // handle are added after that loop and keep their plain colours.
        var first = g.Count;
        Lathe(c, Smooth([(0.037f, 0), (0.0365f, 0.004f), (0.032f, 0.018f), (0.0345f, 0.032f), (0.037f, 0.036f)], 2), stone * 0.8f, 24, Kind.Paint);
        Lathe(c + Up * 0.036f, [(0.05044f, 0), (0.052f, 0.0025f), (0.052f, 0.007f), (0.05122f, 0.009f), (0.04966f, 0.009f), (0.04888f, 0.005f), (0.04784f, 0.0035f), (0.0001f, 0.0035f)], stone, 24, Kind.Paint);
        SW(c, -0.006f, 0.0365f, 0.0468f, 0.006f, 0.0435f, 0.0585f, stone, 0.0014f);
        // The lower stone starts at 0.0399: the tray's floor is at 0.036 + 0.0035 = 0.0395, and
        // the flour on it is 0.0004 thick.
        Lathe(c + Up * 0.0399f, Smooth([(0.03298f, 0), (0.034f, 0.0018f), (0.034f, 0.0132f), (0.03298f, 0.015f)], 2), stone * 0.9f, 24, Kind.Paint);
        Lathe(c + Up * 0.0551f, Smooth([(0.03247f, 0), (0.03366f, 0.002f), (0.03366f, 0.016f), (0.0323f, 0.018f), (0.0119f, 0.0186f), (0.00816f, 0.017f), (0.0001f, 0.017f)], 2), stone * 1.1f, 24, Kind.Paint);

        // Every grain of the stone has its own grey.
        for (var i = first; i < g.Count; i++)
        {
            var p = g.pos[i];
            // A scrambled number from the position alone, whose fraction from 0 up to 1 scales the
            // colour by 0.93 to 1.05; a fraction of 0.5 gives 0.99. Vertices at the same point get
            // the same grey, so no seam opens between neighbouring faces.
            var k = MathF.Abs(MathF.Sin((p.X * 1289.9f + p.Y * 7823.3f + p.Z * 3771.9f) * 43.7585f) * 1000);
            g.col[i] *= 0.93f + 0.12f * (k - MathF.Floor(k));
        }
        // The dark joint bridges the gap between the lower stone, which ends at 0.0549, and the
        // upper, which begins at 0.0551. Its radius of 0.03315 is larger than the stones' rounded
        // edges there but smaller than their full width, so it shows only in the groove.
        Lathe(c + Up * 0.0537f, [(0.03315f, 0), (0.03315f, 0.0028f)], stone * 0.45f, 24, Kind.Paint);
        Lathe(c + Up * 0.0395f, [(0.04758f, 0), (0.04758f, 0.0004f)], flour, 24, Kind.Paint);
        BoxRaw(c + new Vector3(-0.0032f, 0.0435f, 0.04784f), c + new Vector3(0.0032f, 0.0438f, 0.057f), flour, Kind.Paint);
        // Lies on the floor of the hollow in the upper stone, 0.0551 + 0.017 = 0.0721, and off
        // centre, yet within the hollow's radius of 0.00816.
        Disc(c + new Vector3(0.00408f, 0.0721f, 0), Up, 0.00306f, 0.0002f, Geo.Hex("#2e2c2a"));
        // The arm points along (0.8, 0.6) in x and z. It starts 0.0306 from the centre, inside the
        // stone, and ends at 0.0493; the peg stands on the same line at 0.04624.
        Sweep([c + new Vector3(0.02448f, 0.0641f, 0.01836f), c + new Vector3(0.03944f, 0.0641f, 0.02958f)], 0.0075f, 0.007f, Pale, Kind.WoodX, up: Up);
        Lathe(c + new Vector3(0.036992f, 0.0676f, 0.027744f), Smooth([(0.0026f, 0), (0.0024f, 0.011f), (0.0029f, 0.02f), (0.0024f, 0.0245f), (0.0001f, 0.025f)], 2), Pale, 10, Kind.WoodY);
        self = 0;
    }

    /// <summary>
    /// Bowl, rice and pestle are fitted by height. The rice begins at 0.031 with a radius of
    /// 0.0205, wider than the bowl is there, so its edge sinks into the wall and leaves no gap.
    /// </summary>
    public void Mortar(Vector3 c, Houses.Rand r)
    {
        Label("石臼");
        self = Occ(c - new Vector3(0.036f, 0, 0.036f), c + new Vector3(0.036f, 0.15f, 0.036f), 3);
        Lathe(c, Smooth([(0.029f, 0), (0.032f, 0.003f), (0.0355f, 0.02f), (0.0345f, 0.038f), (0.033f, 0.0425f), (0.029f, 0.0445f), (0.025f, 0.043f), (0.022f, 0.036f), (0.016f, 0.028f), (0.0001f, 0.026f)], 2),
            Geo.Vary(Stone, r.N(), 0.06f), 24, Kind.Paint);
        Lathe(c + Up * 0.031f, Smooth([(0.0205f, 0), (0.012f, 0.0022f), (0.0001f, 0.003f)], 2), Rice, 16, Kind.Paint);
        var first = g.Count;
        Lathe(default, Smooth([(0.0001f, 0), (0.005f, 0.0012f), (0.0068f, 0.006f), (0.0066f, 0.028f), (0.0045f, 0.036f), (0.0036f, 0.075f), (0.0044f, 0.103f), (0.0043f, 0.1105f), (0.0033f, 0.1135f), (0.0001f, 0.1143f)], 2), Pale, 10, Kind.WoodY);
        // The pestle was built with its foot at the origin, so it tilts about the foot. At 0.0322
        // the foot is sunk into the rice, which rises to 0.034.
        g.MoveFrom(first, Matrix4x4.TRS(c + Up * 0.0322f, Rotation.Euler(-5, 0, -8), Vector3.One));
        self = 0;
    }

    /// <summary>A chest with a hopper above and a drum at its end, in which a fan blows the chaff away.</summary>
    public void Winnower(Vector3 c, Houses.Rand r)
    {
        Label("风谷车");
        MarkMain();
        self = Occ(c + new Vector3(-0.112f, 0, -0.036f), c + new Vector3(0.112f, 0.17f, 0.048f), 3);
        var k = Geo.Vary(Pale, r.N(), 0.08f) * 1.08f;

        // The frame
        foreach (var x in (ReadOnlySpan<float>)[-0.046f, 0.104f])
        {
            // The posts end at 0.066, 0.002 inside the chest, whose underside is at 0.064.
            foreach (var z in (ReadOnlySpan<float>)[-0.025f, 0.025f]) SW(c, x - 0.0035f, 0, z - 0.0035f, x + 0.0035f, 0.066f, z + 0.0035f, k, 0.0008f);
            SW(c, x - 0.002f, 0.018f, -0.0215f, x + 0.002f, 0.023f, 0.0215f, k * 0.95f, 0.0006f);
        }
        foreach (var z in (ReadOnlySpan<float>)[-0.025f, 0.025f]) SW(c, -0.0425f, 0.018f, z - 0.002f, 0.1005f, 0.023f, z + 0.002f, k * 0.95f, 0.0006f);

        // The chest
        SW(c, -0.05f, 0.064f, -0.028f, 0.108f, 0.122f, 0.028f, k * 0.8f, 0.0008f);
        // FramedPanelOn is given absolute coordinates, hence the sums with c, while SW takes
        // offsets from c.
        foreach (var s in Sides) FramedPanelOn(2, s, c.X - 0.05f, c.X + 0.108f, c.Y + 0.064f, c.Y + 0.122f, c.Z + 0.028f * s, 0.005f, 0.0015f, k, k * 1.06f);
        // The end at x 0.108 gets a panel; at the other end sits the drum, which is thicker than
        // the chest and stands out on both sides.
        FramedPanelOn(0, 1, c.Z - 0.028f, c.Z + 0.028f, c.Y + 0.064f, c.Y + 0.122f, c.X + 0.108f, 0.005f, 0.0015f, k, k * 1.06f);
        SW(c, -0.052f, 0.122f, -0.0305f, 0.11f, 0.1255f, 0.0305f, k, 0.0007f);

        // The fan in its drum, with the crank
        var drum = c + new Vector3(-0.064f, 0.108f, 0);
        var first = g.Count;
        // Lathe turns its profile about the vertical, so the drum is made upright and centred on
        // the origin, from -0.033 to 0.033. The iron hoops must be added before Aim, which lays
        // them down together with it.
        Lathe(default, [(0.0001f, -0.033f), (0.044f, -0.033f), (0.047f, -0.0305f), (0.047f, -0.0265f), (0.0452f, -0.025f), (0.0452f, 0.025f), (0.047f, 0.0265f), (0.047f, 0.0305f), (0.044f, 0.033f), (0.0001f, 0.033f)], k * 0.95f, 28, Kind.Paint);
        foreach (var h in (ReadOnlySpan<float>)[-0.012f, 0.012f])
            Lathe(Up * (h - 0.002f), [(0.045f, 0), (0.0458f, 0.0005f), (0.0458f, 0.0035f), (0.045f, 0.004f)], Iron, 28, Kind.Paint);
        Aim(first, Forward, drum);
        Disc(drum + Forward * 0.033f, Forward, 0.008f, 0.002f, k * 0.85f);
        BR(drum, -0.0025f, -0.0025f, -0.036f, 0.0025f, 0.0025f, 0.04f, Iron);
        Vector3 crank = drum + Forward * 0.038f, grip = crank + new Vector3(0.02f, -0.012f, 0);
        Rod(crank, grip, 0.0022f, Iron, Kind.Paint, 5);
        Rod(grip, grip + Forward * 0.011f, 0.003f, k, Kind.Paint, 6);

        // The hopper full of grain, and where grain and chaff leave
        first = g.Count;
        // Four segments make a square funnel whose radius is measured to the corners. The turn by
        // 45 degrees sets its sides parallel to the chest; a corner radius of 0.0445 then gives
        // half a side of about 0.0315.
        Lathe(default, [(0.014f, 0), (0.042f, 0.044f), (0.0445f, 0.0445f), (0.0445f, 0.0475f), (0.04f, 0.0475f)], k, 4, Kind.Paint, Geo.Hex("#c9b27a"));
        g.MoveFrom(first, Matrix4x4.TRS(c + new Vector3(0.035f, 0.1255f, 0), Rotation.Euler(0, 45, 0), Vector3.One));
        Vector3 down = new(35, 0, 0);
        LeaningBox(c + new Vector3(0.04f, 0.05f, 0.02f), down, new Vector3(0.036f, 0.003f, 0.05f), k * 0.9f, Kind.WoodZ);
        // The side boards stand at 0.04 plus and minus 0.018, half the chute's width of 0.036, and
        // share its angle so that they stay on its edges.
        foreach (var x in (ReadOnlySpan<float>)[0.022f, 0.058f]) LeaningBox(c + new Vector3(x, 0.053f, 0.02f), down, new Vector3(0.003f, 0.01f, 0.05f), k * 0.9f, Kind.WoodZ);
        LeaningBox(c + new Vector3(0.12f, 0.078f, 0), new Vector3(0, 0, -28), new Vector3(0.03f, 0.003f, 0.032f), k * 0.9f, Kind.WoodZ);
        self = 0;
    }

    /// <summary>Two trays that lean on the wall, and a broom.</summary>
    public void RiceTools(Vector3 c, Houses.Rand r)
    {
        Label("簸箕扫帚");
        self = Occ(c - new Vector3(0.045f, 0, 0.02f), c + new Vector3(0.045f, 0.1f, 0.02f), 3);
        foreach (var (x, radius, colour) in (ReadOnlySpan<(float, float, Color)>)[(-0.016f, 0.03f, Straw), (0.016f, 0.024f, Bamboo)])
        {
            // Two draws for a tray, the body's before the rim's.
            var body = Geo.Vary(colour, r.N(), 0.1f);
            var rim = Geo.Vary(colour, r.N(), 0.15f) * 0.9f;
            var first = g.Count;
            Tray(radius, 0.005f, rim, body);
            // The centre is set a radius and 0.002 above the floor before the tray leans back. At
            // 75 degrees the larger one reaches about 0.029 down from 0.032 and so just clears the
            // floor.
            g.MoveFrom(first, Matrix4x4.TRS(c + new Vector3(x, radius + 0.002f, -0.012f), Rotation.Euler(75, 0, 0), Vector3.One));
        }
        Rod(c + new Vector3(0.038f, 0.03f, 0.004f), c + new Vector3(0.035f, 0.1f, -0.01f), 0.0018f, Bamboo, Kind.Paint, 5);
        for (var i = -3; i <= 3; i++)
            Rod(c + new Vector3(0.038f + 0.0048f * i, 0.002f, 0.008f), c + new Vector3(0.038f + 0.0008f * i, 0.034f, 0.002f), 0.0012f, Straw * 0.85f, Kind.Paint, 3);
        self = 0;
    }

    /// <summary>A wheel that rolls to and fro in an iron boat.</summary>
    public void HerbGrinder(Vector3 c)
    {
        Label("药碾");
        self = Occ(c - new Vector3(0.035f, 0, 0.012f), c + new Vector3(0.035f, 0.03f, 0.012f), 2);
        float[] us = new float[17], tops = new float[17], bots = new float[17];
        for (var i = 0; i < us.Length; i++)
        {
            // s runs from -1 to 1 along the boat. The underside rises with its square from 0 in
            // the middle to 0.007 at the ends, the rim from 0.0145 to 0.0185.
            var s = 2 * (i / 16f - 0.5f);
            us[i] = 0.07f * i / 16;
            bots[i] = 0.007f * s * s;
            tops[i] = 0.0145f + 0.004f * s * s;
        }
        foreach (var s in Sides) Strip(c + new Vector3(-0.035f, 0, 0.0062f * s), Right, Up, us, tops, bots, 0.0036f, Iron, Kind.Paint);
        // The groove between the sides, closed at its ends
        for (var i = 0; i < us.Length; i++) tops[i] -= 0.0065f * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((i - 8) / 7.5f, 2)));
        // tops has been lowered in place by now, so the two sides must be built before it. In the
        // middle, at i = 8, the groove lies 0.0065 deeper, at 0.008; at i = 0 and 16 the root's
        // argument falls below 0 and is held there, so the ends keep their full height.
        Strip(c - Right * 0.035f, Right, Up, us, tops, bots, 0.009f, Iron * 0.7f, Kind.Paint);
        Soft(c + new Vector3(-0.012f, 0, -0.008f), c + new Vector3(0.012f, 0.002f, 0.008f), Iron * 0.9f, Kind.Paint, 0.0008f);
        // The disc starts at -0.0019 and is 0.0038 thick, which centres it in the boat. Its lowest
        // point, 0.022 - 0.0125 = 0.0095, stays just above the groove.
        Disc(c + new Vector3(0.006f, 0.022f, -0.0019f), Forward, 0.0125f, 0.0038f, Iron);
        Sweep([c + new Vector3(0.006f, 0.022f, -0.028f), c + new Vector3(0.006f, 0.022f, 0.028f)], 0.0032f, 0.0032f, Pale, Kind.WoodZ, round: true);
        foreach (var s in Sides)
            Lathe(c + new Vector3(0.006f, 0.0206f, 0.028f * s - 0.0014f), Smooth([(0.0018f, 0), (0.0024f, 0.0014f), (0.0018f, 0.0028f)], 3), Pale, 10, Kind.Paint);
        self = 0;
    }
}
