using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>
/// A sheet of paper to draw on, in pixels from the top left. Colours come out as they are given: "#A43A2B" is
/// #A43A2B in the file.
/// </summary>
public sealed class Sheet : IDisposable
{
    readonly SKBitmap bitmap;
    readonly SKCanvas skia;
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly Canvas canvas;

    public Sheet(int width, int height, Color paper)
    {
        bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        skia = new SKCanvas(bitmap);
        skia.Clear(Canvas.Skia(paper));
        canvas = new Canvas { Target = skia };
    }

    public void Box(float x, float y, float width, float height, Color colour)
    {
        paint.Color = Canvas.Skia(colour);
        skia.DrawRect(x, y, width, height, paint);
    }

    /// <summary>Draws a picture, side by side as often as asked; textures that filter by points keep hard edges.</summary>
    public void Picture(Texture picture, float x, float y, float width, float height, float timesAcross = 1)
    {
        using var source = Images.ToBitmap(picture);
        using var image = SKImage.FromBitmap(source);
        var sampling = picture.Filter == TextureFilter.Point
            ? new SKSamplingOptions(SKFilterMode.Nearest)
            : new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        var place = SKMatrix.CreateTranslation(x, y).PreConcat(SKMatrix.CreateScale(width / timesAcross / picture.Width, height / picture.Height));
        using var shader = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Clamp, sampling, place);
        paint.Color = SKColors.White;
        paint.Shader = shader;
        skia.DrawRect(x, y, width, height, paint);
        paint.Shader = null;
    }

    /// <summary>How wide a line will be.</summary>
    public static float Measure(string text, int size)
    {
        var glyphs = Font.Default.At(size, bold: false);
        float pen = 0;
        foreach (var rune in text.EnumerateRunes()) pen = Glyphs.Step(pen, glyphs[rune.Value]);
        return pen;
    }

    /// <summary>Writes one line on a baseline and stops before the first character that would pass the width.</summary>
    public void Text(string text, float x, float baseline, float width, int size, Color ink)
    {
        var glyphs = Font.Default.At(size, bold: false);
        float pen = 0;
        var end = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            pen = Glyphs.Step(pen, glyphs[rune.Value]);
            if (pen > width) break;
            end += rune.Utf16SequenceLength;
        }
        canvas.Text(text.AsSpan(0, end), glyphs, x, (int)MathF.Round(baseline) - glyphs.Baseline, ink);
    }

    /// <summary>What has been drawn so far.</summary>
    public Texture ToTexture(string name)
    {
        skia.Flush();
        return Images.FromBitmap(bitmap, name);
    }

    public void Dispose()
    {
        paint.Dispose();
        skia.Dispose();
        bitmap.Dispose();
    }
}
