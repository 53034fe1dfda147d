using Reedhaven.Workshop;

namespace Reedhaven.Shots;

/// <summary>A house is opened and furnished anew: the tabs of the sheet, a chosen piece, and one that is dragged to where it may and may not stand.</summary>
public sealed class Decorating : PlayedShot
{
    static readonly Look wide = From(Vector3.Zero, 10, 0.6f), small = wide with { Width = 800, Height = 600 }, upright = wide with { Width = 700, Height = 1000 };

    readonly (Look Look, Action<Decorating> Do)[] pages =
    [
        (wide,    static d => d.Open()),
        (wide,    static d => Pointer.Click("tab-1")),
        (wide,    static d => Pointer.Click("tab-2")),
        (wide,    static d => d.PutAway()),
        (wide,    static d => Pointer.Click("tab-4")),
        (wide,    static d => d.Choose()),
        (wide,    static d => d.Drag(new Vector3(0, 0, -0.08f))),
        (wide,    static d => d.Drag(new Vector3(0, 0, -0.3f))),
        (small,   static d => d.Open()),
        (upright, static d => d.Open()),
        (upright, static d => d.Choose()),
        (wide,    static d => d.Enter()),
    ];

    int turn;

    public override IReadOnlyList<Look> Looks => [.. pages.Select(static p => p.Look)];

    static Interiors Rooms => Interiors.Current!;

    /// <summary>One that stands on the floor of the shown room.</summary>
    static Interiors.Item Piece => Rooms.selected is { Gone: false } chosen ? chosen
        : Rooms.items.Where(static i => i is { Gone: false, hung: false, ceiling: false, small: false } && i.room == Rooms.room).MaxBy(static i => i.c.Z)!;

    public override void Before(Look look)
    {
        // In the game the pictures come one by one.
        Workbench.Prepare("UI/Furniture/");
        Scene.First<Brush>()!.SetTool(Tool.Edit);
        Pointer.Wait();
        pages[turn++].Do(this);
        Pointer.Wait();
    }

    void Open()
    {
        if (Interiors.Current is null) Tap(Island.Placed.Where(static p => Interiors.CanOpen(p) && p is { Recipe: Houses.Recipe.Home, floors: 2, FrontBays: > 2 }).MinBy(static p => p.frame.Translation.LengthSquared())!);
        else
        {
            Release();
            Pointer.Click("rooms-close");
            Pointer.Wait();
        }
        Pointer.Click("rooms-window");
        Pointer.Wait();
        Pointer.Click("rooms-build.decor");
        Pointer.Wait(60);
    }

    void PutAway()
    {
        Rooms.PutAway(Piece);
        Pointer.Wait();
        Pointer.Click("tab-3");
    }

    void Choose()
    {
        Mouse(At(Piece), InputEventKind.MouseMoved, InputEventKind.MouseDown, InputEventKind.MouseUp);
    }

    /// <summary>Leaves the button down, so that the picture shows the piece on its way.</summary>
    void Drag(Vector3 way)
    {
        if (Rooms.selected is null) return;
        Release();
        var from = At(Piece);
        Mouse(from, InputEventKind.MouseMoved, InputEventKind.MouseDown);
        for (var n = 1; n <= 5; n++) Mouse(from + Rooms.house.frame.Vector(way) * n / 5, InputEventKind.MouseMoved);
    }

    void Enter()
    {
        Pointer.Click("rooms-home");
        Pointer.Wait(60);
    }

    static Vector3 At(Interiors.Item it) => Rooms.house.frame.Point((it.lo + it.hi) / 2);
}
