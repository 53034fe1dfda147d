/*
 * Builds a foot bridge along z whose planks sag between two abutments and hang from a pair of
 * chains. ChainTowers and ChainGateway are written for the end at +z, and a half turn of the
 * transform gives the other end. Two curves shape the middle: CableY for the hand chains and
 * FootwayY for the planks, each taking a fraction from 0 to 1 of its own length, 2.7 for the
 * chains and 3.18 for the way. The chains leave the span at z = 1.35 and y = 1.37, where Saddle in
 * ChainTowers takes them up, so these numbers must agree.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A foot bridge that hangs from iron chains
public static partial class SnowlandExtras
{
    /// <summary>How deep a landmark's piers reach, so that they stand on the bed of any lake.</summary>
    const float PierFoot = -1.25f;

    /// <summary>Height of the hand chains, from one tower (0) to the other (1).</summary>
    static float CableY(float t) => 1.37f - 2.32f * t * (1 - t);

    /// <summary>Height of the planks, from one end (0) to the other (1).</summary>
    static float FootwayY(float t) => 0.52f - 0.52f * t * (1 - t);

    static void BuildSuspensionBridge(HouseParts p, Matrix4x4 F, Noise.Rng r)
    {
        var first = F * Geo.Frame(0, 0, 0, MathF.PI);
        ChainTowers(p, first);
        // The gateway stands at this end alone. Its 54 roof tiles draw from r before the planks
        // do, so a change in their number also changes the colours of the planks.
        ChainGateway(p, first, ref r);
        ChainTowers(p, F);

        // Planks on two stringers
        const int Planks = 34;
        for (var i = 0; i < Planks; i++)
        {
            // Planks are placed by their middle, so they go down by half their thickness of 0.036.
            // Their tops then follow FootwayY and meet the abutment's slab at 0.52.
            Vector3 a = Footway(i), b = Footway(i + 1), below = new(0, 0.018f, 0);
            p.timber.Box(F * Geo.Along(a - below, b - below, 0.94f, 0.036f, -0.003f), Geo.Mix(TimberCedar, TimberWarm, 0.7f * r.Next()));
            foreach (var k in BothSides)
            {
                var stringer = new Vector3(0.33f * k, -0.064f, 0);
                p.timber.Beam(F, a + stringer, b + stringer, 0.073f, 0.057f, TimberDark);
            }
        }

        // Hand chains, from which the way hangs
        foreach (var k in BothSides)
        {
            var x = 0.48f * k;
            Chain(p, F, Pick, 37);
            for (var j = 1; j <= 11; j++)
            {
                var top = Pick(j / 12f);
                // The chain and the way differ in length, so the fraction is worked out again from
                // z. At a quarter of the chain z is -0.675, which is 0.288 of the way and not
                // 0.25.
                var y = FootwayY(top.Z / 3.18f + 0.5f);
                p.paint.Rod(F, top with { Y = y - 0.094f }, top, 0.012f, Iron, Geo.CylClosed);
                p.paint.Box(F, x, y - 0.096f, top.Z, 0.051f, 0.066f, 0.049f, IronEdge);
                // One cross beam of 1.02 reaches under both chains, so it is built on one pass of
                // the two.
                if (k > 0) p.timber.Box(F, 0, y - 0.114f, top.Z, 1.02f, 0.048f, 0.064f, TimberCedar);
            }

            // Flags above each chain, tied to it at both ends
            var above = new Vector3(0, 0.045f, 0);
            for (var end = 0; end < 2; end++) p.paint.Beam(F, Pick(end), Pick(end) + above, 0.005f, 0.005f, TrimBlack);
            AddSmoothPrayerFlags(p.paint, F, Pick(0) + above, Pick(1) + above, 0.58f, 0.8f);

            Vector3 Pick(float t) => new(x, CableY(t), 2.7f * Maths.Clamp01(t) - 1.35f);
        }

        static Vector3 Footway(int plank) => new(0, FootwayY((float)plank / Planks), 3.18f * plank / Planks - 1.59f);
    }

    /// <summary>The abutment at +z with its two towers, over which the chains run down to their anchors.</summary>
    static void ChainTowers(HouseParts p, Matrix4x4 E)
    {
        DockStone(p, E, 0, 1.66f, 1.43f, 0.68f, PierFoot, 0.47f, 7);
        p.stone.Box(E, 0, 0.495f, 1.66f, 1.39f, 0.05f, 0.67f, StoneLight);
        foreach (var k in BothSides)
        {
            // The chain runs at 0.48 and the tower stands at 0.57, so the chain crosses the
            // tower's inner half.
            float middle = 0.57f * k, x = 0.48f * k;
            Block(p, E, middle, 1.59f, 0.31f, 0.42f, 0.52f, 0.7f, 0.09f, WhiteWall, 0.54f, false);
            p.timber.Box(E, middle, 1.25f, 1.59f, 0.36f, 0.066f, 0.47f, TimberRed);
            p.timber.Box(E, x, 1.31f, 1.59f, 0.135f, 0.08f, 0.22f, TimberDark);

            // An iron saddle carries the chain
            p.paint.Rod(E, new(x - 0.08f, 1.36f, 1.59f), new(x + 0.08f, 1.36f, 1.59f), 0.035f, Iron, Geo.Cyl10Closed);
            // Five upright slices follow the curve of the chain from below and end 0.028 under it,
            // which leaves room for the links.
            for (var i = 0; i < 5; i++)
            {
                Vector3 a = Saddle(i / 5f), b = Saddle((i + 1) / 5f);
                VaultStone(p.paint, E, x - 0.055f, x + 0.055f, Iron, new(a.Z, 1.278f), new(b.Z, 1.278f), new(b.Z, b.Y - 0.028f), new(a.Z, a.Y - 0.028f));
            }
            Vector3 head = Saddle(1), anchor = new(0.71f * k, 0.354f, 2.12f);
            // The link counts suit the lengths: 0.48 in 5 and about 1.08 in 11 both give links for
            // a spacing near 0.1. The second run starts at Saddle(1), so the chain does not break
            // there.
            Chain(p, E, Saddle, 5);
            Chain(p, E, t => Vector3.Lerp(head, anchor, t), 11);

            // Anchor
            DockStone(p, E, anchor.X, anchor.Z, 0.28f, 0.31f, -0.12f, 0.34f, 3);
            p.paint.Box(E, anchor.X, 0.36f, anchor.Z, 0.13f, 0.055f, 0.15f, Iron);
            p.paint.Add(Geo.Cyl10Closed, E * Geo.Mat(anchor.X, 0.396f, anchor.Z, 0.038f, 0.024f, 0.038f), GoldTrim);

            Vector3 Saddle(float t) => new(x, 1.37f + 0.184f * t * (1 - t), 1.35f + 0.48f * Maths.Clamp01(t));
        }
    }

    /// <summary>A roofed gateway between the towers of one end.</summary>
    static void ChainGateway(HouseParts p, Matrix4x4 E, ref Noise.Rng r)
    {
        // Slope is the angle whose tangent is Fall / Out, 0.22 / 0.37. It has to be worked out
        // again when either changes, or the tiles no longer lie in the plane of the roof.
        const float Z = 1.59f, Ridge = 2.035f, Fall = 0.22f, Out = 0.37f, Slope = 0.5364355f;
        foreach (var k in BothSides) p.timber.Box(E, 0.57f * k, 1.5f, Z, 0.12f, 0.49f, 0.14f, TimberCedar);
        p.timber.Box(E, 0, 1.74f, Z, 1.4f, 0.115f, 0.28f, TimberDark);
        foreach (var k in BothSides)
        {
            p.timber.Beam(E, new(0.57f * k, 1.51f, Z), new(0.34f * k, 1.71f, Z), 0.065f, 0.06f, TimberCedar);
            p.roof.Add(Geo.Cyl10Closed, E * Geo.Mat(0.57f * k, 1.73f, 1.743f, 0.028f, 0.028f, 0.028f, 0, MathF.PI / 2), GoldTrim);
        }
        p.timber.Box(E, 0, 1.805f, Z, 1.31f, 0.033f, 0.34f, Bianma);

        // Roof
        foreach (var s in BothSides)
        {
            for (var row = 0; row < 3; row++)
                for (var tile = -4; tile <= 4; tile++)
                {
                    var u = (row + 0.5f) / 3;
                    // Rows lie about 0.143 apart down the slope and the tiles are 0.17 long, so
                    // they overlap. The upper rows are lifted by 0.014 and 0.007 to lie on the row
                    // below, and s tilts the two sides opposite ways.
                    p.roof.Box(E * Geo.Mat(0.178f * tile, Ridge - Fall * u + 0.007f * (2 - row), Z + Out * s * u, 0.176f, 0.034f, 0.17f, 0, s * Slope),
                        Geo.Mix(BronzeDark, BianmaHi, 0.49f * r.Next()));
                }
            p.timber.Beam(E, new(-0.8f, 1.812f, Z + Out * s), new(0.8f, 1.812f, Z + Out * s), 0.041f, 0.047f, TimberRed);
        }
        p.roof.Rod(E, new(-0.82f, 2.067f, Z), new(0.82f, 2.067f, Z), 0.036f, BurnishedGold, Geo.Cyl10Closed);
        HangLantern(p, E, new(-0.48f, 1.7f, 1.74f), 1);
    }
}
