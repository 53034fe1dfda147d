/*
 * Models six makeshift dwellings, each by a method that adds its shapes to the Sculpture it is
 * given; the table pairs an id with the method to run. Fronts lie toward negative z and the ground
 * is y 0. Skin is shared state: it colours what is drawn after it and stays until replaced, so
 * moving a line can repaint its neighbours. Shapes inside a using of At or Turned are placed in
 * that shifted or turned frame. Some methods let Masonry.Raise build the walls and dress them
 * afterwards, others lay walls and roof piece by piece.
 */
using static Reedhaven.Workshop.Additions;

namespace Reedhaven.Workshop;

/// <summary>Put up after the others had left, from what lay about: doors, tyres, a container, half a bus.</summary>
static class Shacks
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.shack-a", Tyred),
        ("apoc.shack-b", OfDoors),
        ("apoc.shack-c", Container),
        ("apoc.shack-d", Tent),
        ("apoc.shack-e", TwoBoxes),
        ("apoc.shack-f", HalfBus),
    ];

    // One slope in four tones, held down by tyres
    static void Tyred(Sculpture s)
    {
        // The walls end at 2.3 and Cover.None leaves them open, because the roof is laid by hand
        // below. A new First would also have to move the panels, sheets and tyres that count on
        // 2.3.
        Masonry.Raise(s, new(5, 4.8f, "#d##b#")
        {
            Back = "##v###", Left = "#v##", Right = "##b#", First = 2.3f, Wall = Ruined.Sheet("#93978f"), Trim = Ruined.Wood(),
            Door = Ruined.Painted("#cfd2c8"), Top = Body.Cover.None, Window = 't'
        });
        s.Skin = Ruined.Sheet("#6f9298");
        s.Box(2.53f, 1.15f, 0, 0.05f, 2.25f, 4.7f, Faces.Left, 0);
        s.Skin = Ruined.Sheet("#93978f");
        s.Panel(new(-2.5f, 2.3f, -2.4f), new(2.5f, 2.3f, -2.4f), new(2.5f, 2.95f, -2.4f), new(-2.5f, 2.95f, -2.4f), -Vector3.UnitZ);
        // Two equal corners turn the four-sided panel into a triangle, which fills the side
        // between the level wall top and the rising roof. The last vector takes the sign of x, so
        // it points outwards on both sides.
        foreach (var x in (ReadOnlySpan<float>)[-2.5f, 2.5f]) s.Panel(new(x, 2.3f, 2.4f), new(x, 2.3f, -2.4f), new(x, 2.95f, -2.4f), new(x, 2.3f, 2.4f), new(x, 0, 0));
        string[] tones = ["#8e4f3e", "#8797a0", "#a5643f", "#73877a"];
        // Sheets step by 0.97 but are 1.08 wide, so neighbours overlap by 0.11; the odd ones start
        // 0.03 higher to keep the laps apart. Index i * 3 % 4 gives tones 0, 3, 2, 1, 0, 3, so no
        // two neighbours match.
        for (var i = 0; i < 6; i++)
        {
            var x = -2.95f + i * 0.97f;
            var turn = s.Chance(-0.12f, 0.12f);
            Roofs.Slope(s, Ruined.Sheet(tones[i * 3 % 4]), new(x, 3.12f + 0.03f * (i & 1), -2.9f + turn),
                new(x + 1.08f, 3.12f + 0.03f * (i & 1), -2.9f - turn), new(x, 2.28f, 2.85f), new(x + 1.08f, 2.28f, 2.85f + turn), 0, 0);
        }
        // The tin falls from 3.12 to 2.28 over 5.75 of depth, which is the 0.146 per unit used
        // here; at z 0 it lies near 2.70 and a tyre's centre at 2.77. A changed slope needs this
        // factor and the tilt of 8 degrees changed too.
        foreach (var (x, z) in ((float, float)[])[(-2.2f, -2), (-0.3f, -2.2f), (1.9f, -1.8f), (-1.4f, 0.2f), (1.1f, 0.6f), (2.3f, 1.9f), (-2.1f, 2)])
            using (s.At(x, 2.77f - z * 0.146f, z, new(8, 0, 90))) Tyres.Tyre(s, 0.32f, 0.2f);
        s.Skin = Ruined.Iron("#7a6a5c");
        s.Tube([new(1.7f, 2.6f, 1), new(1.7f, 3.7f, 1), new(2, 4, 1.05f)], 0.09f, 7);
        // The gutter ends over a drum.
        s.Beam(new(-2.8f, 2.2f, 2.95f), new(2.7f, 2.05f, 2.95f), 0.12f, 0.08f);
        using (s.At(2.9f, 0, 2.6f)) Drums.Drum(s, "#5f7f93");
        Drift(s, -1.2f, -2.4f, 2.6f, 0.6f, 0.7f);
    }

    // Walls of old house doors, each in its own colour
    static void OfDoors(Sculpture s)
    {
        string[] colours = ["#a07a58", "#8fae9c", "#c58f7a", "#d8c48e", "#7d6a58", "#9db4c0", "#b35f4c"];
        // The count runs on through all four walls, 0 to 17, so colours and door patterns do not
        // start afresh at a corner.
        var n = 0;
        foreach (var (turn, count, off) in ((float, int, float)[])[(0, 6, 1.55f), (180, 6, 1.55f), (90, 3, 2.73f), (270, 3, 2.73f)])
            using (s.Turned(turn))
                for (var i = 0; i < count; i++, n++)
                {
                    var x = (i - (count - 1) / 2f) * 0.91f;
                    var ajar = turn == 0 && i == 3 ? 38 : 0;
                    var skin = Ruined.Wood(colours[n * 3 % 7]) with { Ages = n % 3 == 1 ? Ageing.Paint : Ageing.Wood };
                    s.Skin = Ruined.Dark;
                    // A dark slab stands 0.3 behind the open door, so the gap shows shadow instead
                    // of the far wall.
                    if (ajar > 0) s.Block(x, 0, -off + 0.3f, 0.9f, 2.05f, 0.04f, Faces.Bottom, 0);
                    s.Skin = skin;
                    // The frame sits on the door's left edge, so the turn swings the leaf about a
                    // hinge, and the panels and knob drawn inside swing with it. The small random
                    // lift makes the tops uneven.
                    using (s.At(x - 0.45f, s.Chance(0, 0.08f), -off, new(0, -ajar, 0)))
                    {
                        s.Block(0.45f, 0, 0, 0.88f, 2.05f, 0.06f, Faces.Bottom, 0);
                        s.Skin = skin.Darker(0.35f);
                        switch (n % 4)
                        {
                            case 0: foreach (var y in (ReadOnlySpan<float>)[0.2f, 1.1f]) s.Box(0.45f, y + 0.38f, -0.035f, 0.56f, 0.72f, 0.01f, Faces.Front, 0); break;
                            case 1: foreach (var (a, y) in ((float, float)[])[(0.26f, 0.5f), (0.64f, 0.5f), (0.26f, 1.35f), (0.64f, 1.35f)]) s.Box(a,
                                y, -0.035f, 0.28f, 0.6f, 0.01f, Faces.Front, 0); break;
                            case 2: s.Skin = Ruined.Glass; s.Box(0.45f, 1.5f, -0.035f, 0.5f, 0.7f, 0.01f, Faces.Front, 0); break;
                            default: s.Box(0.45f, 1.05f, -0.04f, 0.3f, 0.06f, 0.02f, Faces.Front, 0); break;
                        }
                        s.Skin = Ruined.Iron("#b08a4c");
                        s.Box(0.8f, 1, -0.06f, 0.05f, 0.05f, 0.08f, Faces.Front, 0);
                    }
                }
        s.Skin = Ruined.Wood();
        foreach (var z in (ReadOnlySpan<float>)[-1.55f, 1.55f]) s.Box(0, 2.16f, z, 5.6f, 0.12f, 0.12f, Faces.None, 0);
        foreach (var side in (ReadOnlySpan<float>)[-2.73f, 2.73f])
        {
            s.Panel(new(side, 2.1f, -1.55f), new(side, 2.1f, 1.55f), new(side, 3.05f, 0), new(side, 3.05f, 0), new(side, 0, 0));
            s.Skin = Ruined.Glass;
            s.Box(side, 2.45f, 0, 0.05f, 0.4f, 0.9f, Faces.None, 0);
            // Wood is put back because the panel of the next pass is drawn with whatever Skin the
            // window left.
            s.Skin = Ruined.Wood();
        }
        Roofs.Gable(s, Ruined.Sheet("#73877a"), 5.5f, 3.1f, 2.18f, 0.95f, 0.35f, 0.08f, 0);
        // A bench of two blocks, and a broom
        s.Skin = Ruined.Concrete();
        foreach (var x in (ReadOnlySpan<float>)[-2.2f, -1]) s.Block(x, 0, -2, 0.25f, 0.38f, 0.3f);
        s.Skin = Ruined.Wood("#9c8568");
        s.Block(-1.6f, 0.38f, -2, 1.7f, 0.06f, 0.32f);
        s.Rod(new(1.3f, 0.3f, -1.85f), new(1.15f, 1.7f, -1.6f), 0.02f, 4);
        s.Skin = Ruined.Soft("#a08f5f");
        s.Rod(new(1.34f, 0.02f, -1.9f), new(1.3f, 0.35f, -1.85f), 0.14f, 6, false, 0.3f);
    }

    // A freight box across the lot, a window sawn into it, a sail on two poles before it
    static void Container(Sculpture s)
    {
        var orange = Ruined.Sheet("#b0664a");
        using (s.At(0, 0.15f, 1.1f))
        {
            s.Skin = orange;
            s.Block(-0.2f, 0, 0, 5.6f, 2.5f, 2.4f, Faces.Bottom, 0.01f);
            s.Skin = Ruined.Iron("#8a5238");
            foreach (var x in (ReadOnlySpan<float>)[-3, 2.6f]) foreach (var z in (ReadOnlySpan<float>)[-1.2f, 1.2f]) s.Block(x, -0.1f, z, 0.16f, 2.72f, 0.16f, Faces.Bottom, 0);
            foreach (var y in (ReadOnlySpan<float>)[0, 2.52f]) foreach (var z in (ReadOnlySpan<float>)[-1.22f, 1.22f]) s.Box(-0.2f, y, z, 5.6f, 0.16f, 0.14f, Faces.None, 0);
            // The ribs of its long sides
            s.Skin = orange.Darker(0.08f);
            // Ribs 3 to 7 of the front side, x -1.86 to -0.54, are left out because the window
            // spans -1.925 to -0.475; moving the window means changing these indices.
            for (var i = 0; i < 17; i++)
                foreach (var z in (ReadOnlySpan<float>)[-1.22f, 1.22f])
                    if (z > 0 || i is < 3 or > 7) s.Box(-2.85f + i * 0.33f, 1.26f, z, 0.14f, 2.35f, 0.06f, Faces.None, 0);
            s.Skin = Ruined.Dark;
            s.Box(-1.2f, 1.5f, -1.22f, 1.45f, 0.95f, 0.04f, Faces.Front, 0);
            s.Skin = Ruined.Painted("#c9a24c");
            foreach (var y in (ReadOnlySpan<float>)[1, 2]) s.Box(-1.2f, y, -1.25f, 1.65f, 0.09f, 0.06f, Faces.Front, 0);
            foreach (var x in (ReadOnlySpan<float>)[-2, -0.4f]) s.Box(x, 1.5f, -1.25f, 0.09f, 1.05f, 0.06f, Faces.Front, 0);
            s.Skin = orange.Darker(0.05f);
            s.Beam(new(-1.2f, 2.08f, -1.26f), new(-1.2f, 2.28f, -2.1f), 1.5f, 0.04f);
            s.Skin = Ruined.Dark;
            s.Box(2.62f, 1.25f, 0, 0.03f, 2.2f, 2.1f, Faces.Left, 0);
            s.Skin = orange;
            foreach (var z in (ReadOnlySpan<float>)[-1.15f, 1.15f])
                using (s.At(2.66f, 0.05f, z, new(0, z < 0 ? -20 : 20, 0))) s.Block(0.5f, 0, 0, 1, 2.35f, 0.06f, Faces.Bottom, 0);
        }
        // A sail leans over the yard.
        s.Skin = Ruined.Wood();
        s.Rod(new(-2.7f, 0, -2.6f), new(-2.6f, 2.2f, -2.5f), 0.06f, 5);
        s.Rod(new(1.9f, 0, -2.7f), new(1.8f, 3, -2.6f), 0.06f, 5);
        s.Skin = Ruined.Soft("#cfc6ae");
        // Two blends along u, over the pole tips and over the box, are blended again by v. The
        // sine product is 0 on the edges, so the corners stay on the pole tips, and 1 in the
        // middle, where the sail hangs at 2.675 - 0.45 = 2.225.
        s.Surface(8, 6, static (u, v) => Vector3.Lerp(Vector3.Lerp(new(1.8f, 3, -2.6f), new(-2.6f, 2.2f, -2.5f), u), Vector3.Lerp(new(2.2f, 2.75f, 0), new(-2.6f, 2.75f, 0), u), v)
            - new Vector3(0, 0.45f * MathF.Sin(u * MathF.PI) * MathF.Sin(v * MathF.PI), 0), true);
        s.Skin = Ruined.Wood("#9c8568");
        s.Block(3, 0, 1.1f, 0.8f, 0.2f, 1.2f);
        s.Block(-1.9f, 0, -1, 0.7f, 0.45f, 0.5f);
        Drift(s, -0.6f, -0.1f, 4, 0.35f, 1.2f);
    }

    // Tent and house at once, half of it fallen in
    static void Tent(Sculpture s)
    {
        foreach (var (turn, count, off) in ((float, int, float)[])[(0, 5, 2.5f), (180, 5, 2.5f), (90, 7, 2), (270, 7, 2)])
            using (s.Turned(turn))
                for (var i = 0; i < count; i++)
                    for (var k = 0; k < 2; k++)
                    {
                        // The gap in the front at x 0.74 is the doorway; the blanket hung later
                        // from x 0.4 to 1.15 covers it, so both must move together.
                        if (turn == 0 && i == 3) continue;
                        var x = (i - (count - 1) / 2f) * 0.74f;
                        // Where i + k is 2 or 7, two tyres spaced by 0.29 fill the 0.58 of a
                        // course in place of a block: column 2 below, column 1 above and, on the
                        // long sides, column 6 above.
                        if ((i + k) % 5 == 2)
                        {
                            foreach (var y in (ReadOnlySpan<float>)[0, 0.29f])
                                using (s.At(x, k * 0.58f + y, -off)) Tyres.Tyre(s, 0.33f, 0.28f, false);
                            continue;
                        }
                        s.Skin = Ruined.Wood((i + k) % 2 == 0 ? "#97835f" : "#a8926d");
                        using (s.At(x, k * 0.58f, -off, new(0, s.Chance(-5, 5), 0))) s.Block(0, 0, 0, 0.7f, 0.57f, 0.5f, Faces.Bottom, 0.01f);
                    }
        // Ridge pole, broken in the middle
        s.Skin = Ruined.Wood("#6e5a45");
        s.Rod(new(0, 0, -2.6f), new(0, 2.8f, -2.6f), 0.07f, 6);
        s.Rod(new(0, 0, 2.6f), new(0, 2.3f, 2.6f), 0.07f, 6);
        s.Rod(new(0, 2.75f, -2.8f), new(0, 2.6f, 0.3f), 0.06f, 6);
        s.Rod(new(0, 2.3f, 2.7f), new(0.2f, 0.9f, 0.5f), 0.06f, 6);
        // Height of the cloth along the ridge. Up to v 0.55, or z 0.23, it follows the front pole
        // down from 2.82 to about 2.66; there it drops to 1.2 and climbs with the fallen rear pole
        // to 2.3.
        float Ridge(float v) => v < 0.55f ? 2.82f - 0.3f * v : Maths.Lerp(1.2f, 2.3f, (v - 0.55f) / 0.45f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Skin = Ruined.Soft(side < 0 ? "#6d8f93" : "#74969a");
            s.Surface(7, 12, (u, v) =>
            {
                // On the right side, beside that break, the cloth ends at 0.55 of its width, x
                // 1.375 instead of 2.5. Scaling u itself keeps the torn edge on the same slope and
                // sag.
                var torn = side > 0 && v is > 0.5f and < 0.62f ? 0.55f : 1;
                u *= torn;
                // Both halves meet at u 0, where sag and ripple vanish, so the seam stays closed;
                // at u 1 the edge rests near 1.15, level with the two courses of 0.58 below.
                return new(side * u * 2.5f, Maths.Lerp(Ridge(v), 1.15f, u) - 0.28f * MathF.Sin(u * MathF.PI) - 0.05f * MathF.Sin(v * 19) * u, -2.85f + v * 5.6f);
            }, true);
        }
        // A blanket for a door, a windscreen for a window, ropes to pegs
        s.Skin = Ruined.Soft("#a05a4a");
        s.Hanging(new(0.4f, 1.75f, -2.72f), new(1.15f, 1.5f, -2.72f), 1.5f, 3, 0.05f);
        s.Skin = Ruined.Glass;
        s.Surface(5, 1, static (u, v) => new(-0.3f - u * 1.15f, 1.2f + 0.5f * v, -2.6f - 0.12f * MathF.Sin(u * MathF.PI)), true);
        s.Skin = Ruined.Soft("#b8a988");
        foreach (var z in (ReadOnlySpan<float>)[-2.5f, 0, 2.4f])
            foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Rod(new(side * 2.45f, 1.15f, z), new(side * 2.95f, 0, z), 0.015f, 3);
        Drift(s, -1.3f, -2.75f, 1.6f, 0.5f, 0.6f);
    }

    // A smaller box on a box, turned on purpose, with a deck of bed frames around it
    static void TwoBoxes(Sculpture s)
    {
        Masonry.Raise(s, new(5.2f, 4.8f, "#d##b#")
        {
            Back = "##v###", Left = "#w##", Right = "##v#", First = 2.5f, Wall = Ruined.Boards("#97835f"), Trim = Ruined.Wood(),
            Door = Ruined.Sheet("#8797a0"), Window = 't', Parapet = 0, Cornice = 0, Roof = Ruined.Wood("#8f7c5e")
        });
        s.Skin = Ruined.Wood("#8f7c5e");
        // Planks 0.64 wide at a step of 0.69 leave gaps of 0.05. Their tops at 2.5 + 0.07 give the
        // 2.57 on which the upper box and the rail stand.
        for (var i = 0; i < 9; i++) s.Block(-2.75f + i * 0.69f, 2.5f, 0.05f + s.Chance(-0.1f, 0.1f), 0.64f, 0.07f, 5.6f, Faces.Bottom, 0);
        using (s.At(0.2f, 2.57f, 0.3f, new(0, 12, 0)))
        {
            Masonry.Raise(s, new(3.5f, 3.3f, "#t##d#")
            {
                Back = "##v##", Left = "#t##", Right = "####", First = 2.3f, Wall = Ruined.Painted("#8d4a45"), Trim = Ruined.Iron("#9a948a"),
                Door = Ruined.Wood("#c9a86a"), Top = Body.Cover.Shed, Rise = 0.4f, Eaves = 0.25f, Lost = 0, Sag = 0.04f, Roof = Ruined.Sheet("#8797a0")
            });
            s.Skin = Ruined.Painted("#c9b48a");
            s.Box(0, 0.75f, -1.68f, 3.5f, 0.1f, 0.03f, Faces.Front, 0);
        }
        Rail(s, [new(2.8f, 2.57f, -2.6f), new(-2.75f, 2.57f, -2.7f), new(-2.8f, 2.57f, 2.7f)], Ruined.Iron("#8d8b82"), 0.85f, 0.45f);
        s.Skin = Ruined.Wood();
        foreach (var x in (ReadOnlySpan<float>)[2.85f, 3.25f]) s.Rod(new(x, 0, -2.9f), new(x, 3.4f, -2.45f), 0.035f, 4);
        // The ladder's sides lean 0.45 in 3.4, so a rung 0.34 higher moves back by 0.045 to stay
        // on them.
        for (var i = 0; i < 9; i++) s.Rod(new(2.85f, 0.3f + i * 0.34f, -2.86f + i * 0.045f), new(3.25f, 0.3f + i * 0.34f, -2.86f + i * 0.045f), 0.02f, 4);
        s.Rod(new(-2.7f, 0.2f, -2.65f), new(-2.7f, 2.5f, -2.65f), 0.07f, 5);
        s.Skin = Ruined.Concrete("#77756c");
        for (var i = 0; i < 4; i++) s.Block(-2.7f + 0.02f * i, i * 0.05f, -2.65f, 0.4f, 0.05f, 0.3f);
        Drift(s, 1.7f, -2.4f, 1.8f, 0.5f, 0.7f);
    }

    // The front half of a bus with its round nose to the left, closed behind with planks
    static void HalfBus(Sculpture s)
    {
        var yellow = Ruined.Painted("#d1a44a");
        // z0 has a name because the pipe, drawn after the shifted frame has closed, must add it by
        // hand.
        const float half = 1.2f, foot = 0.35f, z0 = -0.4f;
        using (s.At(0, 0, z0))
        {
            // The hull, as a row of ribs from the nose on
            s.Skin = yellow;
            // u runs across the bus from sill to sill, v along it: up to 0.35 the nose, then the
            // straight flank from x -2.4 to 1.2.
            s.Surface(14, 10, static (u, v) =>
            {
                var along = v < 0.35f ? 1 - MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(v / 0.35f, 2))) : (v - 0.35f) / 0.65f;
                float x = v < 0.35f ? -2.9f + 0.5f * (1 - MathF.Cos(v / 0.35f * MathF.PI / 2)) : -2.4f + 3.6f * along,
                    shrink = v < 0.35f ? MathF.Sqrt(MathF.Sin(v / 0.35f * MathF.PI / 2)) : 1;
                // From the left sill over the roof to the right one
                float a = u * 2 - 1, side = MathF.Abs(a) < 0.45f ? a / 0.45f * 0.86f : MathF.CopySign(0.86f + 0.14f * MathF.Min(1, (MathF.Abs(a) - 0.45f) / 0.15f), a);
                float y = MathF.Abs(a) < 0.45f ? 2.75f - 0.12f * MathF.Pow(a / 0.45f, 2) : Maths.Lerp(2.63f, foot, (MathF.Abs(a) - 0.45f) / 0.55f);
                // The section is drawn in towards height 1.5 but keeps 0.35 of its size at the
                // tip, a half width of 0.42, which leaves a blunt nose for the windscreen.
                return new(x, Maths.Lerp(1.5f, y, 0.35f + 0.65f * shrink), side * half * (0.35f + 0.65f * shrink));
            }, true);
            foreach (var z in (ReadOnlySpan<float>)[-1, 1])
                for (var i = 0; i < 4; i++)
                {
                    var x = -1.95f + i * 0.83f;
                    s.Skin = i == 2 && z < 0 ? Ruined.Soft("#a9604f") : Ruined.Glass;
                    if (i == 3 && z < 0)
                    {
                        // The folding door is the way in.
                        s.Skin = Ruined.Dark;
                        s.Box(x, 1.35f, z * (half + 0.01f), 0.75f, 1.95f, 0.03f, Faces.None, 0);
                        s.Skin = yellow.Darker(0.15f);
                        using (s.At(x - 0.36f, 0.4f, z * (half + 0.03f), new(0, 60, 0))) s.Block(0.18f, 0, 0, 0.36f, 1.9f, 0.04f, Faces.Bottom, 0);
                        continue;
                    }
                    s.Box(x, 1.95f, z * (half + 0.005f), 0.7f, 0.68f, 0.03f, Faces.None, 0);
                }
            s.Skin = Ruined.Glass;
            s.Box(-2.87f, 1.85f, 0, 0.04f, 0.75f, 1.3f, Faces.None, 0);
            s.Skin = Ruined.Dark;
            foreach (var z in (ReadOnlySpan<float>)[-0.6f, 0.6f]) using (s.At(-2.86f, 0.95f, z, new(0, 0, 90))) s.Turn(10, (0.15f, -0.02f), (0.15f, 0.05f), (0.001f, 0.05f));
            s.Skin = Ruined.Painted("#e6dcc0");
            foreach (var z in (ReadOnlySpan<float>)[-1, 1]) s.Box(-0.6f, 1.42f, z * (half + 0.01f), 3.6f, 0.12f, 0.02f, Faces.None, 0);
            // It stands on sleepers.
            s.Skin = Ruined.Wood("#5f4f3e");
            // Tops at 0.38 reach just past the sill at 0.35, so no gap shows between sleepers and
            // hull.
            foreach (var x in (ReadOnlySpan<float>)[-2.2f, -0.6f, 0.9f]) s.Block(x, 0, 0, 0.28f, 0.38f, 2.6f);
        }
        // The shed begins at x 1.1 while the hull ends at 1.2; the overlap closes the open end of
        // the bus.
        using (s.At(2.05f, 0, 0))
            Masonry.Raise(s, new(1.9f, 4.2f, "#v#")
            {
                Back = "#d#", Left = "####", Right = "#b##", First = 2.5f, Wall = Ruined.Boards("#8f7c5e"), Trim = Ruined.Wood(),
                Top = Body.Cover.Shed, Rise = 0.45f, Eaves = 0.2f, Lost = 0, Sag = 0.05f, Roof = Ruined.Felt("#55504a")
            });
        // The bonnet became an awning.
        s.Skin = yellow.Darker(0.05f);
        s.Beam(new(0.55f, 2.45f, -1.62f), new(0.55f, 2.2f, -2.6f), 1.3f, 0.05f);
        s.Skin = Ruined.Wood();
        foreach (var x in (ReadOnlySpan<float>)[0, 1.1f]) s.Rod(new(x, 0, -2.5f), new(x, 2.2f, -2.5f), 0.04f, 5);
        s.Skin = Ruined.Iron("#7a6a5c");
        s.Tube([new(-1, 2.6f, z0), new(-1, 3.3f, z0), new(-0.8f, 3.5f, z0)], 0.09f, 7);
        Drift(s, -2.2f, -1.55f, 2, 0.55f, 0.8f);
    }
}
