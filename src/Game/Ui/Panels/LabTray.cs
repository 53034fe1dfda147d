/*
 * Fills a tray at the lower left with the controls of the active building lab. Update runs the
 * whole cycle: it hides the tray while no lab is active, and otherwise compares the lab's panel
 * key with the one last drawn and rebuilds everything when they differ. Fill turns each row of the
 * lab's panel into a slider, a switch, a grid of chips or the card of the chosen piece. The button
 * on that card writes to the opened state it shares with LabCard, so that the shelves show.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>How the tool of the building lab works: what it hangs on walls, how wide it draws, what it puts down.</summary>
public sealed class LabTray : HudPanel
{
    Element tray = null!;
    BuildLab.PanelState? seen;

    public override void Build()
    {
        tray = Hud.BottomLeft.Add(new Element { Name = "lab-tray", BackgroundColor = Paper, Radius = 20, MarginBottom = 4, Displayed = false });
        // In landscape the tray takes 70% of the safe width up to 960: a safe width of 1200 gives
        // 840, one of 1500 gives 960 instead of 1050.
        tray.MaxWidth = Portrait ? W - 2 * Margin : MathF.Min(0.7f * SafeW, 960);
        Pad(tray, 8, 8);
        Lip(tray, PaperEdge, 3);
    }

    public override void Update()
    {
        if (Lab is not { Active: true } lab)
        {
            (tray.Displayed, seen) = (false, null);
            return;
        }
        // Clearing the tray would destroy a control under the finger, so a busy hand or a drag
        // postpones the rebuild; seen stays old, and a later frame catches up.
        if (lab.hand.Busy || lab.PanelKey is var now && now == seen || Dragged(tray)) return;
        seen = now;
        tray.Clear();
        Fill(lab);
        tray.Displayed = tray.Count > 0;
    }

    void Fill(BuildLab lab)
    {
        // Switches and sliders share a line.
        var line = Box(Direction.Row);
        // The line is filled during the loop but joins the tray last, so it lies below grids and
        // the chosen piece, and not at all when empty.
        line.WrapsChildren = true;
        var rows = lab.Panel().FindAll(static r => r is { selection: false, shelves: false });
        foreach (var row in rows)
        {
            if (row.slider.Length > 0)
            {
                var box = line.Add(new Element { Grow = 1, Basis = 190, MarginRight = 8, Pickable = false });
                Level(box, row.slider, row.value, row.set).Parent!.Height = 40;
            }
            else if (row.pieces) AddChosen(lab);
            else if (row.chips.Count == 1) Switch(line, row.chips[0]);
            else
            {
                var grid = Grid(tray);
                foreach (var chip in row.chips) LabChip(grid, chip).MarginBottom = 4;
            }
        }
        if (line.Count == 0) return;
        line.MarginTop = tray.Count > 0 ? 6 : 0;
        tray.Add(line);
    }

    void Switch(Element line, BuildLab.Chip chip)
    {
        var e = LabChip(line, chip);
        (e.Direction, e.MarginBottom, e.MarginRight) = (Direction.Row, 0, 6);
        var icon = Icon(chip.icon, 20, chip.on ? AccentInk : Ink);
        icon.MarginRight = 6;
        e.Insert(0, icon);
    }

    /// <summary>The piece that the next press puts down, and the way to others.</summary>
    void AddChosen(BuildLab lab)
    {
        var opened = Kept<LabCard.Opened>();
        // With the shelves open and nothing picked there is no piece to name here.
        if (opened.Shelves && !lab.AnythingPicked) return;
        var entry = lab.catalog?.Find(lab.pieces.placeId);
        var row = Spread(tray);
        row.MinWidth = 260;
        var words = row.Add(Box(Direction.Column));
        (words.AlignItems, words.MarginLeft, words.MarginRight) = (Align.Start, 6, 16);
        words.Add(Text(entry?.name ?? "还没有选", FontM, Ink, bold: true));
        if (entry is not null) words.Add(Text("点地面放下，可以连着放", FontS, InkSoft)).MarginTop = 2;
        var open = TextChip(row, entry is null ? "选一件" : "换一件", false, () =>
        {
            // The piece is let go before the shelves open, and the filter is emptied so that no
            // earlier choice narrows them.
            lab.Unpick();
            (opened.Shelves, opened.Filter) = (true, "");
            lab.Touch();
        });
        (open.Name, open.MarginRight, open.MarginBottom) = ("lab-shelves", 0, 0);
    }
}
