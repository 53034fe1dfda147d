using Reedhaven.Desktop;

namespace Reedhaven.Bench.Town;

/// <summary>One frame on the main thread of a map full of trees: all chunks of a material go to the device together.</summary>
public sealed class TreesDrawn : Render
{
    protected override void Build()
    {
        App.Arguments = ["-freshIsland", "-noSave"];
        Wiring.RegisterScenes();
        var island = IslandScene.Build(WorldTheme.WaterTown);
        IslandDemo.PaintAll(island.World, _ => Tool.Tree);
        island.Rebuild();
        new FrameLoop().Run(1 / 60f);
    }

    public override void Yardstick() => new PlainWork().Run();
}
