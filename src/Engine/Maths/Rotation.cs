namespace Reedhaven.Engine;

/// <summary>Makes and reads rotations in the left-handed, y-up frame.</summary>
public static class Rotation
{
    /// <summary>Turns about z first, then x, then y; angles in radians.</summary>
    public static Quaternion EulerRadians(float x, float y, float z)
    {
        var qx = new Quaternion(MathF.Sin(x / 2), 0, 0, MathF.Cos(x / 2));
        var qy = new Quaternion(0, MathF.Sin(y / 2), 0, MathF.Cos(y / 2));
        var qz = new Quaternion(0, 0, MathF.Sin(z / 2), MathF.Cos(z / 2));
        return qy * qx * qz;
    }

    /// <summary>Turns about z first, then x, then y; angles in degrees.</summary>
    public static Quaternion Euler(float x, float y, float z) =>
        EulerRadians(x * Maths.Radians, y * Maths.Radians, z * Maths.Radians);

    /// <summary>The angles in degrees, 0 to 360, that <see cref="Euler"/> takes to give this rotation.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var m = Matrix4x4.Rotate(q);
        float x, y, z;
        var sin = Maths.Clamp(-m.M12, -1, 1);
        x = MathF.Asin(sin);
        if (MathF.Abs(sin) < 0.99999f)
        {
            y = MathF.Atan2(m.M02, m.M22);
            z = MathF.Atan2(m.M10, m.M11);
        }
        else
        {
            // Looking straight up or down: yaw and roll are one turn.
            y = MathF.Atan2(-m.M20, m.M00);
            z = 0;
        }
        return new Vector3(Wrap(x), Wrap(y), Wrap(z));

        static float Wrap(float a) => Maths.Repeat(a * Maths.Degrees, 360);
    }

    public static Quaternion AxisAngle(Vector3 axis, float degrees)
    {
        var a = Maths.Normalise(axis);
        if (a == Vector3.Zero) return Quaternion.Identity;
        var half = degrees * Maths.Radians / 2;
        return new Quaternion(a * MathF.Sin(half), MathF.Cos(half));
    }

    /// <summary>Turns +z to forward with +y as near to up as can be.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        var z = Maths.Normalise(forward);
        if (z == Vector3.Zero) return Quaternion.Identity;
        var x = Maths.Normalise(Vector3.Cross(up, z));
        if (x == Vector3.Zero) return FromTo(Vector3.UnitZ, z);
        var y = Vector3.Cross(z, x);
        return FromAxes(x, y, z);
    }

    public static Quaternion Look(Vector3 forward) => Look(forward, Vector3.UnitY);

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        Vector3 a = Maths.Normalise(from), b = Maths.Normalise(to);
        if (a == Vector3.Zero || b == Vector3.Zero) return Quaternion.Identity;
        var dot = Vector3.Dot(a, b);
        if (dot > 0.999999f) return Quaternion.Identity;
        if (dot < -0.999999f)
        {
            var side = Vector3.Cross(MathF.Abs(a.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY, a);
            return AxisAngle(side, 180);
        }
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(a, b), 1 + dot));
    }

    /// <summary>The angle between two rotations in degrees; exactly 0 when they hardly differ.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        var dot = MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1);
        return dot > 0.999999f ? 0 : 2 * MathF.Acos(dot) * Maths.Degrees;
    }

    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, Maths.Clamp01(t));

    /// <summary>Blends directions along the arc between them and lengths along a line.</summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t)
    {
        t = Maths.Clamp01(t);
        float lengthA = a.Length(), lengthB = b.Length();
        if (lengthA < 1e-5f || lengthB < 1e-5f) return Vector3.Lerp(a, b, t);
        var turn = Slerp(Quaternion.Identity, FromTo(a, b), t);
        return Vector3.Transform(a / lengthA, turn) * Maths.Lerp(lengthA, lengthB, t);
    }

    /// <summary>Turns by no more than so many degrees.</summary>
    public static Quaternion Towards(Quaternion from, Quaternion to, float maxDegrees)
    {
        var angle = Angle(from, to);
        return angle == 0 ? to : Slerp(from, to, maxDegrees / angle);
    }

    /// <summary>The turn of a placement whose columns may be scaled.</summary>
    public static Quaternion Of(in Matrix4x4 m) =>
        Look(m.Vector(Vector3.UnitZ), m.Vector(Vector3.UnitY));

    static Quaternion FromAxes(Vector3 x, Vector3 y, Vector3 z)
    {
        var m = new System.Numerics.Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
        return Quaternion.CreateFromRotationMatrix(m);
    }
}
