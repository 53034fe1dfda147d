/*
 * Compares a heavy night frame of a small ruined town with a light one at noon. Build paints the
 * town, waits until its lots are up and lets a second of frames pass. Change and Yardstick then
 * both go through Live, which sets hour and weather before it counts what one frame allocates.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Bench.Wasteland;

/// <summary>A frame of the ruined town at night in a sandstorm, with all its signs, lamps and beams; the yardstick is the same frame at a clear noon.</summary>
public sealed class WastelandNight : Render
{
    readonly FrameLoop loop = Wiring.NewLoop();
    long bytes;

    public override string Note => $"{WastelandTown.Lots.Count} lots; {bytes} bytes allocated by everything that lives; {base.Note}";

    protected override void Build()
    {
        Wiring.RegisterScenes();
        var island = IslandScene.Build(WorldTheme.Wasteland);
        var w = island.World;
        w.BeginStroke();
        w.Apply(Tool.Path, Grid.Rectangle(30, 43, 36, 2), StreetDensity.Original, CellBiome.Default);
        w.Apply(Tool.House, Grid.Rectangle(31, 45, 30, 12), StreetDensity.Original, CellBiome.Default);
        w.EndStroke();
        island.Rebuild();
        while (WastelandTown.Waiting > 0) WastelandTown.Drain();
        for (var n = 0; n < 60; n++) loop.Run(1 / 60f);
    }

    protected override void Change() => Live(23, Weather.Kind.Sandstorm);

    public override void Yardstick()
    {
        Live(13, Weather.Kind.Clear);
        Graphics.Draw();
    }

    /// <summary>
    /// Hour and weather are set only when the kind of weather differs, so two calls with the same
    /// kind but another hour would keep the old hour. After a switch one frame runs uncounted,
    /// which keeps the cost of switching out of bytes. That field holds the latest call's count, be
    /// it night or noon.
    /// </summary>
    void Live(float hour, Weather.Kind kind)
    {
        var weather = Weather.Instance!;
        if (weather.kind != kind)
        {
            weather.Set(kind);
            weather.Snap();
            Scene.First<DayNight>()!.hour = hour;
            Scene.First<WastelandWeather>()!.Settle();
            loop.Run(1 / 60f);
        }
        var before = GC.GetAllocatedBytesForCurrentThread();
        loop.Run(1 / 60f);
        bytes = GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
