/*
 * Builds a residence in one frame whose front, with the stair, lies towards positive z. The main
 * hall and the smaller one above it come first, then a loop makes a wing and a gallery for each
 * side, and last come the paving, the altar, the light and the canopy. Heights are plain numbers
 * that build on one another, so raising a floor means following it through the caps and roofs
 * above.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// The residence of a high lama: yellow halls behind a small court
public static partial class SnowlandExtras
{
    static void BuildYellowLabrang(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        const float Ground = 0.119f;
        Footing(p, f, 0, 0.03f, 3.12f, 2.57f, -0.1f, r);
        DockStone(p, f, 0, -0.09f, 3.12f, 2.33f, -0.2f, Ground, 3);

        // Main hall, with another one on its roof
        InhabitedRoom(p, f, 0, -0.711f, 2.94f, 0.94f, Ground, 1.41f, Fabric.Wash, OchreWall, r,
        [
            new(0, 0, 0, 0.45f, 0.83f, walk: true),
            new(0, -0.87f, 0.37f, 0.26f, 0.3f),
            new(0, 0.87f, 0.37f, 0.26f, 0.3f),
            new(2, -0.81f, 0.48f, 0.24f, 0.32f),
            new(2, 0.02f, 0.48f, 0.26f, 0.32f),
            new(2, 0.82f, 0.48f, 0.24f, 0.32f),
        ]);
        // A cap sits at the floor plus the height of the walls: 0.119 + 1.41 = 1.529 here, 1.76 +
        // 0.71 = 2.47 for the upper hall and 0.119 + 0.83 = 0.949 for the wings.
        HabitatCap(p, f, 0, -0.711f, 2.94f, 0.94f, 1.529f, true);
        InhabitedRoom(p, f, 0.02f, -0.719f, 1.72f, 0.79f, 1.76f, 0.71f, Fabric.Wash, OchreWall, r,
        [
            new(0, -0.405f, 0.151f, 0.26f, 0.3f),
            new(0, 0.406f, 0.151f, 0.26f, 0.3f),
            new(2, 0, 0.18f, 0.22f, 0.27f),
        ]);
        HabitatCap(p, f, 0.02f, -0.719f, 1.72f, 0.79f, 2.47f, true);

        // Multiplying x by s mirrors wing and gallery. The door cannot be mirrored that way, so
        // its wall is chosen by the sign of s: 1 for the wing at negative x, 3 for the other.
        foreach (var s in BothSides)
        {
            // Wing, its door towards the court
            InhabitedRoom(p, f, 1.133f * s, 0.403f, 0.641f, 1.19f, Ground, 0.83f, Fabric.Wash, EarthOchre, r,
            [
                new(s < 0 ? 1 : 3, 0.01f, 0, 0.31f, 0.62f, walk: true),
                new(0, 0, 0.32f, 0.2f, 0.23f),
            ]);
            HabitatCap(p, f, 1.133f * s, 0.403f, 0.64f, 1.19f, 0.949f, true);

            // Gallery before it
            for (var i = 0; i < 3; i++) CourtColumn(p, f, 0.61f * s, 0.413f * i + 0.04f, Ground, 0.85f, 0.037f);
            p.timber.Box(f, 0.61f * s, 0.871f, 0.423f, 0.079f, 0.067f, 1.079f, TimberRed);
            // Rafters reach from x = 0.576 to 0.892, past the beam at 0.61 and into the wall of
            // the wing at about 0.81, so neither end hangs free.
            for (var i = 0; i < 6; i++) p.timber.Box(f, 0.734f * s, 0.924f, 0.17f * i - 0.013f, 0.316f, 0.044f, 0.052f, TimberDark);
            p.stone.Box(f, 0.728f * s, 0.961f, 0.411f, 0.36f, 0.044f, 1.1f, StoneWarm);
        }

        // Flagstones from the stair to the door
        for (var i = 0; i < 6; i++)
            for (var k = 0; k < 2; k++)
                p.stone.Add(Shale(), f * Geo.Mat((k - 0.5f) * 0.278f, 0.131f, 0.216f * i - 0.175f, 0.277f, 0.03f, 0.221f), (i + k) % 2 == 0 ? StoneWarm : StoneLight);

        // Altar, seen through the door
        p.timber.Box(f, 0, 0.285f, -0.95f, 0.77f, 0.33f, 0.204f, TimberRed);
        for (var j = -1; j <= 1; j++) p.roof.Add(DrinkingBowl, f * Geo.Mat(0.171f * j, 0.45f, -0.943f, 0.059f, 0.047f, 0.059f), BurnishedGold);

        TibetanHouses.Glow(p, f, new(0, 0.75f, -0.1f), 0.95f);

        // Canopy over the door
        var door = f * Matrix4x4.Translate(new Vector3(0, 0, -0.229f));
        p.timber.Box(door, 0, 1.082f, 0.026f, 0.697f, 0.084f, 0.175f, TimberRed);
        // The brackets start at 0.962, just above the door, whose top is at 0.119 + 0.83 = 0.949,
        // and lean outwards to carry the canopy.
        foreach (var x in (ReadOnlySpan<float>)[-0.241f, 0.241f]) p.timber.Beam(door, new(x, 0.962f, 0), new(x, 1.096f, 0.156f), 0.041f, 0.047f, TimberCedar);
        p.stone.Box(door, 0, 1.135f, 0.066f, 0.734f, 0.042f, 0.254f, StoneWarm);

        // The rise of 0.119 repeats Ground as a number, so the two must change together.
        AddStoneStaircase(p, f, new(0, Ground, 1.073f), 0.61f, 0.119f, 0.172f, 3, -0.12f);
    }
}
