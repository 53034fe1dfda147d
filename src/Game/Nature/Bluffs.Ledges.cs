namespace Reedhaven;

// Rock that the sea has broken stands in rows before the land: blocks, lower ones that have lost their upper part, and shelves awash.
public sealed partial class Bluffs
{
    /// <summary>How far out a row stands, how high its blocks are at least and at most, 1 being the land, and how many of them are left.</summary>
    static readonly (float Out, float Least, float Most, float Left)[] rows =
    [
        (0.15f, 0.85f, 1.25f, 1),
        (0.27f, 0.15f, 0.95f, 0.65f),
        (0.44f, 0.02f, 0.25f, 0.45f),
    ];

    /// <summary>So near to its mouth a stream has worn the rock away.</summary>
    const float Worn = 0.5f;

    /// <summary>
    /// A block from its foot to its top: how far below the crack between its beds, how far from there to the top, how wide, and how much
    /// of the sky it sees.
    /// </summary>
    static readonly (float Below, float Above, float Wide, float Open)[] profile =
    [
        (1.10f, 0.00f, 1.10f, 0.10f),
        (0.22f, 0.00f, 1.04f, 0.70f),
        (0.04f, 0.00f, 1.02f, 0.80f),
        (0.00f, 0.00f, 0.96f, 0.55f),
        (0.00f, 0.35f, 1.00f, 0.80f),
        (0.00f, 0.80f, 0.95f, 0.90f),
        (0.00f, 1.00f, 0.82f, 1.00f),
        (0.00f, 1.00f, 0.60f, 1.00f),
    ];

    /// <summary>Where in it the crack is; many blocks are whole.</summary>
    const int Crack = 3;

    static readonly Color Lichen = Geo.Hex("#8f8b74");

    /// <summary>A block in one of the rows.</summary>
    /// <param name="Firm">1 between rocks; towards a beach it sinks into the sand.</param>
    /// <param name="Chance">What is still to be drawn.</param>
    readonly record struct Block(ReadOnlyMemory<Cut> Cuts, int Row, float Firm, Noise.Rng Chance)
    {
        public Vector2 Start => Cuts.Span[0].At;
    }

    static List<Block> Blocks(Cut[] cuts)
    {
        var blocks = new List<Block>();
        for (var row = 0; row < rows.Length; row++)
            for (int from = 0, to; from < cuts.Length - 1; from = to)
            {
                // A block depends on its place alone: whoever changes the coast elsewhere finds it as it was.
                var r = new Noise.Rng(Noise.Hash(Maths.Round(16 * cuts[from].At.X), Maths.Round(16 * cuts[from].At.Y), 229 + row) + 0.0001f);
                to = Math.Min(from + 2 + (int)(2.5f * r.Next()), cuts.Length - 1);
                // A stream runs out between two of them.
                for (var k = to; k >= from; k--)
                    if (cuts[k].Mouth > Worn) to = Math.Max(k - 1, from + 1);
                if (r.Next() >= rows[row].Left || to - from < 2) continue;
                var firm = 1f;
                for (var k = from; k <= to; k++) firm = MathF.Min(firm, cuts[k].Stands * Maths.SmoothStep(0.25f, 0.7f, cuts[k].Rock));
                if (firm >= 0.4f) blocks.Add(new Block(cuts.AsMemory(from, to + 1 - from), row, firm, r));
            }
        return blocks;
    }

    /// <summary>
    /// One bed or two that bulge between the cracks around them, with worn edges and a few broken faces. Its sides and its top run into the land.
    /// </summary>
    void Build(GeoBuilder g, in Block block)
    {
        var cuts = block.Cuts.Span;
        var (row, firm, r) = (block.Row, block.Firm, block.Chance);
        var (standard, least, most, _) = rows[row];
        var tall = least + (most - least) * MathF.Pow(r.Next(), row == 0 ? 3 : 1);
        var far = standard + 0.16f * (r.Next() - 0.5f) - 0.1f * (1 - firm);
        var tilt = 0.07f * (r.Next() - 0.5f);
        var turn = 0.16f * (r.Next() - 0.5f);
        var lean = 0.3f * (r.Next() - 0.5f);
        var whole = r.Next() < 0.5f;
        var step = whole ? 0 : 0.2f * r.Next();
        var sunk = 0.4f * (1 - firm);
        var behind = row == 0 ? -0.3f : rows[row - 1].Out - 0.32f;

        // The water may lie on either side of the line.
        var last = cuts.Length - 1;
        Vector2 along = cuts[last].At - cuts[0].At, ahead = cuts[0].Outward;
        var (start, end) = along.X * ahead.Y > along.Y * ahead.X ? (last, 0) : (0, last);

        // Each column leads up from the foot to the top; the first and the last stand in the land or in the row behind.
        const int Columns = 11;
        Span<Vector3> points = stackalloc Vector3[Columns * profile.Length];
        for (var k = 0; k < Columns; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * k / (Columns - 1));
            float side = -MathF.CopySign(MathF.Pow(MathF.Abs(cos), 0.52f), cos), front = MathF.Pow(MathF.Max(sin, 0), 0.52f);
            var cut = At(cuts, side);
            var top = tall * cut.High + tilt * side - sunk - 0.08f * (1 - front);
            // The same beds run through all blocks.
            var seam = MathF.Min(cut.High * (0.38f + 0.3f * Noise.Value2(0.4f * cut.At.X, 0.4f * cut.At.Y, 231)) - sunk, top - 0.07f);
            for (var v = 0; v < profile.Length; v++)
            {
                var (below, above, wide, _) = profile[v];
                wide += 0.08f * (r.Next() - 0.5f) - (above > 0 ? step : 0) + (whole && v == Crack ? 0.05f : 0);
                var y = seam - below + above * (top - seam) + 0.03f * (r.Next() - 0.5f);
                cut = At(cuts, wide * side + lean * (y - seam));
                var away = v == profile.Length - 1 ? behind : Maths.Lerp(behind, far + turn * side, front * wide);
                var at = cut.At + away * cut.Outward;
                if (row == 0 && away < -0.15f) y = MathF.Min(y, t.HeightAt(at.X, at.Y) - 0.04f);
                points[k + Columns * v] = new Vector3(at.X, y, at.Y);
            }
        }
        for (var n = 0; n < 4; n++)
        {
            var across = 2 * r.Next() - 1;
            var up = 1.2f * r.Next() - 0.3f;
            var deep = 0.03f + 0.08f * r.Next();
            Break(points, Maths.Normalise(new Vector3(ahead.X - across * ahead.Y, up, ahead.Y + across * ahead.X)), deep);
        }

        Color bare = Geo.Vary(Lichen, r.Next(), 0.2f), grown = row == 0 ? Geo.Mix(bare, t.ColourAt(points[^1].X, points[^1].Z), 0.7f) : bare;
        var first = g.Count;
        for (var n = 0; n < points.Length; n++)
        {
            var v = n / Columns;
            var open = profile[whole && v == Crack ? Crack - 1 : v].Open;
            g.Corner(points[n], Vector3.Zero, (v < profile.Length - 2 ? bare : grown).WithAlpha(open), IslandTerrain.AllRock);
        }
        for (var n = first; n < g.Count - Columns; n++)
        {
            if ((n - first) % Columns == Columns - 1) continue;
            Facet(g, n, n + Columns, n + 1);
            Facet(g, n + 1, n + Columns, n + Columns + 1);
        }
        foreach (ref var n in g.nor.From(first)) n = Maths.Normalise(n);

        Cut At(ReadOnlySpan<Cut> cuts, float side) => Cut.Between(cuts, Maths.Lerp(start, end, 0.5f + 0.5f * side));
    }

    /// <summary>Strikes off what stands out farthest on one side.</summary>
    static void Break(Span<Vector3> points, Vector3 way, float deep)
    {
        var most = float.MinValue;
        foreach (var p in points) most = MathF.Max(most, Vector3.Dot(p, way));
        foreach (ref var p in points) p -= MathF.Max(Vector3.Dot(p, way) - most + deep, 0) * way;
    }

    /// <summary>A triangle whose corners share their light with those around them, each by its size.</summary>
    static void Facet(GeoBuilder g, int a, int b, int c)
    {
        var n = Vector3.Cross(g.pos[b] - g.pos[a], g.pos[c] - g.pos[a]);
        foreach (var k in (ReadOnlySpan<int>)[a, b, c]) g.nor[k] += n;
        g.Triangle(a, b, c);
    }
}
