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

    /// <summary>A stretch of a row, so many cells deep, seen from above.</summary>
    internal static Rect PlotOf(in Matrix4x4 row, float from, float to, int depth)
    {
        Vector3 a = row.Point(new Vector3(from, 0, 0)), b = row.Point(new Vector3(to, 0, -depth));
        return Rect.Around(new Vector2(a.X, a.Z), new Vector2(b.X, b.Z));
    }
}
