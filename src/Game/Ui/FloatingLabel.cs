using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>A few words that float above something in the world.</summary>
static class FloatingLabel
{
    public static Element Make(Element parent, out Label words, float size, Sides padding)
    {
        // Panels lie over it.
        var box = Box(Direction.Row);
        parent.Insert(0, box);
        (box.Absolute, box.Left, box.Top, box.Radius, box.BackgroundColor, box.Displayed) = (true, 0, 0, 13, Paper, false);
        box.Padding = padding;
        Lip(box, PaperEdge, 2);
        words = box.Add(Text("", size, Ink));
        return box;
    }

    /// <summary>Moves the words over a point of the world, inside the window; they are away while it lies behind the camera.</summary>
    public static void Place(Element box, Vector3 point, Camera camera, Measures size)
    {
        var part = camera.ToPart(point);
        box.Displayed = part.Z > 0;
        if (part.Z <= 0) return;
        var at = box.Parent!.FromPanel(new Vector2(part.X * size.W, (1 - part.Y) * size.H));
        var (w, h) = (box.ActualWidth, box.ActualHeight);
        var x = MathF.Max(size.Margin, MathF.Min(at.X - w / 2, size.SafeW - size.Margin - w));
        box.Translate = new Vector2(x, at.Y - h - 6);
    }
}
