/*
 * Builds two roofed walks with rows of turning drums, mirrored about a higher gate in the middle.
 * BuildPrayerCorridor works from the ground up in the frame f: platform, then for each side the
 * wall, columns, canopy and drum frame, and last the gate. The parts are tied only by matching
 * numbers, so a changed height has to be carried on to whatever stands on it. CloisterDrum makes
 * one drum between the rails of that frame.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Covered walks with prayer drums to both sides of a gate
public static partial class SnowlandExtras
{
    static void BuildPrayerCorridor(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        // Platform
        Footing(p, f, 0, 0.02f, 4.2f, 1.46f, -0.12f, r);
        DockStone(p, f, 0, -0.06f, 4.22f, 1.29f, -0.22f, 0.112f, 3);
        // Seventeen slabs, 0.244 wide at a spacing of 0.247, leave joints of 0.003 and fill the
        // length of 4.2. They lie from 0.112, the top of the stone base, up to 0.154, where the
        // columns start.
        for (var i = -8; i <= 8; i++) p.stone.Box(f, 0.247f * i, 0.133f, 0.027f, 0.244f, 0.042f, 1.07f, Geo.Mix(StoneLight, StoneWarm, 0.45f * r.Next()));
        p.stone.Box(f, 0, 0.041f, 0.668f, 0.9f, 0.081f, 0.235f, StoneWarm);

        foreach (var side in BothSides)
        {
            // Wall, columns and roof
            var wall = Block(p, f, 1.245f * side, -0.48f, 1.62f, 0.21f, 0.112f, 0.67f, 0.055f, WhiteWall, 0.5f, false);
            AddWallFinish(p, wall, WhiteWall, 0.5f, r, ribs: false);
            foreach (var x in (ReadOnlySpan<float>)[1.27f, 2.015f])
            {
                CourtColumn(p, f, x * side, 0.382f, 0.154f, 1.27f, 0.052f);
                // The rear columns stand on the wall, whose top is 0.112 + 0.67 = 0.782.
                CourtColumn(p, f, x * side, -0.418f, 0.782f, 1.27f, 0.047f);
            }
            CourtCanopy(p, f, 1.328f * side, -0.018f, 1.61f, 1.22f, 1.27f, true);
            foreach (var z in (ReadOnlySpan<float>)[-0.421f, 0.385f])
            {
                p.timber.Box(f, 0.52f * side, 1.236f, z, 0.36f, 0.068f, 0.122f, TimberRed);
                Straight(p.timber, f, new(0.362f * side, 1.025f, z), new(0.624f * side, 1.213f, z), 0.045f, 0.066f, TimberCedar);
            }

            // Drums in their frame
            foreach (var x in (ReadOnlySpan<float>)[0.42f, 2.06f]) p.timber.Box(f, x * side, 0.603f, -0.145f, 0.076f, 0.9f, 0.11f, TimberRed);
            foreach (var y in (ReadOnlySpan<float>)[0.35f, 1.01f]) p.timber.Box(f, 1.24f * side, y, -0.145f, 1.72f, 0.06f, 0.15f, TimberDark);
            // The axles run from 0.38, the top of the lower rail, to 0.98, the underside of the
            // upper one. The number k starts again on each side, so both rows have the same
            // sequence of metals and speeds.
            for (var k = 0; k < 5; k++) CloisterDrum(p, f, (0.614f + 0.313f * k) * side, -0.145f, 0.38f, 0.98f, 0.113f, k);
        }

        // Gate
        foreach (var side in BothSides)
            foreach (var z in (ReadOnlySpan<float>)[-0.44f, 0.407f]) CourtColumn(p, f, 0.3542f * side, z, 0.154f, 1.68f, 0.051f);
        CourtCanopy(p, f, 0, -0.017f, 1.04f, 1.31f, 1.68f, true);
        AddDharmaWheelAndDeer(p, f, new(0, 2.039f, -0.02f), 0.65f);
    }

    /// <summary>A prayer drum that turns about its iron axle.</summary>
    /// <param name="lower">The axle's lower end.</param>
    /// <param name="upper">Its upper end.</param>
    /// <param name="serial">Its number in its row, by which its metal, its speed and its letters differ.</param>
    static void CloisterDrum(HouseParts p, in Matrix4x4 f, float x, float z, float lower, float upper, float radius, int serial)
    {
        float middle = (lower + upper) / 2, high = 0.74f * (upper - lower);
        // The axle is added before the Roller is made; the drum's own parts all come between its
        // making and End().
        p.paint.Add(Geo.CylClosed, f * Geo.Mat(x, middle, z, 0.018f, upper - lower, 0.018f), Iron);

        // The origin of D lies on the axle at the drum's lower edge. For an axle from 0.38 to 0.98
        // the drum is 0.444 high and reaches from 0.458 to 0.902, and heights below are shares of
        // that.
        var D = f * Matrix4x4.Translate(new Vector3(x, middle - high / 2, z));
        var drum = new SnowCraftVertices.Roller(p, D, 0.83f + 0.026f * serial);
        p.roof.Add(SmallWheelMesh, D * Matrix4x4.Scale(new Vector3(radius, high, radius)), serial % 3 == 0 ? BurnishedGold : CopperWarm);
        foreach (var y in (ReadOnlySpan<float>)[0.237f, 0.71f]) p.roof.Add(Geo.Cyl16, D * Geo.Mat(0, y * high, 0, 1.01f * radius, 0.012f, 1.01f * radius), GoldTrim);
        for (var m = 0; m < 5; m++)
        {
            // Five faces at 72 degrees close the circle, and 13 degrees for each serial keep
            // neighbours from showing the same side: drum 2 has its face 1 at 26 - 72 = -46
            // degrees.
            var face = D * Geo.Frame(0, 0, 0, (13 * serial - 72 * m) * Maths.Radians);
            SnowlandInscription.OnDrum(p.paint, face * Matrix4x4.Translate(new Vector3(0, 0.362f * high, 0)), m, radius, GoldTrim);
            Boss(p.roof, face, 0, 0.62f * high, 0.977f * radius, 0.012f, 0.017f, GoldTrim);
        }

        // A handle that passes the next drum and the posts
        p.timber.Box(D, 0, 0.51f * high, radius + 0.002f, 0.026f, 0.029f, 0.045f, TimberDark);
        // The outer corners of the grip are about 0.156 from the axle, so two handles that point
        // at each other just fit into the 0.313 between axles. A larger radius or a longer grip
        // needs a wider spacing of the drums.
        p.roof.Box(D, 0, 0.51f * high, radius + 0.026f, 0.073f, 0.033f, 0.026f, BurnishedGold);
        drum.End();
    }
}
