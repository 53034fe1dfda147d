/*
 * Models heaps of rubbish, rubble and broken ground from simple shapes, drawn into the Sculpture
 * that a builder is handed. The table pairs an id with its builder, and several builders share
 * Bag, Mound and Rubble or borrow tyres, tins and bottles from other classes. The state they share
 * sits in the Sculpture: Skin holds for shapes drawn after it until it is set again, and At or In
 * opens a frame that lasts until disposed. The order of lines within a builder therefore matters.
 * Variety comes partly from Chance and partly from arithmetic on the loop index.
 */
namespace Reedhaven.Workshop;

/// <summary>Things in heaps: a mound below, and above it what one still recognises.</summary>
static class Heaps
{
    /// <summary>
    /// Two craters need a lambda because one method serves both, told apart by radius, height,
    /// number of blocks and shape number. The named builders already fit the delegate.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.trash-bags",          FiveBags),
        ("apoc.bricks-scatter",      Bricks),
        ("apoc.rubble-mound-low",    LowRubble),
        ("apoc.rubble-pile-medium",  RubblePile),
        ("apoc.junk-pile",           Junk),
        ("fab.SM_Rubbish_01",        Spill),
        ("fab.SM_Rubbish_03",        Suitcase),
        ("td.TD_Trash_01",           Raft),
        ("td.TD_Trash_02",           Television),
        ("td.TD_Trash_03",           Pram),
        ("td.TD_Trash_04",           BottlesAndPapers),
        ("td.TD_Trash_05",           TornBag),
        ("td.TD_Bomb_Crater_01",     s => Crater(s, 1.9f, 0.45f, 9, 1)),
        ("td.TD_Bomb_Crater_02",     s => Crater(s, 1.42f, 0.34f, 5, 2)),
        ("td.TD_Bomb_Crater_03",     PotHole),
    ];

    /// <summary>A full bag tied at its neck, folds running to the knot.</summary>
    public static void Bag(Sculpture s, float radius, string colour)
    {
        // Drawn once, outside the lambda, so that each point of the skin shares one phase. A draw
        // per point would tear the folds apart.
        var seed = s.Chance(0, 9);
        s.Skin = Ruined.Plastic(colour);
        // The outline runs upwards with v. The foot starts at about two thirds of the full width
        // (sin(0.16π) to the power 0.55 is 0.67), the belly swells and narrows until 0.82, the
        // neck stays at 0.12 until 0.9, and the top flares again. The absolute sine peaks twice in
        // a turn, which gives the two ears.
        s.Surface(11, 7, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
            // Pressed flat at its foot, two ears above the knot
            var w = v < 0.82f ? MathF.Pow(MathF.Sin(MathF.PI * MathF.Min(1, 0.16f + 0.98f * v)), 0.55f) : v < 0.9f ? 0.12f : 0.2f + 0.18f * MathF.Abs(MathF.Sin(u * MathF.Tau));
            // Five folds go round the bag. Their depth grows with 0.4 + v, so they are faint at
            // the foot and strongest near the knot.
            w *= radius * (1 + 0.09f * MathF.Sin(u * MathF.Tau * 5 + seed) * (0.4f + v));
            return new(cos * w * 1.1f, radius * 1.5f * v, sin * w);
        });
    }

    /// <summary>
    /// Lays bags out in a spiral from the centre. With a count of zero nothing is drawn, and the
    /// given colour does not reach every third bag, which is pale.
    /// </summary>
    public static void Bags(Sculpture s, Vector3 at, int count, float spread, string colour = "#34342f")
    {
        for (var i = 0; i < count; i++)
        {
            // A step of 2.4 radians is close to the golden angle, so successive bags do not line
            // up in spokes. The square root of i / count spreads them evenly by area: of five bags
            // the first lies at the centre and the last at 0.89 of the spread.
            var a = i * 2.4f;
            using (s.At(at.X + spread * MathF.Cos(a) * MathF.Sqrt(i / (float)count), at.Y, at.Z + spread * MathF.Sin(a) * MathF.Sqrt(i / (float)count), new(s.Chance(-12, 12), s.Chance(0, 360), s.Chance(-12, 12))))
                Bag(s, s.Chance(0.2f, 0.29f), i % 3 == 2 ? "#8a887c" : colour);
        }
    }

    /// <summary>Earth or sand that lies against something.</summary>
    public static void Mound(Sculpture s, float wide, float deep, float high, string colour)
    {
        var seed = s.Chance(0, 9);
        s.Skin = Ruined.Felt(colour);
        // The wider mound gets 22 steps round its edge and a small one 12, since the waves in the
        // outline need more points as the edge grows.
        s.Surface(wide > 0.5f ? 22 : 12, 4, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
            // Here v runs from the foot to the top. Whole multiples of a turn (3 and 5) make the
            // outline meet itself at u = 0 and 1. The foot can bulge to 1.22 times the given
            // width, so leave room round a mound.
            var r = (1 - v) * (1 + 0.14f * MathF.Sin(u * MathF.Tau * 3 + seed) + 0.08f * MathF.Sin(u * MathF.Tau * 5 - seed));
            // The unevenness in height is multiplied by 1 - v, so it dies out at the top. There r
            // is zero and the points of the last row meet at exactly the given height.
            return new(wide * r * cos, high * Maths.SmoothStep(0, 1, v) * (1 + 0.1f * MathF.Sin(u * MathF.Tau * 2 + seed) * (1 - v)), deep * r * sin);
        });
    }

    /// <summary>Broken stones in a heap.</summary>
    public static void Rubble(Sculpture s, Vector3 at, float spread, int count, string colour = "#8d8375", float high = 0.35f)
    {
        // The spread must be greater than zero, because both size and height divide by it.
        for (var i = 0; i < count; i++)
        {
            // The tests run in order, so brick wins over plaster: stones 1 and 8 are plaster, but
            // 15 is brick although 15 % 7 is also 1. The given colour only reaches the stones that
            // are left.
            s.Skin = i % 3 == 0 ? Ruined.Brick("#80503c") : i % 7 == 1 ? Ruined.Plaster("#c0b08e") : Ruined.Concrete(colour);
            // The square root makes the stones even by area. Without it they would crowd at the
            // centre.
            var r = spread * MathF.Sqrt(s.Chance());
            var a = s.Chance(0, 6.28f);
            // Small pieces roll to the foot.
            var size = s.Chance(0.14f, 0.36f) * (1.1f - 0.5f * r / spread);
            // Stones follow a cone: the full height at the centre, none at the edge, plus a
            // quarter of their own size so that they sit partly sunk. Callers with a mound below
            // keep this height a little under the mound's.
            using (s.At(at.X + r * MathF.Cos(a), at.Y + size * 0.25f + high * (1 - r / spread), at.Z + r * MathF.Sin(a), new(s.Chance(-40, 40), s.Chance(0, 360), s.Chance(-40, 40))))
                s.Box(0, 0, 0, size * 1.4f, size * 0.7f, size, Faces.None, size * 0.16f);
        }
    }

    static void FiveBags(Sculpture s)
    {
        // The middle angle comes from the position, 70 times x, so bags left and right of the
        // centre turn opposite ways: -22 degrees at x = -0.32 and 27 at 0.38.
        foreach (var (x, z, r, turn, colour) in ((float, float, float, float, string)[])
            [(-0.32f, 0.12f, 0.27f, 8, "#2f2f2b"), (0.14f, 0.2f, 0.29f, -6, "#37372f"), (-0.08f, -0.22f, 0.24f, 14, "#c9c6b8"),
                (0.38f, -0.12f, 0.22f, -15, "#32322e"), (-0.4f, -0.28f, 0.17f, 50, "#3d3b33")])
            using (s.At(x, 0, z, new(turn, 70 * x, turn * 0.8f))) Bag(s, r, colour);
        // The front one is slit.
        s.Skin = Ruined.Soft("#d3cdbb");
        using (s.At(-0.1f, 0.17f, -0.45f, new(30, 12, 20))) s.Box(0, 0, 0, 0.14f, 0.02f, 0.1f, Faces.None, 0.004f);
        s.Skin = Ruined.Soft("#b5683c");
        // Turn spins pairs of radius and height about the upright axis. Ending at a radius of
        // 0.001 closes the top to a point.
        using (s.At(0.0f, 0.02f, -0.48f)) s.Turn(6, (0.03f, 0), (0.05f, 0.02f), (0.001f, 0.04f));
    }

    /// <summary>
    /// Sets its own skin and leaves it set, so a caller must choose a skin again before drawing
    /// anything other than bricks. A half brick is 0.13 long instead of 0.24, with the same
    /// section.
    /// </summary>
    static void Brick(Sculpture s, float x, float y, float z, Vector3 turn, bool half = false)
    {
        s.Skin = Ruined.Brick(s.Chance() < 0.3f ? "#a3735c" : "#87503c");
        using (s.At(x, y, z, turn)) s.Block(0, 0, 0, half ? 0.13f : 0.24f, 0.065f, 0.115f, Faces.Bottom, 0.006f);
    }

    static void Bricks(Sculpture s)
    {
        for (var i = 0; i < 22; i++)
        {
            // The same spiral as for the bags, but with half a step added, so that no brick lies
            // exactly at the centre. The radii run from 0.11 to 0.73.
            var (r, a) = (0.74f * MathF.Sqrt((i + 0.5f) / 22), i * 2.4f);
            // Bricks 3, 10 and 17 stand on edge. Tipped by 90 degrees, their depth of 0.115 stands
            // upright about its middle, so a height of 0.05 sinks them slightly. Every fourth
            // brick goes down by 0.035, more than half of its 0.065.
            var onEdge = i % 7 == 3;
            Brick(s, r * MathF.Cos(a), onEdge ? 0.05f : i % 4 == 0 ? -0.035f : 0, r * MathF.Sin(a) * 0.88f,
                new(onEdge ? 90 : s.Chance(-5, 5), s.Chance(0, 180), s.Chance(-7, 7)), i % 5 == 1);
        }
        // Three still joined by mortar
        using (s.At(0.05f, 0, 0.05f, new(3, 30, 6)))
        {
            // The mortar must be drawn before the bricks, since Brick changes the skin. Its layer
            // reaches from 0.058 to 0.072, which fills the gap between the lower bricks' tops at
            // 0.065 and the upper one at 0.07. The upper brick bridges the joint between the two
            // below.
            s.Skin = Ruined.Plaster("#c9c0aa");
            s.Box(0.02f, 0.065f, 0, 0.3f, 0.014f, 0.11f, Faces.None, 0);
            Brick(s, -0.06f, 0, 0, default);
            Brick(s, 0.14f, 0, 0, default, true);
            Brick(s, 0.03f, 0.07f, 0, default);
        }
    }

    static void LowRubble(Sculpture s)
    {
        Mound(s, 1.3f, 1.1f, 0.26f, "#9a8a70");
        // The stones' cone is 0.2 high against the mound's 0.26, so they lie bedded in the earth
        // instead of floating over it.
        Rubble(s, default, 1.2f, 26, high: 0.2f);
        // The lintel with its iron ends, and a lump of three courses
        s.Skin = Ruined.Concrete("#b0a897");
        using (s.At(-0.1f, 0.3f, -0.15f, new(6, 24, 5)))
        {
            s.Box(0, 0, 0, 1.6f, 0.17f, 0.2f, Faces.None, 0.02f);
            s.Skin = Ruined.Iron("#6a4a3a");
            // Each iron starts at 0.765, inside the lintel's half length of 0.8, and ends at 0.9.
            // That leaves a tenth showing and no gap at the concrete.
            foreach (var x in (ReadOnlySpan<float>)[-0.9f, 0.9f]) s.Rod(new(x * 0.85f, 0, 0.04f), new(x, 0.05f, 0.06f), 0.016f, 4);
        }
        s.Skin = Ruined.Brick();
        using (s.At(0.55f, 0.3f, 0.4f, new(14, -30, 18))) s.Box(0, 0, 0, 0.5f, 0.22f, 0.24f, Faces.None, 0.02f);
        using (s.At(-0.8f, 0.05f, 0.6f)) Scrub.Tuft(s, 9, 0.35f, 0.3f, "#b8a26a");
    }

    static void RubblePile(Sculpture s)
    {
        Mound(s, 1.15f, 1.15f, 0.7f, "#8f8270");
        Rubble(s, default, 1.12f, 34, high: 0.62f);
        // A slab stands up in the middle, the corner of a papered wall beside it.
        s.Skin = Ruined.Concrete("#b0a897");
        // The slab's middle lies near the top of the mound, so about half of its 0.95 is buried
        // and it seems to stand by itself.
        using (s.At(0.1f, 0.62f, 0.15f, new(24, 35, 12))) s.Box(0, 0.05f, 0, 0.85f, 0.95f, 0.12f, Faces.None, 0.03f);
        using (s.At(-0.5f, 0.42f, -0.35f, new(-15, 15, -10)))
        {
            s.Skin = Ruined.Brick();
            s.Box(0, 0, 0, 0.6f, 0.5f, 0.14f, Faces.None, 0.02f);
            s.Skin = Ruined.Plaster("#a9b59c");
            // The brick's face lies at -0.07, and the plaster reaches from -0.068 to -0.08. It
            // bites into the brick by a hair, so no gap shows, and it is smaller than the wall, so
            // brick is seen round its edge.
            s.Box(0.03f, 0.02f, -0.074f, 0.5f, 0.4f, 0.012f, Faces.Front, 0.004f);
        }
        s.Skin = Ruined.Wood("#8a7458");
        using (s.At(0.65f, 0.35f, -0.45f, new(-38, -20, 24)))
        {
            // Two uprights and three crosspieces. The crosspieces end in the middle of the
            // uprights and are slightly thinner (0.045 against 0.05), so their faces do not fall
            // together at the joints.
            foreach (var x in (ReadOnlySpan<float>)[-0.28f, 0.28f]) s.Box(x, 0, 0, 0.06f, 0.75f, 0.05f);
            foreach (var y in (ReadOnlySpan<float>)[-0.36f, 0, 0.36f]) s.Box(0, y, 0, 0.56f, 0.05f, 0.045f);
        }
        s.Skin = Ruined.Iron("#6a4a3a");
        // The rods start at 0.5, under the mound's top, so their cut ends stay hidden near the
        // middle. The sign of the last number picks the way they bend: the third goes from x = 0
        // through -0.15 to -0.5.
        foreach (var (x, z, far) in ((float, float, float)[])[(-0.1f, 0.2f, 0.4f), (0.25f, 0.05f, 0.55f), (0, -0.1f, -0.5f)])
            s.Tube([new(x, 0.5f, z), new(x + far * 0.3f, 1.0f, z), new(x + far, 1.08f, z - 0.15f)], 0.018f, 4);
    }

    static void Junk(Sculpture s)
    {
        Mound(s, 1.15f, 0.95f, 0.42f, "#8a7a62");
        Rubble(s, default, 1.05f, 9, "#7e776c");
        using (s.At(0.45f, 0.35f, 0.25f, new(20, 40, 68))) Tyres.Tyre(s, 0.33f, 0.2f, false);
        using (s.At(-0.75f, 0.24f, -0.15f, new(0, 30, 74))) Drums.Drum(s, "#8e4a3c");
        // Head of a bed, half a bicycle, a wash basin
        s.Skin = Ruined.Painted("#cfc6ae");
        using (s.At(-0.1f, 0.3f, 0.42f, new(22, 12, 8)))
        {
            s.Tube([new(-0.55f, -0.2f, 0), new(-0.55f, 0.55f, 0), new(-0.4f, 0.72f, 0), new(0.4f, 0.72f, 0), new(0.55f, 0.55f, 0), new(0.55f, -0.2f, 0)], 0.022f, 5);
            // The bars stand within the straight part of the top rail, which runs from -0.4 to 0.4
            // at a height of 0.72, so their ends meet it. The fourth stops at 0.5 and is the
            // broken one.
            for (var i = 0; i < 5; i++) s.Rod(new(-0.36f + 0.18f * i, 0.05f, 0), new(-0.36f + 0.18f * i, i == 3 ? 0.5f : 0.72f, 0), 0.012f, 4);
            s.Rod(new(-0.55f, 0.08f, 0), new(0.55f, 0.08f, 0), 0.018f, 5);
        }
        s.Skin = Ruined.Iron("#7a5a4a");
        using (s.At(0.55f, 0.55f, -0.42f, new(66, 25, 0)))
        {
            s.Hoop(0.3f, 0, 0.015f, 14, 4);
            // The spokes start 0.02 above the plane of the rim and end on it, with the same radius
            // of 0.3 as the hoop. Change both together.
            for (var i = 0; i < 6; i++) { var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6); s.Rod(new(0, 0.02f, 0), new(0.3f * sin, 0, 0.3f * cos), 0.008f, 3); }
            s.Tube([new(0, 0.02f, 0), new(0.05f, 0.03f, 0.55f), new(-0.35f, 0.04f, 0.5f)], 0.018f, 5);
        }
        s.Skin = Ruined.Painted("#d8d3c2");
        // The profile goes up the outside, over the rim at 0.27 and back down the inside to the
        // axis, so the basin has a real thickness.
        using (s.At(0.05f, 0.3f, -0.65f, new(-35, 20, 10))) s.Turn(12, (0.12f, -0.1f), (0.24f, 0.02f), (0.27f, 0.03f), (0.23f, 0.02f), (0.1f, -0.07f), (0.001f, -0.08f));
        s.Skin = Ruined.Sheet("#8a6a55");
        using (s.At(-0.15f, 0.55f, -0.2f, new(24, 20, 12))) s.Box(0, 0, 0, 0.9f, 0.025f, 0.6f, Faces.None, 0);
    }

    static void Spill(Sculpture s)
    {
        Mound(s, 0.85f, 0.68f, 0.14f, "#8a7d66");
        foreach (var (x, z, r, turn) in ((float, float, float, float)[])[(-0.4f, 0.15f, 0.24f, 14), (0.1f, 0.25f, 0.2f, -20)])
            using (s.At(x, 0.02f, z, new(turn, 40, turn))) Bag(s, r, x < 0 ? "#2f2f2b" : "#8a887c");
        using (s.At(0.45f, 0.06f, 0.1f, new(8, 30, -10))) Cartons.Open(s, 0.36f, 0.24f, 0.3f, new(-20, -60, 0, -30));
        // The leg of a chair stands up.
        s.Skin = Ruined.Wood("#75634b");
        s.Beam(new(0.02f, 0.05f, -0.2f), new(0.12f, 0.46f, -0.12f), 0.04f, 0.04f);
        s.Beam(new(-0.25f, 0.1f, -0.15f), new(0.25f, 0.16f, -0.28f), 0.05f, 0.04f);
        for (var i = 0; i < 5; i++) using (s.At(-0.55f + 0.2f * i, 0.04f, -0.45f - 0.08f * (i % 2), new(0, 60 * i, 88))) Supplies.Tin(s, i % 2 == 0 ? "#8b8f8c" : "#8e4a3c");
        s.Skin = Ruined.Soft("#d3cdbb");
        foreach (var (x, z, turn) in ((float, float, float)[])[(-0.7f, -0.25f, 20), (0.72f, -0.32f, 65), (0.6f, 0.5f, 10)])
            using (s.At(x, 0.012f, z, new(0, turn, 0))) s.Box(0, 0, 0, 0.28f, 0.01f, 0.2f, Faces.Bottom, 0);
        s.Skin = Ruined.Soft("#5c4a3c");
        using (s.At(-0.15f, 0.05f, -0.52f, new(0, 35, 0)))
        {
            // The two boxes overlap by 0.02 in height, so the higher one at the back grows out of
            // the long low one without a seam.
            s.Box(0, 0, 0, 0.1f, 0.05f, 0.27f, Faces.Bottom, 0.02f);
            s.Box(0, 0.05f, 0.08f, 0.09f, 0.09f, 0.1f, Faces.Bottom, 0.02f);
        }
    }

    static void Suitcase(Sculpture s)
    {
        Mound(s, 0.6f, 0.5f, 0.08f, "#9a8a70");
        using (s.At(0.1f, 0.03f, 0.15f, new(0, 12, 3)))
        {
            s.Skin = Ruined.Soft("#7a5844");
            s.Block(0, 0, 0, 0.7f, 0.11f, 0.44f, Faces.Bottom, 0.03f);
            // The frame sits at the back upper edge of the base, and the lid is drawn half its
            // depth (0.22) in front of it. The tilt of 30 degrees therefore turns about that edge
            // like a hinge. If the depth of 0.44 changes, both 0.22s must follow.
            using (s.At(0, 0.11f, 0.22f, new(30, 0, 4))) s.Block(0, 0, -0.22f, 0.7f, 0.07f, 0.44f, Faces.None, 0.03f);
        }
        // Shirts, drawn out to one side by the wind
        foreach (var (x, z, turn, colour) in ((float, float, float, string)[])[(0.05f, 0.05f, 10, "#d9d2bd"), (-0.3f, -0.22f, 40, "#c3cdd0"), (-0.5f, 0.05f, 75, "#d6c3b0")])
        {
            s.Skin = Ruined.Soft(colour);
            // The first shirt, the only one with x above zero, lies higher because it is still in
            // the case. The others lie near the ground.
            using (s.At(x, x > 0 ? 0.15f : 0.03f, z, new(0, turn, 0)))
            {
                s.Surface(4, 4, static (u, v) => new(0.34f * (0.5f - u), 0.03f + 0.03f * MathF.Sin(u * 8 + v * 5), 0.42f * (v - 0.5f)), true);
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                    s.Tube([new(side * 0.15f, 0.03f, 0.15f), new(side * 0.27f, 0.04f, 0.05f), new(side * 0.3f, 0.02f, -0.1f)], 0.035f, 5);
            }
        }
        s.Skin = Ruined.Soft("#c9a659");
        // This profile goes down the outside and up the inside without reaching the axis, so both
        // ends stay open.
        using (s.At(0.45f, 0.06f, -0.32f, new(0, 20, 70))) s.Turn(10, (0.06f, 0.2f), (0.15f, 0), (0.145f, 0), (0.055f, 0.2f));
        foreach (var (x, turn, colour) in ((float, float, string)[])[(0.05f, 25, "#4d6650"), (0.12f, -15, "#8e4a3c")])
        {
            s.Skin = Ruined.Soft(colour);
            // The second book lies on the first: 0.035 thick and 0.04 higher, which leaves a
            // narrow gap. Its x is above 0.1, and that alone raises it.
            using (s.At(x, x > 0.1f ? 0.08f : 0.04f, -0.4f, new(0, turn, 0))) s.Box(0, 0, 0, 0.2f, 0.035f, 0.14f, Faces.None, 0.005f);
        }
    }

    static void Raft(Sculpture s)
    {
        s.Skin = Ruined.Wood("#a59577");
        foreach (var (x, z, turn, length) in ((float, float, float, float)[])[(-0.05f, -0.3f, 6, 1.4f), (0.02f, -0.02f, -3, 1.3f), (-0.1f, 0.3f, 9, 1.1f), (0.15f, 0.45f, -12, 0.9f)])
            using (s.At(x, 0.04f, z, new(0, turn, s.Chance(-3, 3)))) s.Box(0, 0, 0, length, 0.05f, 0.19f);
        s.Skin = Ruined.Plastic("#d8d3c2");
        using (s.At(0.1f, 0.16f, 0.15f, new(4, 30, 3))) s.Box(0, 0, 0, 0.6f, 0.07f, 0.42f, Faces.None, 0.02f);
        // Two canisters lie highest, held by a net.
        foreach (var (x, z, colour) in ((float, float, string)[])[(-0.38f, 0.05f, "#cfd0c4"), (0.42f, -0.2f, "#6f8894")])
            using (s.At(x, 0.27f, z, new(90, x * 80, 0)))
            {
                s.Skin = Ruined.Plastic(colour);
                s.Box(0, 0, 0, 0.3f, 0.42f, 0.24f, Faces.None, 0.05f);
                s.Rod(new(0.08f, 0.2f, 0), new(0.08f, 0.27f, 0), 0.035f, 7, true);
                s.Tube([new(-0.1f, 0.2f, 0), new(-0.08f, 0.26f, 0), new(0.02f, 0.26f, 0), new(0.03f, 0.2f, 0)], 0.016f, 4);
            }
        s.Skin = Ruined.Soft("#6f8a7c");
        // The cords across the raft peak at 0.25, 0.35, 0.35 and 0.25, higher in the middle than
        // at the ends. The two long ones below rise to 0.42 and 0.40, just over the canisters'
        // upper sides at 0.27 + 0.12 = 0.39.
        for (var i = 0; i < 4; i++)
            s.Tube([new(-0.7f + 0.4f * i, 0.08f, -0.45f), new(-0.55f + 0.35f * i, 0.4f - 0.1f * MathF.Abs(i - 1.5f), -0.05f), new(-0.5f + 0.4f * i, 0.08f, 0.5f)], 0.013f, 3);
        for (var i = 0; i < 2; i++)
            s.Tube([new(-0.75f, 0.1f, -0.2f + 0.35f * i), new(-0.35f, 0.42f, -0.12f + 0.3f * i), new(0.35f, 0.4f, -0.2f + 0.3f * i), new(0.75f, 0.08f, -0.1f + 0.3f * i)], 0.013f, 3);
    }

    static void Television(Sculpture s)
    {
        s.Skin = Ruined.Soft("#8a9a84");
        // Only the positive half of the wave is kept and then squared, so the cloth lies flat
        // between narrow folds. The sine of v lets them fade at two of the edges. It is drawn
        // before the tilted frame opens and so stays level on the ground.
        s.Surface(10, 8, static (u, v) => new(1.1f * (0.5f - u), 0.02f + 0.09f * MathF.Pow(MathF.Max(0, MathF.Sin(u * 9 + v * 4)), 2) * MathF.Sin(v * 3.1f), 0.92f * (v - 0.5f) + 0.04f * MathF.Sin(u * 11)), true);
        // This frame has no block of its own and holds to the end of the method. What follows is
        // tilted and drawn at 0.85 of the sizes written.
        using var _ = s.At(0.02f, 0.04f, 0.08f, new(-14, 14, 6), 0.85f);
        s.Skin = Ruined.Wood("#7a5a40");
        s.Block(0, 0, 0, 0.62f, 0.46f, 0.36f, Faces.None, 0.02f);
        s.Skin = Ruined.Painted("#cfc6ae");
        s.Box(0, 0.23f, -0.185f, 0.58f, 0.42f, 0.015f, Faces.Front, 0.01f);
        s.Skin = Ruined.Plastic("#5c6663");
        // The layers step forwards towards minus z: case at -0.18, panel at -0.1925, edge of the
        // glass at -0.195, its bulge at most -0.24, and the cracks at -0.243. Move one and the
        // next may vanish behind it.
        s.Surface(5, 4, static (u, v) => new(-0.06f + 0.4f * (0.5f - u), 0.07f + 0.33f * v, -0.195f - 0.045f * MathF.Sin(u * MathF.PI) * MathF.Sin(v * MathF.PI)));
        // A star of cracks
        s.Skin = Ruined.Painted("#d3d6cf");
        // Steps of 57 degrees do not divide the circle, so the star looks uneven. The remainder
        // sets neighbouring strips at different depths: 0, 0.004, 0.008, then 0.012 % 0.01, about
        // 0.002. That keeps them from flickering where they cross.
        for (var i = 0; i < 6; i++) using (s.At(-0.03f, 0.25f, -0.243f, new(0, 0, 57 * i + 12))) s.Box(0.055f, 0, 0.004f * i % 0.01f, 0.1f, 0.007f, 0.004f, Faces.Front, 0);
        s.Skin = Ruined.Plastic("#2f2b24");
        // Turned by -90 degrees, the axis of each knob points out of the front instead of upwards.
        foreach (var y in (ReadOnlySpan<float>)[0.15f, 0.3f]) using (s.At(0.22f, y, -0.195f, new(-90, 0, 0))) s.Turn(8, (0.035f, 0), (0.03f, 0.035f), (0.001f, 0.036f));
        s.Tube([new(0.2f, 0.1f, 0.18f), new(0.45f, -0.02f, 0.3f), new(0.55f, -0.04f, 0), new(0.45f, -0.04f, -0.25f)], 0.014f, 4);
        using (s.At(-0.42f, -0.02f, -0.28f, new(-70, 30, 0))) s.Box(0, 0, 0, 0.5f, 0.36f, 0.02f, Faces.None, 0.006f);
    }

    static void Pram(Sculpture s)
    {
        // The body, hood, handle and three wheels are modelled upright. This frame then lays them
        // together on their side.
        using (s.At(0.15f, 0.24f, 0.12f, new(0, 18, 82)))
        {
            s.Skin = Ruined.Soft("#4d5f78");
            // Half a circle gives the trough, open at the top. Towards both ends it grows
            // shallower, to about 0.8 of its depth.
            s.Surface(6, 6, static (u, v) => { var a = MathF.PI * u; return new(0.24f * MathF.Cos(a), -0.22f * MathF.Sin(a) * (0.8f + 0.2f * MathF.Sin(v * 3.1f)), 0.78f * (v - 0.5f)); }, true);
            // A hood that has lost its cloth from two of its ribs
            s.Skin = Ruined.Iron("#a5a29a");
            // The three ribs share their end points and differ only in lean: the further one leans
            // back, the lower its top. They fan out as if from one hinge.
            foreach (var lean in (ReadOnlySpan<float>)[0.12f, 0.28f, 0.42f])
                s.Tube([new(-0.24f, 0, 0.12f), new(-0.19f, 0.2f - lean * 0.2f, 0.12f + lean * 0.6f), new(0, 0.3f - lean * 0.3f, 0.12f + lean * 0.7f), new(0.19f, 0.2f - lean * 0.2f, 0.12f + lean * 0.6f), new(0.24f, 0, 0.12f)], 0.011f, 4);
            s.Tube([new(-0.2f, 0.02f, -0.4f), new(-0.2f, 0.2f, -0.62f), new(0.2f, 0.2f, -0.62f), new(0.2f, 0.02f, -0.4f)], 0.014f, 4);
            // Only three corners get a wheel. The fourth hoop lies loose on the ground, drawn
            // after the frame has closed.
            for (var i = 0; i < 3; i++)
                using (s.At(i % 2 == 0 ? -0.24f : 0.24f, -0.32f, i < 2 ? -0.26f : 0.26f, new(0, 0, 90)))
                {
                    s.Hoop(0.13f, 0, 0.013f, 11, 4);
                    for (var k = 0; k < 3; k++)
                    {
                        // Each rod crosses the whole wheel, so three rods at steps of 60 degrees
                        // look like six spokes.
                        var (sin, cos) = MathF.SinCos(k * MathF.PI / 3);
                        s.Rod(new(-0.13f * sin, 0, -0.13f * cos), new(0.13f * sin, 0, 0.13f * cos), 0.007f, 3);
                    }
                }
        }
        s.Skin = Ruined.Iron("#a5a29a");
        using (s.At(-0.25f, 0.015f, 0.42f)) s.Hoop(0.13f, 0, 0.013f, 11, 4);
        // Rows of four: i % 4 is the place in the row and i / 4 the row. Tin 5 stands upright on
        // the ground; the others lie on their side, raised by 0.045.
        for (var i = 0; i < 10; i++)
            using (s.At(-0.3f + 0.17f * (i % 4) - 0.1f * (i / 4), i == 5 ? 0 : 0.045f, -0.15f - 0.13f * (i / 4) + 0.03f * (i % 3), new(0, 47 * i, i == 5 ? 0 : 90)))
                Supplies.Tin(s, "#8a5a45");
    }

    static void BottlesAndPapers(Sculpture s)
    {
        // All turned the way the wind goes
        for (var i = 0; i < 12; i++)
            using (s.At(-0.36f + 0.24f * (i % 4) + 0.05f * (i / 4), 0.04f, -0.32f + 0.29f * (i / 4) + 0.04f * (i % 2), new(0, 24 + s.Chance(-9, 9), 90)))
                Supplies.Bottle(s, i % 3 == 0 ? "#5f7a52" : i % 3 == 1 ? "#7a5536" : "#b3beb5", i % 2 == 0);
        s.Skin = Ruined.Soft("#cfc6ae");
        using (s.At(0.1f, 0.02f, 0.1f, new(0, 20, 2)))
        {
            // Each block is 0.048 high and set 0.05 above the last, so thin dark joints part them.
            // The stack ends at 0.198.
            for (var i = 0; i < 4; i++) using (s.At(0.008f * i, 0.05f * i, 0, new(0, s.Chance(-4, 4), 0))) s.Block(0, 0, 0, 0.3f, 0.048f, 0.4f, Faces.Bottom, 0.008f);
            s.Skin = Ruined.Soft("#8a6f4a");
            // The two bands cross over the stack. Their tops lie at 0.209 and 0.211, above the
            // paper and not level with each other, so their faces do not fight at the crossing.
            s.Box(0, 0.104f, 0, 0.318f, 0.21f, 0.016f, Faces.Bottom, 0);
            s.Box(0, 0.105f, 0, 0.016f, 0.212f, 0.418f, Faces.Bottom, 0);
        }
        s.Skin = Ruined.Soft("#d3cdbb");
        foreach (var (x, z, turn) in ((float, float, float)[])[(-0.3f, 0.3f, 30), (0.32f, -0.3f, 12)])
            using (s.At(x, 0.008f, z, new(0, turn, 0))) s.Box(0, 0, 0, 0.32f, 0.008f, 0.24f, Faces.Bottom, 0);
    }

    static void TornBag(Sculpture s)
    {
        // Half empty and flat, weighted by a stone
        using (s.In(Matrix4x4.TRS(new(-0.08f, 0, 0.08f), Rotation.Euler(0, 20, 0), new(1, 0.5f, 1)))) Bag(s, 0.27f, "#37372f");
        s.Skin = Ruined.Concrete("#a08a6c");
        using (s.At(-0.15f, 0.17f, 0.1f, new(10, 30, 15))) s.Box(0, 0, 0, 0.16f, 0.1f, 0.13f, Faces.None, 0.035f);
        foreach (var (x, z, turn, colour) in ((float, float, float, string)[])[(0.2f, -0.16f, 20, "#8b8f8c"), (0.3f, 0.02f, 80, "#8e4a3c"), (0.02f, -0.28f, -30, "#8a5a45")])
            using (s.At(x, 0.045f, z, new(0, turn, 90))) Supplies.Tin(s, colour);
        s.Skin = Ruined.Soft("#d3d6cf");
        using (s.At(-0.2f, 0.035f, -0.25f, new(0, 34, 0)))
        {
            s.Box(0, 0, 0, 0.17f, 0.07f, 0.07f, Faces.None, 0.008f);
            s.Skin = Ruined.Soft("#5f7f94");
            // The coloured band is 0.003 thicker than the carton both ways, so it shows on the
            // sides instead of sinking into them.
            s.Box(0, 0.001f, 0, 0.05f, 0.073f, 0.073f, Faces.None, 0);
        }
    }

    /// <summary>A ring of thrown-up earth, its depth a dark dish just above the ground.</summary>
    static void Crater(Sculpture s, float radius, float high, int blocks, int number)
    {
        // The shape number shifts the waves, so craters differ in outline, and it also chooses
        // what lies in them at the end.
        s.Skin = Ruined.Felt("#85705a");
        s.Surface(32, 6, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
            // One side is washed flat.
            var wave = 1 + 0.12f * MathF.Sin(u * MathF.Tau * 3 + number) + 0.07f * MathF.Sin(u * MathF.Tau * 7 + number);
            var rim = high * wave * (0.55f + 0.45f * MathF.Sin(u * MathF.Tau + number));
            var r = radius * wave / 1.12f * (1 - 0.62f * v);
            // The wall is zero high at both edges and crests at v of about 0.4. The Max is needed:
            // at v = 1 the rounded sine of π falls just below zero, and a broken power of a
            // negative number is NaN.
            return new(r * cos, 0.012f + rim * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(v, 0.75f))), 1.4f), r * sin);
        });
        s.Skin = Ruined.Felt("#4a3d30");
        // The ring's inner edge lies at most at 0.404 of the radius and 0.012 high. The dish, 0.42
        // wide and at 0.014, therefore covers the hole and its edge.
        s.Disc(radius * 0.42f, 0.014f, 16);
        for (var i = 0; i < blocks; i++)
        {
            // Blocks stand at equal angles on two thirds of the radius; Chance only changes their
            // tilt and size. With no blocks the loop does not run, so nothing is divided by zero.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / blocks + number);
            s.Skin = i % 3 == 0 ? Ruined.Felt("#4d4a45") : Ruined.Concrete("#8d8375");
            using (s.At(radius * 0.66f * sin, high * 0.6f, radius * 0.66f * cos, new(s.Chance(-50, 50), s.Chance(0, 360), s.Chance(-30, 30))))
                s.Box(0, 0, 0, s.Chance(0.2f, 0.45f), 0.09f, s.Chance(0.2f, 0.35f), Faces.None, 0.02f);
        }
        s.Skin = Ruined.Dark;
        if (number == 2)
            for (var i = 0; i < 3; i++)
                using (s.At(0, 0.013f, 0, new(0, 115 * i + 20, 0))) s.Box(0, 0, radius * 0.8f, 0.035f, 0.004f, radius * 0.42f, Faces.Bottom, 0);
        else { s.Skin = Ruined.Iron("#6a4a3a"); s.Rod(new(0.4f, 0.1f, 0.3f), new(1.05f, 0.34f, 0.62f), 0.09f, 8, true); using (s.At(-radius * 0.6f, high * 0.5f, 0.3f)) Scrub.Tuft(s, 9, 0.35f, 0.3f, "#b8a26a"); }
    }

    static void PotHole(Sculpture s)
    {
        // Layers of the road: dark, grey, gravel
        foreach (var (r, y, colour) in ((float, float, string)[])[(1.05f, 0.05f, "#57534c"), (0.84f, 0.03f, "#847a6b"), (0.66f, 0.014f, "#a08c6c")])
        {
            s.Skin = Ruined.Felt(colour);
            // The wobble depends on u alone, so the three rings swell together and their overlap
            // holds all the way round. With a single step in v, the outer edge lies at a fifth of
            // the height and the inner at the whole.
            s.Surface(20, 1, (u, v) => { var (sin, cos) = MathF.SinCos(-u * MathF.Tau); var wide = r * (0.95f + 0.07f * MathF.Sin(u * 31) + 0.05f * MathF.Sin(u * 13)) * (1 - 0.26f * v); return new(wide * cos, y * (v > 0.5f ? 1 : 0.2f), wide * sin); });
        }
        s.Skin = Ruined.Felt("#6b5a45");
        // Reaches under the last ring's inner edge, which lies at 0.49 before the wobble and at
        // most at 0.52 with it.
        s.Disc(0.55f, 0.016f, 14);
        for (var i = 0; i < 9; i++)
        {
            s.Skin = Ruined.Felt(i % 2 == 0 ? "#57534c" : "#6b665d");
            var a = i * 2.4f;
            // Broken slabs sit at a radius of 0.8, about where the dark ring ends and the grey one
            // begins.
            using (s.At(0.8f * MathF.Cos(a), 0.09f, 0.8f * MathF.Sin(a), new(s.Chance(-20, 20), 60 * i, s.Chance(-25, 25))))
                s.Box(0, 0, 0, s.Chance(0.18f, 0.34f), 0.09f, s.Chance(0.14f, 0.26f), Faces.None, 0.02f);
        }
        s.Skin = Ruined.Felt("#8a7658");
        for (var i = 0; i < 7; i++)
            using (s.At(0.3f * MathF.Cos(i * 2.4f), 0.02f, 0.3f * MathF.Sin(i * 2.4f), new(4, 50 * i, 5)))
                s.Box(0, 0, 0, 0.2f, 0.012f, 0.17f, Faces.Bottom, 0);
    }
}
