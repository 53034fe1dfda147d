/*
 * Adds tables, woven runners, hanging cloths and wall valances to the timber and paint builders.
 * The cloths are grids of quads: a local Point function turns grid indices into a place on the
 * folded surface, so neighbouring quads share their corners exactly, and BothWays adds a face for
 * either side. Valance computes a length for each chosen wall face and leaves the cloth itself to
 * HangingCloth. Waves come from sines of the position, not from random draws, so equal arguments
 * give equal folds.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Cloth, leather and tables
public static partial class SnowlandExtras
{
    public static Color Leather { get; } = Geo.Hex("#754d32");

    /// <summary>A table on four splayed legs.</summary>
    /// <param name="h">The height of its top.</param>
    public static void Trestle(HouseParts p, in Matrix4x4 f, Vector3 at, float w, float d, float h)
    {
        // The legs end 0.005 inside the boards, whose underside is at h - 0.04, so no gap shows.
        // The three boards leave 0.002 between them: with d = 0.6 each is 0.198 deep, at z = -0.2,
        // 0 and 0.2.
        var T = f * Matrix4x4.Translate(at);
        foreach (var i in BothSides)
            foreach (var k in BothSides)
                Straight(p.timber, T, new(0.43f * w * i, 0, 0.4f * d * k), new(0.36f * w * i, h - 0.035f, 0.33f * d * k), 0.031f, 0.036f, TimberDark);
        p.timber.Box(T * Geo.Mat(0, 0.29f * h, 0, 0.82f * w, 0.026f, 0.033f), TimberCedar);
        for (var i = -1; i <= 1; i++) p.timber.Box(T * Geo.Mat(0, h - 0.02f, i * d / 3, w, 0.04f, d / 3 - 0.002f), Aged(TimberCedar, 0.5f));
    }

    /// <summary>A woven runner that begins at a point and lies along +z.</summary>
    /// <param name="drop">How far its end hangs down, unless it is laid flat.</param>
    /// <param name="tableEdge">The z of an edge over which it is draped.</param>
    public static void WovenRunner(
        HouseParts p, Matrix4x4 f, float x, float y, float z, float w, float d, float drop, Color field, bool laidFlat, float? tableEdge = null)
    {
        const int Across = 12, Along = 10;
        var cloth = new StoreFaces();
        for (var i = 0; i < Across; i++)
            for (var j = 0; j < Along; j++)
            {
                // The direction that the upper side faces. A free runner bends after row 5, where
                // Point begins to let it hang; for a draped one a slanting direction serves the
                // flat, the bend and the fall alike.
                var up = tableEdge is not null ? new Vector3(0, 1, 1) : laidFlat || j < 6 ? Vector3.UnitY : Vector3.UnitZ;
                BothWays(cloth.faces, Point(i, j), Point(i + 1, j), Point(i + 1, j + 1), Point(i, j + 1), up);

                // A border on three sides, and two lozenges
                var lozenge = Math.Abs(j - 5) + Math.Abs(i % 6 - 3);
                // The remainder by 6 repeats the pattern, with centres at columns 3 and 9 of row
                // 5. Distance 1 gives Bianma, 2 gives CreamWall, and the centre keeps the field
                // colour. The border is tested first, so it wins; the starting edge has none.
                cloth.Tint(i is 0 or Across - 1 || j == Along - 1 ? EarthOchre : j == Along - 2 || lozenge == 2 ? CreamWall : lozenge == 1 ? Bianma : field);
            }
        cloth.Emit(p.paint, f);

        // Depends on laidFlat alone, even with a tableEdge, for which Point ignores laidFlat.
        var fringe = laidFlat ? new Vector3(0.003f, -0.001f, 0.009f) : new Vector3(0.005f, -0.026f, 0);
        for (var i = 0; i <= Across; i++) Straight(p.paint, f, Point(i, Along), Point(i, Along) + fringe, 0.008f, 0.006f, Hemp);

        Vector3 Point(int i, int j)
        {
            float a = (float)i / Across, b = (float)j / Along, X = x + (a - 0.5f) * w;
            // Draped, the cloth uses tableEdge instead of d: half its rows reach the edge, then
            // come a quarter circle of radius Bend and the fall. The stretches meet without a
            // step: at b = 0.8 the angle is a right angle, and u starts at 0 from the same point.
            if (tableEdge is { } edge)
            {
                const float Bend = 0.013f;
                var e = edge + 0.002f;
                var wave = 0.5f + 0.5f * MathF.Sin(19 * a + 0.42f);
                var top = y + 0.0014f * wave;
                if (b <= 0.5f) return new Vector3(X, top, Maths.LerpClamped(z, e, 2 * b));
                if (b < 0.8f)
                {
                    var (sin, cos) = MathF.SinCos((b - 0.5f) * MathF.PI / 0.6f);
                    return new Vector3(X, top - Bend * (1 - cos), e + Bend * sin);
                }
                var u = (b - 0.8f) / 0.2f;
                return new Vector3(X, top - ((0.92f + 0.08f * wave) * u * (drop - Bend) + Bend), e + Bend + u * (0.006f + 0.014f * wave));
            }
            if (laidFlat) return new Vector3(X, y + 0.0018f * MathF.Sin(22 * a + b), z + b * d);
            // Only the first 60% of the rows lie flat, and they cover just 0.6 of d. With d = 1
            // and drop = 0.3, b = 0.8 is half hung: about 0.15 down at z + 0.6.
            var hung = MathF.Max(b - 0.6f, 0) / 0.4f;
            return new Vector3(X, y - hung * drop + 0.009f * MathF.Sin(25 * a + 2 * b), z + MathF.Min(b, 0.6f) * d + 0.013f * MathF.Cos(19 * a) * hung);
        }
    }

    /// <summary>A cloth in folds that hangs before a door or window, from x0 to x1.</summary>
    /// <param name="blue">White with blue trim instead of dark wool.</param>
    /// <param name="panels">Below 1 as many as suit its width.</param>
    public static void HangingCloth(HouseParts P, Matrix4x4 F, float x0, float x1, float y, float z, float drop, bool blue, int panels = 0)
    {
        const int Columns = 5, Rows = 4;
        var span = x1 - x0;
        if (span < 0.01f || drop <= 0) return;
        // A span of 1.2 gives 3.5, rounded to 4 panels; there are at least two.
        if (panels < 1) panels = Math.Max(Maths.Round(span / 0.34f), 2);
        var pw = span / panels;
        // Folds are limited by the smaller side of a panel, so short cloths stay nearly flat: a
        // drop of 0.075 allows at most 0.012.
        var fold = MathF.Min(0.028f, 0.16f * MathF.Min(pw, drop));
        Color body = Geo.Hex(blue ? "#e8eef2" : "#3f3132"), trim = Geo.Hex(blue ? "#315579" : "#bd9054");
        TriList plain = new(), trimmed = new();
        for (var k = 0; k < panels; k++)
        {
            var left = x0 + pw * k;
            for (var i = 0; i < Columns; i++)
                for (var j = 0; j < Rows; j++)
                {
                    // One coloured patch in the second row, in column 1 on even panels and column
                    // 3 on odd ones. It shares a list with the hem, since each list is added in
                    // one colour.
                    var motif = j == 1 && i == (k % 2 == 0 ? 1 : 3);
                    BothWays(j == Rows - 1 || motif ? trimmed : plain, Point(i, j), Point(i + 1, j), Point(i + 1, j + 1), Point(i, j + 1), Vector3.UnitZ);
                }
            foreach (var at in (ReadOnlySpan<float>)[0.075f, 0.925f])
                P.timber.Box(F * Geo.Mat(left + at * pw, y + 0.006f, z, 0.03f * pw, MathF.Min(0.024f, 0.18f * drop), MathF.Min(0.024f, 0.15f * pw)), TimberDark);

            Vector3 Point(int i, int j)
            {
                float b = (float)i / Columns, f = (float)j / Rows;
                // A panel fills 95% of its share, which leaves slits between panels. The cloth
                // sags between its two clips, and its single wave deepens from 0.34 of a fold at
                // the top to 1.34 at the hem. The term with k shifts the wave so that neighbours
                // differ.
                return new Vector3(
                    left + (0.025f + 0.95f * b) * pw + 0.18f * fold * f,
                    y - f * drop - MathF.Sin(MathF.PI * b) * fold * (1 - 0.35f * f),
                    z + (f + 0.34f) * fold * MathF.Sin(MathF.Tau * b + 0.56f * k) + 0.44f * fold * f * f);
            }
        }
        P.paint.AddTris(plain, F, body);
        P.paint.AddTris(trimmed, F, trim);
    }

    /// <summary>A narrow blue and white cloth along the top of walls.</summary>
    /// <param name="faces">Bits: 1 &lt;&lt; face.</param>
    public static void Valance(HouseParts P, WallSkin s, int faces)
    {
        for (var face = 0; face < 4; face++)
        {
            // The shift binds before the &, so faces = 5 picks faces 0 and 2.
            if ((faces & 1 << face) == 0) continue;
            // Measured at the narrower top of the wall, with 0.08 left free at each end. On a very
            // short wall this can fall below 0.01, and HangingCloth then adds nothing.
            var length = s.Span(face) * (1 - s.taper) - 0.16f;
            HangingCloth(P, s.At(face, 0, s.Top - 0.285f, 0.03f), -length / 2, length / 2, 0, 0, 0.075f, blue: true, Math.Max(Maths.Round(length / 0.34f), 3));
        }
    }

    /// <summary>A piece of cloth, seen from both sides.</summary>
    static void BothWays(TriList cloth, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 outward)
    {
        cloth.Face(outward, a, b, c, d);
        cloth.Face(-outward, a, b, c, d);
    }
}
