/*
 * Shapes old tyres in a Sculpture: five ready scenes, listed in All under their ids, and Wheel,
 * Tyre and Rim, which take sizes and serve as building parts. The scenes place each tyre with
 * s.At, whose frame lasts as long as its using, and leave the shaping to Tyre. Tyre and Rim set
 * s.Skin and do not put it back, so a scene has to choose the skin for its next part after them.
 */
namespace Reedhaven.Workshop;

/// <summary>Tyres, on their wheels and off them.</summary>
static class Tyres
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.tyre-single", Lying),
        ("apoc.tyres-pair",  Pair),
        ("apoc.tyre-stack",  Stack),
        ("apoc.tyre-pile",   Pile),
        ("fab.SM_Wheel",     Torn),
    ];

    /// <summary>Level on top: people sit on it.</summary>
    static void Lying(Sculpture s)
    {
        using (s.At(0, 0.12f, 0)) Tyre(s, 0.33f, 0.22f, false);
        // Twelve lugs, 30 degrees apart, go round once. At 0.332 they stand just proud of the 0.33
        // tread.
        for (var i = 0; i < 12; i++) using (s.Turned(30 * i)) s.Box(0, 0.12f, 0.332f, 0.045f, 0.13f, 0.012f, Faces.Back, 0.004f);
        s.Skin = Ruined.Felt("#a98f66");
        // A little wider than the hole, 0.6 * 0.33 = 0.198, so the edge vanishes in the tyre.
        s.Disc(0.21f, 0.07f, 10);
    }

    static void Pair(Sculpture s)
    {
        using (s.At(-0.32f, 0.1f, 0.06f)) Tyre(s, 0.33f, 0.2f, false);
        // At 34 degrees the low edge drops 0.33 * sin 34° = 0.18 from the centre at 0.22, close to
        // the ground; the other edge lies over the first tyre.
        using (s.At(0.26f, 0.22f, -0.06f, new(0, 12, -34))) Tyre(s, 0.33f, 0.17f);
        using (s.At(-0.28f, 0, 0.02f)) Scrub.Tuft(s, 8, 0.34f, 0.2f, "#b8a26a");
    }

    static void Stack(Sculpture s)
    {
        // The height comes first in each entry. Steps of 0.22 to 0.24 leave room for tyres 0.21
        // wide.
        foreach (var (y, x, z, r, lean) in ((float, float, float, float, float)[])[(0.1f, 0, 0, 0.33f, 0), (0.32f, 0.02f, -0.02f, 0.32f, 1), (0.54f, -0.02f, 0.02f, 0.31f, -1), (0.78f, 0.06f, -0.03f, 0.33f, 6)])
            using (s.At(x, y, z, new(0, 0, -lean))) Tyre(s, r, 0.21f, false);
        s.Skin = Ruined.Painted("#cfc6ae");
        // Shares the second tyre's place and Tyre's 14 sides: with another count the flats of a
        // ring only 0.003 wider would sink into the tread.
        using (s.At(0.02f, 0.32f, -0.02f)) s.Turn(14, (0.323f, -0.05f), (0.323f, 0.05f));
        s.Skin = Ruined.Wood("#8f7a5c");
        s.Rod(new(-0.06f, 0.05f, 0.05f), new(0.05f, 0.99f, 0), 0.022f, 5, true);
    }

    static void Pile(Sculpture s)
    {
        foreach (var (x, y, z, turn, r) in ((float, float, float, Vector3, float)[])
            [(-0.6f, 0.04f, 0.2f, new(4, 0, 6), 0.33f), (0.05f, 0.08f, 0.28f, new(-5, 0, 3), 0.34f), (0.62f, 0.06f, 0.18f, new(3, 0, -8), 0.32f),
                (-0.3f, 0.08f, -0.32f, new(6, 0, 2), 0.33f), (0.4f, 0.1f, -0.3f, new(-8, 0, -6), 0.31f),
             (-0.28f, 0.33f, 0.05f, new(12, 0, 14), 0.33f), (0.32f, 0.34f, 0.05f, new(-9, 0, -16), 0.34f)])
            using (s.At(x, y, z, turn)) Tyre(s, r, 0.2f, false);
        // A lorry's among them, and two on edge
        using (s.At(0.02f, 0.45f, 0.2f, new(62, 10, 0))) Tyre(s, 0.43f, 0.26f, false);
        using (s.At(-0.75f, 0.3f, -0.3f, new(0, 30, 78))) Tyre(s, 0.31f, 0.19f);
        s.Skin = Ruined.Wood("#8f7a5c");
        s.Rod(new(0.5f, 0.2f, 0.05f), new(0.6f, 0.92f, 0), 0.018f, 5);
        s.Skin = Ruined.Soft("#a3443a");
        s.Surface(3, 3, static (u, v) => new(0.6f + 0.28f * u, 0.9f - 0.2f * v - 0.08f * u, 0.05f * MathF.Sin(u * 6 + v * 2)), true);
    }

    /// <summary>A tyre torn half off its cream rim, the hub cap lying in it.</summary>
    static void Torn(Sculpture s)
    {
        using (s.At(0.015f, 0.1f, 0, new(0, 0, 3))) Tyre(s, 0.32f, 0.19f, false);
        s.Skin = Ruined.Painted("#cbbf9f");
        using (s.At(-0.02f, 0.11f, 0, new(0, 0, -9)))
        {
            s.Turn(12, (0.2f, -0.1f), (0.215f, 0.08f), (0.19f, 0.08f), (0.17f, 0.02f), (0.1f, 0.04f), (0.06f, 0.07f), (0.001f, 0.075f));
            s.Skin = Ruined.Dark;
            // Inside the rim's frame, so the holes tilt with it; 0.034 is just above its slope
            // there, about 0.03.
            for (var i = 0; i < 5; i++) using (s.Turned(72 * i)) using (s.At(0, 0.034f, 0.135f, new(14, 0, 0))) s.Disc(0.028f, 0, 7);
        }
        s.Skin = Ruined.Iron("#a5a29a");
        using (s.At(0.08f, 0.17f, -0.08f, new(12, 0, -15))) s.Turn(10, (0.09f, 0), (0.07f, 0.025f), (0.001f, 0.035f));
    }

    /// <summary>A wheel on its axle. Without air the tyre spreads and the rim comes down into it.</summary>
    public static void Wheel(Sculpture s, float x, float z, float radius, bool flat = false, float wide = 0.2f)
    {
        // Turns the good side outward on either side of the car. At x = 0 the sign is 0 and the
        // wheel would lie flat.
        var side = MathF.Sign(x);
        var since = s.VertexCount;
        using (s.At(x, radius * (flat ? 0.78f : 1), z, new(0, 0, -90 * side))) Tyre(s, radius, wide);
        if (!flat) return;
        // Read after the using has ended, so this is the caller's ground and not the hub.
        var floor = s.Frame.Point(default).Y;
        // Only vertices added since the count was taken move. Those below ground are lifted to it
        // and spread along X: 0.1 from the middle becomes 0.135.
        s.Warp(since, p => p.Y < floor + 0.004f ? new(p.X + (p.X - s.Frame.Point(new(x, 0, z)).X) * 0.35f, floor + 0.004f, p.Z) : p);
    }

    /// <summary>A tyre with its rim, lying around the vertical axis, its good side up.</summary>
    public static void Tyre(Sculpture s, float radius, float wide, bool rim = true)
    {
        s.Skin = Ruined.Rubber;
        s.Turn(14, (radius * 0.62f, -wide / 2), (radius * 0.95f, -wide / 2), (radius, -wide * 0.32f), (radius, wide * 0.32f),
            (radius * 0.95f, wide / 2), (radius * 0.62f, wide / 2));
        // Without a rim the hole needs an inner wall, running back down from where the outline
        // ended.
        if (rim) Rim(s, radius, wide);
        else s.Turn(10, (radius * 0.62f, wide / 2), (radius * 0.6f, -wide / 2));
    }

    /// <summary>The steel disc of a wheel for a tyre of that radius.</summary>
    public static void Rim(Sculpture s, float radius, float wide)
    {
        s.Skin = Ruined.Iron("#7d7a74");
        // Only the outer face is shaped. Its edge at 0.64 tucks under the tyre, whose hole begins
        // at 0.62.
        s.Turn(10, (radius * 0.64f, wide * 0.48f), (radius * 0.56f, wide * 0.42f), (radius * 0.50f, wide * 0.16f), (radius * 0.24f, wide * 0.24f),
            (radius * 0.16f, wide * 0.34f), (0.001f, wide * 0.36f));
    }
}
