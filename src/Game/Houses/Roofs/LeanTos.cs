/*
 * Builds a single-pitch tiled roof from boxes, triangles and tile rolls, sorted into the lists of
 * a HouseParts. LeanTo turns the measures of the walls into the slab's centre, tilt and length,
 * has Slope lay the tiled surface, then adds the walls beneath. Both refill the shared scratch
 * list, so a caller must have used up its contents first. Both draw from r in sequence, so an
 * added or moved draw changes later tints and offsets.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>One flat tiled slope: slab, tiled surface, rolls and tile ends along the lower edge at +z.</summary>
    /// <param name="mid">Centre of the slab.</param>
    /// <param name="slope">Tilt in radians.</param>
    /// <param name="run">Length down the slope.</param>
    public static void Slope(
        HouseParts P, in Matrix4x4 T, Vector3 mid, float slope, float len, float run, float thick, Color slab, Rand r, in RoofStyle style)
    {
        var (s, c) = MathF.SinCos(slope);
        Vector3 up = new(0, c, s), down = new(0, -s, c);
        P.roof.Box(T * Geo.Mat(mid.X, mid.Y, mid.Z, len, thick, run, 0, slope), slab);

        var surface = scratch.Clear();
        // The extra 0.002 keeps the surface from coinciding with the slab's top face.
        Vector3 middle = mid + (thick / 2 + 0.002f) * up, half = new(len / 2, 0, 0), fall = run / 2 * down;
        surface.Quad(middle - half - fall, middle + half - fall, middle + half + fall, middle - half + fall, up);
        P.roofField.AddTris(surface, T, Geo.Vary(RoofField, r.N(), 0.12f));

        var cols = Math.Max(3, (int)MathF.Floor(len / 0.075f));
        var rows = Math.Max(2, Maths.Round(run / 0.09f));
        var lift = thick / 2 + 0.006f + (rows % 2 == 0 ? 0.001f : 0);
        // Distance from mid down to the centre of the lowest of the rows; only that row gets
        // rolls. A run of 0.9 gives 10 rows and 0.405.
        var a = run / 2 - run / (2 * rows);
        var (width, depth, _) = TileMeasure(style.tiles);
        var lay = Rotation.FromTo(Vector3.UnitY, down);
        for (var i = 0; i < cols; i++)
        {
            var colour = Geo.Vary(ColourOfTiles(style.tiles), r.N(), 0.05f);
            var shift = (r.N() - 0.5f) * 0.003f;
            var turn = (r.N() - 0.5f) * 4;
            var at = new Vector3(mid.X + (i + 0.5f) * len / cols - len / 2 + shift, mid.Y + c * lift - s * a, mid.Z + s * lift + c * a);
            // lay turns local z to −up, so the negative depth makes z point out of the slope
            // again.
            P.roof.Add(HalfRoll, T * Matrix4x4.TRS(at, lay * Rotation.Euler(0, turn, 0), new Vector3(width, run / rows + 0.006f, -depth)), Geo.Vary(colour, r.N(), 0.06f));
        }
        var e = mid + (thick / 2 + 0.006f) * up + fall;
        EaveTiles(P, T, e - half, e + half, cols, Vector3.UnitZ, style.tiles, Geo.Vary(RoofDark, r.N(), 0.05f));
    }

    /// <summary>A single-pitch roof that falls from a raised back wall to the front eave.</summary>
    public static void LeanTo(
        HouseParts P, Matrix4x4 T, float Lf, float Wf, float H, float rise, Rand r, RoofEnds left, RoofEnds right, in RoofStyle style)
    {
        float top = H + rise, low = H - 0.04f, reach = Wf + 0.17f;
        float x0 = -Lf / 2 - left.over, x1 = Lf / 2 + right.over, xc = (x0 + x1) / 2;
        var run = MathF.Sqrt(reach * reach + (top - low) * (top - low));
        var slab = Geo.Vary(Roof, r.N(), 0.05f);
        // The centre at 0.085, half of the extra 0.17 in reach, puts the whole overhang in front:
        // with Wf = 1 the slab spans z from −0.5 to 0.67.
        Slope(P, T, new Vector3(xc, (low + top) / 2, 0.085f), MathF.Atan2(top - low, reach), x1 - x0, run, 0.04f, slab, r, style);

        // The wall it leans against, a cap along its top, and the side walls
        P.plaster.Box(T * Geo.Mat(0, (top + H) / 2, -Wf / 2 + 0.03f, Lf, top - H + 0.04f, 0.06f), Wall);
        P.roof.Box(T * Geo.Mat(xc, top + 0.03f, -Wf / 2 + 0.02f, x1 - x0, 0.05f, 0.09f), RoofDark);
        // Slope has already passed its surface on, so the list can be reused here.
        var sides = scratch.Clear();
        ReadOnlySpan<Vector2> outline = [new(-Wf / 2, H - 0.01f), new(Wf / 2, H - 0.01f), new(-Wf / 2, top - 0.01f)];
        sides.PrismX(-Lf / 2, -Lf / 2 + 0.06f, outline);
        sides.PrismX(Lf / 2 - 0.06f, Lf / 2, outline);
        P.plaster.AddTris(sides, T, Wall);
    }
}
