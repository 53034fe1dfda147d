namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A house as its row lays it out, known before anything is built.</summary>
    /// <param name="Key">Names its sheet.</param>
    /// <param name="Plot">Its share of the row, seen from above.</param>
    /// <param name="Walls">The part of it on which it is built.</param>
    /// <param name="Carried">Writes the sheet with which it looks the same in another row.</param>
    public sealed record StreetHouse(string Key, Rect Plot, Rect Walls, Func<HouseSpec> Carried);

    /// <summary>Every house of the painting. Its yards must have been found.</summary>
    public static List<StreetHouse> StreetHouses(World w)
    {
        var all = new List<StreetHouse>();
        foreach (var (cells, fd, hasBack) in RowsOf(w))
            if (w.snowland)
                for (var street = new TibetanHouses.Street(w, cells, fd, hasBack); street.Next() is { } home;) all.Add(home.Laid());
            else new StreetRow(w, cells, fd, hasBack).AddHouses(all);
        return all;
    }

    /// <summary>The cells that are cleared when a building of the town goes. A neighbour keeps those of which it has the greater part.</summary>
    public static List<int> Cleared(World w, Placed h)
    {
        var middle = new Vector2(h.frame.Translation.X, h.frame.Translation.Z);
        if (StreetHouses(w).Find(s => s.Key == h.key && s.Plot.Contains(middle)) is not { Plot: var plot }) return h.cells;
        var parts = new List<(int Cell, float Part)>();
        for (var j = Grid.Cell(plot.Y); j <= Grid.Cell(plot.Bottom); j++)
            for (var i = Grid.Cell(plot.X); i <= Grid.Cell(plot.Right); i++)
                parts.Add((i + Grid.N * j, plot.SharedArea(new Rect(Grid.CellX(i) - 0.5f, Grid.CellZ(j) - 0.5f, 1, 1))));
        // From this width on the rest would stay as a house. A narrow one may have less of every cell.
        var least = MathF.Min(0.4f, parts.Max(static p => p.Part)) - 0.001f;
        return parts.FindAll(p => p.Part > least).ConvertAll(static p => p.Cell);
    }

    /// <summary>A stretch of a row, so many cells deep, seen from above.</summary>
    internal static Rect PlotOf(in Matrix4x4 row, float from, float to, int depth)
    {
        Vector3 a = row.Point(new Vector3(from, 0, 0)), b = row.Point(new Vector3(to, 0, -depth));
        return Rect.Around(new Vector2(a.X, a.Z), new Vector2(b.X, b.Z));
    }
}
