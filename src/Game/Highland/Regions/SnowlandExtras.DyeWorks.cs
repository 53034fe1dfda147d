namespace Reedhaven;

// Vats before the house of a dyer
public static partial class SnowlandExtras
{
    /// <summary>The vats with cloth over them.</summary>
    /// <param name="at">The bay's middle along x.</param>
    /// <param name="side">−1 mirrors the bay.</param>
    /// <param name="span">Its width.</param>
    /// <param name="front">The z of the house's front.</param>
    static void DyeWetBay(HouseParts p, in Matrix4x4 parcel, float at, int side, float span, float front, int v, float age)
    {
    }

    /// <summary>Cloth that dries on the terrace of the upper storey.</summary>
    static void DyeTerrace(HouseParts p, in Matrix4x4 f, float x, float front, float width, float floor, float age)
    {
    }
}
