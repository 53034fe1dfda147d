namespace Reedhaven.Workshop;

/// <summary>
/// Eight window lattices that join on all sides. They are pale, since the game tints them as wood or stone;
/// between the bars is nothing.
/// </summary>
static class Lattices
{
    const int Size = 256;

    // Half the width of a bar.
    const float Bar = 0.032f;

    [Piece("Lettering/Lattice", Keep = true)]
    static Texture Paint()
    {
        Func<float, float, float>[] patterns = [Squares, Diamonds, Ice, Steps, Lanterns, Hooks, Hexagons, Coins];
        var canvas = new Canvas(Size, Size, patterns.Length);
        for (var i = 0; i < patterns.Length; i++)
        {
            var distance = patterns[i];
            canvas.Paint(i, (u, v) =>
            {
                // Distance to the middle of the nearest bar, in shares of the tile
                var d = distance(u, v);
                const float e = 0.01f;
                var lit = distance(u + e, v - e) - distance(u - e, v + e);
                var light = 0.62f + 0.22f * (1 - d / Bar) + 5 * lit + 0.12f * (Noise.Value2(u * 30, v * 30, 71) - 0.5f);
                var c = Maths.Clamp(light, 0.25f, 1);
                return new Vector4(c, c, c, 1 - Maths.SmoothStep(Bar - 0.006f, Bar + 0.006f, d));
            });
        }
        return canvas.Develop("Lattice", TextureWrap.Repeat, array: true);
    }

    static float Squares(float u, float v) => MathF.Min(Wave(u * 4) / 4, Wave(v * 4) / 4);

    static float Diamonds(float u, float v) => MathF.Min(Wave((u + v) * 3), Wave((u - v) * 3)) / 3 * 0.7071f;

    /// <summary>Cracked ice: borders between scattered points, which repeat from tile to tile.</summary>
    static float Ice(float u, float v)
    {
        const int n = 4;
        var at = new Vector2(u * n, v * n);
        int x = Maths.Floor(at.X), y = Maths.Floor(at.Y);
        Vector2 own = default;
        var nearest = 99f;
        for (var j = y - 1; j <= y + 1; j++)
            for (var i = x - 1; i <= x + 1; i++)
                if (Vector2.DistanceSquared(Point(i, j), at) is var d && d < nearest) (nearest, own) = (d, Point(i, j));
        // Straight bars half way to every neighbour
        var border = 99f;
        for (var j = y - 2; j <= y + 2; j++)
            for (var i = x - 2; i <= x + 2; i++)
            {
                var other = Point(i, j);
                if (other != own) border = MathF.Min(border, Vector2.Dot((own + other) / 2 - at, Maths.Normalise(other - own)));
            }
        return border / n;

        static Vector2 Point(int i, int j)
        {
            int ti = Maths.Mod(i, n), tj = Maths.Mod(j, n);
            return new(i + 0.15f + 0.7f * Noise.Hash(ti, tj, 31), j + 0.15f + 0.7f * Noise.Hash(ti, tj, 32));
        }
    }

    /// <summary>Nested frames held by short bars.</summary>
    static float Steps(float u, float v)
    {
        float x = MathF.Abs(Repeat(u) - 0.5f), y = MathF.Abs(Repeat(v) - 0.5f);
        var d = MathF.Min(Frame(x, y, 0.5f, 0.5f), MathF.Min(Frame(x, y, 0.34f, 0.34f), Frame(x, y, 0.15f, 0.15f)));
        if (x > 0.34f || y > 0.34f) d = MathF.Min(d, MathF.Min(MathF.Abs(x - 0.17f), MathF.Abs(y - 0.17f)));
        else if (x > 0.15f || y > 0.15f) d = MathF.Min(d, MathF.Min(x, y));
        return d;
    }

    /// <summary>Upright frames like lanterns, hung from their neighbours.</summary>
    static float Lanterns(float u, float v)
    {
        float x = MathF.Abs(Repeat(u * 2) - 0.5f) / 2, y = MathF.Abs(Repeat(v) - 0.5f);
        var d = Frame(x, y, 0.15f, 0.28f);
        if (y > 0.28f) d = MathF.Min(d, x);
        if (x > 0.15f) d = MathF.Min(d, MathF.Abs(y - 0.14f));
        return d;
    }

    /// <summary>Crosses whose hooks run on into the next ones: ten thousand years of luck without end.</summary>
    static float Hooks(float u, float v)
    {
        const float n = 6;
        var at = new Vector2(u, v) * n;
        var best = 99f;
        for (var turn = 0; turn < 4; turn++)
        {
            // One arm out of the middle, around two corners and into its neighbour; the others are quarter turns of it.
            Vector2 a = Turned(0, 0, turn), b = Turned(0, 2, turn), c = Turned(2, 2, turn), d = Turned(2, 4, turn);
            for (var j = -1; j <= 1; j++)
                for (var i = -1; i <= 1; i++)
                {
                    var p = at - new Vector2(3 + i * n, 3 + j * n);
                    best = MathF.Min(best, MathF.Min(Away(p, a, b), MathF.Min(Away(p, b, c), Away(p, c, d))));
                }
        }
        return best / n;

        static Vector2 Turned(float x, float y, int turn) => turn switch { 0 => new(x, y), 1 => new(y, -x), 2 => new(-x, -y), _ => new(-y, x) };

        // Bars end square, so the distance is the larger of both axes.
        static float Away(Vector2 p, Vector2 a, Vector2 b)
        {
            var off = p - Vector2.Clamp(p, Vector2.Min(a, b), Vector2.Max(a, b));
            return MathF.Max(MathF.Abs(off.X), MathF.Abs(off.Y));
        }
    }

    /// <summary>Tortoise shell.</summary>
    static float Hexagons(float u, float v)
    {
        // Two offset grids of points; the border lies half way between the two nearest.
        var p = new Vector2(u * 2, v * 4 * 0.8660254f);
        float first = 9, second = 9;
        for (var j = -1; j <= 5; j++)
            for (var i = -1; i <= 3; i++)
            {
                var c = new Vector2(i + (Maths.Mod(j, 2) == 1 ? 0.5f : 0), j * 0.8660254f);
                var d = Vector2.Distance(c, p);
                if (d < first) (second, first) = (first, d);
                else if (d < second) second = d;
            }
        return (second - first) / 4;
    }

    /// <summary>Circles that overlap like old coins on a string.</summary>
    static float Coins(float u, float v)
    {
        float best = 9;
        for (var k = 0; k < 2; k++)
        {
            float x = Repeat(u * 2 + k * 0.5f) - 0.5f, y = Repeat(v * 2 + k * 0.5f) - 0.5f;
            best = MathF.Min(best, MathF.Abs(MathF.Sqrt(x * x + y * y) - 0.5f));
        }
        return best / 2;
    }

    static float Frame(float x, float y, float halfWidth, float halfHeight)
    {
        float dx = x - halfWidth, dy = y - halfHeight;
        return dx > 0 || dy > 0 ? MathF.Max(dx, dy) : -MathF.Max(dx, dy);
    }

    static float Repeat(float v) => v - MathF.Floor(v);

    /// <summary>Distance to the nearest whole number.</summary>
    static float Wave(float v) => MathF.Abs(v - MathF.Round(v));
}
