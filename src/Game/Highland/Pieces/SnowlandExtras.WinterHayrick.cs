/*
 * Builds a haystack on a slatted platform, tied down with two ropes, with a fork beside it.
 * RickSkin is the one description of the stack's surface: RickBody covers it with faces, Thatch
 * lays tufts over it in five layers, and the ropes run just outside it, so a change there moves
 * them all. Body and thatch are gathered in one StoreFaces and emitted together. They draw from
 * the same generator by reference, so a draw added or removed in one place changes the look of
 * what follows.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A stack of winter hay
public static partial class SnowlandExtras
{
    static readonly Color bleachedHay = Geo.Hex("#c0aa7a");

    /// <summary>Hay on a platform, thatched with straw, with two ropes over it and a fork beside it.</summary>
    static void WinterHayrick(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        // Bearers end at 0.068 and the slats above at 0.1035, just under the foot of the stack,
        // which RickSkin puts at 0.104.
        foreach (var z in (ReadOnlySpan<float>)[-0.149f, 0.11f]) p.timber.Box(f, -0.044f, 0.034f, z, 0.584f, 0.068f, 0.047f, TimberDark);
        for (var i = 0; i < 7; i++) p.timber.Box(f, 0.084f * i - 0.295f, 0.085f, -0.02f, 0.047f, 0.037f, 0.394f, i % 3 == 0 ? TimberCedar : TimberWarm);

        var hay = new StoreFaces();
        RickBody(hay, ref r);
        for (var layer = 0; layer < 5; layer++) Thatch(hay, ref r, layer);
        hay.Emit(p.paint, f);

        // Ropes, each in two halves that meet on the ridge
        Span<Vector3> rope = stackalloc Vector3[17];
        foreach (var (x, angle) in (ReadOnlySpan<(float, float)>)[(-0.211f, 2.01f), (0.125f, 1.13f)])
            foreach (var s in BothSides)
            {
                // The halves use opposite angles with the same cosine. At the ridge RickSkin
                // depends on the angle through its cosine alone, so both end at the same point.
                var (sin, cos) = MathF.SinCos(s * angle);
                rope[0] = new Vector3(x, 0.085f, 0.18f * s - 0.02f);
                for (var k = 0; k < 16; k++)
                {
                    // q grows from 0 at the foot to 1 at the ridge and turns the offset of 0.016
                    // from sideways to straight up, which keeps the rope outside the hay.
                    var q = k * k / 225f;
                    rope[k + 1] = RickSkin(s * angle, k / 15f) + 0.016f * Maths.Normalise(new Vector3(cos * (1 - q), q, sin * (1 - q)));
                }
                WaysideCord(p.timber, f, rope, 0.0046f, Hemp);
            }

        // Fork
        Vector3 neck = new(0.266f, 0.14f, 0.114f);
        Straight(p.timber, f, neck, new(0.309f, 0.53f, 0.167f), 0.018f, 0.018f, TimberCedar, round: true);
        for (var j = -1; j <= 1; j++) p.timber.Beam(f, neck, new(0.269f + 0.03f * j, 0.005f, 0.103f + 0.008f * j), 0.01f, 0.01f, TimberWarm);
    }

    /// <summary>The surface of the stack, by an angle from +x towards +z and a part of its height.</summary>
    static Vector3 RickSkin(float a, float t)
    {
        // Above 1 the power below would have a negative base and give NaN.
        t = Maths.Clamp01(t);
        var (s, c) = MathF.SinCos(a);
        // Falls to 0 at the top, where the term with 0.096 is what remains of the width. That
        // makes the top a ridge along x rather than a point.
        var swell = MathF.Pow(1 - t, 0.58f) * (1 + 0.3f * MathF.Sin(MathF.PI * t));
        // The angle is multiplied by whole numbers, here and in the term with 3 * a below, so the
        // surface closes after a full turn.
        var ripple = 1 + 0.055f * MathF.Cos(5 * a + 0.62f * t + 1.14f * t * t * (1 - t)) + 0.033f * MathF.Sin(9 * a - 0.7f * t);
        return new Vector3(
            c * (0.191f * swell * ripple + 0.096f) - 0.047f + 0.019f * t * t,
            0.104f + t * (0.444f + 0.038f * c + 0.012f * MathF.Cos(2.4f * c + 0.51f)) + 0.069f * t * (1 - t) * MathF.Sin(3 * a + 0.5f),
            s * 0.211f * swell * ripple - 0.02f + 0.01f * t * MathF.Sin(3.7f * c));
    }

    static void RickBody(StoreFaces hay, ref Noise.Rng r)
    {
        const int Around = 36, Bands = 8;
        for (var i = 0; i < Around; i++)
            for (var j = 0; j < Bands; j++)
            {
                float a = i * MathF.Tau / Around, b = (i + 1) * MathF.Tau / Around, low = (float)j / Bands, high = (j + 1f) / Bands;
                // The direction leans upwards with height, from level at the foot to a rise of
                // about 1.53 in the highest band.
                hay.faces.Quad(RickSkin(a, low), RickSkin(b, low), RickSkin(b, high), RickSkin(a, high), Geo.Around(a) with { Y = 2 * low * low });
                // The lowest band also closes the underside, with triangles to the middle of the
                // foot.
                if (j == 0) hay.faces.Tri(RickSkin(b, 0), RickSkin(a, 0), new(-0.047f, 0.104f, -0.02f), -Vector3.UnitY);
                hay.Tint(Geo.Mix(HayShadow, DryCut, 0.37f + 0.07f * MathF.Cos(5 * a + 0.7f * j) + 0.09f * r.Next()));
            }
    }

    /// <summary>A layer of tufts, each of four blades that hang down the stack; the highest layer begins at the ridge.</summary>
    static void Thatch(StoreFaces hay, ref Noise.Rng r, int layer)
    {
        const int Highest = 4;
        var tufts = layer == Highest ? 26 : 37;
        for (var k = 0; k < tufts; k++)
        {
            // Tufts are spread evenly, then shifted at random within their space; the share of the
            // layer keeps tufts of successive layers from lining up.
            var A = MathF.Tau * (k + 0.62f * r.Next() + 0.39f * layer) / tufts;
            var root = MathF.Min(1, 0.221f + 0.184f * layer + 0.082f * r.Next());
            // Replaces the height found above for the highest layer, but the random number for it
            // has been drawn by then, so the layers use the generator alike.
            if (layer == Highest) root = 1;
            var reach = root - (0.18f + 0.15f * r.Next());
            var slant = 0.21f * (r.Next() - 0.5f) + 0.24f * MathF.Sin(3 * A + 0.7f);
            var straw = Geo.Mix(HayShadow, bleachedHay, 0.28f + 0.59f * r.Next());
            for (var l = 0; l < 4; l++)
            {
                var a = A + 0.033f * (l - 1.5f);
                var drift = slant + 0.065f * (r.Next() - 0.5f);
                // May fall below 0 in the low layers. V then stops the blade at the foot of the
                // stack and lets it droop: -0.1 gives 0.043 at the tip and a quarter of that
                // halfway, and 0.047 is the limit.
                var end = reach - 0.064f * r.Next();
                var w = 0.018f + 0.024f * r.Next();

                // Two halves that rise to a fold in the middle
                Vector3 foldTop = V(0, 0, 0.004f), fold = V(0.49f, 0, 0.018f), tip = V(1, 0, 0.022f), left = V(0.5f, -w, 0.012f), right = V(0.5f, w, 0.012f);
                var outward = Geo.Around(a) with { Y = root * root };
                hay.faces.Quad(V(0, -w, 0.001f), left, fold, foldTop, outward);
                hay.faces.Quad(foldTop, fold, right, V(0, w, 0.001f), outward);
                hay.faces.Tri(left, tip, fold, outward);
                hay.faces.Tri(fold, tip, right, outward);
                hay.Tint(Geo.Mix(straw, DryCut, 0.36f * r.Next()));

                // A point of the blade: how far down, aside, and out of the stack
                Vector3 V(float u, float aside, float lift)
                {
                    var angle = a + drift * u + aside;
                    var t = root + (MathF.Max(end, 0) - root) * u;
                    // Points level out of the stack at its foot and straight up at the ridge, so
                    // that the lift clears the surface at both.
                    var n = Maths.Normalise(Geo.Around(angle) * (1 - t * t) + new Vector3(0, 0.92f * t * t, 0));
                    // What is longer than the stack is high droops.
                    var sag = end < 0 ? MathF.Min(-0.43f * end, 0.047f) * u * u : 0;
                    return RickSkin(angle, t) + lift * n - new Vector3(0, sag, 0);
                }
            }
        }
    }
}
