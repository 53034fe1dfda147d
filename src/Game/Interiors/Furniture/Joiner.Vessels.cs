/*
 * Makes containers and what lies in or on them: jars, a bucket, a basket, sacks, crates and an
 * umbrella stand. Each public method rests its piece on the point it is given, sets self from Occ
 * and returns it to 0. Profiles are pairs of radius and height, often refined by Smooth, then
 * turned by Lathe in one colour or by Patterned, which asks a function for the colour at ring and
 * k. Jar is shared by the water, pickle, wine and sauce vessels, and Crate builds one box for
 * Crates.
 */
namespace Reedhaven;

using static Interiors;

// What holds water, rice, wine and everything else
public sealed partial class Joiner
{
    /// <summary>A jar whose glaze ran down and left the foot bare.</summary>
    void Jar(Vector3 at, (float r, float h)[] prof, Color glaze, Color? top = null)
    {
        // The bare foot ends on a wavy line. Its height is 0.1 of the jar's, swayed by two sines
        // of k to between 0.01 and 0.19, so a ring at height 0 is clay all round. The jar's height
        // is read from the last point, so prof must not be empty and has to end at the rim.
        var clay = Geo.Hex("#8a6a50");
        var height = prof[^1].h;
        Patterned(at, prof, (ring, k) => prof[ring].h < height * (0.1f + 0.06f * MathF.Sin(2.4f * k) + 0.03f * MathF.Sin(5.1f * k)) ? clay : glaze, top);
    }

    /// <param name="face">Where its luck paper looks.</param>
    public void WaterJar(Vector3 at, Vector3 face)
    {
        Label("水缸");
        var gourd = Geo.Hex("#b08c4e");
        // face has to be a horizontal unit vector: 0.0472 along it lies just outside the jar's
        // radius of 0.047 near this height. The cross product gives the paper's width axis; for
        // Forward it is -Right, the axis used for pictures on walls.
        Picture(at + 0.0472f * face + Up * 0.068f, Vector3.Cross(face, Up) * 0.013f, Up * 0.013f, face, AtlasFu, Color.One);
        self = Occ(at - new Vector3(0.05f, 0, 0.05f), at + new Vector3(0.05f, 0.125f, 0.05f), 3);
        Jar(at, Smooth([(0.028f, 0), (0.031f, 0.004f), (0.04f, 0.03f), (0.047f, 0.07f), (0.046f, 0.095f), (0.042f, 0.11f), (0.0445f, 0.114f), (0.0445f, 0.117f), (0.042f, 0.118f)], 3), Glaze, Geo.Hex("#1d1a18"));

        // The lid of two boards, and the ladle on it
        Lathe(at + Up * 0.117f, [(0.047f, 0), (0.047f, 0.006f), (0.045f, 0.0068f)], Pale, 22, Kind.WoodX, Geo.Hex("#9a7a56"));
        BR(at, -0.0465f, 0.1236f, -0.0008f, 0.0465f, 0.1242f, 0.0008f, DarkWood);
        WR(at, -0.004f, 0.1236f, -0.02f, 0.004f, 0.129f, 0.02f, Frame);
        // The gourd is turned upright at the origin, then tipped over by the 180 degrees. Its
        // height of 0.013 hangs down from 0.137, so its mouth rests at 0.124, on the lid.
        var first = g.Count;
        Lathe(default, [(0.0001f, 0), (0.012f, 0.006f), (0.012f, 0.01f), (0.006f, 0.013f)], gourd, 12, Kind.Paint, Geo.Hex("#6e5530"));
        g.MoveFrom(first, Matrix4x4.TRS(at + new Vector3(0.01f, 0.137f, 0.006f), Rotation.Euler(180, 20, 0), Vector3.One));
        Rod(at + new Vector3(0.018f, 0.126f, 0.01f), at + new Vector3(-0.03f, 0.13f, -0.012f), 0.0022f, gourd, Kind.Paint, 6);
        self = 0;
    }

    /// <summary>Staves in two iron hoops.</summary>
    public void Bucket(Vector3 at, Houses.Rand r)
    {
        const float rim = 0.028f;
        Label("水桶");
        self = Occ(at - new Vector3(rim, 0, rim), at + new Vector3(rim, 0.05f, rim), 3);
        // The first four points climb the outside; the last two step in and down behind the rim.
        // Radius reads this same array, so joints and hoops follow a change of shape.
        var body = Smooth([(0.024f, 0), (0.02424f, 0.002f), (0.99f * rim, 0.0275f), (rim, 0.05f), (rim - 0.002f, 0.05f), (rim - 0.003f, 0.044f)], 2);
        Lathe(at, body, Pale, 18, Kind.WoodY);
        Lathe(at + Up * 0.0435f, [(rim - 0.0026f, 0), (rim - 0.0026f, 0.0008f)], Geo.Hex("#3d4a52").WithAlpha(0.5f), 18, Kind.Paint);
        for (var k = 0; k < 14; k++)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.Tau / 14);
            var joint = new List<Vector3>(5);
            for (var j = 0; j <= 4; j++)
            {
                var y = 0.0015f + 0.0473f * j / 4;
                var out_ = Radius(y) + 0.00035f;
                joint.Add(at + new Vector3(cos * out_, y, sin * out_));
            }
            Sweep(joint, 0.0005f, 0.0005f, Pale * 0.62f, Kind.Paint, round: true);
        }
        foreach (var y in (ReadOnlySpan<float>)[0.009f, 0.038f])
            Lathe(at + Up * y, [(Radius(y) + 0.0008f, 0), (Radius(y + 0.004f) + 0.0008f, 0.004f)], Iron, 18, Kind.Paint);
        foreach (var s in Sides) SW(at + Right * (rim - 0.001f) * s, -0.003f, 0.046f, -0.004f, 0.003f, 0.068f, 0.004f, Pale, 0.0012f);
        Rod(at + new Vector3(-rim, 0.065f, 0), at + new Vector3(rim, 0.065f, 0), 0.0018f, Pale, Kind.WoodX, 6);
        self = 0;

        // Finds the outer radius at height y: it takes the first segment that climbs and reaches
        // y, and interpolates along it. Asking for b.h > a.h skips the level rim and avoids a
        // division by zero. At y = 0.009 the result is about 0.025; above the rim no segment fits
        // and rim is returned.
        float Radius(float y)
        {
            for (var i = 0; i < body.Length - 1; i++)
            {
                var (a, b) = (body[i], body[i + 1]);
                if (b.h >= y && b.h > a.h) return Maths.Lerp(a.r, b.r, Maths.Clamp01((y - a.h) / (b.h - a.h)));
            }
            return rim;
        }
    }

    /// <param name="r">Radius.</param>
    /// <param name="h">Height without the lid.</param>
    public void PickleJar(Vector3 at, float r, float h, Houses.Rand rr)
    {
        var glaze = Geo.Vary(Glaze, rr.N(), 0.25f);
        Label("腌菜坛");
        self = Occ(at - new Vector3(r, 0, r), at + new Vector3(r, 1.15f * h, r), 2);
        Jar(at, Smooth([(0.62f * r, 0), (0.66f * r, 0.03f * h), (0.92f * r, 0.25f * h), (r, 0.55f * h), (0.82f * r, 0.8f * h), (0.56f * r, 0.9f * h), (0.66f * r, 0.93f * h), (0.67f * r, 0.98f * h), (0.6f * r, h)], 3),
            glaze.WithAlpha(0.42f), Geo.Hex("#1f1a17"));
        // The lid sits in the collar: its foot is at 0.97 h, below the rim at h, and its widest
        // 0.54 r is less than the opening of 0.6 r. The alpha 0.4536 is 0.42 raised by the same
        // 1.08 as the colour.
        Lathe(at + Up * 0.97f * h, Smooth([(0.5f * r, 0), (0.54f * r, 0.04f * h), (0.46f * r, 0.09f * h), (0.18f * r, 0.13f * h), (0.12f * r, 0.16f * h), (0.1f * r, 0.19f * h), (0.0001f, 0.2f * h)], 3),
            (glaze * 1.08f).WithAlpha(0.4536f), 20, Kind.Paint);
        self = 0;
    }

    /// <summary>Woven bamboo, with cabbages and radishes.</summary>
    public void Basket(Vector3 at, Houses.Rand r)
    {
        Color cane = Geo.Hex("#9a8458"), rim = Geo.Hex("#8a7442");
        Label("竹篮");
        self = Occ(at - new Vector3(0.03f, 0, 0.03f), at + new Vector3(0.03f, 0.035f, 0.03f), 2);
        Patterned(at, Smooth([(0.019f, 0), (0.022f, 0.004f), (0.027f, 0.014f), (0.0295f, 0.022f), (0.0295f, 0.024f)], 3), Woven(cane), Geo.Hex("#3b3122"));
        for (var i = 0; i < 4; i++)
        {
            var y = 0.004f + 0.0045f * i;
            var out_ = 0.022f + 0.007f * Maths.Clamp01(y / 0.024f);
            Lathe(at + Up * y, [(out_ + 0.0002f, 0), (out_ + 0.0004f, 0.0008f), (out_ + 0.0002f, 0.0016f)], cane * 0.82f, 28, Kind.Paint);
        }
        // The rim goes over the edge and down on the inside.
        Lathe(at + Up * 0.0235f, Smooth([(0.0296f, 0), (0.0312f, 0.0012f), (0.0308f, 0.0026f), (0.0294f, 0.003f), (0.0282f, 0.0022f), (0.0276f, 0.0008f)], 2), rim, 28, Kind.Paint, Geo.Hex("#3b3122"));
        Sweep(Arc(14, MathF.PI, (cos, sin) => at + new Vector3(0.0285f * cos, 0.025f + 0.026f * sin, 0)), 0.0026f, 0.002f, rim, Kind.Paint, up: Forward);
        self = 0;

        for (var i = 0; i < 3; i++)
        {
            var x = (r.N() - 0.5f) * 0.025f;
            var z = (r.N() - 0.5f) * 0.025f;
            // In Leaves, ring / 3 is an integer division, so the pale rib shifts by one k every
            // three rings and winds around the head. The rest lightens as ring grows, from 0.72 at
            // ring 0 to 0.87 at ring 5.
            Patterned(at + new Vector3(x, 0.016f, z), Smooth([(0.004f, 0), (0.011f, 0.006f), (0.011f, 0.011f), (0.006f, 0.016f), (0.0001f, 0.017f)], 3), Leaves(Geo.Vary(Cabbage, r.N(), 0.15f)));
        }
        for (var i = 0; i < 3; i++)
        {
            var x = (r.N() - 0.5f) * 0.03f;
            var z = (r.N() - 0.5f) * 0.03f;
            var u = r.N() - 0.5f;
            var v = r.N() - 0.5f;
            // The 0.15 keeps this vector from being zero when u and v are, so it can be
            // normalised, and it makes each root point at least a little upwards.
            Vector3 way = Maths.Normalise(new Vector3(u, 0.15f, v)), top = at + new Vector3(x, 0.026f, z);
            var first = g.Count;
            Lathe(default, Smooth([(0.0012f, -0.001f), (0.0036f, 0.002f), (0.0037f, 0.009f), (0.0022f, 0.016f), (0.0001f, 0.022f)], 2), Geo.Hex("#e8e0d0"), 10, Kind.Paint);
            Aim(first, way, top);
            foreach (var twist in (ReadOnlySpan<float>)[0.1f, 0.5f, 0.9f]) Blade(top, -way, 0.012f, 0.006f * twist, 0.0032f, Leaf * 1.3f, twist);
        }

        // Pale ribs in green leaves, which close over each other towards the top
        static Func<int, int, Color> Leaves(Color green) => (ring, k) => Geo.Shade(green, (k + ring / 3) % 3 == 0 ? 1.45f : 0.72f + 0.03f * ring);
    }

    public void SackPile(Vector3 c, Houses.Rand r)
    {
        Label("米袋");
        self = Occ(c - new Vector3(0.05f, 0, 0.04f), c + new Vector3(0.05f, 0.08f, 0.04f), 3);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-0.024f, 0), (0.024f, 0), (0, 0.034f)])
        {
            var at = c + new Vector3(x, y, (r.N() - 0.5f) * 0.01f);
            var cloth = Geo.Vary(Sack, r.N(), 0.1f);
            // Folds counts rings after Smooth: below ring 9 the cloth is plain, from there
            // alternate k lighten and darken, to 1.08 and 0.78 at ring 12. Other points or another
            // refinement would move the height at which the gathers begin.
            Patterned(at, Smooth([(0.016f, 0), (0.022f, 0.004f), (0.0242f, 0.014f), (0.0222f, 0.025f), (0.015f, 0.032f), (0.0065f, 0.035f)], 3), Folds(cloth), squash: 0.78f);
            Lathe(at + Up * 0.0345f, [(0.0064f, 0), (0.0066f, 0.0011f), (0.0064f, 0.0022f)], Geo.Hex("#6a5a3a"), 12, Kind.Paint, squash: 0.78f);
            Patterned(at + Up * 0.0366f, Smooth([(0.0056f, 0), (0.0095f, 0.0035f), (0.0075f, 0.0072f), (0.0001f, 0.0085f)], 3), Pleated(cloth), squash: 0.8f);
        }
        self = 0;

        // The cloth is gathered towards the tie.
        static Func<int, int, Color> Folds(Color cloth) => (ring, k) => Geo.Shade(cloth, ring < 9 ? 1 : k % 2 == 0 ? 1 + 0.02f * (ring - 8) : 1 - 0.055f * (ring - 8));
    }

    /// <summary>Three jars and two on them: wine under mud and red cloth, soy sauce under straw.</summary>
    public void WineJars(Vector3 c, Houses.Rand r, bool sauce)
    {
        Label("酒坛");
        self = Occ(c - new Vector3(0.08f, 0, 0.04f), c + new Vector3(0.08f, 0.13f, 0.04f), 3);
        // The lower jars are 0.052 apart, twice their greatest radius of 0.026, so they touch; the
        // upper two stand over the gaps. Each jar takes one number from r whichever covering it
        // gets, so sauce does not shift the stream.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-0.052f, 0), (0, 0), (0.052f, 0), (-0.026f, 0.0602f), (0.026f, 0.0602f)])
        {
            var at = c + new Vector3(x, y, 0);
            Jar(at, Smooth([(0.01508f, 0), (0.01664f, 0.0028f), (0.02444f, 0.021f), (0.026f, 0.035f), (0.0208f, 0.0532f), (0.01144f, 0.0616f), (0.0104f, 0.0658f), (0.01144f, 0.07f)], 3),
                Geo.Vary(Glaze, r.N(), 0.2f).WithAlpha(0.45f));
            if (sauce)
            {
                Patterned(at + Up * 0.07f, Smooth([(0.01872f, 0), (0.013f, 0.006f), (0.0052f, 0.013f), (0.0001f, 0.016f)], 3), Pleated(Straw));
                continue;
            }
            Lathe(at + Up * 0.07f, Smooth([(0.0117f, 0), (0.013f, 0.005f), (0.00988f, 0.01f), (0.0001f, 0.013f)], 3), Mud, 18, Kind.Paint);
            Lathe(at + Up * 0.0735f, [(0.01352f, 0), (0.01378f, 0.0015f), (0.01352f, 0.0032f)], JarRed, 18, Kind.Paint);
        }
        self = 0;
    }

    /// <summary>A vat under its hat of bamboo leaves.</summary>
    public void SauceVat(Vector3 c, Houses.Rand r)
    {
        Label("酱缸");
        MarkMain();
        self = Occ(c - new Vector3(0.0512f, 0, 0.0512f), c + new Vector3(0.0512f, 0.1292f, 0.0512f), 3);
        Jar(c, Smooth([(0.032768f, 0), (0.03584f, 0.00496f), (0.049664f, 0.03968f), (0.0512f, 0.05456f), (0.04608f, 0.087296f), (0.047616f, 0.09424f), (0.04608f, 0.0992f)], 3),
            Geo.Vary(Glaze, r.N(), 0.2f).WithAlpha(0.4f), Geo.Hex("#2a1a10"));
        // The hat starts at the vat's rim and is 0.03 high, which brings it to 0.1292, the top of
        // the box given to Occ. Its radius of 0.05632 overhangs the vat's widest, 0.0512.
        Patterned(c + Up * 0.0992f, Smooth([(0.05632f, 0), (0.055296f, 0.002f), (0.03072f, 0.014f), (0.01024f, 0.026f), (0.0001f, 0.03f)], 3), Pleated(Geo.Vary(Straw, r.N(), 0.1f)));
        self = 0;
    }

    /// <summary>Two or three slatted crates, the upper ones smaller.</summary>
    public void Crates(Vector3 c, Houses.Rand r)
    {
        Label("木箱");
        self = Occ(c - new Vector3(0.05f, 0, 0.04f), c + new Vector3(0.05f, 0.1f, 0.04f), 3);
        // Counts the upper crates: 1 or 2, and 3 at the very end of the range, which the Min in
        // the loop cuts back to 2.
        var more = (int)(2 * r.N()) + 1;
        // A stream can give exactly 1.
        for (var i = 0; i <= Math.Min(more, 2); i++)
        {
            float foot = 0, height = 0.05f, e = 0.048f, x0 = -e, x1 = e;
            if (i > 0)
            {
                (foot, height, e) = (0.05f + 0.042f * (i - 1), 0.042f, 0.04f);
                // An upper crate is 1.8 e long, 0.072 against 0.096 at the bottom, and slides by
                // up to 0.005 either way. Its foot is at 0.05 or 0.092, the top of the one
                // beneath.
                var shift = (r.N() - 0.5f) * 0.01f;
                (x0, x1) = (shift - e, shift + 0.8f * e);
            }
            Crate(c, x0, x1, 0.8f * e, foot, height, r);
        }
        self = 0;
    }

    void Crate(Vector3 c, float x0, float x1, float z, float foot, float height, Houses.Rand r)
    {
        const float slat = 0.0022f;
        var top = foot + height;
        var wood = Geo.Vary(Geo.Hex("#9a7a52"), r.N(), 0.12f);
        // A dark core that shows through the gaps between the slats. It is inset by 0.002, less
        // than the slat's 0.0022, so the slats overlap it.
        BoxRaw(c + new Vector3(x0 + 0.002f, foot, -z + 0.002f), c + new Vector3(x1 - 0.002f, top - 0.002f, z - 0.002f), wood * 0.45f, Kind.Paint);
        for (var j = 0; j < 3; j++)
        {
            var q = Geo.Vary(wood, r.N(), 0.08f);
            // Three tiers, each 0.0003 short at both edges, so a gap of 0.0006 stays between them;
            // for height 0.05 the first runs from 0.0003 to 0.0164.
            float a = foot + height * j / 3 + 0.0003f, b = foot + height * (j + 1) / 3 - 0.0003f;
            SW(c, x0, a, z - slat, x1, b, z, q, 0.0004f);
            SW(c, x0, a, -z, x1, b, -z + slat, q, 0.0004f);
            SW(c, x0, a, -z + slat, x0 + slat, b, z - slat, q * 0.95f, 0.0004f);
            SW(c, x1 - slat, a, -z + slat, x1, b, z - slat, q * 0.95f, 0.0004f);
        }
        foreach (var x in (ReadOnlySpan<float>)[x0 - 0.0006f, x1 + 0.0006f - 0.0052f])
            foreach (var at in (ReadOnlySpan<float>)[-z - 0.0006f, z + 0.0006f - 0.0052f]) SW(c, x, foot, at, x + 0.0052f, top, at + 0.0052f, wood * 0.8f, 0.0005f);
        for (var k = 0; k < 3; k++)
            SW(c, x0, top - slat, -z + 2 * z * k / 3 + 0.0003f, x1, top, -z + 2 * z * (k + 1) / 3 - 0.0003f, Geo.Vary(wood, r.N(), 0.08f), 0.0004f);
    }

    public void UmbrellaStand(Vector3 c, Houses.Rand r)
    {
        ReadOnlySpan<string> cloths = ["#a8463a", "#c9a46a", "#3f5a7a", "#6a7a4a"];
        Label("伞架");
        self = Occ(c - new Vector3(0.02f, 0, 0.02f), c + new Vector3(0.02f, 0.16f, 0.02f), 3);
        Lathe(c, Smooth([(0.014f, 0), (0.0165f, 0.005f), (0.0185f, 0.028f), (0.0175f, 0.04f), (0.0185f, 0.0425f), (0.018f, 0.044f)], 3), Glaze, 28, Kind.Paint, Geo.Hex("#1a1716"));
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(2.1f * i + r.N());
            // The remainder brings a draw of exactly 1, which gives 4, back to index 0.
            var cloth = Geo.Hex(cloths[(int)(4 * r.N()) % 4]);
            // Each umbrella is made upright at the origin, tip down, and its three parts are
            // counted from here. Aim then leans them together, about 7 degrees outwards, and sets
            // the tip 0.012 above the ground inside the stand.
            var first = g.Count;
            Patterned(default, Smooth([(0.0012f, 0), (0.0038f, 0.03f), (0.0056f, 0.09f), (0.0064f, 0.113f), (0.0036f, 0.119f), (0.0009f, 0.128f)], 3), Furled(cloth));
            Lathe(Up * 0.07f, [(0.0052f, 0), (0.0056f, 0.0012f), (0.0054f, 0.0024f)], Geo.Hex("#7a2a20"), 12, Kind.Paint);
            Lathe(Up * 0.127f, Smooth([(0.0012f, 0), (0.0024f, 0.002f), (0.0016f, 0.0045f), (0.0001f, 0.0055f)], 3), DarkWood, 10, Kind.Paint);
            Aim(first, Maths.Normalise(new Vector3(0.016f * cos, 0.13f, 0.016f * sin)), c + new Vector3(0.005f * cos, 0.012f, 0.005f * sin));
        }
        self = 0;

        // Oiled paper between its ribs, under a dark cap
        static Func<int, int, Color> Furled(Color paper) => (ring, k) => ring > 10 ? DarkWood : Geo.Shade(paper, k % 2 == 0 ? 1.3f : 0.55f);
    }
}
