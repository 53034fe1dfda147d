/*
 * Stacks the pavilion upwards: two stone steps, eight posts with their beams and seats, the lower
 * roof, a drum with windows, the upper roof and the finial. Parts on the corners come from
 * PolyCorner, parts on the sides from a frame turned by 45 degrees per side. The heights are plain
 * numbers that build on each other, so raising one storey means raising all that stands on it.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>An open pavilion with eight sides; a drum of windows lifts a second roof over the first.</summary>
    public static void ExtraDoublePavilion(HouseParts P, Matrix4x4 T, Rand r)
    {
        // Distance from the centre to the middle of a side when the corners lie at 0.72: 0.72 *
        // cos(22.5°) = 0.66519. It has to follow that radius.
        const float face = 0.66519f;
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        PrismT(P.stone, T, 8, 0.92f, 0, 0.1f, Geo.Vary(Stone, r.N(), 0.05f));
        PrismT(P.stone, T, 8, 0.84f, 0.1f, 0.2f, Geo.Vary(Stone * 0.94f, r.N(), 0.05f));
        for (var side = 0; side < 2; side++)
        {
            var F = T * Geo.Frame(0, 0, 0, side * MathF.PI);
            P.stone.Box(F, 0, 0.05f, 0.93f, 0.42f, 0.1f, 0.14f, Stone);
            P.stone.Box(F, 0, 0.13f, 0.86f, 0.38f, 0.08f, 0.12f, Stone);
        }

        for (var k = 0; k < 8; k++)
        {
            Post(P, T, PolyCorner(k, 8, 0.72f, 0.2f), 0.78f, 0.028f, ExtraLacquer, true, r);
            var F = T * Geo.Frame(0, 0, 0, k * MathF.PI / 4);
            P.timber.Box(F, 0, 0.95f, face, 0.57106f, 0.05f, 0.04f, Lintel);
            P.timber.Box(F, 0, 0.89f, face, 0.49596f, 0.025f, 0.022f, PavilionLattice);
            // Front and back stay open
            if (k % 4 == 0) continue;
            // Only the six sides other than k = 0 and 4 get this far, and those two are where the
            // steps lie.
            P.timber.Box(F, 0, 0.35f, 0.63519f, 0.50973f, 0.026f, 0.1f, Plank);
            Rail(P, F, -0.24553f, 0.24553f, 0.37f, face, 0, 0.11f);
        }
        Lantern(P, T, new Vector3(0, 0.92f, 0), 0.075f);
        PolyRoof(P, T, 8, 0.72f, 0.96f, 0.54f, 0.3f, 0.18f, 0.48f, roof, OpenRoof);
        for (var k = 0; k < 8; k += 2) Lantern(P, T, PolyCorner(k, 8, 0.94f, 0.96f), 0.055f);

        // The roof below ends further out than the drum
        PrismT(P.roof, T, 8, 0.54f, 1.04f, 1.08743f, RoofDark);
        // The drum starts where the dark ring ends, at 1.08743, and is 0.34 high. The upper roof
        // begins at 1.40743, 0.02 below its top, so no gap shows.
        PrismT(P.timber, T, 8, 0.45f, 1.08743f, 1.42743f, Geo.Vary(Timber, r.N(), 0.05f));
        for (var k = 0; k < 8; k++) PutWindow(P, T * Geo.Frame(0, 0, 0, k * MathF.PI / 4), "w12", 0, 1.12743f, 0.42998f, 0.2852f, 0.2448f, true);
        PolyRoof(P, T, 8, 0.46f, 1.40743f, 0.62f, 0.26f, 0.17f, 1, roof, DefaultStyle);
        Finial(P, T, new Vector3(0, 2.04743f, 0), 0.3f);
    }
}
