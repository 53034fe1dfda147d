namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The telling objects of dye houses, apothecaries and studies.</summary>
    public static void BuildSpecialUseAccents(
        HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float upper, float H, int floors, Rand r)
    {
    }
}
