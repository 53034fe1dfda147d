/*
 * Builds wrecked lorries by adding boxes, rods, tubes and surfaces to a Sculpture, and hands the
 * builders out in a table keyed by id. Frame adds the cab, the rails and the rear wheels and
 * returns where the bed lies; most builders then place Bed, Hoops, Canvas or parts of their own by
 * that result. The sculpture carries the state between steps: Skin holds for whatever is added
 * next until it is set again, and At moves and turns what is added before it is disposed. Left is
 * -x, and wheels stand on y = 0.
 */
namespace Reedhaven.Workshop;

/// <summary>A cabin, a frame, and what it carried. All look ahead, to +z.</summary>
static class Lorries
{
    /// <summary>
    /// The builders are private, so callers reach them through this table. It holds delegates, and
    /// nothing is built before Make gets a sculpture.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("td.TD_Truck_01",                  Hooded),
        ("td.TD_Truck_02",                  Sacks),
        ("td.TD_Truck_03",                  FallenHood),
        ("td.TD_Truck_04",                  Tipper),
        ("td.TD_Fuel_Tanker",               Tanker),
        ("td.TD_Medical_Truck_Broken",      Ward),
        ("ind.industrial-small-truck",      Light),
        ("sci.sci-fi-vehicles-ram-hauler",  Ram),
    ];

    /// <summary>With an engine before the cabin, and with one below it.</summary>
    static readonly Car nosed = new(3.1f, 2.2f, 2.45f, "#66705a") { Sill = 0.62f, Belt = 1.52f, Nose = 1.34f, Tail = 1.52f,
        Cabin = new(0.1f, -0.08f, -1.4f, -1.53f), Wheel = 0.5f, Axles = new(0.8f, -9), Windows = 1, Narrow = 0.88f, Panes = "####", Wheels = "oo  ", Cab = true };
    /// <summary>
    /// Both cars serve as templates. A builder alters one through with, which makes a copy, so the
    /// next lorry starts from the same values. The last two places of Wheels are blank because
    /// Frame builds the rear wheels.
    /// </summary>
    static readonly Car flat = new(1.9f, 2.35f, 2.7f, "#6f8894") { Sill = 0.62f, Belt = 1.72f, Nose = 1.7f, Tail = 1.72f,
        Cabin = new(0.9f, 0.72f, -0.8f, -0.93f), Wheel = 0.5f, Axles = new(0.05f, -9), Windows = 1, Narrow = 0.9f, Panes = "####", Wheels = "oo  ", Cab = true };

    /// <summary>The cabin in front, two rails behind it and the twin wheels below them: o full, f flat, . gone.</summary>
    /// <returns>Where the bed lies: its middle, and how long it is.</returns>
    static (float Middle, float Length) Frame(Sculpture s, float length, Car cab, string rear = "oo", params ReadOnlySpan<float> axles)
    {
        using (s.At(0, 0, length / 2 - cab.Half - 0.05f)) Cars.Make(s, cab);
        s.Skin = Ruined.Iron("#4f4943");
        foreach (var x in (ReadOnlySpan<float>)[-0.42f, 0.42f]) s.Beam(new(x, 0.78f, -length / 2 + 0.05f), new(x, 0.78f, length / 2 - 0.9f), 0.09f, 0.2f);
        foreach (var z in axles)
        {
            s.Rod(new(-0.75f, 0.5f, z), new(0.75f, 0.5f, z), 0.09f, 6);
            for (var i = 0; i < 2; i++)
            {
                // The first letter of rear is the left side, the second the right, and the same
                // pair serves each axle. A cab 2.2 wide puts the wheel at 0.88, so a tyre 0.4 wide
                // ends at 1.08, just inside the cab's 1.1.
                var x = (i == 0 ? -1 : 1) * (cab.Width / 2 - 0.22f);
                if (rear[i] == '.')
                {
                    s.Skin = Ruined.Iron("#5e5148");
                    // A missing wheel leaves its hub. Turn spins the profile about y; the quarter
                    // turn lays that axis along x, and the sign points the closed end outwards on
                    // both sides.
                    using (s.At(x, 0.5f, z, new(0, 0, -90 * MathF.Sign(x)))) s.Turn(8, (0.2f, -0.1f), (0.2f, 0), (0.1f, 0.12f), (0.001f, 0.14f));
                }
                else Tyres.Wheel(s, x, z, 0.5f, rear[i] == 'f', 0.4f);
            }
        }
        // The 0.2 is 0.05 before the nose and a gap of 0.15 behind the cab. Light has length 5.7
        // and a cab of 2.75: its bed is 2.75 long with its middle at -2.85 + 1.375 = -1.475, so it
        // runs from -2.85 to -0.1.
        var bed = length - cab.Length - 0.2f;
        return (-length / 2 + bed / 2, bed);
    }

    /// <summary>A floor with sides of boards; the left one may hang down.</summary>
    static void Bed(Sculpture s, (float Middle, float Length) at, float wide, float floor, string paint, int boards = 2, bool leftDown = false)
    {
        s.Skin = Ruined.Wood("#7a6a50");
        s.Box(0, floor - 0.05f, at.Middle, wide, 0.1f, at.Length, Faces.None, 0.015f);
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            // A hanging side is the same stack of boards swung 176 degrees about the edge of the
            // floor. It sits 0.03 outside that edge to clear the floor, while a standing side sits
            // 0.03 inside and leans out by 2 degrees.
            var down = leftDown && side < 0;
            using (s.At(side * (wide / 2 + (down ? 0.03f : -0.03f)), floor, at.Middle, new(0, 0, down ? 176 : side * -2)))
                for (var i = 0; i < boards; i++)
                {
                    s.Skin = i == 0 || s.Chance() < 0.7f ? Ruined.Painted(paint).Darker(s.Chance(0, 0.15f)) : Ruined.Wood();
                    s.Box(0, 0.15f + 0.27f * i, 0, 0.05f, 0.25f, at.Length, Faces.None, 0.012f);
                }
        }
        foreach (var end in (ReadOnlySpan<float>)[1, -1])
            for (var i = 0; i < boards; i++)
            {
                s.Skin = Ruined.Painted(paint);
                s.Box(0, floor + 0.15f + 0.27f * i, at.Middle + end * (at.Length / 2 - 0.03f), wide - 0.1f, 0.25f, 0.05f, Faces.None, 0.012f);
            }
        s.Skin = Ruined.Iron();
        for (var i = 0; i < 4; i++)
            s.Block(wide / 2 + 0.01f, floor - 0.05f, at.Middle + at.Length * (i - 1.5f) / 3.4f, 0.05f, 0.27f * boards + 0.1f, 0.07f,
                Faces.Bottom | Faces.Left, 0.01f);
    }

    static void Hoops(Sculpture s, (float Middle, float Length) at, float wide, float foot, float head, int count)
    {
        s.Skin = Ruined.Iron("#7a6f62");
        for (var i = 0; i < count; i++)
        {
            // A hoop stands in the middle of its equal share of the bed: five on a bed of 3.8 are
            // 0.76 apart, the first 0.38 from the end.
            var z = at.Middle + at.Length * ((i + 0.5f) / count - 0.5f);
            s.Tube([new(-wide / 2, foot, z), new(-wide / 2, head - 0.35f, z), new(-wide * 0.36f, head - 0.06f, z), new(0, head, z), new(wide * 0.36f, head - 0.06f, z), new(wide / 2, head - 0.35f, z), new(wide / 2, foot, z)], 0.025f, 4);
        }
    }

    /// <summary>Canvas over hoops, from one part of the bed to another; it sags between them.</summary>
    static void Canvas(Sculpture s, float from, float to, float wide, float foot, float head, int hoops, float sag, string colour)
    {
        s.Skin = Ruined.Soft(colour);
        // u runs across from left to right, v along the bed. Two rows for each span put one row
        // where the cloth hangs lowest; with a single row the sag would not show.
        s.Surface(8, 2 * hoops, (u, v) =>
        {
            // The clamp keeps a at 0 for the first seventh of u and at pi for the last, which
            // gives upright sides. There y climbs from foot to head - 0.35; the sine then adds the
            // arch, up to head + 0.02 at the ridge, just over the hoops.
            var a = MathF.PI * Math.Clamp(u * 1.4f - 0.2f, 0, 1);
            var y = Maths.Lerp(foot, head - 0.35f, MathF.Min(1, MathF.Min(u, 1 - u) * 6.5f)) + 0.37f * MathF.Sin(a);
            // Zero where the cloth is held up, one midway between. So hoops counts spans, not
            // tubes: 3 gives four held lines, spaced evenly between from and to.
            var between = MathF.Abs(MathF.Sin(v * hoops * MathF.PI));
            return new(-(wide / 2 + 0.03f - 0.05f * between) * MathF.Cos(a), y - sag * between * MathF.Sin(a), Maths.Lerp(from, to, v));
        }, true);
    }

    static void Hooded(Sculpture s)
    {
        var bed = Frame(s, 7.1f, nosed, "oo", -1.9f);
        Bed(s, bed, 2.3f, 1.12f, "#5d6b4f", 3);
        Hoops(s, bed, 2.2f, 1.9f, 2.85f, 5);
        // Torn between two hoops
        Canvas(s, bed.Middle - bed.Length / 2, bed.Middle + 0.25f, 2.26f, 1.75f, 2.86f, 3, 0.05f, "#6f7358");
        Canvas(s, bed.Middle + 0.75f, bed.Middle + bed.Length / 2, 2.26f, 1.75f, 2.86f, 1, 0.07f, "#767a5e");
    }

    static void Sacks(Sculpture s)
    {
        var bed = Frame(s, 7.4f, flat with { Panes = "x##." , LeftDoor = 6 }, "o.", -2.1f);
        // The bed sinks towards +x, where the rear wheel is gone. If the dot in "o." moves to the
        // other side, this sign has to turn with it.
        using (s.At(0, 0.03f, 0, new(0, 0, -2.6f))) Bed(s, bed, 2.32f, 1.1f, "#6f8894", 2, leftDown: true);
        // Four bags lie on the floor from z = 0.9 back to -0.75; i / 4 lifts the last two by 0.2,
        // and i % 4 starts them at the front again.
        for (var i = 0; i < 6; i++)
            using (s.At(0.35f + 0.3f * (i % 2), 1.12f + 0.2f * (i / 4), 0.9f - 0.55f * (i % 4), new(0, s.Chance(70, 110), 0)))
            {
                s.Skin = Ruined.Soft(i % 3 == 0 ? "#b3a27c" : "#a08c66");
                Sandbags.Bag(s, 0.85f, 1.4f);
            }
        // The spare wheel at the wall of the bed
        using (s.At(0.1f, 1.7f, 1.45f, new(84, 0, 0))) Tyres.Tyre(s, 0.5f, 0.25f);
    }

    static void FallenHood(Sculpture s)
    {
        var bed = Frame(s, 7.4f, nosed with { Paint = "#a8966c", Bonnet = float.NaN, Panes = ".#.#", Wheels = "fo  " }, "fo", -2);
        Bed(s, bed, 2.3f, 1.12f, "#a08f68", 3);
        Hoops(s, bed, 2.2f, 1.9f, 3.1f, 6);
        Canvas(s, bed.Middle - 0.9f, bed.Middle + bed.Length / 2, 2.26f, 1.7f, 3.1f, 4, 0.42f, "#b0a27c");
        // Bonnet halves like wings
        s.Skin = Ruined.Painted("#a8966c");
        // Each half reaches 0.9 outwards from a hinge near the middle and rises 38 degrees, its
        // outer edge to about y = 2.05. Reach and turn must change sign together, or one half
        // would point down.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            using (s.At(side * 0.05f, 1.5f, 2.85f, new(3, 0, side * 38))) s.Box(side * 0.45f, 0, 0, 0.9f, 0.03f, 1.25f, Faces.None, 0.01f);
        s.Beam(new(0, 1.5f, 2.1f), new(0, 1.4f, 3.6f), 0.07f, 0.05f);
        s.Skin = Ruined.Wood();
        using (s.At(0, 1.05f, bed.Middle - bed.Length / 2 - 0.06f, new(8, 0, 5))) s.Box(0, -0.2f, 0, 2.2f, 0.5f, 0.05f);
    }

    static void Tipper(Sculpture s)
    {
        var bed = Frame(s, 6.6f, nosed with { Paint = "#b08a4a", LeftDoor = float.NaN, Panes = "#.##", Height = 2.4f }, "oo", -1.7f);
        // The origin moves to a hinge near the rear end of the bed, and z grows from there towards
        // the cab. Turning -20 degrees about x lifts the front end about 1.08 above the hinge.
        using (s.At(0, 1.0f, bed.Middle - bed.Length / 2 + 0.1f, new(-20, 0, 3)))
        {
            s.Skin = Ruined.Painted("#a8813f");
            // This is the whole length of the tray, 3.15; boxes centred on half / 2 therefore
            // begin at the hinge.
            var half = bed.Length - 0.15f;
            s.Box(0, 0.04f, half / 2, 2.2f, 0.08f, half);
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                using (s.At(side * 1.08f, 0.05f, 0, new(0, 0, side * -7))) s.Block(0, 0, half / 2, 0.05f, 0.66f, half, Faces.None, 0.01f);
                for (var i = 0; i < 4; i++)
                    using (s.At(side * 1.12f, 0.05f, half * (i + 0.5f) / 4, new(0, 0, side * -7)))
                        s.Block(0, 0, 0, 0.08f, 0.66f, 0.1f, Faces.Bottom, 0.015f);
            }
            s.Block(0, 0.05f, half, 2.1f, 0.7f, 0.05f, Faces.None, 0.01f);
            s.Skin = Ruined.Felt("#8b7350");
            // The load is about 0.57 high at the open rear and thins to 0.15 at four fifths of the
            // tray. As 3.1 is nearly pi, it falls off to both sides.
            s.Surface(4, 4, (u, v) => new(1.02f * (1 - 2 * u), 0.1f + 0.42f * (1 - v) * MathF.Sin(u * 3.1f) + 0.05f, half * v * 0.8f));
        }
        s.Skin = Ruined.Iron("#b5b0a4");
        s.Rod(new(0, 0.85f, -0.6f), new(0, 1.62f, -0.25f), 0.06f, 8);
        // What slid out behind
        using (s.At(0, 0, -2.9f)) Heaps.Mound(s, 1.1f, 0.5f, 0.55f, "#8b7350");
        using (s.At(0.2f, 0.36f, -2.9f)) Scrub.Tuft(s, 9, 0.4f, 0.5f, "#a9a060");
    }

    static void Tanker(Sculpture s)
    {
        var bed = Frame(s, 8.4f, flat with { Paint = "#8e4a3c", Wheels = "ff  ", Panes = "#.##" }, "ff", -1.5f, -2.75f);
        s.Skin = Ruined.Painted("#cbbf9f");
        // Taken before the tank is added, so that Dent starts at the tank's first vertex and not
        // at the cab or wheels. The parts that follow Dent keep their shape as well.
        var since = s.VertexCount;
        // Turn makes the tank upright, about y. The matrix first scales its round section to half
        // axes of 1.18 and 0.88, then lays it down, so that the profile's heights run forward
        // along the bed.
        using (s.In(Matrix4x4.TRS(new(0, 1.95f, bed.Middle - bed.Length / 2 + 0.15f), Rotation.Euler(90, 0, 0), new(1.18f, 1, 0.88f))))
            s.Turn(16, (0.001f, -0.12f), (0.6f, -0.08f), (0.93f, 0.05f), (1, 0.3f), (1, 1.5f), (1, 2.9f), (1, bed.Length - 0.55f),
                (0.93f, bed.Length - 0.3f), (0.001f, bed.Length - 0.16f));
        s.Dent(since, new(-1.1f, 1.7f, -0.8f), 1.3f, new(0.3f, 0, 0));
        s.Skin = Ruined.Iron();
        for (var i = 0; i < 3; i++) s.Box(0, 1.15f, bed.Middle + (i - 1) * 2.2f, 1.7f, 0.3f, 0.16f);
        foreach (var z in (ReadOnlySpan<float>)[-2.3f, 0.4f])
            using (s.At(0, 2.78f, z)) { s.Skin = Ruined.Painted("#a89d84"); s.Turn(10, (0.32f, 0), (0.32f, 0.13f), (0.28f, 0.16f), (0.001f, 0.18f)); }
        // Walkway with its rail, and the ladder
        s.Skin = Ruined.Iron("#7d776e");
        s.Box(0.5f, 2.76f, bed.Middle, 0.36f, 0.03f, bed.Length - 1, Faces.Bottom, 0);
        s.Tube([new(0.72f, 2.75f, bed.Middle - 2.3f), new(0.72f, 3.05f, bed.Middle - 2.2f), new(0.74f, 3.05f, bed.Middle + 1), new(0.95f, 2.95f, bed.Middle + 2.2f)], 0.02f, 4);
        // The ladder has fixed z values near the rear end at -4.2, which follows from the length
        // 8.4. Another length means moving the ladder by hand.
        foreach (var x in (ReadOnlySpan<float>)[0.35f, 0.7f]) s.Rod(new(x, 0.8f, -4.18f), new(x, 2.75f, -4.05f), 0.02f, 4);
        for (var i = 0; i < 6; i++) s.Rod(new(0.35f, 0.95f + 0.32f * i, -4.16f), new(0.7f, 0.95f + 0.32f * i, -4.16f), 0.016f, 4);
        s.Skin = Ruined.Rubber;
        s.Tube([new(-0.9f, 0.95f, -2.2f), new(-1.15f, 0.5f, -2.1f), new(-1.2f, 0.06f, -1.8f), new(-1.1f, 0.05f, -1), new(-1.16f, 0.05f, -0.4f)], 0.05f, 5);
    }

    /// <summary>A box for patients, burst open at a corner.</summary>
    static void Ward(Sculpture s)
    {
        var bed = Frame(s, 7.0f, flat with { Paint = "#cfc6ae", Bonnet = float.NaN, Panes = "..#.", Height = 2.55f, Belt = 1.6f, Nose = 1.58f, Tail = 1.6f }, "of", -1.9f);
        var (low, high, back, front) = (1.1f, 3.02f, bed.Middle - bed.Length / 2, bed.Middle + bed.Length / 2);
        s.Skin = Ruined.Dark;
        s.Box(0, (low + high) / 2, bed.Middle, 2.1f, high - low - 0.1f, bed.Length - 0.1f, Faces.None, 0);
        s.Skin = Ruined.Painted("#cfc6ae");
        s.Box(0, high - 0.03f, bed.Middle, 2.3f, 0.07f, bed.Length, Faces.None, 0.03f);
        s.Box(0, low, bed.Middle, 2.28f, 0.1f, bed.Length);
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            for (var i = 0; i < 4; i++)
            {
                var loose = side < 0 && i == 0;
                using (s.At(side * 1.13f, low, back + bed.Length * (i + 0.5f) / 4, new(0, loose ? -4 : 0, loose ? 4 : 0)))
                    s.Block(0, 0, 0, 0.04f, high - low - 0.05f, bed.Length / 4 - 0.02f, Faces.None, 0.01f);
            }
        // The sign of z tells the walls apart, as the bed runs from -3.5 to 1.4. The front wall is
        // 2.2 wide; the rear one covers x from -0.52 to 1.08 and leaves a gap on the left, beside
        // the loose panel.
        foreach (var z in (ReadOnlySpan<float>)[back + 0.02f, front - 0.02f]) s.Box(z < 0 ? 0.28f : 0, (low + high) / 2, z, z < 0 ? 1.6f : 2.2f, high - low, 0.05f);
        s.Skin = Ruined.Glass;
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            foreach (var z in (ReadOnlySpan<float>)[-0.9f, 0.7f]) s.Box(side * 1.15f, 2.45f, bed.Middle + z, 0.03f, 0.3f, 0.6f, Faces.None, 0);
        // Crosses on the roof and the sides
        s.Skin = Ruined.Painted("#4f7a5c");
        s.Box(0, high + 0.012f, bed.Middle, 0.45f, 0.02f, 1.6f, Faces.Bottom, 0);
        // The arms differ by 0.001 in height, for faces in one plane would flicker where they
        // cross. The cross on the side does the same in x.
        s.Box(0, high + 0.013f, bed.Middle, 1.6f, 0.02f, 0.45f, Faces.Bottom, 0);
        s.Box(1.155f, 1.85f, bed.Middle, 0.02f, 0.7f, 0.22f, Faces.Left, 0);
        s.Box(1.156f, 1.85f, bed.Middle, 0.02f, 0.22f, 0.7f, Faces.Left, 0);
        s.Skin = Ruined.Wood();
        for (var i = 0; i < 3; i++) s.Box(0.3f, 0.3f + 0.3f * i, back - 0.08f + 0.06f * i, 0.7f, 0.04f, 0.2f);
        s.Skin = Ruined.Soft("#78795a");
        s.Rod(new(1.22f, 2.95f, back + 0.3f), new(1.22f, 2.9f, front - 0.2f), 0.07f, 7, true);
    }

    static void Light(Sculpture s)
    {
        var bed = Frame(s, 5.7f, nosed with { Length = 2.75f, Width = 2, Height = 2.25f, Paint = "#b08a4a", Belt = 1.36f, Nose = 1.22f, Sill = 0.5f, Cabin = new(0.15f, -0.15f, -1.22f, -1.36f), Axles = new(0.75f, -9), Wheel = 0.44f, Tail = 1.36f, Roof = "#cbbf9f" }, "oo", -1.5f);
        Bed(s, bed, 2.05f, 1.05f, "#a5834a", 1);
        using (s.At(-0.45f, 1.06f, 0.7f - 0.5f)) Drums.Drum(s, "#6f8894");
        using (s.At(0.2f, 1.06f, 0.25f)) Drums.Drum(s, "#8e4a3c", dents: 4);
        s.Skin = Ruined.Painted("#93a58c");
        using (s.At(0.7f, 1.06f, -0.2f)) s.Turn(10, (0.14f, 0), (0.15f, 0.1f), (0.15f, 0.7f), (0.06f, 0.84f), (0.04f, 0.95f), (0.001f, 0.96f));
        s.Skin = Ruined.Wood();
        using (s.At(-0.2f, 1.07f, -1.5f, new(0, 9, 0))) for (var i = 0; i < 3; i++) s.Block(0.24f * i, 0, 0, 0.2f, 0.05f, 1.7f);
    }

    /// <summary>A tractor without a trailer, and a wedge of rails before its grille.</summary>
    static void Ram(Sculpture s)
    {
        // The shift holds until the method returns. Rails and wedge reach from -2.85 to about 3.5,
        // so moving everything back by 0.35 brings the middle near z = 0.
        using var _ = s.At(0, 0, -0.35f);
        Frame(s, 5.7f, nosed with { Length = 3.6f, Width = 2.3f, Height = 2.6f, Paint = "#7a4a3c", Cabin = new(0, -0.2f, -1.6f, -1.78f), Axles = new(1.0f, -9), Belt = 1.62f, Nose = 1.5f, Tail = 1.62f, Panes = "x#.#", Bonnet = 0 }, "oo", -1.0f, -2.15f);
        s.Skin = Ruined.Iron("#5a534b");
        using (s.At(0, 0.9f, -1.5f)) s.Turn(12, (0.5f, 0), (0.5f, 0.12f), (0.001f, 0.14f));
        s.Skin = Ruined.Iron("#a2968a");
        s.Tube([new(-0.95f, 0.9f, -0.9f), new(-0.95f, 2.6f, -0.9f), new(-0.97f, 2.78f, -1.05f)], 0.08f, 8);
        s.Rod(new(-0.4f, 1.08f, -0.8f), new(0.35f, 1.12f, -2.5f), 0.08f, 8, true);
        s.Skin = Ruined.Sheet("#77705f");
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            Vector3 tip = new(0, 0.3f, 3.5f), top = new(0, 1.15f, 3.25f), foot = new(side * 1.25f, 0.3f, 2.85f), head = new(side * 1.25f, side > 0 ? 1.35f : 1.15f, 2.75f);
            s.Panel(tip, foot, head, top, new(side * 0.5f, 0, 1));
            s.Panel(tip, foot, head, top, new(side * -0.5f, 0, -1));
            s.Skin = Ruined.Iron("#6a4a3a");
            foreach (var t in (ReadOnlySpan<float>)[0, 0.5f, 1])
                s.Beam(Vector3.Lerp(tip, top, t) + new Vector3(0, 0, 0.05f), Vector3.Lerp(foot, head, t) + new Vector3(0, 0, 0.05f), 0.09f, 0.09f);
            // This paint is for the next pass: the right plate takes the sheet set before the
            // loop, the left one this colour.
            s.Skin = Ruined.Painted("#8a8f6a");
        }
        s.Skin = Ruined.Iron("#6a4a3a");
        foreach (var x in (ReadOnlySpan<float>)[-0.5f, 0.5f]) s.Beam(new(x, 0.7f, 2.3f), new(x, 0.7f, 3.1f), 0.12f, 0.12f);
    }
}
