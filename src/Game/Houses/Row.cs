namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// Builds one street row into the bucket. With a target nothing is built; instead the key of every house that holds
    /// target cells is reported with their number.
    /// </summary>
    public static void Row(
        World w, HouseParts? P, List<(int i, int j)> cells, int fd, bool[] hasBack, HashSet<int>? target, Action<string, int>? collect)
    {
        if (w.snowland)
        {
            TibetanHouses.Row(w, P, cells, fd, hasBack, target, collect);
            return;
        }
        var row = new StreetRow(w, cells, fd, hasBack);
        if (target is not null)
        {
            row.Collect(target, collect);
            return;
        }
        ArgumentNullException.ThrowIfNull(P);
        var before = Current;
        Current = DefaultStyle;
        try
        {
            row.Build(P);
        }
        finally
        {
            Current = before;
        }
    }
}
