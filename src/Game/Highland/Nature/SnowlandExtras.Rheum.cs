/*
 * Builds two rheum plants, one mature and one young at 0.58 of the size, from a single stream of
 * random numbers passed by reference. Plant lays the ground leaves for both and stops there for
 * the young one; the mature one goes on to a stem, 24 nodes with bracts and a closed top. Axis
 * gives the curve of the stem, and whatever grows on it starts from there. Node hands its sheaths
 * to a shared batch that Plant emits once at the end, and calls Panicle for the nodes that flower.
 */
namespace Reedhaven;

// A tall rheum, clad in pale bracts under which its flowers stay warm, and a young one beside it
public static partial class SnowlandExtras
{
    static readonly Color rheumRed = Geo.Hex("#995b59"), rheumTop = Geo.Hex("#526b4a"), rheumUnder = Geo.Hex("#859277"), rheumPale = Geo.Hex("#efe0a3"),
        rheumYoung = Geo.Hex("#88a167"), rheumBlush = Geo.Hex("#bd947b");

    static Mesh? rheumFlower;

    /// <param name="soil">Sets both plants on uneven ground, if given.</param>
    public static void RheumPatch(HouseParts p, Matrix4x4 f, Noise.Rng r, PlantingBed? soil)
    {
        // The mature plant comes first and uses up numbers from r, so a draw added to or taken
        // from it also changes the young one.
        Plant(p, f * Matrix4x4.Translate(PlantingBed.PlantOffset(false, 0)), true, ref r, soil);
        Plant(p, f * Matrix4x4.TRS(PlantingBed.PlantOffset(false, 1), Rotation.Euler(0, 22, 0), new Vector3(0.58f)), false, ref r, soil);
    }

    static void Plant(HouseParts p, Matrix4x4 m, bool mature, ref Noise.Rng r, PlantingBed? soil)
    {
        // Without soil, leaves and stem share one frame; with it, Seat moves m and gives the
        // leaves their own.
        var foliage = m;
        soil?.Seat(mature ? 0 : 1, ref m, out foliage);
        p.paint.Add(AlpineGrain, foliage * Geo.Mat(0, 0.02f, 0, 0.037f, 0.053f, 0.037f), Geo.Mix(rheumRed, rheumTop, 0.52f));
        for (var i = 0; i < (mature ? 9 : 5); i++)
        {
            var c = i % 3;
            // Of the nine leaves 1 and 5 are steep, of the young plant's five only 1. They are
            // shorter and end well above their stalk, while the others sink below theirs.
            var steep = i % 4 == 1;
            var D = Towards(2.4f * i + 0.32f * MathF.Sin(4.81f * i));
            // Drawn here though it is used only for the length below; moving it would hand its
            // number to the stalk.
            var longer = r.Next();
            var root = 0.013f * D + new Vector3(0, 0.014f + 0.55f * 0.023f * c, 0);
            var stalk = (0.059f + 0.023f * r.Next()) * D + new Vector3(0, 0.058f + 0.023f * c, 0);
            Straight(p.paint, foliage, root, stalk, 0.021f, 0.019f, rheumRed);
            var colour = Geo.Mix(rheumTop, c == 0 ? HullGold : FoliageBack, 0.064f + 0.17f * r.Next());
            // Measured from the middle of the plant, not from the end of the stalk, so a longer
            // stalk means a shorter blade.
            var length = (0.35f + 0.085f * longer) * (steep ? 0.77f : 1);
            var lift = (c == 0 ? 0.008f : 0.026f) + 0.011f * c + (steep ? 0.139f : 0);
            var wide = 0.131f + 0.028f * r.Next();
            Lamina(p, foliage, stalk, length * D + new Vector3(0, lift, 0), wide, 0.065f + 0.019f * r.Next(), -0.027f, colour, rheumUnder, HerbBlade.BasalRheum, 0.015f, 0);
        }
        if (!mature) return;

        // The twigs get points that m has already transformed, so their thickness has to be scaled
        // by hand. The other pieces are given m itself.
        var size = m.AxisLengths.X;
        // Eight pieces of 0.157 take the stem to 1.256, above the last node at about 1.19, and
        // each begins as thick as the one before it ended.
        for (var j = 0; j < 8; j++)
            SnowlandRelief.Twig(p.timber, m.Point(Axis(0.157f * j)), m.Point(Axis(0.157f * (j + 1))), (0.022f - 0.002f * j) * size, (0.02f - 0.002f * j) * size, rheumTop);

        // Node adds its sheaths in the plant's own coordinates; m is applied once, when the batch
        // is emitted after the last node.
        var sheaths = new StoreFaces();
        for (var j = 0; j < 24; j++) Node(p, m, j, sheaths, ref r);
        sheaths.Emit(p.paint, m);

        // The last bracts stand up and close over the top
        for (var k = 0; k < 5; k++)
        {
            var E = Towards(2.4f * k);
            var reach = 0.022f - 0.0043f * k;
            Lamina(p, m, Axis(1.157f + 0.011f * k) + 0.0058f * E, Axis(1.241f + 0.009f * k) + reach * E + new Vector3(0, 0.15f * reach, 0),
                0.027f - 0.0024f * k, 0.008f, -0.004f, Geo.Mix(rheumPale, rheumUnder, 0.15f + 0.065f * k), rheumUnder, HerbBlade.Bract, 0.0014f, 0);
        }
    }

    /// <summary>The stem at a height.</summary>
    static Vector3 Axis(float h) => new(0.014f * h * MathF.Sin(4.7f * h), h, 0.022f * h * h);

    /// <summary>A way over the ground, turned from +z towards +x.</summary>
    static Vector3 Towards(float angle) => new(MathF.Sin(angle), 0, MathF.Cos(angle));

    /// <summary>One bract on its stalk; some nodes have a sheath, and flowers under the bract.</summary>
    static void Node(HouseParts p, in Matrix4x4 m, int j, StoreFaces sheaths, ref Noise.Rng r)
    {
        var t = j / 24f;
        // The exponent below 1 crowds the nodes towards the top: the first two are 0.055 apart,
        // the last two 0.036.
        var at = Axis(0.257f + 0.965f * MathF.Pow(t, 0.9f));
        var phi = 2.39996f * j + 0.15f * MathF.Sin(j);
        var D = Towards(phi);
        var span = (0.188f - 0.145f * t) * (0.94f + 0.12f * r.Next());
        // Node 3 is both low and flowering. The choices below differ in which they ask first:
        // stalk takes the low case, further and lean the flowering one, and drop takes the low
        // value times 0.57. For j 3 that gives a stalk of 0.058, further 0.14 and a drop of 0.085.
        bool flowers = j is 3 or 8 or 13 or 18, low = j <= 4;

        var stalk = 0.006f + (1 - t) * (low ? 0.077f - 0.006f * j : flowers ? 0.045f : 0.018f);
        var further = flowers ? 0.152f - 0.097f * t : low ? 0.069f + 0.028f * MathF.Sin(2.3f * j) : 0;
        var drop = (low ? 0.116f + 0.011f * j : 0.069f + 0.168f * (1 - t)) * (flowers ? 0.57f : 1);
        var lean = flowers ? -1.35f : low ? j % 2 == 0 ? 0.98f : -0.98f : 0.28f * MathF.Cos(1.6f * phi);

        // The knee is out by 0.61 of the stalk but has sunk only 0.2, the end 0.36, so the stalk
        // bends down past the knee.
        Vector3 knee = at + stalk * (0.61f * D - new Vector3(0, 0.2f, 0)), end = at + stalk * (D - new Vector3(0, 0.36f, 0));
        Straight(p.paint, m, at, knee, (0.003f + 0.012f * (1 - t)) * 1.17f, 0.011f, rheumRed);
        Straight(p.paint, m, knee, end, 0.011f, 0.008f, Geo.Mix(rheumRed, rheumTop, 0.28f));
        if (low || flowers) NodeSheath(sheaths, at, phi, 0.022f - 0.0129f * t, 0.076f * (1 - 0.58f * t), rheumRed);
        if (flowers) Panicle(p, m, at, D, span, t);

        var colour = Geo.Mix(rheumYoung, rheumPale, 1.47f * t + (low ? 0.03f : 0.24f) + 0.12f * (j % 3));
        // Only low and flowering nodes reach further, so the blush stays on their bracts and fades
        // with height.
        if (further > 0) colour = Geo.Mix(colour, rheumBlush, 0.46f * (1 - t));
        var wide = span * (flowers ? 0.59f : 0.74f) * (0.94f + 0.15f * r.Next());
        Lamina(p, m, end, end + (span + further) * D - new Vector3(0, drop, 0), wide, (1 - t) * (0.058f + 0.014f * r.Next()) + 0.014f, -0.038f * (1 - t),
            colour, Geo.Mix(colour, rheumRed, low ? 0.56f : 0.32f), HerbBlade.Bract, 0.0065f, lean * (1 - 0.43f * t));
    }

    /// <summary>Eighteen flowers on branchlets that hang to both sides.</summary>
    static void Panicle(HouseParts p, in Matrix4x4 m, Vector3 stem, Vector3 D, float span, float t)
    {
        var up = Vector3.UnitY;
        // D is level and of length 1, so cross is too, and offsets along D, cross and up can be
        // added without distortion.
        var cross = Vector3.Cross(up, D);
        var root = stem + 0.012f * D + 0.016f * up;
        var neck = root + 0.37f * span * D + 0.18f * span * cross + 0.01f * up;
        Straight(p.paint, m, root, neck, 0.009f, 0.008f, rheumRed);

        var green = Geo.Mix(rheumRed, rheumTop, 0.38f);
        Straight(p.paint, m, neck, Along(0.3f), 0.0074f, 0.0068f, green);
        Straight(p.paint, m, Along(0.3f), Along(0.65f), 0.0068f, 0.0059f, green);
        Straight(p.paint, m, Along(0.65f), Along(1), 0.0059f, 0.0038f, green);
        for (var q = 0; q < 6; q++)
        {
            var v = 0.1f + 0.16f * q;
            // Branchlets leave to either side in turn and shorten towards the tip, from 0.32 of
            // the span at v 0.1 to 0.2 at v 0.9.
            var end = Along(v) + (q % 2 == 0 ? 1 : -1) * span * (0.34f - 0.16f * v) * cross + (0.022f - 0.01f * t) * D - (0.016f + 0.009f * v) * up;
            Straight(p.paint, m, Along(v), end, 0.004f, 0.0031f, green);
            for (var w = 0; w < 3; w++)
            {
                // Three flowers stand around each end, about 121 degrees apart, and the ring is
                // turned a little from one branchlet to the next.
                var (sin, cos) = MathF.SinCos(0.59f * q + 2.12f * w);
                var way = D * cos + cross * sin;
                var flower = end + (w % 2 == 0 ? 0.008f : 0.01f) * way - (0.005f + 0.0015f * w) * up;
                Straight(p.paint, m, end, flower, 0.002f, 0.0015f, rheumTop);
                // The mesh opens along +Y; turning that to this direction makes it hang about 35
                // degrees off straight down, away from the branchlet.
                var hangs = Maths.Normalise(0.52f * Maths.Normalise(way) - 0.75f * up);
                p.paint.Add(RheumFlower(), m * Matrix4x4.TRS(flower, Rotation.FromTo(up, hangs), new Vector3(0.0059f, 0.013f, 0.0059f)), FlowerCup);
            }
        }

        // The drop grows with the square of v, so the panicle leaves the stem almost level and
        // bends down towards its tip; higher on the plant it droops less.
        Vector3 Along(float v) => neck + (1.03f * v + 0.06f) * span * D + (0.24f * v + 0.12f) * span * cross - (0.102f * v + 0.052f) * v * (1 - 0.5f * t) * up;
    }

    /// <summary>A flower of six tepals that opens upwards.</summary>
    public static Mesh RheumFlower()
    {
        if (rheumFlower.Alive()) return rheumFlower;
        var g = new TriList();
        for (var i = 0; i < 6; i++)
        {
            var angle = i * MathF.PI / 3;
            // Even tepals are taller and narrower, odd ones lower and wider.
            var (size, reach) = i % 2 == 0 ? (1, 0.76f) : (0.72f, 0.91f);
            // 0.523599 is 30 degrees, half the step between tepals. The left edge of one is
            // therefore the right edge of the next, and the cup is closed up to the height of w1
            // and w2; above that the tepals stand apart.
            Vector3 up = Vector3.UnitY, D = Geo.Around(angle), left = Geo.Around(angle + 0.523599f), right = Geo.Around(angle - 0.523599f), side = 0.4f * Vector3.Cross(up, D);
            Vector3 b1 = 0.14f * left, b2 = 0.14f * right, w1 = 0.56f * left + 0.23f * up, w2 = 0.56f * right + 0.23f * up;
            Vector3 p1 = reach * D + side + 0.64f * size * up, p2 = reach * D - side + 0.64f * size * up;
            Vector3 rib = (reach + 0.09f) * D + 0.54f * size * up, tip = 0.83f * reach * D + size * up;
            g.Tri(b1, b2, Vector3.Zero, -up);
            g.Quad(b1, b2, w2, w1, D);
            g.Tri(w1, w2, rib, D);
            g.Tri(w1, p2, rib, D);
            g.Tri(rib, p1, w2, D);
            g.Tri(p2, tip, rib, D);
            g.Tri(rib, tip, p1, D);
            // The same tepal seen from within, facing the other way, as one looks into the open
            // flower.
            g.Quad(w1, p2, tip, w2, -D);
            g.Tri(w2, tip, p1, -D);
        }
        return rheumFlower = Mesh.Make("snow.rheum.six-tepals", g.pos.Span, g.Normals(), [], g.idx.Span);
    }
}
