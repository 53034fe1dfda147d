/*
 * Turns cells painted as pavilions into buildings. Pavilions first gathers blocks of two by two
 * into towers and then gives the cells left over a small pavilion. For both, the kind comes from a
 * hash of the cell unless the sheet names one, and the plan receives a build method with frame,
 * seed and site. BuildTower and BuildSmall do the building and record it in P.placed with its slot
 * and cells, so that it can be traced back to the sheet.
 */
namespace Reedhaven;

// What the pavilion tool paints: blocks of two by two cells become towers, single cells small pavilions.
public static partial class Houses
{
    /// <summary>The kinds as the sheet numbers them; any other number is a tower or a kiosk.</summary>
    const int PagodaTower = 1, GlazedTower = 2, SixSided = 1, AgainstWall = 2;

    /// <summary>
    /// Big and small slots number their kinds separately: 2 is the glazed tower under big/ and the
    /// pavilion against a wall under small/.
    /// </summary>
    static void Pavilions(World w, IslandTerrain t, DetailPlan plan)
    {
        var sheet = w.House("pavilions");
        // Shared by both passes through IsPavilion. A cell marked here stops counting as a
        // pavilion, so towers cannot overlap and small ones stay out of them.
        var used = new bool[Grid.N * Grid.N];
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                // The scan takes the first block it meets. An area three cells wide and two deep
                // gives a tower on the first two columns and two small pavilions on the third.
                if (!IsPavilion(i, j) || !IsPavilion(i + 1, j) || !IsPavilion(i, j + 1) || !IsPavilion(i + 1, j + 1)) continue;
                var k = i + Grid.N * j;
                used[k] = used[k + 1] = used[k + Grid.N] = used[k + Grid.N + 1] = true;
                AddTower(i, j);
            }
        // This must follow the whole first pass, or cells that still belong to a later block would
        // be taken singly.
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
                if (IsPavilion(i, j)) AddSmall(i, j);

        bool IsPavilion(int i, int j) => w.F(i, j) == Feature.Pavilion && w.G(i, j) == Ground.Land && !used[i + Grid.N * j];

        void AddTower(int i, int j)
        {
            var slot = "big/" + CellName(i, j);
            var reroll = sheet.Pick(slot + "/seed", 0);
            // Painting over a tower steps on to the next kind, so that another one can be seen.
            var first = Grid.Hash(i, j, 95) < 0.5f ? GlazedTower : 0;
            // The kind moves on by one with each reroll: starting from 2 it goes 2, 0, 1. The cast
            // to uint keeps the remainder from being negative. A kind stored for the slot itself
            // comes before this.
            var kind = sheet.Pick(slot, (int)((uint)(first + reroll) % 3));
            // Half a cell further in both directions is the middle of the block.
            var frame = On(t, Centre(i, j) + new Vector2(0.5f), BestView(w, i, j, 2));
            plan.Add(BuildTower, frame, Noise.Hash(Grid.Seed(i + 131 * reroll), Grid.Seed(j), 91), (kind, slot, i + Grid.N * j));
        }

        void AddSmall(int i, int j)
        {
            var slot = "small/" + CellName(i, j);
            // The reroll goes into the seed of both hashes below, so it changes the kind as well
            // as the details.
            var shifted = Grid.Seed(i + 131 * sheet.Pick(slot + "/seed", 0));
            var near = WaterNear(w, i, j);
            var chance = Noise.Hash(shifted, Grid.Seed(j), 97);
            var kind = 0;
            // One number is held against both limits. Near water, below 0.3 stands against a wall,
            // up to 0.7 has six sides and the rest are square; elsewhere the limits are 0.15 and
            // 0.4. Without the wall model its share falls to the six-sided one.
            if (plan.Has(KitPart.WallPavilion) && chance < (near ? 0.3f : 0.15f)) kind = AgainstWall;
            else if (plan.Has(KitPart.HexPavilion) && chance < (near ? 0.7f : 0.4f)) kind = SixSided;
            kind = sheet.Pick(slot, kind);
            plan.Add(BuildSmall, On(t, Centre(i, j), BestView(w, i, j, 1)), Noise.Hash(shifted, Grid.Seed(j), 93), (kind, slot, i + Grid.N * j, near));
        }
    }

    /// <summary>The turn towards the side with the most water, then paths, then open land before it.</summary>
    static float BestView(World w, int i, int j, int size)
    {
        // Only a higher score replaces the best, so a tie keeps the earlier side, and side 0 stays
        // when nothing scores.
        int best = 0, most = 0;
        for (var side = 0; side < 4; side++)
        {
            var (x, z) = Sides[side];
            var score = 0;
            for (var n = 0; n < size; n++)
            {
                // These are the cells just outside the block along this side. With i = 5, size 2
                // and x = 1, a is 7 while b takes j and j + 1.
                var a = x == 0 ? i + n : x > 0 ? i + size : i - 1;
                var b = z == 0 ? j + n : z > 0 ? j + size : j - 1;
                score += w.G(a, b) == Ground.Water ? 3 : w.F(a, b) switch { Feature.Path => 2, Feature.None => 1, _ => 0 };
            }
            if (score > most) (best, most) = (side, score);
        }
        // The side's index is used directly as quarter turns, so the order of Sides must agree
        // with the direction of rotation.
        return best * MathF.PI / 2;
    }

    /// <summary>Open water beside or diagonally beside the cell; water under a bridge does not count.</summary>
    static bool WaterNear(World w, int i, int j)
    {
        for (var b = j - 1; b <= j + 1; b++)
            for (var a = i - 1; a <= i + 1; a++)
                if (w.G(a, b) == Ground.Water && w.F(a, b) != Feature.Path) return true;
        return false;
    }

    static void BuildTower(HouseParts P, Matrix4x4 T, Rand r, (int kind, string slot, int k) site)
    {
        // A pagoda needs its model in the kit; without it, and for any other number, the plain
        // tower is built.
        if (site.kind == GlazedTower) GlazedPagoda(P, T, r);
        else if (site.kind == PagodaTower && P.kit[KitPart.Pagoda] is not null) Pagoda(P, T, r);
        else Tower(P, T, r);

        // The four cells are the block's first cell, its neighbour and the two in the next row of
        // the grid.
        P.placed.Add(new Placed
        {
            key = "pavilions",
            slot = site.slot,
            type = PlacedType.Tower,
            kind = site.kind switch { PagodaTower => "塔", GlazedTower => "宝塔", _ => Called.Tower },
            frame = T,
            size = new Vector3(1.9f, site.kind < 1 ? 2.4f : 3.4f, 1.9f),
            cells = [site.k, site.k + 1, site.k + Grid.N, site.k + Grid.N + 1],
        });
    }

    static void BuildSmall(HouseParts P, Matrix4x4 T, Rand r, (int kind, string slot, int k, bool nearWater) site)
    {
        // The garden comes second and shares r, so having one does not change the draws of the
        // pavilion.
        SmallPavilion(P, T, r, site.kind);
        if (site.nearWater) WatersideGarden(P, T, r);

        P.placed.Add(new Placed
        {
            key = "pavilions",
            slot = site.slot,
            type = PlacedType.Pavilion,
            kind = site.kind switch { SixSided => "六角亭", AgainstWall => "半亭", _ => "方亭" },
            frame = T,
            size = new Vector3(1, 1.3f, 1),
            cells = [site.k],
        });
    }
}
