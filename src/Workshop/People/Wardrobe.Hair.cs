/*
 * Adds hair, its ornaments, earrings and a beard to the Shape a method is given. HairLine reads
 * the lower edge of the hair from growth, Hair raises a surface from there to Crown, and HairCap
 * draws it as rings. Ball and Pin make the small solid pieces, while the braid and its tie both
 * follow Plait. What sits on the head sets Held to "Head"; HairBraid and BraidTie leave Held as
 * they find it. Places are plain numbers, so a bun and its pin have to be moved together.
 */
namespace Reedhaven.Workshop;

// Hair runs out into the skin; buns and braids tell people apart from afar
sealed partial class Wardrobe
{
    const float Crown = 1.72f;

    // How low hair grows around the head, from the forehead to the nape
    static readonly Vector3[] growth =
    [
        new(0, 1.629f, 0), new(0.04f, 1.628f, 0), new(0.10f, 1.620f, 0), new(0.15f, 1.602f, 0), new(0.185f, 1.573f, 0), new(0.215f, 1.551f, 0), new(0.24f, 1.553f, 0),
        new(0.265f, 1.566f, 0), new(0.29f, 1.532f, 0), new(0.33f, 1.489f, 0), new(0.40f, 1.466f, 0), new(0.5f, 1.458f, 0),
    ];

    static float HairLine(float turn)
    {
        // Distance to the nearest whole turn, 0 at the forehead and 0.5 at the nape, which makes
        // both sides alike: 0.75 and -0.25 both give 0.25.
        var u = MathF.Abs(turn - MathF.Round(turn));
        // X has to rise through the list, as its gaps are divisors here. For u = 0.25 the loop
        // stops at i = 7 and asks Through for 6 + 0.010 / 0.025 = 6.4.
        for (var i = 1; i < growth.Length; i++)
            if (u <= growth[i].X) return Through(growth, i - 1 + (u - growth[i - 1].X) / (growth[i].X - growth[i - 1].X)).Y;
        return growth[^1].Y;
    }

    /// <summary>From the hair line, 0, to the crown, 1.</summary>
    Surface Hair(float thick) => (turn, t) => Over(turn, Maths.Lerp(HairLine(turn), Crown, t), 0.0004f + thick * MathF.Sqrt(Maths.SmoothStep(0, 0.34f, t)));

    void HairCap(Shape s)
    {
        s.Held = "Head";
        // The rings lie closest near the hair line, where the thickness climbs steeply: 0.0004 at
        // t = 0, about 0.0103 at 0.17 and 0.0144 from 0.34 on.
        s.Rings(Hair(0.014f), s.Light ? [0, 0.08f, 0.3f, 0.6f, 1] : [0, 0.025f, 0.08f, 0.16f, 0.26f, 0.37f, 0.48f, 0.59f, 0.70f, 0.80f, 0.90f, 1], 38);
    }

    void Ball(Shape s, Vector3 at, Vector3 radii, int around = 14)
    {
        s.Held = "Head";
        s.Solid(m => m.Ellipsoid(at, radii, default, default, s.Few(around, 6), s.Few(around * 2 / 3, 4)));
    }

    void HairTopknot(Shape s)
    {
        Ball(s, new(0, 1.735f, -0.02f), new(0.034f, 0.036f, 0.034f));
        // Reaches from 1.688 to 1.720 and so joins the knot, whose underside is at 1.699, to the
        // hair.
        Ball(s, new(0, 1.704f, -0.018f), new(0.024f, 0.016f, 0.024f), 10);
    }

    void HairBun(Shape s) => Ball(s, new(0, 1.665f, -0.118f), new(0.054f, 0.050f, 0.046f), 16);

    void HairLowBun(Shape s) => Ball(s, new(0, 1.530f, -0.128f), new(0.056f, 0.046f, 0.042f), 16);

    void HairBuns(Shape s)
    {
        Ball(s, new(0.080f, 1.692f, -0.022f), new(0.040f, 0.040f, 0.040f));
        // Copies what the shape holds from its start, so a piece added earlier would be doubled
        // too.
        s.Mirror(0);
    }

    /// <summary>
    /// The ball goes on the end given as "to", so the order of the two places decides on which side
    /// it shows.
    /// </summary>
    void Pin(Shape s, Vector3 from, Vector3 to)
    {
        s.Held = "Head";
        s.Solid(m =>
        {
            m.Tube(from, to, 0.0035f, 0.0045f, default, default, s.Few(6, 4));
            m.Ellipsoid(to, new(0.010f), default, default, s.Few(8, 5), s.Few(6, 3));
        });
    }

    /// <summary>
    /// Passes through HairBun, which is 0.054 wide to either side, and stands out at both ends.
    /// </summary>
    void HairPin(Shape s) => Pin(s, new(-0.078f, 1.655f, -0.122f), new(0.080f, 1.690f, -0.112f));
    void HairPinLow(Shape s) => Pin(s, new(-0.080f, 1.520f, -0.130f), new(0.082f, 1.550f, -0.120f));

    // Plaited hair hangs over the back, a little to one side
    static Vector3 Plait(float t) => new(0.018f * t, 1.505f - 0.36f * t, -0.118f - 0.034f * MathF.Sin(MathF.PI * MathF.Min(1, t * 1.1f)) + 0.012f * t);

    void HairBraid(Shape s) => s.Rings((turn, t) =>
    {
        // Two strands cross at each link.
        var link = MathF.Abs(MathF.Sin(t * MathF.PI * 7));
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        // Tapers from 0.0275 to 0.0185, swells seven times, and starts thin until t = 0.05. That
        // gives about 0.0118 at the top and 0.0248 at t = 0.5, the middle of the fourth link.
        var thick = (0.0275f - 0.009f * t) * (0.78f + 0.3f * link) * MathF.Sqrt(Maths.Clamp01(t * 14 + 0.3f));
        // The braid runs downwards as t grows, so cos is turned over to keep the faces outward.
        return Plait(t) + new Vector3(sin * thick * 1.1f, 0.010f * MathF.Abs(sin), -cos * thick * 0.85f);
    }, s.Steps(0, 1, 28), 7);

    void BraidTie(Shape s)
    {
        // Here t is the radius itself: the tie swells from 0.014 to 0.019 and draws in to 0.016.
        // Placed at Plait(1), it moves with the end of the braid.
        s.Rings((turn, t) =>
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            return Plait(1) + new Vector3(sin * t, 0.006f - 0.4f * (t - 0.015f), -cos * t);
        }, [0.014f, 0.019f, 0.016f], 10);
        // What is left of the hair below it
        s.Solid(m => m.Tube(Plait(1), Plait(1) - new Vector3(0, 0.055f, 0), 0.013f, 0.004f, default, default, s.Few(8, 5)));
    }

    void HairFringe(Shape s)
    {
        s.Held = "Head";
        s.Rings((turn, t) =>
        {
            // A row of locks down to the brows, which ends where the hair begins
            var low = 1.5965f + 0.0050f * MathF.Abs(MathF.Sin(turn * 58 + 0.5f)) + 0.2f * turn * turn;
            var y = Maths.Lerp(low, 1.668f, t);
            var skin = Pushed(figure.Head, Upright(0.004f), 0.2f)(turn, y);
            // Moved out level, by 0.0047 at the tips, 0.013 at most and 0.0076 at the top edge,
            // where HairCap is 0.0144 thick above the forehead and so covers it.
            return skin + Maths.Normalise(new Vector3(skin.X, 0, skin.Z)) * (0.002f + 0.011f * MathF.Sin(MathF.PI * MathF.Min(1, 0.08f + t * 0.75f)));
        }, s.Steps(0, 1, 4), 30, -0.152f, 0.152f);
    }

    static readonly Vector3 flower = new(0.098f, 1.640f, 0.038f);

    void HairFlower(Shape s)
    {
        s.Held = "Head";
        // Three directions at right angles: the petals lie in the plane of up and side and face
        // along out_. An upright out_ would leave no length to normalise for up.
        Vector3 out_ = Vector3.Normalize(new(0.85f, 0.35f, 0.40f)), up = Vector3.Normalize(Vector3.UnitY - out_ * out_.Y), side = Vector3.Cross(out_, up);
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            s.Solid(m => m.Ellipsoid(flower + 0.014f * (cos * up + sin * side), new(0.0105f, 0.0125f, 0.0125f), default, default, s.Few(6, 4), s.Few(4, 2)));
        }
    }

    /// <summary>
    /// The shift runs nearly along out_ in HairFlower, so the two have to change together.
    /// </summary>
    void HairFlowerHeart(Shape s) => Ball(s, flower + new Vector3(0.010f, 0.004f, 0.005f), new(0.007f), 8);

    void Earrings(Shape s)
    {
        // Its top at 1.5205 reaches into the ear, which ends at 1.518.
        Ball(s, new(0.107f, 1.512f, -0.004f), new(0.0055f, 0.0085f, 0.0055f), 8);
        s.Mirror(0);
    }

    void Beard(Shape s)
    {
        s.Held = "Head";
        // It grows on the whole chin and hangs down in one thin lock.
        s.Rings((turn, t) =>
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            // Both cases give 0.026 at t = 0.25, so there is no step, and the width ends at 0 in a
            // point. Max keeps a t slightly over 1 from giving Pow a negative base, which would be
            // NaN.
            var wide = t < 0.25f ? Maths.Lerp(0.030f, 0.026f, t * 4) : 0.026f * MathF.Pow(MathF.Max(0, (1 - t) / 0.75f), 0.75f);
            return new Vector3(wide * sin, 1.462f - 0.130f * t + 0.010f * sin * sin * (1 - t), 0.083f + 0.022f * MathF.Sin(2.4f * t) + wide * 0.5f * cos);
        }, s.Steps(0, 1, 9), 12, downwards: true);
        // The chin is whole already; what follows is one half, for Mirror to copy.
        var half = s.Count;
        Stroke(s, [new(0.003f, 1.5045f, 0.0016f), new(0.014f, 1.5025f, 0.0030f), new(0.027f, 1.4900f, 0.0026f), new(0.035f, 1.4680f, 0.0005f)], 0.0035f);
        s.Mirror(half);
    }
}
