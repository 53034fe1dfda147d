/*
 * Builds three white stupas on a raised stone podium, a large one in the middle and a smaller one
 * to either side. BuildStupaGrove lays the podium, calls GreatStupa three times with matrices that
 * carry place and scale, then sets the altar, plants, mast and flags around them. GreatStupa
 * stacks its parts upward by fixed heights and ends with four AddMiniChorten calls at its corners.
 * The geometry goes into the builders of the HouseParts passed in. The random source r is handed
 * along in call order, so moving a call that draws from it can change what comes after.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Three white stupas on a carved podium
public static partial class SnowlandExtras
{
    static void BuildStupaGrove(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        // Lies 0.005 below the top of the cap slab (0.24 + 0.025 = 0.265), so what stands on it
        // sinks in slightly and shows no gap.
        const float Top = 0.26f;

        // Podium with its reliefs and stair
        Footing(P, F, 0, 0.29f, 3.7f, 3.23f, -0.4f, r);
        P.stone.Box(F, 0, -0.24f, 0, 3.7f, 0.92f, 2.65f, TibetanHouses.PlinthStone);
        AddCornerQuoins(P.stone, F, 0, 0, -0.4f, 0.62f, 3.7f, 2.65f, 0);
        P.stone.Box(F, 0, 0.24f, 0, 3.62f, 0.05f, 2.58f, StoneLight);
        // The inner ends lie at 1.1 - 0.56 = 0.54 from the middle, clear of the stair's half width
        // of 0.46.
        foreach (var side in BothSides) AddPodiumReliefPanels(P, F, 1.1f * side, 0.11f, 1.32f, 1.12f, 0.17f, 2, 1);
        AddStoneStaircase(P, F, new(0, Top, 1.32f), 0.92f, 0.36f, 0.54f, 5, -0.48f);

        GreatStupa(P, F * Geo.Mat(0, Top, -0.22f, 1.08f, 1.08f, 1.08f), r);
        foreach (var side in BothSides) GreatStupa(P, F * Geo.Mat(1.24f * side, Top, -0.1f, 0.76f, 0.76f, 0.76f), r);

        // What stands before them, and flags from tip to tip
        AddButterLampAltar(P, F, new(0, Top, 0.68f), 0.78f);
        PlantSacredCypress(P, F, new(-1.54f, Top, 0.74f), 1.35f, 0.078f, r);
        AddBrocadeBannerMast(P, F, new(1.56f, Top, 0.78f), 2.15f);
        // The ends are worked out by hand from the matrices above: (1.74 - 0.26) / 0.76 and (2.34
        // - 0.26) / 1.08 both give about 1.93 to 1.95 in a stupa's own units, near its topmost
        // rings. Change a scale or a place and these must follow.
        foreach (var side in BothSides) AddSmoothPrayerFlags(P.paint, F, new(1.24f * side, 1.74f, -0.1f), new(0, 2.34f, -0.22f), 0.12f, 0.9f);
        PottedFlowers(P, F, new(0.69f, Top, 0.77f), r, 1.15f);
    }

    /// <summary>A stupa whose crown looks to all four sides, with a small one at each corner.</summary>
    static void GreatStupa(HouseParts P, Matrix4x4 S, Noise.Rng r)
    {
        // Stone tiers, a painted base and four white steps
        for (var i = 0; i < 3; i++)
        {
            var wide = 1.06f - 0.1f * i;
            AddStoneCourses(P.stone, S, 0, 0.12f * i, 0, wide, wide, 0.12f, 0.02f, i == 1 ? StoneLight : TibetanHouses.PlinthStone, r, 0.06f);
        }
        AddBatteredBox(P.plaster, S, new(0, 0.46f, 0), new(0.84f, 0.2f, 0.84f), 0.07f, WhiteWall);
        P.paint.Box(S, 0, 0.46f, 0, 0.86f, 0.045f, 0.86f, CrimsonDeep);
        P.plaster.Box(S, 0, 0.585f, 0, 0.82f, 0.05f, 0.82f, Bianma);
        P.roof.Box(S, 0, 0.612f, 0, 0.84f, 0.012f, 0.84f, BurnishedGold);
        // The centres rise by one step height at a time, so the steps stack without gaps from
        // 0.624 to 0.832.
        for (var k = 0; k < 4; k++) P.plaster.Box(S, 0, 0.65f + 0.052f * k, 0, 0.72f - 0.1f * k, 0.052f, 0.72f - 0.1f * k, WhiteWall);

        // No other call in this method draws on the axis between the steps, which end at 0.832,
        // and the crown, which begins at 1.385.
        StupaNiche(P, S);

        // Crown with its eyes
        P.roof.Box(S, 0, 1.46f, 0, 0.24f, 0.15f, 0.24f, BurnishedGold);
        for (var k = 0; k < 4; k++)
        {
            // One set of offsets serves four sides by quarter turns. The crown's wall lies at
            // 0.12; the front of the blue (0.132) must stay ahead of the white's (0.127) or it
            // would be hidden.
            var face = S * Geo.Frame(0, 0, 0, k * MathF.PI / 2);
            foreach (var eye in BothSides)
            {
                P.plaster.Box(face, 0.052f * eye, 1.47f, 0.122f, 0.068f, 0.03f, 0.01f, Colours.White);
                P.paint.Box(face, 0.052f * eye, 1.47f, 0.128f, 0.026f, 0.022f, 0.008f, LapisDeep);
                P.stone.Box(face, 0.052f * eye, 1.5f, 0.124f, 0.082f, 0.01f, 0.008f, TrimBlack);
            }
            P.paint.Box(face, 0, 1.455f, 0.124f, 0.016f, 0.056f, 0.01f, CrimsonDeep);
        }

        // Thirteen rings, parasol and vase
        for (var i = 0; i < 13; i++)
        {
            // Shrinks from 0.128 to 0.05 at the last ring. It would pass zero at i = 20, so a much
            // longer spire needs a smaller step.
            var radius = 0.128f - 0.0065f * i;
            P.roof.Add(Geo.Cyl16Closed, S * Geo.Mat(0, 1.56f + 0.034f * i, 0, radius, 0.03f, radius), i % 2 == 0 ? GoldTrim : BurnishedGold);
        }
        P.roof.Add(ParasolMesh, S * Geo.Mat(0, 2.02f, 0, 0.2f, 0.06f, 0.2f), GoldTrim);
        P.roof.Add(TreasureVaseMesh, S * Geo.Mat(0, 2.07f, 0, 0.06f, 0.18f, 0.06f), GoldTrim);

        // At scale 0.42 they are about 0.35 high, and they stand at 0.36, level with the top of
        // the third tier.
        foreach (var i in BothSides)
            foreach (var j in BothSides) AddMiniChorten(P, S, new(0.44f * i, 0.36f, 0.44f * j), 0.42f);
    }

    /// <summary>A plain stupa, 0.83 high at scale 1.</summary>
    static void AddMiniChorten(HouseParts P, Matrix4x4 F, Vector3 basePos, float s)
    {
        // Scales about the foot, so the heights below are those at scale 1 and basePos is the
        // point it stands on.
        var M = F * Geo.Mat(basePos.X, basePos.Y, basePos.Z, s, s, s);
        P.stone.Box(M, 0, 0.045f, 0, 0.36f, 0.09f, 0.36f, TibetanHouses.PlinthStone);
        P.plaster.Box(M, 0, 0.105f, 0, 0.32f, 0.03f, 0.32f, WhiteWall);
        AddBatteredBox(P.plaster, M, new(0, 0.19f, 0), new(0.28f, 0.15f, 0.28f), 0.1f, WhiteWall);
        // Two crossed slabs, 0.004 longer than the body is wide, come through in the middle of its
        // four sides and leave the corners white.
        P.paint.Box(M, 0, 0.19f, 0, 0.284f, 0.045f, 0.18f, CrimsonDeep);
        P.paint.Box(M, 0, 0.19f, 0, 0.18f, 0.045f, 0.284f, CrimsonDeep);
        P.plaster.Box(M, 0, 0.27f, 0, 0.26f, 0.026f, 0.26f, Bianma);
        P.plaster.Add(StupaDomeSmooth, M * Geo.Mat(0, 0.28f, 0, 0.122f, 0.2f, 0.122f), WhiteWall);
        P.roof.Box(M, 0, 0.49f, 0, 0.096f, 0.056f, 0.096f, GoldTrim);
        P.roof.Add(SpireSmooth, M * Geo.Mat(0, 0.515f, 0, 0.048f, 0.24f, 0.048f), GoldTrim);
        P.roof.Add(ParasolMesh, M * Geo.Mat(0, 0.735f, 0, 0.068f, 0.036f, 0.068f), GoldTrim);
        P.roof.Add(TreasureVaseMesh, M * Geo.Mat(0, 0.765f, 0, 0.026f, 0.068f, 0.026f), GoldTrim);
    }

    /// <summary>A row of framed panels on a stone wall, each with a gilt medallion or a cross.</summary>
    /// <param name="normalSign">To which side of z they look.</param>
    static void AddPodiumReliefPanels(HouseParts P, Matrix4x4 F, float cx, float yCenter, float zFace, float spanW, float h, int count, float normalSign)
    {
        // Also keeps the division below from meeting a zero.
        if (count < 1) return;
        // The pitch includes a gap of 0.07: a span of 1.12 with two panels gives 0.56 and a width
        // of 0.49.
        float pitch = spanW / count, wide = pitch - 0.07f;
        // Drops the whole row rather than draw slivers: eight panels on 1.12 would be 0.07 wide.
        if (wide < 0.08f) return;
        // Along +z out of the wall
        var W = F * Geo.Frame(cx, yCenter, zFace, normalSign > 0 ? 0 : MathF.PI);
        for (var i = 0; i < count; i++)
        {
            // Centres the row on cx: two panels at a pitch of 0.56 land at -0.28 and 0.28.
            var face = W * Matrix4x4.Translate(new Vector3(pitch * (i + 0.5f - count / 2f), 0, 0));
            // Its front lies at 0.014 and that of the frame at 0.019, which makes the panel look
            // sunk.
            P.stone.Box(face, 0, 0, 0.008f, wide, h, 0.012f, PodiumRecess);
            foreach (var e in BothSides)
            {
                P.stone.Box(face, 0, e * h / 2, 0.012f, wide + 0.016f, 0.014f, 0.014f, StoneLight);
                P.stone.Box(face, e * wide / 2, 0, 0.012f, 0.014f, h + 0.014f, 0.014f, StoneLight);
            }
            // Rows of one or two get medallions alone; from three on, every second panel takes a
            // cross.
            if (count >= 3 && i % 2 == 1)
            {
                P.stone.Box(face, 0, 0, 0.02f, 0.62f * wide, 0.022f, 0.01f, BurnishedGold);
                P.stone.Box(face, 0, 0, 0.02f, 0.022f, 0.62f * h, 0.01f, BurnishedGold);
                continue;
            }
            // The tighter side decides, so the disc stays inside the frame: for 0.49 by 0.17 it is
            // min(0.103, 0.054) = 0.054.
            var radius = MathF.Min(0.21f * wide, 0.32f * h);
            // The disc's axis is y, as its thin second scale shows; the quarter turn points it out
            // of the wall.
            P.roof.Add(DiscMesh, face * Geo.Mat(0, 0, 0.016f, radius, 0.014f, radius, 0, MathF.PI / 2), BurnishedGold);
            P.paint.Add(DiscMesh, face * Geo.Mat(0, 0, 0.026f, 0.44f * radius, 0.008f, 0.44f * radius, 0, MathF.PI / 2), CrimsonDeep);
        }
    }
}
