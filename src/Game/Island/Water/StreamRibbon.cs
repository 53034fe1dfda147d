namespace Reedhaven;

/// <summary>
/// Lays streams as ribbons with their wet banks: they leap where the bed drops, gather in a pool below, and widen towards the sea.
/// </summary>
/// <remarks>
/// Vertex colours say how steep the water is, how far down its course, how much it foams, and how much of it there is at all;
/// texture coordinates how far from the middle in half widths of the water, and four times the length.
/// </remarks>
sealed class StreamRibbon(IslandTerrain terrain, List<Vector4> spray)
{
    /// <summary>Where the ribbon has vertices: a bank lies outside the water on either side.</summary>
    static readonly float[] across = [-1.9f, -1, -0.75f, -0.5f, -0.25f, 0, 0.25f, 0.5f, 0.75f, 1, 1.9f];

    readonly List<Vector3> pos = [], nor = [];
    readonly List<Color> col = [];
    readonly List<Vector2> uv = [];
    readonly List<int> idx = [];

    public void Add(List<Vector3> path)
    {
        var (pts, falls) = WithFalls(Calm(path));
        var steep = Steepness(pts, falls);
        Sprinkle(pts, steep);
        var pools = Pools(pts, falls);
        RunOut(pts, falls);

        var count = pts.Count;
        var sofar = new float[count];
        for (var k = 1; k < count; k++) sofar[k] = sofar[k - 1] + Vector3.Distance(pts[k - 1], pts[k]);
        var half = new float[count];
        for (var k = 0; k < count; k++) half[k] = HalfWidth(k);
        for (var k = 0; k < count; k++)
        {
            float f = (float)k / (count - 1), togo = sofar[^1] - sofar[k], foam = 0;
            foreach (var (at, radius) in pools) foam = MathF.Max(foam, (falls[k] ? 1.5f : 1) - Vector3.Distance(at, pts[k]) / (2.5f * radius));
            var wide = falls[k] ? half[k] : Around(half, k, 2);
            Row(pts, falls, k, wide, new Color(Around(steep, k, 3), f, foam, MathF.Min(1, 8 * f) * Maths.SmoothStep(0, 0.3f, togo)), 4 * sofar[k]);
        }

        float HalfWidth(int k)
        {
            var wide = Streams.HalfWidth((float)k / (count - 1));
            if (falls[k]) return 1.15f * wide;
            // Between its banks it is now wide, now narrow, and at the mouth it spreads over the sand.
            wide *= (1 - 0.3f * Around(steep, k, 3)) * (0.8f + 0.5f * Noise.Value2(1.7f * pts[k].X, 1.7f * pts[k].Z, 703));
            wide *= 1 + 1.1f * Maths.SmoothStep(0.9f, 0, sofar[^1] - sofar[k]);
            foreach (var (at, radius) in pools)
                wide = MathF.Max(wide, MathF.Sqrt(MathF.Max(0, radius * radius - Vector3.DistanceSquared(at, pts[k]))));
            return wide;
        }
    }

    /// <summary>The mean of some numbers around one.</summary>
    static float Around(float[] numbers, int k, int reach)
    {
        var sum = 0f;
        for (var o = -reach; o <= reach; o++) sum += numbers[Math.Clamp(k + o, 0, numbers.Length - 1)];
        return sum / (2 * reach + 1);
    }

    /// <summary>One row of vertices from bank to bank, and the quads that join it to the last one.</summary>
    void Row(List<Vector3> pts, List<bool> falls, int k, float half, Color what, float v)
    {
        var dir = Direction(pts, falls, k);
        var side = new Vector3(-dir.Y, 0, dir.X);
        var normal = falls[k] ? Maths.Normalise(new Vector3(dir.X, 0.35f, dir.Y)) : Up(pts[k]);
        // Falling water is free of the rock.
        var ahead = new Vector3(dir.X, 0, dir.Y);
        var middle = pts[k];
        for (var n = 0; falls[k] && n < 6 && (Hits(0) || Hits(-0.5f) || Hits(0.5f)); n++) middle += 0.04f * ahead;
        foreach (var u in across)
        {
            var p = middle + side * (u * half);
            if (falls[k]) p += ahead * (0.04f * MathF.Max(0, 1 - u * u));
            p.Y = MathF.Max(Ground(p) + 0.025f, falls[k] ? p.Y : 0.006f);
            pos.Add(p);
            nor.Add(falls[k] ? Maths.Normalise(normal + side * (0.5f * u)) : normal);
            col.Add(what);
            uv.Add(new Vector2(u, v));
        }
        if (k == 0) return;
        for (var i = 0; i < across.Length - 1; i++)
        {
            int b = pos.Count - across.Length + i, a = b - across.Length;
            idx.AddRange([a, a + 1, b, a + 1, b + 1, b]);
        }

        bool Hits(float u) => Ground(middle + side * (u * half)) > middle.Y - 0.04f;
    }

    /// <summary>The ground as it is and as it is drawn, whichever is higher.</summary>
    float Ground(Vector3 p) => MathF.Max(terrain.HeightAt(p.X, p.Z), terrain.MeshHeightAt(p.X, p.Z));

    /// <summary>The way up from the ground around a point, without its small creases.</summary>
    Vector3 Up(Vector3 p)
    {
        const float Reach = 0.3f;
        return Maths.Normalise(new Vector3(
            terrain.HeightAt(p.X - Reach, p.Z) - terrain.HeightAt(p.X + Reach, p.Z), 2 * Reach,
            terrain.HeightAt(p.X, p.Z - Reach) - terrain.HeightAt(p.X, p.Z + Reach)));
    }

    /// <summary>The way of the water in even steps. Where the ground hardly falls, it was found by feeling back and forth.</summary>
    List<Vector3> Calm(List<Vector3> path)
    {
        var now = Contour.Smooth([.. path.Select(p => new Vector2(p.X, p.Z))], 14);
        var even = new List<Vector3> { path[0] };
        var at = now[0];
        foreach (var p in now)
            while (Vector2.Distance(at, p) >= Streams.Step)
            {
                at += Streams.Step * Vector2.Normalize(p - at);
                even.Add(new Vector3(at.X, terrain.HeightAt(at.X, at.Y), at.Y));
            }
        even.Add(path[^1]);
        return even;
    }

    /// <summary>Replaces steep runs by the arc of falling water.</summary>
    (List<Vector3> Points, List<bool> Falls) WithFalls(List<Vector3> path)
    {
        var pts = new List<Vector3> { path[0] };
        var falls = new List<bool> { false };
        for (var k = 1; k < path.Count; k++)
        {
            var a = path[k - 1];
            if ((a.Y - path[k].Y) / Streams.Step >= 2.2f)
            {
                while (k + 1 < path.Count && (path[k].Y - path[k + 1].Y) / Streams.Step > 0.5f) k++;
                var b = path[k];
                var way = new Vector2(b.X - a.X, b.Z - a.Z);
                var reach = way.Length();
                var dir = reach > 0.0001f ? way / reach : Vector2.UnitY;
                var n = Math.Max(Maths.Ceil((a.Y - b.Y) / 0.1f), 3);
                // Into the sea it leaps clear of the rocks on the shore.
                var clear = b.Y < 0 ? 0.2f : 0;
                path[k] += clear * new Vector3(dir.X, 0, dir.Y);
                reach += clear;
                var lip = MathF.Min(reach, 0.12f + clear);
                // The first row lies on the lip, or its rock would stand out of the water.
                for (var j = 0; j < n; j++)
                {
                    var f = MathF.Max(j, 0.2f) / n;
                    // It leaps off the lip; down a long slope it follows the face.
                    var away = MathF.Max(lip * MathF.Sqrt(f) + 0.04f * MathF.Sin(MathF.PI * f), reach * f);
                    var y = a.Y + (b.Y - a.Y) * Maths.Clamp01(0.7f * f + 0.3f * f * f);
                    // Where the rock bulges, the water keeps in front of it.
                    while (away < reach && terrain.HeightAt(a.X + dir.X * away, a.Z + dir.Y * away) > y - 0.03f) away += 0.02f;
                    pts.Add(new Vector3(a.X + dir.X * away, y, a.Z + dir.Y * away));
                    falls.Add(true);
                }
            }
            pts.Add(path[k]);
            falls.Add(false);
        }
        return (pts, falls);
    }

    static float[] Steepness(List<Vector3> pts, List<bool> falls)
    {
        var s = new float[pts.Count];
        for (var k = 1; k < s.Length; k++)
        {
            var way = new Vector2(pts[k - 1].X - pts[k].X - 0.0001f, pts[k - 1].Z - pts[k].Z - 0.0001f).Length();
            s[k] = falls[k] ? 1 : Maths.Clamp01(((pts[k - 1].Y - pts[k].Y) / way - 0.3f) / 0.55f);
        }
        return s;
    }

    /// <summary>Notes where drops fly: below each steep run, and at the mouth.</summary>
    void Sprinkle(List<Vector3> pts, float[] steep)
    {
        var drop = 0f;
        for (var k = 1; k < pts.Count; k++)
        {
            if (steep[k] > 0.5f)
            {
                drop += pts[k - 1].Y - pts[k].Y;
                continue;
            }
            if (drop > 0.1f) spray.Add(new Vector4(pts[k].X, MathF.Max(pts[k].Y, 0) + 0.02f, pts[k].Z, drop));
            drop = 0;
        }
        spray.Add(new Vector4(pts[^1].X, 0.01f, pts[^1].Z, drop + 0.15f));
    }

    /// <summary>Below a fall the water has dug itself a basin, the wider the higher it falls.</summary>
    static List<(Vector3 At, float Radius)> Pools(List<Vector3> pts, List<bool> falls)
    {
        var pools = new List<(Vector3, float)>();
        for (int k = 1, lip = 0; k < pts.Count; k++)
        {
            if (falls[k] && !falls[k - 1]) lip = k - 1;
            if (falls[k] || !falls[k - 1]) continue;
            var radius = Maths.Clamp(0.12f + 0.10f * (pts[lip].Y - pts[k].Y), 0.14f, 0.34f);
            pools.Add((pts[Math.Min(k + (int)(0.85f * radius / Streams.Step), pts.Count - 1)], radius));
        }
        return pools;
    }

    /// <summary>Carries the ribbon on into the sea, in which it is lost.</summary>
    static void RunOut(List<Vector3> pts, List<bool> falls)
    {
        var dir = Maths.Normalise((pts[^1] - pts[^2]) with { Y = 0 });
        for (var n = 0; n < 6; n++)
        {
            pts.Add(pts[^1] + dir * Streams.Step);
            falls.Add(false);
        }
    }

    static Vector2 Direction(List<Vector3> pts, List<bool> falls, int k)
    {
        int from = Math.Max(k - 2, 0), to = Math.Min(k + 2, pts.Count - 1);
        if (falls[k])
        {
            from = k;
            while (from > 0 && falls[from]) from--;
            to = Math.Min(from + 1, pts.Count - 1);
        }
        return Maths.Normalise(new Vector2(pts[to].X - pts[from].X, pts[to].Z - pts[from].Z));
    }

    public Mesh? ToMesh()
    {
        if (pos.Count == 0) return null;
        var mesh = new Mesh("Streams");
        mesh.Allocate(pos.Count, VertexLayout.Solid);
        mesh.Set(VertexAttribute.Position, pos.ToArray());
        mesh.Set(VertexAttribute.Normal, nor.ToArray());
        mesh.Set(VertexAttribute.Colour, col.ToArray());
        mesh.Set(VertexAttribute.Uv0, uv.ToArray());
        mesh.SetIndices(idx.ToArray(), wide: true);
        mesh.RecalculateBounds();
        return mesh;
    }
}
