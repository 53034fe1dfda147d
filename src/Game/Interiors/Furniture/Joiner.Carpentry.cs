/*
 * Builds a woodworker's bench, planks and sawhorse, and a fisherman's baskets and rods. Most
 * pieces follow one pattern: Label names them, Occ registers a box whose result stays in the
 * shared field self while the body is built, and self returns to 0 before loose things such as
 * tools and sawdust are added. Rods registers no box and leaves self alone. Positions are offsets
 * from c, whose height is the floor, and parts that rest on others have their heights worked out
 * by hand, so moving a support means moving what lies on it.
 */
namespace Reedhaven;

using static Interiors;

// The carpenter's corner, and what the fisherman brings home
public sealed partial class Joiner
{
    public void Workbench(Vector3 c, Houses.Rand r)
    {
        Label("木工台");
        MarkMain();
        self = Occ(c - new Vector3(0.144f, 0, 0.048f), c + new Vector3(0.144f, 0.12f, 0.048f), 3);
        Frame4(c, 0.288f, 0.096f, 0.12f, 0.014f, 0.012f, Pale, 0.012f);
        WR(c, -0.124f, 0.02f, -0.036f, 0.124f, 0.026f, 0.036f, Pale);
        self = 0;

        // A board against the stop, and the plane on it
        BR(c, -0.072f, 0.12f, -0.02f, 0.096f, 0.128f, 0.012f, Geo.Hex("#c9a878"), Kind.WoodX);
        BR(c, 0.106f, 0.12f, 0, 0.141f, 0.126f, 0.006f, Pale * 0.9f, Kind.WoodX);
        // The plane stands on the board, whose top is at 0.128, and the board on the bench top at
        // 0.12.
        SW(c, -0.034f, 0.128f, -0.01f, 0.016f, 0.1375f, 0.002f, Board, 0.0008f);
        LeaningBox(c + new Vector3(-0.009f, 0.139f, -0.004f), new Vector3(0, 0, 40), new Vector3(0.0014f, 0.012f, 0.0075f), Iron, Kind.Paint);
        Rod(c + new Vector3(-0.024f, 0.1395f, -0.016f), c + new Vector3(-0.024f, 0.1395f, 0.008f), 0.0018f, Board, Kind.WoodZ, 6);

        // A chisel, and shavings as they curl from the iron
        Rod(c + new Vector3(-0.124f, 0.1224f, 0.034f), c + new Vector3(-0.109f, 0.1224f, 0.032f), 0.0024f, Pale, Kind.WoodX, 6);
        BR(c, -0.109f, 0.1214f, 0.0302f, -0.09f, 0.1226f, 0.0338f, Iron);
        // Five curls 0.028 apart, all in front of the board, which ends at z = 0.012. Even ones
        // lie at z = 0.03, the others at 0.024 and 0.032, and each is turned 1.3 radians further
        // than the last.
        for (var i = 0; i < 5; i++) Shaving(c + new Vector3(0.028f * i - 0.07f, 0.12f, i % 2 == 0 ? 0.03f : 0.02f + 0.004f * i), 1.3f * i);
    }

    void Shaving(Vector3 at, float turn)
    {
        var (sin, cos) = MathF.SinCos(turn);
        var way = new Vector3(cos, 0, sin);
        var curl = new List<Vector3>(13);
        for (var j = 0; j <= 12; j++)
        {
            var (s, k) = MathF.SinCos(j * 0.75f);
            var radius = 0.0042f - 0.0002f * j;
            // Thirteen points of a spiral around a centre 0.0044 up: 12 steps of 0.75 radians make
            // 9, nearly one and a half turns, while the radius shrinks from 0.0042 to 0.0018. The
            // curl starts at its lowest point, 0.0002 above the surface. More than 20 steps would
            // bring the radius to zero and below.
            curl.Add(at + way * radius * s + Up * (0.0044f - radius * k));
        }
        Sweep(curl, 0.005f, 0.0004f, Geo.Hex("#dcc59c"), Kind.Paint, up: Up);
    }

    /// <summary>Each plank leans a little more than the one before.</summary>
    public void PlankStack(Vector3 c, Houses.Rand r)
    {
        Label("木板");
        self = Occ(c - new Vector3(0.06f, 0, 0.03f), c + new Vector3(0.06f, 0.2f, 0.03f), 3);
        for (var i = 0; i < 5; i++)
        {
            // Up to 2 degrees either way. The roll is drawn before the tint, so swapping the two
            // changes every plank for a given seed.
            var roll = (r.N() - 0.5f) * 4;
            var wood = Geo.Vary(Geo.Hex("#b8946a"), r.N(), 0.12f);
            // The lean grows from 12 to 16 degrees while the planks move from -0.05 to 0.038 in x.
            // The centre sits at half the plank's height of 0.19.
            LeaningBox(c + new Vector3(0.022f * i - 0.05f, 0.095f, 0.002f), new Vector3(-(12 + i), 0, roll), new Vector3(0.02f, 0.19f, 0.004f), wood, Kind.WoodY);
        }
        self = 0;
    }

    public void Sawhorse(Vector3 c, Houses.Rand r)
    {
        var dust = Geo.Hex("#c9ad80");
        Label("木马");
        self = Occ(c - new Vector3(0.075f, 0, 0.034f), c + new Vector3(0.075f, 0.102f, 0.034f), 3);
        foreach (var s in Sides)
            foreach (var t in Sides) Rod(c + new Vector3(0.051f * s, 0.072f, 0), c + new Vector3(0.059f * s, 0, 0.03f * t), 0.0032f, Pale, Kind.WoodY, 6);
        SW(c, -0.063f, 0.065f, -0.006f, 0.063f, 0.072f, 0.006f, Pale, 0.001f);
        var k = (r.N() - 0.5f) * 0.01f;
        // The log's axis is at 0.087 and its radius 0.015, so it rests on the beam's top at 0.072.
        // The shift k moves it up to 0.005 lengthwise, and the differing z at its ends sets it
        // slightly askew.
        Rod(c + new Vector3(-0.073f + k, 0.087f, 0.002f), c + new Vector3(0.073f + k, 0.087f, -0.002f), 0.015f, Bark, Kind.WoodX, 10, LogEnd);
        self = 0;

        Spill(c + Up * 0.0012f, 0.045f, 0.028f, dust);
        for (var i = 0; i < 7; i++)
        {
            var x = (r.N() - 0.5f) * 0.09f;
            var z = (r.N() - 0.5f) * 0.05f;
            Lathe(c + new Vector3(x, 0.0012f, z), [(0.004f, 0), (0.0045f, 0.0015f), (0.002f, 0.003f)], Geo.Vary(dust, r.N(), 0.1f), 6, Kind.Paint);
        }
    }

    /// <summary>A large and a small creel.</summary>
    public void FishBaskets(Vector3 c, Houses.Rand r)
    {
        Label("鱼篓");
        self = Occ(c - new Vector3(0.03f, 0, 0.03f), c + new Vector3(0.03f, 0.05f, 0.03f), 2);
        Creel(c, 1, Geo.Hex("#a08a5c"));
        Creel(c + new Vector3(0.02f, 0, 0.013f), 0.68f, Geo.Hex("#8f7a50"));
        self = 0;

        void Creel(Vector3 at, float l, Color cane)
        {
            Patterned(at, Smooth([(l * 0.014f, 0), (l * 0.02f, l * 0.006f), (l * 0.0225f, l * 0.016f), (l * 0.018f, l * 0.03f), (l * 0.0085f, l * 0.038f), (l * 0.0085f, l * 0.041f), (l * 0.0115f, l * 0.045f)], 3), Woven(cane), Geo.Hex("#2a2418"));
            ReadOnlySpan<float> hoops = [0.0205f, 0.0225f, 0.0215f, 0.017f];
            // Hoops at 0.006, 0.013, 0.02 and 0.027 of the unscaled height, each with a radius
            // that follows the belly there. Radius and height scale with l, but the hoop's own
            // thickness doesn't.
            for (var j = 0; j < 4; j++)
                Lathe(at + Up * l * (0.006f + 0.007f * j), [(l * hoops[j] + 0.0002f, 0), (l * hoops[j] + 0.0005f, 0.0008f), (l * hoops[j] + 0.0002f, 0.0016f)], cane * 0.8f, 26, Kind.Paint);
            Sweep(Curve(at + l * new Vector3(-0.009f, 0.04f, 0), at + l * new Vector3(-0.012f, 0.058f, 0), at + l * new Vector3(0.012f, 0.058f, 0), at + l * new Vector3(0.009f, 0.04f, 0), 10), 0.0012f, 0.0012f, Geo.Hex("#6a5a3a"), Kind.Paint, round: true);
        }
    }

    /// <summary>Three rods against the wall.</summary>
    public void Rods(Vector3 c, Houses.Rand r)
    {
        Label("钓竿");
        for (var i = -1; i <= 1; i++)
            Rod(c + new Vector3(0.008f * i, 0, 0.004f), c + new Vector3(0.012f * i, 0.3f - 0.02f * (i + 1), -0.008f), 0.0018f - 0.0003f * (i + 1), Bamboo, Kind.Paint, 5);

        // One line with its float, wound off halfway
        Vector3 tip = c + new Vector3(0, 0.279f, -0.0075f), end = c + new Vector3(0.009f, 0.17f, 0.002f);
        Rod(tip, end, 0.0003f, Linen, Kind.Paint, 3);
        // The float is 0.011 tall and starts 0.01 below the line's end, so the line runs 0.001
        // into it.
        Lathe(end - Up * 0.01f, [(0.0001f, 0), (0.0016f, 0.004f), (0.0012f, 0.008f), (0.0001f, 0.011f)], JarRed, 6, Kind.Paint);
    }
}
