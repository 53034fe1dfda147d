/*
 * Shapes a yak from overlapping parts: trunk, legs, two rows of hanging hair on each flank, head
 * with horns, and tail. SculptYak draws them in a fixed order into one sculpt, and each Bind
 * follows right after its part because it claims all vertices from the mark to the newest one.
 * Trunk and skirts are not bound and so stay on bone 0, the body. HoofLeg places both hooves and
 * leg from the height, girth and position it is given.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>
    /// The index is the coat number, which must be 0 to 3; TailStart is indexed by it too.
    /// </summary>
    static readonly string[] yakCoats = ["#302823", "#58412f", "#302c2b", "#786855"];

    /// <summary>A yak of one of four coats, standing still, or with its parts bound to the bones of a rig.</summary>
    static Mesh SculptYak(int coat, WildlifeSculpt? rig)
    {
        var m = rig?.m ?? new AnimalSculpt();
        Color c = Dye(yakCoats[coat]), light = Geo.Mix(c, Dye("#9c8266"), 0.2f), hair = Geo.Mix(c, Dye("#261e1a"), 0.54f), horn = Dye("#423d37");
        // The seed depends on the coat alone, so a coat gets the same hair with or without a rig.
        var r = new Noise.Rng(0.122f * coat + 0.37f);
        m.Body(c, 12,
            new(0, 0.2195f, -0.285f, 0.045f, 0.0445f),
            new(0, 0.214f,  -0.235f, 0.112f, 0.107f),
            new(0, 0.1975f, -0.13f,  0.135f, 0.1265f),
            new(0, 0.206f,  0.015f,  0.14f,  0.138f),
            new(0, 0.23f,   0.095f,  0.132f, 0.148f),
            new(0, 0.2375f, 0.157f,  0.116f, 0.1295f),
            new(0, 0.222f,  0.216f,  0.078f, 0.071f),
            new(0, 0.2065f, 0.273f,  0.06f,  0.0495f));

        for (var side = -1; side <= 1; side += 2)
        {
            var leg = m.Count;
            HoofLeg(m, 0.081f * side, 0.151f + 0.011f * side, 0.206f, 0.029f, false, hair, horn);
            rig?.Bind(side < 0 ? 2 : 3, leg);
            // The hind leg needs a fresh mark. Groups are applied in order, so with the old one
            // the foreleg would end up on the hind leg's bone.
            leg = m.Count;
            HoofLeg(m, 0.079f * side, -0.186f - 0.021f * side, 0.209f, 0.032f, true, hair, horn);
            rig?.Bind(side < 0 ? 4 : 5, leg);

            // The skirt of long hair hangs in two rows.
            Skirt(side, 12, 0, 0.056f, 0.12f, 0.034f, 0.209f);
            Skirt(side, 10, 0.008f, 0.113f, 0.39f, 0.039f, 0.248f);
        }

        // Head, muzzle and chin
        var head = m.Count;
        var face = coat == 2 ? Dye("#c3b7a2") : c;
        m.Body(face, 10,
            new(0, 0.229f, 0.218f, 0.049f, 0.049f),
            new(0, 0.227f, 0.256f, 0.075f, 0.076f),
            new(0, 0.209f, 0.304f, 0.073f, 0.073f),
            new(0, 0.171f, 0.345f, 0.053f, 0.056f),
            new(0, 0.144f, 0.374f, 0.041f, 0.037f));
        m.Oval(Dye("#51443e"), new(0, 0.145f, 0.38f), 0.047f, 0.033f, 0.032f, 8);
        m.Oval(hair, new(0, 0.118f, 0.362f), 0.038f, 0.038f, 0.016f, 6);
        for (var side = -1; side <= 1; side += 2)
        {
            // Ear, eye and nostril
            m.Lock(light, new(0.06f * side, 0.24f, 0.263f), new(0.119f * side, 0.212f, 0.237f), new(0, 0, 0.025f), new(0, 0.014f, 0));
            m.Oval(Dye("#201c1c"), new(0.065f * side, 0.238f, 0.316f), 0.009f, 0.009f, 0.013f, 6);
            m.Oval(Dye("#ae946a"), new(0.071f * side, 0.241f, 0.32f), 0.003f, 0.003f, 0.004f, 5);
            m.Oval(Dye("#201c1c"), new(0.024f * side, 0.152f, 0.405f), 0.008f, 0.005f, 0.005f, 5);
            // Horns go out and curl up.
            m.Sweep(Dye("#c6b99c"), 7, Vector3.UnitZ, false,
                new(0.058f * side, 0.267f, 0.275f, 0.021f, 0.023f),
                new(0.1f * side,   0.261f, 0.261f, 0.019f, 0.02f),
                new(0.138f * side, 0.285f, 0.248f, 0.015f, 0.016f),
                new(0.152f * side, 0.345f, 0.251f, 0.008f, 0.009f));
            // Starts from the very section where the pale part ends, so the two colours meet
            // without a step.
            m.Sweep(horn, 7, Vector3.UnitZ, false,
                new(0.152f * side, 0.345f, 0.251f, 0.008f, 0.009f),
                new(0.148f * side, 0.376f, 0.265f, 0.004f, 0.005f),
                new(0.137f * side, 0.398f, 0.28f,  0.001f, 0.001f));
            // Throat
            for (var k = 0; k < 3; k++)
                m.Lock(hair,
                    new((0.016f + 0.019f * k) * side, 0.168f, 0.267f), new((0.018f + 0.02f * k) * side, 0.064f + 0.012f * k, 0.281f), new(0.018f, 0, 0), new(0, 0, 0.013f));
        }
        // Forelock
        for (var k = -2; k <= 2; k++)
            m.Lock(light,
                new(0.02f * k, 0.295f - 0.005f * Math.Abs(k), 0.282f), new(0.018f * k, 0.251f - 0.007f * Math.Abs(k), 0.33f), new(0.017f, 0, 0), new(0, 0.009f, 0.008f));
        rig?.Bind(1, head);

        // TailStart is written whether or not there is a rig, and a later build of the same coat
        // writes it again.
        var tail = TailStart[coat] = m.Count;
        m.Limb(hair, 7,
            new(0,      0.277f, -0.241f, 0.027f, 0.03f),
            new(0.024f, 0.236f, -0.29f,  0.021f, 0.022f),
            new(0.052f, 0.151f, -0.31f,  0.013f, 0.015f),
            new(0.057f, 0.11f,  -0.327f, 0.027f, 0.027f),
            new(0.065f, 0.048f, -0.343f, 0.005f, 0.006f));
        rig?.Bind(6, tail);
        return m.FinishFurred("yak" + coat);

        void Skirt(int side, int locks, float ahead, float tipY, float bright, float spanZ, float rootY)
        {
            for (var j = 0; j < locks; j++)
            {
                // Runs from 0 to 1, so a skirt needs at least two locks: with one, 0 / 0 gives
                // NaN. With 12 locks and no ahead, z climbs from -0.245 to 0.192 in steps of about
                // 0.04.
                var t = j / (locks - 1f);
                var belly = MathF.Sin(MathF.PI * t);
                // Each lock draws three numbers in this order, for length, tone and backward
                // slant. All skirts share r, so a change to the number of locks in one row alters
                // those drawn later.
                var length = r.Next();
                var tone = Maths.Clamp01(bright + 0.31f * r.Next());
                var back = r.Next();
                var x = (0.082f + 0.052f * belly) * side;
                var z = ahead + 0.437f * t - 0.245f;
                // The root is drawn in to 0.94 of x, while the tip hangs 0.005 beyond x.
                m.Lock(Geo.Mix(hair, light, tone),
                    new(0.94f * x, rootY + 0.016f * belly, z), new(x + 0.005f * side, tipY + 0.038f * length, z - 0.02f - 0.013f * back), new(0, 0, spanZ), new(0.016f * side, 0, 0));
            }
        }
    }

    /// <summary>A shaggy leg with a cloven hoof; a hind leg bends back at the hock.</summary>
    static void HoofLeg(AnimalSculpt m, float x, float z, float top, float girth, bool hind, Color hair, Color horn)
    {
        // Offset of the joint in girths: 1.25 * 0.032 puts a hind leg's hock 0.04 behind z, while
        // a foreleg goes back only 0.3 * 0.029, about 0.009.
        var k = hind ? -1.25f : -0.3f;
        m.Limb(hair, 7,
            new(x, top,         z,                     1.27f * girth, 1.5f * girth),
            new(x, 0.56f * top, z + 0.36f * girth,     0.81f * girth, 0.91f * girth),
            new(x, 0.31f * top, z + k * girth,         0.62f * girth, 0.7f * girth),
            new(x, 0.11f * top, z + 0.44f * k * girth, 0.49f * girth, 0.55f * girth));
        for (var i = -1; i <= 1; i += 2)
        {
            // The two toes sit 0.31 girth either side of x and have that same half-width at the
            // ground, so they just meet in the middle.
            float d = x + 0.31f * girth * i, h = z + 0.44f * k * girth + 0.24f * girth;
            // Reaches up to 0.14 of top, past the leg's lower end at 0.11, so hoof and leg
            // overlap.
            m.Sweep(horn, 6, Vector3.UnitX, false,
                new(d, 0,            h, 0.31f * girth, 0.91f * girth),
                new(d, 0.075f * top, h, 0.33f * girth, 0.9f * girth),
                new(d, 0.14f * top,  h, 0.23f * girth, 0.55f * girth));
        }
    }
}
