/*
 * Drives a World through a random but repeatable series of actions. Strokes draws a number for
 * each action and hands over to a private method, which draws its own details and calls the world.
 * All draws come from one generator, so one draw more or less, or in another order, changes
 * everything that follows for the same seed. What is drawn also depends on the world's area,
 * houses and bridges, so a run repeats only from the same starting world.
 */
namespace Reedhaven;

/// <summary>
/// A hand without a plan: seeded strokes of every tool, shape, size and density, sheet edits, undo and redo, for
/// runs that look for paintings which a generator cannot take.
/// </summary>
public sealed class Painter(World w, int seed)
{
    static readonly string[] slots = ["recipe", "floors", "porch", "roof/form", "roof/tiles", "end/left", "end/right", "salt/roof", "front/upperKind", "hanok"];
    /// <summary>What stands between the houses has one sheet for each kind and a slot for each cell, {0}.</summary>
    static readonly (string key, string[] slots)[] features =
    [
        ("yards", ["wall/{0}.0", "wall/{0}.1", "wall/{0}.0/lattice", "wall/{0}.1/lattice"]),
        ("stalls", ["{0}", "{0}/ware", "{0}/kind"]),
        ("annexes", ["{0}"]),
        ("pavilions", ["big/{0}", "big/{0}/seed", "small/{0}", "small/{0}/seed"]),
        ("shrines", ["{0}", "kind/{0}"]),
        ("lamps", ["{0}"]),
    ];
    /// <summary>
    /// Names, small numbers, both ends of the int range and nonsense go to any slot, whatever it
    /// expects, so that readers of a sheet also meet values of the wrong kind.
    /// </summary>
    static readonly string[] values = ["Window", "Fence", "Tofu", "Count", "Cart", "2", "5", "2147483647", "-2147483648", "Shop", "Home", "Tower", "Gatehouse", "0", "1", "7", "-3", "99999", "True", "nonsense", ""];

    readonly Random r = new(seed);

    public void Strokes(int count)
    {
        // Of twelve equal chances Paint has five (7 to 11) and Sculpt two. Number 2 is shared
        // evenly by the two sheet edits through a second draw.
        for (var n = 0; n < count; n++)
            switch (r.Next(12))
            {
                case 0: w.Undo(); break;
                case 1: w.Redo(); break;
                case 2 when r.Next(2) == 0: EditFeatures(); break;
                case 2: EditSheet(); break;
                case 3 or 4: Sculpt(); break;
                case 5: EditBridge(); break;
                case 6: LayWalkway(); break;
                default: Paint(); break;
            }
    }

    void Paint()
    {
        var tool = (Tool)r.Next((int)Tool.Erase + 1);
        var density = (StreetDensity)r.Next(4);
        var biome = w.snowland ? (CellBiome)r.Next(11) : (CellBiome)r.Next(5);
        // The upper bound of Next is exclusive, so in an area from 16 to 80 a stroke starts
        // between 18 and 77.
        int x = r.Next(w.area.XMin + 2, w.area.XMax - 2), z = r.Next(w.area.YMin + 2, w.area.YMax - 2);
        int dx = r.Next(-1, 2), dz = r.Next(-1, 2), length = r.Next(1, 30), width = r.Next(1, 4);
        var cells = new List<int>();
        for (var step = 0; step < length; step++)
            for (var across = 0; across < width; across++)
            {
                // The width lies across a straight stroke, and along x for a diagonal one. If dx
                // and dz are both 0 the same cells are added again at each step, so the list can
                // hold duplicates.
                int i = x + step * dx + across * Math.Abs(dz), j = z + step * dz + across * (dz == 0 ? 1 : 0);
                // This asks about the area before it grows below, so cells that only the growth
                // would open are left out.
                if (w.Editable(i, j)) cells.Add(i + Grid.N * j);
            }
        w.BeginStroke();
        w.GrowToward(Grid.CellX(x), Grid.CellZ(z));
        w.Apply(tool, cells, density, biome);
        if (tool == Tool.Water && biome == CellBiome.Lotus) w.ApplyBiome(cells, biome);
        w.EndStroke();
    }

    void Sculpt()
    {
        var modes = w.snowland ? (int)SculptMode.Fan + 1 : (int)SculptMode.Steps + 1;
        var mode = (SculptMode)r.Next(modes);
        var from = new Vector2(Grid.CellX(r.Next(w.area.XMin, w.area.XMax)), Grid.CellZ(r.Next(w.area.YMin, w.area.YMax)));
        var way = new Vector2(r.NextSingle() - 0.5f, r.NextSingle() - 0.5f) * 3;
        var radius = 1 + 9 * r.NextSingle();
        w.BeginStroke();
        // One to eleven segments, each starting where the last one ended. Each moves at most 1.5
        // along either axis, and the path may run out of the area.
        for (var n = r.Next(1, 12); n > 0; n--, from += way) w.Sculpt(from, from + way, radius, mode, 0.1f + r.NextSingle());
        w.EndStroke();
    }

    void EditSheet()
    {
        if (w.houses.Count == 0) return;
        // The pick goes by the order of the keys, so a seed repeats only as long as that order
        // does.
        var key = w.houses.Keys.ElementAt(r.Next(w.houses.Count));
        w.EditHouse(key, sheet =>
        {
            if (r.Next(3) == 0) sheet.reroll++;
            sheet.Set(slots[r.Next(slots.Length)], values[r.Next(values.Length)]);
        });
    }

    void EditBridge()
    {
        var bridges = Bridges.Preview(w);
        if (bridges.Count == 0) return;
        var slot = bridges[r.Next(bridges.Count)].slot + ((string[])["", "/type", "/seed"])[r.Next(3)];
        // Half the edits take a number from 0 to 3, the rest any value of the list. All bridges
        // share the one sheet under Bridges.Key.
        w.EditHouse(Bridges.Key, sheet => sheet.Set(slot, r.Next(2) == 0 ? r.Next(4).ToString() : values[r.Next(values.Length)]));
    }

    /// <summary>A chain of cells from anywhere to anywhere, or nonsense.</summary>
    void LayWalkway()
    {
        var k = r.Next(w.area.XMin, w.area.XMax) + Grid.N * r.Next(w.area.YMin, w.area.YMax);
        var cells = new List<int> { k };
        for (var leg = r.Next(4); leg >= 0; leg--)
        {
            var step = ((int[])[1, -1, Grid.N, -Grid.N])[r.Next(4)];
            // One to four legs of one to six steps give at most 25 cells with the first. Nothing
            // holds the chain within the area: it may double back, and a step of 1 from the last
            // column lands in the first column of the next row.
            for (var n = r.Next(6); n >= 0; n--) cells.Add(k += step);
        }
        var id = ((string[])["lake/", "gallery/"])[r.Next(2)] + Grid.CellSlot(cells[0]);
        w.EditWalkways(sheet =>
        {
            // One time in eight the list of cells is replaced by a value that need not be a list
            // at all.
            sheet.Set(id, r.Next(8) == 0 ? values[r.Next(values.Length)] : string.Join(',', cells));
            if (r.Next(2) == 0) sheet.Set("style/" + id, values[r.Next(values.Length)]);
        });
    }

    /// <summary>One choice for everything of a kind in some part of the map.</summary>
    void EditFeatures()
    {
        var (key, slots) = features[r.Next(features.Length)];
        var slot = slots[r.Next(slots.Length)];
        var value = values[r.Next(values.Length)];
        int x = r.Next(w.area.XMin, w.area.XMax - 8), z = r.Next(w.area.YMin, w.area.YMax - 8);
        w.EditHouse(key, sheet =>
        {
            // Fills a block of 8 by 8 cells. Slots count from cell 16, so with x = 20 and z = 30
            // the step n = 9 gives "5.15", and cells below 16 get negative numbers.
            for (var n = 0; n < 64; n++) sheet.Set(string.Format(null, slot, $"{x + n % 8 - 16}.{z + n / 8 - 16}"), value);
        });
    }
}
