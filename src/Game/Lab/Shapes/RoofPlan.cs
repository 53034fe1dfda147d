using System.Runtime.InteropServices;

namespace Reedhaven;

/// <summary>
/// How far each point of a grid lies inside the eaves of a house of any outline, and which wall its slope belongs to. Slopes
/// end where two walls are equally near, so roofs over it have straight hips, ridges and valleys.
/// </summary>
public sealed class RoofPlan
{
    /// <summary>How far the eaves reach beyond the walls.</summary>
    public const float Over = Houses.FreeOverhang;

    /// <summary>A wall: where it begins, the way it runs, and the way into the house, at its ends bent towards a gentle corner's.</summary>
    public readonly record struct Side(Vector2 From, Vector2 Way, float Length, Vector2 Inwards, Vector2 AtFrom, Vector2 AtTo)
    {
        /// <summary>Distance from the wall's whole line, negative outside.</summary>
        public float Depth(Vector2 q) => Vector2.Dot(q - From, Inwards);
    }

    /// <summary>Most points of a grid, and most cells along it.</summary>
    const int MostPoints = 5_500, MostCells = 200;

    public readonly Side[] sides;
    public readonly Vector2 low;
    public readonly float cell;
    public readonly int columns, rows;

    /// <summary>Distance from the eaves inwards for each point, column by column, and the wall it is measured from.</summary>
    public readonly float[] depth;
    public readonly int[] side;

    /// <summary>The point farthest from all walls.</summary>
    public readonly Vector2 middle;
    public readonly float deepest;

    readonly Vector2[] outline;
    static RoofPlan? last;

    /// <summary>The plan over an outline, counter-clockwise. The last one is kept, for while somebody pulls at a roof only its height changes.</summary>
    public static RoofPlan Of(List<Vector2> outline) =>
        last is not null && last.outline.AsSpan().SequenceEqual(CollectionsMarshal.AsSpan(outline)) ? last : last = new RoofPlan([.. outline]);

    RoofPlan(Vector2[] outline)
    {
        this.outline = outline;
        sides = SidesOf(outline);
        Vector2 high = low = outline[0];
        foreach (var p in outline) (low, high) = (Vector2.Min(low, p), Vector2.Max(high, p));
        var size = high - low + new Vector2(2 * Over);
        cell = MathF.Max(Houses.FreeCell, MathF.Max(MathF.Max(size.X, size.Y) / MostCells, MathF.Sqrt(size.X * size.Y / MostPoints)));

        // Eaves are drawn out at sharp corners
        var edge = 2 * Over + cell;
        low -= new Vector2(edge);
        (columns, rows) = (Maths.Ceil((high.X + edge - low.X) / cell) + 1, Maths.Ceil((high.Y + edge - low.Y) / cell) + 1);
        (depth, side) = (new float[columns * rows], new int[columns * rows]);
        for (var i = 0; i < columns; i++)
            for (var j = 0; j < rows; j++)
            {
                var q = At(i, j);
                var k = i * rows + j;
                (depth[k], side[k]) = Measure(q);
                if (depth[k] > deepest) (deepest, middle) = (depth[k], q);
            }
    }

    public Vector2 At(float i, float j) => low + cell * new Vector2(i, j);

    static Side[] SidesOf(Vector2[] outline)
    {
        var corners = new List<Vector2>();
        foreach (var p in outline)
            if (corners.Count == 0 || Vector2.DistanceSquared(corners[^1], p) > 1e-6f) corners.Add(p);
        if (corners.Count > 1 && Vector2.DistanceSquared(corners[^1], corners[0]) <= 1e-6f) corners.RemoveAt(corners.Count - 1);

        var n = corners.Count;
        var inwards = new Vector2[n];
        for (var k = 0; k < n; k++)
        {
            var way = Maths.Normalise(corners[(k + 1) % n] - corners[k]);
            inwards[k] = new Vector2(-way.Y, way.X);
        }
        var sides = new Side[n];
        for (var k = 0; k < n; k++)
        {
            Vector2 from = corners[k], own = inwards[k];
            sides[k] = new Side(from, new Vector2(own.Y, -own.X), Vector2.Distance(from, corners[(k + 1) % n]), own, Bent(own, inwards[(k + n - 1) % n]), Bent(own, inwards[(k + 1) % n]));
        }
        return sides;

        static Vector2 Bent(Vector2 own, Vector2 next) => Gentle(own, next) ? Maths.Normalise(own + next) : own;
    }

    /// <summary>Two walls that turn so little from each other that their slopes are one.</summary>
    public static bool Gentle(Vector2 a, Vector2 b) => Vector2.Dot(a, b) > 0.87f;

    /// <summary>Depth inside the eaves and nearest wall of a point. Beyond a wall's end its slope goes on until it meets the next.</summary>
    public (float depth, int side) Measure(Vector2 q)
    {
        var inside = false;
        (float far, int side) within = (float.MaxValue, 0), without = within;
        var before = sides.Length - 1;
        var (pastEnd, depthBefore) = Past(before);
        for (var k = 0; k < sides.Length; k++)
        {
            ref readonly var s = ref sides[k];
            Vector2 p = q - s.From, to = sides[(k + 1) % sides.Length].From;
            if (q.Y < s.From.Y != q.Y < to.Y && q.X < s.From.X + (q.Y - s.From.Y) * s.Way.X / s.Way.Y) inside = !inside;
            var along = Vector2.Dot(p, s.Way);
            var deep = Vector2.Dot(p, s.Inwards);
            if (along < 0 && pastEnd)
            {
                // Nearest to the corner; very sharp ones are cut off
                var corner = (far: MathF.Max(MathF.Abs(depthBefore), MathF.Abs(deep)), side: MathF.Abs(depthBefore) > MathF.Abs(deep) ? before : k);
                corner.far = MathF.Max(corner.far, 0.55f * p.Length());
                var convex = Vector2.Cross(sides[before].Way, s.Way) > 0;
                if (!convex && corner.far < within.far) within = corner;
                if (convex && corner.far < without.far) without = corner;
            }
            if (along >= 0 && along <= s.Length)
            {
                var far = MathF.Abs(deep);
                if (far < within.far) within = (far, k);
                if (far < without.far) without = (far, k);
            }
            (before, pastEnd, depthBefore) = (k, along > s.Length, deep);
        }
        return inside ? (Over + within.far, within.side) : (Over - without.far, without.side);

        (bool, float) Past(int k) => (Vector2.Dot(q - sides[k].From, sides[k].Way) > sides[k].Length, sides[k].Depth(q));
    }

    /// <summary>The way up the slope at a point.</summary>
    public Vector2 Uphill(Vector2 q, int of)
    {
        ref readonly var s = ref sides[of];
        var t = Maths.Clamp01(Vector2.Dot(q - s.From, s.Way) / s.Length);
        return Maths.Normalise(Vector2.Lerp(s.AtFrom, s.AtTo, t));
    }
}
