using System.Globalization;

namespace Reedhaven;

/// <summary>Galleries and zig-zag bridges along the water, kept as routes of cells in a sheet of the world.</summary>
public static partial class Walkways
{
    public const string Key = "waterfront-walkways";

    /// <summary>Removes every walkway that passes through a cell.</summary>
    public static void Erase(World w, int k)
    {
        if (!w.houses.TryGetValue(Key, out var sheet)) return;
        for (var n = sheet.slots.Count - 1; n >= 0; n--)
        {
            var id = sheet.slots[n];
            if (!id.StartsWith("lake/", StringComparison.Ordinal) && !id.StartsWith("gallery/", StringComparison.Ordinal)) continue;
            if (!Passes(sheet.values[n], k)) continue;
            w.EditWalkways(s =>
            {
                s.Clear(id);
                s.Clear("style/" + id);
                s.Clear("style/" + id + "/seed");
            });
            n = Math.Min(n, sheet.slots.Count);
        }
    }

    static bool Passes(ReadOnlySpan<char> cells, int k)
    {
        foreach (var part in cells.Split(','))
            if (int.TryParse(cells[part], NumberStyles.Integer, CultureInfo.InvariantCulture, out var cell) && cell == k)
                return true;
        return false;
    }
}
