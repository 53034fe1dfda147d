namespace Reedhaven;

/// <summary>Ways of creatures over the map, in x and z: radians, 0 along +z and growing towards +x.</summary>
static class Heading
{
    public static Vector2 Dir(float heading)
    {
        var (sin, cos) = MathF.SinCos(heading);
        return new Vector2(sin, cos);
    }

    public static float Of(Vector2 way) => MathF.Atan2(way.X, way.Y);

    /// <summary>Turned by a share of the shorter way to another heading.</summary>
    public static float Turn(float heading, float to, float share) =>
        heading + Maths.DeltaAngle(heading * Maths.Degrees, to * Maths.Degrees) * Maths.Radians * share;

    public static Quaternion Upright(float heading) => Rotation.EulerRadians(0, heading, 0);
}
