using System.Collections;

namespace Reedhaven;

/// <summary>The houses of the highland and all that they are built of.</summary>
public static partial class TibetanHouses
{
    /// <summary>The kinds of houses that a street has of its own, beside those of the regions.</summary>
    public enum Archetype
    {
        LhasaBarkhor, DanbaJiarong, KhamPitchedChalet, NyingchiStiltHouse, BarkhorGalleryShop, GelugpaYellowLabrang, MonasteryLabrang,
        StoneWatchtower, LowCottage,
    }

    /// <summary>
    /// Builds one street row into the bucket. With a target nothing is built; instead the key of every house that holds
    /// target cells is reported with their number.
    /// </summary>
    public static void Row(
        World w, HouseParts? P, List<(int i, int j)> cells, int fd, bool[]? hasBack, HashSet<int>? target, Action<string, int>? collect)
    {
        for (var steps = RowSteps(w, P, cells, fd, hasBack, target, collect, null); steps.MoveNext();) { }
    }

    /// <summary>The same house by house: rests after each one that leaves no time for more.</summary>
    /// <param name="before">The bucket that stood here, from which houses are copied that stay as they were.</param>
    public static IEnumerator RowSteps(
        World w, HouseParts? P, List<(int i, int j)>? cells, int fd, bool[]? hasBack, HashSet<int>? target, Action<string, int>? collect, Func<bool>? over,
        HouseParts? before = null)
    {
        if (cells is null or []) yield break;
        for (var street = new Street(w, cells, fd, hasBack); street.Next() is { } house;)
        {
            if (target is null) house.Build(P ?? throw new ArgumentNullException(nameof(P)), before);
            else if (house.Held(target) is > 0 and var held) collect?.Invoke(house.key, held);
            if (over?.Invoke() == true) yield return null;
        }
    }
}
