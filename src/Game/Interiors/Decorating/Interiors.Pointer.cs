namespace Reedhaven;

// One finger or the left button works on the furniture: a short press chooses a piece, a longer way moves it.
public sealed partial class Interiors
{
    enum Press { None, UI, Item, Empty }

    /// <summary>The brush rests while this holds.</summary>
    public static bool Decorating => Current is { decorating: true, view: not View.None };

    Press press;
    Item? pressItem;
    Vector2 pressAt, lastPointer;
    bool wasDown;

    public Item? Pressed => pressItem;

    /// <summary>Less is a tap, more is a drag.</summary>
    static float TapReach => 0.012f * App.ScreenHeight;

    /// <summary>Runs before the camera, which must know whether the press is its own.</summary>
    public override void OnFrame()
    {
        if (!Decorating)
        {
            if (press != Press.None) DropPress();
            wasDown = false;
            return;
        }
        var touches = Toolbar.WorldTouches(out var touch, out _);
        var mouse = touches == 0 && Input.Mouse is { } m && m.Held(MouseButton.Left) ? m : null;
        if (touches == 2 || mouse is not null && mouse.Held(MouseButton.Right))
        {
            // The view is being turned. What was dragged goes back to its place.
            DropPress();
            wasDown = true;
            return;
        }
        var down = touches == 1 || mouse is not null;
        var p = touch?.Position ?? mouse?.Position ?? lastPointer;
        if (down && wasDown) PointerMove(p);
        else if (down && mouse is not null && Toolbar.MousePressOverUI(p.X, p.Y)) press = Press.UI;
        else if (down) BeginPointer(p);
        else if (wasDown) PointerUp(p);
        (wasDown, lastPointer) = (down, p);
    }

    /// <summary>Forgets a press and puts a dragged piece back: at the end of decorating, and before the pieces are replaced.</summary>
    void DropPress()
    {
        if (press == Press.Item) IslandCamera.Hold = false;
        (press, pressItem) = (Press.None, null);
        EndDragQuietly();
    }

    void BeginPointer(Vector2 p)
    {
        if (Scene.MainCamera is not { } cam) return;
        pressItem = PickItem(cam.RayThrough(p));
        press = pressItem is null ? Press.Empty : Press.Item;
        pressAt = p;
        if (pressItem is null) return;
        IslandCamera.Hold = true;
        if (Local(p, out var o, out var d)) Grab(pressItem, o, d);
    }

    void PointerMove(Vector2 p)
    {
        if (press != Press.Item) return;
        if (dragItem is null && Vector2.Distance(p, pressAt) > TapReach) BeginDrag(pressItem);
        if (dragItem is not null) DragTo(p);
    }

    void PointerUp(Vector2 p)
    {
        if (dragItem is not null) EndDrag();
        else if (press == Press.Item) Select(pressItem);
        else if (press == Press.Empty && Vector2.Distance(p, pressAt) < TapReach)
        {
            Select(null);
            ShowRoomAt(p);
        }
        if (press == Press.Item) IslandCamera.Hold = false;
        (press, pressItem) = (Press.None, null);
    }

    /// <summary>With the roof off, a tap on the floor leads into another room.</summary>
    void ShowRoomAt(Vector2 p)
    {
        if (view != View.Open || !Local(p, out var o, out var d) || !FloorHit(FloorY(level), o, d, out var at)) return;
        if (RoomUnder(level, at) is not { } r || r.id == room) return;
        room = r.id;
        uiVersion++;
    }

    /// <summary>The room of a storey whose floor lies under a point.</summary>
    Room? RoomUnder(int level, Vector3 p)
    {
        foreach (var r in rooms)
            if (r.level == level && p.X >= r.lo.X && p.X <= r.hi.X && p.Z >= r.lo.Z && p.Z <= r.hi.Z) return r;
        return null;
    }

    /// <summary>The way through a point of the screen, in the house's own frame.</summary>
    bool Local(Vector2 p, out Vector3 o, out Vector3 d)
    {
        (o, d) = (default, default);
        if (Scene.MainCamera is not { } cam) return false;
        (o, d) = Local(cam.RayThrough(p));
        return true;
    }

    Ray Local(Ray world)
    {
        var toHouse = Place.Inverse();
        return new Ray(toHouse.Point(world.Origin), toHouse.Vector(world.Direction));
    }

    /// <summary>The piece that a ray meets first. A small one on a table wins over the table.</summary>
    public Item? PickItem(Ray world)
    {
        var ray = Local(world);
        var storey = view == View.Inside ? rooms[room].level : level;
        Item? small = null, large = null;
        float smallAt = float.MaxValue, largeAt = float.MaxValue;
        var grown = new Vector3(0.006f);
        foreach (var it in items)
        {
            if (it.Gone || it.v1 <= it.v0 || rooms[it.room].level != storey || Bounds.FromMinMax(it.lo - grown, it.hi + grown).Hit(ray) is not { } at) continue;
            if (it.small && at < smallAt) (small, smallAt) = (it, at);
            if (!it.small && at < largeAt) (large, largeAt) = (it, at);
        }
        return small ?? large;
    }

    static bool FloorHit(float y, Vector3 o, Vector3 d, out Vector3 at)
    {
        at = default;
        if (MathF.Abs(d.Y) < 1e-5f) return false;
        var distance = (y - o.Y) / d.Y;
        if (distance <= 0) return false;
        at = o + distance * d;
        return true;
    }

    /// <summary>The wall that a ray meets, seen from inside.</summary>
    static bool WallHit(Room r, Vector3 o, Vector3 d, out int wall, out Vector3 at)
    {
        (wall, at) = (-1, default);
        var best = float.MaxValue;
        for (var w = 0; w < 4; w++)
        {
            var (way, from) = w < 2 ? (d.Z, o.Z) : (d.X, o.X);
            var plane = w switch { 0 => r.hi.Z, 1 => r.lo.Z, 2 => r.lo.X, _ => r.hi.X };
            if (w is 0 or 3 ? way <= 0 : way >= 0) continue;
            var distance = (plane - from) / way;
            if (distance <= 0 || distance >= best) continue;
            var p = o + distance * d;
            var (lo, hi) = Along(r, w);
            var t = w < 2 ? p.X : p.Z;
            if (t < lo - 0.02f || t > hi + 0.02f || p.Y < r.lo.Y - 0.02f || p.Y > r.hi.Y + 0.05f) continue;
            (best, wall, at) = (distance, w, p);
        }
        return wall >= 0;
    }
}
