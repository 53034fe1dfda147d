namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A tall tiered building; returns its height.</summary>
    public static float Landmark(HouseParts P, Matrix4x4 T, float Lf, float Wd, Unit u, HouseSpec s) => 0;
}
