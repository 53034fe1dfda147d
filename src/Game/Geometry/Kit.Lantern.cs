/*
 * Builds the two lantern meshes that Kit places, one with ribs and ring and a plainer one for
 * great heights, from numbers alone. Each maker fills a fresh Lathe: Turn sweeps a profile about
 * the y axis, Disc closes an end, and ribs and ring add their vertices and indices by hand.
 * Triangles may be added in either winding, because ToMesh, called last, turns them to agree with
 * their normals. Kit keeps both results and builds one again only when its mesh is no longer
 * alive.
 */
namespace Reedhaven;

public sealed partial class Kit
{
    // Points of the kit's texture that are painted as wood and as gold.
    static readonly Vector2 wood = new(0.068f, 0.521f), gold = new(0.1143f, 0.6333f);

    /// <summary>The red lantern, turned on a lathe and hung on a rod.</summary>
    public static Mesh MakeLantern()
    {
        var l = new Lathe();

        // Body, in quarters so that each shows the same piece of painted silk
        Vector2[] body =
        [
            new(0.38f, 0.17f), new(0.42f, 0.23f), new(0.49f, 0.29f), new(0.58f, 0.335f), new(0.67f, 0.362f), new(0.77f, 0.372f),
            new(0.87f, 0.362f), new(0.96f, 0.335f), new(1.05f, 0.29f), new(1.11f, 0.23f), new(1.16f, 0.17f),
        ];
        for (var q = 0; q < 4; q++)
            l.Turn(body, 4, MathF.PI / 2, q * MathF.PI / 2,
                (i, k) => new Vector2(0.015f + 0.15f * Maths.Clamp01(k / 4f), 0.262f + 0.148f * Maths.Clamp01(i / 10f)));

        // Ribs
        for (var f = 0; f < 16; f++)
        {
            // The 16 ribs stand at the corners of the body's 4 × 4 facets, where its radius is
            // full; with other counts they would float over the flat middles.
            var (sin, cos) = MathF.SinCos(MathF.Tau * f / 16);
            var first = l.pos.Count;
            for (var i = 0; i < body.Length; i++)
            {
                // Lifted 0.004 off the silk, or the two surfaces would flicker through each other.
                var r = body[i].Y + 0.004f;
                Vector3 p = new(sin * r, body[i].X, cos * r), across = new Vector3(cos, 0, -sin) * 0.008f;
                var n = Lathe.Normal(body, i, sin, cos);
                l.Vertex(p - across, n, gold);
                l.Vertex(p + across, n, gold);
            }
            // Each profile point left a pair of vertices, so 11 points give 22 vertices and 10
            // quads; the last pair only ends the strip.
            for (var g = first; g < l.pos.Count - 2; g += 2) l.idx.AddRange([g, g + 2, g + 1, g + 1, g + 2, g + 3]);
        }

        // End bands
        foreach (var (y0, y1) in new[] { (0.318f, 0.385f), (1.165f, 1.232f) })
        {
            l.Turn([new(y0, 0.19f), new(y1, 0.19f)], 12, MathF.Tau, 0,
                (i, k) => new Vector2(wood.X + 0.1f * Maths.Clamp01(k / 12f) - 0.05f, wood.Y + (i == 0 ? -0.02f : 0.02f)));
            // The height tells the bands apart: the upper is closed at its top, the lower at its
            // bottom.
            var upper = y0 > 1;
            l.Disc(upper ? y1 : y0, 0.19f, 12, upper);
        }

        // Hanger: rod and ring
        l.Turn([new(1.232f, 0.009f), new(1.43f, 0.009f)], 6, MathF.Tau, 0, (_, _) => gold);
        // The ring's centre at 1.48 less its radius of 0.052 is 1.428, just under the rod's end at
        // 1.43, so the two meet.
        var ring = l.pos.Count;
        for (var i = 0; i <= 12; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 12);
            for (var j = 0; j <= 4; j++)
            {
                var (sinRound, cosRound) = MathF.SinCos(j * MathF.PI / 2);
                // Points from the middle of the tube to its surface, so it serves as both offset
                // and normal.
                var u = new Vector3(sin * cosRound, cos * cosRound, sinRound);
                l.Vertex(new Vector3(0.052f * sin, 1.48f + 0.052f * cos, 0) + 0.008f * u, u, gold);
            }
        }
        for (var i = 0; i < 12; i++)
            for (var j = 0; j < 4; j++)
            {
                // Five vertices go round the tube at each of 13 steps. The last of either run
                // repeats the first, so the loops close without wrapping the index.
                var g = ring + 5 * i + j;
                l.idx.AddRange([g, g + 1, g + 5, g + 1, g + 6, g + 5]);
            }

        // Tassel: knob and four strands
        l.Turn([new(0.33f, 0.016f), new(0.29f, 0.02f), new(0.27f, 0)], 6, MathF.Tau, 0, (_, _) => new Vector2(0.09f, 0.3f));
        for (var q = 0; q < 4; q++)
        {
            var first = l.pos.Count;
            l.Turn([new(0.285f, 0.006f), new(0.05f + 0.012f * q, 0.006f)], 4, MathF.Tau, 0,
                (i, k) => new Vector2(0.06f + 0.02f * k, 0.3f + 0.08f * i));
            var (sin, cos) = MathF.SinCos(q * MathF.PI / 2 + 0.4f);
            // Turn knows only the y axis, so a strand is made there and then moved aside. Normals
            // and indices stay valid, as this is a pure shift.
            foreach (ref var p in l.pos.From(first)) p += 0.017f * new Vector3(sin, 0, cos);
        }

        // The name ends with GoodsLean.Suffix, so GoodsLean.Lean hands such a mesh back unchanged
        // and Base gives "07_red_lantern".
        return l.ToMesh("07_red_lantern.lean");
    }

    /// <summary>The same as it looks from below a tower: no ribs, a plain cord and tassel.</summary>
    static Mesh MakeHighLantern()
    {
        var l = new Lathe();
        Vector2[] body = [new(0.38f, 0.17f), new(0.5f, 0.3f), new(0.77f, 0.376f), new(1.04f, 0.3f), new(1.16f, 0.17f)];
        // Covers the same patch of silk as the full lantern in fewer steps: 0.015 + 0.075 × 2 =
        // 0.165 across and 0.262 + 0.037 × 4 = 0.41 up.
        for (var q = 0; q < 4; q++)
            l.Turn(body, 2, MathF.PI / 2, q * MathF.PI / 2, (i, k) => new Vector2(0.015f + 0.075f * k, 0.262f + 0.037f * i));
        foreach (var (y0, y1) in new[] { (0.318f, 0.385f), (1.165f, 1.232f) })
        {
            l.Turn([new(y0, 0.19f), new(y1, 0.19f)], 8, MathF.Tau, 0, (_, _) => wood);
            l.Disc(y0 > 1 ? y1 : y0, 0.19f, 8, y0 > 1);
        }
        // Ends at 1.54, the top of the full lantern's ring (1.48 + 0.052 + 0.008), so both are
        // equally high.
        l.Turn([new(1.232f, 0.012f), new(1.54f, 0.012f)], 3, MathF.Tau, 0, (_, _) => gold);
        l.Turn([new(0.33f, 0.016f), new(0.07f, 0.024f)], 4, MathF.Tau, 0, (_, _) => new Vector2(0.09f, 0.3f));
        return l.ToMesh("High lantern");
    }

    // Profiles are points of (height, radius), turned about the y axis.
    sealed class Lathe
    {
        /// <summary>
        /// One entry per vertex in each of pos, nor and uv; Vertex adds to all three together, and
        /// idx counts on their staying in step.
        /// </summary>
        public readonly GrowList<Vector3> pos = new(), nor = new();
        public readonly GrowList<Vector2> uv = new();
        public readonly GrowList<int> idx = new();

        public void Vertex(Vector3 p, Vector3 n, Vector2 t)
        {
            pos.Add(p);
            nor.Add(n);
            uv.Add(t);
        }

        public void Turn(Vector2[] profile, int sides, float sweep, float yawOff, Func<int, int, Vector2> texture)
        {
            var first = pos.Count;
            for (var i = 0; i < profile.Length; i++)
                for (var k = 0; k <= sides; k++)
                {
                    // At a full sweep the last column lies on the first, yet has vertices of its
                    // own, so the texture can end there instead of running back.
                    var (sin, cos) = MathF.SinCos(yawOff + sweep * k / sides);
                    Vertex(new Vector3(sin * profile[i].Y, profile[i].X, cos * profile[i].Y), Normal(profile, i, sin, cos), texture(i, k));
                }
            for (var i = 0; i < profile.Length - 1; i++)
                for (var k = 0; k < sides; k++)
                {
                    // With 4 sides a row holds 5 vertices: for first = 0, i = 1 and k = 2, low is
                    // 7 and high, one row on, is 12.
                    int low = first + i * (sides + 1) + k, high = low + sides + 1;
                    idx.AddRange([low, high, low + 1, low + 1, high, high + 1]);
                }
        }

        public static Vector3 Normal(Vector2[] profile, int i, float sin, float cos)
        {
            // The slope runs between both neighbours, or from the point itself at an end. A
            // quarter turn of it gives the normal: a straight band of rising height has (1, 0) and
            // gets (sin, 0, cos).
            var along = Maths.Normalise(profile[Math.Min(i + 1, profile.Length - 1)] - profile[Math.Max(i - 1, 0)]);
            return Maths.Normalise(new Vector3(sin * along.X, -along.Y, cos * along.X));
        }

        public void Disc(float y, float r, int sides, bool up)
        {
            var centre = pos.Count;
            var n = up ? Vector3.UnitY : -Vector3.UnitY;
            // The disc has its own rim vertices, because its normals run along the axis and
            // sharing the band's would round off the edge.
            Vertex(new Vector3(0, y, 0), n, wood);
            for (var k = 0; k <= sides; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / sides);
                Vertex(new Vector3(sin * r, y, cos * r), n, wood + 0.05f * new Vector2(sin, cos));
            }
            for (var k = 1; k <= sides; k++)
                idx.AddRange(up ? [centre, centre + k, centre + k + 1] : [centre, centre + k + 1, centre + k]);
        }

        public Mesh ToMesh(string name)
        {
            // Every face is seen from the side its normals point to, whatever order it was made in.
            var t = idx.Span;
            for (var i = 0; i < t.Length; i += 3)
            {
                Vector3 a = pos[t[i]], facing = nor[t[i]] + nor[t[i + 1]] + nor[t[i + 2]];
                // A negative product means that the winding opposes the summed normals, so two
                // corners swap places, in idx itself. Triangles without area, as at the knob's tip
                // of radius 0, give 0 and stay.
                if (Vector3.Dot(Vector3.Cross(pos[t[i + 1]] - a, pos[t[i + 2]] - a), facing) < 0) (t[i + 1], t[i + 2]) = (t[i + 2], t[i + 1]);
            }
            var mesh = Mesh.Make(name, pos.Span, nor.Span, uv.Span, t);
            mesh.RecalculateTangents();
            return mesh;
        }
    }
}
