namespace Reedhaven.Workshop;

/// <summary>
/// Broadleaf trees as the town's forests place them: a trunk, boughs, and clumps of leaf cards at their ends.
/// One unit tall; the game scales, leans and colours each one.
/// </summary>
static class ShellTrees
{
    /// <summary>A round crown on a short trunk: camphor.</summary>
    [Piece("Trees/Round", Name = "Round")]
    static void Round(Sculpture s) => Grow(s, 0.3f, 0.035f, default,
        (0, 0.84f, 0, 0.15f), (0.15f, 0.74f, 0.08f, 0.15f), (-0.15f, 0.76f, 0.05f, 0.15f), (0.03f, 0.73f, -0.17f, 0.15f), (0.02f, 0.7f, 0.19f, 0.14f),
        (0.25f, 0.6f, -0.04f, 0.13f), (-0.25f, 0.61f, -0.06f, 0.135f), (0.12f, 0.57f, 0.23f, 0.125f), (-0.13f, 0.56f, 0.21f, 0.125f), (-0.12f, 0.57f, -0.23f, 0.12f), (0.14f, 0.55f, -0.2f, 0.12f));

    /// <summary>Tall and slender, its clumps in three tiers.</summary>
    [Piece("Trees/Tall", Name = "Tall")]
    static void Tall(Sculpture s) => Grow(s, 0.26f, 0.028f, new(0.02f, 0, 0),
        (0.02f, 0.89f, 0.01f, 0.11f), (0.1f, 0.78f, 0.05f, 0.115f), (-0.08f, 0.77f, -0.04f, 0.12f), (-0.02f, 0.73f, 0.12f, 0.105f),
        (0.14f, 0.62f, -0.05f, 0.12f), (-0.14f, 0.63f, 0.06f, 0.12f), (0.02f, 0.6f, -0.15f, 0.115f),
        (0.15f, 0.46f, 0.08f, 0.105f), (-0.13f, 0.46f, -0.09f, 0.11f), (-0.03f, 0.44f, 0.15f, 0.1f));

    /// <summary>A broad umbrella over a forked trunk.</summary>
    [Piece("Trees/Broad", Name = "Broad")]
    static void Broad(Sculpture s) => Grow(s, 0.36f, 0.042f, new(-0.03f, 0, 0.02f),
        (0, 0.87f, 0, 0.14f), (0.21f, 0.83f, 0.04f, 0.14f), (-0.2f, 0.82f, -0.05f, 0.14f), (0.05f, 0.8f, 0.22f, 0.135f), (-0.04f, 0.8f, -0.23f, 0.135f),
        (0.37f, 0.7f, -0.08f, 0.125f), (-0.37f, 0.69f, 0.08f, 0.13f), (0.23f, 0.68f, 0.27f, 0.12f), (-0.2f, 0.68f, 0.28f, 0.12f), (-0.26f, 0.67f, -0.26f, 0.12f), (0.2f, 0.66f, -0.29f, 0.12f));

    /// <summary>Leans over the water, most of its leaves on one side.</summary>
    [Piece("Trees/Leaning", Name = "Leaning")]
    static void Leaning(Sculpture s) => Grow(s, 0.34f, 0.036f, new(0.14f, 0, 0.03f),
        (0.2f, 0.86f, 0.02f, 0.14f), (0.34f, 0.78f, 0.08f, 0.13f), (0.08f, 0.8f, -0.1f, 0.13f), (0.17f, 0.74f, 0.2f, 0.13f),
        (0.42f, 0.65f, -0.06f, 0.12f), (0.26f, 0.64f, -0.2f, 0.12f), (-0.06f, 0.67f, 0.07f, 0.115f), (0.36f, 0.58f, 0.2f, 0.11f), (0.06f, 0.58f, -0.02f, 0.11f));

    /// <summary>Two boughs with a crown each, light between them.</summary>
    [Piece("Trees/Forked", Name = "Forked")]
    static void Forked(Sculpture s) => Grow(s, 0.24f, 0.038f, default,
        (0.14f, 0.87f, 0.02f, 0.13f), (0.26f, 0.78f, 0.08f, 0.12f), (0.1f, 0.76f, -0.13f, 0.12f), (0.22f, 0.66f, -0.08f, 0.12f), (0.12f, 0.66f, 0.15f, 0.115f),
        (-0.17f, 0.72f, 0.03f, 0.13f), (-0.28f, 0.6f, -0.04f, 0.12f), (-0.14f, 0.58f, 0.17f, 0.115f), (-0.18f, 0.56f, -0.17f, 0.115f));

    /// <summary>Fork height, trunk radius, where the fork stands, and the clumps: middle and radius.</summary>
    static void Grow(Sculpture s, float fork, float girth, Vector3 lean, params (float X, float Y, float Z, float R)[] clumps)
    {
        var top = lean + new Vector3(0, fork, 0);
        s.Clump = top;
        var shoulder = (fork + 0.1f) / (fork + 0.1f + girth);
        s.Wood([new(0, -0.1f, 0), new(0, 0.02f, 0), new(lean.X * 0.25f, fork * 0.4f, lean.Z * 0.25f), top, top + new Vector3(0, 0.6f * girth, 0), top + new Vector3(0, girth, 0)], girth, 12,
            // Slim, with a foot that spreads only where it meets the ground
            t => (0.72f - 0.14f * t + 0.75f * MathF.Exp(-8 * t)) * MathF.Sqrt(1 - MathF.Pow(MathF.Max(t - shoulder, 0) / (1 - shoulder), 2)));
        Boughs(s, top, Vector3.Lerp(top, new Vector3(lean.X * 0.25f, fork * 0.4f, lean.Z * 0.25f), 0.22f), girth * 0.6f, [.. clumps.Select(c => new Vector3(c.X, c.Y, c.Z)).OrderBy(c => Vector3.Distance(c, top))]);

        var crown = Vector3.Zero;
        foreach (var c in clumps) crown += new Vector3(c.X, c.Y, c.Z) / clumps.Length;
        foreach (var c in clumps)
        {
            var middle = new Vector3(c.X, c.Y, c.Z);
            s.Clump = middle;
            const int cards = 9;
            var turn = s.Chance(0, 6);
            for (var i = 0; i < cards; i++)
            {
                // Evenly over the clump, a little flattened; few below, where nobody looks
                var y = 1 - 1.85f * (i + 0.5f) / cards;
                var (sin, cos) = MathF.SinCos(i * 2.399963f + turn);
                var r = MathF.Sqrt(1 - y * y);
                var way = new Vector3(sin * r, y, cos * r);
                var at = middle + way * new Vector3(1, 0.85f, 1) * c.R * s.Chance(0.62f, 0.82f);
                // Soft light: each card is lit as a part of the whole crown.
                var normal = Maths.Normalise(way + (middle - crown) * 2.5f + new Vector3(0, 0.2f, 0));
                s.LeafCard(at, normal);
            }
        }
    }

    /// <summary>A bough to each clump, branching off from whichever grown before lies best on its way.</summary>
    static void Boughs(Sculpture s, Vector3 top, Vector3 foot, float girth, Vector3[] clumps)
    {
        List<(Vector3 At, float Girth)> forks = [(foot, girth)];
        Span<Vector3> path = stackalloc Vector3[5];
        foreach (var end in clumps)
        {
            var (from, thick) = forks.MinBy(f => Vector3.Distance(f.At, end) + 1.1f * Vector3.Distance(f.At, top));
            // Up first, then out to the light
            var bend = from + (end - from) * new Vector3(0.25f, 0.62f, 0.25f);
            for (var i = 0; i < path.Length; i++)
            {
                var t = i / (path.Length - 1f);
                path[i] = Vector3.Lerp(Vector3.Lerp(from, bend, t), Vector3.Lerp(bend, end, t), t);
            }
            s.Clump = end;
            s.Wood(path, thick, 7, t => 1 - 0.75f * t);
            forks.Add((path[2], thick * 0.58f));
        }
    }
}
