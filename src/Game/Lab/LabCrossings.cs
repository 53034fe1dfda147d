using System.Globalization;

namespace Reedhaven;

/// <summary>Finds where paths cross water. A straight way from bank to bank is bridged; any other is laid with planks.</summary>
public static class LabCrossings
{
    /// <summary>Ground below this height is as good as water.</summary>
    const float Shore = 0.32f;

    /// <summary>Nothing is built for what is shorter, or has fewer squares on water.</summary>
    const float Shortest = 0.45f, ShortestJetty = 0.8f;
    const int Fewest = 6;

    /// <summary>How far from a path's end the land behind a beach may lie.</summary>
    const float Beach = 0.55f;

    /// <summary>So many steps of the path on the banks help to find the direction.</summary>
    const int Approach = 5;

    /// <summary>A connected stretch of path on water, the way along it, and the bridge that takes its place, if one does.</summary>
    public sealed class Stretch(List<(int I, int J)> squares, Vector2 way, Bridges.Plan? bridge)
    {
        public readonly List<(int I, int J)> Squares = squares;
        public readonly Vector2 Way = way;
        public readonly Bridges.Plan? Bridge = bridge;
    }

    public static bool Wet(BuildLab lab, Vector2 p) => lab.IsWater(p) || lab.island.Terrain.HeightAt(p.X, p.Y) < Shore;

    /// <summary>Whether the town has a bridge of its own there.</summary>
    public static bool Bridged(BuildLab lab, Vector2 p) => lab.Main && lab.IsWater(p) && lab.island.World.F(Grid.Cell(p.X), Grid.Cell(p.Y)) == Feature.Path;

    /// <param name="wet">The squares of paths that lie on water, without those on bridges of the town.</param>
    public static List<Stretch> Find(BuildLab lab, PathGrid paths, HashSet<(int I, int J)> wet)
    {
        var found = new List<Stretch>();
        var seen = new HashSet<(int, int)>();
        foreach (var first in wet)
        {
            if (!seen.Add(first)) continue;
            List<(int I, int J)> squares = [first];
            for (var n = 0; n < squares.Count; n++)
                foreach (var next in Beside(squares[n]))
                    if (wet.Contains(next) && seen.Add(next)) squares.Add(next);
            // On a beach the path runs down to the water; along it, it stays dry on planks.
            var crosses = squares.Count(s => lab.IsWater(PathGrid.Centre(s.I, s.J))) >= Fewest;
            if ((crosses || squares.Count(s => PathGrid.Centre(s.I, s.J) is var p && lab.island.Terrain.HeightAt(p.X, p.Y) < Grid.WaterY) >= Fewest) &&
                Span(lab, paths, squares, wet, crosses) is { } stretch) found.Add(stretch);
        }
        return found;
    }

    static ReadOnlySpan<(int, int)> Beside((int I, int J) s) => new[] { (s.I + 1, s.J), (s.I - 1, s.J), (s.I, s.J + 1), (s.I, s.J - 1) };

    static Stretch? Span(BuildLab lab, PathGrid paths, List<(int I, int J)> stretch, HashSet<(int, int)> wet, bool crosses)
    {
        // The main direction of its squares, and of those through which the path comes and goes
        var points = stretch.ConvertAll(static s => PathGrid.Centre(s.I, s.J));
        AddApproaches(points, paths, stretch, wet);
        var mean = Vector2.Zero;
        foreach (var p in points) mean += p / points.Count;
        float xx = 0, zz = 0, xz = 0;
        foreach (var p in points)
        {
            var d = p - mean;
            xx += d.X * d.X;
            zz += d.Y * d.Y;
            xz += d.X * d.Y;
        }
        var turn = MathF.Atan2(2 * xz, xx - zz) / 2 * Maths.Degrees;
        var straight = 90 * Maths.Round(turn / 90);
        if (MathF.Abs(Maths.DeltaAngle(turn, straight)) < 10) turn = straight;
        var (sin, cos) = MathF.SinCos(turn * Maths.Radians);
        Vector2 dir = new(cos, sin), side = new(-sin, cos);

        // How far it reaches along that direction and across
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var (i, j) in stretch)
        {
            var d = PathGrid.Centre(i, j) - mean;
            var at = new Vector2(Vector2.Dot(d, dir), Vector2.Dot(d, side));
            (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
        }
        var (length, across) = (high.X - low.X + PathGrid.Cell, high.Y - low.Y + PathGrid.Cell);
        var width = stretch.Count * PathGrid.Cell * PathGrid.Cell / length;
        var centre = mean + dir * (high.X + low.X) / 2 + side * (high.Y + low.Y) / 2;
        if (length < Shortest) return null;
        // It winds, or ends in the water. Planks for a step or two would look like a boat.
        if (!crosses || lab.island.World.desert || across > width + MathF.Max(0.25f, 0.2f * length) || !Lands(1) || !Lands(-1))
        {
            if (length < ShortestJetty) return null;
            var (s, c) = MathF.SinCos(45 * Maths.Round(turn / 45) * Maths.Radians);
            return new Stretch(stretch, new Vector2(c, s), null);
        }

        var S = Math.Max(1, Maths.Round(length - 0.2f));
        var (K, N) = (Maths.Round(4 * centre.X), Maths.Round(4 * centre.Y));
        var slot = string.Create(CultureInfo.InvariantCulture, $"{LabPaths.Slots}{K},{N}");
        return new Stretch(stretch, dir, Bridges.FreePlan(lab.island.World, centre - dir * (S / 2f), dir, S, MathF.Min(across, width + 0.08f), slot, K + 100000, N));

        // A path that ends on the beach has reached the bank, too.
        bool Lands(int end)
        {
            for (var beyond = 0f; beyond < Beach; beyond += 0.05f)
            {
                var p = centre + dir * (end * (length / 2 + beyond));
                if (!Wet(lab, p)) return true;
                if (beyond > 0.09f && lab.island.Terrain.HeightAt(p.X, p.Y) < Grid.WaterY) return false;
            }
            return false;
        }
    }

    static void AddApproaches(List<Vector2> points, PathGrid paths, List<(int I, int J)> stretch, HashSet<(int, int)> wet)
    {
        var reached = new HashSet<(int, int)>(stretch);
        List<(int I, int J)> from = stretch;
        for (var step = 0; step < Approach; step++)
        {
            var next = new List<(int I, int J)>();
            foreach (var s in from)
                foreach (var (i, j) in Beside(s))
                {
                    if (paths[i, j] < 0 || wet.Contains((i, j)) || !reached.Add((i, j))) continue;
                    next.Add((i, j));
                    points.Add(PathGrid.Centre(i, j));
                }
            from = next;
        }
    }
}
