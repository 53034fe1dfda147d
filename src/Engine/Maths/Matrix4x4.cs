using System.Runtime.CompilerServices;

namespace Reedhaven.Engine;

/// <summary>A 4 × 4 matrix that acts on column vectors: chains read parent · child, the translation is the last column.</summary>
public struct Matrix4x4 : IEquatable<Matrix4x4>
{
    /// <summary>The four columns; in memory they lie as a shader's <c>mat4</c>.</summary>
    public Vector4 X, Y, Z, W;

    public Matrix4x4(Vector4 x, Vector4 y, Vector4 z, Vector4 w) => (X, Y, Z, W) = (x, y, z, w);

    public static Matrix4x4 Identity => new(Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ, Vector4.UnitW);

    // mRC: row R, column C.
    public float M00 { readonly get => X.X; set => X.X = value; }
    public float M10 { readonly get => X.Y; set => X.Y = value; }
    public float M20 { readonly get => X.Z; set => X.Z = value; }
    public float M30 { readonly get => X.W; set => X.W = value; }
    public float M01 { readonly get => Y.X; set => Y.X = value; }
    public float M11 { readonly get => Y.Y; set => Y.Y = value; }
    public float M21 { readonly get => Y.Z; set => Y.Z = value; }
    public float M31 { readonly get => Y.W; set => Y.W = value; }
    public float M02 { readonly get => Z.X; set => Z.X = value; }
    public float M12 { readonly get => Z.Y; set => Z.Y = value; }
    public float M22 { readonly get => Z.Z; set => Z.Z = value; }
    public float M32 { readonly get => Z.W; set => Z.W = value; }
    public float M03 { readonly get => W.X; set => W.X = value; }
    public float M13 { readonly get => W.Y; set => W.Y = value; }
    public float M23 { readonly get => W.Z; set => W.Z = value; }
    public float M33 { readonly get => W.W; set => W.W = value; }

    public readonly Vector3 Translation => new(W.X, W.Y, W.Z);

    /// <summary>Lengths of the first three columns: how far a unit step along each local axis reaches.</summary>
    public readonly Vector3 AxisLengths => new(X.Length(), Y.Length(), Z.Length());

    public static Matrix4x4 operator *(in Matrix4x4 a, in Matrix4x4 b) =>
        new(a * b.X, a * b.Y, a * b.Z, a * b.W);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector4 operator *(in Matrix4x4 m, Vector4 v) =>
        m.X * v.X + m.Y * v.Y + m.Z * v.Z + m.W * v.W;

    /// <summary>Moves a point; the bottom row is not used.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly Vector3 Point(Vector3 p)
    {
        var r = X * p.X + Y * p.Y + Z * p.Z + W;
        return new Vector3(r.X, r.Y, r.Z);
    }

    /// <summary>Turns and scales a vector without moving it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly Vector3 Vector(Vector3 v)
    {
        var r = X * v.X + Y * v.Y + Z * v.Z;
        return new Vector3(r.X, r.Y, r.Z);
    }

    public static Matrix4x4 Translate(Vector3 t) =>
        new(Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ, new Vector4(t, 1));

    public static Matrix4x4 Scale(Vector3 s) =>
        new(new Vector4(s.X, 0, 0, 0), new Vector4(0, s.Y, 0, 0), new Vector4(0, 0, s.Z, 0), Vector4.UnitW);

    public static Matrix4x4 Rotate(Quaternion q) => TRS(Vector3.Zero, q, Vector3.One);

    /// <summary>Translation · rotation · scale.</summary>
    public static Matrix4x4 TRS(Vector3 t, Quaternion q, Vector3 s)
    {
        float xx = q.X * q.X, yy = q.Y * q.Y, zz = q.Z * q.Z;
        float xy = q.X * q.Y, xz = q.X * q.Z, yz = q.Y * q.Z;
        float wx = q.W * q.X, wy = q.W * q.Y, wz = q.W * q.Z;
        return new Matrix4x4(
            new Vector4(1 - 2 * (yy + zz), 2 * (xy + wz), 2 * (xz - wy), 0) * s.X,
            new Vector4(2 * (xy - wz), 1 - 2 * (xx + zz), 2 * (yz + wx), 0) * s.Y,
            new Vector4(2 * (xz + wy), 2 * (yz - wx), 1 - 2 * (xx + yy), 0) * s.Z,
            new Vector4(t, 1));
    }

    /// <summary>Determinant of the upper 3 × 3; negative for mirroring placements.</summary>
    public readonly float Determinant3() =>
        Vector3.Dot(Column3(X), Vector3.Cross(Column3(Y), Column3(Z)));

    /// <summary>The inverse, or all zeros where there is none.</summary>
    public readonly Matrix4x4 Inverse()
    {
        var m = ToPlatform(this);
        return System.Numerics.Matrix4x4.Invert(m, out var inverse) ? FromPlatform(inverse) : default;
    }

    public readonly Matrix4x4 Transposed() => FromPlatform(System.Numerics.Matrix4x4.Transpose(ToPlatform(this)));

    /// <summary>Turns normals: the upper 3 × 3 of the transposed inverse. The results want normalising.</summary>
    public readonly Matrix4x4 NormalMatrix()
    {
        Vector3 x = Column3(X), y = Column3(Y), z = Column3(Z);
        Vector3 a = Vector3.Cross(y, z), b = Vector3.Cross(z, x), c = Vector3.Cross(x, y);
        var det = Vector3.Dot(x, a);
        var k = det == 0 ? 0 : 1 / det;
        return new Matrix4x4(new Vector4(a * k, 0), new Vector4(b * k, 0), new Vector4(c * k, 0), Vector4.UnitW);
    }

    public readonly bool Equals(Matrix4x4 o) => X == o.X && Y == o.Y && Z == o.Z && W == o.W;
    public override readonly bool Equals(object? o) => o is Matrix4x4 m && Equals(m);
    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Z, W);
    public static bool operator ==(in Matrix4x4 a, in Matrix4x4 b) => a.Equals(b);
    public static bool operator !=(in Matrix4x4 a, in Matrix4x4 b) => !a.Equals(b);
    public override readonly string ToString() => $"[{X}, {Y}, {Z}, {W}]";

    static Vector3 Column3(Vector4 c) => new(c.X, c.Y, c.Z);

    // The platform's matrices take row vectors, so its rows are our columns.
    static System.Numerics.Matrix4x4 ToPlatform(in Matrix4x4 m) => Unsafe.BitCast<Matrix4x4, System.Numerics.Matrix4x4>(m);
    static Matrix4x4 FromPlatform(in System.Numerics.Matrix4x4 m) => Unsafe.BitCast<System.Numerics.Matrix4x4, Matrix4x4>(m);
}
