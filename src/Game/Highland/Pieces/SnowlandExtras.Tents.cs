/*
 * Builds a herders' tent (HairTent) and a frame with three prayer wheels (WheelBay) from fixed
 * measures in the space of the matrix f. Both set up posts with FootedPost and spread their cloth
 * with Tarp, then fit walls, beams and furnishings to it. Tarp doesn't report where the cloth
 * lies, so the numbers in both callers repeat its width, eaves and ridge and must change together
 * with the arguments they pass.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// What stands under cloth: a herders' tent, and prayer wheels
public static partial class SnowlandExtras
{
    static readonly Color tentWall = Geo.Hex("#53463e"), tentFlap = Geo.Hex("#493f38"), tentGable = Geo.Hex("#55463c");

    /// <summary>A square post on a stone.</summary>
    static void FootedPost(HouseParts p, in Matrix4x4 f, float x, float z, float h, float thick)
    {
        p.stone.Box(f, x, 0.035f, z, 1.75f * thick, 0.07f, 1.75f * thick, TibetanHouses.PlinthStone);
        // The post reaches from 0.056, a little inside the stone whose top is at 0.07, to h +
        // 0.002. So h must be more than 0.054; the pegs of the tent, with h = 0.075, keep a post
        // 0.021 high.
        p.timber.Box(f, x, h / 2 + 0.029f, z, thick, h - 0.054f, thick, TimberDark);
    }

    /// <summary>A cloth over a ridge pole along z, with its poles and the flaps along its eaves.</summary>
    /// <param name="rim">Height of the eaves.</param>
    /// <param name="rise">From there to the ridge.</param>
    static void Tarp(HouseParts p, in Matrix4x4 f, float w, float d, float rim, float rise, Color cloth)
    {
        // Eight strips, woven together with two dark ones
        const int Strips = 8, Fine = 3, Along = 6;
        Color plain = Geo.Mix(cloth, TimberDark, 0.08f), band = Geo.Mix(cloth, Bianma, 0.24f);
        for (var strip = 0; strip < Strips; strip++)
            foreach (var side in BothSides)
            {
                // Strips don't share corners, so their colours meet in a sharp line, and the cloth
                // is laid twice with opposite facing so that it shows from above and below. The
                // corners carry no normal; Net gets the row length, Fine + 1, and the way to face.
                var first = p.paint.Count;
                for (var j = 0; j <= Along; j++)
                    for (var i = 0; i <= Fine; i++)
                        p.paint.Corner(f.Point(Point((strip + (float)i / Fine) * 2 / Strips - 1, 2f * j / Along - 1)), default, strip % 4 == 0 ? band : plain, default);
                p.paint.Net(first, Fine + 1, f.Vector(new Vector3(0, side, 0)));
            }

        p.timber.Beam(f, new(0, rim + rise, -d / 2), new(0, rim + rise, d / 2), 0.026f, 0.026f, TimberDark);
        foreach (var side in BothSides)
        {
            p.timber.Beam(f, new(side * w / 2, rim, -d / 2), new(side * w / 2, rim, d / 2), 0.022f, 0.022f, TimberCedar);
            // Seven pieces of length d / 7 fill the eaves from end to end. The remainder is 0 for
            // j = -3, 0 and 3, so the dark pieces lie evenly about the middle.
            for (var j = -3; j <= 3; j++) p.paint.Box(f, side * w / 2, rim - 0.027f, j * d / 7, 0.018f, 0.057f, d / 7, j % 3 == 0 ? Bianma : cloth);
        }

        Vector3 Point(float u, float v)
        {
            // The sag is 0 at the ridge, the eaves and both gable ends, so the cloth meets its
            // poles there, and it is deepest halfway down the slope at mid-length. In the tent, u
            // = 0.5 and v = 0 give 0.27 + 0.23 - 0.029 = 0.471.
            var aside = MathF.Abs(u);
            return new Vector3(u * w / 2, rim + (1 - aside) * rise - 0.029f * MathF.Sin(MathF.PI * aside) * (1 - v * v), v * d / 2);
        }
    }

    /// <summary>A tent of yak hair with its bed, its hearth and its guy lines.</summary>
    static void HairTent(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        foreach (var s in BothSides) FootedPost(p, f, 0, 0.36f * s, 0.72f, 0.055f);
        Tarp(p, f, 1.07f, 0.84f, 0.27f, 0.46f, TimberDark);

        // Walls
        foreach (var s in BothSides)
        {
            p.paint.Box(f, 0.521f * s, 0.142f, 0, 0.024f, 0.249f, 0.82f, tentWall);
            p.paint.Box(f, 0.388f * s, 0.16f, 0.409f, 0.24f, 0.28f, 0.021f, tentFlap);
            p.timber.Add(Geo.CylClosed, f * Geo.Mat(0.259f * s, 0.262f, 0.414f, 0.038f, 0.484f, 0.032f), TimberDark);
        }
        p.paint.Box(f, 0, 0.149f, -0.41f, 1.03f, 0.264f, 0.025f, TimberDark);
        // The gable follows the cloth of Tarp: half of 1.07 is 0.535, and 0.27 + 0.46 is 0.73,
        // just under its tip. It is laid once for each side, with opposite normals.
        foreach (var s in BothSides)
            p.paint.Face(f.Point(new(-0.535f, 0.27f, -0.41f)), f.Point(new(0, 0.731f, -0.41f)), f.Point(new(0.535f, 0.27f, -0.41f)), f.Vector(new Vector3(0, 0, s)), tentGable);

        // Bed
        p.timber.Box(f, 0.304f, 0.03f, 0.069f, 0.272f, 0.06f, 0.538f, TimberDark);
        var A = f * Matrix4x4.Translate(new(0.304f, 0, 0.069f));
        WovenRunner(p, A, 0, 0.062f, -0.241f, 0.251f, 0.459f, 0, Bianma, laidFlat: true);
        p.paint.Add(ManiCobbleMesh, A * Geo.Mat(0, 0.093f, -0.168f, 0.11f, 0.061f, 0.064f), Hemp);

        // Hearth
        foreach (var v in BothSides) p.stone.Box(f, 0.079f * v - 0.265f, 0.044f, -0.155f, 0.055f, 0.087f, 0.17f, StoneDark);
        Kettle(p, f, new(-0.265f, 0.088f, -0.155f), 0.9f);
        FirewoodStack(p, f, new(-0.31f, 0.01f, 0.2f), 90, r, 0.18f);

        // Guy lines
        foreach (var i in BothSides)
            foreach (var j in BothSides)
            {
                p.timber.Beam(f, new(0.53f * i, 0.27f, 0.41f * j), new(0.67f * i, 0.041f, 0.5f * j), 0.012f, 0.012f, Hemp);
                FootedPost(p, f, 0.67f * i, 0.5f * j, 0.075f, 0.03f);
            }
    }

    /// <summary>Three prayer wheels in a frame under an awning.</summary>
    static void WheelBay(HouseParts p, Matrix4x4 f)
    {
        foreach (var s in BothSides) FootedPost(p, f, 0.42f * s, 0, 0.5f, 0.055f);
        p.timber.Box(f, 0, 0.47f, 0, 0.89f, 0.053f, 0.07f, TimberCedar);
        p.timber.Box(f, 0, 0.12f, 0, 0.89f, 0.04f, 0.06f, TimberDark);
        for (var i = -1; i <= 1; i++)
        {
            p.timber.Box(f, 0.253f * i, 0.3f, 0, 0.025f, 0.36f, 0.025f, Brass);
            MiniWheel(p, f * Matrix4x4.Translate(new(0.253f * i, 0.16f, 0)), 0.089f, 0.25f, i + 1);
        }
        // What carries the awning
        p.timber.Box(f, 0, 0.55f, 0, 0.045f, 0.12f, 0.045f, TimberDark);
        // The cloth hangs to 0.541 halfway down the slope. A straight beam from 0.501 to 0.596
        // would pass there at about 0.548 and come through it, so it is split at a lower point,
        // 0.522.
        foreach (var s in BothSides)
        {
            // They bend with the cloth
            var middle = new Vector3(0.24f * s, 0.522f, 0);
            p.timber.Beam(f, new(0.47f * s, 0.501f, 0), middle, 0.027f, 0.027f, TimberCedar);
            p.timber.Beam(f, middle, new(0, 0.596f, 0), 0.027f, 0.027f, TimberCedar);
        }
        Tarp(p, f, 0.96f, 0.38f, 0.52f, 0.1f, RoofEarth);
    }
}
