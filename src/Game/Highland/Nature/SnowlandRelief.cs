namespace Reedhaven;

/// <summary>Ridges and ledges of the high mountains.</summary>
public static partial class SnowlandRelief
{
    /// <summary>How much a ridge lifts ground of height h at a point of the world.</summary>
    public static float RidgeOffset(float x, float z, float h)
    {
        var s = Noise.Smooth(Maths.Clamp01((h - 1.75f) / 2.9f));
        if (s == 0) return 0;
        var u = 0.32f * x + 0.2f * z + 1.46f * Noise.Value2(0.18f * x + 4, 0.17f * z, 715);
        var a = 1 - MathF.Abs(MathF.Sin(2.4f * u));
        var b = 1 - MathF.Abs(MathF.Sin(0.21f * z + 5.7f * u));
        return s * ((a * a - 0.2f) * 0.72f + (b * b - 0.25f) * 0.16f);
    }

    /// <summary>A flat triangle that is seen from the side named.</summary>
    public static void Face(GeoBuilder g, Vector3 a, Vector3 b, Vector3 c, Vector3 outward, Color colour) => g.Face(a, b, c, outward, colour);

    /// <summary>A tapered stem from one point to another, open at its ends.</summary>
    public static void Twig(GeoBuilder g, Vector3 a, Vector3 b, float ra, float rb, Color c, int sides = 5)
    {
        var way = Maths.Normalise(b - a);
        var u = Maths.Normalise(Vector3.Cross(way, MathF.Abs(way.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var w = Vector3.Cross(way, u);
        var p = u;
        for (var k = 1; k <= sides; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / sides);
            var q = u * cos + w * sin;
            g.Face(a + ra * p, a + ra * q, b + rb * q, b + rb * p, p + q, c);
            p = q;
        }
    }
}
