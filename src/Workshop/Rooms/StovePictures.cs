/*
 * Paints the two pictures of the kitchen range, each into a Painting of its own when its method is
 * called; the functions returned then look up the finished points. Later shapes cover earlier
 * ones, so the order of the calls decides what lies in front. Frieze lays the waves first and has
 * Lotus, Carp and Peony draw over them. Places are fractions of the picture, and since the frieze
 * is far wider than high, round or leaning shapes need their sideways lengths corrected.
 */
namespace Reedhaven.Workshop;

/// <summary>What a village painter leaves on a kitchen range, and the god who watches over it.</summary>
static class StovePictures
{
    /// <summary>Two carps leap towards a lotus over the waves.</summary>
    public static Func<float, float, Vector4> Frieze()
    {
        var p = new Painting(432, 112, 23);
        p.Wash((0, "#efe6cf"), (1, "#f3ecd9"));
        for (var row = 0; row < 3; row++)
            for (var i = -1; i < 22; i++)
            {
                // Rows go from y = 0.16 down to 0, the middle one shifted by half a wave. Each
                // lower row covers the feet of the one above, which leaves overlapping arcs.
                // Starting at -1 and ending at 21 carries the rows past both sides.
                var at = new Vector2((i + 0.5f * (row & 1)) / 20f, 0.16f - 0.08f * row);
                p.Disc("#2f5d86", at, 0.125f);
                p.Disc("#dfe6e2", at, 0.095f);
                p.Disc("#4f83a6", at, 0.065f);
                p.Disc("#dfe6e2", at, 0.03f);
            }
        Lotus(p, 0.5f, 0.2f);
        Carp(p, 0.27f, 1);
        Carp(p, 0.73f, -1);
        foreach (var x in (ReadOnlySpan<float>)[0.085f, 0.915f]) Peony(p, x);

        var frame = Geo.Hex("#2f5d86");
        // 3.86 is 432 / 112, which makes the frame as wide at the sides as at top and bottom.
        return (u, v) => MathF.Min(MathF.Min(u, 1 - u) * 3.86f, MathF.Min(v, 1 - v)) < 0.045f ? frame : p[u, v];
    }

    static void Lotus(Painting p, float x, float y)
    {
        // Turns a length in heights of the frieze into one in widths. Without it the petals would
        // spread almost four times too far.
        const float k = 112 / 432f;
        p.Fill("#3f7a52", new(x - 0.1f, y + 0.1f), new(x - 0.05f, y), new(x + 0.05f, y), new(x + 0.1f, y + 0.1f), new(x + 0.04f, y + 0.06f), new(x - 0.04f, y + 0.06f));
        // The outer petals come first and the upright one last, so that it stands in front.
        foreach (var (lean, colour) in (ReadOnlySpan<(float, string)>)[(-1.15f, "#d86a72"), (1.15f, "#d86a72"), (-0.62f, "#e58d90"), (0.62f, "#e58d90"), (0, "#f2b9b4")])
        {
            var (sin, cos) = MathF.SinCos(lean);
            // side is at right angles to the petal's axis. For the upright petal sin is 0 and cos
            // is 1: with y = 0.2 the tip is at 0.92, the foot at 0.28, and side points straight
            // across.
            Vector2 tip = new(x + 0.62f * sin * k, y + 0.1f + 0.62f * cos), side = new(0.13f * cos * k, -0.13f * sin), foot = new(x, y + 0.08f), belly = Vector2.Lerp(foot, tip, 0.5f);
            p.Fill(colour, foot, belly + side, tip, belly - side);
            p.Line("#b8404e", foot, tip, 0.014f, 0.006f);
        }
    }

    /// <summary>
    /// way is 1 for a carp that faces right and -1 for its mirror image. Only the offsets from x
    /// are mirrored; heights are places in the frieze itself.
    /// </summary>
    static void Carp(Painting p, float x, int way)
    {
        // Upper and lower outline from the tail to the mouth, bent like a leap
        (float X, float Up, float Down)[] body = [(-0.085f, 0.42f, 0.38f), (-0.05f, 0.56f, 0.4f), (-0.01f, 0.74f, 0.44f), (0.035f, 0.82f, 0.5f), (0.07f, 0.78f, 0.56f), (0.095f, 0.69f, 0.64f)];
        Vector2 At(float dx, float y) => new(x + way * dx, y);
        // Tail and fins go first, so that the body hides their roots.
        p.Fill("#e08a3c", At(-0.075f, 0.42f), At(-0.135f, 0.62f), At(-0.112f, 0.42f), At(-0.14f, 0.24f));
        p.Fill("#e08a3c", At(-0.02f, 0.68f), At(-0.015f, 0.9f), At(0.04f, 0.8f));
        p.Fill("#e08a3c", At(0.02f, 0.5f), At(-0.015f, 0.3f), At(0.05f, 0.52f));
        // Runs along the back from tail to mouth and returns along the belly. Without the reversal
        // the outline would cross itself.
        p.Fill("#c8412c", [.. body.Select(b => At(b.X, b.Up)), .. body.Reverse().Select(b => At(b.X, b.Down))]);
        // The pale belly covers the lowest 30 percent of the body and stops before the mouth.
        p.Fill("#efc27a", 0.85f, [.. body.Take(5).Select(b => At(b.X, Maths.Lerp(b.Down, b.Up, 0.3f))), .. body.Take(5).Reverse().Select(b => At(b.X, b.Down))]);
        for (var i = 0; i < 12; i++)
        {
            // Three groups of four scales, at the second to fourth points of the outline. For i =
            // 5 that is body[2], with an offset of -0.01 + 0.011 - 0.008 = -0.007 and a height of
            // 0.629 + 0.02 = 0.649.
            var b = body[1 + i / 4];
            p.Disc("#8e2418", At(b.X + 0.011f * (i % 4) - 0.008f, Maths.Lerp(b.Down, b.Up, 0.5f + 0.13f * (i & 1)) + 0.02f * (i % 4)), 0.022f);
        }
        p.Line("#8e2418", At(0.052f, 0.55f), At(0.047f, 0.78f), 0.02f, 0.02f);
        p.Disc("#fbf3dc", At(0.072f, 0.71f), 0.045f);
        p.Disc("#1e1a18", At(0.073f, 0.71f), 0.026f);
    }

    static void Peony(Painting p, float x)
    {
        const float k = 112 / 432f;
        p.Fill("#3f7a52", new(x - 0.055f, 0.36f), new(x, 0.5f), new(x + 0.055f, 0.36f), new(x, 0.42f));
        for (var i = 0; i < 7; i++)
        {
            // The first petal stands at the top, at 0.62 + 0.15 = 0.77. As seven is odd, the last
            // petal has the same colour as the first beside it.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
            p.Disc(i % 2 == 0 ? "#c93f4a" : "#dd6a66", new Vector2(x + 0.15f * sin * k, 0.62f + 0.15f * cos), 0.11f);
        }
        // Painted after the petals to close the gap in their middle.
        p.Disc("#f0b7a4", new Vector2(x, 0.62f), 0.1f);
        p.Disc("#e0a63a", new Vector2(x, 0.62f), 0.05f);
    }

    /// <summary>A print that is renewed each year: the god in his robe, between his two lamps.</summary>
    public static Func<float, float, Vector4> God()
    {
        var p = new Painting(96, 136, 29);
        p.Wash((0, "#d9492c"), (1, "#c93a24"));
        p.Box("#e9b54a", 0.04f, 0.03f, 0.96f, 0.97f);
        // Leaves a gold rim of about 4 pixels all round: 0.045 of 96 and 0.03 of 136.
        p.Box("#c4351f", 0.085f, 0.06f, 0.915f, 0.94f);
        p.Disc("#e9b54a", new Vector2(0.5f, 0.66f), 0.2f);
        p.Disc("#f3d98c", new Vector2(0.5f, 0.66f), 0.165f);
        // Robe, sleeves and the tablet before his breast
        p.Fill("#2f5f7c", new(0.16f, 0.1f), new(0.84f, 0.1f), new(0.78f, 0.36f), new(0.63f, 0.53f), new(0.37f, 0.53f), new(0.22f, 0.36f));
        p.Fill("#e3c46a", new(0.3f, 0.28f), new(0.7f, 0.28f), new(0.62f, 0.4f), new(0.38f, 0.4f));
        p.Box("#3f8a5c", 0.42f, 0.1f, 0.58f, 0.28f);
        p.Box("#f5ead0", 0.47f, 0.3f, 0.53f, 0.5f);
        // Face, beard, and the hat with its two wings
        p.Disc("#f0c9a0", new Vector2(0.5f, 0.64f), 0.088f);
        // The beard must follow the face, as it covers the chin.
        p.Fill("#1e1a1a", new(0.42f, 0.61f), new(0.58f, 0.61f), new(0.54f, 0.5f), new(0.5f, 0.44f), new(0.46f, 0.5f));
        p.Box("#1e1a1a", 0.36f, 0.7f, 0.64f, 0.77f);
        // Starts at 0.76, below the top of the brim at 0.77, so no gap shows between them.
        p.Box("#1e1a1a", 0.42f, 0.76f, 0.58f, 0.83f);
        p.Box("#1e1a1a", 0.18f, 0.715f, 0.82f, 0.74f);
        foreach (var eye in (ReadOnlySpan<float>)[0.455f, 0.545f]) p.Disc("#1e1a1a", new Vector2(eye, 0.655f), 0.011f);
        foreach (var lamp in (ReadOnlySpan<float>)[0.17f, 0.83f]) p.Disc("#f6e3a0", new Vector2(lamp, 0.5f), 0.045f);
        return (u, v) => p[u, v];
    }
}
