/*
 * Works out a brightness for each vertex from how freely rays leave it. The constructor stores the
 * triangles and has Build sort them into a tree of boxes; Light then sends rays from each vertex,
 * Free follows one through the tree, and Hit tests single triangles. The tree is finished before
 * the first ray and only read afterwards. Distances count up to reach, beyond which a ray is taken
 * as open.
 */
using System.Runtime.CompilerServices;

namespace Reedhaven.Workshop;

/// <summary>
/// How much of the sky each vertex of a thing sees, found by rays against its own triangles and the ground.
/// All of it runs at program start, before the platform would find out that it is worth good code.
/// </summary>
sealed class Occlusion
{
    const int LeafSize = 4;

    /// <summary>
    /// One corner of each triangle and the two edges that leave it, the form Hit needs.
    /// </summary>
    readonly Vector3[] a, ab, ac;
    /// <summary>
    /// Triangle numbers in the order of the tree. A leaf names a range in here, so a, ab and ac
    /// stay where they are.
    /// </summary>
    readonly int[] order;
    readonly List<Node> nodes = [];
    readonly bool grounded;
    readonly float reach;

    /// <summary>
    /// A leaf has a Count above 0. An inner node has Count 0, its left child directly after it and
    /// the other at Right.
    /// </summary>
    readonly record struct Node(Vector3 Min, Vector3 Max, int First, int Count, int Right);

    public Occlusion(List<Vector3> positions, List<int> triangles, bool grounded, float farthest)
    {
        var count = triangles.Count / 3;
        (a, ab, ac, order) = (new Vector3[count], new Vector3[count], new Vector3[count], new int[count]);
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < count; i++)
        {
            a[i] = positions[triangles[3 * i]];
            ab[i] = positions[triangles[3 * i + 1]] - a[i];
            ac[i] = positions[triangles[3 * i + 2]] - a[i];
            order[i] = i;
            min = Vector3.Min(min, a[i]);
            max = Vector3.Max(max, a[i]);
        }
        this.grounded = grounded;
        // Shade is a matter of corners, not of whole rooms.
        reach = count == 0 ? 0 : MathF.Min(0.45f * (max - min).Length(), farthest);
        // Without triangles there are no nodes and reach is 0, and Free then returns 1.
        if (count > 0) Build(0, count);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float[] Light(List<Vector3> positions, List<Vector3> normals, int rays)
    {
        var light = new float[positions.Count];
        // Faces in one plane share their corners.
        var known = new Dictionary<(Vector3, Vector3), float>(positions.Count);
        for (var i = 0; i < light.Length; i++)
        {
            var n = normals[i];
            // Position and normal must both match exactly, since a corner shared by two planes
            // sees a different sky from each.
            if (known.TryGetValue((positions[i], n), out light[i])) continue;
            // Starts a little off the surface, or the ray would hit the triangles it leaves from.
            var from = positions[i] + n * (reach * 0.006f + 1e-4f);
            float open = 0, all = 0;
            for (var k = 0; k < rays; k++)
            {
                // Evenly over the sphere, bent towards the normal: more rays where more light comes from.
                var y = 1 - (k + 0.5f) * 2 / rays;
                var (sin, cos) = MathF.SinCos(k * 2.399963f);
                var r = MathF.Sqrt(1 - y * y);
                // The sphere point has length 1, so with a unit normal weighted 1.02 the sum can't
                // vanish and points away from the surface.
                var d = Maths.Normalise(n * 1.02f + new Vector3(r * cos, y, r * sin));
                if (d == Vector3.Zero) continue;
                all++;
                open += Free(from, d);
            }
            // Even a closed corner keeps 0.34. Half open gives 0.34 + 0.66 * 0.54, about 0.69.
            known[(positions[i], n)] = light[i] = all == 0 ? 1 : Maths.Lerp(0.34f, 1, MathF.Pow(open / all, 0.9f));
        }
        return light;
    }

    /// <summary>1 for open sky, less the nearer something stands.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    float Free(Vector3 from, Vector3 way)
    {
        var nearest = reach;
        // The ground is the plane Y = 0. From a height of 0.3 with way.Y = -0.6 it is met after
        // 0.5; a start below it counts as 0.
        if (grounded && way.Y < -1e-4f) nearest = MathF.Min(nearest, MathF.Max(from.Y, 0) / -way.Y);
        // A node is replaced by its two children, so the stack grows by one per level. Build
        // halves the triangles each time, and about 30 levels would do for any int count.
        Span<int> stack = stackalloc int[48];
        var top = 0;
        if (nodes.Count > 0) stack[top++] = 0;
        // Steady keeps a ray parallel to an axis from dividing by zero.
        var slope = new Vector3(1 / Steady(way.X), 1 / Steady(way.Y), 1 / Steady(way.Z));
        while (top > 0)
        {
            var at = stack[--top];
            var node = nodes[at];
            Vector3 t0 = (node.Min - from) * slope, t1 = (node.Max - from) * slope;
            Vector3 near = Vector3.Min(t0, t1), far = Vector3.Max(t0, t1);
            // The ray misses the box if it enters one pair of sides after leaving another, if the
            // box lies behind it, or if something nearer has been hit.
            if (MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0)) > MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, nearest))) continue;
            if (node.Count == 0)
            {
                stack[top++] = at + 1;
                stack[top++] = node.Right;
                continue;
            }
            for (var i = node.First; i < node.First + node.Count; i++) nearest = Hit(order[i], from, way, nearest);
        }
        // Something at a quarter of reach gives 0.5 * 0.85 = 0.425.
        return nearest >= reach ? 1 : MathF.Sqrt(nearest / reach) * 0.85f;

        static float Steady(float v) => MathF.Abs(v) < 1e-7f ? 1e-7f : v;
    }

    /// <summary>
    /// Solves for the place u, v in the triangle and the distance t along the ray, and returns the
    /// smaller of t and nearest. The sign of det is not asked, so both sides of a triangle block.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    float Hit(int i, Vector3 from, Vector3 way, float nearest)
    {
        var p = Vector3.Cross(way, ac[i]);
        var det = Vector3.Dot(ab[i], p);
        if (MathF.Abs(det) < 1e-12f) return nearest;
        var s = from - a[i];
        var u = Vector3.Dot(s, p) / det;
        if (u < 0 || u > 1) return nearest;
        var q = Vector3.Cross(s, ab[i]);
        var v = Vector3.Dot(way, q) / det;
        if (v < 0 || u + v > 1) return nearest;
        var t = Vector3.Dot(ac[i], q) / det;
        return t > 0 && t < nearest ? t : nearest;
    }

    /// <summary>
    /// Sorts its range of order in place and returns the index of the node it added.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    int Build(int first, int count)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = first; i < first + count; i++)
        {
            var t = order[i];
            min = Vector3.Min(min, Vector3.Min(a[t], Vector3.Min(a[t] + ab[t], a[t] + ac[t])));
            max = Vector3.Max(max, Vector3.Max(a[t], Vector3.Max(a[t] + ab[t], a[t] + ac[t])));
        }
        var at = nodes.Count;
        if (count <= LeafSize)
        {
            nodes.Add(new Node(min, max, first, count, 0));
            return at;
        }
        // Takes the place before the children are built, so that the left child lands at at + 1,
        // where Free looks for it.
        nodes.Add(default);
        var size = max - min;
        var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        var span = order.AsSpan(first, count);
        var keys = new float[count];
        // The sum of the three corners, which sorts like their centre without a division.
        for (var i = 0; i < count; i++) keys[i] = (a[span[i]] * 3 + ab[span[i]] + ac[span[i]])[axis];
        keys.AsSpan().Sort(span);
        // Splitting by number keeps the tree even: 10 triangles become 5 and 5, then leaves of 2
        // and 3.
        var half = count / 2;
        Build(first, half);
        var right = Build(first + half, count - half);
        nodes[at] = new Node(min, max, 0, 0, right);
        return at;
    }
}
