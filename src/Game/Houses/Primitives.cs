namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The kit's lantern with its highest point at top.</summary>
    public static void Lantern(HouseParts P, Matrix4x4 T, Vector3 top, float s)
    {
    }

    /// <summary>A flat wall as boxes around its openings.</summary>
    public static void Wall2D(GeoBuilder g, Matrix4x4 S, float u0, float u1, float v0, float v1, float z, float t, List<WallHole> holes, Color c)
    {
    }
}
