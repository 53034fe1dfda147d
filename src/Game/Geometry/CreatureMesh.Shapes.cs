/*
 * Builds the rounded solids, boxes and flat shapes of a creature by appending vertices through V
 * and joining their numbers with Tri. V applies the current M and Pattern, so both have to be set
 * before a shape is called, and the coordinates taken here are local to M. Round shapes lay down
 * rings of seg + 1 vertices and find them again by arithmetic from the Count noted beforehand. The
 * order of the V calls is therefore part of the indexing: a vertex slipped in between shifts the
 * numbers of those after it.
 */
namespace Reedhaven;

// The primitives. Caps of tubes, boxes and cones face inwards; creature materials draw both sides.
public sealed partial class CreatureMesh
{
    public void Loft(ReadOnlySpan<Vector4> rings, Color colour, int seg = 14, float shade = 0.15f)
    {
        // The colours lie on the stack, one for each ring, so the list of rings has to stay short.
        Span<Color> colours = stackalloc Color[rings.Length];
        colours.Fill(colour);
        Loft(rings, colours, seg, shade);
    }

    /// <summary>A turned body along y through elliptic rings (y, x radius, z radius, z of the centre), darker towards its foot.</summary>
    public void Loft(ReadOnlySpan<Vector4> rings, ReadOnlySpan<Color> colours, int seg, float shade)
    {
        int n = rings.Length, s = Count;
        for (var i = 0; i < n; i++)
        {
            // End rings stand in for their missing neighbour, so the slope there is measured over
            // one gap instead of two.
            Vector4 ring = rings[i], prev = rings[Math.Max(i - 1, 0)], next = rings[Math.Min(i + 1, n - 1)];
            // Rings must climb in y. A body narrowing from radius 0.5 to 0.3 over a height of 1
            // gets 0.16, a normal leaning upwards; the floor of 0.001 keeps rings of equal height
            // from dividing by zero and turns the normal almost upright there.
            var slope = (next.Y - prev.Y) / MathF.Max(next.X - prev.X, 0.001f) * -0.8f;
            // With three rings and a shade of 0.15 the factors are 0.85, 0.925 and 1.
            var g = 1 - (1 - i / (float)(n - 1)) * shade;
            var c = colours[i] * new Color(g, g, g, 1);
            for (var j = 0; j <= seg; j++)
            {
                var (sin, cos) = Turn(j, seg);
                V(new Vector3(ring.Y * sin, ring.X, ring.W + ring.Z * cos),
                    Maths.Normalise(new Vector3(sin / MathF.Max(ring.Y, 0.001f), slope, cos / MathF.Max(ring.Z, 0.001f))), c, default);
            }
        }
        for (var i = 0; i < n - 1; i++)
        {
            int a = s + i * (seg + 1), b = a + seg + 1;
            for (var j = 0; j < seg; j++)
            {
                Tri(a + j, a + j + 1, b + j);
                Tri(a + j + 1, b + j + 1, b + j);
            }
        }

        // Caps
        int q = s, centre = V(new Vector3(0, rings[0].X, rings[0].W), -Vector3.UnitY, colours[0], default);
        // Caps add a centre only and share the vertices of the ring, whose normals point sideways,
        // so the light runs softly over the edge.
        for (var k = 0; k < seg; k++) Tri(centre, q + k + 1, q + k);
        q = s + (n - 1) * (seg + 1);
        centre = V(new Vector3(0, rings[^1].X, rings[^1].W), Vector3.UnitY, colours[n - 1], default);
        for (var k = 0; k < seg; k++) Tri(centre, q + k, q + k + 1);
    }

    /// <summary>An ellipsoid, or what lies above a cut given as a fraction of its half height.</summary>
    public void Ellipsoid(Vector3 c, Vector3 r, Color colour, Vector2 a = default, int seg = 10, int rings = 7, float cut = -1)
    {
        var s = Count;
        // The cut becomes the latitude of the lowest ring: -1 gives the south pole, 0 the equator,
        // 0.5 gives 30 degrees. It must not exceed 1, where the arcsine has no value.
        var low = MathF.Asin(MathF.Max(cut, -1));
        for (var i = 0; i <= rings; i++)
        {
            var t = Maths.Clamp01(i / (float)rings);
            var (rise, around) = MathF.SinCos(low + (MathF.PI / 2 - low) * t);
            for (var j = 0; j <= seg; j++)
            {
                var (sin, cos) = Turn(j, seg);
                // Dividing by the radii once more gives the true normal of an ellipsoid, so no
                // radius may be zero.
                V(c + new Vector3(r.X * around * cos, r.Y * rise, r.Z * around * sin),
                    Maths.Normalise(new Vector3(around * cos / r.X, rise / r.Y, around * sin / r.Z)), colour, a);
            }
        }
        for (var i = 0; i < rings; i++)
        {
            int l = s + i * (seg + 1), m = l + seg + 1;
            for (var j = 0; j < seg; j++)
            {
                Tri(l + j, m + j, l + j + 1);
                Tri(l + j + 1, m + j, m + j + 1);
            }
        }
        // An uncut body closes at its pole; only a cut one needs the disc, which lies at the
        // height of ring 0.
        if (cut <= -1) return;
        var centre = V(c + new Vector3(0, r.Y * cut, 0), -Vector3.UnitY, colour, a);
        for (var k = 0; k < seg; k++) Tri(centre, s + k, s + k + 1);
    }

    /// <summary>A tapering tube between two points; flat squeezes its section.</summary>
    public void Tube(Vector3 a, Vector3 b, float r0, float r1, Color colour, Vector2 w = default, int seg = 8, float flat = 1)
    {
        var length = (b - a).Length();
        if (length < 1e-5f) return;
        var d = (b - a) / length;
        // The reference axis changes when the tube runs nearly along y, since the cross product
        // with a parallel vector would vanish.
        var side = Maths.Normalise(Vector3.Cross(d, MathF.Abs(d.Y) < 0.95f ? Vector3.UnitY : Vector3.UnitZ));
        var up = Vector3.Cross(side, d);
        // Here e is one less than the first vertex of the far ring, hence e + j + 1 below for the
        // partner of s + j.
        int s = Count, e = s + seg;
        for (var end = 0; end < 2; end++)
            for (var j = 0; j <= seg; j++)
            {
                var (sin, cos) = Turn(j, seg);
                var offset = (cos * side + flat * sin * up) * (end == 0 ? r0 : r1);
                // The taper tilts the normal towards the thinner end: radii 0.3 and 0.1 over a
                // length of 0.4 add half of d.
                V((end == 0 ? a : b) + offset, Maths.Normalise(Maths.Normalise(offset) + d * ((r0 - r1) / length)), colour, w);
            }
        for (var j = 0; j < seg; j++)
        {
            Tri(s + j, e + j + 1, s + j + 1);
            Tri(s + j + 1, e + j + 1, e + j + 2);
        }
        int capA = V(a, -d, colour, w), capB = V(b, d, colour, w);
        for (var j = 0; j < seg; j++)
        {
            Tri(capA, s + j + 1, s + j);
            Tri(capB, e + j + 1, e + j + 2);
        }
    }

    static readonly Vector3[] faces = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];

    /// <summary>A box about a centre; without a rotation it stands along the axes.</summary>
    public void Box(Vector3 c, Vector3 size, Color colour, Quaternion rot = default)
    {
        // Each face has four vertices of its own, 24 in all, so that the edges stay sharp.
        foreach (var n in faces)
        {
            var t1 = Vector3.Cross(n, MathF.Abs(n.Y) > 0.5f ? Vector3.UnitZ : Vector3.UnitY);
            var t2 = Vector3.Cross(n, t1);
            var q = Count;
            for (var corner = 0; corner < 4; corner++)
            {
                float g = corner is 1 or 2 ? 1 : -1, h = corner < 2 ? -1 : 1;
                // The sum in brackets has 1 or -1 in each component, so half the size reaches a
                // corner: for size (2, 4, 6), the face +x and corner 0 it is (1, 1, -1), giving
                // (1, 2, -3).
                V(c + Turned(rot, 0.5f * size * (n + g * t1 + h * t2)), Turned(rot, n), colour, default);
            }
            Tri(q, q + 2, q + 1);
            Tri(q, q + 3, q + 2);
        }
    }

    // Leaves the vector as it is for the all-zero quaternion, which the platform's own turn would not.
    static Vector3 Turned(Quaternion q, Vector3 v)
    {
        // Any other quaternion has to be of unit length, or the result is distorted as well as
        // turned.
        var axis = new Vector3(q.X, q.Y, q.Z);
        var t = 2 * Vector3.Cross(axis, v);
        return v + q.W * t + Vector3.Cross(axis, t);
    }

    /// <summary>A faceted cone whose ribs take turns in colour; droop lowers the rim.</summary>
    public void Cone(Vector3 c, float r, float h, Color colour, Color rib, int seg = 16, float droop = 0)
    {
        if (seg < 1) return;
        var other = colour + (rib - colour) * 0.35f;
        var tip = c + new Vector3(0, h, 0);
        for (var k = 0; k < seg; k++)
        {
            Vector3 b0 = Rim(k), b1 = Rim(k + 1);
            // Only an even seg alternates all the way round; with an odd one the first and last
            // facets, which touch, have the same colour.
            var shade = k % 2 == 0 ? colour : other;
            // The factors stand in the reverse of the triangle's order, so the normal points
            // outwards although the triangle faces inwards.
            var n = Maths.Normalise(Vector3.Cross(b1 - tip, b0 - tip));
            int t = V(tip, n, shade, default);
            V(b0, n, shade, default);
            V(b1, n, shade, default);
            Tri(t, t + 1, t + 2);

            // The centre of the underside stays at c while droop lowers the rim, which leaves the
            // underside hollow.
            int u = V(c, -Vector3.UnitY, shade * 0.7f, default);
            V(b0, -Vector3.UnitY, shade * 0.7f, default);
            V(b1, -Vector3.UnitY, shade * 0.7f, default);
            Tri(u, u + 2, u + 1);
        }

        Vector3 Rim(int k)
        {
            var (sin, cos) = Turn(k, seg);
            return new Vector3(c.X + r * cos, c.Y - droop, c.Z + r * sin);
        }
    }

    /// <summary>A flat polygon seen from both sides.</summary>
    public void Flat(ReadOnlySpan<Vector3> pts, Color colour, Vector2 w = default)
    {
        // The first three points set the normal for all, so they must not lie on one line.
        var n = Maths.Normalise(Vector3.Cross(pts[1] - pts[0], pts[2] - pts[0]));
        var p = Count;
        foreach (var at in pts) V(at, n, colour, w);
        // A fan from the first point, which suits convex outlines; five points give three
        // triangles a side.
        for (var k = 0; k < pts.Length - 2; k++) Tri(p, p + k + 1, p + k + 2);
        var q = Count;
        foreach (var at in pts) V(at, -n, colour, w);
        for (var k = 0; k < pts.Length - 2; k++) Tri(q, q + k + 2, q + k + 1);
    }

    /// <summary>A tube along a line of points, each with its radius and colour.</summary>
    public void Sweep(ReadOnlySpan<Vector3> pts, ReadOnlySpan<float> rads, ReadOnlySpan<Color> cols, int seg = 8, float flat = 1)
    {
        var n = pts.Length;
        if (n < 2) return;
        var s = Count;
        Vector3 first = Maths.Normalise(pts[1] - pts[0]), last = Maths.Normalise(pts[n - 1] - pts[n - 2]);
        var side = Maths.Normalise(Vector3.Cross(first, Upright(first)));
        for (var i = 0; i < n; i++)
        {
            // The section is carried along without twisting.
            var t = i == 0 ? first : i == n - 1 ? last : Maths.Normalise(pts[i + 1] - pts[i - 1]);
            // Taking away the part along the new direction keeps the side square to it with the
            // least turn. If the line bends so sharply that nothing is left, a fresh side is
            // chosen.
            var carried = side - t * Vector3.Dot(side, t);
            side = Maths.Normalise(carried.LengthSquared() > 1e-6f ? carried : Vector3.Cross(t, Upright(t)));
            var other = Vector3.Cross(side, t);
            for (var j = 0; j <= seg; j++)
            {
                var (sin, cos) = Turn(j, seg);
                var offset = rads[i] * (cos * side + flat * sin * other);
                // A section thinner than about 0.001 has no usable direction of its own and
                // borrows other as its normal.
                V(pts[i] + offset, offset.LengthSquared() > 1e-6f ? Maths.Normalise(offset) : other, cols[i], default);
            }
        }
        for (var i = 0; i < n - 1; i++)
        {
            // As o falls one short of the next ring, o + j + 1 is the partner of m + j.
            int m = s + i * (seg + 1), o = m + seg;
            for (var j = 0; j < seg; j++)
            {
                Tri(m + j, o + j + 1, m + j + 1);
                Tri(m + j + 1, o + j + 1, o + j + 2);
            }
        }
        // Unlike in Tube, e is the very first vertex of the last ring.
        var e = s + (seg + 1) * (n - 1);
        int start = V(pts[0], -first, cols[0], default), end = V(pts[n - 1], last, cols[n - 1], default);
        for (var k = 0; k < seg; k++)
        {
            Tri(start, s + k + 1, s + k);
            Tri(end, e + k, e + k + 1);
        }

        static Vector3 Upright(Vector3 t) => MathF.Abs(t.Y) < 0.92f ? Vector3.UnitY : Vector3.UnitZ;
    }

    /// <summary>
    /// For j equal to seg the turn is complete and meets j = 0 again, which closes the seam.
    /// </summary>
    static (float Sin, float Cos) Turn(int j, int seg) => MathF.SinCos(MathF.Tau * j / seg);
}
