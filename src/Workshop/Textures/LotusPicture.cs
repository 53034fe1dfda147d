namespace Reedhaven.Workshop;

/// <summary>
/// The lotus in ink and soft washes: eight leaves from above in the top quarter of the picture, and below them eight blossoms
/// on their stems. The rest stays empty.
/// </summary>
static class LotusPicture
{
    const int Columns = 8;

    static readonly Color ink = Geo.Hex("#22301f"), deep = Geo.Hex("#355a35"), light = Geo.Hex("#6f9457"), heart = Geo.Hex("#a9bd7c"), withered = Geo.Hex("#8a7a45");
    static readonly Color white = Geo.Hex("#fff4f3"), pink = Geo.Hex("#ee8fb0"), rose = Geo.Hex("#c9547f"), pod = Geo.Hex("#9dae5a"), stem = Geo.Hex("#587a41");

    [Piece("Textures/Lotus", Keep = true)]
    static Texture Picture()
    {
        var canvas = new Canvas(2048, 1024);
        canvas.Paint(0, (u, v) =>
        {
            var column = (int)(u * Columns);
            var x = 2 * (u * Columns - column) - 1;
            return v >= 0.75f ? Leaf(column, x, 8 * (v - 0.75f) - 1) : v >= 0.375f ? Blossom(column, x, 8 * (v - 0.375f)) : Clear(deep);
        });
        return canvas.Develop("Lotus");
    }

    // What does not show keeps the colour of its surroundings, or edges would turn dark from afar.
    static Color Clear(Color c) => c.WithAlpha(0);

    /// <summary>A leaf from above, in a square from −1 to 1. The fifth and sixth are torn, the last two float and have a slit.</summary>
    static Color Leaf(int column, float x, float y)
    {
        float r = MathF.Sqrt(x * x + y * y), a = MathF.Atan2(y, x);
        bool torn = column is 4 or 5, floats = column > 5;
        var edge = 0.745f * (1 + 0.028f * MathF.Sin(5 * a + 1.7f * column) + 0.012f * MathF.Sin(13 * a + column));
        if (torn) edge *= 1 - 0.42f * Maths.SmoothStep(0.60f, 0.78f, Grain.Clouds(2.2f * MathF.Cos(a) + 7 * column, 2.2f * MathF.Sin(a), 71, 2)) - 0.04f * MathF.Abs(MathF.Sin(17 * a));
        var inside = edge - r;
        if (floats) inside = MathF.Min(inside, MathF.Abs(a) * r - 0.045f - 0.05f * r);
        if (inside < 0) return Clear(deep);

        // A wash that pooled between the veins, lighter at heart and rim
        var wash = Grain.Clouds(x * 2.6f + 9 * column, y * 2.6f, 72, 4);
        var c = Geo.Mix(deep, light, 0.25f + 0.9f * (wash - 0.35f) + 0.5f * r * r);
        var veins = 18 + column % 3;
        var vein = a / MathF.Tau * veins + 0.12f * MathF.Sin(9 * r + column);
        var way = MathF.Abs(vein - MathF.Round(vein)) / veins * MathF.Tau * r;
        c = Geo.Mix(c, light, 0.75f * Maths.SmoothStep(0.020f, 0.006f, way) * Maths.SmoothStep(0.05f, 0.2f, r));
        // Halfway out every vein forks.
        var fork = MathF.Abs(vein - MathF.Floor(vein) - 0.5f) / veins * MathF.Tau * r - 0.10f * (edge - r);
        c = Geo.Mix(c, light, 0.5f * Maths.SmoothStep(0.014f, 0.004f, MathF.Abs(fork)) * Maths.SmoothStep(0.35f, 0.5f, r));
        c = Geo.Mix(c, heart, Maths.SmoothStep(0.12f, 0.05f, r));
        if (torn) c = Geo.Mix(c, withered, 0.85f * Maths.SmoothStep(0.16f, 0.02f, inside));
        return Geo.Mix(c, ink, 0.55f * Maths.SmoothStep(0.030f, 0.008f, inside + 0.012f * (wash - 0.5f))).WithAlpha(1);
    }

    /// <summary>A petal from its foot: the way it points in degrees from upright, its length and half its width.</summary>
    readonly record struct Petal(float Lean, float Length, float Width);

    // From the farthest to the nearest. The same on both sides of a card, so none leans out of the picture.
    static readonly Petal[][] flowers =
    [
        // Buds, ever wider
        [new(0, 0.72f, 0.17f), new(-7, 0.68f, 0.15f), new(8, 0.66f, 0.15f)],
        [new(0, 0.78f, 0.20f), new(-16, 0.72f, 0.19f), new(15, 0.73f, 0.19f), new(-4, 0.64f, 0.20f), new(30, 0.52f, 0.14f)],
        [new(0, 0.80f, 0.19f), new(-26, 0.78f, 0.19f), new(25, 0.78f, 0.19f), new(-48, 0.66f, 0.17f), new(47, 0.68f, 0.17f), new(-12, 0.62f, 0.20f), new(13, 0.60f, 0.20f)],
        // Open blossoms
        [new(0, 0.80f, 0.19f), new(-24, 0.80f, 0.19f), new(23, 0.80f, 0.19f), new(-50, 0.78f, 0.18f), new(49, 0.78f, 0.18f), new(-78, 0.70f, 0.16f), new(77, 0.70f, 0.16f), new(-34, 0.56f, 0.20f), new(33, 0.57f, 0.20f), new(0, 0.50f, 0.22f)],
        [new(-12, 0.82f, 0.18f), new(13, 0.81f, 0.18f), new(-37, 0.82f, 0.18f), new(38, 0.80f, 0.18f), new(-64, 0.76f, 0.17f), new(66, 0.75f, 0.17f), new(-92, 0.62f, 0.15f), new(92, 0.61f, 0.15f), new(-48, 0.55f, 0.19f), new(46, 0.56f, 0.19f), new(-16, 0.50f, 0.20f), new(17, 0.49f, 0.20f)],
        [new(0, 0.74f, 0.20f), new(-30, 0.76f, 0.20f), new(31, 0.75f, 0.20f), new(-60, 0.74f, 0.18f), new(58, 0.74f, 0.18f), new(-20, 0.54f, 0.21f), new(22, 0.53f, 0.21f)],
        // A pod, and one whose petals fall
        [],
        [new(-84, 0.62f, 0.14f), new(70, 0.66f, 0.15f), new(-52, 0.60f, 0.15f)],
    ];

    /// <summary>A blossom on its stem, in a box two wide and three high; it ends at 88 hundredths of the height.</summary>
    static Color Blossom(int column, float x, float y)
    {
        const float top = 3 * 0.88f;
        var foot = column == 6 ? top - 0.34f : top - 0.86f;
        var result = Clear(y > foot - 0.2f ? pink : stem);

        // The stem widens a little into the flower.
        var bend = 0.03f * MathF.Sin(2.2f * y + column) * Maths.SmoothStep(0, 0.6f, y) * Maths.SmoothStep(foot, foot - 0.6f, y);
        var off = MathF.Abs(x - bend);
        if (y < foot + 0.03f && off < 0.035f)
            result = Geo.Mix(Geo.Mix(stem, light, 0.6f * Maths.SmoothStep(0.02f, -0.02f, x - bend)), ink, 0.6f * Maths.SmoothStep(0.020f, 0.033f, off)).WithAlpha(1);
        if (column > 5 && SeedPod(x, y - foot) is { W: > 0 } seeds) result = seeds;
        foreach (var p in flowers[column])
            if (Touch(p, x, y - foot, column) is { W: > 0 } painted) result = painted;
        return result;
    }

    static Color Touch(in Petal p, float x, float y, int column)
    {
        var (sin, cos) = MathF.SinCos(p.Lean * Maths.Radians);
        // Along the petal, and across it; outer ones curl up at their ends.
        var along = (x * sin + y * cos) / p.Length;
        var across = x * cos - y * sin + MathF.Sign(p.Lean) * 0.10f * along * along * MathF.Abs(sin);
        if (along is <= 0 or >= 1) return default;
        var half = p.Width * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(along, 0.78f)), 0.75f);
        var inside = half - MathF.Abs(across);
        if (inside < 0) return default;
        var wash = Grain.Clouds(3 * x + 5 * column, 3 * y + p.Lean, 73, 3);
        var c = Geo.Mix(white, pink, Maths.SmoothStep(0.25f, 1.05f, along + 0.5f * (wash - 0.5f)));
        c = Geo.Mix(c, rose, 0.7f * Maths.SmoothStep(0.82f, 1, along));
        // Fine lines run from foot to tip.
        var line = across / MathF.Max(half, 0.01f) * 4.5f;
        c = Geo.Mix(c, rose, 0.25f * Maths.SmoothStep(0.16f, 0.04f, MathF.Abs(line - MathF.Round(line))) * Maths.SmoothStep(0.1f, 0.5f, along));
        return Geo.Mix(c, rose * 0.55f, 0.75f * Maths.SmoothStep(0.020f, 0.004f, inside)).WithAlpha(1);
    }

    /// <summary>A cone on its tip, with seeds in its flat top.</summary>
    static Color SeedPod(float x, float y)
    {
        if (y is < 0 or > 0.33f) return default;
        var rim = MathF.Abs(x) / 0.24f;
        var half = 0.06f + 0.18f * MathF.Pow(MathF.Min(y / 0.25f, 1), 0.7f);
        var lid = y > 0.25f;
        var inside = lid ? 0.075f * MathF.Sqrt(MathF.Max(1 - rim * rim, 0)) - (y - 0.25f) : half - MathF.Abs(x);
        if (inside < 0) return default;
        var c = lid ? Geo.Mix(pod, heart, 0.6f) : Geo.Mix(pod, stem, 0.5f + 1.6f * x);
        var seed = x / 0.075f;
        if (lid && MathF.Abs(seed - MathF.Round(seed)) < 0.24f && y is > 0.268f and < 0.298f) c = ink;
        return Geo.Mix(c, ink, 0.6f * Maths.SmoothStep(0.018f, 0.004f, inside)).WithAlpha(1);
    }
}
