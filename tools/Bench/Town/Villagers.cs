using Reedhaven.Desktop;

namespace Reedhaven.Bench.Town;

/// <summary>One frame in the life of a crowded town at noon.</summary>
public class Villagers : Measurement
{
    const int WatchedFrames = 600;

    protected Townsfolk Town { get; private set; } = null!;
    protected World World { get; private set; } = null!;
    long allocated;

    int People => Town.Object.Children.Count(o => o.Name.StartsWith("Person ", StringComparison.Ordinal));

    public override string Note => $"{People} people, {allocated} bytes allocated in {WatchedFrames} frames";

    protected virtual void Paint(World w) { }

    public override void Prepare()
    {
        App.Arguments = ["-freshIsland", "-noSave"];
        App.IsBatch = true;
        Wiring.RegisterScenes();
        Townsfolk.SetLiveliness(2);
        Scene.Open("Island");
        World = Scene.First<Island>()!.World;
        Town = Scene.First<Townsfolk>()!;
        Scene.First<DayNight>()!.hour = 13;
        Paint(World);
        var loop = new FrameLoop();
        for (var n = 0; n < 10; n++) loop.Run(1 / 60f);
        // Long enough for every path and list to have been as long as it gets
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

/// <summary>The places and ways of a map full of streets, found anew because something was painted that changes none of them.</summary>
public sealed class VillagersGraph : Villagers
{
    protected override void Paint(World w) =>
        IslandDemo.PaintAll(w, j => (j % 8) switch { 0 => Tool.Path, 6 or 7 => Tool.Tree, _ => Tool.House });

    public override void Run()
    {
        World.StructureVersion++;
        Town.OnFrame();
    }
}
