/*
 * Shows the lab's tools and settings as an immediate-mode panel and passes keys and clicks on to
 * BuildLab. OnFrame handles the keys, then takes the rows of lab.Panel() and breaks them into
 * lines; Draw, called by Gui.Drawing, only shows those lines. Covers tells the lab which points
 * belong to the bench, using the height that LineUp left in high. The lab must be set before
 * OnStart runs.
 */
namespace Reedhaven;

/// <summary>
/// The workbench on the lab's own ground: all tools in one bar, chosen by digits too, and below it whatever the lab can set
/// now. It serves to try shapes out, and nothing of it is kept.
/// </summary>
public sealed class LabBench : Component
{
    /// <summary>
    /// All in units of the bench, which Scale turns into pixels. Head is the width of the label
    /// before a row without a title.
    /// </summary>
    const float BarWide = 1220, BarHigh = 54, Beside = 8, RowHigh = 26, Gap = 4, Head = 46;

    /// <summary>
    /// Its colour also frames the chosen swatch.
    /// </summary>
    static readonly GuiStyle hint = new(13, Colours.Parse("#26221F"));

    /// <summary>Key, name, width of the button, and what is said of the tool while something is chosen and while nothing is.</summary>
    static readonly (Key Key, BuildLab.Mode Mode, string Name, float Wide, string Picked, string Help)[] tools =
    [
        (Key.Digit1, BuildLab.Mode.House,  "1 房子",   80, "拖白点：四角改大小，“转”转向，“墙高”，“屋顶”高低，“屋脊”长短（短了成歇山/攒尖），“抬高”长出木柱。拖房子挪位置，Delete 拆。",
            "在地上拖出一个矩形起房子；点房子里面加屋顶；拖圆点改大小、转向、墙高、屋顶、屋脊、抬高。右键转视角，中键/WASD 平移，滚轮缩放。"),
        (Key.Digit2, BuildLab.Mode.Path,   "2 路",     70, "", "画路：路画到墙边会开门，路宽开拱门，再宽开月洞门。按住 Shift 擦路。"),
        (Key.Digit3, BuildLab.Mode.Erase,  "3 擦除",   80, "", "擦路；点房子拆掉。"),
        (Key.Digit4, BuildLab.Mode.Window, "4 窗",     70, "", "点墙加窗，再点一次去掉；二楼的墙点上半截。相邻的窗会连成一扇长窗。"),
        (Key.Digit5, BuildLab.Mode.Ivy,    "5 常春藤", 90, "", "点墙脚种常春藤，它会往上爬、绕开门窗；再点一次拔掉。"),
        (Key.Digit6, BuildLab.Mode.Bed,    "6 花台",   80, "已选中这个花台：改样式、点色块或拖色相/饱和/明度，它跟着变。点别的花台换一个。",
            "被路和墙围住的草地会长成花台。选围栏样式和颜色，点一个花台刷上；点“全部花台”刷所有的。"),
        (Key.Digit7, BuildLab.Mode.Wall,   "7 园墙",   80, "已选中这段墙：拖高度、点色块改墙色，Delete 拆掉。点空地画新墙。",
            "按住拖动画园墙，按住 Shift 画直墙；路穿过墙会开门洞，路宽开月洞门；墙和路围住的草地也会长成花台。点墙选中它。"),
        (Key.Digit8, BuildLab.Mode.Place,  "8 放建筑", 90, "", "选一栋建筑或小品，点地面放下（吸附格子，按住 Alt 自由放）；点已放的可以拖动，用面板转向、缩放、拆掉。桥可以架在水上。"),
    ];

    /// <summary>Set by the scene.</summary>
    public BuildLab lab = null!;

    /// <summary>Some chips of a row, or all of it.</summary>
    readonly record struct Part(BuildLab.PanelRow Row, int From, int To, float Chip);

    /// <summary>Lines of controls, taken down once a frame, for they must not change while they are asked.</summary>
    readonly List<List<Part>> lines = [];
    /// <summary>
    /// Height of the area below the bar, 0 when there are no lines. Covers and Draw both rely on
    /// it.
    /// </summary>
    float high;

    /// <summary>
    /// Grows with screens higher than 900 but never lets the bar run off the side. 1920 by 1080
    /// gives 1.2; 1024 by 768 gives 1024 / 1236, about 0.83.
    /// </summary>
    static float Scale => MathF.Min(MathF.Max(1, App.ScreenHeight / 900f), App.ScreenWidth / (BarWide + 2 * Beside));

    public override void OnStart()
    {
        Gui.Drawing += Draw;
        lab.covered = Covers;
        var h = lab.houses.AddHouse(Vector2.Zero, 0);
        (h.spec.Lf, h.spec.Wf, h.spec.roof) = (1.94f, 0.9f, true);
        h.spec.DefaultWindows();
        lab.houses.Settle(h, isNew: true);
        lab.Finish();
        // Comes last, so that undo can't take away the house the lab begins with.
        lab.island.World.ClearHistory();
    }

    /// <summary>
    /// Without this the event would go on calling a bench that is gone.
    /// </summary>
    public override void OnDisable() => Gui.Drawing -= Draw;

    /// <summary>Whether a point of the screen lies on the bench.</summary>
    bool Covers(Vector2 screen)
    {
        // Screen points count upwards from the bottom and the bench downwards from the top, so y
        // is turned over before scaling.
        var at = new Vector2(screen.X, App.ScreenHeight - screen.Y) / Scale - new Vector2(Beside);
        return at.X is > 0 and < BarWide && at.Y > 0 && at.Y < BarHigh + (high > 0 ? high + Gap : 0);
    }

    public override void OnFrame()
    {
        if (Input.Keyboard is { } keys && !Input.Typing)
        {
            foreach (var tool in tools)
                if (keys.Pressed(tool.Key)) lab.SetTool(tool.Mode);
            // Shift turns Ctrl+Z into redo, the same as Ctrl+Y.
            if (keys.PressedWithControl(Key.Z)) Step(back: !keys.HadShift(Key.Z));
            else if (keys.PressedWithControl(Key.Y)) Step(back: false);
        }
        // After the keys, so that a tool chosen just now already has its rows in this frame.
        LineUp();
        // Draw sets Sliding when a slider moves; it holds until the button is up, or there is no
        // mouse.
        if (Input.Mouse?.Held(MouseButton.Left) != true) lab.hand.Sliding = false;
    }

    /// <summary>Puts as many rows beside each other as there is room for. The switches in the bar are not offered twice.</summary>
    void LineUp()
    {
        lines.Clear();
        var room = 0f;
        foreach (var row in lab.Panel())
        {
            // The bar has its own slider for 路宽. Rows with no slider, no swatches and fewer than
            // two chips go too, unless they belong to a selection.
            if (row.slider == "路宽" || row is { selection: false, slider: "", swatches.Count: 0, chips.Count: < 2 }) continue;
            var chip = row.pieces ? 96f : 66f;
            var from = 0;
            // Runs at least once, so a row without chips still gets its part.
            do
            {
                var first = Head + (row.title.Length > 0 ? 240 : 0) + row.swatches.Count * (RowHigh + Gap) + (row.slider.Length > 0 ? 250 : 0);
                // As many chips as fit after the label, swatches and slider. With a bare label
                // that is (1204 - 46) / 70, so 16 chips; a row of 40 becomes 16, 16 and 8.
                var to = Math.Min(row.chips.Count, from + (int)((BarWide - 2 * Beside - first) / (chip + Gap)));
                var wide = first + (to - from) * (chip + Gap);
                // Room starts at 0, so the first row always opens a line and lines[^1] exists. A
                // row with a title begins a line of its own.
                if (wide > room || row.title.Length > 0)
                {
                    lines.Add([]);
                    room = BarWide - 2 * Beside;
                }
                lines[^1].Add(new Part(row, from, to, chip));
                // The two gaps are the space that Draw leaves after each part.
                room -= wide + 2 * Gap;
                from = to;
            }
            while (from < row.chips.Count);
        }
        high = lines.Count > 0 ? lines.Count * (RowHigh + Gap) + 14 : 0;
    }

    /// <summary>
    /// Finish comes before the history moves, the same order as in OnStart.
    /// </summary>
    void Step(bool back)
    {
        lab.Finish();
        BuildSfx.Play("undo", back ? 1 : 0.8f, 1, 0.06f);
        if (back) lab.island.World.Undo();
        else lab.island.World.Redo();
    }

    void Draw()
    {
        if (lab.Replaying) return;
        Gui.Scale = Scale;
        Gui.BeginArea(new Rect(Beside, Beside, BarWide, BarHigh));
        Gui.BeginRow();
        // Toggle is also true for the tool in use, so the second test keeps SetTool from being
        // called at every drawing.
        foreach (var tool in tools)
            if (Gui.Toggle(lab.mode == tool.Mode, tool.Name, tool.Wide, 40) && lab.mode != tool.Mode) lab.SetTool(tool.Mode);
        Gui.BeginColumn(150);
        Gui.Label(Loc.F("路宽 {0:0} cm", lab.paths.pathWidth * 100), 150, 18);
        lab.paths.pathWidth = Gui.Slider(lab.paths.pathWidth, 0.12f, 0.7f, 150);
        Gui.EndColumn();
        // Goes through Switch instead of setting the field, because Switch also tells the history.
        if (Gui.Toggle(lab.garden.gardenOn, "自动造景", 90, 40) != lab.garden.gardenOn) lab.garden.Switch();
        lab.snap = Gui.Toggle(lab.snap, "吸附格子", 90, 40);
        if (Gui.Button("全部清空", 90, 40)) lab.history.Empty();
        Gui.EndRow();
        Gui.EndArea();
        if (lines.Count > 0)
        {
            // Begins where Covers expects it: one gap below the bar.
            Gui.BeginArea(new Rect(Beside, Beside + BarHigh + Gap, BarWide, high));
            foreach (var line in lines)
            {
                Gui.BeginRow();
                foreach (var part in line) Draw(part);
                Gui.EndRow();
            }
            Gui.EndArea();
        }
        // A mode without a button, such as Plant, finds nothing and gives a tuple of nulls, hence
        // the null checks below. An empty picked text falls back to help.
        var (_, _, _, _, picked, help) = Array.Find(tools, t => t.Mode == lab.mode);
        Gui.Text(new Rect(Beside, App.ScreenHeight / Scale - 52, 900, 46), Loc.T(lab.AnythingPicked && picked?.Length > 0 ? picked : help ?? ""), hint);
    }

    void Draw(Part part)
    {
        var row = part.Row;
        // Later parts of a broken row get an empty label of the same width, so their chips line
        // up.
        var head = part.From > 0 ? "" : row.title.Length > 0 ? Loc.T(row.title) + "  " + row.note : Loc.T(row.slider.Length > 0 ? row.slider : row.head);
        Gui.Label(head, row.title.Length > 0 ? Head + 240 : Head, RowHigh);
        if (row.slider.Length > 0)
        {
            var now = Gui.Slider(row.value, 0, 1, 250 - Gap, RowHigh);
            if (now != row.value)
            {
                // All that it passes is one step.
                lab.hand.Sliding = true;
                // The row lives until the next LineUp, so it must hold the new value or the next
                // drawing would compare with the old one.
                row.value = now;
                row.set(now);
            }
        }
        if (part.From == 0)
            foreach (var swatch in row.swatches)
            {
                var place = Gui.Reserve(RowHigh, RowHigh);
                // Filled before the colour, so that only a rim of 2 units shows around it.
                if (swatch.on) Gui.Fill(new Rect(place.X - 2, place.Y - 2, RowHigh + 4, RowHigh + 4), hint.Color);
                Gui.Fill(place, swatch.colour);
                if (Gui.Hit(place)) swatch.action();
            }
        for (var n = part.From; n < part.To; n++)
        {
            var chip = row.chips[n];
            Gui.Enabled = chip.enabled;
            if (Gui.Toggle(chip.on, Loc.T(chip.label), part.Chip, RowHigh) != chip.on) chip.action();
            // Enabled is shared by the whole Gui; left off, it would disable the controls that
            // follow.
            Gui.Enabled = true;
        }
        Gui.Space(2 * Gap);
    }
}
