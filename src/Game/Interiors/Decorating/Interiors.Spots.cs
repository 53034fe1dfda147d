/*
 * Tests whether a piece fits at a given place and searches for a free one, without changing any
 * piece. CanStand sends small pieces to CanSit and ceiling pieces to CeilingFree, and checks the
 * floor itself; pieces on walls go through CanHang or FreeToHang. FindSpot runs the same tests
 * over many candidates and keeps the one with the lowest score. The tests read the shared items
 * list and leave out the piece in question, so its present place never blocks its next. Rects lie
 * in the floor plane, with their Y along the house's Z.
 */
namespace Reedhaven;

// Where the player may put a piece: on the floor, on top of another piece, under the ceiling or on a wall.
public sealed partial class Interiors
{
    static Rect Grow(in Rect r, float by) => new(r.X - by, r.Y - by, r.Width + 2 * by, r.Height + 2 * by);

    /// <summary>The top of a piece on which small ones may stand.</summary>
    bool SurfaceOf(Item it, out Rect at, out float top)
    {
        (at, top) = (default, 0);
        // Small pieces offer no top themselves, so stacks are one deep and Carried need not look
        // further.
        if (it.Gone || it.hung || it.small || it.ceiling || it.id == "") return false;
        if (CatOf(it.id) is not { top: > 0 } cat || cat.placedOnly && !it.placed) return false;
        // The catalogue gives half extents for an unturned piece, and an odd quarter turn swaps
        // them: with sw 0.4 and sd 0.2, q = 1 gives a top 0.4 wide in X and 0.8 in Z.
        var (x, z) = it.q % 2 == 0 ? (cat.sw, cat.sd) : (cat.sd, cat.sw);
        (at, top) = (new Rect(it.c.X - x, it.c.Z - z, 2 * x, 2 * z), cat.top);
        return true;
    }

    /// <summary>Whether a small piece stands in a room at a height above its floor.</summary>
    bool SitsAt(Item it, Room r, float top) => it.small && !it.Gone && it.room == r.id && MathF.Abs(it.c.Y - r.lo.Y - top) < 0.01f;

    /// <summary>The small pieces that stand on a piece and go where it goes.</summary>
    List<Item> Carried(Item it) =>
        SurfaceOf(it, out var at, out var top) ? items.FindAll(o => SitsAt(o, rooms[it.room], top) && at.Contains(new Vector2(o.c.X, o.c.Z))) : [];

    static bool Within(in Rect f, in Rect outer) => f.X >= outer.X && f.Right <= outer.Right && f.Y >= outer.Y && f.Bottom <= outer.Bottom;

    /// <summary>
    /// A new place must keep 0.0015 from the room's edges. One read from the sheet with slack
    /// 0.0004 needs only 0.0011, so rounding to four places cannot push it out.
    /// </summary>
    static bool InRoom(Room r, in Rect f, float slack = 0) => Within(f, Grow(new Rect(r.lo.X, r.lo.Z, r.W, r.Dp), slack - 0.0015f));

    /// <summary>
    /// The height in c is ignored; the caller takes it from top, which means something only when
    /// the result is true.
    /// </summary>
    bool CanSit(Item it, Room r, Vector3 c, int q, out float top, float slack = 0)
    {
        var f = it.FootAt(q, c);
        top = 0;
        // The first top that holds the whole footprint decides: if another small piece is in the
        // way there, no further top is tried.
        foreach (var o in items)
            if (o != it && o.room == r.id && SurfaceOf(o, out var at, out top) && Within(f, Grow(at, 0.0001f + slack)))
            {
                foreach (var other in items)
                    if (other != it && SitsAt(other, r, top) && Over(Grow(f, -slack), other.Foot)) return false;
                return true;
            }
        return false;
    }

    bool CanStand(Item it, int room, Vector3 c, int q) => CanStand(it, rooms[room], c, q);

    bool CanStand(Item it, Room r, Vector3 c, int q)
    {
        if (it.small) return CanSit(it, r, c, q, out _);
        if (it.ceiling) return CeilingFree(it, r, c, q);
        var f = it.FootAt(q, c);
        if (!InRoom(r, f)) return false;
        foreach (var kept in r.clear)
            if (Over(f, kept)) return false;
        // These areas refuse only what is taller than their height: with 0.4, a piece 0.5 high
        // fails and one of exactly 0.4 passes.
        foreach (var (at, height) in r.lowClear)
            if (height < it.h && Over(f, at)) return false;
        // Only standing pieces count here, so the small ones on top of a piece do not hinder it
        // when it moves or turns.
        foreach (var o in items)
            if (o != it && o.room == r.id && Stands(o) && Over(f, o.Foot)) return false;
        return true;
    }

    static bool Stands(Item it) => !it.Gone && !it.hung && !it.small && !it.ceiling;

    bool CeilingFree(Item it, Room r, Vector3 c, int q)
    {
        var f = it.FootAt(q, c);
        // A ceiling piece may hang above furniture, but not over a stair or a well.
        if (!InRoom(r, f) || r.hasStair && Over(f, r.stair) || r.hasWell && Over(f, r.well)) return false;
        foreach (var o in items)
            if (o != it && o.room == r.id && o.ceiling && !o.Gone && Over(f, Grow(o.Foot, 0.03f))) return false;
        return true;
    }

    /// <summary>Whether a piece on a wall stays clear of the corners, the floor and the ceiling.</summary>
    static bool InSpan(Room r, Item it, int wall, float t, float yc, float slack = 0)
    {
        // t is a coordinate of the house along the wall, while yc counts from the room's floor. On
        // a wall from 0 to 3, a piece 0.4 wide may have t from 0.208 to 2.792.
        var (lo, hi) = Along(r, wall);
        return t - it.w / 2 >= lo + 0.008f - slack && t + it.w / 2 <= hi - 0.008f + slack &&
            yc - it.band / 2 >= 0.02f - slack && r.lo.Y + yc + it.band / 2 <= r.hi.Y - 0.006f + slack;
    }

    /// <summary>What the partition behind a wall of a room is called in the sheet, or null where the house ends.</summary>
    string? PartitionKey(Room r, int wall)
    {
        const float outer = Wall + 0.001f;
        var walls = Walls(blocks[r.block], r.level);
        // Rooms on both sides must arrive at the same key, or one partition would have two
        // entries. A room with bay1 = 2 names its right side by 3, as its neighbour with bay0 = 3
        // names its left.
        return wall switch
        {
            0 => r.strip ? $"{r.block}.{r.level}.s" : null,
            1 => !r.strip && rooms.Exists(o => o.strip && o.block == r.block && o.level == r.level) ? $"{r.block}.{r.level}.s" : null,
            2 => r.lo.X > walls.Left + outer ? $"{r.block}.{r.level}.{r.bay0}" : null,
            _ => r.hi.X < walls.Right - outer ? $"{r.block}.{r.level}.{r.bay1 + 1}" : null,
        };
    }

    /// <summary>A lattice, a frame or a hole carries no picture.</summary>
    bool WallSolid(Room r, int wall) => PartitionKey(r, wall) is not { } key || !spec.Has("in:part/" + key);

    /// <summary>Whether a post stands before a part of the front or back wall.</summary>
    static bool OnPost(Room r, int wall, float s0, float s1)
    {
        if (wall > 1) return false;
        // A post counts when it reaches the wall to within 0.001, and it keeps 0.01 free on either
        // side.
        foreach (var p in r.posts)
            if ((wall == 1 ? p.Y <= r.lo.Z + 0.001f : p.Bottom >= r.hi.Z - 0.001f) && p.X < s1 + 0.01f && p.Right > s0 - 0.01f) return true;
        return false;
    }

    bool CanHang(Item it, Room r, int wall, float t, float yc) => WallSolid(r, wall) && FreeToHang(it, r, wall, t, yc);

    bool FreeToHang(Item it, Room r, int wall, float t, float yc)
    {
        float s0 = t - it.w / 2, s1 = t + it.w / 2, low = yc - it.band / 2, high = yc + it.band / 2;
        if (!InSpan(r, it, wall, t, yc) || OnPost(r, wall, s0, s1)) return false;
        foreach (var o in r.openings)
        {
            // Openings store house heights, so the floor is taken off before comparing. An opening
            // that ends at or below the piece's lower edge is no hindrance. With a window from 0.9
            // to 2.0, a piece from 0.3 to 0.8 passes below, while one from 0.5 to 1.0 is refused.
            if (o.wall != wall || o.a0 >= s1 + 0.005f || o.a1 <= s0 - 0.005f || o.y1 - r.lo.Y <= low) continue;
            // Over a doorway there is a wall, under a window there is one too.
            if (o.kind == OK.Doorway || o.y0 - r.lo.Y < high) return false;
        }
        foreach (var o in items)
        {
            if (o == it || o.room != r.id || o.Gone) continue;
            if (o.hung)
            {
                if (o.wall == wall && o.t - o.w / 2 < s1 && o.t + o.w / 2 > s0 && o.yc - o.band / 2 < high && o.yc + o.band / 2 > low) return false;
            }
            else if (Stands(o) && o.h >= low - 0.004f && Hides(r, o.Foot, wall, s0, s1)) return false;
        }
        return !StairAt(r, wall, s0, s1);
    }

    /// <summary>The free place for a piece that lies nearest to a point, or to the middle of the room.</summary>
    bool FindSpot(Item it, Room r, Vector2? near, out Vector3 c, out int q, out int wall, out float t)
    {
        var target = near ?? new Vector2(r.Mid.X, r.Mid.Z);
        (c, q, wall, t) = (default, 0, 0, 0);
        // Ceiling pieces take the floor search too, since CanStand hands each candidate to
        // CeilingFree. The outputs hold a place only on true, and only those of the branch taken
        // are filled.
        return it.hung ? FindOnWall(it, r, target, out wall, out t)
            : it.small ? FindOnTop(it, r, target, out c, out q)
            : FindOnFloor(it, r, target, out c, out q);
    }

    bool FindOnWall(Item it, Room r, Vector2 target, out int wall, out float t)
    {
        var best = float.MaxValue;
        (wall, t) = (0, 0);
        foreach (var w in AnyWall)
        {
            // The partition is the same all along a wall, so it is tested once here and the steps
            // call FreeToHang instead of CanHang.
            if (!WallSolid(r, w)) continue;
            var (lo, hi) = Along(r, w);
            for (var s = lo + it.w / 2 + 0.01f; s <= hi - it.w / 2 - 0.01f; s += 0.01f)
            {
                if (!FreeToHang(it, r, w, s, it.yc)) continue;
                var p = WallPoint(r, w, s, it.yc).p;
                var score = Vector2.Distance(new Vector2(p.X, p.Z), target);
                if (score < best) (best, wall, t) = (score, w, s);
            }
        }
        return best < float.MaxValue;
    }

    /// <summary>Small pieces gather from one end of a top.</summary>
    bool FindOnTop(Item it, Room r, Vector2 target, out Vector3 c, out int q)
    {
        var best = float.MaxValue;
        (c, q) = (default, 0);
        // Half the shorter side is the least distance from an edge that either turn could need;
        // CanSit rejects what then hangs over.
        var half = MathF.Min(it.w, it.d) / 2;
        foreach (var o in items)
        {
            if (o.room != r.id || !SurfaceOf(o, out var at, out var top)) continue;
            for (var x = at.X + half; x <= at.Right - half + 0.0001f; x += 0.005f)
                for (var z = at.Y + half; z <= at.Bottom - half + 0.0001f; z += 0.005f)
                    for (var turn = 0; turn < 2; turn++)
                    {
                        var p = new Vector3(x, r.lo.Y + top, z);
                        if (!CanSit(it, r, p, turn, out _)) continue;
                        var end = at.Width >= at.Height ? x - at.X : z - at.Y;
                        // The distance from the end of the longer side weighs most. A spot 0.10
                        // from the end and 0.5 from the target scores 0.20, and loses to one at
                        // 0.15 and 0.1 with 0.17. The last term prefers the unturned piece when
                        // all else is equal.
                        var score = end + 0.2f * Vector2.Distance(new Vector2(x, z), target) + 0.001f * turn;
                        if (score < best) (best, c, q) = (score, p, turn);
                    }
        }
        return best < float.MaxValue;
    }

    bool FindOnFloor(Item it, Room r, Vector2 target, out Vector3 c, out int q)
    {
        var (best, at, turn) = (float.MaxValue, default(Vector3), 0);
        for (var s = 0f; s <= 1.0001f; s += 0.02f)
        {
            var share = Maths.Clamp01(s);
            for (var i = 0; i < 4; i++)
            {
                // The order is 1, 0, 2, 3, and it settles ties, because Try keeps the earlier of
                // two equal scores.
                var wall = i < 2 ? 1 - i : i;
                var (p, back) = Backed(r, wall, wall < 2 ? r.lo.X + share * r.W : r.lo.Z + share * r.Dp, it.d);
                Try(p, back);
            }
        }
        // A wallBacked piece comes away from the walls only if no place along them was free;
        // others always try the grid too, unturned.
        if (!it.wallBacked || best == float.MaxValue)
            for (var x = r.lo.X + 0.01f; x <= r.hi.X - 0.01f; x += 0.01f)
                for (var z = r.lo.Z + 0.01f; z <= r.hi.Z - 0.01f; z += 0.01f) Try(new Vector3(x, r.lo.Y, z), 0);
        (c, q) = (at, turn);
        return best < float.MaxValue;

        void Try(Vector3 p, int back)
        {
            var score = Vector2.Distance(new Vector2(p.X, p.Z), target);
            // The score is compared first because CanStand may go through all the items, and the
            // grid has very many points.
            if (score >= best || !CanStand(it, r, p, back)) return;
            (best, at, turn) = (score, p, back);
        }
    }
}
