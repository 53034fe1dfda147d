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

        // It brings its own ground to stand on, for the shore may fall away below its feet
        for (var side = -1; side <= 1; side += 2)
        {
            P.stone.Box(T, 1.54f * side, -0.2f, 0, 0.36f, 1.08f, 0.72f, look.Granite);
            for (var n = 0; n < 6; n++)
                P.paving.Box(T, (1.455f + 0.21f * (n % 2)) * side, 0.35f, 0.26f * (n / 2 - 1), 0.203f, 0.03f, 0.253f, Geo.Vary(Flag, r.N(), 0.14f));
        }
    }
}
