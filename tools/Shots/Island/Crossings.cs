namespace Reedhaven.Shots;

/// <summary>Every kind of bridge over canals of 1, 2, 3, 5 and 8 cells, one to three rows wide, and jetties.</summary>
public sealed class Crossings : IslandShot
{
    const int West = 20, South = 20;

    /// <summary>South bank of each canal, and how wide it is.</summary>
    static readonly (int Row, int Width)[] canals = [(23, 1), (28, 2), (34, 3), (41, 5), (50, 8)];

    protected override void Paint(World w)
    {
        Fill(w, Tool.Erase, 18, 18, 60, 60);
        Fill(w, Tool.Land, 18, 18, 60, 60);
        foreach (var (row, width) in canals) Fill(w, Tool.Water, 18, row + 1, 60, width);
        w.BakeHeights();
    }

    public override IReadOnlyList<Look> Looks => [From(new Vector3(0, 0.4f, -12), 12, 0.9f, 0.5f)];
}
