namespace Reedhaven;

// Solids over round, starry and stepped plans
public static partial class SnowlandExtras
{
    /// <summary>A block between two directions of a plan, solid and closed. Radii are given for its bottom and its top.</summary>
    /// <param name="liner">The colour of its inner face, where that is another.</param>
    public static void Sector(
        GeoBuilder g, Matrix4x4 f, Vector2 a, Vector2 b, float y0, float y1, float outer0, float outer1, float inner0, float inner1, Color col, Color? liner = null)
    {
    }

    /// <summary>The same between two angles, measured in radians from +x towards +z.</summary>
    public static void CourseSector(
        GeoBuilder g, Matrix4x4 t, float a, float b, float y0, float y1, float outer0, float outer1, float inner0, float inner1, Color col)
    {
    }

    /// <summary>A band around a whole plan, as large as r0 at its bottom and r1 at its top.</summary>
    public static void BandPlan(GeoBuilder g, Matrix4x4 f, Vector2[] plan, float y, float h, float r0, float r1, Color c, float inside)
    {
        for (var i = 0; i < plan.Length; i++) Sector(g, f, plan[i], plan[(i + 1) % plan.Length], y, y + h, r0, r1, inside, inside, c);
    }

    /// <summary>A corner of the star with eight points, every second one set back.</summary>
    public static Vector2 Star(int k) => Radial(k % 16 * MathF.PI / 8, k % 2 == 0 ? 1 : 0.77f);

    /// <summary>A point of a plan, its angle measured from +z towards +x.</summary>
    public static Vector2 Radial(float theta, float radius) => radius * new Vector2(MathF.Sin(theta), MathF.Cos(theta));

    /// <summary>A prism that narrows upwards, without a bottom.</summary>
    public static void AddBatteredPolygon(
        GeoBuilder g, Matrix4x4 F, Vector3 baseCenter, float rBot, float rTop, float height, int sides, Color c, float angleOffsetDeg = 0)
    {
    }
}
