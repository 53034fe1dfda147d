using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>Written texts side by side in one texture, so that those that stay the same are written once.</summary>
sealed class TextAtlas
{
    /// <summary>Letters may hang over the start of their line by this many pixels.</summary>
    public const int Rim = 2;

    const int Side = 1024;

    readonly record struct Key(string Text, int Size, GuiStyle Style, int Width);

    readonly Dictionary<Key, (PixelRect Area, int Width, int Height)> known = [];
    readonly List<TextLine> lines = [];
    readonly Canvas canvas = new();
    int x, y, shelf;
    Texture? retired;

    public Texture Texture { get; private set; } = new("Texts", Side, Side, TextureFormat.Rgba8);

    public Vector4 Part(PixelRect area) => new Vector4(area.Left, area.Top, area.Width, area.Height) / Side;

    /// <summary>Where the text stands in the texture, and its size. A width of 0 never wraps.</summary>
    public (PixelRect Area, int Width, int Height) Find(string text, int size, GuiStyle style, int width)
    {
        var key = new Key(text, size, style, width);
        if (known.TryGetValue(key, out var found)) return found;

        var glyphs = Font.Default.At(size, style.Bold);
        var wide = TextLine.Break(text, glyphs, width > 0 ? width : float.PositiveInfinity, lines);
        var high = lines.Count * glyphs.LineHeight;
        int w = Math.Min(Side, wide + 2 * Rim), h = Math.Min(Side, high);
        if (x + w > Side) (x, y, shelf) = (0, y + shelf, 0);
        if (y + h > Side)
        {
            // The old texture still serves this frame's rectangles.
            retired?.Destroy();
            retired = Texture;
            Texture = new Texture("Texts", Side, Side, TextureFormat.Rgba8);
            known.Clear();
            (x, y, shelf) = (0, 0, 0);
        }
        var area = new PixelRect(x, y, x + w, y + h);
        (x, shelf) = (x + w, Math.Max(shelf, h));
        Write(text, glyphs, style, area, wide);
        return known[key] = (area, wide, high);
    }

    unsafe void Write(string text, Glyphs glyphs, GuiStyle style, PixelRect area, int width)
    {
        fixed (byte* pixels = Texture.Pixels<byte>())
        {
            using var surface = SKSurface.Create(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)pixels, Side * 4);
            canvas.Target = surface.Canvas;
            canvas.Clip(area);
            var top = area.Top;
            foreach (var line in lines)
            {
                var start = style.Centered ? (width - line.Width) / 2 : 0;
                canvas.Text(text.AsSpan(line.Start, line.End - line.Start), glyphs, area.Left + Rim + start, top, style.Color);
                top += glyphs.LineHeight;
            }
            canvas.Unclip();
        }
        Texture.Apply(area.Left, area.Top, area.Width, area.Height);
    }
}
