using System.Globalization;

namespace Reedhaven;

// Finds the way of a new walkway.
public static partial class Walkways
{
    /// <summary>How far out a pavilion may stand, and how near to the shore, in cells.</summary>
    const int Farthest = 10, Nearest = 2;

    /// <summary>A gallery is level; the ground below it may differ so much.</summary>
    const float Level = 0.22f;

    static (int x, int y) XY(int k) => (k % Grid.N, k / Grid.N);
    static int Index(int x, int y) => y * Grid.N + x;

    /// <summary>Lays a boardwalk from the shore to a pavilion on a cell of the lake; false when there is no way.</summary>
    public static bool PlaceLake(Island island, int anchor)
    {
        var w = island.World;
        var a = XY(anchor);
        if (w.desert || !w.Editable(a.x, a.y) || w.G(a.x, a.y) != Ground.Water) return false;

        // Where it may come ashore, the nearest first
        var shores = new List<(int distance, int k)>();
        var nearest = int.MaxValue;
        for (var dy = -Farthest; dy <= Farthest; dy++)
            for (var dx = -Farthest; dx <= Farthest; dx++)
            {
                var distance = dx * dx + dy * dy;
                var (x, y) = (a.x + dx, a.y + dy);
                if (distance > Farthest * Farthest || !w.Editable(x, y) || w.G(x, y) != Ground.Land) continue;
                nearest = Math.Min(nearest, distance);
                if (w.F(x, y) is Feature.None or Feature.Path) shores.Add((distance, Index(x, y)));
            }
        if (nearest < Nearest * Nearest) return false;
        shores.Sort();

        var taken = new HashSet<int>(laid.Of(w).Cells);
        foreach (var thing in island.Placed) taken.UnionWith(thing.cells);
        var bridges = Bridges.Preview(w);
        foreach (var (_, shore) in shores)
            foreach (var route in BentRoutes(a, XY(shore)))
            {
                if (route is null || !route.TrueForAll(k => Free(k, k == route[^1]))) continue;
                w.EditWalkways(sheet => sheet.Set("lake/" + Grid.CellSlot(anchor), Write(route)));
                return true;
            }
        return false;

        bool Free(int k, bool ashore) =>
            w.Editable(k % Grid.N, k / Grid.N) && !taken.Contains(k)
            && (ashore || w.ground[k] == (byte)Ground.Water && w.feature[k] == (byte)Feature.None)
            && !Bridges.Cover(bridges, Centre(k)) && !Bridges.Cover(Bridges.Of(w).Free, Centre(k));
    }

    static string Write(List<int> cells) => string.Join(',', cells.Select(k => k.ToString(CultureInfo.InvariantCulture)));

    /// <summary>The ways between two cells with a bend or two, the best first; a boardwalk is never straight. Null is a way that does not work out.</summary>
    public static IEnumerable<List<int>?> BentRoutes((int x, int y) a, (int x, int y) b)
    {
        var (dx, dy) = (b.x - a.x, b.y - a.y);
        if (dx != 0 && dy != 0)
        {
            if (Math.Abs(dx) >= 2) yield return Trace(a, (a.x + dx / 2, a.y), (a.x + dx / 2, b.y), b);
            if (Math.Abs(dy) >= 2) yield return Trace(a, (a.x, a.y + dy / 2), (b.x, a.y + dy / 2), b);
            yield return Trace(a, (b.x, a.y), b);
            yield return Trace(a, (a.x, b.y), b);
            yield break;
        }
        // Straight ahead it steps aside, and back just before the shore
        var (sx, sy) = (Math.Sign(dx), Math.Sign(dy));
        for (var s = 1; s >= -1; s -= 2)
        {
            var (ox, oy) = (-sy * s, sx * s);
            yield return Trace(a, (a.x + ox, a.y + oy), (b.x - sx + ox, b.y - sy + oy), (b.x - sx, b.y - sy), b);
        }
    }

    /// <summary>The cells along a line of points, or null where it runs aslant, off the map or through itself.</summary>
    public static List<int>? Trace(params ReadOnlySpan<(int x, int y)> points)
    {
        var at = points[0];
        List<int> cells = [Index(at.x, at.y)];
        foreach (var to in points[1..])
        {
            if (at.x != to.x && at.y != to.y) return null;
            while (at != to)
            {
                at = (at.x + Math.Sign(to.x - at.x), at.y + Math.Sign(to.y - at.y));
                if (at.x is < 0 or >= Grid.N || at.y is < 0 or >= Grid.N || cells.Contains(Index(at.x, at.y))) return null;
                cells.Add(Index(at.x, at.y));
            }
        }
        return cells;
    }

    /// <summary>The cells of the building at a cell, if a gallery can begin or end there.</summary>
    public static List<int>? Anchor(Island island, int cell)
    {
        foreach (var thing in island.Placed)
            if (thing.type is Houses.PlacedType.House or Houses.PlacedType.Wall && thing.cells.Contains(cell)) return thing.cells;
        if (cell is < 0 or >= Grid.N * Grid.N) return null;
        var w = island.World;
        if (w.feature[cell] == (byte)Feature.Custom && island.Object.Get<BuildLab>() is { } lab) return lab.WalkwayAnchor(cell);
        if (w.cottage[cell] == 0) return null;

        // A cottage with its plot
        List<int> found = [cell];
        for (var n = 0; n < found.Count; n++)
            foreach (var (dx, dy) in ((int, int)[])[(-1, 0), (1, 0), (0, 1), (0, -1)])
            {
                var (x, y) = (found[n] % Grid.N + dx, found[n] / Grid.N + dy);
                if (w.Inside(x, y) && w.cottage[Index(x, y)] != 0 && !found.Contains(Index(x, y))) found.Add(Index(x, y));
            }
        return found;
    }

    /// <summary>The way of a gallery between two buildings, with one corner at most. While it is being drawn the second may be missing.</summary>
    public static List<int>? GalleryPath(Island island, int start, int end, bool requireEnd)
    {
        var w = island.World;
        List<int>? from = Anchor(island, start), to = Anchor(island, end);
        if (w.desert || from is null || from.Contains(end) || to is null && requireEnd) return null;
        var taken = laid.Of(w).Cells;
        var height = island.Terrain.HeightAt(Centre(start).X, Centre(start).Z);
        var (a, b) = (XY(start), XY(end));
        return Try((b.x, a.y)) ?? Try((a.x, b.y));

        List<int>? Try((int, int) corner)
        {
            if (Trace(a, corner, b) is not { } line) return null;
            var first = line.FindIndex(k => !from.Contains(k));
            var last = to is null ? line.Count - 1 : line.FindLastIndex(k => !to.Contains(k));
            if (first < 0 || last <= first) return null;
            line = line[first..(last + 1)];
            return line.TrueForAll(Free) ? line : null;
        }

        bool Free(int k)
        {
            var (land, feature, at) = (w.ground[k] == (byte)Ground.Land, (Feature)w.feature[k], Centre(k));
            return w.Editable(k % Grid.N, k / Grid.N) && !taken.Contains(k)
                && (feature == Feature.None || feature == Feature.Path && land)
                && (!land || MathF.Abs(island.Terrain.HeightAt(at.X, at.Z) - height) <= Level)
                && !Bridges.Cover(Bridges.Of(w).Free, at);
        }
    }

    /// <summary>Lays a gallery between two buildings as one undo step; false when there is no way.</summary>
    public static bool PlaceGallery(Island island, int start, int end)
    {
        if (GalleryPath(island, start, end, requireEnd: true) is not { } line) return false;
        island.World.BeginStroke();
        island.World.EditWalkways(sheet => sheet.Set("gallery/" + Grid.CellSlot(line[0]), Write(line)));
        island.World.EndStroke();
        return true;
    }
}
