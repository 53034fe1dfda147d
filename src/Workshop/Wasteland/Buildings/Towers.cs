/*
 * Draws six tall landmarks, with one method building a whole structure into the Sculpture it is
 * given. Shapes use the skin set last and the frame opened by At or Turned, which ends with its
 * using scope, so the order of statements matters. Most bodies are profiles turned around the y
 * axis or frames from Lattice, and damage is made by skipping steps of a loop or bending a
 * formula. Points on a circle take x from the sine and z from the cosine, so angle 0 looks toward
 * positive z and half a turn toward the front. Heights are plain numbers that must meet from piece
 * to piece.
 */
using static Reedhaven.Workshop.Additions;

namespace Reedhaven.Workshop;

/// <summary>What stands above the roofs and is known from everywhere.</summary>
static class Towers
{
    /// <summary>
    /// Holds methods and reads no skin, which matters because static fields are set in textual
    /// order and iron comes after this table.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.church",                        Church),
        ("ind.industrial-water-tower",         WaterTower),
        ("ind.industrial-cooling-tower",       CoolingTower),
        ("ind.industrial-control-tower",       ControlTower),
        ("ind.industrial-spherical-storage-tank", Sphere),
        ("ind.industrial-wind-generator",      WindWheel),
    ];

    static readonly Skin iron = Ruined.Iron("#7a7670");

    // A steep nave, a round end, a spire whose tip is bent
    static void Church(Sculpture s)
    {
        Skin white = Ruined.Boards("#d8d2c2"), blue = Ruined.Painted("#7f9bab"), green = Ruined.Sheet("#73877a");
        using (s.At(0, 0, 1))
            Masonry.Raise(s, new(7.6f, 11.8f, "#######")
            {
                Back = "#######", Left = "#a##a##k##a#", Right = "#a##a##a##a#", Window = 'a', First = 4.6f, Wall = white, Trim = blue,
                Top = Body.Cover.GableToStreet, Rise = 4.2f, Eaves = 0.35f, Sag = 0.2f, Lost = 0.16f, Roof = Ruined.Sheet("#8e4f3e")
            });
        using (s.At(0, 0, 6.5f))
        {
            s.Skin = white;
            // A full cylinder, though its front part is hidden: the nave ends at z 6.9 and the
            // middle of this circle is at 6.5, so a little more than half stands out as the round
            // end.
            s.Turn(14, (2.7f, 0), (2.7f, 3.8f));
            s.Skin = green;
            s.Turn(14, (2.95f, 3.75f), (1.4f, 5.2f), (0.01f, 6));
        }
        using (s.At(0, 0, -6.4f))
        {
            s.Skin = Ruined.Brick("#8a5a45");
            s.Block(0, 0, 0, 3.5f, 0.68f, 3.4f, Faces.Bottom, 0);
            using (s.At(0, 0.68f, 0))
            {
                // The storeys are 4, 2.8 and 2.8 high, 9.6 together, and the spire starts at 9.55
                // so that it overlaps the wall. The body is 3.2 deep, so the window and louvres at
                // about z -1.6 lie on its face.
                Masonry.Raise(s, new(3.3f, 3.2f, "#D#/###/###")
                {
                    Back = "###/###/###", Left = "###/#s#/###", Right = "###/#s#/###", First = 4, Floor = 2.8f, Wall = white, Trim = blue,
                    Door = blue, Parapet = 0, Top = Body.Cover.Flat, Cornice = 0.16f
                });
                // Round window, louvres with the bell rope
                using (s.At(0, 5.4f, -1.63f, new(90, 0, 0)))
                {
                    s.Skin = Ruined.Dark;
                    s.Disc(0.55f, 0.02f, 16, false);
                    s.Skin = blue;
                    s.Turn(16, (0.72f, -0.04f), (0.72f, 0.05f), (0.55f, 0.05f));
                }
                foreach (var turn in (ReadOnlySpan<float>)[0, 90, 180, 270])
                    using (s.Turned(turn))
                    {
                        s.Skin = Ruined.Dark;
                        s.Box(0, 8.2f, -1.61f, 1.3f, 1.7f, 0.05f, Faces.Front, 0);
                        s.Skin = blue;
                        // The front lacks the slat at 7.5 + 2 * 0.28 = 8.06, and the rope below
                        // comes out of that gap from 7.9. The fourth slat hangs askew on all
                        // sides.
                        for (var i = 0; i < 6; i++)
                            if (turn > 0 || i != 2)
                                using (s.At(0, 7.5f + i * 0.28f, -1.67f, new(35, 0, i == 3 ? 8 : 0)))
                                    s.Box(0, 0, 0, 1.3f, 0.03f, 0.22f, Faces.None, 0);
                    }
                s.Skin = Ruined.Soft("#b8a988");
                s.Tube([new(0.2f, 7.9f, -1.75f), new(0.25f, 6.4f, -1.8f), new(0.1f, 5, -1.78f)], 0.02f, 3);
                s.Skin = green;
                // Turned by 45 degrees so that the four sides follow the walls; a radius of 2.75
                // puts the eaves at 1.94, beyond the wall at 1.65.
                using (s.Turned(45)) s.Turn(4, (2.75f, 9.55f), (1.7f, 10.5f), (0.55f, 14.2f));
                // The tip
                using (s.At(0, 14.15f, 0, new(0, 0, -24)))
                {
                    // Starts with the radius at which the spire ends, 0.55, and 0.05 below its
                    // top, so the bend shows no gap. The rod and vane share this frame and lean
                    // with it.
                    using (s.Turned(45)) s.Turn(4, (0.55f, 0), (0.02f, 2.1f));
                    s.Skin = iron;
                    s.Rod(new(0, 2, 0), new(0, 2.8f, 0), 0.025f, 4);
                    s.Box(0.15f, 2.55f, 0, 0.55f, 0.16f, 0.02f, Faces.None, 0);
                }
            }
            Steps(s, 0, -1.7f, 2.6f, 4, Ruined.Concrete("#b4ab9a"));
        }
        // The quarter turns bring a side wall of the nave to the front of the frame; it stands at
        // 3.8, and the ivy lies 0.02 outside it.
        using (s.At(0, 0, 1)) using (s.Turned(270)) Ivy(s, 2, -3.82f, 1.6f, 4.2f);
        Drift(s, 2.4f, -5.2f, 2, 0.5f);
    }

    static void WaterTower(Sculpture s)
    {
        s.Skin = Ruined.Iron("#7a6c60");
        Lattice(s, 6, 2.75f, 2.05f, 0.3f, 9, 3, 0.13f, 0);
        s.Rod(new(0, 0, 0), new(0, 9, 0), 0.26f, 9);
        s.Skin = Ruined.Concrete();
        // The footings repeat the radius and the six even steps of the lattice, whose legs start
        // at 0.3, inside blocks 0.4 high.
        for (var k = 0; k < 6; k++) { var (sin, cos) = MathF.SinCos(k * MathF.Tau / 6); s.Block(sin * 2.75f, 0, cos * 2.75f, 0.5f, 0.4f, 0.5f); }
        s.Skin = Ruined.Painted("#a9bfb4");
        // The tank is stacked from separate profiles so that the band can have its own skin. They
        // must meet at 10.9 and 11.6; the band is 0.02 wider, so it stands out.
        s.Turn(24, (0.3f, 8.3f), (1.5f, 8.7f), (2.45f, 9.6f), (2.5f, 10.9f));
        s.Skin = Ruined.Painted("#e0dccb");
        s.Turn(24, (2.52f, 10.9f), (2.52f, 11.6f));
        s.Skin = Ruined.Painted("#a9bfb4");
        s.Turn(24, (2.5f, 11.6f), (2.5f, 12.5f));
        s.Skin = Ruined.Sheet("#8e4f3e");
        s.Turn(24, (2.75f, 12.4f), (1.5f, 13.35f), (0.3f, 14));
        s.Turn(8, (0.3f, 14), (0.001f, 14.35f));
        // A hole in its belly with a tongue of rust, and a plate that stands open
        using (s.At(-0.9f, 9.9f, -2.3f, new(90, 21, 0))) { s.Skin = Ruined.Dark; s.Disc(0.36f, 0.12f, 7, false); }
        s.Skin = Ruined.Iron("#8a4a2c");
        // The middle angle of 3.52 at radius 2.5 gives x -0.92 and z -2.32, right at the hole. The
        // streak narrows from 0.3 to 0.1 radians on its way down, and below v = 0.4 its radius
        // shrinks to follow the belly.
        s.Surface(3, 5, static (u, v) => { float a = 2.77f + 0.75f + (u - 0.5f) * (0.3f - 0.2f * v), r = v < 0.4f ? 2.5f : Maths.Lerp(2.5f, 1.7f, (v - 0.4f) / 0.6f); return new(MathF.Sin(a) * r, 9.7f - v * 1, MathF.Cos(a) * r); }, true);
        s.Skin = Ruined.Sheet("#8e4f3e");
        using (s.At(1, 13.2f, -1.3f, new(-35, -35, 0))) s.Box(0, 0.4f, 0, 0.9f, 0.05f, 0.9f, Faces.None, 0);
        // Walkway, a piece of it missing
        s.Skin = iron;
        for (var k = 0; k < 20; k++)
        {
            // Two of twenty segments make a gap from 72 to 108 degrees, on the side of positive x.
            if (k is 4 or 5) continue;
            var (a, b) = (MathF.SinCos(k * MathF.Tau / 20), MathF.SinCos((k + 1) * MathF.Tau / 20));
            // p and q are directions of length one, scaled below to the inner edge, outer edge and
            // rail. Up and rail add the heights.
            Vector3 p = new(a.Sin, 0, a.Cos), q = new(b.Sin, 0, b.Cos), up = new(0, 9.6f, 0), rail = new(0, 10.5f, 0);
            s.Panel(p * 2.45f + up, q * 2.45f + up, q * 2.98f + up, p * 2.98f + up, new(0, 1, 0.4f));
            // The same floor again, facing down, to be seen from the ground.
            s.Panel(p * 2.45f + up, q * 2.45f + up, q * 2.98f + up, p * 2.98f + up, -Vector3.UnitY);
            s.Rod(p * 2.96f + rail, q * 2.96f + rail, 0.03f, 3);
            s.Rod(p * 2.96f + up, p * 2.96f + rail, 0.022f, 3);
        }
        foreach (var x in (ReadOnlySpan<float>)[-0.22f, 0.22f]) s.Rod(new(x, 3, -2.55f), new(x, 9.6f, -2.55f), 0.03f, 3);
        for (var i = 0; i < 18; i++) if (i != 6) s.Rod(new(-0.22f, 3.2f + i * 0.36f, -2.55f), new(0.22f, 3.2f + i * 0.36f, -2.55f), 0.018f, 3);
        // One brace has snapped.
        s.Rod(new(1.9f, 3.2f, 1.4f), new(2.3f, 0.7f, 1.9f), 0.05f, 4);
    }

    // A waisted shell on slanting legs; a third of its rim is gone.
    static void CoolingTower(Sculpture s)
    {
        const int around = 36, rings = 9;
        Skin shell = Ruined.Concrete("#bdb5a4"), red = Ruined.Painted("#b55f4a");
        // The waist is 5.6 at a height of 12.5. Below it the shell widens to 8.8 at height 2;
        // above, the factor 1.6 flares it faster, to about 6.7 at 17. Walls, rim and ladder use
        // this one curve.
        float Radius(float y) => 5.6f + 3.2f * MathF.Pow(MathF.Abs(y - 12.5f) / 10.5f, 1.8f) * (y < 12.5f ? 1 : 1.6f);
        // Gives the top of column k. At k = 36 the angle wraps to column 0, so the last column
        // compares itself with the first. The sine still uses the unwrapped k, but it is
        // multiplied by a bite that is 0 there.
        float Rim(int k)
        {
            var a = (k + around) % around / (float)around;
            // The bite, in steps of the slabs from which it was poured
            var bite = MathF.Max(0, 1 - MathF.Abs(a - 0.56f) / 0.17f);
            // Whole steps of 0.95 are taken from 17. For k = 20 the bite is 0.97 and the sum about
            // 4.8, rounded to 5, so the column ends at 12.25. The bite is 0 outside 0.39 to 0.73
            // of the circle.
            return 17 - MathF.Round(5.6f * MathF.Sqrt(bite) + 0.8f * MathF.Sin(k * 2.1f) * bite) * 0.95f;
        }
        for (var k = 0; k < around; k++)
        {
            float a = MathF.Tau * k / around, b = MathF.Tau * (k + 1) / around, top = Rim(k);
            for (var i = 0; i < rings; i++)
            {
                float y0 = 2.3f + i * (17 - 2.3f) / rings, y1 = MathF.Min(top, y0 + (17 - 2.3f) / rings);
                // A row that starts at or above the rim, or would leave a sliver of up to 0.05,
                // ends the column.
                if (y1 <= y0 + 0.05f) break;
                s.Skin = i is 7 ? red : shell;
                Piece(a, b, y0, y1, 0, 1);
                s.Skin = shell.Darker(0.12f);
                // The inner face lies 0.32 further in and looks at the axis; the panel after the
                // loop closes the wall's thickness at the top.
                Piece(a, b, y0, y1, 0.32f, -1);
            }
            s.Skin = shell.Darker(0.25f);
            s.Panel(At(a, top, 0), At(b, top, 0), At(b, top, 0.32f), At(a, top, 0.32f), new(0.4f, 1, 0));
            var next = Rim(k + 1);
            // Rims differ by nothing or by at least 0.95, so this finds the steps. The higher
            // column then needs its bare side closed.
            if (MathF.Abs(next - top) > 0.1f)
            {
                float lo = MathF.Min(top, next), hi = MathF.Max(top, next);
                // The direction of growing angle at b. When the next column is lower, the open
                // side looks that way; otherwise it looks back.
                var along = new Vector3(MathF.Cos(b), 0, -MathF.Sin(b)) * (next < top ? 1 : -1);
                s.Panel(At(b, lo, 0), At(b, lo, 0.32f), At(b, hi, 0.32f), At(b, hi, 0), along);
                s.Skin = Ruined.Iron("#6a4a3a");
                for (var i = 0; i < 2; i++)
                {
                    // Bars start in the middle of the wall's thickness, at 35 and 75 percent of
                    // the step, and droop at the end.
                    var p = At(b, Maths.Lerp(lo, hi, 0.35f + 0.4f * i), 0.16f);
                    s.Tube([p, p + along * 0.5f, p + along * 0.8f - new Vector3(0, 0.3f, 0)], 0.035f, 3);
                }
            }
        }
        // Legs in V around the foot; a dry basin
        s.Skin = shell;
        for (var k = 0; k < 18; k++)
            foreach (var way in (ReadOnlySpan<float>)[-1, 1])
            {
                // Feet are 20 degrees apart and legs lean 10 degrees to either side, so legs from
                // neighbouring feet meet at the top. They end at 2.4, just inside the shell, which
                // starts at 2.3.
                float a = MathF.Tau * k / 18, b = a + way * MathF.Tau / 36;
                s.Rod(At(a, 0.2f, -0.3f), At(b, 2.4f, 0.15f), 0.15f, 5);
            }
        s.Turn(30, (9.2f, 0), (9.2f, 0.55f), (8.9f, 0.55f), (8.9f, 0.12f), (5, 0.1f), (0.01f, 0.1f));
        s.Skin = Ruined.Dark;
        // A dark core fills the view between the legs.
        s.Turn(20, (5.6f, 0.12f), (5.6f, 2.6f));
        // A ladder in the air, and the piece that fell
        s.Skin = iron;
        for (var i = 0; i < 26; i++)
        {
            var y = 3.4f + i * 0.42f;
            // Rungs keep 0.2 outside the curve even where the wall has broken away: here the rim
            // is at 12.25 while the rungs climb to 13.9.
            s.Box(-0.3f, y, -Radius(y) - 0.2f, 0.45f, 0.04f, 0.04f, Faces.None, 0);
            if (i % 6 == 0) using (s.At(-0.3f, y, -Radius(y) - 0.45f)) s.Hoop(0.36f, 0, 0.025f, 8, 3);
        }
        s.Skin = shell.Darker(0.08f);
        using (s.At(-2.6f, 1, -8.2f, new(-58, -15, 12))) s.Box(0, 0, 0, 3, 0.32f, 2.2f, Faces.None, 0.02f);
        Heaps.Rubble(s, new(-0.4f, 0.1f, -8), 1, 16, "#bdb5a4");
        Drift(s, -3, -8.8f, 4, 0.4f, 0.5f);

        // Draws one slab; way is 1 for the outside and -1 for the inside. The y part of the
        // direction comes from the change in radius, so it looks up where the shell narrows. The
        // minimum of 0.1 keeps thin slabs from exaggerating that slope.
        void Piece(float a, float b, float y0, float y1, float inset, int way)
        {
            var middle = (a + b) / 2;
            s.Panel(At(a, y0, inset), At(b, y0, inset), At(b, y1, inset), At(a, y1, inset),
                way * new Vector3(MathF.Sin(middle), (Radius(y0) - Radius(y1)) / MathF.Max(0.1f, y1 - y0), MathF.Cos(middle)));
        }
        // A positive inset moves toward the axis and a negative one outside the shell, as for the
        // feet of the legs.
        Vector3 At(float a, float y, float inset) => new(MathF.Sin(a) * (Radius(y) - inset), y, MathF.Cos(a) * (Radius(y) - inset));
    }

    // Four legs, a cabin like a lantern, a mast over the middle
    static void ControlTower(Sculpture s)
    {
        // Legs in fields of red and grey
        for (var f = 0; f < 4; f++)
        {
            s.Skin = f % 2 == 0 ? Ruined.Iron("#7a7670") : Ruined.Painted("#c8553f");
            // The width shrinks from 3.9 to 2 over four fields of 1.6. A field ends with the
            // numbers with which the next begins, so the legs run on through the change of colour.
            Lattice(s, 4, Maths.Lerp(3.9f, 2, f / 4f), Maths.Lerp(3.9f, 2, (f + 1) / 4f), f * 1.6f, (f + 1) * 1.6f, 1, 0.11f);
        }
        s.Skin = Ruined.Concrete();
        s.Turn(8, (2.7f, 6.3f), (2.9f, 6.4f), (2.9f, 6.55f), (0.01f, 6.56f));
        using (s.At(0, 6.5f, 0))
        {
            for (var k = 0; k < 8; k++)
                using (s.Turned(k * 45 + 22.5f))
                {
                    s.Skin = Ruined.Painted("#c9c4b2");
                    // Half widths follow from an octagon, distance times 0.414: 2 gives 0.83, 2.18
                    // gives 0.9 and 2.55 gives 1.06. Change a distance without its width and the
                    // corners open or overlap.
                    s.Panel(new(-0.83f, 0, -2), new(0.83f, 0, -2), new(0.9f, 0.7f, -2.18f), new(-0.9f, 0.7f, -2.18f), -Vector3.UnitZ);
                    // One of the eight panes is dark instead of glass.
                    s.Skin = k == 5 ? Ruined.Dark : Ruined.Glass;
                    s.Panel(new(-0.9f, 0.7f, -2.18f), new(0.9f, 0.7f, -2.18f), new(1.06f, 1.9f, -2.55f), new(-1.06f, 1.9f, -2.55f), new(0, -0.3f, -1));
                    s.Skin = Ruined.Iron("#6d6862");
                    s.Beam(new(0.9f, 0.7f, -2.19f), new(1.06f, 1.9f, -2.56f), 0.08f, 0.08f);
                    s.Beam(new(-0.9f, 0.7f, -2.2f), new(0.9f, 0.7f, -2.2f), 0.07f, 0.07f);
                }
            s.Skin = Ruined.Felt("#a39b8b");
            s.Turn(8, (2.7f, 1.85f), (2.95f, 1.9f), (2.95f, 2.06f), (1.2f, 2.3f), (0.01f, 2.35f));
            Rail(s, [new(-1.9f, 0.05f, -2.1f), new(1.9f, 0.05f, -2.1f)], iron, 0.8f);
            s.Skin = Ruined.Painted("#c8553f");
            Lattice(s, 3, 0.3f, 0.08f, 2.3f, 4.95f, 5, 0.04f, 0);
            s.Skin = Ruined.Lamp("#e08a6a");
            s.Turn(8, (0.001f, 4.9f), (0.1f, 5), (0.001f, 5.1f));
        }
        // Two flights within the legs, a hut for the relays, a drum of cable
        Flight(s, new(1.6f, 0, -1.5f), new(-1.4f, 3.2f, -1.3f), 0.8f, iron);
        s.Skin = iron;
        s.Box(-1.6f, 3.2f, -0.4f, 1, 0.08f, 2.6f, Faces.None, 0);
        Flight(s, new(-1.4f, 3.25f, 0.6f), new(1, 6.4f, 0.5f), 0.8f, iron);
        using (s.At(3.8f, 0, 3.8f))
            Masonry.Raise(s, new(3, 3.2f, "#d#")
            {
                Back = "#v#", Left = "###", Right = "#v#", First = 2.6f, Wall = Ruined.Brick("#8a5a45"), Door = Ruined.Painted("#c8553f"),
                Parapet = 0.15f, Cornice = 0.1f, Roof = Ruined.Felt("#55504a")
            });
        s.Skin = Ruined.Wood();
        // The frame lays the drum on its side, and 0.8 is both its height and the radius of its
        // flanges, so it rests on the ground.
        using (s.At(-4, 0.8f, -3.8f, new(0, 20, 90)))
            s.Turn(14, (0.001f, -0.5f), (0.8f, -0.5f), (0.8f, -0.4f), (0.4f, -0.4f), (0.4f, 0.4f), (0.8f, 0.4f), (0.8f, 0.5f), (0.001f, 0.5f));
        s.Skin = Ruined.Iron("#4a4844");
        s.Tube([new(0.1f, 10.8f, 0), new(1.8f, 8.6f, 0.4f), new(3, 5.6f, 1.6f), new(3.7f, 2.8f, 3)], 0.025f, 3);
        Drift(s, 3.8f, 2.2f, 2.6f, 0.5f);
    }

    // A ball on ten legs, a stair winding around it
    static void Sphere(Sculpture s)
    {
        const float r = 4.3f, middle = 6.3f;
        Skin cream = Ruined.Painted("#d5d2c6"), yellow = Ruined.Painted("#cf9a3f");
        s.Skin = cream;
        var profile = new (float, float)[17];
        // Seventeen points from the lowest, at 2, to the highest, at 10.6. The minimum keeps a
        // tiny radius at both poles.
        for (var i = 0; i <= 16; i++) { var (sin, cos) = MathF.SinCos(i * MathF.PI / 16); profile[i] = (MathF.Max(0.001f, r * sin), middle - r * cos); }
        s.Turn(30, profile);
        s.Skin = iron;
        s.Hoop(r + 0.02f, middle, 0.06f, 30, 3);
        for (var k = 0; k < 10; k++)
        {
            var (a, b) = (MathF.SinCos(k * MathF.Tau / 10), MathF.SinCos((k + 1) * MathF.Tau / 10));
            // Legs at 4.25 meet the ball of 4.3 at its widest height, so they end just inside its
            // skin. q is the foot of the next leg, for the crossed braces.
            Vector3 p = new(a.Sin * 4.25f, 0, a.Cos * 4.25f), q = new(b.Sin * 4.25f, 0, b.Cos * 4.25f), up = new(0, middle, 0);
            s.Skin = cream;
            s.Rod(p, p + up, 0.17f, 8);
            s.Skin = iron;
            s.Rod(p + up * 0.08f, q + up * 0.75f, 0.03f, 3);
            s.Rod(q + up * 0.08f, p + up * 0.75f, 0.03f, 3);
        }
        // The spiral, two steps missing, up to a small deck
        s.Skin = yellow;
        for (var i = 0; i < 46; i++)
        {
            if (i is 17 or 18) continue;
            // The stair starts at the front and turns 4.3 radians, about 246 degrees, while
            // climbing from 0.2 to 10.2. Below the middle it keeps its distance; above, the circle
            // of the ball at height y draws it inward, to 2.3 at the last step. The minimum of 0.3
            // keeps the root valid should the stair be raised.
            float t = i / 45f, a = MathF.PI + t * 4.3f, y = 0.2f + t * (middle + r - 0.6f),
                ring = (y < middle ? r : MathF.Sqrt(MathF.Max(0.3f, r * r - (y - middle) * (y - middle)))) + 0.5f;
            using (s.At(MathF.Sin(a) * ring, y, MathF.Cos(a) * ring, new(0, a * 180 / MathF.PI, 0)))
            {
                s.Box(0, 0, 0, 0.5f, 0.06f, 0.9f, Faces.None, 0);
                s.Rod(new(0, 0, 0.42f), new(0, 0.9f, 0.42f), 0.025f, 3);
                s.Box(0, 0.9f, 0.42f, 0.62f, 0.05f, 0.05f, Faces.None, 0);
            }
        }
        s.Turn(12, (1, middle + r), (1.05f, middle + r + 0.1f), (0.01f, middle + r + 0.12f));
        Span<Vector3> deck = stackalloc Vector3[9];
        // Nine points for eight sides: the last repeats the first, which closes the rail.
        for (var i = 0; i < 9; i++) { var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8); deck[i] = new(sin, middle + r + 0.1f, cos); }
        Rail(s, deck, yellow, 0.8f);
        s.Skin = iron;
        // Falls from the bottom of the ball and runs out to x 5.8, inside the thickness of the
        // ring wall.
        s.Tube([new(0, middle - r + 0.1f, 0), new(0, 1, 0), new(0.3f, 0.7f, 0), new(4.8f, 0.7f, 0.4f), new(5.8f, 0.7f, 0.4f)], 0.22f, 8);
        using (s.At(3.2f, 0.95f, 0.3f)) { s.Skin = Ruined.Painted("#a9533f"); s.Rod(default, new(0, 0.5f, 0), 0.05f, 5); s.Hoop(0.3f, 0.5f, 0.04f, 10, 3); }
        // Ring wall
        s.Skin = Ruined.Concrete("#b4ab9a");
        s.Turn(32, (6, 0), (6, 0.9f), (5.75f, 0.9f), (5.75f, 0.05f));
        using (s.At(-2.4f, 0, 1.6f)) Drift(s, 0, 0, 5, 0.7f, 2.4f);
        s.Skin = Ruined.Painted("#d5d2c6");
        // The point is 17 degrees from the front and the plate is turned to match, so it lies
        // along the wall; the 45 degrees stand it on a corner.
        using (s.At(1.8f, 0.5f, -5.85f, new(0, -17, 45))) s.Box(0, 0, 0, 0.55f, 0.55f, 0.04f, Faces.None, 0);
    }

    static void WindWheel(Sculpture s)
    {
        s.Skin = Ruined.Iron("#85827a");
        Lattice(s, 4, 2.1f, 0.25f, 0.2f, 11, 7, 0.08f);
        s.Skin = Ruined.Concrete();
        // Corners at 1.5 on both axes are 2.12 from the middle, close to the lattice's 2.1, so the
        // blocks sit under its legs.
        foreach (var (x, z) in ((float, float)[])[(-1.5f, -1.5f), (1.5f, -1.5f), (1.5f, 1.5f), (-1.5f, 1.5f)]) s.Block(x, 0, z, 0.55f, 0.35f, 0.55f);
        s.Skin = iron;
        s.Turn(10, (0.9f, 9.6f), (0.95f, 9.7f), (0.3f, 9.72f));
        using (s.At(0, 11.1f, 0, new(0, 18, 0)))
        {
            s.Skin = Ruined.Painted("#d9d4c4");
            s.Box(0, 0.1f, 0.3f, 0.45f, 0.45f, 1.5f, Faces.None, 0.06f);
            using (s.At(0, 0.1f, -0.55f, new(-90, 0, 0))) s.Turn(9, (0.26f, 0), (0.2f, 0.25f), (0.001f, 0.42f));
            for (var k = 0; k < 3; k++)
                using (s.At(0, 0.1f, -0.62f, new(0, 0, k * 120 + 14)))
                {
                    // The second blade is broken. Its end is also cut at a slant, because the
                    // formula below takes up to 0.4 off one edge.
                    var reach = k == 1 ? 1.35f : 2.75f;
                    s.Skin = Ruined.Painted("#d9d4c4");
                    // The blade tapers from 0.5 to 0.2 and loses its twist toward the tip. The
                    // lambda reads the loop's own k, so it has to be evaluated before the next
                    // blade begins.
                    s.Surface(2, 5, (u, v) => new((u - 0.35f) * Maths.Lerp(0.5f, 0.2f, v), 0.15f + v * (reach - (k == 1 ? u * 0.4f : 0)), 0.1f * (u - 0.5f) * (1 - v)), true);
                    // The painted tip starts at 2.3, beyond the end of the broken blade.
                    if (k == 1) continue;
                    s.Skin = Ruined.Painted("#c8553f");
                    s.Surface(1, 1, (u, v) => new((u - 0.35f) * 0.24f, 2.3f + v * 0.46f, -0.02f), true);
                }
            // The tail, which points where the wind went
            s.Skin = iron;
            s.Rod(new(0, 0.15f, 0.9f), new(0, 0.25f, 2.5f), 0.05f, 5);
            s.Skin = Ruined.Painted("#c8553f");
            // Upright in the plane of the axis, the vane grows from 1.1 high at its front to 1.7
            // at its back.
            s.Surface(1, 1, static (u, v) => new(0, Maths.Lerp(-0.3f - 0.25f * u, 0.8f + 0.35f * u, v), 1.9f + u * 1.1f), true);
        }
        // The missing half sticks in the ground beside the battery box.
        s.Skin = Ruined.Painted("#d9d4c4");
        using (s.At(-1.9f, 0, -2.2f, new(0, 30, 17))) s.Surface(2, 3, static (u, v) => new((u - 0.5f) * Maths.Lerp(0.2f, 0.36f, v), v * 1.6f, 0), true);
        s.Skin = Ruined.Boards("#8f7c5e");
        s.Block(0.2f, 0, -2, 1.5f, 0.8f, 0.8f, Faces.Bottom, 0.01f);
        // The frame stands on the rear top edge of the box, and the lid is drawn from there
        // forward, so the angle opens it as on a hinge.
        using (s.At(0.2f, 0.8f, -1.6f, new(-70, 0, 0))) s.Box(0, 0, -0.4f, 1.55f, 0.06f, 0.85f, Faces.None, 0);
        // Four points give three sides; the front stays open because the first point is not
        // repeated.
        Rail(s, [new(-2.8f, 0, -2.7f), new(-2.8f, 0, 2.7f), new(2.8f, 0, 2.7f), new(2.8f, 0, -2.7f)], Ruined.Wood(), 1, 1.7f);
        s.Skin = iron;
        s.Tube([new(0.3f, 10, 0.3f), new(1.7f, 4.4f, 1.6f), new(2.7f, 0.05f, 2.6f)], 0.02f, 3);
        Drift(s, 0.2f, -2.4f, 2, 0.4f, 0.5f);
    }
}
