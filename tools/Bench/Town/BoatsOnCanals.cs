/*
 * Measures boat traffic alone on a painted map of canals. Prepare paints and builds the island,
 * disables it and then drives Traffic.OnFrame by hand, noting the time of those frames that
 * allocate. The derived class uses the same map but times the launch of a new fleet.
 */
using System.Diagnostics;

namespace Reedhaven.Bench.Town;

/// <summary>A frame of the boats under way, on a map that is full of canals.</summary>
public class BoatsOnCanals : Measurement
{
    const int WatchedFrames = 100_000;

    readonly List<double> planning = [];
    protected Island Island { get; private set; } = null!;
    protected BoatTraffic Traffic { get; private set; } = null!;

    public override string Note
    {
        get
        {
            // The percentiles below are read by position, so the list must be sorted, and it must
            // not be empty. Of 50 times they are numbers 25 and 45, counted from 0.
            planning.Sort();
            var boats = Traffic.Object.Children.Count(o => o.Name.StartsWith("Boat ", StringComparison.Ordinal));
            return $"{boats} boats; {planning.Count} of {WatchedFrames} frames allocate, because a boat plans its way, in {planning[planning.Count / 2]:0.00} ms, 9 of 10 in {planning[9 * planning.Count / 10]:0.00} ms";
        }
    }

    public override void Prepare()
    {
        var island = Island = OpenWorld();
        IslandDemo.PaintAll(island.World, j => (j % 8) switch { 0 => Tool.Path, 5 or 6 or 7 => Tool.Water, _ => Tool.House });
        // Adds a canal two cells wide every 12 columns, across the painted strips, and leaves a
        // margin at the edge of the grid.
        for (var i = 4; i < Grid.N - 4; i += 12) island.World.Apply(Tool.Water, [.. Enumerable.Range(4, Grid.N - 8).SelectMany(j => (int[])[i + Grid.N * j, i + 1 + Grid.N * j])], StreetDensity.Original, CellBiome.Default);
        island.World.BakeHeights();
        island.Rebuild();
        Traffic = Scene.First<BoatTraffic>()!;
        island.Enabled = false;
        new FrameLoop().Run(1 / 60f);
        for (var n = 0; n < WatchedFrames; n++)
        {
            var (bytes, from) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            Traffic.OnFrame();
            var took = Stopwatch.GetElapsedTime(from).TotalMilliseconds;
            // The time was taken before this check, and when the list itself grows, the next frame
            // reads the byte count afresh.
            if (GC.GetAllocatedBytesForCurrentThread() > bytes) planning.Add(took);
        }
    }

    public override void Run() => Traffic.OnFrame();
    public override void Finish() => Scene.Clear();
}

/// <summary>All boats put on the water anew.</summary>
public sealed class BoatsOnCanalsLaunched : BoatsOnCanals
{
    public override void Run()
    {
        // Works on a copy of the children, because boats are destroyed during the loop.
        foreach (var o in Traffic.Object.Children.ToList())
            if (o.Name.StartsWith("Boat ", StringComparison.Ordinal)) o.Destroy();
        Traffic.Rebuild(Island.World, Island.Terrain, []);
    }
}
