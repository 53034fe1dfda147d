namespace Reedhaven.Workshop;

/// <summary>A small gouache: flat shapes with unsteady edges over a wash, in the order in which they are laid down. Places run from 0 to 1, across and up.</summary>
sealed class Painting(int width, int height, int seed)
{
    readonly Canvas canvas = new(width, height);

    /// <summary>Turns what is as long in both directions into places.</summary>
    readonly Vector2 round = new((float)height / width, 1);

    /// <summary>Bands of colour from the bottom up, each with the height of its middle, running into each other.</summary>
    public void Wash(params (float At, string Colour)[] bands)
    {
        var colours = Array.ConvertAll(bands, b => Geo.Hex(b.Colour));
        canvas.Paint(0, (u, v) =>
        {
            v += 0.05f * (Grain.Clouds(u * 4, v * 9, seed, 3) - 0.5f);
            var i = 0;
            while (i < bands.Length - 2 && v > bands[i + 1].At) i++;
            var t = Maths.Clamp01((v - bands[i].At) / (bands[i + 1].At - bands[i].At));
            return Vector4.Lerp(colours[i], colours[i + 1], t) * Tooth(u, v) with { W = 1 };
        });
    }

    /// <summary>Goes over the whole picture, given what is there.</summary>
    public void Glaze(Func<float, float, Vector4, Vector4> colour) => canvas.Paint(0, (u, v) => colour(u, v, this[u, v]));

    public Vector4 this[float u, float v] => canvas[Pixel(u, width), Pixel(v, height)];

    /// <summary>Paper and brush are never even.</summary>
    Vector4 Tooth(float u, float v) => new(0.9f + 0.2f * Grain.Clouds(u * 7, v * 7, seed + 3, 4));

    /// <summary>Lays a shape over what is there.</summary>
    public void Fill(string colour, params Vector2[] corners) => Fill(colour, 1, corners);

    public void Fill(string colour, float strength, Vector2[] corners)
    {
        Vector2 low = corners[0], high = corners[0];
        foreach (var c in corners) (low, high) = (Vector2.Min(low, c), Vector2.Max(high, c));
        var paint = Geo.Hex(colour);
        int x0 = Pixel(low.X - 0.01f, width), x1 = Pixel(high.X + 0.01f, width), y0 = Pixel(low.Y - 0.01f, height), y1 = Pixel(high.Y + 0.01f, height);
        for (var y = y0; y <= y1; y++)
            for (var x = x0; x <= x1; x++)
            {
                const int fine = 4;
                var hits = 0;
                for (var s = 0; s < fine * fine; s++)
                {
                    var p = new Vector2(x + (s % fine + 0.5f) / fine, y + (s / fine + 0.5f) / fine) / new Vector2(width, height);
                    var q = 24 * p / round;
                    p += 0.006f * round * new Vector2(Noise.Value2(q.X, q.Y, seed + 1) - 0.5f, Noise.Value2(q.X, q.Y, seed + 2) - 0.5f);
                    if (Inside(p, corners)) hits++;
                }
                if (hits == 0) continue;
                ref var under = ref canvas[x, y];
                var dry = Tooth((float)x / width, (float)y / height);
                under = Vector4.Lerp(under, paint * dry, strength * hits / (fine * fine)) with { W = 1 };
            }
    }

    static int Pixel(float at, int size) => Math.Clamp((int)(at * size), 0, size - 1);

    static bool Inside(Vector2 p, Vector2[] corners)
    {
        var inside = false;
        for (int i = 0, j = corners.Length - 1; i < corners.Length; j = i++)
        {
            Vector2 a = corners[i], b = corners[j];
            if (a.Y > p.Y != b.Y > p.Y && p.X < a.X + (p.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X)) inside = !inside;
        }
        return inside;
    }

    public void Box(string colour, float x0, float y0, float x1, float y1) => Fill(colour, new(x0, y0), new(x1, y0), new(x1, y1), new(x0, y1));

    /// <summary>A line that may grow thinner towards its end.</summary>
    public void Line(string colour, Vector2 from, Vector2 to, float wide, float wideAtEnd)
    {
        var way = (to - from) / round;
        var side = Vector2.Normalize(new Vector2(-way.Y, way.X)) * round / 2;
        Fill(colour, from + side * wide, to + side * wideAtEnd, to - side * wideAtEnd, from - side * wide);
    }

    public void Disc(string colour, Vector2 centre, float radius, float strength = 1) =>
        Fill(colour, strength, [.. Enumerable.Range(0, 40).Select(i => centre + radius * round * new Vector2(MathF.Cos(i * MathF.Tau / 40), MathF.Sin(i * MathF.Tau / 40)))]);

    /// <summary>Hills across the whole picture, between two heights.</summary>
    public void Hills(string colour, float low, float high, float often, int which)
    {
        var line = new List<Vector2> { new(1.1f, -0.1f), new(-0.1f, -0.1f) };
        for (var x = -0.1f; x <= 1.1f; x += 0.01f) line.Add(new Vector2(x, Maths.Lerp(low, high, Grain.Clouds(x * often, 0.5f, seed + which, 4))));
        Fill(colour, [.. line]);
    }

    public Texture Develop(string name) => canvas.Develop(name);
}
