/*
 * Builds a small mill in the space of the matrix f: an inhabited room with its roof on a plinth,
 * and beside it a walled race with water, a flume and a wheel. The parts share no computed
 * measures, so race, posts and wheel line up only through their numbers.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A mill at a stream
public static partial class SnowlandExtras
{
    static readonly Color millRace = Geo.Hex("#477d85");

    static void WaterMill(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        p.stone.Box(f, -0.2f, 0.025f, -0.07f, 0.83f, 0.11f, 0.8f, TibetanHouses.PlinthStone);
        p.stone.Box(f, -0.2f, 0.015f, 0.38f, 0.36f, 0.06f, 0.12f, StoneLight);
        InhabitedRoom(p, f, -0.2f, -0.07f, 0.8f, 0.77f, 0.075f, 0.62f, Fabric.Wash, StoneWarm, r,
            [new(0, 0, 0, 0.27f, 0.43f, walk: true), new(2, 0, 0.29f, 0.2f, 0.17f)]);
        // The height 0.695 is the sum of 0.075 and 0.62 passed for the room, and the cap is 0.02
        // wider and deeper about the same middle, so change both calls together.
        HabitatCap(p, f, -0.2f, -0.07f, 0.82f, 0.79f, 0.695f, snow: false);

        // Race, with the posts that carry the axle on its walls
        foreach (var x in (ReadOnlySpan<float>)[0.215f, 0.527f])
        {
            p.stone.Box(f, x, 0.065f, -0.036f, 0.049f, 0.13f, 1.06f, StoneWarm);
            FootedPost(p, f, x, -0.03f, 0.38f, 0.037f);
            p.timber.Box(f, x, 0.375f, -0.031f, 0.095f, 0.05f, 0.094f, TimberDark);
        }
        // The water is 0.262 wide about 0.371, which just fills the gap between the inner faces of
        // the walls, 0.2395 and 0.5025.
        StillWater(p.paint, f, new(0.371f, 0.027f, -0.04f), new(0.262f, 0.041f, 0.99f), millRace);

        // Flume
        p.timber.Box(f, 0.37f, 0.12f, -0.45f, 0.27f, 0.023f, 0.35f, TimberCedar);
        foreach (var x in (ReadOnlySpan<float>)[0.23f, 0.51f]) p.timber.Box(f, x, 0.154f, -0.45f, 0.022f, 0.085f, 0.36f, TimberDark);

        // Wheel
        var W = f * Matrix4x4.Translate(new(0.37f, 0.37f, -0.03f));
        p.timber.Add(Geo.Cyl16Closed, W * Geo.Mat(0, 0, 0, 0.075f, 0.46f, 0.075f, 0, 0, MathF.PI / 2), TimberDark);
        for (var a = 0; a < 10; a++)
        {
            // Ten arms stand 36 degrees apart about the axle. For a = 5 the arm points down, and
            // its paddle reaches to 0.37 - 0.3425 = 0.0275, close to the height given for the
            // water.
            var R = W * Geo.Mat(0, 0, 0, 1, 1, 1, 0, a * MathF.PI / 5);
            p.timber.Box(R, 0, 0.16f, 0, 0.036f, 0.325f, 0.036f, TimberDark);
            p.timber.Box(R, 0, 0.32f, 0, 0.31f, 0.045f, 0.16f, TimberCedar);
        }
    }
}
