namespace Reedhaven;

// Stairs of stone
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
}
