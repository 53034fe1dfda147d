namespace Reedhaven;

// A terrace ends in field stones without mortar, in a bank of earth, or in some of both; on top runs a trodden rim, and water
// stands behind it.
public static partial class Fields
{
    /// <summary>Weathering that tells the shader of stones what else it has before it: stones without mortar, a field, and earth that drinks the rain.</summary>
    const float DryStone = 0.25f, Paddy = 0.15f, Earth = 0.05f;

    /// <summary>Stones from the foot of a wall to its top, for those who climb it.</summary>
    const int Steps = 4;

    static readonly Color Bank = Geo.Hex("#8a7656"), BankDark = Geo.Hex("#6f5e45"), Lip = Geo.Hex("#7aa143");
    internal static readonly Color Blade = Geo.Hex("#6d8f3f");
    static readonly Color Fern = Geo.Hex("#4f7434"), Slate = Geo.Hex("#8c877c"), Trodden = Geo.Hex("#8d8163");

    /// <summary>One terrace edge along a line of world points; step is the height between terraces.</summary>
    public static void Strip(GeoBuilder g, IslandTerrain t, List<Vector2> line, float top, float step, int seed)
    {
        if (line.Count < 2) return;
        var pts = Contour.Smooth(line, 3);
        var n = pts.Length;
        var edge = new Edge[n];
        for (var j = 0; j < n; j++) edge[j] = new Edge(t, pts[j], Contour.Way(pts, j), top, Contour.Whole(pts, j));

        float along = 0, stairs = 2 + 3 * Noise.Hash(seed, 1, 766);
        for (var j = 0; j < n - 1; j++)
        {
            var end = along + Vector2.Distance(pts[j], pts[j + 1]);
            if (edge[j].Rise >= 0.35f * step || edge[j + 1].Rise >= 0.35f * step)
            {
                // A contour may run either way round its hill; the faces must look downhill all the same.
                var ahead = Vector3.Dot(Vector3.Cross(edge[j + 1].Foot - edge[j].Foot, edge[j].Crest - edge[j].Foot), edge[j].Normal) >= 0;
                var (a, b) = ahead ? (edge[j], edge[j + 1]) : (edge[j + 1], edge[j]);
                var (uA, uB) = ahead ? (4 * along, 4 * end) : (4 * end, 4 * along);
                Section(g, a, b, uA, uB, 4 * step, Geo.Mix(Bank, BankDark, 0.5f * Noise.Hash(seed, j / 6, 761)));
                Greenery(g, a, b, new Noise.Rng(Noise.Hash(seed, j, 767) + 0.0001f));
                if (end > stairs && j + Steps < n && edge[j].Stones > 0.75f && edge[j + Steps].Stones > 0.75f)
                {
                    for (var k = 0; k < Steps; k++) Step(g, edge[j + k], k, seed);
                    stairs = end + 4 + 5 * Noise.Hash(seed, j, 768);
                }
            }
            along = end;
        }
    }

    static void Section(GeoBuilder g, in Edge a, in Edge b, float uA, float uB, float vTop, Color earth)
    {
        var up = Vector3.UnitY;
        var first = g.Count;
        FaceQuad(g, a.Foot, b.Foot, b.Sod, a.Sod, a.Wall, b.Wall, earth * 1.5f, earth * 1.5f, DryStone);
        (g.uv[first], g.uv[first + 1], g.uv[first + 2], g.uv[first + 3]) = (new(uA, 0), new(uB, 0), new(uB, vTop), new(uA, vTop));
        FaceQuad(g, a.Sod, b.Sod, b.Crest, a.Crest, a.Normal, b.Normal, a.Turf(earth) * 0.85f, b.Turf(earth) * 0.85f, Earth);
        FaceQuad(g, a.Crest, b.Crest, b.Inner, a.Inner, up, up, a.Rim, b.Rim, Earth);
        FaceQuad(g, a.Inner, b.Inner, b.Waterline, a.Waterline, up, up, a.Rim * 0.6f, b.Rim * 0.6f, Earth);
        // Nothing grows and no water stands where it is steep.
        var level = Maths.Normalise(Vector3.Cross(b.Field - a.Waterline, a.Field - b.Waterline));
        FaceQuad(g, a.Waterline, b.Waterline, b.Field, a.Field, level, level, earth * 0.7f, earth * 0.7f, Paddy);
    }

    /// <summary>A cut through a terrace edge, from the foot of its wall over the rim into the field behind it.</summary>
    readonly struct Edge
    {
        public readonly Vector3 Foot, Sod, Crest, Inner, Waterline, Field, Normal, Wall;
        public readonly float Rise;
        /// <summary>How much of the height is laid of stones; the rest is a bank of earth.</summary>
        public readonly float Stones;

        readonly float worn, ragged;

        public Edge(IslandTerrain t, Vector2 p, Vector2 way, float top, float whole)
        {
            var m = Maths.Normalise(new Vector2(-way.Y, way.X));
            if (At(0.3f) > At(-0.3f)) m = -m;
            float low = At(0.36f), high = MathF.Min(At(-0.34f), top);
            Rise = high - low;
            var belly = 0.06f * (N(1.9f, 763) - 0.5f);
            (worn, ragged) = (N(1.3f, 765), N(6.1f, 764));
            Stones = Maths.Clamp01(2.4f * N(0.47f, 769) - 0.40f + 0.35f * (ragged - 0.5f));
            var bank = 1 - Stones;
            // Where it ends, or the ground hardly steps down, it sinks into the slope.
            whole *= Maths.SmoothStep(0.09f, 0.24f, Rise);
            Foot = Point(0.215f + belly + 0.08f * bank, low - 0.07f);
            Sod = Point(0.195f + belly + 0.06f * bank, low - 0.03f + (Rise + 0.02f) * Stones);
            Crest = Point(0.165f + belly - 0.08f * bank, high + 0.03f + 0.03f * (1 - worn));
            Inner = Point(0.045f + belly - 0.08f * bank - 0.05f * ragged, high + 0.035f);
            Waterline = Point(-0.03f + belly - 0.08f * bank - 0.05f * ragged, high + 0.004f);
            Field = Point(-0.36f, high + 0.004f);
            Normal = Maths.Normalise(new Vector3(m.X, 0.6f, m.Y));
            Wall = Maths.Normalise(new Vector3(m.X, 0.1f, m.Y));

            float At(float away) => t.HeightAt(p.X + away * m.X, p.Y + away * m.Y);
            Vector3 Point(float away, float y) => new(p.X + away * m.X, Maths.Lerp(MathF.Min(At(away), y) - 0.05f, y, whole), p.Y + away * m.Y);
            float N(float scale, int seed) => Noise.Value2(scale * p.X, scale * p.Y, seed);
        }

        public Color Turf(Color earth) => Geo.Mix(Lip, earth, 0.15f + 0.9f * ragged * ragged);

        /// <summary>Feet leave earth where they go, and grass where they don't.</summary>
        public Color Rim => Geo.Mix(Lip, Trodden, 1.6f * worn - 0.4f);
    }

    /// <summary>Grass that hangs over the rim and grows on the bank, and ferns between the stones.</summary>
    static void Greenery(GeoBuilder g, in Edge a, in Edge b, Noise.Rng r)
    {
        var lush = Noise.Value2(1.1f * a.Crest.X, 1.1f * a.Crest.Z, 770);
        if (r.Next() < 1.7f * lush - 0.3f) Tuft(g, Vector3.Lerp(a.Crest, b.Crest, r.Next()), a.Normal, 0.07f + 0.07f * r.Next(), 6, Blade, ref r);
        if (r.Next() < 0.9f - a.Stones)
        {
            var up = r.Next();
            Tuft(g, Vector3.Lerp(Vector3.Lerp(a.Sod, a.Crest, up), Vector3.Lerp(b.Sod, b.Crest, up), r.Next()), a.Normal, 0.07f + 0.08f * r.Next(), 6, Blade, ref r);
        }
        if (r.Next() < 0.15f * a.Stones) Tuft(g, Vector3.Lerp(a.Foot, a.Sod, 0.3f + 0.6f * r.Next()), a.Normal, 0.06f + 0.05f * r.Next(), 6, Fern, ref r);
    }

    /// <summary>Blades that grow out of one point and bow down over the edge.</summary>
    internal static void Tuft(GeoBuilder g, Vector3 root, Vector3 outward, float length, int blades, Color green, ref Noise.Rng r)
    {
        for (; blades > 0; blades--)
        {
            var (sin, cos) = MathF.SinCos(2.4f * (r.Next() - 0.5f));
            var way = Maths.Normalise(new Vector3(cos * outward.X - sin * outward.Z, 0, sin * outward.X + cos * outward.Z));
            var l = length * (0.6f + 0.6f * r.Next());
            var side = new Vector3(-way.Z, 0, way.X) * (0.007f + 0.004f * r.Next());
            Vector3 bow = root + way * (0.45f * l) + Vector3.UnitY * (0.28f * l), tip = root + way * (0.9f * l) - Vector3.UnitY * (0.5f * l * r.Next());
            var colour = Geo.Vary(green, r.Next(), 0.25f);
            var n = Maths.Normalise(way + Vector3.UnitY);
            int a = Corner(root, 0.6f), b = Corner(bow + side, 1), c = Corner(bow - side, 1), d = Corner(tip, 1.15f);
            g.Triangle(a, b, c);
            g.Triangle(c, b, d);

            int Corner(Vector3 p, float light) => g.Corner(p, n, (colour * light).WithAlpha(Earth), default);
        }
    }

    /// <summary>A long stone that sticks out of the wall; several, each higher than the last, are a way up.</summary>
    static void Step(GeoBuilder g, in Edge at, int k, int seed)
    {
        var colour = Geo.Vary(Slate, Noise.Hash(seed, k, 771), 0.2f);
        var y = at.Foot.Y + 0.07f + at.Rise * (k + 0.6f) / Steps;
        g.Box(Geo.Mat(at.Foot.X, y, at.Foot.Z, 0.12f, 0.04f, 0.14f, MathF.Atan2(at.Normal.X, at.Normal.Z)), colour);
    }

    /// <summary>One quad between two cuts, a and d on the one and b and c on the other, with the normal and the colour of each.</summary>
    static void FaceQuad(GeoBuilder g, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 na, Vector3 nb, Color left, Color right, float weathering)
    {
        var first = g.Count;
        g.Quad(a, b, c, d, na, left.WithAlpha(weathering), default, default, default, default);
        (g.nor[first + 1], g.nor[first + 2]) = (nb, nb);
        (g.col[first + 1], g.col[first + 2]) = (right.WithAlpha(weathering), right.WithAlpha(weathering));
    }
}
