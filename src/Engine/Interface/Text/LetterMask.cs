using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>Characters as shapes in main memory, for surfaces that are painted instead of displayed.</summary>
public static class LetterMask
{
    /// <summary>
    /// One character in the middle of a square, its longer side filling it: 0 outside of the strokes, 255 inside,
    /// the first row at the top. Works on any thread.
    /// </summary>
    public static unsafe byte[] Draw(Font font, string character, int size)
    {
        var pixels = new byte[size * size];
        using var pen = new SKFont(font.Face, size) { Edging = SKFontEdging.Antialias };
        pen.MeasureText(character, out var ink);
        if (ink.IsEmpty) return pixels;
        // Flat characters such as "一" keep their proportions.
        var scale = size / MathF.Max(MathF.Max(ink.Width, ink.Height), 0.72f * size);
        fixed (byte* p = pixels)
        {
            using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Gray8, SKAlphaType.Opaque), (nint)p);
            using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
            surface.Canvas.Clear(SKColors.Black);
            surface.Canvas.Scale(scale);
            surface.Canvas.DrawText(character, size / scale / 2 - ink.MidX, size / scale / 2 - ink.MidY, SKTextAlign.Left, pen, white);
            surface.Flush();
        }
        return pixels;
    }
}
