namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Two hollow tiled slopes over a body Lf long and Wf deep, with the ridge along x.</summary>
    public static void GableRoof(
        HouseParts P, Matrix4x4 T, float Lf, float Wf, float H, Rand r, RoofEnds left, RoofEnds right, bool flying, float rise, in RoofStyle st)
    {
    }
}
