using System.Collections;

namespace Reedhaven;

/// <summary>The houses of the highland: none are built yet.</summary>
public static partial class TibetanHouses
{
    /// <summary>Will build one street row, or report the houses that hold target cells, as the row builder of the water town does.</summary>
    public static void Row(
        World w, HouseParts? P, List<(int i, int j)> cells, int fd, bool[] hasBack, HashSet<int>? target, Action<string, int>? collect)
    {
    }

    public static IEnumerator RowSteps(World w, HouseParts P, List<(int i, int j)> cells, int fd, bool[] hasBack, object? target, object? collect, Func<bool> over)
    {
        yield break;
    }

    /// <summary>The steps that choose what stands between the houses, as those of the water town do: none yet.</summary>
    internal static readonly (string name, Action<World, IslandTerrain, DetailPlan> choose)[] Details = [];
}
