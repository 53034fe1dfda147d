/*
 * Builds a square well house from the ground up: two stone steps, an eight-sided curb with water
 * and windlass, then four posts, beams and a hipped roof. Heights are absolute in the frame T, and
 * parts rest on the numbers of those below, so raising one means raising what stands on it.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A roof over the old well of the quarter.</summary>
    public static void ExtraWellPavilion(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float half = 0.45f;
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        P.stone.Box(T, 0, 0.045f, 0, 1.18f, 0.09f, 1.18f, Geo.Vary(Stone * 0.92f, r.N(), 0.04f));
        P.stone.Box(T, 0, 0.11f, 0, 1.06f, 0.05f, 1.06f, Geo.Vary(Stone, r.N(), 0.04f));

        // Curb and water, windlass and bucket
        PrismT(P.stone, T, 8, 0.28f, 0.135f, 0.375f, Geo.Vary(Stone, r.N(), 0.05f));
        PrismT(P.stone, T, 8, 0.3f, 0.375f, 0.415f, Geo.Vary(Stone * 0.88f, r.N(), 0.05f));
        // Its top at 0.417 lies 0.002 above the rim's 0.415, which keeps the two faces from
        // coinciding.
        P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0, 0.413f, 0, 0.23f, 0.008f, 0.23f), ExtraWater);
        for (var side = -1; side <= 1; side += 2) P.timber.Box(T, 0.24f * side, 0.575f, 0, 0.032f, 0.36f, 0.038f, Lintel);
        P.timber.Add(Geo.Cyl16Closed, T * Geo.Mat(0, 0.695f, 0, 0.048f, 0.54f, 0.048f, 0, 0, MathF.PI / 2), Plank);
        // The bucket's underside, 0.475 - 0.06, rests exactly on the rim at 0.415.
        P.timber.Add(Geo.Cyl16Closed, T * Geo.Mat(0.14f, 0.475f, 0.14f, 0.1f, 0.12f, 0.1f), PlankLight);

        Posts(P, T, [-half, half], [-half, half], 0.135f, 0.88f, 0.028f, ExtraLacquer, true, r);
        for (var side = -1; side <= 1; side += 2)
        {
            P.timber.Box(T, 0, 0.985f, half * side, 0.94f, 0.055f, 0.045f, Lintel);
            P.timber.Box(T, half * side, 0.985f, 0, 0.045f, 0.055f, 0.94f, Lintel);
        }
        // The finial and lantern below have heights of their own and do not follow the roof's
        // 0.995.
        HipRoof(P, T, 0.9f, 0.9f, 0.995f, 0.52f, 0.26f, 0, 0.19f, 1, roof, OpenRoof);
        Finial(P, T, new Vector3(0, 1.535f, 0), 0.26f);
        Lantern(P, T, new Vector3(0, 0.955f, 0), 0.06f);
    }
}
