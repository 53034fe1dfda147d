namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The covered walk before all runs of units that have a gallery. S is the row's frame at height 0.</summary>
    public static void Gallery(HouseParts P, Matrix4x4 S, float baseY, List<Unit> units, Rand r)
    {
    }

    /// <summary>The formal entrance of a hall: platform, drum stones, name board, lanterns.</summary>
    public static void HallFront(HouseParts P, Matrix4x4 T, float Lf, float fz, float H, Rand r)
    {
    }
}
