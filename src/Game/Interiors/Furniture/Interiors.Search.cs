using System.Numerics;

namespace Reedhaven;

// Where furniture fits. The searches try every place of a fixed grid; the steps and their order decide how often
// the room's stream is drawn from, and with it everything that follows in the room.
public sealed partial class Interiors
{
    /// <summary>Which of the fitting places is taken: the middle, an end of the wall, or any.</summary>
    enum Pref { Centre, End, Any }

    /// <summary>Between a piece and the wall behind it.</summary>
    const float Gap = 0.003f;

    /// <summary>Everything that stands, hangs or lies in the box, in the order of building.</summary>
    public readonly List<Item> items = [];

    float N() => rnd.N();

    static bool Over(in Rect a, in Rect b) => a.Right > b.X && a.X < b.Right && a.Bottom > b.Y && a.Y < b.Bottom;

    static bool Fits(Room r, in Rect f, float h)
    {
        if (f.X < r.lo.X + 0.002f || f.Right > r.hi.X - 0.002f || f.Y < r.lo.Z + 0.002f || f.Bottom > r.hi.Z - 0.002f) return false;
        foreach (var c in r.clear)
            if (Over(f, c)) return false;
        foreach (var (at, _) in r.used)
            if (Over(f, at)) return false;
        foreach (var (at, height) in r.lowClear)
            if (height < h && Over(f, at)) return false;
        return true;
    }

    /// <summary>From where to where a wall runs.</summary>
    static (float lo, float hi) Along(Room r, int wall) => wall < 2 ? (r.lo.X, r.hi.X) : (r.lo.Z, r.hi.Z);

    /// <summary>The middle of a piece with its back to a wall, and the turn that brings it there.</summary>
    static (Vector3 c, int q) Backed(Room r, int wall, float t, float d)
    {
        var off = Gap + d / 2;
        return wall switch
        {
            0 => (new Vector3(t, r.lo.Y, r.hi.Z - off), 2),
            1 => (new Vector3(t, r.lo.Y, r.lo.Z + off), 0),
            2 => (new Vector3(r.lo.X + off, r.lo.Y, t), 1),
            _ => (new Vector3(r.hi.X - off, r.lo.Y, t), 3),
        };
    }

    static Rect BackedFoot(Room r, int wall, float t, float w, float d) => wall switch
    {
        0 => new Rect(t - w / 2, r.hi.Z - Gap - d, w, d),
        1 => new Rect(t - w / 2, r.lo.Z + Gap, w, d),
        2 => new Rect(r.lo.X + Gap, t - w / 2, d, w),
        _ => new Rect(r.hi.X - Gap - d, t - w / 2, d, w),
    };

    float Score(Pref pref, float t, float start, float end, float mid) => pref switch
    {
        Pref.Centre => MathF.Abs(t - mid),
        Pref.End => MathF.Min(t - start, end - t),
        _ => N(),
    };

    /// <summary>The best of the fitting places along some walls, the first of which are liked most; wall −1 without any.</summary>
    /// <param name="w">Width of the piece.</param>
    /// <param name="edge">What stays free at both ends of a wall.</param>
    /// <param name="fits">Asked for a wall and the middle of a place on it.</param>
    (int wall, float t) BestPlace(Room r, int[] walls, float w, float edge, float step, Pref pref, Func<int, float, bool> fits)
    {
        var (best, wall, at) = (float.MaxValue, -1, 0f);
        for (var i = 0; i < walls.Length; i++)
        {
            var (lo, hi) = Along(r, walls[i]);
            float start = lo + w / 2 + edge, end = hi - w / 2 - edge, mid = (start + end) / 2;
            if (end < start) continue;
            for (var t = start; t <= end + 0.0001f; t += step)
            {
                if (!fits(walls[i], t)) continue;
                var score = Score(pref, t, start, end, mid) + 0.05f * i;
                if (score < best) (best, wall, at) = (score, walls[i], t);
            }
        }
        return (wall, at);
    }

    /// <summary>Stands a piece with its back to a wall.</summary>
    bool TryWall(Room r, float w, float d, float h, int[] walls, Pref pref, Action<Joiner, Vector3> build)
    {
        var (wall, t) = BestPlace(r, walls, w, 0.003f, 0.008f, pref, (on, at) => Fits(r, BackedFoot(r, on, at, w, d), h));
        if (wall < 0) return false;
        var (c, q) = Backed(r, wall, t, d);
        Put(r, BackedFoot(r, wall, t, w, d), h, c, q, build, true);
        return true;
    }

    /// <summary>Stands a piece anywhere, or as near to a point as it fits.</summary>
    bool TryFree(Room r, float w, float d, float h, int q, Pref pref, Action<Joiner, Vector3> build, Vector2? near = null)
    {
        var target = near ?? new Vector2(r.Mid.X, r.Mid.Z);
        if (q % 2 != 0) (w, d) = (d, w);
        var best = float.MaxValue;
        Vector2 at = default;
        for (var x = r.lo.X + w / 2 + 0.01f; x <= r.hi.X - w / 2 - 0.01f; x += 0.01f)
            for (var z = r.lo.Z + d / 2 + 0.01f; z <= r.hi.Z - d / 2 - 0.01f; z += 0.01f)
            {
                if (!Fits(r, new Rect(x - w / 2, z - d / 2, w, d), h)) continue;
                var score = pref == Pref.Any ? N() : Vector2.Distance(new Vector2(x, z), target);
                if (score < best) (best, at) = (score, new Vector2(x, z));
            }
        if (best == float.MaxValue) return false;
        Put(r, new Rect(at.X - w / 2, at.Y - d / 2, w, d), h, new Vector3(at.X, r.lo.Y, at.Y), q, build, false);
        return true;
    }

    /// <summary>Hangs a piece between two heights above the floor.</summary>
    bool Hang(Room r, int[] walls, float w, float low, float high, Pref pref, Action<Joiner, Vector3, Vector3, Vector3> draw)
    {
        var (wall, t) = BestPlace(r, walls, w, 0.02f, 0.01f, pref, (on, at) => FreeWall(r, on, at - w / 2, at + w / 2, low, high));
        if (wall < 0) return false;

        r.hung.Add((wall, t - w / 2, t + w / 2, low, high));
        var it = new Item
        {
            name = $"{RoomKey(r)}#h{r.hangs++}", draw = draw, hung = true, room = r.id, home = r.id,
            wall = wall, t = t, w = w, yc = (low + high) / 2, band = high - low,
        };
        pieces++;
        Register(it);
        return true;
    }

    static bool FreeWall(Room r, int wall, float s0, float s1, float low, float high)
    {
        foreach (var o in r.openings)
            if (o.wall == wall && o.a0 < s1 + 0.01f && o.a1 > s0 - 0.01f && o.y0 - r.lo.Y < high + 0.01f && o.y1 - r.lo.Y > low - 0.01f) return false;
        foreach (var (on, from, to, bottom, top) in r.hung)
            if (on == wall && from < s1 + 0.01f && to > s0 - 0.01f && bottom < high && top > low) return false;
        foreach (var (at, height) in r.used)
            if (height >= low - 0.004f && Hides(r, at, wall, s0, s1)) return false;
        return !StairAt(r, wall, s0, s1) && !OnPost(r, wall, s0, s1);
    }

    /// <summary>Whether something on the floor stands close before a part of a wall.</summary>
    static bool Hides(Room r, in Rect f, int wall, float s0, float s1)
    {
        var close = wall switch
        {
            0 => f.Bottom > r.hi.Z - 0.1f,
            1 => f.Y < r.lo.Z + 0.1f,
            2 => f.X < r.lo.X + 0.1f,
            _ => f.Right > r.hi.X - 0.1f,
        };
        return close && (wall < 2 ? f.X < s1 && f.Right > s0 : f.Y < s1 && f.Bottom > s0);
    }

    /// <summary>Whether the stair or the hole of the one below takes a part of a wall.</summary>
    static bool StairAt(Room r, int wall, float s0, float s1)
    {
        return r.hasStair && Takes(r.stair) || r.hasWell && Takes(r.well);

        bool Takes(in Rect s) => wall switch
        {
            0 => false,
            1 => s.X < s1 + 0.02f && s.Right > s0 - 0.02f,
            2 => s.X < r.lo.X + 0.01f && s.Y < s1 + 0.02f && s.Bottom > s0 - 0.02f,
            _ => s.Right > r.hi.X - 0.01f && s.Y < s1 + 0.02f && s.Bottom > s0 - 0.02f,
        };
    }

    /// <summary>Hangs a piece from the ceiling, which takes no floor.</summary>
    void PutCeiling(Room r, Vector2 at, Action<Joiner, Vector3> build)
    {
        var c = new Vector3(at.X, r.lo.Y, at.Y);
        r.count++;
        pieces++;
        Register(new Item { name = $"{RoomKey(r)}#{r.puts++}", build = build, room = r.id, home = r.id, c = c, c0 = c, w = 0.05f, d = 0.05f, ceiling = true });
    }

    /// <summary>Logs under the flight; they belong to the stair and cannot be moved.</summary>
    void UnderStair(Room r)
    {
        var s = r.stair;
        joiner.Enter(r);
        joiner.Firewood(s.X + 0.008f, s.Right - 0.008f, s.Y + 0.004f, s.Y + 0.15f, rnd);
        pieces++;
        r.count++;
    }

    /// <summary>
    /// A piece gets its place on the floor and its number before the player's changes are looked at, so that all others
    /// stay where they are and keep their names whatever became of this one.
    /// </summary>
    void Put(Room r, in Rect f, float h, Vector3 c, int q, Action<Joiner, Vector3> build, bool wallBacked)
    {
        r.used.Add((f, h));
        r.count++;
        pieces++;
        var (w, d) = q % 2 == 0 ? (f.Width, f.Height) : (f.Height, f.Width);
        var it = new Item
        {
            name = $"{RoomKey(r)}#{r.puts++}", build = build, room = r.id, home = r.id,
            c = c, c0 = c, q = q, q0 = q, w = w, d = d, h = h, wallBacked = wallBacked,
        };
        Register(it);
        if (!it.Gone && it.room == r.id && it.q == q && Vector3.DistanceSquared(it.c, c) < 1e-10f) CheckReach(r, it, f);
    }

    void Register(Item it)
    {
        items.Add(it);
        Override(it);
        if (it.hung && !it.Gone && !WallSolid(rooms[it.room], it.wall)) it.boxed = true;
        if (it.Gone) NameOnly(it);
        else BuildItem(it);
    }

    /// <summary>A body that is larger than the floor kept for it will stand in others.</summary>
    void CheckReach(Room r, Item it, in Rect f)
    {
        for (var i = it.b0; i < it.b1; i++)
        {
            Vector4 c = joiner.boxC[i], h = joiner.boxH[i];
            if (((int)(c.W + 0.5f) & 3) < 2) continue;
            if (c.X - h.X >= f.X - 0.002f && c.X + h.X <= f.Right + 0.002f && c.Z - h.Z >= f.Y - 0.002f && c.Z + h.Z <= f.Bottom + 0.002f) continue;
            Log.Warning(FormattableString.Invariant(
                $"[Interior] a piece in {RoomNames[(int)r.kind]} reaches past its floor: box {2 * h.AsVector3():0.000} at {c.AsVector3():0.000}, floor {f}"));
        }
    }
}
