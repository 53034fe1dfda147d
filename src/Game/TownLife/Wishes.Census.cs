using System.Runtime.InteropServices;

namespace Reedhaven;

// What stands on an island, counted. Wishes and goals are measured by it.
public static partial class Wishes
{
    public sealed class Census
    {
        /// <summary>Cells of the ground, of trees, of paths on land, and of what was built in the building lab.</summary>
        public int land, trees, paths, custom;

        public int houses, pavilions, bridges;

        /// <summary>Trees of the highland by what they are there.</summary>
        public int flagGroves, meadows, birches, firs;

        /// <summary>Everything that stands, by its use or else by what it is.</summary>
        public readonly Dictionary<string, int> kinds = [];

        public int Kind(string k) => kinds.GetValueOrDefault(k);
        public void AddKind(string kind) => CollectionsMarshal.GetValueRefOrAddDefault(kinds, kind, out _)++;

        /// <summary>The figure of that name, or how many buildings are called so.</summary>
        public int Value(string key) => key switch
        {
            "land" => land,
            "trees" => trees,
            "paths" => paths,
            "houses" => houses,
            "pavilions" => pavilions,
            "bridges" => bridges,
            "custom" => custom,
            "flagGroves" => flagGroves,
            "meadows" => meadows,
            "birches" => birches,
            "firs" => firs,
            "peakPhotos" => Here?.peakPhotos ?? 0,
            "lanternTrips" => Here?.lanternTrips ?? 0,
            _ => Kind(key),
        };
    }

    /// <summary>A name by which the census and the guide know a building.</summary>
    public static string NameOf(Houses.Placed p) => p.use.Length > 0 ? p.use : p.kind;

    public static Census Count(World world, List<Houses.Placed> placed) => Count(world, placed, null, afterRemoval: false, null);

    // Large towns have thousands of buildings, and each stroke counts them.
    static readonly HashSet<Houses.Placed> met = new(new SameBuilding());
    static readonly HashSet<string> homes = [];

    /// <summary>A building may be listed more than once, and after a rebuild it is another object.</summary>
    public sealed class SameBuilding : IEqualityComparer<Houses.Placed>
    {
        public bool Equals(Houses.Placed? a, Houses.Placed? b) => a!.key == b!.key && a.slot == b.slot && NameOf(a) == NameOf(b);
        public int GetHashCode(Houses.Placed p) => p.slot.Length == 0 ? p.key.GetHashCode() : HashCode.Combine(p.key, p.slot);
    }

    /// <param name="planned">The bridges of the painting as it is, in place of those that the last rebuild has left.</param>
    /// <param name="afterRemoval">The rebuild is still to come, and what was erased must not count.</param>
    /// <param name="without">Cells that do not count, nor does what stands on them.</param>
    public static Census Count(World world, List<Houses.Placed> placed, List<Bridges.Plan>? planned, bool afterRemoval, HashSet<int>? without)
    {
        var c = new Census();
        var a = world.area;
        for (var j = a.YMin; j < a.YMax; j++)
            for (var i = a.XMin; i < a.XMax; i++)
                if (without?.Contains(i + Grid.N * j) != true) AddCell(c, world, i, j);

        foreach (var p in placed)
        {
            var bridge = p.type is Houses.PlacedType.CoveredBridge or Houses.PlacedType.ArchBridge;
            if (p.kind.Length == 0 || planned is not null && bridge && p.cells.Count > 0) continue;
            if (afterRemoval && !Stands(world, p) || without is not null && p.cells.Exists(without.Contains)) continue;
            if (!met.Add(p)) continue;
            c.AddKind(NameOf(p));
            if (bridge) c.bridges++;
            else if (p.type == Houses.PlacedType.Pavilion) c.pavilions++;
            else if (p.type == Houses.PlacedType.House && homes.Add(p.key)) c.houses++;
        }
        met.Clear();
        homes.Clear();
        foreach (var plan in planned ?? [])
        {
            c.bridges++;
            c.AddKind(Bridges.KindName(plan));
        }
        return c;
    }

    static void AddCell(Census c, World w, int i, int j)
    {
        var (dry, feature) = (w.G(i, j) == Ground.Land, w.F(i, j));
        if (dry) c.land++;
        if (feature == Feature.Custom) c.custom++;
        else if (feature == Feature.Path && dry) c.paths++;
        else if (feature == Feature.Tree)
        {
            c.trees++;
            if (!w.snowland) return;
            switch (w.BiomeAt(i, j))
            {
                case CellBiome.Default: c.firs++; break;
                case CellBiome.Bamboo: c.birches++; break;
                case CellBiome.Rice: c.meadows++; break;
                case CellBiome.AutumnGrove: c.flagGroves++; break;
            }
        }
    }

    /// <summary>Whether something that the last rebuild has left is still on the map.</summary>
    static bool Stands(World w, Houses.Placed p)
    {
        if (p.cells.Count == 0) return true;
        if (p.key == Walkways.Key) return w.houses.TryGetValue(Walkways.Key, out var sheet) && sheet.Has(p.slot["style/".Length..]);
        var needed = p.type switch
        {
            Houses.PlacedType.House => Feature.House,
            Houses.PlacedType.Pavilion or Houses.PlacedType.Tower => Feature.Pavilion,
            _ => Feature.None,
        };
        if (needed == Feature.None) return true;
        foreach (var k in p.cells)
            if (w.feature[k] == (byte)needed) return true;
        return false;
    }
}
