namespace Reedhaven;

// A terrace ends in field stones without mortar or in a bank of earth, and grass climbs from its foot over both. Feet go along
// its rim, and water stands behind it.
public static partial class Fields
{
    /// <summary>Weathering that tells the shader of stones that these have no mortar.</summary>
    const float DryStone = 0.25f;

    /// <summary>Stones from the foot of a wall to its top, for those who climb it.</summary>
    const int Steps = 4;

    /// <summary>With fewer stones than this a bank is green all over.</summary>
    const float Turfed = 0.3f;

    /// <summary>Points of the turf in one cut, from the foot of the bank over the rim and the water's edge into the field.</summary>
    const int Rows = 9;

    static readonly Color Bank = Geo.Hex("#8a7656"), BankDark = Geo.Hex("#6f5e45"), Turf = Geo.Hex("#587f3c"), Trodden = Geo.Hex("#7d6f53");
    static readonly Color Fern = Geo.Hex("#4f7434"), Slate = Geo.Hex("#8c877c");
    internal static readonly Color Blade = Geo.Hex("#6d8f3f");

    /// <summary>One terrace edge along a line of world points; step is the height between terraces.</summary>
    /// <param name="turf">Takes what looks as the ground does.</param>
    public static void Strip(GeoBuilder g, GeoBuilder turf, IslandTerrain t, List<Vector2> line, float top, float step, int seed)
    {
        if (line.Count < 2) return;
        var pts = Contour.Smooth(line, 3);
        var n = pts.Length;
        var edge = new Edge[n];
        var sods = new Vector3[n * Rows];
        var corners = new int[n * Rows];
        var outline = new Vector3[n];
        for (var j = 0; j < n; j++) outline[j] = Outline(t, pts[j], Contour.Way(pts, j));
        for (var j = 0; j < n; j++) edge[j] = new Edge(t, pts[j], Contour.Around(pts, outline, j, 3), top, Contour.Whole(pts, j), sods.AsSpan(j * Rows, Rows));

        float along = 0, stairs = 2 + 3 * Noise.Hash(seed, 1, 766);
        for (var j = 0; j < n - 1; j++)
        {
            var end = along + Vector2.Distance(pts[j], pts[j + 1]);
            if (edge[j].Rise >= 0.35f * step || edge[j + 1].Rise >= 0.35f * step)
            {
                // A contour may run either way round its hill; the faces must look downhill all the same.
                var ahead = Vector3.Dot(Vector3.Cross(edge[j + 1].Foot - edge[j].Foot, edge[j].Crest - edge[j].Foot), edge[j].Wall) >= 0;
                var (a, b) = ahead ? (edge[j], edge[j + 1]) : (edge[j + 1], edge[j]);
                var earth = Geo.Mix(Bank, BankDark, 0.5f * Noise.Hash(seed, j / 6, 761));
                if (MathF.Max(a.Stones, b.Stones) > Turfed)
                {
                    var first = g.Count;
                    FaceQuad(g, a.Foot, b.Foot, b.Crest, a.Crest, a.Wall, b.Wall, earth * 1.5f, DryStone);
                    var (uA, uB) = ahead ? (4 * along, 4 * end) : (4 * end, 4 * along);
                    (g.uv[first], g.uv[first + 1], g.uv[first + 2], g.uv[first + 3]) = (new(uA, 0), new(uB, 0), new(uB, 4 * step), new(uA, 4 * step));
                }
                for (var k = 0; k < Rows - 1; k++) Sod(ahead ? j : j + 1, ahead ? j + 1 : j, k);

                var r = new Noise.Rng(Noise.Hash(Maths.Round(16 * pts[j].X), Maths.Round(16 * pts[j].Y), 767) + 0.0001f);
                Greenery(turf, a, b, sods.AsSpan(j * Rows, Rows), ref r);
                if (r.Next() < 0.05f) Rocks.LabRock(g, sods[j * Rows + 1], Rocks.Kind.Flat, 0.10f + 0.16f * r.Next(), 360 * r.Next(), ref r);
                if (end > stairs && j + Steps < n && edge[j].Stones > 0.75f && edge[j + Steps].Stones > 0.75f)
                {
                    for (var k = 0; k < Steps; k++) Step(g, edge[j + k], k, seed);
                    stairs = end + 4 + 5 * Noise.Hash(seed, j, 768);
                }
            }
            along = end;
        }

        void Sod(int a, int b, int k)
        {
            int p = Corner(a, k), q = Corner(b, k), r = Corner(b, k + 1), s = Corner(a, k + 1);
            turf.Triangle(p, q, r);
            turf.Triangle(p, r, s);
        }

        int Corner(int j, int k)
        {
            ref var corner = ref corners[j * Rows + k];
            if (corner != 0) return corner - 1;
            var along = sods[Contour.Beside(pts, j, 1) * Rows + k] - sods[Contour.Beside(pts, j, -1) * Rows + k];
            corner = 1 + edge[j].Corner(turf, t, sods.AsSpan(j * Rows, Rows), k, along);
            return corner - 1;
        }
    }

    /// <summary>The way downhill from a point, and how far this terrace has been built out over the one below, if that is deep enough.</summary>
    static Vector3 Outline(IslandTerrain t, Vector2 p, Vector2 way)
    {
        var m = new Vector2(-way.Y, way.X);
        if (At(0.3f) > At(-0.3f)) m = -m;
        var room = Maths.SmoothStep(0.16f, 0.05f, At(0.36f) - At(0.9f));
        return new Vector3(m, room * Maths.SmoothStep(0.35f, 0.75f, Noise.Value2(0.85f * p.X, 0.85f * p.Y, 763)));

        float At(float away) => t.HeightAt(p.X + away * m.X, p.Y + away * m.Y);
    }

    /// <summary>A cut through a terrace edge, from the foot of its wall over the rim into the field behind it.</summary>
    readonly struct Edge
    {
        /// <summary>Of the wall, whether it shows or not.</summary>
        public readonly Vector3 Foot, Crest, Wall;
        public readonly float Rise;
        /// <summary>1 for a wall of stones, 0 for a bank of earth.</summary>
        public readonly float Stones;

        /// <summary>1 where the meadow begins below.</summary>
        readonly float last;
        readonly float worn, ragged;

        /// <param name="outline">The way downhill, and how far the terrace has been built out.</param>
        /// <param name="sods">Takes the places of the turf.</param>
        public Edge(IslandTerrain t, Vector2 p, Vector3 outline, float top, float whole, Span<Vector3> sods)
        {
            var m = Maths.Normalise(new Vector2(outline.X, outline.Y));
            float low = At(0.36f), high = MathF.Min(At(-0.34f), top);
            Rise = high - low;
            (worn, ragged) = (N(0.9f, 765), N(6.1f, 764));
            last = Maths.SmoothStep(0.52f, 0.42f, low);
            // Where it ends, or the ground hardly steps down, it sinks into the slope.
            whole *= Maths.SmoothStep(0.09f, 0.24f, Rise);
            Stones = whole * Maths.SmoothStep(0.42f, 0.62f, N(0.43f, 769) + 0.1f * (ragged - 0.5f));

            float rim = 0.13f + 0.45f * outline.Z, path = 0.10f + 0.06f * N(1.1f, 762) + 0.11f * outline.Z;
            var skirt = 0.06f + (1 - Stones) * (0.12f + 0.12f * N(1.4f, 760)) + last * (0.10f + 0.45f * N(0.8f, 759));
            var turfed = MathF.Min(high, low + 0.05f + 0.10f * N(1.7f, 758) * (1 + last) + Rise * Maths.SmoothStep(1, Turfed, Stones));

            Foot = Point(rim + 0.055f, low - 0.07f);
            Crest = Point(rim + 0.025f, high - 0.005f);
            Wall = Maths.Normalise(new Vector3(m.X, 0.1f, m.Y));
            sods[0] = Point(rim + 0.07f + skirt, MathF.Min(At(rim + 0.07f + skirt), low) - 0.03f);
            sods[1] = Point(rim + 0.07f + 0.55f * skirt, Maths.Lerp(low, turfed, 0.28f));
            sods[2] = Point(rim + 0.07f + 0.15f * skirt, Maths.Lerp(low, turfed, 0.75f));
            sods[3] = Point(rim + 0.045f, turfed);
            sods[4] = Point(rim, high + 0.02f);
            sods[5] = Point(rim - 0.04f, high + 0.045f);
            sods[6] = Point(rim - path, high + 0.035f);
            sods[7] = Point(rim - path - 0.06f - 0.04f * ragged, high + 0.004f);
            sods[8] = Point(-0.36f, high + 0.004f);

            float At(float away) => t.HeightAt(p.X + away * m.X, p.Y + away * m.Y);
            Vector3 Point(float away, float y) => new(p.X + away * m.X, Maths.Lerp(MathF.Min(At(away), y) - 0.05f, y, whole), p.Y + away * m.Y);
            float N(float scale, int seed) => Noise.Value2(scale * p.X, scale * p.Y, seed);
        }

        /// <summary>One vertex of the turf, with the looks of the ground.</summary>
        /// <param name="along">From the same point of the cut before to that of the next one.</param>
        public int Corner(GeoBuilder g, IslandTerrain t, ReadOnlySpan<Vector3> sods, int k, Vector3 along)
        {
            var p = sods[k];
            var across = sods[Math.Min(k + 1, Rows - 1)] - sods[Math.Max(k - 1, 0)];
            var n = Maths.Normalise(Vector3.Cross(along, across));
            if (n.Y < 0) n = -n;
            var grass = Geo.Mix(Turf, Bank, 0.7f * ragged * ragged);
            if (k == 0) grass = Geo.Mix(grass, t.ColourAt(p.X, p.Z), last);
            // Feet leave earth where they go, and grass where they don't.
            if (k is 5 or 6) grass = Geo.Mix(grass, Trodden, 2.8f * worn - 1.1f);
            return g.Corner(p, n, grass.WithAlpha(k is 0 or 3 ? 0.8f : 1), k == Rows - 1 ? IslandTerrain.Tilled : IslandTerrain.Sods);
        }
    }

    /// <summary>Grass on the bank and over its rim, ferns between the stones, and here and there a bush.</summary>
    static void Greenery(GeoBuilder g, in Edge a, in Edge b, ReadOnlySpan<Vector3> sods, ref Noise.Rng r)
    {
        var lush = Noise.Value2(1.1f * a.Crest.X, 1.1f * a.Crest.Z, 770);
        if (r.Next() < 1.7f * lush - 0.3f) Tuft(g, Vector3.Lerp(a.Crest, b.Crest, r.Next()), a.Wall, 0.07f + 0.07f * r.Next(), 6, Blade, ref r);
        if (r.Next() < 0.15f * a.Stones) Tuft(g, Vector3.Lerp(a.Foot, a.Crest, 0.3f + 0.6f * r.Next()), a.Wall, 0.06f + 0.05f * r.Next(), 6, Fern, ref r);
        for (var n = (int)(4 * r.Next() * (1 - 0.7f * a.Stones)); n > 0; n--)
        {
            var row = (int)(3 * r.Next());
            var at = Vector3.Lerp(sods[row], sods[row + 1], r.Next()) + r.Next() * (b.Crest - a.Crest);
            Tuft(g, at, a.Wall, 0.08f + 0.07f * r.Next(), 5, Geo.Mix(Blade, Turf, r.Next()), ref r);
        }
        if (r.Next() > 0.035f) return;
        for (var n = 0; n < 5; n++) Tuft(g, sods[1], new Vector3(r.Next() - 0.5f, 0, r.Next() - 0.5f), 0.14f + 0.10f * r.Next(), 9, Fern, ref r);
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
            int a = Corner(root, 0.55f), b = Corner(bow + side, 0.9f), c = Corner(bow - side, 0.9f), d = Corner(tip, 1.3f);
            g.Triangle(a, b, c);
            g.Triangle(c, b, d);

            int Corner(Vector3 p, float light) => g.Corner(p, n, (colour * light).WithAlpha(1), IslandTerrain.Sods);
        }
    }

    /// <summary>A long stone that sticks out of the wall; several, each higher than the last, are a way up.</summary>
    static void Step(GeoBuilder g, in Edge at, int k, int seed)
    {
        var colour = Geo.Vary(Slate, Noise.Hash(seed, k, 771), 0.2f);
        var y = at.Foot.Y + 0.07f + at.Rise * (k + 0.6f) / Steps;
        g.Box(Geo.Mat(at.Foot.X, y, at.Foot.Z, 0.12f, 0.04f, 0.14f, MathF.Atan2(at.Wall.X, at.Wall.Z)), colour);
    }

    /// <summary>One quad between two cuts, a and d on the one and b and c on the other, with the normal of each.</summary>
    static void FaceQuad(GeoBuilder g, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 na, Vector3 nb, Color colour, float weathering)
    {
        var first = g.Count;
        g.Quad(a, b, c, d, na, colour.WithAlpha(weathering), default, default, default, default);
        (g.nor[first + 1], g.nor[first + 2]) = (nb, nb);
    }
}
