using System.Diagnostics;

namespace Reedhaven.Bench.Town;

/// <summary>One frame in the life of all animals on a map full of streets and canals, on a summer noon.</summary>
public sealed class Wildlife : Measurement
{
    const int WatchedFrames = 600;

    readonly List<(Component Part, double Longest)> parts = [];
    long allocated;
    int shown;

    public override string Note =>
        $"{shown} animals, {allocated} bytes allocated in {WatchedFrames} frames; longest frame in which they settle: "
        + string.Join(", ", parts.Select(p => $"{p.Part.GetType().Name} {p.Longest:0.0}")) + " ms";

    public override void Prepare()
    {
        var island = OpenWorld();
        Scene.First<DayNight>()!.hour = 13;
        var weather = Weather.Instance!;
        (weather.auto, weather.autoSeason, weather.season) = (false, false, Weather.Season.Summer);
        weather.Set(Weather.Kind.Clear);
        IslandDemo.PaintAll(island.World, j => (j % 9) switch { 0 or 1 => Tool.Water, 2 or 8 => Tool.Path, 5 => Tool.Tree, _ => Tool.House });
        var loop = new FrameLoop();
        for (var n = 0; n < 5; n++) loop.Run(1 / 60f);

        // The birds come first, for they look at the roofs when these are new.
        foreach (var part in (Component?[])[Scene.First<Birds>(), Scene.First<Animals>(), Scene.First<WaterBirds>(), Scene.First<Koi>(), Scene.First<Butterflies>(), Scene.First<FallingLeaves>()])
            parts.Add((part!, 0));
        Settle();
        Run(5000);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(WatchedFrames);
        allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        var all = new List<MeshRenderer>();
        foreach (var (part, _) in parts) part.Object.GetAll(all);
        shown = all.Distinct().Count(r => r.Object.Name is "Skin" or "Body" || Enum.TryParse<Birds.Kind>(r.Object.Name, out _) || r.Object.Name is "Hen" or "Dog" or "Koi" or "Goldfish" or "Butterfly" or "Dragonfly" or "Firefly");
    }

    /// <summary>Each settles as in a running game: over several frames, where it takes long. The best of some rounds counts, as the first compiles and any may be disturbed.</summary>
    void Settle()
    {
        Island.SliceAlways = true;
        for (var round = 0; round < 5; round++)
            for (var i = 0; i < parts.Count; i++)
            {
                var part = parts[i].Part;
                part.Enabled = false;
                for (var second = 0; second < 2; second++) new FrameLoop().Run(1);
                part.Enabled = true;
                var longest = 0.0;
                for (var n = 0; n < 400; n++)
                {
                    var from = Stopwatch.GetTimestamp();
                    part.OnFrame();
                    longest = Math.Max(longest, Stopwatch.GetElapsedTime(from).TotalMilliseconds);
                }
                parts[i] = (part, round == 0 ? longest : Math.Min(parts[i].Longest, longest));
            }
        Island.SliceAlways = false;
    }

    void Run(int frames)
    {
        for (var n = 0; n < frames; n++) Run();
    }

    public override void Run()
    {
        foreach (var (part, _) in parts) part.OnFrame();
    }

    public override void Finish()
    {
        parts.Clear();
        Scene.Clear();
    }
}
