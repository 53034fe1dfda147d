/*
 * Places market stalls beside bridge ends, on paths and around junctions. FindStallSpots scans the
 * land paths row by row and offers each place to Add, which checks the limit and the spacing
 * before it asks the sheet. Earlier stalls block later ones, so the order of the scan and of the
 * three cases decides which survive.
 */
namespace Reedhaven;

public static partial class Houses
{
    const int MostStalls = 24;

    /// <summary>What a stall on a path has added to its row, times the number of its side counted from 1.</summary>
    const int OnPath = 1000;

    static readonly (int x, int z)[] diagonals = [(1, 1), (-1, 1), (1, -1), (-1, -1)];

    static bool StallNear(World w, Vector2 at) => StallSpots(w).Exists(stall => Vector2.DistanceSquared(stall.at, at) < 0.5f);

    static List<(Vector2 at, int i, int j, int dx, int dz)> FindStallSpots(World w)
    {
        var spots = new List<(Vector2 at, int i, int j, int dx, int dz)>(MostStalls);
        var sheet = w.House("stalls");
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax && spots.Count < MostStalls; i++)
            {
                if (!LandPath(w, i, j)) continue;

                // On both sides of where a bridge ends
                foreach (var (x, z) in Sides)
                {
                    if (w.F(i + x, j + z) != Feature.Path || w.G(i + x, j + z) != Ground.Water) continue;
                    // Swapping x and z steps sideways from the path: with a bridge at (1, 0) the
                    // cells are (i, j - 1) and (i, j + 1).
                    for (var s = -1; s <= 1; s += 2) TryBeside(i + z * s, j + x * s, z * s, x * s, 0.75f);
                }

                // On the path, with its back to what lies beside it
                for (var side = 0; side < 4; side++)
                {
                    var (x, z) = Sides[side];
                    if (!w.Inside(i + x, j + z) || w.F(i + x, j + z) == Feature.Path || w.G(i + x, j + z) != Ground.Land) continue;
                    if (Grid.Hash(i, j, 253 + side) > 0.3f) continue;
                    // Packs the side into the row: row 7 on side 2 becomes 3007, from which % 1000
                    // gives 7 and / 1000 gives 3. This needs rows below 1000.
                    var row = j + OnPath * (side + 1);
                    Add(Centre(i, j) + 0.3f * new Vector2(x, z), i, row, x, z, 2, true);
                }

                // Around a junction
                var ways = 0;
                foreach (var (x, z) in Sides)
                    if (w.F(i + x, j + z) == Feature.Path) ways++;
                if (ways < 3) continue;
                foreach (var (x, z) in Sides) TryBeside(i + x, j + z, x, z, 0.55f);
                foreach (var (x, z) in diagonals) TryBeside(i + x, j + z, x, z, 0.4f);
            }
        return spots;

        void TryBeside(int a, int b, int dx, int dz, float chance)
        {
            // Moves the stall from the middle of its cell back towards the path.
            if (FreeLand(w, a, b)) Add(Centre(a, b) - 0.3f * new Vector2(dx, dz), a, b, dx, dz, 2.5f, Grid.Hash(a, b, 251) < chance);
        }

        void Add(Vector2 at, int i, int j, int dx, int dz, float apart, bool generated)
        {
            // One path cell can offer several stalls, so the limit in the loop alone would not
            // hold.
            if (spots.Count == MostStalls) return;
            foreach (var other in spots)
                if (Vector2.DistanceSquared(other.at, at) < apart * apart) return;
            if (sheet.Pick(CellName(i, j), generated)) spots.Add((at, i, j, dx, dz));
        }
    }
}
