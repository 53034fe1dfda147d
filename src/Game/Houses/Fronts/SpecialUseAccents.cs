/*
 * Sets telling objects before the front of a study, an apothecary or a dye house, and nothing for
 * other recipes. BuildSpecialUseAccents derives a height from the number of floors and hands it to
 * the builder for f.recipe, which adds its pieces to the buckets of P in the frame T. Small
 * functions of Lf fix where pot, bench and vats stand, so other placement along the front can ask
 * for the same spots. Only the dye house draws from r.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The telling objects of dye houses, apothecaries and studies.</summary>
    public static void BuildSpecialUseAccents(
        HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float upper, float H, int floors, Rand r)
    {
        var h = floors == 1 ? H - 0.06f : upper + 0.08f;
        switch (f.recipe)
        {
            case Recipe.Study: StudyAccents(P, T, Lf, fz, h); break;
            case Recipe.Apothecary: ApothecaryAccents(P, T, Lf, fz, h); break;
            // The pole hangs below the eaves or the upper floor; h would lift it above that floor
            // in a taller house.
            case Recipe.Dyehouse: DyehouseAccents(P, T, Lf, fz, floors == 1 ? H - 0.08f : upper - 0.03f, r); break;
        }
    }

    // Where things stand along the front; the goods of the shop keep clear of them
    static float PotAt(float Lf) => -0.38f * Lf;
    static float BenchAt(float Lf) => -0.3f * Lf;
    /// <summary>
    /// Distance of each vat from the middle, used with both signs. A front of length 1 gives 0.4;
    /// below 0.68 the minimum of 0.24 takes over and keeps the two apart.
    /// </summary>
    static float VatAt(float Lf) => MathF.Max(MathF.Min(0.42f * Lf, Lf / 2 - 0.1f), 0.24f);

    /// <summary>An inscription board, two lanterns and bamboo in a pot.</summary>
    static void StudyAccents(HouseParts P, in Matrix4x4 T, float Lf, float fz, float h)
    {
        P.paint.Box(T * Geo.Mat(0.4f * Lf, 0.33f, fz + 0.026f, 0.068f, 0.28f, 0.014f), RoofDark);
        // The gilt strip starts 0.0005 inside the board's front at fz + 0.033, so no gap shows
        // between them.
        P.paint.Box(T * Geo.Mat(0.4f * Lf, 0.33f, fz + 0.035f, 0.028f, 0.22f, 0.005f), Gold);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(side * 0.32f * Lf, h - 0.02f, fz + 0.12f), 0.048f);

        var pot = PotAt(Lf);
        P.stone.Add(Geo.Cyl16, T * Geo.Mat(pot, 0.06f, fz + 0.1f, 0.072f, 0.12f, 0.072f), Geo.Hex("#547872"));
        Lid(P, T, new Vector3(pot, 0.11f, fz + 0.1f), 0.072f, 0.004f, JarRim);
        P.paint.Add(Geo.Cyl10, T * Geo.Mat(pot - 0.02f, 0.28f, fz + 0.1f, 0.01f, 0.34f, 0.01f), Geo.Hex("#5a8248"));
        P.paint.Add(Geo.Cyl10, T * Geo.Mat(pot + 0.015f, 0.28f, fz + 0.1f, 0.01f, 0.34f, 0.01f), Geo.Hex("#5a8248"));
        var crown = T.Point(new Vector3(pot, 0.4f, fz + 0.1f));
        // Shrub takes a point and no frame, so the crown goes through T first. The fixed seed
        // leaves r untouched.
        Trees.Shrub(P.leaves, crown, 0.08f, 0.11f, 26, Trees.ShellPalettes[0], new Noise.Rng(0.37f), crown.Y - 0.1f);
    }

    /// <summary>A gourd hung from an arm, and herbs drying on a bench.</summary>
    static void ApothecaryAccents(HouseParts P, in Matrix4x4 T, float Lf, float fz, float h)
    {
        float x = 0.42f * Lf, arm = h + 0.03f, z = fz + 0.24f;
        // The arm runs from 0.005 inside the wall to 0.245 before it, just past the gourd at 0.24.
        P.timber.Box(T * Geo.Mat(x, arm, fz + 0.12f, 0.014f, 0.014f, 0.25f), Lintel);
        P.timber.Box(T * Geo.Mat(x, arm - 0.022f, z, 0.005f, 0.044f, 0.005f), Lintel);
        P.paint.Add(Drum, T * Geo.Mat(x, arm - 0.08f, z, 0.018f, 0.036f, 0.018f), Gold);
        P.paint.Add(Geo.Cyl16, T * Geo.Mat(x, arm - 0.086f, z, 0.011f, 0.016f, 0.011f), Red);
        P.paint.Add(Drum, T * Geo.Mat(x, arm - 0.144f, z, 0.028f, 0.052f, 0.028f), Gold);
        P.paint.Add(Geo.Cyl16, T * Geo.Mat(x, arm - 0.16f, z, 0.007f, 0.042f, 0.007f), Red);

        float bench = BenchAt(Lf), before = fz + 0.11f;
        P.timber.Box(T * Geo.Mat(bench, 0.15f, before, 0.24f, 0.016f, 0.13f), PlankLight);
        for (var side = -1; side <= 1; side += 2)
        {
            P.timber.Box(T * Geo.Mat(bench + side * 0.09f, 0.075f, before, 0.018f, 0.15f, 0.1f), Lintel);
            P.paint.Add(Geo.Cyl16, T * Geo.Mat(bench + side * 0.055f, 0.172f, before, 0.048f, 0.026f, 0.048f), Geo.Hex("#c4a86e"));
            Lid(P, T, new Vector3(bench + side * 0.055f, 0.18f, before), 0.047f, 0.016f, Geo.Hex(side < 0 ? "#5d7a46" : "#b87c42"));
        }
    }

    /// <summary>Dyed cloths drying on a pole between two vats. The pole reaches out beyond awning and eaves.</summary>
    static void DyehouseAccents(HouseParts P, in Matrix4x4 T, float Lf, float fz, float pole, Rand r)
    {
        const float before = 0.285f;
        var span = MathF.Min(0.72f * Lf, 0.88f);
        // Each arm starts 0.01 inside the wall and ends 0.01 beyond the pole's centre line, so it
        // carries the pole.
        for (var side = -1; side <= 1; side += 2)
            P.timber.Box(T * Geo.Mat(side * 0.48f * span, pole, fz + before / 2, 0.016f, 0.016f, before + 0.02f), Lintel);
        P.paint.Add(Geo.Cyl16, T * Geo.Mat(0, pole, fz + before, 0.014f, span + 0.08f, 0.014f, 0, 0, MathF.PI / 2), Geo.Hex("#8c8452"));

        Color dark = Geo.Hex("#203b5c"), blue = Geo.Hex("#3d6590"), pale = Geo.Hex("#e6dfd0");
        for (var i = 0; i < 3; i++)
        {
            var x = 0.34f * span * (i - 1);
            var length = i == 1 ? 0.3f : 0.24f;
            P.paint.Box(T * Geo.Mat(x, pole - 0.01f - length / 2, fz + before, 0.12f, length, 0.008f), i switch { 0 => dark, 1 => blue, _ => pale });
            // The contrasting band sits 0.013 above the hem and stands 0.002 proud of the cloth's
            // front, or the two faces would coincide.
            P.paint.Box(T * Geo.Mat(x, pole + 0.015f - length, fz + before + 0.004f, 0.12f, 0.024f, 0.004f), i < 2 ? pale : dark);
        }

        for (var side = -1; side <= 1; side += 2)
        {
            var x = side * VatAt(Lf);
            // One draw for each vat, left before right; another draw here would shift whatever
            // reads r afterwards.
            P.stone.Add(Geo.Cyl16, T * Geo.Mat(x, 0.085f, fz + 0.1f, 0.095f, 0.17f, 0.095f), Geo.Vary(Stone * 0.74f, r.N(), 0.05f));
            Lid(P, T, new Vector3(x, 0.158f, fz + 0.1f), 0.095f, 0.001f, Geo.Hex("#1b3556"));
        }
    }
}
