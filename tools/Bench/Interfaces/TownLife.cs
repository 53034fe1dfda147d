using Reedhaven.Bench.Town;

namespace Reedhaven.Bench.Interfaces;

/// <summary>What the villagers' wishes add to the end of a stroke on a full map: they look at what it has taken away.</summary>
public sealed class TownLife : Measurement
{
    /// <summary>Three wishes that no bridge grants.</summary>
    const string Wished = """{"started":true,"wishes":[{"kind":11},{"kind":12},{"kind":13}]}""";

    readonly Dictionary<int, byte> before = [];
    Island island = null!;

    public override string Note => $"{island.Placed.Count} buildings";

    public override void Prepare()
    {
        island = OpenFullMap();
        // A stroke that has erased a street of houses
        for (var i = 20; i < 70; i++) before[i + 40 * Grid.N] = (byte)((int)Feature.House | (int)Ground.Land << 4);
    }

    internal static Island OpenFullMap()
    {
        App.Arguments = ["-freshIsland", "-noSave"];
        App.IsBatch = false;
        Preferences.Set("rh.wishes", Wished);
        Wishes.Reload();
        _ = Wishes.Granted;
        var island = OpenWorld();
        IslandDemo.PaintAll(island.World, static j => j % 4 == 0 ? Tool.Path : j % 9 == 1 ? Tool.Tree : Tool.House);
        island.Rebuild();
        return island;
    }

    public override void Run() => Wishes.ObserveStroke(island.World, island.Placed, before);

    public override void Finish() => Scene.Clear();
}

/// <summary>The same when the town has followed: it is counted again.</summary>
public sealed class TownLifeCount : Measurement
{
    Island island = null!;

    public override void Prepare() => island = TownLife.OpenFullMap();
    public override void Run() => Wishes.Tick(Wishes.Count(island.World, island.Placed), Weather.Kind.Clear, 12);
    public override void Finish() => Scene.Clear();
}

/// <summary>A thousand frames of the panels over a full map in which nothing happens.</summary>
public sealed class TownLifeStill : Measurement
{
    const int Frames = 1000;

    Toolbar bar = null!;
    long bytes, pixels;

    public override string Note => $"for {Frames} frames; bytes per frame: {bytes}, pixels drawn: {pixels}";

    public override void Prepare()
    {
        TownLife.OpenFullMap();
        bar = Scene.First<Toolbar>()!;
        // Everybody else stands still.
        foreach (var root in Scene.Roots) root.Active = root == bar.Object || root.Get<Island>() is not null;
        for (var n = 0; n < 1200; n++) Frame();
    }

    void Frame()
    {
        Clock.Advance(1 / 60f);
        Interface.Dispatch();
        bar.OnFrame();
        Interface.Update();
    }

    public override void Run()
    {
        pixels = 0;
        bytes = SampleInterface.Bytes(() =>
        {
            for (var n = 0; n < Frames; n++)
            {
                Frame();
                pixels += Interface.PixelsDrawn;
            }
        }) / Frames;
    }

    public override void Finish() => Scene.Clear();
}
