namespace Reedhaven;

// Rock that the sea has broken stands in rows before the land: blocks, lower ones that have lost their upper part, and shelves awash.
public sealed partial class Bluffs
{
    /// <summary>How far out a row stands, how high its blocks are at least and at most, 1 being the land, and how many of them are left.</summary>
    static readonly (float Out, float Least, float Most, float Left)[] rows =
    [
        (0.10f, 0.85f, 1.25f, 0.88f),
        (0.27f, 0.15f, 0.95f, 0.65f),
        (0.44f, 0.02f, 0.25f, 0.45f),
    ];

    /// <summary>So near to its mouth a stream has worn the rock away.</summary>
    const float Worn = 0.5f;

    /// <summary>How deep the rock goes.</summary>
    const float Root = -0.9f;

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
                to = Math.Min(from + 1 + (int)(2.8f * r.Next()), cuts.Length - 1);
                // A stream runs out between two of them.
                for (var k = to - 1; k > from; k--)
                    if (cuts[k].Mouth > Worn) to = k;
                if (r.Next() >= rows[row].Left) continue;
                var firm = 1f;
                for (var k = from; k <= to; k++) firm = MathF.Min(firm, cuts[k].Stands * Maths.SmoothStep(0.25f, 0.7f, cuts[k].Rock));
                if (firm >= 0.4f && MathF.Min(cuts[from].Mouth, cuts[to].Mouth) < Worn) blocks.Add(new Block(cuts.AsMemory(from, to + 1 - from), row, firm, r));
            }
        return blocks;
    }

    /// <summary>
    /// Two beds, of which the sea has worn back the upper one, a blunt edge, and a flat top that runs into the land. Where it broke off at
    /// its ends, the rock is lower and stands back.
    /// </summary>
    void Build(GeoBuilder g, in Block block)
    {
        var cuts = block.Cuts.Span;
        var (row, firm, r) = (block.Row, block.Firm, block.Chance);
        var (standard, least, most, _) = rows[row];
        var tall = least + (most - least) * MathF.Pow(r.Next(), row == 0 ? 3 : 1);
        var far = standard + 0.16f * (r.Next() - 0.5f);
        var tilt = 0.07f * (r.Next() - 0.5f);
        var turn = 0.16f * (r.Next() - 0.5f);
        var worked = r.Next() < 0.45f ? 1 : 0;
        var sunk = 0.4f * (1 - firm);
        // A narrow one that stood out of the others would be a thorn, and beside a stream they lie low.
        if (cuts.Length == 2) tall = MathF.Min(tall, 1.05f);
        foreach (var cut in cuts) tall = MathF.Min(tall, Maths.Lerp(most, 0.75f, cut.Mouth));

        // A stream has taken some of its end, and beside each end it is whole again.
        int last = cuts.Length - 1, count = cuts.Length + 2;
        Span<float> places = stackalloc float[count];
        for (var k = 1; k < last; k++) places[k + 1] = k;
        (places[0], places[^1]) = (Gone(cuts[0], cuts[1]), last - Gone(cuts[last], cuts[last - 1]));
        places[1] = Maths.Lerp(places[0], MathF.Min(places[^1], 1), 0.2f + 0.2f * r.Next());
        places[^2] = Maths.Lerp(places[^1], MathF.Max(places[0], last - 1), 0.2f + 0.2f * r.Next());

        Span<Vector3> foot = stackalloc Vector3[count], bed = stackalloc Vector3[count], ledge = stackalloc Vector3[count];
        Span<Vector3> edge = stackalloc Vector3[count], rim = stackalloc Vector3[count], back = stackalloc Vector3[count];
        for (var k = 0; k < count; k++)
        {
            var cut = Cut.Between(cuts, places[k]);
            var side = 2 * places[k] / last - 1;
            var broken = k == 0 || k == count - 1 ? 0.25f + 0.45f * r.Next() : 0;
            var top = tall * cut.High + tilt * side - sunk + 0.04f * (r.Next() - 0.5f);
            // The same beds run through all blocks.
            var seam = MathF.Min(cut.High * (0.38f + 0.3f * Noise.Value2(0.4f * cut.At.X, 0.4f * cut.At.Y, 231)) - sunk, top - 0.07f);
            top = Maths.Lerp(top, seam + 0.03f, broken);
            var away = (far + turn * side + 0.06f * (r.Next() - 0.5f)) * (1 - 0.75f * cut.Mouth) - 0.1f * (1 - firm) - 0.2f * broken;
            float worn = 0.02f + 0.02f * r.Next(), step = worked * (0.03f + 0.04f * r.Next());
            foot[k] = Point(cut, away + 0.12f, Root);
            bed[k] = Point(cut, away + 0.02f, seam);
            ledge[k] = Point(cut, away - step, seam + 0.015f);
            edge[k] = Point(cut, away - step - 0.02f, top - worn);
            rim[k] = Point(cut, away - step - 0.02f - 1.3f * worn, top);
            var behind = row == 0 ? -0.24f - 0.12f * r.Next() : rows[row - 1].Out - 0.2f;
            back[k] = Point(cut, behind, row == 0 ? MathF.Min(top, t.HeightAt(cut.At.X + behind * cut.Outward.X, cut.At.Y + behind * cut.Outward.Y) - 0.04f) : top + 0.01f);
        }

        Color bare = Geo.Vary(Lichen, r.Next(), 0.2f), above = row == 0 ? Geo.Mix(bare, t.ColourAt(back[0].X, back[0].Z), 0.7f) : bare;
        for (var k = 0; k < count - 1; k++)
        {
            var way = cuts[Math.Min((int)places[k], last - 1)].Outward;
            var outward = new Vector3(way.X, 0.2f, way.Y);
            Face(g, [foot[k], foot[k + 1], bed[k + 1], bed[k]], outward, bare, 0.1f, 0.85f);
            Face(g, [ledge[k], ledge[k + 1], bed[k + 1], bed[k]], Vector3.UnitY, bare, 0.4f, 1);
            Face(g, [ledge[k], ledge[k + 1], edge[k + 1], edge[k]], outward, bare, 0.55f, 0.9f);
            Face(g, [edge[k], edge[k + 1], rim[k + 1], rim[k]], outward + Vector3.UnitY, bare, 1, 1);
            Face(g, [back[k], back[k + 1], rim[k + 1], rim[k]], Vector3.UnitY, above, row == 0 ? 1 : 0.3f, 1);
        }
        var along = rim[^1] - rim[0];
        for (var k = 0; k < count; k += count - 1)
        {
            var outward = k == 0 ? -along : along;
            Face(g, [foot[k], back[k] with { Y = Root }, back[k], bed[k]], outward, bare, 0.1f, 0.5f);
            Face(g, [bed[k], back[k], rim[k], edge[k], ledge[k]], outward, bare, 0.5f, 0.6f);
        }

        // How much of the way from one end to the next cut a stream has taken
        static float Gone(in Cut end, in Cut next) => Maths.Clamp01((end.Mouth - Worn) / MathF.Max(end.Mouth - next.Mouth, 0.01f));

        static Vector3 Point(in Cut cut, float away, float y) => new(cut.At.X + away * cut.Outward.X, y, cut.At.Y + away * cut.Outward.Y);
    }

    /// <summary>A flat face of rock. The first two corners lie deepest and see the least of the sky.</summary>
    static void Face(GeoBuilder g, ReadOnlySpan<Vector3> corners, Vector3 towards, Color colour, float openBelow, float openAbove)
    {
        var n = Maths.Normalise(Vector3.Cross(corners[2] - corners[0], corners[^1] - corners[1]));
        var turned = Vector3.Dot(n, towards) < 0;
        if (turned) n = -n;
        var first = g.Count;
        for (var k = 0; k < corners.Length; k++) g.Corner(corners[k], n, colour.WithAlpha(k < 2 ? openBelow : openAbove), IslandTerrain.AllRock);
        for (var k = 2; k < corners.Length; k++)
            if (turned) g.Triangle(first, first + k, first + k - 1);
            else g.Triangle(first, first + k - 1, first + k);
    }
}
