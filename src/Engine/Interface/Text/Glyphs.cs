using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>
/// A font at one height in whole pixels. Chinese characters stand on whole pixels, so that each looks the same
/// wherever it stands; letters and digits between them keep their finer spacing.
/// </summary>
sealed class Glyphs
{
    readonly Glyph[]?[] pages = new Glyph[0x1100][];
    readonly Dictionary<SKTypeface, SKFont> borrowed = [];
    readonly int size;

    public Glyphs(Font font, int size, bool bold)
    {
        this.size = size;
        Main = Make(bold && font.BoldFace is { } b ? b : font.Face, thicken: bold && font.BoldFace is null);
        var metrics = Main.Metrics;
        Thickening = bold || font.Face.FontWeight > 400 ? 0 : MathF.Max(0.16f, 0.012f * size);
        LineHeight = (int)MathF.Ceiling(metrics.Descent - metrics.Ascent);

        // The square of a Chinese character stands in the middle of the line, whatever the font says about its ascent.
        Main.MeasureText("国", out var square);
        if (square.Height <= 0) square = new SKRect(0, -0.88f * size, size, 0.12f * size);
        Baseline = (int)MathF.Round((LineHeight - square.Top - square.Bottom) / 2);
    }

    public SKFont Main { get; }

    /// <summary>In pixels; the baseline counts from the top of the line.</summary>
    public int LineHeight { get; }
    public int Baseline { get; }

    /// <summary>Pixels by which strokes are made wider: regular faces are too light for small Chinese characters on paper.</summary>
    public float Thickening { get; }

    public Glyph this[int character]
    {
        get
        {
            var page = pages[character >> 8] ??= new Glyph[256];
            ref var glyph = ref page[character & 255];
            if (glyph.Face is null) glyph = Find(character);
            return glyph;
        }
    }

    /// <summary>Where the pen stands after a character that began at a place.</summary>
    public static float Step(float pen, in Glyph glyph) => glyph.Square ? MathF.Ceiling(pen - 0.01f) + glyph.Advance : pen + glyph.Advance;

    Glyph Find(int character)
    {
        var face = Main;
        // Joiners, variation marks and skin colours have no picture of their own.
        if (character is 0x200D or >= 0xFE00 and <= 0xFE0F or >= 0x1F3FB and <= 0x1F3FF or < 32) return new Glyph(Main, 0, 0, false);
        if (!Main.ContainsGlyph(character))
        {
            var other = Font.Default.Letters.ContainsGlyph(character) ? Font.Default.Face : FontFiles.Borrow(character);
            if (other is not null && !borrowed.TryGetValue(other, out face!)) borrowed[other] = face = Make(other, thicken: false);
        }
        var id = face.GetGlyph(character);
        Span<float> advance = stackalloc float[1];
        face.GetGlyphWidths([id], advance, default);
        var square = LineBreaks.IsSquare(character);
        return new Glyph(face, id, square ? MathF.Round(advance[0]) : advance[0], square);
    }

    SKFont Make(SKTypeface face, bool thicken) => new(face, size)
    {
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.Slight,
        Subpixel = true,
        Embolden = thicken,
    };
}
