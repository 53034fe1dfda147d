namespace Reedhaven;

/// <summary>The houses of the highland.</summary>
public static partial class TibetanHouses
{
    /// <summary>Builds one street row, or reports the houses that hold target cells, as the row builder of the water town does.</summary>
    public static void Row(
        World w, HouseParts? P, List<(int i, int j)> cells, int fd, bool[] hasBack, HashSet<int>? target, Action<string, int>? collect)
    {
    }
}
