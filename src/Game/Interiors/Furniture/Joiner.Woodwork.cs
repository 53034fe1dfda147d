/*
 * Supplies the parts from which furniture is put together, all added to the shared mesh g. The
 * short helpers turn offsets from a piece's point, or corners in any order, into the calls for
 * boxes and bars. Apron and Spandrel sample an outline and hand it to Strip, Humpback samples a
 * path for Sweep, and Frame4 combines these into a whole table. Spread, Blade and Oval make their
 * own faces; the first two also tag them, while Oval leaves that to its caller.
 */
namespace Reedhaven;

using static Interiors;

// The joiner's tools: boards, legs and frames of which tables and cabinets are made. A piece faces +z.
public sealed partial class Joiner
{
    // Corners seen from a piece's own point
    public void SW(Vector3 c, float x0, float y0r, float z0, float x1, float y1r, float z1, Color col, float r) =>
        SoftWood(c + new Vector3(x0, y0r, z0), c + new Vector3(x1, y1r, z1), col, r);
    /// <summary>
    /// Edges are left to Box, which softens them only when softBoxes is set and the thinnest side
    /// exceeds 0.00201; SW asks for its own radius whatever softBoxes says.
    /// </summary>
    public void BR(Vector3 c, float x0, float y0r, float z0, float x1, float y1r, float z1, Color col, Kind k = Kind.Paint) =>
        Box(c + new Vector3(x0, y0r, z0), c + new Vector3(x1, y1r, z1), col, k);
    /// <summary>
    /// The grain follows the longest side, compared with its sign, so the first corner must be the
    /// lower one. With x0 = 0.1 and x1 = 0 the length would count as -0.1 and lose. SW sorts its
    /// corners and has no such need.
    /// </summary>
    public void WR(Vector3 c, float x0, float y0r, float z0, float x1, float y1r, float z1, Color col) =>
        Wood(c + new Vector3(x0, y0r, z0), c + new Vector3(x1, y1r, z1), col);

    // Corners in any order
    public void WoodMM(Vector3 a, Vector3 b, Color col) => Wood(Vector3.Min(a, b), Vector3.Max(a, b), col);
    public void BoxMM(Vector3 a, Vector3 b, Color col, Kind k = Kind.Paint) => Box(Vector3.Min(a, b), Vector3.Max(a, b), col, k);

    /// <summary>
    /// Soft needs sorted corners: a negative side would make its radius negative, and the box would
    /// come out sharp.
    /// </summary>
    public void SoftMM(Vector3 a, Vector3 b, Color col, float r) => Soft(Vector3.Min(a, b), Vector3.Max(a, b), col, Kind.Paint, r);

    /// <summary>Records a box that stands around a point.</summary>
    public int Occ(Vector3 c, float halfX, float low, float high, float halfZ, int flags) =>
        Occ(c + new Vector3(-halfX, low, -halfZ), c + new Vector3(halfX, high, halfZ), flags);

    /// <summary>The two sides of a piece, left and right or back and front.</summary>
    static ReadOnlySpan<int> Sides => [-1, 1];

    // Round bars
    public void Bar(List<Vector3> path, float w, Color c, Kind kind) => Sweep(path, w, w, c, kind, round: true);
    public void Bar(Vector3 a, Vector3 b, float w, Color c, Kind kind) => Bar([a, b], w, c, kind);

    /// <summary>A picture that lies flat, its upper edge at zTop.</summary>
    public void Spread(float x0, float x1, float y, float zTop, float zBottom, Rect uv)
    {
        // The far edge takes uv.Bottom, as the upper edge does in Picture. Quad swaps corners
        // together with their uv when they run the wrong way round, so the picture stays whole.
        var first = g.Count;
        Quad(new Vector3(x0, y, zTop), new Vector3(x1, y, zTop), new Vector3(x1, y, zBottom), new Vector3(x0, y, zBottom), Up, Color.One,
            new Vector2(uv.X, uv.Bottom), new Vector2(uv.Right, uv.Bottom), new Vector2(uv.Right, uv.Y), new Vector2(uv.X, uv.Y));
        Tag(first, Kind.Picture);
    }

    /// <summary>
    /// Meant for directions along x or z; the least bit of x already counts as WoodX.
    /// </summary>
    static Kind GrainAlong(Vector3 way) => way.X == 0 ? Kind.WoodZ : Kind.WoodX;

    /// <summary>A board below a top, plain or sawn to an arch with a small cusp in its middle.</summary>
    /// <param name="o">Where its upper edge begins.</param>
    public void Apron(Vector3 o, Vector3 along, float len, float h, float rise, float thick, Color c, bool arch)
    {
        // A board shorter than 0.035 stays plain even if an arch is asked for.
        arch &= len >= 0.035f;
        // About one step for each 0.008 of length: 0.08 gives 10. A plain board needs only its two
        // ends.
        var steps = arch ? Math.Clamp(Maths.Round(len / 0.008f), 6, 12) : 1;
        float[] us = new float[steps + 1], tops = new float[steps + 1], bots = new float[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var t = (float)i / steps;
            us[i] = t * len;
            // The tops stay 0, level with o. Rise should be less than h, or the board loses its
            // depth. For h 0.01, rise 0.0042 and 10 steps, Arch is 0.65 in the middle and the edge
            // lies at -0.0073.
            bots[i] = -h + rise * (arch ? MathF.Max(Arch(t), 0) : 0);
        }
        Strip(o, along, Up, us, tops, bots, thick, c, GrainAlong(along));

        static float Arch(float t)
        {
            // The outer tenth at each end stays flat, then a sine smoothed once more climbs to 1
            // at the middle. The cusp takes 0.35 off there and fades within a few hundredths of
            // the length.
            var g = MathF.Sin(Maths.Clamp01((MathF.Min(t, 1 - t) - 0.1f) / 0.4f) * MathF.PI / 2);
            var cusp = (t - 0.5f) / 0.035f;
            return g * g * (3 - 2 * g) - 0.35f * MathF.Exp(-cusp * cusp);
        }
    }

    /// <summary>A bracket that is deep at the leg and curves away to nothing.</summary>
    public void Spandrel(Vector3 o, Vector3 along, float len, float h, float thick, Color c)
    {
        float[] us = new float[11], tops = new float[11], bots = new float[11];
        for (var i = 0; i < us.Length; i++)
        {
            var t = i / 10f;
            var drop = (t - 0.72f) / 0.08f;
            us[i] = t * len;
            // The depth is h at the leg and practically nothing at the far end. The second term
            // hangs a small drop near 0.72 of the length: at t = 0.7 the curve alone gives 0.15 h,
            // with the drop 0.31 h.
            bots[i] = -h * MathF.Pow(1 - t, 1.6f) - 0.18f * h * MathF.Exp(-drop * drop);
        }
        Strip(o, along, Up, us, tops, bots, thick, c, GrainAlong(along));
    }

    /// <summary>A square leg on a hoof that turns inwards.</summary>
    public void HoofLeg(Vector3 foot, float top, float w, float inX, float inZ, Color c)
    {
        // Top is a height in the house's frame, not a length, so foot.Y is taken off. The hoof is
        // 0.18 of the leg but at most 0.012, which a leg of 0.067 already reaches.
        var hoof = MathF.Min(0.18f * (top - foot.Y), 0.012f);
        SW(foot, -w / 2, hoof, -w / 2, w / 2, top - foot.Y, w / 2, c, 0.12f * w);
        var h = 0.62f * w;
        // For inX or inZ of 1 or -1 the hoof stands out 0.8 w on the inner side, against 0.5 w for
        // the leg, and 0.44 w on the outer, so it seems to turn in.
        SW(foot + new Vector3(inX, 0, inZ) * (0.18f * w), -h, 0, -h, h, hoof, h, c, 0.2f * w);
    }

    /// <summary>A stretcher that rises behind its ends and runs level between.</summary>
    public void Humpback(Vector3 a, Vector3 b, float rise, float w, Color c)
    {
        var path = new List<Vector3>(7);
        for (var i = 0; i <= 6; i++)
        {
            var t = i / 6f;
            // The ends stay exactly at a and b. The rise takes the first and last 0.35 of the
            // length: 0.68 of it at the second point, nearly all at the third.
            path.Add(a + (b - a) * t + Up * rise * Maths.Clamp01(MathF.Sin(Maths.Clamp01(MathF.Min(t, 1 - t) / 0.35f) * MathF.PI / 2)));
        }
        Sweep(path, w, 1.2f * w, c, MathF.Abs(b.X - a.X) > MathF.Abs(b.Z - a.Z) ? Kind.WoodX : Kind.WoodZ, up: Up);
    }

    /// <summary>A table on four legs; without aprons it has humpbacked stretchers.</summary>
    public void Frame4(Vector3 c, float w, float d, float h, float top, float leg, Color col, float apron)
    {
        // The top is two slabs, the lower one darker and set back by 0.0012. They overlap by 0.02
        // of the thickness, so no slit opens between them.
        SW(c, -w / 2, h - 0.62f * top, -d / 2, w / 2, h, d / 2, col, MathF.Min(0.28f * top, 0.0016f));
        SW(c, -w / 2 + 0.0012f, h - top, -d / 2 + 0.0012f, w / 2 - 0.0012f, h - 0.6f * top, d / 2 - 0.0012f, col * 0.93f, MathF.Min(0.18f * top, 0.001f));

        // Middles of the legs; their outer faces stand a quarter of a leg inside the edge of the
        // top.
        float bx = w / 2 - 0.75f * leg, bz = d / 2 - 0.75f * leg;
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2)
                SW(c, x * bx - leg / 2, 0, z * bz - leg / 2, x * bx + leg / 2, h - top, z * bz + leg / 2, col, 0.16f * leg);

        for (var s = -1; s <= 1; s += 2)
        {
            if (apron > 0)
            {
                // Clear widths between the legs, so that the aprons end at their faces.
                float front = 2 * bx - leg, side = 2 * bz - leg;
                Apron(c + new Vector3(-bx + leg / 2, h - top, s * (bz + leg / 2 - 0.0014f)), Right, front, apron, 0.42f * apron, 0.0024f, col, front > 0.07f);
                Apron(c + new Vector3(s * (bx + leg / 2 - 0.0014f), h - top, -bz + leg / 2), Forward, side, 0.85f * apron, 0.36f * apron, 0.0024f, col, side > 0.07f);
                continue;
            }
            // The stretchers start 0.008 below the top and rise 0.005, so their middle line stays
            // 0.003 under it.
            float y = h - top - 0.008f, bar = MathF.Min(0.45f * leg, 0.0034f);
            Humpback(c + new Vector3(-bx, y, s * bz), c + new Vector3(bx, y, s * bz), 0.005f, bar, col);
            Humpback(c + new Vector3(s * bx, y, -bz), c + new Vector3(s * bx, y, bz), 0.005f, bar, col);
        }
    }

    /// <summary>One curved leaf that twists towards its tip.</summary>
    public void Blade(Vector3 root, Vector3 dir, float reach, float rise, float width, Color c, float twist)
    {
        var first = g.Count;
        // The leaf's width is level at the root. Dir must not point straight up, for then the
        // cross product is zero and gives no side.
        var level = Maths.Normalise(Vector3.Cross(dir, Up));
        for (var m = 0; m <= 7; m++)
        {
            var t = m / 7f;
            // A twist of 0.5 keeps the leaf flat; 0 and 1 turn its tip by 35 degrees either way.
            var side = Vector3.Transform(level, Rotation.AxisAngle(dir, (twist - 0.5f) * 70 * t));
            var n = Maths.Normalise(Vector3.Cross(side, dir));
            // The leaf arches and then sinks: the tip ends about 0.24 of rise above the root.
            var middle = root + dir * reach * t + Up * (rise * MathF.Sin(0.8f * MathF.PI * t) - 0.35f * rise * t * t);
            // Starts at 0.6 of the width, swells over the first quarter and narrows to a tenth at
            // the tip.
            var half = side * (1 - 0.9f * t) * width * (0.6f + 0.4f * MathF.Sin(MathF.Min(4 * t, 1) * MathF.PI / 2)) / 2;
            g.Corner(middle - half, n, c * (0.85f + 0.3f * t), default);
            g.Corner(middle + half, n, c * (0.85f + 0.3f * t), default);
        }
        // Eight pairs of vertices make seven sections, and neighbours share a pair. The winding is
        // not checked as in Tri, so the TwoSided tag is needed.
        for (var k = first; k < first + 14; k += 2)
        {
            g.Triangle(k, k + 2, k + 1);
            g.Triangle(k + 1, k + 2, k + 3);
        }
        Tag(first, Kind.TwoSided);
    }

    /// <summary>A flat upright ellipse.</summary>
    public void Oval(Vector3 oc, Vector3 n, Vector3 side, float hw, float hh, Color col)
    {
        // Nothing is tagged here: the caller notes g.Count beforehand and calls Tag. N sets both
        // the shading and the side from which the oval is seen.
        for (var i = 0; i < 18; i++) Tri(oc, Rim(i), Rim(i + 1), n, col);

        Vector3 Rim(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
            return oc + side * cos * hw + Up * sin * hh;
        }
    }
}
