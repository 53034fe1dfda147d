namespace Reedhaven;

// The ground plan of a house whose walls were drawn freely. Points are x and z of the world.
public static partial class Houses
{
    /// <summary>The points of a closed wall in their turning order, counter-clockwise, each once.</summary>
    public static List<Vector2> Outline(LabWallSpec w)
    {
        var poly = new List<Vector2>(w.pts);
        if (poly.Count > 2 && Vector2.Distance(poly[0], poly[^1]) < 0.01f) poly.RemoveAt(poly.Count - 1);
        if (poly.Count < 3) return poly;
        var area = 0f;
        for (var i = 0; i < poly.Count; i++) area += Vector2.Cross(poly[i], poly[(i + 1) % poly.Count]);
        if (area < 0) poly.Reverse();
        return poly;
    }

    public static bool Inside(List<Vector2> poly, Vector2 q)
    {
        var inside = false;
        for (int i = 0, j = poly.Count - 1; i < poly.Count; j = i++)
        {
            Vector2 a = poly[j], b = poly[i];
            if (q.Y < a.Y != q.Y < b.Y && q.X < (a.X - b.X) * (q.Y - b.Y) / (a.Y - b.Y) + b.X) inside = !inside;
        }
        return inside;
    }

    /// <summary>How far from a (0) to b (1) the point nearest to q lies.</summary>
    static float AlongEdge(Vector2 a, Vector2 b, Vector2 q)
    {
        var square = Vector2.DistanceSquared(a, b);
        return square > 1e-8f ? Maths.Clamp01(Vector2.Dot(q - a, b - a) / square) : 0;
    }

    /// <summary>The window bay of a closed wall that lies nearest. Bays count from the end of their stretch.</summary>
    public static (int stretch, int bay, float distance) BayAt(LabWallSpec w, Vector2 p)
    {
        var best = (stretch: -1, bay: -1, distance: float.MaxValue);
        var poly = Outline(w);
        for (var i = 0; i < poly.Count; i++)
        {
            Vector2 a = poly[i], b = poly[(i + 1) % poly.Count];
            var length = Vector2.Distance(a, b);
            if (length < 0.01f) continue;
            var along = AlongEdge(a, b, p);
            var distance = Vector2.Distance(p, Vector2.Lerp(a, b, along));
            if (distance >= best.distance) continue;
            var bays = Math.Max(1, Maths.Floor(length / BayWidth));
            best = (i, Maths.Clamp(Maths.Floor((1 - along) * bays), 0, bays - 1), distance);
        }
        return best;
    }

    /// <summary>
    /// Cuts an outline into triangles, one corner after the other. Where it crosses itself some of its area may stay bare.
    /// </summary>
    public static List<(Vector2 a, Vector2 b, Vector2 c)> Triangulate(List<Vector2> poly)
    {
        const int most = 5000;
        var triangles = new List<(Vector2, Vector2, Vector2)>();
        var left = new List<Vector2>(poly);
        for (var pass = 0; left.Count > 3; pass++)
        {
            var ear = 0;
            while (ear < left.Count && !IsEar(ear)) ear++;
            if (ear == left.Count || pass == most) return triangles;
            triangles.Add(Corner(ear));
            left.RemoveAt(ear);
        }
        if (left.Count == 3) triangles.Add((left[0], left[1], left[2]));
        return triangles;

        (Vector2 a, Vector2 b, Vector2 c) Corner(int k) => (left[(k + left.Count - 1) % left.Count], left[k], left[(k + 1) % left.Count]);

        // It points outwards, and no other corner lies in it
        bool IsEar(int k)
        {
            var (a, b, c) = Corner(k);
            if (Vector2.Cross(b - a, c - a) <= 1e-7f) return false;
            foreach (var p in left)
            {
                if (Near(p, a) || Near(p, b) || Near(p, c)) continue;
                if (Vector2.Cross(a - c, p - c) >= 0 && Vector2.Cross(b - a, p - a) >= 0 && Vector2.Cross(c - b, p - b) >= 0) return false;
            }
            return true;
        }

        static bool Near(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) <= 1e-10f;
    }
}
