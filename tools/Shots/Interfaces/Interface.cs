/*
 * Builds a test page in three columns, on which faults of layout, text and drawing can be seen by
 * eye. Fill puts the columns together; each block comes from a static method that returns a
 * finished element, and Part sets a heading above it. The blocks share no state, so one can be
 * changed or moved without touching the others. Sliders borrows its styling from InterfaceSheet.
 */
namespace Reedhaven.Shots;

/// <summary>Every kind of element, every style property and every case of text on one page.</summary>
public sealed class Interface : Page
{
    protected override void Fill(Element root)
    {
        root.BackgroundColor = Paper;
        root.Padding = 28;
        root.TextColor = Ink;
        root.Direction = Direction.Row;
        // Grow 1 with Basis 0 gives the columns equal widths whatever they hold. Only the first
        // two have a right margin, as nothing follows the third.
        root.Add(Fill(new Element { Grow = 1, Basis = 0, MarginRight = 28 },
            Part("字号", Sizes()), Part("断行与省略", Wrapping()), Part("对齐", Alignments()), Part("各种文字", Scripts())));
        root.Add(Fill(new Element { Grow = 1, Basis = 0, MarginRight = 28 },
            Part("边框与圆角", Boxes()), Part("图标", Icons()), Part("图片", Pictures()), Part("透明、缩放、旋转", Transforms()), Part("画笔", Drawing())));
        root.Add(Fill(new Element { Grow = 1, Basis = 0 },
            Part("滑杆", Sliders()), Part("输入框", Fields()), Part("滚动", Scrolling()), Part("排列", Lines())));
    }

    /// <summary>
    /// Shrink 0 keeps a block at its full height when a column runs out of room, so the samples are
    /// not squeezed and stay comparable.
    /// </summary>
    static Element Part(string title, params Element[] content)
    {
        var heading = Text(title, 14, InkSoft);
        heading.TextAlign = TextAlign.MiddleLeft;
        (heading.MarginTop, heading.MarginBottom) = (10, 6);
        return Fill(new Element { BorderWidth = new Sides(0, 0, 0, 1), BorderColor = PaperEdge, Padding = new Sides(0, 0, 0, 12), Shrink = 0 }, [heading, .. content]);
    }

    static Element Sizes()
    {
        var all = Column();
        // Each size shows normal and bold text in one row, with a gap of 16 between them, so
        // weight and baseline can be compared directly.
        foreach (var size in new[] { 13, 14, 16, 18, 24 })
            all.Add(Row(Text($"{size}  江南水乡，小桥流水人家 12:30 Aa", size, Ink), new Element { Width = 16 }, Text("粗体字重", size, Accent, bold: true)));
        return all;
    }

    static Element Wrapping()
    {
        const string text = "画路：路画到墙边会开门，路宽开拱门，再宽开月洞门。按住 Shift 擦路。（括号）不会落在行尾，标点也不会到行首！";
        // One text in three boxes of the same width: wrapped, cut with an ellipsis, and plainly
        // clipped. The fourth label has line breaks of its own and a word without spaces, to show
        // what happens when a word doesn't fit into 160.
        return Column(
            new Label(text) { FontSize = 14, TextWraps = true, Width = 330, BackgroundColor = Well, Padding = 8, Radius = 8 },
            new Label(text) { FontSize = 14, Ellipsis = true, Clips = true, Width = 330, MarginTop = 8, BackgroundColor = AccentTint, Padding = new Sides(4, 8) },
            new Label(text) { FontSize = 14, Clips = true, Width = 330, MarginTop = 8, BackgroundColor = Well, Padding = new Sides(4, 8) },
            new Label("第一行\n第二行\nunbreakablewordthatislongerthantheline") { FontSize = 13, TextWraps = true, Width = 160, MarginTop = 8, TextColor = InkSoft });
    }

    static Element Alignments()
    {
        var row = Row();
        // The values come from the enum itself, so a new alignment gets its box without a change
        // here. The two lines differ in length and the box is larger than the text, which makes
        // both directions of alignment visible.
        foreach (var align in Enum.GetValues<TextAlign>())
            row.Add(new Label("泽国\n天气好") { FontSize = 14, TextAlign = align, Width = 110, Height = 60, MarginRight = 8, BackgroundColor = Well, BorderWidth = 1, BorderColor = PaperEdge });
        return row;
    }

    /// <summary>
    /// Mixes scripts and signs that one font rarely covers, so fallback between fonts shows up. The
    /// last line has emoji made of several code points, such as the family held together by joiners
    /// and the thumb with a skin tone; each should appear as one sign.
    /// </summary>
    static Element Scripts() => Column(
        Left("垭牦煨碉 − × → · … “引号” ％ ￥ 《书名》", 16), Left("繁體中文：橋樑與屋簷　日本語：水の町　한국어: 물의 마을", 14),
        Left("The quick brown fox, AVATAR To We 0123456789", 14), Left("Ёлка, Ελλάδα, naïve café — “quotes”", 14),
        Left("🏮水乡🌾 灯塔🗼 ❤️我的小岛☔ 👨‍👩‍👧一家 👍🏽好", 16));

    static Label Left(string text, float size) => new(text) { FontSize = size, MarginBottom = 4 };

    static Element Boxes()
    {
        // Gives a new element at each call, because the lines below change every sample in its own
        // way.
        Element Sample() => new() { Width = 64, Height = 44, MarginRight = 12, BackgroundColor = Well };
        var lip = Sample(); (lip.Radius, lip.BorderWidth, lip.BorderColor) = (22, new Sides(0, 0, 0, 3), PaperEdge);
        var lipOn = Sample(); (lipOn.Radius, lipOn.BackgroundColor, lipOn.BorderWidth, lipOn.BorderColor) = (22, Accent, new Sides(0, 0, 0, 3), AccentEdge);
        var thin = Sample(); (thin.Radius, thin.BorderWidth, thin.BorderColor, thin.BackgroundColor) = (13, 1.5f, Accent, AccentTint);
        var line = Sample(); (line.BorderWidth, line.BorderColor) = (1, PaperEdge);
        // Four different radii, one of them 0, show that each corner is rounded by itself and that
        // the border follows.
        var corners = Sample(); (corners.Radius, corners.BorderWidth, corners.BorderColor) = (new Corners(20, 4, 20, 0), 2, Ink);
        // One width with four colours shows how the colours meet in the rounded corners.
        var colours = Sample(); (colours.Radius, colours.BorderWidth, colours.BorderColor) = (10, 4, new SideColors(Accent, Alert, Ink, PaperEdge));
        return Row(lip, lipOn, thin, line, corners, colours);
    }

    static Element Icons()
    {
        var row = Row();
        foreach (var size in new[] { 13, 18, 20, 24, 30 })
            foreach (var icon in new[] { Sun, Home, Sound })
            {
                // Only size 24 is drawn in the accent colour, so tinting is tested beside the
                // plain ink of the other sizes.
                var e = Icon(icon, size, size == 24 ? Accent : Ink);
                e.MarginRight = 8;
                row.Add(e);
            }
        return row;
    }

    static Element Pictures()
    {
        var stripes = new Texture("Stripes", 64, 32, TextureFormat.Rgba8);
        var pixels = stripes.Pixels<byte>();
        // Pixels lie row by row with four bytes each: i = 65 is x = 1, y = 1 and fills bytes 260
        // to 263. Inside the rim x * 4 reaches at most 248 and y * 8 at most 240, so neither
        // overflows a byte.
        for (var i = 0; i < 64 * 32; i++)
        {
            // Red grows to the right, green upwards; a dark frame shows what is cut off.
            int x = i % 64, y = i / 64;
            var rim = x is 0 or 63 || y is 0 or 31;
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = rim ? ((byte)40, (byte)40, (byte)40, (byte)255) : ((byte)(x * 4), (byte)(y * 8), (byte)120, (byte)255);
        }
        stripes.Apply();
        // The picture is 2:1 and the frame 7:5, so the ways of fitting differ visibly. Fit gives
        // 70 by 35 with bands left over, Cover gives 100 by 50 and loses 15 at either side, and
        // Stretch distorts.
        Element Frame(ImageFit fit, Color tint) => new() { Width = 70, Height = 50, MarginRight = 12, Radius = 10, BackgroundColor = Well, BackgroundImage = stripes, ImageFit = fit, ImageTint = tint };
        return Row(Frame(ImageFit.Fit, Colours.White), Frame(ImageFit.Cover, Colours.White), Frame(ImageFit.Stretch, Colours.White), Frame(ImageFit.Cover, new Color(1, 1, 1, 0.4f)), Frame(ImageFit.Cover, AccentTint));
    }

    static Element Transforms()
    {
        Element Card(string text) => Fill(new Element { Width = 80, Height = 50, MarginRight = 14, Radius = 12, BackgroundColor = Accent, Justify = Justify.Center }, Text(text, 14, OnAccent));
        var faded = Card("半透明"); faded.Opacity = 0.55f;
        // The disc reaches 10 beyond the card to the right and below. Where the two overlap, one
        // can see whether the opacity is applied to card and child together or to each alone.
        faded.Add(new Element { Absolute = true, Left = 50, Top = 20, Width = 40, Height = 40, BackgroundColor = Alert, Radius = 20 });
        var small = Card("缩小"); small.Scale = new Vector2(0.8f);
        var turned = Card("倒置"); turned.Rotation = 180;
        var tilted = Card("倾斜"); tilted.Rotation = 12;
        var clipped = Card("裁切"); (clipped.Clips, clipped.Radius) = (true, 25);
        // This child sticks out above and to the right, and the radius of 25 is half the card's
        // height. It must therefore be cut along the round end, not just along a rectangle.
        clipped.Add(new Element { Absolute = true, Left = 50, Top = -10, Width = 60, Height = 40, BackgroundColor = Alert });
        return Row(faded, small, turned, tilted, clipped);
    }

    static Element Drawing()
    {
        var arc = new Element { Height = 74, Width = 380 };
        arc.Draw = p =>
        {
            (p.LineWidth, p.StrokeColor) = (6, PaperEdge);
            // The curve is drawn in two strokes that meet at t = 0.4, the pale rest first and the
            // accent part after it, so the accent lies on top at the joint.
            Path(p, 0.4f, 1);
            p.StrokePath();
            p.StrokeColor = Accent;
            Path(p, 0, 0.4f);
            p.StrokePath();
            p.Begin();
            p.MoveTo(new Vector2(150, 60));
            // The points are joined crosswise into a star whose outline crosses itself, which
            // shows how the fill treats overlaps. The two lower points, at y = 100, lie below the
            // element's height of 74.
            foreach (var at in new Vector2[] { new(230, 60), new(165, 100), new(190, 38), new(215, 100) }) p.LineTo(at);
            p.Close();
            (p.FillColor, p.StrokeColor, p.LineWidth) = (Accent.WithAlpha(0.16f), Accent, 2.5f);
            p.Fill();
            p.StrokePath();
        };
        return arc;

        static void Path(Painter p, float from, float to)
        {
            p.Begin();
            for (var i = 0; i <= 40; i++)
            {
                // Forty steps from one end to the other: with 0.4 and 1, i = 20 gives t = 0.7.
                // Then x runs from 6 to 374 within the width of 380, and y is 64 at both ends of
                // the full curve and about 28 in the middle.
                var t = from + (to - from) * i / 40;
                var at = new Vector2(6 + t * 368, t * -168 * (1 - t) * 0.86f + 64);
                if (i == 0) p.MoveTo(at); else p.LineTo(at);
            }
        }
    }

    static Element Sliders()
    {
        var all = Column();
        // Both ends and a value between them, as the thumb is most easily misplaced at 0 and 1.
        foreach (var value in new[] { 0f, 0.35f, 1f })
        {
            var slider = new Slider { Value = value, Grow = 1 };
            InterfaceSheet.Style(slider);
            var row = Row(Text("音量", 14, InkSoft), slider);
            (row.Height, row[0].Width) = (36, 48);
            all.Add(row);
        }
        return all;
    }

    static Element Fields()
    {
        TextField Field(string value, string placeholder)
        {
            var field = new TextField { Value = value, Placeholder = placeholder, MarginBottom = 8, FontSize = 14 };
            var box = field.Box;
            (box.Height, box.Radius, box.BorderWidth, box.BorderColor, box.BackgroundColor, box.Padding) = (38, 12, 1, PaperEdge, Colours.White, new Sides(0, 10));
            return field;
        }
        // Three cases: an empty field that shows its placeholder, a short value, and one of 70,000
        // characters that strains layout and clipping in a single line.
        return Column(Field("", "粘贴朋友发的 QTZ1: 分享码"), Field("烟雨小镇", ""), Field(string.Concat(Enumerable.Repeat("QTZ1:很长很长的分享码 ", 5000)), ""));
    }

    static Element Scrolling()
    {
        var list = new ScrollView { Height = 120, BackgroundColor = Well, Radius = 14, Padding = 8 };
        for (var i = 1; i <= 9; i++) list.Add(new Label($"第 {i} 座桥") { FontSize = 14, Padding = new Sides(5, 8) });
        // Starts scrolled by 40, so that rows are cut at the upper edge as well as the lower.
        list.Position = 40;
        var strip = new ScrollView(horizontal: true) { MarginTop = 8 };
        foreach (var name in "石桥 木桥 廊桥 拱桥 平桥 浮桥 曲桥 汀步 栈道".Split(' '))
            strip.Add(new Label(name) { FontSize = 14, Height = 40, Padding = new Sides(0, 13), MarginRight = 6, Radius = 13, BackgroundColor = AccentTint, BorderWidth = 1.5f, BorderColor = Accent, TextColor = AccentInk, TextAlign = TextAlign.MiddleCenter });
        strip.Position = 30;
        return Column(list, strip);
    }

    static Element Lines()
    {
        var all = Column();
        foreach (var justify in Enum.GetValues<Justify>())
        {
            var line = new Element { Direction = Direction.Row, Justify = justify, AlignItems = Align.End, MarginBottom = 4, BackgroundColor = Well };
            // Widths go 30, 38, 46, 54 and heights 8, 11, 14, 17. The unequal sizes make the
            // spacing of each Justify value and the alignment at the lower edge easy to check.
            for (var i = 0; i < 4; i++) line.Add(new Element { Width = 30 + i * 8, Height = 8 + i * 3, BackgroundColor = i % 2 == 0 ? Accent : Alert });
            all.Add(line);
        }
        var wrapped = new Element { Direction = Direction.Row, WrapsChildren = true };
        // With their margins the boxes need 924 in one line; in a narrower column they break into
        // several.
        for (var i = 0; i < 14; i++) wrapped.Add(new Element { Width = 60, Height = 10, MarginRight = 6, MarginBottom = 6, BackgroundColor = PaperEdge, Radius = 5 });
        all.Add(wrapped);
        return all;
    }
}
