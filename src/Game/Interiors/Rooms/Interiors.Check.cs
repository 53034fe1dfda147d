/*
 * Inspects a finished house and returns one line of text for each finding, with their number in
 * problems. It reads the rooms, the joiner's boxes and the facade but changes none of them, so it
 * belongs after building and furnishing. Rooms are checked for contents, boxes for their place and
 * for overlaps, and the bays of the front for openings.
 */
using System.Globalization;
using System.Numerics;
using System.Text;

namespace Reedhaven;

public sealed partial class Interiors
{
    /// <summary>What is wrong with the house as it was built and furnished, a line for each fault.</summary>
    public string Check(out int problems)
    {
        var text = new StringBuilder();
        var count = 0;
        foreach (var r in rooms)
        {
            if (!r.main && r.kind is not (RK.Store or RK.Entry or RK.GateRoom or RK.Attic)) Report($"room {Name(r)} has nothing it is for (its bed, counter, tables...)");
            // A stair well counts as one piece, so two pieces pass with a well but not without.
            if (r.count + (r.hasWell ? 1 : 0) <= 2) Report($"room {Name(r)} has {r.count} pieces");
        }

        for (var i = 0; i < joiner.boxC.Count; i++)
        {
            // RoomOf reads the box's W: bit 2 marks what stands on the floor, and the value
            // divided by 4 is the room's index. 14 gives room 3, while 13 lacks the bit and is
            // skipped.
            if (RoomOf(i) is not { } r) continue;
            var (lo, hi) = Bounds(i);
            if (lo.X < r.lo.X - 0.008f || lo.Z < r.lo.Z - 0.008f || hi.X > r.hi.X + 0.008f || hi.Z > r.hi.Z + 0.008f)
                Report($"box {i} out of {Name(r)}: {lo:0.000}..{hi:0.000} room {r.lo:0.000}..{r.hi:0.000}");
            // Boxes whose centre lies over the stair may stand in its clearance and overlap one
            // another.
            var climbs = OnStair(r, i);
            if (!climbs && r.clear.Exists(free => Blocks(lo, hi, free) && !AlongStair(r, lo, hi)))
                Report($"box {i} ({BoxOwner(i)}) in a doorway, the stair or a post of {Name(r)}");

            // Starting after i compares each pair once.
            for (var j = i + 1; j < joiner.boxC.Count; j++)
            {
                if (RoomOf(j) != r || climbs && OnStair(r, j)) continue;
                var (lo2, hi2) = Bounds(j);
                // Negative on an axis where the boxes are apart, so the smallest of the three
                // decides; contact up to 0.003 is allowed.
                var both = Vector3.Min(hi, hi2) - Vector3.Max(lo, lo2);
                if (MathF.Min(both.X, MathF.Min(both.Y, both.Z)) > 0.003f)
                    Report($"boxes {i} ({BoxOwner(i)}) and {j} ({BoxOwner(j)}) overlap in {Name(r)} by {both.X:0.000} x {both.Y:0.000} x {both.Z:0.000}");
            }
        }

        // The test of body comes first, so the facade is read only for houses without one.
        for (var k = 0; house.body is null && k < bays; k++)
        {
            var bay = house.facade!.ground[k];
            if (bay == Houses.GBay.Blank) continue;
            float from = BayLine(blocks[0], 0, k), to = BayLine(blocks[0], 0, k + 1);
            // An opening belongs to the bay that holds its middle.
            if (!rooms.Exists(r => r.block == 0 && r.level == 0 && r.openings.Exists(o => o.wall == 0 && o.kind != OK.Doorway && o.Mid > from && o.Mid < to)))
                Report($"bay {k} ({bay}) has no opening inside");
        }
        problems = count;
        return text.ToString();

        void Report(FormattableString line)
        {
            // The invariant culture keeps the decimal point the same on every machine.
            text.Append(line.ToString(CultureInfo.InvariantCulture)).Append('\n');
            count++;
        }

        static string Name(Room r) => r.level + RoomNames[(int)r.kind];

        // Only what stands on the floor counts.
        Room? RoomOf(int box) => (int)joiner.boxC[box].W is var code && (code & 2) != 0 ? rooms[code / 4] : null;

        (Vector3, Vector3) Bounds(int box)
        {
            Vector3 centre = joiner.boxC[box].AsVector3(), half = joiner.boxH[box].AsVector3();
            return (centre - half, centre + half);
        }

        bool OnStair(Room r, int box) => r.hasStair && r.stair.Contains(new Vector2(joiner.boxC[box].X, joiner.boxC[box].Z));
        static bool AlongStair(Room r, Vector3 lo, Vector3 hi) =>
            r.hasStair && MathF.Abs(lo.X - r.stair.X) < 0.006f && MathF.Abs(hi.X - lo.X - r.stair.Width) < 0.012f;
        // Compares floor plans only; the height of the box plays no part.
        static bool Blocks(Vector3 lo, Vector3 hi, Rect free) =>
            MathF.Min(hi.X, free.Right) - MathF.Max(lo.X, free.X) > 0.006f && MathF.Min(hi.Z, free.Bottom) - MathF.Max(lo.Z, free.Y) > 0.006f;
    }
}
