/*
 * Checks the layout engine on a bare Panel without a window. Most tests build a small tree, often
 * with the With helper, and hand it to Expect, which adds it to the panel's root, runs
 * Interface.Update and compares the bounds of all its elements. Others change elements between
 * updates to check scrolling and text wrapping. The random test compares the layout after small
 * changes with a complete new one. Each test opens its own panel on a screen of 1000 by 600, and
 * Dispose closes it.
 */
namespace Reedhaven.Engine.Tests;

/// <summary>Boxes in rows and columns; all numbers were worked out by hand.</summary>
public sealed class LayoutTests : IDisposable
{
    readonly Panel panel = new();

    public LayoutTests()
    {
        (App.ScreenWidth, App.ScreenHeight) = (1000, 600);
        Interface.Open(panel);
    }

    public void Dispose() => Interface.Close(panel);

    static Element Box(float width, float height) => new() { Width = width, Height = height };

    /// <summary>Lays out and compares places in the order of the tree, the root's first child first.</summary>
    void Expect(Element root, params (float X, float Y, float Width, float Height)[] expected)
    {
        // With Start the tree under test keeps its own size and is not stretched to the width of
        // the screen.
        panel.Root.AlignItems = Align.Start;
        panel.Root.Add(root);
        Interface.Update();
        var all = new List<Element>();
        root.FindAll(all);
        Assert.Equal(expected, all.Select(e => (Near(e.Bounds.X), Near(e.Bounds.Y), Near(e.Bounds.Width), Near(e.Bounds.Height))));

        static float Near(float v) => MathF.Round(v, 2);
    }

    [Fact]
    public void GrowSharesFreeRoomAndShrinkWhatIsMissing()
    {
        // Inside the padding 280 is free; the box and the margin take 60, leaving 220, or 110 for
        // each growing child. The last stops at 40, so the other gets the remaining 180 and spans
        // 70 to 250.
        Expect(new Element
        {
            Width = 300, Height = 100, Direction = Direction.Row, Padding = 10,
        }.With(
            Box(50, 20),
            new Element { Grow = 1, Basis = 0, MarginLeft = 10 },
            new Element { Grow = 1, Basis = 0, MaxWidth = 40 }),
            (0, 0, 300, 100), (10, 10, 50, 20), (70, 10, 180, 80), (250, 10, 40, 80));
    }

    /// <summary>
    /// The second child can shrink only from 300 to 250, so the first has to give the other 50 and
    /// ends at 50. The third may not shrink and has no width, and stands at the far edge.
    /// </summary>
    [Fact]
    public void ShrinkingFollowsSizeAndStopsAtTheMinimum()
    {
        // 100 units are missing: by size 25 and 75, but the second may only give 50.
        Expect(new Element { Width = 300, Direction = Direction.Row }.With(
            Box(100, 10),
            new Element { Width = 300, Height = 10, MinWidth = 250 },
            new Element { Width = 0, Height = 10, Shrink = 0 }),
            (0, 0, 300, 10), (0, 0, 50, 10), (50, 0, 250, 10), (300, 0, 0, 10));
    }

    [Fact]
    public void AWrappingRowGrowsInHeightLineByLine()
    {
        // The first two fill the line exactly: 40 + 10 + 50 = 100. That line is 30 high, so the
        // third begins at 5 + 30 + 4 = 39, and the whole is 5 + 30 + 14 + 5 = 54 high.
        Expect(new Element { Width = 100, Direction = Direction.Row, WrapsChildren = true, AlignItems = Align.Start, Padding = new Sides(5, 0) }.With(
            new Element { Width = 40, Height = 20, MarginRight = 10 },
            new Element { Width = 50, Height = 30 },
            new Element { Width = 60, Height = 10, MarginTop = 4 }),
            (0, 0, 100, 54), (0, 5, 40, 20), (50, 5, 50, 30), (0, 39, 60, 10));
    }

    [Fact]
    public void AbsoluteChildrenMeasureFromInsideTheBorderAndIgnoreThePadding()
    {
        // The border leaves 196 by 96 from (2, 2). The second child lies at 198 − 10 − 30 = 158
        // and, with a negative bottom, at 98 + 6 − 12 = 92. Percentages count from 196: left 2 +
        // 98 = 100, width 49. Only the last box, which is in the flow, feels the padding: 2 + 20 =
        // 22.
        var parent = new Element { Width = 200, Height = 100, Padding = 20, BorderWidth = 2 }.With(
            new Element { Absolute = true, Left = 0, Top = 0, Right = 0, Bottom = 0 },
            new Element { Absolute = true, Right = 10, Bottom = -6, Width = 30, Height = 12 },
            new Element { Absolute = true, Top = 8, AlignSelf = Align.Center }.With(Box(60, 10)),
            new Element { Absolute = true, Left = Length.Percent(50), Width = Length.Percent(25), Height = 4 },
            Box(10, 10));
        Expect(parent,
            (0, 0, 200, 100), (2, 2, 196, 96), (158, 92, 30, 12), (70, 10, 60, 10), (70, 10, 60, 10), (100, 2, 49, 4), (22, 22, 10, 10));
    }

    [Fact]
    public void LinesAreJustifiedAndAligned()
    {
        // The three take 60 of 200, and the remaining 140 makes two gaps of 70, so they start at
        // 0, 90 and 180. The last has no height of its own and is stretched to 40.
        Expect(new Element { Width = 200, Height = 40, Direction = Direction.Row, Justify = Justify.SpaceBetween, AlignItems = Align.Center }.With(
            Box(20, 20), new Element { Width = 20, Height = 10, AlignSelf = Align.End }, new Element { Width = 20, AlignSelf = Align.Stretch }),
            (0, 0, 200, 40), (0, 10, 20, 20), (90, 30, 20, 10), (180, 0, 20, 40));
    }

    [Fact]
    public void AScrollingBodyTakesWhatTheMaximumHeightLeaves()
    {
        var body = new ScrollView { Shrink = 1 };
        var sheet = new Element { Width = 100, MaxHeight = 200 }.With(new Element { Height = 40, Shrink = 0 }, body);
        var inside = body.Add(Box(80, 100));
        // Five places for four elements made here: the ScrollView holds its children in an element
        // of its own, which FindAll also returns. At 140 the sheet is still below its maximum.
        Expect(sheet, (0, 0, 100, 140), (0, 0, 100, 40), (0, 40, 100, 100), (0, 40, 100, 100), (0, 40, 80, 100));

        // The sheet now stops at 200 and its head keeps 40, leaving 160 for the body. The range is
        // 500 − 160 = 340, and the position of 1000 is cut to it.
        inside.Height = 500;
        body.Position = 1000;
        Interface.Update();
        Assert.Equal((200, 160, 340, 340), (sheet.ActualHeight, body.ActualHeight, body.Range, body.Position));

        // The place is kept while the content is replaced, and brought into range by the next layout.
        body.Clear();
        Assert.Equal(340, body.Position);
        body.Add(Box(80, 300));
        Interface.Update();
        // The new content is 300 high, so the range is 300 − 160 = 140.
        Assert.Equal(140, body.Position);

        // What lies below a change stays in its place.
        body.Position = 100;
        // Keeps the distance to the end through the next layout. Position 100 in a range of 140 is
        // 40 from the end; 50 more above make the range 190, so the position becomes 150.
        body.HoldEnd();
        body.Insert(0, Box(80, 50));
        Interface.Update();
        Assert.Equal(150, body.Position);
    }

    [Fact]
    public void ALabelThatIsMadeNarrowerWrapsAnewAndPushesWhatFollowsDown()
    {
        var label = new Label("水乡泽国水乡泽国水乡泽国") { FontSize = 20, TextWraps = true };
        var below = Box(10, 10);
        panel.Root.Add(new Element { Width = 150 }).With(new Element { Direction = Direction.Row }.With(Box(40, 10), label), below);
        Interface.Update();
        var line = new Label("水") { FontSize = 20 };
        panel.Root.Add(line);
        Interface.Update();

        // Twelve characters of 20 need 240; 240 + 40 − 150 = 130 are missing, of which the label gives 130 · 240 / 280.
        Assert.Equal(240 - 130 * 240 / 280f, label.ActualWidth, 0.01f);
        // About 128.6 wide, the label fits six characters of 20 on a line, so its twelve need two
        // lines. The separate one-line label gives the line's height without assuming the font's.
        Assert.Equal(line.ActualHeight * 2, label.ActualHeight, 0.01f);
        Assert.Equal(label.ActualHeight, below.Bounds.Y, 0.01f);
    }

    /// <summary>A change is followed only as far as it reaches; the result must be that of laying out everything.</summary>
    [Fact]
    public void LayoutAfterAnyChangeEqualsLayoutFromScratch()
    {
        // A fixed seed makes a failing round and element come up again in the next run.
        var random = new Random(11);
        var all = new List<Element> { panel.Root };
        for (var i = 0; i < 80; i++)
        {
            Element e = random.Next(4) switch { 0 => new Label("水乡泽国，小桥流水人家"), 1 when i % 8 == 0 => new ScrollView(random.Next(2) == 0), _ => new Element() };
            var parent = all[random.Next(all.Count)];
            // Labels get no children here; an element that drew one as its parent goes under the
            // root instead.
            all.Add(parent is Label ? panel.Root.Add(e) : parent.Add(e));
        }
        for (var round = 0; round < 400; round++)
        {
            // Starts from index 1, so the root itself is never changed or moved.
            for (var n = random.Next(1, 4); n > 0; n--) Change(all[random.Next(1, all.Count)]);
            Interface.Update();
            // Remembers the result of the partial layout. Marking the scale and the picture as
            // changed then makes the next update lay out the whole tree for comparison.
            var found = all.Select(e => (e.Offset, e.Size)).ToList();
            panel.Root.ScaleChanged();
            panel.PictureChanged();
            Interface.Update();
            // Elements that are not shown are left out, since their places do not count.
            for (var i = 0; i < all.Count; i++)
                if (all[i].IsShown && (all[i].Offset, all[i].Size) != found[i])
                    Assert.Fail($"round {round}, element {i}: {found[i]} instead of {(all[i].Offset, all[i].Size)}");
        }

        void Change(Element e)
        {
            switch (random.Next(18))
            {
                case 0: e.Width = Any(); break;
                case 1: e.Height = Any(); break;
                case 2: e.Absolute = !e.Absolute; break;
                case 3: (e.Left, e.Top) = (Any(), Any()); break;
                case 4: (e.Right, e.Bottom) = (Any(), Any()); break;
                case 5: e.Displayed = !e.Displayed; break;
                case 6: e.Direction = (Direction)random.Next(2); break;
                case 7: e.Grow = random.Next(2); break;
                case 8: e.Shrink = random.Next(2); break;
                case 9: e.WrapsChildren = !e.WrapsChildren; break;
                case 10: (e.AlignSelf, e.AlignItems) = ((Align)random.Next(5), (Align)random.Next(1, 5)); break;
                case 11: e.Padding = random.Next(8); break;
                case 12: e.MaxWidth = Any(); break;
                case 13: e.MinHeight = random.Next(40); break;
                case 14: e.FontSize = random.Next(3) == 0 ? null : random.Next(10, 24); break;
                case 15: e.TextWraps = random.Next(2) == 0; break;
                // The text grows by four characters at a time and, once past 30, falls back to
                // one, so labels both lengthen and shorten.
                case 16 when e is Label label: label.Text = label.Text.Length > 30 ? "桥" : label.Text + "桥边红药"; break;
                default:
                    var parent = all[random.Next(all.Count)];
                    // Moves the element to another place in the tree. The check keeps it from
                    // being put into itself or its own descendants, which would make a loop.
                    if (parent is not Label && !parent.IsWithin(e)) parent.Insert(random.Next(3), e);
                    break;
            }
        }

        Length Any() => random.Next(4) switch { 0 => Length.Auto, 1 => Length.Percent(random.Next(10, 100)), _ => random.Next(10, 200) };
    }

    [Fact]
    public void ResultsAreUnknownBeforeTheFirstLayoutAndIncludeTransformsAfterIt()
    {
        var outer = new Element { Width = 100, Height = 100, Scale = new Vector2(0.5f) };
        var inner = outer.Add(new Element { Width = 20, Height = 10, Translate = new Vector2(10, 0), Rotation = 90 });
        // Before a layout the bounds are NaN, while the actual width is already a plain 0.
        Assert.True(float.IsNaN(inner.Bounds.X));
        Assert.Equal(0, inner.ActualWidth);

        // Turned about its centre (10, 5) and moved, the box spans 15 to 25 and −5 to 15; halved about (50, 50).
        Expect(outer, (25, 25, 50, 50), (32.5f, 22.5f, 5, 10));
        // The inner corner (0, 0) turns about (10, 5) to (15, −5) and moves to (25, −5). Halved
        // about (50, 50), it lies at (37.5, 22.5), the top right of the bounds above.
        Assert.Equal(new Vector2(37.5f, 22.5f), inner.ToPanel(default), (a, b) => Vector2.Distance(a, b) < 0.001f);
    }
}

static class Trees
{
    /// <summary>
    /// Returns the parent, so that a whole tree can be written as one nested expression.
    /// </summary>
    public static Element With(this Element parent, params Element[] children)
    {
        foreach (var child in children) parent.Add(child);
        return parent;
    }
}
