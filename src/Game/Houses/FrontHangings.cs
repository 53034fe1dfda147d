namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Small imported things hung on a front.</summary>
    public static void FrontThings(
        HouseParts P, Matrix4x4 T, float Lf, float fz, float upper, float H, int floors, int bays, bool shop, Rand r)
    {
    }
}
