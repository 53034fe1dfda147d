/*
 * Builds one opera stage from boxes, discs and struts, added to the builders of P by material.
 * StageIn queues Stage with the plan; Stage draws the shared colours and hands T to StageBase,
 * StageBack, StageBeam, OnStage and BeforeStage, which add their own portions. These fit together
 * only through fixed heights: the floor's surface lies at 0.241, the front beam's underside at
 * 0.786, and the roof is set at 0.881. StageBase, StageBack and BeforeStage draw from the same r,
 * so adding or moving a draw shifts the tints of what follows.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>An open-air opera stage on a stone base, its front to +z, with benches before it.</summary>
    public static void Stage(HouseParts P, Matrix4x4 T, Rand r)
    {
        Shown(P, "戏台", T);
        // Stone and lacquer are drawn once and passed down, so that base, steps and banner feet
        // share one tint, and posts, beam and chairs another.
        var stone = Geo.Vary(Stone, r.N(), 0.06f);
        var lacquer = Geo.Vary(RedShutter, r.N(), 0.05f);
        ReadOnlySpan<float> posts = [-0.6f, -0.22f, 0.22f, 0.6f];
        StageBase(P, T, stone, r);
        // The posts start on the planks at 0.241 and, being 0.6 high, end at 0.841, level with the
        // top of the back wall.
        foreach (var x in posts)
        {
            Post(P, T, new Vector3(x, 0.241f, 0.4f), 0.6f, 0.028f, lacquer, true, r);
            Post(P, T, new Vector3(x, 0.241f, -0.36f), 0.6f, 0.026f, lacquer, true, r);
        }
        StageBack(P, T, r);
        StageBeam(P, T, posts, lacquer);
        // The 0.881 clears the upper brackets of StageBeam, which end at 0.874; move one and the
        // other must follow.
        HipRoof(P, T, 1.32f, 0.92f, 0.881f, 0.38f, 0.15f, 0.3f, 0.12f, 1, Geo.Vary(Roof, r.N(), 0.04f), OpenRoof);
        for (var side = -1; side <= 1; side += 2)
        {
            Lantern(P, T, new Vector3(0.6f * side, 0.821f, 0.52f), 0.1f);
            Lantern(P, T, new Vector3(0.1f * side, 0.731f, 0.41f), 0.06f);
        }
        OnStage(P, T, lacquer);
        BeforeStage(P, T, stone, r);
    }

    static void StageBase(HouseParts P, in Matrix4x4 T, Color stone, Rand r)
    {
        P.stone.Box(T * Geo.Mat(0, 0.02f, 0, 1.36f, 0.04f, 0.98f), stone * 0.92f);
        P.stone.Box(T * Geo.Mat(0, 0.11f, 0, 1.3f, 0.22f, 0.92f), stone);
        // Four bays of 0.325 fill the front of 1.3, with x at −0.4875, −0.1625, 0.1625 and 0.4875.
        // Panel, gold frame and disc lie at z 0.464, 0.466 and 0.47, each farther out than the
        // last, so that none sinks into the base, whose face is at 0.46.
        for (var k = 0; k < 4; k++)
        {
            const float y = 0.1144f;
            var x = (k + 0.5f) * 0.325f - 0.65f;
            P.paint.Box(T * Geo.Mat(x, y, 0.464f, 0.265f, 0.1232f, 0.006f), Geo.Vary(ScreenRed, r.N(), 0.06f));
            for (var side = -1; side <= 1; side += 2)
            {
                P.paint.Box(T * Geo.Mat(x, y + 0.0616f * side, 0.466f, 0.275f, 0.006f, 0.006f), Gold);
                P.paint.Box(T * Geo.Mat(x + 0.1375f * side, y, 0.466f, 0.006f, 0.1292f, 0.006f), Gold);
            }
            FacingDisc(P, T, new Vector3(x, y, 0.47f), 0.032f, Gold);
        }

        // Floor boards, and steps at both ends
        P.timber.Box(T * Geo.Mat(0, 0.228f, 0, 1.32f, 0.016f, 0.94f), Lintel);
        // Fourteen planks have a pitch of 1.3 / 14 = 0.0929 but a width of 0.0889, and the dark
        // floor shows through the gaps of 0.004. Their top, 0.238 + 0.003, is the 0.241 on which
        // posts, wall, table and chairs stand.
        for (var k = 0; k < 14; k++)
            P.timber.Box(T * Geo.Mat((k + 0.5f) * 1.3f / 14 - 0.65f, 0.238f, 0, 0.0888571f, 0.006f, 0.9f), Geo.Vary(PlankLight, r.N(), 0.12f));
        for (var side = -1; side <= 1; side += 2)
            for (var k = 0; k < 4; k++)
            {
                // Heights fall outwards, 0.22, 0.165, 0.11, 0.055, the highest level with the top
                // of the stone base. Half the height as centre keeps each step's foot at 0.
                var height = (4 - k) * 0.055f;
                P.stone.Box(T * Geo.Mat(side * (0.7f + 0.06f * k), height / 2, -0.3f, 0.06f, height, 0.22f), stone);
            }
    }

    /// <summary>The back wall with its red screen, the medallion, and the two doors for coming and going.</summary>
    static void StageBack(HouseParts P, in Matrix4x4 T, Rand r)
    {
        P.plaster.Box(T * Geo.Mat(0, 0.541f, -0.37f, 1.2f, 0.6f, 0.03f), Wall);
        P.paint.Box(T * Geo.Mat(0, 0.561f, -0.352f, 0.74f, 0.52f, 0.006f), Geo.Vary(ScreenRed, r.N(), 0.05f));
        // Four discs, each smaller and 0.002 farther forward than the one before, leave rings of
        // gold and red; with equal depths their faces would coincide and flicker.
        FacingDisc(P, T, new Vector3(0, 0.577f, -0.346f), 0.19f, Gold);
        FacingDisc(P, T, new Vector3(0, 0.577f, -0.344f), 0.17f, Geo.Vary(ScreenRed, r.N(), 0.05f) * 1.15f);
        FacingDisc(P, T, new Vector3(0, 0.577f, -0.342f), 0.11f, Gold * 0.9f);
        FacingDisc(P, T, new Vector3(0, 0.577f, -0.34f), 0.095f, Geo.Vary(ScreenRed, r.N(), 0.05f));
        for (var k = 0; k < 8; k++)
        {
            // Eight studs, 45 degrees apart, in the red ring between radius 0.11 and 0.17: at 0.14
            // ± 0.022 they stay clear of the gold on both sides.
            var (sin, cos) = MathF.SinCos(k * MathF.PI / 4);
            FacingDisc(P, T, new Vector3(0.14f * cos, 0.577f + 0.14f * sin, -0.339f), 0.022f, Gold);
        }
        for (var side = -1; side <= 1; side += 2)
        {
            var x = 0.47f * side;
            // The dark opening reaches the floor at 0.241, while the cloth before it ends at 0.261
            // and is narrower, so a dark edge remains below and beside it.
            P.paint.Box(T * Geo.Mat(x, 0.411f, -0.35f, 0.13f, 0.34f, 0.008f), Doorway);
            P.paint.Box(T * Geo.Mat(x, 0.421f, -0.344f, 0.12f, 0.32f, 0.004f), side < 0 ? StageRed : Indigo);
            P.timber.Box(T * Geo.Mat(x, 0.591f, -0.342f, 0.15f, 0.014f, 0.012f), Lintel);
        }
    }

    /// <summary>The beam over the front with its fretwork, brackets and name board.</summary>
    static void StageBeam(HouseParts P, in Matrix4x4 T, ReadOnlySpan<float> posts, Color lacquer)
    {
        P.timber.Box(T * Geo.Mat(0, 0.811f, 0.4f, 1.28f, 0.05f, 0.05f), lacquer);
        P.paint.Box(T * Geo.Mat(0, 0.811f, 0.426f, 1.26f, 0.012f, 0.004f), Gold);
        for (var bay = 0; bay < 3; bay++)
        {
            // Reads posts[bay + 1], so posts needs at least four values in rising order. The 0.03
            // taken off at each end keeps the fretwork out of the posts, whose radius is 0.028.
            float left = posts[bay] + 0.03f, right = posts[bay + 1] - 0.03f, width = right - left;
            P.timber.Box(T * Geo.Mat((left + right) / 2, 0.741f, 0.4f, width, 0.006f, 0.01f), lacquer);
            // The middle bay is 0.38 wide, and 0.38 / 0.022 = 17.3 gives 17 pendants.
            var pendants = Maths.Round(width / 0.022f);
            for (var m = 0; m < pendants; m++)
            {
                var u = (m + 0.5f) / pendants;
                // Over one bay the sine passes through three half waves, so lengths swing between
                // 0.035 and 0.055 in three scallops. The tops stay at 0.786, under the beam.
                var height = 0.035f + 0.02f * MathF.Abs(MathF.Sin(3 * MathF.PI * u));
                P.timber.Add(Plate, T * Geo.Mat(left + width * u, 0.786f - height / 2, 0.4f, 0.004f, height, 0.006f), lacquer * 0.8f, boxUV: true);
            }
            Strut(P, T, new Vector3(left, 0.671f, 0.4f), new Vector3(left + 0.09f, 0.781f, 0.4f), 0.008f, lacquer);
            Strut(P, T, new Vector3(right, 0.671f, 0.4f), new Vector3(right - 0.09f, 0.781f, 0.4f), 0.008f, lacquer);
        }
        for (var k = 0; k < 15; k++)
        {
            // Fifteen brackets have fourteen gaps, hence the 14: x runs from −0.61 to 0.61 with
            // both ends included.
            var x = 1.22f * k / 14 - 0.61f;
            P.timber.Box(T * Geo.Mat(x, 0.849f, 0.4f, 0.03f, 0.016f, 0.04f), Lintel);
            P.timber.Box(T * Geo.Mat(x, 0.867f, 0.41f, 0.05f, 0.014f, 0.05f), lacquer * 0.85f);
        }

        // The board hangs just before the beam's gold strip. Its frame and two gold signs reach
        // farther forward than its face at 0.446, or they would vanish in it.
        P.paint.Box(T * Geo.Mat(0, 0.806f, 0.44f, 0.24f, 0.075f, 0.012f), RoofDark);
        for (var side = -1; side <= 1; side += 2)
        {
            P.paint.Box(T * Geo.Mat(0, 0.806f + 0.0375f * side, 0.444f, 0.254f, 0.01f, 0.014f), Gold);
            P.paint.Box(T * Geo.Mat(0.12f * side, 0.806f, 0.444f, 0.01f, 0.075f, 0.014f), Gold);
            P.paint.Box(T * Geo.Mat(0.045f * side, 0.806f, 0.448f, 0.04f, 0.045f, 0.003f), Gold);
        }
    }

    /// <summary>A table with its cloth, two chairs and a drum.</summary>
    static void OnStage(HouseParts P, in Matrix4x4 T, Color lacquer)
    {
        P.paint.Box(T * Geo.Mat(0, 0.301f, -0.06f, 0.2f, 0.12f, 0.1f), StageRed);
        P.paint.Box(T * Geo.Mat(0, 0.311f, -0.009f, 0.18f, 0.06f, 0.004f), Gold * 0.9f);
        for (var side = -1; side <= 1; side += 2)
        {
            var x = 0.16f * side;
            P.timber.Box(T * Geo.Mat(x, 0.281f, -0.08f, 0.06f, 0.008f, 0.06f), lacquer);
            P.timber.Box(T * Geo.Mat(x, 0.321f, -0.11f, 0.06f, 0.08f, 0.008f), lacquer);
            // The remainder of leg picks left or right and the whole division picks back or front:
            // leg 3 stands at x + 0.025, z −0.055.
            for (var leg = 0; leg < 4; leg++)
                P.timber.Add(Plate, T * Geo.Mat(x + (leg % 2 - 0.5f) * 0.05f, 0.261f, (leg / 2 - 0.5f) * 0.05f - 0.08f, 0.006f, 0.04f, 0.006f), lacquer, boxUV: true);
        }

        // D is the drum's own frame, 0.1 above the floor, so the stand's legs, which reach 0.1
        // down, end on the planks.
        var D = T * Matrix4x4.Translate(new Vector3(-0.48f, 0.341f, 0.12f));
        for (var side = -1; side <= 1; side += 2)
            P.timber.Box(D * Geo.Mat(0.035f * side, -0.05f, 0, 0.008f, 0.1f, 0.008f, 0, 0, 0.25f * side), Lintel);
        P.paint.Add(Geo.Cyl16, D * Geo.Mat(0, 0.015f, 0, 0.05f, 0.05f, 0.05f, 0, MathF.PI / 2), StageRed);
        // Slightly narrower but 0.004 longer than the red shell, this closed cylinder shows at
        // both ends as the drum's skins.
        P.paint.Add(Geo.Cyl16Closed, D * Geo.Mat(0, 0.015f, 0, 0.046f, 0.054f, 0.046f, 0, MathF.PI / 2), TemplePaper);
    }

    /// <summary>Two banner poles and three rows of benches.</summary>
    static void BeforeStage(HouseParts P, in Matrix4x4 T, Color stone, Rand r)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            // The pole stands at 0.91, the cloth at 0.84, so both banners hang inwards from their
            // poles.
            var (x, cloth) = (0.91f * side, side < 0 ? Red : BannerYellow);
            P.stone.Box(T * Geo.Mat(x, 0.04f, 0.68f, 0.08f, 0.08f, 0.08f), stone);
            P.timber.Add(Geo.Cyl10Closed, T * Geo.Mat(x, 0.6f, 0.68f, 0.012f, 1.2f, 0.012f), Lintel);
            P.timber.Box(T * Geo.Mat(0.85f * side, 1.12f, 0.68f, 0.13f, 0.008f, 0.008f), Lintel);
            P.paint.Box(T * Geo.Mat(0.84f * side, 0.92f, 0.68f, 0.1f, 0.38f, 0.004f), cloth);
            // The cloth ends at 0.73; these four strips continue it to 0.70 as a toothed hem.
            for (var k = 0; k < 4; k++) P.paint.Box(T * Geo.Mat(0.84f * side - 0.04f + 0.027f * k, 0.715f, 0.68f, 0.022f, 0.03f, 0.004f), cloth * 0.85f);
            P.paint.Box(T * Geo.Mat(0.84f * side, 1.105f, 0.68f, 0.11f, 0.012f, 0.006f), Gold);
        }
        for (var row = 0; row < 3; row++)
            for (var side = -1; side <= 1; side += 2)
            {
                // Benches 0.42 long, centred at ±0.32, leave an aisle 0.22 wide in the middle. The
                // last row lies at z 1.21, which is why StageIn also marks the spot one cell ahead
                // as occupied.
                var (x, z) = (0.32f * side, 0.81f + 0.2f * row);
                P.timber.Box(T * Geo.Mat(x, 0.05f, z, 0.42f, 0.012f, 0.05f), Geo.Vary(PlankLight, r.N(), 0.1f));
                for (var leg = -1; leg <= 1; leg += 2) P.timber.Box(T * Geo.Mat(x + 0.18f * leg, 0.024f, z, 0.012f, 0.048f, 0.04f), Lintel);
            }
    }

    /// <summary>A flat disc that faces +z.</summary>
    static void FacingDisc(HouseParts P, in Matrix4x4 T, Vector3 at, float radius, Color c) =>
        P.paint.Add(radius > 0.05f ? Medallion : Geo.Cyl10Closed, T * Geo.Mat(at.X, at.Y, at.Z, radius, 0.004f, radius, 0, MathF.PI / 2), c);
}
