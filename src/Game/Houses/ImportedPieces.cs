namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A window on the end wall at −1 or +1.</summary>
    public static void GableWindow(HouseParts P, Matrix4x4 T, float Lf, float upper, int side)
    {
    }

    /// <summary>A balcony over the water along the whole front.</summary>
    public static void KitWaterBalcony(HouseParts P, Matrix4x4 T, float Lf, float fz, Rand r)
    {
    }

    /// <summary>The stone foundation of a waterside front.</summary>
    public static void RiverBase(HouseParts P, Matrix4x4 T, float Lf, float fz, float h)
    {
    }
}
