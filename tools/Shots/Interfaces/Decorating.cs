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
        (wide,    static d => d.Drag(free: false)),
        (wide,    static d => d.Drag(free: true)),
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

    /// <summary>Takes the piece through its room until it may stand, or may not, and leaves the button down.</summary>
    void Drag(bool free)
    {
        if (Rooms.selected is null) return;
        Release();
        var (it, room) = (Piece, Rooms.rooms[Rooms.room]);
        var from = At(it);
        Mouse(from, InputEventKind.MouseMoved, InputEventKind.MouseDown);
        for (var x = 0.2f; x < 0.9f; x += 0.1f)
            for (var z = 0.8f; z > 0.2f; z -= 0.1f)
            {
                var way = new Vector3(Maths.Lerp(room.lo.X, room.hi.X, x), it.c.Y, Maths.Lerp(room.lo.Z, room.hi.Z, z)) - it.c;
                if (way.Length() < 0.06f) continue;
                Mouse(from + Rooms.Place.Vector(way), InputEventKind.MouseMoved);
                if (Rooms.DragOk == free) return;
            }
    }

    void Enter()
    {
        Pointer.Click("rooms-home");
        Pointer.Wait(60);
    }

    static Vector3 At(Interiors.Item it) => Rooms.Place.Point((it.lo + it.hi) / 2);
}
