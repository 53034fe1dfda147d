/*
 * Supplies the interface measurements with one panel of fixed content and a way to count allocated
 * bytes. Creating it sets the screen size and opens the panel, still empty; Build then fills it
 * and may be called again to make everything anew. Buttons, Clock and Count describe the latest
 * Build, so references taken before it point to elements that have left the panel.
 */
namespace Reedhaven.Bench;

/// <summary>An interface as large as the game's: bars of buttons over the window and a sheet full of rows.</summary>
sealed class SampleInterface
{
    static readonly Color paper = Colours.Parse("#F7F2E6"), edge = Colours.Parse("#D5C9AE"), ink = Colours.Parse("#2B2A25");
    static readonly VectorImage icon = new VectorImage("home").Stroke("M4 11 L12 4 L20 11 M6 10 V19 H18 V10 M10 19 V14 H14 V19");

    public SampleInterface()
    {
        (App.ScreenWidth, App.ScreenHeight) = (1920, 1080);
        Interface.Open(Panel);
    }

    /// <summary>Bytes that the program has allocated while the work ran.</summary>
    public static long Bytes(Action work)
    {
        // Counts the current thread alone, and memory that is collected meanwhile is not
        // subtracted.
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public Panel Panel { get; } = new();
    public List<Element> Buttons { get; } = [];
    public Label Clock { get; private set; } = new();
    public int Count { get; private set; }

    public void Build()
    {
        Panel.Root.Clear();
        // The list must be emptied with the panel, or the indices would still lead to the old
        // buttons.
        Buttons.Clear();
        // Eight bars of 16 make 128 buttons; InterfaceStill needs at least 100 of them.
        for (var bar = 0; bar < 8; bar++)
        {
            var row = Panel.Root.Add(new Element { Absolute = true, Left = 26, Top = 26 + bar * 70, Direction = Direction.Row, AlignItems = Align.Center, Pickable = false });
            for (var i = 0; i < 16; i++)
            {
                var button = row.Add(new Element
                {
                    Width = 60, Height = 60, Radius = 30, MarginRight = 8, AlignItems = Align.Center, Justify = Justify.Center,
                    BackgroundColor = paper, BorderWidth = new Sides(0, 0, 0, 3), BorderColor = edge,
                    Transitions = [new Transition(Eased.Scale, 0.16f, Curve.EaseOut)],
                });
                button.PointerDown += static e => e.StopPropagation();
                button.Add(new Element { Width = 33, Height = 33, BackgroundImage = icon, ImageTint = ink, Pickable = false });
                Buttons.Add(button);
            }
        }
        var sheet = Panel.Root.Add(new Element { Absolute = true, Right = 26, Top = 26, Bottom = 26, Width = 440, Padding = new Sides(10, 18), BackgroundColor = paper, Radius = 24 });
        Clock = sheet.Add(new Label("06:30") { FontSize = 24, Bold = true, Shrink = 0, AlignSelf = Align.Start });
        var body = sheet.Add(new ScrollView());
        // At 40 units each the rows are 6200 high, far more than the sheet can show in a window of
        // 1080.
        for (var i = 0; i < 155; i++)
        {
            var row = body.Add(new Element { Direction = Direction.Row, Justify = Justify.SpaceBetween, Height = 40, AlignItems = Align.Center });
            row.Add(new Label("时间自己走 " + i % 10) { FontSize = 14, TextColor = ink });
            var track = row.Add(new Element { Width = 48, Height = 28, Radius = 14, BackgroundColor = edge, Shrink = 0 });
            track.Add(new Element { Absolute = true, Top = 3, Left = 23, Width = 22, Height = 22, Radius = 11, BackgroundColor = paper });
        }
        var all = new List<Element>();
        Panel.Root.FindAll(all);
        // The loops above add 887 elements with the sheet: 8 bars, 128 buttons, 128 icons, 3 for
        // sheet, clock and scroll view, and 155 rows of 4.
        Count = all.Count;
    }
}
