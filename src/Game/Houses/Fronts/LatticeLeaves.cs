namespace Reedhaven;

// Rows of lattice leaves on both floors, and the open bay with curtains.
public static partial class Houses
{
    /// <summary>Lattice doors across a whole bay of the ground floor.</summary>
    static void LatticeDoors(HouseParts P, in Matrix4x4 T, float x, float w, float fz, float head, Facade f, Rand r)
    {
        var n = w > 0.35f ? 3 : 2;
        var leaf = (w - 0.04f) / n;
        var height = head - 0.08f;
        for (var k = 0; k < n; k++)
        {
            var cx = x - w / 2 + 0.02f + leaf * (k + 0.5f);
            if (f.lattice < 0)
                KitWindowAt(P, T, cx, 0.084f, FaceOf(fz, f.timberGround), new Vector3(leaf / 1.6f, height / 2.06f, 0.1f));
            else LatticeLeaf(P, T, cx, 0.084f, leaf - 0.004f, height - 0.004f, fz + (f.timberGround ? 0.019f : 0.012f), f, true, r);
        }
        HeadBeam(P, T, x, w, fz, head);
    }

    /// <summary>Lattice windows across a whole bay of the upper floor.</summary>
    static void LatticeWindows(HouseParts P, in Matrix4x4 T, float x, float w, float fz, float upper, float H, Facade f, Rand r)
    {
        var n = w > 0.35f ? 3 : 2;
        var leaf = (w - 0.04f) / n;
        var height = MathF.Min(H - upper - 0.08f, 0.34f);
        for (var k = 0; k < n; k++)
        {
            var cx = x - w / 2 + 0.02f + leaf * (k + 0.5f);
            if (f.lattice < 0)
                KitWindowAt(P, T, cx, upper + 0.05f, FaceOf(fz, f.timberUpper), new Vector3(leaf / 1.6f, height / 2.06f, 0.08f));
            else LatticeLeaf(P, T, cx, upper + 0.05f, leaf - 0.004f, height, fz + (f.timberUpper ? 0.021f : 0.012f), f, false, r);
        }
    }

    /// <summary>A framed leaf standing on y0, lamplight behind its lattice. Doors have a skirt: a panel of boards below.</summary>
    /// <param name="lit">There is light behind it, and not a dark room.</param>
    public static void LatticeLeaf(
        HouseParts P, Matrix4x4 T, float cx, float y0, float w, float h, float z, Facade f, bool skirt, Rand r, bool lit = true)
    {
        const float frame = 0.011f, thick = 0.014f;
        if (f.high)
        {
            // High on a tower the frame is what one sees around the pane
            P.timber.Add(FrontFace, T * Geo.Mat(cx, y0 + h / 2, z - 0.0075f, w, h, 0.01f), Lintel, boxUV: true);
        }
        else
        {
            P.timber.Add(LeafStile, T * Geo.Mat(cx - w / 2 + frame / 2, y0 + h / 2, z, frame, h, thick), Lintel, boxUV: true);
            P.timber.Add(LeafStile, T * Geo.Mat(cx + w / 2 - frame / 2, y0 + h / 2, z, -frame, h, thick), Lintel, boxUV: true);
            P.timber.Add(LeafRail, T * Geo.Mat(cx, y0 + frame / 2, z, w, frame, thick), Lintel, boxUV: true);
            P.timber.Add(LeafRail, T * Geo.Mat(cx, y0 + h - frame / 2, z, w, -frame, thick), Lintel, boxUV: true);
        }

        float inner = w - 2 * frame, bottom = y0 + frame, top = y0 + h - frame;
        if (skirt)
        {
            var panel = 0.3f * h;
            P.timber.Add(FrontFace, T * Geo.Mat(cx, bottom + panel / 2, z - 0.002f, inner, panel, 0.01f), Geo.Vary(Plank, r.N(), 0.08f), boxUV: true);
            P.timber.Add(LeafRail, T * Geo.Mat(cx, bottom + panel + frame / 2, z, inner, frame, thick), Lintel, boxUV: true);
            bottom += panel + frame;
        }

        float middle = (bottom + top) / 2, height = top - bottom;
        var wood = f.recipe is Recipe.Restaurant or Recipe.TeaHouse ? LatticeRed : LatticeWood;
        P.decals.Quad(DecalSet.Lattice, T, new Vector3(cx, middle, z + 0.002f), inner, height, f.lattice, wood, new Vector2(inner, height) / 0.1f);
        var pane = T * Geo.Mat(cx, middle, z - 0.001f, inner, height, 0.002f);
        if (lit) P.kit.Pane(pane, T.Point(new Vector3(cx, y0 + h / 2, z + 0.2f)), flat: true);
        else P.paint.Add(FrontFace, pane, Doorway, boxUV: true);
    }

    /// <summary>An open bay of the upper floor: a lit room between two curtains.</summary>
    public static void OpenBay(HouseParts P, Matrix4x4 T, float x, float w, float fz, float upper, float H, Facade f, Rand r)
    {
        fz = FaceOf(fz, f.timberUpper);
        var top = H - 0.05f;
        float middle = (upper + 0.03f + top) / 2, width = w - 0.05f, height = top - upper - 0.03f;
        P.timber.Box(T * Geo.Mat(x, middle, fz + 0.004f, width, height, 0.006f), new Color(0.13f, 0.09f, 0.07f, 1));
        P.kit.Pane(T * Geo.Mat(x, middle + 0.02f, fz + 0.009f, width - 0.08f, 0.72f * height, 0.002f), T.Point(new Vector3(x, upper + 0.2f, fz + 0.3f)));

        // A row of small lights over the opening
        var transom = middle + 0.02f + 0.2f * height;
        P.timber.Box(T * Geo.Mat(x, transom, fz + 0.012f, width - 0.06f, 0.01f, 0.01f), Lintel);
        for (var k = -1; k <= 1; k++)
            P.timber.Box(T * Geo.Mat(x + k * width / 4, transom + 0.08f * height, fz + 0.012f, 0.008f, 0.16f * height, 0.008f), Lintel);

        var cloth = r.N() < 0.5f ? Cloth[0] : Cloth[3];
        for (var side = -1; side <= 1; side += 2)
            P.paint.Box(T * Geo.Mat(x + side * (width / 2 - 0.025f), middle + 0.03f, fz + 0.013f, 0.04f, height - 0.06f, 0.008f), Geo.Vary(cloth, r.N(), 0.06f));
        P.timber.Box(T * Geo.Mat(x, top + 0.01f, fz + 0.014f, w, 0.024f, 0.022f), Lintel);
    }
}
