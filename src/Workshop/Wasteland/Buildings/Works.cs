/*
 * Builds models of ruined industrial buildings by sending shape calls to a Sculpture, with y up
 * and the street on the side of negative z. An entry of the table at the top leads to one builder,
 * which lays walls with Masonry.Raise, then adds roofs, frames, chimneys and debris by hand. The
 * sculpture carries the state: a skin stays in force until the next one is set, and an At or
 * Turned scope moves whatever is built inside it. Saw, Piers and Stack hold the parts that several
 * halls share. Two orders matter: a skin must be set before its shapes, and a Warp must come after
 * the parts it bends and before those that stay straight.
 */
using static Reedhaven.Workshop.Additions;

namespace Reedhaven.Workshop;

/// <summary>Halls, sheds and workshops at the edge of the town.</summary>
static class Works
{
    /// <summary>
    /// The builders are private, so this table is the way to reach them: a new building needs a
    /// method and an entry here. The delegates are only stored at this point, so it does no harm
    /// that the skins below are initialised later.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("ind.industrial-hall",                     SawHall),
        ("ind.industrial-warehouse",                Warehouse),
        ("ind.industrial-shed",                     StripedShed),
        ("ind.industrial-boiler-house",             BoilerHouse),
        ("ind.industrial-power-station",            PowerStation),
        ("ind.industrial-water-treatment-building", WaterWorks),
        ("ind.industrial-loading-canopy",           LoadingCanopy),
        ("ind.industrial-pipe-rack",                PipeRack),
        ("ind.industrial-substation",               Substation),
        ("apoc.garage-workshop",                    Smithy),
        ("td.TD_Kotelinia",                         HeatingPlant),
        ("td.TD_Zavod",                             Factory),
        ("td.TD_Hangar",                            Hangar),
    ];

    /// <summary>
    /// Shared between buildings, so a colour changed here changes in each builder that uses it.
    /// Where a single building needs another tone, the code derives one with Darker or makes its
    /// own skin.
    /// </summary>
    static readonly Skin iron = Ruined.Iron("#7a7670"), redSheet = Ruined.Sheet("#8e4f3e"), greenSheet = Ruined.Sheet("#73877a"), blueSheet = Ruined.Sheet("#8797a0");
    /// <summary>
    /// These three differ only in colour. The gravel serves as ground in the substation and as a
    /// roof on the heating plant, the sand as the filling of a basin and as the drift in the
    /// hangar.
    /// </summary>
    static readonly Skin felt = Ruined.Felt("#55504a"), gravel = Ruined.Felt("#a39b8b"), sand = Ruined.Felt("#b79a6b");

    /// <summary>Teeth along x from −wide/2, each a slope of sheets and an upright row of panes on its left; one may have lost its skin.</summary>
    static void Saw(Sculpture s, float wide, float deep, float y, int teeth, float rise, Skin wall, Func<int, Skin> roof, int bare = -1, int blind = -1)
    {
        // Width of one tooth: the saw hall gets 18.4 / 5 = 3.68, the factory 36.6 / 8 = 4.575.
        var bay = wide / teeth;
        for (var i = 0; i < teeth; i++)
        {
            // The float divisor keeps the half for odd counts. With five teeth the first starts at
            // (0 − 2.5) · 3.68 = −9.2, the left end of the hall; whole-number division would shift
            // the row by half a tooth.
            float x0 = (i - teeth / 2f) * bay, x1 = x0 + bay, d = deep / 2;
            // Frames: two chords and a post for each truss
            s.Skin = iron;
            // Four truss lines from front to back, set 0.3 in from the ends. A covered tooth draws
            // only the two outer ones, as its skin hides the rest; the bare tooth shows all four.
            for (var k = 0; k <= 3; k++)
            {
                var z = Maths.Lerp(-d + 0.3f, d - 0.3f, k / 3f);
                if (i == bare || k is 0 or 3)
                {
                    s.Beam(new(x0, y + rise, z), new(x1, y + 0.1f, z), 0.1f, 0.14f);
                    s.Beam(new(x0, y + 0.05f, z), new(x1, y + 0.05f, z), 0.1f, 0.12f);
                    // At 0.4 of the bay the sloping chord has come down to about 0.6 of the rise,
                    // so the post ends just beneath it. With a rise of 1.9 that is 1.14 against a
                    // chord at 1.18.
                    s.Beam(new(x0 + bay * 0.4f, y, z), new(x0 + bay * 0.4f, y + rise * 0.6f, z), 0.07f, 0.07f);
                }
            }
            // The bare tooth ends here with its trusses: no panes, bars, roof or gable triangles.
            // The default of −1 matches no tooth.
            if (i == bare) continue;
            // A blind tooth loses only its glass. The bars and the dark panel behind them are
            // still built.
            if (i != blind)
            {
                s.Skin = Ruined.Glass;
                // Five panes share the depth, and each is kept only when its own draw is below
                // 0.75, so the gaps are scattered. The pane starts 0.3 up, on top of the sill.
                for (var k = 0; k < 5; k++)
                    if (s.Chance() < 0.75f)
                        s.Panel(new(x0 + 0.05f, y + 0.3f, Maths.Lerp(-d, d, k / 5f)), new(x0 + 0.05f, y + 0.3f, Maths.Lerp(-d, d, (k + 1) / 5f)),
                            new(x0 + 0.05f, y + rise, Maths.Lerp(-d, d, (k + 1) / 5f)), new(x0 + 0.05f, y + rise, Maths.Lerp(-d, d, k / 5f)), -Vector3.UnitX);
            }
            s.Skin = Ruined.Dark;
            // Stands 0.25 behind the glass, so a missing pane shows darkness and not the back of
            // the roof.
            s.Panel(new(x0 + 0.3f, y + 0.2f, -d), new(x0 + 0.3f, y + 0.2f, d), new(x0 + 0.3f, y + rise - 0.2f, d), new(x0 + 0.3f, y + rise - 0.2f, -d), -Vector3.UnitX);
            s.Skin = wall;
            // The box is centred on its y, so this sill fills the strip from y to y + 0.3, where
            // the panes begin.
            s.Box(x0 + 0.05f, y + 0.15f, 0, 0.14f, 0.3f, deep, Faces.Right, 0);
            s.Skin = iron;
            // Eleven bars stand at tenths of the depth while the panes end at fifths: the even
            // bars cover the joints and the odd ones halve a pane. Their height runs from y + 0.3
            // to y + rise, the same as the glass.
            for (var k = 0; k <= 10; k++) s.Box(x0, y + rise / 2 + 0.15f, Maths.Lerp(-d, d, k / 10f), 0.08f, rise - 0.3f, 0.07f, Faces.Right | Faces.Top | Faces.Bottom, 0);
            // The sheets reach 0.15 past the glass and 0.2 past both ends, and lie 0.1 above the
            // chord ends. The roof function gets the tooth's index, so the caller can colour each
            // slope.
            Roofs.Slope(s, roof(i), new(x0 - 0.15f, y + rise + 0.1f, -d - 0.2f), new(x0 - 0.15f, y + rise + 0.1f, d + 0.2f),
                new(x1, y + 0.1f, -d - 0.2f), new(x1, y + 0.1f, d + 0.2f), 0.06f, i % 2 == 1 ? 0.08f : 0);
            s.Skin = wall;
            // The last two corners are the same point, which folds the four-cornered panel into
            // the triangle under the slope. The vector (0, 0, z) points out of the hall at both
            // ends because z carries the sign.
            foreach (var z in (ReadOnlySpan<float>)[-d, d]) s.Panel(new(x0, y, z), new(x1, y, z), new(x0, y + rise, z), new(x0, y + rise, z), new(0, 0, z));
        }
    }

    /// <summary>Pillars of brick that stand out of a wall at z.</summary>
    static void Piers(Sculpture s, Skin skin, float wide, float z, float high, int count, float side = 0.55f)
    {
        s.Skin = skin;
        // Places count + 1 pillars, the outer ones flush with the wall ends: 18.4 wide and 0.55
        // thick gives centres from −8.925 to 8.925. The count must be at least 1, since it
        // divides. Each pillar runs from z − 0.25 to z + 0.01, so it bites a little into a front
        // wall at z.
        for (var i = 0; i <= count; i++) s.Block(((float)i / count - 0.5f) * (wide - side), 0, z - 0.12f, side, high, 0.26f, Faces.Bottom | Faces.Front, 0.02f);
    }

    /// <summary>
    /// A chimney as a turned profile with hoops and rungs. Heights are shares of the total and
    /// widths shares of the radius, so the proportions hold at any size; the hoops and rungs follow
    /// the taper with their own formulas and must be changed along with the profile.
    /// </summary>
    static void Stack(Sculpture s, float x, float z, float high, float radius, string colour, int sides = 16, int rings = 3)
    {
        // Without braces the scope lasts to the end of the method, so the hoops and rungs stand at
        // the chimney's place too.
        using var _ = s.At(x, 0, z);
        s.Skin = Ruined.Brick(colour);
        // Pairs of radius and height: a plinth, a shaft from 1.05 to 0.72 of the radius, then a
        // lip. The last two points turn inwards and go down to 0.9 of the height, so that the
        // mouth looks hollow from above.
        s.Turn(sides, (radius * 1.35f, 0), (radius * 1.3f, high * 0.16f), (radius * 1.05f, high * 0.18f), (radius * 0.72f, high * 0.94f),
            (radius * 0.9f, high * 0.96f), (radius * 0.9f, high), (radius * 0.6f, high), (radius * 0.6f, high * 0.9f));
        s.Skin = iron;
        // With three rings t is 0.3, 0.5 and 0.7, so they stay on the shaft. The Lerp repeats the
        // taper between 0.18 and 0.94 of the height, but 0.02 of the radius wider, so that the
        // iron lies outside the brick.
        for (var i = 0; i < rings; i++) { var t = 0.3f + i * 0.6f / rings; s.Hoop(radius * Maths.Lerp(1.07f, 0.74f, (t - 0.18f) / 0.76f), high * t, 0.06f, sides, 3); }
        // Rungs 0.9 apart, starting at a fifth of the height; a chimney of 19 gets (int)15.2 = 15.
        // Each moves inwards by about what the shaft loses over 0.9. The 0.72 ends them at or
        // below 0.92 of the height, under the lip.
        for (var i = 0; i < (int)(high * 0.72f / 0.9f); i++) s.Box(radius * 1.12f - i * 0.9f / high * radius * 0.42f, high * 0.2f + i * 0.9f, 0, 0.1f, 0.04f, 0.35f, Faces.None, 0);
    }

    // Five teeth, one of them only its frames, under a crane rail
    static void SawHall(Sculpture s)
    {
        var brick = Ruined.Brick("#94604a");
        // No cover here, because Saw lays the roof. Width, depth and First (18.4, 11.6, 4.6) must
        // stay equal to what Saw is given below, or the teeth float or sink into the walls.
        Masonry.Raise(s, new(18.4f, 11.6f, "#GGG#RRRR#GGG#GGG#")
        {
            Back = "#GGG##d##GGG#k##v#", Left = "#GGG##GGG##", Right = "#GGG##k##GG#", First = 4.6f, Wall = brick, Trim = Ruined.Concrete(),
            Door = Ruined.Painted("#7f9c8c"), Shutter = Ruined.Painted("#7f9c8c"), Top = Body.Cover.None, Cornice = 0
        });
        Piers(s, brick.Darker(0.08f), 18.4f, -5.8f, 4.8f, 5);
        s.Skin = Ruined.Concrete("#7f7668");
        // A floor of its own, 0.1 inside the walls, which can be seen through the bare tooth.
        s.Panel(new(-9.1f, 0.2f, -5.7f), new(9.1f, 0.2f, -5.7f), new(9.1f, 0.2f, 5.7f), new(-9.1f, 0.2f, 5.7f), new(0, 1, 0.4f));
        // Tooth 3 is bare, from x 1.84 to 5.52, and tooth 1 has no glass. Each roof is 0.05 darker
        // than the one to its left.
        Saw(s, 18.4f, 11.6f, 4.6f, 5, 1.9f, brick, i => redSheet.Darker(i * 0.05f), 3, 1);
        Heaps.Rubble(s, new(5.4f, 0.2f, 0), 1.5f, 18, "#8e6a58");
        s.Skin = Ruined.Wood("#6b5d4a");
        // The radius factor runs from 1 at the foot to 0.2 at the tip, here and for the branches.
        s.Tube([new(6, 0.2f, 1.5f), new(6.1f, 3.5f, 1.4f), new(5.7f, 6.2f, 1.7f)], 0.1f, 5, static t => 1 - 0.8f * t);
        for (var i = 0; i < 6; i++)
        {
            // A step of 2.4 radians, about 137 degrees, turns each branch well away from the one
            // below, and none of the six stands straight over another.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            s.Tube([new(6, 3.4f + i * 0.4f, 1.45f), new(6 + sin, 4.3f + i * 0.4f, 1.45f + cos)], 0.035f, 3, static t => 1 - 0.8f * t);
        }
        s.Skin = iron;
        s.Beam(new(-3.2f, 4.4f, -5.6f), new(-3.2f, 4.4f, -7), 0.2f, 0.32f);
        s.Rod(new(-3.2f, 4.2f, -6.7f), new(-3.1f, 2.9f, -6.7f), 0.03f, 4);
        Drift(s, -3.3f, -5.8f, 3.6f, 0.5f);
    }

    // The longest gable, six ventilators on its ridge, a dock along the street
    static void Warehouse(Sculpture s)
    {
        string[] fields = ["#5f7f93", "#b98a3e", "#9a4a3d"];
        // Lifts the hall onto the dock, whose top is at 1.1, and moves it back: the front wall
        // comes to −5 + 0.7 = −4.3, which leaves 1.4 of dock before it.
        using (s.At(0, 1.1f, 0.7f))
        {
            // The cover is left out because the gable below is laid separately, starting at 4 like
            // the top of these walls. The right side is all dots, as its frame is built by hand
            // further down.
            Masonry.Raise(s, new(24.8f, 10, "#d##RRR#RRR##b##RRR##RRR#")
            {
                Back = "#v####d###v####k####v###", Left = "##v####v##", Right = "..........", First = 4, Wall = Ruined.Sheet("#b1aa98"), Trim = iron,
                Shutter = Ruined.Painted("#a9a292"), Top = Body.Cover.None, Inside = ["#77736a"], Cornice = 0
            });
            Roofs.Gable(s, blueSheet, 24.8f, 10, 4, 2.1f, 0.4f, 0.15f, 0.08f);
            s.Skin = Ruined.Sheet("#b1aa98");
            // Closes the left gable with a triangle made by repeating a corner. The right gable
            // stays open to show the posts.
            s.Panel(new(-12.4f, 4, -5), new(-12.4f, 4, 5), new(-12.4f, 6.1f, 0), new(-12.4f, 6.1f, 0), -Vector3.UnitX);
            // The right end has lost its skin.
            s.Skin = iron;
            // The posts follow the gable: 4 at the outer walls, 5.05 next to them and 6.1 under
            // the ridge, which is the eaves height plus the rise of 2.1.
            for (var i = 0; i <= 4; i++) s.Beam(new(12.3f, 0, -4.9f + i * 2.45f), new(12.3f, 4 + 2.1f * (1 - MathF.Abs(i - 2) / 2f), -4.9f + i * 2.45f), 0.16f, 0.16f);
            foreach (var y in (ReadOnlySpan<float>)[1.2f, 2.6f, 4]) s.Beam(new(12.35f, y, -4.9f), new(12.35f, y, 4.9f), 0.09f, 0.09f);
            s.Skin = Ruined.Sheet("#a59d8a");
            s.Box(12.42f, 1.4f, -3.4f, 0.05f, 2.8f, 2.6f, Faces.None, 0);
            s.Skin = Ruined.Soft("#8a8474");
            // A cloth slung along z from −1 to 2.4: the sine is zero at both ends and lets the
            // middle hang 0.7 lower.
            s.Surface(6, 2, static (u, v) => new(11.6f + v * 0.5f, 2 - 0.7f * MathF.Sin(u * MathF.PI), -1 + u * 3.4f), true);
            // Set 0.05 below the ridge so that no gap shows under them; the third one leans by 9
            // degrees. The radius of 0.001 at the end of the profile closes the cap almost to a
            // point.
            for (var i = 0; i < 6; i++)
                using (s.At(-10.4f + i * 4.1f, 6.05f, 0, new(i == 2 ? 9 : 0, 0, 0)))
                {
                    s.Skin = Ruined.Sheet("#9aa09a");
                    s.Turn(10, (0.42f, 0), (0.42f, 0.5f), (0.7f, 0.62f), (0.35f, 0.98f), (0.001f, 1.05f));
                }
            for (var i = 0; i < 4; i++)
            {
                s.Skin = Ruined.Painted(fields[i % 3]);
                // The x values are the centres of the four RRR groups in the front plan. Its 25
                // characters over 24.8 give 0.992 each, so the first lies at 5.5 · 0.992 − 12.4 =
                // −6.94. If the plan changes, these must follow. The fourth field takes the first
                // colour again.
                s.Box(new[] { -6.94f, -2.98f, 4.96f, 9.92f }[i], 2.1f, -4.9f, 1.3f, 1.1f, 0.03f, Faces.Front, 0);
            }
        }
        s.Skin = Ruined.Concrete("#a9a294");
        // Built outside the raised scope, from the ground up to 1.1. Its front face at −5.7 is
        // what the rubber buffers and the stairs below are measured against.
        s.Block(0, 0, 0, 24.8f, 1.1f, 11.4f, Faces.Bottom, 0.02f);
        s.Skin = Ruined.Rubber;
        for (var i = 0; i < 9; i++) s.Block(-9 + i * 2.3f, 0.45f, -5.78f, 0.25f, 0.5f, 0.16f, Faces.Bottom, 0);
        using (s.At(0, 1.1f, 0)) Canopy(s, 1.6f, -4.3f, 21, 1.5f, 3.4f, 0.2f, redSheet, iron, 0, 0.08f);
        Flight(s, new(-11.4f, 0, -7), new(-11.4f, 1.1f, -5.7f), 1.2f, iron);
        Drift(s, 9, -5.75f, 6, 1, 1);
    }

    // One long slope, open at the left half; every third sheet is clear
    static void StripedShed(Sculpture s)
    {
        // Marks where the shed begins, so that the Warp below can bend all that is built from here
        // on.
        var since = s.VertexCount;
        using (s.At(3, 0, 0))
            Masonry.Raise(s, new(5.8f, 5.2f, "#d##BB#")
            {
                Back = "##v####", Left = "#####", Right = "##v##", First = 2.8f, Wall = Ruined.Sheet("#8f9088"), Trim = iron,
                Door = Ruined.Painted("#a85b42"), Top = Body.Cover.None
            });
        s.Skin = Ruined.Sheet("#8f9088");
        // Back wall of the open half. It spans −5.9 to 0.1 and so meets the closed room, which
        // begins at x 0.1.
        s.Block(-2.9f, 0, 2.6f, 6, 2.8f, 0.06f, Faces.Bottom, 0);
        // The roof is higher at the street, so the front wall is carried on from 2.8 to 3.8 and
        // each side gets a triangle. In the sides' last vector x − 3 is measured from the room's
        // middle, which makes it point outwards on both.
        s.Panel(new(0.1f, 2.8f, -2.6f), new(5.9f, 2.8f, -2.6f), new(5.9f, 3.8f, -2.6f), new(0.1f, 3.8f, -2.6f), -Vector3.UnitZ);
        foreach (var x in (ReadOnlySpan<float>)[0.1f, 5.9f]) s.Panel(new(x, 2.8f, 2.6f), new(x, 2.8f, -2.6f), new(x, 3.8f, -2.6f), new(x, 3.8f, -2.6f), new(x - 3, 0, 0));
        s.Skin = Ruined.Painted("#a85b42");
        foreach (var x in (ReadOnlySpan<float>)[-5.8f, -3.9f, -1.9f]) s.Block(x, 0, -2.5f, 0.16f, 3.7f, 0.16f, Faces.Bottom, 0);
        s.Box(-2.9f, 3.7f, -2.5f, 6, 0.2f, 0.14f, Faces.None, 0);
        // Thirteen strips from −6.2 to 6.3, each 0.98 wide at steps of 0.96, so neighbours overlap
        // by 0.02. Strip 2 is missing; strips 1, 4, 7 and 10 are the clear ones.
        for (var i = 0; i < 13; i++)
        {
            if (i == 2) continue;
            var x = -6.2f + i * 0.96f;
            Roofs.Slope(s, i % 3 == 1 ? Ruined.Plastic("#c9bd8a") : greenSheet, new(x, 3.98f, -2.9f), new(x + 0.98f, 3.98f, -2.9f),
                new(x, 2.75f, 2.9f), new(x + 0.98f, 2.75f, 2.9f), 0, 0);
        }
        // Lets the left end sag: nothing moves right of −1.5, and the fall grows to 0.85 at −6.2.
        // It is scaled by height, so a post's foot stays on the ground, a point at 1.75 sinks by
        // half and one above 3.5 by the whole. What follows is built later and stays level.
        s.Warp(since, static p => p - new Vector3(0, 0.85f * Maths.SmoothStep(-1.5f, -6.2f, p.X) * Math.Clamp(p.Y / 3.5f, 0, 1), 0));
        // A workbench, sheets that slid down, a stick under the gutter
        s.Skin = Ruined.Wood("#8a7458");
        s.Block(-3.4f, 0.8f, 1.9f, 3.4f, 0.1f, 0.8f, Faces.None, 0);
        foreach (var x in (ReadOnlySpan<float>)[-4.9f, -1.9f]) s.Block(x, 0, 1.9f, 0.12f, 0.8f, 0.7f, Faces.Bottom, 0);
        s.Block(-1.2f, 0, 0.6f, 0.08f, 1.3f, 3.4f, Faces.Bottom, 0);
        s.Skin = greenSheet;
        using (s.At(-5.1f, 0.24f, -2.1f, new(12, 14, 4))) s.Box(0, 0, 0, 0.95f, 0.04f, 2.2f, Faces.None, 0);
        Drift(s, -3.4f, 2.4f, 5, 0.7f, 1.6f);
    }

    // A tin hall with a lantern on its ridge; a conveyor has broken over it; an iron chimney held by wires
    static void BoilerHouse(Sculpture s)
    {
        using (s.At(0.6f, 0, 0))
        {
            Masonry.Raise(s, new(10.6f, 11.6f, "#RRRR#GG#GG#")
            {
                Back = "#v##d##GGG##", Left = "##GG##v##GG#", Right = "#GGG##GGG###", First = 4.6f, Wall = Ruined.Sheet("#8a8f88"), Trim = iron,
                Door = iron, Shutter = Ruined.Sheet("#9a8a72"), Top = Body.Cover.GableToStreet, Rise = 2, Eaves = 0.35f, Sag = 0.12f, Lost = 0.05f, Roof = redSheet
            });
            s.Skin = iron;
            // The lantern's posts start at 6, below the roof surface there (about 6.26 at 0.9 from
            // the ridge), so their feet are hidden. They end at 7.2, where the small gable begins.
            for (var i = 0; i <= 4; i++) foreach (var x in (ReadOnlySpan<float>)[-0.9f, 0.9f]) s.Block(x, 6, -3.2f + i * 1.6f, 0.1f, 1.2f, 0.1f, Faces.Bottom, 0);
            s.Skin = Ruined.Dark;
            s.Block(0, 6.1f, 0, 1.6f, 1, 6.2f, Faces.Bottom, 0);
            // Gable runs its ridge along x, while this hall's ridge runs towards the street, hence
            // the quarter turn.
            using (s.Turned(90)) Roofs.Gable(s, redSheet.Darker(0.1f), 7, 2, 7.2f, 0.5f, 0.25f, 0.05f, 0.1f);
        }
        // Chimney and wires
        using (s.At(0.6f, 0, 1.4f))
        {
            s.Skin = Ruined.Iron("#6f655c");
            // Begins at 5.8, inside the roof, so no opening is needed for it. The profile ends by
            // going down inside the rim, which gives it a mouth.
            s.Turn(12, (0.5f, 5.8f), (0.46f, 13.7f), (0.56f, 13.75f), (0.56f, 14), (0.36f, 14), (0.36f, 13));
            s.Hoop(0.5f, 10.5f, 0.06f, 12, 3);
            // Each wire starts at a tenth of its anchor's offset, on the anchor's own side of the
            // pipe, and at the height of the hoop. The feet at 5.1 lie just above the roof slope.
            foreach (var (x, z) in ((float, float)[])[(-4.6f, -5), (4.8f, -5), (4.8f, 4), (-4.6f, 4)]) s.Rod(new(x * 0.1f, 10.5f, z * 0.1f), new(x, 5.1f, z), 0.02f, 3);
        }
        // The conveyor, broken in the middle, and its hopper
        s.Skin = Ruined.Painted("#b98a3e");
        using (s.At(-5.4f, 0, 4.6f))
        {
            // Four sides make a square funnel. The profile goes up the outside, over the rim and
            // down again inside.
            s.Turn(4, (0.3f, 1.6f), (1.1f, 3.1f), (1.1f, 4.2f), (0.95f, 4.2f), (0.3f, 2.4f));
            s.Skin = iron;
            foreach (var (x, z) in ((float, float)[])[(-0.7f, -0.7f), (0.7f, -0.7f), (0.7f, 0.7f), (-0.7f, 0.7f)])
                s.Rod(new(x, 0, z), new(x, 3.2f, z), 0.06f, 5);
        }
        // The two halves of the conveyor: the first climbs from the ground to z −1, the second
        // starts at −0.4, and the space between is the break. Each half is built whole from its
        // ends a and b, so moving a point moves beams, posts and belt together.
        foreach (var (a, b) in ((Vector3, Vector3)[])[(new(-5.4f, 0.3f, -5.6f), new(-5.3f, 4.9f, -1)), (new(-5.2f, 5.2f, -0.4f), new(-3.4f, 6.2f, 4.8f))])
        {
            s.Skin = iron;
            var side = new Vector3(0.45f, 0, 0);
            foreach (var edge in (ReadOnlySpan<float>)[-1, 1])
            {
                s.Beam(a + side * edge, b + side * edge, 0.08f, 0.12f);
                s.Beam(a + side * edge + new Vector3(0, 0.6f, 0), b + side * edge + new Vector3(0, 0.6f, 0), 0.06f, 0.08f);
            }
            // Seven posts a side, spaced by interpolation between a and b, so they keep to the
            // slope. They join the lower beam to the rail 0.6 above.
            for (var i = 0; i <= 6; i++)
            {
                var p = Vector3.Lerp(a, b, i / 6f);
                foreach (var edge in (ReadOnlySpan<float>)[-1, 1]) s.Rod(p + side * edge, p + side * edge + new Vector3(0, 0.6f, 0), 0.03f, 3);
            }
            s.Skin = Ruined.Rubber;
            s.Beam(a + new Vector3(0, 0.1f, 0), b + new Vector3(0, 0.1f, 0), 0.75f, 0.05f);
        }
        s.Skin = Ruined.Felt("#2c2a27");
        // A heap against the front wall: the height is zero at both ends and at the outer edge,
        // where v is 1, and reaches 0.5 at the wall in the middle.
        s.Surface(8, 3, static (u, v) => new(-1.6f + u * 2, 0.5f * MathF.Sin(u * MathF.PI) * (1 - v), -5.85f - v * 1), false);
    }

    // Two halls, the back one higher; one whole chimney, beside it the stump of its twin
    static void PowerStation(Sculpture s)
    {
        Skin brick = Ruined.Brick("#7d5140"), verdigris = Ruined.Painted("#5d8a80");
        using (s.At(0, 0, -4))
        {
            // The back is empty because both halls meet at z 0.3 (−4 + 4.3 and 4.5 − 4.2), where
            // the higher hall has its own front wall.
            Masonry.Raise(s, new(24.6f, 8.6f, "#GG#GG#GG#RRRR#GG#GG#GG#/#w##w##w###w##w###w##w##")
            {
                Back = "", Left = "#GG##GG#/#w##w##w", Right = "#GG##GG#/#w##w###", Window = 'v', First = 5.2f, Floor = 2.6f, Wall = brick,
                Trim = Ruined.Concrete("#b4ab9a"), Door = verdigris, Shutter = verdigris, Parapet = 0.7f, Roof = felt
            });
            Piers(s, brick.Darker(0.1f), 24.6f, -4.3f, 7.4f, 8);
            s.Skin = Ruined.Concrete("#b4ab9a");
            s.Box(0, 5.15f, -4.42f, 24.8f, 0.3f, 0.3f, Faces.Front, 0.02f);
        }
        using (s.At(0, 0, 4.5f))
        {
            // A slash parts the storeys, the lowest first. The two lower rows of the front are
            // blank, since the front hall stands before them; the windows begin at 3.6 + 3.6 =
            // 7.2.
            Masonry.Raise(s, new(24.6f, 8.4f, "########################/########################/#GGG#GGG#GGG#GGG#GGG#GG#")
            {
                Back = "#v##d##v###v####v#######/#GG#GG#GG#GG#GG#GG#GG###/########################", Left = "##v##d##/#GG##GG#/########",
                Right = "###v####/#GG##GG#/########", First = 3.6f, Floor = 3.6f, Wall = brick.Darker(0.05f), Trim = Ruined.Concrete(),
                Door = verdigris, Top = Body.Cover.Gable, Rise = 1.4f, Eaves = 0.2f, Sag = 0.1f, Lost = 0.16f, Roof = blueSheet
            });
        }
        Stack(s, 0, 5, 19, 1.5f, "#93604a", 16, 4);
        // The twin fell through the hall; its bricks lie in a line.
        s.Skin = Ruined.Brick("#93604a");
        // The stump starts at 8, below the hall's eaves at 10.8, so its lower end is hidden. The
        // profile turns in at 13.4 and runs down inside to look hollow.
        using (s.At(6.2f, 0, 5)) s.Turn(16, (1.9f, 8), (1.6f, 12.6f), (1.5f, 13.4f), (1.0f, 12.9f), (1, 9));
        // The heaps step away from the stump by 0.9 in x and 0.6 towards the street. The first
        // four lie at roof height, from 12 down to 11.7, and the last at ground level.
        for (var i = 0; i < 5; i++) Heaps.Rubble(s, new(7.6f + i * 0.9f, i < 4 ? 12 - i * 0.1f : 0, 4.8f - i * 0.6f), 0.6f, 6, "#93604a");
        // A track runs into the gate.
        s.Skin = iron;
        foreach (var x in (ReadOnlySpan<float>)[-0.72f, 0.72f]) s.Block(x, 0.05f, -8.9f, 0.08f, 0.12f, 1.6f, Faces.Bottom, 0);
        Drift(s, -6, -8.5f, 6, 0.5f);
    }

    // A long low house at the street; behind it two round basins, each with a bridge
    static void WaterWorks(Sculpture s)
    {
        Skin blue = Ruined.Painted("#5c97a3"), pale = Ruined.Concrete("#b4ab9a");
        // The house ends at z −1.2 and the basins, of radius 3.95 around z 2.9, begin at −1.05. A
        // deeper house or wider basins would run into each other.
        using (s.At(0, 0, -3.6f))
            Masonry.Raise(s, new(18.6f, 4.8f, "#BB#BB#BB#RRR#d#BB#")
            {
                Back = "#BB#BB#v##d##BB#BB#", Left = "##v##", Right = "#d###", First = 3.5f, Wall = Ruined.Plaster("#c5cdbf"), Trim = blue,
                Door = blue, Shutter = blue, Parapet = 0.35f, Roof = felt
            });
        s.Skin = pale;
        s.Box(5.6f, 2.5f, -6.5f, 2, 0.14f, 1.1f, Faces.None, 0.01f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * 4.75f, 0, 2.9f))
            {
                s.Skin = pale;
                // Up the outside, across the rim at 1.3 and down the inside to 0.2, which makes a
                // ring with a hollow.
                s.Turn(26, (3.95f, 0), (3.95f, 1.3f), (3.6f, 1.3f), (3.6f, 0.2f));
                s.Skin = side < 0 ? Ruined.Concrete("#9d8f78") : sand;
                // The left basin is empty and shows a floor at about 0.2; the right one is filled
                // with sand to between 1 and 1.25. The radius of 3.62 reaches just into the wall,
                // so no seam opens at the edge.
                s.Turn(26, (3.62f, side < 0 ? 0.25f : 1), (1.8f, side < 0 ? 0.22f : 1.25f), (0.01f, side < 0 ? 0.2f : 1.1f));
                s.Skin = pale;
                s.Rod(default, new(0, 1.7f, 0), 0.35f, 12, true);
                s.Skin = blue;
                s.Box(0, 1.75f, -1.9f, 0.8f, 0.1f, 4.1f, Faces.None, 0);
                Rail(s, [new(0.38f, 1.8f, -3.9f), new(0.38f, 1.8f, 0.2f)], blue, 0.9f);
                // The bridge runs from the rim to the post in the middle. On the right basin this
                // rail stops at −1.6, so a stretch of it is missing.
                Rail(s, [new(-0.38f, 1.8f, -3.9f), new(-0.38f, 1.8f, side < 0 ? 0.2f : -1.6f)], blue, 0.9f);
                // The arm turns about the middle post: 10 degrees on the left basin and 70 on the
                // right, so that the two don't look alike.
                using (s.At(0, 1.9f, 0, new(0, 40 + side * 30, 0)))
                {
                    s.Skin = iron;
                    s.Box(1.7f, -0.1f, 0, 3.5f, 0.1f, 0.16f, Faces.None, 0);
                    for (var i = 0; i < 6; i++) s.Box(0.5f + i * 0.6f, -0.55f, 0, 0.05f, 0.9f, 0.3f, Faces.None, 0);
                }
            }
        // Hand wheels in a row, and a boat with a hole
        for (var i = 0; i < 4; i++)
            using (s.At(-8 + i * 0.8f, 0, -6.4f))
            {
                s.Skin = blue;
                s.Rod(default, new(0, 0.95f, 0), 0.06f, 6);
                s.Hoop(0.26f, 0.95f, 0.03f, 10, 3);
                s.Rod(new(-0.26f, 0.95f, 0), new(0.26f, 0.95f, 0), 0.02f, 3);
            }
        s.Skin = Ruined.Wood("#8f6a5a");
        using (s.At(-1.4f, 0.9f, -6.35f, new(-68, 0, 0)))
            s.Surface(5, 10, static (u, v) => { var w = 0.62f * MathF.Pow(MathF.Sin(MathF.PI * (0.08f + 0.87f * v)), 0.7f); return new((v - 0.5f) * 3.2f, -0.45f * MathF.Sin(u * MathF.PI), (u - 0.5f) * 2 * w); }, true);
        // The hull: u runs across it and v along its length of 3.2. Half the width follows a sine
        // from 0.08π to 0.95π, which stays above zero, so the power of 0.7 is defined and the ends
        // come out blunt, about 0.23 and 0.17 against 0.62 amidships.
        Drift(s, 8, -6, 2.4f, 0.5f);
    }

    // Two roof wings that slope to a gutter over one row of posts; the right corner is on the ground.
    static void LoadingCanopy(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#b4ab9a");
        s.Block(-0.6f, 0, 0.6f, 14.6f, 1.1f, 7, Faces.Bottom, 0.02f);
        s.Skin = Ruined.Painted("#cfa651");
        s.Box(-0.6f, 1.02f, -2.92f, 14.7f, 0.17f, 0.08f, Faces.Front, 0);
        s.Skin = Ruined.Rubber;
        for (var i = 0; i < 6; i++) s.Block(-6.6f + i * 2.4f, 0.35f, -2.98f, 0.25f, 0.5f, 0.14f, Faces.Bottom, 0);
        // Taken after the platform and buffers, so the Warp below pulls down only the posts, wings
        // and gutter.
        var since = s.VertexCount;
        for (var i = 0; i < 5; i++)
        {
            var x = -7 + i * 3.5f;
            s.Skin = Ruined.Iron("#77736c");
            // The fifth post is a short leaning stub without arms; the others rise from the
            // platform at 1.1 to 4.2.
            if (i == 4)
            {
                // It has buckled under the roof.
                s.Beam(new(x, 1.1f, 0.6f), new(x - 0.3f, 2.1f, 0.4f), 0.3f, 0.3f);
                continue;
            }
            s.Block(x, 1.1f, 0.6f, 0.3f, 3.1f, 0.3f, Faces.Bottom, 0);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                // The arms follow the wings, low at the post and high outside. The brace meets the
                // arm at 2.9 from the post, where the arm has reached 4.1 + 1.45 · 2.9 / 5.2 ≈
                // 4.9.
                s.Beam(new(x, 4.1f, 0.6f), new(x, 5.55f, 0.6f + side * 5.2f), 0.14f, 0.24f);
                s.Beam(new(x, 3, 0.6f), new(x, 4.9f, 0.6f + side * 2.9f), 0.1f, 0.12f);
            }
        }
        // Both wings slope inwards to 4.3 and stop 0.2 apart. The gutter beneath is 0.4 wide, so
        // it reaches under both edges.
        Roofs.Slope(s, greenSheet, new(-8.9f, 5.75f, -5.3f), new(8.6f, 5.75f, -5.3f), new(-8.9f, 4.3f, 0.5f), new(8.6f, 4.3f, 0.5f), 0, 0.06f);
        Roofs.Slope(s, blueSheet, new(-8.9f, 5.75f, 6.5f), new(8.6f, 5.75f, 6.5f), new(-8.9f, 4.3f, 0.7f), new(8.6f, 4.3f, 0.7f), 0, 0.12f);
        s.Skin = iron;
        s.Beam(new(-8.9f, 4.2f, 0.6f), new(8.6f, 4.2f, 0.6f), 0.4f, 0.12f);
        s.Warp(since, static p =>
        {
            // Taking a quarter of z away makes the street corner fall first. At x 8.6, z −5.3 the
            // value is 9.9, so the fall is full and the edge drops from 5.75 to 0.55; the far
            // corner gives 7.0 and drops to about 2.1. Points at height 1 or below keep their
            // place, and the floor of 0.05 stops sheets from going under the ground.
            var down = Maths.SmoothStep(3.4f, 9, p.X - p.Z * 0.25f);
            return p with { Y = MathF.Max(0.05f, p.Y - down * 5.2f * Math.Clamp((p.Y - 1) / 4, 0, 1)) };
        });
        Flight(s, new(-9.2f, 0, 0), new(-7.9f, 1.1f, 0), 1.4f, iron, false);
        for (var k = 0; k < 3; k++)
        {
            s.Skin = Ruined.Wood();
            // A layer is a bearer of 0.1 with boards of 0.05 on it, so steps of 0.16 stack three
            // pallets without their touching.
            for (var i = 0; i < 5; i++) s.Block(-5.6f + i * 0.26f, 1.2f + k * 0.16f, -1.4f, 0.2f, 0.05f, 1.1f);
            foreach (var z in (ReadOnlySpan<float>)[-1.85f, -0.95f]) s.Block(-5.08f, 1.1f + k * 0.16f, z, 1.2f, 0.1f, 0.1f, Faces.Bottom, 0);
        }
        s.Skin = blueSheet;
        using (s.At(8.4f, 0.25f, -4.4f, new(6, 32, 8))) s.Box(0, 0, 0, 0.95f, 0.05f, 2.6f, Faces.None, 0);
        using (s.At(7.6f, 0.15f, -4.8f, new(3, -20, 5))) s.Box(0, 0, 0, 0.95f, 0.05f, 2.4f, Faces.None, 0);
        Drift(s, 7, -2.9f, 4, 0.7f, 1.5f);
    }

    // Pipes of three widths on frames; a loop like a gate; the last frame has knelt.
    static void PipeRack(Sculpture s)
    {
        (float Z, float Y, float R, string Colour)[] pipes = [(-1.5f, 4.3f, 0.42f, "#b9bcb0"), (-0.3f, 4.15f, 0.26f, "#a9533f"),
            (0.5f, 4.1f, 0.2f, "#cfa651"), (1.4f, 4.2f, 0.33f, "#b9bcb0")];
        for (var i = 0; i < 6; i++)
        {
            // Only the first frame, at the left end, has knelt: a low of 2 brings its head down to
            // 1.85 and pushes the feet right and the top left, so it leans as it sinks.
            float x = -8.4f + i * 3.35f, low = i == 0 ? 2 : 0;
            s.Skin = Ruined.Concrete();
            foreach (var z in (ReadOnlySpan<float>)[-2.1f, 2.1f]) s.Block(x, 0, z, 0.6f, 0.35f, 0.6f);
            s.Skin = Ruined.Iron("#7b746b");
            foreach (var z in (ReadOnlySpan<float>)[-2.1f, 2.1f]) s.Beam(new(x + low * 0.6f, 0.3f, z), new(x - low * 0.5f, 3.85f - low, z), 0.2f, 0.2f);
            foreach (var y in (ReadOnlySpan<float>)[2.7f, 3.8f]) s.Box(x - low * 0.4f, y - low, 0, 0.18f, 0.18f, 4.5f, Faces.None, 0);
            // Crossed braces on each second frame, from one foot to the lower crossbar on the
            // other side.
            if (i % 2 == 1) { s.Rod(new(x, 0.4f, -2.1f), new(x, 2.7f, 2.1f), 0.04f, 4); s.Rod(new(x, 0.4f, 2.1f), new(x, 2.7f, -2.1f), 0.04f, 4); }
        }
        foreach (var (z, y, r, colour) in pipes)
        {
            s.Skin = Ruined.Painted(colour);
            // How far a thinner pipe sinks over the knelt frame; its end falls by three times
            // this. The pipe at z 0.5 goes from 4.1 to 4.1 − 1.8 = 2.3. The thick pipe is built in
            // two broken pieces instead.
            var kneel = z < -1 ? 0 : z > 1 ? -0.4f : -0.6f;
            // The thick one has broken off and lies with its mouth on the ground.
            if (r > 0.4f) { s.Tube([new(-9.2f, 0.45f, z - 0.5f), new(-6.2f, 3.4f, z)], r, 10); s.Tube([new(-5.2f, y, z), new(-0.9f, y, z)], r, 10); }
            else s.Tube([new(-9, y + kneel * 3, z), new(-7.6f, y + kneel * 2.4f, z), new(-5, y, z), new(-0.9f, y, z)], r, 9);
            // Starts at −0.9, where the left piece ends, so both must change together. It climbs
            // to 5.95 + r, crosses, comes down and runs on to 9.1. Adding r to the height and the
            // right leg gives thicker pipes a larger loop, 6.37 high for r 0.42.
            s.Tube([new(-0.9f, y, z), new(-0.65f, y + 0.25f, z), new(-0.6f, 5.6f + r, z), new(-0.35f, 5.95f + r, z), new(0.9f + r, 5.95f + r, z), new(1.15f + r, 5.6f + r, z), new(1.2f + r, y + 0.25f, z), new(1.45f + r, y, z), new(9.1f, y, z)], r, 9);
            s.Skin = iron;
            // Flanges. A turned shape stands along y, so a turn of 90 degrees about z lays it
            // along the pipe. The profile begins at r, on the pipe's surface.
            foreach (var x in (ReadOnlySpan<float>)[-4.4f, 3.2f, 6.4f])
                using (s.At(x, y, z, new(0, 0, 90))) s.Turn(9, (r, -0.06f), (r * 1.35f, -0.06f), (r * 1.35f, 0.06f), (r, 0.06f));
            // The hand wheels are staggered by the pipe's z, from x 4.0 to about 5.2, so they
            // don't stand in one line.
            using (s.At(4.6f + z * 0.4f, y + r, z)) { s.Rod(default, new(0, 0.5f, 0), 0.05f, 5); s.Skin = Ruined.Painted("#a9533f"); s.Hoop(0.28f, 0.5f, 0.035f, 10, 3); }
        }
        s.Skin = Ruined.Soft("#a89e88");
        for (var i = 0; i < 5; i++) s.Hanging(new(-4 + i * 2.7f, 3.95f, -1.9f), new(-3.4f + i * 2.7f, 3.95f, -1.85f), s.Chance(0.5f, 1.3f), 2, 0.04f);
        s.Skin = iron;
        foreach (var x in (ReadOnlySpan<float>)[8.2f, 8.65f]) s.Rod(new(x, 0, -2.35f), new(x, 4.2f, -2.3f), 0.035f, 4);
        for (var i = 0; i < 11; i++) s.Rod(new(8.2f, 0.35f + i * 0.36f, -2.34f), new(8.65f, 0.35f + i * 0.36f, -2.34f), 0.02f, 3);
        Drift(s, -8.4f, -1.4f, 2.6f, 0.5f);
    }

    // No roof: three gantries with sagging wires, two finned transformers, a fence
    static void Substation(Sculpture s)
    {
        s.Skin = gravel;
        Roofs.Level(s, -6, -6, 6, 6, 0.06f);
        for (var g = 0; g < 3; g++)
        {
            // The middle gantry leans by 9 degrees. The wires are built outside this turned scope
            // and have to allow for it themselves.
            float z = -3.6f + g * 3.6f, lean = g == 1 ? 9 : 0;
            using (s.At(0, 0, z, new(lean, 0, 0)))
            {
                s.Skin = Ruined.Iron("#8b8a83");
                foreach (var x in (ReadOnlySpan<float>)[-4.6f, 2.6f]) using (s.At(x, 0, 0)) Lattice(s, 4, 0.5f, 0.28f, 0, 6, 4, 0.06f);
                foreach (var y in (ReadOnlySpan<float>)[5.7f, 6.2f]) foreach (var d in (ReadOnlySpan<float>)[-0.22f, 0.22f]) s.Rod(new(-4.9f, y, d), new(2.9f, y, d), 0.05f, 4);
                // A zigzag between the two bars: even pieces rise from 5.7 to 6.2 and odd ones
                // fall back, so each begins where the last one ended.
                for (var i = 0; i < 10; i++) s.Rod(new(-4.8f + i * 0.77f, 5.7f + i % 2 * 0.5f, -0.22f), new(-4.03f + i * 0.77f, 6.2f - i % 2 * 0.5f, -0.22f), 0.025f, 3);
                for (var i = 0; i < 3; i++)
                    using (s.At(-3.3f + i * 2.3f, 4.75f, 0))
                    {
                        s.Skin = Ruined.Painted("#6d4a3a");
                        // Insulators of 0.9 that hang below the beam. Their lower end at 4.75 is
                        // where the wires are fixed.
                        s.Turn(8, (0.05f, 0), (0.17f, 0.1f), (0.07f, 0.2f), (0.17f, 0.3f), (0.07f, 0.4f), (0.17f, 0.5f), (0.07f, 0.6f), (0.17f, 0.7f),
                            (0.05f, 0.9f));
                    }
            }
        }
        s.Skin = Ruined.Iron("#4a4844");
        for (var i = 0; i < 3; i++)
            for (var g = 0; g < 2; g++)
            {
                // The lean moves the wire's end by about 4.75 · sin 9° ≈ 0.74, hence 0.75. The
                // first span adds it at its far end and the second at its near end, so both meet
                // the middle insulators. A new angle needs a new shift.
                float x = -3.3f + i * 2.3f, z0 = -3.6f + g * 3.6f, shift = g == 1 ? 0.75f : 0;
                s.Tube([new(x, 4.75f, z0 + shift), new(x, 4.3f, z0 + 1), new(x, 4.15f, z0 + 1.8f), new(x, 4.3f, z0 + 2.7f), new(x, 4.75f, z0 + 3.6f + 0.75f * (1 - g))], 0.025f, 3);
            }
        foreach (var z in (ReadOnlySpan<float>)[-1.8f, 2])
            using (s.At(-1, 0, z))
            {
                s.Skin = Ruined.Concrete();
                s.Block(0, 0, 0, 3.2f, 0.3f, 2.2f);
                s.Skin = Ruined.Painted("#6f8468");
                s.Block(0, 0.3f, 0, 2, 1.8f, 1.1f, Faces.Bottom, 0.04f);
                for (var i = 0; i < 7; i++) foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Block(-0.85f + i * 0.28f, 0.5f, side * 0.78f, 0.07f, 1.4f, 0.45f, Faces.None, 0);
                s.Rod(new(0.7f, 2.4f, -0.5f), new(0.7f, 2.4f, 0.5f), 0.25f, 9, true);
                // The three insulators fan out at −12, 0 and 12 degrees.
                for (var i = 0; i < 3; i++)
                    using (s.At(-0.6f + i * 0.55f, 2.1f, 0, new(0, 0, -12 + i * 12)))
                    {
                        s.Skin = Ruined.Painted("#6d4a3a");
                        s.Turn(7, (0.06f, 0), (0.14f, 0.12f), (0.06f, 0.25f), (0.13f, 0.38f), (0.05f, 0.6f));
                    }
            }
        using (s.At(4.4f, 0, 3.4f))
            Masonry.Raise(s, new(2.6f, 3.6f, "#D#")
            {
                Back = "#v#", Left = "##v#", Right = "####", First = 2.7f, Wall = Ruined.Brick("#8a5a45"), Door = Ruined.Painted("#6f8468"),
                Parapet = 0.15f, Cornice = 0, Roof = Ruined.Concrete("#b4ab9a")
            });
        // Fence, its posts bent inwards at the top
        foreach (var turn in (ReadOnlySpan<float>)[0, 90, 180, 270])
            using (s.Turned(turn))
                for (var i = 0; i < 6; i++)
                {
                    var x = -6 + i * 2f;
                    s.Skin = Ruined.Concrete("#a59d8d");
                    s.Block(x, 0, -6, 0.12f, 1.9f, 0.12f, Faces.Bottom, 0);
                    s.Beam(new(x, 1.85f, -6), new(x, 2.3f, -5.7f), 0.1f, 0.1f);
                    s.Skin = iron;
                    // Leaves the wires out between x 0 and 2 on the street side. The posts are
                    // built before this test, so they still frame the gap.
                    if (turn == 0 && i is 3) continue;
                    foreach (var y in (ReadOnlySpan<float>)[0.4f, 1.1f, 1.8f]) s.Rod(new(x, y, -6), new(x + 2, y, -6), 0.012f, 3);
                    for (var k = 1; k < 5; k++) s.Rod(new(x + k * 0.4f, 0.1f, -6), new(x + k * 0.4f, 1.8f, -6), 0.01f, 3);
                }
        s.Skin = Ruined.Painted("#cfa651");
        foreach (var x in (ReadOnlySpan<float>)[-3, 2.6f]) s.Box(x, 1.3f, -6.06f, 0.5f, 0.4f, 0.03f, Faces.None, 0);
        Drift(s, 3.4f, -5.7f, 4, 0.5f);
    }

    // A barn that pretends to be a shop: a high front of red boards, a forge sinking at its right
    static void Smithy(Sculpture s)
    {
        Skin boards = Ruined.Boards("#98846a"), red = Ruined.Boards("#b0503f");
        using (s.At(-1.4f, 0, 0.3f))
        {
            Masonry.Raise(s, new(8.8f, 7.8f, "#b#RRRRR#")
            {
                Back = "#v#d###v#", Left = "##p##v##", Right = "########", First = 3.6f, Wall = boards, Trim = Ruined.Wood("#d8d0bc"),
                Shutter = Ruined.Boards("#8f7c5e"), Window = 'p', Top = Body.Cover.GableToStreet, Rise = 1.9f, Eaves = 0.3f, Sag = 0.2f, Lost = 0.2f,
                Roof = greenSheet
            });
            // The false front
            s.Skin = red;
            // Three boards fronts, each given by middle, width and top. They start at 3.35, below
            // the wall's top at 3.6, and stand before it; the middle one at 6.1 hides the ridge at
            // 5.5.
            foreach (var (x, w, y) in ((float, float, float)[])[(-3.7f, 1.7f, 5.6f), (0, 5.8f, 6.1f), (3.7f, 1.7f, 5.35f)])
                s.Block(x, 3.35f, -4.2f, w, y - 3.35f, 0.14f, Faces.None, 0);
            s.Skin = Ruined.Wood("#d8d0bc");
            s.Box(0, 6.12f, -4.25f, 6, 0.14f, 0.3f, Faces.None, 0);
            s.Skin = iron;
            s.Beam(new(-2.2f, 3.42f, -4.32f), new(4.4f, 3.42f, -4.32f), 0.08f, 0.1f);
            s.Beam(new(1.2f, 5.2f, -4), new(1.2f, 5.2f, -5.2f), 0.16f, 0.2f);
            s.Rod(new(1.2f, 5.1f, -5.05f), new(1.2f, 4.1f, -5.05f), 0.02f, 3);
            s.Skin = Ruined.Boards("#8f7c5e");
            using (s.At(3, 0.06f, -5, new(0, 12, 0))) s.Block(0, 0, 0, 2.6f, 0.1f, 1.4f, Faces.Bottom, 0);
        }
        // Marks the start of the forge, so that the shop built before it stays straight.
        var since = s.VertexCount;
        using (s.At(4.5f, 0, 0.8f))
        {
            Masonry.Raise(s, new(3, 5.6f, "#d#")
            {
                Back = "#v#", Left = "######", Right = "##o##v", First = 2.5f, Wall = Ruined.Sheet("#8f9088"), Trim = Ruined.Wood(), Window = 't',
                Top = Body.Cover.Shed, Rise = 0.5f, Eaves = 0.2f, Lost = 0.25f, Roof = redSheet
            });
            s.Skin = iron;
            s.Tube([new(0.6f, 2.4f, 1), new(0.6f, 4.6f, 1)], 0.16f, 8);
        }
        // The forge spans x 3 to 6. The sinking is nil at the shop's wall and grows to 0.9 at 6.2,
        // scaled by height up to 2.5, so the foot of the walls keeps to the ground while the right
        // edge of the roof drops by about 0.9.
        s.Warp(since, static p => p - new Vector3(0, Maths.SmoothStep(3.2f, 6.2f, p.X) * 0.9f * Math.Clamp(p.Y / 2.5f, 0, 1), 0));
        s.Skin = Ruined.Wood();
        s.Block(-4.9f, 0.42f, -4.2f, 1.6f, 0.07f, 0.4f, Faces.None, 0);
        foreach (var x in (ReadOnlySpan<float>)[-5.5f, -4.3f]) s.Block(x, 0, -4.2f, 0.1f, 0.42f, 0.35f, Faces.Bottom, 0);
        Drift(s, 3.6f, -2, 2.4f, 0.5f);
    }

    // Two cubes and a stout chimney of eight sides; a lagged pipe steps over the door
    static void HeatingPlant(Sculpture s)
    {
        Skin brick = Ruined.Brick("#a56a4d"), arch = Ruined.Plaster("#d8d0bd"), green = Ruined.Painted("#5d7d68");
        using (s.At(-1.6f, 0, 0))
        {
            Masonry.Raise(s, new(8.8f, 11.8f, "#RRR#a##a#")
            {
                Back = "#a##d##a#", Left = "##a##a##a##", Right = "############", First = 5.6f, Wall = brick, Trim = arch, Door = green,
                Shutter = green, Parapet = 0.7f, Roof = felt
            });
            Piers(s, brick.Darker(0.08f), 8.8f, -5.9f, 5.5f, 3, 0.5f);
            s.Skin = arch;
            foreach (var x in (ReadOnlySpan<float>)[0.98f, 2.93f])
                for (var i = 0; i < 5; i++)
                {
                    // Each arch is five straight pieces on half an ellipse, from 3.55 at the sides
                    // to about 4 in the middle. Piece i ends at the angle where the next begins;
                    // an odd number puts one level piece at the top.
                    float a = MathF.PI * i / 5, b = MathF.PI * (i + 1) / 5;
                    s.Beam(new(x - 0.62f * MathF.Cos(a), 3.55f + 0.45f * MathF.Sin(a), -5.95f),
                        new(x - 0.62f * MathF.Cos(b), 3.55f + 0.45f * MathF.Sin(b), -5.95f), 0.14f, 0.18f, Vector3.UnitZ);
                }
        }
        // The left side is empty because the taller block's wall, which ends at x 2.8, closes it.
        using (s.At(4.4f, 0, 0.8f))
            Masonry.Raise(s, new(3.4f, 10, "#d#")
            {
                Back = "#k#", Left = "", Right = "#k##w##k##", First = 3.9f, Wall = brick.Darker(0.06f), Trim = arch, Door = green, Parapet = 0.4f, Roof = gravel
            });
        Stack(s, 0, 1.8f, 15.4f, 1.35f, "#93604a", 8, 4);
        // The pipe, on a frame over the door, ends in a flange.
        s.Skin = Ruined.Soft("#b8ad96");
        // Comes out of the lower block, runs left over the door and bends down to 0.9, where the
        // flange closes it. The rods below end at 2.6, just under the pipe's belly at 2.9 − 0.32 =
        // 2.58.
        s.Tube([new(5.2f, 2.9f, -4), new(5.2f, 2.9f, -5), new(5, 2.9f, -5.4f), new(3.4f, 2.9f, -5.4f), new(3.1f, 2.6f, -5.4f), new(3.1f, 0.9f, -5.4f)], 0.32f, 9);
        s.Skin = iron;
        using (s.At(3.1f, 0.8f, -5.4f)) s.Turn(10, (0.32f, 0.1f), (0.48f, 0.1f), (0.48f, 0), (0.001f, 0));
        foreach (var x in (ReadOnlySpan<float>)[3.7f, 5.6f]) s.Rod(new(x, 0, -5.4f), new(x, 2.6f, -5.4f), 0.05f, 5);
        Drift(s, 4, -5.1f, 2, 0.5f, 0.8f);
    }

    // A brick front across the whole width, eight long teeth behind it, two unequal chimneys
    static void Factory(Sculpture s)
    {
        Skin brick = Ruined.Brick("#8b5a47"), band = Ruined.Concrete("#b4ab9a"), petrol = Ruined.Painted("#4f8a87");
        using (s.At(0, 0, -9))
        {
            // The back is empty, since the hall's front wall stands in the same plane, z −5.8. The
            // crest gives pairs of x and height; its ends at ±18.7 are half the width of 37.4 and
            // must change with it.
            Masonry.Raise(s, new(37.4f, 6.4f, "#i#GG#GG#GG#GG#d#RRRR#v#GG#GG#GG#GG#i#/##GG#GG#GG#GG#GG###w##GG#GG#GG#GG#GG##")
            {
                Back = "", Left = "#GG#d#/##GG##", Right = "##GG##/#k##v#", First = 4.5f, Floor = 3.6f, Wall = brick, Trim = band, Door = petrol,
                Shutter = petrol, Roof = felt, Crest = [(-18.7f, 1.6f), (-15.9f, 1.6f), (-15.9f, 0.6f), (-3.4f, 0.6f), (-3.4f, 1.3f), (0, 2.2f),
                (3.4f, 1.3f), (3.4f, 0.6f), (15.9f, 0.6f), (15.9f, 1.6f), (18.7f, 1.6f)]
            });
            Piers(s, brick.Darker(0.1f), 37.4f, -3.2f, 7.9f, 12);
            s.Skin = band;
            s.Box(0, 4.45f, -3.36f, 37.5f, 0.3f, 0.32f, Faces.Front, 0.02f);
        }
        using (s.At(0, 0, 3.2f))
        {
            Masonry.Raise(s, new(36.6f, 18, "")
            {
                Back = "#GGG#GGG#d##GGG#RRR#GGG#GGG##v#GGG#GGG#", Left = "#GGG#GGG##GGG#GGG#", Right = "#GGG#GGG##GGG#GGG#", First = 5,
                Wall = brick.Darker(0.05f), Trim = band, Door = petrol, Top = Body.Cover.None, Cornice = 0
            });
            s.Skin = Ruined.Concrete("#7f7668");
            s.Panel(new(-18, 0.1f, -9), new(18, 0.1f, -9), new(18, 0.1f, 9), new(-18, 0.1f, 9), new(0, 1, 0.4f));
            // The base at 5 matches First above. Tooth 6 is bare, from x 9.15 to 13.7, and tooth 3
            // has no glass; red and blue roofs take turns.
            Saw(s, 36.6f, 18, 5, 8, 2.5f, brick, static i => i % 2 == 0 ? redSheet : blueSheet, 6, 3);
        }
        Stack(s, 0, 4, 18, 1.6f, "#9a664e", 16, 4);
        Stack(s, 7.4f, 6.5f, 13, 1.3f, "#8b5a47", 14, 2);
        s.Skin = Ruined.Wood("#6b5d4a");
        for (var i = 0; i < 5; i++)
        {
            // Shoots in the big chimney's mouth: they root at 17.8, just below the rim at 18 and
            // inside its inner radius of 0.96, and turn by 1.3 radians from one to the next.
            var (sin, cos) = MathF.SinCos(i * 1.3f);
            s.Tube([new(0.9f, 17.8f, 4), new(0.9f + sin * 0.4f, 18.5f, 4 + cos * 0.4f), new(0.9f + sin * 0.7f, 19.3f, 4 + cos * 0.6f)], 0.04f, 3,
                static t => 1 - 0.8f * t);
        }
        // A gantry that goes nowhere
        s.Skin = iron;
        foreach (var z in (ReadOnlySpan<float>)[-12.5f, -11.7f]) { s.Beam(new(10.5f, 6.3f, z - 0.3f), new(18.6f, 6.3f, z - 0.3f), 0.14f, 0.3f); }
        foreach (var x in (ReadOnlySpan<float>)[11, 15, 18.4f]) s.Rod(new(x, 0, -12.5f), new(x, 6.2f, -12.5f), 0.09f, 6);
        Drift(s, -0.6f, -12.3f, 5, 0.5f);
    }

    // Half a barrel from the ground up, its back third only hoops
    static void Hangar(Sculpture s)
    {
        const float wide = 18, deep = 18, rise = 7.2f;
        var green = Ruined.Sheet("#8a937f");
        // Vault runs along x, so the quarter turn lays it from the street to the back; that is why
        // depth is passed before width.
        using (s.Turned(90)) Roofs.Vault(s, green, deep, wide, 0.9f, rise, 0.34f, 1);
        s.Skin = Ruined.Concrete();
        foreach (var x in (ReadOnlySpan<float>)[-wide / 2, wide / 2]) s.Block(x, 0, 0, 0.4f, 0.95f, deep);
        s.Skin = Ruined.Iron();
        // One buffer is filled anew for each of the ten hoops. It is allocated outside the loop
        // because stack memory is only given back when the method returns.
        Span<Vector3> hoop = stackalloc Vector3[15];
        for (var i = 0; i <= 9; i++)
        {
            var z = -deep / 2 + 0.1f + i * (deep - 0.2f) / 9;
            // Fifteen points on half an ellipse, from the left foot to the right. Taking 0.12 off
            // both radii keeps the hoop inside the skin, and 0.9 is the height at which the vault
            // springs from the low walls.
            for (var k = 0; k < 15; k++) { var (sin, cos) = MathF.SinCos(k * MathF.PI / 14); hoop[k] = new(-cos * (wide / 2 - 0.12f), 0.9f + (rise - 0.12f) * sin, z); }
            s.Tube(hoop, 0.09f, 4);
        }
        // Seven rods along the bare back part, at eighths of the arch. The feet, k 0 and 8, are
        // left out.
        for (var k = 1; k < 8; k++)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.PI / 8);
            s.Rod(new(-cos * 8.9f, 0.9f + 7.1f * sin, 2), new(-cos * 8.9f, 0.9f + 7.1f * sin, deep / 2), 0.05f, 4);
        }
        // The front: skin around a gate on a rail, a band of small panes above
        using (s.At(0, 0, -deep / 2 + 0.15f))
        {
            s.Skin = green.Darker(0.05f);
            for (var i = 0; i < 16; i++)
            {
                // Sixteen strips, with a and b as shares of half the width from −1 to 1; the 9 is
                // that half width and must change with it.
                float a = -1 + i / 8f, b = a + 1 / 8f, x0 = a * 9, x1 = b * 9;
                // Height of the arch at share t: 8.1 in the middle and 0.9 at the edge. The
                // maximum with zero keeps a rounding slip past 1 from giving the root of a
                // negative number.
                float Top(float t) => 0.9f + rise * MathF.Sqrt(MathF.Max(0, 1 - t * t));
                // The ten strips whose middle lies within 0.63 start at 4.7 and leave the gate
                // open, from x −5.6 to 5.6. The others go down to the ground.
                var low = MathF.Abs((a + b) / 2) < 0.63f ? 4.7f : 0;
                if (MathF.Min(Top(a), Top(b)) <= low) { if (low > 0) continue; }
                s.Panel(new(x0, low, 0), new(x1, low, 0), new(x1, Top(b), 0), new(x0, Top(a), 0), -Vector3.UnitZ);
            }
            s.Skin = Ruined.Glass;
            s.Box(0, 5.4f, -0.04f, 9, 0.8f, 0.04f, Faces.Front, 0);
            s.Skin = Ruined.Painted("#c9a24c");
            for (var i = 0; i <= 9; i++) Openings.Bar(s, -4.5f + i, 5, -4.5f + i, 5.8f, -0.07f, 0.08f);
            s.Skin = Ruined.Iron();
            s.Beam(new(-8.9f, 4.75f, -0.2f), new(8.9f, 4.75f, -0.2f), 0.16f, 0.2f);
            // The leaves hang from the rail: the origin is at their top edge, so a lean swings the
            // foot and not the head. They are 3.7 wide, which leaves an opening from x 0.35 to
            // 5.05.
            foreach (var (x, lean) in ((float, float)[])[(-5.6f, 0), (-1.5f, 7), (6.9f, 0)])
                using (s.At(x, 4.65f, -0.28f, new(lean, 0, lean / 3)))
                {
                    s.Skin = green.Darker(0.16f);
                    s.Box(0, -2.3f, 0, 3.7f, 4.6f, 0.1f, Faces.None, 0);
                    s.Skin = Ruined.Painted("#c9a24c");
                    foreach (var side in (ReadOnlySpan<float>)[-1.8f, 1.8f]) s.Box(side, -2.3f, -0.06f, 0.14f, 4.6f, 0.05f, Faces.Front, 0);
                    s.Beam(new(-1.75f, -4.5f, -0.07f), new(1.75f, -0.1f, -0.07f), 0.05f, 0.12f);
                }
            s.Skin = Ruined.Iron();
            using (s.At(0, 8.1f, 0.2f)) { s.Rod(default, new(0, 0.9f, 0), 0.04f, 4); using (s.At(0, 0.9f, -0.3f, new(80, 0, 0))) s.Hoop(0.26f, 0, 0.03f, 10, 3); }
        }
        // A wing without its aeroplane, on trestles
        s.Skin = Ruined.Painted("#b9bcb0");
        using (s.At(3, 1.1f, 3, new(0, 25, 3)))
            s.Surface(6, 4, static (u, v) => { var (sin, cos) = MathF.SinCos(u * MathF.Tau); return new((v - 0.5f) * 7, 0.16f * sin * (1 - 0.5f * v), cos * 0.9f * (1 - 0.45f * v)); }, true);
        s.Skin = Ruined.Wood();
        foreach (var x in (ReadOnlySpan<float>)[1, 5])
            foreach (var z in (ReadOnlySpan<float>)[-0.6f, 0.6f]) s.Rod(new(x + z, 0, 3 - x * 0.3f + 1), new(x, 1.05f, 3 - x * 0.3f + 1), 0.05f, 4);
        s.Skin = sand;
        // Sand that rises with the square of v from nothing at z 1 to 1.1 at the most at the back.
        // The wave factor stays between 0.2 and 1, so the surface doesn't dip below the ground.
        s.Surface(8, 5, static (u, v) => new(-8.7f + u * 17.4f, 1.1f * v * v * (0.6f + 0.4f * MathF.Sin(u * 7)), 1 + v * 7.8f), true);
    }
}
