/*
 * Describes three buildings as lists of parts: an entry pairs a drawing method with the place
 * where it is set, so one method can serve several places. The methods add shapes to the Sculpture
 * they receive, in coordinates of their own part, with the front toward negative z. That Sculpture
 * carries state between calls: the skin for the next shapes, and a frame that At and Turned change
 * until their using scope ends. Walls come from Masonry.Raise and details are laid just before
 * them. Table and methods share sizes only as plain numbers, so moving one part can mean moving
 * its neighbours.
 */
using static Reedhaven.Workshop.Additions;

namespace Reedhaven.Workshop;

/// <summary>The three large places that players can also build by themselves, each of eight parts or more.</summary>
static class Stations
{
    /// <summary>
    /// Places here must agree with numbers inside the methods. The canopy stands at x 1.9, z -3.1
    /// and its beams lie 2.1 before and behind that, which gives the posts their z of -5.2 and -1.
    /// Static fields are set in textual order, so this table exists before the skins below it; that
    /// works because it stores methods and reads no skin.
    /// </summary>
    public static readonly (string Id, Ruins.Part[] Parts)[] All =
    [
        ("apoc.gas-station@fortified",
        [
            new("shop", GasShop, new(-4.1f, 0, 4.45f)),
            new("canopy", Canopy, new(1.9f, 0, -3.1f)),
            new("crest", Crest, new(0, 0, -5.9f)),
            new("post", Post, new(-3.3f, 0, -5.2f)), new("post", Post, new(7.1f, 0, -5.2f)),
            new("post", Post, new(-3.3f, 0, -1)), new("post", Post, new(7.1f, 0, -1)),
            new("island", Island, new(-0.6f, 0, -3.1f)), new("island", FallenIsland, new(4.6f, 0, -3.1f)),
            new("bags", Bags, new(-4.1f, 0, 0.8f)),
            new("doors", CarDoors, new(9.5f, 0, -1.4f)),
            new("yard", GasYard, new(-5.3f, 0, 0)), new("yard", GasYard, new(5.3f, 0, 0), Mirrored: true),
        ]),
        ("apoc.auto-repair@default",
        [
            new("hall", Hall, new(2.1f, 0, 0.9f)),
            new("office", Office, new(-5.65f, 0, -0.6f)),
            new("light", RoofLight, new(-1.5f, 5.62f, 1.6f)), new("light", RoofLight, new(2.1f, 5.62f, 1.6f)), new("light", RoofLight, new(5.7f, 5.62f, 1.6f)),
            new("tank", OilTank, new(-5.5f, 0, 4.2f)),
            new("ring", Ring, new(0.35f, 3.9f, -4.35f)), new("ring", Ring, new(3.85f, 3.9f, -4.35f)),
            new("yard", RepairYard, new(0, 0, -4.2f)),
        ]),
        ("apoc.watchtower@checkpoint",
        [
            new("tower", Tower),
            new("platform", Platform, new(0, 9.3f, 0)),
            new("roof", Cap, new(0, 11.7f, 0)),
            new("ladder", Ladder, new(0, 0, -1.95f)),
            new("hut", GuardHut, new(5.6f, 0, 1.6f)),
            new("arm", Arm, new(3.2f, 0, -5.4f)),
            new("nest", Nest, new(-4.9f, 0, -2.2f)), new("nest", Nest, new(5.6f, 0, -3.6f), 180),
            new("yard", PostYard),
        ]),
    ];

    /// <summary>
    /// Shared across buildings: iron, for example, serves the torn canopy as well as the roof
    /// lights and tank legs of the repair shop.
    /// </summary>
    static readonly Skin red = Ruined.Painted("#b24a38"), cream = Ruined.Painted("#ded5bf"), iron = Ruined.Iron("#7a7670"), timber = Ruined.Wood("#8a7458");

    // The gas station: a canopy folded like paper over two islands

    static void GasShop(Sculpture s)
    {
        // Thirteen letters share 12.6 units of front, about 0.97 each, so the three S reach from x
        // -5.33 to -2.42. The loose sheets below are placed over that stretch and must move with
        // it.
        Masonry.Raise(s, new(12.6f, 5.8f, "#SSS#d##RRRR#")
        {
            Back = "#v##d##v##k#v", Left = "##v###", Right = "#d##v#", First = 3.7f, Wall = Ruined.Plaster("#cfc2a8"), Trim = red, Door = red,
            Shutter = Ruined.Sheet("#8b8f88"), Parapet = 0.5f, Roof = Ruined.Felt("#55504a")
        });
        // Sheets before the glass, with a gap to look through
        s.Skin = Ruined.Sheet("#9a7058");
        // A depth of 5.8 puts the wall's front at z -2.9, so the sheets at -2.97 and -2.99 lie
        // just outside it. This one ends at 0.3 + 1.2 = 1.5 and the next starts at 1.75, which
        // leaves the slit.
        s.Block(-4, 0.3f, -2.97f, 3.3f, 1.2f, 0.06f, Faces.Bottom, 0);
        using (s.At(-3.7f, 1.75f, -2.99f, new(0, 0, 3))) s.Block(0, 0, 0, 3, 0.85f, 0.06f, Faces.Bottom, 0);
        s.Skin = red;
        s.Box(0, 3.1f, -2.98f, 12.4f, 0.42f, 0.12f, Faces.Front, 0.02f);
        s.Skin = Ruined.Sheet("#8797a0");
        s.Block(2.6f, 3.7f, 0.6f, 1.5f, 0.8f, 1.2f);
        s.Skin = Ruined.Soft("#6d8f93");
        // The cloth drops from 4.6 to 3.9 as it comes forward from z 1.6 to -0.6, and the sine
        // adds ripples of 0.1 across its width.
        s.Surface(5, 4, static (u, v) => new(-5.4f + u * 2.8f, 4.6f - 0.7f * v + 0.1f * MathF.Sin(u * 9), 1.6f - v * 2.2f), true);
    }

    /// <summary>
    /// Eight strips of 15.6 / 8 = 1.95 alternate between climbing from 4.75 to 5.6 and falling
    /// back, so neighbours meet in a shared edge. The two heights must stay swapped between even
    /// and odd strips or the roof opens at the folds.
    /// </summary>
    static void Canopy(Sculpture s)
    {
        const int folds = 8;
        const float wide = 15.6f, deep = 7.4f;
        for (var i = 0; i < folds; i++)
        {
            float x0 = (i / (float)folds - 0.5f) * wide, x1 = x0 + wide / folds, y0 = i % 2 == 0 ? 4.75f : 5.6f, y1 = i % 2 == 0 ? 5.6f : 4.75f, d = deep / 2;
            // Perpendicular to the slope: a climbing strip runs (1.95, 0.85) and gets (-0.85,
            // 1.95), whose product with it is zero.
            var up = new Vector3(y0 - y1, x1 - x0, 0);
            Vector3 down = new(0, -0.22f, 0), a = new(x0, y0, -d), b = new(x1, y1, -d), c = new(x1, y1, d), e = new(x0, y0, d);
            s.Skin = cream;
            if (i == 5)
            {
                // Torn open to its frame
                s.Skin = iron;
                // Six ribs from front to back. They need the full corners, so they come before a
                // and b are moved.
                for (var k = 0; k < 6; k++) s.Beam(Vector3.Lerp(a, e, k / 5f), Vector3.Lerp(b, c, k / 5f), 0.08f, 0.12f);
                s.Beam(a, b, 0.1f, 0.2f);
                // From here a and b are the torn edge, drawn back by 0.6 and 0.45 of the depth to
                // z 0.74 and -0.37. The panels and the red edge below use the same corners and so
                // follow the tear.
                s.Skin = cream;
                (a, b) = (Vector3.Lerp(a, e, 0.6f), Vector3.Lerp(b, c, 0.45f));
            }
            s.Panel(a, b, c, e, up);
            // The underside is the same strip 0.22 lower, facing the other way, because a panel is
            // given one facing direction.
            s.Panel(a + down, b + down, c + down, e + down, -up);
            s.Skin = red;
            s.Panel(a, b, b + down * 1.6f, a + down * 1.6f, -Vector3.UnitZ);
            s.Panel(e, c, c + down * 1.6f, e + down * 1.6f, Vector3.UnitZ);
            // Only the first and last strips have an open side; between the others a neighbour
            // joins on.
            if (i == 0) s.Panel(a, e, e + down * 1.6f, a + down * 1.6f, -Vector3.UnitX);
            if (i == folds - 1) s.Panel(b, c, c + down * 1.6f, b + down * 1.6f, Vector3.UnitX);
        }
        s.Skin = iron;
        // These lie on the two rows of posts, which end at the same height of 4.5.
        foreach (var z in (ReadOnlySpan<float>)[-2.1f, 2.1f]) s.Box(0, 4.5f, z, wide - 0.6f, 0.26f, 0.2f, Faces.None, 0);
    }

    // The empty frame of its sign is the highest point.
    static void Crest(Sculpture s)
    {
        Sign(s, 0, 6.6f, 0, 4.2f, 1.9f, null, 1.7f);
        s.Skin = red;
        // Centred on x -1 and 1.9 wide, the sheet covers -1.95 to -0.05, so the right half of the
        // frame stays open.
        s.Box(-1, 7.55f, -0.02f, 1.9f, 1.75f, 0.06f, Faces.None, 0.01f);
    }

    static void Post(Sculpture s)
    {
        s.Skin = cream;
        s.Block(0, 0, 0, 0.36f, 4.5f, 0.36f);
        s.Skin = red;
        s.Block(0, 0, 0, 0.42f, 1, 0.42f);
    }

    static void Kerb(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#b4ab9a");
        // The kerb's top at 0.18 is the height at which the standing pumps are set; change both
        // together.
        s.Block(0, 0, 0, 1.3f, 0.18f, 4.4f, Faces.Bottom, 0.04f);
    }

    static void Island(Sculpture s)
    {
        Kerb(s);
        Pump(s, new(0, 0.18f, -1.2f), default);
        Pump(s, new(0, 0.18f, 1.2f), default);
    }

    static void FallenIsland(Sculpture s)
    {
        Kerb(s);
        Pump(s, new(0, 0.18f, 1.2f), default);
        // Tipped by 84 degrees, the pump's 0.62 width stands almost upright and reaches about 0.31
        // below its axis. The height of 0.5 therefore leaves it lying close to the kerb's top.
        Pump(s, new(0.2f, 0.5f, -1.3f), new(0, 12, 84));
    }

    static void Pump(Sculpture s, Vector3 at, Vector3 turn)
    {
        // The frame lasts until the method returns, so the shapes below turn together and the next
        // pump starts again from the island's own frame.
        using var _ = s.At(at.X, at.Y, at.Z, turn);
        s.Skin = red;
        s.Block(0, 0, 0, 0.62f, 1.35f, 0.5f, Faces.Bottom, 0.05f);
        s.Skin = cream;
        s.Block(0, 1.35f, 0, 0.62f, 0.45f, 0.5f, Faces.Bottom, 0.08f);
        s.Skin = Ruined.Dark;
        s.Box(0, 1.05f, -0.26f, 0.42f, 0.36f, 0.02f, Faces.Front, 0);
        // The hose leaves the side of the body at x 0.31, half its width, sags to 0.25 and comes
        // back up.
        s.Tube([new(0.31f, 1.4f, 0), new(0.58f, 0.7f, 0), new(0.5f, 0.25f, -0.2f), new(0.35f, 1.1f, -0.1f)], 0.025f, 4);
    }

    static void Bags(Sculpture s)
    {
        using (s.At(0.4f, 0, 0)) Sandbags.Wall(s, 3, 6);
        using (s.At(-1.9f, 0, -0.9f, new(0, 70, 0))) Sandbags.Wall(s, 2, 5);
    }

    // Doors of cars as a wall
    static void CarDoors(Sculpture s)
    {
        // One colour for each door; the loop below counts to five by itself, so both must change
        // together.
        string[] colours = ["#5f7f93", "#cfc6b0", "#7c9a72", "#a5643f", "#8a8f88"];
        for (var i = 0; i < 5; i++)
            using (s.At(0.1f * (i % 2), 0, -2.2f + i * 1.08f, new(0, 90 + s.Chance(-5, 5), s.Chance(-4, 4))))
            {
                s.Skin = Ruined.Painted(colours[i]);
                s.Block(0, 0.04f, 0, 1.1f, 0.75f, 0.12f, Faces.None, 0.04f);
                // The posts lean inward as they rise: the bottoms at -0.5 and 0.4 become tops at
                // -0.315 and 0.36, where the bar below joins them.
                foreach (var x in (ReadOnlySpan<float>)[-0.5f, 0.4f]) s.Beam(new(x, 0.78f, 0), new(x * 0.75f + 0.06f, 1.25f, 0), 0.07f, 0.07f);
                s.Beam(new(-0.34f, 1.25f, 0), new(0.36f, 1.25f, 0), 0.07f, 0.07f);
            }
    }

    static void GasYard(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#a59d8d");
        // Half the ground, 10.6 wide. Set at x -5.3 and 5.3 in the table, the two halves meet at
        // 0; the second is mirrored, so the kerb below ends up on both outer sides.
        s.Surface(4, 6, static (u, v) => new(-5.3f + 10.6f * u, 0.03f, 7.5f - 15 * v));
        Drift(s, 3, -2.2f, 3.4f, 0.35f, 2.2f);
        s.Skin = Ruined.Concrete("#b4ab9a");
        s.Block(-5, 0, -5.2f, 0.3f, 0.16f, 4.4f);
    }

    // The repair shop: three gates under a front that rises to the middle

    static void Hall(Sculpture s)
    {
        Skin white = Ruined.Brick("#b9ab96"), blue = Ruined.Painted("#4d7590");
        // The crest is an outline from left to right across the full 11.6. A repeated x with a new
        // height makes an upright step, and both ends are at 0.4 to meet the parapet.
        Masonry.Raise(s, new(11.6f, 10, "#RRR#RRR#RRR#")
        {
            Back = "#BB##d##BB#v#", Left = "###v##k###", Right = "##BB##BB##", First = 5.6f, Wall = white, Trim = blue, Door = blue, Shutter = blue,
            Roof = Ruined.Sheet("#8797a0"), Parapet = 0.4f,
            Crest = [(-5.8f, 0.4f), (-3.6f, 0.4f), (-3.6f, 0.85f), (-1.7f, 0.85f), (-1.7f, 1.34f), (1.7f, 1.34f), (1.7f, 0.85f), (3.6f, 0.85f),
            (3.6f, 0.4f), (5.8f, 0.4f)]
        });
        s.Skin = blue;
        // The painted feet sit on the piers between the gates. A letter of the plan takes 11.6 /
        // 13 = 0.89, so the fifth is centred on -5.8 + 4.5 * 0.89, about -1.78. The outer two are
        // shifted to end flush with the corners.
        for (var i = 0; i < 4; i++) s.Box(new[] { -5.5f, -1.78f, 1.78f, 5.5f }[i], 0.6f, -5.03f, i is 0 or 3 ? 0.6f : 0.7f, 1.2f, 0.05f, Faces.Front, 0);
        foreach (var x in (ReadOnlySpan<float>)[-3.6f, 0, 3.6f]) s.Box(x, 4.55f, -5.03f, 2.6f, 0.5f, 0.05f, Faces.Front, 0);
        // A road plate mends one shutter.
        s.Skin = iron;
        using (s.At(3.5f, 0.9f, -4.98f, new(0, 0, 6))) s.Box(0, 0, 0, 1.7f, 1.2f, 0.06f, Faces.None, 0);
    }

    /// <summary>
    /// Set at x -5.65 and 4 wide, the office ends at -3.65, while the hall begins at 2.1 - 5.8 =
    /// -3.7. The two bodies overlap by 0.05, so no gap shows between them.
    /// </summary>
    static void Office(Sculpture s) => Masonry.Raise(s,
        new(4, 5.6f, "#SS#d") { Back = "#v##", Left = "##w##", Right = "", First = 3.2f, Wall = Ruined.Brick("#b9ab96").Darker(0.06f),
        Trim = Ruined.Painted("#4d7590"), Door = Ruined.Painted("#4d7590"), Window = 't', Parapet = 0.35f, Roof = Ruined.Felt("#55504a") });

    static void RoofLight(Sculpture s)
    {
        s.Skin = Ruined.Glass;
        s.Block(0, 0, 0, 1.6f, 0.7f, 3, Faces.Bottom | Faces.Top, 0);
        s.Skin = iron;
        for (var i = 0; i <= 4; i++) foreach (var x in (ReadOnlySpan<float>)[-0.82f, 0.82f]) s.Block(x, 0, -1.5f + i * 0.75f, 0.07f, 0.7f, 0.09f, Faces.Bottom, 0);
        s.Skin = Ruined.Sheet("#73877a");
        // The tilted up vectors lean the two sheets away from each other by about 16 degrees,
        // which makes a low ridge over the glass.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Beam(new(side * 0.5f, 0.8f, -1.75f), new(side * 0.5f, 0.8f, 1.75f), 1.05f, 0.06f, new(side * 0.28f, 1, 0));
    }

    static void OilTank(Sculpture s)
    {
        s.Skin = iron;
        // At 0.5 from the middle the tank's round underside is at about 1.34, so legs of 1.4 end
        // just inside it.
        foreach (var x in (ReadOnlySpan<float>)[-1, 1]) foreach (var z in (ReadOnlySpan<float>)[-0.5f, 0.5f]) s.Rod(new(x, 0, z), new(x, 1.4f, z), 0.06f, 5);
        s.Skin = Ruined.Painted("#a5643f");
        // The profile is turned around the y axis, so the frame lays that axis along x and the
        // tank reaches from -1.5 to 1.5. Radii of 0.001 close its ends.
        using (s.At(-1.5f, 1.9f, 0, new(0, 0, -90))) s.Turn(14, (0.001f, 0), (0.7f, 0.05f), (0.75f, 0.2f), (0.75f, 2.8f), (0.7f, 2.95f), (0.001f, 3));
    }

    // Tyres painted on the wall as plain rings
    static void Ring(Sculpture s)
    {
        s.Skin = Ruined.Painted("#3a3834");
        using (s.At(0, 0, 0, new(90, 0, 0))) s.Turn(18, (0.24f, -0.03f), (0.46f, -0.03f), (0.46f, 0.01f));
    }

    static void RepairYard(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#a59d8d");
        s.Surface(7, 2, static (u, v) => new(-7.9f + 15.8f * u, 0.04f, -v * 1.9f));
        s.Skin = iron;
        // A ramp through the middle gate: its high end lies behind the front of the hall and its
        // low end on the forecourt.
        s.Beam(new(2.1f, 0.9f, 1.2f), new(2.1f, 0.08f, -1.6f), 2.2f, 0.08f);
        Steps(s, -4.2f, 0.8f, 1.2f, 1);
        Drift(s, -6.6f, 0.75f, 2, 0.5f, 0.8f);
        using (s.At(6.9f, 0, -0.8f)) for (var i = 0; i < 3; i++) using (s.At(0.04f * i, i * 0.22f, 0)) Tyres.Tyre(s, 0.34f, 0.22f);
    }

    // The checkpoint: a wide platform on thin legs, a barrier arm before it

    static void Tower(Sculpture s)
    {
        s.Skin = timber;
        // A turn adds one leg and the bracing of one side, so four turns complete the tower
        // without doubling a leg.
        for (var k = 0; k < 4; k++)
            using (s.Turned(k * 90))
            {
                s.Beam(new(-1.9f, 0, -1.9f), new(-1.45f, 9.4f, -1.45f), 0.24f, 0.24f);
                for (var f = 0; f < 3; f++)
                {
                    // a and b follow the leg inward: it moves 0.45 over 9.4 of height, so at 0.4
                    // the half width is 1.88 and at 3.3 it is 1.74. Braces computed this way end
                    // on the legs.
                    float y0 = 0.4f + f * 3, y1 = y0 + 2.9f, a = 1.9f - 0.45f * y0 / 9.4f, b = 1.9f - 0.45f * y1 / 9.4f;
                    s.Beam(new(-a, y0, -a), new(b, y1, -b), 0.1f, 0.16f);
                    // The second diagonal makes a cross on one side at full height and on the
                    // middle field of the others.
                    if (k == 1 || f == 1) s.Beam(new(a, y0, -a), new(-b, y1, -b), 0.1f, 0.16f);
                    s.Beam(new(-b, y1, -b), new(b, y1, -b), 0.12f, 0.18f);
                }
            }
    }

    static void Platform(Sculpture s)
    {
        s.Skin = Ruined.Wood("#9c8568");
        // Boards of 0.38 at steps of 0.41 leave gaps of 0.03; only their lengths vary.
        for (var i = 0; i < 11; i++) s.Box(-2.05f + i * 0.41f, 0.06f, 0, 0.38f, 0.1f, 4.5f + s.Chance(-0.15f, 0.15f), Faces.None, 0);
        s.Skin = timber;
        foreach (var z in (ReadOnlySpan<float>)[-1.6f, 0, 1.6f]) s.Box(0, -0.08f, z, 4.5f, 0.18f, 0.16f, Faces.None, 0);
        for (var k = 0; k < 4; k++)
            using (s.Turned(k * 90))
            {
                s.Block(-2.05f, 0.1f, -2.05f, 0.14f, 2.45f, 0.14f, Faces.Bottom, 0);
                s.Box(0, 1.05f, -2.1f, 4.2f, 0.1f, 0.1f, Faces.None, 0);
                s.Box(0, 0.6f, -2.1f, 4.2f, k == 0 ? 0.28f : 0.1f, 0.05f, Faces.None, 0);
            }
    }

    static void Cap(Sculpture s)
    {
        s.Skin = Ruined.Sheet("#73877a");
        // Four steps around the axis make a pyramid, and the turn of 45 degrees brings its sides
        // parallel to the platform. The eaves are then 3.35 * 0.707 = 2.37 from the middle,
        // outside the posts at 2.05.
        using (s.Turned(45)) s.Turn(4, (3.35f, 0), (1.7f, 0.55f), (0.02f, 1.05f));
        s.Skin = Ruined.Wood("#5f4f3e");
        // The lining runs from the top down to the eaves, opposite to the roof above it, so that
        // it is seen from below.
        using (s.Turned(45)) s.Turn(4, (0.02f, 0.9f), (3.33f, -0.03f));
    }

    static void Ladder(Sculpture s)
    {
        for (var i = 0; i < 27; i++)
        {
            s.Skin = i is 8 or 9 or 15 ? Ruined.Wood("#c2a878") : timber;
            // Rungs move back 0.014 for 0.34 of height, the same slope as the rails' 0.42 over
            // 10.2. Change one and the rungs leave the rails.
            s.Beam(new(-0.28f, 0.3f + i * 0.34f, -0.1f + i * 0.014f), new(0.28f, 0.3f + i * 0.34f, -0.1f + i * 0.014f), 0.05f, 0.05f);
        }
        s.Skin = timber;
        foreach (var x in (ReadOnlySpan<float>)[-0.28f, 0.28f]) s.Beam(new(x, 0, -0.12f), new(x, 10.2f, 0.3f), 0.07f, 0.09f);
    }

    static void GuardHut(Sculpture s)
    {
        Masonry.Raise(s, new(3.4f, 3.2f, "#t#")
        {
            Back = "###", Left = "#d#", Right = "#v#", First = 2.5f, Wall = Ruined.Boards("#a08f6f"), Trim = timber, Door = Ruined.Sheet("#8797a0"),
            Window = 't', Top = Body.Cover.Shed, Rise = 0.5f, Eaves = 0.3f, Lost = 0, Sag = 0.05f, Roof = Ruined.Sheet("#8e4f3e")
        });
        s.Skin = timber;
        s.Block(0, 0.42f, -2, 1.8f, 0.07f, 0.4f, Faces.None, 0);
        foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0.7f]) s.Block(x, 0, -2, 0.1f, 0.42f, 0.35f, Faces.Bottom, 0);
    }

    // It crosses the front, up at an angle.
    static void Arm(Sculpture s)
    {
        s.Skin = Ruined.Concrete();
        s.Block(0, 0, 0, 0.7f, 0.9f, 0.7f, Faces.Bottom, 0.03f);
        // Rises 1.45 over 6.7, about 12 degrees. Ten equal pieces along this line alternate in
        // colour, and the block behind the foot is the counterweight.
        Vector3 foot = new(0.3f, 1.05f, 0), tip = new(-6.4f, 2.5f, 0);
        for (var i = 0; i < 10; i++)
        {
            s.Skin = Ruined.Painted(i % 2 == 0 ? "#c98f48" : "#ddd5c0");
            s.Beam(Vector3.Lerp(foot, tip, i / 10f), Vector3.Lerp(foot, tip, (i + 1) / 10f), 0.1f, 0.16f);
        }
        s.Skin = Ruined.Concrete("#8d8474");
        s.Block(0.65f, 0.75f, 0, 0.5f, 0.5f, 0.5f, Faces.None, 0.02f);
    }

    static void Nest(Sculpture s)
    {
        // A bow of bags, open behind
        using (s.At(0, 0, -1.1f)) Sandbags.Wall(s, 3.1f, 4);
        // The side walls turn by 62 degrees in opposite directions, so the bow faces negative z.
        // The table turns the second nest by 180 to guard the other way.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) using (s.At(side * 1.9f, 0, -0.1f, new(0, side * 62, 0))) Sandbags.Wall(s, 2.5f, 3);
    }

    static void PostYard(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#a59d8d");
        // Footings under the tower's legs, which start at 1.9 from the middle on both axes.
        using (s.At(0, 0, 0)) foreach (var (x, z) in ((float, float)[])[(-1.9f, -1.9f), (1.9f, -1.9f), (1.9f, 1.9f), (-1.9f, 1.9f)]) s.Block(x, 0, z, 0.6f, 0.22f, 0.6f);
        // This fence stops at x -3 and the next starts at 0.5, which leaves a way in at the back.
        Rail(s, [new(-7.9f, 0, 5.6f), new(-3, 0, 5.7f)], timber, 1.2f);
        Rail(s, [new(0.5f, 0, 5.7f), new(7.9f, 0, 5.6f)], timber, 1.2f);
        using (s.At(-5.8f, 0, 2.6f))
        {
            s.Skin = Ruined.Soft("#7a7a5c");
            // A tent from one sheet: the height is 0 at v = 0 and v = 1 and 1.7 at v = 0.5, so the
            // ridge runs along x.
            s.Surface(6, 5, static (u, v) => new((u - 0.5f) * 3.2f, 1.7f * (1 - MathF.Abs(2 * v - 1)), (v - 0.5f) * 3.4f), true);
        }
        using (s.At(-2.7f, 0, 3.6f)) Drums.Drum(s, "#8e4a3c");
        Drift(s, -4.9f, -2.1f, 3, 0.4f, 0.8f);
    }
}
