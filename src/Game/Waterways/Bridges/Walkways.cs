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

    /// <summary>One walkway: its cells from end to end.</summary>
    public sealed record Route(string id, List<int> cells)
    {
        public bool Lake => id.StartsWith("lake/", StringComparison.Ordinal);
    }

    public static Vector3 Centre(int k) => new(Grid.CellX(k % Grid.N), 0, Grid.CellZ(k / Grid.N));

    /// <summary>Height of a route's deck: just above the ground at its last cell.</summary>
    public static float Deck(Route r, IslandTerrain t)
    {
        var end = Centre(r.cells[^1]);
        return MathF.Max(t.HeightAt(end.X, end.Z), Grid.LandH) + 0.035f;
    }
}
