/*
 * Builds the towers, turrets and statue on a Sculpture, found by id through the table. Basket and
 * Cabin stand on Legs, and these two and Lattice are climbed by Ladder; the turrets and the statue
 * are stacked up from the ground mostly out of turned profiles. Square and round pieces are made
 * by building one side towards −z and repeating it under Turned, with the loop's index picking the
 * side that is damaged or left open. Skin carries over from one shape to the next, and Legs and
 * Ladder use whatever their caller has set.
 */
namespace Reedhaven.Workshop;

/// <summary>What looks over the camps: towers, turrets of pipes and sheet iron, and one statue.</summary>
static class Lookouts
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("td.TD_Tower_01",           Basket),
        ("td.TD_Tower_02",           Cabin),
        ("td.TD_Tower_03",           Lattice),
        ("td.TD_Turret_Bastion_Lv.1", Ring),
        ("td.TD_Turret_Bastion_Lv.3", Plated),
        ("td.Turret_Bastion_Lv.5",   Drum),
        ("td.TD_Statue_01",          Statue),
    ];

    /// <summary>Four splayed legs with a cross on each side.</summary>
    static void Legs(Sculpture s, float foot, float head, float high, int crosses, float thick)
    {
        // foot and head are half widths, so Legs(1.35, 0.95, 4.6) stands 2.7 m wide at the ground
        // and 1.9 m wide at the top.
        foreach (var x in (ReadOnlySpan<float>)[1, -1])
            foreach (var z in (ReadOnlySpan<float>)[1, -1])
                s.Beam(new(x * foot, 0, z * foot), new(x * head, high, z * head), thick, thick, Vector3.UnitZ, Faces.Ends);
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
                for (var i = 0; i < crosses; i++)
                {
                    // a and b are the half widths at the lower and upper end of a cross, so the
                    // braces follow the splay. For Basket's first cross they are 1.35 and about
                    // 1.22, between heights 0.1 and 1.53. The cast is needed, as i / crosses in
                    // whole numbers would be 0.
                    float a = Maths.Lerp(foot, head, (float)i / crosses), b = Maths.Lerp(foot, head, (i + 1f) / crosses),
                        y0 = high * i / crosses + 0.1f, y1 = high * (i + 1) / crosses;
                    s.Beam(new(-a, y0, -a), new(b, y1, -b), thick * 0.5f, thick * 0.4f, default, Faces.Ends);
                    // The lowest cross on side 1 lacks its second brace, on whatever tower uses
                    // these legs.
                    if (k != 1 || i != 0) s.Beam(new(a, y0, -a), new(-b, y1, -b), thick * 0.5f, thick * 0.4f, default, Faces.Ends);
                }
    }

    static void Ladder(Sculpture s, float x, float z0, float z1, float from, float to, params ReadOnlySpan<int> gone)
    {
        foreach (var side in (ReadOnlySpan<float>)[-0.2f, 0.2f]) s.Beam(new(x + side, from, z0), new(x + side, to, z1), 0.05f, 0.05f, Vector3.UnitZ, Faces.Ends);
        // Rungs are at least 0.32 apart, the count being rounded down: 4.9 m gives 15 steps and
        // rungs 1 to 14. The numbers in gone are these, counted from the bottom; one out of range
        // does nothing. Under 0.64 m there are no rungs.
        var n = (int)((to - from) / 0.32f);
        for (var i = 1; i < n; i++) if (!gone.Contains(i)) { var t = (float)i / n; s.Box(x, Maths.Lerp(from, to, t), Maths.Lerp(z0, z1, t), 0.4f, 0.04f, 0.04f, Faces.Ends, 0); }
    }

    static void Basket(Sculpture s)
    {
        s.Skin = Ruined.Wood("#7d6a50");
        Legs(s, 1.35f, 0.95f, 4.6f, 3, 0.17f);
        s.Boards(0, 4.65f, 0, 2.5f, 0.07f, 2.5f, 7);
        // The posts towards −z end at 6.75, the two behind at 6.4.
        foreach (var x in (ReadOnlySpan<float>)[1, -1]) foreach (var z in (ReadOnlySpan<float>)[1, -1]) s.Block(x * 1.15f, 4.6f, z * 1.15f, 0.12f, z < 0 ? 2.15f : 1.8f, 0.12f);
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
                for (var i = 0; i < 4; i++)
                {
                    // Side 2 is the one turned to +z; it stays empty for the door that is put
                    // there below.
                    if (k == 2) continue;
                    s.Skin = Ruined.Wood(s.Chance() < 0.5f ? "#8a7458" : "#9a8a70");
                    // Boards 0.2 high are set 0.24 apart, and the small tilt moves their ends by
                    // up to 0.025.
                    using (s.At(0, 4.84f + 0.24f * i, -1.2f, new(0, 0, s.Chance(-1.2f, 1.2f)))) s.Box(0, 0, 0, 2.4f, 0.2f, 0.04f, Faces.None, 0.006f);
                }
        // One wall is a door; a bell hangs from a beam.
        s.Skin = Ruined.Painted("#7c9a7e");
        // Turned by 90 degrees the door lies on its side, so its 2.0 m become the width of the
        // wall and its 0.8 m the height.
        using (s.At(0, 5.12f, 1.22f, new(0, 0, 90)))
        {
            s.Box(0, 0, 0, 0.8f, 2.0f, 0.05f, Faces.None, 0.01f);
            foreach (var y in (ReadOnlySpan<float>)[-0.5f, 0.4f]) s.Box(0, y, 0.03f, 0.5f, 0.65f, 0.02f, Faces.Back, 0.01f);
        }
        for (var i = 0; i < 3; i++)
        {
            s.Skin = Ruined.Sheet(i == 1 ? "#8b8f8c" : "#8a6a55");
            // Sheets 1 m wide at steps of 0.95 overlap by 0.05. The middle one lies 0.02 higher,
            // and the last has slipped by 16 degrees.
            using (s.At((i - 1) * 0.95f, 6.6f + 0.02f * (i & 1), 0, new(-9, 0, i == 2 ? -16 : 0))) s.Box(0, 0, 0, 1, 0.03f, 3, Faces.None, 0);
        }
        s.Skin = Ruined.Iron("#a5865a");
        using (s.At(0, 6.05f, -1.1f)) s.Turn(10, (0.17f, 0), (0.12f, 0.06f), (0.09f, 0.2f), (0.001f, 0.24f));
        s.Skin = Ruined.Wood("#6d5b45");
        s.Box(0, 6.35f, -1.1f, 2.2f, 0.09f, 0.09f);
        Ladder(s, 0.1f, -1.55f, -1.28f, 0, 4.9f, 5, 9);
    }

    static void Cabin(Sculpture s)
    {
        s.Skin = Ruined.Wood("#75634b");
        Legs(s, 1.5f, 1.05f, 5.4f, 3, 0.18f);
        s.Boards(0, 5.45f, 0, 3.1f, 0.08f, 3.1f, 8);
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
            {
                s.Skin = Ruined.Wood("#8a7458");
                for (var i = 0; i < 3; i++) s.Box(0, 5.63f + 0.25f * i, -1.15f, 2.3f, 0.23f, 0.05f, Faces.None, 0.006f);
                // There is no post at +1.15, because the next side's post at −1.15 comes to stand
                // in that corner; adding one would double it.
                foreach (var x in (ReadOnlySpan<float>)[-1.15f, -0.4f, 0.4f]) s.Block(x, 5.5f, -1.15f, 0.09f, 1.85f, 0.09f);
                s.Skin = Ruined.Glass;
                for (var i = 0; i < 3; i++)
                    if ((i + k) % 3 != 1)
                        s.Panel(new(-1.1f + 0.74f * i, 6.3f, -1.15f), new(-0.42f + 0.76f * i, 6.3f, -1.15f), new(-0.42f + 0.76f * i, 7.2f, -1.15f),
                            new(-1.1f + 0.74f * i, 7.2f, -1.15f), -Vector3.UnitZ);
                // Shutters; those of one side have gone.
                s.Skin = Ruined.Painted("#6f8894");
                if (k != 1)
                    foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                        using (s.At(side * 1.18f, 6.3f, -1.2f, new(0, side * -28, side * 2))) s.Block(side * 0.28f, 0, 0, 0.5f, 0.88f, 0.035f);
                // The gallery's rail
                s.Skin = Ruined.Wood("#6d5b45");
                s.Box(0, 6.2f, -1.52f, 3.0f, 0.05f, 0.05f);
                // As with the wall's posts, the one at +1.5 comes from the next side.
                foreach (var x in (ReadOnlySpan<float>)[-1.5f, 0]) s.Block(x, 5.48f, -1.52f, 0.06f, 0.74f, 0.06f);
                s.Skin = Ruined.Sheet(k % 2 == 0 ? "#8a6a55" : "#7f8a86");
                // The last two corners are the same point, which makes a triangle; the four of
                // them meet at 8.4 in a pyramid.
                Hull.Flat(s, new(-1.62f, 7.32f, -1.62f), new(1.62f, 7.32f, -1.62f), new(0, 8.4f, 0), new(0, 8.4f, 0), new(0, 0.5f, -1), true);
            }
        s.Skin = Ruined.Dark;
        // A dark core behind the panes, so that one doesn't look straight through the cabin.
        s.Box(0, 6.4f, 0, 1.5f, 1.5f, 1.5f, Faces.Bottom | Faces.Top, 0);
        // A stair that turns between the legs; its lower flight is a ladder now.
        s.Skin = Ruined.Wood("#8a7458");
        Ladder(s, -0.6f, -1.75f, -1.2f, 0, 2.7f);
        s.Box(0, 2.7f, -1.05f, 2.0f, 0.06f, 0.7f);
        foreach (var z in (ReadOnlySpan<float>)[-1.2f, -0.65f]) s.Beam(new(0.6f, 2.7f, z), new(-0.9f, 5.4f, z), 0.05f, 0.16f);
        // A step rises 0.28 and goes 0.155 sideways, the same slope as the two beams, 2.7 over
        // 1.5. Change one and the steps leave their beams.
        for (var i = 0; i < 9; i++) s.Box(0.5f - 0.155f * i, 2.95f + 0.28f * i, -0.92f, 0.24f, 0.035f, 0.52f, Faces.None, 0);
        Supplies.Lantern(s, new(-1.45f, 6.75f, -1.5f));
        s.Skin = Ruined.Iron();
        // The hook ends at 7.0, straight above the lantern at 6.75.
        s.Tube([new(-1.15f, 7.1f, -1.15f), new(-1.45f, 7.1f, -1.5f), new(-1.45f, 7.0f, -1.5f)], 0.015f, 4);
    }

    static void Lattice(Sculpture s)
    {
        // Old bands of red and white
        for (var band = 0; band < 5; band++)
        {
            s.Skin = Ruined.Painted(band % 2 == 0 ? "#a3594a" : "#cfc6ae");
            // The half width shrinks from 1.0 to 0.42 over five bands of 1.62, up to 8.1. One
            // band's b is the next one's a, so the corners meet without a step.
            float a = Maths.Lerp(1.0f, 0.42f, band / 5f), b = Maths.Lerp(1.0f, 0.42f, (band + 1) / 5f), y0 = 1.62f * band, y1 = y0 + 1.62f;
            for (var k = 0; k < 4; k++)
                using (s.Turned(90 * k))
                {
                    // Only one corner is made per side; the four turns supply the rest.
                    s.Beam(new(-a, y0, -a), new(-b, y1, -b), 0.08f, 0.08f, Vector3.UnitZ, Faces.Ends);
                    s.Beam(new(-b, y1, -b), new(b, y1, -b), 0.05f, 0.05f, default, Faces.Ends);
                    // A strut has been torn out on one side.
                    if (k != 0 || band != 1) s.Beam(new(-a, y0, -a), new(b, y1, -b), 0.045f, 0.04f, default, Faces.Ends);
                    // The second diagonal stops after three bands, so the top two have single
                    // struts. On side 0 band 1 has neither of them.
                    if (band < 3 && (k != 0 || band != 1)) s.Beam(new(a, y0, -a), new(-b, y1, -b), 0.045f, 0.04f, default, Faces.Ends);
                }
        }
        s.Skin = Ruined.Iron("#6a5a4d");
        // The platform starts at 8.02, a little below the legs' top at 8.1, so they end inside it.
        s.Turn(16, (0.5f, 8.02f), (1.42f, 8.06f), (1.45f, 8.14f), (0.001f, 8.16f));
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            // Posts 3 and 4, at 108 and 144 degrees, lean out to 1.6 at the top. The rail below
            // bulges over the same stretch, so the two must be changed together.
            var out_ = i is 3 or 4 ? 1.16f : 1;
            s.Rod(new(1.38f * sin, 8.12f, 1.38f * cos), new(1.38f * sin * out_, 9.1f, 1.38f * cos * out_), 0.022f, 4);
        }
        // Twenty steps need 21 points, the last falling on the first to close the ring. The buffer
        // is made once outside the loop, as stack memory is only given back on return, and is
        // written over for the second rail.
        Span<Vector3> rail = stackalloc Vector3[21];
        foreach (var y in (ReadOnlySpan<float>)[8.6f, 9.1f])
        {
            for (var i = 0; i < 21; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 20);
                // Points 6 to 8 are 108 to 144 degrees. The bulge grows with height, 0.1 at the
                // lower rail and 0.2 at the upper, to follow the leaning posts.
                var r = 1.38f + (i is > 5 and < 9 ? 0.2f * (y - 8.1f) : 0);
                rail[i] = new(r * sin, y, r * cos);
            }
            s.Tube(rail, 0.025f, 4);
        }
        s.Skin = Ruined.Painted("#6f8894");
        using (s.At(0.55f, 8.15f, 0.5f)) s.Turn(12, (0.42f, 0), (0.44f, 0.6f), (0.43f, 1.25f), (0.38f, 1.28f), (0.001f, 1.32f));
        // Ladder in its cage
        s.Skin = Ruined.Iron("#7a6a5a");
        Ladder(s, 0, -1.25f, -0.78f, 0, 8.3f, 4, 5, 14);
        for (var i = 0; i < 5; i++)
        {
            var y = 2.6f + 1.3f * i;
            // Repeats the ladder's own slope, 0.47 over 8.3, so that the hoops stay on it: at 2.6
            // m this gives −1.10. If the Ladder call above changes, this must follow.
            var z = -1.25f + 0.47f * y / 8.3f;
            s.Tube([new(-0.22f, y, z), new(-0.3f, y, z - 0.3f), new(0, y, z - 0.45f), new(0.3f, y, z - 0.3f), new(0.22f, y, z)], 0.015f, 3);
        }
    }

    static void Ring(Sculpture s)
    {
        for (var row = 0; row < 5; row++)
            for (var i = 0; i < 12; i++)
            {
                // The pattern takes 4 or 5 together and && binds before ||, so the top row lacks
                // bags 4, 5 and 8, and the row under it only 8.
                if (row > 3 && i is 4 or 5 || row > 2 && i is 8) continue;
                // Odd rows are turned by half a bag, 15 degrees, so the joints are staggered as in
                // a wall.
                var a = 30 * (i + 0.5f * (row & 1));
                s.Skin = Ruined.Soft(s.Chance() < 0.6f ? "#a3926c" : "#96865f");
                using (s.Turned(a)) using (s.At(0, row * 0.15f, -1.1f, new(0, s.Chance(-5, 5), 0))) Sandbags.Bag(s, 0.6f);
            }
        // A pipe on the swivel of a car's axle; the seat of a tractor behind it
        s.Skin = Ruined.Iron("#5e5148");
        s.Turn(10, (0.34f, 0), (0.3f, 0.06f), (0.08f, 0.1f), (0.07f, 1.3f), (0.13f, 1.34f), (0.13f, 1.46f), (0.001f, 1.5f));
        s.Beam(new(0, 1.4f, 0), new(0, 0.85f, 0.72f), 0.08f, 0.08f);
        s.Skin = Ruined.Painted("#8e4a3c");
        using (s.At(0, 0.88f, 0.78f, new(8, 0, 0)))
            s.Surface(5, 4, static (u, v) => new(0.46f * (u - 0.5f), 0.12f * MathF.Pow(2 * u - 1, 2) + 0.2f * v * v, 0.38f * v - 0.14f), true);
        s.Skin = Ruined.Iron("#7a756a");
        s.Rod(new(0, 1.45f, 0.75f), new(0, 2.05f, -0.5f), 0.1f, 10);
        s.Rod(new(0, 1.98f, -0.36f), new(0, 2.09f, -0.58f), 0.13f, 10, true);
        s.Skin = Ruined.Soft("#a3594a");
        // A stopper in the pipe's mouth. Tipped by 62 degrees it points 28 above level, close to
        // the pipe's own climb of 0.6 over 1.25.
        using (s.At(0, 2.08f, -0.56f, new(-62, 0, 0))) s.Turn(7, (0.1f, 0), (0.11f, 0.05f), (0.05f, 0.13f), (0.001f, 0.14f));
        s.Skin = Ruined.Sheet("#8b8f8c");
        // The shields' inner edges come to about 0.13 from the middle, which leaves room for the
        // pipe of radius 0.1.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * 0.42f, 1.7f, -0.25f, new(-10, side * 14, side * -3))) s.Box(0, 0, 0, 0.6f, 1.2f, 0.03f, Faces.None, 0);
    }

    static void Plated(Sculpture s)
    {
        s.Skin = Ruined.Concrete();
        s.Turn(14, (1.62f, 0), (1.6f, 0.75f), (1.5f, 0.85f), (0.001f, 0.9f));
        // Plates of different cars around an eight-sided box
        string[] paints = ["#6f8894", "#8e4a3c", "#cbbf9f", "#66705a", "#8b8f8c", "#b08a4a", "#7a6a54", "#93a58c"];
        for (var i = 0; i < 8; i++)
        {
            // The gap at 5 × 45 = 225 degrees belongs to the plate that leans on the ring further
            // down, which has the same paint and angle.
            if (i == 5) continue;
            s.Skin = i % 3 == 1 ? Ruined.Sheet(paints[i]) : Ruined.Painted(paints[i]);
            // The front plate is only 0.95 high and ends at 1.8, below the pipe that passes over
            // it at about 2.0. The others reach 2.45, where the roof sits.
            using (s.Turned(45 * i)) using (s.At(0, 0.85f, -1.12f, new(6, 0, s.Chance(-2, 2)))) s.Block(0, 0, 0, 0.98f, i == 0 ? 0.95f : 1.6f, 0.05f, Faces.None, 0.012f);
            s.Skin = Ruined.Iron("#6a4a3a");
            // The plates lean in by 6 degrees, about 0.1 per metre, and z follows that, so the
            // upper bolts sit 0.065 further in than the lower ones.
            using (s.Turned(45 * i))
                foreach (var x in (ReadOnlySpan<float>)[-0.36f, 0.36f])
                    foreach (var y in (ReadOnlySpan<float>)[1.0f, 1.65f])
                        s.Box(x, y, -1.16f + 0.1f * (y - 0.85f), 0.07f, 0.07f, 0.05f, Faces.Front, 0.015f);
        }
        s.Skin = Ruined.Dark;
        // A dark lining, seen where the plate is missing.
        s.Turn(8, (0.95f, 0.9f), (0.85f, 2.3f));
        // One plate has come off and leans on the ring.
        s.Skin = Ruined.Painted("#b08a4a");
        using (s.Turned(225)) using (s.At(0.1f, 0, -1.72f, new(12, 0, 9))) s.Block(0, 0, 0, 0.95f, 1.35f, 0.05f, Faces.None, 0.012f);
        s.Skin = Ruined.Sheet("#7a756a");
        s.Turn(8, (1.08f, 2.44f), (1.06f, 2.5f), (0.3f, 2.72f), (0.001f, 2.74f));
        s.Skin = Ruined.Iron("#5e5148");
        using (s.At(0.3f, 2.62f, 0.25f, new(-16, 0, 10)))
        {
            s.Turn(10, (0.3f, 0), (0.3f, 0.06f), (0.001f, 0.08f));
            using (s.At(0, 0.14f, 0)) s.Hoop(0.14f, 0, 0.022f, 10, 4);
            s.Rod(new(0, 0.05f, 0), new(0, 0.15f, 0), 0.03f, 5);
        }
        s.Skin = Ruined.Iron("#7a756a");
        s.Rod(new(0, 1.95f, -0.6f), new(0, 2.1f, -1.45f), 0.12f, 10);
        s.Rod(new(0, 2.07f, -1.3f), new(0, 2.12f, -1.55f), 0.155f, 10, true);
        // A mast over the middle, its pipe an eighth below the top
        s.Rod(new(0, 2.7f, 0), new(0, 3.32f, 0), 0.05f, 6, true);
        s.Rod(new(0, 2.95f, 0.35f), new(0, 3.0f, -0.35f), 0.09f, 9, true);
        s.Skin = Ruined.Lamp("#efe6c8");
        using (s.At(0.62f, 2.05f, -0.98f, new(-80, 28, 0))) { s.Turn(10, (0.12f, -0.1f), (0.16f, 0.03f), (0.001f, 0.05f)); }
    }

    static void Drum(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#a9a294");
        // Taken before the steps are made, so that Dent below works on the vertices added since.
        // Shapes that should stay whole must come after the dent.
        var since = s.VertexCount;
        // Steps end at 0.4, 0.8 and 1.25. A top runs in to three quarters of its radius, such as
        // 2.35 to 1.76, which is under the next step's 1.95, so no hole is left. The turn of 22.5
        // degrees brings a flat side, not an edge, to the front.
        foreach (var (r, foot, high) in ((float, float, float)[])[(2.35f, 0, 0.4f), (1.95f, 0.4f, 0.4f), (1.6f, 0.8f, 0.45f)])
            using (s.Turned(22.5f)) s.Turn(8, (r, foot), (r, foot + high - 0.04f), (r - 0.04f, foot + high), (r * 0.75f, foot + high));
        // Knocks the corner of the lowest steps inwards and down.
        s.Dent(since, new(1.8f, 0.4f, -1.4f), 0.6f, new(-0.15f, -0.25f, 0.12f));
        using (s.Turned(22.5f))
        {
            s.Skin = Ruined.Sheet("#7f8a86");
            s.Turn(8, (1.45f, 1.22f), (1.42f, 3.0f), (1.3f, 3.12f));
            s.Skin = Ruined.Iron("#5e5148");
            foreach (var y in (ReadOnlySpan<float>)[1.4f, 2.1f, 2.85f]) s.Turn(8, (1.49f, y), (1.49f, y + 0.1f), (1.44f, y + 0.1f));
            s.Skin = Ruined.Painted("#66705a");
            s.Turn(8, (1.3f, 3.1f), (1.1f, 3.35f), (0.4f, 3.42f), (0.001f, 3.42f));
        }
        // Two pipes, greased dark, and the lamp above them
        s.Skin = Ruined.Iron("#4b463f");
        s.Box(0, 3.75f, 0.05f, 0.9f, 0.55f, 0.9f, Faces.None, 0.06f);
        foreach (var x in (ReadOnlySpan<float>)[-0.24f, 0.24f])
        {
            s.Rod(new(x, 3.92f, 0.2f), new(x, 4.02f, -1.0f), 0.1f, 10);
            s.Rod(new(x, 4.0f, -0.85f), new(x, 4.03f, -1.1f), 0.13f, 10, true);
        }
        s.Skin = Ruined.Lamp("#efe6c8");
        using (s.At(0, 4.32f, -0.1f, new(-86, 0, 0))) s.Turn(12, (0.12f, -0.25f), (0.2f, 0.02f), (0.001f, 0.05f));
        s.Skin = Ruined.Iron("#7a756a");
        s.Rod(new(0, 4.0f, 0.1f), new(0, 4.62f, 0.1f), 0.03f, 5, true);
        // Motor with its belt, stair irons, a slit
        s.Skin = Ruined.Painted("#8e4a3c");
        using (s.At(1.3f, 3.5f, 0.9f, new(0, 20, 90))) s.Turn(10, (0.001f, -0.25f), (0.2f, -0.24f), (0.2f, 0.2f), (0.12f, 0.24f), (0.001f, 0.25f));
        s.Skin = Ruined.Rubber;
        // The first point is repeated at the end to close the belt.
        s.Tube([new(1.05f, 3.6f, 0.75f), new(0.6f, 3.9f, 0.4f), new(0.5f, 3.75f, 0.3f), new(1.0f, 3.4f, 0.7f), new(1.05f, 3.6f, 0.75f)], 0.025f, 4);
        s.Skin = Ruined.Iron("#6a4a3a");
        for (var i = 0; i < 6; i++)
            s.Tube([new(-0.2f, 1.4f + 0.28f * i, -1.32f), new(-0.18f, 1.4f + 0.28f * i, -1.44f), new(0.18f, 1.4f + 0.28f * i, -1.44f), new(0.2f, 1.4f + 0.28f * i, -1.32f)], 0.02f, 4);
        s.Skin = Ruined.Dark;
        // Steps of two give 45, 135, 225 and 315 degrees, so the front stays free for the irons.
        for (var i = 0; i < 8; i += 2) using (s.Turned(45 * i + 45)) s.Box(0, 2.5f, -1.33f, 0.7f, 0.14f, 0.06f, Faces.Front, 0);
    }

    static void Statue(Sculpture s)
    {
        s.Skin = Ruined.Concrete("#a9a294");
        // The blocks are stacked by hand: 0.22, 0.42, 1.92 and then 2.08, where the figure is
        // placed. A change to one height moves the rest.
        s.Block(0, 0, 0, 2.1f, 0.22f, 2.1f, Faces.Bottom, 0.03f);
        s.Block(0, 0.22f, 0, 1.6f, 0.2f, 1.6f, Faces.Bottom, 0.03f);
        s.Block(0, 0.42f, 0, 1.1f, 1.5f, 1.1f, Faces.Bottom, 0.03f);
        s.Block(0, 1.92f, 0, 1.3f, 0.16f, 1.3f, Faces.None, 0.04f);
        // The stone's face is at −0.55; the paint lies 0.005 before it. The second sign is set
        // lower, as if it had slipped.
        Letters.Write(s, "春", -0.3f, 1.25f, -0.555f, 0.42f, "#b5a468");
        Letters.Write(s, "天", 0.26f, 1.17f, -0.555f, 0.42f, "#9a8c5a");
        // A dress in broad folds, arms raised, and the dove that leaves them
        s.Skin = Ruined.Concrete("#c0b9a8");
        using (s.At(0, 2.08f, 0))
        {
            s.Surface(24, 9, static (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
                // The radius goes from 0.46 at the hem to 0.17 at the waist, 0.25 at the shoulders
                // and 0.07 at the neck. Neighbouring stretches share their end values, so there is
                // no step at v = 0.55 or 0.85.
                var r = v < 0.55f ? Maths.Lerp(0.46f, 0.17f, MathF.Pow(v / 0.55f, 0.7f)) : v < 0.85f ? Maths.Lerp(0.17f, 0.25f, (v - 0.55f) / 0.3f)
                    : Maths.Lerp(0.25f, 0.07f, (v - 0.85f) / 0.15f);
                // Seven whole folds, so the seam at u = 0 and 1 closes. They fade out at v = 0.6,
                // just above the waist.
                r *= 1 + 0.12f * MathF.Sin(u * MathF.Tau * 7) * MathF.Max(0, 0.6f - v);
                // The wind is in it.
                return new(r * cos, 1.95f * v, r * sin * 0.78f + 0.12f * MathF.Pow(1 - v, 2));
            });
            s.Turn(9, (0.07f, 1.93f), (0.065f, 2.02f));
            using (s.At(0, 2.16f, -0.02f, new(-12, 0, 0)))
            {
                s.Turn(12, (0.001f, -0.17f), (0.08f, -0.14f), (0.125f, -0.02f), (0.12f, 0.08f), (0.07f, 0.15f), (0.001f, 0.17f));
                s.Skin = Ruined.Concrete("#a9a08c");
                // The hair is a wider shell set back by 0.05, which leaves the face free.
                using (s.At(0, 0.03f, 0.05f, new(20, 0, 0))) s.Turn(10, (0.12f, -0.1f), (0.145f, 0), (0.12f, 0.12f), (0.001f, 0.17f));
            }
            s.Skin = Ruined.Concrete("#c0b9a8");
            // Starts inside the shoulder and thins from 0.068 to 0.04. The other arm is not an
            // exact mirror, but both end just under the dove.
            s.Tube([new(-0.2f, 1.72f, 0), new(-0.42f, 1.98f, -0.12f), new(-0.2f, 2.5f, -0.28f), new(-0.12f, 2.65f, -0.3f)], 0.062f, 7, static t => 1.1f - 0.45f * t);
            s.Tube([new(0.2f, 1.72f, 0), new(0.44f, 2.0f, -0.1f), new(0.24f, 2.52f, -0.28f), new(0.12f, 2.67f, -0.3f)], 0.062f, 7, static t => 1.1f - 0.45f * t);
            using (s.At(0, 2.86f, -0.32f, new(-28, 0, 0)))
            {
                // Thickness along the body from tail to beak. The test for 0.95 must come before
                // that for 0.75, or the beak would be as thick as the head.
                s.Tube([new(0, 0, 0.26f), new(0, 0, 0.1f), new(0, 0.02f, -0.08f), new(0, 0.07f, -0.2f), new(0, 0.07f, -0.27f)], 0.08f, 8,
                    static t => t < 0.1f ? 0.5f : t > 0.95f ? 0.15f : t > 0.75f ? 0.6f : 1);
                // The wing goes 0.5 m out, and its depth halves from 0.26 to 0.13 at the tip.
                s.Surface(3, 3, static (u, v) => new(0.05f + 0.5f * u, 0.04f + 0.32f * u, 0.16f - 0.26f * v * (1 - 0.5f * u)), true);
                // Of the other wing only the iron is left.
                s.Skin = Ruined.Iron("#6a4a3a");
                s.Tube([new(-0.04f, 0.04f, 0), new(-0.22f, 0.16f, 0.02f), new(-0.4f, 0.26f, 0.06f)], 0.014f, 4);
            }
        }
        // A dry wreath of tin
        s.Skin = Ruined.Painted("#6f7a50");
        // Leans against the plinth, with its lower edge about on the step at 0.42.
        using (s.At(0.15f, 0.72f, -0.68f, new(-72, 0, 0)))
        {
            s.Hoop(0.26f, 0, 0.06f, 14, 5);
            s.Skin = Ruined.Painted("#a3594a");
            for (var i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                // Six flowers 60 degrees apart on the hoop's own radius, set slightly into its
                // thickness so they don't float.
                using (s.At(0.26f * sin, 0.05f, 0.26f * cos)) s.Turn(6, (0.055f, 0), (0.03f, 0.03f), (0.001f, 0.02f));
            }
        }
    }
}
