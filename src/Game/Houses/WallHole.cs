namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// An opening in a flat wall, u along it and v upwards. Shape 0 is a rectangle, 1 has a half circle on top,
    /// any other is a full circle as wide as the opening.
    /// </summary>
    public readonly record struct WallHole(float u0, float u1, float v0, float v1, int shape = 0);
}
