using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Walls of large buildings, in the order in which they are built. Faces are chosen by bits: 1 << face.
public static partial class SnowlandExtras
{
    // Made anew by each block
    [ThreadStatic] static TriList? blockFaces;

    /// <summary>A leaning block with soft corners. Gives the walls that it really has, which lean more than was asked.</summary>
    public static WallSkin Block(
        HouseParts P, Matrix4x4 F, float cx, float cz, float w, float d, float y0, float h, float taper, Color col, float age, bool round)
    {
        var s = new WallSkin(F, cx, cz, w, d, y0, h, MathF.Min(1.35f * taper, 0.2f));
        var least = MathF.Min(w, d);
        if (h > 0.45f && round && least > 0.5f) SoftBlock(P.plaster, s, Maths.Clamp(0.045f * least, 0.035f, 0.045f), Aged(col, age));
        else AddBatteredBox(P.plaster, F, new(cx, y0 + h / 2, cz), new(w, h, d), s.taper, Aged(col, age));
        return s;
    }

    /// <summary>A battered box whose upright edges are rounded.</summary>
    static void SoftBlock(GeoBuilder g, in WallSkin s, float radius, Color c)
    {
        const int PerCorner = 3, Around = 4 * PerCorner;
        Vector2 foot = new(s.w / 2, s.d / 2), top = foot * (1 - s.taper);
        Span<Vector3> rim = stackalloc Vector3[Around];

        var faces = blockFaces ??= new();
        faces.Clear();
        foreach (var up in (ReadOnlySpan<float>)[0, s.h])
            for (var i = 0; i <= Around; i++)
            {
                // Each corner turns by a quarter; the walls lie between the corners.
                var corner = i / PerCorner % 4;
                var (sin, cos) = MathF.SinCos((corner + i % PerCorner / (PerCorner - 1f)) * MathF.PI / 2);
                var half = up > 0 ? top : foot;
                var centre = new Vector2(corner is 0 or 3 ? half.X - radius : radius - half.X, corner < 2 ? half.Y - radius : radius - half.Y);
                var p = new Vector3(s.cx + centre.X + radius * cos, s.y0 + up, s.cz + centre.Y + radius * sin);
                if (up > 0 && i < Around) rim[i] = p;
                faces.Knot(p, Maths.Normalise(new Vector3(cos, s.taper * (MathF.Abs(cos) * foot.X + MathF.Abs(sin) * foot.Y) / s.h, sin)));
            }
        faces.Net(2, Around + 1);
        faces.Face(Vector3.UnitY, rim);
        g.AddTris(faces, s.F, c);
    }

    /// <summary>Stones in rows on a wall, fewer towards the top.</summary>
    /// <param name="frac">The share of the wall's height that gets stones.</param>
    /// <param name="bareBottom">The share of these below which none is missing.</param>
    /// <param name="skip">Refuses a stone by face, left and right end, and height above the foot.</param>
    public static void Masonry(
        HouseParts P, WallSkin s, Color wash, float frac, float age, Noise.Rng r, int faces, float bareBottom, bool ledge,
        Func<int, float, float, float, bool>? skip = null)
    {
        const float Edge = 0.04f;
        for (var face = 0; face < 4 && ledge; face++)
            if ((faces >> face & 1) != 0) Ledge(P.stone, s, face, s.y0 + 0.045f, 0.09f, 0.055f, Geo.Mix(Rubble, wash, 0.3f));

        for (var face = 0; face < 4; face++)
        {
            if ((faces >> face & 1) == 0) continue;
            float half = s.Span(face) / 2, y = s.y0 + 0.02f, top = s.y0 + s.h * frac - 0.05f;
            for (var row = 0; y < top; row++)
            {
                var high = 0.085f + 0.075f * r.Next();
                var t = (y - s.y0) / (s.h * frac);
                var keep = t < bareBottom ? 1 : 1 - 0.85f * Maths.Clamp01((t - bareBottom) / (1 - bareBottom));
                var x = Edge - half + (row % 2 == 1 ? 0.18f * r.Next() : 0);
                // The wall is narrower up here than at its foot, where the rows are measured, and the last row may rise above it.
                var head = MathF.Min(y + high, s.Top) - 0.006f;
                var foot = y + 0.006f;
                var end = half * (1 - s.taper * Maths.Clamp01((head - s.y0) / s.h)) - Edge;
                var level = s.At(face, 0, (foot + head) / 2, 0);
                while (x < half - 0.08f)
                {
                    var length = MathF.Min(0.16f + 0.34f * r.Next(), half - Edge - x);
                    if (length < 0.06f) break;
                    if (r.Next() < keep && skip?.Invoke(face, x, x + length, y - s.y0) != true)
                    {
                        var bare = t < 0.8f * bareBottom && r.Next() < 0.55f;
                        // Many coats of wash lie over them.
                        var proud = 0.005f + 0.006f * r.Next();
                        var tone = bare ? Geo.Mix(wash, Rubble, 0.12f + 0.25f * r.Next()) : Tone(0.04f + 0.12f * r.Next());
                        float left = MathF.Max(x + 0.007f, -end), right = MathF.Min(x + length - 0.007f, end);
                        if (right - left > 0.02f && head - foot > 0.02f) Stone(bare ? P.stone : P.plaster, level, left, right, head - foot, proud, tone);
                    }
                    x += length;
                }
                y += high;
            }
        }

        Color Tone(float t)
        {
            var stone = r.Next() < 0.55f ? Rubble : RubbleDark;
            return Aged(Geo.Mix(wash, stone, t), age);
        }
    }

    /// <summary>A level course along a face. Those of the front and the back go around the corners, and the others end at them.</summary>
    static void Ledge(GeoBuilder g, in WallSkin s, int face, float y, float high, float proud, Color c)
    {
        const float Into = 0.05f;
        var half = s.Surf(face + 1, y) + (face % 2 == 0 ? proud : -Into);
        g.Box(s.Face(face), 0, y, s.Surf(face, y) + (proud - Into) / 2, 2 * half, high, proud + Into, c);
    }

    /// <summary>A stone that stands out of the x-y plane, its middle on the x axis. It is narrower at its front and has no back.</summary>
    static void Stone(GeoBuilder g, in Matrix4x4 t, float left, float right, float height, float proud, Color c)
    {
        const float Chamfer = 0.006f;
        float low = -height / 2, high = height / 2;
        Vector3 a = t.Point(new(left, low, 0)), b = t.Point(new(right, low, 0)), e = t.Point(new(right, high, 0)), d = t.Point(new(left, high, 0));
        (left, right, low, high) = (left + Chamfer, right - Chamfer, low + Chamfer, high - Chamfer);
        Vector3 fa = t.Point(new(left, low, proud)), fb = t.Point(new(right, low, proud)), fe = t.Point(new(right, high, proud)), fd = t.Point(new(left, high, proud));
        var mirrored = t.Determinant3() < 0;
        Side(fa, fb, fe, fd);
        Side(a, b, fb, fa);
        Side(b, e, fe, fb);
        Side(e, d, fd, fe);
        Side(d, a, fa, fd);

        void Side(Vector3 p, Vector3 q, Vector3 r, Vector3 s)
        {
            if (mirrored) (q, s) = (s, q);
            g.Quad(p, q, r, s, Maths.Normalise(Vector3.Cross(q - p, r - p)), c, default, default, default, default);
        }
    }

    /// <summary>Rows of windows.</summary>
    /// <param name="rowY">Heights of their middles in the frame of the building.</param>
    /// <param name="skip">Leaves a window out by face, place along it, and height.</param>
    public static void WindowGrid(
        HouseParts P, WallSkin s, int faces, float[] rowY, float winW, float winH, float pitch, float age, Noise.Rng r, float margin,
        Func<int, float, float, bool>? skip, bool xiangbuLastRow, bool lit)
    {
        const float Ground = 0.023f, Reach = 1.5f;
        float w = 1.2f * winW, h = 1.2f * winH, aside = 0.84f * w + 0.025f;
        var surround = Aged(Geo.Mix(WhiteWall, Rubble, 0.1f), age);
        for (var face = 0; face < 4; face++)
        {
            if ((faces >> face & 1) == 0) continue;
            var room = s.Span(face) - 2 * margin;
            var n = Math.Max(1, Maths.Floor(room / pitch) + 1);
            var spacing = n < 2 ? pitch : MathF.Min(pitch, room / (n - 1));
            for (var i = 0; i < rowY.Length; i++)
                for (var j = 0; j < n; j++)
                {
                    var x = spacing * (j - (n - 1) / 2f);
                    if (skip?.Invoke(face, x, rowY[i]) == true) continue;
                    var A = s.At(face, x, rowY[i], 0);
                    // A white ground, for stones would come through the black; pilasters beside it, and a band behind the lintel
                    P.plaster.Box(A, 0, 0, (Ground - 0.01f) / 2, 2 * aside, 1.2f * h, Ground + 0.01f, surround);
                    foreach (var side in BothSides) P.plaster.Box(A, aside * side, 0, 0.03f, 0.052f, 1.22f * h, 0.075f, surround);
                    P.plaster.Box(A, 0, 0.58f * h + 0.027f, 0.0125f, 2 * aside + 0.1f, 0.05f, 0.04f, surround);
                    AddTibetanWindow(
                        P, A, new(0, 0, Ground), w, h, true, xiangbuLastRow && i == rowY.Length - 1, lit && (face + i + j) % 2 == 0, i == 0 && (face + j) % 3 == 0, age, r, 0, high: rowY[i] > Reach);
                }
        }
    }

    static readonly Color copingStone = Geo.Mix(Geo.Hex("#6a6258"), WhiteWall, 0.15f);
    static readonly Color[] corniceBand = Geo.Hexes("#2f5a8c", "#3f7a5c", "#a9362c", "#d4a237");

    /// <summary>The frieze, coping and painted band along the top of a flat roof's walls.</summary>
    public static void Cornice(HouseParts P, WallSkin s, float age, Noise.Rng r, bool medallions, bool grand)
    {
        float top = s.Top, left = 1 - s.taper, drop = grand ? 0.135f : 0.08f;
        AddBianmaFrieze(P, s.F, s.cx, s.cz, top, s.w * left + 0.02f, s.d * left + 0.02f, grand, medallions, age, r);
        for (var face = 0; face < 4; face++)
        {
            const float Proud = 0.17f;
            Ledge(P.plaster, s, face, top + 0.012f, 0.05f, Proud, Aged(copingStone, age));
            SnowBed(P.plaster, s.Face(face), new(0, top + 0.036f, s.Surf(face, top) + Proud / 2 - 0.015f), 2 * (s.Surf(face + 1, top) + Proud), Proud + 0.03f, 0.045f);
        }

        // Painted blocks on a rail, below the frieze
        for (var face = 0; face < 4; face++)
        {
            var length = s.Span(face) * left - 0.08f;
            var n = Math.Max(3, Maths.Floor(length / 0.075f));
            var cell = length / n;
            for (var i = 0; i < n; i++) s.Piece(P.paint, face, cell * (i + 0.5f - n / 2f), top - drop - 0.055f, cell - 0.014f, 0.04f, 0.026f, corniceBand[(face + i) % 4]);
            s.Piece(P.timber, face, 0, top - drop - 0.092f, length + 0.02f, 0.022f, 0.03f, Geo.Mix(TimberDark, new Color(0, 0, 0, 1), 0.2f));
        }
    }
}
