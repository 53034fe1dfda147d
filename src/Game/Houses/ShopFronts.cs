namespace Reedhaven;

public static partial class Houses
{
    /// <summary>What a house puts out in front of its door: goods, stools, plants, an awning.</summary>
    public static void ShopFront(HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float H, int floors, Unit u, HouseSpec s)
    {
    }
}
