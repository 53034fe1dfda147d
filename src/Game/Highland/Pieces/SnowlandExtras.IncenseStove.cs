/*
 * Assembles a small incense stove from ring sectors, logs, flames and twigs, and adds them to the
 * geometry builders of the HouseParts it is given. VillageIncenseStove works in the local units of
 * the matrix f, with +z as the open front. BankedBillet makes one charred log between two points;
 * the small stove of the barley stall burns the same logs. Logs and leaves are first gathered in a
 * StoreFaces, tinted group by group, and only then emitted through f.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A stove for incense, and the wood that smoulders in it
public static partial class SnowlandExtras
{
    static readonly Color charred = Geo.Hex("#392e29"), ash = Geo.Hex("#81786b"), ember = Geo.Hex("#984321"), glow = Geo.Hex("#d97d36"), hearthSlab = Geo.Hex("#847d70");

    /// <summary>A round stove on a flagstone, open towards the front, with cypress twigs beside it.</summary>
    static void VillageIncenseStove(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        p.stone.Add(Shale(), f * Geo.Mat(0, 0.03f, 0, 0.53f, 0.06f, 0.51f), TibetanHouses.PlinthStone);
        for (var i = 0; i < 16; i++)
        {
            float a = i * MathF.PI / 8, b = a + MathF.PI / 8;
            // A sector is 22.5 degrees wide, so leaving out 2 to 5 opens the stove from 45 to 135
            // degrees, a quarter turn centred on +z, where the logs point.
            if (i is < 2 or > 5)
            {
                CourseSector(p.stone, f, a, b, 0.059f, 0.13f, 0.185f, 0.18f, 0.126f, 0.121f, i % 3 == 0 ? StoneDark : StoneWarm);
                for (var h = 0; h < 2; h++)
                    CourseSector(p.stone, f, a + h * (b - a) / 2, a + (h + 1) * (b - a) / 2, 0.13f, 0.202f, 0.182f, 0.171f, 0.121f, 0.117f,
                        (i + h) % 4 == 0 ? StoneWarm : TibetanHouses.PlinthStone);
            }
        }

        // Whitewashed body with its band and cap, in finer steps
        for (var i = 0; i < 32; i++)
        {
            // Each ring starts at the height where the one below it ends (0.202, 0.367, 0.396), so
            // a height must be changed in both. These rings run all the way round and close the
            // front above the opening.
            float a = i * MathF.PI / 16, b = a + MathF.PI / 16;
            CourseSector(p.plaster, f, a, b, 0.202f, 0.367f, 0.171f, 0.097f, 0.117f, 0.064f, Geo.Mix(CreamWall, StoneWarm, 0.07f + 0.06f * MathF.Cos(a)));
            CourseSector(p.roof, f, a, b, 0.367f, 0.396f, 0.098f, 0.1f, 0.064f, 0.064f, BronzeDark);
            CourseSector(p.stone, f, a, b, 0.396f, 0.412f, 0.107f, 0.102f, 0.064f, 0.064f, StoneDark);
        }

        // Five logs on the hearth, and one across them
        p.stone.Add(Shale(), f * Geo.Mat(0, 0.065f, 0.057f, 0.211f, 0.014f, 0.264f), hearthSlab);
        for (var i = -2; i <= 2; i++)
        {
            // Each log takes five draws from r in this order. The fifth seeds the log's own
            // generator, so a change to the draws inside BankedBillet does not move the logs that
            // follow.
            var reach = r.Next();
            var aside = r.Next();
            var back = r.Next();
            var thick = r.Next();
            var own = r.Next();
            // The back ends keep 0.64 of the spacing of the front ends, so the logs draw together
            // inwards. The remainder by 3 sets the front ends back by 0, 0.018 or 0.036.
            BankedBillet(p, f, new(0.039f * i, 0.087f, 0.169f - 0.018f * ((i + 2) % 3) + 0.012f * reach),
                new(0.64f * 0.039f * i + 0.012f * (aside - 0.5f), 0.086f, 0.018f * back - 0.068f), 0.015f + 0.004f * thick, new Noise.Rng(own));
        }
        // The fixed seed leaves r untouched. At 0.113 less its radius of 0.015 the log's underside
        // is near 0.098, a little below the tops of the five, so it rests in them without a gap.
        BankedBillet(p, f, new(-0.084f, 0.113f, 0.084f), new(0.074f, 0.112f, 0.019f), 0.015f, new Noise.Rng(0.314f));
        p.kit?.glow.Box(f, 0, 0.078f, 0.05f, 0.17f, 0.012f, 0.17f, Embers, Burning);
        for (var k = -1; k <= 1; k++) Flicker(p, f, new(0.045f * k, 0.1f, 0.06f - 0.03f * k), 0.012f, k == 0 ? 0.07f : 0.045f);
        TibetanHouses.Glow(p, f, new(0, 0.12f, 0.2f), 0.6f);

        // Twigs
        var leaves = new StoreFaces();
        for (var s = 0; s < 3; s++)
        {
            var S = new Vector3(0.147f + 0.014f * s, 0.067f, 0.157f - 0.005f * s);
            var way = new Vector3(0.079f, 0.006f, -0.089f);
            Straight(p.timber, f, S, S + way, 0.006f, 0.006f, TimberWarm, round: true);
            for (var j = 1; j <= 5; j++)
                foreach (var k in BothSides)
                {
                    // Sixths with j from 1 to 5 keep the leaves off both ends of the twig.
                    var P = S + j / 6f * way;
                    var T = P + new Vector3(0.018f * k + 0.007f, 0.006f, 0.014f * k - 0.014f);
                    var M = Vector3.Lerp(P, T, 0.54f);
                    Vector3 U = M + new Vector3(0, 0.0045f, 0), L = M - new Vector3(0.004f, 0, 0.004f), R = M + new Vector3(0.004f, 0, 0.004f);
                    // Four triangles rise to the ridge point U, and one quad closes the leaf from
                    // below.
                    leaves.faces.Tri(P, L, U, Vector3.UnitY);
                    leaves.faces.Tri(P, U, R, Vector3.UnitY);
                    leaves.faces.Tri(L, T, U, Vector3.UnitY);
                    leaves.faces.Tri(U, T, R, Vector3.UnitY);
                    leaves.faces.Quad(P, R, T, L, -Vector3.UnitY);
                    // The index runs through 0 to 3, so CypressLeaves needs at least four colours.
                    // Both leaves of a pair share one.
                    leaves.Tint(CypressLeaves[(s + j) % 4]);
                }
        }
        leaves.Emit(p.paint, f);
        p.SangVent(f.Point(new Vector3(0, 0.42f, 0)));
    }

    /// <summary>A charred log with embers along its upper side.</summary>
    public static void BankedBillet(HouseParts p, Matrix4x4 f, Vector3 front, Vector3 back, float radius, Noise.Rng rng)
    {
        const int Sides = 8, Lengths = 5;
        var axis = Maths.Normalise(back - front);
        var side = Maths.Normalise(Vector3.Cross(Vector3.UnitY, axis));
        var up = Maths.Normalise(Vector3.Cross(axis, side));
        var phase = 0.7f * rng.Next();
        var log = new StoreFaces();
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Sides + phase);
            var away = side * cos + up * sin;
            for (var j = 0; j < Lengths; j++)
            {
                Vector3 A = V(i, j), B = V(i + 1, j), C = V(i + 1, j + 1), D = V(i, j + 1);
                // The end of one length is the begin of the next, so the crack runs on along the
                // whole log.
                float begin = Crack(i, j), end = Crack(i, j + 1);
                // Embers keep off the underside and off the first and last length, and the
                // remainder breaks them up: facet 1 stays dark at length 3, facet 2 at length 2.
                var burns = away.Y > -0.25f && j is >= 1 and <= 3 && (i + j) % 4 != 0;
                // Crack gives 0.07 to 0.49, so even the widest gap ends by 0.625 and the strip of
                // bark beyond it keeps some width.
                float p0 = Maths.Clamp01(begin), q0 = Maths.Clamp01(end);
                float p1 = Maths.Clamp01(begin + (burns ? 0.135f : 0.044f)), q1 = Maths.Clamp01(end + (burns ? 0.076f : 0.044f));

                var burnt = Geo.Mix(charred, ash, 0.1f + 0.37f * rng.Next());
                log.faces.Quad(A, Vector3.Lerp(A, B, p0), Vector3.Lerp(D, C, q0), D, away);
                log.faces.Quad(Vector3.Lerp(A, B, p1), B, C, Vector3.Lerp(D, C, q1), away);
                log.Tint(burnt);
                log.faces.Quad(Vector3.Lerp(A, B, p0), Vector3.Lerp(A, B, p1), Vector3.Lerp(D, C, q1), Vector3.Lerp(D, C, q0), away);
                log.Tint(burns ? Geo.Mix(ember, glow, rng.Next()) : charred);
            }
            log.faces.Tri(front, V(i + 1, 0), V(i, 0), -axis);
            log.faces.Tri(back, V(i, Lengths), V(i + 1, Lengths), axis);
            log.Tint(Geo.Mix(ash, charred, 0.25f + 0.45f * rng.Next()));
        }
        log.Emit(p.paint, f);

        float Crack(int i, int j) => 0.28f + 0.21f * MathF.Sin(1.9f * j + i + phase);

        Vector3 V(int n, int j)
        {
            // For n = Sides the angle is one full turn on, and as it is only used in whole
            // multiples the last facet meets the first. A radius of 0.015 varies from about 0.012
            // to 0.016 at the front and shrinks by 0.22 towards the back.
            var s = (float)j / Lengths;
            var angle = MathF.Tau * n / Sides + phase;
            var (sin, cos) = MathF.SinCos(angle);
            return Vector3.Lerp(front, back, s) + axis * (0.18f * radius * MathF.Cos(s + 2 * angle))
                + (side * cos + up * sin) * ((1 - 0.22f * s) * radius * (0.94f + 0.13f * MathF.Cos(3 * angle - 1.3f * s)));
        }
    }
}
