namespace Reedhaven;

/// <summary>Lays streams as ribbons that widen towards the sea and leap where the bed drops.</summary>
sealed class StreamRibbon(IslandTerrain terrain, List<Vector4> spray)
{
    readonly List<Vector3> pos = [];
    readonly List<Color> col = [];
    readonly List<Vector2> uv = [];
    readonly List<int> idx = [];

    public void Add(List<Vector3> path)
    {
        var (pts, falls) = WithFalls(path);
        var steep = Steepness(pts, falls);
        var count = pts.Count;
        float length = 0, drop = 0;
        for (var k = 0; k < count; k++)
        {
            var f = (float)k / (count - 1);
            var smooth = 0f;
            for (var o = -3; o <= 3; o++) smooth += steep[Math.Clamp(k + o, 0, count - 1)];
            smooth /= 7;

            var dir = Direction(pts, falls, k);
            var side = new Vector3(-dir.Y, 0, dir.X);
            var half = Streams.HalfWidth(f) * (falls[k] ? 1.15f : 1 - 0.3f * smooth);
            if (k > 0) length += Vector3.Distance(pts[k - 1], pts[k]);
            var bed = MathF.Max(pts[k].Y - 0.02f, terrain.MeshHeightAt(pts[k].X, pts[k].Z));
            for (var s = -1; s <= 1; s += 2)
            {
                var edge = pts[k] + side * (s * half);
                var ground = terrain.MeshHeightAt(edge.X, edge.Z);
                // Falling water is free of the rock, but never inside it.
                edge.Y = falls[k] ? MathF.Max(edge.Y, ground + 0.02f) : MathF.Max(ground, bed) + 0.018f + 0.012f * smooth;
                edge.Y = MathF.Max(edge.Y, 0.004f);
                pos.Add(edge);
                col.Add(new Color(smooth, f, 0, 1));
                uv.Add(new Vector2(s < 0 ? 0 : 1, 4 * length));
            }
            if (k == 0) continue;
            var b = pos.Count - 4;
            idx.AddRange([b, b + 1, b + 2, b + 1, b + 3, b + 2]);

            if (steep[k] > 0.5f) drop += pts[k - 1].Y - pts[k].Y;
            else
            {
                if (drop > 0.1f) spray.Add(new Vector4(pts[k].X, MathF.Max(pts[k].Y, 0) + 0.02f, pts[k].Z, drop));
                drop = 0;
            }
        }
        spray.Add(new Vector4(pts[^1].X, 0.01f, pts[^1].Z, drop + 0.15f));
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
                while (k + 1 < path.Count && (path[k].Y - path[k + 1].Y) / Streams.Step > 1.2f) k++;
                var b = path[k];
                var way = new Vector2(b.X - a.X, b.Z - a.Z);
                var reach = way.Length();
                var dir = reach > 0.0001f ? way / reach : Vector2.UnitY;
                var n = Math.Max(Maths.Ceil((a.Y - b.Y) / 0.1f), 3);
                var lip = MathF.Min(reach, 0.12f);
                for (var j = 1; j < n; j++)
                {
                    var f = (float)j / n;
                    // It leaps off the lip; down a long slope it follows the face.
                    var away = MathF.Max(lip * MathF.Sqrt(f) + 0.04f * MathF.Sin(MathF.PI * f), reach * f);
                    var y = a.Y + (b.Y - a.Y) * Maths.Clamp01(0.7f * f + 0.3f * f * f);
                    // Where the rock bulges, the water keeps in front of it.
                    while (away < reach && terrain.MeshHeightAt(a.X + dir.X * away, a.Z + dir.Y * away) > y - 0.03f) away += 0.02f;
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

    static Vector2 Direction(List<Vector3> pts, List<bool> falls, int k)
    {
        int from = Math.Max(k - 1, 0), to = Math.Min(k + 1, pts.Count - 1);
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
        mesh.Set(VertexAttribute.Colour, col.ToArray());
        mesh.Set(VertexAttribute.Uv0, uv.ToArray());
        mesh.SetIndices(idx.ToArray(), wide: true);
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        return mesh;
    }
}
