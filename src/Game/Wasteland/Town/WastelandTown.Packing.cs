using System.Collections;

namespace Reedhaven;

// How free cells are packed with buildings: each lot is the best of all that fit around one cell.
public static partial class WastelandTown
{
    /// <summary>Where in its block a lot lies.</summary>
    public enum Place { Corner, Main, Side, Back, Edge }

    const string Soviet = "苏式建筑";

    /// <summary>No side of a lot is longer, and no building is enlarged more.</summary>
    const int MostCells = 8;
    const float MostScale = 1.12f;

    /// <summary>A building that can stand on a lot.</summary>
    public sealed class Kind
    {
        public required BuildCatalog.Entry e;

        /// <summary>Its cells along x and z before it is turned, and by how much it grows or shrinks to fill them.</summary>
        public int nx, nz;
        public float scale;

        /// <summary>The catalogue's family, and the sort of building by which places are chosen.</summary>
        public string family = "", type = "";

        // Asked for each rectangle that fits
        internal readonly float[] fits = new float[5];
        internal float tooHigh;
        internal bool landmark;
    }

    static List<Kind>? kinds;
    static readonly HashSet<string> townUsed = [];
    static int sovietBig;
    static Vector2 townCentre;
    static float townRadius = 1;

    /// <summary>Painted cells on which nothing is planned yet.</summary>
    static readonly bool[] open = new bool[Grid.N * Grid.N];

    /// <summary>What <see cref="Where"/> has answered in this build, counted from 1, by size and lowest cell.</summary>
    static readonly byte[] places = new byte[MostCells * MostCells * Grid.N * Grid.N];

    /// <summary>All buildings of the catalogue that are not too large for a lot.</summary>
    public static List<Kind> Kinds()
    {
        if (kinds is not null) return kinds;
        catalog ??= Res.Load<BuildCatalog>("WastelandCatalog");
        if (catalog is null) return [];
        var found = new List<Kind>();
        foreach (var e in catalog.entries)
        {
            if (e.group is not ("建筑" or "_town" or "棚屋" or "厂房" or "住宅" or Soviet) || !e.HasPrefab || e.id.Contains("Bridge")) continue;
            // Those that only the player places join the catalogue at some time later.
            if (e.id.StartsWith(WastelandExtras.Prefix, StringComparison.Ordinal)) continue;
            float bx = e.size.X * e.scale, bz = e.size.Z * e.scale;
            int nx = Math.Max(1, Maths.Round(bx)), nz = Math.Max(1, Maths.Round(bz));
            var s = Filling(nx, nz);
            if (s < 0.8f)
            {
                (nx, nz) = (Maths.Ceil(bx), Maths.Ceil(bz));
                s = Filling(nx, nz);
            }
            var most = e.group switch { Soviet => MostCells, "厂房" => 6, _ => 4 };
            if (nx > most || nz > most) continue;

            var kind = new Kind { e = e, nx = nx, nz = nz, scale = s, family = string.IsNullOrEmpty(e.family) ? e.id : e.family, type = TypeOf(e) };
            foreach (var place in Enum.GetValues<Place>()) kind.fits[(int)place] = Fit(kind.type, place);
            kind.tooHigh = MathF.Max(0, s * e.size.Y * e.scale - 1.6f);
            kind.landmark = Landmark(kind.type);
            found.Add(kind);

            float Filling(int nx, int nz) => MathF.Min(MostScale, MathF.Min((nx - 0.06f) / bx, (nz - 0.06f) / bz));
        }
        return kinds = found;
    }

    static string TypeOf(BuildCatalog.Entry e)
    {
        if (e.group == "棚屋") return "shack";
        var type = e.id[(e.id.IndexOf('.') + 1)..];
        return type.IndexOf('@') is >= 0 and var at ? type[..at] : type;
    }

    /// <summary>All open cells that hang together with the first.</summary>
    static void FillBlock(int first, bool[] seen, List<int> block)
    {
        block.Clear();
        var stack = new Stack<int>();
        stack.Push(first);
        seen[first] = true;
        while (stack.TryPop(out var k))
        {
            block.Add(k);
            var (i, j) = (k % Grid.N, k / Grid.N);
            Look(i + 1, j);
            Look(i - 1, j);
            Look(i, j + 1);
            Look(i, j - 1);
        }

        void Look(int i, int j)
        {
            var k = i + Grid.N * j;
            if ((uint)i >= Grid.N || (uint)j >= Grid.N || !open[k] || seen[k]) return;
            seen[k] = true;
            stack.Push(k);
        }
    }

    /// <summary>Packs a block of open cells with lots; corners come first, then what lies along roads, then the inside.</summary>
    static IEnumerator Pack(World w, List<int> block, int seed, HashSet<string> overpainted, List<Kind> ks, List<PlanLot> plan)
    {
        var r = new Noise.Rng(Grid.Hash(block[0] % Grid.N, block[0] / Grid.N, seed + 777) + 0.0001f);
        var order = new (int Cell, float Score)[block.Count];
        for (var n = 0; n < order.Length; n++)
        {
            var (i, j) = (block[n] % Grid.N, block[n] / Grid.N);
            var score = r.Next();
            if (WastelandRoads.IsRoad(i - 1, j)) score -= 2;
            if (WastelandRoads.IsRoad(i + 1, j)) score -= 2;
            if (WastelandRoads.IsRoad(i, j - 1)) score -= 2;
            if (WastelandRoads.IsRoad(i, j + 1)) score -= 2;
            order[n] = (block[n], score);
        }

        var used = new Dictionary<string, int>();
        var before = "";
        foreach (var (cell, _) in order.OrderBy(static c => c.Score))
        {
            if (!open[cell] || Best(cell, ref r, ks, overpainted, used, before) is not { } best) continue;
            var lot = best.Lot;
            foreach (var k in Grid.Rectangle(lot.x0, lot.z0, lot.w0, lot.h0)) open[k] = false;
            lot.reroll = w.House(lot.Key).reroll;
            Put(best.Kind, lot);
            plan.Add(lot);
            before = best.Kind.type;
            used[before] = used.GetValueOrDefault(before) + 1;
            if (Island.Slices && Island.OverBudget()) yield return null;
        }
    }

    static void Put(Kind kind, PlanLot lot)
    {
        planned.Add((kind, lot));
        townUsed.Add(kind.type);
        if (kind.e.group == Soviet && lot.w0 * lot.h0 >= 12) sovietBig++;
    }

    /// <summary>The best building for a cell, of all kinds, turns and places that cover it. Each that fits draws once.</summary>
    static (Kind Kind, PlanLot Lot)? Best(int cell, ref Noise.Rng r, List<Kind> ks, HashSet<string> overpainted, Dictionary<string, int> used, string before)
    {
        var (i0, j0) = (cell % Grid.N, cell / Grid.N);
        Kind? best = null;
        var most = float.MinValue;
        int bestX = 0, bestZ = 0, bestTurn = 0;
        foreach (var kd in ks)
        {
            var soviet = kd.e.group == Soviet;
            var area = kd.nx * kd.nz;
            float big = soviet && area >= 12 ? -5 * sovietBig : 0, size = soviet ? Math.Min(area, 7) : area;
            bool again = kd.type == before, over = overpainted.Contains(kd.e.id), twice = kd.landmark && townUsed.Contains(kd.type);
            var count = used.GetValueOrDefault(kd.type);
            for (var turn = 0; turn < 4; turn++)
            {
                var (wx, wz) = turn % 2 == 0 ? (kd.nx, kd.nz) : (kd.nz, kd.nx);
                // Where the building looks: −z, −x, +z or +x
                var (dx, dz) = turn switch { 0 => (0, -1), 1 => (-1, 0), 2 => (0, 1), _ => (1, 0) };
                for (var a = 0; a < wx; a++)
                    for (var b = 0; b < wz; b++)
                    {
                        int x0 = i0 - a, z0 = j0 - b;
                        if (!IsOpen(x0, z0, wx, wz)) continue;
                        int front = Edge(x0, z0, wx, wz, dx, dz), back = Edge(x0, z0, wx, wz, -dx, -dz);
                        var score = 4 * r.Next() + 3 * front + big + 0.8f * size - 1.5f * back;
                        if (again) score -= 4;
                        if (over) score -= 8;
                        score -= 2.5f * count;
                        if (twice) score -= 12;
                        score += 1.6f * kd.fits[(int)Where(x0, z0, wx, wz)];
                        score -= 1.5f * kd.tooHigh;
                        if (score <= most) continue;
                        (best, most, bestX, bestZ, bestTurn) = (kd, score, x0, z0, turn);
                    }
            }
        }
        if (best is null) return null;
        var (w0, h0) = bestTurn % 2 == 0 ? (best.nx, best.nz) : (best.nz, best.nx);
        return (best, new PlanLot { id = best.e.id, x0 = bestX, z0 = bestZ, w0 = w0, h0 = h0, yaw = 90 * bestTurn, scale = best.scale });
    }

    static bool IsOpen(int x0, int z0, int wx, int wz)
    {
        if (x0 < 0 || z0 < 0 || x0 + wx > Grid.N || z0 + wz > Grid.N) return false;
        for (var z = z0; z < z0 + wz; z++)
            if (open.AsSpan(x0 + Grid.N * z, wx).Contains(false)) return false;
        return true;
    }

    /// <summary>How many cells along one side of a rectangle are road.</summary>
    public static int Edge(int x0, int z0, int wx, int wz, int dx, int dz)
    {
        var count = 0;
        if (dz != 0)
        {
            var j = dz < 1 ? z0 - 1 : z0 + wz;
            for (var i = x0; i < x0 + wx; i++)
                if (WastelandRoads.IsRoad(i, j)) count++;
        }
        else
        {
            var i = dx < 1 ? x0 - 1 : x0 + wx;
            for (var j = z0; j < z0 + wz; j++)
                if (WastelandRoads.IsRoad(i, j)) count++;
        }
        return count;
    }

    /// <summary>Which sort of place a rectangle of cells is.</summary>
    public static Place Where(int x0, int z0, int wx, int wz)
    {
        ref var known = ref places[((wx - 1) * MostCells + wz - 1) * Grid.N * Grid.N + x0 + Grid.N * z0];
        if (known == 0) known = (byte)(1 + (int)Find(x0, z0, wx, wz));
        return (Place)(known - 1);

        static Place Find(int x0, int z0, int wx, int wz)
        {
            var beside = Edge(x0, z0, wx, wz, 0, -1) + Edge(x0, z0, wx, wz, 0, 1) > 0;
            var atEnds = Edge(x0, z0, wx, wz, -1, 0) + Edge(x0, z0, wx, wz, 1, 0) > 0;
            if (beside && atEnds) return Place.Corner;
            var far = Vector2.Distance(new Vector2(x0 + wx / 2f, z0 + wz / 2f), townCentre) > 0.75f * townRadius;
            if (!beside && !atEnds) return far ? Place.Edge : Place.Back;

            // A main road is long, or two cells wide
            for (var i = x0; i < x0 + wx; i++)
                if (IsMain(i, z0 - 1, 0, -1) || IsMain(i, z0 + wz, 0, 1)) return Place.Main;
            for (var j = z0; j < z0 + wz; j++)
                if (IsMain(x0 - 1, j, -1, 0) || IsMain(x0 + wx, j, 1, 0)) return Place.Main;
            return far ? Place.Edge : Place.Side;
        }

        static bool IsMain(int i, int j, int outI, int outJ) =>
            WastelandRoads.IsRoad(i, j) && (WastelandRoads.RunLength(i, j, x: outI == 0) >= 12 || WastelandRoads.IsRoad(i + outI, j + outJ));
    }
}
