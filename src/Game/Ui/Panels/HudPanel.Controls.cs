/*
 * Builds the small controls that panels share: headings, rows, grids, tiles, chips, tabs, sliders,
 * switches and text fields. Each method but Switch hangs its elements into the parent it is given,
 * and most return the element that the caller goes on to name, fill or adjust. Spread, Grid and
 * Chip are the bases from which the larger ones are put together. Presses go straight to the
 * caller's action, and the on state is drawn only once, while building; the slider alone redraws
 * itself as it is dragged.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

// The controls that sheets and trays are filled with. They show what is set and never change it themselves: a press changes
// the model, and whoever made the control makes it anew.
public abstract partial class HudPanel
{
    /// <summary>The title of a group, with things to do for all of it at the right.</summary>
    protected Label Heading(Element parent, string text, params ReadOnlySpan<(string Text, Action Click)> links)
    {
        var row = Spread(parent);
        row.Margin = new Sides(0, 12, 0, 8);
        var title = row.Add(Text(text, FontS, InkSoft));
        // Without links the title is alone in its row, and a caller may add something of its own
        // there through the title's Parent, as LabCard does with its search field.
        if (links.Length == 0) return title;
        var right = row.Add(Box(Direction.Row));
        foreach (var (name, click) in links)
        {
            var link = right.Add(Text(name, FontS, AccentInk));
            (link.Name, link.Pickable, link.MarginLeft) = (name, true, 16);
            Press(link, click);
        }
        return title;
    }

    /// <summary>A line whose ends are pushed apart, such as a name and its switch.</summary>
    protected static Element Spread(Element parent, float height = float.NaN)
    {
        var line = parent.Add(Box(Direction.Row));
        (line.Height, line.Justify) = (height, Justify.SpaceBetween);
        return line;
    }

    /// <summary>
    /// Puts a name and a control at the two ends of a row 40 high. It returns the control, not the
    /// row.
    /// </summary>
    protected Element Line(Element parent, string text, Element control)
    {
        var line = Spread(parent, 40);
        line.Add(Text(text, FontS, Ink));
        return line.Add(control);
    }

    protected static Element Grid(Element parent)
    {
        var grid = parent.Add(Box(Direction.Row));
        (grid.WrapsChildren, grid.AlignItems) = (true, Align.Start);
        return grid;
    }

    /// <summary>A grid behind the name of what it chooses.</summary>
    protected Element LabelRow(Element parent, string label)
    {
        var row = parent.Add(Box(Direction.Row));
        (row.AlignItems, row.MarginTop) = (Align.Start, 6);
        var name = row.Add(Text(label, FontS, InkSoft));
        (name.Width, name.Height, name.TextAlign, name.Shrink) = (48, 36, TextAlign.MiddleLeft, 0);
        // The name has a fixed width and does not shrink, so the grid, growing from a basis of 0,
        // takes what is left. The grid is returned, so that its Count covers cells only and not
        // the name.
        var grid = Grid(row);
        (grid.Grow, grid.Basis) = (1, 0);
        return grid;
    }

    /// <summary>One cell of a grid: a round icon with its name below.</summary>
    protected Element Tile(Element grid, float width, int columns, string icon, string name, bool on, Action click, Color? tone = null, bool onRelease = false)
    {
        var d = Phone ? 52 : 60;
        // Rounded down so that the last tile of a row does not wrap: a width of 350 in 4 columns
        // gives 87 each, 348 together.
        var tile = grid.Add(new Element { Width = MathF.Floor(width / columns), AlignItems = Align.Center, MarginBottom = 10 });
        var coin = tile.Add(Coin(icon, d, 0.5f));
        // The coin lets the pointer through, so that icon and name act as one button, the tile.
        coin.Pickable = false;
        // The first child of a coin is its icon. Being on goes before a tone, so a tile that is on
        // loses its own colour.
        coin[0].ImageTint = on ? AccentInk : tone ?? Ink;
        MarkWell(coin, on);
        tile.Add(Text(name, FontS, Ink)).MarginTop = 6;
        Press(tile, click, onRelease);
        return tile;
    }

    /// <summary>Half a row wide, with its name beside the icon.</summary>
    protected Element Pill(Element row, float width, string icon, string name, bool on, Action click)
    {
        // Counted before the pill is added: the pills at 0, 2 and 4 stand left and carry the gap
        // of 10. The row may therefore hold nothing but pills, or the sides are swapped.
        var left = row.Count % 2 == 0;
        // With a width of 350 each pill is 170 wide, and 170 + 10 + 170 fills the row exactly.
        var pill = row.Add(Box(Direction.Row));
        (pill.Pickable, pill.Width, pill.Height, pill.Radius) = (true, MathF.Floor((width - 10) / 2), 48, 16);
        (pill.MarginBottom, pill.MarginRight) = (10, left ? 10 : 0);
        Pad(pill, 0, 12);
        MarkWell(pill, on);
        pill.Add(Icon(icon, 24, on ? AccentInk : Ink));
        pill.Add(Text(name, FontS, on ? AccentInk : Ink)).MarginLeft = 10;
        Press(pill, click);
        return pill;
    }

    /// <summary>Tabs in one track, of which one is on.</summary>
    protected void Segments(Element parent, string[] names, int on, Action<int> pick)
    {
        var track = parent.Add(Box(Direction.Row));
        (track.BackgroundColor, track.Radius, track.Padding, track.Margin) = (Well, 14, 3, new Sides(4, 0));
        foreach (var (i, name) in names.Index())
        {
            // The corners run parallel to the track's: its radius of 14 less its padding of 3 is
            // 11. Equal Grow from a Basis of 0 makes the tabs equally wide, however long their
            // names are.
            var segment = track.Add(new Element { Name = "tab-" + i, Grow = 1, Basis = 0, Height = 36, Radius = 11, AlignItems = Align.Center, Justify = Justify.Center });
            if (i == on) segment.BackgroundColor = Paper;
            segment.Add(Text(name, FontS, i == on ? Ink : InkSoft));
            // Each pass has its own i, so each press reports its own tab.
            Press(segment, () => pick(i));
        }
    }

    /// <summary>Equal chips side by side, of which one is on.</summary>
    protected Element Choice(Element parent, float height, string[] names, int on, Action<int> pick, string key)
    {
        var row = parent.Add(Box(Direction.Row));
        foreach (var (i, name) in names.Index())
        {
            // Chips share the width equally, with gaps of 6 between them and none after the last,
            // so that the row ends flush with its parent.
            var (chip, label) = Chip(row, name, height, 12, 10, () => pick(i));
            (chip.Name, chip.Grow, chip.Basis, chip.MarginRight) = (key + i, 1, 0, i < names.Length - 1 ? 6 : 0);
            MarkChip(chip, label, i == on);
        }
        return row;
    }

    /// <summary>
    /// The base of Choice, TextChip and Button. It returns the label too, because they colour it
    /// after the chip is made.
    /// </summary>
    protected (Element Chip, Label Label) Chip(Element parent, string label, float height, float radius, float pad, Action click)
    {
        var chip = parent.Add(new Element { Height = height, MinWidth = 44, Radius = radius, AlignItems = Align.Center, Justify = Justify.Center });
        Pad(chip, 0, pad);
        var text = chip.Add(Text(label, FontS, Ink));
        Press(chip, click);
        return (chip, text);
    }

    protected Element TextChip(Element row, string name, bool on, Action click)
    {
        var (chip, label) = Chip(row, name, 40, 13, 13, click);
        (chip.MarginRight, chip.MarginBottom) = (6, 6);
        MarkChip(chip, label, on);
        return chip;
    }

    /// <summary>A choice that the building lab offers.</summary>
    protected Element LabChip(Element row, BuildLab.Chip chip)
    {
        var e = TextChip(row, chip.label, chip.on, chip.action);
        e.Name = "lab-" + chip.label;
        // The action stays attached; it is Pickable that keeps presses from a chip that is not
        // enabled.
        if (!chip.enabled) (e.Opacity, e.Pickable) = (0.35f, false);
        return e;
    }

    /// <summary>A slider from 0 to 1 behind its name.</summary>
    protected Slider Level(Element parent, string label, float value, Action<float> set, string? icon = null, float labelWidth = 0)
    {
        var row = parent.Add(Box(Direction.Row));
        row.Height = 44;
        if (icon is not null) row.Add(Icon(icon, 22, Ink)).MarginRight = 8;
        // A given labelWidth goes first, so that several sliders can begin on one line. Otherwise
        // one or two characters get 48, and longer names at least 72: at a FontS of 14, four
        // characters come to 70 and are raised to 72, five get 84. What still does not fit ends in
        // an ellipsis.
        var name = row.Add(Text(label, FontS, icon is null ? InkSoft : Ink));
        (name.Width, name.TextAlign, name.Shrink) = (labelWidth > 0 ? labelWidth : label.Length < 3 ? 48 : MathF.Max(72, FontS * label.Length + 14), TextAlign.MiddleLeft, 0);
        (name.Ellipsis, name.PaddingRight) = (true, 6);
        var slider = row.Add(new Slider { Grow = 1 });
        slider.Track.BackgroundColor = Well;
        slider.Thumb.BackgroundColor = Knob;
        Border(slider.Thumb, PaperEdge, 1);
        // SetLevel finds this fill as Track[0] and gives it its width, so nothing may be put into
        // the track before it.
        slider.Track.Add(new Element { Absolute = true, Left = 0, Top = 0, Bottom = 0, Radius = 4, BackgroundColor = Accent, Pickable = false });
        // Set before the handler is attached, so that making a slider does not call the caller's
        // set.
        SetLevel(slider, value);
        // The fill follows the hand at once, without waiting for the caller to build the control
        // anew.
        slider.Changed += v =>
        {
            SetLevel(slider, v);
            set(v);
        };
        return slider;
    }

    protected static void SetLevel(Slider slider, float value)
    {
        slider.Value = value;
        // The fill's width is a share of the track, 0.25 being 25 percent, so value has to lie
        // from 0 to 1.
        slider.Track[0].Width = Length.Percent(100 * value);
    }

    /// <summary>Whether a slider inside an element is being dragged.</summary>
    protected static bool Dragged(Element within)
    {
        // Looks through the elements as they are now, at each call; without any slider the answer
        // is false.
        var sliders = new List<Slider>();
        within.FindAll(sliders);
        return sliders.Exists(static s => s.IsHeld);
    }

    /// <summary>
    /// Returned without a parent, ready to be handed to Line. The knob keeps 3 from either end:
    /// when on, 48 - 23 - 22 leaves 3 at the right.
    /// </summary>
    protected static Element Switch(bool on, Action click)
    {
        var track = new Element { Width = 48, Height = 28, Radius = 14, BackgroundColor = on ? Accent : Well, Shrink = 0 };
        track.Add(new Element { Absolute = true, Left = on ? 23 : 3, Top = 3, Width = 22, Height = 22, Radius = 11, BackgroundColor = Knob, Pickable = false });
        Press(track, click);
        return track;
    }

    /// <summary>One line to write in.</summary>
    protected TextField Field(Element parent, string value, string placeholder, float size, float height)
    {
        var field = parent.Add(new TextField { Value = value, Placeholder = placeholder, FontSize = size, TextColor = Ink });
        (field.Box.Height, field.Box.Radius, field.Box.BackgroundColor) = (height, 12, Paper);
        Pad(field.Box, 0, 10);
        Border(field.Box, PaperEdge, 1);
        return field;
    }

    /// <summary>A small button of one colour on another.</summary>
    protected Element Button(Element parent, string name, float height, float pad, Color ink, Color ground, Action click)
    {
        // Half the height as radius makes the ends fully round.
        var (chip, label) = Chip(parent, name, height, height / 2, pad, click);
        (chip.BackgroundColor, chip.MarginRight, label.TextColor, label.Bold) = (ground, 8, ink, true);
        return chip;
    }
}
