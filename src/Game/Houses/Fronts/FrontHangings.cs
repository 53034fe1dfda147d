/*
 * Hangs signs, banners and similar small pieces on a street front by drawing random places along
 * it and a random piece for each. All placing is done in the frame T, where x runs along the front
 * from its middle, y is height and fz is the plane of the wall. The pieces share one scale and are
 * looked up by name, so a piece whose meshes are absent is skipped without an error. Every choice
 * comes from the one Rand passed down, so adding, removing or reordering a draw changes all that
 * follows it.
 */
namespace Reedhaven;

// Small imported things hung on a street front.
public static partial class Houses
{
    /// <summary>The scale of all pieces that hang on a front.</summary>
    const float HungScale = 0.168f;

    /// <summary>Small imported things hung on a front.</summary>
    public static void FrontThings(
        HouseParts P, Matrix4x4 T, float Lf, float fz, float upper, float H, int floors, int bays, bool shop, Rand r)
    {
        if (!HasComplete) return;
        var wanted = (int)(3.2f * r.N()) + 1;
        Span<float> taken = stackalloc float[wanted];
        var count = 0;
        // The cap on attempts ends the search on fronts with too few places. With two bays the
        // only joint is x = 0, so a second piece finds no room.
        for (var attempt = 0; attempt < 3 * wanted && count < wanted; attempt++)
        {
            // Between two bays, or anywhere on a narrow front
            var x = bays == 1 ? (r.N() - 0.5f) * Lf * 0.5f : ((int)(r.N() * (bays - 1)) % Math.Max(bays - 1, 1) + 1) * Lf / bays - Lf / 2;
            if (Near(taken[..count], x, 0.15f)) continue;
            taken[count++] = x;
            HangThing(P, T, x, Lf, fz, upper, H, floors, bays, r);
        }

        // The second draw is made only for shops, since the test stops at the first true half.
        if (!shop || r.N() >= 0.6f) return;
        var end = AtEitherEnd(Lf / 2 - 0.05f, r);
        var y = floors == 1 ? H - 0.06f : upper + 0.2f;
        Hang(P, T, "ex12", end, y, fz + 0.004f);
        // 0.0924 is 0.55 * HungScale, the reach of the arms in PoleHooks, so it must change with
        // the scale.
        Hang(P, T, "ex03", end, y - 0.02f, fz + 0.0924f, 90);
    }

    /// <summary>One piece drawn for a place on the front: from the eaves, on the wall or on a pole.</summary>
    static void HangThing(HouseParts P, in Matrix4x4 T, float x, float Lf, float fz, float upper, float H, int floors, int bays, Rand r)
    {
        var under = floors == 1 ? H - 0.06f : upper - 0.04f;
        // One draw picks the piece, and each limit is the upper end of its share: ex08 gets 0.18
        // to 0.28, a tenth of the draws.
        switch (r.N())
        {
            case < 0.18f: Hang(P, T, "ex02", x, H - 0.02f, fz + 0.12f); break;
            case < 0.28f: Hang(P, T, "ex08", x, H - 0.02f, fz + 0.14f); break;
            case < 0.38f: Hang(P, T, r.N() < 0.5f ? "ex09" : "ex15", x, H - 0.02f, fz + 0.14f); break;
            case < 0.46f: Hang(P, T, "ex14", x, H - 0.03f, fz + 0.01f); break;
            case < 0.56f: Hang(P, T, "ex11", x, under - 0.02f, fz + 0.004f); break;
            case < 0.64f: Hang(P, T, "ex13", x, under - 0.06f, fz + 0.004f); break;
            case < 0.72f: Hang(P, T, "ex17", x, under - 0.02f, fz + 0.01f); break;
            case < 0.8f:  Hang(P, T, "ex16", x, H - 0.06f, fz + 0.1f); break;
            // Must stand before the last two cases, which need an upper floor. On a single floor
            // the draws from 0.8 up leave the place empty.
            case var _ when floors == 1: break;
            case < 0.9f:
                var pole = MathF.Min(H - 0.07f, upper + 0.36f);
                Hang(P, T, "ex10", x, pole, fz + 0.004f);
                PoleHooks(P, T, x, pole, fz, HungScale);
                break;
            default:
                // x is a joint between bays, so half a bay is added to reach the middle of the
                // next one: with Lf 1.5 and 3 bays, -0.25 becomes 0.
                Hang(P, T, r.N() < 0.5f ? "ex06" : "ex07", bays > 1 ? x + Lf / bays / 2 : x, H - 0.04f, fz + 0.02f);
                break;
        }
    }

    static void Hang(HouseParts P, in Matrix4x4 T, string name, float x, float y, float z, float yawDegrees = 0)
    {
        var wood = A(name + "_D");
        // A lattice mesh alone does not count: without one of these three nothing is drawn.
        if (wood is null && A(name + "_P") is null && A(name + "_M") is null) return;
        var at = T * Geo.Mat(x, y, z, HungScale, HungScale, HungScale, yawDegrees * Maths.Radians);
        if (wood is not null) P.timber.Add(GoodsLean.Lean(wood)!, at, Lintel);
        if (A(name + "_L") is { } lattice) P.timber.Add(GoodsLean.Lean(lattice)!, at, V3Lattice);
        Extras(P, at, name);
    }

    /// <summary>The two brackets that hold a pole at height y.</summary>
    public static void PoleHooks(HouseParts P, Matrix4x4 T, float x, float y, float fz, float k)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            // Lengths that must fit the hung piece grow with k, while the thickness of wood and
            // iron stays fixed.
            var px = x + 0.73f * k * side;
            P.paint.Box(T * Geo.Mat(px, y - 0.012f, fz + 0.003f, 0.022f, 0.05f, 0.006f), Iron);
            P.timber.Box(T * Geo.Mat(px, y - 0.004f, fz + 0.275f * k, 0.012f, 0.012f, 0.55f * k + 0.01f), Lintel);
            P.timber.Add(Geo.Cyl, T * Geo.Along(new Vector3(px, y - 0.06f, fz + 0.004f), new Vector3(px, y - 0.008f, fz + 0.44f * k), 0.007f, 0.007f), Lintel);
            // Two upright pins, 0.014 to either side of the arm's reach, keep the pole between
            // them.
            P.paint.Box(T * Geo.Mat(px, y + 0.008f, fz + 0.55f * k - 0.014f, 0.006f, 0.026f, 0.004f), Iron);
            P.paint.Box(T * Geo.Mat(px, y + 0.008f, fz + 0.55f * k + 0.014f, 0.006f, 0.026f, 0.004f), Iron);
        }
    }
}
