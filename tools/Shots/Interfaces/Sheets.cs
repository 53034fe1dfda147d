/*
 * Pairs each window with each page and takes one picture of each pair. Build makes the scene,
 * fills in some saves and an update notice, and switches the world off. Before then sets up one
 * pair: it takes the window's shape, closes what the last turn left open, opens the page and lets
 * frames pass. Looks and Before share only the order of the pairs, so Before has to run once for
 * each look, in the order of Looks.
 */
using Reedhaven.Desktop;
using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>Every sheet, and the veil closed and half open, in all kinds of windows. The world behind them is left out.</summary>
public class Sheets : Shot
{
    static readonly (int Width, int Height, bool Phone, bool Tablet)[] windows =
    [
        (1280, 720, false, false),
        (800, 600, false, false),
        (700, 1000, false, false),
        (590, 1278, true, false),
        (1200, 1800, false, true),
    ];

    /// <summary>
    /// Open may be null, for pages that show only the veil. AtEnd scrolls down once the page has
    /// been laid out, and Veil goes to Passage.VeilHeld as it is.
    /// </summary>
    protected virtual (Action<Toolbar>? Open, bool AtEnd, float? Veil)[] Pages { get; } =
    [
        // what is open                                 its end  veil open
        (static t => t.Show<WeatherSheet>(),            false,   1),
        (static t => t.Show<SettingsSheet>(),           false,   1),
        (static t => t.Show<SettingsSheet>(),           true,    1),
        (static t => t.Show<Reedhaven.SoundSheet>(),    false,   1),
        (static t => t.Show<Reedhaven.SoundSheet>(),    true,    1),
        (static t => t.Show<SavesSheet>(),              false,   1),
        (static t => t.Show<UpdateSheet>(),             false,   1),
        (null,                                          false,   0),
        (null,                                          false,   0.45f),
        (static t => t.brush!.SetTool(Tool.Look),       false,   1),
        (static t => t.brush!.SetTool(Tool.Tree),       false,   1),
        (static _ => PressIfThere("brush-options"),     false,   1),
        (static _ => PressIfThere("portrait-tools"),    false,   1),
    ];

    /// <summary>Only upright phones and tablets fold their tools away.</summary>
    protected static void PressIfThere(string name)
    {
        // The interface gets two frames to settle first, since Click would fail on a control that
        // isn't there.
        Pointer.Wait(2);
        if (Scene.First<Document>()!.Root.Find(name) is not null) Pointer.Click(name);
    }

    protected virtual WorldTheme Theme => WorldTheme.WaterTown;

    int turn;
    Toolbar bar = null!;

    /// <summary>
    /// Windows are the outer loop and pages the inner one; Before relies on this order when it
    /// splits turn.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
        [.. windows.SelectMany(w => Pages.Select(_ => new Look(new Vector3(0, 20, -20), Vector3.Zero) { Width = w.Width, Height = w.Height }))];

    public override int Frames => 2;

    public override void Build()
    {
        Wiring.RegisterScenes();
        Workbench.Prepare("UI/world-");
        Passage.VeilNext = true;
        IslandScene.Build(Theme);
        bar = Scene.First<Toolbar>()!;
        // Create may give null, and then there is nothing to rename.
        foreach (var name in (string[])["雨巷", "一个名字很长很长的水边小镇", ""])
            if (Saves.Create(Saves.Start.Sea, null, null) is { } id) Saves.Rename(id, name);
        UpdateCheck.Found = new UpdateCheck.VersionInfo { version = "1.4.2", notes = ["雪域的寺院点起了酥油灯", "小船会让路，也会在桥下慢下来。夜里船头挂着灯笼，远远就能看见。"] };

        // Only the interface is of interest.
        var all = new List<Component>();
        Scene.All(all);
        foreach (var c in all)
            if (c is Island or SkyDome or MeadowField or PlanarReflection or StreamSpray or KitchenSmoke or Townsfolk or IslandCamera) c.Enabled = false;
        Scene.MainCamera!.Layers = 0;
    }

    public override void Before(Look look)
    {
        // With 13 pages, turn 14 gives 14 / 13 = 1 and 14 % 13 = 1: the second window with the
        // second page.
        var (window, page) = (windows[turn / Pages.Length], Pages[turn % Pages.Length]);
        turn++;
        bar.forcePhone = window.Phone;
        // Set in each turn, to null as well, so that a tablet's screen doesn't linger into another
        // window.
        ScreenShape.FakeScreen = window.Tablet ? (window.Width, window.Height) : null;
        ScreenShape.FakeSafe = new Rect(0, 0, window.Width, window.Height);
        Passage.VeilHeld = page.Veil;
        bar.CloseSheets();
        // The panels follow the window before anything is pressed.
        Pointer.Wait(1);
        page.Open?.Invoke(bar);
        Pointer.Wait();
        if (page.AtEnd) ScrollDown();
    }

    /// <summary>
    /// Moves all scroll views under the toolbar's root, not just one sheet's. Range is read here,
    /// so the page must have had its frames before.
    /// </summary>
    void ScrollDown()
    {
        var views = new List<ScrollView>();
        bar.Root.FindAll(views);
        foreach (var view in views) view.Position = view.Range;
    }
}

/// <summary>The same in the colours of the wasteland.</summary>
public sealed class SheetsWasteland : Sheets
{
    protected override WorldTheme Theme => WorldTheme.Wasteland;
}
