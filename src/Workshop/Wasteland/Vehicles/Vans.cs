/*
 * Builds four tall vans from one shared Car. Each method passes Cars.Make a copy of it with its
 * own changes, then adds doors, stripes, racks and cargo to the same Sculpture. These additions
 * stand at fixed coordinates chosen for that car's length, width and height, so a change of its
 * size means moving them too. The skin is set anew before each group of parts, since it holds
 * until the next change.
 */
namespace Reedhaven.Workshop;

/// <summary>Tall closed cars. All look ahead, to +z.</summary>
static class Vans
{
    /// <summary>
    /// The with expressions copy this, so no method alters it for the others. Belt and Tail are
    /// equal in every variant, and Panes has 2 + 2 * Windows characters: 8 for 3 windows, 12 for 5.
    /// Change them together.
    /// </summary>
    static readonly Car van = new(5.6f, 2.05f, 2.45f, "#cbbf9f")
    {
        Sill = 0.4f, Belt = 1.3f, Nose = 1.02f, Tail = 1.3f, Cabin = new(2.05f, 1.3f, -2.68f, -2.76f), Wheel = 0.38f, Axles = new(1.85f, -1.6f),
        Windows = 3, Narrow = 0.9f, Panes = "#+#==#==",
    };

    /// <summary>One side door on its rail, open by a hand, and a ladder at the back.</summary>
    public static void Closed(Sculpture s, string paint)
    {
        Cars.Make(s, van with { Paint = paint });
        s.Skin = Ruined.Painted(paint);
        // The frame turns at ground level, so 3.2 degrees carry the door at 1.42 about 0.08
        // outward, clear of the flank at 2.05 / 2 = 1.025.
        using (s.At(-1.0f, 0, -0.35f, new(0, -2, 3.2f))) s.Box(0, 1.42f, 0, 0.05f, 1.85f, 1.35f, Faces.None, 0.02f);
        s.Skin = Ruined.Iron("#97948b");
        s.Beam(new(-1, 1.25f, -0.9f), new(-1, 1.25f, -2.6f), 0.03f, 0.05f);
        foreach (var x in (ReadOnlySpan<float>)[0.4f, 0.75f]) s.Rod(new(x, 0.7f, -2.9f), new(x, 2.4f, -2.85f), 0.018f, 4);
        for (var i = 0; i < 5; i++) s.Rod(new(0.4f, 0.8f + 0.34f * i, -2.89f), new(0.75f, 0.8f + 0.34f * i, -2.89f), 0.015f, 4);
        // The frame of a board that has gone
        foreach (var z in (ReadOnlySpan<float>)[0.9f, -0.9f]) s.Beam(new(-0.7f, 2.5f, z), new(0.7f, 2.5f, z), 0.05f, 0.07f);
        // These lie 0.05 higher than the cross beams, on top of them.
        foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0.7f]) s.Beam(new(x, 2.55f, 0.95f), new(x, 2.55f, -0.95f), 0.05f, 0.05f);
    }

    /// <summary>A small works bus with its nose pushed in.</summary>
    public static void Works(Sculpture s)
    {
        // Taken before the body is made, so that the dent below reaches body and stripes alike.
        var since = s.VertexCount;
        Cars.Make(s, van with { Length = 4.9f, Width = 1.9f, Height = 2.1f, Paint = "#66705a", Roof = "#cfc9b8", Belt = 1.2f, Nose = 1.15f, Tail = 1.2f, Cabin = new(2.3f, 2.0f, -2.25f, -2.4f), Axles = new(1.5f, -1.4f), Windows = 5, Panes = "..#x#.###.##", Wheels = "rfrr", LeftDoor = 7 });
        s.Skin = Ruined.Painted("#cfc9b8");
        // Half the width is 0.95; the lower edge stands 0.007 off the flank so that the stripe
        // does not flicker against it.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            s.Panel(new(side * 0.957f, 0.9f, 2.05f), new(side * 0.957f, 0.9f, -2.1f), new(side * 0.95f, 1.1f, -2.1f), new(side * 0.95f, 1.1f, 2.05f),
                new(side, 0, 0));
        // Has to follow the stripes, which bend with the nose, and precede the spare wheel, which
        // stays round.
        s.Dent(since, new(0.5f, 0.95f, 2.5f), 1.05f, new(-0.05f, 0, -0.42f));
        using (s.At(0.1f, 0.98f, 2.33f, new(78, 0, 0))) Tyres.Tyre(s, 0.33f, 0.18f);
    }

    /// <summary>Sheets on its flanks, a cage on its roof and mesh before the screen.</summary>
    public static void Caged(Sculpture s)
    {
        Cars.Make(s, van with { Height = 2.2f, Paint = "#7a6a54", Belt = 1.22f, Tail = 1.22f, Wheels = "foof", Panes = ".#.==#==" });
        // The entries for side -1 leave a gap between z -1.3 and 0.25, which the house door fills.
        foreach (var (side, z, colour) in ((float, float, string)[])[(1, 0.5f, "#8b8f8c"), (1, -0.75f, "#5f7f83"), (1, -1.95f, "#8a5a45"), (-1, -1.9f, "#8b8f8c"), (-1, 0.85f, "#9c8a5a")])
        {
            s.Skin = Ruined.Sheet(colour);
            // Turning by side * 4 leans the top inward on both flanks, while the foot stands out
            // at 1.05.
            using (s.At(side * 1.05f, 0.62f, z, new(s.Chance(-2, 2), 0, side * 4))) s.Block(0, 0, 0, 0.035f, s.Chance(1.2f, 1.4f), 1.2f, Faces.None, 0.008f);
        }
        // The door of a house
        s.Skin = Ruined.Painted("#6f8894");
        using (s.At(-1.05f, 0.5f, -0.5f, new(0, 0, -4)))
        {
            s.Block(0, 0, 0, 0.05f, 1.75f, 0.86f);
            foreach (var y in (ReadOnlySpan<float>)[0.45f, 1.25f]) s.Box(-0.03f, y, 0, 0.03f, 0.6f, 0.6f, Faces.None, 0.015f);
        }
        s.Skin = Ruined.Iron("#6a5a4d");
        // The feet stand at 2.2, the Height given above; raise both together.
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, 0, 0.85f]) s.Tube([new(x, 2.2f, 1.2f), new(x, 2.62f, 1.1f), new(x, 2.62f, -2.3f), new(x, 2.2f, -2.4f)], 0.022f, 4);
        for (var i = 0; i < 5; i++) s.Rod(new(-0.87f, 2.62f, 1.05f - 0.82f * i), new(0.87f, 2.62f, 1.05f - 0.82f * i), 0.02f, 4);
        for (var i = 0; i < 6; i++) s.Rod(new(-0.85f + 0.3f * i, 1.15f, 2.3f), new(-0.8f + 0.28f * i, 2.12f, 1.45f), 0.014f, 3);
        // Going back 0.23 for every 0.26 up follows the slope of the upright bars, 0.85 over 0.97,
        // so the mesh stays in one plane.
        for (var i = 0; i < 3; i++) s.Rod(new(-0.88f, 1.35f + 0.26f * i, 2.12f - 0.23f * i), new(0.88f, 1.32f + 0.26f * i, 2.12f - 0.23f * i), 0.014f, 3);
        s.Skin = Ruined.Soft("#78795a");
        using (s.At(0.1f, 2.22f, -1.1f, new(0, 6, 0)))
            s.Surface(5, 5, (u, v) => new(0.68f * (2 * u - 1), 0.36f * MathF.Sqrt(MathF.Sin(u * MathF.PI * 0.998f + 0.002f) * MathF.Sin(v * MathF.PI * 0.998f + 0.002f)) + 0.03f * MathF.Sin(u * 14 + v * 9), 1.5f * v - 0.75f));
        using (s.At(-0.4f, 2.24f, 0.55f)) Supplies.Can(s, "#8e4a3c");
    }

    /// <summary>High roof, green crosses, and both rear doors standing out.</summary>
    public static void Ambulance(Sculpture s)
    {
        Cars.Make(s, van with { Length = 4.75f, Width = 1.95f, Height = 2.2f, Paint = "#d2cab4", Cabin = new(1.62f, 0.95f, -2.25f, -2.33f), Axles = new(1.45f, -1.3f), Panes = "x.x==.#=", Wheels = "oo.o", Bonnet = 9 });
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            s.Skin = Ruined.Painted("#9c4a3f");
            // Stands 0.01 outside the flank, which is at 1.95 / 2 = 0.975.
            s.Panel(new(side * 0.985f, 0.9f, 1.5f), new(side * 0.985f, 0.9f, -2.1f), new(side * 0.985f, 1.02f, -2.1f), new(side * 0.985f, 1.02f, 1.5f), new(side, 0, 0));
            s.Skin = Ruined.Painted("#4f7a5c");
            using (s.At(side * 0.9f, 1.68f, -1.2f, new(0, 0, side * 7))) Cross(s, 0.52f);
            // Rear doors, one on a single hinge
            s.Skin = Ruined.Painted("#d2cab4");
            // Shifted by half its depth of 0.84, the door has its front edge on the frame's origin
            // and swings there as on a hinge. The one at -x also sags, by 5 and -6 degrees.
            using (s.At(side * 0.92f, 0.52f, -2.36f, new(side > 0 ? 0 : 5, side * 8, side > 0 ? 0 : -6))) s.Block(0, 0, -0.42f, 0.05f, 1.55f, 0.84f, Faces.None, 0.02f);
        }
        s.Skin = Ruined.Dark;
        // Closes the back just behind the body's end at -2.375, so that the open doors show a dark
        // hold.
        s.Box(0, 1.35f, -2.4f, 1.6f, 1.6f, 0.06f, Faces.Front | Faces.Bottom, 0);
        s.Skin = Ruined.Painted("#d2cab4");
        // The angles stay between 0.02 and 0.98 of pi, since a negative sine to a broken power
        // gives NaN. Powers of 0.35 and 0.3 raise the edges steeply and keep the middle flat.
        s.Surface(5, 4, (u, v) => new(0.84f * (1 - 2 * u), 2.15f + 0.2f * MathF.Pow(MathF.Sin(MathF.PI * (0.02f + 0.96f * u)), 0.35f) * MathF.Pow(MathF.Sin(MathF.PI * (0.02f + 0.96f * v)), 0.3f), 3.05f * v - 2.25f));
        s.Skin = Ruined.Lamp("#3c5c8c");
        using (s.At(0, 2.33f, 0.3f)) s.Turn(10, (0.11f, 0), (0.1f, 0.09f), (0.001f, 0.13f));

        static void Cross(Sculpture s, float size)
        {
            s.Box(0, 0, 0, 0.06f, size, size / 3, Faces.None, 0);
            // The extra 0.001 of thickness keeps the two arms from flickering where they cross.
            s.Box(0, 0, 0, 0.061f, size / 3, size, Faces.None, 0);
        }
    }
}
