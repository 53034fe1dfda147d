using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>What can be changed about the thing that is chosen in the building lab; and the shelves from which pieces are taken.</summary>
public sealed class LabCard : SheetPanel
{
    /// <summary>So many pieces need no search.</summary>
    const int Few = 16;

    /// <summary>What the player has open on the card.</summary>
    public sealed class Opened
    {
        public bool Shelves;
        public string Tab = "", Filter = "";

        /// <summary>What the card was last about.</summary>
        public BuildLab.LabThing? Thing;
    }

    /// <summary>Seconds for which the hand rests before the view moves by itself.</summary>
    const double Rest = 0.7;

    /// <summary>It comes no closer than this.</summary>
    const float Near = 5;

    BuildLab.PanelState? seen;
    bool wanted;
    double clearAt = double.MaxValue;

    Opened Now => Kept<Opened>();

    protected override bool Foldable => true;
    protected override float GreatestShare => 0.5f;
    protected internal override bool LeavesUndo => true;

    /// <summary>Nobody plays while building, so undo is alone there.</summary>
    protected override float Below => 2 * SideD + Margin;

    protected override object? Subject => (Lab?.Chosen, Now.Tab, Lab?.pieces.Shelf);

    public override void Update()
    {
        // Whatever ends the slide: until then nothing is written down.
        if (Lab is { hand.Sliding: true } held && !(held.Active && Dragged(Content))) held.hand.Sliding = false;
        if (Lab is not { Active: true } lab)
        {
            if (Open) Display(false);
            seen = null;
            return;
        }
        // Nothing comes up or moves under the hand.
        if (lab.hand.Busy)
        {
            clearAt = double.MaxValue;
            return;
        }
        if (lab.PanelKey is var now && now != seen)
        {
            seen = now;
            wanted = lab.Panel().Exists(r => r.selection || r.pieces && Now.Shelves);
            if (lab.Chosen != Now.Thing) Fold(false);
            if (wanted) Render();
            else if (Open) Display(false);
        }
        // Another sheet that was open in between has hidden it.
        if (wanted && !Open && Hud.OpenSheet is null) Display(true);
        if (lab.Chosen != Now.Thing) clearAt = Clock.UnscaledTime + Rest;
        Now.Thing = lab.Chosen;
        if (Open && Now.Thing is not null && Clock.UnscaledTime > clearAt) ClearTheView(lab);
    }

    /// <summary>Moves the view when a panel or the edge of the window hides a handle of what is chosen, and closer when that is too small to have any. Who puts down piece after piece aims at a view that rests.</summary>
    void ClearTheView(BuildLab lab)
    {
        clearAt = double.MaxValue;
        if (lab is { mode: BuildLab.Mode.Place, pieces.Adds: true }) return;
        if (Scene.MainCamera is not { } lens || Kept<Ride>().Camera is not { } view || lab.FocusXZ is not { } at) return;
        var centre = new Vector3(at.X, lab.GroundAt(at), at.Y);
        var handles = lab.hand.Handles(lens);
        var small = handles.Count == 0 && lab.mode is not (BuildLab.Mode.Place or BuildLab.Mode.Bed) && view.distance > Near;
        List<Vector3> points = [centre, .. handles.Select(static h => h.Handle.world)];
        var window = new Rect(0, 0, App.ScreenWidth, App.ScreenHeight);
        if (!small && points.TrueForAll(p => lens.ToScreen(p) is var at && window.Contains(new Vector2(at.X, at.Y)) && !Toolbar.PointerOverUI(at.X, at.Y))) return;
        view.Frame([.. points], centre, small ? 0.8f * view.distance : view.distance, view.polar, view.azimuth, Beside(MathF.Max(RowH + Margin, H - MathF.Min(H, Extent(Hud.BottomLeft).Top))));
        // Step by step, until there is room for them
        if (small) clearAt = Clock.UnscaledTime + 0.25;
    }

    protected internal override void Closed()
    {
        Now.Shelves = false;
        Lab?.Unpick();
        Lab?.Touch();
    }

    protected override void Fill()
    {
        if (Lab is not { } lab) return;
        (Title.Text, Sub.Text) = ("", "");
        var rows = lab.Panel();
        if (rows.FindAll(static r => r.selection) is { Count: > 0 } chosen) FillChosen(lab, chosen);
        else FillShelves(rows);
    }

    void FillChosen(BuildLab lab, List<BuildLab.PanelRow> rows)
    {
        (Title.Text, Sub.Text) = (Loc.T(rows[0].title), rows[0].note);
        var deeds = Grid(Content);
        foreach (var deed in rows[0].chips) AddDeed(lab, deeds, deed, Math.Max(4, rows[0].chips.Count));

        var tabs = rows.Select(static r => r.tab).Where(static t => t.Length > 0).Distinct().ToArray();
        if (!tabs.Contains(Now.Tab)) Now.Tab = tabs.FirstOrDefault("");
        if (tabs.Length > 1)
            Segments(Content, tabs, Array.IndexOf(tabs, Now.Tab), k =>
            {
                Now.Tab = tabs[k];
                lab.Touch();
            });
        var shown = rows.Skip(1).Where(r => r.tab == Now.Tab).ToList();
        // All sliders begin on one line.
        var labels = shown.Exists(static r => r.slider.Length > 2) ? 72 : 0;
        foreach (var row in shown) AddRow(lab, row, labels);
    }

    void AddDeed(BuildLab lab, Element grid, BuildLab.Chip deed, int columns)
    {
        var destroys = deed.icon == "trash";
        Tile(grid, ContentW, columns, deed.icon, deed.label, false, () =>
        {
            deed.action();
            if (!destroys) return;
            // It has to be a step before it can be taken back.
            lab.Finish();
            Hud.ShowUndo("已拆掉", lab.island.World);
        }, destroys ? Alert : null).Name = "lab-" + deed.icon;
    }

    void AddRow(BuildLab lab, BuildLab.PanelRow row, float labelWidth)
    {
        if (row.slider.Length > 0)
        {
            // All that it passes is one step.
            Level(Content, row.slider, row.value, v =>
            {
                lab.hand.Sliding = true;
                row.set(v);
            }, labelWidth: labelWidth).Name = "lab-" + row.slider;
            return;
        }
        var grid = row.head.Length > 0 ? LabelRow(Content, row.head) : Grid(Content);
        if (row.head.Length == 0) grid.MarginTop = 6;
        foreach (var swatch in row.swatches) AddSwatch(grid, swatch);
        foreach (var chip in row.chips) LabChip(grid, chip);
    }

    static void AddSwatch(Element grid, BuildLab.Swatch swatch)
    {
        var e = grid.Add(new Element { Width = 36, Height = 36, Radius = 18, Margin = new Sides(0, 3, 8, 8), BackgroundColor = swatch.colour });
        Border(e, swatch.on ? Accent : PaperEdge, swatch.on ? 3 : 1);
        Press(e, swatch.action);
    }

    void FillShelves(List<BuildLab.PanelRow> rows)
    {
        (Title.Text, Sub.Text) = (Loc.T("放置"), Loc.T("选一件，放到岛上"));
        foreach (var row in rows)
            if (row.shelves)
            {
                var grid = Grid(Content);
                foreach (var chip in row.chips) LabChip(grid, chip);
            }
            else if (row.pieces) AddPieces(row);
    }

    void AddPieces(BuildLab.PanelRow row)
    {
        var heading = Heading(Content, "");
        var grid = Grid(Content);
        if (row.chips.Count > Few)
        {
            var field = Field(heading.Parent!, Now.Filter, "输入名称筛选", FontS, 40);
            (field.Name, field.Grow, field.MarginLeft, heading.Parent!.MarginTop) = ("lab-search", 1, 16, 0);
            field.Changed += Search;
        }
        else Now.Filter = "";
        foreach (var chip in row.chips)
            LabChip(grid, chip with
            {
                action = () =>
                {
                    chip.action();
                    Now.Shelves = false;
                },
            });
        Search(Now.Filter);

        void Search(string text)
        {
            Now.Filter = text;
            var found = 0;
            for (var k = 0; k < grid.Count; k++)
                if (grid[k].Displayed = Loc.T(row.chips[k].label).Contains(text.Trim(), StringComparison.OrdinalIgnoreCase)) found++;
            heading.Text = Loc.F("{0}，{1} 件", Loc.T(row.head), found);
        }
    }
}
