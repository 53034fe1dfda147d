using System.Globalization;

namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// The plot of a house that was carried here. It is a street row of its own, so that the house keeps its front and its
    /// width whatever is painted beside it.
    /// </summary>
    /// <param name="cell">Where its row begins.</param>
    /// <param name="front">The direction of its front.</param>
    /// <param name="long_">Cells along the front.</param>
    /// <param name="depth">Cells from front to back, 1 or 2.</param>
    /// <param name="width">Width of the house in thousandths of a cell.</param>
    public readonly record struct Lot(int cell, int front, int long_, int depth, int width)
    {
        /// <summary>The sheet that lists all lots by their first cell.</summary>
        public const string Sheet = "lots";

        public string Slot => CellName(cell % Grid.N, cell / Grid.N);

        /// <summary>Names the sheet of the house.</summary>
        public string Key => "row." + Slot;

        /// <summary>From one cell to the next along the row, and to the one behind.</summary>
        int Along => Dirs[front].z - Grid.N * Dirs[front].x;
        int Behind => -Dirs[front].x - Grid.N * Dirs[front].z;

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{cell} {front} {long_} {depth} {width}");

        /// <summary>The cells of the front, then those behind them.</summary>
        public List<int> Cells()
        {
            var all = new List<int>(long_ * depth);
            for (var z = 0; z < depth; z++)
                for (var x = 0; x < long_; x++) all.Add(cell + x * Along + z * Behind);
            return all;
        }

        /// <summary>All lots whose cells still hold houses on one level.</summary>
        public static List<Lot> Of(World w)
        {
            var lots = new List<Lot>();
            foreach (var text in w.House(Sheet).values)
                if (Read(text) is { } lot && lot.Cells() is var cells && cells.TrueForAll(k => IsTerraceCell(w, k % Grid.N, k / Grid.N)) && lot.IsLevel(w, cells)) lots.Add(lot);
            return lots;
        }

        /// <summary>The lot of which a row consists.</summary>
        public static Lot? At(World w, (int i, int j) first, int front)
        {
            var sheet = w.House(Sheet);
            if (sheet.slots.Count == 0) return null;
            return sheet.Get(CellName(first.i, first.j)) is { } text && Read(text) is { } lot && lot.front == front && lot.cell == first.i + Grid.N * first.j ? lot : null;
        }

        /// <summary>
        /// Room for a house around a cell: where it can look onto a path, water or a yard it turns there, else it keeps its
        /// direction. Null where it finds none.
        /// </summary>
        public static Lot? Find(World w, int cell, Placed house, Predicate<int> free)
        {
            // A lot must not run over the edge of the map
            if (Math.Min(cell % Grid.N, cell / Grid.N) < 4 || Math.Max(cell % Grid.N, cell / Grid.N) > Grid.N - 5) return null;
            Lot? best = null;
            var most = 0f;
            var forward = house.frame.Vector(Vector3.UnitZ);
            // In the highland a house keeps a little ground beside it.
            var long_ = Math.Max(1, Maths.Ceil(house.size.X + (house is HighlandLot ? 0.035f : -0.1f)));
            for (var d = 0; d < Dirs.Length; d++)
            {
                if (Around(d) is not { } lot) continue;
                var (x, z) = Dirs[d];
                var cells = lot.Cells();
                var score = x * forward.X + z * forward.Z > 0.9f ? 0.5f : 0;
                for (var n = 0; n < long_; n++) score += (float)SideScore(w, cells[n] % Grid.N + x, cells[n] / Grid.N + z) / long_;
                if (score > most) (best, most) = (lot, score);
            }
            return best;

            // With the cell in its middle, or else where the gap between neighbours lets it stand.
            Lot? Around(int front)
            {
                var lot = new Lot(cell, front, long_, house.size.Z > 1 ? 2 : 1, Maths.Round(1000 * house.size.X));
                foreach (var n in Enumerable.Range(0, long_).OrderBy(n => Math.Abs(2 * n + 1 - long_)))
                {
                    var there = lot with { cell = cell - n * lot.Along };
                    var cells = there.Cells();
                    if (cells.TrueForAll(free) && there.IsLevel(w, cells)) return there;
                }
                return null;
            }
        }

        /// <summary>Writes the lot into the list, in place of earlier ones on the same cells.</summary>
        public void Enter(HouseSpec list)
        {
            Clear(list, Cells());
            list.Set(Slot, ToString());
        }

        /// <summary>Takes the lots on some cells from the list, or what is painted there later would be cut like them.</summary>
        public static void Clear(HouseSpec list, IEnumerable<int> cells)
        {
            for (var n = list.values.Count - 1; n >= 0; n--)
                if (Read(list.values[n]) is not { } lot || lot.Cells().Exists(cells.Contains)) list.Clear(list.slots[n]);
        }

        bool IsLevel(World w, List<int> cells)
        {
            float lowest = float.MaxValue, highest = 0;
            foreach (var k in cells)
            {
                var level = LevelOf(w, k % Grid.N, k / Grid.N);
                (lowest, highest) = (MathF.Min(lowest, level), MathF.Max(highest, level));
            }
            return highest - lowest < LevelStep;
        }

        static Lot? Read(string text)
        {
            Span<int> n = stackalloc int[5];
            var count = 0;
            foreach (var part in text.AsSpan().Split(' '))
                if (count == n.Length || !int.TryParse(text.AsSpan()[part], NumberStyles.None, CultureInfo.InvariantCulture, out n[count++])) return null;
            if (count < n.Length || n[0] >= Grid.N * Grid.N || n[1] > 3 || n[2] is < 1 or > 4 || n[3] is < 1 or > 2 || n[4] is < 200 or > 4000) return null;
            // Its cells stay on the map
            return Math.Min(n[0] % Grid.N, n[0] / Grid.N) < 4 || Math.Max(n[0] % Grid.N, n[0] / Grid.N) > Grid.N - 5 ? null : new Lot(n[0], n[1], n[2], n[3], n[4]);
        }
    }

    /// <summary>
    /// The sheet of a house for another place. What only its old place and its neighbours had decided is written into it, and
    /// it names the sheet whose chance it repeats.
    /// </summary>
    public static HouseSpec SheetToCarry(HouseSpec sheet, Unit? u)
    {
        var carried = new HouseSpec { key = sheet.key, reroll = sheet.reroll, slots = [.. sheet.slots], values = [.. sheet.values] };
        Say(HouseSpec.As, sheet.key);
        if (u is null) return carried;
        Say("recipe", u.recipe);
        Say("floors", u.floors);
        Say("face", u.face);
        Say("hanok", u.hanok);
        Say("porch", u.porch);
        Say("deck", u.deck);
        if (u.left != End.Shared) Say("end/left", u.left);
        if (u.right != End.Shared) Say("end/right", u.right);
        if (u.look is not { } look) return carried;
        Say("character", Array.IndexOf(Characters, look.character));
        Say("wood", look.woodIndex);
        Say("roof/tiles", look.roof2.tiles);
        Say("roof/ridge", look.roof2.ridge);
        Say("roof/rolled", look.roof2.rolled);
        return carried;

        void Say(string slot, object value)
        {
            if (!carried.Has(slot)) carried.Set(slot, Convert.ToString(value, CultureInfo.InvariantCulture)!);
        }
    }
}
