/*
 * Builds a sloping canopy from thin tilted boxes, many alternating strips for mat or two lengths
 * and a hem for cloth, then stands its front edge on two poles that reach down to height 0 of T.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A roof of cloth or woven mat on two bamboo poles, hung at height y on the wall's face fz.</summary>
    public static void Awning(HouseParts P, Matrix4x4 T, float x, float w, float fz, float y, float depth, bool mat, Color c, Rand r)
    {
        Vector3 back = new(x, y, fz + 0.01f), front = new(x, y - AwningDrop, fz + depth);
        if (mat)
        {
            // At least four strips; a depth of 0.3 gives 0.3 / 0.022 = 13.6, so 14. Each strip
            // draws once from r, so depth changes what later users of r get.
            var strips = Math.Max(4, Maths.Round(depth / 0.022f));
            for (var i = 0; i < strips; i++)
            {
                Vector3 a = Vector3.Lerp(back, front, (float)i / strips), b = Vector3.Lerp(back, front, (i + 1f) / strips);
                Panel(a, b, Geo.Vary(i % 2 == 0 ? c : MatDark, r.N(), 0.06f));
            }
        }
        else
        {
            var sag = new Vector3(x, y - 0.07f, (back.Z + front.Z) / 2);
            Panel(back, sag, Geo.Vary(c, r.N(), 0.04f));
            Panel(sag, front, Geo.Vary(c, r.N(), 0.04f));
            P.paint.Box(T * Geo.Mat(x, front.Y - 0.02f, front.Z + 0.002f, w + 0.01f, 0.04f, 0.004f), c * 0.85f);
        }

        // Poles and the bar between them
        for (var side = -1; side <= 1; side += 2)
            P.paint.Add(Cane, T * Geo.Mat(x + side * (w / 2 - 0.01f), front.Y / 2, front.Z - 0.005f, 0.012f, front.Y, 0.012f), Bamboo);
        // The cylinder's length is its y size, w, so a quarter turn about z lays it along x.
        P.paint.Add(Geo.Cyl, T * Geo.Mat(x, front.Y - 0.006f, front.Z - 0.005f, 0.01f, w, 0.01f, 0, 0, MathF.PI / 2), Bamboo);

        void Panel(Vector3 a, Vector3 b, Color colour)
        {
            var m = (a + b) / 2;
            // The extra 0.004 makes neighbouring panels overlap, leaving no gap where the slope
            // bends. The tilt is positive when b, the outer end, is lower than a.
            P.paint.Box(T * Geo.Mat(m.X, m.Y, m.Z, w, 0.008f, Vector3.Distance(a, b) + 0.004f, 0, MathF.Atan2(a.Y - b.Y, b.Z - a.Z)), colour);
        }
    }
}
