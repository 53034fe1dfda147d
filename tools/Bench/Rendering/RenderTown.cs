using Reedhaven.Desktop;

namespace Reedhaven.Bench;

/// <summary>The same for the town that a new player finds, as the game builds it.</summary>
public sealed class RenderTown : Render
{
    protected override void Build()
    {
        Wiring.RegisterScenes();
        IslandScene.Build(WorldTheme.WaterTown).Rebuild();
        new FrameLoop().Run(1 / 60f);
    }

    public override void Yardstick() => new PlainWork().Run();
}
