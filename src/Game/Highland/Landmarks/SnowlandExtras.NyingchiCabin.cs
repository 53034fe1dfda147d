/*
 * Builds a log cabin from the ground up: footings and stilts, floor beams, joists and planks, a
 * room with its roof, then firewood and a ladder. BuildNyingchiCabin does it in one pass and
 * leaves the room, deck, roof and ladder to helpers. The stilts, the beams and the braces share
 * stiltLines or stiltRows, and Floor ties the room, its interior and the balustrade to one level.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A log cabin on stilts, with firewood in the dry below its floor
public static partial class SnowlandExtras
{
    /// <summary>
    /// The x of the stilts and the z of their rows. The braces take their z from here but have
    /// their own x, set for outer lines near 0.985.
    /// </summary>
    static readonly float[] stiltLines = [-0.985f, 0.009f, 0.986f], stiltRows = [-0.751f, 0.64f];

    static void BuildNyingchiCabin(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        const float Floor = 0.824f;

        // Stilts, each on its stones
        foreach (var x in stiltLines)
            foreach (var z in stiltRows)
            {
                Footing(p, f, x, z, 0.262f, 0.265f, -0.12f, r);
                DockStone(p, f, x, z, 0.262f, 0.265f, -0.188f, 0.135f, 2);
                p.timber.Add(Geo.CylClosed, f * Geo.Mat(x, 0.424f, z, 0.072f, 0.581f, 0.071f), TimberDark);
            }

        // Floor
        foreach (var x in stiltLines) p.timber.Box(f, x, 0.74f, -0.056f, 0.126f, 0.072f, 1.604f, TimberCedar);
        for (var i = 0; i < 8; i++) p.timber.Box(f, 0, 0.786f, 0.225f * i - 0.845f, 2.28f, 0.043f, 0.076f, TimberDark);
        // Rise and run are both 0.446, so the braces stand at 45 degrees.
        foreach (var z in stiltRows)
            foreach (var s in BothSides) p.timber.Beam(f, new(0.925f * s, 0.286f, z), new(0.479f * s, 0.732f, z), 0.058f, 0.069f, TimberCedar);
        AddPlankDeck(p, f, 0, 0.815f, -0.092f, 2.33f, 1.85f, 16, r, true);

        // Room below its roof
        InhabitedRoom(p, f, -0.028f, -0.287f, 2.03f, 1.176f, Floor, 0.785f, Fabric.Logs, TimberWarm, r,
        [
            new(0, 0.537f, 0, 0.335f, 0.609f, walk: true),
            new(0, -0.348f, 0.29f, 0.315f, 0.256f),
            new(1, 0.03f, 0.28f, 0.266f, 0.256f),
            new(2, -0.418f, 0.28f, 0.243f, 0.251f),
            new(2, 0.43f, 0.28f, 0.243f, 0.251f),
            new(3, 0.057f, 0.28f, 0.242f, 0.243f),
        ]);
        // Placed from the room's first opening: x = -0.028 + 0.537, and z = -0.287 + 1.176 / 2,
        // the front wall. If the room or its door moves, this must follow.
        OpenHome(p, f, new(0.509f, Floor, 0.301f), 0.335f, 0.785f, 1.176f);
        AddNyingchiGableRoof(p, f, new(-0.025f, 1.611f, -0.201f), 2.106f, 1.456f, 0.572f, 0.47f, r, 0.123f);
        // The railing stops at x = 0.54, which leaves the way open for the ladder at 0.863.
        AddBalustrade(p.timber, f, new(-1.08f, Floor, 0.763f), new(0.54f, Floor, 0.763f), 0.208f, TimberDark, TimberCedar);

        // Firewood on two bearers
        Footing(p, f, -0.695f, 0.206f, 0.46f, 0.62f, -0.02f, r);
        foreach (var z in (ReadOnlySpan<float>)[-0.025f, 0.437f])
        {
            foreach (var x in (ReadOnlySpan<float>)[-0.84f, -0.55f]) p.stone.Add(Shale(), f * Geo.Mat(x, 0.045f, z, 0.15f, 0.138f, 0.18f), StoneWarm);
            p.timber.Box(f, -0.695f, 0.15f, z, 0.462f, 0.076f, 0.074f, TimberDark);
        }
        for (var i = 0; i < 3; i++)
            for (var k = 0; k < 2; k++)
            {
                float x = 0.129f * i + 0.015f * k - 0.831f, y = 0.102f * k + 0.243f;
                Vector3 back = new(x, y, -0.146f), front = new(x + 0.01f, y, 0.554f);
                p.timber.Rod(f, back, front, 0.058f, TimberCedar);
                foreach (var end in BothSides) p.paint.Disc(f, end < 0 ? back : front, end * Vector3.UnitZ, 0.058f, (i + k) % 2 == 0 ? SplitEnd : EndGrain);
            }

        Footing(p, f, 0.863f, 1.065f, 0.36f, 0.14f, -0.01f, r);
        // The ladder's top at z = 0.81 lies just behind the deck's front edge, -0.092 + 0.925 =
        // 0.833.
        TowerLadder(p, f, new(0.863f, 0.007f, 1.065f), new(0.863f, 1, 0.81f), 0.27f, 8);
    }
}
