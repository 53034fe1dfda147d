using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>
/// A panel that comes up over the world for what is set now and then. <see cref="Toolbar.Show{T}"/> opens it in place of any
/// other; a tap beside it, its close button or Escape closes it. A sheet fills <see cref="Content"/> in <see cref="Fill"/>,
/// and after each change that it makes it calls <see cref="Render"/>. One that accompanies a tool shows itself instead, with
/// <see cref="Display"/>, and leaves the world open to presses.
/// </summary>
public abstract class SheetPanel : HudPanel
{
    /// <summary>From this width on there is room for a sheet beside the longest row of tools.</summary>
    const float ToolsBeside = 1200;

    Element frame = null!, foldIcon = null!;
    ScrollView body = null!;
    bool folded;

    /// <summary>The column inside the scrolling body, and its width.</summary>
    protected Element Content => body;
    protected float ContentW { get; private set; }

    /// <summary>Of the whole sheet.</summary>
    public float Width { get; private set; }

    /// <summary>The part of the window that the sheet leaves free, in shares from the lower left.</summary>
    /// <param name="below">Height of the controls beside it.</param>
    protected Rect Beside(float below = 0)
    {
        const float Rim = 0.04f;
        var (foot, right) = Portrait ? (Size.SheetMax(GreatestShare) / H, Rim) : (Rim + below / H, (Width + 2 * Margin) / W);
        return new Rect(Rim, foot, 1 - Rim - right, 1 - foot - Rim);
    }

    protected Label Title { get; private set; } = null!;
    protected Label Sub { get; private set; } = null!;

    protected virtual string Name => "";

    /// <summary>Can shrink to its header, to let the player see the world beside it.</summary>
    protected virtual bool Foldable => false;

    /// <summary>The most of an upright screen that it covers.</summary>
    protected virtual float GreatestShare => Tablet ? 0.74f : 0.76f;

    /// <summary>In a wide window the controls in the lower right corner, with undo, stay below it.</summary>
    protected internal virtual bool LeavesUndo => false;

    /// <summary>The room that these need.</summary>
    protected virtual float Below => 2 * SideD + 3 * Margin;

    public bool Open => frame.Displayed;

    /// <summary>Open over a scrim, so that the world takes no presses.</summary>
    internal bool Modal { get; private set; }

    /// <summary>Builds the content for things as they are now, into an empty <see cref="Content"/>. Runs whenever the sheet opens.</summary>
    protected abstract void Fill();

    /// <summary>What the content is about. When it turns to something else, it is read from its top again.</summary>
    protected virtual object? Subject => null;
    object? filledFor;

    /// <summary>The player opens the sheet; its first content follows.</summary>
    protected virtual void Opening() { }

    /// <summary>The player has closed the sheet, rather than opened another one over it.</summary>
    protected internal virtual void Closed() { }

    public void Render()
    {
        if (!Open) return;
        // A slider stays under the finger that drags it.
        if (Dragged(Content))
        {
            frame.Schedule(100, Render);
            return;
        }
        var subject = Subject;
        if (!Equals(subject, filledFor)) body.Position = 0;
        filledFor = subject;
        Content.Clear();
        Fill();
    }

    /// <summary>The same after a change above the control that was pressed, which stays under the finger.</summary>
    protected void RenderAbove()
    {
        body.HoldEnd();
        Render();
    }

    public override void Build()
    {
        frame = Hud.SheetHost.Add(new Element { Absolute = true, BackgroundColor = Paper, Displayed = false });
        frame.PointerDown += static e => e.StopPropagation();
        Ease(frame, 0.28f, Eased.Translate, Eased.Opacity);
        Place();

        var header = frame.Add(Box(Direction.Row));
        (header.Justify, header.MarginBottom, header.Shrink) = (Justify.SpaceBetween, 8, 0);
        var titles = header.Add(Box(Direction.Row));
        (titles.AlignItems, titles.Grow, titles.Clips, titles.MarginRight) = (Align.End, 1, true, 8);
        Title = titles.Add(Text(Name, FontT, Ink, bold: true));
        Title.Shrink = 0;
        Sub = titles.Add(Text("", FontS, InkSoft));
        (Sub.Ellipsis, Sub.MarginLeft, Sub.MarginBottom) = (true, 8, 2);
        if (Foldable) AddFold(header);
        RoundWell(header, "close", "关闭", Hud.CloseSheets, onRelease: true).Name = "close";
        body = frame.Add(new ScrollView { FadesInto = Paper });
    }

    void Place()
    {
        if (!Portrait)
        {
            (frame.Right, frame.Top, frame.Radius) = (Margin, Margin, 24);
            var width = Phone ? 300 : Tablet ? Maths.Clamp(0.36f * W, 360, 420) : Maths.Clamp(0.4f * W, 340, 440);
            // In a narrow window the tools need the whole width, and stay below it with their names.
            var below = LeavesUndo ? Below : W < ToolsBeside && !Phone ? RowH + 36 : 0;
            SetSize(width, H - Size.Insets.Top - Size.Insets.Bottom - 2 * Margin - below, 18, 8);
            Lip(frame, PaperEdge, 3);
            return;
        }
        if (Tablet)
        {
            var width = MathF.Min(SafeW - 2 * Margin, 500);
            (frame.Left, frame.Bottom, frame.Radius) = ((SafeW - width) / 2, Margin, 26);
            SetSize(width, Size.SheetMax(GreatestShare), 20, 14);
            Lip(frame, PaperEdge, 3);
        }
        else
        {
            // It reaches down to the very edge; its content stays above the system's bar.
            var bar = Size.Insets.Bottom;
            (frame.Left, frame.Bottom, frame.Radius) = (0, -bar, new Corners(28, 28, 0, 0));
            SetSize(SafeW, Size.SheetMax(GreatestShare), 20, bar + 12);
        }
        frame.Add(new Element { Width = 36, Height = 4, Radius = 2, BackgroundColor = PaperEdge, AlignSelf = Align.Center, MarginBottom = 10, Shrink = 0, Pickable = false });

        void SetSize(float width, float greatest, float side, float below)
        {
            (frame.Width, frame.MaxHeight, frame.Padding) = (width, greatest, new Sides(side, 10, side, below));
            (Width, ContentW) = (width, width - 2 * side);
        }
    }

    static Element RoundWell(Element header, string icon, string name, Action click, bool onRelease = false)
    {
        var button = header.Add(Coin(icon, 42, 20 / 42f));
        (button.BackgroundColor, button.Tooltip) = (Well, Loc.T(name));
        Press(button, click, onRelease);
        return button;
    }

    void AddFold(Element header)
    {
        var fold = RoundWell(header, "sheet.collapse", "收起", () => Fold(!folded));
        fold.MarginRight = 8;
        foldIcon = fold[0];
        header.Pickable = true;
        header.PointerDown += e =>
        {
            if (!folded) return;
            Fold(false);
            e.StopPropagation();
        };
    }

    protected void Fold(bool on)
    {
        if (!Foldable) return;
        folded = on;
        body.Displayed = !on;
        SetIcon(foldIcon, on ? "sheet.expand" : "sheet.collapse");
        foldIcon.Parent!.Tooltip = Loc.T(on ? "展开" : "收起");
    }

    /// <summary>Shows the sheet beside a tool, or takes it away.</summary>
    protected void Display(bool on)
    {
        if (on == Open) return;
        if (on) Hud.HideSheets();
        (frame.Displayed, Modal) = (on, false);
        Render();
    }

    internal void SlideIn()
    {
        Opening();
        (frame.Displayed, Modal) = (true, true);
        // It slides up from a little below its place.
        (frame.Translate, frame.Opacity) = (new Vector2(0, 40), 0);
        frame.Schedule(16, () => (frame.Translate, frame.Opacity) = (Vector2.Zero, 1));
        body.Position = 0;
        Render();
    }

    internal void Hide() => (frame.Displayed, Modal) = (false, false);

    /// <summary>Goes on where the same sheet was before all panels were made anew.</summary>
    internal void Resume(SheetPanel before)
    {
        (frame.Displayed, Modal) = (true, before.Modal);
        Render();
        body.Position = before.body.Position;
        Fold(before.folded);
    }

    public override bool Back(BackStep step)
    {
        if (step != BackStep.Sheet || !Open) return false;
        Hud.CloseSheets();
        return true;
    }
}
