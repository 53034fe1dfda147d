/*
 * Builds the ruins of public buildings out of simple solids on a Sculpture. A caller picks a pair
 * from All and runs its delegate, which raises the walls with Masonry.Raise from the letter plans
 * of a Body, then adds by hand what letters can't say, and ends with a Drift. The Sculpture
 * carries the state: At and Turned open nested frames that last as long as their using, and Skin
 * colours whatever is made next, so the order of statements matters. The front of a building looks
 * towards negative z, x runs to the right as one stands before it, and y goes up from the ground.
 */
using static Reedhaven.Workshop.Additions;

namespace Reedhaven.Workshop;

/// <summary>What belonged to all: offices, guards, halls for festivals and sport.</summary>
static class Civic
{
    /// <summary>
    /// The entries hold delegates only and nothing is built while the table is made, so it does no
    /// harm that the skins below it are initialised later. Both main buildings share one method,
    /// told apart by the flag in their lambdas.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.city-offices",         CityOffices),
        ("apoc.fire-station",         FireStation),
        ("apoc.police-station",       PoliceStation),
        ("td.TD_Main_Building_01",    s => MainBuilding(s, true)),
        ("td.TD_Main_Building_01_02", s => MainBuilding(s, false)),
        ("td.TD_Cultural_Center",     CulturalCentre),
        ("td.TD_Sports_Complex",      SportsHall),
        ("td.TD_Bunker_01",           Bunker),
    ];

    /// <summary>
    /// Shared by several buildings, so a change of colour here shows in more than one of them;
    /// tones that belong to one house are locals of its method.
    /// </summary>
    static readonly Skin pale = Ruined.Concrete("#b4ab9a"), flat = Ruined.Concrete("#958b7c"), felt = Ruined.Felt("#55504a"),
        gravel = Ruined.Felt("#a39b8b"), iron = Ruined.Iron("#7a7670");

    /// <summary>A round column with its foot and head.</summary>
    static void Column(Sculpture s, float x, float z, float foot, float high, float radius, Skin skin)
    {
        // foot is the height the column stands on and high is measured from there, so the head
        // ends at foot + high. The frame stays open to the end of the method.
        using var _ = s.At(x, foot, z);
        s.Skin = skin;
        s.Block(0, 0, 0, radius * 2.7f, 0.22f, radius * 2.7f, Faces.Bottom, 0.02f);
        // Pairs of radius and height, from the bottom up. The shaft starts 0.02 inside the foot
        // and ends 0.03 inside the head, so no gap shows. high has to be more than 0.85, or the
        // narrowest ring at high - 0.45 would fall below the one at 0.4.
        s.Turn(12, (radius * 1.12f, 0.2f), (radius, 0.4f), (radius * 0.86f, high - 0.45f), (radius * 1.1f, high - 0.25f));
        s.Block(0, high - 0.28f, 0, radius * 2.6f, 0.28f, radius * 2.6f, Faces.None, 0.02f);
    }

    // Upright fins, the top floor set back behind a terrace; its right end has come down
    static void CityOffices(Sculpture s)
    {
        Skin wall = Ruined.Concrete("#c2b9a6"), mustard = Ruined.Painted("#c7a04e");
        using (s.At(0, 0.6f, 0.6f))
        {
            // Two storeys make 3.4 + 3.3 = 6.7 metres, the height on which the set-back floor
            // further down rests; change First or Floor and its 6.72 has to follow.
            Masonry.Raise(s, new(18.4f, 10.4f, "#w#w#w##D##D##w#w#w#/#w#w#w#w####w#w#w#w#w")
            {
                Back = "#w##w##d##w##v##w##w#/#w##w##w##v##w##k##w#", Left = "##w##w##w#/##w##w##w#", Right = "##w##k##w#/##w##w##v#", Window = 't',
                First = 3.4f, Floor = 3.3f, Wall = wall, Trim = pale, Door = Ruined.Wood("#6b4f3a"), Parapet = 0.55f, Roof = flat
            });
            // The top floor's front lies at 1.3 - 3.6 = -2.3 and the one below at -5.2, which
            // leaves a terrace 2.9 deep. The fallen end is at positive x: as each wall is read by
            // someone standing before it, the dots come last in Front but first in Back. Remains
            // stops at x 3.6 to match them.
            using (s.At(0, 6.72f, 1.3f))
                Masonry.Raise(s, new(17.4f, 7.2f, "#w##w##w##d##w#....")
                {
                    Back = ".....##w##w##k##w#", Left = "##w##w#", Right = ".......", Window = 't', First = 3.2f, Wall = wall.Darker(0.05f),
                    Trim = pale, Inside = ["#a9b9a0"], Remains = (-8.6f, -3.5f, 3.6f, 3.5f), Roof = felt, Parapet = 0.4f
                });
            // Fins and the panels between them
            for (var i = 0; i <= 12; i++)
            {
                // Thirteen places from -9.1 to 9.1, spread evenly over the front of 18.4.
                var x = -9.1f + i * 1.517f;
                // Leaves out i = 5, 6 and 7, at about -1.5, 0 and 1.5, where the two double doors
                // are.
                if (MathF.Abs(x) < 2) continue;
                s.Skin = wall.Darker(-0.08f);
                // The fin at i = 9, x about 4.55, is broken off at 4.4 instead of 6.6.
                s.Block(x, 0.3f, -5.5f, 0.14f, i is 9 ? 4.4f : 6.6f, 0.62f, Faces.Front, 0);
            }
            s.Skin = mustard;
            foreach (var x in (ReadOnlySpan<float>)[-7.6f, -4.6f, 4.6f, 7.6f]) s.Box(x, 3.85f, -5.24f, 2.8f, 0.75f, 0.06f, Faces.Front, 0);
            // The part that fell lies on the terrace.
            s.Skin = felt;
            // Tilted about two axes and placed beyond x 3.6, where Remains leaves the top floor
            // without a roof.
            using (s.At(6.2f, 7.55f, 0.9f, new(4, 6, -13))) s.Box(0, 0, 0, 4.8f, 0.25f, 5.6f, Faces.None, 0.02f);
            s.Skin = iron;
            // Three open shelves in a row from front to back, standing in the part without a roof,
            // so they can be seen from outside.
            for (var i = 0; i < 3; i++)
                using (s.At(4.3f, 6.75f, -1.4f + i * 1.5f))
                {
                    foreach (var y in (ReadOnlySpan<float>)[0.1f, 0.7f, 1.3f]) s.Box(0, y, 0, 0.45f, 0.05f, 1.2f, Faces.None, 0);
                    foreach (var z in (ReadOnlySpan<float>)[-0.6f, 0.6f]) s.Block(0, 0, z, 0.45f, 1.6f, 0.05f, Faces.Bottom, 0);
                }
        }
        s.Skin = pale;
        s.Block(0, 0, 0.6f, 18.5f, 0.6f, 10.5f, Faces.Bottom, 0.01f);
        s.Box(0, 3.9f, -5.4f, 6.4f, 0.3f, 2.2f, Faces.None, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[-2.7f, 2.7f]) Column(s, x, -6, 0, 3.75f, 0.26f, pale);
        // The steps begin at the front edge of the plinth, 0.6 - 10.5 / 2 = -4.65. Move or deepen
        // the plinth and this number has to go with it.
        Steps(s, 0, -4.65f, 5, 4, pale);
        foreach (var x in (ReadOnlySpan<float>)[-6.5f, 6.5f])
        {
            s.Skin = pale;
            s.Block(x, 0, -5.7f, 3.4f, 0.55f, 0.9f, Faces.Bottom, 0.03f);
            s.Skin = Ruined.Wood("#6b5d4a");
            for (var i = 0; i < 3; i++) s.Rod(new(x - 1.1f + i * 1.1f, 0.5f, -5.7f), new(x - 1 + i * 1.1f, 0.95f, -5.7f), 0.07f, 5, true);
        }
        Drift(s, -3.5f, -4.7f, 2.6f, 0.5f);
    }

    // Three tall gates, guard rooms set back at the right, a slim hose tower over the middle
    static void FireStation(Sculpture s)
    {
        Skin brick = Ruined.Brick("#8f4b3c"), cream = Ruined.Painted("#dccfae"), red = Ruined.Painted("#b5402f");
        using (s.At(-3, 0, 0))
        {
            // Thirteen letters over 12.2 metres are about 0.94 each, which puts the middles of the
            // three gates near -3.75, 0 and 3.75. The loop over the folding doors relies on those
            // places.
            Masonry.Raise(s, new(12.2f, 11.6f, "#RRR#RRR#RRR#/#s#s#s#s##b#s")
            {
                Back = "#v##d###v##k#/#s##s##v##s##", Left = "##s##v##s##/##s##s##k##", Right = "############/###v########", First = 4.6f, Floor = 3,
                Wall = brick, Trim = cream, Door = red, Shutter = red, Parapet = 0.6f, Roof = felt
            });
            s.Skin = cream;
            s.Box(0, 4.45f, -5.88f, 12.3f, 0.42f, 0.16f, Faces.Front, 0.02f);
            // Folding doors show their leaves, small panes on top.
            foreach (var x in (ReadOnlySpan<float>)[-3.78f, 0, 3.78f])
                for (var i = 0; i < 4; i++)
                {
                    // The third gate gets no panes or bars on its front, because its leaves stand
                    // open and are made after this loop.
                    if (x > 3) continue;
                    s.Skin = Ruined.Glass;
                    s.Box(x - 1 + i * 0.67f, 2.7f, -5.71f, 0.48f, 0.5f, 0.03f, Faces.Front, 0);
                    s.Skin = red.Darker(0.25f);
                    Openings.Bar(s, x - 1.33f + i * 0.67f, 0.05f, x - 1.33f + i * 0.67f, 3.5f, -5.71f, 0.06f);
                }
            s.Skin = red.Darker(0.1f);
            // Each leaf is shifted by half its width of 0.9, to the side its yaw turns to, so that
            // it swings about its edge at the gate post and not about its middle.
            foreach (var (x, yaw) in ((float, float)[])[(2.4f, -78), (5.15f, 78)])
                using (s.At(x, 0.03f, -5.95f, new(0, yaw, 0))) s.Block(MathF.Sign(yaw) * 0.45f, 0, 0, 0.9f, 3.4f, 0.08f, Faces.Bottom, 0);
        }
        // The wing spans 6.1 - 3 = 3.1 to 9.1 and so starts where the hall ends, at -3 + 6.1 =
        // 3.1. Its left wall is empty because the hall's right wall already stands there.
        using (s.At(6.1f, 0, 0.5f))
            Masonry.Raise(s, new(6, 10.8f, "#d#SS#/#s#s##")
            {
                Back = "#v#d##/#s##s#", Left = "", Right = "##s##k##s##/##s##s##v##", First = 3.6f, Floor = 3, Wall = brick.Darker(0.06f),
                Trim = cream, Door = red, Parapet = 0.35f, Roof = gravel
            });
        // The hall is 4.6 + 3 = 7.6 high and the tower starts at 7.4, sunk 0.2 into the roof so
        // that no gap opens under it.
        using (s.At(0, 7.4f, 0.8f))
        {
            s.Skin = brick;
            s.Block(0, 0, 0, 2.6f, 4, 2.6f, Faces.Bottom, 0.01f);
            foreach (var turn in (ReadOnlySpan<float>)[0, 90, 180, 270])
                using (s.Turned(turn))
                {
                    s.Skin = Ruined.Dark;
                    s.Box(0, 3, -1.31f, 1.5f, 1.3f, 0.03f, Faces.Front, 0);
                    s.Skin = cream;
                    // Five slats, tilted by 35 degrees, in front of the dark opening on each side.
                    // Only the middle one on the side turned by 90 degrees hangs askew.
                    for (var i = 0; i < 5; i++)
                        using (s.At(0, 2.45f + i * 0.27f, -1.35f, new(35, 0, turn == 90 && i == 2 ? 9 : 0)))
                            s.Box(0, 0, 0, 1.5f, 0.03f, 0.2f, Faces.None, 0);
                    // A disc is turned about the upright axis, so it is tipped by 90 degrees to
                    // face forward; after that its local negative y points to the front. The clock
                    // and the badge elsewhere are made the same way.
                    if (turn == 0) using (s.At(0, 1.5f, -1.33f, new(90, 0, 0))) s.Turn(16, (0.001f, -0.04f), (0.55f, -0.04f), (0.55f, 0.02f));
                }
            s.Skin = cream;
            s.Block(0, 3.95f, 0, 2.95f, 0.2f, 2.95f, Faces.None, 0.02f);
            s.Skin = Ruined.Sheet("#8797a0");
            // Turning with four segments gives a pyramid. A corner radius of 2 makes sides of
            // about 2.83, and the turn by 45 degrees sets them parallel to the slab of 2.95 they
            // rest on.
            using (s.Turned(45)) s.Turn(4, (2, 4.15f), (0.01f, 4.9f));
        }
        s.Skin = Ruined.Lamp("#e4c9a0");
        s.Box(4.1f, 2.6f, -5.05f, 0.25f, 0.3f, 0.2f, Faces.Front, 0.03f);
        Drift(s, 0.8f, -5.85f, 4, 0.45f);
    }

    // An H: two ends stand forward, broad steps between them, a short mast with three rings
    static void PoliceStation(Sculpture s)
    {
        Skin wall = Ruined.Plaster("#b9bfb4"), navy = Ruined.Painted("#4f6f86");
        // Each end gets a blind wall on the side that faces the middle house: Right for the left
        // end, Left for the right one. The ends begin at 6.9 - 2.45 = 4.45 and overlap the middle,
        // which reaches 4.5, by 0.05.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * 6.9f, 1.2f, 0))
                Masonry.Raise(s, new(4.9f, 11.4f, "#w##w#/#w##w#")
                {
                    Back = "#v##w#/#w##v#", Left = side < 0 ? "##w##w##w#/##w##k##w#" : "###########/###########",
                    Right = side > 0 ? "##w##w##w#/##v##w##w#" : "###########/###########", Window = 's', First = 3.4f, Floor = 3,
                    Wall = wall.Darker(0.04f), Trim = pale, Parapet = 0.6f, Roof = flat
                });
        using (s.At(0, 1.2f, 0.6f))
        {
            // Left and Right are empty since the two ends close the sides. In Crest two points at
            // the same x make an upright step: the edge jumps from 0.6 to 1.2 at -1.8 and back at
            // 1.8. The badge at y 7, with radius 0.5, fits in that raised piece, which reaches
            // from 6.4 to 7.6.
            Masonry.Raise(s, new(9, 8.6f, "#w##D##w#/#w##w##w#")
            {
                Back = "#w##d##w#/#w##w##w#", Left = "", Right = "", Window = 't', First = 3.4f, Floor = 3, Wall = wall, Trim = pale, Door = navy,
                Parapet = 0.6f, Roof = flat, Crest = [(-4.5f, 0.6f), (-1.8f, 0.6f), (-1.8f, 1.2f), (1.8f, 1.2f), (1.8f, 0.6f), (4.5f, 0.6f)]
            });
            s.Skin = pale;
            s.Box(0, 2.75f, -5, 3.6f, 0.24f, 1.6f, Faces.None, 0.02f);
            using (s.At(0, 7, -4.36f, new(90, 0, 0))) { s.Skin = navy; s.Turn(18, (0.001f, -0.05f), (0.5f, -0.05f), (0.5f, 0.03f)); }
            s.Skin = iron;
            using (s.At(0, 6.4f, 0))
            {
                Lattice(s, 3, 0.4f, 0.12f, 0, 3.4f, 4, 0.04f, 0);
                foreach (var y in (ReadOnlySpan<float>)[1.6f, 2.4f, 3.2f]) s.Hoop(0.55f, y, 0.035f, 12, 3);
            }
        }
        s.Skin = pale;
        s.Block(0, 0, 0.6f, 9, 1.2f, 8.6f, Faces.Bottom, 0.01f);
        foreach (var x in (ReadOnlySpan<float>)[-6.9f, 6.9f]) s.Block(x, 0, 0, 5, 1.2f, 11.5f, Faces.Bottom, 0.01f);
        Steps(s, 0, -3.7f, 8.8f, 7, pale);
        Rail(s, [new(0, 1.25f, -3.9f), new(0, 0.05f, -6.1f)], navy, 0.9f);
        // The band around its foot, bars before the lower windows, two ball lamps
        s.Skin = navy;
        foreach (var x in (ReadOnlySpan<float>)[-6.9f, 6.9f]) s.Box(x, 1.55f, -5.73f, 4.9f, 0.7f, 0.05f, Faces.Front, 0);
        s.Skin = iron;
        // Five bars for each window, 0.2 apart. The window at 8.13 is the one that fails x < 8, so
        // it keeps only its outer two.
        foreach (var x in (ReadOnlySpan<float>)[-8.13f, -5.68f, 5.68f, 8.13f])
            for (var i = 0; i < 5; i++)
                if (x < 8 || i is 0 or 4) s.Rod(new(x - 0.4f + i * 0.2f, 2, -5.85f), new(x - 0.4f + i * 0.2f, 3.8f, -5.85f), 0.02f, 3);
        foreach (var x in (ReadOnlySpan<float>)[-4, 4])
        {
            s.Skin = pale;
            s.Block(x, 0, -6, 0.5f, 1.3f, 0.5f, Faces.Bottom, 0.03f);
            s.Skin = Ruined.Lamp("#d8d2bd");
            using (s.At(x, 1.3f, -6)) s.Turn(12, (0.12f, 0), (0.28f, 0.15f), (0.28f, 0.4f), (0.001f, 0.56f));
        }
        using (s.At(2.2f, 1.2f, -3.9f, new(0, 4, 0))) Sandbags.Wall(s, 2.6f, 4);
        Drift(s, -8, -5.75f, 2.4f, 0.5f);
    }

    // A porch of columns under a gable whose clock has no hands; its sister has lost a wing and one column.
    static void MainBuilding(Sculpture s, bool large)
    {
        Skin wall = Ruined.Plaster(large ? "#dcc27f" : "#cfa58f"), light = Ruined.Plaster(large ? "#e6dfcd" : "#e0d8c6"), blue = Ruined.Painted("#6f8ea3");
        // Half the width of the whole front and half the span of the porch columns. Wings, plinth,
        // steps, columns and gable are placed from these two, but the letter plans carry their own
        // widths and have to be kept in step: 31.2 is 2 * 15.6.
        float half = large ? 15.6f : 12.2f, porch = large ? 5.6f : 4;
        using (s.At(0, 1.2f, -1.6f))
        {
            if (large)
                Masonry.Raise(s, new(31.2f, 10, "#a##a##a##a###D#####D####a##a##a##a#/#w##w##w##w##w##w##w##w##w##w##w##w#/#w##v##w##k##v##w##w##v##w##v##w##w#") { Back = "#w##w##w##v##d###w##w###d##v##w##w##w#/#w##w##w##w##v##w##w##v##w##w##k##w#/#w##w##w##w##v##w##w##v##w##w##w##w#", Left = "##a##a##a#/##w##w##w#/##w##v##w#", Right = "##a##a##k#/##w##w##w#/##w##w##w#", Window = 't', First = 4.6f, Floor = 3.1f, Wall = wall, Trim = light, Door = Ruined.Wood("#7a5a42"), Parapet = 0.55f, Roof = gravel });
            else
            {
                // The standing part runs from -2.6 - 9.6 = -12.2 to 7, and the plan of the lost
                // wing takes up 7 to 12.2, so both together fill 2 * half. The missing corner of
                // the top storey is at positive x, hence last in Front, first in Back and the
                // whole of Right.
                using (s.At(-2.6f, 0, 0))
                    Masonry.Raise(s, new(19.2f, 10, "#a##a##a###D###D###o#/#w##w##w##w##w##w##w#/#w##w##w##w##w##.....")
                    {
                        Back = "#w##w##d##v##w##w##w#/#w##w##w##w##v##w##w#/.....##w##w##w##w##w#", Left = "##a##a##a#/##w##w##w#/##w##v##w#",
                        Right = "##########/##w##d##w#/..........", Window = 't', First = 4.6f, Floor = 3.1f, Wall = wall, Trim = blue,
                        Door = Ruined.Wood("#7a5a42"), Inside = ["#b0b7a4", "#c9a09a", "#9db0bf"], Remains = (-9.4f, -4.8f, 4.4f, 4.8f), Parapet = 0.5f, Roof = felt
                    });
                // The right wing is a plan of knee-high walls.
                using (s.At(9.6f, -1.2f, 0.6f))
                {
                    s.Skin = Ruined.Concrete("#a59d8d");
                    s.Block(0, 0, 0, 5.2f, 0.6f, 13);
                    s.Skin = wall;
                    foreach (var (x, z, w, d) in ((float, float, float, float)[])[(0, -6.3f, 5.2f, 0.35f), (2.4f, 0, 0.35f, 12.6f), (0, 6.3f, 5.2f, 0.35f), (-0.6f, -2, 4, 0.25f), (-0.6f, 2.2f, 4, 0.25f), (0.2f, 0.1f, 0.25f, 4)])
                        s.Block(x, 0.6f, z, w, s.Chance(0.5f, 0.8f), d, Faces.Bottom, 0.03f);
                    for (var i = 0; i < 3; i++) { s.Skin = Ruined.Brick("#a0644c"); s.Block(1 - i * 0.2f, 0.6f, 4.3f - i * 4, 1.1f, 0.55f, 0.7f, Faces.Bottom, 0.02f); }
                }
            }
        }
        // Short wings behind
        foreach (var side in (ReadOnlySpan<float>)[-1, 0, 1])
        {
            // The smaller house keeps only the wing at its left; the large one has three.
            if (!large && side >= 0) continue;
            s.Skin = pale;
            s.Block(side * (half - 3), 0, 6.1f, 6.1f, 1.2f, 5.7f, Faces.Bottom, 0.01f);
            // Front is empty because the wing's front edge, at 6.1 - 2.8 = 3.3, reaches 0.1 into
            // the main house, whose back lies at 3.4. With half - 3 for its middle and 6 for its
            // width, an outer wing ends flush with the house.
            using (s.At(side * (half - 3), 1.2f, 6.1f))
                Masonry.Raise(s, new(6, 5.6f, "")
                {
                    Back = "#w##w#/#v##w#", Left = "##w##/##w##", Right = "##w##/##k##", Window = 't', First = 4.6f, Floor = 3.1f,
                    Wall = wall.Darker(0.05f), Trim = light, Parapet = 0.4f, Roof = felt
                });
        }
        s.Skin = pale;
        s.Block(0, 0, large ? 0.4f : -1.6f, half * 2 + 0.3f, 1.2f, large ? 14.6f : 10.3f, Faces.Bottom, 0.01f);
        // Porch
        var high = large ? 8 : 7.6f;
        s.Block(0, 0, -7.5f, porch * 2 + 0.8f, 1.2f, 2.2f, Faces.Bottom, 0.02f);
        Steps(s, 0, -8.55f, porch * 2, 7, pale);
        var columns = large ? 6 : 4;
        for (var i = 0; i < columns; i++)
        {
            // Spreads the columns evenly from -porch to porch. The 1f forces a division with
            // fractions; whole numbers would give 0 for all but the last. With four columns and
            // porch 4 the places are -4, -1.33, 1.33 and 4.
            var x = (i / (columns - 1f) * 2 - 1) * porch;
            // The third column of the smaller house is not set up, and the continue below keeps
            // Column from being called for it. Each drum lies 0.62 further forward and 0.16 lower
            // than the one before, following the steps down.
            if (!large && i == 2)
            {
                // It lies in drums across the steps.
                for (var k = 0; k < 5; k++)
                    using (s.At(x + 0.9f + k * 0.25f, 1.3f - k * 0.16f, -8.4f - k * 0.62f, new(90, 20 + k * 9, 0)))
                    {
                        s.Skin = light;
                        s.Rod(new(0, -0.4f, 0), new(0, 0.4f, 0), 0.4f, 12, true);
                    }
                continue;
            }
            // The height is reduced by the foot, so the head ends exactly at high, where the beam
            // over the porch begins.
            Column(s, x, -8, 1.2f, high - 1.2f, 0.42f, light);
            // A sleeve of brick around the fifth column, at x 3.36. Its radius of 0.46 to 0.45 has
            // to stay above the shaft's 0.42, or it would vanish inside.
            if (large && i == 4) { s.Skin = Ruined.Brick("#a0644c"); using (s.At(x, 0, -8)) s.Turn(12, (0.46f, 2.6f), (0.45f, 4)); }
        }
        s.Skin = light;
        s.Box(0, high + 0.35f, -7.55f, porch * 2 + 1.6f, 0.7f, 2.4f, Faces.None, 0.03f);
        using (s.At(0, high + 0.7f, -7.65f))
        using (s.Turned(90))
            Roofs.Gable(s, large ? Ruined.Sheet("#73877a") : Ruined.Sheet("#8797a0"), 2.2f, porch * 2 + 1.6f, 0, 3, 0.15f, 0.05f, large ? 0 : 0.1f);
        s.Skin = wall.Darker(-0.05f);
        // The last two corners are the same point, which makes the panel a triangle. Its tip at
        // high + 3.7 is the gable's foot at high + 0.7 plus its rise of 3, so these heights change
        // together.
        s.Panel(new(-porch - 0.8f, high + 0.7f, -8.72f), new(porch + 0.8f, high + 0.7f, -8.72f), new(0, high + 3.7f, -8.72f), new(0, high + 3.7f, -8.72f), -Vector3.UnitZ);
        s.Panel(new(-porch - 0.8f, high + 0.7f, -6.55f), new(porch + 0.8f, high + 0.7f, -6.55f), new(0, high + 3.7f, -6.55f), new(0, high + 3.7f, -6.55f), Vector3.UnitZ);
        // The clock, or the hole where it was
        using (s.At(0, high + 1.9f, -8.74f, new(90, 0, 0)))
        {
            s.Skin = large ? Ruined.Painted("#e9e3d2") : Ruined.Dark;
            s.Turn(20, (0.001f, -0.06f), (0.85f, -0.06f), (0.85f, 0.02f));
            s.Skin = Ruined.Iron("#5f5a52");
            // The profile ends on the point it began with and so closes into a ring around the
            // face.
            s.Turn(20, (1, -0.12f), (1, 0.02f), (0.85f, 0.02f), (0.85f, -0.12f), (1, -0.12f));
            // Marks in steps of 30 degrees, at radius 0.7 within the face of 0.85. Their y of
            // -0.08 lies in front of the face, as the frame is tipped forward.
            if (large) for (var i = 0; i < 12; i++) { var (sin, cos) = MathF.SinCos(i * MathF.PI / 6); s.Box(sin * 0.7f, -0.08f, cos * 0.7f, 0.07f, 0.04f, 0.07f, Faces.None, 0); }
        }
        s.Skin = pale;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Block(side * (porch + 1.3f), 0, -9.6f, 1.1f, 1.5f, 1.1f, Faces.Bottom, 0.04f);
        Drift(s, -porch - 4, -6.6f, 5, 0.5f);
    }

    // A low foyer behind thin columns, a round hall, and the stage as a high block with a mosaic
    static void CulturalCentre(Sculpture s)
    {
        Skin wall = Ruined.Concrete("#cbc4b3");
        using (s.At(0, 0.5f, -6.4f))
        {
            // Back is left empty because the round hall and the stage stand behind the foyer.
            Masonry.Raise(s, new(30, 9, "#SSS#SSS#SSS##D###D###D##SSS#SSS#SSS#")
            {
                Back = "", Left = "#SSS##w##", Right = "##w##SSS#", Window = 't', First = 4.3f, Wall = wall, Trim = pale,
                Door = Ruined.Wood("#7a5a42"), Parapet = 0.4f, Roof = gravel
            });
            s.Skin = pale;
            s.Box(0, 4.5f, -5.4f, 31.4f, 0.4f, 2.4f, Faces.None, 0.03f);
            // The frame is 0.5 up on the platform, whose front edge is at z -12.5. The columns
            // stand just before that edge, at -12.6, and so start at -0.5 to reach the ground.
            for (var i = 0; i < 12; i++) { s.Skin = pale; var x = -15.2f + i * 2.76f; s.Block(x, -0.5f, -6.2f, 0.3f, 4.85f, 0.3f, Faces.Bottom, 0.02f); }
        }
        using (s.At(0, 0, 5))
        {
            s.Skin = wall.Darker(0.05f);
            // The outline goes up outside, over the rim at 6.1 and down inside to 5.7. The roof
            // starts at the same radius of 8.4, a little higher at 5.72, and so meets the inner
            // edge.
            s.Turn(36, (8.7f, 0), (8.7f, 5.6f), (8.7f, 6.1f), (8.4f, 6.1f), (8.4f, 5.7f));
            s.Skin = felt;
            s.Turn(36, (8.4f, 5.72f), (4, 5.95f), (0.01f, 6.1f));
            for (var k = 0; k < 18; k++)
                using (s.Turned(k * 20 + 10))
                {
                    // These four stand at 10 and 30 degrees on either side of the front, where
                    // foyer and stage cover the round wall. Of the dark openings below, those at k
                    // = 4, 7, 10 and 13 remain.
                    if (k is 0 or 1 or 17 or 16) continue;
                    s.Skin = wall;
                    s.Block(0, 0, -8.85f, 0.4f, 5.9f, 0.5f, Faces.Bottom | Faces.Front, 0.02f);
                    if (k % 3 == 1) { s.Skin = Ruined.Dark; s.Box(1.5f, 2.2f, -8.6f, 1, 1.2f, 0.1f, Faces.Front, 0); }
                }
        }
        // The stage
        using (s.At(0, 4, 0.6f))
        {
            Masonry.Raise(s, new(17, 8.6f, "#################/#################")
            {
                Back = "#################/##v####d####v###", Left = "########/##v#####", Right = "########/####v###", First = 2.4f, Floor = 4,
                Wall = wall, Trim = pale, Parapet = 0.5f, Cornice = 0.2f, Roof = Ruined.Sheet("#8797a0")
            });
            // Has to be called inside this frame: the mosaic's z of -4.33 is just 0.03 before the
            // stage's front wall at -8.6 / 2 = -4.3.
            Mosaic(s);
        }
        s.Skin = pale;
        s.Block(0, 0, -7, 31.6f, 0.5f, 11, Faces.Bottom, 0.01f);
        Steps(s, 0, -12.45f, 20, 3, pale);
        // A third of the picture lies below it as gravel.
        Drift(s, 11, -11.1f, 7, 0.6f);
    }

    /// <summary>Sun, waves and fish, in a town without water. The lower right has dropped.</summary>
    static void Mosaic(Sculpture s)
    {
        const int across = 30, up = 10;
        Skin teal = Ruined.Painted("#3f8f9c"), deep = Ruined.Painted("#2f6f86"), gold = Ruined.Painted("#d9a441"), red = Ruined.Painted("#c8634a"),
            cream = Ruined.Painted("#e4dcc2");
        for (var i = 0; i < across; i++)
            for (var j = 0; j < up; j++)
            {
                // Distances are counted in tiles from the middle of the sun, between columns 21
                // and 22 and rows 6 and 7.
                float x = i - 21.5f, y = j - 6.5f, sun = MathF.Sqrt(x * x + y * y);
                // Cuts a slanting edge that the noise frays. Without the noise, the bottom row
                // would lose columns 24 to 29, while row 5 would lose none, since its limit is 29.
                if (i + Noise.Value2(i * 0.8f, j * 0.8f, 3) * 6 - j * 1.2f > 23) continue;
                // How far the tile lies above the crest of the water, which swings between rows
                // 1.3 and 3.9; below zero is water.
                var wave = j - 2.6f - 1.3f * MathF.Sin(i * 0.75f);
                // Each fish is a diamond, flattened by the 1.6, with a tail to its right. The
                // first has its middle at column 6, row 3, and its tail opens from three tiles in
                // column 9 to five in column 10.
                bool fish = MathF.Abs(i - 6) + 1.6f * MathF.Abs(j - 3) < 3.4f || i is 9 or 10 && MathF.Abs(j - 3) <= i - 8,
                    other = MathF.Abs(i - 15) + 1.6f * MathF.Abs(j - 2) < 2.8f || i == 18 && MathF.Abs(j - 2) <= 1;
                // The first match wins, so fish cover the water and the sun covers both water and
                // rays. For the rays the angle is cut into sectors of a quarter radian, every
                // other one cream out to 9 tiles; adding 20 keeps the number positive, so the cast
                // rounds the same way all round. Column 21, row 9 is 2.55 from the middle: too far
                // for gold, so it gets the cream ring.
                s.Skin = fish ? red : other ? gold : sun < 2.5f ? gold : sun < 3.4f ? cream : wave < -1 ? deep : wave < 0 ? teal
                    : (int)(MathF.Atan2(y, x) * 4 + 20) % 2 == 0 && sun < 9 ? cream : Ruined.Painted("#c9b98f");
                // Tiles are 0.49 wide and 0.52 apart, which leaves a joint of 0.03 where the wall
                // shows.
                s.Panel(new(-7.8f + i * 0.52f, 0.65f + j * 0.52f, -4.33f), new(-7.31f + i * 0.52f, 0.65f + j * 0.52f, -4.33f),
                    new(-7.31f + i * 0.52f, 1.14f + j * 0.52f, -4.33f), new(-7.8f + i * 0.52f, 1.14f + j * 0.52f, -4.33f), -Vector3.UnitZ);
            }
    }

    // One great vault, carried by ribs that stand outside and reach the ground, like a whale
    static void SportsHall(Sculpture s)
    {
        const float wide = 36, deep = 22, spring = 3.2f, rise = 8.2f;
        Skin concrete = Ruined.Concrete("#c9c1ae"), orange = Ruined.Painted("#d07f4a");
        // Top is None because the vault is the roof. The walls go 0.3 above the line where the
        // vault springs, so the two overlap instead of just touching.
        Masonry.Raise(s, new(wide, deep, "#BBB#BBB#BBB#BBB#D##D#BBB#BBB#BBB#BBB#")
        {
            Back = "#BBB#BBB#BBB#BBB#d###BBB#BBB#BBB#BBB#", Left = "######d###############", Right = "######################", First = spring + 0.3f,
            Wall = concrete, Trim = Ruined.Painted("#8f8a80"), Door = orange, Top = Body.Cover.None, Cornice = 0
        });
        Roofs.Vault(s, Ruined.Sheet("#8797a0"), wide, deep + 0.4f, spring, rise);
        // End walls
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            for (var i = 0; i < 14; i++)
            {
                (float Sin, float Cos) a = MathF.SinCos(i * MathF.PI / 14), b = MathF.SinCos((i + 1) * MathF.PI / 14);
                s.Skin = orange with { Ages = Ageing.Plaster };
                // One of 14 upright strips that fill the half ellipse under the vault: at i = 0
                // the edge is at z -11 and y 3.2, at i = 7 in the middle at y 11.4. The last
                // argument points outwards, left or right.
                s.Panel(new(side * (wide / 2 - 0.1f), spring, -a.Cos * deep / 2), new(side * (wide / 2 - 0.1f), spring, -b.Cos * deep / 2),
                    new(side * (wide / 2 - 0.1f), spring + rise * b.Sin, -b.Cos * deep / 2),
                    new(side * (wide / 2 - 0.1f), spring + rise * a.Sin, -a.Cos * deep / 2), new(side, 0, 0));
            }
        // Nine ribs
        for (var k = 0; k < 9; k++)
        {
            var x = (k / 8f - 0.5f) * (wide - 0.6f);
            s.Skin = concrete;
            // The rib starts on the ground, 1.3 outside the wall. The loop joins each point to the
            // last one, its first beam being the leg up to the arc, and the beam after the loop is
            // the leg down at the back.
            var last = new Vector3(x, 0, -deep / 2 - 1.3f);
            for (var i = 0; i <= 14; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 14);
                // The arc lies outside the vault everywhere: its top is at 3.5 + 8.3 = 11.8
                // against 11.4.
                var next = new Vector3(x, spring + 0.3f + (rise + 0.1f) * sin, -cos * (deep / 2 + 0.35f));
                s.Beam(last, next, 0.5f, 0.8f);
                last = next;
            }
            s.Beam(last, new(x, 0, deep / 2 + 1.3f), 0.5f, 0.8f);
        }
        // A thin wave of concrete over the entrance
        s.Skin = orange;
        s.Surface(16, 2, static (u, v) => new(-5.2f + u * 10.4f, 3.1f + 0.45f * MathF.Sin(u * MathF.PI * 3), -10.9f - 3.2f * (1 - v)), true);
        // The front edge of the slab, 0.16 thick. It repeats the formula of the surface above it
        // at v = 0, so the two must be changed together or a gap opens.
        s.Surface(16, 1, static (u, v) => new(-5.2f + u * 10.4f, 3.1f + 0.45f * MathF.Sin(u * MathF.PI * 3) - 0.16f * (1 - v), -14.1f), true);
        s.Skin = concrete;
        // The posts follow the wave: the outer two stand under its crests of about 3.55, the
        // middle one under the trough at 3.1 - 0.45 = 2.65.
        foreach (var (x, high) in ((float, float)[])[(-3.5f, 3.5f), (0, 2.65f), (3.5f, 3.5f)]) s.Rod(new(x, 0, -13.6f), new(x, high, -13.6f), 0.13f, 8);
        // Holds for climbers on the end wall
        for (var i = 0; i < 34; i++)
        {
            s.Skin = Ruined.Painted(i % 3 == 0 ? "#5f8a78" : i % 3 == 1 ? "#d9a441" : "#e4dcc2");
            s.Box(wide / 2, 0.6f + i * 0.19f, s.Chance(-5, 5), 0.2f, 0.18f, 0.22f, Faces.Left, 0.04f);
        }
        Drift(s, -13, -11, 9, 1.2f, 1.6f);
    }

    // A low hump, a bare front, grass stems on the roof
    static void Bunker(Sculpture s)
    {
        Skin concrete = Ruined.Concrete("#a9a391"), earth = Ruined.Felt("#a8905f");
        // Earth from the roof's edge to the ground, on three sides
        s.Skin = earth;
        s.Surface(16, 14, static (u, v) =>
        {
            // rim is 0 along both sides and the back and grows to 1 towards the middle, 3 metres
            // in from the sides and 3.4 from the back. The front edge, z -3.6, gets no slope, as
            // the bare wall stands there. At x 4.5, well forward, rim is 0.5 and the earth about
            // 1.45 high.
            float x = (u - 0.5f) * 12, z = 6 - v * 9.6f, rim = MathF.Min(1, MathF.Min((6 - MathF.Abs(x)) / 3, (6 - z) / 3.4f));
            // The ripple is multiplied by rim too, so the outer edge stays level with the ground.
            return new(x, 2.9f * Maths.SmoothStep(0, 1, rim) + 0.12f * MathF.Sin(x * 1.7f + z) * rim, z);
        });
        using (s.At(0, 0, -3.6f))
        {
            s.Skin = concrete;
            // First is 2.9, the full height of the earth behind it. Back is empty because the
            // mound covers it.
            Masonry.Raise(s, new(7, 1.2f, "#l##d##l#")
            {
                Back = "", Left = "#", Right = "#", First = 2.9f, Wall = concrete, Trim = concrete.Darker(0.15f), Door = Ruined.Painted("#8b9670"),
                Parapet = 0.35f, Cornice = 0, Roof = concrete
            });
            s.Skin = concrete.Darker(0.06f);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                // Slanting wing walls
                Vector3 a = new(side * 3.5f, 0, -0.6f), b = new(side * 5.4f, 0, -2.3f), way = Maths.Normalise(new Vector3(-side, 0, -1.1f)), back = new(side * 0.3f, 0, 0.3f);
                // Each wall runs from the corner of the front, 3.2 high, outwards and forwards to
                // a low end of 0.7. Mirroring by side reverses the order of the corners, so each
                // panel is told which way it faces. Front, rear, top and outer end are made; the
                // end at the house stays open, as it lies against the front.
                s.Panel(a, b, b with { Y = 0.7f }, a with { Y = 3.2f }, way);
                s.Panel(a + back, b + back, (b + back) with { Y = 0.7f }, (a + back) with { Y = 3.2f }, -way);
                s.Panel(a with { Y = 3.2f }, b with { Y = 0.7f }, (b + back) with { Y = 0.7f }, (a + back) with { Y = 3.2f }, new(0, 1, -0.4f));
                s.Panel(b, b + back, (b + back) with { Y = 0.7f }, b with { Y = 0.7f }, new(side, 0, -1));
            }
            s.Block(0, 0, -0.75f, 1.6f, 2.5f, 0.3f, Faces.Bottom | Faces.Front, 0.02f);
            s.Skin = Ruined.Painted("#8b9670");
            s.Block(0, 0.02f, -0.93f, 0.95f, 2.05f, 0.08f, Faces.Bottom | Faces.Front, 0.02f);
            s.Skin = iron;
            using (s.At(0.2f, 1.1f, -1, new(90, 0, 0))) s.Hoop(0.17f, 0, 0.025f, 10, 3);
            s.Skin = Ruined.Lamp("#e4d9b8");
            s.Box(0, 2.75f, -0.72f, 0.4f, 0.16f, 0.2f, Faces.Front, 0.02f);
            s.Skin = Ruined.Wood();
            s.Block(2.2f, 0.4f, -1.2f, 1.7f, 0.07f, 0.4f, Faces.None, 0);
            foreach (var x in (ReadOnlySpan<float>)[1.5f, 2.9f]) s.Block(x, 0, -1.2f, 0.1f, 0.4f, 0.35f, Faces.Bottom, 0);
        }
        using (s.At(0, 2.6f, 0.6f)) { s.Skin = concrete; s.Turn(22, (2.6f, 0), (2.5f, 0.6f), (1.7f, 1.2f), (0.01f, 1.5f)); }
        // The cap's rim hangs 0.05 below the pipe's end and 0.2 outside it, then closes to a point
        // 0.3 above.
        foreach (var (x, z, h) in ((float, float, float)[])[(-2.7f, 2.6f, 1.4f), (3, -0.6f, 1.1f)])
            using (s.At(x, 2.4f, z)) { s.Skin = iron; s.Turn(9, (0.16f, 0), (0.16f, h), (0.36f, h - 0.05f), (0.001f, h + 0.3f)); }
        s.Skin = Ruined.Soft("#b7a56d");
        for (var i = 0; i < 60; i++)
        {
            float x = s.Chance(-3.6f, 3.6f), z = s.Chance(-2.6f, 4), y = 2.75f;
            // Keeps the stems off the dome, whose middle is at z 0.6: the root of 7.5 is 2.74, a
            // little more than its radius of 2.6. Places that fall inside are dropped and not
            // drawn again, so fewer than 60 tufts may stand.
            if (x * x + (z - 0.6f) * (z - 0.6f) < 7.5f) continue;
            for (var k = 0; k < 3; k++) s.Rod(new(x, y, z), new(x + s.Chance(-0.3f, 0.3f), y + s.Chance(0.4f, 0.8f), z + s.Chance(-0.3f, 0.3f)), 0.018f, 3, false, 0.2f);
        }
        Drift(s, -4, -4.6f, 3, 0.8f, 1.2f);
    }
}
