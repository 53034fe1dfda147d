/*
 * Models the small things that stand on furniture, and a plant stand with its pot. Each method
 * takes the point its piece rests on and appends geometry from there, so the caller works out the
 * height of the table top. Most shapes are turned by Lathe from pairs of radius and height, listed
 * from the foot upwards. Vase, FruitPlate and PlantStand draw from r in a fixed order and number,
 * so an extra draw would shift what follows from the same stream. Only PlantStand calls Occ and
 * sets self.
 */
namespace Reedhaven;

using static Interiors;

// What stands on tables and altars, and the plant on its stand
public sealed partial class Joiner
{
    public void TeaSet(Vector3 at, Houses.Rand r)
    {
        Label("茶具");
        var clay = new Color(0.16f, 0.07f, 0.05f, 0.55f);
        WR(at, -0.03f, 0, -0.02f, 0.03f, 0.003f, 0.02f, DarkWood);
        var pot = at + new Vector3(-0.008f, 0.003f, 0);
        Lathe(pot, [(0.007f, 0), (0.011f, 0.004f), (0.012f, 0.008f), (0.009f, 0.012f), (0.005f, 0.0135f), (0.004f, 0.015f), (0.0015f, 0.017f), (0.0001f, 0.0175f)], clay, 14, Kind.Paint);
        Rod(pot + new Vector3(0.01f, 0.006f, 0), pot + new Vector3(0.018f, 0.013f, 0), 0.0016f, clay, Kind.Paint, 6);
        Sweep(Curve(pot + new Vector3(-0.0105f, 0.0115f, 0), pot + new Vector3(-0.02f, 0.0135f, 0), pot + new Vector3(-0.019f, 0.003f, 0), pot + new Vector3(-0.0115f, 0.0045f, 0), 8), 0.0018f, 0.0018f, clay, Kind.Paint, round: true);
        // Two by two on the tray: i % 2 picks the column and i / 2 the row, so i = 3 lands at x
        // 0.020, z 0.007.
        for (var i = 0; i < 4; i++)
            Lathe(at + new Vector3(0.008f + 0.012f * (i % 2), 0.003f, -0.007f + 0.014f * (i / 2)), [(0.0025f, 0), (0.0038f, 0.002f), (0.0045f, 0.006f), (0.0038f, 0.0058f)], Porcelain, 10, Kind.Paint, Geo.Hex("#8a6a30"));
    }

    /// <summary>Blue and white, with three sprigs of plum in blossom.</summary>
    public void Vase(Vector3 at, Houses.Rand r)
    {
        Label("花瓶");
        Lathe(at, [(0.006f, 0), (0.007f, 0.003f), (0.01f, 0.012f), (0.012f, 0.03f), (0.0115f, 0.04f), (0.008f, 0.046f), (0.0035f, 0.05f), (0.0045f, 0.054f)], Porcelain, 16, Kind.Paint);
        // Lozenges between two lines
        Patterned(at + Up * 0.016f, [(0.0110f, 0), (0.0112f, 0.001f), (0.0114f, 0.0022f), (0.0117f, 0.005f), (0.0121f, 0.0078f), (0.0123f, 0.0106f), (0.0123f, 0.0134f), (0.0123f, 0.0146f), (0.0123f, 0.0156f)],
            (ring, k) => ring is < 2 or > 6 || (ring + k) % 2 == 0 ? Cobalt : Porcelain);
        Lathe(at + Up * 0.0395f, [(0.0118f, 0), (0.0084f, 0.0062f)], Cobalt, 16, Kind.Paint);

        for (var sprig = 0; sprig < 3; sprig++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * r.N());
            var spread = 0.3f + 0.5f * r.N();
            var rise = 0.05f + 0.03f * r.N();
            Vector3 foot = at + Up * 0.054f, tip = foot + new Vector3(cos * spread * 0.05f, rise, sin * spread * 0.03f);
            // Plum grows in bends.
            var aside = new Vector3(-sin, 0, cos) * 0.012f;
            // Starts 0.01 below the mouth, inside the neck. The two inner control points are
            // pushed to opposite sides, which gives the bend. The blossoms below index this curve
            // up to 7, so the last argument cannot shrink without changing them.
            var twig = Curve(foot - Up * 0.01f, foot + Up * 0.4f * rise - aside, Vector3.Lerp(foot, tip, 0.6f) + aside, tip, 7);
            Sweep(twig, 0.0017f, 0.0017f, Geo.Hex("#2e231c"), Kind.Paint, round: true);
            Sweep([twig[4], twig[4] + new Vector3(sin, 0.9f, -cos) * 0.012f], 0.0011f, 0.0011f, Geo.Hex("#2e231c"), Kind.Paint, round: true);
            for (var i = 0; i < 6; i++)
            {
                var u = r.N();
                var v = r.N();
                var p = r.N();
                var q = r.N();
                // The blossom is built at the origin and then moved. The count must be read before
                // Lathe adds vertices, so that MoveFrom turns this blossom alone.
                var first = g.Count;
                Lathe(default, [(0.0001f, 0), (0.0031f, 0.0006f), (0.0034f, 0.001f), (0.0001f, 0.0014f)], Geo.Hex(i % 2 == 0 ? "#f2d3d6" : "#e9a9b4"), 5, Kind.Paint);
                // Runs from point 2 for i = 0 to point 7, the tip, for i = 5, so the lowest part
                // of the twig stays bare. Each blossom sits up to 0.003 off its point in X and Z.
                var on = twig[Math.Min(i + 2, 7)] + new Vector3((u - 0.5f) * 0.006f, 0, (v - 0.5f) * 0.006f);
                g.MoveFrom(first, Matrix4x4.TRS(on, Rotation.Euler(360 * p, 360 * q, 0), Vector3.One));
            }
        }
    }

    /// <summary>A bronze tripod with three sticks of incense.</summary>
    public void Burner(Vector3 at)
    {
        var bronze = new Color(0.09f, 0.075f, 0.05f, 0.45f);
        Label("香炉");
        // After the rim the profile turns inwards and down, from 0.0135 to 0.012, so the fill lies
        // below the edge.
        Lathe(at + Up * 0.004f, [(0.006f, 0), (0.011f, 0.003f), (0.012f, 0.009f), (0.01f, 0.012f), (0.0108f, 0.0135f), (0.0098f, 0.0135f), (0.0095f, 0.012f)], bronze, 14, Kind.Paint, Geo.Hex("#6f665a"));
        for (var k = 0; k < 3; k++)
        {
            var (sin, cos) = MathF.SinCos(k * 120 * Maths.Radians);
            Rod(at + new Vector3(0.007f * cos, 0.006f, 0.007f * sin), at + new Vector3(0.009f * cos, 0, 0.009f * sin), 0.0012f, bronze, Kind.Paint, 5);
        }
        foreach (var s in Sides) BR(at + Right * 0.011f * s, -0.0012f, 0.013f, -0.0012f, 0.0012f, 0.019f, 0.0012f, bronze);
        // The sticks start at 0.012, under the fill at 0.016, and fan out towards their tips.
        for (var i = -1; i <= 1; i++)
            Rod(at + new Vector3(0.0025f * i, 0.012f, 0), at + new Vector3(0.004f * i, 0.04f, 0.001f * (i + 1)), 0.0004f, Geo.Hex("#7a2f22"), Kind.Paint, 4);
    }

    public void FruitPlate(Vector3 at, Houses.Rand r)
    {
        Label("果盘");
        Lathe(at, [(0.008f, 0), (0.009f, 0.004f), (0.006f, 0.006f), (0.006f, 0.009f), (0.016f, 0.012f), (0.017f, 0.0135f)], Porcelain, 16, Kind.Paint);
        Lathe(at + Up * 0.0125f, [(0.0168f, 0), (0.0175f, 0.0012f)], Cobalt, 16, Kind.Paint, Porcelain);
        // Three fruits below and one above. Each is 0.011 high with its centre at p, so the lower
        // ones reach 0.024 while the upper one starts at 0.0215 and sinks into the gap between
        // them.
        foreach (var p in (ReadOnlySpan<Vector3>)[new(-0.006f, 0.0185f, 0.002f), new(0.006f, 0.0185f, -0.002f), new(0, 0.0185f, 0.007f), new(0.0005f, 0.027f, 0.001f)])
        {
            var peel = Geo.Vary(new Color(0.78f, 0.52f, 0.08f, 0.6f), r.N(), 0.1f).WithAlpha(0.6f);
            Lathe(at + p - Up * 0.0055f, [(0.0001f, 0), (0.004f, 0.0012f), (0.0058f, 0.004f), (0.0056f, 0.0075f), (0.0035f, 0.0102f), (0.0001f, 0.011f)], peel, 12, Kind.Paint);
            Rod(at + p + Up * 0.0052f, at + p + new Vector3(0.0006f, 0.0072f, 0), 0.0005f, Leaf, Kind.Paint, 4);
        }
    }

    /// <summary>A tall stand with an orchid in a porcelain pot.</summary>
    public void PlantStand(Vector3 at, Houses.Rand r)
    {
        var f = Rosewood * 1.25f;
        const float leg = 0.02095f;
        Label("花几");
        self = Occ(at - new Vector3(0.0272f, 0, 0.0272f), at + new Vector3(0.0272f, 0.152f, 0.0272f), 3);
        SW(at, -0.0272f, 0.147f, -0.0272f, 0.0272f, 0.152f, 0.0272f, f, 0.0012f);
        SW(at, -0.0247f, 0.1435f, -0.0247f, 0.0247f, 0.147f, 0.0247f, f * 0.6f, 0.0005f);
        foreach (var s in Sides)
        {
            // Each apron runs from leg centre to leg centre: 0.0419 is twice leg, so the two
            // change together.
            Apron(at + new Vector3(-leg, 0.1435f, 0.0225f * s), Right, 0.0419f, 0.009f, 0.0045f, 0.0016f, f, arch: true);
            Apron(at + new Vector3(0.0225f * s, 0.1435f, -leg), Forward, 0.0419f, 0.009f, 0.0045f, 0.0016f, f, arch: true);
        }
        foreach (var x in Sides)
            foreach (var z in Sides) HoofLeg(at + new Vector3(x * leg, 0.006f, z * leg), at.Y + 0.1435f, 0.0055f, -x, -z, f);
        SW(at, -leg, 0.03f, -leg, leg, 0.034f, leg, f * 0.9f, 0.0006f);
        foreach (var s in Sides)
        {
            SW(at, -0.0262f, 0, leg * s - 0.0045f, 0.0262f, 0.006f, leg * s + 0.0045f, f, 0.0008f);
            // This pair is 0.0001 lower than the other, so the tops do not share a plane where the
            // runners cross at the corners.
            SW(at, leg * s - 0.0045f, 0, -0.0262f, leg * s + 0.0045f, 0.0059f, 0.0262f, f, 0.0008f);
        }
        self = 0;

        Lathe(at + Up * 0.152f, Smooth([(0.008f, 0), (0.0095f, 0.0015f), (0.012f, 0.005f), (0.0128f, 0.0135f), (0.0136f, 0.0172f), (0.0132f, 0.018f)], 2), Porcelain, 14, Kind.Paint, Geo.Hex("#3b2f25"));
        Lathe(at + Up * 0.159f, [(0.0122f, 0), (0.0129f, 0.006f)], Cobalt, 14, Kind.Paint);
        // Sixteen leaves of seven draws each. Their roots lie within 0.004 of the middle in X and
        // Z, at 0.168, just under the pot's rim at 0.170.
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * r.N());
            var reach = 0.03f + 0.035f * r.N();
            var rise = 0.025f + 0.035f * r.N();
            var x = (r.N() - 0.5f) * 0.008f;
            var z = (r.N() - 0.5f) * 0.008f;
            var green = Geo.Vary(Leaf, r.N(), 0.15f);
            var twist = r.N();
            Blade(at + new Vector3(x, 0.168f, z), new Vector3(cos, 0, sin), reach, rise, 0.0022f, green, twist);
        }
    }
}
