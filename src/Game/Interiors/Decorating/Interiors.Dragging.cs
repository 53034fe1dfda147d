/*
 * Turns pointer movement into a proposed place for one piece and applies it only on release. Grab
 * records where the piece was taken, BeginDrag copies its present place into the drag fields, and
 * DragTo casts a ray and hands it to one of three methods, for hung, small or standing pieces.
 * These write the proposal and its verdict into the fields and redraw ghost and outline, while the
 * item itself stays untouched. EndDrag then moves it if the last verdict was good. BeginDrag does
 * not set grab or grabY, so Grab must have run before the first DragTo.
 */
namespace Reedhaven;

// A dragged piece follows the pointer along the walls, from top to top or across the floor, and shows where it would go.
public sealed partial class Interiors
{
    /// <summary>From the piece's own point to where it was taken, and the height at which a piece on the floor is moved.</summary>
    Vector3 grab;
    float grabY;

    /// <summary>
    /// Not null exactly while a drag is under way.
    /// </summary>
    Item? dragItem;
    Room? dragRoom;
    /// <summary>
    /// Place and quarter turns of a standing or small piece; a hung one uses dragWall, dragT along
    /// the wall and dragY above the room's floor instead.
    /// </summary>
    Vector3 dragC;
    int dragQ, dragWall;
    float dragT, dragY;
    bool dragOk;

    public bool DragOk => dragOk;

    public string DragAt => dragItem is null ? "-"
        : dragItem.hung ? FormattableString.Invariant($"wall {dragWall} t {dragT:0.000} y {dragY:0.000}")
        : FormattableString.Invariant($"{dragC:0.000} q {dragQ}");

    /// <summary>
    /// Rounds to the nearest multiple of grid, a tie going to the even one: with grid 0.25, 0.625
    /// gives 0.5 and 0.875 gives 1.
    /// </summary>
    static float Snapped(float v, float grid) => MathF.Round(v / grid, MidpointRounding.ToEven) * grid;

    /// <summary>The point that a piece's places are measured to.</summary>
    Vector3 Anchor(Item it) => it.hung ? WallPoint(rooms[it.room], it.wall, it.t, it.yc).p : it.c;

    void Grab(Item it, Vector3 o, Vector3 d)
    {
        var r = rooms[it.room];
        grabY = it.small ? it.c.Y : GrabHeight(it, r.lo.Y, o, d);
        // Stays zero when the ray misses, and the piece is then centred on the pointer.
        grab = default;
        if (it.hung)
        {
            if (WallHit(r, o, d, out _, out var on)) grab = on - Anchor(it);
        }
        else if (FloorHit(grabY, o, d, out var at)) grab = (at - it.c) with { Y = 0 };
    }

    /// <summary>Where the piece was taken hold of, but below the eye, or it would run away from the pointer.</summary>
    static float GrabHeight(Item it, float floor, Vector3 o, Vector3 d)
    {
        var f = it.Foot;
        var y = floor;
        if (Bounds.FromMinMax(new Vector3(f.X, floor, f.Y), new Vector3(f.Right, floor + it.h, f.Bottom)).Hit(new Ray(o, d)) is { } distance)
            y = Maths.Clamp(o.Y + distance * d.Y, floor, floor + it.h);
        // The height is capped at 0.6 of the way up to the eye. With the eye 1.6 above the floor,
        // a piece taken at 1.4 is moved in the plane at 0.96.
        return o.Y > floor ? MathF.Min(y, floor + 0.6f * (o.Y - floor)) : y;
    }

    void BeginDrag(Item? it)
    {
        if (it is null || it.Gone || geo is null) return;
        // Starting from the present place with a good verdict means that a release without
        // movement changes nothing.
        dragItem = it;
        Select(it);
        MakeGhost(it);
        (dragRoom, dragC, dragQ, dragWall, dragT, dragY, dragOk) = (rooms[it.room], it.c, it.q, it.wall, it.t, it.yc, true);
    }

    void DragTo(Vector2 p)
    {
        if (dragItem is not { } it || !Local(p, out var o, out var d)) return;
        if (it.hung) DragAlongWalls(it, o, d);
        else if (it.small) DragOverTops(it, o, d);
        else DragOverFloor(it, o, d);
    }

    void DragAlongWalls(Item it, Vector3 o, Vector3 d)
    {
        var r = rooms[it.room];
        // A miss keeps the last proposal, here and in DragOverFloor.
        if (!WallHit(r, o, d, out var wall, out var at)) return;
        at -= grab;
        var (lo, hi) = Along(r, wall);
        // Clamping comes after snapping, so at a corner the margin wins over the grid. For walls 0
        // and 1 the position runs along x, for 2 and 3 along z.
        dragT = Maths.Clamp(Snapped(wall < 2 ? at.X : at.Z, Snap), lo + it.w / 2 + 0.008f, hi - it.w / 2 - 0.008f);
        dragY = Maths.Clamp(Snapped(at.Y - r.lo.Y, Snap), it.band / 2 + 0.02f, r.hi.Y - r.lo.Y - it.band / 2 - 0.006f);
        (dragRoom, dragWall, dragOk) = (r, wall, CanHang(it, r, wall, dragT, dragY));

        var (point, n, _) = WallPoint(r, wall, dragT, dragY);
        var was = WallPoint(r, it.wall, it.t, it.yc).n;
        // Between opposite normals the axis of the shortest turn is undefined, so a half turn
        // about the vertical is given outright.
        PlaceGhost(point, Vector3.Dot(was, n) < -0.99f ? Rotation.AxisAngle(Up, 180) : Rotation.FromTo(was, n));
        DrawOutline(WallBand(r, wall, dragT, dragY, it), dragOk);
    }

    void DragOverTops(Item it, Vector3 o, Vector3 d)
    {
        var (own, best) = (rooms[it.room], float.MaxValue);
        Vector3 c = default;
        Room? on = null;
        // Of all tops on the same level under the pointer the one nearest to the eye wins, so a
        // table in front covers one behind. Distance is measured to the pointer's hit, but the
        // piece's own point must lie on the top, give or take 0.01.
        foreach (var table in items)
        {
            var r = rooms[table.room];
            if (table == it || r.level != own.level || !SurfaceOf(table, out var top, out var height) || !FloorHit(r.lo.Y + height, o, d, out var at)) continue;
            var distance = Vector3.Distance(at, o);
            var p = at - grab;
            if (distance >= best || !Grow(top, 0.01f).Contains(new Vector2(p.X, p.Z))) continue;
            (best, on, c) = (distance, r, new Vector3(Snapped(p.X, Snap / 2), at.Y, Snapped(p.Z, Snap / 2)));
        }
        if (on is null)
        {
            // Over no top the ghost still follows the pointer, but a release leaves the piece
            // where it was.
            dragOk = false;
            if (!FloorHit(own.lo.Y, o, d, out var floor)) return;
            PlaceGhost(floor with { Y = it.c.Y }, Quaternion.Identity);
            DrawOutline(FloorRing(Grow(it.FootAt(it.q, floor), 0.004f), own.lo.Y + 0.003f), false);
            return;
        }
        (dragRoom, dragC, dragQ, dragOk) = (on, c, it.q, CanSit(it, on, c, it.q, out _));
        PlaceGhost(c, Quaternion.Identity);
        DrawOutline(FloorRing(Grow(it.FootAt(it.q, c), 0.004f), c.Y + 0.0015f), dragOk);
    }

    void DragOverFloor(Item it, Vector3 o, Vector3 d)
    {
        if (!FloorHit(grabY, o, d, out var at)) return;
        at -= grab;
        if (RoomUnder(rooms[it.room].level, at) is not { } r) return;
        var c = new Vector3(Snapped(at.X, Snap), r.lo.Y, Snapped(at.Z, Snap));
        var q = it.q;
        // Turning comes before the footprint is taken, since the footprint depends on q.
        if (it.wallBacked) BackToWall(it, r, ref c, ref q);

        var f = it.FootAt(q, c);
        // Pushes the footprint back inside, 0.002 clear of the walls: in a room that begins at 0,
        // one starting at -0.05 moves by 0.052.
        c.X += MathF.Max(0, r.lo.X + 0.002f - f.X) - MathF.Max(0, f.Right - r.hi.X + 0.002f);
        c.Z += MathF.Max(0, r.lo.Z + 0.002f - f.Y) - MathF.Max(0, f.Bottom - r.hi.Z + 0.002f);
        (dragRoom, dragC, dragQ, dragOk) = (r, c, q, CanStand(it, r, c, q));
        PlaceGhost(c, Rotation.AxisAngle(Up, 90 * (q - it.q)));
        DrawOutline(FloorRing(Grow(it.FootAt(q, c), 0.01f), r.lo.Y + 0.003f), dragOk);
    }

    /// <summary>Close to a wall a piece that needs one turns its back to it.</summary>
    static void BackToWall(Item it, Room r, ref Vector3 c, ref int q)
    {
        var half = it.d / 2;
        var (best, wall) = (0.05f, -1);
        for (var w = 0; w < 4; w++)
        {
            // The gap a piece would have with its back to wall w; Abs also catches one pushed
            // slightly through. With the wall at 4, depth 0.4 and centre 3.77 it is 0.03, below
            // the limit of 0.05, so the piece snaps to it.
            var gap = MathF.Abs(w switch { 0 => r.hi.Z - c.Z - half, 1 => c.Z - half - r.lo.Z, 2 => c.X - half - r.lo.X, _ => r.hi.X - c.X - half });
            if (gap < best) (best, wall) = (gap, w);
        }
        if (wall >= 0) (c, q) = Backed(r, wall, wall < 2 ? c.X : c.Z, it.d);
    }

    void EndDrag()
    {
        // Kept first, because EndDragQuietly clears dragItem; it leaves the proposal fields alone,
        // so they can still be read afterwards.
        var it = dragItem;
        EndDragQuietly();
        if (it is null || !dragOk || dragRoom is not { } r) return;
        var same = r.id == it.room;
        if (it.hung)
        {
            // Differences below 0.0001 count as no move; the 1e-8 for other pieces is the same
            // limit squared.
            if (!same || dragWall != it.wall || MathF.Abs(dragT - it.t) >= 0.0001f || MathF.Abs(dragY - it.yc) >= 0.0001f) MoveOnWall(it, r.id, dragWall, dragT, dragY);
        }
        else if (!same || dragQ != it.q || Vector3.DistanceSquared(dragC, it.c) >= 1e-8f) Move(it, r, dragC, dragQ);
    }

    /// <summary>Ends a drag and leaves the piece where it was.</summary>
    void EndDragQuietly()
    {
        // Without a drag nothing happens, so a second call does no harm.
        if (dragItem is not { } it) return;
        dragItem = null;
        IslandCamera.Hold = false;
        RemoveGhost(it);
        DrawSelection();
    }
}
