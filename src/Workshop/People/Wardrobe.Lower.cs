/*
 * Builds skirts, trousers, an apron, a sash, leg wraps and footwear. Most pieces give Pushed a
 * field that tells how far a place is from the cloth, and draw the surface it returns as rings.
 * Taking an amount off a field moves the cloth outwards by about as much, which is how one layer
 * is kept over another. Legs and feet are made for one side and copied with Mirror(0), so their
 * shape should hold nothing else beforehand.
 */
using static Reedhaven.Workshop.Sculpture;

namespace Reedhaven.Workshop;

// What is worn below the waist
sealed partial class Wardrobe
{
    /// <summary>A long skirt reaches the ankles, a short one the calves.</summary>
    static Surface SkirtCloth(bool longOne) => Pushed(p => Flare(p, new(0.138f, 0.113f), longOne ? new(0.106f, 0.110f) : new(0.125f, 0.125f)), Upright(), 0.4f,
        (turn, t) => 0.024f * (0.95f - t) * MathF.Sin(turn * MathF.Tau * 9 + 1.5f * MathF.Sin(t * 4)));

    /// <summary>
    /// Skirt and SkirtHem both start here, so the hem stays on the edge.
    /// </summary>
    static float SkirtEnd(bool longOne) => longOne ? 0.13f : 0.40f;

    void Skirt(Shape s, bool longOne)
    {
        s.Hangs = true;
        // The folds grow with the distance below 0.95: nothing at the top ring, about 0.020 at the
        // end of a long skirt.
        s.Rings(SkirtCloth(longOne), s.Steps(SkirtEnd(longOne), 0.95f, longOne ? 11 : 8), 34);
    }

    void SkirtHem(Shape s, bool longOne)
    {
        s.Hangs = true;
        // As many places around as in Skirt, so that the corners of the hem follow its folds.
        s.Rings(SkirtCloth(longOne), [SkirtEnd(longOne), SkirtEnd(longOne) + 0.028f], 34);
    }

    /// <summary>
    /// Two tapering limbs melted together at the knee, where their widths of 0.067 and 0.066 nearly
    /// agree. LegWraps builds on this too.
    /// </summary>
    float TrouserLeg(Vector3 p) => Melt(
        Limb(p, figure.Hip, figure.Knee, 0.076f, 0.067f), Limb(p, figure.Knee, new(0.092f, 0.06f, -0.008f), 0.066f, 0.053f), 0.03f);

    /// <summary>
    /// Creases gather about t = 0.45 and t = 0.13; at 0.1 away the first have sunk to 0.55 of their
    /// height, the second to 0.14.
    /// </summary>
    Surface TrouserCloth => Pushed(TrouserLeg, LegLine, 0.14f, (turn, t) => 0.004f * MathF.Sin(t * 55 + turn * 50) * (MathF.Exp(-60 * (t - 0.45f) * (t - 0.45f)) + MathF.Exp(-200 * (t - 0.13f) * (t - 0.13f))));

    void Trousers(Shape s, bool rolled)
    {
        s.Rings(TrouserCloth, s.Steps(rolled ? 0.34f : 0.105f, 0.90f, rolled ? 8 : 13), 12);
        // Roll starts at 0.39 and comes down to 0.34, where the leg ends, hence downwards; halfway
        // it stands 0.012 out.
        if (rolled) s.Rings(Roll(TrouserCloth, 0.34f, 0.05f), s.Steps(0, 1, 4), 12, downwards: true);
        s.Mirror(0);
    }

    /// <summary>Over whatever is worn below it.</summary>
    float Outermost(Vector3 p) => MathF.Min(Flare(p, new(0.152f, 0.125f), new(0.125f, 0.125f)), JacketTrunk(p)) - 0.017f;

    void Apron(Shape s)
    {
        s.Hangs = true;
        // The edges of SmoothStep are given in reverse: nothing is added above 0.91 and the full
        // amount below 0.85. A light shape gets more, so that its larger flat triangles clear the
        // cloth beneath.
        var cloth = Pushed(p => Outermost(p) - (s.Light ? 0.012f : 0.002f) * Maths.SmoothStep(0.91f, 0.85f, p.Y), Upright(), 0.4f, Folds(0.9f, 0.012f, 10, 3));
        s.Rings(cloth, s.Steps(0.43f, 0.93f, 7), 12, -0.145f, 0.145f);
        // The band goes round to a bow at the back.
        s.Rings(cloth, [0.898f, 0.932f], 28);
    }

    void Sash(Shape s)
    {
        s.Hangs = true;
        // The cosine is 1 at 0.915 and nearly 0 at 0.884 and 0.946, so the sash bulges by 0.007 in
        // the middle and not at its edges.
        var cloth = Pushed(p => JacketTrunk(p) - 0.016f, trunkLine, 0.3f, (turn, t) => 0.007f * MathF.Cos((t - 0.915f) * 50));
        s.Rings(cloth, s.Steps(0.884f, 0.946f, 3), 28);
        // Its ends hang at the left side.
        foreach (var (turn, end) in (ReadOnlySpan<(float, float)>)[(-0.13f, 0.70f), (-0.155f, 0.74f)])
            s.Band(Pushed(Outermost, Upright(), 0.4f), [.. s.Steps(0.91f, end, 4).Select(t => new Vector2(turn + 0.05f * (t - 0.9f), t))], 0.032f);
        // Sits between the two ends, at the height where the cloth bulges most.
        Knot(s, cloth, new(-0.14f, 0.915f));
    }

    void LegWraps(Shape s)
    {
        // Once around shifts the ridges by 0.06 in height, like a wound strip, and they still meet
        // at the seam because the absolute sine repeats after one whole turn.
        s.Rings(Pushed(p => TrouserLeg(p) - (s.Light ? 0.014f : 0.009f), LegLine, 0.14f, (turn, t) => 0.005f * MathF.Abs(MathF.Sin(MathF.PI * (t / 0.06f + turn)))), s.Steps(0.10f, 0.40f, 13), 11);
        s.Mirror(0);
    }

    static float ShoeField(Vector3 p)
    {
        var d = Melt(Figure.Ellipsoid(p, new(0.096f, 0.042f, 0.042f), new(0.045f, 0.042f, 0.098f)), Limb(p, new(0.092f, 0.085f, -0.012f), new(0.092f, 0.05f, -0.012f), 0.036f, 0.042f), 0.03f);
        // Melting in the foot, grown by 0.006, keeps it from showing through; Max then cuts the
        // shoe flat at a height of 0.004.
        return MathF.Max(Melt(d, BareFoot(p) - 0.006f, 0.012f), 0.004f - p.Y);
    }

    /// <summary>With the stocking up to the knee that long skirts and robes show at each step.</summary>
    void Shoes(Shape s)
    {
        s.Rings(Pushed(ShoeField, FootLine, 0.12f), s.Steps(-0.05f, 0.12f, 7), 11);
        s.Rings(Pushed(p => figure.Leg(p) - 0.005f, LegLine, 0.12f), s.Steps(0.07f, 0.42f, 4), 9);
        s.Mirror(0);
    }

    void Soles(Shape s)
    {
        // The field is asked at one height, 0.026, so both rings have the same outline and the
        // side stands upright, 0.003 outside the shoe. Its top at 0.016 covers the shoe's cut.
        s.Rings(Pushed(p => ShoeField(p with { Y = 0.026f }), t => new(new Vector3(0.095f, t, 0.04f), Vector3.UnitY, Vector3.UnitZ), 0.12f, (_, _) => 0.003f), [0.001f, 0.016f], 16);
        s.Mirror(0);
    }

    void Sandals(Shape s)
    {
        // A sole a little larger than the foot, and two straps of plaited straw
        var outline = Pushed(p => BareFoot(p with { Y = 0.02f }), t => new(new Vector3(0.095f, t, 0.04f), Vector3.UnitY, Vector3.UnitZ), 0.12f, (_, _) => 0.005f);
        // Up to t = 1 the side rises from 0.001 to 0.009; from there to 2 the ring shrinks to a
        // single point and closes the top.
        s.Rings((turn, t) => t <= 1 ? outline(turn, 0.001f + 0.008f * t) : Vector3.Lerp(outline(turn, 0.009f), new(0.095f, 0.010f, 0.04f), t - 1), [0, 1, 2], 18);
        foreach (var z in (ReadOnlySpan<float>)[0.078f, 0.022f])
            s.Rings(Pushed(p => BareFoot(p) - 0.004f, FootLine, 0.1f), [z, z + 0.016f], 12);
        s.Mirror(0);
    }
}
