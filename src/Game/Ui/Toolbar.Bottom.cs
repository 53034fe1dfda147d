/*
 * Builds the bottom bar and keeps its buttons in step with the brush. BuildBottom lays out the
 * columns, and FillTools makes the tool row and records its elements in toolButtons, which
 * MarkTools later needs to light the tool in hand. Presses only ask the brush for another tool;
 * the brush's own tool is the state that counts. OnToolChanged deals with what a new tool means
 * for the walk, the view and the rest of the toolbar.
 */
namespace Reedhaven;

// The bottom bar: the tools on the left, and on the right how they paint, with undo, redo and the empty hand.
public sealed partial class Toolbar
{
    // Buildings to edit or to build by hand get their coins when the game has them.
    static readonly (Tool Tool, string Label, string Key, string Icon)[] Tools =
    [
        (Tool.Water, "水",     "1", "ripple"),
        (Tool.Land,  "陆地",   "2", "mountain"),
        (Tool.Tree,  "树",     "3", "tree"),
        (Tool.House, "房子",   "4", "home"),
        (Tool.Path,  "石板路", "5", "road"),
        (Tool.Erase, "擦除",   "E", "eraser"),
    ];

    /// <summary>
    /// Has the same tools and keys as the list above; the names differ, and so does the icon of the
    /// tree.
    /// </summary>
    static readonly (Tool Tool, string Label, string Key, string Icon)[] DesertTools =
    [
        (Tool.Water, "水坑", "1", "ripple"),
        (Tool.Land,  "沙地", "2", "mountain"),
        (Tool.Tree,  "荒草", "3", "plant"),
        (Tool.House, "楼房", "4", "home"),
        (Tool.Path,  "公路", "5", "road"),
        (Tool.Erase, "擦除", "E", "eraser"),
    ];

    static (Tool Tool, string Label, string Key, string Icon)[] ToolsNow => Island.Desert ? DesertTools : Tools;

    readonly Dictionary<Tool, (Element Coin, Element Tag)> toolButtons = [];
    Element handButton = null!, undoButton = null!, redoButton = null!;
    /// <summary>
    /// What ToggleHand returns to; before any painting that is the house.
    /// </summary>
    Tool lastBrush = Tool.House;

    float RowHeight => phone ? 64 : 76;

    void BuildBottom(Element parent)
    {
        var left = Column(Align.Start);
        left.Left = Margin;
        // Held at both sides, the column is as wide as the screen allows, which the tool row needs
        // in order to spread out.
        if (portrait) left.Right = Margin;
        BuildHint(left);

        var side = Box(Direction.Row);
        handButton = side.Add(RoundButton("hand-stop", SideD, ToggleHand));
        // The brush is looked up at the press, so the button may be built before there is one.
        undoButton = side.Add(RoundButton("arrow-back-up", SideD, () => brush?.Undo(false)));
        redoButton = side.Add(RoundButton("arrow-forward-up", SideD, () => brush?.Undo(true)));
        undoButton.MarginLeft = redoButton.MarginLeft = phone && portrait ? 4 : 12;

        // On an upright screen all of it stands in one column above the tools.
        var right = portrait ? left : Column(Align.End);
        if (!portrait) right.Right = Margin;
        BuildWalkChip(right);
        BuildDensityBar(right);
        BuildOptions(right);
        // Added after the chip, the density bar and the options, so the round buttons stand below
        // them.
        right.Add(side);
        (side.Height, side.AlignSelf) = (RowHeight, Align.End);

        FillTools(left.Add(Box(Direction.Row)));

        Element Column(Align items) =>
            parent.Add(new Element { Absolute = true, Bottom = Margin, AlignItems = items, Pickable = false });
    }

    void FillTools(Element row)
    {
        (row.Pickable, row.Height, row.Radius, row.BackgroundColor) = (true, RowHeight, 26, Paper);
        Pad(row, 0, 4);
        Lip(row, PaperEdge, 4);
        // A tool in hand stands above the row, its name above that.
        row.MarginTop = 30;
        if (portrait) (row.AlignSelf, row.Justify) = (Align.Stretch, Justify.SpaceBetween);
        // Forgets the elements of an earlier filling, which MarkTools would otherwise go on
        // painting.
        toolButtons.Clear();
        // The largest size at which all tools fit: 8 is the row's padding and 2 the margins of a
        // cell. With 368 between the screen margins and six tools, (368 - 8) / 6 - 2 = 58, unless
        // ToolD is smaller.
        var d = MathF.Min(ToolD, (W - 2 * Margin - 8) / ToolsNow.Length - 2);
        foreach (var (tool, label, key, icon) in ToolsNow)
        {
            var cell = row.Add(new Element { Name = "tool-" + tool, Width = d, Height = d, AlignItems = Align.Center, Shrink = 0, Margin = new Sides(0, 1) });
            var coin = cell.Add(Coin(icon, d));
            Ease(coin, 0.25f, Eased.Scale, Eased.Translate, Eased.BackgroundColor);
            // The label is translated before the key is joined to it, because the text is looked
            // up by the label alone.
            var tag = cell.Add(Text(phone ? label : Loc.T(label) + " " + key, FontS, Paper));
            (tag.BackgroundColor, tag.Radius, tag.Absolute, tag.Bottom, tag.Displayed) = (Ink, 8, true, d + 16, false);
            Pad(tag, 3, 8);
            Press(cell, () => PressTool(tool));
            toolButtons[tool] = (coin, tag);
        }
    }

    void MarkTools(Brush b)
    {
        foreach (var (tool, (coin, tag)) in toolButtons)
        {
            // The pavilion has no button of its own and lights that of the house.
            var on = tool == b.tool || tool == Tool.House && b.tool == Tool.Pavilion;
            coin.BackgroundColor = on ? Accent : Accent.WithAlpha(0);
            Lip(coin, AccentEdge, on ? 3 : 0);
            coin[0].ImageTint = on ? OnAccent : Ink;
            coin.Translate = new Vector2(0, on ? -12 : 0);
            coin.Scale = new Vector2(on ? 1.0869565f : 1);
            tag.Displayed = on;
        }
        // Undo and redo vanish when there is nothing for them to do.
        undoButton.Displayed = b.island.World.CanUndo;
        redoButton.Displayed = b.island.World.CanRedo;
        MarkRound(handButton, b.tool == Tool.Look);
        // Custom and Look are not remembered, but the pavilion is, so the hand button can bring it
        // back.
        if (b.tool is not (Tool.Custom or Tool.Look)) lastBrush = b.tool;
    }

    /// <summary>The tool in hand is laid down when it is pressed again.</summary>
    void PressTool(Tool t)
    {
        if (brush is null) return;
        // With the pavilion in hand, pressing the house button lays it down and does not switch to
        // houses.
        var held = t == brush.tool || t == Tool.House && brush.tool == Tool.Pavilion;
        brush.SetTool(held ? Tool.Look : t);
    }

    void ToggleHand() => brush?.SetTool(brush.tool == Tool.Look ? lastBrush : Tool.Look);

    void OnToolChanged(Tool t)
    {
        if (t != Tool.Look)
        {
            // Painting ends a walk. Look passes by this branch, so the empty hand can be taken
            // during a walk or while the panels are hidden.
            rideCamera?.ExitWalk();
            // Whoever takes up a tool by its key wants to paint.
            if (viewOnly) LeaveView();
        }
        // The alternate mode does not carry over from one tool to the next.
        brush!.alt = false;
        Refresh();
    }
}
