/*
 * Decides which cells next to houses hold a shed, tree, stack or the like. FindAnnexSpots scans
 * the terrace cells, draws a kind with KindBehind for each suitable neighbour and lets the sheet
 * answer for it. Cells in front of doors stay in the list with kind None, and what was meant for
 * them moves to an end of the row in a second pass. It reads StallSpots, and the scene, bed and
 * foot spots read its result, so it must not ask for those in turn.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>What stands behind a house, as the sheet numbers it; below 0 nothing does.</summary>
    static class AnnexKind
    {
        public const int None = -1, Shed = 0, Woodshed = 1, Tree = 2, Granary = 3, Haystacks = 4, DryingRack = 5;
    }

    static List<(int i, int j, int dx, int dz, int kind)> FindAnnexSpots(World w)
    {
        var spots = new List<(int i, int j, int dx, int dz, int kind)>();
        var stalls = StallSpots(w);
        var sheet = w.House("annexes");
        // In other worlds the ground is trodden here, but nothing is built
        var doors = w.snowland || w.desert ? [] : DoorCells(w);
        var taken = new HashSet<int>();
        var displaced = new List<(int i, int j, int dx, int dz, int kind)>();
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (!IsTerraceCell(w, i, j)) continue;
                for (var side = 0; side < 4; side++)
                {
                    var (x, z) = Sides[side];
                    var (a, b) = (i + x, j + z);
                    if (!HasRoom(a, b)) continue;
                    var open = w.F(i - x, j - z) == Feature.Path || w.G(i - x, j - z) == Ground.Water;
                    if (!open && !IsHouse(w, i - x, j - z)) continue;

                    var kind = sheet.Pick(CellName(a, b), KindBehind(Noise.Hash(side + 4 * Grid.Seed(a), Grid.Seed(b), 261), open));
                    // The cell is not marked as taken here, so a house on another side of it may
                    // still draw something for it.
                    if (kind < 0) continue;
                    taken.Add(a + Grid.N * b);
                    var inTheWay = doors.Contains(a + Grid.N * b);
                    spots.Add((a, b, x, z, inTheWay ? AnnexKind.None : kind));
                    if (inTheWay) displaced.Add((a, b, x, z, kind));
                }
            }
        // Runs only after the scan, so that a moved annex cannot take a cell that a house further
        // on would have claimed.
        foreach (var spot in displaced) SetAside(spot);
        return spots;

        // Beside the nearest end wall; where none is near and free, the house does without.
        void SetAside((int i, int j, int dx, int dz, int kind) spot)
        {
            for (var far = 1; far <= 3; far++)
                for (var side = -1; side <= 1; side += 2)
                {
                    // Swapping dx and dz turns the way sideways, along the row. For a spot at (11,
                    // 5) with the way (1, 0) the house is (10, 5); first (10, 4) and (10, 6) are
                    // tried, then (10, 3), but that only if (10, 4) is a terrace cell.
                    var (x, z) = (side * spot.dz, side * spot.dx);
                    var (a, b) = (spot.i - spot.dx + far * x, spot.j - spot.dz + far * z);
                    if (!IsTerraceCell(w, a - x, b - z) || !HasRoom(a, b) || doors.Contains(a + Grid.N * b)) continue;
                    if (sheet.Pick(CellName(a, b), spot.kind) is not (>= 0 and var kind)) continue;
                    taken.Add(a + Grid.N * b);
                    spots.Add((a, b, x, z, kind));
                    return;
                }
        }

        bool HasRoom(int i, int j)
        {
            if (!FreeLand(w, i, j) || taken.Contains(i + Grid.N * j)) return false;
            var at = Centre(i, j);
            // The distance is squared: stalls keep about 0.89 away from the middle of the cell.
            return !stalls.Exists(stall => Vector2.DistanceSquared(stall.at, at) < 0.8f);
        }
    }

    /// <summary>The cells onto which doors of street houses open.</summary>
    static HashSet<int> DoorCells(World w)
    {
        var (_, front, _, back, _) = fronts.Of(w);
        var cells = new HashSet<int>();
        for (var k = 0; k < front.Length; k++)
            if (front[k] >= 0 && !back[k]) cells.Add(k + Dirs[front[k]].x + Grid.N * Dirs[front[k]].z);
        return cells;
    }

    /// <summary>
    /// The limits add up, so each kind's share is the gap to the limit before it: 0.14 for sheds,
    /// 0.12 for woodsheds. A hash of 0.3 gives a tree on open ground and otherwise nothing, not the
    /// next kind.
    /// </summary>
    static int KindBehind(float hash, bool open) => hash switch
    {
        < 0.14f => AnnexKind.Shed,
        < 0.26f => AnnexKind.Woodshed,
        < 0.44f => open ? AnnexKind.Tree : AnnexKind.None,
        < 0.52f => AnnexKind.Granary,
        < 0.59f => AnnexKind.Haystacks,
        < 0.65f => AnnexKind.DryingRack,
        _ => AnnexKind.None,
    };
}
