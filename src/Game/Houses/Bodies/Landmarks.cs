namespace Reedhaven;

public static partial class Houses
{
    /// <summary>How far up its slopes a roof between two storeys goes. It ends rise × 0.42²·² above its foot.</summary>
    const float SkirtRoof = 0.42f;

    /// <summary>A tall tiered building: a restaurant below, storeys with balconies above it, a roof over each. Returns its height.</summary>
    public static float Landmark(HouseParts P, Matrix4x4 T, float Lf, float Wd, Unit u, HouseSpec s, in RoofStyle style)
    {
        var r = s.Slot("lou");
        var H = 1 + u.jitter;
        P.stone.Box(T * Geo.Mat(0, 0.04f, 0.015f, Lf, Plinth, Wd + 0.05f), Geo.Vary(Stone, r.N(), 0.12f));
        // The walls end within the roof, whose eave lies as low as they are high
        const float sunk = 0.04f;
        P.plaster.Box(T * Geo.Mat(0, (H - sunk + Plinth) / 2, 0, Lf, H - sunk - Plinth, Wd), Geo.Vary(Wall, r.N(), 0.03f));

        var f = MakeFacade(Recipe.Restaurant, Math.Max(2, Maths.Round(Lf / BayWidth)), 2, false, s);
        f.timberUpper = f.lit = f.timberGround = true;
        f.band = Band.Veranda;
        f.upperWhole = WholeFront.BayByBay;
        if (f.lattice < 0) f.lattice = (int)(8 * r.N()) % 8;
        f.roof = style with { lean = true };
        BuildFacade(P, T, f, Lf, Wd / 2, H, 2, s.Slot("front/detail"), null);

        var glaze = s.Pick("lou/glaze", s.Slot("lou/glaze").N() switch { < 0.6f => 0, < 0.84f => 1, _ => 2 });
        var tiles = glaze switch { 1 => GreenGlaze, 2 => AmberGlaze, _ => Geo.Vary(Roof, r.N(), 0.04f) };
        // The row tones all roofs afterwards; glaze keeps its own colour
        if (glaze != 0 && u.look is { } look) look.roof = Colours.White;

        var over = MathF.Min((Lf - 0.5f) / 2, 0.22f);
        float width = Lf - 2 * over, depth = MathF.Max(Wd - 0.2f, 0.5f);
        var tiers = Maths.Clamp(s.Pick("lou/tiers", (int)(2 * r.N()) + (Lf < 1.3f ? 2 : 3)), 1, 4);

        f.high = true;
        var lit = P.kit.forceLit;
        P.kit.forceLit = true;
        try
        {
            HipRoof(P, T, width, depth, H - 0.02f, 0.5f, over, 0, 0.18f, SkirtRoof, tiles, f.roof);
            // 0.04 above the end of the roof
            var y = H - 0.02f + 0.11415123f;
            for (var k = 0; k < tiers; k++) y = Tier(P, T, width - 0.1f * k, depth - 0.07f * k, y, 0.4f - 0.015f * k, k == tiers - 1, f, tiles, r);
            return y;
        }
        finally
        {
            P.kit.forceLit = lit;
        }
    }

    /// <summary>One storey with its balcony and its roof, from height y. Returns where the next one stands, or the tip of the last.</summary>
    static float Tier(HouseParts P, in Matrix4x4 T, float w, float d, float y, float storey, bool last, Facade f, Color tiles, Rand r)
    {
        var across = T * Geo.Frame(0, 0, 0, MathF.PI / 2);
        P.timber.Box(T * Geo.Mat(0, y + 0.012f, 0, w + 0.22f, 0.03f, d + 0.22f), Geo.Vary(Plank, r.N(), 0.06f));
        for (var side = -1; side <= 1; side += 2)
        {
            LeanRail(P, T, w / 2 + 0.11f, y + 0.025f, side * (d / 2 + 0.11f));
            LeanRail(P, across, d / 2 + 0.11f, y + 0.025f, side * (w / 2 + 0.11f));
        }

        var top = y + storey;
        // Its walls begin under the roof below, or one could look through between the two
        const float foot = 0.115f;
        P.timber.Box(T * Geo.Mat(0, y + (storey - foot) / 2, 0, w, storey + foot, d), Geo.Vary(Timber, r.N(), 0.06f));
        for (var q = 0; q < 4; q++)
        {
            var wall = T * Geo.Frame(0, 0, 0, q * MathF.PI / 2);
            var (length, face) = q % 2 == 0 ? (w, d / 2) : (d, w / 2);
            var bays = Math.Max(1, Maths.Round(length / 0.3f));
            for (var j = 0; j < bays; j++)
                UpperBay(P, wall, UBay.Lattice, length * (j + 0.5f) / bays - length / 2, length / bays, face, y, top, f, new Rand(r.N()));
        }

        if (last)
        {
            HipRoof(P, T, w, d, top - 0.02f, 0.46f, 0.27f, MathF.Max(0.05f, (w - d) / 2 + 0.05f), 0.24f, 1, tiles, f.roof);
            Finial(P, T, new Vector3(0, top + 0.53f, 0), 0.26f);
            P.ridges.Add((T.Point(new Vector3(-w / 3, top + 0.46f, 0)), T.Point(new Vector3(w / 3, top + 0.46f, 0))));
            return top + 0.66f;
        }
        HipRoof(P, T, w, d, top - 0.02f, 0.46f, 0.25f, 0, 0.22f, SkirtRoof, tiles, f.roof);
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2) Lantern(P, T, new Vector3(x * (w / 2 + 0.17f), top - 0.03f, z * (d / 2 + 0.17f)), 0.06f, high: true);
        // 0.05 above the end of the roof
        return top + 0.098219134f;
    }
}
