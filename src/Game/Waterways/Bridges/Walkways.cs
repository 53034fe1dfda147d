using System.Globalization;
using System.Runtime.CompilerServices;

namespace Reedhaven;

/// <summary>
/// Boardwalks out to a pavilion in a lake, and covered galleries from house to house. The player lays them; a sheet of the
/// world keeps each as its list of cells.
/// </summary>
public static partial class Walkways
{
    public const string Key = "waterfront-walkways";

    const int MostCells = 288;

    /// <summary>One walkway: its cells from end to end. A boardwalk begins at its pavilion and ends ashore.</summary>
    public sealed record Route(string id, List<int> cells)
    {
        public bool Lake => id.StartsWith("lake/", StringComparison.Ordinal);
    }

    /// <summary>What the sheet holds: the walkways that stand, all their cells, and those in whose way something was built since.</summary>
    sealed record Laid(List<Route> Routes, HashSet<int> Cells, HashSet<string> Blocked);

    static readonly Reading<Laid> laid = new(Read);

    // Walkways that were blocked at some time in one stroke. The stroke that clears their way must not take them along.
    static readonly ConditionalWeakTable<World, Spared> spared = [];

    sealed class Spared
    {
        public readonly HashSet<string> Ids = [];
        public int Stroke = -1;
    }

    public static List<Route> Routes(World w) => laid.Of(w).Routes;

    /// <summary>The cells of all walkways that stand.</summary>
    public static IReadOnlySet<int> Cells(World w) => laid.Of(w).Cells;

    public static Vector3 Centre(int k) => new(Grid.CellX(k % Grid.N), 0, Grid.CellZ(k / Grid.N));

    /// <summary>Height of a route's deck: just above the ground at its last cell.</summary>
    public static float Deck(Route r, IslandTerrain t)
    {
        var end = Centre(r.cells[^1]);
        return MathF.Max(t.HeightAt(end.X, end.Z), Grid.LandH) + 0.035f;
    }

    static Laid Read(World w)
    {
        var found = new Laid([], [], []);
        if (!w.houses.TryGetValue(Key, out var sheet)) return found;
        for (var n = 0; n < Math.Min(sheet.slots.Count, sheet.values.Count); n++)
        {
            if (ReadRoute(w, sheet.slots[n], sheet.values[n]) is not { } route) continue;
            if (!HasWay(w, route)) found.Blocked.Add(route.id);
            else
            {
                found.Routes.Add(route);
                found.Cells.UnionWith(route.cells);
            }
        }
        return found;
    }

    /// <summary>A stored walkway, or null when the text is none: a chain of cells that touch along their sides.</summary>
    static Route? ReadRoute(World w, string id, string text)
    {
        if (!id.StartsWith("lake/", StringComparison.Ordinal) && !id.StartsWith("gallery/", StringComparison.Ordinal)) return null;
        var cells = new List<int>();
        foreach (var part in text.AsSpan().Split(','))
        {
            if (!int.TryParse(text.AsSpan()[part], NumberStyles.Integer, CultureInfo.InvariantCulture, out var k)) return null;
            if (k is < 0 or >= Grid.N * Grid.N || !w.Inside(k % Grid.N, k / Grid.N) || cells.Count == MostCells) return null;
            if (cells.Count > 0 && !Touch(cells[^1], k)) return null;
            cells.Add(k);
        }
        return cells.Count < 2 ? null : new Route(id, cells);
    }

    static bool Touch(int a, int b) => Math.Abs(a % Grid.N - b % Grid.N) + Math.Abs(a / Grid.N - b / Grid.N) == 1;

    /// <summary>Whether nothing was built or dug in the way of a walkway since it was laid.</summary>
    static bool HasWay(World w, Route route)
    {
        for (var n = 0; n < route.cells.Count; n++)
        {
            var k = route.cells[n];
            var (land, feature) = (w.ground[k] == (byte)Ground.Land, (Feature)w.feature[k]);
            var free = feature == Feature.None || feature == Feature.Path && land;
            if (!free || route.Lake && land != (n == route.cells.Count - 1)) return false;
        }
        return true;
    }

    /// <summary>Removes every walkway that passes through a cell, and in the highland every line above it.</summary>
    public static void Erase(World w, int k)
    {
        if (!w.houses.TryGetValue(Key, out var sheet)) return;
        if (w.snowland) HighlandFieldLines.Erase(w, sheet, k);
        var now = laid.Of(w);
        var standing = spared.GetOrCreateValue(w);
        if (standing.Stroke != w.Strokes) standing.Ids.Clear();
        standing.Stroke = w.Strokes;
        standing.Ids.UnionWith(now.Blocked);
        if (!now.Cells.Contains(k)) return;
        foreach (var route in now.Routes)
        {
            if (!route.cells.Contains(k) || standing.Ids.Contains(route.id)) continue;
            w.EditWalkways(sheet =>
            {
                sheet.Clear(route.id);
                sheet.Clear("style/" + route.id);
                sheet.Clear("style/" + route.id + "/seed");
            });
        }
    }
}
