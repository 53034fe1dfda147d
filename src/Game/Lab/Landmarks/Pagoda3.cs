/*
 * Builds an eight-sided tower from the plinth up. ExtraPagoda3 carries floor from one storey to
 * the next: each pass raises the walls with PagodaStorey, covers them with PolyRoof, and then sets
 * floor above that roof, so the passes depend on their order. Starting from the plinth's top at
 * 0.25, the floors come out at 0.25, 0.943 and 1.553. Faces lie at multiples of 45 degrees, the
 * first towards +z, and the plinth's steps share the quarter turns with the door and windows.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Half the side and the distance of its middle, for an eight-sided plan of radius 1.</summary>
    const float HalfSide8 = 0.382683f, Apothem8 = 0.92388f;

    /// <summary>A white tower of three storeys with eight sides, a gallery and lanterns on each.</summary>
    public static void ExtraPagoda3(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);

        // Plinth, with stairs on four sides
        PrismT(P.stone, T, 8, 0.8f, 0, 0.09f, Geo.Vary(Stone, r.N(), 0.05f));
        PrismT(P.stone, T, 8, 0.72f, 0.09f, 0.19f, Geo.Vary(Stone * 0.92f, r.N(), 0.05f));
        PrismT(P.stone, T, 8, 0.66f, 0.19f, 0.25f, Geo.Vary(Stone, r.N(), 0.05f));
        for (var side = 0; side < 4; side++)
            for (var s = 0; s < 3; s++)
                P.stone.Box(T * Geo.Frame(0, 0, 0, side * MathF.PI / 2), 0, 0.04f + 0.075f * s, 0.78f - 0.065f * s, 0.28f, 0.075f, 0.09f, Geo.Vary(Stone, r.N(), 0.04f));

        // The lower roofs stop at tTop 0.46 to leave room for the storey above; only the last runs
        // to 1, where the finial takes over.
        ReadOnlySpan<(float radius, float height, float rise, float over, float lift, float tTop)> storeys =
            [(0.52f, 0.58f, 0.46f, 0.28f, 0.14f, 0.46f), (0.42f, 0.5f, 0.44f, 0.25f, 0.13f, 0.46f), (0.33f, 0.44f, 0.56f, 0.24f, 0.15f, 1)];
        var floor = 0.25f;
        for (var i = 0; i < 3; i++)
        {
            var (radius, height, rise, over, lift, tTop) = storeys[i];
            var top = floor + height;
            PagodaStorey(P, T, i, radius, floor, height, r);
            PolyRoof(P, T, 8, radius, top - 0.02f, rise, over, lift, tTop, roof, DefaultStyle);
            // Every other corner gets a lantern, hung 0.76 of the way out under the overhang: 0.52
            // + 0.76 * 0.28 = 0.733 from the axis on the lowest storey.
            for (var k = 0; k < 8; k += 2) Lantern(P, T, PolyCorner(k, 8, radius + 0.76f * over, top - 0.02f), 0.052f, high: i > 0);
            if (i == 2) Finial(P, T, new Vector3(0, top + rise, 0), 0.34f);
            // A little above the end of the roof
            floor = top + 0.181162f * rise + 0.03f;
        }
    }

    static void PagodaStorey(HouseParts P, in Matrix4x4 T, int storey, float radius, float floor, float height, Rand r)
    {
        if (storey > 0)
        {
            // The gallery is wider than the storey by 0.12, and its railings are measured from
            // this radius, not from the wall's: at 0.54 half a side is 0.207 and the face lies
            // 0.499 out.
            var gallery = radius + 0.12f;
            PrismT(P.timber, T, 8, gallery, floor - 0.02f, floor + 0.015f, Geo.Vary(Plank, r.N(), 0.05f));
            for (var k = 0; k < 8; k++) LeanRail(P, T * Geo.Frame(0, 0, 0, k * MathF.PI / 4), HalfSide8 * gallery, floor + 0.015f, Apothem8 * gallery);
        }
        PrismT(P.plaster, T, 8, radius - 0.015f, floor, floor + height, Geo.Vary(Wall, r.N(), 0.03f));
        float side = 2 * HalfSide8 * radius, face = Apothem8 * radius;
        for (var k = 0; k < 8; k++)
        {
            Post(P, T, PolyCorner(k, 8, radius, floor), height, 0.022f - 0.002f * storey, ExtraLacquer, storey == 0, r);
            var F = T * Geo.Frame(0, 0, 0, k * MathF.PI / 4);
            P.timber.Box(F, 0, floor + height - 0.025f, face + 0.005f, side + 0.02f, 0.045f, 0.035f, Lintel);
            // Odd faces stay blank, but only after their post and beam are in place, which all
            // eight need.
            if (k % 2 == 1) continue;
            if (storey == 0 && k == 0) PutWindow(P, F, "d11", 0, floor, face + 0.008f, 0.62f * side, 0.78f * height, true);
            else PutWindow(P, F, storey < 2 ? "w14" : "w13", 0, floor + 0.22f * height, face + 0.008f, 0.54f * side, 0.52f * height, true);
        }
    }
}
