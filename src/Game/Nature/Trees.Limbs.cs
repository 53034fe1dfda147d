namespace Reedhaven;

// Branches, roots, needles and blossoms, of which all species are put together.
public static partial class Trees
{
    /// <summary>Branches never curl further up or down than this.</summary>
    const float Steepest = 1.5207964f;

    static Mesh? knot, knotSmall, flare;

    static Mesh Knot => knot ??= Houses.Lathe("Knot", [new(0, -1), new(0.7f, -0.7f), new(1, 0), new(0.7f, 0.7f), new(0, 1)], 8);
    static Mesh KnotSmall => knotSmall ??= MakeSmallKnot();
    static Mesh Flare => flare ??= Houses.Lathe("Flare",
        [new(0, 0), new(1.75f, 0), new(1.4f, 0.12f), new(1.12f, 0.4f), new(1.02f, 0.8f), new(1, 1.3f), new(0, 1.3f)], 12);

    static Mesh MakeSmallKnot()
    {
        var pos = new Vector3[8];
        (pos[0], pos[1]) = (-Vector3.UnitY, Vector3.UnitY);
        var idx = new List<int>();
        for (var k = 0; k < 6; k++)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.PI / 3);
            pos[k + 2] = new Vector3(cos, 0, sin);
            int a = k + 2, b = (k + 1) % 6 + 2;
            idx.AddRange([1, b, a, 0, a, b]);
        }
        var mesh = new Mesh("KnotSmall");
        mesh.Allocate(pos.Length, VertexLayout.Solid);
        mesh.Set<Vector3>(VertexAttribute.Position, pos);
        mesh.Set<Vector3>(VertexAttribute.Normal, pos);
        mesh.Set<Vector2>(VertexAttribute.Uv0, new Vector2[pos.Length]);
        mesh.SetIndices(idx.ToArray());
        mesh.RecalculateBounds();
        return mesh;
    }

    /// <summary>
    /// A wavy, tapering branch in seven pieces; returns its tip. Azimuth from +x towards +z, elevation from the horizontal up.
    /// </summary>
    /// <param name="w0">Radius at the foot, w1 at the tip.</param>
    /// <param name="bend">How wavy it is.</param>
    /// <param name="rise">How much it curls up on the way.</param>
    public static Vector3 Limb(GeoBuilder W, Vector3 p, float len, float w0, float w1, float az, float el, ref Noise.Rng r, Color col, float bend, float rise)
    {
        const int Pieces = 7;
        var s = len / Pieces;
        var phase = 2 * MathF.PI * r.Next();
        var wobble = (0.2f + 0.16f * r.Next()) * bend;
        var drift = (r.Next() - 0.5f) * 0.9f * bend;
        var curl = 0f;
        var before = Vector3.Zero;
        for (var k = 0; k < Pieces; k++)
        {
            var o = (k + 0.5f) / Pieces;
            var width = w0 + (w1 - w0) * o;
            var thin = MathF.Max(width, 0.004f);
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
            var d = s * new Vector3(cosA * cosE, sinE, sinA * cosE);
            var turn = Rotation.FromTo(Vector3.UnitY, d);

            // A knot fills the gap where two thick pieces meet at an angle.
            if (k > 0 && width > 0.012f)
            {
                var cos = Maths.Clamp(Vector3.Dot(before, d) / (s * s), -1, 1);
                if (width * 0.5f * MathF.Sqrt((1 - cos) / MathF.Max(1 + cos, 1e-6f)) > 0.04f * s)
                    W.Add(width > 0.06f ? Knot : KnotSmall, Matrix4x4.TRS(p, turn, new Vector3(width * 1.04f)), col);
            }
            var tube = width > 0.06f ? Geo.Cyl16 : width > 0.02f ? Geo.Cyl10 : Geo.Cyl;
            W.Add(tube, Matrix4x4.TRS(p + d / 2, turn, new Vector3(width, 1.1f * s, width)), col);
            p += d;
            before = d;
        }
        return p;
    }

    /// <summary>The spreading foot of a trunk of radius w.</summary>
    public static void RootFlare(GeoBuilder W, Vector3 p, float w, Color col) =>
        W.Add(Flare, Matrix4x4.TRS(new Vector3(p.X, p.Y - 0.1f * w, p.Z), Rotation.Euler(0, Maths.Repeat(37 * p.X + 53 * p.Z, 360), 0), new Vector3(w)), col);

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
    public static Vector3 Trunk(GeoBuilder W, Vector3 p, float h, float w, ref Noise.Rng r, float lean, float dir, float bend)
    {
        var k = Geo.Vary(Bark, r.Next(), 0.1f);
        RootFlare(W, p, w, k);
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
