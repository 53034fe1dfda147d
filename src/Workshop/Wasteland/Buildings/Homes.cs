/*
 * Builds ruined dwellings, farm buildings and garden structures into a Sculpture, one static
 * method for each, found through a table from id to builder. A typical method raises the walls
 * from plan strings with Masonry.Raise, then adds porches, stairs, chimneys and debris at
 * coordinates that must agree with the size and storey heights given to Raise. The front lies
 * towards negative z. s.Skin is running state, set before the shapes that use it, while At and
 * Turned move the frame until their using scope ends. Where a building is warped, what is built
 * after the warp stays straight.
 */
using static Reedhaven.Workshop.Additions;

namespace Reedhaven.Workshop;

/// <summary>Where people lived: the streets behind the shops, and the farms beyond them.</summary>
static class Homes
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the skins further down are not yet assigned
    /// while this table is built. It may come first because it stores only method references; a
    /// builder reads the skins when it is called.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.brick-house",             SteppedGable),
        ("apoc.brick-house@b",           HalfHouse),
        ("apoc.farmhouse",               Farmhouse),
        ("sub.suburban-house-a",         TwoGables),
        ("sub.suburban-house-b",         Dormers),
        ("sub.suburban-house-c",         Courtyard),
        ("sub.suburban-house-d",         BurntHalf),
        ("sub.suburban-house-porch",     RoundPorch),
        ("sub.suburban-garage",          CarHouse),
        ("sub.suburban-shed",            ToolShed),
        ("sub.suburban-carport",         Carport),
        ("sub.suburban-screened-porch",  Pavilion),
        ("td.TD_Mini_Building",          StairHouse),
        ("td.TD_Mini_Building@b",        BalconyHouse),
        ("td.TD_Barn",                   Barn),
    ];

    static readonly Skin tiles = Ruined.Brick("#9a5c42"), redSheet = Ruined.Sheet("#8e4f3e"), greenSheet = Ruined.Sheet("#73877a"), blueSheet = Ruined.Sheet("#8797a0");

    // A little tower of a house, its gable in steps of brick
    static void SteppedGable(Sculpture s)
    {
        var brick = Ruined.Brick("#8c5743");
        var blue = Ruined.Wood("#6e8f9b");
        List<(float, float)> steps = [];
        // Each pass adds the two ends of one tread, 0.5 wide and 0.58 above the last: (-2.85,
        // 0.35) and (-2.35, 0.35), then (-2.35, 0.93) and (-1.85, 0.93), up to (-0.35, 2.67).
        for (var i = 0; i <= 4; i++) { steps.Add((-2.85f + i * 0.5f, 0.35f + i * 0.58f)); steps.Add((-2.35f + i * 0.5f, 0.35f + i * 0.58f)); }
        // The right half is the left one reversed with x negated, so the outline goes on from
        // (0.35, 2.67) down to (2.85, 0.35), twenty points in order from left to right. ToArray
        // finishes the copy before AddRange changes the list it was read from.
        steps.AddRange(steps.AsEnumerable().Reverse().Select(static p => (-p.Item1, p.Item2)).ToArray());
        // A slash parts the storeys, the ground floor first, and each row divides the wall evenly:
        // six signs over 5.7 give cells of 0.95, so the d in the second cell is centred near x
        // -1.43, where the steps below are set.
        Masonry.Raise(s, new(5.7f, 5.5f, "#d##s#/#s##s#")
        {
            Back = "#v#d##/##s###", Left = "##v###/#s####", Right = "####k#/###s##", First = 2.9f, Floor = 2.8f, Wall = brick, Trim = blue, Door = blue,
            Top = Body.Cover.GableToStreet, Rise = 2.2f, Eaves = 0.15f, Verge = -0.28f, Roof = tiles, Sag = 0.12f, Lost = 0.12f, Crest = [.. steps],
        });
        // Shutters, one on a single hinge
        foreach (var (x, y, lean) in ((float, float, float)[])[(-2.15f, 3.8f, 0), (-0.75f, 3.8f, 0), (0.65f, 3.8f, 0), (2.15f, 3.72f, 14)])
        {
            // The pairs stand about 0.7 to either side of x -1.43 and 1.43, the centres of the two
            // s cells upstairs; moving an s in that row means moving these too. The last one leans
            // 14 degrees and hangs 0.08 lower.
            s.Skin = blue;
            using (s.At(x, y, -2.78f, new(0, 0, lean))) s.Block(0, 0, 0, 0.42f, 1.55f, 0.05f, Faces.Bottom, 0);
        }
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-2, -0.7f, 0.7f, 2]) s.Box(x, 5.75f, -2.78f, 0.1f, 0.36f, 0.05f, Faces.Front, 0);
        using (s.At(0, 7, -2.79f, new(90, 0, 0)))
        {
            s.Skin = Ruined.Dark;
            s.Disc(0.32f, 0.02f, 14, false);
            s.Skin = blue;
            s.Turn(14, (0.42f, -0.05f), (0.42f, 0.03f), (0.3f, 0.03f));
        }
        Chimney(s, 1.1f, 1.9f, 6.4f, 2.1f, 0.55f);
        Steps(s, -1.4f, -2.75f, 1.3f, 1);
        Drift(s, -2.2f, -2.75f, 1.4f, 0.4f, 0.6f);
    }

    // The front stands, the back is a heap; a chimney breast alone between them
    static void HalfHouse(Sculpture s)
    {
        var brick = Ruined.Brick("#a0644c");
        Masonry.Raise(s, new(5.8f, 11.6f, "#d##s##/....#s#")
        {
            Back = ".......", Left = "........####/............", Right = "###s........./##...........", First = 3.2f, Wall = brick,
            Inside = ["#a9b9a0", "#c58f88"], Parapet = 0.3f, Cornice = 0,
        });
        Chimney(s, -0.6f, 0.4f, 0, 7.2f, 1, 1.2f, "#a0644c");
        s.Skin = Ruined.Dark;
        foreach (var y in (ReadOnlySpan<float>)[0.3f, 3.6f]) s.Block(-0.6f, y, -0.12f, 0.62f, 0.8f, 0.06f, Faces.Bottom, 0);
        // Half a floor hangs on its beams.
        s.Skin = Ruined.Wood("#7a6248");
        // From one beam to the next the fixed end moves 0.5 to the left, while the free end
        // reaches 0.3 further back and drops 0.12 more: from y 2.9, z -2.6 for the first to y
        // 2.42, z -1.4 for the fifth.
        for (var i = 0; i < 5; i++) s.Beam(new(2.6f - i * 0.5f, 3.15f, -5.5f), new(2.5f - i * 0.45f, 2.9f - i * 0.12f, -2.6f + i * 0.3f), 0.12f, 0.2f);
        s.Beam(new(1.6f, 3.3f, -5.4f), new(1.5f, 3.1f, -3.4f), 2, 0.05f, Vector3.UnitY);
        Heaps.Rubble(s, new(0.4f, 0, 3.4f), 2.1f, 46);
        Heaps.Rubble(s, new(-1.4f, 0, 1.9f), 1.2f, 16);
        using (s.Turned(180)) Drift(s, -0.3f, -5.4f, 5, 0.9f, 2);
    }

    // Two iron roofs in a T, a porch as wide as the house, a cistern on a stand
    static void Farmhouse(Sculpture s)
    {
        var wall = Ruined.Boards("#cdc5b0");
        var apple = Ruined.Painted("#7c9a72");
        // Puts the front wall at z -0.9 - 2.9 = -3.8, the origin of the porch below, and the back
        // wall at 2. The wing behind starts at 1.7 and so bites 0.3 into the house, which is why
        // its front plan can stay empty.
        using (s.At(-0.3f, 0, -0.9f))
            Masonry.Raise(s, new(11.2f, 5.8f, "#s#p#d##b#p#/##s######s##")
            {
                Back = "#p#######v##/###s####s###", Left = "##s###/##s###", Right = "#k##s#/##s###", First = 3, Floor = 2.5f, Wall = wall,
                Trim = apple, Door = apple, Top = Body.Cover.Gable, Rise = 2.3f, Eaves = 0.45f, Sag = 0.42f, Lost = 0.18f, Roof = redSheet
            });
        using (s.At(1.6f, 0, 3.8f))
            Masonry.Raise(s, new(4.6f, 4.2f, "")
            {
                Back = "#v##", Left = "#d##", Right = "##p#", First = 2.6f, Wall = wall.Darker(0.08f), Trim = apple, Top = Body.Cover.GableToStreet,
                Rise = 1.2f, Eaves = 0.25f, Roof = blueSheet
            });
        using (s.At(-0.3f, 0, -3.8f))
        {
            s.Skin = Ruined.Wood("#9a8567");
            s.Block(0, 0, -0.95f, 11.2f, 0.17f, 1.9f, Faces.Bottom, 0.01f);
            Canopy(s, 0, 0, 11, 1.85f, 2.9f, 0.45f, redSheet.Darker(0.1f), apple, 4, 0.1f, 0.12f);
            s.Skin = Ruined.Wood();
            s.Rod(new(1.9f, 0.1f, -1.6f), new(1.7f, 2.5f, -1.75f), 0.06f, 5);
            // Unequal lengths: the left one ends at y 0.35, the right one at 0.75, and the seat is
            // drawn between those two heights, so they change together.
            foreach (var x in (ReadOnlySpan<float>)[3.2f, 4.6f]) s.Rod(new(x, 2.35f, -1), new(x + 0.1f, x > 4 ? 0.75f : 0.35f, -1), 0.015f, 3);
            s.Beam(new(3.25f, 0.35f, -1), new(4.7f, 0.75f, -1), 0.45f, 0.05f);
        }
        Chimney(s, -3.6f, -0.6f, 5.4f, 3.2f, 0.7f);
        using (s.At(-4.1f, 0, 4.2f))
        {
            s.Skin = Ruined.Wood();
            // The legs lean inwards, from 0.8 at the ground to 0.72 at y 2.2, where the deck lies.
            // The deck is 0.12 thick, so the tank starts at 2.32.
            foreach (var (x, z) in ((float, float)[])[(-0.8f, -0.8f), (0.8f, -0.8f), (0.8f, 0.8f), (-0.8f, 0.8f)])
                s.Beam(new(x, 0, z), new(x * 0.9f, 2.2f, z * 0.9f), 0.14f, 0.14f);
            s.Block(0, 2.2f, 0, 2, 0.12f, 2);
            s.Skin = Ruined.Sheet("#9aa39c");
            s.Turn(14, (0.95f, 2.32f), (0.95f, 3.9f), (0.001f, 4.3f));
        }
        Drift(s, 3.6f, -5.6f, 3.6f, 0.4f, 0.8f);
    }

    // A low gable along the street, a smaller one before it, a broad chimney between
    static void TwoGables(Sculpture s)
    {
        var wall = Ruined.Boards("#d6cdb2");
        var coral = Ruined.Painted("#d08f73");
        // The front wall stands at z 1.4 - 4.2 = -2.8, the number that porch, steps and drift
        // repeat. The small wing before it reaches back to -2.4, 0.4 inside the house, so its Back
        // is empty.
        using (s.At(0, 0, 1.4f))
            Masonry.Raise(s, new(11.6f, 8.4f, "##d#SSS#####")
            {
                Back = "#p#v##d##p##", Left = "##p##k##", Right = "#v###p##", First = 2.8f, Wall = wall, Trim = Ruined.Wood("#d8d0bc"), Door = coral,
                Window = 'p', Top = Body.Cover.Gable, Rise = 2.2f, Eaves = 0.5f, Sag = 0.14f, Lost = 0.04f, Roof = greenSheet
            });
        using (s.At(3.2f, 0, -3.6f))
            Masonry.Raise(s, new(4.6f, 2.4f, "#p##")
            {
                Back = "", Left = "###", Right = "#v#", First = 2.7f, Wall = coral, Trim = Ruined.Wood("#d8d0bc"), Window = 'p',
                Top = Body.Cover.GableToStreet, Rise = 1.5f, Eaves = 0.4f, Lost = 0, Roof = greenSheet.Darker(0.1f)
            });
        using (s.At(-2.2f, 0, -2.8f)) Canopy(s, -0.8f, 0, 5.6f, 1.7f, 2.75f, 0.3f, greenSheet.Darker(0.15f), Ruined.Wood("#d8d0bc"), 3);
        Openings.Planks(s, new('b', 0, -0.8f, 2, 0.5f, 2.5f), -2.85f);
        Chimney(s, 0.4f, -0.6f, 2.8f, 3.4f, 1, 1);
        Steps(s, -3.5f, -2.8f, 1.6f, 1);
        Drift(s, -4.6f, -2.8f, 2.2f, 0.5f);
    }

    // The upper floor stands over the lower one; two dormers look out of a steep roof.
    static void Dormers(Sculpture s)
    {
        Skin boards = Ruined.Boards("#9fb3ad"), white = Ruined.Wood("#ddd5c2");
        // Top is None because the upper storey covers these walls. Its frame is raised by 2.9,
        // which must equal First. It is 0.9 wider and deeper, so it juts out by 0.45 on each side.
        Masonry.Raise(s, new(11, 9.6f, "#SS#d#v#RRR#")
        {
            Back = "#d##s##v####", Left = "##s##k###", Right = "####s####", First = 2.9f, Wall = Ruined.Brick("#9b6a55"), Trim = white,
            Door = Ruined.Wood("#6d5a70"), Shutter = Ruined.Painted("#cfc6b0"), Top = Body.Cover.None
        });
        using (s.At(0, 2.9f, 0))
        {
            s.Skin = white;
            s.Box(0, 0, 0, 12.1f, 0.2f, 10.7f, Faces.None, 0);
            Masonry.Raise(s, new(11.9f, 10.5f, "#p##p####p##")
            {
                Back = "##p####v##p#", Left = "##p####p##", Right = "#p###k#p##", First = 2.5f, Wall = boards, Trim = white, Window = 'p',
                Top = Body.Cover.Gable, Rise = 3.7f, Eaves = 0.3f, Sag = 0.3f, Lost = 0.05f, Roof = blueSheet
            });
        }
        foreach (var (x, open) in ((float, bool)[])[(-2.9f, false), (2.7f, true)])
            using (s.At(x, 5.9f, -3.3f))
            {
                s.Skin = boards;
                // The box is sunk in the roof: its back ends at z -1.6, where the slope has risen
                // to nearly 8 before sagging, above its top at 7.4. The faces named are left out;
                // in the open dormer that includes the right side, behind which the ribs show.
                s.Block(0, 0, 0.6f, 1.7f, 1.5f, 2.2f, open ? Faces.Bottom | Faces.Right : Faces.Bottom, 0);
                s.Skin = Ruined.Dark;
                s.Box(0, 0.8f, -0.52f, 1, 1.05f, 0.03f, Faces.Front, 0);
                s.Skin = white;
                foreach (var at in (ReadOnlySpan<float>)[-0.5f, 0, 0.5f]) Openings.Bar(s, at, 0.27f, at, 1.33f, -0.53f, 0.08f);
                if (open) for (var i = 0; i < 4; i++) s.Beam(new(0.83f, 0, i * 0.5f - 0.4f), new(0.83f, 1.5f, i * 0.5f - 0.4f), 0.07f, 0.07f);
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                    Roofs.Slope(s, blueSheet.Darker(0.1f), new(0, 2.2f, -0.8f), new(0, 2.2f, 1.9f), new(side * 1.1f, 1.4f, -0.8f), new(side * 1.1f, 1.4f, 1.9f), 0, 0);
                s.Skin = boards;
                s.Panel(new(-0.85f, 1.5f, -0.5f), new(0.85f, 1.5f, -0.5f), new(0, 2.15f, -0.5f), new(0, 2.15f, -0.5f), -Vector3.UnitZ);
            }
        // A branch has come down on the ridge.
        s.Skin = Ruined.Wood("#6b5d4a");
        // The points keep about 0.3 above the front slope, which falls from 9.1 at the ridge to
        // 5.4 at z -5.25: at z -4 the roof lies near 6.3 and the branch at 6.6. The function thins
        // the branch to 0.3 of its thickness at the tip.
        s.Tube([new(-0.6f, 9.2f, 1), new(0, 9.25f, 0), new(0.3f, 7.9f, -2.2f), new(1, 6.6f, -4)], 0.13f, 5, static t => 1 - 0.7f * t);
        s.Tube([new(0.2f, 8.6f, -1), new(-0.9f, 7.8f, -2.2f), new(-1.2f, 7.2f, -3)], 0.06f, 4, static t => 1 - 0.7f * t);
        Chimney(s, -4.6f, 1.6f, 6.6f, 2.5f, 0.6f);
        Drift(s, -3.6f, -4.8f, 3, 0.4f, 0.8f);
    }

    // Two tiled wings and a wall with an arch around a yard with a dry fountain; one wing has lost its roof.
    static void Courtyard(Sculpture s)
    {
        Skin wall = Ruined.Plaster("#e2d2b4"), blue = Ruined.Painted("#4f7fa0");
        using (s.At(-3.6f, 0, -1.5f))
            Masonry.Raise(s, new(5, 15, "#t##")
            {
                Back = "#v##", Left = "#v###w##k##w#v#", Right = "###w##d##w##b##", First = 3, Wall = wall, Trim = blue, Door = blue, Window = 's',
                Top = Body.Cover.GableToStreet, Rise = 1.4f, Eaves = 0.45f, Sag = 0.2f, Lost = 0.08f, Roof = tiles
            });
        using (s.At(0, 0, 7.2f))
        {
            Masonry.Raise(s, new(12, 3.8f, "#######.....")
            {
                Back = "............", Left = "####", Right = "....", First = 3, Wall = wall.Darker(0.05f), Trim = blue, Inside = ["#b7c2b4"]
            });
            // Beams like a comb
            s.Skin = Ruined.Wood("#6a5844");
            // The first three still lie nearly level at 3; the next two slide from 3.1 at the
            // front to 0.3 at the back. From the sixth on, about where the front plan turns to
            // dots, they start at 1 and end at 0.3.
            for (var i = 0; i < 9; i++) s.Beam(new(-4.6f + i * 1.1f, i < 5 ? 3.1f : 1, -1.8f), new(-4.5f + i * 1.1f, i < 3 ? 3 : 0.3f, 1.7f), 0.13f, 0.18f);
            Heaps.Rubble(s, new(3, 0, 0), 1.4f, 16, "#9a5c42");
        }
        // The wall at the street, with half a gate
        using (s.At(2.6f, 0, -8.7f))
        {
            s.Skin = wall;
            s.Block(-0.7f, 0, 0, 1, 2.1f, 0.35f, Faces.Bottom, 0.02f);
            s.Block(2.3f, 0, 0, 2, 2.1f, 0.35f, Faces.Bottom, 0.02f);
            // Seven straight pieces make a half circle of radius 0.95 around (0.55, 2). The piers
            // leave a gap from x -0.2 to 1.3, centred on 0.55, and the arch goes 0.2 beyond it at
            // each end, so that it rests in them.
            for (var i = 0; i < 7; i++)
            {
                float a = MathF.PI * i / 7, b = MathF.PI * (i + 1) / 7;
                s.Beam(new(0.55f - 0.95f * MathF.Cos(a), 2 + 0.95f * MathF.Sin(a), 0), new(0.55f - 0.95f * MathF.Cos(b), 2 + 0.95f * MathF.Sin(b), 0), 0.35f, 0.42f, Vector3.UnitZ);
            }
            s.Skin = tiles;
            s.Block(2.3f, 2.1f, 0, 2.1f, 0.1f, 0.55f);
            s.Skin = blue;
            using (s.At(-0.2f, 0.05f, 0, new(0, -55, 0))) for (var i = 0; i < 6; i++) s.Block(0.06f + i * 0.13f, 0, 0, 0.05f, 1.9f, 0.05f, Faces.Bottom, 0);
        }
        s.Skin = wall;
        s.Block(5.8f, 0, -1.8f, 0.35f, 1.2f, 13.6f, Faces.Bottom, 0.02f);
        using (s.At(2.2f, 0, -2.2f))
        {
            s.Skin = Ruined.Concrete("#c2b8a0");
            // The pairs are radius and height, followed from the outside in: basin wall, rim,
            // inner wall down to 0.15, basin floor, stem, bowl.
            s.Turn(12, (1.5f, 0), (1.5f, 0.5f), (1.25f, 0.5f), (1.25f, 0.15f), (0.2f, 0.2f), (0.14f, 1.1f), (0.55f, 1.25f), (0.5f, 1.32f), (0.001f, 1.2f));
            s.Skin = Ruined.Felt("#b79a6b");
            s.Turn(12, (1.26f, 0.3f), (0.15f, 0.42f));
        }
    }

    // Two storeys at the left of a fire wall; at its right only black ribs, a bath tub and a chimney
    static void BurntHalf(Sculpture s)
    {
        var yellow = Ruined.Boards("#cbb98f");
        var charred = Ruined.Wood("#2b2622");
        // Each half is 9 wide and centred 4.7 from the middle, so both stop 0.2 short of it,
        // beside the fire wall of 0.35. That wall hides the inner sides: the left half has a blank
        // Right, the right half an empty Left.
        using (s.At(-4.7f, 0, 0))
        {
            Masonry.Raise(s, new(9, 10, "#d#t##t##/#t###o##t")
            {
                Back = "##t#d##v#/#t###t###", Left = "###t##k###/##t####t##", Right = "##########/##########", Window = 't', First = 2.9f,
                Floor = 2.7f, Wall = yellow, Trim = Ruined.Wood("#e0d8c4"), Door = Ruined.Wood("#8a4f42"), Top = Body.Cover.Gable, Rise = 2.6f,
                Eaves = 0.35f, Sag = 0.15f, Lost = 0.09f, Roof = redSheet
            });
            Awning(s, -0.9f, 2.6f, -5, 1.8f, 0.7f, "#8797a0", 0.3f);
        }
        s.Skin = Ruined.Brick("#7d4f40");
        s.Block(0, 0, 0, 0.35f, 8.1f, 10.4f, Faces.Bottom, 0.02f);
        using (s.At(4.7f, 0, 0))
        {
            Masonry.Raise(s, new(9, 9.6f, "#t#.o#...")
            {
                Back = "...#t##..", Left = "", Right = "..####....", Window = 't', First = 2.7f, Wall = Ruined.Boards("#4a423a"), Trim = charred,
                Inside = ["#5b544b"], Cornice = 0
            });
            s.Skin = charred;
            for (var i = 0; i < 7; i++)
            {
                // Whole rafters rise from 2.7 at the eaves to 4.7 at the ridge. For the fourth and
                // sixth, gone is 0.5 and the front rafter stops half way, at y 3.7, z -2.35. The
                // test on i % 3 leaves out the rear rafters of the second and fifth.
                float x = -4 + i * 1.3f, gone = i is 3 or 5 ? 0.5f : 1;
                s.Beam(new(x, 2.7f, -4.7f), new(x, 2.7f + 2 * gone, -4.7f + 4.7f * gone), 0.12f, 0.2f);
                if (i % 3 != 1) s.Beam(new(x, 2.7f, 4.7f), new(x, 4.7f, 0), 0.12f, 0.2f);
                s.Beam(new(x, 0, -4.65f), new(x, 2.75f, -4.65f), 0.14f, 0.14f);
            }
            s.Beam(new(-4.4f, 4.7f, 0), new(1.6f, 4.55f, 0), 0.14f, 0.2f);
            Chimney(s, 2.6f, 1.6f, 0, 6.4f, 0.9f, 2);
            s.Skin = Ruined.Painted("#e4e0d4");
            using (s.At(0.5f, 0.05f, -1.6f, new(0, 30, 0)))
            {
                s.Block(0, 0.12f, 0, 1.7f, 0.5f, 0.75f, Faces.Top, 0.12f);
                s.Skin = Ruined.Dark;
                s.Block(0, 0.3f, 0, 1.5f, 0.2f, 0.6f, Faces.Bottom, 0);
            }
        }
        Drift(s, 5.4f, -4.8f, 5, 0.5f);
    }

    // A square house under a steep gable; its porch turns round the corner in a bow.
    static void RoundPorch(Sculpture s)
    {
        Skin lilac = Ruined.Boards("#b9b8c8"), white = Ruined.Wood("#e3dbc6");
        // With this offset the walls stand at x -5.3 and 3.3, z -3.4 and 5.2. The local function
        // Wall holds the same four numbers, so they must change together with the size or place of
        // the house.
        using (s.At(-1, 0.5f, 0.9f))
        {
            Masonry.Raise(s, new(8.6f, 8.6f, "#s##d##s##")
            {
                Back = "#v##d##s##", Left = "##s##k####", Right = "##s####s##", First = 2.9f, Wall = lilac, Trim = white,
                Door = Ruined.Wood("#7a4a5a"), Top = Body.Cover.GableToStreet, Rise = 3.6f, Eaves = 0.35f, Sag = 0.1f, Lost = 0.05f, Roof = Ruined.Felt("#55504a")
            });
            s.Skin = Ruined.Dark;
            s.Box(0, 4.3f, -4.32f, 0.9f, 1.2f, 0.03f, Faces.Front, 0);
            s.Skin = white;
            foreach (var x in (ReadOnlySpan<float>)[-0.45f, 0, 0.45f]) Openings.Bar(s, x, 3.7f, x, 4.9f, -4.34f, 0.1f);
        }
        s.Skin = Ruined.Brick("#8a5a45");
        s.Block(-1, 0, 0.9f, 8.5f, 0.5f, 8.5f, Faces.Bottom, 0);
        // The walk: along the front, round the corner, along the right side
        Vector3[] line = new Vector3[14];
        (line[0], line[1], line[2]) = (new(-5.3f, 0, -5.3f), new(-2.5f, 0, -5.3f), new(0.6f, 0, -5.3f));
        // Eight points of a quarter circle around (2.9, -2.8): i 0 gives (2.9, -5.3), on the line
        // of the front, and i 7 gives (5.4, -2.8), on the line of the side, so the straight
        // stretches join the bow without a kink.
        for (var i = 0; i <= 7; i++) { var (sin, cos) = MathF.SinCos(i * MathF.PI / 14); line[3 + i] = new(2.9f + 2.5f * sin, 0, -2.8f - 2.5f * cos); }
        (line[11], line[12], line[13]) = (new(5.4f, 0, 0), new(5.4f, 0, 2.6f), new(5.4f, 0, 5));
        for (var i = 1; i < line.Length; i++)
        {
            // u and v are the points of the house wall nearest to a and b. In the bow several
            // points share the corner (3.3, -3.4), and there the floor and roof panels shrink to
            // triangles, a fan about that corner.
            Vector3 a = line[i - 1], b = line[i], u = Wall(a), v = Wall(b), up = new(0, 0.5f, 0), eave = new(0, 2.85f, 0), top = new(0, 3.35f, 0);
            var gone = i == 7;
            s.Skin = Ruined.Wood("#a3917a");
            if (!gone) s.Panel(a + up, b + up, v + up, u + up, new(0, 1, 0.3f));
            s.Skin = white;
            // At right angles to the walk: along the front, where x grows, it gives negative z;
            // along the side, where z grows, positive x. Listing the points in the other direction
            // would turn it towards the house.
            var outward = Maths.Normalise(new Vector3((b - a).Z, 0, -(b - a).X));
            s.Panel(a + up * 0.35f, b + up * 0.35f, b + up, a + up, outward);
            s.Panel(a + eave - up * 0.35f, b + eave - up * 0.35f, b + eave, a + eave, outward);
            s.Skin = blueSheet;
            s.Panel(a + eave + outward * 0.2f, b + eave + outward * 0.2f, v + top, u + top, new Vector3(0, 1, 0) + outward * 0.25f);
            s.Skin = Ruined.Wood("#6d604e");
            s.Panel(a + eave + outward * 0.2f, b + eave + outward * 0.2f, v + top, u + top, -Vector3.UnitY);
            // In this pattern not binds before and, and and before or: segments 3, 5, 6, 8 and 9
            // end here, without post or rail. The others put a post at their first point, which in
            // the bow leaves those of segments 4, 7 and 10.
            if (i is 3 or > 4 and < 10 and not 7) continue;
            s.Skin = white;
            s.Rod(a + up, a + eave, 0.07f, 6);
            if (i is 1 or 2 or > 10) Rail(s, [a + up, b + up], white, 0.85f, 0.7f);
        }
        s.Skin = white;
        s.Rod(new(5, 2.85f, -4.2f), new(4.8f, 0.9f, -4.5f), 0.07f, 6);
        using (s.At(-1, 0, -5.3f)) Steps(s, 0.2f, 0, 1.8f, 3, white);
        Ivy(s, -4, -3.42f, 1.3f, 5);
        Chimney(s, 1.4f, 3.6f, 4, 3.3f, 0.6f);

        static Vector3 Wall(Vector3 p) => new(Math.Clamp(p.X, -5.3f, 3.3f), 0, Math.Clamp(p.Z, -3.4f, 5.2f));
    }

    static void CarHouse(Sculpture s)
    {
        Skin wall = Ruined.Boards("#c9c0a6"), green = Ruined.Painted("#5f8c6c");
        using (s.At(0.7f, 0, 0))
            Masonry.Raise(s, new(4.4f, 5.5f, "#RRR#")
            {
                Back = "#v##", Left = "#####", Right = "##v#d#", First = 2.7f, Wall = wall, Trim = green, Door = green, Shutter = green,
                Top = Body.Cover.GableToStreet, Rise = 1.4f, Eaves = 0.25f, Sag = 0.08f, Lost = 0.06f, Roof = redSheet
            });
        // A hoop over the door, and a pent roof over the wood
        using (s.At(0.7f, 2.95f, -2.78f))
        {
            s.Skin = Ruined.Wood("#d8d0bc");
            s.Block(0, 0, 0, 1, 0.7f, 0.04f, Faces.Bottom, 0);
            using (s.At(0, 0.35f, -0.3f)) { s.Skin = Ruined.Iron("#a65a3c"); s.Hoop(0.23f, 0, 0.02f, 12, 3); }
        }
        // A quarter turn brings what is drawn for the front to the left side: z -1.5 becomes x
        // -1.5, where the wall stands at 0.7 - 2.2. The logs below lie under this roof, from x
        // -2.5 to -1.7.
        using (s.Turned(90)) Canopy(s, 0.2f, -1.5f, 4.4f, 1.3f, 2.2f, 0.45f, greenSheet, Ruined.Wood(), 3, 0.1f);
        for (var i = 0; i < 5; i++)
            for (var k = 0; k < 4 - i / 2; k++)
            {
                s.Skin = Ruined.Wood(i % 2 == 0 ? "#8a7458" : "#9c8568");
                s.Rod(new(-2.5f, 0.13f + i * 0.22f, -1.2f + k * 0.8f + i * 0.1f), new(-1.7f, 0.13f + i * 0.22f, -1.2f + k * 0.8f + i * 0.1f), 0.12f, 6, true);
            }
        Drift(s, -0.2f, -2.75f, 2.6f, 0.35f, 0.8f);
    }

    // The smallest gable, leaning on its water butt
    static void ToolShed(Sculpture s)
    {
        var since = s.VertexCount;
        Masonry.Raise(s, new(4.6f, 3.4f, "##b#d##")
        {
            Back = "######", Left = "####", Right = "##v#", First = 2.2f, Wall = Ruined.Boards("#8c7a5f"), Trim = Ruined.Wood(),
            Door = Ruined.Wood("#7ea3b0"), Top = Body.Cover.Gable, Rise = 1.1f, Eaves = 0.3f, Sag = 0.3f, Lost = 0.1f, Roof = Ruined.Felt("#73877a")
        });
        s.Skin = Ruined.Boards("#b5a68a");
        s.Box(-1.6f, 1.3f, -1.72f, 0.08f, 1.2f, 0.02f, Faces.Front, 0);
        s.Box(-1.9f, 1.7f, -1.72f, 0.3f, 0.24f, 0.02f, Faces.Front, 0);
        var sin = MathF.Sin(4 * MathF.PI / 180);
        // A shear over the vertices added since the count was taken: the foot at y 0 stays, and x
        // grows by 0.07 for each unit of height, about 0.15 at the wall top of 2.2. The water butt
        // is built afterwards and so stays upright; above this line it would lean as well.
        s.Warp(since, p => p + new Vector3(p.Y * sin, 0, 0));
        using (s.At(2.75f, 0, -0.9f))
        {
            s.Skin = Ruined.Wood("#7a6248");
            s.Turn(12, (0.36f, 0), (0.43f, 0.5f), (0.36f, 1.05f), (0.32f, 1.05f), (0.32f, 0.8f));
            s.Skin = Ruined.Iron();
            foreach (var y in (ReadOnlySpan<float>)[0.2f, 0.8f]) s.Hoop(0.41f, y, 0.02f, 12, 3);
        }
        using (s.Turned(180)) Drift(s, 0, -1.7f, 3.6f, 0.7f, 0.9f);
    }

    static void Carport(Sculpture s)
    {
        s.Skin = Ruined.Iron("#8d8b82");
        foreach (var (x, z) in ((float, float)[])[(2.7f, -2.6f), (-2.7f, 0), (2.7f, 0), (-2.7f, 2.6f), (2.7f, 2.6f)]) s.Rod(new(x, 0, z), new(x, 2.45f, z), 0.05f, 6);
        s.Rod(new(-2.7f, 0, -2.6f), new(-2.2f, 0.9f, -2.9f), 0.05f, 6);
        // Height of the roof, shared by beams and sheets so that they sink together. At x -2.9, z
        // -2.8, the corner without an upright post, the clamped value is 1 and the height 0.3;
        // where x + 2.9 + 0.8 (z + 2.8) reaches 5 it is 0 and the roof keeps its 2.5. The clamp
        // also keeps the base of Pow from going negative, which with the exponent 1.4 would give
        // NaN.
        float Fall(float x, float z) => 2.5f - 2.2f * MathF.Pow(Math.Clamp(1 - (x + 2.9f + (z + 2.8f) * 0.8f) / 5, 0, 1), 1.4f);
        for (var i = 0; i < 5; i++) { var x = -2.8f + i * 1.4f; s.Beam(new(x, Fall(x, -2.8f), -2.8f), new(x, Fall(x, 2.8f), 2.8f), 0.08f, 0.12f); }
        for (var i = 0; i < 7; i++)
        {
            if (i == 4) continue;
            float a = -2.95f + i * 0.84f;
            s.Skin = Ruined.Sheet(i % 3 == 1 ? "#a8c2b4" : "#8fb0a4");
            // Five divisions along the length let the sheet follow the curve of Fall, 0.1 above
            // it, while the beams run straight between their ends.
            s.Surface(1, 5, (u, v) => new(a + u * 0.82f, Fall(a + u * 0.82f, 2.9f - 5.8f * v) + 0.1f, 2.9f - 5.8f * v), true);
        }
        s.Skin = Ruined.Concrete("#b4ab9a");
        foreach (var x in (ReadOnlySpan<float>)[-1, 1]) for (var i = 0; i < 5; i++) s.Block(x, 0, -2.2f + i * 1.1f, 0.7f, 0.06f, 0.95f, Faces.Bottom, 0.01f);
        // Three courses, but two at i 5 and one at i 6, which makes a breach in the wall. An
        // upright and a cross piece from 0.3 to 0.42 form one course, so the next starts at 0.42.
        for (var i = 0; i < 9; i++)
            for (var k = 0; k < 3 - (i == 6 ? 2 : i == 5 ? 1 : 0); k++)
            {
                s.Skin = Ruined.Concrete(i + k % 2 == 0 ? "#c2b8a4" : "#b0a690");
                s.Block(2.85f, k * 0.42f, -2.3f + i * 0.55f, 0.16f, 0.4f, 0.16f, Faces.Bottom, 0);
                s.Block(2.85f, k * 0.42f + 0.3f, -2.3f + i * 0.55f, 0.16f, 0.12f, 0.55f, Faces.Bottom, 0);
            }
        using (s.Turned(270)) Drift(s, 0, -2.8f, 4, 0.4f, 0.7f);
    }

    // A garden room of eight sides
    static void Pavilion(Sculpture s)
    {
        Skin white = Ruined.Wood("#e0dac8"), sage = Ruined.Painted("#7c9a72");
        s.Skin = Ruined.Concrete();
        s.Turn(8, (2.85f, 0), (2.85f, 0.3f), (0.01f, 0.32f));
        const float r = 2.45f, half = 0.96f;
        // Each turn draws one side as if it were the front and sets one post at its end, so eight
        // turns give eight posts. Side 0 stays open as the entrance; side 3 has a parapet but
        // neither lattice nor bench.
        for (var k = 0; k < 8; k++)
            using (s.Turned(k * 45))
            {
                s.Skin = white;
                s.Block(half, 0.3f, -r, 0.12f, 2.3f, 0.12f, Faces.Bottom, 0);
                s.Box(0, 2.5f, -r, half * 2, 0.16f, 0.1f, Faces.None, 0);
                if (k == 0) continue;
                s.Skin = sage;
                s.Block(0, 0.3f, -r, half * 2, 0.85f, 0.06f, Faces.Bottom, 0);
                s.Skin = white;
                s.Box(0, 1.17f, -r, half * 2, 0.07f, 0.12f, Faces.None, 0);
                if (k == 3) continue;
                for (var i = -2; i <= 2; i++)
                {
                    s.Rod(new(i * 0.36f - 0.2f, 1.2f, -r), new(i * 0.36f + 0.2f, 2.45f, -r), 0.018f, 3);
                    s.Rod(new(i * 0.36f + 0.2f, 1.2f, -r + 0.02f), new(i * 0.36f - 0.2f, 2.45f, -r + 0.02f), 0.018f, 3);
                }
                s.Skin = Ruined.Wood();
                s.Block(0, 0.7f, -r + 0.4f, half * 1.6f, 0.06f, 0.4f, Faces.None, 0);
            }
        s.Skin = sage;
        // The frame sits on the door post and the leaf runs from 0 to 1.63 in it, so the turn of
        // 50 degrees swings it about its edge and not its middle.
        using (s.At(-half, 0.32f, -r, new(0, -50, 0))) s.Block(half * 0.85f, 0, 0, half * 1.7f, 2, 0.05f, Faces.Bottom, 0);
        s.Skin = blueSheet;
        using (s.Turned(22.5f)) s.Turn(8, (2.95f, 2.5f), (1.5f, 3.2f), (0.12f, 4));
        s.Skin = Ruined.Wood("#6d604e");
        using (s.Turned(22.5f)) s.Turn(8, (0.12f, 3.9f), (2.95f, 2.48f));
        s.Skin = Ruined.Iron("#b08a4c");
        s.Turn(8, (0.001f, 3.95f), (0.17f, 4.12f), (0.001f, 4.32f));
        Steps(s, 0, -2.7f, 1.5f, 1, white);
    }

    // A cube with a round corner and a stair that climbs around it to a frame for the washing
    static void StairHouse(Sculpture s)
    {
        Skin pink = Ruined.Plaster("#d79f95"), cream = Ruined.Painted("#eee4cf");
        using (s.At(0.35f, 0, 0.35f))
        {
            // Storeys of 2.8 and 2.7 put the roof at 5.5, and the stairs rely on it: the first
            // flight climbs the left side to 2.8, the landing lies from z -2.6 to -0.6, and the
            // second flight follows the front up to 5.6.
            Masonry.Raise(s, new(5, 5, "#d##t#/##t##d")
            {
                Back = "#v#k#/##t##", Left = "#v###/###d#", Right = "##t##/#v###", Window = 't', First = 2.8f, Floor = 2.7f, Wall = pink,
                Trim = cream, Door = Ruined.Wood("#5e7f8a"), Parapet = 0.35f, Roof = Ruined.Concrete("#968c7c")
            });
            // The round corner is a shell before the square one.
            using (s.At(-2.5f, 0, -2.5f))
            {
                s.Skin = pink;
                s.Turn(14, (0.55f, 0), (0.55f, 2.8f), (0.55f, 5.9f), (0.001f, 5.92f));
                s.Skin = cream;
                s.Turn(14, (0.6f, 5.2f), (0.6f, 5.4f), (0.55f, 5.42f));
            }
        }
        Flight(s, new(-2.65f, 0, 2.8f), new(-2.65f, 2.8f, -0.6f), 0.75f, cream);
        s.Skin = Ruined.Concrete();
        s.Box(-2.65f, 2.75f, -1.6f, 0.85f, 0.14f, 2, Faces.None, 0);
        Rail(s, [new(-3, 2.8f, -0.7f), new(-3, 2.8f, -2.6f)], cream);
        Flight(s, new(-1.9f, 2.85f, -2.55f), new(1.6f, 5.6f, -2.55f), 0.7f, cream);
        // A line with one sheet left on it
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-1.2f, 2.2f]) { s.Rod(new(x, 5.5f, 1), new(x, 7.3f, 1), 0.04f, 5); s.Rod(new(x, 7.2f, 0.3f), new(x, 7.2f, 1.7f), 0.03f, 4); }
        foreach (var z in (ReadOnlySpan<float>)[0.4f, 1, 1.6f]) s.Rod(new(-1.2f, 7.2f, z), new(2.2f, 7.15f, z), 0.012f, 3);
        s.Skin = Ruined.Soft("#c9c3b0");
        s.Hanging(new(-0.4f, 7.18f, 1), new(1, 7.16f, 1), 1.2f, 3, 0.06f);
        s.Skin = Ruined.Brick("#a5643f");
        for (var i = 0; i < 4; i++) using (s.At(0.9f + i * 0.3f, 3.6f, -2.3f)) s.Turn(7, (0.08f, 0), (0.12f, 0.2f), (0.09f, 0.2f));
    }

    // Its neighbour: a pointed roof of tin, a wooden balcony across the upper floor
    static void BalconyHouse(Sculpture s)
    {
        Skin wall = Ruined.Plaster("#a9bcae"), wood = Ruined.Wood("#8a6a4e");
        using (s.At(0, 0, 0.4f))
            Masonry.Raise(s, new(5.6f, 4.8f, "#s#d#k#/#d##t##")
            {
                Back = "#v##d#/##s##", Left = "##s##/#v###", Right = "#####/##k##", First = 2.7f, Floor = 2.6f, Wall = wall,
                Trim = Ruined.Wood("#d8d0bc"), Door = wood, Top = Body.Cover.GableToStreet, Rise = 1.7f, Eaves = 0.25f, Sag = 0.1f, Lost = 0.1f, Roof = redSheet
            });
        s.Skin = wood;
        // Centred on 2.68, the deck reaches from 2.62, where the posts end, to 2.74, where the
        // rail starts. Its back edge at z -2 touches the front wall, which stands at 0.4 - 2.4.
        s.Box(0, 2.68f, -2.5f, 5.6f, 0.12f, 1, Faces.None, 0);
        foreach (var x in (ReadOnlySpan<float>)[-2.7f, 0, 2.7f]) s.Block(x, 0, -2.9f, 0.14f, 2.62f, 0.14f, Faces.Bottom, 0);
        Rail(s, [new(-2.75f, 2.74f, -2.05f), new(-2.75f, 2.74f, -2.95f), new(0.9f, 2.74f, -2.95f)], wood, 0.9f, 0.5f);
        s.Skin = Ruined.Soft("#b8694f");
        s.Hanging(new(-2.2f, 3.66f, -3), new(-1.1f, 3.66f, -3), 0.8f, 2, 0.03f);
        Drift(s, 1.4f, -2, 2, 0.4f, 0.7f);
    }

    // A huge roof, sunk like the back of an old horse; one corner kneels.
    static void Barn(Sculpture s)
    {
        var red = Ruined.Boards("#8a5146");
        var since = s.VertexCount;
        // Replace turns the plan into ##OOOOOO###, so no F reaches Raise. The walls get no cover,
        // since the roof is made separately below.
        Masonry.Raise(s, new(11.4f, 17.2f, "##FFFFFF###".Replace('F', 'O'))
        {
            Back = "##b##....", Left = "#b####d#####..", Right = "##d####b#####", First = 3.6f, Wall = red, Trim = Ruined.Wood("#d8d0bc"),
            Top = Body.Cover.None, Inside = ["#6b5a48"], Cornice = 0
        });
        // Drawn with its length along x; the quarter turn lays the 17.2 along z, so that the ridge
        // runs from front to back.
        using (s.Turned(90)) Roofs.Gable(s, blueSheet, 17.2f, 11.4f, 3.6f, 4.9f, 0.5f, 1.1f, 0.12f);
        s.Skin = red;
        foreach (var z in (ReadOnlySpan<float>)[-8.6f, 8.3f])
        {
            // Third and fourth corner coincide, which makes the panel a triangle. Two of them, 0.1
            // apart and facing opposite ways, let the gable be seen from both sides; the sign of z
            // turns this one away from the middle of the barn.
            s.Panel(new(-5.7f, 3.5f, z), new(5.7f, 3.5f, z), new(0, 8.4f, z), new(0, 8.4f, z), new(0, 0, z));
            s.Panel(new(-5.7f, 3.5f, z + 0.1f), new(5.7f, 3.5f, z + 0.1f), new(0, 8.4f, z + 0.1f), new(0, 8.4f, z + 0.1f), new(0, 0, -z));
        }
        // Hay hatch with its beam and wheel
        s.Skin = Ruined.Dark;
        s.Box(0, 5.5f, -8.62f, 1.3f, 1.4f, 0.04f, Faces.Front, 0);
        s.Skin = Ruined.Wood("#d8d0bc");
        foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0.7f]) Openings.Bar(s, x, 4.8f, x, 6.25f, -8.64f, 0.14f);
        foreach (var y in (ReadOnlySpan<float>)[4.8f, 6.25f]) Openings.Bar(s, -0.75f, y, 0.75f, y, -8.64f, 0.14f);
        s.Beam(new(0, 7, -8.4f), new(0, 7, -9.5f), 0.16f, 0.2f);
        s.Skin = Ruined.Iron();
        using (s.At(0, 6.7f, -9.3f, new(0, 0, 90))) s.Turn(10, (0.001f, -0.05f), (0.2f, -0.05f), (0.2f, 0.05f), (0.001f, 0.05f));
        // Lowers the corner where x and z are greatest. At x 5.7, z 8.6 the sum is 11.45, the
        // smooth step about 0.82 and the drop about 1.2. The clamp scales this by height, so the
        // foot of the walls stays on the ground and all above 3.6 sinks by the full amount. Walls,
        // roof and hatch must be built before this line, the gate leaves after it.
        s.Warp(since, static p => p - new Vector3(0, Maths.SmoothStep(2, 15, p.X * 0.5f + p.Z) * 1.5f * Math.Clamp(p.Y / 3.6f, 0, 1), 0));
        // One leaf of the gate stands open, the other lies before it.
        s.Skin = red.Darker(0.1f);
        // The leaf runs from x -2.6 to 0 in this frame, so its edge lies on the origin and the
        // turn of 70 degrees swings it there like a hinge.
        using (s.At(-3.2f, 0, -8.7f, new(0, -70, 0)))
        {
            s.Block(-1.3f, 0.05f, 0, 2.6f, 3, 0.08f, Faces.Bottom, 0);
            s.Skin = Ruined.Wood("#d8d0bc");
            s.Beam(new(-2.5f, 0.2f, -0.06f), new(-0.1f, 2.9f, -0.06f), 0.05f, 0.16f);
        }
        s.Skin = red.Darker(0.1f);
        using (s.At(1.6f, 0.06f, -9.3f, new(0, 8, 0))) s.Block(0, 0, 0, 2.6f, 0.08f, 1.2f, Faces.Bottom, 0);
        Drift(s, 3.8f, -8.5f, 3.6f, 0.6f, 1);
    }
}
