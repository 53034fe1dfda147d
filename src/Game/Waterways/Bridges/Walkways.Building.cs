using System.Globalization;

namespace Reedhaven;

// What stands on the routes.
public static partial class Walkways
{
    /// <summary>All that a walkway is built from, compared by value: its cells, which of them are water, and the ground along it.</summary>
    readonly record struct Way(IslandTerrain Land, string Id, string Cells, string Water, float Deck, int Ground, int Style, float Seed, bool Highland);

    /// <summary>Adds every walkway to what is to stand between the houses.</summary>
    public static void Choose(World w, IslandTerrain t, DetailPlan plan)
    {
        foreach (var route in Routes(w))
        {
            var (cells, deck) = (route.cells, Deck(route, t));
            var water = string.Concat(cells.Select(k => w.ground[k] == (byte)Ground.Water ? '1' : '0'));
            var ground = new HashCode();
            foreach (var k in cells)
                for (var corner = 0; corner < 9; corner++)
                    ground.Add(Maths.Round(500 * t.HeightAt(Centre(k).X + corner % 3 * 0.5f - 0.5f, Centre(k).Z + corner / 3 * 0.5f - 0.5f)));

            var sheet = w.houses[Key];
            var style = "style/" + route.id;
            var (i, j) = XY(cells[0]);
            var seed = Grid.Hash(i, j, sheet.Pick(style + "/seed", 0) + 93);
            var way = new Way(t, route.id, Write(cells), water, deck, ground.ToHashCode(), sheet.Pick(style, 0), seed, w.snowland);
            plan.Add(Build, Matrix4x4.Translate(Centre(cells[0]) with { Y = deck }), seed, way);
        }
    }

    /// <summary>Marks the quarter-cell tiles under galleries, where nothing grows through the floor.</summary>
    public static void TakeGround(World w, HashSet<int> tiles)
    {
        foreach (var route in Routes(w))
        {
            if (route.Lake) continue;
            for (var n = 1; n < route.cells.Count; n++)
            {
                var ((ax, ay), (bx, by)) = (XY(route.cells[n - 1]), XY(route.cells[n]));
                // From the middle of one cell to that of the next, two tiles wide
                for (var v = 4 * Math.Min(ay, by) + 1; v <= 4 * Math.Max(ay, by) + 2; v++)
                    for (var u = 4 * Math.Min(ax, bx) + 1; u <= 4 * Math.Max(ax, bx) + 2; u++) tiles.Add(v * 4 * Grid.N + u);
            }
        }
    }

    static void Build(HouseParts P, Matrix4x4 T, Houses.Rand r, Way way)
    {
        int[] cells = [.. way.Cells.Split(',').Select(k => int.Parse(k, CultureInfo.InvariantCulture))];
        bool[] water = [.. way.Water.Select(c => c == '1')];
        if (!way.Id.StartsWith("lake/", StringComparison.Ordinal))
        {
            Bridges.Gallery(P, way.Land, cells, water, way.Deck, way.Highland);
            return;
        }
        Bridges.Boardwalk(P, cells, water, way.Deck);
        Bridges.LakePlinth(P, T);
        if (way.Highland) TibetanHouses.LakePavilion(P, T, way.Style, way.Seed);
        else Houses.WalkwayPavilion(P, T, way.Style, way.Seed);
        P.placed.Add(new Houses.Placed
        {
            key = Key, slot = "style/" + way.Id, kind = Called.LakePavilion, type = Houses.PlacedType.Pavilion, frame = T, size = new Vector3(1.1f, 1.35f, 1.1f), cells = [cells[0]],
        });
    }
}
