namespace Reedhaven.Game.Tests;

public class IslandTests
{
    internal static Island Open(Action<Island>? given = null)
    {
        Scene.Clear();
        return new SceneObject("Island").Add<Island>(given);
    }

    [Fact]
    public void AFreshIslandStandsAndFollowsItsWorld()
    {
        var island = Open();
        Assert.True(island.UpToDate);
        var loop = new FrameLoop();
        island.World.BeginStroke();
        island.World.Apply(Tool.House, [41 + 96 * 54, 42 + 96 * 54, 43 + 96 * 54], StreetDensity.Original, CellBiome.Default);
        island.World.EndStroke();
        Assert.False(island.UpToDate);
        for (var n = 0; n < 5; n++) loop.Run(0.1f);
        Assert.True(island.UpToDate);
    }
}
