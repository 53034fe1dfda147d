/*
 * Builds cabinets, fridges and other machine housings on a Sculpture, with their fronts towards
 * -z. A caller runs an entry of the table, and the builder puts a housing together from plain
 * blocks or from Case, then adds doors, gauges and loose parts in front or inside. Case, Door,
 * Vents, Flash and Gauge are the shared pieces; they set Skin and leave it changed, so it has to
 * be set again before a shape that should look different. Frames opened with At nest and end with
 * their using, which lets a whole machine lean while its parts are placed as if it stood upright.
 */
namespace Reedhaven.Workshop;

/// <summary>Boxes of painted sheet metal that hold machines. Each is known by one thing: its roof, its doors, its gauges, its ribs.</summary>
static class Cabinets
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.electrical-cabinet",                Street),
        ("fab.SM_Electric_Cabinet",                Stripped),
        ("sub.double-door-utility-cabinet",        Meters),
        ("sub.narrow-outdoor-electrical-cabinet",  Narrow),
        ("ind.industrial-electrical-control-cabinet", Gauges),
        ("ind.industrial-dirty-transformer-kiosk", Kiosk),
        ("td.TD_Communication_Machine",            Radio),
        ("apoc.fridge-tall",                       Fridge),
        ("td.TD_Fridge",                           OldFridge),
        ("apoc.vending-machine-smashed",           Vending),
        ("apoc.generator",                         Generator),
    ];

    /// <summary>A hollow box, open to −z, with a dark inside.</summary>
    static void Case(Sculpture s, float w, float h, float d, string paint, float foot = 0.05f, string? inside = null)
    {
        // h is the full height with the foot included, so the shell is h - foot high. The opening
        // loses 0.04 at either side and 0.05 at top and bottom, so w must be more than 0.08 and h
        // more than foot + 0.1, or the inner panels turn inside out.
        s.Skin = Ruined.Painted(paint);
        s.Block(0, foot, 0, w, h - foot, d, Faces.Bottom | Faces.Back, 0.02f);
        s.Skin = inside is null ? Ruined.Dark : Ruined.Painted(inside);
        // z is the front plane and negative, so -z * 0.7 lies behind the middle. With d = 0.42 the
        // opening is at -0.21 and the inner back wall at 0.147, some way short of the outer one at
        // 0.21.
        var (x, y0, y1, z) = (w / 2 - 0.04f, foot + 0.05f, h - 0.05f, -d / 2);
        s.Panel(new(-x, y0, -z * 0.7f), new(x, y0, -z * 0.7f), new(x, y1, -z * 0.7f), new(-x, y1, -z * 0.7f), -Vector3.UnitZ);
        // The inner walls, floor and ceiling face into the hollow, since they are seen through the
        // opening and not from outside.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Panel(new(side * x, y0, z), new(side * x, y0, -z * 0.7f), new(side * x, y1, -z * 0.7f), new(side * x, y1, z), new(-side, 0, 0));
        s.Panel(new(-x, y0, z), new(x, y0, z), new(x, y0, -z * 0.7f), new(-x, y0, -z * 0.7f), Vector3.UnitY);
        s.Panel(new(-x, y1, z), new(x, y1, z), new(x, y1, -z * 0.7f), new(-x, y1, -z * 0.7f), -Vector3.UnitY);
        // The frame around the opening
        s.Skin = Ruined.Painted(paint);
        // The strips are as wide as the margins taken off above, 0.04 and 0.05, so they cover the
        // gap between the shell and the hollow. A change to one needs the other.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Box(side * (w / 2 - 0.02f), (foot + h) / 2, z, 0.04f, h - foot, 0.02f, Faces.Front, 0.004f);
        foreach (var y in (ReadOnlySpan<float>)[foot + 0.025f, h - 0.025f]) s.Box(0, y, z, w, 0.05f, 0.02f, Faces.Front, 0.004f);
    }

    /// <summary>A door hinged at an edge of the front, open by so many degrees; a positive side hangs it to the right.</summary>
    static void Door(Sculpture s, float hinge, float foot, float z, float wide, float high, int side, float open, string paint, float sag = 0)
    {
        s.Skin = Ruined.Painted(paint);
        // side must be 1 or -1, as it mirrors the door, its swing and its sag. The frame lies on
        // the hinge, so the free edge swings towards -z and drops: 0.4 wide at 15 degrees comes
        // out by about 0.1, and a sag of 3 lowers it by about 0.02.
        using (s.At(hinge, foot, z, new(0, side * -open, side * sag)))
        {
            s.Box(-side * wide / 2, high / 2, -0.015f, wide, high, 0.03f, Faces.None, 0.01f);
            s.Skin = Ruined.Iron("#4a4640");
            // The handle sits at 0.85 of the width from the hinge, near the free edge, and turns
            // with the door. Skin stays on its iron afterwards.
            s.Box(-side * wide * 0.85f, high * 0.52f, -0.045f, 0.03f, 0.14f, 0.035f, Faces.Front, 0.008f);
        }
    }

    static void Vents(Sculpture s, float x, float y, float z, float wide, int count = 4)
    {
        s.Skin = Ruined.Dark;
        // y is the lowest slot and the others go up in steps of 0.055, so four slots from 1.02 end
        // at 1.185.
        for (var k = 0; k < count; k++) s.Box(x, y + 0.055f * k, z, wide, 0.02f, 0.008f, Faces.Front, 0);
    }

    /// <summary>A yellow triangle with its flash.</summary>
    static void Flash(Sculpture s, float x, float y, float z, float size)
    {
        s.Skin = Ruined.Painted("#c79f3d");
        // A panel has four corners, so the last is repeated to make a triangle. A height of 0.87
        // times the base makes its sides about equal.
        s.Panel(new(x - size / 2, y, z), new(x + size / 2, y, z), new(x, y + size * 0.87f, z), new(x, y + size * 0.87f, z), -Vector3.UnitZ);
        s.Skin = Ruined.Dark;
        // The flash lies 0.003 in front of the triangle, so the two do not share a plane.
        s.Panel(new(x + 0.08f * size, y + 0.6f * size, z - 0.003f), new(x - 0.12f * size, y + 0.3f * size, z - 0.003f),
            new(x + 0.1f * size, y + 0.36f * size, z - 0.003f), new(x - 0.05f * size, y + 0.1f * size, z - 0.003f), -Vector3.UnitZ);
    }

    static void Gauge(Sculpture s, float x, float y, float z, float radius, bool glass = true)
    {
        // The gauge is built lying flat and then stood up, so its local +y points out of the
        // cabinet towards -z. The frame is also closed by the early return below.
        using var _ = s.At(x, y, z, new(-90, 0, 0));
        s.Skin = Ruined.Iron();
        s.Turn(10, (radius * 1.15f, 0), (radius * 1.15f, 0.03f), (radius, 0.03f));
        // Without glass the face is a dark hole, and the method ends before the needle.
        s.Skin = glass ? Ruined.Painted("#d3cdbb") : Ruined.Dark;
        s.Disc(radius, 0.025f, 10);
        if (!glass) return;
        s.Skin = Ruined.Dark;
        // The angle comes from the gauge's place, so dials side by side read differently without a
        // random draw: x = 0.26 gives 234 degrees and x = -0.1 gives -90. The needle reaches from
        // 0.05 of the radius behind the centre to 0.75 in front.
        using (s.Turned(x * 900)) s.Box(0, 0.028f, -radius * 0.35f, 0.012f, 0.004f, radius * 0.8f, Faces.Bottom, 0);
    }

    static void Street(Sculpture s)
    {
        Case(s, 0.84f, 1.4f, 0.42f, "#76806f");
        s.Skin = Ruined.Painted("#76806f").Darker(0.08f);
        using (s.At(0, 1.43f, -0.01f, new(-5, 0, 0))) s.Box(0, 0, 0, 0.92f, 0.05f, 0.5f, Faces.None, 0.015f);
        s.Skin = Ruined.Concrete();
        s.Block(0, 0, 0, 0.88f, 0.07f, 0.44f);
        // The left door is shut, so its face stays at -0.215 - 0.03 = -0.245. The vents, the sign
        // and the poster are placed just in front of that without a frame of their own; if this
        // door were opened they would have to turn with it.
        Door(s, -0.4f, 0.1f, -0.215f, 0.4f, 1.25f, -1, 0, "#76806f");
        Door(s, 0.4f, 0.1f, -0.215f, 0.4f, 1.25f, 1, 15, "#7d8775", 3);
        Vents(s, -0.2f, 1.02f, -0.248f, 0.22f);
        Flash(s, -0.2f, 0.62f, -0.248f, 0.2f);
        // What is left of a poster
        s.Skin = Ruined.Soft("#d9cfae");
        // Only the corner where u + v passes 1.4 peels off the door, by up to 0.03 * 0.6 = 0.018.
        // The sine gives the lower and upper edges their torn wave.
        s.Surface(3, 2, static (u, v) => new(-0.06f - 0.24f * u, 0.2f + 0.3f * v + 0.05f * MathF.Sin(u * 8), -0.252f - 0.03f * MathF.Max(0, u + v - 1.4f)), true);
        s.Skin = Ruined.Iron("#b5764a");
        // These bars stand inside the case, at x = 0.12 to 0.30, behind the door that is ajar.
        for (var i = 0; i < 3; i++) s.Box(0.12f + 0.09f * i, 0.75f, 0, 0.03f, 0.7f, 0.04f);
    }

    static void Stripped(Sculpture s)
    {
        Case(s, 0.94f, 1.42f, 0.5f, "#cbbf9f");
        s.Skin = Ruined.Painted("#d8d3c2");
        // The frame is set on the roof at 1.42, so the outline of the insulator counts its heights
        // from there.
        foreach (var x in (ReadOnlySpan<float>)[-0.28f, 0, 0.28f])
            using (s.At(x, 1.42f, 0.05f))
                s.Turn(8, (0.05f, 0), (0.08f, 0.03f), (0.045f, 0.06f), (0.07f, 0.09f), (0.04f, 0.12f), (0.05f, 0.15f), (0.001f, 0.17f));
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < 6; i++)
            {
                // Skin is set for each breaker because the fourth in both rows is red and the
                // others are pale.
                s.Skin = Ruined.Painted(i == 3 ? "#8e4a3c" : "#b3a98f");
                s.Box(-0.3f + 0.12f * i, 1.08f - 0.25f * row, 0.12f, 0.07f, 0.14f, 0.06f, Faces.Front, 0.006f);
            }
        // Bent copper bars, cables hanging out like roots
        s.Skin = Ruined.Iron("#b5764a");
        s.Tube([new(-0.3f, 0.62f, 0.1f), new(0.05f, 0.6f, -0.05f), new(0.2f, 0.66f, -0.2f)], 0.018f, 4);
        s.Tube([new(0.3f, 0.95f, 0.1f), new(0.33f, 0.5f, 0), new(0.26f, 0.3f, -0.12f)], 0.018f, 4);
        for (var i = 0; i < 5; i++)
        {
            s.Skin = Ruined.Plastic(i % 2 == 0 ? "#3d3b37" : "#7a3a30");
            var x = -0.32f + 0.16f * i;
            // The product is taken first and then its remainder, so the push forward stays below
            // 0.09 and the cables do not fan out evenly. They start inside the case and end in
            // front of it, near the ground.
            s.Tube([new(x, 0.75f, 0.1f), new(x + 0.03f, 0.4f, -0.12f), new(x - 0.05f, 0.14f, -0.29f - 0.03f * i % 0.09f), new(x + 0.06f, 0.03f, -0.27f)], 0.016f, 4);
        }
        s.Skin = Ruined.Painted("#c0b494");
        // The door has come off, so it is a plain block with its own lean and not a call to Door,
        // which would hang it from a hinge.
        using (s.At(0.41f, 0, -0.3f, new(-9, 4, 7))) s.Block(0, 0, 0, 0.46f, 1.2f, 0.03f, Faces.None, 0.01f);
    }

    static void Meters(Sculpture s)
    {
        s.Skin = Ruined.Painted("#93a58c");
        s.Block(0, 0.3f, 0, 1.06f, 1.15f, 0.34f, Faces.Bottom, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-0.42f, 0.42f]) s.Block(x, 0, 0, 0.08f, 0.32f, 0.28f);
        s.Skin = Ruined.Painted("#93a58c").Darker(0.07f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The count is taken anew for each door, so the dent on the left one moves that door
            // and not the housing added before it.
            var since = s.VertexCount;
            s.Box(side * 0.26f, 0.88f, -0.185f, 0.49f, 1.0f, 0.03f, Faces.None, 0.012f);
            if (side < 0) s.Dent(since, new(-0.3f, 0.7f, -0.2f), 0.6f, new(0, 0, 0.03f));
            s.Skin = Ruined.Dark;
            s.Box(side * 0.26f, 1.16f, -0.203f, 0.3f, 0.22f, 0.01f, Faces.Front, 0);
            // Gauge leaves Skin dark, so the paint is set again here. The other branch does the
            // same after the glass, because the right door is built in the next pass and relies on
            // it.
            if (side > 0) { Gauge(s, 0.26f, 1.16f, -0.2f, 0.08f); s.Skin = Ruined.Painted("#93a58c").Darker(0.07f); }
            else { s.Skin = Ruined.Glass; s.Panel(new(-0.41f, 1.05f, -0.211f), new(-0.2f, 1.05f, -0.211f), new(-0.41f, 1.22f, -0.211f), new(-0.41f, 1.22f, -0.211f), -Vector3.UnitZ); s.Skin = Ruined.Painted("#93a58c").Darker(0.07f); }
        }
        s.Skin = Ruined.Iron();
        s.Rod(new(0.35f, 1.42f, 0.08f), new(0.35f, 1.5f, 0.08f), 0.035f, 6, true);
        // The last point repeats the first, which closes the chain into a loop.
        s.Tube([new(-0.06f, 0.9f, -0.21f), new(0, 0.96f, -0.23f), new(0.06f, 0.9f, -0.21f), new(0.01f, 0.83f, -0.22f), new(-0.06f, 0.9f, -0.21f)], 0.012f, 3);
    }

    static void Narrow(Sculpture s)
    {
        s.Skin = Ruined.Iron("#6a5a4d");
        // The base plate tilts 3 degrees one way in a frame that ends with this statement; the
        // cabinet then leans 4.5 the other way for the rest of the method.
        using (s.At(0.02f, 0.015f, 0, new(0, 0, -3))) s.Box(0, 0, 0, 0.46f, 0.03f, 0.36f);
        using var _ = s.At(0.03f, 0.02f, 0, new(0, 0, 4.5f));
        s.Skin = Ruined.Painted("#6f8894");
        s.Block(0, 0.05f, 0, 0.38f, 1.26f, 0.28f, Faces.Bottom, 0.02f);
        s.Block(0, 1.3f, -0.01f, 0.42f, 0.05f, 0.34f, Faces.None, 0.02f);
        s.Skin = Ruined.Painted("#7b929c");
        s.Box(0, 0.72f, -0.15f, 0.32f, 1.05f, 0.025f, Faces.Front, 0.01f);
        Letters.Write(s, "14", 0, 1.06f, -0.166f, 0.16f, "#d3cdbb");
        s.Skin = Ruined.Dark;
        // The door's face is at -0.15 - 0.0125 = -0.1625, so the lock, the vents and the number at
        // -0.166 all lie on it.
        s.Box(0.11f, 0.72f, -0.166f, 0.03f, 0.05f, 0.008f, Faces.Front, 0);
        Vents(s, 0, 0.26f, -0.166f, 0.2f, 3);
        s.Skin = Ruined.Iron("#7a4a38");
        s.Rod(new(0.1f, 0, 0.06f), new(0.1f, 0.1f, 0.06f), 0.04f, 6);
    }

    static void Gauges(Sculpture s)
    {
        // A foot of 0 lets the case stand straight on the ground, with its floor 0.05 up.
        Case(s, 0.94f, 1.74f, 0.4f, "#66705a", 0);
        s.Skin = Ruined.Iron("#b5764a");
        s.Tube([new(0.2f, 1.4f, 0.08f), new(0.15f, 0.9f, 0), new(0.25f, 0.3f, 0.05f)], 0.05f, 6);
        // Upper part fixed, lower part a door
        s.Skin = Ruined.Painted("#7b856e");
        s.Box(0, 1.4f, -0.215f, 0.9f, 0.6f, 0.03f, Faces.None, 0.012f);
        // The middle gauge has lost its glass, so it shows neither face nor needle. The others
        // stand at mirrored places, which turns their needles by opposite angles.
        foreach (var (x, glass) in ((float, bool)[])[(-0.27f, true), (0, false), (0.27f, true)]) Gauge(s, x, 1.46f, -0.23f, 0.095f, glass);
        for (var i = 0; i < 6; i++)
        {
            // Lamps 1 and 4 are dead. The rest take their colour from odd or even, so the row
            // reads red, dark, red, green, dark, green.
            s.Skin = i % 3 == 1 ? Ruined.Dark : Ruined.Lamp(i % 2 == 0 ? "#a33a2c" : "#3d7a55");
            using (s.At(-0.33f + 0.13f * i, 1.22f, -0.23f, new(-90, 0, 0))) s.Turn(7, (0.03f, 0), (0.025f, 0.025f), (0.001f, 0.03f));
        }
        // The door ends at 1.08, just below the fixed panel that starts at 1.1, so it can stand
        // open without cutting into it. The pipe added before it runs behind both.
        Door(s, 0.45f, 0.08f, -0.205f, 0.9f, 1.0f, 1, 9, "#66705a", 1.5f);
        s.Skin = Ruined.Painted("#8e4a3c");
        s.Beam(new(-0.5f, 1.15f, -0.1f), new(-0.53f, 1.4f, -0.18f), 0.035f, 0.035f);
        s.Skin = Ruined.Painted("#c9c2ab");
        s.Box(0, 1.75f, -0.1f, 0.4f, 0.06f, 0.1f, Faces.Bottom, 0.01f);
    }

    static void Kiosk(Sculpture s)
    {
        s.Skin = Ruined.Concrete();
        s.Block(0, 0, 0, 1.7f, 0.16f, 1.1f, Faces.Bottom, 0.02f);
        s.Skin = Ruined.Painted("#6d7562");
        s.Block(0, 0.15f, 0, 1.3f, 1.35f, 0.95f, Faces.Bottom, 0.015f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Cooling ribs at both ends, oil below them
            s.Skin = Ruined.Painted("#5d6553");
            // The ribs start at the wall, at 0.74 - 0.09 = 0.65, and the face that touches it is
            // left out.
            for (var i = 0; i < 8; i++) s.Box(side * 0.74f, 0.8f, -0.4f + 0.115f * i, 0.18f, 1.0f, 0.035f, side > 0 ? Faces.Left : Faces.Right, 0.006f);
            s.Skin = Ruined.Felt("#3a332b");
            s.Box(side * 0.72f, 0.17f, -0.05f, 0.2f, 0.03f, 0.6f, Faces.Bottom, 0.01f);
            // One half of the roof has slid down.
            s.Skin = Ruined.Sheet("#7a6a58");
            // Both roof halves slope down and away from the ridge, by 24 degrees either way. The
            // one at -z lies 0.12 lower, further out and turned by 4, so a gap opens along the
            // ridge.
            using (s.At(0, side < 0 ? 1.62f : 1.74f, side * (side < 0 ? 0.34f : 0.27f), new(side * 24, side < 0 ? 4 : 0, 0))) s.Box(0, 0, 0, 1.66f, 0.035f, 0.66f, Faces.None, 0);
        }
        s.Skin = Ruined.Painted("#6d7562");
        // The gables are triangles with the last corner repeated. They start at 1.5, the top of
        // the housing, and close the space under the roof.
        foreach (var x in (ReadOnlySpan<float>)[-0.65f, 0.65f]) Hull.Flat(s, new(x, 1.5f, -0.47f), new(x, 1.5f, 0.47f), new(x, 1.8f, 0), new(x, 1.8f, 0), new(x, 0, 0), true);
        // The sides are whole numbers here because Door takes side as an int.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Door(s, side * 0.6f, 0.22f, -0.475f, 0.58f, 1.2f, side, side > 0 ? 0 : 8, "#77806b");
            Vents(s, side * 0.3f, 0.36f, -0.51f, 0.3f, 3);
        }
        // The sign belongs to the right door, which is shut, and lies just in front of its face at
        // -0.505.
        Flash(s, 0.3f, 0.9f, -0.512f, 0.26f);
    }

    static void Radio(Sculpture s)
    {
        s.Skin = Ruined.Wood("#7a6a50");
        s.Box(0, 0.74f, 0, 1.3f, 0.045f, 0.7f);
        foreach (var x in (ReadOnlySpan<float>)[-0.55f, 0.55f])
        {
            // The legs cross because they swap z on the way up, and they end at 0.73, inside the
            // table top, which starts at about 0.718.
            s.Beam(new(x, 0, -0.28f), new(x, 0.73f, 0.2f), 0.05f, 0.05f);
            s.Beam(new(x, 0, 0.28f), new(x, 0.73f, -0.2f), 0.05f, 0.05f);
        }
        s.Skin = Ruined.Painted("#66705a");
        s.Block(-0.05f, 0.765f, 0.05f, 0.95f, 0.78f, 0.42f, Faces.Bottom, 0.025f);
        s.Skin = Ruined.Painted("#4f5748");
        foreach (var y in (ReadOnlySpan<float>)[0.97f, 1.34f]) s.Box(-0.05f, y, -0.165f, 0.86f, 0.32f, 0.02f, Faces.Front, 0.008f);
        // The gauges sit on the face of the upper plate, at -0.165 - 0.01 = -0.175.
        foreach (var (x, y, glass) in ((float, float, bool)[])[(-0.34f, 1.36f, true), (-0.1f, 1.36f, true), (0.14f, 1.36f, false)]) Gauge(s, x, y, -0.175f, 0.075f, glass);
        s.Skin = Ruined.Plastic("#2f2b24");
        for (var i = 0; i < 5; i++) using (s.At(-0.38f + 0.15f * i, 1.05f, -0.175f, new(-90, 0, 0))) s.Turn(7, (0.03f, 0), (0.025f, 0.035f), (0.001f, 0.036f));
        // One drawer pulled out, its tubes missing
        s.Skin = Ruined.Painted("#66705a");
        // The top is left out so that one can look into the drawer, and the side towards the radio
        // is left out because it is hidden.
        s.Box(0.24f, 0.88f, -0.24f, 0.26f, 0.12f, 0.18f, Faces.Front | Faces.Top, 0.008f);
        s.Skin = Ruined.Lamp("#d8b98a");
        using (s.At(0.18f, 0.87f, -0.24f)) s.Turn(6, (0.02f, 0), (0.025f, 0.06f), (0.001f, 0.09f));
        // Hood thrown back, headphones on a hook, crank
        s.Skin = Ruined.Soft("#78795a");
        // The hood arches up from the top of the radio at about 1.55. Past v = 0.6 the second term
        // pulls it down; z is then 0.27, just behind the back edge at 0.26, so the cloth hangs
        // free there. The last sine ripples it across its width.
        s.Surface(6, 5, static (u, v) => new(1.0f * (u - 0.5f) - 0.05f, 1.56f + 0.16f * MathF.Sin(v * 2.4f) - 0.9f * MathF.Max(0, v - 0.6f) + 0.03f * MathF.Sin(u * 14), 0.02f + 0.42f * v), true);
        s.Skin = Ruined.Plastic("#2f2b24");
        s.Tube([new(0.44f, 1.2f, -0.1f), new(0.5f, 1.32f, 0), new(0.44f, 1.2f, 0.1f)], 0.014f, 4);
        foreach (var z in (ReadOnlySpan<float>)[-0.1f, 0.1f]) s.Box(0.45f, 1.17f, z, 0.07f, 0.09f, 0.05f, Faces.None, 0.02f);
        s.Skin = Ruined.Iron();
        s.Tube([new(-0.52f, 0.95f, 0.05f), new(-0.6f, 0.95f, 0.05f), new(-0.62f, 1.1f, 0.05f), new(-0.68f, 1.1f, 0.05f)], 0.018f, 5);
        s.Rod(new(-0.4f, 1.5f, 0.2f), new(-0.42f, 1.78f, 0.2f), 0.012f, 4);
    }

    static void Fridge(Sculpture s)
    {
        // This frame lasts to the end of the method, so the body, doors, shelf and feet lean
        // together.
        using var _ = s.At(0, 0.03f, 0.02f, new(0, 0, -2));
        const string enamel = "#cfc9b8";
        // Round shoulders
        s.Skin = Ruined.Painted(enamel);
        s.Block(0, 0.06f, 0.03f, 0.72f, 1.74f, 0.58f, Faces.Bottom, 0.07f);
        s.Skin = Ruined.Dark;
        // The body is a solid block, and a dark plate on its front stands for the inside behind
        // the lower door.
        s.Box(0, 0.66f, -0.262f, 0.6f, 1.05f, 0.01f, Faces.Front, 0);
        s.Skin = Ruined.Painted("#d8d2c2");
        s.Box(0, 1.5f, -0.285f, 0.7f, 0.5f, 0.06f, Faces.Front, 0.03f);
        // The frame is at the right edge of the door and the door reaches 0.7 to the left of it,
        // so 9 degrees bring the free edge forward by about 0.11. The handle and the strip are
        // built in the same frame and swing with it.
        using (s.At(0.35f, 0, -0.26f, new(0, -9, 1)))
        {
            s.Box(-0.35f, 0.66f, -0.03f, 0.7f, 1.12f, 0.06f, Faces.None, 0.03f);
            s.Skin = Ruined.Iron("#a5a29a");
            s.Tube([new(-0.62f, 1.12f, -0.06f), new(-0.63f, 1.1f, -0.11f), new(-0.63f, 0.78f, -0.11f), new(-0.62f, 0.76f, -0.06f)], 0.018f, 5);
            s.Box(-0.35f, 1.15f, -0.063f, 0.26f, 0.035f, 0.015f, Faces.Front, 0.005f);
        }
        s.Skin = Ruined.Iron("#a5a29a");
        s.Tube([new(-0.28f, 1.42f, -0.31f), new(-0.28f, 1.4f, -0.35f), new(-0.28f, 1.3f, -0.35f), new(-0.28f, 1.28f, -0.31f)], 0.015f, 4);
        // A wire shelf sticks out.
        for (var i = 0; i < 5; i++) s.Rod(new(-0.26f + 0.1f * i, 0.62f, -0.1f), new(-0.26f + 0.1f * i, 0.58f, -0.42f), 0.01f, 3);
        s.Rod(new(-0.28f, 0.58f, -0.42f), new(0.16f, 0.58f, -0.42f), 0.012f, 3);
        foreach (var (x, z) in ((float, float)[])[(-0.3f, -0.2f), (0.3f, -0.2f), (-0.3f, 0.26f), (0.3f, 0.26f)]) s.Block(x, -0.02f, z, 0.06f, 0.1f, 0.06f);
    }

    static void OldFridge(Sculpture s)
    {
        Case(s, 0.66f, 1.64f, 0.62f, "#93a58c", 0.04f);
        s.Skin = Ruined.Painted("#93a58c");
        // u runs through half a circle, so x goes from -0.33 to 0.33, the width of the case, while
        // the height rises from 1.62 to 1.68 and falls again. The edges start below the case top
        // at 1.64, so no gap shows.
        s.Surface(6, 1, static (u, v) => { var a = MathF.PI * u; return new(-0.33f * MathF.Cos(a), 1.62f + 0.06f * MathF.Sin(a), 0.62f * (v - 0.5f)); }, true);
        s.Skin = Ruined.Painted("#d8d3c2");
        foreach (var (y, droop) in ((float, float)[])[(1.3f, 0), (1.02f, 11), (0.72f, 0)])
            using (s.At(0, y, -0.04f, new(0, 0, droop)))
            {
                for (var i = 0; i < 5; i++) s.Rod(new(-0.22f + 0.11f * i, 0, -0.22f), new(-0.22f + 0.11f * i, 0, 0.22f), 0.009f, 3);
                foreach (var z in (ReadOnlySpan<float>)[-0.22f, 0.22f]) s.Rod(new(-0.28f, 0, z), new(0.28f, 0, z), 0.012f, 3);
            }
        // Sand up to the second shelf, running out in front
        s.Skin = Ruined.Felt("#a98f66");
        // The square makes the sand nearly level at the back and steep in front: it falls from
        // 0.62 to about 0.02, and ends at z = -0.38, in front of the opening at -0.31.
        s.Surface(4, 5, static (u, v) => new(0.56f * (0.5f - u), 0.62f - 0.6f * v * v + 0.03f * MathF.Sin(u * 6), 0.2f - 0.58f * v));
        s.Skin = Ruined.Iron("#6a4a3a");
        foreach (var y in (ReadOnlySpan<float>)[0.35f, 1.45f]) s.Box(0.33f, y, -0.32f, 0.05f, 0.07f, 0.03f);
    }

    static void Vending(Sculpture s)
    {
        using var _ = s.At(0, 0, 0.02f, new(1.5f, 0, 1));
        // The count comes before the case, so the dent below takes in both the housing and the
        // front plates. What is added after the dent keeps its shape.
        var since = s.VertexCount;
        Case(s, 0.96f, 1.82f, 0.74f, "#9a4236", 0);
        s.Skin = Ruined.Painted("#d3cdbb");
        s.Box(0, 1.66f, -0.385f, 0.88f, 0.24f, 0.03f, Faces.Front, 0.01f);
        Letters.Write(s, "汽水", 0, 1.66f, -0.402f, 0.23f, "#9a4236");
        s.Skin = Ruined.Painted("#8a3a30");
        s.Box(0.35f, 0.92f, -0.385f, 0.2f, 1.2f, 0.03f, Faces.Front, 0.01f);
        s.Box(-0.1f, 0.2f, -0.385f, 0.7f, 0.3f, 0.03f, Faces.Front, 0.01f);
        s.Dent(since, new(-0.1f, 0.35f, -0.4f), 0.5f, new(0, 0, 0.08f));
        s.Skin = Ruined.Iron("#a5a29a");
        s.Box(0.35f, 1.2f, -0.405f, 0.11f, 0.16f, 0.01f, Faces.Front, 0.004f);
        s.Skin = Ruined.Dark;
        s.Box(0.35f, 1.22f, -0.412f, 0.015f, 0.07f, 0.006f, Faces.Front, 0);
        s.Box(-0.12f, 0.22f, -0.4f, 0.5f, 0.14f, 0.01f, Faces.Front, 0);
        // Five rows of shelves, two bottles left, teeth of glass at the edge
        for (var i = 0; i < 5; i++)
        {
            s.Skin = Ruined.Painted("#8f8d86");
            s.Box(-0.1f, 0.45f + 0.22f * i, -0.05f, 0.68f, 0.015f, 0.5f, Faces.Front, 0);
        }
        // The bottles stand on the second and fourth shelves, whose tops are at about 0.678 and
        // 1.118. The last argument of At scales them to 0.7.
        foreach (var (x, y) in ((float, float)[])[(-0.32f, 0.68f), (0.08f, 1.12f)]) using (s.At(x, y, -0.2f, default, 0.7f)) Supplies.Bottle(s, "#b5683c");
        s.Skin = Ruined.Glass;
        // A positive h makes a shard stand on the lower edge at 0.36, a negative one makes it hang
        // from the upper edge at 1.52. The tip is always 0.08 to the right of the shard's left
        // corner.
        foreach (var (x, y, w, h) in ((float, float, float, float)[])[(-0.44f, 0.36f, 0.3f, 0.34f), (0.05f, 0.36f, 0.18f, 0.2f), (-0.44f, 1.52f, 0.24f, -0.4f), (0.02f, 1.52f, 0.2f, -0.18f)])
            Hull.Flat(s, new(x, y, -0.378f), new(x + w, y, -0.378f), new(x + 0.08f, y + h, -0.378f), new(x + 0.08f, y + h, -0.378f), -Vector3.UnitZ, true);
    }

    static void Generator(Sculpture s)
    {
        // One skid is bent, so it stands low on a corner.
        using var _ = s.At(0, 0, 0, new(2, 0, -3));
        s.Skin = Ruined.Iron("#4f4943");
        foreach (var z in (ReadOnlySpan<float>)[-0.33f, 0.33f])
        {
            // The last point repeats the first, so the tube closes into a frame with skids below
            // and a handrail above.
            s.Tube([new(-0.6f, 0.1f, z), new(-0.55f, 0.03f, z), new(0.55f, 0.03f, z), new(0.62f, 0.12f, z), new(0.6f, 0.86f, z), new(0.52f, 0.94f, z), new(-0.52f, 0.94f, z), new(-0.6f, 0.86f, z), new(-0.6f, 0.1f, z)], 0.024f, 5);
            // The cross bars run from z to -z, so one pass builds them; without the test the
            // second pass would add the same bars again.
            foreach (var x in (ReadOnlySpan<float>)[-0.58f, 0.58f]) if (z < 0) s.Rod(new(x, 0.9f, z), new(x, 0.9f, -z), 0.022f, 5);
        }
        s.Skin = Ruined.Painted("#b08a4a");
        s.Block(0, 0.72f, 0, 0.92f, 0.26f, 0.54f, Faces.None, 0.06f);
        s.Skin = Ruined.Dark;
        using (s.At(0.12f, 0.985f, 0)) s.Disc(0.05f, 0, 8);
        s.Skin = Ruined.Iron("#6f675e");
        s.Block(-0.22f, 0.12f, 0, 0.46f, 0.5f, 0.44f, Faces.Bottom, 0.03f);
        // The fins go right through the engine block and stand out 0.03 around it, so a single box
        // makes a fin on all four sides.
        for (var i = 0; i < 4; i++) s.Box(-0.22f, 0.3f + 0.08f * i, 0, 0.52f, 0.025f, 0.5f, Faces.None, 0.006f);
        s.Skin = Ruined.Painted("#8e4a3c");
        // Turn sweeps its outline about y, and the roll of 90 degrees lays that axis along x.
        // Local -y then points to +x, so the disc at -0.22 closes the outer end, away from the
        // engine.
        using (s.At(0.3f, 0.36f, 0, new(0, 0, 90))) { s.Turn(12, (0.19f, -0.22f), (0.21f, -0.15f), (0.21f, 0.2f), (0.14f, 0.24f)); s.Disc(0.19f, -0.22f, 12, false); }
        s.Skin = Ruined.Iron("#a5764f");
        s.Tube([new(-0.3f, 0.5f, 0.2f), new(-0.5f, 0.58f, 0.28f), new(-0.5f, 0.75f, 0.3f)], 0.04f, 6);
        s.Skin = Ruined.Painted("#d3cdbb");
        foreach (var x in (ReadOnlySpan<float>)[0.2f, 0.38f]) s.Box(x, 0.42f, -0.23f, 0.12f, 0.12f, 0.05f, Faces.Front, 0.015f);
        s.Skin = Ruined.Soft("#b8a26a");
        s.Tube([new(-0.25f, 0.42f, -0.26f), new(-0.3f, 0.28f, -0.36f), new(-0.2f, 0.1f, -0.4f)], 0.012f, 3);
        s.Skin = Ruined.Wood();
        // The cord ends at x = -0.2, halfway between the ends of this handle, so the two must be
        // moved together.
        s.Rod(new(-0.26f, 0.07f, -0.4f), new(-0.14f, 0.08f, -0.41f), 0.022f, 5, true);
    }
}
