/*
 * Stacks a wall along x from the plinth up: eight courses of flags, then five leaning inscribed
 * stones and two cairns on top. Each layer's height is a literal that follows from the one below,
 * so Plinth or Course cannot change alone: the courses end at 0.19 + 8 * 0.092 = 0.926, and the
 * slabs above start at 0.923.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A long wall of flagstones that carries prayers
public static partial class SnowlandExtras
{
    static void BuildManiWall(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        const float Plinth = 0.19f, Course = 0.092f;
        Footing(p, f, 0, 0, 4.06f, 1, -0.12f, r);
        DockStone(p, f, 0, 0, 4.08f, 1.02f, -0.22f, Plinth, 4);

        // Eight courses, each a little shorter and thinner
        for (var i = 0; i < 8; i++)
        {
            var end = 1.999f - 0.024f * i;
            for (var from = -end; from < end - 0.001f;)
            {
                // Odd courses open with a flag of 0.3 to shift the joints. The exact comparison
                // holds because from starts as a copy of -end.
                var length = from == -end && i % 2 == 1 ? 0.3f : 0.48f + 0.2f * r.Next();
                // A rest under 0.23 is joined to this flag, so no sliver remains, and to becomes
                // end itself, which stops the loop.
                var to = end - (from + length) < 0.23f ? end : from + length;
                var deep = (0.97f - 0.042f * i) * (0.95f + 0.05f * r.Next());
                var stone = Geo.Mix(StoneDark, StoneWarm, 0.16f + 0.68f * r.Next());
                p.stone.Add(Shale(), f * Geo.Mat((from + to) / 2, Plinth + (i + 0.5f) * Course, 0, to - from + 0.009f, 0.093f, deep), stone);
                from = to;
            }
        }

        // Five carved stones, each on its slab
        for (var k = 0; k < 5; k++)
        {
            var x = 0.598f * (2 - k);
            p.stone.Add(Shale(), f * Geo.Mat(x, 0.964f, 0, 0.572f, 0.082f, 0.48f), StoneLight);
            var high = 0.405f + 0.068f * MathF.Cos(2.25f * k);
            // Shifting by half the height after the tilt keeps the foot in place whatever high is.
            var S = f * Geo.Mat(x, 0.969f, -0.012f, 1, 1, 1, 0, (k % 2 == 0 ? -10 : -5) * Maths.Radians) * Matrix4x4.Translate(new Vector3(0, high / 2, 0));
            p.stone.Add(Shale(), S * Geo.Mat(0, 0, 0, 0.514f, 0.064f, high, 0, MathF.PI / 2), k % 3 == 0 ? StoneWarm : StoneDark);
            SnowlandInscription.Stamp(p.stone, S * Matrix4x4.Translate(new Vector3(0, 0, 0.0318f)), k, 0.406f, 0.75f * high, 0.011f, k % 3 == 0 ? StoneLight : Geo.Mix(StoneWarm, StoneLight, 0.72f));
        }

        // Cairns at both ends
        foreach (var side in BothSides)
        {
            p.stone.Add(Shale(), f * Geo.Mat(1.77f * side, 0.99f, 0, 0.42f, 0.13f, 0.57f), StoneWarm);
            for (var k = 0; k < 5; k++)
                p.stone.Add(Shale(), f * Geo.Mat(1.77f * side, 1.056f + (k + 0.5f) * 0.077f, 0, 0.31f - 0.039f * k, 0.078f, 0.28f - 0.032f * k, 17 * k * Maths.Radians), Geo.Mix(StoneWarm, StoneLight, 0.18f * k));
        }
    }
}
