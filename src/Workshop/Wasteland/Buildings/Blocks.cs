/*
 * Builds nine ruined houses, each by a method that the table All pairs with an id. A method has
 * Masonry.Raise put up the walls from strings, then adds its own details with the helpers of
 * Additions and with single blocks, beams and rods. The strings list storeys from the ground up,
 * divided by slashes, with dots where wall is missing; fronts look towards negative z. The Skin of
 * the Sculpture stays as last set, and the helpers change it too, so set it again before drawing
 * after them.
 */
using static Reedhaven.Workshop.Additions;

namespace Reedhaven.Workshop;

/// <summary>The concrete town: flats for many, built in one plan and left in six different states.</summary>
static class Blocks
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("td.TD_Building_01", OpenCorner),
        ("td.TD_Building_02", Stepped),
        ("td.TD_Building_03", Chequer),
        ("td.TD_Building_03@b", BurntAttic),
        ("td.TD_Building_04", Drawer),
        ("td.TD_Building_05", Gate),
        ("td.TD_Building_05@b", TwoTowers),
        ("td.TD_Building_06", LastTooth),
        ("td.TD_Building_06@b", ThinHouse),
    ];

    static readonly Skin panel = Ruined.Concrete("#bbb3a1"), felt = Ruined.Felt("#55504a"), gravel = Ruined.Felt("#a39b8b");

    // A slim slab; its right front corner is open from the third floor up, rooms in four colours
    static void OpenCorner(Sculpture s)
    {
        var rose = Ruined.Painted("#a8685a");
        // One storey of 3.2 and three of 2.8 put the floors at 3.2, 6 and 8.8 and the roof at
        // 11.6, and the heights further down follow from these. The right side is read from front
        // to back, so its leading dots and the dots that end the front open the same corner.
        Masonry.Raise(s, new(18.4f, 8.6f, "#w##i#w#w##i#w#w#/#w##i#w#k##i#w#w#/#w##i#w#w##i#o.../#w##i#w#w##i#....")
        {
            Back = "#w#v#w#w#v#w#w#v#w/#w#v#w#k#v#w#w#v#w/#w#v#w#w#v#w#w#v#w/#w#v#w#w#v#w#w#v#w", Left = "##w##v##/##w##v##/##k##v##/##w##v##",
            Right = "##v##w##/##v##w##/....#w##/....#w##",
            Window = 't', First = 3.2f, Floor = 2.8f, Wall = panel, Trim = Ruined.Concrete("#cfc7b5"),
            Inside = ["#a9b9a0", "#c9a09a", "#9db0bf", "#d6c79c"], Remains = (-9.1f, -4.2f, 4.4f, 4.2f), Roof = felt, Parapet = 0.45f,
        });
        s.Skin = felt;
        // Closes the roof over the back half of the right end, which Remains leaves out by
        // stopping at x = 4.4; only the part before z = 0 stays open.
        Roofs.Slab(s, 4.4f, 0, 9.1f, 4.2f, 11.62f, 0.25f);
        // Two entrances under hoods
        foreach (var x in (ReadOnlySpan<float>)[-4.35f, 3.25f])
        {
            s.Skin = rose;
            s.Block(x, 0, -4.33f, 2.2f, 3.2f, 0.08f, Faces.Bottom | Faces.Front, 0);
            s.Skin = Ruined.Dark;
            s.Block(x, 0, -4.38f, 1.3f, 2.15f, 0.04f, Faces.Bottom | Faces.Front, 0);
            s.Skin = Ruined.Wood("#6b4f3a");
            // The frame sits on the hinge and the leaf is moved by 0.31, half its width, so that
            // it turns about its edge: shut at the left entrance, swung by 50 degrees at the right
            // one.
            using (s.At(x - 0.62f, 0.02f, -4.42f, new(0, x < 0 ? 0 : -50, 0))) s.Block(0.31f, 0, 0, 0.62f, 2.05f, 0.05f, Faces.Bottom, 0);
            s.Skin = Ruined.Concrete();
            s.Box(x, 2.45f, -5, 2.6f, 0.16f, 1.4f, Faces.None, 0.01f);
            s.Block(x + 1.9f, 0.38f, -4.9f, 1.4f, 0.06f, 0.4f);
            foreach (var side in (ReadOnlySpan<float>)[-0.5f, 0.5f]) s.Block(x + 1.9f + side, 0, -4.9f, 0.12f, 0.4f, 0.35f);
        }
        // A slab hangs on its rods; a bed and a lamp stand at the edge.
        s.Skin = panel.Darker(0.1f);
        using (s.At(7.2f, 6, -4.5f, new(0, 4, -17))) s.Box(0, 0.3f, 0, 2.8f, 2.4f, 0.2f, Faces.None, 0.02f);
        using (s.At(5.6f, 6.05f, -2.6f))
        {
            s.Skin = Ruined.Iron();
            foreach (var x in (ReadOnlySpan<float>)[-0.9f, 0.9f]) s.Block(x, 0, 0, 0.05f, 0.9f, 0.9f, Faces.Bottom, 0);
            s.Skin = Ruined.Soft("#c9c0ad");
            s.Block(0, 0.35f, 0, 1.8f, 0.18f, 0.85f, Faces.None, 0.05f);
        }
        using (s.At(7.3f, 6.05f, 0.6f))
        {
            s.Skin = Ruined.Iron();
            s.Rod(default, new(0, 1.4f, 0), 0.03f, 5);
            s.Skin = Ruined.Soft("#cf9a3f");
            s.Turn(10, (0.3f, 1.35f), (0.16f, 1.7f));
        }
        Heaps.Rubble(s, new(7.9f, 0, -4.4f), 1.3f, 26);
        Hut(s, -3.6f, 1.2f, 11.6f, 3, 2.4f, 2, panel, gravel);
        Patch(s, 1, 11.63f, -1.6f, 2.6f, 1.5f, gravel);
    }

    // Cut down from right to left as with a knife; its open floor became a terrace
    static void Stepped(Sculpture s)
    {
        Skin apricot = Ruined.Plaster("#c99f74"), stone = Ruined.Concrete("#c9bfa9");
        // Only the right part has a third storey. The back is read from behind, so its dots stand
        // at the end while those of the front stand at the beginning. Remains starts at x = -0.6
        // to agree with them; change them together.
        Masonry.Raise(s, new(12.2f, 11.8f, "#RRR#d#RRR#SS/#w#o##w#w##w/....##w#w#w#")
        {
            Back = "#w#d##v#w#w#/#w##w#v#k#w#/#w##w##.....", Left = "#w##k##w##v#/#w##w##o##w#/............", Right = "#w##v##w##w#/##w#w##w#w##/#w##w##w##w#",
            Window = 't', First = 3.4f, Floor = 2.9f, Wall = apricot, Trim = stone, Inside = ["#b0a58a", "#9db0a6", "#c79a94"],
            Remains = (-0.6f, -5.8f, 6, 5.8f), Roof = Ruined.Concrete("#968c7c"), Parapet = 0.4f,
        });
        s.Skin = stone;
        // Corner stones, one each 0.62: ten end at 6.14, just below the terrace at 6.3, and
        // fifteen at 9.24, by the roof at 9.2. Even and odd ones swap their long side, so the
        // courses interlock.
        foreach (var (x, z) in ((float, float)[])[(-6.1f, -5.9f), (6.1f, -5.9f)])
            for (var i = 0; i < (x < 0 ? 10 : 15); i++)
                s.Block(x - MathF.Sign(x) * 0.25f, i * 0.62f, z + 0.22f, i % 2 == 0 ? 0.75f : 0.56f, 0.56f, i % 2 == 0 ? 0.55f : 0.7f, Faces.Bottom, 0.02f);
        s.Box(0, 3.35f, -5.95f, 12.3f, 0.22f, 0.16f, Faces.Front, 0.02f);
        // The stair that went on up, and a stove pipe
        Flight(s, new(-4.6f, 6.35f, 3.6f), new(-1.2f, 9.1f, 3.6f), 1.1f, stone, false);
        s.Skin = Ruined.Iron("#7a6a5c");
        s.Tube([new(-3.8f, 6.3f, 4.8f), new(-3.8f, 9, 4.8f), new(-3.4f, 9.2f, 4.8f)], 0.11f, 7);
        // A young tree that has died up there
        s.Skin = Ruined.Wood("#6b5d4a");
        s.Tube([new(-3.4f, 6.3f, -1.4f), new(-3.3f, 7.6f, -1.5f), new(-3.6f, 9, -1.3f)], 0.08f, 5, static t => 1 - 0.8f * t);
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            s.Tube([new(-3.35f, 7 + i * 0.28f, -1.45f), new(-3.35f + sin * 0.6f, 7.5f + i * 0.28f, -1.45f + cos * 0.6f), new(-3.35f + sin * 0.9f, 8.1f + i * 0.28f, -1.45f + cos * 0.8f)], 0.03f, 3, static t => 1 - 0.8f * t);
        }
        s.Skin = Ruined.Iron();
        for (var i = 0; i < 7; i++) s.Rod(new(4.35f + i * 0.25f, 0.5f, -6), new(4.35f + i * 0.25f, 2.6f, -6), 0.02f, 3);
        Drift(s, -3.9f, -5.85f, 3.4f, 0.5f);
    }

    // A zigzag front with balconies in a chequer, each closed in another way
    static void Chequer(Sculpture s)
    {
        Skin wall = Ruined.Concrete("#c6c0b2"), trim = Ruined.Concrete("#d8d2c4");
        var ground = new[] { "#w#w#w", "#d##w#", "#w#w#w", "#w##d#" };
        // Centres lie at x = -9.45, -3.15, 3.15 and 9.45, with even houses 0.4 back and odd ones
        // 0.4 forward. That puts the fronts at z = -4.9 and -5.7, on which the panels and
        // balconies below rely. Only the two outermost get a plan for a side.
        for (var i = 0; i < 4; i++)
            using (s.At((i - 1.5f) * 6.3f, 0, i % 2 == 0 ? 0.4f : -0.4f))
                Masonry.Raise(s, new(6.3f, 10.6f, $"{ground[i]}/#w##w#/#w##w#")
                {
                    Back = i % 2 == 0 ? "#w#v#w/#w#v#w/#w#v#k" : "#v#w#d/#v#w#w/#v#b#w", Left = i == 0 ? "##w##v##w##/##w##v##k##/##w##v##w##" : "",
                    Right = i == 3 ? "##v##w##w##/##k##w##w##/##v##w##w##" : "", Window = 't', First = 3.3f, Floor = 2.8f,
                    Wall = i % 2 == 0 ? wall : wall.Darker(0.05f), Trim = trim, Parapet = i % 2 == 0 ? 0.45f : 0.7f, Roof = i % 2 == 0 ? felt : felt.Darker(-0.08f)
                });
        // The sides of the steps
        s.Skin = wall.Darker(0.08f);
        // At the front the odd houses stand out, and way is where their bare sides face; at the
        // back the even ones do, so the sign turns round. Heights follow the parapets: 8.9 + 0.7
        // is 9.6, and 8.9 + 0.45 is about 9.4.
        foreach (var (x, way) in ((float, float)[])[(-6.3f, -1), (0, 1), (6.3f, -1)])
        {
            s.Panel(new(x, 0, -5.7f), new(x, 0, -4.9f), new(x, 9.6f, -4.9f), new(x, 9.6f, -5.7f), new(way, 0, 0));
            s.Panel(new(x, 0, 5.7f), new(x, 0, 4.9f), new(x, 9.4f, 4.9f), new(x, 9.4f, 5.7f), new(-way, 0, 0));
        }
        string[] fronts = ["#7fa08f", "#c98f6e", "#c9b25c"];
        // Letters for the way of Balcony: p has no branch of its own there and gets just the
        // painted front and sides, while | leaves bare beams. The 12 in the loop is the length of
        // this string and must change with it.
        const string fillings = "pgcb|rpbgcpr";
        var n = 0;
        // The test lets through eight of sixteen places. Arguments are evaluated from left to
        // right, so filling and colour use the same n before it grows: i = 0, f = 1, k = 1 gets p
        // and the first colour, then i = 0, f = 2, k = 0 gets g and the second.
        for (var i = 0; i < 4; i++)
            for (var f = 1; f <= 2; f++)
                for (var k = 0; k < 2; k++)
                    if ((i + f + k) % 2 == 0)
                        Balcony(s, (i - 1.5f) * 6.3f + (k - 0.5f) * 3.15f, 3.3f + (f - 1) * 2.8f, (i % 2 == 0 ? 0.4f : -0.4f) - 5.3f, 2.6f, 1.1f,
                            fillings[n % 12], fronts[n++ % 3]);
        // Both places are at houses that reach forward to z = -5.7, so the small boxes at -5.73
        // lie right on the wall.
        foreach (var (i, x) in ((int, float)[])[(1, -4.6f), (3, 11)])
        {
            s.Skin = Ruined.Concrete();
            s.Box(x + 0.4f, 2.5f, -6.3f, 2.4f, 0.15f, 1.3f, Faces.None, 0);
            for (var k = 0; k < 12; k++)
            {
                s.Skin = Ruined.Painted(fronts[k % 3]);
                s.Box(x - 1.1f + k % 2 * 0.3f, 0.5f + k / 2 * 0.3f, -5.73f, 0.28f, 0.28f, 0.04f, Faces.Front, 0);
            }
        }
        Hut(s, -9, 1.4f, 8.95f, 2.6f, 2.2f, 1.9f, wall, gravel);
        Hut(s, 3.4f, 1, 8.95f, 2.6f, 2.2f, 1.9f, wall, Ruined.Sheet("#8797a0"));
        Drift(s, -9.4f, -4.9f, 5, 0.5f);
    }

    // The upper floor like a drawer pulled out over the shop
    static void Drawer(Sculpture s)
    {
        Skin wall = Ruined.Plaster("#d6d0bd"), clay = Ruined.Painted("#b8694f");
        // The shop is 7 deep and set back by 0.7, so its front is at z = -2.8, while the floor
        // above reaches -4.3 and overhangs it by 1.5. That floor also covers it, hence no top.
        using (s.At(0, 0, 0.7f))
            Masonry.Raise(s, new(11, 7, "#SSSS#d#b#SSS#")
            {
                Back = "#v#d###w##v#", Left = "##v####", Right = "###v###", Window = 't', First = 3.4f, Wall = Ruined.Plaster("#bfb7a2"),
                Trim = Ruined.Wood("#8a5a3a"), Top = Body.Cover.None
            });
        using (s.At(0, 3.4f, 0))
        {
            s.Skin = Ruined.Concrete("#a9a294");
            s.Box(0, 0.02f, 0, 11.4f, 0.28f, 8.8f, Faces.None, 0.02f);
            Masonry.Raise(s, new(11.3f, 8.6f, "#t#t#t#t##v#t")
            {
                Back = "#t##t#v##t##", Left = "##t####v#", Right = "#d###t###", Window = 't', First = 3, Wall = wall, Trim = clay,
                Top = Body.Cover.Gable, Rise = 1.5f, Eaves = 0.3f, Sag = 0.15f, Lost = 0.07f, Roof = Ruined.Sheet("#8e4f3e")
            });
            s.Skin = clay;
            foreach (var y in (ReadOnlySpan<float>)[0.72f, 2.5f]) s.Box(0, y, -4.33f, 11.3f, 0.2f, 0.08f, Faces.Front, 0);
        }
        s.Skin = Ruined.Concrete("#c2b9a6");
        for (var i = 0; i < 4; i++) s.Rod(new(-5.3f + i * 3.53f, 0, -4), new(-5.3f + i * 3.53f, 3.3f, -4), 0.14f, 10);
        // The stair climbs towards the back, which puts the rail of Flight on the outer side. Its
        // inner edge is at 6.1 - 0.45 = 5.65, right on the wall of the upper floor.
        Flight(s, new(6.1f, 0, -3.6f), new(6.1f, 3.45f, 1.2f), 0.9f, Ruined.Iron("#8a7a6a"));
        s.Skin = Ruined.Iron("#8a7a6a");
        s.Box(6.1f, 3.45f, 2.1f, 0.95f, 0.1f, 1.9f, Faces.None, 0);
        Chimney(s, -3.6f, 1.2f, 6.6f, 2, 0.6f);
        Drift(s, -3.6f, -2.8f, 4, 0.5f);
    }

    // The longest house, a gate through its middle, the part over it a metre higher
    static void Gate(Sculpture s)
    {
        Skin wall = Ruined.Plaster("#ccb8a0"), plum = Ruined.Painted("#8b5f6b"), trim = Ruined.Concrete("#d2c9b6");
        // Each wing is 12.8 wide around 9.35 and so ends 2.95 from the middle, which leaves a
        // passage of 5.9. The inner sides have openings only on the ground floor, because higher
        // up the part over the gate stands against them. The flat roof on the left carries the
        // hut.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * 9.35f, 0, 0))
                Masonry.Raise(s, new(12.8f, 11.6f, side < 0 ? "#SSSS#d##w#w#/#w#w##w#w##w#/#w#w##b#w##w#" : "##w#w##d##w#w#/##w#w##w##w#w#/##w#k##w##w#w#")
                {
                    Back = side < 0 ? "#w##v#d##w#w#/#w#v#w##w##w#/#w#v#w##w##w#" : "#w#w##d#v##w#/#w##w##w#v#w#/#w##w##k#v#w#",
                    Left = side < 0 ? "##w###w##v##/##w###w##w##/##v###w##k##" : "###d###v####/############/############",
                    Right = side > 0 ? "##w##w###w##/##w##k###w##/##w##w###v##" : "####v##d####/############/############",
                    Window = 't', First = 3.6f, Floor = 2.8f, Wall = side < 0 ? wall : wall.Darker(0.06f), Trim = trim, Parapet = 0.45f,
                    Roof = side < 0 ? felt : Ruined.Sheet("#8797a0"), Top = side < 0 ? Body.Cover.Flat : Body.Cover.Gable, Rise = 2.1f, Eaves = 0.35f,
                    Sag = 0.2f, Lost = 0.09f,
                });
        // Over the gate
        using (s.At(0, 3.5f, 0))
        {
            s.Skin = Ruined.Concrete("#8d8474");
            s.Box(0, -0.1f, 0, 5.9f, 0.3f, 11.7f, Faces.None, 0);
            // Six wide, it bites 0.05 into each wing, and 12 deep, it stands out 0.2 at front and
            // back. Starting at 3.5, its storeys end at 10, against 9.2 for the wings.
            Masonry.Raise(s, new(6, 12, "#w#w#w/#w#w#w")
            {
                Back = "#w##w#/#w##k#", Left = "############/############", Right = "############/############", Window = 's', First = 2.9f,
                Floor = 3.6f, Wall = plum with { Ages = Ageing.Plaster }, Trim = trim, Parapet = 0.6f, Roof = gravel
            });
        }
        s.Skin = plum;
        foreach (var x in (ReadOnlySpan<float>)[-3, 3]) s.Block(x, 0, -5.95f, 0.55f, 3.6f, 0.3f, Faces.Bottom, 0.02f);
        s.Box(0, 3.5f, -6.08f, 6.6f, 0.5f, 0.25f, Faces.None, 0.02f);
        s.Skin = Ruined.Concrete("#a59d8d");
        // Three blocks, each turned a little at random, bar the left of the passage; from about x
        // = 0.8 on it stays open.
        foreach (var x in (ReadOnlySpan<float>)[-2.1f, -0.9f, 0.3f]) using (s.At(x, 0, -4.8f, new(0, s.Chance(-14, 14), 0))) s.Block(0, 0, 0, 1, 0.42f, 0.35f);
        s.Skin = Ruined.Concrete("#b4ab9a");
        s.Box(-12.6f, 2.95f, -6.4f, 4.4f, 0.16f, 1.3f, Faces.None, 0.01f);
        Hut(s, -7, 2, 9.25f, 2.6f, 2.2f, 1.8f, wall, gravel);
        Chimney(s, -11, 3, 9.2f, 1.5f);
    }

    // The last tooth of a row: the ghost of its neighbour is on its left wall.
    static void LastTooth(Sculpture s)
    {
        Skin brick = Ruined.Brick("#a9846a"), slate = Ruined.Painted("#5e7f8a");
        // Inside this frame the left wall is at x = -2.5; after it, the same wall counts as -2.15,
        // and the props below lean there.
        using (s.At(0.35f, 0, 0))
        {
            Masonry.Raise(s, new(5, 11.6f, "#d##s#/#i##s#/#i##b#")
            {
                Back = "#d#v#/#s##s/#s#v#", Left = "############/############/############", Right = "##s#####s###/##s##k##s###/##s#####v###",
                First = 3.3f, Floor = 2.8f, Wall = brick, Trim = Ruined.Concrete("#c2b8a4"), Door = slate, Parapet = 0.5f, Roof = gravel
            });
            // Wallpaper, and the line of the stairs that climbed here
            string[] papers = ["#c99a96", "#9fb39a", "#d3c08a", "#b9a6b8"];
            // i / 2 picks the storey and i % 2 the front or back room: i = 3 is the upper back
            // one, centred at y = 7.6 and z = 0.9.
            for (var i = 0; i < 4; i++)
            {
                s.Skin = Ruined.Plaster(papers[i]);
                s.Box(-2.53f, 3.4f + i / 2 * 2.9f + 1.3f, (i % 2 == 0 ? -2.7f : 1.2f) - 0.3f, 0.04f, 2.6f, 3.6f, Faces.Right, 0);
            }
            s.Skin = Ruined.Concrete("#8f8676");
            // Offsets run 0, 1, 2, 3, 3, 2, 1, 0 and then again, while each box is 0.5 higher than
            // the last, which draws a zigzag of flights.
            for (var i = 0; i < 16; i++) s.Box(-2.56f, 0.3f + i * 0.5f, 3.6f + (i % 8 < 4 ? i % 4 : 3 - i % 4) * 0.42f, 0.08f, 0.16f, 0.5f, Faces.Right, 0);
            foreach (var y in (ReadOnlySpan<float>)[3.2f, 6]) s.Box(-2.56f, y, -0.8f, 0.1f, 0.2f, 8, Faces.Right, 0);
            Balcony(s, 1.35f, 6.1f, -5.8f, 1.5f, 0.8f, 'r', "#5e7f8a");
        }
        // Timber props
        s.Skin = Ruined.Wood("#8a7458");
        foreach (var z in (ReadOnlySpan<float>)[-4, -0.6f])
        {
            s.Beam(new(-3, 0, z), new(-2.25f, 4.6f, z), 0.22f, 0.22f);
            s.Beam(new(-3.05f, 0, z), new(-2.25f, 2.2f, z), 0.18f, 0.18f);
        }
        using (s.At(-2.3f, 0, 4.2f)) Chimney(s, 0, 0, 7.4f, 3, 0.6f, 0);
        Drift(s, -0.9f, -5.8f, 1.8f, 0.4f, 0.6f);
    }

    // A long house of brick and one tiled roof, whose left end has burnt out
    static void BurntAttic(Sculpture s)
    {
        Skin brick = Ruined.Brick("#9b6a55"), band = Ruined.Plaster("#d8ccb0"), tiles = Ruined.Brick("#8f5640");
        // Centred at 2.4 and 19.6 wide, this part begins at x = -7.4, exactly where the burnt end,
        // 5.2 wide around -10, stops. A new width here needs a new shift.
        using (s.At(2.4f, 0, 0))
        {
            Masonry.Raise(s, new(19.6f, 11, "#w##w#D#w##w##w#D#w#/#w##w#i#w##w##w#i#w#/#w##w#i#w##b##w#i#w#")
            {
                Back = "#w##w##d##w##k##w##w/#w##v##w##w##v##w##w/#w##v##w##w##v##w##w", Left = "", Right = "##w##w##w#/##w##k##w#/##w##w##v#",
                Window = 's', First = 3.2f, Floor = 2.8f, Wall = brick, Trim = band, Door = Ruined.Wood("#5f7a6a"), Top = Body.Cover.Gable,
                Rise = 2.7f, Eaves = 0.45f, Sag = 0.25f, Lost = 0.1f, Roof = tiles
            });
            s.Skin = band;
            foreach (var y in (ReadOnlySpan<float>)[3.15f, 5.95f]) s.Box(0, y, -5.53f, 19.6f, 0.22f, 0.08f, Faces.Front, 0);
            for (var i = 0; i < 3; i++) Chimney(s, -6 + i * 6, 0.9f, 10.2f, 2.4f, 0.8f, i - 1);
        }
        using (s.At(-10, 0, 0))
        {
            Masonry.Raise(s, new(5.2f, 11, "#w#w#/#o#w#/...w#")
            {
                Back = "#w#k#/#w#w#/#w...", Left = "##w##w##w#/##w##o##w#/.......w..", Right = "##########/##########/##########", Window = 's',
                First = 3.2f, Floor = 2.8f, Wall = brick.Darker(0.35f), Trim = Ruined.Wood("#3a332c"), Inside = ["#5b544b"], Cornice = 0
            });
            s.Skin = Ruined.Wood("#2b2622");
            // Rafters, alternately whole and broken: both kinds rise at nearly the same slope,
            // about 0.92, but the odd ones stop at 8.6 instead of 10.6.
            for (var i = 0; i < 4; i++) s.Beam(new(-2 + i * 1.3f, 6.2f, -5.2f), new(-1.8f + i * 1.3f, i % 2 == 0 ? 10.6f : 8.6f, i % 2 == 0 ? -0.4f : -2.6f), 0.14f, 0.22f);
        }
        Drift(s, -8, -5.5f, 5, 0.5f);
    }

    // Two square towers of flats with a low shop between them
    static void TwoTowers(Sculpture s)
    {
        Skin wall = Ruined.Plaster("#b9c2b8"), ochre = Ruined.Painted("#c08a4a"), trim = Ruined.Concrete("#cfc7b5");
        // Towers and shop are each 10.4 wide, so they meet at x = -5.2 and 5.2 without a gap. On
        // the right tower, the dots in three of the strings and the rectangle of Remains take away
        // the left of the top storey and have to agree.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * 10.4f, 0, 0))
            {
                Masonry.Raise(s, new(10.4f, 11.4f, side < 0 ? "#w##D##w#/#w##i##w#/#w##i##w#/#w##i##b#" : "#w##D##w#/#o##i##w#/#w##i##w#/....i##w#")
                {
                    Back = side < 0 ? "#w##v##w#/#w##v##k#/#w##v##w#/#w##v##w#" : "#w##d##w#/#w##v##w#/#w##v##w#/#w##v....",
                    Left = side < 0 ? "##w##w##/##w##w##/##v##w##/##w##w##" : "##w##w##/##w##k##/##w##w##/........", Right = "##w##w##/##w##w##/##w##v##/##w##w##",
                    Window = 't', First = 3.2f, Floor = 2.7f, Wall = side < 0 ? wall : wall.Darker(0.07f), Trim = trim, Door = ochre,
                    Remains = side > 0 ? (-0.4f, -5.6f, 5.1f, 5.6f) : null, Parapet = 0.5f, Roof = side < 0 ? gravel : felt,
                });
                s.Skin = ochre;
                // Panels below the windows from the second storey up. The right tower gets none on
                // its broken top storey, which makes six on the left and four on the right.
                for (var f = 1; f < 4; f++)
                    foreach (var x in (ReadOnlySpan<float>)[-3.5f, 3.5f])
                        if (f < 3 || side < 0) s.Box(x, 3.2f + (f - 1) * 2.7f + 0.45f, -5.74f, 2.4f, 0.7f, 0.06f, Faces.Front, 0);
            }
        using (s.At(0, 0, 0.8f))
            Masonry.Raise(s, new(10.4f, 8.6f, "#SSSS#D##SSS#")
            {
                Back = "##v##d##RR##", Left = "", Right = "", First = 3.9f, Wall = Ruined.Plaster("#d2c7ac"), Trim = ochre, Door = ochre,
                Parapet = 0.6f, Roof = Ruined.Sheet("#73877a")
            });
        Awning(s, -2.4f, 3.1f, -3.55f, 4.4f, 1.3f, "#5f8a78");
        Hut(s, -10.4f, 1.4f, 11.3f, 3, 2.6f, 1.9f, wall, Ruined.Sheet("#8797a0"));
        Heaps.Rubble(s, new(7, 0, -6), 1, 16);
        Drift(s, 2.4f, -3.5f, 4, 0.5f);
    }

    // Three rooms one above the other under a steep roof of tin
    static void ThinHouse(Sculpture s)
    {
        Skin wall = Ruined.Plaster("#c8b48e"), green = Ruined.Painted("#64806a");
        Masonry.Raise(s, new(5.6f, 11.4f, "#SSS#d#/#s##s##/##t##k#")
        {
            Back = "#d#v#/#s##s/#v#s#", Left = "##s##v##s###/##k##s##s###/##s#####v###", Right = "############/###v##s#####/############",
            First = 3.5f, Floor = 2.7f, Wall = wall, Trim = green, Door = green, Top = Body.Cover.GableToStreet, Rise = 2.6f, Eaves = 0.3f,
            Verge = 0.2f, Sag = 0.3f, Lost = 0.1f, Roof = Ruined.Sheet("#73877a")
        });
        s.Skin = green;
        s.Box(0, 3.2f, -5.78f, 5.5f, 0.45f, 0.12f, Faces.Front, 0.02f);
        Awning(s, -0.9f, 2.95f, -5.75f, 2.8f, 0.9f, "#c9a24c");
        // The storeys end at 8.9 and the ridge lies near 11.5. A foot at 9.6 is sunk into the
        // slope, so no gap shows, and the top at 12.2 clears the ridge.
        Chimney(s, 1.3f, 2.6f, 9.6f, 2.6f, 0.6f);
        Drift(s, 1.9f, -5.7f, 1.6f, 0.4f, 0.6f);
    }
}
