namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The openings that counters and open bays cut into the front wall.</summary>
    public static List<WallHole> ShopCorners(Facade f, float Lf, float top0) => [];
}
