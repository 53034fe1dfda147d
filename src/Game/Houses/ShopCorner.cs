namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The niche with shelves and goods behind one of the openings of <see cref="ShopCorners"/>, centred at x.</summary>
    public static void ShopCorner(HouseParts P, Matrix4x4 T, float x, float w, float fz, float top, Facade f, Rand r)
    {
    }
}
