namespace Reedhaven;

using static Interiors;

// The mesh kit: turned, swept and hanging shapes
public sealed partial class Joiner
{
    /// <summary>Turns a profile, listed from bottom to top, about an upright axis. An end that is not a point is closed.</summary>
    /// <param name="seg">Sides; above 8 the size decides how many are needed.</param>
    /// <param name="top">Colour of the upper lid, where it differs.</param>
    /// <param name="squash">Depth as a share of the width.</param>
    public void Lathe(Vector3 at, (float r, float h)[] prof, Color c, int seg, Kind kind = Kind.Paint, Color? top = null, float squash = 1)
    {
        var first = g.Count;
        if (seg > 8) seg = SidesOf(prof);
        for (var i = 0; i < prof.Length; i++)
        {
            var (above, below) = (prof[Math.Min(i + 1, prof.Length - 1)], prof[Math.Max(i - 1, 0)]);
            var slope = Vector2.Normalize(new Vector2(above.h - below.h, below.r - above.r));
            for (var k = 0; k <= seg; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / seg);
                var n = Maths.Normalise(new Vector3(slope.X * cos, slope.Y, slope.X * sin * squash / MathF.Max(squash, 0.01f)));
                g.Corner(Rim(prof[i], cos, sin), n, c, default);
            }
        }
        for (var i = 0; i < prof.Length - 1; i++)
        {
            int d = first + i * (seg + 1), e = d + seg + 1;
            for (var k = 0; k < seg; k++)
            {
                g.Triangle(d + k, e + k, d + k + 1);
                g.Triangle(d + k + 1, e + k, e + k + 1);
            }
        }
        Lid(prof[0], -1, c);
        Lid(prof[^1], 1, top ?? c);
        Tag(first, kind);

        Vector3 Rim((float r, float h) p, float cos, float sin) => at + new Vector3(p.r * cos, p.h, p.r * sin * squash);

        void Lid((float r, float h) end, int way, Color colour)
        {
            if (end.r <= 0.0005f) return;
            var n = new Vector3(0, way, 0);
            var centre = g.Corner(at + new Vector3(0, end.h, 0), n, colour, default);
            for (var k = 0; k <= seg; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / seg);
                g.Corner(Rim(end, cos, sin), n, colour, default);
            }
            for (var k = 0; k < seg; k++)
                if (way < 0) g.Triangle(centre, centre + k + 1, centre + k + 2);
                else g.Triangle(centre, centre + k + 2, centre + k + 1);
        }
    }

    /// <summary>As many sides as make a turned shape round at its widest place.</summary>
    static int SidesOf((float r, float h)[] prof)
    {
        var widest = 0f;
        foreach (var (r, _) in prof) widest = MathF.Max(widest, r);
        return Math.Clamp(Maths.Round(widest * 620), 10, 24);
    }

    /// <summary>A turned shape that is painted, woven or glazed: each corner has the colour for its ring from below and its place around.</summary>
    void Patterned(Vector3 at, (float r, float h)[] prof, Func<int, int, Color> colour, Color? top = null, float squash = 1)
    {
        var first = g.Count;
        Lathe(at, prof, colour(0, 0), 24, Kind.Paint, top, squash);
        var sides = SidesOf(prof);
        for (var ring = 0; ring < prof.Length; ring++)
            for (var k = 0; k <= sides; k++) g.col[first + ring * (sides + 1) + k] = colour(ring, k % sides);
    }

    /// <summary>Canes laid round by round, over and under the staves.</summary>
    static Func<int, int, Color> Woven(Color cane) => (ring, k) => Geo.Shade(cane, (ring % 2 == 0 ? 1.18f : 0.72f) + (k % 2 == 0 ? 0.08f : -0.08f));

    /// <summary>Folds or canes that run from below to the top.</summary>
    static Func<int, int, Color> Pleated(Color cloth) => (_, k) => Geo.Shade(cloth, k % 2 == 0 ? 1.1f : 0.8f);

    /// <summary>A round bar from one point to another.</summary>
    public void Rod(Vector3 a, Vector3 b, float r, Color c, Kind kind, int seg = 8, Color? ends = null)
    {
        var first = g.Count;
        Lathe(default, [(r, 0), (r, 1)], c, seg, kind);
        // A closed bar has two rings and two lids with their middles.
        var caps = r > 0.0005f ? first + 2 * ((g.Count - first - 2) / 4) : g.Count;
        var length = Vector3.Distance(a, b);
        var turn = Rotation.FromTo(Vector3.UnitY, Maths.Normalise(b - a));
        foreach (ref var p in g.pos.From(first)) p = a + Vector3.Transform(p with { Y = p.Y * length }, turn);
        foreach (ref var n in g.nor.From(first)) n = Vector3.Transform(n, turn);
        if (ends is { } colour) g.col.From(caps).Fill(colour);
    }

    /// <summary>Rounds a profile by curves through its points, so many steps for each piece.</summary>
    public static (float r, float h)[] Smooth((float r, float h)[] p, int per)
    {
        if (p.Length < 3) return p;
        var smooth = new List<(float, float)>();
        for (var i = 0; i < p.Length - 1; i++)
        {
            var (a, b, c, d) = (p[Math.Max(i - 1, 0)], p[i], p[i + 1], p[Math.Min(i + 2, p.Length - 1)]);
            for (var j = 0; j < per; j++)
            {
                var t = (float)j / per;
                smooth.Add((MathF.Max(Along(a.r, b.r, c.r, d.r, t), 0.0001f), Along(a.h, b.h, c.h, d.h, t)));
            }
        }
        smooth.Add(p[^1]);
        return [.. smooth];

        static float Along(float a, float b, float c, float d, float t) =>
            0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }

    /// <summary>The points of a curve from a to d, drawn towards b and c.</summary>
    public static List<Vector3> Curve(Vector3 a, Vector3 b, Vector3 c, Vector3 d, int n)
    {
        var points = new List<Vector3>(n + 1);
        for (var i = 0; i <= n; i++)
        {
            float t = (float)i / n, u = 1 - t;
            points.Add(u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d);
        }
        return points;
    }

    /// <summary>Points along an arc, each asked for by its cosine and sine.</summary>
    static List<Vector3> Arc(int n, float angle, Func<float, float, Vector3> at)
    {
        var points = new List<Vector3>(n + 1);
        for (var i = 0; i <= n; i++)
        {
            var (sin, cos) = MathF.SinCos(i * angle / n);
            points.Add(at(cos, sin));
        }
        return points;
    }

    /// <summary>Draws a small section along a path: an oval one, or a bar with broken edges.</summary>
    public void Sweep(List<Vector3> path, float w, float h, Color c, Kind kind, bool round = false, Vector3? up = null)
    {
        if (path.Count < 2) return;
        var first = g.Count;
        var section = Section(w, h, round);
        int m = section.Length, last = path.Count - 1;

        // The frame turns with the path, and no more.
        var way = Way(0);
        var rise = up ?? (MathF.Abs(way.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY);
        var side = Maths.Normalise(Vector3.Cross(rise, way));
        rise = Maths.Normalise(Vector3.Cross(way, side));
        var (firstWay, firstSide, firstRise) = (way, side, rise);
        for (var i = 0; i <= last; i++)
        {
            if (i > 0)
            {
                var next = Way(i);
                var turn = Rotation.FromTo(way, next);
                (way, side, rise) = (next, Maths.Normalise(Vector3.Transform(side, turn)), Maths.Normalise(Vector3.Transform(rise, turn)));
            }
            foreach (var p in section)
            {
                var n = round ? side * p.X + rise * p.Y : side * p.X / MathF.Max(w, 0.00001f) + rise * p.Y / MathF.Max(h, 0.00001f);
                g.Corner(path[i] + side * p.X + rise * p.Y, Maths.Normalise(n), c, default);
            }
        }
        for (var i = 0; i < last; i++)
            for (var j = 0; j < m; j++)
            {
                int a = first + i * m + j, b = first + i * m + (j + 1) % m;
                if (Faces(a, b, a + m, g.nor[a] + g.nor[b]))
                {
                    g.Triangle(a, b, a + m);
                    g.Triangle(b, b + m, a + m);
                }
                else
                {
                    g.Triangle(a, a + m, b);
                    g.Triangle(b, a + m, b + m);
                }
            }
        End(path[0], -firstWay, firstSide, firstRise);
        End(path[last], way, side, rise);
        Tag(first, kind);

        Vector3 Way(int i) => Maths.Normalise(path[Math.Min(i + 1, last)] - path[Math.Max(i - 1, 0)]);

        void End(Vector3 at, Vector3 n, Vector3 s, Vector3 u)
        {
            for (var k = 1; k <= m - 2; k++) Tri(Corner(0), Corner(k), Corner(k + 1), n, c);

            Vector3 Corner(int k) => at + s * section[k].X + u * section[k].Y;
        }
    }

    static Vector2[] Section(float w, float h, bool round)
    {
        if (!round)
        {
            float x = w / 2, y = h / 2, cut = 0.22f * MathF.Min(w, h);
            return [new(x, y - cut), new(x - cut, y), new(-x + cut, y), new(-x, y - cut), new(-x, -y + cut), new(-x + cut, -y), new(x - cut, -y), new(x, -y + cut)];
        }
        var section = new Vector2[w <= 0.0035f && h <= 0.0035f ? 6 : 8];
        for (var k = 0; k < section.Length; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / section.Length);
            section[k] = new Vector2(0.5f * w * cos, 0.5f * h * sin);
        }
        return section;
    }

    /// <summary>A board sawn to an outline: at each station it reaches from bottom to top.</summary>
    public void Strip(Vector3 o, Vector3 along, Vector3 up, IReadOnlyList<float> us, IReadOnlyList<float> tops, IReadOnlyList<float> bots, float thick, Color c, Kind kind)
    {
        var count = us.Count;
        if (count < 2) return;
        var first = g.Count;
        var nrm = Maths.Normalise(Vector3.Cross(along, up));

        // Front and back
        for (var s = 1; s >= -1; s -= 2)
            for (var i = 0; i < count; i++)
            {
                var l = g.Corner(P(i, false, s * thick / 2), s * nrm, c, default);
                g.Corner(P(i, true, s * thick / 2), s * nrm, c, default);
                if (i > 0) Face(l - 2, l, l + 1, l - 1, s * nrm);
            }

        // The sawn edges, the upper one first
        foreach (var top in (ReadOnlySpan<bool>)[true, false])
            for (var i = 0; i < count; i++)
            {
                var n = Maths.Normalise(Vector3.Cross(nrm, Maths.Normalise(P(Math.Min(i + 1, count - 1), top, 0) - P(Math.Max(i - 1, 0), top, 0))));
                if (Vector3.Dot(n, up) < 0 == top && Vector3.Dot(n, up) != 0) n = -n;
                var l = g.Corner(P(i, top, -thick / 2), n, c, default);
                g.Corner(P(i, top, thick / 2), n, c, default);
                if (i > 0) Face(l - 2, l, l + 1, l - 1, Maths.Normalise(g.nor[l - 2] + g.nor[l]));
            }

        // The ends
        foreach (var (i, way) in (ReadOnlySpan<(int, Vector3)>)[(0, -along), (count - 1, along)])
            QuadN(P(i, false, -thick / 2), P(i, false, thick / 2), P(i, true, thick / 2), P(i, true, -thick / 2), way, c);
        Tag(first, kind);

        Vector3 P(int i, bool top, float s) => o + along * us[i] + up * (top ? tops[i] : bots[i]) + nrm * s;
    }

    /// <summary>A cloth that hangs in pleats and bellies out at its hem. The height of start does not count.</summary>
    public void ClothPanel(Vector3 start, Vector3 along, float width, float top, float bottom, Vector3 n, Rect uv, Color tint, int pleats, float depth, float swing)
    {
        var first = g.Count;
        var steps = 2 * pleats;
        for (var j = 0; j <= steps; j++)
        {
            var side = Maths.Normalise(Vector3.Cross(Vector3.UnitY, Line(Math.Min(j + 1, steps)) - Line(Math.Max(j - 1, 0))));
            if (Vector3.Dot(side, n) < 0) side = -side;
            var normal = Maths.Normalise(1.5f * n + side);
            var (p, share) = (Line(j), (float)j / steps);
            var sway = n * swing * MathF.Sin(MathF.PI * share);
            var u = uv.Right - uv.Width * share;
            g.Corner(p with { Y = top }, normal, tint, new Vector2(u, uv.Bottom));
            g.Corner(new Vector3(p.X, bottom, p.Z) + sway, normal, tint, new Vector2(u, uv.Y));
        }
        for (var j = 0; j < steps; j++)
        {
            var h = first + 2 * j;
            if (Faces(h, h + 2, h + 1, n))
            {
                g.Triangle(h, h + 2, h + 1);
                g.Triangle(h + 1, h + 2, h + 3);
            }
            else
            {
                g.Triangle(h, h + 1, h + 2);
                g.Triangle(h + 1, h + 3, h + 2);
            }
        }
        Tag(first, uv.Width > 0 ? Kind.Picture : Kind.TwoSided);

        Vector3 Line(int j) => start + along * width * ((float)j / steps) + n * (j % 2 == 1 ? depth : 0);
    }

    /// <summary>Two curtains before an opening in a side wall.</summary>
    public void Curtain(float px, float z0, float z1, float top)
    {
        Rod(new Vector3(px - 0.013f, top - 0.004f, z0 - 0.004f), new Vector3(px - 0.013f, top - 0.004f, z1 + 0.004f), 0.0022f, Frame, Kind.WoodZ, 6);
        var half = (z1 - z0) / 2;
        var left = AtlasIndigo with { Width = AtlasIndigo.Width / 2 };
        Hang(z0, left);
        Hang(z0 + half + 0.0015f, left with { X = left.Right });

        void Hang(float z, Rect cloth) => ClothPanel(new Vector3(px - 0.0145f, 0, z), Vector3.UnitZ, half - 0.0015f, top - 0.006f, top - 0.17f, -Vector3.UnitX, cloth, Color.One, 4, 0.0022f, 0.003f);
    }
}
