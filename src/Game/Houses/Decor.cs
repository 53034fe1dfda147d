namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Pots, jars, baskets and benches before a front that sells nothing.</summary>
    public static void Decor(HouseParts P, Matrix4x4 T, float Lf, float fz, Unit u, Rand r)
    {
    }

    /// <summary>Baskets, an oar and trays at a waterside house. The deck's height and edge are NaN where there is none.</summary>
    public static void FishingGear(HouseParts P, Matrix4x4 T, float Lf, float fz, Unit u, HouseSpec s, float deckY, float deckZ)
    {
    }

    /// <summary>Strands of ivy from a root up a wall of height H; side is the wall's horizontal direction.</summary>
    public static void GrowIvy(HouseParts P, Matrix4x4 T, Vector3 root, Vector3 normal, Vector3 side, float H, float spread, Rand r)
    {
    }
}
