using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>Draws lines and shapes for one element, in units from its top left corner, also beyond its edges.</summary>
public sealed class Painter
{
    readonly record struct Stroke(SKPath Path, Color Color, float Width);

    readonly List<Stroke> strokes = [];
    readonly SKPathBuilder path = new();
    int points;
    float scale = 1;

    /// <summary>Width of the lines in units. Ends and corners are round.</summary>
    public float LineWidth { get; set; } = 1;
    public Color StrokeColor { get; set; } = Colours.Black;
    public Color FillColor { get; set; } = Colours.Black;

    public void Begin() { path.Reset(); points = 0; }
    public void MoveTo(Vector2 p) { path.MoveTo(p.X * scale, p.Y * scale); points++; }
    public void LineTo(Vector2 p) { path.LineTo(p.X * scale, p.Y * scale); points++; }
    public void Close() => path.Close();

    /// <summary>Fills all that the path goes round.</summary>
    public void Fill() => Keep(FillColor, 0);
    public void StrokePath() => Keep(StrokeColor, LineWidth * scale);

    void Keep(Color color, float width)
    {
        if (points > 1) strokes.Add(new Stroke(path.Snapshot(), color, width));
    }

    /// <summary>Asks the element for a new drawing.</summary>
    internal void Record(Action<Painter> draw, float pixelsPerUnit)
    {
        foreach (var s in strokes) s.Path.Dispose();
        strokes.Clear();
        scale = pixelsPerUnit;
        Begin();
        try { draw(this); }
        catch (Exception e) { Log.Exception(e); }
    }

    /// <summary>Pixels covered, counted from the element's corner.</summary>
    internal PixelRect Ink()
    {
        var ink = new PixelRect();
        foreach (var (p, _, width) in strokes)
        {
            var b = p.Bounds;
            var rim = width / 2 + 1;
            ink = ink.Union(new PixelRect((int)MathF.Floor(b.Left - rim), (int)MathF.Floor(b.Top - rim), (int)MathF.Ceiling(b.Right + rim), (int)MathF.Ceiling(b.Bottom + rim)));
        }
        return ink;
    }

    internal void Paint(Canvas canvas, PixelRect box)
    {
        canvas.Target.Save();
        canvas.Target.Translate(box.Left, box.Top);
        foreach (var (p, color, width) in strokes) canvas.Path(p, color, width);
        canvas.Target.Restore();
    }
}
