using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>
/// A panel that comes up over the world for what is set now and then, opened with <see cref="Toolbar.Show{T}"/>. One is open
/// at a time, and a tap beside it closes it. A sheet fills <see cref="Content"/> in <see cref="Fill"/>; after each change that
/// it makes it calls <see cref="Render"/>.
/// </summary>
public abstract class SheetPanel : HudPanel
{
    Element frame = null!;

    protected Element Content { get; private set; } = null!;
    protected Label Title { get; private set; } = null!;
    protected Label Sub { get; private set; } = null!;

    public bool Open => frame.Displayed;

    /// <summary>Builds the content for things as they are now, into an empty <see cref="Content"/>.</summary>
    protected abstract void Fill();

    public void Render()
    {
        Content.Clear();
        Fill();
    }

    public override void Build()
    {
        frame = Hud.SheetHost.Add(new Element { Absolute = true, BackgroundColor = Paper, Displayed = false });
        Ease(frame, 0.28f, Eased.Translate, Eased.Opacity);
        frame.PointerDown += static e => e.StopPropagation();
        if (Portrait)
        {
            (frame.Left, frame.Right, frame.Bottom, frame.Radius) = (0, 0, 0, new Corners(28, 28, 0, 0));
            frame.Padding = new Sides(20, 10, 20, 12);
            frame.Add(new Element { Width = 36, Height = 4, Radius = 2, BackgroundColor = PaperEdge, AlignSelf = Align.Center, MarginBottom = 10, Pickable = false });
        }
        else
        {
            (frame.Right, frame.Top, frame.Radius) = (Margin, Margin, 24);
            frame.Width = Phone ? 300 : MathF.Min(0.4f * W, 440);
            frame.Padding = new Sides(18, 10, 18, 12);
            Lip(frame, PaperEdge, 3);
        }

        var header = frame.Add(Box(Direction.Row));
        (header.Justify, header.MarginBottom) = (Justify.SpaceBetween, 8);
        var titles = header.Add(Box(Direction.Row));
        Title = titles.Add(Text("", FontT, Ink, bold: true));
        Sub = titles.Add(Text("", FontS, InkSoft));
        Sub.MarginLeft = 8;
        var close = header.Add(Coin("close", 42, 20 / 42f));
        (close.Name, close.BackgroundColor) = ("close", Well);
        Press(close, Hud.CloseSheets);
        Content = frame.Add(Box(Direction.Column));
    }

    public override bool Back(BackStep step)
    {
        if (step != BackStep.Sheet || !Open) return false;
        Hud.CloseSheets();
        return true;
    }

    internal void SlideIn()
    {
        Render();
        frame.Displayed = true;
        // It slides up from a little below its place.
        (frame.Translate, frame.Opacity) = (new Vector2(0, 40), 0);
        frame.Schedule(16, () => (frame.Translate, frame.Opacity) = (Vector2.Zero, 1));
    }

    internal void Close() => frame.Displayed = false;
}
