/*
 * Builds small household scenes for doors and yards, from a tea table and a loom to a churn and a
 * pair of pails. Each scene method adds its boxes, bars and meshes to the buckets of p by
 * material, placed in the frame f, whose y = 0 is the ground. They take no stream of chance, so
 * only the frame varies what they add, and none needs another to run first. Round or bent shapes
 * come from short straight pieces or sectors, with local functions giving the points where the
 * pieces join.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Work that stands at doors and in yards
public static partial class SnowlandExtras
{
    static readonly Color washWater = Geo.Hex("#729996");

    static void TeaTrestle(HouseParts p, Matrix4x4 f)
    {
        // Both the height of the trestle and the foot of what stands on it, so kettle and bowl
        // follow when it changes.
        const float Top = 0.14f;
        Trestle(p, f, new(-0.04f, 0, -0.03f), 0.42f, 0.18f, Top);
        Kettle(p, f, new(-0.12f, Top, -0.03f), 0.47f);
        p.roof.Add(DrinkingBowl, f * Geo.Mat(0.086f, Top, -0.02f, 0.041f, 0.033f, 0.041f), Brass);
        Trestle(p, f, new(0.065f, 0, 0.115f), 0.235f, 0.072f, 0.077f);
    }

    static void SpinningWheel(HouseParts p, Matrix4x4 f)
    {
        // Axle, spokes and cords follow Hub. The post with its head, the crank's lower end at
        // 0.206 and the yarn's start at 0.324 are plain numbers and have to be moved by hand.
        const float Top = 0.105f, Hub = 0.24f;
        Trestle(p, f, new(-0.02f, 0, -0.047f), 0.37f, 0.14f, Top);

        // Post and crank
        p.timber.Box(f, 0, 0.17f, -0.105f, 0.045f, 0.139f, 0.047f, TimberCedar);
        p.timber.Box(f, 0, 0.241f, -0.107f, 0.067f, 0.045f, 0.063f, TimberDark);
        Straight(p.timber, f, new(-0.09f, 0.108f, -0.105f), new(0, 0.208f, -0.105f), 0.024f, 0.022f, TimberCedar);
        // The axle passes through the post at z = -0.105 and carries the crank behind it and the
        // wheel before it.
        Straight(p.roof, f, new(0, Hub, -0.157f), new(0, Hub, -0.011f), 0.018f, 0.018f, BronzeDark);
        Straight(p.timber, f, new(0, Hub, -0.148f), new(0.047f, 0.206f, -0.148f), 0.017f, 0.018f, TimberWarm);
        Straight(p.timber, f, new(0.047f, 0.206f, -0.15f), new(0.047f, 0.206f, -0.195f), 0.018f, 0.018f, TimberCedar);

        // Wheel: eight spokes, and three cords around them
        for (var a = 0; a < 4; a++) p.timber.Box(f * Geo.Mat(0, Hub, -0.04f, 0.26f, 0.015f, 0.02f, 0, 0, a * MathF.PI / 4), TimberRed);
        // Rim(8, k) lies a full turn from Rim(0, k), so the last piece closes the ring.
        for (var j = 0; j < 8; j++)
            for (var k = 0; k < 3; k++) Straight(p.paint, f, Rim(j, k), Rim(j + 1, k), 0.008f, 0.011f, k == 1 ? Cobalt : Hemp);

        // The spool that the yarn winds on
        p.timber.Add(Geo.Cyl10Closed, f * Geo.Mat(0.135f, Top + 0.048f, -0.031f, 0.012f, 0.096f, 0.012f), TimberCedar);
        p.paint.Add(ManiCobbleMesh, f * Geo.Mat(0.135f, Top + 0.012f, -0.031f, 0.036f, 0.066f, 0.036f), CreamWall);
        // The yarn leaves the wheel between the cords: (0.08, 0.324) is about 0.116 from the hub,
        // and the cords lie at 0.113 to 0.123.
        Straight(p.paint, f, new(0.08f, 0.324f, -0.026f), new(0.135f, Top + 0.06f, -0.031f), 0.007f, 0.008f, Hemp);

        // Corners come every 45 degrees, in line with the spokes, so each cord bends where a spoke
        // holds it. The spokes reach 0.13 from the hub, just past the outermost cord at 0.123.
        static Vector3 Rim(int j, int k)
        {
            var (sin, cos) = MathF.SinCos(j * MathF.PI / 4);
            var radius = 0.113f + 0.005f * k;
            return new Vector3(radius * cos, Hub + radius * sin, -0.026f);
        }
    }

    static void Loom(HouseParts p, Matrix4x4 f)
    {
        foreach (var k in BothSides)
        {
            var x = 0.18f * k;
            p.timber.Box(f, x, 0.16f, -0.068f, 0.023f, 0.32f, 0.023f, TimberCedar);
            p.timber.Box(f, x, 0.013f, -0.018f, 0.043f, 0.026f, 0.18f, TimberDark);
            Straight(p.timber, f, new(x, 0.015f, 0.06f), new(x, 0.18f, -0.068f), 0.016f, 0.02f, TimberCedar);
        }
        p.timber.Box(f, 0, 0.297f, -0.071f, 0.402f, 0.03f, 0.03f, TimberCedar);
        p.timber.Box(f, 0, 0.083f, 0.036f, 0.398f, 0.035f, 0.048f, TimberCedar);

        // Warp, and the cloth that has grown on it
        for (var j = -8; j <= 8; j++) Straight(p.paint, f, new(0.016f * j, 0.29f, -0.073f), new(0.016f * j, 0.148f, 0.002f), 0.004f, 0.004f, j % 4 == 0 ? Bianma : Hemp);
        // The cloth's frame starts at the lower end of the warp, y = 0.148 and z = 0.002, and
        // tilts nearly as steeply as the threads. Move the two together.
        WovenRunner(p, f * Geo.Mat(0, 0.148f, 0.002f, 1, 1, 1, 0, 58 * Maths.Radians), 0, 0, 0, 0.267f, 0.135f, 0.051f, Cobalt, laidFlat: false);
        Straight(p.timber, f, new(-0.16f, 0.181f, -0.026f), new(0.16f, 0.181f, -0.026f), 0.016f, 0.015f, TimberRed);
        p.timber.Add(ManiCobbleMesh, f * Geo.Mat(-0.026f, 0.186f, -0.023f, 0.065f, 0.01f, 0.013f), TimberWarm);
        CoiledLead(p, f, new(0.109f, 0.014f, 0.09f), 0.037f, 0.026f, 2.1f, 0.005f, Hemp);
    }

    static void WashingTub(HouseParts p, Matrix4x4 f)
    {
        for (var j = 0; j < 12; j++)
        {
            float from = j * MathF.PI / 6, to = from + MathF.PI / 6;
            // Each stave stops 0.004 radians short of the next, which leaves a visible joint; the
            // hoop below runs on without gaps.
            CourseSector(p.timber, f, from, to - 0.004f, 0, 0.114f, 0.135f, 0.154f, 0.122f, 0.139f, j % 3 == 0 ? TimberWarm : TimberCedar);
            CourseSector(p.roof, f, from, to, 0.031f, 0.045f, 0.146f, 0.149f, 0.141f, 0.142f, BronzeDark);
        }
        // The disc is slightly wider than the inside of the tub at this height, about 0.133, so
        // its edge is hidden in the staves.
        p.paint.Add(Geo.Cyl16Closed, f * Geo.Mat(0, 0.074f, 0, 0.137f, 0.003f, 0.137f), washWater);

        // Washboard, leaning on the rim
        var W = f * Geo.Mat(0, 0.121f, -0.078f, 1, 1, 1, 0, -34 * Maths.Radians);
        p.timber.Box(W, 0, 0, 0, 0.14f, 0.214f, 0.018f, TimberCedar);
        // Ribs are laid in the tilted frame of the board. Its face is at z = 0.009 and a rib
        // begins at 0.008, so they sink in a little and leave no slit.
        for (var j = 0; j < 8; j++) p.timber.Box(W, 0, 0.021f * j - 0.083f, 0.014f, 0.128f, 0.007f, 0.012f, TimberDark);

        WovenRunner(p, f, 0.081f, 0.117f, 0.059f, 0.082f, 0.11f, 0.086f, Cobalt, laidFlat: false);
        Trestle(p, f, new(0.232f, 0, -0.033f), 0.106f, 0.115f, 0.092f);
    }

    /// <summary>A churn for butter tea on a doorstep, with a kettle and a bowl.</summary>
    internal static void ButterDoor(HouseParts p, Matrix4x4 f)
    {
        // C below stays at ground level, so heights on the churn count from the ground and its
        // staves begin at Step.
        const float Step = 0.074f, X = -0.15f, Z = -0.13f;
        p.stone.Box(f, 0, Step / 2, Z, 0.69f, Step, 0.32f, StoneLight);

        // Churn
        var C = f * Matrix4x4.Translate(new(X, 0, Z));
        for (var i = 0; i < 12; i++)
            CourseSector(p.timber, C, i * MathF.PI / 6, (i + 1) * MathF.PI / 6 - 0.006f, Step, Step + 0.36f, 0.077f, 0.091f, 0.063f, 0.074f, i % 2 == 0 ? TimberWarm : TimberCedar);
        foreach (var y in (ReadOnlySpan<float>)[0.108f, 0.241f, 0.402f])
            for (var i = 0; i < 12; i++)
            {
                // The hoops widen with the churn, whose staves go from 0.077 to 0.091 over their
                // height. At y = 0.402 this gives about 0.095 where the staves have reached 0.09,
                // so the hoop stands out from the wood.
                var around = 0.037f * (y - 0.108f) + 0.084f;
                CourseSector(p.roof, C, i * MathF.PI / 6, (i + 1) * MathF.PI / 6, y, y + 0.015f, around, around, around - 0.004f, around - 0.004f, Brass);
            }
        // The rod starts inside the churn and rises past its rim at 0.434 to the crossbar.
        Straight(p.timber, C, new(0, 0.125f, 0), new(0, 0.615f, 0), 0.027f, 0.027f, TimberDark);
        Straight(p.timber, C, new(-0.088f, 0.615f, 0), new(0.088f, 0.615f, 0), 0.033f, 0.033f, TimberCedar);

        Kettle(p, f, new(0.107f, Step, -0.103f), 0.81f);
        Trestle(p, f, new(0.17f, 0, 0.121f), 0.249f, 0.133f, 0.081f);
        // The bowl's y repeats the trestle's height of 0.081; change both.
        p.roof.Add(DrinkingBowl, f * Geo.Mat(0.193f, 0.081f, 0.123f, 0.045f, 0.045f, 0.045f), Brass);
    }

    /// <summary>Two pails below a yoke, which rests on a forked post.</summary>
    internal static void WaterYoke(HouseParts p, Matrix4x4 f)
    {
        foreach (var k in BothSides) Straight(p.timber, f, new(0, 0.139f, 0.062f), new(0.042f * k, 0.312f, 0.062f), 0.025f, 0.025f, TimberCedar);
        p.timber.Box(f, 0, 0.102f, 0.062f, 0.043f, 0.204f, 0.047f, TimberDark);
        p.stone.Box(f, 0, 0.018f, 0.062f, 0.156f, 0.036f, 0.132f, StoneWarm);
        // The pails share x and z with the hooks below, so that they hang in line.
        foreach (var k in BothSides) StavedPail(p, Spot(f, 0.2f * k, 0.06f, 1.5f), wet: true);

        // Eight pieces join nine points, from Yoke(-4) to Yoke(4).
        for (var n = -4; n < 4; n++) Straight(p.timber, f, Yoke(n), Yoke(n + 1), 0.021f, 0.021f, TimberCedar);
        foreach (var s in BothSides)
        {
            var hook = new Vector3(0.2f * s, 0.258f, 0.06f);
            Straight(p.timber, f, Yoke(4 * s), hook, 0.009f, 0.009f, Hemp);
            Straight(p.roof, f, hook, new(0.209f * s, 0.269f, 0.052f), 0.008f, 0.008f, BronzeDark);
        }

        // A parabola with its crown over the post: y falls from 0.319 in the middle to 0.286 at
        // the ends, where t is -1 or 1. Near the fork's tips, at x = 0.042, it is still about
        // 0.318, so the yoke rests on them.
        static Vector3 Yoke(int n)
        {
            var t = n / 4f;
            return new Vector3(0.203f * t, 0.319f - 0.033f * t * t, 0.062f + 0.009f * t * t);
        }
    }
}
