namespace Reedhaven.Engine;

/// <summary>An axis-aligned box, as centre and half sizes.</summary>
public readonly record struct Bounds(Vector3 Centre, Vector3 Half)
{
    public Vector3 Min => Centre - Half;
    public Vector3 Max => Centre + Half;
    public Vector3 Size => Half * 2;

    public static Bounds FromMinMax(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    public Bounds Including(in Bounds o) => FromMinMax(Vector3.Min(Min, o.Min), Vector3.Max(Max, o.Max));

    /// <summary>The box around this box after a placement.</summary>
    public Bounds Placed(in Matrix4x4 m)
    {
        var half = Vector4.Abs(m.X) * Half.X + Vector4.Abs(m.Y) * Half.Y + Vector4.Abs(m.Z) * Half.Z;
        return new Bounds(m.Point(Centre), new Vector3(half.X, half.Y, half.Z));
    }

    /// <summary>Distance along the ray to the box, 0 from inside, null for a miss.</summary>
    public float? Hit(in Ray ray)
    {
        float near = 0, far = float.PositiveInfinity;
        for (var axis = 0; axis < 3; axis++)
        {
            float o = ray.Origin[axis], d = ray.Direction[axis], min = Min[axis], max = Max[axis];
            if (d == 0)
            {
                if (o < min || o > max) return null;
                continue;
            }
            float a = (min - o) / d, b = (max - o) / d;
            near = MathF.Max(near, MathF.Min(a, b));
            far = MathF.Min(far, MathF.Max(a, b));
            if (near > far) return null;
        }
        return near;
    }
}
