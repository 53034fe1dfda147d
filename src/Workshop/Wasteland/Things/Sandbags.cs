/*
 * Builds sandbag walls and shelters from one bag shape, placed again and again in the frame the
 * Sculpture currently holds. The table pairs ids with builders; a builder lays straight runs
 * through Wall or works out its own placing, then adds loose bags, boards and props. Bag sets no
 * skin, so a caller must choose one first, usually with Cloth. Frames opened with using close in
 * reverse order, which keeps a nested offset inside its turn.
 */
namespace Reedhaven.Workshop;

/// <summary>Walls of filled bags, laid like bricks; every layer is a little out of line.</summary>
static class Sandbags
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.sandbag-stack",             Stack),
        ("td.TD_Bags_03",                  LowRow),
        ("td.TD_Bags_04",                  Notched),
        ("td.TD_Sandbag_Emplacement",      HalfRing),
        ("td.TD_Sandbag_Emplacement_Cube", Square),
        ("apoc.roadblock@sandbag-nest",    Nest),
    ];

    /// <summary>
    /// Both steps are smaller than a default bag, 0.18 high and 0.6 long, so layers sink 0.03 into
    /// each other and neighbours overlap by 0.04.
    /// </summary>
    const float Rise = 0.15f, Each = 0.56f;

    /// <summary>A filled bag lying in x.</summary>
    public static void Bag(Sculpture s, float length = 0.6f, float fat = 1)
    {
        // Drawn once outside the lambda, so all points of one bag share the same ripple.
        var seed = s.Chance(0, 9);
        s.Surface(fat > 1 ? 9 : 6, fat > 1 ? 7 : 4, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            // Points stand close where the ends grow round.
            v = 0.5f - 0.5f * MathF.Cos(v * MathF.PI);
            // The girth is 1 at mid-length and 0 at both ends, which closes the bag. Max keeps
            // rounding from handing Pow a negative base, which would give NaN.
            var e = MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(2 * v - 1), 4)), 0.4f);
            // Height runs from 0 to 0.18 times fat, so the bag rests on its origin instead of
            // being centred on it.
            return new(length * (v - 0.5f), fat * (0.09f + 0.09f * sin * e), -fat * 0.165f * cos * e * (1 + 0.05f * MathF.Sin(v * 9 + seed)));
        });
    }

    /// <summary>
    /// Draws afresh on each call; call it once per bag to get mixed colours along a wall.
    /// </summary>
    static Skin Cloth(Sculpture s) => Ruined.Soft(s.Chance() switch { < 0.5f => "#a3926c", < 0.8f => "#96865f", _ => "#a99c7c" });

    /// <summary>A straight run along x from the origin; the layers end where a top line says.</summary>
    public static void Wall(Sculpture s, float length, Func<float, int> layers)
    {
        // Nine rows are the ceiling, whatever layers returns. Even rows start at x 0.28 and odd
        // ones at 0.56, so joints are staggered: a length of 2.1 gives four bags, then three.
        for (var row = 0; row < 9; row++)
            for (var x = Each / 2 * (1 + (row & 1)); x < length - 0.1f; x += Each)
            {
                // The top line is asked at the bag's centre as a fraction of the length, so a step
                // in it takes effect at whole bags.
                if (row >= layers(x / length)) continue;
                s.Skin = Cloth(s);
                using (s.At(x, row * Rise, s.Chance(-0.03f, 0.03f), new(0, s.Chance(-7, 7), s.Chance(-3, 3)))) Bag(s);
            }
    }

    /// <summary>A straight run of even height, its middle at the origin.</summary>
    public static void Wall(Sculpture s, float length, int layers)
    {
        using (s.At(-length / 2, 0, 0)) Wall(s, length, _ => layers);
    }

    static void Loose(Sculpture s, float x, float z, float turn)
    {
        s.Skin = Cloth(s);
        using (s.At(x, -0.01f, z, new(0, turn, 0))) Bag(s);
    }

    static void Stack(Sculpture s)
    {
        // Even rows have centres at fractions 0.13, 0.40, 0.67 and 0.93, giving 3, 5, 5 and 2
        // layers.
        using (s.At(-1.05f, 0, 0.1f)) Wall(s, 2.1f, static t => t < 0.25f ? 3 : t < 0.8f ? 5 : 2);
        Loose(s, 0.65f, -0.22f, 40);
        // One has burst and runs out.
        using (s.At(0.1f, 0, -0.18f)) Heaps.Mound(s, 0.3f, 0.16f, 0.2f, "#b39c6c");
        s.Skin = Ruined.Wood();
        // The fifth layer tops out at 4 * 0.15 + 0.18 = 0.78, which is where the board lies.
        using (s.At(-0.1f, 0.78f, 0.08f, new(0, 5, 2))) s.Box(0, 0, 0, 1.3f, 0.04f, 0.2f);
    }

    static void LowRow(Sculpture s)
    {
        for (var i = 0; i < 7; i++)
        {
            s.Skin = i == 4 ? Ruined.Soft("#6f8894") : Cloth(s);
            var top = i > 3;
            // Four bags lie on the ground and three on top. At this fatness a bag is 0.315 high,
            // so offsets of 0.3 and 0.25 press the upper ones in. The turn of 60 to 120 degrees
            // lays them across the row.
            using (s.At(top ? -0.6f + 0.62f * (i - 4) : -0.72f + 0.5f * i, top ? 0.3f - 0.05f * (i % 2) : 0, s.Chance(-0.04f, 0.04f), new(0, s.Chance(60, 120), s.Chance(-5, 5))))
                Bag(s, 0.85f, 1.75f);
        }
        using (s.At(0.2f, 0.1f, -0.35f)) Scrub.Tuft(s, 8, 0.35f, 0.25f, "#b8a26a");
    }

    static void Notched(Sculpture s)
    {
        using (s.At(-1.15f, 0, 0.1f)) Wall(s, 2.2f, static t => t < 0.38f ? 6 : t < 0.6f ? 4 : t < 0.82f ? 6 : 2);
        Loose(s, 0.95f, -0.25f, 30);
        Loose(s, 0.6f, -0.32f, -20);
        s.Skin = Ruined.Wood("#8f7a5c");
        // Four layers reach 0.63 in the notch, so this board rests just above them, between the
        // six-layer shoulders.
        s.Box(-0.05f, 0.66f, 0.1f, 0.62f, 0.035f, 0.4f);
        using (s.At(-0.05f, 0.68f, 0.1f, new(0, 30, 0))) Supplies.Tin(s, "#a3594a");
    }

    static void HalfRing(Sculpture s)
    {
        // The gap widens upwards: bags 5 and 6 are missing from the third row on, 4 and 7 from the
        // sixth.
        for (var row = 0; row < 7; row++)
            for (var i = 0; i < 9; i++)
            {
                // Broken through in one place
                if (i is 5 or 6 && row > 1 || i is 4 or 7 && row > 4) continue;
                // Steps are 20 degrees; odd rows shift by half a step. Even rows run from -90 to
                // 70, odd ones from -80 to 80.
                var a = (-90 + 180 * (i + 0.5f * (row & 1)) / 9f) * Maths.Radians;
                if (a > 1.55f) continue;
                s.Skin = Cloth(s);
                // The centres follow an ellipse, 1.75 in x and 2.3 in z. The yaw comes from its
                // tangent, so change the radii in both places; at a = 0 the bag lies along x.
                using (s.At(1.75f * MathF.Sin(a), row * Rise, 1.1f - 2.3f * MathF.Cos(a), new(0, MathF.Atan2(2.3f * MathF.Sin(a), 1.75f * MathF.Cos(a)) / -Maths.Radians, s.Chance(-3, 3))))
                    Bag(s, 0.72f);
            }
        Loose(s, 0.75f, -0.35f, 70);
        Loose(s, 1.0f, 0.05f, 20);
        s.Skin = Ruined.Wood();
        using (s.At(-0.6f, 1.0f, -0.75f, new(0, -14, 0))) s.Box(0, 0.06f, 0, 1.3f, 0.04f, 0.24f);
        s.Block(-0.3f, 0.38f, 0.35f, 0.34f, 0.04f, 0.34f, Faces.None);
        // Three legs lean inwards, 30 percent of the way to the seat's centre: x -0.42 at the
        // floor becomes -0.384 at the top.
        foreach (var (x, z) in ((float, float)[])[(-0.42f, 0.23f), (-0.18f, 0.23f), (-0.3f, 0.47f)])
            s.Beam(new(x, 0, z), new(Maths.Lerp(x, -0.3f, 0.3f), 0.4f, Maths.Lerp(z, 0.35f, 0.3f)), 0.04f, 0.04f);
        using (s.At(-1.5f, 0, -0.6f)) Heaps.Mound(s, 0.45f, 0.7f, 0.45f, "#a98f66");
    }

    static void Square(Sculpture s)
    {
        // The turn must enclose the offset, so that each wall starts at its own corner. The first
        // wall ends at x 0.45 instead of 1.2, which leaves the entrance.
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
            using (s.At(-1.3f, 0, -1.25f))
                // The entrance is at one corner; one wall is lower than the rest.
                Wall(s, k == 0 ? 1.75f : 2.5f, k == 2 ? static _ => 4 : static _ => 6);
        s.Skin = Ruined.Wood("#75634b");
        foreach (var (x, z) in ((float, float)[])[(-1.3f, -1.3f), (-1.3f, 1.3f), (1.3f, 1.3f), (0.6f, -1.35f)]) s.Rod(new(x, 0, z), new(x, 1.26f, z), 0.09f, 7, true);
        s.Skin = Ruined.Sheet("#8a6a55");
        using (s.At(-0.4f, 0.98f, 0.35f, new(-6, 8, 20))) s.Box(0, 0, 0, 1.6f, 0.03f, 1.7f, Faces.None, 0);
    }

    static void Nest(Sculpture s)
    {
        // Walls are described for +x and mirrored for the other side, so the fraction t grows
        // outwards from the gap on both.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.In(Matrix4x4.Scale(new Vector3(side, 1, 1))))
            {
                using (s.At(0.85f, 0, -0.7f)) Wall(s, 2.2f, side < 0 ? static t => t < 0.3f ? 4 : 7 : static t => t > 0.6f ? 6 : 4);
                using (s.At(2.95f, 0, 0.95f, new(0, 90, 0))) Wall(s, 1.7f, static t => t < 0.4f ? 3 : 5);
            }
        // A striped beam hangs across the gap by one end.
        s.Skin = Ruined.Painted("#d3cdbb");
        using (s.At(0, 0.6f, -0.72f, new(0, 0, 14)))
        {
            s.Box(0, 0, 0, 1.9f, 0.11f, 0.07f);
            s.Skin = Ruined.Painted("#a8483a");
            // The stripes are 0.004 thicker than the beam, so their faces stand clear of its own.
            for (var i = 0; i < 4; i++) s.Box(-0.72f + 0.48f * i, 0, 0, 0.22f, 0.114f, 0.074f, Faces.None, 0);
        }
        using (s.At(-2.75f, 0, -0.75f)) Drums.Drum(s, "#8e4a3c", open: true);
        s.Skin = Ruined.Iron();
        s.Tube([new(1.2f, 0.55f, -0.9f), new(1.2f, 1.15f, -0.9f), new(1.2f, 1.2f, -1.02f)], 0.014f, 4);
        // The lantern's handle peaks 0.27 above its base: 0.93 + 0.27 = 1.2, the end of the hook.
        Supplies.Lantern(s, new(1.2f, 0.93f, -1.02f));
    }
}
