namespace Reedhaven.Bench.Town;

/// <summary>A town with twenty covered bridges, in which one house far from all of them comes and goes.</summary>
public sealed class Bridges : IslandDemo
{
    bool stands;

    protected override void Paint(World w)
    {
        Fill(w, Tool.Erase, 18, 18, 60, 60);
        Fill(w, Tool.Land, 18, 18, 60, 60);
        foreach (var j in (int[])[26, 36, 46, 56]) Fill(w, Tool.Water, 18, j, 60, 3);
        for (var i = 26; i <= 66; i += 10) Fill(w, Tool.Path, i, 24, 1, 37);
        foreach (var j in (int[])[30, 40, 50]) Fill(w, Tool.House, 28, j, 6, 2);
        w.BakeHeights();
    }

    static void Fill(World w, Tool tool, int i, int j, int width, int depth) =>
        w.Paint(tool, Grid.Rectangle(i, j, width, depth));

    protected override void Change(World w)
    {
        stands = !stands;
        Fill(w, stands ? Tool.House : Tool.Erase, 21, 21, 1, 1);
    }
}
