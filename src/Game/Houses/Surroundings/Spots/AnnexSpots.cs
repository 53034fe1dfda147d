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
        var taken = new HashSet<int>();
        var sheet = w.House("annexes");
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (!IsTerraceCell(w, i, j)) continue;
                for (var side = 0; side < 4; side++)
                {
                    var (x, z) = Sides[side];
                    var (a, b) = (i + x, j + z);
                    if (!FreeLand(w, a, b) || taken.Contains(a + Grid.N * b)) continue;
                    var open = w.F(i - x, j - z) == Feature.Path || w.G(i - x, j - z) == Ground.Water;
                    if (!open && !IsHouse(w, i - x, j - z) || StallNear(Centre(a, b))) continue;

                    var kind = sheet.Pick(CellName(a, b), KindBehind(Noise.Hash(side + 4 * Grid.Seed(a), Grid.Seed(b), 261), open));
                    if (kind < 0) continue;
                    taken.Add(a + Grid.N * b);
                    spots.Add((a, b, x, z, kind));
                }
            }
        return spots;

        bool StallNear(Vector2 at)
        {
            foreach (var stall in stalls)
                if (Vector2.DistanceSquared(stall.at, at) < 0.8f) return true;
            return false;
        }
    }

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
