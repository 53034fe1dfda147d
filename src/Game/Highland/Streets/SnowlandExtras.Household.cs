/*
 * Models the household goods that stand at a wall: flower pots, jars, firewood, sacks, hay, pails
 * and rugs. Most methods combine the caller's frame with a position into a local frame, then add
 * lathed meshes, boxes or rods to the material builders of HouseParts. Random draws vary tints,
 * turns and flowers, so their order decides how a piece looks. Bail is the common wire arch, used
 * for the jar's ears and the pail's handle. StavedPail does the work for WaterBucket, and the
 * colours are shared with the class's other scenes.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// What stands at a house's wall
public static partial class SnowlandExtras
{
    static readonly Color terracotta = Geo.Hex("#a65a3a"), oldTerracotta = Geo.Hex("#7e4a35"), clay = Geo.Hex("#a66a4a"), darkClay = Geo.Hex("#754b38"),
        sackcloth = Geo.Hex("#beac88"), pailWater = Geo.Hex("#697f80"), hay = Geo.Hex("#b99a52"), hayKnot = Geo.Hex("#a8802f");
    /// <summary>
    /// The stripes pick from these with a remainder of 4, so that number must follow the length;
    /// entry 1 is also the band over the rail.
    /// </summary>
    static readonly Color[] rugStripes = Geo.Hexes("#a9362c", "#2f4a7a", "#d4a237", "#e8e1d0");

    /// <summary>A pot of flowers, four on their stems.</summary>
    public static void PottedFlowers(HouseParts P, Matrix4x4 F, Vector3 p, Noise.Rng r, float s)
    {
        var L = F * Geo.Mat(p.X, p.Y, p.Z, s, s, s);
        P.timber.Add(JarBody, L * Matrix4x4.Scale(new(0.76f, 0.56f, 0.76f)), Geo.Mix(terracotta, oldTerracotta, r.Next()));
        P.stone.Add(Geo.Cyl10Closed, L * Geo.Mat(0, 0.077f, 0, 0.022f, 0.006f, 0.022f), TimberDark);
        for (var i = 0; i < 4; i++)
        {
            var yaw = 2.399f * i + 0.7f * r.Next();
            // Blossom gets a finished point and no frame, so the scale must be multiplied in by
            // hand. In a frame scaled by 0.64 with s 1.6 the factor is 1.024, and stems come out
            // 0.053 to 0.091 high.
            var height = L.AxisLengths.X * (0.052f + 0.037f * r.Next());
            var bloom = BloomCols[(int)(r.Next() * 6) % 6];
            SnowlandBotany.Blossom(P.paint, L.Point(0.02f * Geo.Around(yaw) + new Vector3(0, 0.077f, 0)), height, yaw, bloom);
        }
    }

    /// <summary>A jar with two ears.</summary>
    public static void ClayJar(HouseParts P, Matrix4x4 F, Vector3 p, Noise.Rng r, float s)
    {
        var L = F * Geo.Mat(p.X, p.Y, p.Z, s, s, s);
        var colour = Geo.Mix(clay, darkClay, r.Next());
        P.timber.Add(JarBody, L, colour);
        // The roll changes sign with k, so both ears lean outwards as mirror images. They reuse
        // the body's colour, since a second draw would give them another tint.
        foreach (var k in BothSides) Bail(P.timber, L * Geo.Mat(0.05f * k, 0.103f, 0, 1, 1, 1, 0, 0, -51 * k * Maths.Radians), default, 0.02f, 0.029f, colour, 0.0047f, 8);
    }

    /// <summary>
    /// Takes yaw in degrees, as RugOnRail does, and converts it for Geo.Frame.
    /// </summary>
    public static void FirewoodStack(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, Noise.Rng r, float len) =>
        SplitBillets(P, F * Geo.Frame(p.X, p.Y, p.Z, yaw * Maths.Radians), r, len);

    /// <summary>Three sacks of grain, one on the others.</summary>
    public static void SackPile(HouseParts P, Matrix4x4 F, Vector3 p, Noise.Rng r)
    {
        ReadOnlySpan<(Vector3 at, float tilt)> sacks = [(new(-0.053f, 0, 0), 2), (new(0.054f, 0, 0.016f), 2), (new(-0.004f, 0.09f, 0), 0)];
        for (var i = 0; i < sacks.Length; i++)
        {
            var (at, tilt) = sacks[i];
            var yaw = 57 * i + 13 * r.Next();
            // Yaw is in degrees: the sacks turn by about 0, 57 and 114, plus up to 13 at random,
            // so they do not look like copies.
            var M = F * Matrix4x4.TRS(p + at, Rotation.Euler(tilt, yaw, 0), new Vector3(0.72f, 0.76f, 0.79f));
            P.plaster.Add(BagBody, M, Geo.Mix(CreamWall, sackcloth, r.Next()));
            P.timber.Add(Geo.Cyl10, M * Geo.Mat(0, 0.12f, 0, 0.024f, 0.009f, 0.024f), Hemp);
        }
    }

    /// <summary>A mound of hay, in layers that hang over each other, with a tuft on its crown.</summary>
    public static void Haystack(HouseParts P, Matrix4x4 F, Vector3 p, float s)
    {
        var H = F * Geo.Mat(p.X, p.Y, p.Z, 0.16f * s, 0.2f * s, 0.16f * s);
        P.paint.Add(HayMound, H, hay);
        P.paint.Add(Geo.Cone, H * Geo.Mat(0, 0.94f, 0, 0.2f, 0.22f, 0.2f), hayKnot);
        const int Wisps = 16;
        for (var layer = 0; layer < 3; layer++)
            for (var k = 0; k < Wisps; k++)
            {
                var (from, long_) = (MathF.Tau * (k + 0.5f * layer) / Wisps, 0.24f + 0.07f * ((5 * k + 3 * layer) % 4));
                // Each ring lies just outside the mound's profile at that height, for example 0.99
                // against 0.98 at 0.36. If HayMound changes shape, these have to follow, or the
                // wisps sink in or float.
                var (radius, y) = layer switch { 0 => (0.99f, 0.36f), 1 => (0.85f, 0.66f), _ => (0.55f, 0.9f) };
                // A wisp is a triangle rooted on the ring, with its tip lower and 0.06 further
                // out. For layer 1 and k 0 the length is 0.45, so the tip hangs from 0.66 down to
                // 0.21.
                Vector3 left = Around(from, radius, y), right = Around(from + MathF.Tau / Wisps, radius, y), tip = Around(from + 0.5f * MathF.Tau / Wisps, radius + 0.06f, y - long_);
                P.paint.Face(left, right, tip, F.Vector(Geo.Around(from)), (k + layer) % 3 == 0 ? hayKnot : k % 3 == 1 ? Straw : hay);
            }

        Vector3 Around(float angle, float radius, float y) => H.Point(radius * Geo.Around(angle) + new Vector3(0, y, 0));
    }

    /// <summary>
    /// Profile of radius and height in unit size, which Haystack scales; the mesh is kept and made
    /// again only when it is no longer alive.
    /// </summary>
    static Mesh HayMound => field.Alive() ? field : field = Houses.Lathe("Hay mound",
    [
        new(0.9f, 0), new(1, 0.12f), new(0.98f, 0.36f), new(0.86f, 0.64f), new(0.56f, 0.89f), new(0.2f, 1), new(0, 1),
    ], 12);

    public static void WaterBucket(HouseParts P, Matrix4x4 F, Vector3 p) => StavedPail(P, F * Matrix4x4.Translate(p), true);

    /// <summary>A pail of ten staves.</summary>
    /// <param name="wet">Filled with water.</param>
    public static void StavedPail(HouseParts p, Matrix4x4 t, bool wet)
    {
        for (var k = 0; k < 10; k++)
            CourseSector(p.timber, t, k * MathF.PI / 5, (k + 1) * MathF.PI / 5 - 0.011f, 0, 0.114f, 0.046f, 0.062f, 0.038f, 0.054f, Geo.Mix(TimberDark, TimberWarm, 0.4f + 0.16f * (k % 3)));
        p.timber.Add(Geo.Cyl10Closed, t * Geo.Mat(0, 0.009f, 0, 0.042f, 0.013f, 0.042f), TimberDark);
        foreach (var h in (ReadOnlySpan<float>)[0.023f, 0.086f])
        {
            // The pail widens from 0.046 to 0.062 over its height of 0.114, so the hoop's radius
            // is interpolated and 0.0015 added to stand proud: 0.0507 for the lower, 0.0596 for
            // the upper.
            var around = 0.046f + 0.016f * h / 0.114f + 0.0015f;
            p.roof.Add(Geo.Cyl10, t * Geo.Mat(0, h, 0, around, 0.009f, around), CopperWarm);
        }
        // Radius 0.049 just fits the inner wall, which measures about 0.0494 at this height; a
        // higher or lower level needs another radius.
        if (wet) p.paint.Add(Geo.Cyl10Closed, t * Geo.Mat(0, 0.081f, 0, 0.049f, 0.002f, 0.049f), pailWater);

        // Handle, on two lugs
        Bail(p.roof, t, new(0, 0.102f, 0), 0.061f, 0.07f, Iron, 0.0035f, 8);
        foreach (var k in BothSides) p.roof.Add(Geo.CylClosed, t * Geo.Mat(0.061f * k, 0.102f, 0, 0.007f, 0.012f, 0.007f, 0, 0, MathF.PI / 2), CopperWarm);
    }

    /// <summary>A striped rug over a rail.</summary>
    /// <param name="yaw">In degrees.</param>
    public static void RugOnRail(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, float len, Noise.Rng r)
    {
        var L = F * Geo.Frame(p.X, p.Y, p.Z, yaw * Maths.Radians);
        // Stripes are near 0.05 wide but stretched to fill len exactly. A length of 0.32 gives six
        // of 0.053; very short rugs still get three.
        var n = Math.Max(Maths.Round(len / 0.05f), 3);
        var stripe = len / n;
        for (var i = 0; i < n; i++)
            P.paint.Box(L, stripe * (i - (n - 1) / 2f), -0.075f, 0.012f, stripe, 0.15f, 0.012f, rugStripes[((int)(2 * r.Next()) + i / 2) % 4]);
        P.paint.Box(L, 0, 0.002f, 0, len, 0.012f, 0.032f, rugStripes[1]);
    }

    /// <summary>A handle of wire, as an arch over a point.</summary>
    public static void Bail(GeoBuilder g, Matrix4x4 t, Vector3 foot, float half, float rise, Color col, float wire, int segments)
    {
        // Straight rods follow half an ellipse from foot + half on x, over rise at the middle, to
        // foot - half. The arch stands in the frame's x-y plane, so callers turn t to turn it;
        // zero segments draw nothing.
        for (var i = 0; i < segments; i++) g.Rod(t, At(i), At(i + 1), wire, col, Geo.Cyl);

        Vector3 At(int i)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / segments);
            return foot + new Vector3(cos * half, sin * rise, 0);
        }
    }
}
