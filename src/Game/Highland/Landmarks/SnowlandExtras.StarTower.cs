/*
 * Builds a tapering tower on a star of sixteen sides, with balcony, lookout and ladder, and a low
 * open house beside it. BuildDanbaTower moves the tower to its own frame T, while the base and the
 * house stay in F. StarY, StarRadius and StarGap describe the tower's shape by course and side;
 * StarWalls lays stones and mortar from them, and StarShadows fills the openings by the same
 * three. The balconies and beams use literal heights that agree with StarGap's courses, so both
 * must change together.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A tall watchtower over a star with eight points, laid stone by stone, with a low house at its side
public static partial class SnowlandExtras
{
    static void BuildDanbaTower(HouseParts p, Matrix4x4 F, Noise.Rng r)
    {
        DockStone(p, F, -0.04f, -0.13f, 3.43f, 2.59f, -0.3f, StarFoot, 4);
        AddStoneStaircase(p, F, new(0.72f, StarFoot, 1.165f), 0.7f, 0.145f, 0.27f, 3, -0.17f);

        var T = F * Matrix4x4.Translate(new Vector3(-0.54f, 0, -0.37f));
        StarWalls(p.stone, T, ref r);
        StarShadows(p, T);
        TibetanHouses.Glow(p, T, new(0, 1.3f, 1), 0.8f);
        var plan = new Vector2[16];
        // The sixteen corners are kept without a size, since the radius is passed to BandPlan
        // separately.
        for (var i = 0; i < plan.Length; i++) plan[i] = Star(i);
        BandPlan(p.timber, T, plan, 3.817f, 0.065f, 0.564f, 0.564f, TimberDark, 0);
        BandPlan(p.plaster, T, plan, 3.881f, 0.022f, 0.56f, 0.56f, SnowCap, 0);

        // The door lies high above the ground, behind a balcony with a ladder
        foreach (var side in BothSides)
        {
            var x = 0.217f * side;
            p.timber.Box(T, x, 0.9255f, 1.01f, 0.07f, 0.105f, 0.79f, TimberDark);
            p.timber.Beam(T, new(x, 0.46f, 0.69f), new(x, 0.9225f, 1.28f), 0.061f, 0.07f, TimberCedar);
        }
        AddPlankDeck(p, T, 0, 0.9875f, 1.075f, 0.59f, 0.62f, 8, r, true);
        TowerLadder(p, T, new(0, StarFoot, 1.62f), new(0, 1.0375f, 1.36f), 0.296f, 7);

        // Lookout
        foreach (var side in BothSides)
        {
            var x = 0.245f * side;
            p.timber.Box(T, x, 2.298f, 0.773f, 0.067f, 0.079f, 0.678f, TimberDark);
            p.timber.Beam(T, new(x, 1.98f, 0.485f), new(x, 2.268f, 1.015f), 0.053f, 0.063f, TimberCedar);
        }
        AddPlankDeck(p, T, 0, 2.346f, 0.818f, 0.694f, 0.545f, 8, r, true);
        AddBalustrade(p.timber, T, new(-0.31f, 2.35f, 1.059f), new(0.31f, 2.35f, 1.059f), 0.224f, TimberDark, TimberCedar);
        foreach (var side in BothSides)
            AddBalustrade(p.timber, T, new(0.311f * side, 2.35f, 0.61f), new(0.311f * side, 2.35f, 1.059f), 0.224f, TimberDark, TimberCedar);

        // Beams of the floors come out at the points of the star, but for the one with the openings
        for (var floor = 1; floor <= 5; floor++)
            for (var corner = 0; corner < 8; corner++)
            {
                var y = StarFoot + 0.61f * floor;
                // Floors 2 and 4, at 1.365 and 2.585, fall into the door and the lookout and get
                // no beam at the front point. These limits are StarGap's courses 7 to 11 and 18 to
                // 21 as heights, and have to follow them. The pattern joins both ranges before the
                // && applies.
                if (corner == 0 && y is (> 1.0025f and < 1.6225f) or (> 2.35f and < 2.85f)) continue;
                // Even numbers of Star are its points, odd ones the inner corners. The beam's
                // middle lies 0.02 inside the point, so with half its depth of 0.103 it sticks out
                // by about 0.03.
                var end = Star(2 * corner) * (StarRadius(y) - 0.02f);
                p.timber.Box(T * Geo.Mat(end.X, y, end.Y, 0.068f, 0.038f, 0.103f, corner * MathF.PI / 4), TimberDark);
            }

        StarSideHouse(p, F);
    }

    const int StarCourses = 32;
    const float StarFoot = 0.145f, StarHigh = 3.92f;

    /// <summary>
    /// Lower edge of a course, each being 3.92 / 32 = 0.1225 high: course 7 starts at 1.0025.
    /// Calling it with StarCourses gives the top of the wall, which the loops rely on for course +
    /// 1.
    /// </summary>
    static float StarY(int course) => StarFoot + StarHigh * course / StarCourses;

    /// <summary>From the tower's axis to the points of its star.</summary>
    static float StarRadius(float y) => 0.91f - 0.354f * Maths.Clamp01((y - StarFoot) / StarHigh);

    /// <summary>What stays open of one side of the star in one course, as shares of that side: door, lookout, loopholes and battlements.</summary>
    static (float From, float To) StarGap(int course, int side)
    {
        if (course is (>= 7 and <= 11) or (>= 18 and <= 21))
        {
            // Sides 15 and 0 meet at the front point, so the two gaps join into one opening round
            // that corner.
            if (side == 15) return (0.3f, 1);
            if (side == 0) return (0, 0.7f);
        }
        // In the last course two neighbouring sides in every four are left out, which removes
        // every second point of the star and leaves the others as battlements.
        if (course == StarCourses - 1 && side % 4 is 1 or 2) return (0, 1);
        // Loopholes come in pairs of courses, 14 and 15, 20 and 21, 26 and 27. The term with
        // course / 6 shifts them by two sides each time: sides 0, 4, 8, 12, then 2, 6, 10, 14,
        // then the first again. The answer (1, 1) means a closed side, because what lies after the
        // gap has no length.
        return course > 13 && course % 6 is 2 or 3 && (side + 2 * (course / 6)) % 4 == 0 ? (0.36f, 0.64f) : (1, 1);
    }

    static void StarWalls(GeoBuilder stone, Matrix4x4 T, ref Noise.Rng r)
    {
        for (var c = 0; c < StarCourses; c++)
        {
            float y = StarY(c), top = StarY(c + 1), r0 = StarRadius(y), r1 = StarRadius(top);
            for (var side = 0; side < 16; side++)
            {
                Vector2 a = Star(side), b = Star(side + 1);
                var (from, to) = StarGap(c, side);
                // A closed side is split into two stones in every third place, shifted by one from
                // course to course so that the joints do not line up. An empty gap at a drawn
                // share does this without a case of its own.
                if (from == 1 && (c + side) % 3 == 0) from = to = 0.36f + 0.29f * r.Next();
                Stone(0, from, ref r);
                Stone(to, 1, ref r);

                // The generator is handed on by ref, since a local function may not capture a ref
                // parameter. Stones too short to draw return before they take a number, so a
                // change to StarGap also alters the look of all stones laid later.
                void Stone(float from, float to, ref Noise.Rng r)
                {
                    if (to - from < 0.005f) return;
                    var proud = 0.012f * r.Next();
                    var tone = r.Next();
                    float joint = 0.014f * (to - from);
                    // The joint is a share of the stone's own length, so short stones get narrow
                    // joints. The back lies at -0.017, behind the mortar's face at -0.012, so no
                    // slit shows between stone and bed.
                    Sector(stone, T, Vector2.Lerp(a, b, from + joint), Vector2.Lerp(a, b, to - joint), y + 0.003f, top - 0.003f, r0 + proud, r1 + proud, r0 - 0.017f, r1 - 0.017f,
                        Geo.Mix(StoneWarm, StoneLight, 0.12f + 0.46f * tone));
                }
            }
        }

        // One bed of mortar behind all courses with the same gap
        for (var side = 0; side < 16; side++)
            for (int c = 0, next; c < StarCourses; c = next)
            {
                var gap = StarGap(c, side);
                // Runs on while the gap stays the same, and the outer loop goes on from there.
                // Side 4 gives the runs 0 to 13, 14 to 15, 16 to 25, 26 to 27 and 28 to 31; a
                // closed run becomes a single strip, as its second Bed is empty.
                for (next = c + 1; next < StarCourses && StarGap(next, side) == gap;) next++;
                Bed(0, gap.From);
                Bed(gap.To, 1);

                void Bed(float from, float to)
                {
                    if (to - from < 0.005f) return;
                    float y = StarY(c), top = StarY(next), r0 = StarRadius(y), r1 = StarRadius(top);
                    Vector2 a = Star(side), b = Star(side + 1);
                    Sector(stone, T, Vector2.Lerp(a, b, from), Vector2.Lerp(a, b, to), y, top, r0 - 0.012f, r1 - 0.012f, r0 - 0.09f, r1 - 0.09f, Mortar);
                }
            }
    }

    /// <summary>What one sees through the tower's openings: darkness behind loopholes, a dim room behind door and lookout.</summary>
    static void StarShadows(HouseParts p, Matrix4x4 T)
    {
        for (var side = 1; side < 15; side++)
            for (var c = 14; c < StarCourses - 1; c++)
            {
                // Lets only loopholes through: a closed side has From = 1, and the battlements and
                // the front openings touch 0 or 1.
                if (StarGap(c, side) is not (> 0 and < 1, < 1) gap) continue;
                float y = StarY(c), top = StarY(c + 1), r0 = StarRadius(y) - 0.08f, r1 = StarRadius(top) - 0.08f;
                Vector2 a = Star(side), b = Star(side + 1);
                // The dark plate straddles the back of the mortar at -0.09 and is larger than the
                // hole on all sides, so a slanting view does not look past its edge.
                Sector(p.timber, T, Vector2.Lerp(a, b, gap.From - 0.1f), Vector2.Lerp(a, b, gap.To + 0.1f), y - 0.02f, top + 0.02f, r0, r1, r0 - 0.015f, r1 - 0.015f, TrimBlack);
            }
        // The glow needs a kit; without one the loopholes are already dark and only the two rooms
        // stay unlit.
        if (p.kit is not { } kit) return;
        foreach (var (first, end) in (ReadOnlySpan<(int, int)>)[(7, 12), (18, 22)])
        {
            // The pairs name StarGap's door and lookout courses with an end that is not included,
            // so (7, 12) means 7 to 11. The rim is passed through T here, as Glow gets no frame.
            float y = StarY(first) - 0.05f, top = StarY(end) + 0.05f, half = 0.5f * StarRadius(top), z = 0.4f * StarRadius(top);
            Span<Vector3> rim = [T.Point(new(-half, y, z)), T.Point(new(half, y, z)), T.Point(new(half, top, z)), T.Point(new(-half, top, z))];
            Glow(kit.glow, T.Point(new(0, Maths.Lerp(y, top, 0.62f), z)), rim, T.Vector(Vector3.UnitZ), 0.3f);
        }
    }

    /// <summary>The low house beside the tower, open to its front.</summary>
    static void StarSideHouse(HouseParts p, Matrix4x4 F)
    {
        const float X = 1.015f, Z = -0.46f, Floor = 0.5f, Age = 0.55f;
        DockStone(p, F, X, Z, 1.12f, 1.33f, StarFoot, Floor, 4);
        foreach (var side in BothSides)
        {
            // A wall with a window
            var x = X + 0.493f * side;
            // Sill wall, two piers and the wall above leave the window free: the piers stand from
            // 0.84 to 1.116 and end 0.12 from the middle. The heights add up to 1.38, the same as
            // the walls in front and behind, so the roof lies level.
            Wall(x, Z, 0.137f, 1.33f, Floor, 0.34f, 0.02f, EarthOchre);
            foreach (var pier in BothSides) Wall(x, Z + 0.392f * pier, 0.137f, 0.545f, 0.84f, 0.276f, 0.02f, EarthOchre);
            Wall(x, Z, 0.137f, 1.33f, 1.116f, 0.264f, 0.02f, EarthOchre);
            p.timber.Box(F, x, 1.128f, Z, 0.164f, 0.047f, 0.333f, TimberDark);
            p.stone.Box(F, x, 0.842f, Z, 0.18f, 0.03f, 0.32f, StoneLight);
        }
        Wall(X, -1.045f, 0.874f, 0.16f, Floor, 0.88f, 0.05f, EarthOchre);
        foreach (var side in BothSides) Wall(X + 0.306f * side, 0.119f, 0.275f, 0.169f, Floor, 0.88f, 0.04f, WhiteWall);
        p.timber.Box(F, X, 1.305f, 0.119f, 0.53f, 0.15f, 0.19f, TimberDark);
        CourtCanopy(p, F, X, Z, 1.23f, 1.47f, 1.379f, true);
        AddStoneStaircase(p, F, new(X, Floor, 0.204f), 0.46f, 0.355f, 0.44f, 4, 0.115f);

        void Wall(float x, float z, float w, float d, float foot, float high, float taper, Color c) => Block(p, F, x, z, w, d, foot, high, taper, c, Age, false);
    }

    /// <summary>Rungs between two rails, from the middle of its foot to the middle of its head.</summary>
    public static void TowerLadder(HouseParts p, Matrix4x4 f, Vector3 lower, Vector3 upper, float width, int count)
    {
        var aside = new Vector3(width, 0, 0);
        // Dividing by 2f keeps the half; a whole-number division would put both rails in the
        // middle.
        foreach (var side in BothSides) p.timber.Beam(f, lower + side / 2f * aside, upper + side / 2f * aside, 0.031f, 0.04f, TimberDark);
        // The ends get no rung, so a count of 7 gives six rungs at sevenths of the way. Each
        // reaches 0.54 of the width to both sides and so passes through the rails.
        for (var i = 1; i < count; i++)
        {
            var c = Vector3.Lerp(lower, upper, (float)i / count);
            p.timber.Rod(f, c - 0.54f * aside, c + 0.54f * aside, 0.018f, TimberCedar, Geo.CylClosed);
        }
    }
}
