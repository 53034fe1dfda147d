namespace Reedhaven.Workshop;

/// <summary>
/// The one texture of all small things: kit pieces, goods, the red lantern. Each <see cref="Area"/> is painted here;
/// the uncoloured ones are brought to one mean brightness, so that vertex colours come out true.
/// </summary>
static class KitAtlas
{
    const int Size = 1024;

    // Paint runs on around each area, so that smaller levels do not bleed.
    const int Gutter = 6;

    /// <summary>Paints a point given in metres from the area's corner and as 0 to 1 across the area.</summary>
    delegate float Pattern(float x, float y, float u, float v);

    delegate Vector4 Picture(float u, float v);

    [Piece("Textures/Kit", Keep = true)]
    static Texture Paint()
    {
        var canvas = new Canvas(Size, Size);
        canvas.Clear(Grey(Skin.PatternMean));

        Fill(canvas, Area.Wood, Wood);
        Fill(canvas, Area.OldWood, OldWood);
        Fill(canvas, Area.Stone, Stone);
        Fill(canvas, Area.Glaze, Glaze);
        Fill(canvas, Area.Cloth, Cloth);
        Fill(canvas, Area.Weave, Weave);
        Fill(canvas, Area.Mat, Mat);
        Fill(canvas, Area.Tiles, Tiles);
        Fill(canvas, Area.Plaster, (x, y, _, _) => 0.8f + 0.25f * Grain.Clouds(x * 3, y * 3, 41) + 0.12f * Grain.Clouds(x * 40, y * 40, 42, 2));
        Fill(canvas, Area.Iron, (x, y, _, _) => 0.6f + 0.6f * Grain.Clouds(x * 14, y * 14, 43) + 0.25f * Noise.Value2(x * 160, y * 160, 44));
        Fill(canvas, Area.Rope, (_, _, u, v) => 0.35f + 0.75f * Grain.Round(u * 8 + v * 3) + 0.2f * Noise.Value2(u * 90, v * 30, 45));
        Fill(canvas, Area.Scales, Scales);
        Fill(canvas, Area.Straw, (_, _, u, v) => 0.45f + 0.8f * Grain.Clouds(u * 38, v * 5, 46, 3) - 0.25f * Step(Noise.Value2(u * 60, v * 7, 47), 0.78f));

        Fill(canvas, Area.Silk, Silk);
        Fill(canvas, Area.LanternWood, (u, v) => Geo.Hex("#5a2a1c") * (0.75f + 0.5f * Grain.Clouds(u * 4, v * 30, 51, 3)));
        Fill(canvas, Area.Writing, Writing());
        Fill(canvas, Area.Gold, (u, v) => Geo.Hex("#c99a3c") * (0.85f + 0.3f * Grain.Clouds(u * 12, v * 12, 52, 2)));
        return canvas.Develop("Kit");
    }

    // The words that stand on small things, four to a row: black on red paper, gold on lacquer.
    const string Words = "酒福泽国客似云来紫气东和生财";
    const int Rows = 4;

    /// <summary>Where a character stands in the atlas.</summary>
    public static Sculpture.Patch CellOf(char character)
    {
        var i = Words.IndexOf(character);
        if (i < 0) throw new ArgumentException($"The kit atlas has no character \"{character}\"");
        var size = Area.Writing.Size / new Vector2(4, Rows);
        return new(Area.Writing.Min + size * new Vector2(i % 4 + 0.04f, i / 4 + 0.04f), size * 0.92f);
    }

    static Picture Writing()
    {
        var characters = Words.Select(c => new Hand.Character(c.ToString())).ToArray();
        return (u, v) =>
        {
            int i = Math.Clamp((int)(u * 4), 0, 3), j = Math.Clamp((int)(v * Rows), 0, Rows - 1), at = Math.Min(i + 4 * j, Words.Length - 1);
            var paper = at < 2;
            // Words on paper leave room for its cut corners.
            var fill = paper ? 0.56f : 0.82f;
            var ink = characters[at].Ink((u * 4 - i - 0.5f) / fill + 0.5f, (v * Rows - j - 0.5f) / fill + 0.5f, 0.14f, 0, at);
            return Vector4.Lerp(Geo.Hex(paper ? "#b8321f" : "#2a1d18") * (0.9f + 0.2f * Grain.Clouds(u * 20, v * 20, 53, 2)), Geo.Hex(paper ? "#1f1814" : "#dcae48"), ink);
        };
    }

    static float Wood(float x, float y, float u, float v)
    {
        // Long rings bent by a few knots, fine pores along them.
        var bend = 0.05f * Grain.Clouds(x * 1.6f, y * 5, 11, 3);
        var ring = Grain.Clouds(x * 0.9f, (y + bend) * 46, 12, 3);
        var pores = Noise.Value2(x * 9, y * 330, 13);
        var knot = Grain.Cells(x * 1.3f, y * 3.1f, 14);
        var dark = knot.Z > 0.8f ? 0.5f * MathF.Exp(-knot.X * knot.X * 60) : 0;
        return 0.62f + 0.62f * ring + 0.16f * pores - dark;
    }

    static float OldWood(float x, float y, float u, float v)
    {
        var bend = 0.04f * Grain.Clouds(x * 2, y * 6, 15, 3);
        var ring = Grain.Clouds(x * 1.1f, (y + bend) * 60, 16, 3);
        var crack = Step(Noise.Value2(x * 2.2f, (y + bend) * 95, 17), 0.86f);
        return 0.5f + 0.85f * ring + 0.2f * Grain.Clouds(x * 5, y * 5, 18, 2) - 0.45f * crack;
    }

    static float Stone(float x, float y, float u, float v)
    {
        var cloud = Grain.Clouds(x * 5, y * 5, 21);
        var speck = Noise.Value2(x * 210, y * 210, 22);
        var chip = Grain.Cells(x * 22, y * 22, 23);
        return 0.66f + 0.5f * cloud + 0.22f * speck - 0.28f * Step(0.16f, chip.X) * Step(chip.Z, 0.6f);
    }

    static float Glaze(float x, float y, float u, float v)
    {
        // The glaze gathers in drips below the shoulder and thins out towards the foot.
        var drip = 0.55f + 0.25f * Grain.Clouds(u * 9, 0.5f, 24, 2);
        return 0.8f + 0.3f * Grain.Clouds(u * 5, v * 5, 25, 3) - 0.16f * Maths.SmoothStep(drip - 0.1f, drip + 0.04f, v);
    }

    static float Cloth(float x, float y, float u, float v)
    {
        var thread = 0.5f * Grain.Round(x * 110) + 0.5f * Grain.Round(y * 110);
        return 0.72f + 0.16f * thread + 0.4f * Grain.Clouds(x * 4, y * 4, 26, 3);
    }

    static float Weave(float x, float y, float u, float v)
    {
        // Flat canes pass over and under upright staves.
        float i = u * 14, j = v * 18;
        var over = (Maths.Floor(i) + Maths.Floor(j) & 1) == 0;
        var cane = Grain.Round(j);
        var hump = Grain.Round(i);
        var light = over ? 0.45f + 0.55f * hump : 0.38f + 0.2f * (1 - hump);
        return light * (0.35f + 0.65f * cane) * (0.9f + 0.25f * Noise.Value2(i * 2, Maths.Floor(j) * 7, 27));
    }

    static float Mat(float x, float y, float u, float v)
    {
        // Twill of split bamboo: each strand steps one on from row to row.
        float i = u * 24, j = v * 24;
        var step = Maths.Mod(Maths.Floor(i) + Maths.Floor(j), 4);
        var strand = step < 2 ? Grain.Round(j) : Grain.Round(i);
        return (step < 2 ? 0.95f : 0.72f) * (0.4f + 0.6f * strand) * (0.85f + 0.3f * Noise.Hash(step < 2 ? Maths.Floor(j) : Maths.Floor(i) + 99, 3, 28));
    }

    static float Tiles(float x, float y, float u, float v)
    {
        // Cover tiles stand proud of the pans between them; every lap throws a line of shade.
        float i = u * 10, lap = v * 12;
        var cover = Grain.Round(i);
        var edge = lap - MathF.Floor(lap);
        var each = Noise.Hash(Maths.Floor(i * 2), Maths.Floor(lap), 29);
        return (0.32f + 0.78f * cover) * (0.72f + 0.28f * MathF.Min(edge * 5, 1)) * (0.82f + 0.36f * each) + 0.2f * Grain.Clouds(u * 6, v * 6, 30, 3) - 0.1f;
    }

    static float Scales(float x, float y, float u, float v)
    {
        var row = Maths.Floor(v * 14);
        var (i, j) = (u * 18 + (row & 1) * 0.5f, v * 14 - row);
        return 0.55f + 0.55f * Grain.Round(i) * (1 - j * 0.7f);
    }

    static Vector4 Silk(float u, float v)
    {
        var weave = 0.93f + 0.07f * Noise.Value2(u * 150, v * 150, 48);
        // The candle inside shows through the middle of the belly.
        var glow = MathF.Exp(-MathF.Pow((v - 0.45f) * 2.4f, 2));
        return Vector4.Lerp(Geo.Hex("#a11f16"), Geo.Hex("#dc3f22"), glow) * weave * (0.9f + 0.2f * Grain.Clouds(u * 5, v * 8, 49, 2));
    }

    static Vector4 Grey(float v) => new(v, v, v, 1);
    static float Step(float v, float edge) => Maths.SmoothStep(edge - 0.04f, edge + 0.04f, v);

    static void Fill(Canvas canvas, Area area, Picture paint) =>
        Each(area, (x, y, u, v) => canvas[x, y] = paint(u, v).WithAlpha(1));

    static void Fill(Canvas canvas, Area area, Pattern paint)
    {
        var metres = new Vector2(area.Metres, area.Metres * area.Size.Y / area.Size.X);
        Each(area, (x, y, u, v) => canvas[x, y] = Grey(paint(u * metres.X, v * metres.Y, u, v)));
        // One mean brightness for all, measured where the pattern is used.
        double sum = 0;
        var count = 0;
        for (var y = (int)(area.V0 * Size); y < area.V1 * Size; y++)
            for (var x = (int)(area.U0 * Size); x < area.U1 * Size; x++, count++)
                sum += canvas[x, y].X;
        var k = Skin.PatternMean * count / (float)sum;
        Each(area, (x, y, _, _) => canvas[x, y] = Grey(canvas[x, y].X * k));
    }

    static void Each(Area area, Action<int, int, float, float> paint)
    {
        int x0 = Math.Max(0, (int)(area.U0 * Size) - Gutter), x1 = Math.Min(Size, (int)(area.U1 * Size) + Gutter + 1);
        int y0 = Math.Max(0, (int)(area.V0 * Size) - Gutter), y1 = Math.Min(Size, (int)(area.V1 * Size) + Gutter + 1);
        Parallel.For(y0, y1, y =>
        {
            for (var x = x0; x < x1; x++)
            {
                var at = (new Vector2(x + 0.5f, y + 0.5f) / Size - area.Min) / area.Size;
                paint(x, y, at.X, at.Y);
            }
        });
    }
}
