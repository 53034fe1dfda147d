/*
 * Hangs cloth on a rope made of short straight pieces. The line is cut into as many pieces as it
 * has flags, and each piece carries one flag along its own slope. Points and sag are in the space
 * of F, which is applied only as the geometry is written.
 */
namespace Reedhaven;

// Prayer flags
static partial class TibetanHouses
{
    /// <summary>A rope that sags between two points, hung with flags in the five colours.</summary>
    public static void AddPrayerFlagLine(GeoBuilder paint, in Matrix4x4 F, Vector3 a, Vector3 b, float sag, float flagScale)
    {
        var length = Vector3.Distance(a, b);
        if (length < 0.08f) return;
        // The mast's lines on level ground are about 1.515 long: divided by 0.78 * 0.068 that
        // makes 29 flags.
        var flags = Maths.Clamp(Maths.Round(length / (flagScale * 0.068f)), 5, 32);
        var from = a;
        for (var i = 0; i < flags; i++)
        {
            var m = (i + 1f) / flags;
            // 4 * m * (1 - m) is 1 at the middle and 0 at the end, so the last piece meets b
            // exactly.
            var to = Vector3.Lerp(a, b, m) - new Vector3(0, 4 * sag * m * (1 - m), 0);
            var way = to - from;
            if (way.Length() > 0.0001f)
            {
                paint.Box(F * Matrix4x4.TRS((from + to) / 2, Rotation.Look(way), new Vector3(0.004f, 0.004f, way.Length())), TrimBlack);
                Flag(paint, F, from, to, flagScale * 0.052f, FlagCols[i % FlagCols.Length]);
            }
            from = to;
        }
    }

    /// <summary>A cloth that hangs from an edge, with a sheet for each side. The wind moves it most at its foot.</summary>
    public static void Flag(GeoBuilder g, in Matrix4x4 F, Vector3 a, Vector3 b, float drop, Color dye)
    {
        const float Cloth = -92;
        var normal = Maths.Normalise(Vector3.Cross(b - a, -Vector3.UnitY));
        // A vertical edge, or one without length, has no sideways direction to face, so it gets no
        // cloth.
        if (normal == Vector3.Zero) return;
        var billow = F.Vector(normal) * (drop * 0.62f);
        for (var side = -1; side <= 1; side += 2)
        {
            var facing = Maths.Normalise(F.Vector(normal) * side);
            for (var k = 0; k < 2; k++)
                for (var j = 0; j < 2; j++)
                {
                    int p = Knot(F, k, j), q = Knot(F, k + 1, j), r = Knot(F, k + 1, j + 1), s = Knot(F, k, j + 1);
                    // Swapping two corners reverses the winding, so that the back sheet faces the
                    // other way.
                    if (side < 0) (q, s) = (s, q);
                    g.Triangle(p, q, r);
                    g.Triangle(p, r, s);
                }

            int Knot(in Matrix4x4 F, int k, int j)
            {
                float u = 0.43f * k + 0.07f, t = 0.5f * j;
                // The bulge is 0 at the rope and up to 0.16 * drop at the foot; 0.0011 to either
                // side keeps the sheets apart.
                var bulge = t * (0.045f * k + 0.07f) * drop + side * 0.0011f;
                var at = Vector3.Lerp(a, b, u) - new Vector3(0, drop * t, 0) + normal * bulge;
                return g.Corner(F.Point(at), facing, dye, new Vector2(u, 1 - t), new Vector2(t, Cloth), billow);
            }
        }
    }
}
