namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Draws a front as its record says. Corners are the openings cut for shop corners.</summary>
    public static void BuildFacade(
        HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float H, int floors, Rand r, List<WallHole>? corners)
    {
    }
}
