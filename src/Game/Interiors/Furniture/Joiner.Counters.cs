/*
 * Builds the shop counter and the storyteller's platform, each as a body with panels and then the
 * things that stand on it. self holds the result of Occ only while the body is built and is 0
 * again before the goods, the table and the seats are added. Counter works from o, a point in
 * front of c, and lets the trade choose what lies on top. StoryStage has its chair built at floor
 * height by Armchair and afterwards lifts the vertices and boxes which that call added.
 */
namespace Reedhaven;

using static Interiors;

// The counter of a shop, and the platform of a storyteller
public sealed partial class Joiner
{
    /// <summary>A counter with panelled bays, abacus, ledger and scales, what the trade lays out, and a stool behind it.</summary>
    public void Counter(Vector3 c, float w, Houses.Rand r, Trade trade)
    {
        // The top, the face, and between which heights the panels stand
        const float T = 0.1568f, F = 0.0425f, Low = 0.0145f, High = 0.1388f;
        var wood = Geo.Hex("#6a4028");
        var x = w / 2;
        Label("柜台");
        MarkMain();
        // The counter lies in front of c and the stool behind it, so c is a point between the two.
        // The parts below count from o, only the stool from c.
        var o = c + Forward * 0.036f;
        self = Occ(o, x, 0, T, 0.044f, 3);
        BoxRaw(At(-x + 0.002f, 0.012f, -0.034f), At(x - 0.002f, 0.1468f, 0.042f), wood * 0.5f, Kind.WoodY);
        SW(o, -x - 0.006f, 0.1503f, -0.044f, x + 0.006f, T, 0.052f, wood, 0.0016f);
        SW(o, -x - 0.003f, 0.1483f, -0.042f, x + 0.003f, 0.1503f, 0.049f, wood * 0.95f, 0.0007f);
        SW(o, -x + 0.001f, 0.1408f, -0.04f, x - 0.001f, 0.1483f, 0.0435f, wood * 0.55f, 0.0004f);
        SW(o, -x, High, -0.042f, x, 0.1408f, 0.0452f, wood * 1.05f, 0.0006f);

        // Bays between posts
        var n = Maths.Round(w / 0.07f);
        // At least two bays, each about 0.07 wide: w = 0.28 gives 4 and w = 0.1 would give 1 and
        // becomes 2.
        if (n < 3) n = 2;
        for (var i = 0; i <= n; i++)
        {
            // The end posts move inwards by half their width, so that their outer faces lie flush
            // at -x and x.
            var post = i == 0 ? -x + 0.003f : i == n ? x - 0.003f : Edge(i);
            SW(o, post - 0.003f, Low, F - 0.003f, post + 0.003f, High, F + 0.0026f, wood, 0.0007f);
        }
        // A panel leaves out the full 0.006 of an end post but only 0.0026 at an inner one, whose
        // half width is 0.003, so its edge is tucked behind the post by 0.0004. With w = 0.28 the
        // first panel runs from -0.134 to -0.0726. FramedPanel takes world coordinates, hence o.X,
        // o.Y and o.Z.
        for (var i = 0; i < n; i++)
            FramedPanel(o.X + Edge(i) + (i == 0 ? 0.006f : 0.0026f), o.X + Edge(i + 1) - (i == n - 1 ? 0.006f : 0.0026f),
                o.Y + Low, o.Y + High, o.Z + F, 0.0055f, 0.0018f, wood, wood * 1.08f);
        foreach (var s in Sides) FramedPanelOn(0, s, o.Z - 0.032f, o.Z + 0.04f, o.Y + Low, o.Y + High, o.X + s * (x - 0.002f), 0.0055f, 0.0018f, wood, wood * 1.08f);
        SW(o, -x - 0.0008f, 0.012f, -0.036f, x + 0.0008f, Low, 0.0452f, wood * 1.05f, 0.0006f);
        SW(o, -x, 0, -0.036f, x, 0.012f, 0.0444f, Lacquer, 0.0006f);
        self = 0;

        Abacus(At(-w / 4, T, 0.004f));

        // Ledger and brush
        BR(o, w / 6 - 0.025f, T, -0.012f, w / 6 + 0.012f, 0.1618f, 0.014f, Geo.Hex("#c9b98e"));
        Rod(At(w / 6 + 0.016f, 0.1588f, -0.01f), At(w / 6 + 0.016f, 0.1588f, 0.014f), 0.0012f, DarkWood, Kind.Paint, 4);

        // Scales
        var scales = At(x - 0.03f, T, -0.01f);
        WR(scales, -0.004f, 0, -0.004f, 0.004f, 0.05f, 0.004f, DarkWood);
        Rod(scales + new Vector3(-0.03f, 0.05f, 0), scales + new Vector3(0.025f, 0.05f, 0), 0.0012f, Pale, Kind.Paint, 4);
        Lathe(scales + new Vector3(-0.026f, 0.022f, 0), [(0.002f, 0), (0.012f, 0.004f)], Brass, 12);

        Stool(c - Forward * 0.048f, Chestnut);
        switch (trade)
        {
            case Trade.Tea:
                for (var k = 0; k < 3; k++)
                    Lathe(At(-x + 0.03f + 0.022f * k, T, 0.01f), [(0.009f, 0), (0.009f, 0.024f), (0.006f, 0.027f)],
                        new Color(0.55f, 0.55f, 0.52f, 0.3f), 10, top: JarRed);
                break;
            case Trade.Cloth:
                BR(o, -x + 0.02f, T, -0.016f, -x + 0.09f, 0.1688f, 0.014f, Geo.Hex("#3f5a7a"));
                break;
            case Trade.Medicine or Trade.Inn:
                BR(o, -x + 0.02f, T, -0.012f, -x + 0.07f, 0.1598f, 0.016f, Geo.Hex("#e8dfc8"));
                break;
            case Trade.Pawn:
                // Who pledges something stands before bars.
                for (var k = 0; k <= 2 * n; k++)
                {
                    var bar = -x + k * w / (2 * n);
                    Rod(At(bar, T, 0.038f), At(bar, 0.2568f, 0.038f), 0.0018f, Lacquer, Kind.Paint, 5);
                }
                WR(o, -x, 0.2568f, 0.034f, x, 0.2648f, 0.042f, Lacquer);
                break;
        }

        float Edge(int i) => -x + i * w / n;
        Vector3 At(float x, float y, float z) => o + new Vector3(x, y, z);
    }

    /// <summary>Nine rods of six beads.</summary>
    void Abacus(Vector3 o)
    {
        WR(o, -0.04f, 0, -0.015f, 0.04f, 0.004f, 0.015f, Lacquer);
        for (var i = 0; i < 9; i++)
            for (var j = 0; j < 6; j++)
            {
                // From the third bead on a rod is shifted by 0.004, which leaves room for the
                // crossbar: the second bead ends at z = -0.005, the third starts at 0.001, and the
                // bar lies from -0.0045 to -0.0025.
                float x = -0.034f + 0.0085f * i, z = -0.012f + 0.0045f * j + (j >= 2 ? 0.004f : 0);
                BR(o, x - 0.003f, 0.004f, z, x + 0.003f, 0.0068f, z + 0.0025f, Lacquer * 1.6f);
            }
        WR(o, -0.04f, 0.004f, -0.0045f, 0.04f, 0.006f, -0.0025f, Lacquer);
    }

    /// <summary>A platform with the storyteller's table and chair.</summary>
    public void StoryStage(Vector3 c, Houses.Rand r)
    {
        const float X = 0.108f, Z = 0.0776f, H = 0.048f;
        Label("说书台");
        self = Occ(c, X, 0, H, Z, 3);
        BoxRaw(At(-0.106f, 0.004f, -0.0756f), At(0.106f, 0.044f, 0.0756f), Chestnut * 0.5f, Kind.WoodY);
        SW(c, -X, 0, -Z, X, 0.0055f, Z, Lacquer, 0.0008f);
        for (var k = 0; k < 3; k++)
        {
            // 0.2144 is twice 0.1072, the front's half width inside the margin of 0.0008; each
            // panel takes a third, about 0.0715.
            var from = c.X - X + 0.0008f + k * 0.2144f / 3;
            FramedPanel(from, from + 0.2144f / 3, c.Y + 0.0055f, c.Y + 0.0425f, c.Z + 0.076f, 0.005f, 0.0015f, Chestnut, Chestnut * 1.08f);
        }
        foreach (var s in Sides)
            FramedPanelOn(0, s, c.Z - 0.0756f, c.Z + 0.0746f, c.Y + 0.0055f, c.Y + 0.0425f, c.X + 0.1064f * s, 0.005f, 0.0015f, Chestnut, Chestnut * 1.08f);
        SW(c, -X, 0.0425f, -Z, X, H, Z, Chestnut * 1.1f, 0.0012f);
        self = 0;

        // The table with its cloth, a block to strike it, the text
        Frame4(At(0, H, 0.01f), 0.144f, 0.072f, 0.1248f, 0.006f, 0.007f, Rosewood, 0.008f);
        ClothPanel(At(0.068f, 0, 0.0475f), -Right, 0.136f, c.Y + 0.1708f, c.Y + 0.058f, Forward,
            AtlasIndigo with { Height = AtlasIndigo.Height / 2 }, Color.One, 4, 0.0015f, 0);
        BR(c, -0.01f, 0.1728f, 0.005f, 0.008f, 0.1778f, 0.012f, Lacquer);
        BR(c, 0.02f, 0.1728f, 0, 0.045f, 0.1748f, 0.012f, Geo.Hex("#e8dcc0"));

        // The chair is built on the floor and lifted onto the platform.
        var (vertices, boxes) = (g.Count, boxC.Count);
        Armchair(c.X, c.Z - 0.034f, 0, dressed: false);
        foreach (ref var p in g.pos.From(vertices)) p.Y += H;
        for (var i = boxes; i < boxC.Count; i++) boxC[i] += new Vector4(0, H, 0, 0);

        Vector3 At(float x, float y, float z) => c + new Vector3(x, y, z);
    }
}
