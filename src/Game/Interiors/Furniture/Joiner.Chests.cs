/*
 * Builds bedroom furniture from boxes, bars, turned shapes and cloth, placed by offsets from c,
 * the middle of the piece's foot, with x as width, y as height and the front towards +z. Each
 * public method sets a label, keeps in self what Occ returns for the volume, adds the parts and
 * sets self back to 0, so the value does not outlast the piece. Local functions such as At and
 * Mount add c to an offset, whereas Sweep, Bar and Strip receive finished points. The rack and the
 * screen share Braces for their feet.
 */
namespace Reedhaven;

using static Interiors;

// What else stands in a bedroom: wardrobe, chests, stands and screens
public sealed partial class Joiner
{
    /// <summary>A wardrobe with a smaller one on top, of the same doors.</summary>
    public void Wardrobe(Vector3 c, Houses.Rand r)
    {
        const float F = 0.0375f;
        Label("顶箱柜");
        var wood = Geo.Hex(r.N() < 0.5f ? "#7a4d2e" : "#6a3a26");
        self = Occ(c, 0.072f, 0, 0.32f, 0.04f, 3);
        foreach (var s in Sides)
            foreach (var t in Sides)
                SW(c, 0.06925f * s - 0.00275f, 0, 0.03725f * t - 0.00275f, 0.06925f * s + 0.00275f, 0.316f, 0.03725f * t + 0.00275f, wood, 0.0007f);
        BoxRaw(c + new Vector3(-0.0665f, 0.011f, -0.039f), c + new Vector3(0.0665f, 0.316f, -0.037f), wood * 0.78f, Kind.WoodY);
        foreach (var s in Sides)
        {
            SW(c, 0.0695f * s - 0.0013f, 0.011f, -0.0345f, 0.0695f * s + 0.0013f, 0.316f, 0.0345f, wood * 0.4f, 0.0003f);
            foreach (var (low, high) in (ReadOnlySpan<(float, float)>)[(0.016f, 0.244f), (0.248f, 0.316f)])
                FramedPanelOn(0, s, c.Z - 0.0345f, c.Z + 0.0345f, c.Y + low, c.Y + high, c.X + 0.0695f * s, 0.006f, 0.0018f, wood, wood * 1.06f);
        }

        // Top and rails
        SW(c, -0.074f, 0.3155f, -0.042f, 0.074f, 0.318f, 0.042f, wood, 0.0008f);
        SW(c, -0.0752f, 0.318f, -0.0432f, 0.0752f, 0.32f, 0.0432f, wood * 1.04f, 0.0009f);
        // Fills the 0.004 between the lower doors, which end at 0.244, and the upper ones, which
        // begin at 0.248. Both lists of pairs hold these heights too, so they must change
        // together.
        SW(c, -0.0665f, 0.244f, F - 0.004f, 0.0665f, 0.248f, F + 0.0022f, wood, 0.0006f);
        SW(c, -0.0732f, 0.2452f, -0.0412f, 0.0732f, 0.2468f, 0.0412f, wood * 1.05f, 0.0006f);
        SW(c, -0.0665f, 0.011f, F - 0.004f, 0.0665f, 0.016f, F + 0.0015f, wood, 0.0006f);
        Apron(c + new Vector3(-0.0665f, 0.011f, F - 0.0012f), Right, 0.133f, 0.0075f, 0.004f, 0.0018f, wood, arch: true);

        foreach (var (low, high) in (ReadOnlySpan<(float, float)>)[(0.016f, 0.244f), (0.248f, 0.316f)])
        {
            PairOfDoors(c, 0.0665f, low, high, F, 0.006f, 0.0018f, wood, wood * 1.06f);
            // The plate takes three tenths of the door's height, but no more than 0.024: the tall
            // doors would give 0.0684 and are cut to 0.024, the small ones get 0.0204.
            LockPlate(c + new Vector3(0, (low + high) / 2, F + 0.0018f), 0.0068f, MathF.Min(0.3f * (high - low), 0.024f), 0.0034f, 0.0016f, hasp: true);
            foreach (var s in Sides)
                foreach (var y in (ReadOnlySpan<float>)[low + 0.013f, high - 0.013f])
                    SoftMM(c + new Vector3(s * 0.062f, y - 0.0065f, F + 0.0017f), c + new Vector3(s * 0.067f, y + 0.0065f, F + 0.0023f), Brass, 0.0004f);
        }
        self = 0;
    }

    /// <summary>Two chests, one on the other, on a low stand.</summary>
    public void Chests(Vector3 c, Houses.Rand r)
    {
        Label("箱子");
        self = Occ(c, 0.064f, 0, 0.1344f, 0.036f, 3);
        Frame4(c, 0.132f, 0.076f, 0.0192f, 0.006f, 0.008f, Rosewood, 0);
        for (var e = 0; e < 2; e++)
        {
            var shade = r.N();
            var wood = Geo.Vary(Geo.Hex(e == 0 ? "#7a4a2a" : "#8a5a34"), shade, 0.08f);
            // The second chest stands 0.0576 higher and is narrower: foot 0.0192, rim 0.060672 and
            // half width 0.064 for the first, 0.0768, 0.118272 and 0.06 for the second. The height
            // given to Occ, 0.1344, is 0.0192 + 2 * 0.0576.
            float x = 0.064f - 0.004f * e, z = 0.036f - 0.003f * e, foot = 0.0192f + 0.0576f * e, rim = foot + 0.041472f;
            SW(c, -x, foot, -z, x, rim, z, wood, 0.0012f);
            SW(c, -x - 0.0006f, rim + 0.0004f, -z - 0.0006f, x + 0.0006f, foot + 0.0561f, z + 0.0006f, wood * 1.05f, 0.0016f);
            Disc(c + new Vector3(0, rim - 0.006f, z + 0.0003f), Forward, 0.0058f, 0.0008f, Brass);
            SoftMM(c + new Vector3(-0.0018f, rim - 0.004f, z + 0.0005f), c + new Vector3(0.0018f, rim + 0.008f, z + 0.0014f), Brass, 0.0006f);

            foreach (var s in Sides)
            {
                // Mounts at the corners, wrapped around the edge
                var edge = s * x;
                foreach (var y in (ReadOnlySpan<float>)[foot + 0.0005f, foot + 0.0491f])
                {
                    Mount(new Vector3(edge, y, z - 0.0005f), new Vector3(edge - 0.0075f * s, y + 0.007f, z + 0.0011f));
                    Mount(new Vector3(edge - 0.0005f * s, y, z - 0.0075f), new Vector3(edge + 0.0011f * s, y + 0.007f, z));
                }

                // A handle that hangs from its plate
                var grip = new Vector3(edge + 0.0006f * s, foot + 0.029952f, 0);
                Mount(grip - new Vector3(0, 0.003f, 0.0065f), grip + new Vector3(0.0008f * s, 0.003f, 0.0065f));
                var side = 0.0016f * s;
                // Over half a turn sin does not fall below 0, so the bow begins and ends at the
                // height of grip and sinks by 0.006 in the middle. grip is still an offset, hence
                // the added c.
                Bar(Arc(10, MathF.PI, (cos, sin) => c + grip + new Vector3(side, -0.006f * sin, 0.0058f * cos)), 0.0012f, Brass, Kind.Paint);
            }
        }
        self = 0;

        // Mirroring by s swaps corners: at s = 1 the front plate runs from x = 0.064 down to
        // 0.0565. Min and Max restore the rising order before BoxRaw.
        void Mount(Vector3 a, Vector3 b) => BoxRaw(c + Vector3.Min(a, b), c + Vector3.Max(a, b), Brass, Kind.Paint);
    }

    /// <summary>A basin on six legs, of which the two behind rise to a rail for the towel.</summary>
    public void Washstand(Vector3 c, Houses.Rand r)
    {
        // With x = ±0.016 this puts the rear posts at about the last two corners of Foot's
        // hexagon, as 0.032 * sin 240° is -0.0277.
        const float Back = -0.02784f;
        Label("脸盆架");
        self = Occ(c, 0.03456f, 0, 0.256f, 0.03456f, 3);
        for (var i = 0; i < 4; i++) Bar(Foot(i, 1, 0), Foot(i, 0.93f, 0.1152f), 0.0042f, Rosewood, Kind.WoodY);
        foreach (var s in Sides) Bar(At(0.016f * s, 0, Back), At(0.016f * s, 0.253f, Back), 0.0046f, Rosewood, Kind.WoodY);
        // The radius is 0.93 * 0.032, the share at which the slanting legs end, so the ring runs
        // through their tops.
        Bar(Arc(24, MathF.Tau, (cos, sin) => At(0.02976f * cos, 0.1122f, 0.02976f * sin)), 0.0034f, Rosewood, Kind.WoodY);
        for (var i = 0; i < 3; i++) Bar(Foot(i, 0.96f, 0.02f), Foot(i + 3, 0.96f, 0.02f), 0.0026f, Rosewood, Kind.WoodX);

        // The rail and what fills the frame below it
        Sweep(Curve(At(-0.025f, 0.255f, Back), At(-0.0064f, 0.259f, Back), At(0.0064f, 0.259f, Back), At(0.025f, 0.255f, Back), 12),
            0.0042f, 0.0052f, Rosewood, Kind.WoodX, up: Up);
        Bar(At(-0.016f, 0.211f, Back), At(0.016f, 0.211f, Back), 0.003f, Rosewood, Kind.WoodX);
        LatticeRect(At(-0.013f, 0.146f, Back), At(0.013f, 0.186f, Back), Forward, Kind.LatticeIce);
        foreach (var y in (ReadOnlySpan<float>)[0.143f, 0.186f]) SW(c, -0.016f, y, Back - 0.0018f, 0.016f, y + 0.003f, Back + 0.0018f, Rosewood, 0.0005f);

        // The basin with its water, and the towel
        Lathe(At(0, 0.1152f, 0), Smooth([(0.012f, 0), (0.024f, 0.005f), (0.03f, 0.01f), (0.032f, 0.0115f), (0.0315f, 0.0125f)], 3), Brass, 28, top: Geo.Hex("#5a6a70"));
        // The cloth takes heights counted from y0 and not from c, so it meets its rail only if c.Y
        // equals y0.
        ClothPanel(At(-0.016f, 0, -0.02334f), Right, 0.032f, y0 + 0.213f, y0 + 0.136f, Forward, default, Geo.Hex("#e3dccd"), 2, 0.001f, 0);
        BR(c, -0.016f, 0.136f, -0.02384f, 0.016f, 0.143f, -0.02134f, Cloth);
        self = 0;

        Vector3 At(float x, float y, float z) => c + new Vector3(x, y, z);

        Vector3 Foot(int i, float share, float y)
        {
            var (sin, cos) = MathF.SinCos(i * 60 * Maths.Radians);
            return At(0.032f * cos * share, y, 0.032f * sin * share);
        }
    }

    /// <summary>A rack over which a robe hangs.</summary>
    public void ClothesRack(Vector3 c, Houses.Rand r)
    {
        Label("衣架");
        self = Occ(c, 0.088f, 0, 0.272f, 0.02f, 3);
        foreach (var s in Sides)
        {
            var x = 0.07392f * s;
            SW(c, x - 0.004f, 0, -0.019f, x + 0.004f, 0.008f, 0.019f, Rosewood, 0.0012f);
            Braces(At(x, 0.008f, 0), 0.0028f, 0.014f, 0.026f, 1.5f, 0.0008f, Rosewood);
            SW(c, x - 0.0028f, 0.008f, -0.0028f, x + 0.0028f, 0.268f, 0.0028f, Rosewood, 0.0007f);
        }
        Sweep(Curve(At(-0.092f, 0.273f, 0), At(-0.0528f, 0.268f, 0), At(0.0528f, 0.268f, 0), At(0.092f, 0.273f, 0), 14), 0.005f, 0.006f, Rosewood, Kind.WoodX, up: Up);
        foreach (var s in Sides)
            Bar(Curve(At(0.09f * s, 0.272f, 0), At(0.094f * s, 0.274f, 0), At(0.096f * s, 0.278f, 0), At(0.0945f * s, 0.281f, 0), 6), 0.004f, Rosewood, Kind.WoodY);
        SW(c, -0.07392f, 0.1496f, -0.0022f, 0.07392f, 0.1536f, 0.0022f, Rosewood, 0.0005f);
        LatticeRect(At(-0.07092f, 0.04f, 0), At(0.07092f, 0.074f, 0), Forward, Kind.LatticeIce);
        foreach (var y in (ReadOnlySpan<float>)[0.036f, 0.074f]) SW(c, -0.07392f, y, -0.002f, 0.07392f, y + 0.004f, 0.002f, Rosewood, 0.0005f);

        var robe = Geo.Hex(r.N() < 0.5f ? "#3e5a6e" : "#5a4a3a");
        ClothPanel(At(-0.05984f, 0, 0.0045f), Right, 0.11968f, y0 + 0.268f, y0 + 0.0816f, Forward, default, robe, 6, 0.003f, 0.004f);
        // For the back of the robe the start, the direction and the facing are reversed together,
        // so it covers the same width as the front. It ends 0.01088 higher.
        ClothPanel(At(0.05984f, 0, -0.0045f), -Right, 0.11968f, y0 + 0.268f, y0 + 0.09248f, -Forward, default, robe * 0.85f, 6, 0.003f, 0);
        self = 0;

        Vector3 At(float x, float y, float z) => c + new Vector3(x, y, z);
    }

    /// <summary>Two boards that hold a post upright on its foot, one before and one behind it.</summary>
    void Braces(Vector3 foot, float from, float length, float height, float curve, float edge, Color wood)
    {
        float[] us = new float[9], tops = new float[9], bots = new float[9];
        // The upper edge falls from height + edge at the post to edge alone at the tip, hollowed
        // by an exponent above 1; the lower edge stays at 0. For the clothes rack, k = 4 gives
        // 0.026 * 0.5^1.5 + 0.0008, about 0.01, where a straight slope would give 0.0138.
        for (var k = 0; k < us.Length; k++) (us[k], tops[k]) = (length * k / 8, height * MathF.Pow(1 - k / 8f, curve) + edge);
        foreach (var s in Sides) Strip(foot + Forward * from * s, Forward * s, Up, us, tops, bots, 0.002f, wood, Kind.WoodY);
    }

    /// <summary>A screen of four leaves with one landscape across them.</summary>
    public void Screen(Vector3 c, Houses.Rand r)
    {
        Label("屏风");
        self = Occ(c, 0.128f, 0, 0.272f, 0.025f, 3);
        for (var i = 0; i < 4; i++)
        {
            // The sign alternates, so leaf 0 runs from z = -0.012 to 0.012 and leaf 1 back again.
            // The end b of a leaf is thus the start a of the next, and one post at a serves both;
            // only the last leaf needs a post at b.
            var fold = i % 2 == 0 ? -1 : 1;
            Vector3 a = c + new Vector3(-0.128f + 0.06272f * i, 0, 0.012f * fold), b = c + new Vector3(-0.128f + 0.06272f * (i + 1), 0, -0.012f * fold);
            // At right angles to the leaf, with a positive z because b.X is greater than a.X, so
            // it points to the front whichever way the leaf folds.
            var n = Maths.Normalise(new Vector3(a.Z - b.Z, 0, b.X - a.X));
            Post(a);
            if (i == 3) Post(b);
            foreach (var y in (ReadOnlySpan<float>)[0.2695f, 0.012f, 0.056f, 0.074f])
                Sweep([a + Up * y, b + Up * y], 0.0032f, y > 0.262f ? 0.005f : 0.0036f, Lacquer, Kind.WoodX, up: Up);

            // Who stands before the screen has its first leaf on the right.
            var first = g.Count;
            // Each leaf shows a quarter of the painting, taken from the right: leaf 0 gets the
            // last quarter and leaf 3 the first. a takes u1 and b takes u0, and u0 of one leaf is
            // u1 of the next, so the landscape runs on across the folds.
            float u0 = AtlasPainting.X + AtlasPainting.Width * (3 - i) / 4, u1 = u0 + AtlasPainting.Width / 4;
            Quad(a + Up * 0.0758f, b + Up * 0.0758f, b + Up * 0.267f, a + Up * 0.267f, n, Color.One,
                new Vector2(u1, AtlasPainting.Y), new Vector2(u0, AtlasPainting.Y), new Vector2(u0, AtlasPainting.Bottom), new Vector2(u1, AtlasPainting.Bottom));
            // Tag gets only the index where the picture starts, so it is called before the lattice
            // adds its own vertices.
            Tag(first, Kind.Picture);
            LatticeRect(a + Up * 0.058f, b + Up * 0.072f, n, Kind.LatticeIce);
            var panel = g.Count;
            // Fits between two rails of height 0.0036: 0.012 + 0.0018 is 0.0138 and 0.056 - 0.0018
            // is 0.0542. Move a rail and these heights must follow.
            QuadN(a + Up * 0.0138f, b + Up * 0.0138f, b + Up * 0.0542f, a + Up * 0.0542f, n, Geo.Hex("#c8b990"));
            Tag(panel, Kind.TwoSided);

            // The post is upright, so Up would be parallel to its path and could not fix how its
            // section is turned; the leaf's normal does.
            void Post(Vector3 foot) => Sweep([foot + Up * 0.002f, foot + Up * 0.272f], 0.0045f, 0.0045f, Lacquer, Kind.WoodY, up: n);
        }
        foreach (var foot in (ReadOnlySpan<Vector3>)[c + new Vector3(-0.128f, 0, -0.012f), c + new Vector3(0.12288f, 0, -0.012f)])
        {
            SW(foot, -0.004f, 0, -0.014f, 0.004f, 0.007f, 0.014f, Lacquer, 0.0012f);
            Braces(foot + Up * 0.007f, 0.0025f, 0.011f, 0.018f, 1.4f, 0.001f, Lacquer);
        }
        self = 0;
    }
}
