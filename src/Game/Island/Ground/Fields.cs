namespace Reedhaven;

/// <summary>The edges of terraced paddies, one along each contour of the field cells.</summary>
public static partial class Fields
{
    const int V = Grid.V;

    public static void Build(World w, IslandTerrain t, GeoBuilder g)
    {
        if (!w.feature.AsSpan().Contains((byte)Feature.Field)) return;
        var heights = new float[V * V];
        for (var z = 0; z < V; z++)
            for (var x = 0; x < V; x++)
                heights[x + V * z] = t.HeightAt(X(x), X(z));

        for (var i = 1; i <= 8; i++)
        {
            var top = Grid.LandH + World.StepH * i;
            new Contour(w, heights, top - 0.19f).Chains((points, first) => Strip(g, t, points, top, World.StepH, first + 7919 * i));
        }
    }

    static float X(int gx) => gx * 0.25f - 48;

    /// <summary>The line on which the ground passes one height, near field cells only.</summary>
    sealed class Contour
    {
        readonly Dictionary<long, Vector2> crossings = [];
        readonly List<(long A, long B)> segments = [];
        readonly Dictionary<long, List<int>> touching = [];

        public Contour(World w, float[] heights, float level)
        {
            var keys = new List<long>(4);
            for (var z = 0; z < V - 1; z++)
                for (var x = 0; x < V - 1; x++)
                {
                    if (!FieldNear(w, x, z)) continue;
                    float a = heights[x + V * z], b = heights[x + 1 + V * z], c = heights[x + 1 + V * (z + 1)], d = heights[x + V * (z + 1)];
                    if (level < a && level < b && level < c && level < d || level > a && level > b && level > c && level > d) continue;
                    keys.Clear();
                    Edge(x, z, a, x + 1, z, b);
                    Edge(x + 1, z, b, x + 1, z + 1, c);
                    Edge(x + 1, z + 1, c, x, z + 1, d);
                    Edge(x, z + 1, d, x, z, a);
                    for (var k = 0; k + 1 < keys.Count; k += 2) Join(keys[k], keys[k + 1]);
                }

            void Edge(int ax, int az, float ha, int bx, int bz, float hb)
            {
                if (ha < level == hb < level) return;
                long p = az * V + ax, q = bz * V + bx;
                var key = Math.Min(p, q) * (V * V) + Math.Max(p, q);
                if (!crossings.ContainsKey(key))
                    crossings[key] = Vector2.Lerp(new Vector2(X(ax), X(az)), new Vector2(X(bx), X(bz)), Maths.Clamp01((level - ha) / (hb - ha)));
                keys.Add(key);
            }
        }

        void Join(long a, long b)
        {
            Touch(a);
            Touch(b);
            segments.Add((a, b));

            void Touch(long key)
            {
                if (!touching.TryGetValue(key, out var list)) touching[key] = list = [];
                list.Add(segments.Count);
            }
        }

        static bool FieldNear(World w, int gx, int gz)
        {
            int i = Math.Min(gx / 4, Grid.N - 1), j = Math.Min(gz / 4, Grid.N - 1);
            // Where a lane climbs, its steps take the place of the edge
            if (w.F(i, j) == Feature.Path && (gx % 4 is 1 or 2 && Lane(0, 1) || gz % 4 is 1 or 2 && Lane(1, 0))) return false;
            for (var dj = -1; dj <= 1; dj++)
                for (var di = -1; di <= 1; di++)
                    if (w.F(i + di, j + dj) == Feature.Field) return true;
            return false;

            bool Lane(int dx, int dz) => w.F(i - dx, j - dz) == Feature.Path || w.F(i + dx, j + dz) == Feature.Path;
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
                    bool openA = touching[a].Count == 1, openB = touching[b].Count == 1;
                    if (loops == 0 && !openA && !openB) continue;
                    var points = Follow(s, loops == 1 || openA ? a : b, taken);
                    if (points.Count >= 2) chain(points, s);
                }
        }

        List<Vector2> Follow(int segment, long from, bool[] taken)
        {
            var points = new List<Vector2> { crossings[from] };
            while (segment >= 0)
            {
                taken[segment] = true;
                var (a, b) = segments[segment];
                from = from == a ? b : a;
                points.Add(crossings[from]);
                segment = -1;
                foreach (var next in touching[from])
                    if (!taken[next]) { segment = next; break; }
            }
            return points;
        }
    }
}
