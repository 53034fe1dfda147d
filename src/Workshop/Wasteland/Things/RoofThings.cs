/*
 * Models twelve worn fittings for roofs and walls: cooling units, dishes, solar gear, ducts and
 * water tanks. Callers pick a builder from the table by id and hand it a Sculpture to fill. Fan
 * and Bowl are shared parts that face up in their own frame, so a builder turns the frame before
 * calling them. Two things depend on order: s.Skin applies to the shapes that follow it and is
 * left changed by helpers, and a vertex count is taken just before the parts a later Dent should
 * press, so moving a shape across either one changes its look or form.
 */
namespace Reedhaven.Workshop;

/// <summary>What was put on roofs and hung on walls. One mostly looks down on it.</summary>
static class RoofThings
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("fab.SM_AirConditioner",           Compressor),
        ("city.air-conditioner",            WallUnit),
        ("city.rooftop-air-conditioner",    RoofUnit),
        ("fab.SM_Satellite_01",             Dish),
        ("sub.wall-mounted-satellite-dish", WallDish),
        ("fab.SM_Solar_Panel",              Solar),
        ("ind.industrial-solar-panel",      WaterHeater),
        ("city.ventilation-elbow",          Elbow),
        ("city.ventilation-straight",       Duct),
        ("fab.SM_WaterTankBase_01",         OpenTub),
        ("fab.SM_WaterTankBase_02",         Barrel),
        ("ind.industrial-ibc-water-container", Caged),
    ];

    /// <summary>A dark round hole with blades, looking up from its frame.</summary>
    static void Fan(Sculpture s, float radius, int blades, int missing = -1)
    {
        s.Skin = Ruined.Dark;
        s.Disc(radius, 0, 14);
        s.Skin = Ruined.Iron("#8f8d86");
        // The profile climbs outside the hole and comes back down to the disc's own edge, so the
        // frame hides where the disc stops.
        s.Turn(14, (radius * 1.1f, -0.02f), (radius * 1.1f, 0.05f), (radius, 0.05f), (radius, 0));
        s.Skin = Ruined.Plastic("#77756c");
        // Blades are spread evenly, starting at 20 degrees. The default for missing is -1, which
        // no index equals, so the fan is whole; three blades with number 1 missing leaves those at
        // 20 and 260 degrees.
        for (var i = 0; i < blades; i++)
            if (i != missing)
                using (s.At(0, 0.025f, 0, new(0, 360f * i / blades + 20, 0)))
                using (s.At(0, 0, radius * 0.5f, new(0, 0, 24))) s.Box(0, 0, 0, radius * 0.42f, 0.01f, radius * 0.85f, Faces.None, 0);
        // The hub reaches 0.2 of the radius and covers the blades' inner ends, which start at
        // 0.075 of it.
        s.Turn(8, (radius * 0.2f, 0), (radius * 0.18f, 0.05f), (0.001f, 0.055f));
    }

    static void Compressor(Sculpture s)
    {
        s.Skin = Ruined.Iron("#5e5148");
        foreach (var x in (ReadOnlySpan<float>)[-0.32f, 0.32f]) s.Block(x, 0, 0, 0.07f, 0.06f, 0.45f);
        s.Skin = Ruined.Painted("#cbc5b4");
        s.Block(0, 0.06f, 0, 0.86f, 0.66f, 0.34f, Faces.Bottom, 0.025f);
        s.Box(0, 0.73f, 0, 0.9f, 0.03f, 0.38f, Faces.Bottom, 0.01f);
        s.Box(0.1f, 0.75f, 0, 0.025f, 0.015f, 0.36f, Faces.Bottom, 0);
        // Turned by -90 about x so the fan looks out to -z. The case's front is at -0.17, so the
        // dark disc stands 0.005 before it.
        using (s.At(-0.13f, 0.38f, -0.175f, new(-90, 0, 0))) Fan(s, 0.24f, 3, 1);
        // A side sheet is bent off.
        using (s.At(0.44f, 0.08f, -0.17f, new(0, 0, -9))) s.Block(0, 0, 0.17f, 0.015f, 0.5f, 0.32f, Faces.None, 0);
        s.Skin = Ruined.Plastic("#d3cdbb");
        s.Tube([new(0.43f, 0.2f, 0.08f), new(0.5f, 0.18f, 0.12f), new(0.5f, 0.05f, 0.2f)], 0.025f, 5);
    }

    static void WallUnit(Sculpture s)
    {
        s.Skin = Ruined.Iron("#6a4a3a");
        foreach (var x in (ReadOnlySpan<float>)[-0.28f, 0.28f])
        {
            s.Beam(new(x, 0.06f, 0.2f), new(x, 0.06f, -0.19f), 0.04f, 0.04f);
            s.Beam(new(x, 0, 0.19f), new(x, 0.05f, -0.12f), 0.03f, 0.03f);
        }
        // Opened after the brackets, which stay level, and kept to the end of the method, so case,
        // slats, nest and pipe tilt together by 4 degrees.
        using var _ = s.At(0, 0.09f, 0, new(0, 0, 4));
        s.Skin = Ruined.Painted("#c2bca8");
        s.Block(0, 0, 0, 0.82f, 0.46f, 0.33f, Faces.None, 0.02f);
        s.Skin = Ruined.Dark;
        s.Box(-0.08f, 0.24f, -0.168f, 0.56f, 0.34f, 0.006f, Faces.Front, 0);
        s.Skin = Ruined.Iron("#a5a29a");
        for (var i = 0; i < 6; i++) s.Box(-0.08f + (i == 3 ? 0.03f : 0), 0.1f + 0.055f * i, -0.175f + (i == 3 ? 0.01f : 0), 0.56f, 0.018f, 0.012f, Faces.Front, 0);
        s.Skin = Ruined.Soft("#8a7448");
        // The profile goes out to 0.14, back in at the same height and down to 0.025 in the
        // middle, which makes a hollow nest. It starts slightly below the case's top of 0.46 so
        // that it doesn't hover.
        using (s.At(0.2f, 0.45f, 0.02f)) s.Turn(9, (0.06f, 0), (0.14f, 0.06f), (0.1f, 0.06f), (0.001f, 0.025f));
        s.Skin = Ruined.Plastic("#d3cdbb");
        s.Tube([new(0.38f, 0.1f, 0.05f), new(0.43f, 0.06f, 0.05f), new(0.4f, -0.06f, 0.02f)], 0.016f, 4);
    }

    static void RoofUnit(Sculpture s)
    {
        s.Skin = Ruined.Felt();
        s.Block(0, 0, 0, 1.55f, 0.09f, 1.18f, Faces.Bottom, 0.02f);
        s.Skin = Ruined.Painted("#a8a89c");
        s.Block(0, 0.08f, 0, 1.4f, 0.86f, 1.0f, Faces.Bottom, 0.025f);
        s.Skin = Ruined.Painted("#cfc6ae");
        s.Box(0, 0.95f, 0, 1.46f, 0.04f, 1.06f, Faces.Bottom, 0.015f);
        using (s.At(-0.12f, 0.98f, 0)) Fan(s, 0.42f, 4);
        // Its cross of wire is torn up.
        s.Skin = Ruined.Iron();
        // This wire lies flat up to the middle and then rises to 1.18, clear of the fan, while the
        // one crossing it below stays whole.
        s.Tube([new(-0.58f, 1.02f, 0), new(-0.1f, 1.04f, 0), new(0.1f, 1.12f, 0.02f), new(0.22f, 1.18f, 0.05f)], 0.013f, 4);
        s.Rod(new(-0.12f, 1.035f, -0.45f), new(-0.12f, 1.035f, 0.45f), 0.013f, 4);
        s.Skin = Ruined.Dark;
        for (var i = 0; i < 6; i++) s.Box(-0.25f, 0.22f + 0.1f * i, -0.503f, 0.75f, 0.035f, 0.006f, Faces.Front, 0);
        s.Box(0.45f, 0.5f, -0.503f, 0.38f, 0.62f, 0.006f, Faces.Front, 0);
        s.Skin = Ruined.Painted("#a8a89c").Darker(0.08f);
        // The loose cover is a little larger than the dark opening behind it. The 12 degrees about
        // x lean its head towards the case while the foot stands out at -0.6.
        using (s.At(0.5f, 0.02f, -0.6f, new(12, 8, 5))) s.Block(0, 0, 0, 0.42f, 0.7f, 0.025f, Faces.None, 0.006f);
    }

    /// <summary>A bowl around the axis upwards, both sides to be seen, with its arm.</summary>
    static void Bowl(Sculpture s, float radius, string paint, bool ribs)
    {
        s.Skin = Ruined.Painted(paint);
        var deep = radius * 0.34f;
        // One profile draws both sides: out along the underside, round the rim, and back along the
        // inside about 0.015 higher. For a radius of 0.5 the bowl is 0.17 deep.
        s.Turn(16, (0.001f, 0), (radius * 0.5f, deep * 0.25f), (radius, deep), (radius * 1.02f, deep + 0.012f), (radius, deep + 0.012f),
            (radius * 0.5f, deep * 0.25f + 0.015f), (0.001f, 0.015f));
        s.Skin = Ruined.Iron();
        s.Rod(new(0, 0, -radius * 0.7f), new(0, radius * 0.95f, 0), 0.013f, 4);
        s.Skin = Ruined.Plastic("#8f8d86");
        // Turned upside down at the end of the arm, so that the receiver looks back into the bowl.
        using (s.At(0, radius * 0.95f, 0, new(180, 0, 0))) s.Turn(8, (0.001f, -0.05f), (0.035f, -0.04f), (0.05f, 0.05f), (0.001f, 0.05f));
        // The ribs must stay last, because this return skips whatever comes after it.
        if (!ribs) return;
        s.Skin = Ruined.Iron("#8f8d86");
        for (var i = 0; i < 5; i++)
            using (s.Turned(72 * i))
                s.Tube([new(0, -0.012f, 0.05f), new(0, deep * 0.25f - 0.015f, radius * 0.5f), new(0, deep - 0.01f, radius * 0.95f)], 0.012f, 3);
    }

    static void Dish(Sculpture s)
    {
        s.Skin = Ruined.Iron();
        for (var i = 0; i < 3; i++)
        {
            // The feet stand at 30, 150 and 270 degrees, on a ring slightly longer in x than in z,
            // and the legs meet at height 0.7 on the axis.
            var (sin, cos) = MathF.SinCos((i * 120 + 30) * Maths.Radians);
            s.Rod(new(0.34f * sin, 0.02f, 0.3f * cos), new(0, 0.7f, 0), 0.02f, 5);
            s.Skin = Ruined.Concrete();
            using (s.At(0.34f * sin, 0.03f, 0.3f * cos, new(0, 50 * i, 0))) s.Box(0, 0, 0, 0.16f, 0.08f, 0.12f, Faces.None, 0.03f);
            // Puts the iron back for the next leg, since the skin was set to iron before the loop
            // and the foot has just changed it to concrete.
            s.Skin = Ruined.Iron();
        }
        // Taken after the legs, so the dent presses the bowl and the sand in it. The dent itself
        // is called once the tilted scope is closed, so its centre is given in the stand's upright
        // frame.
        var since = s.VertexCount;
        using (s.At(0, 0.8f, -0.02f, new(-42, 18, 0)))
        {
            Bowl(s, 0.5f, "#c5c0b0", true);
            // Sand in its lower half
            s.Skin = Ruined.Felt("#a98f66");
            // A fan of 2.2 radians centred on the bowl's -z side, from radius 0.12 to 0.46. The
            // tilt of -42 about x makes that side the lowest, which is where sand would gather.
            s.Surface(6, 2, static (u, v) => { var a = (u - 0.5f) * 2.2f; var r = 0.12f + 0.34f * v; return new(-r * MathF.Sin(a), 0.04f + 0.09f * v, -r * MathF.Cos(a)); }, true);
        }
        s.Dent(since, new(0.45f, 0.95f, -0.2f), 0.24f, new(-0.08f, 0.02f, 0.05f));
    }

    static void WallDish(Sculpture s)
    {
        // It hangs face down on its last bolt; a nest sits in the crook of its pipe.
        s.Skin = Ruined.Iron("#7a756a");
        s.Box(0, 0.62f, 0.28f, 0.16f, 0.26f, 0.025f, Faces.None, 0.006f);
        s.Tube([new(0, 0.62f, 0.27f), new(0, 0.6f, 0.08f), new(0, 0.5f, 0.0f), new(0, 0.32f, 0)], 0.024f, 5);
        // The bowl's axis points up before the turn; -118 about x brings it out to -z and 28
        // degrees below level.
        using (s.At(0, 0.36f, -0.03f, new(-118, 14, 0))) Bowl(s, 0.37f, "#b9b7ac", false);
        s.Skin = Ruined.Soft("#7a6848");
        using (s.At(0, 0.61f, 0.12f)) s.Turn(8, (0.04f, 0), (0.11f, 0.06f), (0.08f, 0.06f), (0.001f, 0.02f));
        s.Skin = Ruined.Rubber;
        s.Tube([new(0.05f, 0.55f, 0.27f), new(0.2f, 0.35f, 0.25f), new(0.16f, 0.12f, 0.26f), new(0.02f, 0.25f, 0.22f)], 0.013f, 4);
    }

    static void Solar(Sculpture s)
    {
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0.7f])
        {
            s.Rod(new(x, 0, 0.4f), new(x, 0.96f, 0.4f), 0.025f, 4);
            s.Rod(new(x, 0, -0.4f), new(x, 0.35f, -0.4f), 0.025f, 4);
            s.Rod(new(x, 0.06f, -0.4f), new(x, 0.06f, 0.4f), 0.02f, 4);
        }
        // The legs end at 0.96 behind and 0.35 in front, 0.8 apart, a slope of about 37 degrees
        // through 0.655 at the middle. Height and angle here follow from that, so change them
        // together with the legs.
        using (s.At(0, 0.66f, 0, new(-36, 0, 0)))
        {
            s.Box(0, 0, 0, 1.88f, 0.045f, 1.08f, Faces.None, 0.01f);
            s.Skin = Ruined.Plastic("#27364a");
            // Six by three cells centred on the frame: columns run from -0.75 to 0.75. A cell is
            // 0.015 smaller than its step in both directions, and the frame shows through as
            // lines.
            for (var i = 0; i < 6; i++)
                for (var k = 0; k < 3; k++)
                    s.Box((i - 2.5f) * 0.3f, 0.026f, (k - 1) * 0.34f, 0.285f, 0.01f, 0.325f, Faces.Bottom | Faces.Ends | Faces.Front | Faces.Back, 0);
            // A corner cracked like a star
            s.Skin = Ruined.Painted("#c9c6b8");
            // The cracks lie at 0.034, just over the cells' tops at 0.031. Their boxes are pushed
            // 0.06 along their own direction, so the rays are longer on one side of the star's
            // centre.
            foreach (var turn in (ReadOnlySpan<float>)[10, 55, 115, 160])
                using (s.At(0.62f, 0.034f, 0.3f, new(0, turn, 0))) s.Box(0.06f, 0, 0, 0.3f, 0.003f, 0.009f, Faces.Bottom, 0);
            s.Skin = Ruined.Felt("#a98f66");
            s.Box(-0.1f, 0.035f, -0.47f, 1.5f, 0.015f, 0.1f, Faces.Bottom, 0.006f);
        }
    }

    static void WaterHeater(Sculpture s)
    {
        s.Skin = Ruined.Wood("#75634b");
        foreach (var x in (ReadOnlySpan<float>)[-0.75f, 0.75f])
        {
            s.Beam(new(x, 0, 0.45f), new(x, 0.85f, 0.45f), 0.07f, 0.07f);
            s.Beam(new(x, 0.1f, -0.55f), new(x, 0.85f, 0.4f), 0.06f, 0.06f);
        }
        s.Skin = Ruined.Brick();
        for (var i = 0; i < 2; i++) s.Block(-0.75f, 0.07f * i, -0.5f, 0.2f, 0.065f, 0.12f);
        // A flat tank above the slanted pane
        s.Skin = Ruined.Painted("#8f9a94");
        // The profile is drawn upright around its middle, and 90 about z lays it along x. Both
        // ends close to a radius of 0.001, which gives the tank its caps.
        using (s.At(0, 1.0f, 0.4f, new(0, 0, 90))) { s.Turn(12, (0.001f, -0.93f), (0.17f, -0.9f), (0.19f, -0.84f), (0.19f, 0.84f), (0.17f, 0.9f), (0.001f, 0.93f)); }
        using (s.At(0, 0.5f, -0.08f, new(-40, 0, 0)))
        {
            s.Skin = Ruined.Iron("#7a756a");
            s.Box(0, 0, 0, 1.8f, 0.08f, 1.05f, Faces.None, 0.01f);
            s.Skin = Ruined.Dark;
            s.Box(0, 0.042f, 0, 1.7f, 0.006f, 0.95f, Faces.Bottom, 0);
            s.Skin = Ruined.Iron("#b5764a");
            // Layers go up from the dark plate at 0.042 through these pipes, whose tops reach
            // 0.071, to the glass at 0.075. Thicker pipes would break through the pane.
            for (var i = 0; i < 8; i++) s.Rod(new(-0.74f + 0.21f * i, 0.055f, -0.45f), new(-0.74f + 0.21f * i, 0.055f, 0.45f), 0.016f, 4);
            // The pane is broken in its lower half.
            s.Skin = Ruined.Glass;
            Hull.Flat(s, new(-0.85f, 0.075f, 0.47f), new(0.85f, 0.075f, 0.47f), new(0.85f, 0.075f, 0.1f), new(-0.85f, 0.075f, -0.1f), Vector3.UnitY);
            // A triangle, with its last corner given twice, that continues the pane down the right
            // edge. The rest of the lower half stays open and shows the pipes.
            Hull.Flat(s, new(0.85f, 0.075f, 0.1f), new(0.85f, 0.075f, -0.45f), new(0.5f, 0.075f, 0.03f), new(0.5f, 0.075f, 0.03f), Vector3.UnitY);
        }
        s.Skin = Ruined.Iron("#b5764a");
        s.Tube([new(0.85f, 0.85f, 0.35f), new(0.94f, 0.6f, 0.2f), new(0.94f, 0.25f, -0.2f), new(0.85f, 0.2f, -0.4f)], 0.02f, 5);
    }

    static void Elbow(Sculpture s)
    {
        s.Skin = Ruined.Felt();
        s.Turn(14, (0.4f, 0), (0.38f, 0.05f), (0.33f, 0.07f));
        using var _ = s.At(0, 0, 0.1f);
        // Counted after the roof collar, which therefore stays round when the mouth is dented at
        // the end.
        var since = s.VertexCount;
        s.Skin = Ruined.Iron("#979a94");
        Vector3[] bend = [new(0, 0, 0), new(0, 0.55f, 0), new(0, 0.78f, -0.06f), new(0, 0.89f, -0.2f), new(0, 0.9f, -0.42f)];
        s.Tube(bend, 0.29f, 14);
        for (var i = 1; i < 4; i++)
        {
            // The line from the point before to the point after gives the pipe's direction at a
            // bend: for i = 2 it is (0, 0.34, -0.2). The loop leaves out both end points because
            // they lack one of these neighbours.
            var way = bend[i + 1] - bend[i - 1];
            using (s.In(Matrix4x4.TRS(bend[i], Rotation.FromTo(Vector3.UnitY, way), Vector3.One)))
                s.Turn(14, (0.29f, -0.02f), (0.31f, 0), (0.29f, 0.02f));
        }
        // The mesh in its mouth is torn.
        s.Skin = Ruined.Dark;
        // Set 0.06 inside the mouth at -0.42, so the pipe looks deep and the mesh stands in front
        // of the dark.
        using (s.At(0, 0.9f, -0.36f, new(-90, 0, 0))) s.Disc(0.28f, 0, 14);
        s.Skin = Ruined.Iron();
        for (var i = 0; i < 4; i++) s.Rod(new(-0.2f + 0.13f * i, i == 3 ? 0.95f : 0.68f, -0.42f), new(-0.2f + 0.13f * i, 1.12f, -0.42f), 0.009f, 3);
        // The lowest wire stops at 0.02 and the last upright above starts at 0.95 where the others
        // start at 0.68, which together open one hole low on the right.
        for (var i = 0; i < 3; i++) s.Rod(new(-0.26f, 0.78f + 0.12f * i, -0.42f), new(i == 0 ? 0.02f : 0.26f, 0.78f + 0.12f * i, -0.42f), 0.009f, 3);
        s.Dent(since, new(0.3f, 1.0f, -0.4f), 0.3f, new(-0.1f, -0.03f, 0));
    }

    static void Duct(Sculpture s)
    {
        s.Skin = Ruined.Iron("#5e5148");
        foreach (var z in (ReadOnlySpan<float>)[-0.85f, 0.75f]) foreach (var x in (ReadOnlySpan<float>)[-0.24f, 0.24f]) s.Block(x, 0, z, 0.05f, 0.16f, 0.05f);
        foreach (var (z, length, turn) in ((float, float, float)[])[(-0.56f, 1.0f, 0), (0.55f, 1.0f, -5)])
            using (s.At(0, 0.4f, z, new(turn, turn * -0.6f, 0)))
            {
                s.Skin = Ruined.Sheet("#979a94");
                s.Box(0, 0, 0, 0.55f, 0.5f, length, Faces.Front | Faces.Back, 0.01f);
                s.Skin = Ruined.Iron("#7d7a74");
                foreach (var e in (ReadOnlySpan<float>)[-0.47f, 0.47f]) s.Box(0, 0, e * length, 0.62f, 0.57f, 0.035f, Faces.None, 0.006f);
                s.Skin = Ruined.Dark;
                // The sign of z picks the end facing away from the other duct, so the dark mouth
                // sits at the outer ends of the pair and not in the joint between them.
                s.Box(0, 0, (z < 0 ? -1 : 1) * length * 0.49f, 0.48f, 0.43f, 0.01f, Faces.None, 0);
            }
        // What kept it warm hangs out of the open joint.
        s.Skin = Ruined.Soft("#c9a659");
        // The joint lies between z -0.06 and 0.05. The cloth starts at 0.16, just inside the
        // duct's underside at 0.15, and hangs to 0.04 with a ripple of 0.1.
        s.Surface(5, 3, static (u, v) => new(0.24f * (1 - 2 * u), 0.16f - 0.12f * v, 0.02f + 0.1f * MathF.Sin(v * 3 + u * 5)), true);
        s.Skin = Ruined.Iron("#8f8d86");
        s.Box(0, 0.665f, -0.55f, 0.26f, 0.02f, 0.26f, Faces.Bottom, 0.006f);
    }

    static void OpenTub(Sculpture s)
    {
        s.Skin = Ruined.Iron("#6a5a4d");
        foreach (var x in (ReadOnlySpan<float>)[-0.6f, 0.6f])
            foreach (var z in (ReadOnlySpan<float>)[-0.6f, 0.6f])
                s.Beam(new(x * 1.08f, x * z > 0.3f ? 0.1f : 0, z * 1.08f), new(x, 1.08f, z), 0.07f, 0.07f);
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
            {
                s.Beam(new(-0.62f, 0.25f, -0.63f), new(0.6f, 0.95f, -0.61f), 0.035f, 0.05f);
                // Sides with an even k get a second brace and so a full cross; the two between
                // them keep a single diagonal.
                if (k % 2 == 0) s.Beam(new(0.62f, 0.25f, -0.63f), new(-0.6f, 0.95f, -0.61f), 0.035f, 0.05f);
                s.Box(0, 1.07f, -0.6f, 1.3f, 0.08f, 0.07f);
            }
        s.Skin = Ruined.Concrete();
        using (s.At(0.65f, 0.05f, 0.65f, new(0, 20, 0))) s.Box(0, 0, 0, 0.24f, 0.12f, 0.24f, Faces.None, 0.03f);
        s.Skin = Ruined.Iron("#8a7f72");
        // Drawn up the outside, over the rim and down inside as far as 1.3, without a floor. The
        // sand disc at 1.36 is a hair wider than the inner wall there, so it closes the tub and
        // hides the open end.
        s.Turn(16, (0.5f, 1.1f), (0.66f, 1.12f), (0.7f, 1.66f), (0.73f, 1.68f), (0.67f, 1.67f), (0.64f, 1.3f));
        s.Skin = Ruined.Felt("#a98f66");
        s.Disc(0.65f, 1.36f, 16);
        s.Skin = Ruined.Painted("#d3cdbb");
        s.Turn(16, (0.687f, 1.4f), (0.69f, 1.44f));
        s.Skin = Ruined.Iron("#b5764a");
        s.Tube([new(0, 1.2f, -0.66f), new(0, 1.2f, -0.78f), new(0, 1.1f, -0.8f)], 0.025f, 5);
        using (s.At(0.02f, 0, -0.72f)) Supplies.Tin(s, "#8e4a3c");
    }

    static void Barrel(Sculpture s)
    {
        s.Skin = Ruined.Wood("#75634b");
        foreach (var x in (ReadOnlySpan<float>)[-0.45f, 0.45f]) foreach (var z in (ReadOnlySpan<float>)[-0.45f, 0.45f]) s.Block(x, 0, z, 0.1f, 0.42f, 0.1f);
        foreach (var z in (ReadOnlySpan<float>)[-0.45f, 0, 0.45f]) s.Box(0, 0.44f, z, 1.3f, 0.08f, 0.1f);
        // Eighteen staves at 20 degrees close the circle. At a distance of 0.62 a side would be
        // 0.219 long, so boards 0.21 wide leave thin gaps; allow for that if the count or radius
        // changes.
        for (var i = 0; i < 18; i++)
        {
            s.Skin = Ruined.Wood(i % 3 == 0 ? "#9a8a70" : "#877458");
            // Two boards have sprung.
            using (s.Turned(20 * i))
            using (s.At(0, 0.48f, -0.62f, new(i == 2 ? -7 : 0, 0, i == 3 ? 4 : 0)))
                s.Block(0, 0, 0, 0.21f, 1.15f, 0.035f, Faces.Bottom | Faces.Front, 0.006f);
        }
        s.Skin = Ruined.Dark;
        s.Disc(0.6f, 1.5f, 14);
        s.Skin = Ruined.Iron("#6a4a3a");
        // A stave's outer corner is 0.6375 out and 0.105 across, or 0.646 from the axis, so hoops
        // of 0.648 just pass outside it.
        foreach (var y in (ReadOnlySpan<float>)[0.58f, 0.86f, 1.2f, 1.52f]) s.Turn(18, (0.648f, y), (0.648f, y + 0.045f));
        // The lid has slid down.
        s.Skin = Ruined.Sheet("#8a6a55");
        using (s.At(0.08f, 1.66f, -0.05f, new(-7, 0, -9))) s.Turn(14, (0.62f, -0.01f), (0.68f, 0), (0.001f, 0.42f));
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-0.13f, 0.13f]) s.Rod(new(x, 0, -0.74f), new(x, 1.6f, -0.69f), 0.018f, 4);
        for (var i = 0; i < 5; i++) s.Rod(new(-0.13f, 0.25f + 0.29f * i, -0.73f), new(0.13f, 0.25f + 0.29f * i, -0.73f), 0.014f, 4);
    }

    static void Caged(Sculpture s)
    {
        Crates.Pallet(s);
        // Counted after the pallet and used before the water and cage are added, so the dent
        // presses the plastic body alone.
        var since = s.VertexCount;
        s.Skin = Ruined.Plastic("#d0c9ae");
        // Two halves, 0.54 apart and 0.541 wide, so they overlap by 0.001 at the middle. The
        // rounded edges meet there as a crease, and the touching side is named in the faces
        // argument.
        for (var i = 0; i < 2; i++) s.Block(-0.27f + 0.54f * i, 0.14f, 0, 0.541f, 0.92f, 0.92f, i == 0 ? Faces.Right | Faces.Bottom : Faces.Left | Faces.Bottom, 0.06f);
        s.Dent(since, new(0.5f, 0.7f, -0.4f), 0.5f, new(-0.09f, 0, 0.08f));
        // A finger of green water
        s.Skin = Ruined.Plastic("#8f9a6a");
        // A few thousandths larger than the body in x and z, so the green band shows on the
        // outside of the plastic.
        s.Box(0, 0.22f, 0, 1.085f, 0.12f, 0.925f, Faces.Top | Faces.Bottom, 0);
        s.Skin = Ruined.Iron("#979a94");
        foreach (var z in (ReadOnlySpan<float>)[-0.48f, 0.48f])
        {
            for (var i = 0; i < 5; i++) s.Rod(new(-0.56f + 0.28f * i, 0.13f, z), new(-0.56f + 0.28f * i, 1.1f, z), 0.014f, 4);
            foreach (var y in (ReadOnlySpan<float>)[0.35f, 0.6f, 0.85f, 1.1f]) s.Rod(new(-0.57f, y, z), new(0.57f, y, z), 0.014f, 4);
        }
        foreach (var x in (ReadOnlySpan<float>)[-0.57f, 0.57f])
        {
            // Starts at 1 and stops at 2, giving uprights at z -0.16 and 0.16; the corners already
            // have theirs from the front and back.
            for (var i = 1; i < 3; i++) s.Rod(new(x, 0.13f, -0.48f + 0.32f * i), new(x, 1.1f, -0.48f + 0.32f * i), 0.014f, 4);
            foreach (var y in (ReadOnlySpan<float>)[0.35f, 0.6f, 0.85f, 1.1f]) s.Rod(new(x, y, -0.48f), new(x, y, 0.48f), 0.014f, 4);
        }
        s.Skin = Ruined.Plastic("#3d3b37");
        using (s.At(0, 1.06f, 0)) s.Turn(10, (0.13f, 0), (0.13f, 0.06f), (0.001f, 0.065f));
        s.Skin = Ruined.Plastic("#8e4a3c");
        s.Rod(new(0, 0.2f, -0.45f), new(0, 0.2f, -0.53f), 0.05f, 7, true);
    }
}
