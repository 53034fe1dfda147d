using System.Numerics;

namespace Reedhaven;

/// <summary>The lines on which the ground passes one height, as far as somebody asks for them.</summary>
sealed class Contour
{
    const int V = Grid.V;

    /// <summary>A point of a line, between two vertices of the ground, and the segments that meet there; an open line ends with one.</summary>
    record struct Crossing(Vector2 At, int First = -1, int Second = -1);

    readonly List<Crossing> crossings = [];
    readonly List<(int A, int B)> segments = [];

    public Contour(IslandTerrain t, float level, Func<int, int, bool> near)
    {
        var known = new Dictionary<int, int>();
        var around = new List<int>(4);
        for (var z = 0; z < V - 1; z++)
        {
            ReadOnlySpan<float> row = t.heights.AsSpan(V * z, V), next = t.heights.AsSpan(V * (z + 1), V);
            for (var x = 0; x < V - 1; x++)
            {
                // Most of the ground lies far above or below, and is passed in long steps.
                while (x + Vector<float>.Count <= V && OneSide(row[x..], next[x..])) x += Vector<float>.Count - 1;
                if (x >= V - 1) break;
                float a = row[x], b = row[x + 1], c = next[x + 1], d = next[x];
                if (a < level == b < level && b < level == c < level && c < level == d < level) continue;
                if (!near(x, z)) continue;
                around.Clear();
                Edge(x, z, a, x + 1, z, b);
                Edge(x + 1, z, b, x + 1, z + 1, c);
                Edge(x + 1, z + 1, c, x, z + 1, d);
                Edge(x, z + 1, d, x, z, a);
                for (var k = 0; k + 1 < around.Count; k += 2) Join(around[k], around[k + 1]);
            }
        }

        bool OneSide(ReadOnlySpan<float> row, ReadOnlySpan<float> next)
        {
            Vector<int> below = Vector.LessThan(new(row), new Vector<float>(level)), beside = Vector.LessThan(new(next), new Vector<float>(level));
            return below == beside && (below == Vector<int>.Zero || below == Vector<int>.AllBitsSet);
        }

        void Edge(int ax, int az, float ha, int bx, int bz, float hb)
        {
            if (ha < level == hb < level) return;
            // Its first vertex, and whether it leads on in the row or to the next one
            var key = 2 * (Math.Min(az, bz) * V + Math.Min(ax, bx)) + (az == bz ? 0 : 1);
            if (!known.TryGetValue(key, out var crossing))
            {
                known[key] = crossing = crossings.Count;
                crossings.Add(new Crossing(Vector2.Lerp(new Vector2(X(ax), X(az)), new Vector2(X(bx), X(bz)), Maths.Clamp01((level - ha) / (hb - ha)))));
            }
            around.Add(crossing);
        }
    }

    static float X(int gx) => gx * 0.25f - 48;

    void Join(int a, int b)
    {
        Touch(a);
        Touch(b);
        segments.Add((a, b));

        void Touch(int k) => crossings[k] = crossings[k].First < 0 ? crossings[k] with { First = segments.Count } : crossings[k] with { Second = segments.Count };
    }

    /// <summary>Open lines from their ends first, then closed loops, each with the number of its first segment.</summary>
    public void Chains(Action<List<Vector2>, int> chain)
    {
        var taken = new bool[segments.Count];
        for (var loops = 0; loops < 2; loops++)
            for (var s = 0; s < segments.Count; s++)
            {
                if (taken[s]) continue;
                var (a, b) = segments[s];
                bool openA = crossings[a].Second < 0, openB = crossings[b].Second < 0;
                if (loops == 0 && !openA && !openB) continue;
                var points = Follow(s, loops == 1 || openA ? a : b, taken);
                if (points.Count >= 2) chain(points, s);
            }
    }

    List<Vector2> Follow(int segment, int from, bool[] taken)
    {
        var points = new List<Vector2> { crossings[from].At };
        while (segment >= 0 && !taken[segment])
        {
            taken[segment] = true;
            var (a, b) = segments[segment];
            from = from == a ? b : a;
            var (at, first, second) = crossings[from];
            points.Add(at);
            segment = segment == first ? second : first;
        }
        return points;
    }

    /// <summary>The line without its corners; it has them only because the ground's heights lie on a grid.</summary>
    public static Vector2[] Smooth(List<Vector2> line, int passes)
    {
        Vector2[] now = [.. line], next = new Vector2[now.Length];
        var closed = now[0] == now[^1] && now.Length > 3;
        for (; passes > 0; passes--)
        {
            for (var i = 1; i < now.Length - 1; i++) next[i] = 0.25f * now[i - 1] + 0.5f * now[i] + 0.25f * now[i + 1];
            next[0] = next[^1] = closed ? 0.25f * now[^2] + 0.5f * now[0] + 0.25f * now[1] : default;
            if (!closed) (next[0], next[^1]) = (now[0], now[^1]);
            (now, next) = (next, now);
        }
        return now;
    }

    /// <summary>The direction of a line at one of its points; what ends where it began has no end.</summary>
    public static Vector2 Way(Vector2[] line, int j)
    {
        int last = line.Length - 1, before = j > 0 ? j - 1 : 0, after = j < last ? j + 1 : last;
        if (line[0] == line[last] && j == 0) before = last - 1;
        if (line[0] == line[last] && j == last) after = 1;
        return Maths.Normalise(line[after] - line[before]);
    }

    /// <summary>The number of a point some steps further along a line, which may run around an island.</summary>
    public static int Beside(Vector2[] line, int j, int steps) =>
        line[0] == line[^1] ? Maths.Mod(j + steps, line.Length - 1) : Math.Clamp(j + steps, 0, line.Length - 1);

    /// <summary>The mean of what belongs to the points around one of a line; the nearer, the more it counts.</summary>
    public static Vector3 Around(Vector2[] line, Vector3[] all, int j, int reach)
    {
        var sum = Vector3.Zero;
        for (var o = -reach; o <= reach; o++) sum += (reach + 1 - Math.Abs(o)) * all[Beside(line, j, o)];
        return sum / ((reach + 1) * (reach + 1));
    }

    /// <summary>1 along a line, 0 at its open ends.</summary>
    public static float Whole(Vector2[] line, int j) => line[0] == line[^1] ? 1 : Maths.Clamp01(0.3f * Math.Min(j, line.Length - 1 - j));
}
