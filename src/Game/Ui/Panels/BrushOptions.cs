/*
 * Lets the player set the brush's width and variant with a bar of size dots and mode chips. Build
 * makes the elements once, enough for whichever tool has the most variants, and Refresh then
 * shows, labels and marks them from the brush. A press writes to the brush and calls
 * CompactTools.Chosen, which folds the options away and refreshes the HUD. The marks therefore
 * follow the brush, and this panel keeps no selection of its own.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>How the tool in hand paints: how wide, and in which of its variants.</summary>
public sealed class BrushOptions : HudPanel
{
    /// <summary>
    /// Both arrays need the same length: Build makes one dot for each sculpt size, and its press
    /// uses that index in either array.
    /// </summary>
    static readonly float[] SculptSizes = [1, 2.5f, 5, 8], PaintSizes = [0.5f, 1.3f, 2.6f, 4];

    static ReadOnlySpan<BrushMode> ModesOf(Tool tool) => Island.Kind.Modes(tool);

    readonly List<Element> sizeDots = [];
    readonly List<(Element Chip, Label Label)> modeChips = [];
    Element optLine = null!;

    public Element Bar { get; private set; } = null!;

    /// <summary>
    /// Land qualifies in every case, Water only without the lotus pond, which is painted with the
    /// ordinary radius.
    /// </summary>
    static bool SculptSize(Brush b) => b.tool == Tool.Land || b.tool == Tool.Water && !b.lotusPond;

    public override void Build()
    {
        Bar = Hud.BottomRight.Add(new Element
        {
            Direction = Direction.Row, WrapsChildren = true, AlignItems = Align.Center, BackgroundColor = Paper, Radius = 20, MarginBottom = 8,
        });
        // The name of the tool in hand and its hint stand to the left.
        if (!Portrait) Bar.MaxWidth = SafeW - 2 * Margin - HintBox.Least - HintBox.Gap;
        Pad(Bar, 4, 6);
        Lip(Bar, PaperEdge, 3);

        for (var i = 0; i < SculptSizes.Length; i++)
        {
            // Copied for the press handler, because a for loop's variable is shared by all its
            // lambdas. The dots grow 6, 10, 14, 18.
            var (size, dot) = (i, 6 + 4 * i);
            var cell = Bar.Add(new Element { Width = Size.Compact ? 44 : Phone ? 32 : 38, Height = Size.Compact ? 44 : Phone ? 38 : 42, Radius = 18, AlignItems = Align.Center, Justify = Justify.Center });
            cell.Add(new Element { Width = dot, Height = dot, Radius = dot / 2f, Pickable = false });
            // The array is picked at the press, not here: the second dot means 2.5 for Land but
            // 1.3 for a tool that paints.
            Press(cell, () => SetSize((SculptSize(Brush!) ? SculptSizes : PaintSizes)[size]));
            sizeDots.Add(cell);
        }
        optLine = Bar.Add(new Element { Width = 1, Height = 20, Margin = new Sides(0, Phone ? 4 : 6), BackgroundColor = PaperEdge, Pickable = false });

        // On an upright phone it lies between two rows: all in one, the last variant would wrap alone.
        if (Portrait && Phone) (optLine.Width, optLine.Height, optLine.Margin) = (SafeW - 2 * Margin - 12, 1, new Sides(4, 0));

        var most = Enum.GetValues<Tool>().Max(static tool => ModesOf(tool).Length);
        for (var i = 0; i < most; i++)
        {
            var m = i;
            modeChips.Add(Chip(Bar, "", Size.Compact ? 44 : 36, 12, Phone ? 10 : 14, () => PickMode(m)));
            (modeChips[^1].Chip.Name, modeChips[^1].Chip.MarginRight) = ("mode-" + m, Phone ? 4 : 6);
        }
    }

    void SetSize(float v)
    {
        if (SculptSize(Brush!)) Brush!.sculptRadius = v;
        else Brush!.radius = v;
        Hud.Panel<CompactTools>().Chosen();
    }

    void PickMode(int m)
    {
        var modes = ModesOf(Brush!.tool);
        // Writes to each variant, on for the chosen one and off for the others, so that choosing
        // one clears the rest.
        for (var i = 0; i < modes.Length; i++) modes[i].Set(Brush, i == m);
        Hud.Panel<HintBox>().Hold(modes[m].Held, 2.4f);
        Hud.Panel<CompactTools>().Chosen();
    }

    public override void Refresh(Brush b)
    {
        // A switch that its tool has no chip for must not act unseen.
        if (b.tool != Tool.Land) b.cliff = b.terraces = false;
        if (b.tool != Tool.Water) b.lotusPond = false;

        // Relies on the order of the Tool enum: a tool placed up to Erase gets sizes unless it is
        // excluded here.
        var sized = b.tool <= Tool.Erase && b.tool != Tool.Pavilion && !b.Corridor && !b.FieldLine;
        var modes = ModesOf(b.tool);
        Bar.Displayed = sized || modes.Length > 0;
        optLine.Displayed = sized && modes.Length > 0;

        var sizes = SculptSize(b) ? SculptSizes : PaintSizes;
        var now = SculptSize(b) ? b.sculptRadius : b.radius;
        // The nearest size is marked, as the radius need not equal any of them: a sculpt radius of
        // 3 marks 2.5. On a tie the smaller stays, so 1.75 marks 1.
        var marked = 0;
        for (var i = 1; i < sizes.Length; i++)
            if (MathF.Abs(sizes[i] - now) < MathF.Abs(sizes[marked] - now)) marked = i;
        for (var i = 0; i < sizeDots.Count; i++)
        {
            sizeDots[i].Displayed = sized;
            sizeDots[i].BackgroundColor = i == marked ? AccentTint : AccentTint.WithAlpha(0);
            sizeDots[i][0].BackgroundColor = i == marked ? Accent : InkSoft;
        }

        // Searched from the end, so the last variant that reports itself set wins; at -1 no chip
        // is marked.
        var mode = modes.Length - 1;
        while (mode >= 0 && !modes[mode].IsSet(b)) mode--;
        for (var i = 0; i < modeChips.Count; i++)
        {
            var (chip, label) = modeChips[i];
            chip.Displayed = i < modes.Length;
            if (i >= modes.Length) continue;
            label.Text = Loc.T(modes[i].Label);
            MarkChip(chip, label, i == mode);
        }
    }
}
