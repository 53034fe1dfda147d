namespace Reedhaven;

/// <summary>Keeps the wishes in step with the open island: it counts again when something has changed, and gathers what there is to tell.</summary>
public sealed class WishWatch : IDisposable
{
    readonly record struct Signs(int Structure, int Placed, int History, Weather.Kind Weather, bool Night, string? Photo, int Wishes, int Book);

    /// <summary>Cells painted since the last count, as they were left.</summary>
    readonly Dictionary<int, byte> fresh = [];

    World? world;
    Island? island;
    string slot = "";
    Signs last;
    int stumps;

    public Wishes.Census? Census { get; private set; }

    /// <summary>What has not been told yet, the oldest first.</summary>
    public Queue<(Wishes.Event Event, string Text)> News { get; } = new();

    /// <summary>The last stroke has left a path in the water that no bridge holds.</summary>
    public bool LeftStump { get; set; }

    /// <summary>Looks at the island once in a frame; true when something has changed.</summary>
    public bool Update(Island island, Weather.Kind weather, float hour)
    {
        if (Island.Desert || island.World is not { Stroking: false } w || !island.UpToDate) return false;
        var now = new Signs(w.StructureVersion, island.PlacedRevision, w.HistoryRevision, weather, Wishes.IsNight(hour), PhotoMode.LastPath, Wishes.Revision, Almanac.Version);
        var here = w == world && island.WishSaveId == slot;
        if (here && now == last) return false;

        if (!here) Enter(island, w);
        else if ((now.Structure, now.Placed, now.History) != (last.Structure, last.Placed, last.History))
        {
            // What came back through the history is no progress, but what was painted after it is.
            if (now.History != last.History) Wishes.Rebase(Wishes.Count(w, island.Placed, null, afterRemoval: false, StillFresh(w)));
            Census = Wishes.Count(w, island.Placed);
        }
        fresh.Clear();
        foreach (var item in Wishes.Tick(Census!, weather, hour)) News.Enqueue(item);
        last = now with { Wishes = Wishes.Revision };
        return true;
    }

    void Enter(Island island, World w)
    {
        Leave();
        (world, this.island, slot) = (w, island, island.WishSaveId);
        w.StrokeCommitted += Painted;
        Census = Wishes.Count(w, island.Placed);
        Wishes.EnterIsland(island.WishSaveId, Census);
        stumps = Stumps(w);
    }

    HashSet<int> StillFresh(World w) => [.. fresh.Where(cell => w.PackedCell(cell.Key) == cell.Value).Select(static cell => cell.Key)];

    void Painted(IReadOnlyDictionary<int, byte> before)
    {
        var w = world!;
        var path = false;
        foreach (var (k, packed) in before)
        {
            if (w.PackedCell(k) is var now && now == packed) continue;
            fresh[k] = now;
            path |= (Feature)(packed & 15) == Feature.Path || (Feature)(now & 15) == Feature.Path;
        }
        if (w.HistoryRevision == last.History) Wishes.ObserveStroke(w, island!.Placed, before);
        if (!path) return;
        var left = stumps;
        stumps = Stumps(w);
        LeftStump = stumps > left;
    }

    /// <summary>Path cells in the water over which no bridge goes.</summary>
    static int Stumps(World w)
    {
        var bare = new HashSet<int>();
        for (var k = 0; k < w.feature.Length; k++)
            if (w.feature[k] == (byte)Feature.Path && w.ground[k] == (byte)Ground.Water) bare.Add(k);
        if (bare.Count == 0) return 0;
        foreach (var p in Bridges.Preview(w))
            for (var r = 0; r < p.rows; r++)
                for (var s = 0; s < p.S; s++) bare.Remove(p.i + s * p.di + r * p.dj + Grid.N * (p.j + r * p.di + s * p.dj));
        return bare.Count;
    }

    void Leave()
    {
        if (world is not null) world.StrokeCommitted -= Painted;
        world = null;
        Census = null;
    }

    public void Dispose() => Leave();
}
