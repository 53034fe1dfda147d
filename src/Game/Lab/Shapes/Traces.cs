namespace Reedhaven;

/// <summary>Joins many short stretches, found cell by cell, to lines. They end at junctions.</summary>
sealed class Traces
{
    readonly Dictionary<int, int> numbers = [];
    readonly List<Vector2> points = [];
    readonly List<List<int>> next = [];

    /// <summary>The number of a point; whoever finds it again knows it by its key.</summary>
    public int Point(int key, Vector2 at)
    {
        if (numbers.TryGetValue(key, out var known)) return known;
        points.Add(at);
        next.Add([]);
        return numbers[key] = points.Count - 1;
    }

    public void Join(int a, int b)
    {
        next[a].Add(b);
        next[b].Add(a);
    }

    /// <summary>All lines, each stretch in one of them; rings end where they begin. Nothing is left to join afterwards.</summary>
    public List<List<Vector2>> Lines()
    {
        var lines = new List<List<Vector2>>();
        // From ends and junctions first; what remains are rings
        var ends = new bool[points.Count];
        for (var p = 0; p < points.Count; p++) ends[p] = next[p].Count != 2;
        foreach (var open in (ReadOnlySpan<bool>)[true, false])
            for (var p = 0; p < points.Count; p++)
                while (ends[p] == open && next[p].Count > 0) lines.Add(Follow(p));
        return lines;

        List<Vector2> Follow(int start)
        {
            var line = new List<Vector2> { points[start] };
            var at = start;
            do
            {
                var to = next[at][^1];
                next[at].RemoveAt(next[at].Count - 1);
                next[to].Remove(at);
                line.Add(points[to]);
                at = to;
            }
            while (!ends[at] && next[at].Count > 0);
            return line;
        }
    }
}
