/*
 * Turns the finished plan into the fixed parts of the house. Shell goes through the wings and
 * their storeys, and Storey builds each from the rooms on it: ground floors first, then outer
 * walls and partitions, then fillings and skirting, and last posts, ceiling or roof, stairs and
 * rails. Openings belong to rooms, so walls collect them from there, and Around cuts the plaster
 * to leave them free. Blocks, rooms, openings and stairs must have been planned before.
 */
using System.Globalization;

namespace Reedhaven;

// The shell of an opened house, storey by storey as it would be built: floors, walls, what fills their openings, posts,
// and beams or roof above.
public sealed partial class Interiors
{
    public void Shell()
    {
        foreach (var b in blocks)
            for (var lv = 0; lv < b.levels; lv++)
                Storey(b, lv, rooms.FindAll(r => r.block == b.index && r.level == lv));
    }

    void Storey(Block b, int lv, List<Room> on)
    {
        var highest = lv == b.levels - 1;
        if (lv == 0)
            foreach (var r in on)
            {
                GroundFloor(r);
                if (Island.Snowland) Rug(r);
            }

        OuterWalls(b, lv, on);
        foreach (var r in on)
        {
            // Each partition is built by one room only: the strip builds the one before it, any
            // other room the one on its right. The last room of a storey ends 0.032 from the outer
            // face, so the margin of 0.033 leaves it out. A room over bays 0 and 1 on the ground
            // floor of the front wing names its partition 0.0.2.
            if (r.strip) Partition($"{b.index}.{lv}.s", true, r.hi.Z + Part / 2, r.lo.X, r.hi.X, r.lo.Y, r.hi.Y, r.openings.FindAll(static o => o.wall == 0));
            else if (r.hi.X < Walls(b, lv).Right - 0.033f)
                Partition($"{b.index}.{lv}.{r.bay1 + 1}", false, r.hi.X + Part / 2, r.lo.Z, r.hi.Z, r.lo.Y, r.hi.Y, r.openings.FindAll(static o => o.wall == 3));
            WallFinish(r, b);
        }
        foreach (var r in on)
        {
            foreach (var o in r.openings) FillOpening(r, o, b);
            Skirting(r);
        }

        Posts(b, lv, on);
        // A wing lower than the house gets no timbers, since a deck covers it.
        if (!highest) Ceiling(b, lv);
        else if (!UnderTerrace(b)) RoofTimbers(b);
        foreach (var r in on) RoomCeiling(r, b, highest);

        foreach (var r in on)
            if (r.hasStair)
            {
                // The flight shades its room.
                joiner.Enter(r);
                // The flight climbs to the level of the next storey, from 0.084 to 0.54 on the
                // ground floor. The last argument tells whether it leans on the left wall, which
                // puts the rail on the right.
                StairFlight(r.stair.X, r.stair.Right, r.stair.Y + 0.006f, r.stair.Bottom, r.lo.Y, (lv + 1) * FloorH + Plinth, r.stair.X <= r.lo.X + 0.001f);
            }
        foreach (var r in on)
            if (r.hasWell) WellRail(r);
    }

    void OuterWalls(Block b, int lv, List<Room> on)
    {
        // With a strip, the back wall belongs to it alone and the front wall to the others;
        // without one, the same rooms touch both. Doorways are passed over because they lie in
        // partitions.
        var strip = on.Exists(static r => r.strip);
        var (front, back, left, right) = (new List<Opening>(), new List<Opening>(), new List<Opening>(), new List<Opening>());
        foreach (var r in on)
            foreach (var o in r.openings)
                if (o.kind == OK.Doorway) continue;
                else if (o.wall == 0 && !r.strip) front.Add(o);
                else if (o.wall == 1 && r.strip == strip) back.Add(o);
                else if (o.wall > 1) (o.wall == 2 ? left : right).Add(o);

        // Upper walls reach down behind the ceiling below them.
        var foot = lv == 0 ? Plinth : lv * FloorH + 0.054f;
        var head = lv == b.levels - 1 ? b.top - 0.004f : FloorY(lv + 1);
        var walls = Walls(b, lv);
        float x0 = walls.Left + 0.002f, x1 = walls.Right - 0.002f, z0 = walls.Back + Wall, z1 = walls.Front - Wall;
        // Front and back walls run the full width and the side walls only fit between them, so the
        // corners are not built twice.
        WallWithHoles(true, x0, x1, z1, walls.Front - 0.002f, foot, head, front);
        WallWithHoles(true, x0, x1, walls.Back + 0.002f, z0, foot, head, back);
        WallWithHoles(false, z0, z1, x0, walls.Left + Wall, foot, head, left);
        WallWithHoles(false, z0, z1, walls.Right - Wall, x1, foot, head, right);
    }

    /// <summary>A plastered wall from a to b with its openings left open; t0 and t1 are its faces.</summary>
    void WallWithHoles(bool alongX, float a, float b, float t0, float t1, float ya, float yb, List<Opening> holesIn) =>
        Around(holesIn, a, b, ya, yb, 0.0005f, (lo, hi, y0, y1) => joiner.BoxRaw(PP(alongX, t0, lo, y0, 0), PP(alongX, t1, hi, y1, 0), Plaster, Kind.Plaster));

    /// <summary>Cuts a piece of wall into upright strips that leave its openings free. Slivers are left out.</summary>
    static void Around(List<Opening> openings, float a, float b, float ya, float yb, float least, Action<float, float, float, float> piece)
    {
        // Two cuts for the ends and two for each opening, clamped so that an opening reaching past
        // the wall can't lengthen it.
        Span<float> cuts = stackalloc float[2 + 2 * openings.Count];
        (cuts[0], cuts[1]) = (a, b);
        for (var i = 0; i < openings.Count; i++)
        {
            cuts[2 + 2 * i] = Maths.Clamp(openings[i].a0, a, b);
            cuts[3 + 2 * i] = Maths.Clamp(openings[i].a1, a, b);
        }
        cuts.Sort();

        for (var i = 1; i < cuts.Length; i++)
        {
            float lo = cuts[i - 1], hi = cuts[i], y = ya;
            // Openings that share an edge give equal cuts, and the empty strip between them is
            // dropped here.
            if (hi - lo < least) continue;
            while (y < yb)
            {
                // The lowest opening that is left above y
                var next = default(Opening);
                // As every edge of an opening is a cut, the middle of a strip tells whether an
                // opening spans it. Only openings that end above y count, so y rises with each
                // round and the loop ends. A wall 0.5 high with a window from 0.2 to 0.4 gets a
                // piece from 0 to 0.2 and one from 0.4 to 0.5.
                foreach (var o in openings)
                    if (o.a0 < (lo + hi) / 2 && (lo + hi) / 2 < o.a1 && o.y1 > y && (next is null || o.y0 < next.y0)) next = o;
                var end = MathF.Min(next?.y0 ?? yb, yb);
                if (end - y > least) piece(lo, hi, y, end);
                if (next is null) break;
                y = next.y1;
            }
        }
    }

    static Color FloorColour(RK k, out Kind kind)
    {
        if (Island.Snowland)
        {
            var boarded = k is RK.Hall or RK.Shop or RK.TeaRoom or RK.Dining or RK.Lobby or RK.Ancestral or RK.BackHall;
            kind = boarded ? Kind.WoodX : Kind.Tiles;
            return Geo.Hex(boarded ? "#6d4a30" : "#787064");
        }
        var tiled = k is RK.Hall or RK.Shop or RK.TeaRoom or RK.Dining or RK.Lobby or RK.Entry or RK.Ancestral or RK.BackHall;
        kind = tiled ? Kind.Tiles : Kind.Bricks;
        // A workshop is not tiled, so it keeps the pattern of bricks in the colour of earth.
        return tiled ? Tile : k == RK.Workshop ? Earth : Brick;
    }

    /// <summary>The player's floor or that of the room's use. Upper floors are the boards over the ceilings below.</summary>
    void GroundFloor(Room r)
    {
        var colour = FloorColour(r.kind, out var kind);
        // No choice, or one not named here, leaves the floor of the room's use. Wood returns at
        // once because it lays its own boxes.
        switch (spec.Get("in:floor/" + RoomKey(r)))
        {
            case "wood": WoodFloor(r); return;
            case "tiles": (colour, kind) = (Tile, Kind.Tiles); break;
            case "bricks": (colour, kind) = (Brick, Kind.Bricks); break;
            case "earth": (colour, kind) = (Earth, Kind.Plaster); break;
        }
        // The floor runs 0.009, half a partition, past the room on each side, so that neighbouring
        // floors meet beneath the partition.
        joiner.Box(new(r.lo.X - 0.009f, 0.075f, r.lo.Z - 0.009f), new(r.hi.X + 0.009f, r.lo.Y, r.hi.Z + 0.009f), colour, kind);
    }

    void WoodFloor(Room r)
    {
        var shade = spec.Slot("in/floorboards/" + RoomKey(r));
        float x0 = r.lo.X - 0.009f, x1 = r.hi.X + 0.009f, z0 = r.lo.Z - 0.009f, z1 = r.hi.Z + 0.009f;
        // The dark bed lies 0.0008 below the tops of the boards and shows through the gaps of
        // 0.001 between them.
        joiner.Box(new(x0, 0.075f, z0), new(x1, r.lo.Y - 0.0008f, z1), Joist, Kind.WoodZ);
        // The margin keeps rounding in the sum from adding a last board of almost no width; a
        // wider remainder is cut off at x1.
        for (var x = x0; x < x1 - 0.001f; x += 0.042f)
        {
            var colour = Geo.Vary(FloorBoard, shade.N(), 0.08f);
            joiner.Box(new(x + 0.0005f, r.lo.Y - 0.006f, z0), new(MathF.Min(x + 0.042f, x1) - 0.0005f, r.lo.Y, z1), colour, Kind.WoodZ);
        }
    }

    /// <summary>The highland lays a rug into its larger rooms, woven in layers of colour.</summary>
    void Rug(Room r)
    {
        if (r.strip || r.W <= 0.28f || r.Dp <= 0.28f) return;
        Color red = Geo.Hex("#7d352d"), cream = Geo.Hex("#e2d7c2"), gold = Geo.Hex("#ba8a44"), blue = Geo.Hex("#364e68");
        // Shares of the room up to a limit: a room 0.5 wide gets a rug of 0.28, and from about
        // 0.79 on it stays at 0.44.
        float w = MathF.Min(0.56f * r.W, 0.44f), d = MathF.Min(0.52f * r.Dp, 0.38f);
        // Each layer starts at the floor and the smaller ones end higher, so the inner colours
        // stay visible instead of flickering in one plane.
        Layer(0, 0, 0.5f * w, 0.5f * d, 0.0018f, red);
        Layer(0, 0, 0.44f * w, 0.44f * d, 0.0022f, cream);
        Layer(0, 0, 0.41f * w, 0.41f * d, 0.0026f, gold);
        Layer(0, 0, 0.34f * w, 0.34f * d, 0.003f, red);
        Layer(0, 0, 0.31f * w, 0.31f * d, 0.0034f, blue);
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2) Layer(x * 0.22f * w, z * 0.2f * d, 0.016f, 0.016f, 0.0038f, gold);
        Layer(0, 0, 0.13f * w, 0.13f * d, 0.0038f, gold);
        Layer(0, 0, 0.08f * w, 0.08f * d, 0.0042f, red);
        Layer(0, 0, 0.035f * w, 0.035f * d, 0.0045f, cream);

        void Layer(float x, float z, float halfX, float halfZ, float height, Color c)
        {
            var centre = r.Mid with { Y = r.lo.Y } + new Vector3(x, 0, z);
            joiner.BoxRaw(centre - new Vector3(halfX, 0, halfZ), centre + new Vector3(halfX, height, halfZ), c, Kind.Paint);
        }
    }

    void Skirting(Room r)
    {
        // From below the floor, or the plaster would shine through the ends of the gaps between its boards
        var (lo, hi) = (r.lo - new Vector3(0, 0.013f, 0), r.hi with { Y = r.lo.Y + 0.012f });
        joiner.Wood(lo, hi with { Z = lo.Z + 0.003f }, Frame);
        joiner.Wood(lo with { Z = hi.Z - 0.003f }, hi, Frame);
        joiner.Wood(lo, hi with { X = lo.X + 0.003f }, Frame);
        joiner.Wood(lo with { X = hi.X - 0.003f }, hi, Frame);
    }

    /// <summary>A length as names of streams have it, the same in every language of the system.</summary>
    static string Spelt(float v, string digits)
    {
        // A small negative length may round to zero and keep its sign: -0.004 with two decimals
        // becomes -0.00. Without a digit from 1 to 9 the sign is cut, so both zeros name the same
        // stream, while -0.25 keeps it.
        var text = v.ToString(digits, CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAnyInRange('1', '9') ? text : text.TrimStart('-');
    }
}
