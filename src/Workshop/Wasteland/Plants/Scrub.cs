/*
 * Builds grass, ferns, bushes and a cactus from blades, sprigs and tubes. All pairs an id with a
 * recipe that adds to the Sculpture it is given. Many recipes combine shared parts: Tuft, Flat and
 * Stalks for grass, Twigs with Leaves for bushes, where Leaves places the clouds that Cloud fills
 * with sprigs. Blade and Bent shape single strokes. The parts leave s.Skin changed, so a recipe
 * sets it again before its own shapes. Green and Cloud also serve the trees.
 */
namespace Reedhaven.Workshop;

/// <summary>Grass, ferns, bushes and the cactus: what grows where nobody walks.</summary>
static class Scrub
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.grass-dry-small",     s => { Tuft(s, 16, 0.56f, 0.75f, "#c4ae74", 0.6f); Flat(s, 9, 0.55f, "#b39f6a"); }),
        ("apoc.grass-dry-tall",      Eared),
        ("fab.SM_DryGrass_01_1",     Ring),
        ("fab.SM_WildGrass_L_01",    s => { Tuft(s, 26, 1.15f, 0.5f, "#a9a468", 0.75f); Flat(s, 9, 1, "#b8a26a"); Stalks(s, 5, 1.45f, "#c4ae74"); }),
        ("fab.SM_WildGrass_M_01",    Sheaf),
        ("td.TD_Fern_01",            s => Fronds(s, 7, 0.85f, 2)),
        ("td.TD_Fern_02",            s => { Fronds(s, 9, 1.2f, 3); Rolled(s); }),
        ("apoc.bush-mixed",          s => { Twigs(s, 9, 1.1f, 0.6f); Tuft(s, 12, 0.8f, 0.9f, "#c4ae74"); Leaves(s, 8, new(0.75f, 0.8f, 0.72f), 0.28f, 12, "#8f9465"); }),
        ("apoc.bush-leafy",          s => { Twigs(s, 7, 0.95f, 0.5f); Leaves(s, 10, new(0.95f, 0.85f, 0.95f), 0.46f, 34, "#74805a"); }),
        ("fab.SM_DryBush_01_Short",  s => { Twigs(s, 15, 0.62f, 1.3f, "#a39373"); Twigs(s, 9, 0.42f, 1.7f, "#8d8069"); Leaves(s, 5, new(0.65f, 0.4f, 0.65f), 0.25f, 10, "#a89a70"); }),
        ("fab.SM_DryBush_02",        Tumbleweed),
        ("td.TD_Bushes_01",          Three),
        ("td.TD_Bushes_02",          Fountain),
        ("td.TD_Bushes_03",          Berries),
        ("fab.SM_Cactus",            Cactus),
    ];

    public static Skin Green(string colour, float variety = 0.12f) => new(Area.Plain, colour) { Variety = variety, Ages = Ageing.Soft };

    /// <summary>A blade with its light side on both faces, as wide as a finger at its foot and pointed at its tip.</summary>
    static void Blade(Sculpture s, Vector3 foot, Vector3 knee, Vector3 tip, float wide)
    {
        // wide is half the width at the foot. The 0.01 keeps the cross product from vanishing for
        // an upright blade, which would leave no direction to normalise.
        var across = Maths.Normalise(Vector3.Cross(tip - foot, Vector3.UnitY + new Vector3(0.01f, 0, 0))) * wide;
        var face = Maths.Normalise(Vector3.Cross(across, knee - foot));
        // Both passes use the same corners with a different light. On steep blades 0.6 is too
        // little to turn the light downwards. Once the face's Y passes 0.4, the factor 2.6 does so
        // for one side: at 0.5 its height is 1 - 1.3.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            // Blades are lit like the ground they stand on.
            var light = new Vector3(0, 1, 0) + face * side * (MathF.Abs(face.Y) > 0.4f ? 2.6f : 0.6f);
            s.Panel(foot - across, foot + across, knee + across * 0.8f, knee - across * 0.8f, light);
            s.Panel(knee - across * 0.8f, knee + across * 0.8f, tip, tip, light);
        }
    }

    /// <summary>The same line with its corners cut.</summary>
    static Vector3[] Bent(params ReadOnlySpan<Vector3> line)
    {
        // Each inner point becomes two, a quarter of the way to either neighbour, and the ends
        // stay: three points give four, five give eight. Two points come back unchanged; fewer
        // than two fail.
        var bent = new Vector3[2 * line.Length - 2];
        (bent[0], bent[^1]) = (line[0], line[^1]);
        for (var i = 1; i < line.Length - 1; i++)
            (bent[2 * i - 1], bent[2 * i]) = (Vector3.Lerp(line[i], line[i - 1], 0.25f), Vector3.Lerp(line[i], line[i + 1], 0.25f));
        return bent;
    }

    /// <summary>Blades that rise from a spot and bend outwards at their tips.</summary>
    public static void Tuft(Sculpture s, int blades, float height, float spread, string colour, float lean = 0.45f)
    {
        for (var i = 0; i < blades; i++)
        {
            s.Skin = Green(colour, 0.2f);
            var (sin, cos) = MathF.SinCos(i * 2.4f + s.Chance(-0.4f, 0.4f));
            // The square root spreads the feet evenly over the spot instead of crowding its
            // middle. How far a blade leans out depends on its own height.
            float r = 0.2f * spread * MathF.Sqrt((i + 0.5f) / blades), h = height * s.Chance(0.6f, 1), out_ = h * lean * s.Chance(0.4f, 1.3f);
            Vector3 way = new(cos, 0, sin), foot = way * r;
            // The knee has risen 0.58 of the height but gone only a third of the way out, so the
            // upper half does most of the bending. The width stops growing at a height of 0.75,
            // where 0.012 * 0.75 + 0.005 reaches 0.014.
            Blade(s, foot, foot + way * out_ * 0.4f + new Vector3(0, h * 0.58f, 0),
                foot + way * out_ * 1.2f + new Vector3(0, h * (1 - 0.12f * lean), 0), MathF.Min(0.014f, 0.012f * height + 0.005f));
        }
    }

    /// <summary>Blades that have lain down.</summary>
    static void Flat(Sculpture s, int blades, float reach, string colour)
    {
        for (var i = 0; i < blades; i++)
        {
            s.Skin = Green(colour, 0.2f);
            // Nine blades at steps of 0.5 radians cover 4 of the circle's 6.28, so the grass has
            // lain down towards one side.
            var (sin, cos) = MathF.SinCos(1.2f + i * 0.5f);
            var way = new Vector3(cos, 0, sin) * reach * s.Chance(0.7f, 1);
            Blade(s, way * 0.08f, way * 0.55f + new Vector3(0, 0.13f * reach, 0), way + new Vector3(0, 0.02f, 0), 0.011f);
        }
    }

    static void Stalks(Sculpture s, int count, float height, string colour)
    {
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + 0.5f);
            Vector3 top = new(0.22f * height * cos, height * s.Chance(0.82f, 1), 0.22f * height * sin);
            s.Skin = Green(colour);
            s.Tube([new(0.05f * cos, 0, 0.05f * sin), top * new Vector3(0.4f, 0.6f, 0.4f), top], 0.009f, 3);
            // The ear starts 0.02 below the stalk's end so that the two overlap. It is narrow at
            // its foot, full in the middle and nearly pointed at its end.
            s.Tube([top - new Vector3(0, 0.02f, 0), top + new Vector3(0.02f * cos, 0.09f, 0.02f * sin), top + new Vector3(0.05f * cos, 0.18f, 0.05f * sin)], 0.026f, 4, static t => t < 0.1f ? 0.4f : t > 0.9f ? 0.1f : 1);
        }
    }

    static void Eared(Sculpture s)
    {
        Tuft(s, 18, 0.9f, 0.55f, "#b8a26a", 0.4f);
        Stalks(s, 5, 1.1f, "#c9b27a");
        // Three are broken over.
        s.Skin = Green("#a3915e");
        foreach (var (x, z) in ((float, float)[])[(0.5f, 0.2f), (-0.42f, 0.35f), (0.1f, -0.55f)])
            Blade(s, new(x * 0.15f, 0, z * 0.15f), new(x * 0.5f, 0.5f, z * 0.5f), new(x * 1.1f, 0.12f, z * 1.1f), 0.012f);
    }

    static void Ring(Sculpture s)
    {
        // Dead in the middle, greenish outside
        for (var i = 0; i < 26; i++)
        {
            s.Skin = Green(i % 3 == 0 ? "#9a9a66" : "#b8a26a", 0.15f);
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 26 + s.Chance(-0.08f, 0.08f));
            Vector3 way = new(cos, 0, sin), foot = way * s.Chance(0.3f, 0.42f);
            var h = s.Chance(0.3f, 0.52f);
            Blade(s, foot, foot + way * 0.2f + new Vector3(0, h * 0.75f, 0), foot + way * s.Chance(0.45f, 0.62f) + new Vector3(0, h * 0.9f, 0), 0.011f);
        }
        using (s.At(0, 0, 0)) Heaps.Mound(s, 0.34f, 0.34f, 0.05f, "#a98f66");
    }

    static void Sheaf(Sculpture s)
    {
        Tuft(s, 24, 0.78f, 0.7f, "#8f9465", 0.25f);
        Tuft(s, 10, 0.95f, 0.5f, "#c4ae74", 0.3f);
        s.Skin = Green("#8a8a5c");
        s.Tube([new(0.1f, 0, 0), new(0.14f, 0.5f, 0.03f), new(0.12f, 0.86f, 0)], 0.013f, 4);
        using (s.At(0.12f, 0.86f, 0))
        {
            s.Turn(7, (0.03f, 0), (0.06f, 0.04f), (0.045f, 0.09f));
            s.Skin = Green("#9a6a86");
            s.Turn(7, (0.045f, 0.09f), (0.065f, 0.14f), (0.001f, 0.12f));
        }
    }

    static void Fronds(Sculpture s, int count, float reach, int brown)
    {
        for (var i = 0; i < count; i++)
        {
            // Each fourth frond is old until brown is reached, but count can end the row sooner: 7
            // fronds with brown 2 have one, at i = 3; 9 fronds with brown 3 have two, at 3 and 7.
            var old = i % 4 == 3 && i / 4 < brown;
            s.Skin = Green(old ? "#8a6f4a" : i % 2 == 0 ? "#6f8052" : "#7c8a5a");
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count + 0.2f);
            float high = old ? 0.25f : 0.75f + 0.15f * (i % 3), turn = s.Chance(-0.1f, 0.1f);
            var line = new Vector3[7];
            for (var k = 0; k < line.Length; k++)
            {
                float v = k / (line.Length - 1f), r = reach * v;
                // The arch peaks at v = 0.53 with 0.45 of reach * high and comes down to 0.1 of it
                // at the tip. The sideways part grows with the square of v, so the foot stays in
                // place and the end swings.
                line[k] = new(r * (cos - turn * v * sin), reach * high * (1.7f * v - 1.6f * v * v) - 0.01f, r * (sin + turn * v * cos));
            }
            s.Sprig(line, 0.15f * reach, Vector3.UnitY);
            s.Sprig(line, 0.15f * reach, -Vector3.UnitY);
        }
    }

    static void Rolled(Sculpture s)
    {
        s.Skin = Green("#8a8a52");
        foreach (var (x, z) in ((float, float)[])[(0.1f, 0.05f), (-0.08f, 0.1f), (0.02f, -0.12f)])
            s.Tube(Bent(new(x, 0, z), new(x * 1.6f, 0.4f, z * 1.6f), new(x * 2.2f, 0.68f, z * 2), new(x * 3.2f, 0.74f, z * 2.8f), new(x * 3.6f, 0.66f, z * 3.2f), new(x * 3, 0.62f, z * 2.7f)), 0.02f, 4);
    }

    /// <summary>Bare twigs that fork once, arching outwards from one foot.</summary>
    public static void Twigs(Sculpture s, int count, float height, float spread, string colour = "#8d8069")
    {
        s.Skin = Ruined.Wood(colour);
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f + s.Chance(-0.3f, 0.3f));
            var h = height * s.Chance(0.7f, 1);
            Vector3 way = new Vector3(cos, 0, sin) * spread * h * s.Chance(0.5f, 1), knee = way * 0.45f + new Vector3(0, h * 0.55f, 0), tip = way * 1.15f + new Vector3(0, h, 0);
            s.Tube(Bent(way * 0.04f, knee, tip), 0.021f, 4, static t => 1 - 0.75f * t);
            // Side twigs alternate between the two sides. The sign would also turn every second
            // one downwards, so its height is made positive again in the next step.
            var side = new Vector3(-sin, 0.6f, cos) * h * s.Chance(0.2f, 0.34f) * (i % 2 == 0 ? 1 : -1);
            s.Tube([knee, knee + side with { Y = MathF.Abs(side.Y) } + way * 0.3f], 0.013f, 3, static t => 1 - 0.6f * t);
        }
    }

    /// <summary>Sprigs in a cloud around a place, seen from outside.</summary>
    public static void Cloud(Sculpture s, Vector3 at, Vector3 half, int sprigs, string colour)
    {
        // The smaller half sets the size, so a flat cloud gets short sprigs. The pine's clouds
        // have a half height of 0.4, which gives 0.22 whatever their width.
        var size = 0.55f * MathF.Min(half.X, half.Y);
        for (var i = 0; i < sprigs; i++)
        {
            s.Skin = Green(colour, 0.22f);
            // Equal steps in height and turns of 2.4 radians, close to the golden angle, spread
            // the sprigs evenly over a ball. y stays between -1 and 1, so the square roots below
            // are real.
            var y = 1 - 2 * (i + 0.5f) / sprigs;
            var (sin, cos) = MathF.SinCos(i * 2.4f + s.Chance(-0.4f, 0.4f));
            var n = new Vector3(cos * MathF.Sqrt(1 - y * y), y, sin * MathF.Sqrt(1 - y * y));
            // They lie along the cloud like tiles, and their tips stand off.
            var way = Maths.Normalise(Vector3.Cross(n, new Vector3(s.Chance(-1, 1), s.Chance(-0.4f, 0.4f), s.Chance(-1, 1))) + n * s.Chance(0.2f, 0.6f));
            var middle = at + n * half * s.Chance(0.55f, 0.85f);
            s.Sprig([middle - way * size, middle + way * size], 0.6f * size, n);
        }
    }

    /// <summary>Clouds of leaves on a half-round bush.</summary>
    static void Leaves(Sculpture s, int clouds, Vector3 half, float radius, int sprigs, string colour)
    {
        for (var i = 0; i < clouds; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // The first cloud sits near the middle and the last near the rim. Of five, the first
            // stands at 0.98 of half.Y, while the last has out_ at 0.93 and stands at 0.66.
            var out_ = MathF.Sqrt((i + 0.3f) / clouds);
            var r = radius * s.Chance(0.8f, 1.1f);
            Cloud(s, new Vector3(cos * out_ * 0.72f, 0.45f + 0.55f * MathF.Sqrt(MathF.Max(0, 1 - out_ * out_)), sin * out_ * 0.72f) * half,
                new(r, r * 0.78f, r), sprigs, colour);
        }
    }

    static void Tumbleweed(Sculpture s)
    {
        // Twigs bend inwards on top; torn loose, it leans on its root.
        using var _ = s.At(0, 0.05f, 0, new(12, 0, 9));
        s.Skin = Ruined.Wood("#9a8a6a");
        for (var i = 0; i < 26; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var wide = 0.55f + 0.5f * MathF.Sqrt((i + 1) / 26f);
            var way = new Vector3(cos, 0, sin);
            // The last point is pulled in to half the width and pushed 0.2 sideways, so the twigs
            // pass one another on top instead of meeting.
            s.Tube(Bent(new(0, 0.08f, 0), way * wide * 0.85f + new Vector3(0, 0.35f, 0), way * wide * 0.95f + new Vector3(0, 0.95f, 0), way * wide * 0.5f + new Vector3(-0.2f * sin, 1.5f, 0.2f * cos)), 0.017f, 3, static t => 1 - 0.6f * t);
        }
        s.Tube([new(0, 0.12f, 0), new(0.1f, -0.03f, 0.15f), new(0.35f, -0.06f, 0.2f)], 0.045f, 5, static t => 1 - 0.7f * t);
    }

    static void Three(Sculpture s)
    {
        foreach (var (x, z, size, colour) in ((float, float, float, string)[])[(0, 0.1f, 1.1f, "#717d58"), (-0.9f, -0.1f, 0.8f, "#7f8a60"), (0.9f, -0.05f, 0.72f, "#a8925e")])
            using (s.At(x, 0, z, new(0, x * 90, 0), size)) { Twigs(s, 5, 0.8f, 0.5f); Leaves(s, 5, new(0.75f, 0.8f, 0.75f), 0.5f, 32, colour); }
    }

    static void Fountain(Sculpture s)
    {
        for (var i = 0; i < 17; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // The middle has fallen open.
            float far = i < 5 ? 1.35f : s.Chance(0.6f, 1.1f), h = i < 5 ? 0.9f : s.Chance(1.7f, 2.3f);
            var way = new Vector3(cos, 0, sin) * far;
            var bow = Bent(way * 0.05f, way * 0.18f + new Vector3(0, h * 0.45f, 0), way * 0.42f + new Vector3(0, h * 0.85f, 0), way * 0.8f + new Vector3(0, h * 0.86f, 0), way * 1.05f + new Vector3(0, h * 0.68f, 0));
            s.Skin = Ruined.Wood("#8a7a5a");
            s.Tube(bow, 0.017f, 3, static t => 1 - 0.6f * t);
            s.Skin = Green(i % 4 == 0 ? "#b09a62" : "#808c62", 0.2f);
            // Bent made eight points of five, and only those from the third on carry leaves, so
            // the foot of the branch stays bare. The two directions are opposite, one for each
            // face.
            foreach (var side in (ReadOnlySpan<Vector3>)[new(-sin, 1, cos), new(sin, -1, -cos)]) s.Sprig(bow.AsSpan(2), 0.11f, side);
        }
    }

    static void Berries(Sculpture s)
    {
        Twigs(s, 6, 0.8f, 0.6f);
        Leaves(s, 11, new(0.8f, 0.75f, 0.7f), 0.36f, 32, "#6a7852");
        s.Skin = Green("#a8483a");
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            using (s.At(0.62f * cos, 0.45f + 0.04f * i, 0.58f * sin)) s.Turn(7, (0.001f, -0.014f), (0.012f, -0.008f), (0.012f, 0.008f), (0.001f, 0.014f));
        }
    }

    static void Cactus(Sculpture s)
    {
        // Each of the three lines keeps one Z, so UnitZ is at right angles to it, as Column needs;
        // otherwise the cross-section would be skewed.
        Column([new(0, -0.02f, 0), new(0.02f, 0.8f, 0), new(0.03f, 1.7f, 0), new(0, 2.55f, 0)], 0.2f, Vector3.UnitZ);
        Column([new(0.12f, 0.95f, 0), new(0.42f, 0.98f, 0), new(0.56f, 1.14f, 0), new(0.58f, 1.5f, 0), new(0.57f, 2.05f, 0)], 0.125f, Vector3.UnitZ);
        Column([new(-0.1f, 1.35f, 0.02f), new(-0.36f, 1.38f, 0.02f), new(-0.48f, 1.52f, 0.02f), new(-0.49f, 1.85f, 0.02f)], 0.115f, Vector3.UnitZ);
        // The hole of a bird, a dry flower, a stump where an arm broke off and the arm itself
        s.Skin = Ruined.Dark;
        // At -0.212 the hole lies just outside the column's radius of 0.2; any deeper and the
        // flesh would hide it.
        using (s.At(0.03f, 2.0f, -0.212f, new(-90, 0, 0))) s.Disc(0.05f, 0, 8);
        s.Skin = Green("#c98a5c");
        // The arm's line ends at 2.05 and its rounded head adds 0.8 * 0.125, so its top is at
        // 2.15, right under the flower.
        using (s.At(0.57f, 2.16f, 0)) s.Turn(7, (0.02f, 0), (0.07f, 0.06f), (0.03f, 0.05f), (0.001f, 0.03f));
        s.Skin = Ruined.Wood("#8a7458");
        s.Rod(new(0, 0.75f, -0.15f), new(0, 0.78f, -0.29f), 0.08f, 8, true);
        s.Turn(12, (0.24f, 0), (0.225f, 0.16f), (0.205f, 0.3f));
        s.Skin = Green("#8f8a5c");
        using (s.At(-0.25f, 0.08f, -0.36f, new(0, 30, 90))) s.Turn(10, (0.001f, -0.24f), (0.085f, -0.2f), (0.09f, 0.15f), (0.05f, 0.24f), (0.001f, 0.26f));

        // Twelve ribs with pale edges along a bent line
        void Column(Vector3[] line, float radius, Vector3 side)
        {
            for (var pale = 0; pale < 2; pale++)
            {
                s.Skin = Green(pale == 0 ? "#667a52" : "#a9ac7c", 0.03f);
                // Of the 24 steps around, each second one is drawn in to 0.8, which leaves 12
                // ridges. The pale tubes run at u = rib / 12, exactly on those ridges, so the two
                // counts have to change together.
                if (pale == 0) s.Surface(24, 2 * line.Length + 2, (u, v) => Skin(u, v, ((int)MathF.Round(u * 24) & 1) == 0 ? 1 : 0.8f));
                else for (var rib = 0; rib < 12; rib++) { var u = rib / 12f; s.Tube([Skin(u, 0.05f, 1), Skin(u, 0.35f, 1), Skin(u, 0.65f, 1), Skin(u, 0.88f, 1)], 0.011f, 3); }
            }

            Vector3 Skin(float u, float v, float wide)
            {
                // The last tenth closes the head.
                float t = MathF.Min(1, v / 0.88f) * (line.Length - 1), cap = MathF.Max(0, v - 0.88f) / 0.12f;
                // From v = 0.88 on, t stays at the end of the line. The limit keeps line[i + 1] in
                // range there, and t - i becomes 1. A line needs at least two points.
                var i = Math.Min((int)t, line.Length - 2);
                // A stretch after the first begins with the mean of its own and the previous
                // direction and ends with its own, which softens the bend at a joint.
                var way = Maths.Normalise(Vector3.Lerp(i > 0 ? line[i] - line[i - 1] : line[1] - line[0], line[i + 1] - line[i], 0.5f + 0.5f * (t - i)));
                var (sin, cos) = MathF.SinCos(u * MathF.Tau);
                // The head closes like a quarter of an ellipse: at v = 0.94 cap is 0.5 and 0.87 of
                // the radius is left. At the very end 0.02 remains, so the ring does not shrink to
                // nothing.
                var r = radius * wide * MathF.Sqrt(MathF.Max(0.0004f, 1 - cap * cap));
                return Vector3.Lerp(line[i], line[i + 1], t - i) + way * radius * 0.8f * cap + (side * cos + Vector3.Cross(way, side) * sin) * r;
            }
        }
    }
}
