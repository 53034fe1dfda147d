namespace Reedhaven.Workshop;

// Boxes, beams and bars: whatever a carpenter or a mason cuts straight.
public sealed partial class Sculpture
{
    /// <summary>
    /// A box around a centre with softened edges. The bevels join the faces' own corners,
    /// so a soft box costs no more vertices than a hard one.
    /// </summary>
    public void Box(float x, float y, float z, float width, float height, float depth, Faces without = Faces.None, float bevel = 0.012f)
    {
        var centre = new Vector3(x, y, z);
        var half = new Vector3(width, height, depth) / 2;
        bevel = MathF.Min(bevel, 0.35f * MathF.Min(width, MathF.Min(height, depth)));
        var shade = Shade();

        // corner[face, bits]: bits say on which side of the two other axes it lies.
        Span<int> corner = stackalloc int[24];
        corner.Fill(-1);
        for (var face = 0; face < 6; face++)
        {
            if (without.HasFlag((Faces)(1 << face))) continue;
            int axis = face / 2, a = (axis + 1) % 3, b = (axis + 2) % 3;
            var sign = face % 2 == 0 ? 1f : -1f;
            var normal = Vector3.Zero;
            normal[axis] = sign;
            // The grain runs along the longer edge.
            var along = half[a] >= half[b];
            var patch = Cut(2 * half[along ? a : b], 2 * half[along ? b : a]);
            for (var bits = 0; bits < 4; bits++)
            {
                float sa = (bits & 1) == 0 ? -1 : 1, sb = (bits & 2) == 0 ? -1 : 1;
                var p = Vector3.Zero;
                p[axis] = sign * half[axis];
                p[a] = sa * (half[a] - (Shown(a, sa) ? bevel : 0));
                p[b] = sb * (half[b] - (Shown(b, sb) ? bevel : 0));
                float u = (bits & 1) == 0 ? 0 : 1, v = (bits & 2) == 0 ? 0 : 1;
                corner[face * 4 + bits] = Vertex(centre + p, normal, shade, along ? patch[u, v] : patch[v, u]);
            }
            Quad(corner[face * 4], corner[face * 4 + 1], corner[face * 4 + 3], corner[face * 4 + 2]);
        }
        if (bevel <= 0) return;

        // Edges between two faces, then the corners between three.
        for (var axis = 0; axis < 3; axis++)
        {
            int a = (axis + 1) % 3, b = (axis + 2) % 3;
            for (var side = 0; side < 4; side++)
            {
                int sa = side & 1, sb = side >> 1;
                int fa = a * 2 + (1 - sa), fb = b * 2 + (1 - sb);
                if (corner[fa * 4] < 0 || corner[fb * 4] < 0) continue;
                Quad(Corner(corner, fa, axis, 0, b, sb), Corner(corner, fa, axis, 1, b, sb),
                    Corner(corner, fb, axis, 1, a, sa), Corner(corner, fb, axis, 0, a, sa));
            }
        }
        for (var bits = 0; bits < 8; bits++)
        {
            int sx = bits & 1, sy = bits >> 1 & 1, sz = bits >> 2;
            int fx = 1 - sx, fy = 2 + 1 - sy, fz = 4 + 1 - sz;
            if (corner[fx * 4] < 0 || corner[fy * 4] < 0 || corner[fz * 4] < 0) continue;
            Triangle(Corner(corner, fx, 1, sy, 2, sz), Corner(corner, fy, 2, sz, 0, sx), Corner(corner, fz, 0, sx, 1, sy));
        }

        bool Shown(int axis, float sign) => !without.HasFlag((Faces)(1 << (axis * 2 + (sign > 0 ? 0 : 1))));

        static int Corner(ReadOnlySpan<int> corner, int face, int axis1, int s1, int axis2, int s2)
        {
            var first = (face / 2 + 1) % 3;
            return corner[face * 4 + (axis1 == first ? s1 | s2 << 1 : s2 | s1 << 1)];
        }
    }

    /// <summary>A box that stands on a height instead of hanging around its middle.</summary>
    public void Block(float x, float foot, float z, float width, float height, float depth, Faces without = Faces.Bottom, float bevel = 0.012f) =>
        Box(x, foot + height / 2, z, width, height, depth, without, bevel);

    /// <summary>A squared timber from one point to another; its width lies across, its height towards up.</summary>
    public void Beam(Vector3 from, Vector3 to, float width, float height, Vector3 up = default, Faces without = Faces.None)
    {
        var way = to - from;
        var across = Vector3.Cross(way, up == default ? Up(way) : up);
        var turn = Rotation.Look(across, Vector3.Cross(across, way));
        using (In(Matrix4x4.TRS((from + to) / 2, turn, Vector3.One)))
            Box(0, 0, 0, way.Length(), height, width, without, 0.008f);
    }

    static Vector3 Up(Vector3 way) => MathF.Abs(way.Y) > 0.95f * way.Length() ? Vector3.UnitZ : Vector3.UnitY;

    /// <summary>
    /// A thin bar of a lattice in the plane of x and y, seen from the front only: eight vertices whose
    /// normals lean to the sides, so that it looks rounded.
    /// </summary>
    public void Bar(float x0, float y0, float x1, float y1, float z, float width = 0.03f, float depth = 0.025f)
    {
        Vector3 a = new(x0, y0, z), b = new(x1, y1, z);
        var way = b - a;
        var side = Maths.Normalise(new Vector3(-way.Y, way.X, 0));
        var patch = Cut(way.Length(), width + 2 * depth);
        var shade = Shade();
        Span<int> near = stackalloc int[4], far = stackalloc int[4];
        for (var i = 0; i < 4; i++)
        {
            var across = i is 0 or 3 ? 0.5f : 0.32f;
            var offset = side * (i < 2 ? -across : across) * width + (i is 0 or 3 ? Vector3.Zero : new Vector3(0, 0, depth));
            var normal = side * (i < 2 ? -1 : 1) * (i is 0 or 3 ? 1 : 0.45f) + new Vector3(0, 0, i is 0 or 3 ? 0.35f : 1);
            near[i] = Vertex(a + offset, normal, shade, patch[0, i / 3f]);
            far[i] = Vertex(b + offset, normal, shade, patch[1, i / 3f]);
        }
        for (var i = 0; i < 3; i++) Quad(near[i], far[i], far[i + 1], near[i + 1]);
    }

    /// <summary>A flat surface seen from one side: four corners in a row around it.</summary>
    public void Panel(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 facing)
    {
        var patch = Cut((b - a).Length(), (d - a).Length());
        var shade = Shade();
        Quad(Vertex(a, facing, shade, patch[0, 0]), Vertex(b, facing, shade, patch[1, 0]),
            Vertex(c, facing, shade, patch[1, 1]), Vertex(d, facing, shade, patch[0, 1]));
    }

    /// <summary>
    /// One character on its ground, upright in the plane of x and y: a word on a jar, a board, a gate.
    /// A diamond shows the middle of the same paper, standing on its corner.
    /// </summary>
    public void Written(char character, float x, float y, float z, float side, bool back = false, bool diamond = false)
    {
        Skin = Skin.Painted(Area.Writing);
        var cell = KitAtlas.CellOf(character);
        using var _ = At(x, y, z, new Vector3(0, back ? 180 : 0, 0));
        Span<int> corners = stackalloc int[4];
        for (var i = 0; i < 4; i++)
        {
            float u = i is 1 or 2 ? 1 : 0, v = i >= 2 ? 1 : 0;
            if (diamond) (u, v) = ((1 + u - v) / 2, (u + v) / 2);
            // Seen from the front, x runs to the left.
            corners[i] = Vertex(new Vector3(0.5f - u, v - 0.5f, 0) * side, Vector3.UnitZ, Color.One, cell[u, v]);
        }
        Quad(corners[0], corners[1], corners[2], corners[3]);
    }

    /// <summary>Boards side by side along x, each a little different, filling a width.</summary>
    public void Boards(float x, float y, float z, float width, float height, float depth, int count, Faces without = Faces.None)
    {
        var each = width / count;
        for (var i = 0; i < count; i++)
            Box(x - width / 2 + each * (i + 0.5f), y + Chance(-0.2f, 0.2f) * MathF.Min(height, depth), z, each - 0.006f, height, depth, without, 0.006f);
    }
}
