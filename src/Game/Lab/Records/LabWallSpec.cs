namespace Reedhaven;

/// <summary>A wall drawn by hand. A low one is a fence; one that closes is a house of that outline.</summary>
public sealed class LabWallSpec
{
    /// <summary>An open wall lower than this is a fence.</summary>
    public const float FenceBelow = 0.22f;

    /// <summary>The line that it follows, in x and z.</summary>
    public List<Vector2> pts = [];

    /// <summary>Height of the wall, and how steep the roof is where the outline is closed.</summary>
    public float height = 0.34f, pitch = 1;

    /// <summary>An alpha of 0 keeps the builder's colour.</summary>
    public Color tint;
    public int seed;
    public bool closed, roof = true;

    /// <summary>Bays whose window is shut, as <see cref="Bay"/> numbers them.</summary>
    public List<int> noWindow = [];

    /// <summary>Openings where paths cross, by their distance along the line; found from the paths and never stored.</summary>
    public List<(float s, float width)> gates = [];

    /// <summary>Height of the ground at a point of the map, seen from the wall's foot; set by whoever knows the ground.</summary>
    public Func<Vector2, float> ground = static _ => 0;

    public bool Fence => !closed && height < FenceBelow;

    public static int Bay(int stretch, int bay) => bay + stretch * 64;

    /// <summary>A path so wide goes through a round gate.</summary>
    public static bool IsMoon(float width) => width > 0.45f;

    /// <summary>Width of the opening for a path.</summary>
    public static float GateSpan(float width, bool moon) =>
        moon ? MathF.Max(width + 0.1f, 0.5f) : MathF.Max(width + 0.06f, 0.24f) + 0.16f;

    public float Length
    {
        get
        {
            var sum = 0f;
            for (var i = 1; i < pts.Count; i++) sum += Vector2.Distance(pts[i - 1], pts[i]);
            return sum;
        }
    }

    /// <summary>The point at a distance along the line, and the way the line runs there.</summary>
    public (Vector2 at, Vector2 dir) At(float s) => new Walk(pts).At(s);

    /// <summary>Goes along the line: a point beyond the last one is found from there on, not from the start.</summary>
    public struct Walk(List<Vector2> pts)
    {
        int next = 1;
        float behind;

        public (Vector2 at, Vector2 dir) At(float s)
        {
            if (s < behind) (next, behind) = (1, 0);
            for (; next < pts.Count; next++)
            {
                var (a, way) = (pts[next - 1], pts[next] - pts[next - 1]);
                var length = way.Length();
                if (s - behind <= length || next == pts.Count - 1)
                    return length == 0 ? (a, Vector2.UnitX) : (a + way * Maths.Clamp01((s - behind) / length), way / length);
                behind += length;
            }
            return (pts.Count == 0 ? default : pts[0], Vector2.UnitX);
        }
    }

    public float DistanceTo(Vector2 q)
    {
        var least = float.MaxValue;
        for (var i = 1; i < pts.Count; i++) least = MathF.Min(least, Distance(q, pts[i - 1], pts[i]));
        return least;
    }

    /// <summary>From a point to a straight stretch.</summary>
    public static float Distance(Vector2 q, Vector2 from, Vector2 to)
    {
        var way = to - from;
        var square = way.LengthSquared();
        var t = square > 1e-8f ? Maths.Clamp01(Vector2.Dot(q - from, way) / square) : 0;
        return Vector2.Distance(from + way * t, q);
    }
}
