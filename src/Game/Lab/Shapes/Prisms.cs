namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A regular prism of n sides about the vertical, from y0 to y1 and open below. Side k looks towards k / n of a turn.</summary>
    public static void Prism(GeoBuilder g, int n, float rad, float y0, float y1, Color c) => PrismT(g, Matrix4x4.Identity, n, rad, y0, y1, c);

    /// <summary>The same in a frame of its own.</summary>
    public static void PrismT(GeoBuilder g, in Matrix4x4 T, int n, float rad, float y0, float y1, Color c)
    {
        var sides = scratch.Clear();
        for (var k = 0; k < n; k++)
        {
            Vector3 a = PolyCorner(k - 1, n, rad, y0), b = PolyCorner(k, n, rad, y0), rise = new(0, y1 - y0, 0);
            sides.Quad(a, b, b + rise, a + rise, (a + b) with { Y = 0 });
            sides.Tri(new Vector3(0, y1, 0), a + rise, b + rise, Vector3.UnitY);
        }
        g.AddTris(sides, T, c);
    }

    /// <summary>The corner after side k of a regular plan.</summary>
    static Vector3 PolyCorner(float k, int n, float rad, float y)
    {
        var (sin, cos) = MathF.SinCos((k + 0.5f) * MathF.Tau / n);
        return new Vector3(rad * sin, y, rad * cos);
    }
}
