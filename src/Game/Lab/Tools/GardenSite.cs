namespace Reedhaven;

/// <summary>The ground on which gardens may grow, and all that stands on it.</summary>
public sealed class GardenSite
{
    /// <summary>The paved squares.</summary>
    public readonly List<(int I, int J)> path = [];
    public readonly List<LabGarden.HouseBox> houses = [];

    /// <summary>Lines of walls and fences, and the points where one walks through.</summary>
    public readonly List<List<Vector2>> walls = [];
    public readonly List<Vector2> gates = [];

    /// <summary>Plants that stand here already, with the room that each takes.</summary>
    public readonly List<(Vector2 At, float Radius)> painted = [];

    /// <summary>What is under a point: 0 open ground, 1 a path, 2 nothing to plant on; and how high the ground is.</summary>
    public Func<Vector2, int> classify = static _ => 0;
    public Func<Vector2, float> ground = static _ => Grid.LandH;

    /// <summary>The look of the bed around a point.</summary>
    public Func<Vector2, LabGarden.BedLook> look = static _ => default;

    /// <summary>
    /// The stretches of ground that have paths, in squares. Whatever stands in one is too far from all others to matter there.
    /// </summary>
    public List<IntRect> Stretches()
    {
        const int tile = LabPaths.TileSide;
        var tiles = new Dictionary<(int, int), IntRect>();
        foreach (var (i, j) in path)
        {
            var at = (Maths.Floor((float)i / tile), Maths.Floor((float)j / tile));
            var here = new IntRect(i, j, 1, 1);
            tiles[at] = tiles.TryGetValue(at, out var others) ? Union(others, here) : here;
        }
        List<(IntRect Rect, bool Paved)> all = [.. tiles.Values.Select(static rect => (rect, true))];
        foreach (var h in houses)
        {
            var r = new Vector2(MathF.Sqrt(h.Lf * h.Lf + h.Wf * h.Wf) / 2);
            all.Add((Between(h.c - r, h.c + r), false));
        }
        foreach (var wall in walls)
        {
            var (low, high) = Loops.Box(wall);
            all.Add((Between(low, high), false));
        }

        // Joined for as long as any two touch
        for (var n = 0; n < all.Count; n++) all[n] = (Widen(all[n].Rect), all[n].Paved);
        for (var n = 0; n < all.Count; n++)
            for (var m = 0; m < all.Count; m++)
            {
                if (m == n || !Touch(all[n].Rect, all[m].Rect)) continue;
                all[n] = (Union(all[n].Rect, all[m].Rect), all[n].Paved | all[m].Paved);
                all.RemoveAt(m);
                (n, m) = (m < n ? n - 1 : n, -1);
            }
        return [.. all.Where(static one => one.Paved).Select(static one => one.Rect)];

        static IntRect Between(Vector2 a, Vector2 b) => IntRect.Between(PathGrid.At(a.X), PathGrid.At(a.Y), PathGrid.At(b.X) + 1, PathGrid.At(b.Y) + 1);
        static IntRect Widen(IntRect a) => new(a.XMin - GardenPlan.Margin, a.YMin - GardenPlan.Margin, a.Width + 2 * GardenPlan.Margin, a.Height + 2 * GardenPlan.Margin);
        static bool Touch(IntRect a, IntRect b) => a.XMin <= b.XMax && b.XMin <= a.XMax && a.YMin <= b.YMax && b.YMin <= a.YMax;
        static IntRect Union(IntRect a, IntRect b) =>
            IntRect.Between(Math.Min(a.XMin, b.XMin), Math.Min(a.YMin, b.YMin), Math.Max(a.XMax, b.XMax), Math.Max(a.YMax, b.YMax));
    }
}
