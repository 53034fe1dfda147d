namespace Reedhaven.Game.Tests;

/// <summary>One failing generator would stop the whole town, so a program paints whatever comes to its mind.</summary>
public class PaintingRunTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    [Theory]
    [InlineData(WorldTheme.WaterTown, 1)]
    [InlineData(WorldTheme.WaterTown, 2)]
    [InlineData(WorldTheme.Snowland, 3)]
    [InlineData(WorldTheme.Wasteland, 4)]
    public void NoPaintingMakesTheTownFail(WorldTheme theme, int seed)
    {
        var island = IslandTests.Open(i => i.kind = WorldKind.Of(theme));
        var town = theme != WorldTheme.WaterTown ? null
            : island.Object.Add<Townsfolk>(t => (t.island, t.material) = (island, new Material(Shader.Find("Reedhaven/Creature")!)));
        new FrameLoop().Run(0.1f);
        var painter = new Painter(island.World, seed);
        for (var n = 0; n < 5; n++)
        {
            painter.Strokes(8);
            island.Rebuild();
            Assert.True(island.UpToDate);
            // New people move in, and set out.
            for (var frame = 0; frame < 200; frame++) town?.OnFrame();
        }
    }
}
