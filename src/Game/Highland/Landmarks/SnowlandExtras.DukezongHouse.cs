/*
 * Builds a farmhouse of two storeys from the ground up: plinth, two rooms below, a floor on
 * columns, then an upper room with its porch and an open gallery. InhabitedRoom makes the walls
 * with their openings, and OpenHome is then set into the opening one can walk through, so the
 * numbers of the two calls have to match. LeanTo covers the gallery in a frame of its own, turned
 * to face sideways. Heights are absolute in f, and each storey starts from Ground or Upper.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A farmhouse whose shingles are held down by stones
public static partial class SnowlandExtras
{
    static void BuildDukezongHouse(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        const float Ground = 0.135f, Upper = 0.971f;

        // Plinth and ground floor
        Footing(p, f, -0.022f, 0, 2.71f, 2.24f, -0.13f, r);
        DockStone(p, f, -0.022f, -0.104f, 2.71f, 2.01f, -0.24f, Ground, 4);
        InhabitedRoom(p, f, -0.57f, -0.198f, 1.19f, 1.51f, Ground, 0.75f, Fabric.Wash, EarthOchre, r,
        [
            new(0, -0.025f, 0, 0.406f, 0.592f, walk: true),
            new(3, 0.26f, 0.272f, 0.23f, 0.204f),
            new(2, 0, 0.308f, 0.225f, 0.199f),
        ]);
        InhabitedRoom(p, f, 0.589f, -0.658f, 1.05f, 0.59f, Ground, 0.75f, Fabric.Wash, StoneWarm, r,
        [
            new(0, 0, 0, 0.491f, 0.55f, walk: true),
            new(2, 0, 0.322f, 0.205f, 0.199f),
        ]);

        // Stands in the doorway of the first room. Its x is the room's plus the opening's offset,
        // -0.57 - 0.025 = -0.595, and its z is the front wall, -0.198 + 1.51 / 2 = 0.557. Width,
        // height and depth repeat those of the opening and the room. Move a room and this must
        // move with it.
        OpenHome(p, f, new(-0.595f, Ground, 0.557f), 0.406f, 0.75f, 1.51f);
        OpenHome(p, f, new(0.589f, Ground, -0.363f), 0.491f, 0.75f, 0.59f);

        // Floor of the upper storey, on columns
        foreach (var x in (ReadOnlySpan<float>)[-0.968f, -0.14f, 0.984f]) CourtColumn(p, f, x, 0.694f, Ground, 0.866f, 0.054f);
        for (var j = 0; j < 8; j++) p.timber.Box(f, 0.295f * j - 1.044f, 0.903f, -0.089f, 0.085f, 0.076f, 1.82f, TimberDark);
        p.timber.Box(f, 0, 0.942f, -0.088f, 2.35f, 0.036f, 1.82f, TimberCedar);
        AddPlankDeck(p, f, 0, 0.962f, -0.088f, 2.35f, 1.82f, 16, r, true);

        // Upper room and its porch
        InhabitedRoom(p, f, -0.317f, -0.39f, 1.53f, 1.12f, Upper, 0.742f, Fabric.Boards, TimberCedar, r,
        [
            new(0, 0.236f, 0, 0.358f, 0.596f, walk: true),
            new(0, -0.355f, 0.26f, 0.263f, 0.256f),
            new(1, 0.05f, 0.26f, 0.209f, 0.246f),
            new(2, -0.387f, 0.26f, 0.224f, 0.245f),
            new(2, 0.37f, 0.26f, 0.225f, 0.245f),
        ]);
        // Same rule upstairs: -0.317 + 0.236 = -0.081 across, and -0.39 + 1.12 / 2 = 0.17 to the
        // front.
        OpenHome(p, f, new(-0.081f, Upper, 0.17f), 0.358f, 0.742f, 1.12f);
        foreach (var x in (ReadOnlySpan<float>)[-0.993f, 0.364f])
        {
            CourtColumn(p, f, x, 0.644f, Upper, 1.621f, 0.04f);
            p.timber.Box(f, x, 1.664f, 0.38f, 0.071f, 0.091f, 0.669f, TimberDark);
        }
        p.timber.Box(f, -0.317f, 1.664f, 0.644f, 1.54f, 0.098f, 0.104f, TimberCedar);
        AddPitchedKhamRoof(p, f, new(-0.317f, 1.716f, -0.124f), 1.62f, 1.58f, 0.5f, 0.51f, r, true, 0.14f);

        // Open gallery beside it
        foreach (var z in (ReadOnlySpan<float>)[-0.67f, 0.62f]) CourtColumn(p, f, 1.075f, z, Upper, 1.365f, 0.037f);
        p.timber.Box(f, 1.075f, 1.397f, -0.026f, 0.091f, 0.065f, 1.43f, TimberDark);
        p.timber.Box(f, 0.447f, 1.621f, -0.158f, 0.102f, 0.072f, 1.58f, TimberCedar);
        // A quarter turn makes the roof's own +z point along +x, so it falls from the beam at
        // 0.447 outwards over the gallery's beam at 1.075.
        LeanTo(p, f * Geo.Frame(0.447f, 1.435f, -0.158f, MathF.PI / 2), r);

        // The rail ends at x = 0.56 to leave the way open for the ladder, which takes up 0.714 to
        // 0.984.
        AddBalustrade(p.timber, f, new(-1.1f, Upper, 0.761f), new(0.56f, Upper, 0.761f), 0.227f, TimberDark, TimberCedar);
        TowerLadder(p, f, new(0.849f, 0, 1.09f), new(0.849f, 1.13f, 0.8f), 0.27f, 9);
        AddStoneStaircase(p, f, new(-0.553f, Ground, 0.902f), 0.54f, 0.135f, 0.18f, 3, -0.14f);
    }

    /// <summary>A roof of one slope that falls along +z from a wall.</summary>
    static void LeanTo(HouseParts p, Matrix4x4 wall, Noise.Rng r)
    {
        // Four numbers for one slope: Length is the root of Run² + Rise², and Pitch the angle in
        // degrees whose tangent is Rise / Run = 0.2915. Change one and work out the others again,
        // or boards, shingles and rafters will part.
        const float Run = 0.82f, Rise = 0.239f, Length = 0.85412f, Pitch = 16.2495f;
        for (var k = 0; k < 8; k++)
        {
            var x = 0.214f * k - 0.75f;
            p.timber.Beam(wall, new(x, 0.211f, 0), new(x, -0.026f, Run), 0.049f, 0.062f, TimberDark);
        }
        // Centred at half the run and half the rise, so that after the tilt its ends fall on the
        // wall at Rise and on the eave at 0.
        p.timber.Box(wall * Geo.Mat(0, Rise / 2, Run / 2, 2 * Run, 0.029f, Length, 0, Pitch * Maths.Radians), TimberCedar);
        Shingles(p.roof, wall, 2 * Run, Run, Rise, Length, Pitch, 5, 1, TimberCedar, TimberDark, 0.54f, r, p.plaster);
    }
}
