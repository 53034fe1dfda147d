namespace Reedhaven;

/// <summary>The edges of terraced paddies: a wall of field stones under overhanging sods, and a ditch along each contour of the field cells.</summary>
public static class Fields
{
    const int V = Grid.V;

    /// <summary>The weathering that tells the shader of stones that these are laid without mortar.</summary>
    const float DryStone = 0.25f;

    static readonly Color Bank = Geo.Hex("#8a7656"), BankDark = Geo.Hex("#6f5e45"), Lip = Geo.Hex("#7aa143"), Mud = Geo.Hex("#5c5a3f");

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

    /// <summary>One terrace edge along a line of world points; step is the height between terraces.</summary>
    public static void Strip(GeoBuilder g, IslandTerrain t, List<Vector2> line, float top, float step, int seed)
    {
        if (line.Count < 2) return;
        var pts = Rounded(line);
        var n = pts.Length;
        var edge = new Edge[n];
        for (var j = 0; j < n; j++) edge[j] = new Edge(t, pts[j], pts[Math.Min(j + 1, n - 1)] - pts[Math.Max(j - 1, 0)], top);

        var along = 0f;
        for (var j = 0; j < n - 1; j++)
        {
            var end = along + Vector2.Distance(pts[j], pts[j + 1]);
            if (edge[j].Rise >= 0.35f * step || edge[j + 1].Rise >= 0.35f * step)
            {
                // A contour may run either way round its hill; the faces must look downhill all the same.
                var ahead = Vector3.Dot(Vector3.Cross(edge[j + 1].Foot - edge[j].Foot, edge[j].Sod - edge[j].Foot), edge[j].Normal) >= 0;
                var (a, b) = ahead ? (edge[j], edge[j + 1]) : (edge[j + 1], edge[j]);
                var (uA, uB) = ahead ? (4 * along, 4 * end) : (4 * end, 4 * along);
                var face = Geo.Mix(Bank, BankDark, 0.5f * Noise.Hash(seed, j / 12, 761));
                FaceQuad(g, a.Foot, b.Foot, b.Sod, a.Sod, a.Normal, b.Normal, face.WithAlpha(DryStone), uA, uB, 4 * step);
                var lip = Geo.Mix(Lip, face, 0.12f * Noise.Hash(seed, j / 12, 762));
                FaceQuad(g, a.Sod, b.Sod, b.Crest, a.Crest, a.Normal, b.Normal, lip * 0.8f, uA, uB, 4 * step);
                g.Quad(a.Crest, b.Crest, b.Inner, a.Inner, Vector3.UnitY, lip, default, default, default, default, default);
                g.Quad(a.Inner, b.Inner, b.Ditch, a.Ditch, Vector3.UnitY, Mud, default, default, default, default, default);
            }
            along = end;
        }
    }

    /// <summary>The line with its corners cut off; it has one only because the ground's heights lie on a grid.</summary>
    static Vector2[] Rounded(List<Vector2> line)
    {
        var round = new Vector2[2 * line.Count];
        round[0] = line[0];
        for (var i = 0; i < line.Count - 1; i++)
        {
            round[2 * i + 1] = Vector2.Lerp(line[i], line[i + 1], 0.25f);
            round[2 * i + 2] = Vector2.Lerp(line[i], line[i + 1], 0.75f);
        }
        round[^1] = line[^1];
        return round;
    }

    /// <summary>A cut through a terrace edge: stones, sods that hang over them by more or less, a trodden rim, and the ditch behind it.</summary>
    readonly struct Edge
    {
        public readonly Vector3 Foot, Sod, Crest, Inner, Ditch, Normal;
        public readonly float Rise;

        public Edge(IslandTerrain t, Vector2 p, Vector2 way, float top)
        {
            var m = Maths.Normalise(new Vector2(-way.Y, way.X));
            if (At(0.3f) > At(-0.3f)) m = -m;
            float low = At(0.36f), high = MathF.Min(At(-0.34f), top);
            Rise = high - low;
            float belly = 0.07f * (N(1.9f, 763) - 0.5f), ragged = N(6.1f, 764), worn = N(2.7f, 765);
            Foot = Point(0.235f + belly, low - 0.07f);
            Sod = Point(0.205f + belly + 0.02f * ragged, high - 0.015f - Rise * (0.02f + 0.42f * ragged * ragged));
            Crest = Point(0.165f + belly, high + 0.014f + 0.035f * worn);
            Inner = Point(-0.22f - 0.06f * worn, high + 0.016f);
            Ditch = Point(-0.31f - 0.05f * ragged, high + 0.008f);
            Normal = Maths.Normalise(new Vector3(m.X, 0.6f, m.Y));

            float At(float away) => t.HeightAt(p.X + away * m.X, p.Y + away * m.Y);
            Vector3 Point(float away, float y) => new(p.X + away * m.X, y, p.Y + away * m.Y);
            float N(float scale, int seed) => Noise.Value2(scale * p.X, scale * p.Y, seed);
        }
    }

    /// <summary>One quad of a riser, with its own normal at either end.</summary>
    static void FaceQuad(GeoBuilder g, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 na, Vector3 nb, Color colour, float uA, float uB, float vTop)
    {
        var first = g.pos.Count;
        g.Quad(a, b, c, d, na, colour, new Vector2(uA, 0), new Vector2(uB, 0), new Vector2(uB, vTop), new Vector2(uA, vTop), default);
        g.nor[first + 1] = nb;
        g.nor[first + 2] = nb;
    }
}
