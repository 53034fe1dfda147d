/*
 * Builds the covered galleries, either as a straight run of bays or as a square corner whose roof
 * stands 0.09 higher. Both take a frame with the floor at y = 0 and share WayPost for the posts
 * and FlatWayRoof for the roof, so a change to these shows in both. The constant WayBeam ties the
 * heights of posts, beams and roofs together.
 */
namespace Reedhaven;

// Galleries between the houses of the highland: red posts below a flat roof under snow
static partial class TibetanHouses
{
    /// <summary>Height of the beams, and where the sides stand.</summary>
    const float WayBeam = 0.47f, WaySide = 0.185f;

    /// <summary>All that stands on the floor of a straight gallery, which runs along +x.</summary>
    public static void AddCoveredWay(HouseParts P, in Matrix4x4 F, float from, float to, int bays)
    {
        // bays must be at least 1. A run from 0 to 2.4 with four bays has posts every 0.6, in five
        // rows.
        var bay = (to - from) / bays;
        for (var j = 0; j <= bays; j++)
        {
            var x = from + j * bay;
            foreach (var side in BothSides) WayPost(P, F, x, WaySide * side);
            // A beam across, its white head outside
            P.timber.Box(F, x, WayBeam + 0.035f, 0, 0.03f, 0.03f, 2 * WaySide + 0.12f, TimberCedar);
            foreach (var side in BothSides) P.plaster.Box(F, x, WayBeam + 0.035f, (WaySide + 0.063f) * side, 0.022f, 0.022f, 0.006f, WhiteWall);
            // The last row of posts only closes the bay before it; nothing is hung beyond it.
            if (j == bays) break;
            foreach (var side in BothSides)
            {
                // From the face of one post to the face of the next, half a post (0.015) in from
                // each axis.
                Vector3 a = new(x + 0.015f, 0, WaySide * side), b = a with { X = x + bay - 0.015f };
                AddBalustrade(P.timber, F, a, b, 0.13f, TimberDark, TimberRed);
                SnowlandExtras.HangingCloth(P, F, a.X, b.X, WayBeam - 0.025f, side > 0 ? WaySide : -WaySide - 0.02f, 0.055f, blue: true, panels: 1);
            }
            // Bays count from 0, so lanterns hang in bays 1, 4, 7; a gallery of one bay has none.
            if (j % 3 == 1) HangLantern(P, F, new(x + bay / 2, WayBeam + 0.05f, 0));
        }
        var (middle, length) = ((from + to) / 2, to - from);
        foreach (var side in BothSides) P.timber.Box(F, middle, WayBeam, WaySide * side, length + 0.03f, 0.036f, 0.036f, TimberDark);
        // The roof starts at 0.52, the upper side of the cross beams.
        FlatWayRoof(P, F * Matrix4x4.Translate(new(middle, WayBeam + 0.05f, 0)), length + 0.04f, 2 * WaySide + 0.16f);
    }

    /// <summary>The higher roof over a corner, on four posts.</summary>
    public static void AddCoveredCorner(HouseParts P, in Matrix4x4 F)
    {
        const float Half = 0.29f, Higher = 0.12f;
        foreach (var a in BothSides)
        {
            foreach (var b in BothSides)
            {
                WayPost(P, F, a * Half, b * Half);
                // Carries the post on from WayBeam to the middle of the higher beams.
                P.timber.Box(F, a * Half, WayBeam + Higher / 2, b * Half, 0.03f, Higher, 0.03f, TimberRed);
            }
            P.timber.Box(F, 0, WayBeam + Higher, a * Half, 2 * Half + 0.1f, 0.04f, 0.036f, TimberDark);
            P.timber.Box(F, a * Half, WayBeam + Higher, 0, 0.036f, 0.036f, 2 * Half + 0.1f, TimberDark);
        }
        HangLantern(P, F, new(0, WayBeam + Higher + 0.02f, 0));
        var R = F * Matrix4x4.Translate(new(0, WayBeam + Higher + 0.02f, 0));
        FlatWayRoof(P, R, 2 * Half + 0.2f, 2 * Half + 0.2f);
        P.roof.Add(TreasureVaseMesh, R * Geo.Mat(0, 0.11f, 0, 0.045f, 0.13f, 0.045f), GoldBright);
    }

    static void WayPost(HouseParts P, in Matrix4x4 F, float x, float z)
    {
        P.stone.Box(F, x, 0.02f, z, 0.06f, 0.04f, 0.06f, StoneLight);
        P.timber.Box(F, x, WayBeam / 2, z, 0.03f, WayBeam, 0.03f, TimberRed);
        P.paint.Box(F, x, WayBeam - 0.055f, z, 0.036f, 0.014f, 0.036f, Turquoise);
        // The bracket ends at 0.452, just where the long beams of a straight gallery begin.
        P.timber.Box(F, x, WayBeam - 0.03f, z, 0.12f, 0.024f, 0.034f, TimberWarm);
    }

    /// <summary>Boards, a dark band and packed earth, with snow on it.</summary>
    static void FlatWayRoof(HouseParts P, in Matrix4x4 R, float length, float width)
    {
        // R lies at the middle of the underside. The layers follow without gaps at 0, 0.016 and
        // 0.06, and the snow starts at 0.09; a change in one thickness moves all above it.
        P.timber.Box(R, 0, 0.008f, 0, length, 0.016f, width, TimberDark);
        P.plaster.Box(R, 0, 0.038f, 0, length - 0.02f, 0.044f, width - 0.02f, Aged(Bianma, 0.5f));
        P.plaster.Box(R, 0, 0.075f, 0, length + 0.02f, 0.03f, width + 0.02f, Aged(WhiteWall, 0.5f));
        SnowBed(P.plaster, R, new(0, 0.09f, 0), length, width, 0.035f);
    }
}
