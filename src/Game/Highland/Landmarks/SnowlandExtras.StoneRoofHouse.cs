/*
 * Builds a farmhouse of two floors with a porch, an open side gallery and a shingled roof.
 * BuildDukezongHouse goes from the ground up: two rooms and a row of columns carry the upper
 * floor, on which stand the upper room, the porch columns and the gallery from SideGallery. Ground
 * and Upper are the two walking levels, but the beams and the gallery use literal heights that
 * must agree with them. TowerLadder is shared with the watchtower.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A farmhouse with a gallery, its shingles held down by stones
public static partial class SnowlandExtras
{
    static void BuildDukezongHouse(HouseParts p, Matrix4x4 F, Noise.Rng r)
    {
        const float Ground = 0.135f, Upper = 0.971f;
        DockStone(p, F, -0.022f, -0.104f, 2.71f, 2.01f, -0.24f, Ground, 4);
        InhabitedRoom(p, F, -0.57f, -0.198f, 1.19f, 1.51f, Ground, 0.75f, Fabric.Wash, EarthOchre, r,
            [new(0, -0.025f, 0, 0.406f, 0.592f, true), new(3, 0.26f, 0.272f, 0.23f, 0.204f), new(2, 0, 0.308f, 0.225f, 0.199f)]);
        InhabitedRoom(p, F, 0.589f, -0.658f, 1.05f, 0.59f, Ground, 0.75f, Fabric.Wash, StoneWarm, r,
            [new(0, 0, 0, 0.491f, 0.55f, true), new(2, 0, 0.322f, 0.205f, 0.199f)]);
        foreach (var x in (ReadOnlySpan<float>)[-0.968f, -0.14f, 0.984f]) CourtColumn(p, F, x, 0.694f, Ground, 0.866f, 0.054f);

        // Upper floor
        for (var j = 0; j < 8; j++) p.timber.Box(F, 0.295f * j - 1.044f, 0.903f, -0.089f, 0.085f, 0.076f, 1.82f, TimberDark);
        p.timber.Box(F, 0, 0.942f, -0.088f, 2.35f, 0.036f, 1.82f, TimberCedar);
        AddPlankDeck(p, F, 0, 0.962f, -0.088f, 2.35f, 1.82f, 16, r, true);
        InhabitedRoom(p, F, -0.317f, -0.39f, 1.53f, 1.12f, Upper, 0.742f, Fabric.Boards, TimberCedar, r,
        [
            new(0, 0.236f, 0, 0.358f, 0.596f, true), new(0, -0.355f, 0.26f, 0.263f, 0.256f), new(1, 0.05f, 0.26f, 0.209f, 0.246f),
            new(2, -0.387f, 0.26f, 0.224f, 0.245f), new(2, 0.37f, 0.26f, 0.225f, 0.245f),
        ]);

        // Porch before it, and the roof over both
        foreach (var x in (ReadOnlySpan<float>)[-0.993f, 0.364f])
        {
            CourtColumn(p, F, x, 0.644f, Upper, 1.621f, 0.04f);
            p.timber.Box(F, x, 1.664f, 0.38f, 0.071f, 0.091f, 0.669f, TimberDark);
        }
        p.timber.Box(F, -0.317f, 1.664f, 0.644f, 1.54f, 0.098f, 0.104f, TimberCedar);
        AddPitchedKhamRoof(p, F, new(-0.317f, 1.716f, -0.124f), 1.62f, 1.58f, 0.5f, 0.51f, r, true, 0.14f);

        TibetanHouses.Glow(p, F, new(-0.08f, 1.5f, 0.3f), 0.9f);

        SideGallery(p, F, r);
        // Ends at x = 0.56, so that the ladder, whose rails stand at 0.714 and 0.984, comes up
        // past the railing.
        AddBalustrade(p.timber, F, new(-1.1f, Upper, 0.761f), new(0.56f, Upper, 0.761f), 0.227f, TimberDark, TimberCedar);
        TowerLadder(p, F, new(0.849f, Ground, 0.896f), new(0.849f, 0.987f, 0.756f), 0.27f, 7);
        AddStoneStaircase(p, F, new(-0.553f, Ground, 0.902f), 0.54f, Ground, 0.18f, 3, -0.14f);
    }

    /// <summary>An open gallery along the right side, under a roof that leans on the upper room.</summary>
    static void SideGallery(HouseParts p, Matrix4x4 F, Noise.Rng r)
    {
        // Slope and Pitch follow from the first two and must be worked out again with them: the
        // root of 0.82² + 0.239² is 0.85412, and the angle whose tangent is 0.239 / 0.82 is
        // 16.24947 degrees.
        const float Reach = 0.82f, Rise = 0.239f, Slope = 0.85412f, Pitch = 16.24947f;
        foreach (var z in (ReadOnlySpan<float>)[-0.67f, 0.62f]) CourtColumn(p, F, 1.075f, z, 0.971f, 1.365f, 0.037f);
        p.timber.Box(F, 1.075f, 1.397f, -0.026f, 0.091f, 0.065f, 1.43f, TimberDark);
        p.timber.Box(F, 0.447f, 1.621f, -0.158f, 0.102f, 0.072f, 1.58f, TimberCedar);

        // Down the slope along z
        var G = F * Geo.Frame(0.447f, 1.435f, -0.158f, MathF.PI / 2);
        for (var k = 0; k < 8; k++)
        {
            var x = 0.214f * k - 0.75f;
            // Rafters fall by 0.237 over the reach, nearly the board's 0.239, and so run just
            // below it from end to end.
            p.timber.Beam(G, new(x, 0.211f, 0), new(x, -0.026f, Reach), 0.049f, 0.062f, TimberDark);
        }
        // The board is placed by its middle, at half the rise and half the reach, and is as long
        // as the slope, not the reach, so that it spans both ends once tilted.
        p.timber.Box(G * Geo.Mat(0, Rise / 2, Reach / 2, 1.64f, 0.029f, Slope, 0, Pitch * Maths.Radians), TimberCedar);
        Shingles(p.roof, G, 1.64f, Reach, Rise, Slope, Pitch, 5, 1, TimberCedar, TimberDark, 0.54f, r, p.plaster);
    }
}
