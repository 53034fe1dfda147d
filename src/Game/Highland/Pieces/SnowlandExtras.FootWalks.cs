using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Two ways over a stream, along z. Whoever places them adds the steps to their banks.
public static partial class SnowlandExtras
{
    const float WalkDeck = 0.37f, WalkLength = 1.82f;

    /// <summary>Thirteen planks on two beams, with a rail on each side.</summary>
    static void TimberWalk(HouseParts p, Matrix4x4 f)
    {
        foreach (var s in BothSides) p.timber.Box(f, 0.236f * s, 0.25f, 0, 0.12f, 0.15f, 1.92f, TimberDark);
        for (var i = 0; i < 13; i++) p.timber.Box(f, 0, WalkDeck, (i + 0.5f) * WalkLength / 13 - WalkLength / 2, 0.66f, 0.12f, 0.128f, TimberCedar);
        WalkPiers(p, f);

        // Rails
        foreach (var s in BothSides)
        {
            var x = 0.31f * s;
            foreach (var z in (ReadOnlySpan<float>)[-0.83f, 0, 0.83f]) p.timber.Box(f, x, 0.57f, z, 0.04f, 0.3f, 0.04f, TimberDark);
            p.timber.Box(f, x, 0.72f, 0, 0.048f, 0.046f, 1.77f, TimberCedar);
            p.timber.Beam(f, new(x, 0.474f, -0.811f), new(x, 0.698f, -0.038f), 0.022f, 0.022f, TimberWarm);
            p.timber.Beam(f, new(x, 0.698f, 0.038f), new(x, 0.474f, 0.811f), 0.022f, 0.022f, TimberWarm);
        }
    }

    /// <summary>Three slabs of stone on two piers, with low kerbs.</summary>
    static void SlabWalk(HouseParts p, Matrix4x4 f)
    {
        foreach (var s in BothSides) p.stone.Box(f, 0.236f * s, 0.25f, 0, 0.12f, 0.15f, 1.92f, StoneDark);
        for (var i = 0; i < 3; i++) p.stone.Box(f, 0, WalkDeck, (i + 0.5f) * WalkLength / 3 - WalkLength / 2, 0.66f, 0.12f, WalkLength / 3 - 0.012f, StoneLight);
        WalkPiers(p, f);

        foreach (var z in (ReadOnlySpan<float>)[-0.306f, 0.306f])
        {
            // Courses from the bed of the stream upwards
            for (var course = -5; course < 3; course++)
                for (var stone = 0; stone < 3; stone++)
                    p.stone.Box(f, 0.023f * (course & 1) + 0.194f * (stone - 1), 0.174f * course - 0.17f, z, 0.19f, 0.174f, stone == 1 ? 0.22f : 0.198f,
                        Maths.Mod(course, 3) == stone ? StoneWarm : TibetanHouses.PlinthStone);
            p.stone.Box(f, 0, 0.268f, z, 0.653f, 0.079f, 0.252f, StoneDark);
        }

        // Kerbs, of which every other stone is a tall one
        foreach (var s in BothSides)
            for (var i = -2; i <= 2; i++)
            {
                var (height, colour) = i % 2 != 0 ? (0.095f, StoneWarm) : (0.059f, TibetanHouses.PlinthStone);
                p.stone.Box(f, 0.312f * s, 0.43f + height / 2, 0.36f * i, 0.038f, height, 0.342f, colour);
            }
    }

    /// <summary>Walls under both ends, down to the bed of the stream.</summary>
    static void WalkPiers(HouseParts p, in Matrix4x4 f)
    {
        foreach (var s in BothSides) p.stone.Box(f, 0, -0.415f, 0.79f * s, 0.62f, 1.43f, 0.17f, StoneWarm);
    }
}
