namespace Reedhaven;

// Niches with shelves behind the open bays of a shop.
public static partial class Houses
{
    /// <summary>The openings that counters and open bays cut into the front wall.</summary>
    public static List<WallHole> ShopCorners(Facade f, float Lf, float top0)
    {
        var holes = new List<WallHole>();
        var bay = Lf / f.ground.Length;
        for (var i = 0; i < f.ground.Length; i++)
        {
            if (f.ground[i] is not (GBay.Counter or GBay.Open) || bay < 0.2f) continue;
            var x = bay * (i + 0.5f) - Lf / 2;
            holes.Add(new WallHole(x - bay / 2 + 0.02f, x + bay / 2 - 0.02f, 0.079f, HeadOf(top0)));
        }
        return holes;
    }

    /// <summary>The niche with shelves and goods behind one of the openings of <see cref="ShopCorners"/>, centred at x.</summary>
    public static void ShopCorner(HouseParts P, Matrix4x4 T, float x, float w, float fz, float top, Facade f, Rand r)
    {
        float height = HeadOf(top) - Plinth, width = w - 0.04f, back = fz - CornerDepth, middle = fz - CornerDepth / 2;

        // The recess
        Within(P, T, x, width, back + 0.006f, Plinth, Plinth + height);
        for (var side = -1; side <= 1; side += 2)
            P.timber.Box(T * Geo.Mat(x + side * (width / 2 - 0.003f), Plinth + height / 2, middle, 0.006f, height, CornerDepth), CornerWood * 1.1f);
        // The head reaches out under the boards of the front
        P.timber.Box(T * Geo.Mat(x, Plinth + height - 0.006f, middle + 0.008f, width, 0.012f, CornerDepth + 0.016f), Lintel);
        P.paint.Box(T * Geo.Mat(x, 0.082f, middle, width - 0.012f, 0.004f, CornerDepth), CornerFloor);
        P.timber.Box(T * Geo.Mat(x, Plinth + height - 0.02f, back + 0.04f, width, 0.016f, 0.016f), CornerWood * 0.9f);

        new ShopShelf(P, T, x, MathF.Min(width - 0.03f, 0.3f), MathF.Min(height - 0.06f, 0.29f), back, r).Fill(f.trade);
    }
}
