/*
 * Builds a trolleybus, a school bus and a tram. A method first gives Cars.Make the measurements of
 * the body, then adds by hand what sets the vehicle apart, such as poles, stripes, signs and
 * lamps. Those additions use fixed coordinates that fit the measurements, so a change of length,
 * width or height means moving them too. Number is shared by the two vehicles that carry a route
 * number.
 */
namespace Reedhaven.Workshop;

/// <summary>What carried many people. All look ahead, to +z.</summary>
static class Buses
{
    public static void Trolleybus(Sculpture s)
    {
        Cars.Make(s, new(11.2f, 2.5f, 3.1f, "#a8543f")
        {
            Sill = 0.42f, Belt = 1.35f, Nose = 1.33f, Tail = 1.33f, Cabin = new(5.5f, 5.25f, -5.25f, -5.5f), Wheel = 0.5f, Axles = new(3.7f, -2.9f),
            Windows = 8, Narrow = 0.95f, Roof = "#cbbf9f", Panes = "#####.#x##.###x##", Wheels = "oofo"
        });
        s.Skin = Ruined.Iron();
        // The pole starts at 3.12, just above the body's height of 3.1.
        s.Rod(new(0.3f, 3.12f, 0.4f), new(0.5f, 3.42f, -5.4f), 0.03f, 4);
        // The other pole has come down over the tail.
        s.Tube([new(-0.3f, 3.12f, 0.4f), new(-0.7f, 3.16f, -5.2f), new(-0.85f, 2.5f, -5.75f)], 0.03f, 4);
        // The housing spans z 0 to 1.8 and so hides the feet of both poles at z 0.4.
        s.Box(0, 3.16f, 0.9f, 1.2f, 0.2f, 1.8f, Faces.Bottom, 0.05f);
        // Half the length of 11.2 is 5.6; the sign is given a plane 0.02 beyond it.
        Number(s, "2", 5.62f);
    }

    /// <summary>The only yellow in a street.</summary>
    public static void School(Sculpture s)
    {
        Cars.Make(s, new(10.4f, 2.4f, 2.95f, "#c8993a")
        {
            Sill = 0.5f, Belt = 1.48f, Nose = 1.28f, Tail = 1.48f, Cabin = new(3.75f, 3.55f, -5.0f, -5.12f), Wheel = 0.48f, Axles = new(4.2f, -2.7f),
            Windows = 11, Narrow = 0.94f, Panes = "#.#.##.##x##.###.##x.##.", Wheels = "offo", Roof = "#d3c9a6", RightDoor = float.NaN
        });
        s.Skin = Ruined.Dark;
        // Two stripes per side lie 0.012 outside the half width of 1.2, clear of the paint. The
        // corners keep the same order on both sides, so the last argument tells which way is
        // outwards.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            foreach (var y in (ReadOnlySpan<float>)[0.9f, 1.24f])
                s.Panel(new(side * 1.212f, y, 3.3f), new(side * 1.212f, y, -4.9f), new(side * 1.212f, y + 0.05f, -4.9f),
                    new(side * 1.212f, y + 0.05f, 3.3f), new(side, 0, 0));
        s.Skin = Ruined.Painted("#c8993a");
        s.Box(0, 2.87f, 3.62f, 1.7f, 0.3f, 0.1f, Faces.None, 0.03f);
        // The board's face is at 3.67 and the letters at 3.68. The 180 turns them to look ahead,
        // to +z.
        Letters.Write(s, "校车", 0, 2.87f, 3.68f, 0.26f, "#2f2b24", 180);
        // Stop arm, and the emergency door hanging open behind
        s.Skin = Ruined.Painted("#a33a2c");
        // An eight-sided disc has corners 45 degrees apart, so half of that, 22.5, brings a flat
        // edge to the top. The second disc, with false, is the sign's other face.
        using (s.At(-1.24f, 1.75f, 2.9f, new(0, 24, 90))) { using (s.Turned(22.5f)) { s.Disc(0.24f, 0.02f, 8); s.Disc(0.24f, 0, 8, false); } }
        s.Skin = Ruined.Painted("#c8993a");
        // The door is shifted by half its width, so the frame's origin lies on its edge and the 38
        // degrees swing it as on a hinge.
        using (s.At(0.45f, 0.75f, -5.25f, new(4, 38, 5))) s.Block(-0.42f, 0, 0, 0.84f, 1.5f, 0.05f, Faces.None, 0.02f);
    }

    /// <summary>Two ends alike, and one of them half a metre lower: it stands beside its line.</summary>
    public static void Tram(Sculpture s)
    {
        // Body and fittings share this tilted frame, so they lean together. Over a length of 14,
        // 1.1 degrees make the ends differ by about 0.27 in height.
        using (s.At(0, 0.1f, 0, new(1.1f, 0, 1.5f)))
        {
            Cars.Make(s, new(14, 2.4f, 3.05f, "#5f7058")
            {
                Sill = 0.34f, Belt = 1.42f, Nose = 1.4f, Tail = 1.4f, Cabin = new(6.85f, 6.5f, -6.5f, -6.85f), Wheel = 0.3f, Axles = new(4, -4),
                Windows = 9, Narrow = 0.93f, Roof = "#b9b09a", Panes = "x##.##x####..###x.##", Wheels = "rrrr"
            });
            // Bands of cream along the windows' foot
            s.Skin = Ruined.Painted("#cbbf9f");
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
                s.Panel(new(side * 1.205f, 1.12f, 6.5f), new(side * 1.205f, 1.12f, -6.5f), new(side * 1.195f, 1.3f, -6.5f),
                    new(side * 1.195f, 1.3f, 6.5f), new(side, 0, 0));
            s.Skin = Ruined.Wood("#6d5b45");
            // The two boards run along the roof, 0.45 to either side of the middle.
            foreach (var side in (ReadOnlySpan<float>)[0.45f, -0.45f]) s.Box(side, 2.96f, 0, 0.3f, 0.05f, 9, Faces.Bottom, 0.01f);
            // The bow lies torn on the roof.
            s.Skin = Ruined.Iron();
            s.Tube([new(-0.2f, 2.98f, -0.6f), new(-0.5f, 3.2f, 0.9f), new(-0.9f, 3.05f, 2.1f)], 0.028f, 4);
            s.Tube([new(0.5f, 2.98f, -0.6f), new(0.3f, 3.22f, 0.9f), new(0, 3.16f, 2.3f)], 0.028f, 4);
            s.Rod(new(-1.05f, 3.03f, 2), new(0.3f, 3.19f, 2.5f), 0.035f, 5);
            // The sign of end mirrors both the place and the slope. It also turns the lamp's axis
            // by 90 degrees either way, so that the lamp points outwards at both ends.
            foreach (var end in (ReadOnlySpan<float>)[1, -1])
            {
                s.Skin = Ruined.Lamp("#d8d2bd");
                using (s.At(0, 0.95f, end * 7.02f, new(end * 90, 0, 0))) s.Turn(10, (0.16f, 0), (0.13f, 0.06f), (0.001f, 0.08f));
                s.Skin = Ruined.Wood("#6d5b45");
                // Five slats, from x -0.8 to 0.8, slope outwards by 0.18 as they go down.
                for (var i = 0; i < 5; i++) s.Beam(new(-0.8f + 0.4f * i, 0.5f, end * 7.0f), new(-0.8f + 0.4f * i, 0.1f, end * 7.18f), 0.06f, 0.04f);
            }
            Number(s, "5", 7.04f);
        }
    }

    /// <summary>
    /// z is a plane slightly ahead of the sign. For 5.62 the board's face is at 5.58 and the digits
    /// at 5.59, so they stay 0.01 in front. Call it inside the vehicle's own frame if that is
    /// tilted.
    /// </summary>
    static void Number(Sculpture s, string number, float z)
    {
        s.Skin = Ruined.Painted("#d9d2bd");
        s.Box(0, 2.72f, z - 0.12f, 0.55f, 0.32f, 0.16f, Faces.None, 0.03f);
        Letters.Write(s, number, 0, 2.72f, z - 0.03f, 0.3f, "#8e3a2c", 180);
    }
}
