/*
 * Makes one oval ring of round wire and sets copies of it along any path to form a chain. The ring
 * is built once and shared, and its length of about 1 along z lets Chain size a link by the
 * distance it has to cover.
 */
namespace Reedhaven;

// Chains of forged links
public static partial class SnowlandExtras
{
    /// <summary>A link lying flat, its long side along z.</summary>
    public static Mesh ForgedEye => field.Alive() ? field : field = ForgeEye();

    static Mesh ForgeEye()
    {
        const int Around = 12, Sides = 5;
        const float HalfWide = 0.23f, HalfLong = 0.43f, Wire = 0.069f;
        var g = new GeoBuilder();
        for (var a = 0; a < Around; a++)
        {
            var (sin, cos) = MathF.SinCos(a * MathF.Tau / Around);
            // The true normal of the ellipse, found by dividing by the half axes; the direction
            // from the centre would make the wire uneven.
            var outward = Maths.Normalise(new Vector3(cos / HalfWide, 0, sin / HalfLong));
            var next = (a + 1) % Around;
            for (var k = 0; k < Sides; k++)
            {
                var (up, aside) = MathF.SinCos(k * MathF.Tau / Sides);
                var n = outward * aside + Vector3.UnitY * up;
                g.Corner(new Vector3(HalfWide * cos, 0, HalfLong * sin) + Wire * n, n, Colours.White, default);

                // Corners are numbered five to a ring, in the order they are added. Both
                // neighbours wrap round, so ring 11 joins ring 0 and the wire closes.
                int here = Sides * a, there = Sides * next, beside = (k + 1) % Sides;
                g.Triangle(here + k, here + beside, there + k);
                g.Triangle(here + beside, there + beside, there + k);
            }
        }
        return Mesh.Make("Forged chain eye", g.pos.Span, g.nor.Span, [], g.idx.Span);
    }

    /// <summary>Links along a path, each standing crosswise in the one before.</summary>
    /// <param name="along">The path, from 0 to 1.</param>
    static void Chain(HouseParts p, Matrix4x4 f, Func<float, Vector3> along, int links)
    {
        for (var i = 0; i < links; i++)
        {
            Vector3 a = along((float)i / links), b = along((i + 1f) / links), d = b - a;
            var (roll, colour) = i % 2 == 0 ? (25, Iron) : (110, IronEdge);
            // The factor 1.28 makes a link longer than its step, so that neighbours reach into
            // each other. The rolls of 25 and 110 degrees set them 85 degrees apart.
            p.paint.Add(ForgedEye, f * Matrix4x4.TRS((a + b) / 2, Rotation.Look(d) * Rotation.Euler(0, 0, roll), new Vector3(1.28f * d.Length())), colour);
        }
    }
}
