namespace Reedhaven;

// Stairs of stone, and solids with a sloping top
public static partial class SnowlandExtras
{
    /// <summary>Steps from an edge down towards +z, between two cheeks.</summary>
    /// <param name="botSkirtY">How far down its foot reaches into the ground.</param>
    public static void AddStoneStaircase(HouseParts P, Matrix4x4 F, Vector3 topEdgeCenter, float width, float riseH, float runD, int steps, float botSkirtY)
    {
    }

    /// <summary>Steps from a foot up to a head in any direction, all standing on one floor.</summary>
    public static void StairRun(HouseParts P, Matrix4x4 F, Vector3 a, Vector3 b, float width, float floorY)
    {
    }

    /// <summary>A band whose upper edge runs from one point to another.</summary>
    public static void AddSlopedBand(GeoBuilder g, Matrix4x4 F, Vector3 p0, Vector3 p1, float depthZ, float thicknessY, Color c) =>
        AddSlopedPrism(g, F, p0, p1, depthZ, p0.Y - thicknessY, p1.Y - thicknessY, c);

    /// <summary>A solid whose top runs from one point to another, with a bottom of its own below each.</summary>
    public static void AddSlopedPrism(GeoBuilder g, Matrix4x4 F, Vector3 p0, Vector3 p1, float depthZ, float botY0, float botY1, Color c)
    {
    }

    /// <summary>The same on level ground.</summary>
    public static void AddSlopedRamp(GeoBuilder g, Matrix4x4 F, Vector3 p0, Vector3 p1, float depthZ, float botY, Color c) =>
        AddSlopedPrism(g, F, p0, p1, depthZ, botY, botY, c);
}
