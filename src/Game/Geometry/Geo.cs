namespace Reedhaven;

/// <summary>Unit meshes, placements and colours that every generator builds with.</summary>
public static class Geo
{
    static Mesh? box, cyl, cyl10, cyl16, cylClosed, cyl10Closed, cyl16Closed, cone, openBox, disc;

    /// <summary>Edge 1 about the origin.</summary>
    public static Mesh Box => box ??= MakeBox();

    // Cylinders have radius 1 and height 1 about the origin, so a scale of (r, h, r) gives radius r and height h.
    public static Mesh Cyl => cyl ??= MakeCylinder(6, false);
    public static Mesh Cyl10 => cyl10 ??= MakeCylinder(10, false);
    public static Mesh Cyl16 => cyl16 ??= MakeCylinder(16, false);
    public static Mesh CylClosed => cylClosed ??= MakeCylinder(6, true);
    public static Mesh Cyl10Closed => cyl10Closed ??= MakeCylinder(10, true);
    public static Mesh Cyl16Closed => cyl16Closed ??= MakeCylinder(16, true);

    /// <summary>Radius 1, standing on the origin, its tip at height 1; seen from both sides, without a base.</summary>
    public static Mesh Cone => cone ??= MakeCone(16);

    /// <summary>Radius 1 about the origin, flat and seen only from above.</summary>
    public static Mesh Disc => disc ??= MakeDisc(16);

    /// <summary>The box without its top.</summary>
    public static Mesh OpenBox => openBox.Alive() ? openBox : openBox = BoxWithout("OpenBox", n => n.Y > 0.5f);

    /// <summary>Moved · turned · scaled. Angles in radians, the turn about y first in the list, though z, x, y is the order of turning.</summary>
    public static Matrix4x4 Mat(float x, float y, float z, float sx, float sy, float sz,
        float yRadians = 0, float xRadians = 0, float zRadians = 0)
    {
        var (siny, cosy) = Turn(yRadians);
        var (sinx, cosx) = Turn(xRadians);
        var (sinz, cosz) = Turn(zRadians);
        return new Matrix4x4(
            new Vector4(cosy * cosz + siny * sinx * sinz, cosx * sinz, cosy * sinx * sinz - siny * cosz, 0) * sx,
            new Vector4(siny * sinx * cosz - cosy * sinz, cosx * cosz, siny * sinz + cosy * sinx * cosz, 0) * sy,
            new Vector4(siny * cosx, -sinx, cosy * cosx, 0) * sz,
            new Vector4(x, y, z, 1));

        static (float, float) Turn(float a) => a == 0 ? (0, 1) : MathF.SinCos(a);
    }

    /// <summary>A place to build in, turned about y and as large as the one around it.</summary>
    public static Matrix4x4 Frame(float x, float y, float z, float yRadians) => Mat(x, y, z, 1, 1, 1, yRadians);

    /// <summary>Stretches a unit box or cylinder, which stands upright, from one point to another.</summary>
    public static Matrix4x4 Along(Vector3 a, Vector3 b, float thickX, float thickZ, float longer = 0)
    {
        var d = b - a;
        return Matrix4x4.TRS((a + b) / 2, Rotation.FromTo(Vector3.UnitY, d), new Vector3(thickX, d.Length() + longer, thickZ));
    }

    /// <summary>A palette text "#rrggbb" as a linear colour; all zero when it is none.</summary>
    public static Color Hex(string h) => Colours.ToLinear(Colours.Parse(h));

    /// <summary>A palette of such texts.</summary>
    public static Color[] Hexes(params string[] palette) => Array.ConvertAll(palette, Hex);

    /// <summary>From one colour (0) to another (1).</summary>
    public static Color Mix(Color a, Color b, float t) => a + (b - a) * Maths.Clamp01(t);

    /// <summary>The colour darkened or brightened by up to amount, for r from 0 to 1.</summary>
    public static Color Vary(Color c, float r, float amount)
    {
        var k = 1 + (r - 0.5f) * 2 * amount;
        return new Color(c.X * k, c.Y * k, c.Z * k, 1);
    }

    /// <summary>Lighter or darker, its alpha as before.</summary>
    public static Color Shade(Color c, float k) => (c * k).WithAlpha(c.W);

    /// <summary>How bright a colour looks.</summary>
    public static float Lum(Color c) => 0.3f * c.X + 0.59f * c.Y + 0.11f * c.Z;

    /// <summary>The level way at an angle in radians, from x towards z.</summary>
    public static Vector3 Around(float angle) => new(MathF.Cos(angle), 0, MathF.Sin(angle));

    public static Mesh MakeBox() => Primitives.MakeCube();

    public static Mesh MakeCylinder(int seg, bool caps)
    {
        var (pos, nor, idx) = (new GrowList<Vector3>(), new GrowList<Vector3>(), new GrowList<int>());
        for (var i = 0; i <= seg; i++)
        {
            var n = Around(i, seg);
            pos.AddRange([n with { Y = -0.5f }, n with { Y = 0.5f }]);
            nor.AddRange([n, n]);
        }
        for (var k = 0; k < seg; k++)
            idx.AddRange([2 * k, 2 * k + 1, 2 * k + 2, 2 * k + 1, 2 * k + 3, 2 * k + 2]);

        for (var s = -1; caps && s <= 1; s += 2)
        {
            var c = pos.Count;
            pos.Add(new Vector3(0, 0.5f * s, 0));
            for (var i = 0; i < seg; i++) pos.Add(Around(i, seg) with { Y = 0.5f * s });
            nor.Append(seg + 1).Fill(new Vector3(0, s, 0));
            for (var j = 1; j <= seg; j++)
            {
                var next = c + 1 + j % seg;
                idx.AddRange(s < 0 ? [c, c + j, next] : [c, next, c + j]);
            }
        }
        return Mesh.Make("", pos.Span, nor.Span, [], idx.Span);
    }

    static Mesh MakeDisc(int seg)
    {
        var (pos, idx) = (new Vector3[seg], new int[3 * (seg - 2)]);
        for (var i = 0; i < seg; i++) pos[i] = Around(i, seg);
        for (var k = 0; k < seg - 2; k++) (idx[3 * k], idx[3 * k + 1], idx[3 * k + 2]) = (0, k + 2, k + 1);
        var nor = new Vector3[seg];
        Array.Fill(nor, Vector3.UnitY);
        return Mesh.Make("", pos, nor, [], idx);
    }

    public static Mesh MakeCone(int seg)
    {
        var (pos, nor, idx) = (new GrowList<Vector3>(), new GrowList<Vector3>(), new GrowList<int>());
        for (var side = 1; side >= -1; side -= 2)
            for (var j = 0; j < seg; j++)
            {
                Vector3 a = Vector3.UnitY, b0 = Around(j, seg), b1 = Around(j + 1, seg);
                var n = Maths.Normalise(Vector3.Cross(b1 - b0, a - b0));
                if (n.Y < 0) n = -n;
                var first = pos.Count;
                pos.AddRange([a, b0, b1]);
                nor.Append(3).Fill(n * side);
                idx.AddRange(side > 0 ? [first, first + 2, first + 1] : [first, first + 1, first + 2]);
            }
        return Mesh.Make("", pos.Span, nor.Span, [], idx.Span);
    }

    /// <summary>The box without the faces whose normals are named hidden.</summary>
    public static Mesh BoxWithout(string name, Predicate<Vector3> hidden)
    {
        var v = Box.Get<Vector3>(VertexAttribute.Position);
        var n = Box.Get<Vector3>(VertexAttribute.Normal);
        var u = Box.Get<Vector2>(VertexAttribute.Uv0);
        var t = Box.Triangles();
        var (pos, nor, uv, idx) = (new GrowList<Vector3>(), new GrowList<Vector3>(), new GrowList<Vector2>(), new GrowList<int>());
        var copy = new Dictionary<int, int>();
        for (var i = 0; i < t.Length; i++)
        {
            if (hidden(n[t[i / 3 * 3]])) continue;
            if (!copy.TryGetValue(t[i], out var to))
            {
                copy[t[i]] = to = pos.Count;
                pos.Add(v[t[i]]);
                nor.Add(n[t[i]]);
                uv.Add(u[t[i]]);
            }
            idx.Add(to);
        }
        return Mesh.Make(name, pos.Span, nor.Span, uv.Span, idx.Span);
    }

    static Vector3 Around(int i, int seg)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * i / seg);
        return new Vector3(cos, 0, sin);
    }
}
