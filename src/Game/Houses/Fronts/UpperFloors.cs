/*
 * Fills the upper storey of a house front with windows, shutters, galleries and washing. UpperBay
 * draws a single bay of a given kind, with the kit's forced light switched on for a lit facade
 * while DrawUpperBay works. UpperFront instead treats the storey as one composition: four kinds go
 * to a builder of their own, and the rest share a loop over equal slots. Both measure from the
 * wall face fz, or from the face that FaceOf gives for a timbered wall, and both use up draws of
 * r, so the order of the calls decides what later pieces look like.
 */
namespace Reedhaven;

// The upper floor of a front: bay by bay, or as one whole.
public static partial class Houses
{
    /// <summary>One bay of the upper floor, centred at x.</summary>
    public static void UpperBay(HouseParts P, Matrix4x4 T, UBay b, float x, float w, float fz, float upper, float H, Facade f, Rand r)
    {
        // The kit is shared by what is built after this bay, so its flag is put back even when
        // drawing throws. The |= keeps a light that the caller has already forced.
        var lit = P.kit.forceLit;
        P.kit.forceLit |= f.lit;
        try
        {
            DrawUpperBay(P, T, b, x, w, fz, upper, H, f, r);
        }
        finally
        {
            P.kit.forceLit = lit;
        }
    }

    static void DrawUpperBay(HouseParts P, in Matrix4x4 T, UBay b, float x, float w, float fz, float upper, float H, Facade f, Rand r)
    {
        // A scale, not a width: the kit window is taken as 1.6 wide, so it fills three quarters of
        // the bay until the cap of 0.15, reached at w = 0.32.
        var size = MathF.Min(0.75f * w / 1.6f, 0.15f);
        var face = FaceOf(fz, f.timberUpper);
        switch (b)
        {
            case UBay.Window:
                // The draw is taken only where the imported windows exist. If it fails, or
                // KitWindow returns false, the plain kit window below is used.
                if (HasComplete && r.N() < 0.6f && KitWindow(P, T, x, upper + 0.08f, w, fz, H - upper - 0.14f, r)) break;
                KitWindowAt(P, T, x, upper + 0.07f, face, size);
                break;
            case UBay.SmallWindow:
                KitWindowAt(P, T, x + (r.N() - 0.5f) * 0.2f * w, upper + 0.13f, face, 0.1f);
                break;
            case UBay.Lattice:
                LatticeWindows(P, T, x, w, fz, upper, H, f, r);
                break;
            case UBay.Propped:
                KitWindowAt(P, T, x, upper + 0.07f, face, size);
                if (r.N() < 0.75f) ProppedShutter(P, T, x, fz, upper, MathF.Min(0.7f * w, 0.22f), r);
                break;
            case UBay.Shutters:
                KitWindowAt(P, T, x, upper + 0.07f, face, 0.13f);
                // The leaves cover 0.11 to 0.17 from x, just clear of the window's half width of
                // about 0.104. These sizes don't follow w.
                for (var side = -1; side <= 1; side += 2)
                    P.paint.Box(T * Geo.Mat(x + side * 0.14f, upper + 0.21f, face + 0.02f, 0.06f, 0.24f, 0.015f), RedShutter);
                break;
            case UBay.Open:
                OpenBay(P, T, x, w, fz, upper, H, f, r);
                break;
        }
    }

    /// <summary>A shutter over a window, held open by a stick.</summary>
    static void ProppedShutter(HouseParts P, in Matrix4x4 T, float x, float fz, float upper, float width, Rand r)
    {
        // Tilted by 0.75 radians, the board reaches about 0.045 to either side of its middle in
        // depth, which leaves some 0.015 before fz.
        P.timber.Box(T * Geo.Mat(x, upper + 0.32f, fz + 0.06f, width, 0.12f, 0.012f, 0, -0.75f), Geo.Vary(Plank, r.N(), 0.1f));
        P.timber.Box(T * Geo.Mat(x + 0.08f, upper + 0.27f, fz + 0.05f, 0.006f, 0.12f, 0.006f, 0, 0.6f), Lintel);
    }

    /// <summary>The whole upper floor in one of the <see cref="WholeFront"/> kinds.</summary>
    public static void UpperFront(HouseParts P, Matrix4x4 T, float Lf, float fz, float upper, float H, int slots, float slotW, int kind, Rand r, bool clad = false)
    {
        var face = FaceOf(fz, clad);
        switch (kind)
        {
            case WholeFront.LatticeBand:
                LatticeBand(P, T, Lf, face, upper, H);
                return;
            case WholeFront.DryingPole:
                DryingPole(P, T, Lf, face, upper, r);
                return;
            case WholeFront.Gallery:
                OpenGallery(P, T, Lf, fz, upper, H, slots, slotW, clad);
                return;
            case WholeFront.Imported:
                WuzhenUpper(P, T, Lf, fz, upper, H, r);
                return;
        }
        // Plain windows and WholeFront.Shutters arrive here. Three slots of 0.4 on a front of 1.2
        // have their middles at -0.4, 0 and 0.4.
        for (var j = 0; j < slots; j++)
        {
            var x = (j + 0.5f) * slotW - Lf / 2;
            KitWindowAt(P, T, x, upper + 0.07f, face, 0.15f);
            if (kind == WholeFront.Shutters)
            {
                if (r.N() < 0.7f) ProppedShutter(P, T, x, fz, upper, 0.22f, r);
            }
            else if (r.N() < 0.25f)
            {
                P.paint.Add(Geo.Cyl16, T * Geo.Mat(x + (r.N() - 0.5f) * 0.1f, upper + 0.085f, fz + 0.04f, 0.022f, 0.03f, 0.022f), JarRim);
                Potted(P, T, new Vector3(x, upper + 0.12f, fz + 0.04f), 0.035f, 0.03f, 14, 0.02f, r);
            }
        }
    }

    static void LatticeBand(HouseParts P, in Matrix4x4 T, float Lf, float face, float upper, float H)
    {
        // At least two leaves, as near 0.16 wide as fills the front less 0.02 at each end: a front
        // of 1 gives 6 leaves of 0.16.
        var n = Math.Max(2, Maths.Round(Lf / 0.16f));
        var leaf = (Lf - 0.04f) / n;
        // Without the cap, the lintel above the leaves ends 0.016 below H.
        var height = MathF.Min(H - upper - 0.08f, 0.36f);
        for (var j = 0; j < n; j++)
            KitWindowAt(P, T, -Lf / 2 + 0.02f + leaf * (j + 0.5f), upper + 0.04f, face, new Vector3(leaf / 1.6f, height / 2.06f, 0.08f));
        P.timber.Box(T * Geo.Mat(0, upper + 0.04f + height + 0.012f, face + 0.01f, Lf - 0.02f, 0.024f, 0.03f), Lintel);
    }

    /// <summary>One or two small windows; from the first a bamboo pole reaches out, with washing on it.</summary>
    static void DryingPole(HouseParts P, in Matrix4x4 T, float Lf, float face, float upper, Rand r)
    {
        var windows = Lf > 0.9f ? 2 : 1;
        for (var i = 0; i < windows; i++)
        {
            var x = (i + 0.5f) * Lf / windows - Lf / 2 + (r.N() - 0.5f) * 0.1f;
            KitWindowAt(P, T, x, upper + 0.12f, face, 0.1f);
            // Only the first window may get a pole; the test on i comes first, so the second takes
            // no draw for it.
            if (i > 0 || r.N() >= 0.6f) continue;

            Vector3 a = new(x, upper + 0.25f, face + 0.02f), b = new(x + 0.12f, upper + 0.3f, face + 0.45f);
            P.paint.Add(Geo.Cyl, T * Geo.Along(a, b, 0.006f, 0.006f), Bamboo);
            var cloths = (int)(3 * r.N()) + 2;
            for (var j = 0; j < cloths; j++)
            {
                // Spreads the cloths over the stretch from 0.3 to 0.9 of the pole, off the wall
                // and the tip: three hang at 0.4, 0.6 and 0.8.
                var at = Vector3.Lerp(a, b, Maths.Clamp01((j + 0.5f) * 0.6f / cloths + 0.3f));
                var height = 0.06f + 0.07f * r.N();
                var width = 0.05f + 0.04f * r.N();
                // The pole points outwards, so a cloth is thin along x and its width runs along z.
                P.paint.Box(T * Geo.Mat(at.X, at.Y - height / 2, at.Z, 0.004f, height, width), Of(r, Cloth));
            }
        }
    }

    /// <summary>Windows behind a narrow gallery with a bench to lean on.</summary>
    static void OpenGallery(HouseParts P, in Matrix4x4 T, float Lf, float fz, float upper, float H, int slots, float slotW, bool clad)
    {
        var middle = upper + (H - upper) / 2;
        P.timber.Box(T * Geo.Mat(0, middle, fz + 0.004f, Lf - 0.08f, H - upper - 0.02f, 0.01f), Lintel);
        P.timber.Box(T * Geo.Mat(0, upper + 0.01f, fz + 0.06f, Lf - 0.06f, 0.02f, 0.12f), Plank);
        for (var side = -1; side <= 1; side += 2)
            P.timber.Box(T * Geo.Mat(side * (Lf / 2 - 0.035f), middle, fz + 0.1f, 0.035f, H - upper, 0.035f), Lintel);
        P.timber.Box(T * Geo.Mat(0, H - 0.03f, fz + 0.1f, Lf - 0.04f, 0.03f, 0.035f), Lintel);
        // On a bare wall the windows sit on the front of the backing panel, which ends at fz +
        // 0.009; change both together.
        var face = clad ? FaceOf(fz, true) : fz + 0.009f;
        for (var j = 0; j < slots; j++) KitWindowAt(P, T, (j + 0.5f) * slotW - Lf / 2, upper + 0.08f, face, 0.13f);
        // The bench is left out where the kit lacks it. Its bounds are needed to stretch it to Lf
        // - 0.1, just over the Lf - 0.105 between the posts.
        if (P.kit[KitPart.Meirenkao] is { } bench)
            P.kit.Put(KitPart.Meirenkao, T, new Vector3(0, upper + 0.02f, fz + 0.09f), 180, new Vector3((Lf - 0.1f) / bench.Bounds.Size.X, 0.11f, 0.11f));
    }
}
