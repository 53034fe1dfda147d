namespace Reedhaven;

// The roofs of houses built by hand. Every one is tiled like those of the town.
public static partial class Houses
{
    /// <summary>How far hips and pyramids reach beyond the walls.</summary>
    const float LabOver = 0.17f;

    /// <summary>Gable, hips or pyramid over the body of a house, in the same frame.</summary>
    public static void LabRoof(HouseParts P, LabHouseSpec h)
    {
        var r = LabSheet(h).Slot("roof");
        var style = LabRoofStyle(h);
        float lift = CornerLift(h), rise = LabRise(h), eave = h.H - 0.02f;
        var T = Matrix4x4.Identity;
        if (h.Gabled)
        {
            RoofEnds left = LabEnd(h, h.joinLeft), right = LabEnd(h, h.joinRight);
            GableRoof(P, T, h.Lf, h.Wf, h.H, r, left, right, left.kind == End.Gable || right.kind == End.Gable, rise, style);
            if (!h.Pavilion) LabDormers(P, h, rise, style, r);
        }
        else if (h.Polygon) PolyRoof(P, T, h.poly, h.Circum, eave, rise, LabOver, lift, 1, Geo.Vary(Roof, r.N(), 0.04f), style);
        else HipRoof(P, T, h.Lf, h.Wf, eave, rise, LabOver, RidgeHalf(h), lift, 1, Geo.Vary(Roof, r.N(), 0.04f), style);
        if (h.Polygon || h.ridge < 0.06f) Finial(P, T, new Vector3(0, eave + rise, 0), 0.2f);

        Recolour(P.roof, Roof, h.roofTint);
        Recolour(P.roofField, Roof, h.roofTint);
        Recolour(P.eaves, Roof, h.roofTint);
        Recolour(P.plaster, Wall, h.wallTint);
    }

    static float LabRise(LabHouseSpec h) => MathF.Max(h.rise, 0.08f);
    static float RidgeHalf(LabHouseSpec h) => MathF.Max(0, h.ridge * (h.Lf / 2 - 0.38f * h.Wf)) + 0.01f;
    static float CornerLift(LabHouseSpec h) => h.poly >= RoundFrom ? 0 : h.Sweep switch { 0 => 0.07f, 1 => 0.13f, _ => 0.2f };

    /// <summary>The player's choices, and chance where there are none.</summary>
    public static RoofStyle LabRoofStyle(LabHouseSpec h)
    {
        var r = LabSheet(h).Slot("roofStyle");
        var ridge = r.N();
        var st = new RoofStyle { steps = 3, tiles = h.tiles, open = h.Pavilion };
        (st.ridge, st.rolled) = h.ridgeStyle switch
        {
            3 => (0, true),
            >= 0 => (h.ridgeStyle, false),
            _ => ridge switch { < 0.4f => (0, false), < 0.7f => (2, false), < 0.9f => (1, false), _ => (0, true) },
        };
        if (!st.rolled) st.flower = r.N() < 0.3f;
        var n = r.N();
        (st.curve, st.eave) = h.Sweep switch
        {
            0 => (1.05f + 0.08f * n, 0),
            1 => (1.2f + 0.15f * n, 0.02f + 0.02f * n),
            _ => (1.5f + 0.1f * n, 0.05f + 0.02f * n),
        };
        return st;
    }

    /// <summary>One end of a gable roof. Where another house stands against it, a wall closes it.</summary>
    static RoofEnds LabEnd(LabHouseSpec h, bool joined)
    {
        var chosen = h.Pavilion ? End.Gable : h.ends switch { 1 => End.Mahou, 2 => End.Guanyin, _ => End.Gable };
        if (joined) return new RoofEnds(-0.01f, chosen == End.Guanyin ? End.Guanyin : End.Mahou);
        return new RoofEnds(chosen == End.Gable ? 0.13f : -0.01f, chosen);
    }

    /// <summary>Small gabled windows on the front slope.</summary>
    static void LabDormers(HouseParts P, LabHouseSpec h, float rise, in RoofStyle style, Rand r)
    {
        var half = h.Wf / 2 + 0.19f + style.eave;
        var fz = h.Wf / 2 - 0.1f;
        var foot = h.H + rise * MathF.Pow(1 - MathF.Min(MathF.Abs(fz) / half, 1), style.curve);
        var wide = MathF.Min(h.Lf / (h.dormers + 1.4f), 0.32f);
        var end = new RoofEnds(0.05f, End.Gable);
        for (var i = 1; i <= h.dormers; i++)
        {
            var x = h.Lf * i / (h.dormers + 1) - h.Lf / 2;
            P.plaster.Box(Geo.Mat(x, foot + 0.07f, fz - 0.17f, wide, 0.26f, 0.34f), Geo.Vary(Wall, r.N(), 0.03f));
            P.kit.Put(KitPart.Window, Matrix4x4.Identity, new Vector3(x, foot + 0.015f, fz + 0.012f), 0, new Vector3(MathF.Min(0.7f * wide / 1.6f, 0.08f)));
            P.timber.Box(Geo.Mat(x, foot + 0.006f, fz + 0.018f, 0.8f * wide, 0.014f, 0.036f), Lintel);
            GableRoof(P, Geo.Frame(x, 0, fz - 0.15f, MathF.PI / 2), 0.38f, wide, foot + 0.2f, r, end, end, false, 0.42f * wide,
                style with { eave = 0, ridge = 0, flower = false, rolled = false });
        }
    }

    /// <summary>The underside of the roof above a point before a side, if the roof reaches so far.</summary>
    /// <param name="before">How far the point lies before the wall.</param>
    static float? Soffit(LabHouseSpec h, int side, float x, float before)
    {
        const float thick = 0.05f;
        if (!h.roof) return null;
        var rise = LabRise(h);
        if (!h.Gabled)
        {
            // Slopes on all sides
            var (wall, ridge) = h.Polygon ? (h.Apothem, 0) : (h.HalfDepth(side), side < 2 ? 0 : RidgeHalf(h));
            var over = h.Polygon ? (h.Circum + LabOver) * h.Apothem / h.Circum - wall : LabOver;
            var t = Maths.Clamp01((over - before) / (wall + over - ridge));
            return h.H - 0.02f + rise * MathF.Pow(t, 2.2f) - thick;
        }
        var style = LabRoofStyle(h);
        var half = h.Wf / 2 + 0.19f + style.eave;
        if (side < 2) return h.H + SlopeHeight((h.Wf / 2 + before) / half, rise, style) - thick;
        var end = LabEnd(h, side == 2 ? h.joinRight : h.joinLeft);
        return end.over > before ? h.H + SlopeHeight(MathF.Abs(x) / half, rise, style) - thick : null;
    }
}
