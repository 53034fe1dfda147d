using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>A drawing in one colour on a square, sharp at any size: an icon. Shapes are written like SVG path data.</summary>
public sealed class VectorImage : EngineObject
{
    readonly record struct Shape(SKPath Path, float Width);

    readonly List<Shape> shapes = [];

    /// <summary>Of the square that the coordinates refer to, and how wide lines are on it.</summary>
    const float Side = 24, Line = 2;

    /// <summary>How far the ink reaches from the middle.</summary>
    float reach;

    public VectorImage(string name) => Name = name;

    /// <summary>Adds a line with round ends and corners.</summary>
    public VectorImage Stroke(string path) => Add(path, Line);

    /// <summary>Adds a filled shape; holes run the other way round.</summary>
    public VectorImage Fill(string path) => Add(path, 0);

    VectorImage Add(string path, float width)
    {
        var parsed = SKPath.ParseSvgPathData(path) ?? throw new FormatException($"Icon \"{Name}\" has a path that cannot be read: {path}");
        shapes.Add(new Shape(parsed, width));
        var ink = parsed.TightBounds;
        var middle = Side / 2;
        reach = MathF.Max(reach, width / 2 + MathF.Max(MathF.Max(middle - ink.Left, ink.Right - middle), MathF.Max(middle - ink.Top, ink.Bottom - middle)));
        return this;
    }

    /// <summary>Pixels per step of the drawing. Small icons need the room that larger ones leave free around them.</summary>
    float Scale(int pixels) =>
        pixels * MathF.Max(1 / Side, MathF.Min(0.5f / reach, Maths.Clamp(1.6f - pixels / 30f, 1, 1.2f) / Side));

    internal void Draw(SKCanvas canvas, PixelRect box, SKPaint paint)
    {
        canvas.Save();
        canvas.Translate(box.Left + box.Width / 2f, box.Top + box.Height / 2f);
        var scale = Scale(box.Width);
        canvas.Scale(scale);
        canvas.Translate(-Side / 2, -Side / 2);
        foreach (var (path, width) in shapes)
        {
            paint.Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
            // Lines thinner than a pixel would turn grey.
            paint.StrokeWidth = MathF.Max(width, 1 / scale);
            paint.StrokeCap = SKStrokeCap.Round;
            paint.StrokeJoin = SKStrokeJoin.Round;
            canvas.DrawPath(path, paint);
        }
        paint.Style = SKPaintStyle.Fill;
        canvas.Restore();
    }
}
