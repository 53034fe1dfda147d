using System.Diagnostics;

namespace Reedhaven.Bench.Town;

/// <summary>One frame in the life of a map that is full of streets, at noon.</summary>
public class Villagers : Measurement
{
    const int WatchedFrames = 600;

    long allocated;

    protected Townsfolk Town { get; private set; } = null!;
    protected virtual WorldKind Kind => WorldKind.WaterTown;
    protected int People => Town.Object.Children.Count(o => o.Name.StartsWith("Person ", StringComparison.Ordinal));

    public override string Note => $"{People} people, {allocated} bytes allocated in {WatchedFrames} frames";

    /// <summary>The map, with everybody out in the streets.</summary>
    internal static Townsfolk Open(WorldKind kind)
    {
        Townsfolk.SetLiveliness(2);
        var island = OpenWorld(kind);
        Scene.First<DayNight>()!.hour = 13;
        Weather.Instance!.Set(Weather.Kind.Clear);
        IslandDemo.PaintAll(island.World, j => (j % 8) switch { 0 => Tool.Path, 6 or 7 => Tool.Tree, _ => Tool.House });
        var loop = new FrameLoop();
        for (var n = 0; n < 5; n++) loop.Run(1 / 60f);
        return Scene.First<Townsfolk>()!;
    }

    public override void Prepare()
    {
        Town = Open(Kind);
        // Until everybody has been everywhere
        for (var n = 0; n < 20_000; n++) Town.OnFrame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var n = 0; n < WatchedFrames; n++) Town.OnFrame();
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public override void Run() => Town.OnFrame();

    public override void Finish()
    {
        Townsfolk.SetLiveliness(1);
        Scene.Clear();
    }
}

/// <summary>The frame in which a storm breaks, and the one in which it is over.</summary>
public sealed class VillagersStorm : Villagers
{
    public override void Run()
    {
        Weather.Instance!.Set(Weather.Kind.Storm);
        Town.OnFrame();
        Weather.Instance.Set(Weather.Kind.Clear);
        Town.OnFrame();
    }
}

/// <summary>Places and ways found anew, because something was painted that changes none of them.</summary>
public sealed class VillagersGraph : Villagers
{
    public override void Run()
    {
        Scene.First<Island>()!.World.StructureVersion++;
        Town.OnFrame();
    }
}

/// <summary>Everybody made anew.</summary>
public sealed class VillagersMovingIn : Villagers
{
    double longest;

    public override string Note => $"{People} people; the longest frame when they come one after another {longest:0.0} ms";

    public override void Prepare()
    {
        base.Prepare();
        Run();
        Island.SliceAlways = true;
        Scene.First<Island>()!.World.StructureVersion++;
        Town.Enabled = false;
        // The animals and birds settle first, one kind in a frame.
        var loop = new FrameLoop();
        for (var n = 0; n < 20; n++) loop.Run(0.5f);
        Town.Enabled = true;
        for (var n = 0; n < 200; n++)
        {
            var from = Stopwatch.GetTimestamp();
            Town.OnFrame();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(from).TotalMilliseconds);
        }
        Island.SliceAlways = false;
        if (longest == 0) throw new InvalidOperationException("Nobody moved in.");
    }

    public override void Run()
    {
        Town.Enabled = false;
        Town.Enabled = true;
        Town.OnFrame();
    }
}
