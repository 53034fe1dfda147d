namespace Reedhaven.Engine;

/// <summary>A half line with a unit direction.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>The same line seen from another frame. Distances along it stay what they are here, whatever the frame's scale.</summary>
    public Ray Seen(in Matrix4x4 toFrame) => new(toFrame.Point(Origin), toFrame.Vector(Direction));

    /// <summary>Distance to the plane through a point, null when it lies behind or alongside.</summary>
    public float? Hit(Vector3 planePoint, Vector3 planeNormal)
    {
        var slope = Vector3.Dot(Direction, planeNormal);
        if (MathF.Abs(slope) < 1e-7f) return null;
        var distance = Vector3.Dot(planePoint - Origin, planeNormal) / slope;
        return distance > 0 ? distance : null;
    }

    /// <summary>Distance to a triangle seen from either side, null for a miss.</summary>
    public float? Hit(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 ab = b - a, ac = c - a, across = Vector3.Cross(Direction, ac);
        var slope = Vector3.Dot(ab, across);
        if (MathF.Abs(slope) < 1e-12f) return null;
        var from = Origin - a;
        var u = Vector3.Dot(from, across) / slope;
        var side = Vector3.Cross(from, ab);
        var v = Vector3.Dot(Direction, side) / slope;
        if (u < 0 || v < 0 || u + v > 1) return null;
        var distance = Vector3.Dot(ac, side) / slope;
        return distance >= 0 ? distance : null;
    }
}
