namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A house as its row lays it out, known before anything is built.</summary>
    /// <param name="Key">Names its sheet.</param>
    /// <param name="Plot">Its share of the row, seen from above.</param>
    /// <param name="Walls">The part of it on which it is built.</param>
    /// <param name="Carried">Writes the sheet with which it looks the same in another row; null while nothing is chosen for it.</param>
    public sealed record StreetHouse(string Key, Rect Plot, Rect Walls, Func<HouseSpec>? Carried);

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

    /// <summary>
    /// The cells that are cleared when buildings go, and the sheets that go with them. Neighbours keep the cells of which they have
    /// the greater part. They also keep a sheet that they share, as two houses may where a long street is cut into rows.
    /// </summary>
    public static (List<int> Cells, List<string> Sheets) Cleared(World w, List<Placed> going, List<Placed> all)
    {
        // The buildings that stand may be older than the painting, and two of them then have one name.
        var street = StreetHouses(w);
        List<string> sheets = [.. from h in going where h.type == PlacedType.House && street.Count(o => o.Key == h.key) <= going.Count(o => o.key == h.key) select h.key];
        if (w.snowland)
        {
            var staying = all.Except(going).ToList();
            return ([.. going.SelectMany(h => HighlandLot.Cleared(h, staying)).Distinct()], sheets);
        }
        var cells = new HashSet<int>();
        var plots = new List<List<(int Cell, float Part)>>();
        var parts = new Dictionary<int, float>();
        foreach (var h in going)
        {
            var middle = new Vector2(h.frame.Translation.X, h.frame.Translation.Z);
            if (street.Find(s => s.Key == h.key && s.Plot.Contains(middle)) is { } house) plots.Add(PartsOf(house.Plot));
            else cells.UnionWith(h.cells);
        }
        foreach (var (cell, part) in plots.SelectMany(static p => p)) parts[cell] = parts.GetValueOrDefault(cell) + part;
        foreach (var plot in plots)
        {
            // From this width on the rest would stay as a house. A narrow one may have less of every cell.
            var least = MathF.Min(0.4f, plot.Max(static p => p.Part)) - 0.001f;
            cells.UnionWith(from p in plot where parts[p.Cell] > least select p.Cell);
        }
        return ([.. cells], sheets);
    }

    /// <summary>How much of each cell a plot takes.</summary>
    internal static List<(int Cell, float Part)> PartsOf(Rect plot)
    {
        var parts = new List<(int, float)>();
        for (var j = Grid.Cell(plot.Y); j <= Grid.Cell(plot.Bottom); j++)
            for (var i = Grid.Cell(plot.X); i <= Grid.Cell(plot.Right); i++)
                parts.Add((i + Grid.N * j, plot.SharedArea(new Rect(Grid.CellX(i) - 0.5f, Grid.CellZ(j) - 0.5f, 1, 1))));
        return parts;
    }

    /// <summary>A stretch of a row, so many cells deep, seen from above.</summary>
    internal static Rect PlotOf(in Matrix4x4 row, float from, float to, int depth)
    {
        Vector3 a = row.Point(new Vector3(from, 0, 0)), b = row.Point(new Vector3(to, 0, -depth));
        return Rect.Around(new Vector2(a.X, a.Z), new Vector2(b.X, b.Z));
    }
}
