namespace Reedhaven;

// Branches, roots, needles and blossoms, of which all species are put together.
public static partial class Trees
{
    /// <summary>Branches never curl further up or down than this.</summary>
    const float Steepest = 1.5207964f;

    static readonly Vector2[] round6 = Circle(6), round10 = Circle(10), round16 = Circle(16);
    static Mesh? flare, quayFlare;

    // It goes on below the ground, for trees that stand on slopes, and sinks into trunks that lean.
    static Mesh Flare => flare ??= Houses.Lathe("Flare",
        [new(0, -1.2f), new(2, -1.2f), new(1.75f, 0), new(1.4f, 0.12f), new(1.12f, 0.4f), new(1.02f, 0.8f), new(0.86f, 1.3f), new(0, 1.6f)], 12);

    // Beside a quay wall whatever lies below the paving would stick out of the stones.
    static Mesh QuayFlare => quayFlare ??= Houses.Lathe("QuayFlare",
        [new(0, 0), new(1.75f, 0), new(1.4f, 0.12f), new(1.12f, 0.4f), new(1.02f, 0.8f), new(0.86f, 1.3f), new(0, 1.6f)], 12);

    /// <summary>
    /// A wavy, tapering branch in seven pieces; returns its tip. Azimuth from +x towards +z, elevation from the horizontal up.
    /// </summary>
    /// <param name="w0">Radius at the foot, w1 at the tip.</param>
    /// <param name="bend">How wavy it is.</param>
    /// <param name="rise">How much it curls up on the way.</param>
    public static Vector3 Limb(GeoBuilder W, Vector3 p, float len, float w0, float w1, float az, float el, ref Noise.Rng r, Color col, float bend, float rise)
    {
        const int Pieces = 7;
        Span<Vector3> ways = stackalloc Vector3[Pieces];
        var s = len / Pieces;
        var phase = 2 * MathF.PI * r.Next();
        var wobble = (0.2f + 0.16f * r.Next()) * bend;
        var drift = (r.Next() - 0.5f) * 0.9f * bend;
        var curl = 0f;
        for (var k = 0; k < Pieces; k++)
        {
            var o = (k + 0.5f) / Pieces;
            var thin = MathF.Max(w0 + (w1 - w0) * o, 0.004f);
            var flex = Maths.Clamp(MathF.Sqrt(0.02f / thin), 0.75f, 1.6f);
            var e = el + wobble * MathF.Sin(phase + 4.4f * o) + flex * bend * (r.Next() - 0.5f) * 0.14f;
            var g = r.Next();
            if (rise != 0)
            {
                curl += 0.0012f * rise / thin;
                e = rise > 0 ? MathF.Min(e + curl, MathF.Max(e, Steepest)) : MathF.Max(e + curl, MathF.Min(e, -Steepest));
            }
            var a = az + drift * o + flex * bend * (g - 0.5f) * 0.25f;
            var (sinE, cosE) = MathF.SinCos(e);
            var (sinA, cosA) = MathF.SinCos(a);
            ways[k] = s * new Vector3(cosA * cosE, sinE, sinA * cosE);
        }
        return Skin(W, p, ways, w0, w1, col);
    }

    /// <summary>One skin over all pieces of a branch, closed by a round tip from which the next branch may turn away.</summary>
    static Vector3 Skin(GeoBuilder W, Vector3 p, ReadOnlySpan<Vector3> ways, float w0, float w1, Color col)
    {
        var round = w0 > 0.06f ? round16 : w0 + w1 > 0.04f ? round10 : round6;
        int sides = round.Length, rings = ways.Length + 2, first = W.Count, count = rings * sides + 1;
        Span<Vector3> pos = W.pos.Append(count), nor = W.nor.Append(count);
        W.col.Append(count).Fill(col);
        W.uv.Append(count).Clear();
        W.aux.Append(count).Clear();
        W.bb.Append(count).Clear();

        for (var k = 0; k <= ways.Length; k++)
        {
            Vector3 before = ways[Math.Max(k - 1, 0)], after = ways[Math.Min(k, ways.Length - 1)];
            // The foot reaches a little into what it grows from.
            Ring(round, k == 0 ? p - 0.05f * after : p, Maths.Normalise(before + after), w0 + (w1 - w0) * k / ways.Length, pos[(k * sides)..], nor[(k * sides)..]);
            if (k < ways.Length) p += after;
        }
        var tip = Maths.Normalise(ways[^1]);
        Ring(round, p + 0.7f * w1 * tip, tip, 0.72f * w1, pos[^(sides + 1)..], nor[^(sides + 1)..]);
        (pos[^1], nor[^1]) = (p + w1 * tip, tip);

        var idx = W.idx.Append(6 * sides * (rings - 1) + 3 * sides);
        for (var k = 0; k < rings; k++)
            for (var i = 0; i < sides; i++)
            {
                int a = first + k * sides + i, b = first + k * sides + (i + 1 == sides ? 0 : i + 1);
                if (k == rings - 1)
                {
                    (idx[0], idx[1], idx[2]) = (a, first + count - 1, b);
                    idx = idx[3..];
                    continue;
                }
                (idx[0], idx[1], idx[2], idx[3], idx[4], idx[5]) = (a, a + sides, b, a + sides, b + sides, b);
                idx = idx[6..];
            }
        return p;
    }

    /// <summary>A circle about a direction.</summary>
    static void Ring(Vector2[] round, Vector3 middle, Vector3 way, float radius, Span<Vector3> pos, Span<Vector3> nor)
    {
        // What the shortest turn from upright to the way makes of x and z
        var lean = 1 / MathF.Max(1 + way.Y, 1e-4f);
        var x = new Vector3(1 - way.X * way.X * lean, -way.X, -way.X * way.Z * lean);
        var z = new Vector3(-way.X * way.Z * lean, -way.Z, 1 - way.Z * way.Z * lean);
        for (var i = 0; i < round.Length; i++)
        {
            var n = round[i].X * x + round[i].Y * z;
            pos[i] = middle + radius * n;
            nor[i] = n;
        }
    }

    static Vector2[] Circle(int sides)
    {
        var points = new Vector2[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            points[i] = new Vector2(cos, sin);
        }
        return points;
    }

    /// <summary>The spreading foot of a trunk of radius w.</summary>
    public static void RootFlare(GeoBuilder W, Vector3 p, float w, Color col, bool quay = false) =>
        W.Add(quay ? QuayFlare : Flare, Matrix4x4.TRS(new Vector3(p.X, p.Y - 0.1f * w, p.Z), Rotation.Euler(0, Maths.Repeat(37 * p.X + 53 * p.Z, 360), 0), new Vector3(w)), col);

    /// <summary>Two or three limbs from the top of a trunk.</summary>
    public static void Fork(GeoBuilder W, Vector3 top, float len, float w, ref Noise.Rng r, Color col)
    {
        var n = r.Next() < 0.5f ? 3 : 2;
        var around = 2 * MathF.PI * r.Next();
        for (var i = 0; i < n; i++)
        {
            var u = r.Next();
            var v = r.Next();
            var e = r.Next();
            Limb(W, top - new Vector3(0, w, 0), (0.7f + 0.5f * v) * len, w, 0.45f * w,
                around + 2 * MathF.PI * i / n + (u - 0.5f) * 0.6f, 0.75f + 0.45f * e, ref r, col, 0.8f, 0.5f);
        }
    }

    /// <summary>Roots and trunk, leaning towards dir; returns the top.</summary>
    public static Vector3 Trunk(GeoBuilder W, Vector3 p, float h, float w, ref Noise.Rng r, float lean, float dir, float bend, bool quay = false)
    {
        var k = Geo.Vary(Bark, r.Next(), 0.1f);
        RootFlare(W, p, w, k, quay);
        return Limb(W, p, h, w, 0.65f * w, dir, MathF.PI / 2 - lean, ref r, k, bend, 0);
    }

    /// <summary>A low dome of needles.</summary>
    public static void Pad(GeoBuilder L, Vector3 c, float rad, ref Noise.Rng r, float baseY)
    {
        var n = Maths.Round(rad * 140 + 26);
        for (var i = 0; i < n; i++)
        {
            var a = 2 * MathF.PI * r.Next();
            var away = MathF.Sqrt(r.Next()) * rad;
            var y = c.Y + (r.Next() - 0.5f) * 0.03f + (1 - away / rad) * rad * 0.28f - 0.08f * rad;
            var high = Maths.Clamp01((0.1f * rad + (y - c.Y)) / (0.4f * rad));
            var colour = Color.Lerp(Pine[0], Pine[1], Maths.Clamp01(0.75f * high + 0.2f * r.Next()));
            colour = Color.Lerp(colour, Pine[2], Maths.Clamp01(0.3f * r.Next()));
            var size = (0.32f + 0.22f * r.Next()) * rad;
            var roll = (r.Next() - 0.5f) * 0.8f;
            var (sin, cos) = MathF.SinCos(a);
            L.Billboard(new Vector3(c.X + cos * away * 1.15f, y, c.Z + sin * away * 0.9f), size, 0.6f * size, roll,
                Maths.Normalise(new Vector3(0.4f * cos, 1, 0.4f * sin)), colour, Sway(y, baseY, 0.03f), 1);
        }
    }

    /// <summary>Flowers scattered along a twig.</summary>
    public static void Blossom(GeoBuilder L, Vector3 a, Vector3 b, Color c, ref Noise.Rng r, float baseY)
    {
        var n = (int)(6 * r.Next()) + 6;
        for (var i = 0; i < n; i++)
        {
            var f = Maths.Clamp01(0.25f + 0.75f * r.Next());
            var jx = r.Next();
            var jy = r.Next();
            var jz = r.Next();
            var white = Maths.Clamp01(0.25f * r.Next());
            var size = 0.022f + 0.014f * r.Next();
            var nx = r.Next();
            var nz = r.Next();
            var roll = 6.28f * r.Next();
            var at = a + (b - a) * f + (new Vector3(jx, jy, jz) - new Vector3(0.5f)) * 0.03f;
            var normal = Maths.Normalise(new Vector3(nx - 0.5f, 0.8f, nz - 0.5f));
            var sway = Sway(at.Y, baseY, 0.04f);
            L.Billboard(at, size, size, roll, normal, Color.Lerp(c, Color.One, white), sway, 0);
            if (r.Next() < 0.5f)
                L.Billboard(at + normal * 0.002f, 0.35f * size, 0.35f * size, 0, normal, Color.Lerp(c, new Color(0.45f, 0.12f, 0.15f, 1), 0.6f), sway, 0);
        }
    }
}
