namespace Reedhaven.Engine;

// What one element draws of its own, without its children.
public partial class Element
{
    Painter? painter;
    (int Version, Vector2 Size, float Scale) recorded;

    /// <summary>Draws lines and shapes of the element's own; asked again after <see cref="Redraw"/> or a new size.</summary>
    public Action<Painter>? Draw
    {
        get => draw;
        set { if (draw != value) { draw = value; PaintChanged(); } }
    }
    Action<Painter>? draw;

    public void Redraw() => PaintChanged();

    /// <summary>What the picture of the panel knows of this element since it was last composed.</summary>
    internal Shown Shown;

    internal virtual bool HasPicture => image is not null || draw is not null || ActualBackground.W > 0 || borderWidth != default;

    /// <summary>Pixels that the element covers when its box lies there.</summary>
    internal virtual PixelRect Ink(PixelRect box, float scale)
    {
        if (draw is null) return box;
        if (recorded != (PaintVersion, Size, scale))
        {
            recorded = (PaintVersion, Size, scale);
            (painter ??= new Painter()).Record(draw, scale);
        }
        return box.Union(painter!.Ink().Moved(box.Left, box.Top));
    }

    internal virtual void Paint(Canvas canvas, PixelRect box)
    {
        canvas.Box(box, radius, ActualBackground);
        if (image is not (null or RenderTexture) && image.Alive()) canvas.Image(image, box, radius, imageTint, imageFit);
        if (borderWidth != default) canvas.Border(box, radius, borderWidth, borderColor);
        if (draw is not null) painter?.Paint(canvas, box);
    }

    /// <summary>Moves transitions on. From the first time on, changes may take time.</summary>
    internal bool Settle(double now)
    {
        settled = true;
        if (motion is null) return false;
        if (motion.Advance(this, now)) return true;
        motion = null;
        return false;
    }

    internal bool MovesPicture => motion?.MovesPicture == true;
}
