/*
 * Makes hats and headcloths in two main ways. Turn swings a profile of radius and height about an
 * upright axis, for hats that stand off the head; Cap lays a profile of height and thickness on
 * the skull. Both hand Rings the corner numbers from Corners, where a fraction is the way to the
 * next corner. Scarf takes the surface of the hair instead, and Ball adds the small parts.
 * TigerHatTrim is fitted to the numbers of TigerHat, so the two change together.
 */
namespace Reedhaven.Workshop;

// Hats and headcloths
sealed partial class Wardrobe
{
    /// <summary>A surface turned about an upright axis; the profile lists radius and height.</summary>
    static Surface Turned(Vector2[] profile, float back = 0, float deep = 1.06f) => (turn, t) =>
    {
        // The last corner belongs to the last piece: with three corners, t = 2 gives i = 1 and a
        // share of 1. A profile needs at least two corners, or Clamp throws.
        var i = Math.Clamp((int)t, 0, profile.Length - 2);
        var p = Vector2.Lerp(profile[i], profile[i + 1], t - i);
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector3(p.X * sin, p.Y, back + p.X * deep * cos);
    };

    /// <summary>Rings at the corners of a profile; from afar every other one will do.</summary>
    static float[] Corners(Shape s, int count) => [.. Enumerable.Range(0, count).Where(i => !s.Light || i % 2 == 1 || i == count - 1).Select(i => (float)i)];

    void Turn(Shape s, int around, Vector2[] profile, float back = -0.004f, float deep = 1.06f)
    {
        s.Held = "Head";
        // From afar seven corners become 1, 3, 5 and 6. Corner 0 drops out, so the widest part of
        // a brim belongs at an odd place, as in HatBamboo and HatSun.
        s.Rings(Turned(profile, back, deep), Corners(s, profile.Length), around);
    }

    void HatBamboo(Shape s)
    {
        // A wide cone with a lining, so that one does not see through it from below
        Turn(s, 28, [new(0.300f, 1.602f), new(0.305f, 1.608f), new(0.200f, 1.672f), new(0.105f, 1.735f), new(0.030f, 1.787f), new(0.012f, 1.800f), new(0.001f, 1.802f)], -0.004f, 1);
        // Listed from the middle outwards, against the order of the cone above, which turns its
        // faces down to the wearer. It ends on the cone's first corner, so the edge is closed.
        Turn(s, 28, [new(0.001f, 1.772f), new(0.100f, 1.715f), new(0.300f, 1.602f)], -0.004f, 1);
        s.Solid(m =>
        {
            // Both cords are made in the loop, as Mirror(0) would double the cone as well.
            foreach (var x in (ReadOnlySpan<float>)[-1, 1]) m.Tube(new(0.108f * x, 1.66f, 0.01f), new(0.040f * x, 1.435f, 0.055f), 0.0028f, 0.0028f, default, default, 4);
        });
    }

    void HatSun(Shape s)
    {
        Turn(s, 30, [new(0.258f, 1.604f), new(0.262f, 1.611f), new(0.225f, 1.632f), new(0.175f, 1.646f), new(0.131f, 1.650f), new(0.127f, 1.672f), new(0.117f, 1.704f), new(0.093f, 1.733f), new(0.055f, 1.750f), new(0.001f, 1.756f)]);
        // The lining again runs outwards and meets the brim at its first corner.
        Turn(s, 30, [new(0.118f, 1.638f), new(0.175f, 1.637f), new(0.225f, 1.624f), new(0.258f, 1.604f)]);
    }

    /// <summary>A cap that lies on the hair; the profile lists height on the skull and thickness.</summary>
    void Cap(Shape s, int around, params Vector2[] profile)
    {
        s.Held = "Head";
        s.Rings((turn, t) =>
        {
            var i = Math.Clamp((int)t, 0, profile.Length - 2);
            var p = Vector2.Lerp(profile[i], profile[i + 1], t - i);
            return Over(turn, p.X, p.Y);
        }, Corners(s, profile.Length), around);
    }

    void HatSkull(Shape s)
    {
        // The thickness falls from 0.0215 to 0.0190 between 1.628 and 1.629, which leaves a step
        // above the band.
        Cap(s, 28, new(1.612f, 0.012f), new(1.613f, 0.0205f), new(1.628f, 0.0215f), new(1.629f, 0.0190f), new(1.648f, 0.0200f), new(1.668f, 0.0205f), new(1.688f, 0.0200f), new(1.705f, 0.0190f), new(Crown, 0.0185f));
        Ball(s, new(0, 1.726f, 0.004f), new(0.013f), 10);
    }

    /// <summary>
    /// The height first goes down to 1.598 and then up, while the thickness grows to 0.039: that
    /// makes the brim, and 0.022 at 1.634 the crease above it.
    /// </summary>
    void HatFelt(Shape s) =>
        Cap(s, 28, new(1.606f, 0.014f), new(1.598f, 0.031f), new(1.611f, 0.039f), new(1.629f, 0.035f), new(1.634f, 0.022f), new(1.655f, 0.025f), new(1.675f, 0.027f), new(1.695f, 0.028f), new(Crown, 0.028f));

    void Scarf(Shape s)
    {
        // A cloth over all the hair, tied at the nape
        s.Held = "Head";
        // The same surface as HairCap with 0.019 in place of 0.014, so the cloth lies up to 0.005
        // above the hair.
        s.Rings(Hair(0.019f), s.Light ? [0, 0.08f, 0.3f, 0.6f, 1] : [0, 0.03f, 0.09f, 0.17f, 0.26f, 0.36f, 0.46f, 0.56f, 0.67f, 0.78f, 0.89f, 1], 40);
        Ball(s, new(0, 1.56f, -0.085f), new(0.085f, 0.075f, 0.055f), 12);
    }

    void ScarfKnot(Shape s)
    {
        Ball(s, new(0, 1.500f, -0.128f), new(0.026f, 0.018f, 0.018f), 10);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
            s.Rings((turn, t) =>
            {
                var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
                var wide = 0.010f + 0.016f * t;
                // Here x moves the middle of the end but not the way round it, since rings turned
                // the other way would face inwards.
                return new Vector3(x * (0.008f + 0.030f * t) + wide * sin, 1.497f - 0.085f * t, -0.132f - 0.012f * t - 0.004f * cos);
            }, s.Steps(0, 1, 3), 8);
    }

    void TigerHat(Shape s)
    {
        Cap(s, 28, new(1.585f, 0.012f), new(1.586f, 0.020f), new(1.610f, 0.0215f), new(1.640f, 0.0225f), new(1.665f, 0.023f), new(1.690f, 0.022f), new(Crown, 0.021f));
        // Counted after the cap, which goes all round, so that just the ear is copied.
        var ear = s.Count;
        Ball(s, new(0.080f, 1.726f, 0.018f), new(0.032f, 0.036f, 0.015f), 12);
        s.Mirror(ear);
    }

    void TigerHatTrim(Shape s)
    {
        // The band, the inner ears, eyes, nose and whiskers
        Cap(s, 28, new(1.584f, 0.0205f), new(1.588f, 0.0265f), new(1.597f, 0.0265f), new(1.601f, 0.0215f));
        // The band comes before this count and the nose after Mirror, as neither needs a copy on
        // the other side.
        var half = s.Count;
        // Its front at z = 0.036 stands 0.003 before that of the ear in TigerHat.
        Ball(s, new(0.080f, 1.726f, 0.030f), new(0.019f, 0.023f, 0.006f), 10);
        // Finds the cloth as seen from the front. 0.0215 outside the skull is just under the 0.022
        // to 0.023 of TigerHat there, so eyes and nose sit about half sunk in it.
        Vector3 On(float x, float y) => new(x, y, Leave(p => figure.Head(p) - 0.0215f, new(x, y, 0), Vector3.UnitZ, 0.2f));
        Ball(s, On(0.040f, 1.658f), new(0.013f, 0.013f, 0.006f), 10);
        s.Solid(m => m.Tube(On(0.020f, 1.629f), On(0.056f, 1.638f), 0.0032f, 0.002f, default, default, 5));
        s.Mirror(half);
        Ball(s, On(0, 1.637f), new(0.012f, 0.009f, 0.006f), 10);
    }
}
