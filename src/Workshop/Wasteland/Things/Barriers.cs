/*
 * Builds weathered road barriers, concrete blocks and broken paving by adding shapes to a
 * Sculpture that the caller passes in. The table pairs an id with a build method, and no shape is
 * made until a caller runs an entry. The builders share state through the Sculpture: Skin colours
 * the shapes added after it, At moves and turns what is added until its using ends, and
 * VertexCount marks where a later Dent begins. Profile, Stripes and Trestle are common pieces that
 * leave Skin changed, so a builder sets it again before its own next shape.
 */
namespace Reedhaven.Workshop;

/// <summary>What keeps cars out: concrete, trestles and stakes, long in x.</summary>
static class Barriers
{
    /// <summary>
    /// Paving also needs a slab count, so its entry is a lambda that supplies 5, while the other
    /// methods already fit Action&lt;Sculpture&gt;. Initialising the table only stores delegates.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.jersey-barrier",                   Slim),
        ("fab.SM_ConcreteBarrier",                Tipped),
        ("ind.industrial-concrete-road-barrier",  Striped),
        ("td.TD_Concrete_Block_01",               Seat),
        ("td.TD_Concrete_Block_02",               Cracked),
        ("td.TD_Concrete_Slab",                   Hollow),
        ("td.TD_Sidewalk_Broken_01",              s => Paving(s, 5)),
        ("td.TD_Sidewalk_Broken_02",              Lifted),
        ("apoc.roadblock",                        Roadblock),
        ("city.construction-barrier",             Kneeling),
        ("ind.industrial-striped-barricade",      Barricade),
        ("apoc.barbed-wire-barrier",              Barbed),
    ];

    /// <summary>A wall whose half cross-section is given from the foot upwards.</summary>
    static void Profile(Sculpture s, float length, (float Z, float Y)[] half, Skin skin)
    {
        // The points must rise from foot to top, because the facing of a side panel is worked out
        // from b.Y - a.Y. An empty array gets past the loop but throws at half[^1]. No underside
        // is built, so the foot should rest on or in the ground.
        s.Skin = skin;
        for (var i = 1; i < half.Length; i++)
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                var (a, b) = (half[i - 1], half[i]);
                // The facing is the edge turned by a right angle. For the jersey step from (0.3,
                // 0.08) to (0.16, 0.32) it is (0, 0.14 + 0.01, 0.24), so the slope looks up and
                // outwards; the 0.01 tips even an upright step slightly upwards.
                s.Panel(new(-length / 2, a.Y, side * a.Z), new(length / 2, a.Y, side * a.Z), new(length / 2, b.Y, side * b.Z),
                    new(-length / 2, b.Y, side * b.Z), new(0, a.Z - b.Z + 0.01f, side * (b.Y - a.Y)));
                // The caps run from the centre plane z = 0 out to this side only, so it takes both
                // passes of the side loop to close an end over its full width.
                foreach (var end in (ReadOnlySpan<float>)[1, -1])
                    s.Panel(new(end * length / 2, a.Y, 0), new(end * length / 2, a.Y, side * a.Z), new(end * length / 2, b.Y, side * b.Z),
                        new(end * length / 2, b.Y, 0), new(end, 0, 0));
            }
        var top = half[^1];
        s.Panel(new(-length / 2, top.Y, -top.Z), new(length / 2, top.Y, -top.Z), new(length / 2, top.Y, top.Z), new(-length / 2, top.Y, top.Z), Vector3.UnitY);
    }

    /// <summary>
    /// Z is half the thickness, so this section is 0.6 wide at the foot and 0.14 at the top.
    /// </summary>
    static readonly (float Z, float Y)[] jersey = [(0.3f, 0), (0.3f, 0.08f), (0.16f, 0.32f), (0.09f, 0.82f), (0.07f, 0.85f)];

    static void Slim(Sculpture s)
    {
        // One end has broken off to its bars.
        var since = s.VertexCount;
        Profile(s, 2.1f, jersey, Ruined.Concrete());
        // The dent starts at the count taken before the wall and runs before the bars are added,
        // so the concrete gives way and the bars keep their shape. Its centre is the top of the +x
        // end, at 2.1 / 2 = 1.05.
        s.Dent(since, new(1.05f, 0.85f, 0), 0.4f, new(-0.14f, -0.24f, 0));
        s.Skin = Ruined.Iron("#6a4a3a");
        // The bars start at x = 0.95, inside the wall, and end at 1.2, beyond its end at 1.05, so
        // they seem to come out of the break.
        foreach (var (y, z) in ((float, float)[])[(0.35f, 0.05f), (0.55f, -0.04f), (0.25f, -0.12f)])
            s.Tube([new(0.95f, y, z), new(1.1f, y + 0.02f, z), new(1.2f, y - 0.05f, z * 1.5f)], 0.013f, 4);
        s.Skin = Ruined.Dark;
        // A depth of 0.606 over a foot 0.6 wide puts the dark patches 0.003 outside the concrete
        // on both sides, so they read as openings without cutting the wall.
        foreach (var x in (ReadOnlySpan<float>)[-0.55f, 0.35f]) s.Box(x, 0.05f, 0, 0.26f, 0.1f, 0.606f, Faces.Top | Faces.Bottom | Faces.Ends, 0);
        s.Skin = Ruined.Felt("#4a4138");
        // The strip follows the slope of the wall 0.007 in front of it. At y = 0.47 the section is
        // 0.16 - 0.07 * 0.15 / 0.5 = 0.139 thick on this side, and the strip lies at 0.146. A
        // change to the jersey section has to be carried over here.
        s.Panel(new(-0.9f, 0.47f, -0.146f), new(0.35f, 0.52f, -0.139f), new(0.4f, 0.57f, -0.132f), new(-0.85f, 0.54f, -0.136f), new(0, 0.1f, -1));
    }

    static void Tipped(Sculpture s)
    {
        // Leaning by 6 degrees lifts one long edge of the foot by about 0.26 * sin 6° = 0.027, so
        // sinking the wall by 0.03 keeps the middle of that edge at the ground.
        using (s.At(0, -0.03f, 0, new(6, 0, 1)))
        {
            Profile(s, 2.15f, [(0.26f, 0), (0.26f, 0.2f), (0.12f, 0.4f), (0.12f, 0.86f), (0.1f, 0.88f)], Ruined.Concrete("#9c9484"));
            s.Skin = Ruined.Dark;
            // A disc faces up by default; turning it by 90 or -90 about x makes it face +z or -z.
            // The wall is 0.12 thick to either side at this height, so 0.122 keeps the discs just
            // clear of it.
            foreach (var x in (ReadOnlySpan<float>)[-0.6f, 0.6f])
                foreach (var z in (ReadOnlySpan<float>)[-1, 1]) using (s.At(x, 0.62f, z * 0.122f, new(z * 90, 0, 0))) s.Disc(0.08f, 0, 9);
            s.Skin = Ruined.Iron();
            s.Rod(new(0.6f, 0.62f, -0.24f), new(0.6f, 0.62f, 0.2f), 0.05f, 7, true);
        }
        // The tilt has ended here, so the sand lies level against the leaning wall.
        using (s.At(-0.2f, 0, 0.15f)) Heaps.Mound(s, 0.85f, 0.2f, 0.13f, "#a98f66");
    }

    static void Striped(Sculpture s)
    {
        // Cracked through in the middle, the halves a finger apart
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // This scope ends with the loop pass, so the second half does not inherit the tilt of
            // the first. Halves 1.06 long at 0.56 from the centre leave their inner ends 0.06
            // apart before they are turned.
            using var _ = s.At(side * 0.56f, 0, 0, new(0, side * -2.5f, side * -2));
            Profile(s, 1.06f, [(0.25f, 0), (0.25f, 0.12f), (0.17f, 0.2f), (0.15f, 0.84f), (0.12f, 0.87f)], Ruined.Concrete("#a9a294"));
            for (var i = 0; i < 3; i++)
            {
                // The order of colours flips with the side so that they go on alternating across
                // the crack: the left half runs pale, red, pale and the right half red, pale, red.
                s.Skin = Ruined.Painted(i % 2 == (side > 0 ? 0 : 1) ? "#b0695c" : "#c9c4b6");
                foreach (var z in (ReadOnlySpan<float>)[-1, 1])
                    s.Panel(new(-0.52f + 0.35f * i, 0.26f, z * 0.172f), new(-0.18f + 0.35f * i, 0.26f, z * 0.172f),
                        new(-0.18f + 0.35f * i, 0.8f, z * 0.156f), new(-0.52f + 0.35f * i, 0.8f, z * 0.156f), new(0, 0, z));
            }
            s.Skin = Ruined.Iron("#6a4a3a");
            s.Tube([new(side * 0.5f, 0.6f, -0.06f), new(side * 0.59f, 0.6f, -0.05f), new(side * 0.59f, 0.6f, 0.05f), new(side * 0.5f, 0.6f, 0.06f)], 0.013f, 4);
        }
        s.Skin = Ruined.Iron("#6a4a3a");
        // This bar is added outside the tilted halves and spans the crack from -0.1 to 0.1, so it
        // seems to hold them together.
        s.Rod(new(-0.1f, 0.5f, 0), new(0.1f, 0.49f, 0.02f), 0.014f, 4);
        s.Skin = Ruined.Lamp("#b5683c");
        using (s.At(-0.9f, 0.86f, 0)) s.Turn(8, (0.05f, 0), (0.05f, 0.05f), (0.001f, 0.06f));
    }

    static void Seat(Sculpture s)
    {
        s.Skin = Ruined.Concrete();
        var since = s.VertexCount;
        // The faces passed are the ones left out: here the underside and the two sides that meet
        // in the middle. Blocks 0.562 wide at a spacing of 0.56 overlap by 0.002, so no slit
        // shows.
        for (var i = 0; i < 2; i++) s.Block(-0.28f + 0.56f * i, 0, 0, 0.562f, 0.76f, 0.76f, i == 0 ? Faces.Right | Faces.Bottom : Faces.Left | Faces.Bottom, 0.05f);
        // The dent sits on the upper corner at +x and -z. It comes before the loose lump below it,
        // which therefore stays whole.
        s.Dent(since, new(0.56f, 0.76f, -0.38f), 0.34f, new(-0.12f, -0.16f, 0.14f));
        using (s.At(0.52f, 0.06f, -0.42f, new(30, 20, 50))) s.Box(0, 0, 0, 0.2f, 0.15f, 0.14f, Faces.None, 0.03f);
        s.Skin = Ruined.Iron("#6a4a3a");
        using (s.At(-0.1f, 0.78f, 0, new(70, 20, 0))) s.Hoop(0.09f, 0, 0.016f, 9, 4);
        Letters.Write(s, "8", -0.25f, 0.4f, -0.385f, 0.4f, "#8e4a3c");
    }

    static void Cracked(Sculpture s)
    {
        // The raised end would lift by about 0.755 * sin 3.5° = 0.046, so the block is sunk by
        // 0.05 to keep it in the ground.
        using (s.At(0, -0.05f, 0, new(0, 0, 3.5f)))
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                using (s.At(side * 0.385f, 0, 0, new(0, side * 2, side * -1.5f)))
                {
                    s.Skin = Ruined.Concrete(side < 0 ? "#a39a88" : "#9c9484");
                    s.Block(0, 0, 0, 0.74f, 0.74f, 0.74f, Faces.Bottom, 0.03f);
                    s.Skin = Ruined.Dark;
                    // The dark box stands 0.007 out of the outer end and 0.01 above the top, so
                    // the notch shows on both faces. Only its side towards the block is left out.
                    s.Box(side * 0.362f, 0.6f, 0, 0.03f, 0.3f, 0.26f, side > 0 ? Faces.Left : Faces.Right, 0);
                    foreach (var (x, y) in ((float, float)[])[(-0.15f, 0.5f), (0.12f, 0.25f)]) s.Box(x, y, -0.372f, 0.035f, 0.035f, 0.01f, Faces.Front, 0);
                }
        using (s.At(0.01f, 0.6f, -0.1f)) Scrub.Tuft(s, 8, 0.28f, 0.12f, "#8f8a5a");
    }

    static void Hollow(Sculpture s)
    {
        using var _ = s.At(0, 0.04f, 0, new(0, 0, 2.6f));
        s.Skin = Ruined.Concrete("#a9a294");
        // Box is placed by its middle, Block by its base, so this slab 0.2 high needs y = 0.1 to
        // start at the frame's zero.
        s.Box(-0.42f, 0.1f, 0, 1.34f, 0.2f, 1.35f, Faces.None, 0.015f);
        // The other half hangs; its end is broken like steps.
        using (s.At(0.27f, 0.04f, 0, new(0, 2, -5)))
        {
            // Placing each strip at length / 2 lines up their near ends at the crack, so the
            // different lengths show only at the broken end.
            foreach (var (z, length) in ((float, float)[])[(-0.45f, 0.75f), (0, 0.62f), (0.45f, 0.84f)]) s.Box(length / 2, 0.06f, z, length, 0.2f, 0.44f, Faces.None, 0.02f);
            s.Skin = Ruined.Iron("#6a4a3a");
            // The bars start at x = 0.6, inside even the shortest strip of 0.62, and pass the
            // longest at 0.84. Their tips rise with z, from 0.14 to 0.23.
            foreach (var z in (ReadOnlySpan<float>)[-0.4f, 0.05f, 0.5f]) s.Tube([new(0.6f, 0.05f, z), new(0.86f, 0.09f, z), new(0.93f, 0.18f + 0.1f * z, z * 1.1f)], 0.014f, 4);
        }
        s.Skin = Ruined.Dark;
        // The slab ends at x = -0.42 - 1.34 / 2 = -1.09, so the dark discs at -1.093 lie just
        // outside it and pass for the mouths of its hollow channels.
        for (var i = 0; i < 6; i++) using (s.At(-1.093f, 0.1f, -0.52f + 0.21f * i, new(0, 0, 90))) s.Disc(0.065f, 0, 8);
        s.Skin = Ruined.Brick();
        s.Box(-0.95f, -0.04f, 0.3f, 0.24f, 0.08f, 0.12f);
    }

    static void Paving(Sculpture s, int slabs)
    {
        s.Skin = Ruined.Concrete("#9c9484");
        s.Box(0, 0.08f, 0.78f, 2.35f, 0.16f, 0.15f, Faces.Bottom, 0.02f);
        for (var i = 0; i < slabs + 1; i++)
        {
            // Cell 1 stays empty for the sand mound below, which is why the loop runs to slabs +
            // 1: a count of 5 lays cells 0, 2, 3, 4 and 5. A count of 0 would still lay cell 0.
            if (i == 1) continue;
            s.Skin = Ruined.Concrete(i % 2 == 0 ? "#b0a897" : "#a59c89");
            // Three cells make a row, and rows go towards -z. Cell 5 lands at x = -0.78 + 0.78 * 2
            // = 0.78 and z = 0.32 - 0.75 = -0.43.
            var (x, z) = (-0.78f + 0.78f * (i % 3), 0.32f - 0.75f * (i / 3));
            // Cells 2 and 4 take fixed angles where the others draw small random ones, so the
            // raised slab and the sunken corner come out in every build.
            using (s.At(x, i == 2 ? 0.1f : 0.03f, z, new(i == 2 ? -17 : s.Chance(-4, 4), s.Chance(-4, 4), i == 4 ? 7 : s.Chance(-3, 3))))
                s.Box(0, 0, 0, 0.74f, 0.07f, 0.72f, Faces.Bottom, 0.012f);
        }
        using (s.At(-0.02f, 0.02f, 0.3f)) Heaps.Mound(s, 0.36f, 0.34f, 0.05f, "#a98f66");
        using (s.At(-0.4f, 0.02f, -0.05f)) Scrub.Tuft(s, 7, 0.2f, 0.15f, "#8f8a5a");
    }

    static void Lifted(Sculpture s)
    {
        // Broken like a star around the pipe that lifted them
        for (var i = 0; i < 8; i++)
        {
            // Pieces sit 45 degrees apart with up to 9 of scatter, so neighbours stay at least 27
            // apart. Even ones are the small, steep inner pieces, odd ones the flatter outer ring.
            var (a, small) = (i * 45 + s.Chance(-9, 9), i % 2 == 0);
            s.Skin = Ruined.Concrete(small ? "#b5a58d" : "#a0907c");
            // The turn has to come before the shift, so that the shift goes outwards along the
            // turned z. In the other order the pieces would spin on one spot.
            using (s.Turned(a))
            using (s.At(0, small ? 0.1f : 0.07f, small ? 0.36f : 0.58f, new(small ? 15 : 8, s.Chance(-8, 8), s.Chance(-4, 4))))
                s.Box(0, 0, 0, small ? 0.34f : 0.52f, 0.06f, small ? 0.4f : 0.45f, Faces.Bottom, 0.012f);
        }
        s.Skin = Ruined.Iron("#6a4a3a");
        s.Tube([new(-0.35f, 0.02f, 0.1f), new(-0.05f, 0.13f, 0), new(0.3f, 0.1f, -0.1f), new(0.6f, 0, -0.2f)], 0.07f, 7);
    }

    /// <summary>A board with slanted fields, its middle at the origin.</summary>
    static void Stripes(Sculpture s, float length, float high, string one, string other, float thick = 0.03f)
    {
        s.Skin = Ruined.Painted(other);
        s.Box(0, 0, 0, length, high, thick, Faces.None, 0.006f);
        s.Skin = Ruined.Painted(one);
        // The number of fields follows from the shape of the board: 2.25 by 0.17 gives 2.25 /
        // 0.272 = 8.27, so 8. A board shorter than 1.6 times its height gets 0 and stays plain,
        // and the divisions by n are never reached.
        var n = (int)(length / (1.6f * high));
        for (var i = 0; i < n; i++)
        {
            // x is the middle of field i, and w is 0.36 of the field's width. That is less than
            // half, so a slanted stripe never leaves its field or the board.
            float x = length * ((i + 0.5f) / n - 0.5f), w = 0.36f * length / n;
            foreach (var z in (ReadOnlySpan<float>)[-1, 1])
                s.Panel(new(x - w, -high / 2, z * (thick / 2 + 0.002f)), new(x + w * 0.3f, -high / 2, z * (thick / 2 + 0.002f)),
                    new(x + w, high / 2, z * (thick / 2 + 0.002f)), new(x - w * 0.3f, high / 2, z * (thick / 2 + 0.002f)), new(0, 0, z));
        }
    }

    static void Trestle(Sculpture s, float x, float high, float deep, Skin skin, float thick = 0.05f)
    {
        s.Skin = skin;
        foreach (var z in (ReadOnlySpan<float>)[-1, 1]) s.Beam(new(x, 0, z * deep), new(x, high, z * 0.03f), thick, thick);
        // At 0.3 of the height the legs have closed in to 0.7 * deep + 0.009, so a rung that ends
        // at 0.7 * deep meets them. Changing the 0.3 means changing the 0.7 too.
        s.Beam(new(x, high * 0.3f, -deep * 0.7f), new(x, high * 0.3f, deep * 0.7f), thick * 0.8f, thick * 0.8f);
    }

    static void Roadblock(Sculpture s)
    {
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, 0.85f]) Trestle(s, x, 1.0f, 0.32f, Ruined.Wood("#7a6a50"), 0.07f);
        // The legs go from z = -0.32 to -0.03 over a height of 1, a slope of about 16 degrees; the
        // boards take the same angle and step back in z as they go up, so they lie along the front
        // of the legs.
        foreach (var (y, z, turn) in ((float, float, float)[])[(0.92f, -0.08f, 0), (0.62f, -0.18f, 1), (0.3f, -0.28f, -9)])
            using (s.At(0, y, z, new(-16, 0, turn))) Stripes(s, 2.25f, 0.17f, "#a8483a", "#d3cdbb");
        s.Skin = Ruined.Painted("#d3cdbb");
        // The letters share the frame of the sign, so they tilt with it. Its face is at -0.0075
        // and they lie at -0.01.
        using (s.At(0.1f, 0.72f, -0.19f, new(-16, 0, -3))) { s.Box(0, 0, 0, 0.72f, 0.26f, 0.015f, Faces.None, 0.004f); Letters.Write(s, "禁止通行", 0, 0, -0.01f, 0.165f, "#a33a2c"); }
        s.Skin = Ruined.Painted("#b8923f");
        using (s.At(-0.95f, 1.0f, -0.03f))
        {
            s.Block(0, 0, 0, 0.14f, 0.08f, 0.1f);
            s.Skin = Ruined.Lamp("#b5683c");
            using (s.At(0, 0.0f, 0)) s.Turn(8, (0.05f, 0.07f), (0.05f, 0.09f), (0.001f, 0.1f));
        }
    }

    /// <summary>
    /// Everything but the sandbag is built upright and then rolled as one about the origin, which
    /// lowers the +x side with its folded leg and lifts the other by about 0.72 * sin 9° = 0.11.
    /// </summary>
    static void Kneeling(Sculpture s)
    {
        // One leg has folded in.
        using (s.At(0, 0, 0, new(0, 0, -9)))
        {
            using (s.At(0, 0.88f, 0)) Stripes(s, 1.85f, 0.24f, "#b86c45", "#d3cdbb", 0.04f);
            Trestle(s, -0.72f, 0.95f, 0.26f, Ruined.Iron("#8a8880"), 0.035f);
            s.Skin = Ruined.Iron("#8a8880");
            foreach (var z in (ReadOnlySpan<float>)[-0.2f, 0.2f]) s.Beam(new(0.72f, 0.85f, 0), new(0.3f, 0.25f, z), 0.035f, 0.035f);
            s.Skin = Ruined.Painted("#b8923f");
            using (s.At(-0.5f, 1.0f, 0)) s.Turn(8, (0.06f, 0), (0.06f, 0.05f), (0.03f, 0.06f));
        }
        s.Skin = Ruined.Soft("#a3926c");
        // The bag is placed outside the roll, so it lies flat beside the foot that has risen.
        using (s.At(-0.7f, 0.02f, 0.12f, new(0, 20, 0))) Sandbags.Bag(s, 0.45f, 0.8f);
    }

    static void Barricade(Sculpture s)
    {
        foreach (var x in (ReadOnlySpan<float>)[-0.95f, 0.95f])
        {
            s.Skin = Ruined.Iron("#8f8c85");
            s.Tube([new(x, 0.03f, -0.28f), new(x, 0.95f, -0.03f), new(x, 0.95f, 0.03f), new(x, 0.03f, 0.28f)], 0.024f, 5);
            s.Skin = Ruined.Rubber;
            foreach (var z in (ReadOnlySpan<float>)[-0.28f, 0.28f]) s.Block(x, 0, z, 0.09f, 0.05f, 0.09f);
        }
        // The bent tubes lean by about 15 degrees, 0.25 over 0.92, and the boards take the same
        // angle. The two short ones below are turned 13 degrees opposite ways, so their inner ends
        // meet near x = 0 and point towards -z.
        using (s.At(0, 0.86f, -0.07f, new(-15, 0, 0))) Stripes(s, 2.15f, 0.2f, "#a8483a", "#d9d4c4");
        // The middle rail was kinked by a bumper, the lowest has gone.
        for (var i = 0; i < 2; i++) using (s.At(-0.54f + 1.08f * i, 0.55f, -0.15f, new(-15, i == 0 ? 13 : -13, 0))) Stripes(s, 1.1f, 0.2f, "#a8483a", "#d9d4c4");
    }

    static void Barbed(Sculpture s)
    {
        foreach (var x in (ReadOnlySpan<float>)[-1.4f, 0, 1.4f])
        {
            s.Skin = Ruined.Wood(x == 0 ? "#75634b" : "#8a7458");
            // Two beams that mirror each other in z cross at about y = 0.59, which is where the
            // long rail runs through. The frame at x = 1.4 gets a stump and a fallen piece for its
            // second beam.
            s.Beam(new(x, 0, -0.45f), new(x, 1.05f, 0.35f), 0.08f, 0.08f);
            // One cross has snapped.
            if (x < 1) s.Beam(new(x, 0, 0.45f), new(x, 1.05f, -0.35f), 0.08f, 0.08f);
            else { s.Beam(new(x, 0, 0.45f), new(x + 0.02f, 0.52f, 0.05f), 0.08f, 0.08f); s.Beam(new(x + 0.06f, 0.5f, 0), new(x + 0.1f, 0.14f, -0.45f), 0.07f, 0.07f); }
        }
        s.Skin = Ruined.Wood("#6d5b45");
        s.Beam(new(-1.55f, 0.58f, 0), new(1.55f, 0.52f, 0), 0.08f, 0.08f);
        s.Skin = Ruined.Iron("#6f5a4d");
        Span<Vector3> coil = stackalloc Vector3[76];
        // Dividing by 75, one less than the 76 points, makes t run from 0 to exactly 1; the two
        // numbers must change together. Steps of 0.95 radians give between six and seven points to
        // a turn and a little over eleven turns.
        for (var i = 0; i < coil.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.95f);
            var t = i / 75f;
            // The cube keeps the sag to the far end: the axis is at 0.63 halfway and 0.41 at the
            // end. With a radius of 0.33 the lowest possible point is 0.08, still above the
            // ground.
            coil[i] = new(-1.55f + 3.1f * t, 0.66f - 0.25f * t * t * t + 0.33f * sin, 0.33f * cos);
        }
        s.Tube(coil, 0.012f, 3);
        s.Skin = Ruined.Soft("#b3705c");
        // The sine moves with both u and v, so the folds of the rag run aslant instead of straight
        // across.
        s.Surface(3, 3, static (u, v) => new(0.62f + 0.24f * u, 0.95f - 0.3f * v - 0.06f * u, -0.2f - 0.08f * MathF.Sin(v * 3 + u * 4)), true);
    }
}
