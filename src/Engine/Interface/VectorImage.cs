using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>A drawing in one colour on a square, sharp at any size: an icon. Shapes are written like SVG path data.</summary>
public sealed class VectorImage : EngineObject
{
    readonly record struct Shape(SKPath Path, float Width);

    readonly List<Shape> shapes = [];
    readonly float side;

    /// <param name="name">What messages call it.</param>
    /// <param name="side">Side of the square that the coordinates refer to.</param>
    public VectorImage(string name, float side = 24) => (Name, this.side) = (name, side);

    /// <summary>Adds a line with round ends and corners.</summary>
    public VectorImage Stroke(string path, float width = 2) => Add(path, width);

    /// <summary>Adds a filled shape; holes run the other way round.</summary>
    public VectorImage Fill(string path) => Add(path, 0);

    VectorImage Add(string path, float width)
    {
        var parsed = SKPath.ParseSvgPathData(path) ?? throw new FormatException($"Icon \"{Name}\" has a path that cannot be read: {path}");
        shapes.Add(new Shape(parsed, width));
        return this;
    }

    internal void Draw(SKCanvas canvas, PixelRect box, SKPaint paint)
    {
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / side, box.Height / side);
        foreach (var (path, width) in shapes)
        {
            paint.Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
            // Lines thinner than a pixel would turn grey.
            paint.StrokeWidth = MathF.Max(width, side / box.Width);
            paint.StrokeCap = SKStrokeCap.Round;
            paint.StrokeJoin = SKStrokeJoin.Round;
            canvas.DrawPath(path, paint);
        }
        paint.Style = SKPaintStyle.Fill;
        canvas.Restore();
    }
}
