/*
 * Lays a mock settings sheet and a small clock pill over a rebuilt town. Fill opens the town
 * first, then stacks a fixed head and a scrolling body, and fills the body from small builders for
 * headings, segments, switches, levels and chips. The values are fixed samples and no handlers are
 * attached here, so the builders only have to show a state. Style is also used by the Interface
 * page, so a change to it alters both pictures.
 */
namespace Reedhaven.Shots;

/// <summary>A settings sheet as the player sees it, over the town.</summary>
public sealed class InterfaceSheet : Page
{
    protected override Look Behind => new(new Vector3(-9, 8, -10), new Vector3(-2, 0, 1));

    protected override void Fill(Element root)
    {
        IslandShot.Open(WorldTheme.WaterTown).Rebuild();
        root.Add(Pill());

        // Top and Bottom are set but no Height, so the sheet stretches with the window, while
        // Right and Width keep it at the right edge.
        var sheet = new Element
        {
            Absolute = true, Right = 26, Top = 26, Bottom = 26, Width = 440, Padding = new Sides(18, 10, 18, 8),
            BackgroundColor = Paper, Radius = 24, BorderWidth = new Sides(0, 0, 0, 3), BorderColor = PaperEdge,
        };
        var close = Fill(new Element { Width = 42, Height = 42, Radius = 21, BackgroundColor = Well, AlignItems = Align.Center, Justify = Justify.Center, Shrink = 0 }, Icon(Close, 20, Ink));
        var head = Row(Text("设置", 24, Ink, bold: true), close);
        (head.Justify, head.MarginBottom, head.Shrink) = (Justify.SpaceBetween, 8, 0);
        sheet.Add(head);
        // The body may shrink and the head may not: in a low window the list gives way and
        // scrolls, and the title with its close button keeps its size.
        var body = sheet.Add(new ScrollView { Shrink = 1 });

        Heading(body, "画面");
        body.Add(Segments(["流畅", "均衡", "精致", "极致"], 2));
        body.Add(Setting("动态阴影", true));
        body.Add(Setting("水面倒影", true));
        body.Add(Setting("景深虚化", false));
        Heading(body, "声音");
        body.Add(Level(Sound, "总音量", 0.8f));
        body.Add(Level(Leaf, "虫鸣鸟叫", 0.55f));
        body.Add(Level(Home, "街市人声", 0.3f));
        Heading(body, "语言");
        var chips = new Element { Direction = Direction.Row, WrapsChildren = true };
        foreach (var (i, name) in new[] { "简体中文", "繁體中文", "English", "日本語", "한국어" }.Index()) chips.Add(Chip(name, i == 0));
        body.Add(chips);
        Heading(body, "镜头");
        body.Add(Level(Sun, "灵敏度", 0.5f));
        body.Add(Segments(["跟手", "惯性"], 0));
        var note = Text("拖动转动视角，滚轮缩放，右键平移。每次离开前，小镇都会自动存好。", 14, InkSoft);
        (note.TextWraps, note.TextAlign, note.MarginTop) = (true, TextAlign.UpperLeft, 12);
        body.Add(note);
        root.Add(sheet);
    }

    static Element Pill()
    {
        var pill = Row(Icon(Sun, 22, Ink), Text("06:30", 18, Ink), Text("春", 14, InkSoft));
        (pill.Absolute, pill.Left, pill.Top, pill.Height, pill.Padding) = (true, 26, 26, 48, new Sides(12, 0, 16, 0));
        (pill.BackgroundColor, pill.Radius, pill.BorderWidth, pill.BorderColor) = (Paper, 24, new Sides(0, 0, 0, 3), PaperEdge);
        // The children are reached by position: 0 is the icon, 1 the time, 2 the season. Another
        // order in Row would move these margins to the wrong ones.
        pill[1].MarginLeft = pill[2].MarginLeft = 8;
        return pill;
    }

    static void Heading(Element parent, string text)
    {
        var heading = Text(text, 14, InkSoft);
        (heading.TextAlign, heading.MarginTop, heading.MarginBottom) = (TextAlign.MiddleLeft, 12, 8);
        parent.Add(heading);
    }

    /// <summary>
    /// The parameter on is the index of the chosen name, counted from 0: 2 out of four marks the
    /// third. An index outside the list marks none.
    /// </summary>
    static Element Segments(string[] names, int on)
    {
        var track = new Element { Direction = Direction.Row, BackgroundColor = Well, Radius = 14, Padding = 3, Margin = new Sides(4, 0) };
        foreach (var (i, name) in names.Index())
        {
            // Grow 1 and Basis 0 make the parts equally wide, however long their names are.
            var part = track.Add(Text(name, 14, i == on ? Ink : InkSoft));
            (part.Grow, part.Basis, part.Height, part.Radius) = (1, 0, 36, 11);
            if (i == on) part.BackgroundColor = Paper;
        }
        return track;
    }

    static Element Setting(string name, bool on)
    {
        var track = new Element { Width = 48, Height = 28, Radius = 14, BackgroundColor = on ? Accent : Well, Shrink = 0 };
        // The knob keeps a gap of 3 to either end: switched on, its left edge is at 48 - 22 - 3 =
        // 23, and switched off at 3.
        track.Add(new Element { Absolute = true, Top = 3, Left = on ? 23 : 3, Width = 22, Height = 22, Radius = 11, BackgroundColor = Paper });
        var row = Row(Text(name, 14, Ink), track);
        (row.Height, row.Justify) = (40, Justify.SpaceBetween);
        return row;
    }

    static Element Level(VectorImage icon, string name, float value)
    {
        var slider = new Slider { Value = value, Grow = 1 };
        Style(slider);
        // A fixed width that can't shrink lets the sliders of all rows begin at the same place,
        // whatever the length of the name.
        var label = Text(name, 14, Ink);
        (label.Width, label.TextAlign, label.Shrink) = (72, TextAlign.MiddleLeft, 0);
        var row = Row(Icon(icon, 22, Ink), label, slider);
        (row.Height, row[0].MarginRight) = (44, 8);
        return row;
    }

    static Element Chip(string name, bool on)
    {
        var chip = Text(name, 14, on ? AccentInk : Ink);
        (chip.Height, chip.Padding, chip.Radius, chip.MarginRight, chip.MarginBottom) = (40, new Sides(0, 13), 13, 6, 6);
        chip.BackgroundColor = on ? AccentTint : Well;
        if (on) (chip.BorderWidth, chip.BorderColor) = (1.5f, Accent);
        return chip;
    }

    /// <summary>
    /// Call this once per slider, after Value is set. The coloured bar gets its width here from the
    /// value of that moment, 0.35 giving 35 percent, and a second call would add a second bar.
    /// </summary>
    public static void Style(Slider slider)
    {
        slider.Track.BackgroundColor = Well;
        slider.Track.Add(new Element { Absolute = true, Left = 0, Top = 0, Bottom = 0, Width = Length.Percent(slider.Value * 100), BackgroundColor = Accent, Radius = 4 });
        (slider.Thumb.BackgroundColor, slider.Thumb.BorderWidth, slider.Thumb.BorderColor) = (Paper, 1, PaperEdge);
    }
}
