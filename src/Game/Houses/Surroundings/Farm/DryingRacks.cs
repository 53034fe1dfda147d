/*
 * Builds a bamboo rack behind a house: three round trays of produce on two poles and, nearer the
 * house, a frame from which strings hang. DryingRack takes one ground height for the whole and
 * measures everything from the matrix T made with it, then calls DryingTray for the trays. This
 * overload is told from the one for washing by its Footing.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Trays of produce on a trestle, and strings of chillies and corn behind them.</summary>
    static void DryingRack(HouseParts P, in Matrix4x4 F, Footing ground, float along, Rand r)
    {
        Shown(P, "晒架", F * Matrix4x4.Translate(new Vector3(along, 0, 0.3f)));
        var T = F * Matrix4x4.Translate(new Vector3(along, ground.At(along, 0.3f), 0.32f));
        for (var side = -1; side <= 1; side += 2)
        {
            // The legs end about 0.02 below the ground height (0.055 - 0.08 * cos 0.3 ≈ -0.021),
            // which covers slight unevenness.
            for (var end = -1; end <= 1; end += 2)
                P.timber.Box(T * Geo.Mat(0.25f * end, 0.055f, 0.04f * side, 0.008f, 0.16f, 0.008f, 0, 0.3f * side), Bamboo);
            P.timber.Add(Geo.Cyl10Closed, T * Geo.Mat(0, 0.12f, 0.05f * side, 0.006f, 0.58f, 0.006f, 0, 0, MathF.PI / 2), Bamboo);
        }
        // Centres 0.167 apart just clear rims 0.164 across. The float divisor matters: k / 6 would
        // be 0 for all three.
        for (var k = -1; k <= 1; k++) DryingTray(P, T, k / 6f, r);

        // The frame for strings
        for (var end = -1; end <= 1; end += 2)
            P.timber.Add(Geo.Cyl10Closed, T * Geo.Mat(0.29f * end, 0.17f, -0.18f, 0.007f, 0.38f, 0.007f), Bamboo);
        P.timber.Add(Geo.Cyl10Closed, T * Geo.Mat(0, 0.34f, -0.18f, 0.006f, 0.62f, 0.006f, 0, 0, MathF.PI / 2), Bamboo);
        var strings = (int)(3 * r.N()) + 4;
        for (var n = 0; n < strings; n++)
        {
            var x = (n + 0.5f) * 0.5f / strings - 0.25f;
            // There are 4 strings or more, so n = 2 always brings corn; a sixth string, n = 5,
            // brings it again.
            var corn = n % 3 == 2;
            var length = corn ? 0.1f : 0.16f + 0.06f * r.N();
            P.paint.Box(T * Geo.Mat(x, 0.34f - length / 2, -0.18f, 0.002f, length, 0.002f), Rope);
            if (corn)
                for (var q = -1; q <= 1; q++)
                    P.paint.Add(Geo.CylClosed, T * Geo.Mat(x + 0.012f * q, 0.32f - length, -0.18f, 0.008f, 0.05f, 0.008f, 0, 0, 0.3f * q), Geo.Vary(Corn, r.N(), 0.1f));
            else
                for (var q = 0; q < 7; q++)
                {
                    var side = q % 2 == 0 ? -1 : 1;
                    P.paint.Box(T * Geo.Mat(x + 0.005f * side, 0.33f - length * q / 7, -0.18f, 0.006f, 0.022f, 0.006f, 0, 0, -0.4f * side), Geo.Vary(Chili, r.N(), 0.12f));
                }
        }
    }

    static void DryingTray(HouseParts P, in Matrix4x4 T, float x, Rand r)
    {
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(x, 0.128f, 0, 0.08f, 0.008f, 0.08f), Geo.Vary(Basket, r.N(), 0.1f));
        P.paint.Add(Geo.Cyl16, T * Geo.Mat(x, 0.134f, 0, 0.082f, 0.01f, 0.082f), Geo.Vary(Basket, r.N(), 0.1f) * 0.8f);
        var produce = Of(r, Chili, Corn, DriedRoot, DriedGreens);
        for (var n = 0; n < 14; n++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * r.N());
            // The root spreads the pieces evenly over the disc: r.N() = 0.25 gives half the
            // radius, which encloses a quarter of the area.
            var away = 0.065f * MathF.Sqrt(r.N());
            var turn = 3 * r.N();
            P.paint.Add(Geo.OpenBox, T * Geo.Mat(x + away * cos, 0.137f, away * sin, 0.016f, -0.007f, 0.006f, turn), Geo.Vary(produce, r.N(), 0.14f));
        }
    }
}
