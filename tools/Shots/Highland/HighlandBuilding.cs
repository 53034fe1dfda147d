/*
 * Plays the building lab through its buttons and the mouse, and takes a picture after each page.
 * Before picks the tool, turns to the meadow, runs the next page and lets the scene settle.
 * Nothing is cleared between pages, so a later picture also holds what earlier pages set down.
 */
namespace Reedhaven.Shots;

/// <summary>Pieces are set down by hand beside a stream in the highland: its shelves, a small market, a walk over the water, and all of it at night.</summary>
public sealed class HighlandBuilding : PlayedShot
{
    /// <summary>
    /// Offsets of the pieces count from here. The stream fills row 48, which is Z 0 to 1, so the
    /// bridge's offset of -2.5 puts it at 0.5, in the middle of the water.
    /// </summary>
    static readonly Vector3 meadow = new(0, Grid.LandH, 3);
    static readonly Look seen = From(Vector3.Zero, 10, 0.6f);

    readonly (Look Look, Action<HighlandBuilding> Do)[] pages =
    [
        (seen, static b => b.Shelf("街巷小件")),
        (seen, static b => b.Piece("街巷小件", "茶碗摊", new(-1, 0, 1.5f))),
        (seen, static b =>
        {
            b.Piece("街巷小件", "织毡摊", new(0.8f, 0, 1.5f));
            b.Piece("街巷小件", "路旁单白塔", new(2.6f, 0, 1));
            b.Piece("街巷小件", "双架晒青稞", new(-3, 0, 1));
            b.Piece("街巷小件", "石座煨桑炉", new(-2, 0, -0.6f));
            b.Piece("街巷小件", "五杆经幡阵", new(2.2f, 0, -1));
            b.Piece("街巷小件", "双梁木便桥", new(0.2f, 0, -2.5f));
        }),
        (seen with { Hour = 20 }, static b => Leave()),
    ];

    /// <summary>
    /// Pages are counted, not looked up by their look, because several share the same one. Before
    /// must therefore run once for each look and in their order.
    /// </summary>
    int turn;

    protected override WorldTheme Theme => WorldTheme.Snowland;
    public override IReadOnlyList<Look> Looks => [.. pages.Select(static p => p.Look)];

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 18, 48, 60, 1);
        w.BakeHeights();
    }

    public override void Before(Look look)
    {
        Scene.First<Brush>()!.SetTool(Tool.Custom);
        See(meadow);
        Settle();
        pages[turn++].Do(this);
        Settle();
    }

    void Shelf(string shelf)
    {
        Click("lab-Place");
        Click("lab-" + shelf);
    }

    static void Click(string button)
    {
        Pointer.Click(button);
        Pointer.Wait();
    }

    /// <summary>
    /// Opens the shelf anew for each piece, chooses it by its shown name, then presses and releases
    /// over the spot. Whether it was placed is read from the lab's selection, where null counts as
    /// refused.
    /// </summary>
    void Piece(string shelf, string name, Vector3 at)
    {
        Shelf(shelf);
        Click("lab-" + name);
        Mouse(meadow + at, InputEventKind.MouseMoved, InputEventKind.MouseDown);
        Release();
        var lab = Scene.First<BuildLab>()!;
        Console.WriteLine($"{name}: {(lab.pieces.sel is { } p ? $"stands at {p.c}, {p.yaw}°" : "refused")}");
    }

    static void Leave()
    {
        Scene.First<Toolbar>()!.CloseSheets();
        Pointer.Wait();
    }
}
