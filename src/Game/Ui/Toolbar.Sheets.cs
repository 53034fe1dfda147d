namespace Reedhaven;

// Sheets hold what is set now and then. One is open at a time, and a tap beside it closes it.
public sealed partial class Toolbar
{
    Element scrim = null!;
    Element? openSheet;

    void BuildScrim(Element parent)
    {
        openSheet = null;
        scrim = parent.Add(Layer());
        (scrim.Pickable, scrim.Displayed) = (true, false);
        scrim.PointerDown += _ => CloseSheets();
    }

    (Element Sheet, Element Content, Label Title, Label Sub) MakeSheet(Element parent)
    {
        var sheet = parent.Add(new Element { Absolute = true, BackgroundColor = Paper, Displayed = false });
        Ease(sheet, 0.28f, Eased.Translate, Eased.Opacity);
        sheet.PointerDown += static e => e.StopPropagation();
        if (portrait)
        {
            (sheet.Left, sheet.Right, sheet.Bottom, sheet.Radius) = (0, 0, 0, new Corners(28, 28, 0, 0));
            sheet.Padding = new Sides(20, 10, 20, 12);
            sheet.Add(new Element { Width = 36, Height = 4, Radius = 2, BackgroundColor = PaperEdge, AlignSelf = Align.Center, MarginBottom = 10, Pickable = false });
        }
        else
        {
            (sheet.Right, sheet.Top, sheet.Radius) = (Margin, Margin, 24);
            sheet.Width = phone ? 300 : MathF.Min(0.4f * W, 440);
            sheet.Padding = new Sides(18, 10, 18, 12);
            Lip(sheet, PaperEdge, 3);
        }

        var header = sheet.Add(Box(Direction.Row));
        (header.Justify, header.MarginBottom) = (Justify.SpaceBetween, 8);
        var titles = header.Add(Box(Direction.Row));
        var title = titles.Add(Text("", FontT, Ink, bold: true));
        var sub = titles.Add(Text("", FontS, InkSoft));
        sub.MarginLeft = 8;
        var close = header.Add(Coin("close", 42, 20 / 42f));
        (close.Name, close.BackgroundColor) = ("close", Well);
        Press(close, CloseSheets);
        return (sheet, sheet.Add(Box(Direction.Column)), title, sub);
    }

    void Show(Element sheet)
    {
        var opens = sheet != openSheet;
        CloseSheets();
        if (!opens) return;
        openSheet = sheet;
        sheet.Displayed = scrim.Displayed = true;
        // It slides up from a little below its place.
        (sheet.Translate, sheet.Opacity) = (new Vector2(0, 40), 0);
        sheet.Schedule(16, () => (sheet.Translate, sheet.Opacity) = (Vector2.Zero, 1));
    }

    void CloseSheets()
    {
        if (openSheet is null) return;
        openSheet.Displayed = scrim.Displayed = false;
        openSheet = null;
    }

    static Element Line(Element parent, string text, float size)
    {
        var line = parent.Add(Box(Direction.Row));
        (line.Height, line.Justify) = (40, Justify.SpaceBetween);
        line.Add(Text(text, size, Ink));
        return line;
    }

    Slider Level(Element parent, string label, float value, Action<float> set)
    {
        var row = parent.Add(Box(Direction.Row));
        row.Height = 44;
        var name = row.Add(Text(label, FontS, InkSoft));
        (name.Width, name.TextAlign, name.Shrink) = (48, TextAlign.MiddleLeft, 0);
        var slider = row.Add(new Slider { Grow = 1 });
        slider.Track.BackgroundColor = Well;
        slider.Thumb.BackgroundColor = Paper;
        Border(slider.Thumb, PaperEdge, 1);
        slider.Track.Add(new Element { Absolute = true, Left = 0, Top = 0, Bottom = 0, Radius = 4, BackgroundColor = Accent, Pickable = false });
        SetLevel(slider, value);
        slider.Changed += v =>
        {
            SetLevel(slider, v);
            set(v);
        };
        return slider;
    }

    static void SetLevel(Slider slider, float value)
    {
        slider.Value = value;
        slider.Track[0].Width = Length.Percent(100 * value);
    }

    static Element Switch(bool on, Action click)
    {
        var track = new Element { Width = 48, Height = 28, Radius = 14, BackgroundColor = on ? Accent : Well, Shrink = 0 };
        track.Add(new Element { Absolute = true, Left = on ? 23 : 3, Top = 3, Width = 22, Height = 22, Radius = 11, BackgroundColor = Paper, Pickable = false });
        Press(track, click);
        return track;
    }
}
