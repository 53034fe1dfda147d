/*
 * Turns the description of a house's front into openings stored in the lists of its rooms.
 * Openings chooses the source for one block; the front methods work out a span along the wall and
 * a height, and AddOpening finds the room behind it, trims the span and stores it. Partitions goes
 * round that path and writes each doorway twice, once for either room. Walls are numbered 0 front,
 * 1 back, 2 left and 3 right. The rooms must be laid out before, and as openings are only
 * appended, a second run over the same rooms would double them.
 */
namespace Reedhaven;

// Doors and windows lie behind those of the front, so that one sees the same opening from the street and from the room.
// Passages lead from room to room.
public sealed partial class Interiors
{
    /// <summary>The room behind a point of the front or the back wall.</summary>
    Room? RoomAt(Block b, int lv, float x, int wall)
    {
        Room? found = null;
        foreach (var r in rooms)
        {
            // The tolerance lets a point inside a partition match both neighbours; in front the
            // earlier one in the list then wins.
            if (r.block != b.index || r.level != lv || x < r.lo.X - Part || x > r.hi.X + Part) continue;
            if (r.strip && wall == 0) continue;
            if (r.strip || wall != 1) return r;
            // Along the back wall a strip room lies behind all others.
            found ??= r;
        }
        return found;
    }

    /// <summary>The room behind a point of a side wall.</summary>
    Room? RoomBeside(Block b, int lv, float z, int wall)
    {
        // Only a room that reaches the outermost bay touches the side wall, so the bay decides and
        // not x.
        var bay = wall == 2 ? 0 : Bays(b, lv) - 1;
        return rooms.Find(r => r.block == b.index && r.level == lv && r.lo.Z < z && z < r.hi.Z && (wall == 2 ? r.bay0 : r.bay1) == bay);
    }

    /// <summary>
    /// The middle of the untrimmed span picks the room, and only that one gets the opening, even if
    /// the span runs past several. The ends are then kept 0.01 inside its wall. Without a room
    /// there, or with less than 0.04 left, nothing is added; callers rely on this and do not check
    /// first.
    /// </summary>
    void AddOpening(Block b, int lv, int wall, float a0, float a1, float y0, float y1, OK kind)
    {
        if ((wall < 2 ? RoomAt(b, lv, (a0 + a1) / 2, wall) : RoomBeside(b, lv, (a0 + a1) / 2, wall)) is not { } r) return;
        var (lo, hi) = Along(r, wall);
        a0 = MathF.Max(a0, lo + 0.01f);
        a1 = MathF.Min(a1, hi - 0.01f);
        if (a1 - a0 < 0.04f) return;
        r.openings.Add(new Opening { wall = wall, a0 = a0, a1 = a1, y0 = y0, y1 = y1, kind = kind });
    }

    void Openings(Block b)
    {
        if (house.body is not null)
        {
            BuiltOpenings(b);
            return;
        }
        if (b.index == 1)
        {
            CourtFront(b);
            return;
        }
        GroundFront(b);
        if (b.levels > 1) UpperFront(b);
        if (blocks.Count == 2)
        {
            // With a second block behind, a door leads out at the back in line with the door bay
            // in front. A bay of 0.3 gives a width of 0.21; from about 0.37 on it stays at 0.26.
            float c = BayMid(DoorBay(0)), half = MathF.Min(0.7f * bw, 0.26f) / 2;
            AddOpening(b, 0, 1, c - half, c + half, 0.084f, 0.44f, OK.Door);
        }
    }

    /// <summary>The back wing looks into the courtyard.</summary>
    void CourtFront(Block b)
    {
        for (var k = 0; k < bays; k++)
            AddOpening(b, 0, 0, BayMid(k) - bw / 2 + 0.02f, BayMid(k) + bw / 2 - 0.02f, 0.084f, 0.476f, OK.Lattice);

        // About two windows per unit of length, evenly spread: L = 1.2 gives 2, at −0.3 and 0.3.
        // If this block has no upper room, AddOpening drops them.
        var n = Math.Max(1, Maths.Round(2 * L));
        for (var i = 0; i < n; i++)
        {
            var c = (i + 0.5f) * L / n - L / 2;
            AddOpening(b, 1, 0, c - 0.09f, c + 0.09f, 0.634f, 0.874f, OK.Window);
        }
    }

    void GroundFront(Block b)
    {
        float door = MathF.Min(0.68f * bw, 0.27f) / 2, arch = MathF.Min(0.7f * bw, 0.28f) / 2;
        for (var k = 0; k < bays; k++)
        {
            // An arch rises over 0.364 by its half width: a bay of 0.3 gives 0.105 and a top of
            // 0.469. Kinds not named here get half = 0, which leaves the wall closed.
            var (kind, half, y0, y1) = house.facade!.ground[k] switch
            {
                Houses.GBay.Window => (OK.Window, MathF.Min(0.55f * bw, 0.2f) / 2, 0.224f, 0.444f),
                Houses.GBay.SmallWindow => (OK.Small, 0.05f, 0.284f, 0.384f),
                Houses.GBay.Door or Houses.GBay.BoardDoor => (OK.Door, door, 0.084f, 0.439f),
                Houses.GBay.Grille => (OK.LatticeDoor, door, 0.084f, 0.439f),
                Houses.GBay.Planks => (OK.Planks, bw / 2 - 0.02f, 0.084f, 0.476f),
                Houses.GBay.Lattice => (OK.Lattice, bw / 2 - 0.02f, 0.084f, 0.476f),
                Houses.GBay.Counter => (OK.Counter, bw / 2 - 0.012f, 0.084f, 0.476f),
                Houses.GBay.Open => (OK.Open, bw / 2 - 0.017f, 0.084f, 0.476f),
                Houses.GBay.Arch => (OK.Arch, arch, 0.084f, 0.364f + arch),
                Houses.GBay.MoonGate => (OK.Arch, MathF.Min(0.55f * bw, 0.24f) / 2, 0.084f, 0.414f),
                _ => default,
            };
            if (half > 0) AddOpening(b, 0, 0, BayMid(k) - half, BayMid(k) + half, y0, y1, kind);
        }
    }

    /// <summary>Only the first upper storey has windows; the one above it lies under the roof.</summary>
    void UpperFront(Block b)
    {
        var f = house.facade!;
        // A height here, not the current room: what the wall top leaves for openings. A top of 0.9
        // gives 0.28, so leaves end at 0.87; from 0.96 up they stay at 0.93.
        var room = b.top - 0.54f - 0.08f;
        float leafTop = 0.59f + MathF.Min(room, 0.34f), window = MathF.Min(0.55f * bw, 0.2f) / 2;
        if (f.band == Houses.Band.Terrace)
        {
            for (var k = 0; k < bays; k++) Leaves(k);
            return;
        }
        // A design for the whole storey overrides the single bays; f.upper is read only when this
        // is negative.
        switch (f.upperWhole)
        {
            case Houses.WholeFront.LatticeBand or Houses.WholeFront.Imported:
                AddOpening(b, 1, 0, -L / 2 + 0.02f, L / 2 - 0.02f, 0.58f, 0.58f + MathF.Min(room, 0.36f), OK.LongWindow);
                break;
            case Houses.WholeFront.DryingPole:
                var n = L > 0.9f ? 2 : 1;
                for (var i = 0; i < n; i++) Small((i + 0.5f) * L / n - L / 2);
                break;
            case < 0:
                for (var k = 0; k < bays; k++)
                    switch (f.upper[k])
                    {
                        case Houses.UBay.Window or Houses.UBay.Propped or Houses.UBay.Shutters: Window(k); break;
                        case Houses.UBay.Lattice or Houses.UBay.Open: Leaves(k); break;
                        case Houses.UBay.SmallWindow: Small(BayMid(k)); break;
                    }
                break;
            default:
                for (var k = 0; k < bays; k++) Window(k);
                break;
        }

        void Leaves(int k) => AddOpening(b, 1, 0, BayMid(k) - bw / 2 + 0.02f, BayMid(k) + bw / 2 - 0.02f, 0.59f, leafTop, OK.LatticeDoor);
        void Window(int k) => AddOpening(b, 1, 0, BayMid(k) - window, BayMid(k) + window, 0.644f, 0.874f, OK.Window);
        void Small(float c) => AddOpening(b, 1, 0, c - 0.05f, c + 0.05f, 0.674f, 0.794f, OK.Small);
    }

    /// <summary>Passages between neighbours, and into the strip room.</summary>
    void Partitions(Block b)
    {
        for (var lv = 0; lv < b.levels; lv++)
        {
            // Sorted by x, so that each room's right wall meets the left wall of the next. The
            // strip lies across the back and is joined separately.
            var row = rooms.Where(r => r.block == b.index && r.level == lv && !r.strip).OrderBy(static r => r.lo.X).ToList();
            for (var i = 1; i < row.Count; i++) Beside(row[i - 1], row[i]);
            if (rooms.Find(r => r.block == b.index && r.level == lv && r.strip) is { } strip) Behind(row, strip);
        }

        // Near the front on the ground floor; above, where the flight arrives at the back, behind it.
        static void Beside(Room left, Room right)
        {
            // Only the depth that both rooms share can hold a passage.
            float back = MathF.Max(left.lo.Z, right.lo.Z), front = MathF.Min(left.hi.Z, right.hi.Z);
            var from = left.level == 0 ? front - 0.2f : back + 0.36f;
            // Too shallow a wall gets its passage in the middle: from 0 to 0.2 on the ground
            // floor, 0.2 off the front would start at 0, so it runs from 0.035 to 0.165.
            if (from < back + 0.02f || from + 0.13f > front - 0.02f) from = (back + front) / 2 - 0.065f;
            // Both rooms get the same span, or the holes would not meet; the curtain is given to
            // one side only, so that it does not hang twice.
            Passage(left, 3, from, from + 0.13f, Shy(left) || Shy(right));
            Passage(right, 2, from, from + 0.13f, false);
        }

        void Behind(List<Room> row, Room strip)
        {
            var x = Maths.Clamp(BayMid(DoorBay(0)), strip.lo.X + 0.14f, strip.hi.X - 0.14f);
            Passage(strip, 0, x - 0.065f, x + 0.065f, true);
            // Needs at least one room in the row: if none spans x, the leftmost takes the passage.
            Passage(row.Find(r => r.lo.X <= x && x <= r.hi.X) ?? row[0], 1, x - 0.065f, x + 0.065f, false);
        }

        static bool Shy(Room r) => r.kind is RK.Kitchen or RK.Bedroom or RK.Guest;

        // Added without AddOpening, so nothing trims or drops it; the span must already fit the
        // wall.
        static void Passage(Room r, int wall, float from, float to, bool curtain) => r.openings.Add(new Opening
        {
            wall = wall, a0 = from, a1 = to, y0 = r.lo.Y, y1 = r.lo.Y + 0.33f, kind = OK.Doorway, curtain = curtain,
        });
    }
}
