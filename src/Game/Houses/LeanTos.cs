namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A single-pitch roof that falls from a raised back wall to the front eave.</summary>
    public static void LeanTo(HouseParts P, Matrix4x4 T, float Lf, float Wf, float H, float rise, Rand r, RoofEnds left, RoofEnds right)
    {
    }
}
