namespace Reedhaven;

public static partial class Bridges
{
    /// <summary>A stone arch over two cells that belongs to no path, its middle on the origin and that at the height of the water.</summary>
    public static void ArchPiece(HouseParts P, Matrix4x4 T, Houses.Rand r)
    {
        const int cells = 2;
        var plan = new Plan { S = cells, rows = 1, free = true, hw = 0.28f };
        Place(plan, T * Matrix4x4.Translate(new Vector3(-cells / 2f, 0, 0)));
        var look = Palette.Draw(r.Fork());
        new StoneArch(null, P, look, plan, r.Fork()).Build();
    }
}
