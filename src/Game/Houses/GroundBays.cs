namespace Reedhaven;

public static partial class Houses
{
    /// <summary>One bay of the ground floor, centred at x. Corner: a shop corner already opens it.</summary>
    public static void GroundBay(
        HouseParts P, Matrix4x4 T, GBay b, float x, float w, float fz, float top, Facade f, Rand r, bool corner)
    {
    }
}
