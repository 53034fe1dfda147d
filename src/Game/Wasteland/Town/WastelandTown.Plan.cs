using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Reedhaven;

// What the world remembers of its town, so that a house stays the same house
public static partial class WastelandTown
{
    /// <summary>The sheet of the plan: a slot with the lanes, and one for each lot.</summary>
    public const string PlanSheet = "wlplan";

    const string LotSlot = "l", KeyStart = "wl";

    /// <summary>A building on a rectangle of cells, as it is kept in the world.</summary>
    public sealed class PlanLot
    {
        public string id = "";

        /// <summary>The lowest cell, and how many there are along x and z.</summary>
        public int x0, z0, w0, h0;

        /// <summary>How often the player had drawn this place again when the lot was planned.</summary>
        public int reroll;

        /// <summary>By quarters, in degrees.</summary>
        public float yaw;
        public float scale;

        /// <summary>The lot's own sheet.</summary>
        public string Key => key ??= KeyStart + Grid.CellSlot(x0 + Grid.N * z0);
        string? key;

        /// <summary>As it stands in the plan.</summary>
        public string Text => text ??= string.Create(CultureInfo.InvariantCulture, $"{id}|{Grid.Seed(x0)}|{Grid.Seed(z0)}|{w0}|{h0}|{yaw}|{scale}|{reroll}");
        string? text;

        /// <summary>Texts come from files and from other players: null for one that no town could have written.</summary>
        public static PlanLot? Parse(string text)
        {
            if (text.Split('|') is not [{ Length: > 0 } id, var x, var z, var w, var h, var yaw, var scale, var reroll]) return null;
            if (!Whole(x, out var x0) || !Whole(z, out var z0) || !Whole(w, out var w0) || !Whole(h, out var h0) || !Whole(reroll, out var rerolled)) return null;
            if (!float.TryParse(yaw, NumberStyles.Float, CultureInfo.InvariantCulture, out var turn) || turn is not (0 or 90 or 180 or 270)) return null;
            if (!float.TryParse(scale, NumberStyles.Float, CultureInfo.InvariantCulture, out var size) || size is not (> 0 and <= MostScale)) return null;
            if (w0 is < 1 or > MostCells || h0 is < 1 or > MostCells) return null;
            if (x0 is < -Grid.Shift or > Grid.N || z0 is < -Grid.Shift or > Grid.N || x0 + Grid.Shift + w0 > Grid.N || z0 + Grid.Shift + h0 > Grid.N) return null;
            return new PlanLot { id = id, x0 = x0 + Grid.Shift, z0 = z0 + Grid.Shift, w0 = w0, h0 = h0, yaw = turn, scale = size, reroll = rerolled, text = text };
        }

        static bool Whole(string text, out int value) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
    }

    /// <summary>What the game knows about the plan of a world as long as it is open.</summary>
    sealed class Book
    {
        /// <summary>Lots that stood once and were painted over or drawn again. They come back when undoing makes room for them.</summary>
        public readonly Dictionary<(string Key, int Reroll), PlanLot> fallen = [];

        /// <summary>The plans of all paintings since the world was opened, by <see cref="PrintOf"/>.</summary>
        public readonly Dictionary<int, (string[] Slots, string[] Values)> plans = [];

        /// <summary>How often something had been taken back when the town was last planned.</summary>
        public int revision;

        /// <summary>The sheet was changed without a new version of the world.</summary>
        public bool stamped;
    }

    /// <summary>More than there are steps to take back.</summary>
    const int MostFallen = 400, MostPlans = 400;

    static readonly ConditionalWeakTable<World, Book> books = [];

    internal static void PlanChanged(World w) => books.GetOrCreateValue(w).stamped = true;

    /// <summary>True once after the plan has changed, which is to be saved although nothing was painted.</summary>
    public static bool TakeStamp(World w)
    {
        if (!books.TryGetValue(w, out var book) || !book.stamped) return false;
        book.stamped = false;
        return true;
    }

    /// <summary>Tells one painting, with what was drawn again in it, from any other.</summary>
    static int PrintOf(World w)
    {
        var rerolls = 0;
        foreach (var sheet in w.houses.Values)
            if (sheet.reroll != 0 && sheet.key.StartsWith(KeyStart, StringComparison.Ordinal)) rerolls += HashCode.Combine(sheet.key, sheet.reroll);
        var print = new HashCode();
        print.AddBytes(w.ground);
        print.AddBytes(w.feature);
        print.Add(rerolls);
        return print.ToHashCode();
    }

    /// <summary>Whoever takes a stroke back gets the very town that stood before it, lanes and all. Called before anything is planned.</summary>
    internal static void Recall(World w)
    {
        var book = books.GetOrCreateValue(w);
        if (book.revision == w.HistoryRevision) return;
        book.revision = w.HistoryRevision;
        if (!book.plans.TryGetValue(PrintOf(w), out var plan)) return;
        var sheet = w.House(PlanSheet);
        (sheet.slots, sheet.values) = ([.. plan.Slots], [.. plan.Values]);
        PlanChanged(w);
    }

    static void Remember(World w)
    {
        var plans = books.GetOrCreateValue(w).plans;
        if (plans.Count >= MostPlans) plans.Clear();
        var sheet = w.House(PlanSheet);
        plans[PrintOf(w)] = ([.. sheet.slots], [.. sheet.values]);
    }

    public static List<PlanLot> LoadPlan(World w)
    {
        var plan = new List<PlanLot>();
        if (!w.houses.TryGetValue(PlanSheet, out var sheet)) return plan;
        for (var n = 0; n < sheet.slots.Count; n++)
            if (sheet.slots[n].StartsWith(LotSlot, StringComparison.Ordinal) && sheet.slots[n] != WastelandRoads.LaneSlot && PlanLot.Parse(sheet.values[n]) is { } lot)
                plan.Add(lot);
        return plan;
    }

    public static void SavePlan(World w, List<PlanLot> plan)
    {
        var sheet = w.House(PlanSheet);
        var lanes = sheet.Get(WastelandRoads.LaneSlot);
        List<string> slots = [], values = [];
        if (lanes is not null) Add(WastelandRoads.LaneSlot, lanes);
        for (var n = 0; n < plan.Count; n++) Add(LotSlot + n.ToString(CultureInfo.InvariantCulture), plan[n].Text);
        if (slots.SequenceEqual(sheet.slots) && values.SequenceEqual(sheet.values)) return;
        (sheet.slots, sheet.values) = (slots, values);
        PlanChanged(w);

        void Add(string slot, string value)
        {
            slots.Add(slot);
            values.Add(value);
        }
    }

    /// <summary>The cells of all planned lots on which houses are still painted.</summary>
    public static HashSet<int> PlannedCells(World w)
    {
        var cells = new HashSet<int>();
        foreach (var lot in LoadPlan(w))
        {
            var its = Grid.Rectangle(lot.x0, lot.z0, lot.w0, lot.h0);
            if (RerollsOf(w, lot) == lot.reroll && Array.TrueForAll(its, k => WastelandRoads.IsHouse(w, k))) cells.UnionWith(its);
        }
        return cells;
    }

    static int RerollsOf(World w, PlanLot lot) => w.houses.TryGetValue(lot.Key, out var sheet) ? sheet.reroll : 0;

    /// <summary>Plans the whole town: what stood stays, and free cells are packed with new lots.</summary>
    static IEnumerator Buildings(World w)
    {
        var ks = Kinds();
        if (ks.Count == 0) yield break;
        townUsed.Clear();
        sovietBig = 0;
        Array.Clear(places);
        for (var k = 0; k < open.Length; k++) open[k] = WastelandRoads.IsHouse(w, k) && !WastelandRoads.IsRoad(k % Grid.N, k / Grid.N);
        MeasureTown();

        var plan = new List<PlanLot>();
        var overpainted = new HashSet<string>();
        var seed = 0;
        var fallen = books.GetOrCreateValue(w).fallen;

        // What stood stays
        foreach (var lot in LoadPlan(w))
        {
            if (TakeOver(lot)) continue;
            fallen[(lot.Key, lot.reroll)] = lot;
            var rerolls = RerollsOf(w, lot);
            if (rerolls == lot.reroll) continue;
            overpainted.Add(lot.id);
            seed += rerolls;
        }

        // What had gone may come back
        foreach (var lot in fallen.Values) TakeOver(lot);

        // The rest is new
        var seen = new bool[open.Length];
        var block = new List<int>();
        for (var k = 0; k < open.Length; k++)
        {
            if (!open[k] || seen[k]) continue;
            FillBlock(k, seen, block);
            for (var pack = Pack(w, block, seed, overpainted, ks, plan); pack.MoveNext();) yield return null;
        }

        foreach (var lot in plan) fallen.Remove((lot.Key, lot.reroll));
        if (fallen.Count > MostFallen) fallen.Clear();
        SavePlan(w, plan);
        Remember(w);

        bool TakeOver(PlanLot lot)
        {
            if (RerollsOf(w, lot) != lot.reroll) return false;
            var cells = Grid.Rectangle(lot.x0, lot.z0, lot.w0, lot.h0);
            if (!Array.TrueForAll(cells, static k => open[k])) return false;
            var sideways = lot.yaw is 90 or 270;
            var kind = ks.Find(kd => kd.e.id == lot.id);
            // A building that has been made anew with another size would stand in its neighbour.
            if (kind is null || (sideways ? (kind.nz, kind.nx) : (kind.nx, kind.nz)) != (lot.w0, lot.h0)) return false;
            foreach (var k in cells) open[k] = false;
            Put(kind, lot);
            plan.Add(lot);
            return true;
        }
    }

    static void MeasureTown()
    {
        var sum = Vector2.Zero;
        var count = 0;
        for (var k = 0; k < open.Length; k++)
        {
            if (!open[k]) continue;
            sum += MiddleOf(k);
            count++;
        }
        townCentre = count > 0 ? sum / count : new Vector2(Grid.N / 2f);
        townRadius = 1;
        for (var k = 0; k < open.Length; k++)
            if (open[k]) townRadius = MathF.Max(townRadius, Vector2.Distance(MiddleOf(k), townCentre));

        static Vector2 MiddleOf(int k) => new(k % Grid.N + 0.5f, k / Grid.N + 0.5f);
    }
}
