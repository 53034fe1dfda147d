namespace Reedhaven.Engine;

/// <summary>A text. It is as large as its letters unless told otherwise, and stands in the middle of a taller box.</summary>
public class Label : Element
{
    readonly List<TextLine> lines = [];
    string text = "";
    bool ellipsis;

    public Label() { }
    public Label(string text) => this.text = text;

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value ?? "";
            LayoutChanged();
            PaintChanged();
        }
    }

    /// <summary>The longest text that it may come to show on one line. It has room for that from the start, so that nothing beside it moves later.</summary>
    public string Longest
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            LayoutChanged();
        }
    } = "";

    /// <summary>Ends a line that is too long with "…" instead of letting it run on.</summary>
    public bool Ellipsis { get => ellipsis; set { if (ellipsis != value) { ellipsis = value; PaintChanged(); } } }

    protected override bool HasContent => true;
    internal override bool HasPicture => base.HasPicture || text.Length > 0;

    private protected override Vector2 MeasureContent(Room width, Room height)
    {
        var (glyphs, scale) = GlyphsNow();
        var longest = Longest.Length > 0 ? TextLine.Break(Longest, glyphs, float.PositiveInfinity, lines) : 0;
        var widest = TextLine.Break(text, glyphs, Lettering.Wraps ? width.Size * scale : float.PositiveInfinity, lines);
        return new Vector2(MathF.Max(widest, longest), lines.Count * glyphs.LineHeight) / scale;
    }

    protected override void OnTextStyleChanged(bool layout)
    {
        if (layout) LayoutChanged();
        PaintChanged();
    }

    internal override PixelRect Ink(PixelRect box, float scale)
    {
        if (text.Length == 0) return box;
        var (inner, top) = Arrange(box, scale);
        var glyphs = GlyphsNow().Glyphs;
        var ink = base.HasPicture ? box : default;
        foreach (var line in lines)
        {
            // Letters may hang over their advance a little.
            var x = LineStart(inner, line);
            ink = ink.Union(new PixelRect(x - 2, top, x + line.Width + 2, top + glyphs.LineHeight));
            top += glyphs.LineHeight;
        }
        return Clips ? ink.Shared(box) : ink;
    }

    internal override void Paint(Canvas canvas, PixelRect box)
    {
        base.Paint(canvas, box);
        if (text.Length == 0) return;
        var glyphs = GlyphsNow().Glyphs;
        var (inner, top) = Arrange(box, canvas.Scale);
        // Rounding to whole pixels may take one from the box; that must not cost the last character its edge.
        if (Clips) canvas.Clip(box with { Right = box.Right + 1 });
        foreach (var line in lines)
        {
            if (ellipsis && line.Width > inner.Width + 1) canvas.TextCutShort(text, line, glyphs, inner.Left, top, inner.Width, Lettering.Color);
            else canvas.Text(text.AsSpan(line.Start, line.End - line.Start), glyphs, LineStart(inner, line), top, Lettering.Color);
            top += glyphs.LineHeight;
        }
        if (Clips) canvas.Unclip();
    }

    /// <summary>Breaks the text for the box and gives the room inside the padding with the top of the first line.</summary>
    (PixelRect Inner, int Top) Arrange(PixelRect box, float scale)
    {
        var (glyphs, _) = GlyphsNow();
        var inner = new PixelRect(
            box.Left + (int)MathF.Round((Padding.Left + BorderWidth.Left) * scale), box.Top + (int)MathF.Round((Padding.Top + BorderWidth.Top) * scale),
            box.Right - (int)MathF.Round((Padding.Right + BorderWidth.Right) * scale), box.Bottom - (int)MathF.Round((Padding.Bottom + BorderWidth.Bottom) * scale));
        // Rounding to whole pixels must not push the last character onto a new line.
        TextLine.Break(text, glyphs, Lettering.Wraps ? MathF.Max(inner.Width, (Size.X - Padding.Across - BorderWidth.Across) * scale) : float.PositiveInfinity, lines);
        var free = inner.Height - lines.Count * glyphs.LineHeight;
        return (inner, inner.Top + (Lettering.Align == Engine.TextAlign.UpperLeft ? 0 : (int)MathF.Floor(free / 2f)));
    }

    int LineStart(PixelRect inner, TextLine line) => inner.Left + Lettering.Align switch
    {
        Engine.TextAlign.MiddleCenter => (int)MathF.Floor((inner.Width - line.Width) / 2f),
        Engine.TextAlign.MiddleRight => inner.Width - line.Width,
        _ => 0,
    };

    (Glyphs Glyphs, float Scale) GlyphsNow()
    {
        var scale = Panel?.Scale ?? 1;
        return (Lettering.Glyphs(scale), scale);
    }
}
