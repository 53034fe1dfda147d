/*
 * Models dead and living trees and their remains. All pairs an id with a recipe that adds shapes
 * to the Sculpture it is given. A recipe sets s.Skin before the shapes that use it, and the
 * helpers leave it changed, so it must be set again after a call to them. Limb grows bare forks by
 * calling itself; Leafy sets up a trunk with a crown of leaf clouds and calls Limb where the crown
 * is dry; Strands hangs foliage. The leaves come from Scrub's Cloud and Green, the wood from
 * Ruined.
 */
namespace Reedhaven.Workshop;

/// <summary>Trees, the dead and those that hold on, and what is left of them on the ground.</summary>
static class RuinedTrees
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.dead-tree",       s => Limb(s, default, new(0.06f, 1, 0), 2.5f, 0.2f, 5)),
        ("apoc.dead-tree-small", Windswept),
        ("apoc.fallen-log",      Fallen),
        ("apoc.stump",           Stump),
        ("apoc.surface-roots",   Roots),
        ("apoc.young-tree",      Staked),
        ("td.TD_Aspen_01",       s => Leafy(s, [new(0, 0, 0), new(0.1f, 3, 0), new(0, 7.8f, 0)], 0.16f, 10, new(1.05f, 3.1f, 1.15f), 5.7f, 0.85f, "#c9c2ab", "#8a9468")),
        ("td.TD_Aspen_02",       Twin),
        ("td.TD_Aspen_03",       s => Leafy(s, [new(0, 0, 0), new(0.15f, 1.8f, 0), new(0.75f, 4.3f, 0.1f)], 0.055f, 7, new(0.55f, 1.3f, 0.5f), 3.2f, 0.42f, "#b9b196", "#96985f", 0.45f)),
        ("td.TD_Birch_01",       s => { Leafy(s, [new(0, 0, 0), new(-0.1f, 4, 0.1f), new(0.1f, 9.4f, 0)], 0.17f, 8, new(1.2f, 2.6f, 1.2f), 6.9f, 0.85f, "#d8d3c5", "#949a62"); Strands(s, 15, 1.7f, 7.6f, 3.6f, "#9aa066"); }),
        ("td.TD_Birch_02",       Broken),
        ("td.TD_Birch_03",       Fan),
        ("td.TD_Birch_04",       Pointed),
        ("td.TD_Pine_01",        Pine),
        ("td.TD_Spruce_01",      Spruce),
    ];

    /// <summary>A limb that forks until nothing is left of its thickness.</summary>
    static void Limb(Sculpture s, Vector3 from, Vector3 way, float length, float radius, int left, Vector3 wind = default, string bark = "#8d8069")
    {
        s.Skin = Ruined.Wood(bark);
        // The wind enters here and again in each fork's direction, so the lean grows from level to
        // level.
        way = Maths.Normalise(way + wind * 0.35f);
        var bend = new Vector3(s.Chance(-0.3f, 0.3f), s.Chance(-0.1f, 0.2f), s.Chance(-0.3f, 0.3f));
        Vector3 mid = from + way * length * 0.5f + bend * length * 0.16f, end = from + Maths.Normalise(way + bend) * length;
        // Thin limbs are the most numerous, so the sides drop from 8 to 5 to 3. A limb that forks
        // keeps 0.64 of its radius at the end, just enough to cover the first fork's 0.62; the
        // last level runs out almost to a point.
        s.Tube([from, mid, end], radius, left > 3 ? 8 : left > 1 ? 5 : 3, t => Maths.Lerp(1, left > 1 ? 0.64f : 0.12f, t));
        if (left <= 1) return;
        // One great limb has broken off halfway, pale at its splinter.
        if (left == 3 && s.Chance() < 0.18f)
        {
            s.Skin = Ruined.Wood("#c4ab80");
            // The frame sits at the limb's end with Y along its outer half, and the splinter
            // starts at 0.64 of the radius, flush with the tube.
            using (s.In(Matrix4x4.TRS(end, Rotation.FromTo(Vector3.UnitY, end - mid), Vector3.One)))
                s.Turn(6, (radius * 0.64f, 0), (radius * 0.3f, radius * 1.8f), (0.001f, radius * 2.6f));
            return;
        }
        // Starting with left at 5 gives 1, 3, 9, 27 and 54 limbs, 94 in all if none breaks off, so
        // one more level at the start costs far more than it seems.
        var forks = left > 4 ? 3 : left > 2 ? 3 : 2;
        for (var i = 0; i < forks; i++)
        {
            var a = i * MathF.Tau / forks + s.Chance(-0.6f, 0.6f);
            var out_ = new Vector3(MathF.Cos(a), s.Chance(0.05f, 0.5f), MathF.Sin(a)) + wind;
            Limb(s, Vector3.Lerp(mid, end, i == 0 ? 1 : s.Chance(0.35f, 1)), way + bend * 0.5f + out_ * s.Chance(0.5f, 0.95f),
                length * s.Chance(0.58f, 0.76f), radius * (i == 0 ? 0.62f : 0.5f), left - 1, wind, bark);
        }
    }

    static void Windswept(Sculpture s)
    {
        Limb(s, default, new(-0.1f, 1, 0.05f), 1.4f, 0.14f, 4, new(0.55f, 0, 0.1f), "#96866c");
        s.Skin = Ruined.Wood("#7d6f58");
        foreach (var (x, z) in ((float, float)[])[(0.45f, 0.2f), (-0.4f, 0.25f), (0.05f, -0.45f)])
            s.Tube([new(0, 0.2f, 0), new(x * 0.5f, 0.08f, z * 0.5f), new(x, -0.03f, z)], 0.08f, 5, static t => 1 - 0.6f * t);
    }

    static void Fallen(Sculpture s)
    {
        s.Skin = Ruined.Wood("#85765c");
        s.Tube([new(0, 0.27f, 2.2f), new(0.05f, 0.26f, 0.8f), new(0, 0.22f, -1), new(-0.08f, 0.17f, -2.6f)], 0.27f, 10, static t => 1 - 0.45f * t);
        s.Skin = Ruined.Wood("#b09a74");
        // A bare strip about 1.7 radians wide lies over the top of the log. Its radius and height
        // fall with v roughly as the trunk's do; if the trunk's taper changes, this has to follow,
        // or it sinks in or floats.
        s.Surface(4, 6, static (u, v) => { var a = (u - 0.5f) * 1.7f; var r = 0.275f - 0.1f * v; return new(-r * MathF.Sin(a), 0.26f - 0.05f * v + r * MathF.Cos(a), 1.7f - 3.2f * v); });
        s.Skin = Ruined.Dark;
        using (s.At(-0.08f, 0.17f, -2.6f, new(-90, 0, 0))) s.Disc(0.13f, 0.002f, 8);
        // Its root plate stands up like a hand.
        s.Skin = Ruined.Wood("#6d5f4a");
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9 + 0.2f);
            // Roots that point down are halved. One straight down at 0.6 would end at 0.33 - 0.6,
            // well under the ground; halved, it stops at 0.03.
            var far = s.Chance(0.45f, 0.6f) * (cos < -0.3f ? 0.5f : 1);
            s.Tube([new(0, 0.3f, 2.1f), new(far * 0.6f * sin, 0.32f + far * 0.6f * cos, 2.4f), new(far * sin, 0.33f + far * cos, s.Chance(2.4f, 2.75f))], 0.1f, 5, static t => 1 - 0.8f * t);
        }
        s.Skin = Ruined.Felt("#7d6a50");
        using (s.At(0, 0.3f, 2.42f, new(90, 0, 0))) s.Disc(0.33f, 0, 10);
        foreach (var (x, y, z) in ((float, float, float)[])[(0.4f, 0.5f, 0.2f), (-0.42f, 0.45f, -0.9f)])
        {
            s.Skin = Ruined.Wood("#85765c");
            s.Rod(new(x * 0.3f, 0.27f, z), new(x, y, z - 0.25f), 0.06f, 6, true, 0.7f);
        }
    }

    static void Stump(Sculpture s)
    {
        s.Skin = Ruined.Wood("#75684f");
        // Root feet, a slanted cut with a step in it, one side rotten down to the ground
        s.Surface(20, 5, static (u, v) => Bark(u, v));
        s.Skin = Ruined.Wood("#c4a877");
        // The three sheets of the cut lie 0.006 above one another so that the smaller rings show.
        // The largest starts exactly on the bark's upper edge, and each runs in to a middle near
        // height 0.62.
        foreach (var (r, lift, colour) in ((float, float, string)[])[(1, 0, "#b89a6a"), (0.72f, 0.006f, "#c9ad7c"), (0.4f, 0.012f, "#a98a5c")])
        {
            s.Skin = Ruined.Wood(colour);
            s.Surface(20, 1, (u, v) => { var p = Bark(u, 1); var m = new Vector3(0, 0.62f, 0); return Vector3.Lerp(m, p, r * (1 - v)) + new Vector3(0, lift, 0); });
        }
        s.Skin = Ruined.Wood("#9a8a70");
        using (s.At(0.12f, 0.66f, 0.05f, new(0, 20, 12))) s.Block(0, 0, 0, 0.07f, 0.22f, 0.18f);
        s.Skin = Ruined.Felt("#c9bb98");
        foreach (var (a, y) in ((float, float)[])[(2.3f, 0.3f), (2.6f, 0.42f), (2.05f, 0.45f)])
        {
            // Only X and Z come from Bark; the height is the tuple's own. The 5 percent outwards
            // keeps the fungus from sinking into the wood.
            var p = Bark(a / MathF.Tau, 0.6f);
            using (s.At(p.X * 1.05f, y, p.Z * 1.05f)) s.Turn(8, (0.04f, -0.03f), (0.11f, 0.01f), (0.001f, 0.025f));
        }

        // One formula for wall, cut and fungus keeps them fitted together. v runs from the ground
        // to the rim, u once around.
        static Vector3 Bark(float u, float v)
        {
            var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
            // Five root feet that fade with height: at the ground they add 0.05 to 0.5 to the
            // radius, at the rim nothing.
            var foot = 0.5f * MathF.Pow(1 - v, 2.5f) * (0.55f + 0.45f * MathF.Sin(u * MathF.Tau * 5));
            var r = 0.42f * (1 + 0.05f * MathF.Sin(u * MathF.Tau * 3)) + foot;
            // The rim slants by 0.16 either way, steps up by 0.09 on one side and drops around u =
            // 0.62. There the cosine is about -0.73, which leaves 0.62 - 0.12 - 0.4, about 0.1, of
            // standing wood.
            var top = 0.62f + 0.16f * cos + (cos > 0.2f ? 0.09f : 0) - 0.4f * MathF.Exp(-18 * MathF.Pow(u - 0.62f, 2));
            return new(r * cos, top * v, r * sin);
        }
    }

    static void Roots(Sculpture s)
    {
        // They go under and come up again, worn bright on top.
        foreach (var (turn, far, thick) in ((float, float, float)[])[(10, 1.55f, 0.13f), (95, 1.2f, 0.1f), (165, 1.5f, 0.11f), (250, 1.3f, 0.12f), (300, 1.0f, 0.08f)])
            using (s.Turned(turn))
            {
                s.Skin = Ruined.Wood(thick > 0.1f ? "#a08f70" : "#85765c");
                // The heights go below zero at about half the length and again at the end, so the
                // ground hides a stretch of the root and its tip.
                s.Tube([new(0, 0.22f, 0), new(0.08f, 0.3f, far * 0.2f), new(-0.06f, 0.1f, far * 0.42f), new(0.05f, -0.06f, far * 0.56f), new(0.16f, 0.1f, far * 0.75f), new(0.08f, -0.08f, far)], thick, 7, static t => 1 - 0.55f * t);
                if (far > 1.4f)
                    s.Tube([new(-0.04f, 0.1f, far * 0.4f), new(-0.28f, 0.08f, far * 0.55f), new(-0.42f, -0.05f, far * 0.75f)], thick * 0.5f, 5,
                        static t => 1 - 0.5f * t);
            }
        using (s.At(0.35f, 0.05f, 0.5f, new(0, 30, 74))) Supplies.Tin(s, "#8b8f8c");
        Heaps.Mound(s, 0.45f, 0.45f, 0.2f, "#8f7a5c");
    }

    /// <summary>A stem with clouds of leaves around a height; a share of them is bare.</summary>
    static void Leafy(Sculpture s, Vector3[] stem, float radius, int clouds, Vector3 crown, float height, float cloud, string bark, string leaf, float bare = 0.2f)
    {
        s.Skin = Ruined.Wood(bark);
        s.Tube(stem, radius, 7, static t => 1 - 0.75f * t);
        // The crown divides by top.Y, so the stem has to end above zero; the dark eyes also need a
        // second stem point.
        var top = stem[^1];
        // Dark eyes in the bark
        s.Skin = Ruined.Wood("#4f463a");
        for (var i = 0; i < 6; i++)
        {
            var t = 0.08f + 0.07f * i;
            var p = Vector3.Lerp(stem[0], stem[1], t * 1.6f);
            var a = i * 2.4f;
            using (s.At(p.X + radius * 0.96f * MathF.Sin(a), p.Y, p.Z + radius * 0.96f * MathF.Cos(a), new(0, a / Maths.Radians, 0)))
                s.Box(0, 0, 0, radius * 1.1f, radius * 0.28f, radius * 0.14f, Faces.Back, 0);
        }
        for (var i = 0; i < clouds; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // With ten clouds y falls evenly from 0.9 to -0.9. For the first aspen, with height
            // 5.7 and crown.Y 3.1, the centres lie between about 8.5 and 2.9.
            var y = 1 - 2 * (i + 0.5f) / clouds;
            var out_ = 0.75f * MathF.Sqrt(1 - y * y);
            // The crown follows a leaning trunk: this is the sideways offset, at the cloud's
            // height, of a straight line from foot to top. The clamp keeps clouds above the top,
            // such as 8.5 on a trunk of 7.8, at the top's offset.
            var lean = Vector3.Lerp(stem[0], top, Math.Clamp((height + crown.Y * y) / top.Y, 0, 1)) with { Y = 0 };
            var at = lean + new Vector3(cos * out_ * crown.X, height + crown.Y * y, sin * out_ * crown.Z);
            s.Skin = Ruined.Wood(bark);
            s.Tube([lean + new Vector3(0, at.Y - 0.45f * cloud - 0.3f * crown.X, 0), Vector3.Lerp(lean with { Y = at.Y }, at, 0.8f)], radius * 0.3f, 4, static t => 1 - 0.6f * t);
            // One side of the crown is dry.
            if (s.Chance() < bare) { Limb(s, at, at - lean with { Y = at.Y - 0.4f }, cloud, radius * 0.2f, 2, default, bark); continue; }
            var r = cloud * s.Chance(1.05f, 1.4f);
            Scrub.Cloud(s, at, new(r, r * 0.85f, r), 36, leaf);
        }
    }

    static void Staked(Sculpture s)
    {
        Leafy(s, [new(0, 0, 0), new(0.12f, 2, 0), new(0.3f, 5.5f, 0)], 0.06f, 9, new(0.75f, 1.7f, 0.75f), 4.1f, 0.62f, "#8a7a60", "#a3a05e", 0.3f);
        s.Skin = Ruined.Wood("#b39a70");
        s.Rod(new(0.42f, 0, 0), new(0.4f, 2.2f, 0), 0.04f, 6, true);
        s.Skin = Ruined.Rubber;
        // Both ties sit below the stake's top at 2.2 and run from the stem around the stake and
        // back.
        foreach (var y in (ReadOnlySpan<float>)[1.2f, 1.95f])
            s.Tube([new(0.05f, y, -0.05f), new(0.45f, y + 0.04f, -0.04f), new(0.45f, y + 0.04f, 0.04f), new(0.05f, y, 0.05f)], 0.02f, 4);
    }

    static void Twin(Sculpture s)
    {
        Leafy(s, [new(-0.12f, 0, 0), new(-0.4f, 4, 0), new(-1.0f, 9.6f, 0.2f)], 0.17f, 8, new(1.1f, 2.6f, 1.2f), 7.9f, 0.9f, "#c9c2ab", "#868f62", 0.1f);
        // The other trunk is dead above its leaves.
        Leafy(s, [new(0.12f, 0, 0), new(0.5f, 4, 0.1f), new(1.0f, 8.3f, -0.1f)], 0.14f, 5, new(0.9f, 1.3f, 0.9f), 6.2f, 0.8f, "#b9b29c", "#969a66", 0.2f);
        // The second trunk ends at 8.3 while its highest cloud has its centre near 7.2, so the tip
        // is bare. The dead limb starts just below that tip to leave no gap.
        Limb(s, new(1.0f, 8.2f, -0.1f), new(0.2f, 1, 0), 1.2f, 0.06f, 3, default, "#a39a84");
    }

    /// <summary>Leaves in strands that hang from the crown.</summary>
    static void Strands(Sculpture s, int count, float wide, float top, float length, string colour)
    {
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // With 15 strands and a width of 1.7 the radius grows from about 1 to 1.7. The lowest
            // possible end is 7.6 - 0.5 - 3.6, or 3.5, so the birch's strands stay well off the
            // ground.
            float r = wide * (0.55f + 0.45f * ((i + 1f) / count)), y = top + s.Chance(-0.5f, 0.9f), drop = length * s.Chance(0.55f, 1);
            s.Skin = Scrub.Green(i % 5 == 0 ? "#b3a05e" : colour);
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
                s.Sprig([new(cos * r, y, sin * r), new(cos * (r + 0.25f), y - drop, sin * (r + 0.25f))], 0.12f, new(side * MathF.Cos(i), 0.2f, side * MathF.Sin(i)));
        }
    }

    static void Broken(Sculpture s)
    {
        Leafy(s, [new(0, 0, 0), new(0.5f, 3.5f, 0), new(1.1f, 7.4f, 0.1f)], 0.17f, 5, new(0.8f, 0.9f, 0.8f), 7.2f, 0.72f, "#d8d3c5", "#949a62", 0.15f);
        // Curled strips of bark, a bracket of fungus, the flat break
        s.Skin = Ruined.Wood("#e0dccf");
        // 0.14 * y follows the lean of the stem, which is 0.5 out at height 3.5. The radius grows
        // from 0.17 to 0.26 along u, so the free edge curls away from the trunk.
        foreach (var y in (ReadOnlySpan<float>)[1.6f, 2.5f, 3.4f])
            s.Surface(4, 1, (u, v) => { var a = u * 2.6f; return new(0.14f * y + (0.17f + 0.09f * u) * MathF.Sin(a), y + 0.16f * v, -(0.17f + 0.09f * u) * MathF.Cos(a)); }, true);
        s.Skin = Ruined.Felt("#a98a5c");
        using (s.At(0.42f, 2.95f, -0.16f)) s.Turn(9, (0.05f, -0.08f), (0.17f, 0), (0.001f, 0.05f));
        s.Skin = Ruined.Wood("#c4ab80");
        s.Rod(new(1.05f, 7.3f, 0.1f), new(1.15f, 7.85f, 0.1f), 0.07f, 6, true);
    }

    static void Fan(Sculpture s)
    {
        foreach (var (x, high, r) in ((float, float, float)[])[(-0.55f, 3.9f, 0.06f), (0.1f, 4.7f, 0.075f)])
            Leafy(s, [new(x * 0.15f, 0, 0), new(x * 0.5f, high * 0.45f, 0), new(x, high, 0.05f)], r, 4, new(0.42f, 1.0f, 0.42f), high * 0.72f, 0.34f, "#d8d3c5", "#b3a862", 0.15f);
        // The third has snapped and hangs.
        s.Skin = Ruined.Wood("#d8d3c5");
        s.Tube([new(0.1f, 0, 0.05f), new(0.4f, 1.3f, 0.05f), new(0.55f, 2.1f, 0.05f)], 0.05f, 6);
        s.Tube([new(0.55f, 2.08f, 0.05f), new(0.78f, 1.4f, 0.1f), new(0.85f, 0.5f, 0.1f)], 0.045f, 5, static t => 1 - 0.7f * t);
        Scrub.Cloud(s, new(0.85f, 0.75f, 0.1f), new(0.2f, 0.35f, 0.2f), 16, "#a8925e");
    }

    static void Pointed(Sculpture s)
    {
        s.Skin = Ruined.Wood("#d8d3c5");
        s.Tube([new(0, 0, 0), new(0.03f, 3, 0), new(0, 6.9f, 0)], 0.11f, 7, static t => 1 - 0.85f * t);
        s.Skin = Ruined.Wood("#4f463a");
        // The sleeve is wider than the trunk's 0.11 all the way up, or the bark would cover it.
        s.Turn(7, (0.13f, 0), (0.115f, 0.5f), (0.112f, 0.6f));
        for (var i = 0; i < 13; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // t goes from 0 at the lowest branch to 1 at the highest: the reach falls from 1.15 to
            // 0.17 while the height climbs from 2.3 to 6.6, short of the trunk's 6.9.
            float t = i / 12f, far = 1.15f * (1 - 0.85f * t), y = 2.3f + 4.3f * t;
            Vector3 at = new(cos * far, y + 0.35f * far, sin * far);
            s.Skin = Ruined.Wood("#c9c2ab");
            s.Tube([new(0, y - 0.15f, 0), at], 0.025f, 4, static t => 1 - 0.6f * t);
            // Dry below, green only on top
            var r = 0.5f - 0.26f * t;
            Scrub.Cloud(s, at, new Vector3(r, r * 0.9f, r) * 1.6f, 30, t < 0.4f ? "#a8865a" : "#8f9a62");
        }
    }

    static void Pine(Sculpture s)
    {
        s.Skin = Ruined.Wood("#9a6a4c");
        Vector3[] stem = [new(0, 0, 0), new(0.15f, 4, 0), new(-0.1f, 7.5f, 0.1f), new(0.1f, 10.4f, 0)];
        s.Tube(stem, 0.22f, 8, static t => 1 - 0.65f * t);
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var y = 2.2f + 0.65f * i;
            s.Rod(new(0.1f, y, 0), new(0.1f + 0.42f * cos, y + 0.08f, 0.42f * sin), 0.035f, 4, true, 0.6f);
        }
        // The scar of a lightning
        s.Skin = Ruined.Wood("#d0b88c");
        s.Tube([new(0.02f, 5.8f, -0.17f), new(0.1f, 4, -0.2f), new(0.05f, 2, -0.21f), new(-0.02f, 0.4f, -0.21f)], 0.035f, 4);
        foreach (var (x, y, z, r, colour) in ((float, float, float, float, string)[])
            [(0.1f, 10.5f, 0, 0.95f, "#5f6f4c"), (-1.15f, 9.5f, 0.3f, 0.95f, "#66764f"), (1.2f, 9.2f, -0.3f, 1.0f, "#5f6f4c"),
                (0.2f, 8.9f, 1.15f, 0.85f, "#6d7a52"), (0, 8.6f, -1.2f, 0.85f, "#a07a50"), (-1.3f, 7.9f, -0.5f, 0.7f, "#66764f"), (1.1f, 7.6f, 0.7f, 0.65f, "#6d7a52")])
        {
            s.Skin = Ruined.Wood("#9a6a4c");
            s.Tube([new(0, y - 0.9f, 0), new(x * 0.5f, y - 0.35f, z * 0.5f), new(x, y - 0.1f, z)], 0.06f, 5, static t => 1 - 0.5f * t);
            // Flat clouds of needles
            Scrub.Cloud(s, new(x, y, z), new(r * 1.15f, 0.4f, r * 1.15f), 40, colour);
        }
    }

    static void Spruce(Sculpture s)
    {
        s.Skin = Ruined.Wood("#6d5b45");
        s.Tube([new(0, 0, 0), new(0, 7, 0), new(0.05f, 10.9f, 0), new(0.45f, 11.8f, 0.1f)], 0.2f, 7, static t => 1 - 0.85f * t);
        for (var storey = 0; storey < 12; storey++)
        {
            var t = storey / 11f;
            float y = 1.6f + 9.4f * t, far = 1.85f * (1 - 0.86f * t);
            for (var i = 0; i < 5; i++)
            {
                // The boughs of a storey are 1.26 radians apart and each storey turns by 0.62,
                // about half of that, so boughs stand over the gaps below.
                var a = i * MathF.Tau / 5 + storey * 0.62f;
                var (sin, cos) = MathF.SinCos(a);
                var reach = far * s.Chance(0.75f, 1.08f);
                s.Skin = Ruined.Wood("#6d5b45");
                // Lower storeys are bare sticks.
                if (storey < 2 || s.Chance() < 0.08f) { s.Rod(new(0, y, 0), new(reach * 0.8f * cos, y - 0.35f * reach, reach * 0.8f * sin), 0.028f, 3, false, 0.4f); continue; }
                s.Skin = Scrub.Green(i % 3 == 0 ? "#5a6a4a" : "#4f5f44");
                // A drooping bough: a roof of needles, toothed at its edge
                s.Surface(2, 5, (u, v) =>
                {
                    // v * 5 is whole at each of the surface's five steps, so the rows alternate
                    // between 0.7 and 1.2 of the width and make the teeth. The step count and this
                    // 5 have to change together.
                    var wide = 0.6f * reach * MathF.Sin(MathF.PI * (0.1f + 0.85f * v)) * (((int)MathF.Round(v * 5) & 1) == 0 ? 0.7f : 1.2f) + 0.05f;
                    float side = wide * (2 * u - 1), r = reach * v;
                    // The middle line falls with the square of the distance, by 0.55 of the reach
                    // at the tip, and the sides hang lower than the middle, which makes the ridge
                    // of the roof.
                    return new(r * cos - side * sin, y + 0.16f - 0.55f * reach * v * v - 0.5f * MathF.Abs(side), r * sin + side * cos);
                }, true);
            }
        }
    }
}
