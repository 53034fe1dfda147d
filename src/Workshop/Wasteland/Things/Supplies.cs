/*
 * Builds abandoned supplies: containers, luggage, sacks and a canvas shelter. The table pairs ids
 * with builders, and these compose small shared props with pieces from Crates, Drums, Heaps and
 * Sandbags. A builder opens a local frame, sets the skin, then adds shapes; the shared props
 * choose their own skins, so set the skin again before drawing anything after them. Positions are
 * written by hand to match the surfaces underneath, so a change of one height usually means moving
 * what stands on it.
 */
namespace Reedhaven.Workshop;

/// <summary>What somebody packed and left behind.</summary>
static class Supplies
{
    /// <summary>
    /// The can takes a colour and so needs a lambda; the other builders already have the right
    /// signature.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.jerry-can",    s => Can(s, "#66705a")),
        ("td.TD_Supplies_01", Chests),
        ("td.TD_Supplies_02", Sacks),
        ("td.TD_Supplies_03", GreenBoxes),
        ("td.TD_Supplies_04", Load),
        ("td.TD_Supplies_05", Bottles),
        ("td.TD_Supplies_06", Shelter),
        ("td.TD_Bags_01",     TravelBags),
        ("td.TD_Bags_02",     Rucksack),
    ];

    /// <summary>A flat can with three handles and a cross pressed into its sides.</summary>
    public static void Can(Sculpture s, string paint)
    {
        s.Skin = Ruined.Painted(paint);
        // Marks where this can's vertices begin, so the dent leaves earlier shapes in the same
        // sculpture alone.
        var since = s.VertexCount;
        s.Block(0, 0, 0, 0.34f, 0.4f, 0.16f, Faces.None, 0.035f);
        // The crosses sit at 0.083, just beyond the can's half depth of 0.08, so they show on both
        // broad sides.
        foreach (var z in (ReadOnlySpan<float>)[-0.083f, 0.083f])
        {
            s.Beam(new(-0.11f, 0.07f, z), new(0.11f, 0.33f, z), 0.03f, 0.012f, Vector3.UnitZ);
            s.Beam(new(0.11f, 0.07f, z), new(-0.11f, 0.33f, z), 0.03f, 0.012f, Vector3.UnitZ);
        }
        // Comes before the handles and cap are added, so it bends the body and crosses but leaves
        // those straight.
        s.Dent(since, new(0.17f, 0.2f, 0), 0.16f, new(-0.035f, 0, 0));
        // The ends start at 0.39, slightly inside the can's top at 0.4, so no gap shows.
        foreach (var z in (ReadOnlySpan<float>)[-0.05f, 0, 0.05f]) s.Tube([new(-0.05f, 0.39f, z), new(-0.04f, 0.455f, z), new(0.09f, 0.455f, z), new(0.1f, 0.39f, z)], 0.011f, 4);
        s.Skin = Ruined.Iron();
        using (s.At(-0.12f, 0.39f, 0, new(0, 0, 18))) s.Turn(8, (0.035f, 0), (0.035f, 0.05f), (0.045f, 0.05f), (0.04f, 0.08f), (0.001f, 0.08f));
    }

    public static void Tin(Sculpture s, string paint)
    {
        s.Skin = Ruined.Painted(paint);
        // The profile is pairs of radius and height. The last radius is almost 0, which closes the
        // lid, and its height is 0.005 below the rim.
        s.Turn(8, (0.045f, 0), (0.045f, 0.12f), (0.038f, 0.12f), (0.001f, 0.115f));
    }

    public static void Bottle(Sculpture s, string glass, bool whole = true)
    {
        s.Skin = Ruined.Plastic(glass);
        // A whole bottle narrows to a neck and closes at the top. A broken one stops at 0.15 and
        // folds back down inside to 0.1, which leaves it open with an inner wall.
        if (whole) s.Turn(7, (0.04f, 0), (0.04f, 0.16f), (0.016f, 0.22f), (0.016f, 0.28f), (0.001f, 0.28f));
        else s.Turn(7, (0.04f, 0), (0.04f, 0.15f), (0.03f, 0.1f));
    }

    /// <summary>A storm lantern that hangs from a place.</summary>
    public static void Lantern(Sculpture s, Vector3 at)
    {
        // The position is the base, not the hanging point. To hang it from a hook, pass a height
        // 0.27 below the hook. The frame stays open until the method ends.
        using var _ = s.At(at.X, at.Y, at.Z);
        s.Skin = Ruined.Painted("#8e4a3c");
        s.Turn(8, (0.065f, 0), (0.07f, 0.05f), (0.04f, 0.06f));
        s.Turn(8, (0.05f, 0.17f), (0.055f, 0.19f), (0.03f, 0.22f), (0.001f, 0.23f));
        s.Skin = Ruined.Lamp("#e4d9b8");
        // The glass fills the space between the base, which ends at 0.06, and the cap, which
        // begins at 0.17. Move the three profiles together.
        s.Turn(8, (0.035f, 0.06f), (0.05f, 0.11f), (0.035f, 0.17f));
        s.Skin = Ruined.Iron();
        s.Tube([new(-0.07f, 0.04f, 0), new(-0.075f, 0.17f, 0), new(0, 0.27f, 0), new(0.075f, 0.17f, 0), new(0.07f, 0.04f, 0)], 0.01f, 3);
    }

    public static void Sack(Sculpture s, float high, string colour)
    {
        // Drawn once per sack, so the folds line up from bottom to top.
        var seed = s.Chance(0, 9);
        s.Skin = Ruined.Soft(colour);
        // The neck is a narrow band, v from 0.75 to 0.85. Six even steps put one ring in it, at
        // 5/6; a count whose rings miss the band would lose the tie.
        s.Surface(9, 6, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
            // Full below, tied at the neck, two ears above
            var r = v < 0.75f ? 0.2f * MathF.Pow(MathF.Sin(MathF.PI * (0.14f + 0.62f * v / 0.75f * 1.15f)), 0.5f) : v < 0.85f ? 0.05f : 0.09f;
            // Four whole waves go round the sack, so the ripple meets itself where u passes from 1
            // to 0. A fractional count would leave a step at the seam.
            r *= 1 + 0.07f * MathF.Sin(u * MathF.Tau * 4 + seed);
            return new(cos * r * 1.12f, high * v, sin * r);
        });
    }

    static void Chests(Sculpture s)
    {
        using (s.At(-0.3f, 0, 0.05f, new(0, 6, 0)))
        {
            // A tin trunk with a round lid, open by a hand
            s.Skin = Ruined.Painted("#93a58c");
            s.Block(0, 0, 0, 0.54f, 0.36f, 0.72f, Faces.Bottom, 0.015f);
            // The origin is moved to the hinge on the trunk's right edge and the lid is drawn from
            // there towards -x. The -13 degrees therefore lift the far edge, about 0.12 over the
            // lid's width of 0.54.
            using (s.At(0.27f, 0.37f, 0, new(0, 0, -13)))
            {
                // u sweeps half a turn from the hinge to the far edge, and v runs along the
                // trunk's length.
                s.Surface(6, 1, static (u, v) => { var a = MathF.PI * u; return new(-0.27f + 0.27f * MathF.Cos(a), 0.02f + 0.16f * MathF.Sin(a), 0.36f * (2 * v - 1)); }, true);
                // The end pieces use the same arch, with v scaling it from the centre out to the
                // rim. Change both formulas together or the ends will part from the lid.
                foreach (var z in (ReadOnlySpan<float>)[-0.36f, 0.36f])
                    s.Surface(6, 1, (u, v) => { var a = MathF.PI * u; return new(-0.27f + 0.27f * v * MathF.Cos(a), 0.02f + 0.16f * v * MathF.Sin(a), z); }, true);
            }
            s.Skin = Ruined.Iron("#b5a468");
            foreach (var z in (ReadOnlySpan<float>)[-0.2f, 0.2f]) s.Box(-0.275f, 0.3f, z, 0.02f, 0.12f, 0.06f);
        }
        using (s.At(0.32f, 0, 0, new(0, -8, 0)))
        {
            s.Skin = Ruined.Wood("#7d6348");
            s.Block(0, 0, 0, 0.5f, 0.33f, 0.8f, Faces.Bottom, 0.02f);
            s.Box(0, 0.35f, 0, 0.54f, 0.04f, 0.84f, Faces.None, 0.012f);
            // The chest's lid tops out at 0.35 + 0.02 = 0.37, the height used for the can and the
            // folded cloth.
            using (s.At(0, 0.37f, 0.12f, new(0, 70, 0))) Can(s, "#8e4a3c");
            s.Skin = Ruined.Soft("#6f8894");
            // The upper fold is 0.04 narrower and starts exactly where the lower one ends.
            for (var i = 0; i < 2; i++) s.Block(0, 0.37f + 0.05f * i, -0.22f, 0.4f - 0.04f * i, 0.05f, 0.28f, Faces.Bottom, 0.02f);
        }
    }

    static void Sacks(Sculpture s)
    {
        using (s.At(-0.25f, 0, 0.15f, new(0, 10, 0))) Crates.Crate(s, 0.8f, 0.66f, 0.7f, "#8f7a58", 3);
        // Each entry gives place, sideways lean and colour. Sacks with z below -0.1, here the
        // second and third, also tip by 12 degrees about x.
        foreach (var (x, z, lean, colour) in ((float, float, float, string)[])[(0.38f, 0.05f, 14, "#b3a27c"), (0.1f, -0.38f, -12, "#a08c66"), (0.6f, -0.32f, 0, "#b9a98a")])
            using (s.At(x, 0, z, new(z < -0.1f ? 12 : 0, 0, lean))) Sack(s, 0.66f, colour);
        // Grain that trickled out
        using (s.At(0.38f, 0, -0.5f)) Heaps.Mound(s, 0.28f, 0.16f, 0.07f, "#b8a26a");
        s.Skin = Ruined.Wood();
        s.Rod(new(-0.72f, 0.05f, -0.15f), new(-0.62f, 0.98f, 0), 0.02f, 5);
        s.Skin = Ruined.Iron();
        using (s.At(-0.72f, 0.02f, -0.17f, new(8, 10, -6))) s.Box(0, 0.13f, 0, 0.2f, 0.27f, 0.02f);
        s.Skin = Ruined.Painted("#d3cdbb");
        // The profile climbs the outside, crosses the rim and goes down again inside, so the cup
        // looks hollow from above.
        using (s.At(-0.3f, 0.69f, 0.05f)) s.Turn(8, (0.04f, 0), (0.045f, 0.09f), (0.04f, 0.09f), (0.035f, 0.02f));
    }

    static void GreenBoxes(Sculpture s)
    {
        // Shifts the whole group, including the net and lantern, because this frame lasts until
        // the method ends.
        using var _ = s.At(0, 0, 0.24f);
        using (s.At(0.15f, 0, -0.66f, new(0, 8, 0)))
        {
            s.Skin = Ruined.Painted("#616b52");
            s.Block(0, 0, 0, 0.84f, 0.4f, 0.44f, Faces.Bottom, 0.015f);
            s.Skin = Ruined.Soft("#b8a26a");
            s.Tube([new(-0.14f, 0.26f, -0.23f), new(-0.1f, 0.18f, -0.27f), new(0.1f, 0.18f, -0.27f), new(0.14f, 0.26f, -0.23f)], 0.016f, 4);
        }
        // i % 2 picks the side and i / 2 the layer. The division is of integers and happens first,
        // so boxes 0 and 1 get height 0 and boxes 2 and 3 get 0.48, just above a lid's top at
        // 0.475.
        for (var i = 0; i < 4; i++)
            using (s.At(i % 2 == 0 ? -0.45f : 0.44f, i / 2 * 0.48f, i / 2 * 0.06f, new(0, s.Chance(-4, 4), 0)))
            {
                s.Skin = Ruined.Painted(i == 2 ? "#66705a" : "#5a6450");
                s.Block(0, 0, 0, 0.84f, 0.44f, 0.7f, Faces.Bottom, 0.015f);
                // The last box has no lid; a sheet of felt lies inset at its top instead.
                if (i == 3) { s.Skin = Ruined.Felt("#a98f66"); s.Box(0, 0.445f, 0, 0.74f, 0.015f, 0.6f, Faces.Bottom, 0); }
                else s.Box(0, 0.45f, 0, 0.88f, 0.05f, 0.74f, Faces.Bottom, 0.012f);
                // Numbers run from 4 to 7. The depth of -0.353 puts the paint 0.003 in front of
                // the box's face at -0.35.
                Letters.Write(s, (i + 4).ToString(), -0.22f, 0.22f, -0.353f, 0.22f, "#c9a659");
            }
        // The net has slipped off one end.
        s.Skin = Ruined.Soft("#8a8560");
        for (var i = 0; i < 5; i++)
        {
            // Strands step along x, and their front ends rise from 0.25 to 0.49, which makes the
            // net's edge slant. The three strands below cross them.
            var x = -0.85f + 0.26f * i;
            s.Tube([new(x - 0.05f, 0.25f + 0.06f * i, -0.42f), new(x, 0.99f, -0.37f), new(x + 0.05f, 1.0f, 0.3f), new(x + 0.02f, 0.5f, 0.47f)], 0.016f, 3);
        }
        for (var i = 0; i < 3; i++)
            s.Tube([new(-0.92f, 0.7f, -0.3f + 0.25f * i), new(-0.86f, 1.0f, -0.3f + 0.25f * i), new(0.2f, 1.01f, -0.28f + 0.25f * i), new(0.4f, 0.96f, -0.3f + 0.26f * i)], 0.016f, 3);
        // The base is at the height of the net's strands, about 1.0, so here the lantern stands
        // instead of hanging.
        Lantern(s, new(-0.4f, 1.0f, 0.05f));
    }

    static void Load(Sculpture s)
    {
        using (s.At(-0.35f, 0, 0)) Crates.Pallet(s);
        // The height of 0.13 sets this drum on the pallet; the crate below uses the same number.
        using (s.At(-0.65f, 0.13f, 0.1f)) Drums.Drum(s, "#b08a4a");
        // The rope has burst, one drum lies against the crate.
        using (s.At(0.62f, 0.27f, -0.42f, new(0, 24, 82))) Drums.Drum(s, "#6f8894", dents: 4);
        using (s.At(0.02f, 0.13f, 0.15f, new(0, 7, 0))) Crates.Crate(s, 0.66f, 0.6f, 0.66f, "#9a8a70", 3);
        s.Skin = Ruined.Soft("#78795a");
        s.Rod(new(-0.1f, 0.9f, 0.42f), new(0.25f, 0.88f, -0.25f), 0.14f, 9, true);
        s.Skin = Ruined.Soft("#b8a26a");
        // The rope starts beside the standing drum, crosses the load and ends at 0.03, close to
        // the ground.
        s.Tube([new(-0.95f, 0.6f, -0.1f), new(-0.65f, 0.62f, -0.22f), new(-0.2f, 0.5f, -0.3f), new(0.05f, 0.2f, -0.5f), new(0.2f, 0.03f, -0.75f)], 0.02f, 4);
        s.Skin = Ruined.Painted("#93a58c");
        using (s.At(0.85f, 0, 0.4f))
        {
            s.Turn(9, (0.13f, 0), (0.14f, 0.1f), (0.14f, 0.4f), (0.05f, 0.5f), (0.03f, 0.55f), (0.001f, 0.56f));
            s.Skin = Ruined.Iron();
            s.Hoop(0.12f, 0.58f, 0.015f, 9, 4);
        }
    }

    static void Bottles(Sculpture s)
    {
        // Tipped forwards on its front edge
        using (s.At(0, 0.1f, 0.12f, new(-24, 4, 0)))
        {
            s.Skin = Ruined.Wood("#8f7a58");
            foreach (var x in (ReadOnlySpan<float>)[-0.42f, 0.42f]) s.Block(x, 0, 0, 0.03f, 0.32f, 0.44f, Faces.None, 0.006f);
            foreach (var z in (ReadOnlySpan<float>)[-0.22f, 0.22f]) s.Block(0, 0, z, 0.84f, 0.32f, 0.03f, Faces.None, 0.006f);
            s.Block(0, 0, 0, 0.84f, 0.03f, 0.44f);
            s.Skin = Ruined.Soft("#b8a26a");
            s.Box(0, 0.14f, 0, 0.8f, 0.02f, 0.4f, Faces.Bottom, 0);
            // Bottles zigzag between two rows 0.13 apart while the glass repeats in threes. They
            // start at 0.13, below the straw's surface at 0.15, so their feet are hidden. The
            // fifth is broken.
            for (var i = 0; i < 6; i++)
                using (s.At(-0.31f + 0.125f * i, 0.13f, -0.06f + 0.13f * (i % 2), new(s.Chance(-14, 14), 0, s.Chance(-14, 14))))
                    Bottle(s, i % 3 == 0 ? "#5f7a52" : i % 3 == 1 ? "#7a5536" : "#a9b5ac", i != 4);
        }
        // The tins lie on their sides, raised by 0.045, which is exactly a tin's radius, so they
        // touch the ground.
        foreach (var (x, z, turn) in ((float, float, float)[])[(-0.25f, -0.32f, 20), (0.05f, -0.38f, 75), (0.3f, -0.27f, -40)])
            using (s.At(x, 0.045f, z, new(0, turn, 90))) Tin(s, "#8b8f8c");
    }

    static void Shelter(Sculpture s)
    {
        s.Skin = Ruined.Wood("#75634b");
        // One pole leans by 7 degrees; the frame's origin is at its foot, so the foot stays in
        // place.
        foreach (var (x, z, lean) in ((float, float, float)[])[(-1.1f, -0.75f, 0), (1.1f, -0.75f, 7), (-1.1f, 0.75f, 0), (1.1f, 0.75f, 0)])
            using (s.At(x, 0, z, new(0, 0, lean))) s.Rod(new(0, 0, 0), new(0, 1.55f, 0), 0.035f, 6);
        foreach (var y in (ReadOnlySpan<float>)[0.35f, 0.85f]) s.Box(0, y, 0.25f, 2.05f, 0.04f, 0.8f);
        for (var i = 0; i < 7; i++)
        {
            // Four things stand on the lower shelf and three on the upper, shifted by 0.2. The
            // heights 0.37 and 0.87 are the shelf centres plus half their thickness. Things 1 and
            // 4 are cans, the rest boxes.
            var upper = i > 3;
            using (s.At(-0.78f + 0.52f * (i % 4) + (upper ? 0.2f : 0), upper ? 0.87f : 0.37f, 0.25f, new(0, s.Chance(-10, 10), 0)))
                if (i % 3 == 1) Can(s, i == 1 ? "#66705a" : "#6f8894");
                else { s.Skin = Ruined.Soft(i % 2 == 0 ? "#a98a5f" : "#977a54"); s.Block(0, 0, 0, 0.44f, 0.34f, 0.42f, Faces.Bottom, 0.014f); }
        }
        // Canvas sags between the poles, sand in the sag.
        s.Skin = Ruined.Soft("#8a8a68");
        // Both sines vanish at the edges and peak in the middle, where the cloth falls to 1.56 -
        // 0.34 = 1.22. The last term lowers the corners by 0.08. The mound of sand is placed by
        // hand near the lowest point, so move it if the sag changes.
        s.Surface(8, 5, static (u, v) => new(2.26f * (u - 0.5f), 1.56f - 0.34f * MathF.Sin(u * MathF.PI) * MathF.Sin(v * MathF.PI) - 0.08f * MathF.Pow(2 * u - 1, 2) * MathF.Abs(2 * v - 1), 1.66f * (v - 0.5f)), true);
        // A second sheet hangs at the back from 1.5 down to 0.1, with a ripple of 0.05 in depth.
        s.Surface(8, 3, static (u, v) => new(2.26f * (u - 0.5f), 1.5f - 1.4f * v, 0.84f + 0.05f * MathF.Sin(u * 12 + v * 3)), true);
        using (s.At(0, 1.235f, 0)) Heaps.Mound(s, 0.4f, 0.3f, 0.05f, "#a98f66");
        s.Skin = Ruined.Soft("#6f8894");
        using (s.At(-0.85f, 0.95f, -0.72f)) s.Turn(8, (0.05f, 0), (0.13f, 0.08f), (0.13f, 0.28f), (0.04f, 0.4f), (0.02f, 0.55f));
    }

    static void Satchel(Sculpture s, float w, float h, float d, string colour, string strap)
    {
        var since = s.VertexCount;
        s.Skin = Ruined.Soft(colour);
        // The body is two halves meeting at x 0, which gives the dent below vertices to push down
        // in the middle. At w = 0.66 their centres are at -0.165 and 0.165; the extra 0.001 makes
        // them overlap.
        for (var i = 0; i < 2; i++) s.Box((i - 0.5f) * w / 2, h / 2, 0, w / 2 + 0.001f, h, d, i == 0 ? Faces.Right : Faces.Left, 0.06f);
        // Must follow the body and precede the straps, or the straps would be bent as well.
        s.Dent(since, new(0, h, 0), w * 0.55f, new(0, -0.07f, 0));
        s.Skin = Ruined.Soft(strap);
        // Each strap runs up the front, over the top as a handle and down to the back. Its points
        // scale with the bag's size, so it fits both bags.
        foreach (var x in (ReadOnlySpan<float>)[-0.22f, 0.22f])
            s.Tube([new(x * w, 0.02f, -d / 2 - 0.006f), new(x * w, h * 0.85f, -d / 2 - 0.01f), new(x * w * 0.6f, h + 0.07f, 0), new(x * w, h * 0.85f, d / 2 + 0.01f)], 0.016f, 4);
    }

    static void TravelBags(Sculpture s)
    {
        using (s.At(-0.25f, 0, 0.12f, new(0, 14, 0))) Satchel(s, 0.66f, 0.3f, 0.34f, "#7a5844", "#4a4138");
        using (s.At(0.25f, 0, -0.16f, new(0, -20, 0))) Satchel(s, 0.6f, 0.26f, 0.32f, "#6f8894", "#b8a26a");
        s.Skin = Ruined.Soft("#78795a");
        using (s.At(-0.1f, 0.37f, 0.05f, new(0, 30, 4)))
        {
            s.Rod(new(-0.4f, 0, 0), new(0.4f, 0, 0), 0.11f, 9, true);
            s.Skin = Ruined.Soft("#4a4138");
            // The bands are 0.008 larger in radius than the roll, so they lie visibly on its
            // surface.
            foreach (var x in (ReadOnlySpan<float>)[-0.2f, 0.2f]) s.Rod(new(x - 0.018f, 0, 0), new(x + 0.018f, 0, 0), 0.118f, 9);
        }
        // A sleeve hangs out.
        s.Skin = Ruined.Soft("#c9beab");
        s.Tube([new(0.22f, 0.24f, -0.28f), new(0.26f, 0.14f, -0.38f), new(0.38f, 0.03f, -0.42f)], 0.045f, 6);
    }

    static void Rucksack(Sculpture s)
    {
        foreach (var (x, z, turn, colour) in ((float, float, float, string)[])[(0.15f, 0.2f, 10, "#b3a27c"), (0.35f, -0.22f, -25, "#a08c66")])
        {
            s.Skin = Ruined.Soft(colour);
            // A fatness above 1 also makes Bag use its finer grid.
            using (s.At(x, 0, z, new(0, turn, 0))) Sandbags.Bag(s, 0.85f, 1.6f);
        }
        using (s.At(0.62f, 0, -0.38f)) Heaps.Mound(s, 0.16f, 0.14f, 0.05f, "#b8a26a");
        // From here to the end the frame is tilted, so the pack, roll, frame and cup lean as one.
        // Anything meant to stand level must come before this line.
        using var _ = s.At(-0.42f, 0, -0.05f, new(-16, 18, 5));
        s.Skin = Ruined.Soft("#66705a");
        s.Box(0, 0.26f, 0, 0.38f, 0.44f, 0.22f, Faces.None, 0.07f);
        s.Box(0, 0.17f, -0.14f, 0.24f, 0.2f, 0.08f, Faces.Front, 0.035f);
        s.Skin = Ruined.Soft("#8e4a3c");
        s.Rod(new(-0.24f, 0.53f, 0), new(0.24f, 0.53f, 0), 0.075f, 8, true);
        s.Skin = Ruined.Iron();
        s.Tube([new(-0.17f, 0.02f, 0.13f), new(-0.18f, 0.55f, 0.13f), new(0.14f, 0.6f, 0.13f), new(0.22f, 0.3f, 0.16f), new(0.18f, 0.02f, 0.13f)], 0.014f, 4);
        s.Skin = Ruined.Painted("#d3cdbb");
        using (s.At(0.22f, 0.12f, -0.08f, new(0, 0, 20))) s.Turn(7, (0.035f, 0), (0.04f, 0.08f), (0.03f, 0.02f));
    }
}
