/*
 * Rasterises a GeoBuilder's triangles with parallel rays and returns the averaged result as a
 * texture. Take leads: Frame sets middle and scale, which OnSheet needs, so it must run before
 * Shadow and Triangle. Triangle and Shadow both go through Each to find the places a triangle
 * covers; Triangle then tests depth and asks Surface for the colour. The samples gather in depth
 * and seen, at three times the final size each way, until Take folds them into pixels over the
 * shadow.
 */
namespace Reedhaven.Workshop;

/// <summary>Draws furniture on a clear ground with the processor alone: one sun, a bright sky, a soft shadow below.</summary>
/// <param name="look">How the eye looks; it is so far away that nothing grows smaller.</param>
sealed class Portrait(int size, Quaternion look)
{
    // Each pixel is looked at in nine places.
    const int Fine = 3;

    static readonly Vector3 sun = Vector3.Normalize(new(-0.55f, 1, 0.6f));
    static readonly Vector4 shade = new(0.05f, 0.04f, 0.035f, 1);
    /// <summary>
    /// Read once, when the first Picture surface is drawn, and then shared by all portraits.
    /// Surface indexes it as 1024 pixels to a row, four bytes each.
    /// </summary>
    static readonly Lazy<byte[]> pictures = new(() => Resources.Load<Texture>("Textures/Interior")!.Pixels<byte>().ToArray());

    readonly int wide = size * Fine;
    readonly float[] depth = new float[size * size * Fine * Fine];
    readonly Vector4[] seen = new Vector4[size * size * Fine * Fine];
    /// <summary>
    /// The inverse of look: it turns the piece into the eye's own axes, where X and Y lie on the
    /// sheet and a greater Z is farther away.
    /// </summary>
    readonly Quaternion turn = Quaternion.Conjugate(look);
    Vector2 middle;
    float scale;

    public Texture Take(GeoBuilder g, bool shadow, string name)
    {
        Array.Fill(depth, float.MaxValue);
        Frame(g);
        var ground = shadow ? Shadow(g) : null;
        for (var i = 0; i < g.idx.Count; i += 3) Triangle(g, g.idx[i], g.idx[i + 1], g.idx[i + 2]);

        var canvas = new Canvas(size, size);
        Parallel.For(0, size, y =>
        {
            for (var x = 0; x < size; x++)
            {
                var sum = Vector4.Zero;
                // A sample that was hit carries W 1 and an empty one adds nothing, so the W of the
                // sum counts the hits.
                for (var s = 0; s < Fine * Fine; s++) sum += seen[(y * Fine + s / Fine) * wide + x * Fine + s % Fine];
                var cover = sum.W / (Fine * Fine);
                // Dividing by the hits, not by nine, keeps empty samples from darkening the edge.
                // With six of nine hit, cover is 0.67 and the colour is the mean of those six.
                var colour = cover > 0 ? sum / sum.W : shade;
                // The shadow lies below what the piece leaves free.
                var below = ground is null ? 0 : 0.55f * ground[y * size + x] * (1 - cover);
                var alpha = cover + below;
                // Colour is weighted by cover and shadow, then divided by their sum, since alpha
                // is stored apart. Cover 0.67 over full shadow gives below 0.18 and alpha 0.85.
                canvas[x, y] = (alpha > 0 ? (colour * cover + shade * below) / alpha : shade) with { W = alpha };
            }
        });
        return canvas.Develop(name);
    }

    /// <summary>Fits the piece into the picture.</summary>
    void Frame(GeoBuilder g)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var p in g.pos.Span)
        {
            var v = Vector3.Transform(p, turn);
            (low, high) = (Vector2.Min(low, new(v.X, v.Y)), Vector2.Max(high, new(v.X, v.Y)));
        }
        middle = (low + high) / 2;
        // The longer side fills 88 percent of the picture, which leaves 6 percent free at either
        // end. Only the piece is measured, so its shadow may run off the sheet.
        scale = 0.88f / MathF.Max(high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Pixels across and up, and how far away.</summary>
    Vector3 OnSheet(Vector3 p)
    {
        var v = Vector3.Transform(p, turn);
        return new Vector3(((v.X - middle.X) * scale + 0.5f) * wide, ((v.Y - middle.Y) * scale + 0.5f) * wide, v.Z);
    }

    void Triangle(GeoBuilder g, int a, int b, int c)
    {
        // The kind travels as a float in the corner data; adding a half before the cast rounds it
        // to the nearest whole number. The first corner decides for the whole triangle.
        var kind = (Interiors.Kind)(int)(g.aux[a].X + 0.5f);
        // These kinds are drawn from both sides; the others drop triangles that face away.
        var thin = kind is Interiors.Kind.Picture or Interiors.Kind.TwoSided or Interiors.Kind.Silk or Interiors.Kind.Paper
            or Interiors.Kind.LatticeSquares or Interiors.Kind.LatticeIce or Interiors.Kind.LatticeBars;
        Vector3 pa = OnSheet(g.pos[a]), pb = OnSheet(g.pos[b]), pc = OnSheet(g.pos[c]);
        Each(pa, pb, pc, thin, (x, y, w) =>
        {
            var at = y * wide + x;
            // With parallel rays depth runs evenly across a triangle, so the plain shares of the
            // corners are exact here.
            var far = pa.Z * w.X + pb.Z * w.Y + pc.Z * w.Z;
            if (far >= depth[at]) return;
            var n = Maths.Normalise(g.nor[a] * w.X + g.nor[b] * w.Y + g.nor[c] * w.Z);
            var colour = g.col[a] * w.X + g.col[b] * w.Y + g.col[c] * w.Z;
            var p = g.pos[a] * w.X + g.pos[b] * w.Y + g.pos[c] * w.Z;
            var uv = g.uv[a] * w.X + g.uv[b] * w.Y + g.uv[c] * w.Z;
            // Depth is written only after a colour has come back, so the holes of a lattice leave
            // what lies behind them visible, whichever is drawn first.
            if (Surface(kind, colour, p, n, uv) is not { } shown) return;
            (depth[at], seen[at]) = (far, shown with { W = 1 });
        });
    }

    /// <summary>Calls for each place within a triangle, with the shares of its corners.</summary>
    void Each(Vector3 a, Vector3 b, Vector3 c, bool bothSides, Action<int, int, Vector3> paint)
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        // The area is twice the real one and signed by the winding: positive means the back is
        // seen. Slivers are dropped before anything is divided by it.
        if (MathF.Abs(area) < 1e-6f || area > 0 && !bothSides) return;
        int x0 = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), x1 = Math.Min(wide - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
        int y0 = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), y1 = Math.Min(wide - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
        for (var y = y0; y <= y1; y++)
            for (var x = x0; x <= x1; x++)
            {
                float u = x + 0.5f, v = y + 0.5f;
                // Dividing by the signed area makes the shares positive inside for either winding,
                // which the two-sided kinds and the shadow rely on.
                var wa = ((b.X - u) * (c.Y - v) - (b.Y - v) * (c.X - u)) / area;
                var wb = ((c.X - u) * (a.Y - v) - (c.Y - v) * (a.X - u)) / area;
                if (wa >= 0 && wb >= 0 && wa + wb <= 1) paint(x, y, new Vector3(wa, wb, 1 - wa - wb));
            }
    }

    /// <summary>The lit colour of a surface, or nothing where one sees through.</summary>
    Vector4? Surface(Interiors.Kind kind, Color colour, Vector3 p, Vector3 n, Vector2 uv)
    {
        // Flame and Silk return at once and so glow without sun or shade; the other kinds only
        // tint the colour that is lit below.
        switch (kind)
        {
            case Interiors.Kind.Flame: return new Vector4(1, 0.72f, 0.3f, 1);
            case Interiors.Kind.Silk: return new Vector4(1, 0.86f, 0.58f, 1) * colour * 1.3f;
            case Interiors.Kind.Picture:
                int x = Math.Clamp((int)(uv.X * 1024), 0, 1023), y = Math.Clamp((int)(uv.Y * 1024), 0, 1023), at = (y * 1024 + x) * 4;
                colour *= Colours.ToLinear(new Color(pictures.Value[at] / 255f, pictures.Value[at + 1] / 255f, pictures.Value[at + 2] / 255f, 1));
                break;
            case Interiors.Kind.LatticeSquares or Interiors.Kind.LatticeIce or Interiors.Kind.LatticeBars:
                Vector2 cell = uv * (kind == Interiors.Kind.LatticeBars ? new Vector2(34, 0) : new Vector2(28)), bar = new(cell.X - MathF.Floor(cell.X) - 0.5f, cell.Y - MathF.Floor(cell.Y) - 0.5f);
                // Each cell is measured from its middle, from -0.5 to 0.5. The inner 0.74 of its
                // width is open and the rest is bar; LatticeBars looks at X alone, so its bars run
                // unbroken along the other way.
                if (MathF.Max(MathF.Abs(bar.X), kind == Interiors.Kind.LatticeBars ? 0 : MathF.Abs(bar.Y)) < 0.37f) return null;
                break;
            case Interiors.Kind.WoodX: colour *= Fibre(p.X, p.Y + p.Z); break;
            case Interiors.Kind.WoodY: colour *= Fibre(p.Y, p.X + p.Z); break;
            case Interiors.Kind.WoodZ: colour *= Fibre(p.Z, p.X + p.Y); break;
        }
        // Seen from behind, cloth is lit from behind.
        var towards = Vector3.Transform(-Vector3.UnitZ, look);
        if (Vector3.Dot(n, towards) < 0) n = -n;
        // Sky light depends on how far the surface faces up, and the sun is added on top. A level
        // top gets about 1.87, a surface facing straight down 0.38.
        var light = 0.72f + 0.34f * n.Y + 1.05f * MathF.Max(0, Vector3.Dot(n, sun));
        // The alpha of the colour governs gloss: at 1 there is none, and the lower it is, the
        // stronger the highlight.
        var gloss = MathF.Max(0, 1 - colour.W) * MathF.Pow(MathF.Max(0, Vector3.Dot(n, Vector3.Normalize(sun + towards))), 24);
        var lit = colour * light * 1.2f + new Vector4(0.6f * gloss);
        // What is bright keeps its colour.
        return lit / (Vector4.One + 0.3f * lit);

        // The noise changes about fourteen times faster across the grain than along it, which
        // draws it out into streaks.
        static float Fibre(float along, float across) => 0.84f + 0.32f * Noise.Value2(along * 22, across * 300, 5);
    }

    /// <summary>How much of the ground is in the piece's shadow, 0 to 1, soft at the edge.</summary>
    float[] Shadow(GeoBuilder g)
    {
        var hit = new float[size * size];
        // Flattened on the ground a triangle may wind either way, so both sides count. One sample
        // hit darkens its whole pixel; the softening then evens out the steps.
        for (var i = 0; i < g.idx.Count; i += 3)
            Each(Below(g.idx[i]), Below(g.idx[i + 1]), Below(g.idx[i + 2]), bothSides: true, (x, y, _) => hit[y / Fine * size + x / Fine] = 1);
        for (var pass = 0; pass < 3; pass++) hit = Softened(Softened(hit, 1, size), size, 1);
        return hit;

        Vector3 Below(int i)
        {
            var p = g.pos[i];
            // Slides the point along the sun's ray until its height is 0, so the piece must stand
            // on Y 0. A point 1 above the ground lands 0.55 along X and -0.6 along Z.
            return OnSheet(p - sun * (p.Y / sun.Y));
        }
    }

    /// <summary>
    /// Averages along one direction: step leads to the next pixel of a line, line to the next line.
    /// Shadow swaps the two to go across and then up.
    /// </summary>
    float[] Softened(float[] from, int step, int line)
    {
        const int reach = 2;
        var to = new float[from.Length];
        for (var j = 0; j < size; j++)
            for (var i = 0; i < size; i++)
            {
                var sum = 0f;
                for (var k = -reach; k <= reach; k++)
                    if (i + k >= 0 && i + k < size) sum += from[j * line + (i + k) * step];
                // The divisor stays five at the border too, so whatever lies outside counts as
                // unshadowed.
                to[j * line + i * step] = sum / (2 * reach + 1);
            }
        return to;
    }
}
