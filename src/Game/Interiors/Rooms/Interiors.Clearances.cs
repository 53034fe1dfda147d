namespace Reedhaven;

// Where the stairs go, and which floor stays free
public sealed partial class Interiors
{
    /// <summary>Through these rooms people would rather climb than through the next ones.</summary>
    static readonly RK[] stairRooms =
    [
        RK.Kitchen, RK.Store, RK.Living, RK.GateRoom, RK.Lobby, RK.Study, RK.Bedroom, RK.Entry, RK.Workshop,
        RK.Shop, RK.Dining, RK.TeaRoom, RK.Sitting, RK.Guest, RK.Private, RK.WaterRoom, RK.BackHall, RK.Hall,
    ];

    /// <summary>One flight from each storey to the next: against the back wall, its foot towards the street.</summary>
    void Stairs(Block b)
    {
        // The upper rooms beside a court are entered from its gallery
        if (b.index == 1 && house.body is not null) return;
        for (var lv = 0; lv + 1 < b.levels; lv++)
        {
            if (StairRoom(b, lv) is not { } r || r.hasWell && r.W < 0.3f) continue;
            var left = r.hasWell ? r.well.X > r.lo.X + 0.001f : ClimbsLeft(r);
            var wide = MathF.Min(0.4f * r.W, 0.112f);
            // It must arrive within the walls above
            var over = Walls(b, lv + 1);
            var x = left ? MathF.Max(r.lo.X, over.Left + Wall) : MathF.Min(r.hi.X, over.Right - Wall) - wide;
            r.hasStair = true;
            r.stair = new Rect(x, r.lo.Z + 0.004f, wide, 0.291f);

            var middle = x + wide / 2;
            if (rooms.Find(o => o.block == b.index && o.level == lv + 1 && o.lo.X <= middle && middle <= o.hi.X) is not { } above) continue;
            above.hasWell = true;
            above.well = new Rect(x, above.lo.Z, wide, 0.3f);
        }
    }

    Room? StairRoom(Block b, int lv)
    {
        var (best, least) = ((Room?)null, int.MaxValue);
        foreach (var r in rooms)
        {
            if (r.block != b.index || r.level != lv || r.W < 0.2f || r.Dp < (r.strip ? 0.33f : 0.42f)) continue;
            var score = Array.IndexOf(stairRooms, r.kind) is >= 0 and var place ? place : 50;
            if (r.strip) score--;
            if (score < least) (best, least) = (r, score);
        }
        return best;
    }

    /// <summary>Along an outer wall where the room has one, and away from the door.</summary>
    bool ClimbsLeft(Room r)
    {
        var walls = Walls(blocks[r.block], r.level);
        bool left = r.lo.X <= walls.Left + 0.033f, right = r.hi.X >= walls.Right - 0.033f;
        if (left != right) return left;
        return left ? BayMid(DoorBay(0)) > 0 : r.Mid.X < BayMid(DoorBay(0));
    }

    void Clearances(Room r)
    {
        foreach (var o in r.openings)
        {
            var window = o.kind is OK.Window or OK.Small or OK.LongWindow;
            var depth = o.kind switch
            {
                OK.Door or OK.LatticeDoor or OK.Arch or OK.Doorway => 0.13f,
                OK.Lattice => 0.07f,
                _ => window && o.wall < 2 ? 0.07f : 0.1f,
            };
            float from = o.a0 - 0.01f, length = o.a1 - o.a0 + 0.02f;
            var at = o.wall switch
            {
                0 => new Rect(from, r.hi.Z - depth, length, depth),
                1 => new Rect(from, r.lo.Z, length, depth),
                2 => new Rect(r.lo.X, from, depth, length),
                _ => new Rect(r.hi.X - depth, from, depth, length),
            };
            // Low furniture may stand under a window.
            if (window) r.lowClear.Add((at, o.y0 - r.lo.Y - 0.006f));
            else r.clear.Add(at);
        }

        // Posts stand before the outer walls where bays meet, but in no opening.
        var walls = Walls(blocks[r.block], r.level);
        bool atBack = MathF.Abs(r.lo.Z - (walls.Back + Wall)) < 0.02f, atFront = MathF.Abs(r.hi.Z - (walls.Front - Wall)) < 0.02f;
        for (var k = r.bay0 + 1; k <= r.bay1; k++)
        {
            var x = BayLine(blocks[r.block], r.level, k);
            if (x < r.lo.X + 0.03f || x > r.hi.X - 0.03f) continue;
            if (atBack && !Pierced(r, 1, x)) Post(new Rect(x - 0.03f, r.lo.Z, 0.06f, walls.Back + 0.07f - r.lo.Z));
            if (atFront && !Pierced(r, 0, x)) Post(new Rect(x - 0.03f, walls.Front - 0.07f, 0.06f, r.hi.Z - walls.Front + 0.07f));
        }

        if (r.hasStair) r.clear.Add(new Rect(r.stair.X - 0.004f, r.stair.Y, r.stair.Width + 0.008f, r.stair.Height + 0.11f));
        if (r.hasWell) r.clear.Add(new Rect(r.well.X - 0.02f, r.well.Y, r.well.Width + 0.04f, r.well.Height + 0.03f));

        void Post(Rect foot)
        {
            r.clear.Add(foot);
            r.posts.Add(foot);
        }
    }

    /// <summary>A door or window of an outer wall leaves no place for a post.</summary>
    static bool Pierced(Room r, int wall, float x)
    {
        foreach (var o in r.openings)
            if (o.wall == wall && o.kind != OK.Doorway && o.a0 - 0.02f < x && x < o.a1 + 0.02f) return true;
        return false;
    }
}
