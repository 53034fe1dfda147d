namespace Reedhaven.Engine;

// The style of texts passes from parent to child where the child says nothing. Null means "as the parent".
public partial class Element
{
    Color? textColor;
    float? fontSize;
    bool? bold, textWraps, visible;
    TextAlign? textAlign;

    TextStyle textStyle;
    bool textKnown, textLayoutKnown;

    public Color? TextColor { get => textColor; set => SetText(ref textColor, value, layout: false); }

    /// <summary>Height of the letters' square in units.</summary>
    public float? FontSize { get => fontSize; set => SetText(ref fontSize, value, layout: true); }
    public bool? Bold { get => bold; set => SetText(ref bold, value, layout: true); }
    public TextAlign? TextAlign { get => textAlign; set => SetText(ref textAlign, value, layout: false); }

    /// <summary>Long texts continue on a new line.</summary>
    public bool? TextWraps { get => textWraps; set => SetText(ref textWraps, value, layout: true); }

    /// <summary>False leaves the element its room but neither shows it nor lets it be pressed.</summary>
    public bool? Visible { get => visible; set => SetText(ref visible, value, layout: false); }

    internal ref readonly TextStyle Lettering
    {
        get
        {
            if (!textKnown)
            {
                textStyle = Parent is null ? TextStyle.Default : Parent.Lettering;
                if (textColor is { } c) textStyle.Color = c;
                if (fontSize is { } s) textStyle.Size = s;
                if (bold is { } b) textStyle.Bold = b;
                if (textWraps is { } w) textStyle.Wraps = w;
                if (textAlign is { } a) textStyle.Align = a;
                if (visible is { } v) textStyle.Visible = v;
                textKnown = textLayoutKnown = true;
            }
            return ref textStyle;
        }
    }

    void SetText<T>(ref T? field, T? value, bool layout) where T : struct
    {
        if (EqualityComparer<T?>.Default.Equals(field, value)) return;
        field = value;
        TextStyleChanged(layout);
    }

    void TextStyleChanged(bool layout)
    {
        // Nobody has asked since the last change, so nobody below has either.
        if (!textKnown && !(layout && textLayoutKnown)) return;
        textKnown = false;
        if (layout) textLayoutKnown = false;
        OnTextStyleChanged(layout);
        foreach (var child in children) child.TextStyleChanged(layout);
    }

    protected virtual void OnTextStyleChanged(bool layout) => PaintChanged();
}
