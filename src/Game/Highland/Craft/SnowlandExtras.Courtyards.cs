/*
 * Builds masts with banners or pennants, a smoking stove, snowy flat roofs and sloping tiled
 * eaves, by adding coloured boxes and meshes to the builders in HouseParts. A method places its
 * pieces in a local frame made from the matrix it is given, or in the frame of the wall it covers,
 * and returns nothing. Both kinds of mast begin with the shared Mast helper and then hang their
 * own cloth from the top down. Many offsets are fixed numbers that make neighbouring pieces touch
 * or overlap, so a change to one piece means checking those next to it.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// What stands in the courts and on the roofs of palaces and temples
public static partial class SnowlandExtras
{
    /// <summary>A mast with a brocade banner in five tiers.</summary>
    public static void AddBrocadeBannerMast(HouseParts P, Matrix4x4 F, Vector3 basePos, float height)
    {
        var B = F * Matrix4x4.Translate(basePos);
        Mast(P, B, height, 0.017f, 0.11f, TimberRed);
        P.roof.Add(ParasolMesh, B * Geo.Mat(0, height - 0.02f, 0, 0.085f, 0.045f, 0.085f), GoldTrim);
        P.roof.Add(TreasureVaseMesh, B * Geo.Mat(0, height + 0.02f, 0, 0.032f, 0.088f, 0.032f), GoldTrim);

        // The tiers hang down from here, 0.115 apart and 0.095 high, which leaves 0.02 between
        // them. The streamers below end at top - 0.55, so a mast lower than about 0.69 would push
        // them through its base.
        var top = height - 0.14f;
        ReadOnlySpan<Color> brocade = [CrimsonDeep, GoldTrim, LapisDeep, WhiteWall, Turquoise];
        for (var i = 0; i < brocade.Length; i++)
        {
            float y = top - 0.115f * i, wide = 0.056f - 0.004f * i;
            P.paint.Add(Geo.Cyl16Closed, B * Geo.Mat(0, y, 0, wide, 0.095f, wide), brocade[i]);
            P.roof.Add(Geo.Cyl16Closed, B * Geo.Mat(0, y + 0.048f, 0, wide + 0.006f, 0.014f, wide + 0.006f), GoldTrim);
        }
        foreach (var side in BothSides) P.paint.Box(B * Geo.Mat(0.062f * side, top - 0.28f, 0, 0.014f, 0.54f, 0.008f), side < 0 ? WhiteWall : GoldTrim);
    }

    /// <summary>A mast with five pennants.</summary>
    public static void AddTarchenMast(HouseParts P, Matrix4x4 F, Vector3 basePos, float height, Noise.Rng r)
    {
        var B = F * Matrix4x4.Translate(basePos);
        Mast(P, B, height, 0.015f, 0.095f, TimberDark);
        P.roof.Add(TreasureVaseMesh, B * Geo.Mat(0, height, 0, 0.028f, 0.072f, 0.028f), GoldTrim);
        // A new draw shifts the colour of each pennant, so colours can repeat: for i = 3 a draw of
        // 0.5 gives (3 + 2) % 5 = 0. The remainder keeps the index from 0 to 4.
        for (var i = 0; i < 5; i++)
            SnowCraftVertices.Pennant(P.paint, B, new(0, height - 0.062f - 0.054f * i, 0), 0.098f, 0.036f, FlagCols[(i + (int)(5 * r.Next())) % 5]);
    }

    /// <summary>A pole on a stone foot with a white block around it.</summary>
    static void Mast(HouseParts P, in Matrix4x4 B, float height, float thick, float foot, Color wood)
    {
        // The wider foot of the banner mast (0.11) gets 0.14, that of the pennant mast (0.095)
        // gets 0.11. The white block sits relative to this height, while the pole runs from the
        // base itself up to the full height, through foot and block.
        var high = foot > 0.1f ? 0.14f : 0.11f;
        P.stone.Add(ColumnBaseMesh, B * Geo.Mat(0, 0, 0, foot, high, foot), StoneLight);
        P.plaster.Box(B * Geo.Mat(0, high + 0.02f, 0, foot, 0.06f, foot), WhiteWall);
        P.timber.Add(Geo.Cyl16, B * Geo.Mat(0, height / 2, 0, thick, height, thick), wood);
    }

    /// <summary>A white stove in which juniper smoulders.</summary>
    public static void AddCourtyardSangStove(HouseParts P, Matrix4x4 F, Vector3 pos, float s)
    {
        // The scale is in the frame, so the numbers below are in units of the stove and fit
        // together at any s. The body ends at 0.46 inside the band around it, and the chimney
        // stands from 0.49 to 0.67.
        var S = F * Geo.Mat(pos.X, pos.Y, pos.Z, s, s, s);
        P.stone.Box(S * Geo.Mat(0, 0.05f, 0, 0.42f, 0.1f, 0.42f), StoneLight);
        AddBatteredBox(P.plaster, S, new(0, 0.28f, 0), new(0.34f, 0.36f, 0.34f), 0.18f, WhiteWall);
        P.plaster.Box(S * Geo.Mat(0, 0.47f, 0, 0.31f, 0.045f, 0.31f), Bianma);

        // Fire
        P.stone.Box(S * Geo.Mat(0, 0.26f, 0.16f, 0.14f, 0.15f, 0.02f), TrimBlack);
        // The glow reaches z = 0.179, in front of the dark opening that ends at 0.17, so it isn't
        // hidden. Without a kit only this box is left out.
        P.kit?.glow.Box(S * Geo.Mat(0, 0.25f, 0.172f, 0.095f, 0.105f, 0.014f), Geo.Hex("#ff9638"), -1);

        // Chimney
        AddBatteredBox(P.plaster, S, new(0, 0.58f, 0), new(0.2f, 0.18f, 0.2f), 0.22f, WhiteWall);
        P.roof.Add(ParasolMesh, S * Geo.Mat(0, 0.67f, 0, 0.14f, 0.06f, 0.14f), BurnishedGold);
        P.roof.Add(TreasureVaseMesh, S * Geo.Mat(0, 0.72f, 0, 0.036f, 0.09f, 0.036f), GoldTrim);
        // The vent is passed on in the space that F maps into, not in the stove's own. It lies
        // just behind the chimney, on the side away from the fire.
        P.SangVent(S.Point(new(0, 0.699f, -0.109f)));
    }

    /// <summary>A flat roof under snow on a block, with gilt banners at its corners.</summary>
    public static void FlatRoof(HouseParts P, WallSkin s, float age, Noise.Rng r, bool finials)
    {
        // The wall leans inwards, so the roof is measured at its top: a width of 4 with a taper of
        // 0.1 gives 3.6. Slab and snow reach 0.025 beyond that on every side.
        float w = s.w * (1 - s.taper), d = s.d * (1 - s.taper);
        P.plaster.Box(s.F * Geo.Mat(s.cx, s.Top + 0.03f, s.cz, w + 0.05f, 0.06f, d + 0.05f), Aged(RoofEarth, age));
        SnowBed(P.plaster, s.F, new(s.cx, s.Top + 0.06f, s.cz), w + 0.05f, d + 0.05f, 0.05f);
        if (!finials) return;
        foreach (var i in BothSides)
            foreach (var k in BothSides)
                AddRoofFinial(P, s.F, new(s.cx + i * (w / 2 - 0.05f), s.Top + 0.05f, s.cz + k * (d / 2 - 0.05f)), true, r);
    }

    /// <summary>A sloping roof of tiles around a rectangle.</summary>
    /// <param name="proj">How far it reaches out.</param>
    public static void AddPitchedEaveSkirt(
        HouseParts P, Matrix4x4 F, float cx, float cz, float yBase, float w, float d, float proj, float rise, Color tileCol, bool cornerBells)
    {
        var S = F * Matrix4x4.Translate(new(cx, yBase, cz));
        // Half sizes at the eave and at the wall. The inner edge goes 0.01 into the wall so that
        // no gap shows. With w = 4 and proj = 0.5 the tiles run from x = 2.5 in to 1.99.
        Vector2 eave = new(w / 2 + proj, d / 2 + proj), wall = new(w / 2 - 0.01f, d / 2 - 0.01f);
        ReadOnlySpan<Vector2> corners = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)];
        for (var i = 0; i < 4; i++)
        {
            // The middle of two neighbouring corners is the outward direction of that side: (-1,
            // -1) and (1, -1) give (0, -1). These values are exact, so the test for zero below
            // reliably picks the sides that run along x.
            Vector2 a = corners[i], b = corners[(i + 1) % 4], out_ = (a + b) / 2;
            OpeningQuad(P.roofField, S, tileCol, At(a * eave, 0), At(b * eave, 0), At(b * wall, rise), At(a * wall, rise), new(out_.X, 1, out_.Y));

            var middle = out_ * eave;
            var size = out_.X == 0 ? new Vector3(2 * eave.X + 0.01f, 0.018f, 0.015f) : new Vector3(0.015f, 0.018f, 2 * eave.Y + 0.01f);
            P.roof.Box(S * Geo.Mat(middle.X, -0.0072f, middle.Y, size.X, size.Y, size.Z), BronzeDark);

            // Only corner a gets a hip rod and a bell, since b is the next side's a; each corner
            // is thus served once. The rod is lengthened by 0.006 at both ends and raised above
            // the tiles.
            Vector3 foot = At(a * eave, 0), head = At(a * wall, rise), over = 0.006f * Maths.Normalise(head - foot), up = new(0, 0.008f, 0);
            P.roof.Rod(S, foot - over + up, head + over + up, 0.01f, BronzeDark);
            if (cornerBells) P.roof.Add(BellMesh, S * Geo.Mat(foot.X, -0.042f, foot.Z, 0.016f, 0.032f, 0.016f), GoldTrim);
        }

        static Vector3 At(Vector2 p, float y) => new(p.X, y, p.Y);
    }
}
