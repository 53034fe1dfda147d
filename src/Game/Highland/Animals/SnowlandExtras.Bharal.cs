/*
 * Sculpts the bharal by adding coloured primitives to the one builder `s.m`, with Y up, +Z towards
 * the head and X mirrored by a `side` of -1 or 1. The trunk comes first because its tint covers
 * whatever vertices exist by then. The head and four legs are then added inside `s.Joint`
 * callbacks, each given a name and a pivot, while the trunk, flank stripes and tail stay outside
 * any joint.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>The bharal, a blue sheep of the rocks.</summary>
    static void RockRam(WildlifeSculpt s)
    {
        Color blue = Dye("#869196"), pale = Dye("#d1cec2"), charcoal = Dye("#41464a"), horn = Dye("#978774"), hoof = Dye("#393632");
        var m = s.m;
        // Trunk with a pale belly and dark flanks, and the tail
        m.Body(blue, 12,
            new(0, 0.144f,  -0.145f, 0.033f, 0.029f),
            new(0, 0.1455f, -0.096f, 0.059f, 0.0555f),
            new(0, 0.147f,  0.01f,   0.061f, 0.058f),
            new(0, 0.161f,  0.081f,  0.051f, 0.051f),
            new(0, 0.173f,  0.106f,  0.035f, 0.033f));
        // Runs before the stripes and tail are added, so they keep their plain charcoal. Trunk
        // vertices at y 0.109 or lower turn fully pale, those at 0.142 or higher stay blue, and
        // the heights between blend smoothly.
        m.TintFrom(0, (p, c) => Geo.Mix(c, pale, 1 - Noise.Smooth(Maths.Clamp01((p.Y - 0.109f) / 0.033f))));
        for (var side = -1; side <= 1; side += 2)
            m.Lock(charcoal, new(0.054f * side, 0.159f, 0.081f), new(0.051f * side, 0.117f, -0.115f), new(0, 0.012f, 0), new(0.008f * side, 0, 0));
        m.Lock(charcoal, new(0, 0.17f, -0.132f), new(0, 0.116f, -0.166f), new(0.015f, 0, 0), new(0, 0, -0.012f));

        s.Joint("neck", new(0, 0.153f, 0.082f), () =>
        {
            m.Body(blue, 9,
                Rib(0.066f, 0.132f, 0.207f, 0.038f),
                Rib(0.098f, 0.15f,  0.235f, 0.036f),
                Rib(0.13f,  0.179f, 0.248f, 0.032f),
                Rib(0.153f, 0.166f, 0.218f, 0.024f),
                Rib(0.174f, 0.161f, 0.191f, 0.017f));
            // Muzzle and nose
            m.Body(pale, 8,
                Rib(0.132f, 0.175f, 0.204f, 0.023f),
                Rib(0.158f, 0.166f, 0.199f, 0.022f),
                Rib(0.181f, 0.17f,  0.188f, 0.014f));
            m.Oval(charcoal, new(0, 0.181f, 0.183f), 0.014f, 0.007f, 0.006f, 6);
            for (var side = -1; side <= 1; side += 2)
            {
                // Eye, ear and horn
                m.Oval(charcoal, new(0.02f * side, 0.215f, 0.144f), 0.0035f, 0.0042f, 0.005f, 6);
                m.Lock(blue, new(0.024f * side, 0.218f, 0.111f), new(0.064f * side, 0.228f, 0.086f), new(0, 0.011f, 0), new(0, 0, 0.012f));
                // The sections run from root to tip: out to x 0.101, then back from z 0.123 to
                // 0.018 while thinning to 0.0015. Only X carries `side`, which makes the horns
                // mirror images.
                m.Sweep(horn, 9, Vector3.UnitZ, false,
                    new(0.02f * side,  0.237f, 0.123f, 0.019f,  0.019f),
                    new(0.063f * side, 0.251f, 0.116f, 0.017f,  0.017f),
                    new(0.093f * side, 0.248f, 0.092f, 0.014f,  0.015f),
                    new(0.101f * side, 0.233f, 0.058f, 0.012f,  0.01f),
                    new(0.1f * side,   0.213f, 0.033f, 0.007f,  0.006f),
                    new(0.088f * side, 0.203f, 0.018f, 0.0015f, 0.0015f));
            }
        });

        for (var n = 0; n < 4; n++)
        {
            var x = n % 2 == 0 ? -0.037f : 0.037f;
            // Legs 0 and 1 are the front pair, and even numbers have negative x. The 0.1 * x term
            // staggers each pair: the front legs stand at z 0.0713 and 0.0787, the hind ones at
            // -0.0987 and -0.0913.
            var z = (n < 2 ? 0.075f : -0.095f) + 0.1f * x;
            // Sets how far the joint at y 0.068 bends back, more for hind legs. The foot keeps
            // only 0.22 of it: for leg 2, z -0.0987 gives a joint at -0.1197 and a foot at about
            // -0.1033.
            var k = z < 0 ? -0.021f : -0.006f;
            var zf = z + 0.22f * k;
            s.Joint($"hoof {n}", new(x, 0.132f, z), () =>
            {
                m.Limb(blue, 8,
                    new(x, 0.154f, z,          0.022f,  0.023f),
                    new(x, 0.102f, z + 0.008f, 0.015f,  0.019f),
                    new(x, 0.068f, z + k,      0.011f,  0.012f),
                    new(x, 0.035f, zf,         0.0075f, 0.009f));
                m.Limb(charcoal, 7, new(x, 0.046f, zf - 0.002f, 0.0085f, 0.01f), new(x, 0.014f, zf + 0.005f, 0.007f, 0.008f));
                // Cloven
                for (var i = -1; i <= 1; i += 2)
                    m.Sweep(hoof, 6, Vector3.UnitX, false,
                        new(x + 0.0037f * i, 0.001f, zf + 0.009f, 0.0035f, 0.012f),
                        new(x + 0.0037f * i, 0.011f, zf + 0.008f, 0.0042f, 0.012f),
                        new(x + 0.0037f * i, 0.018f, zf + 0.004f, 0.003f,  0.007f));
            });
        }
    }
}
