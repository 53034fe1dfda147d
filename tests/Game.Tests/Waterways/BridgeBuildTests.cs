using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

public sealed class BridgeBuildTests : IDisposable
{
    public BridgeBuildTests()
    {
        Workbench.Open();
        foreach (var mesh in Workbench.Meshes("Timber")) Houses.Asia[mesh.Name] = mesh;
    }

    public void Dispose() => Houses.Asia.Clear();

    static HouseParts Build(World w)
    {
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        var P = Sketch.FurnishedBucket();
        foreach (var plan in Bridges.Preview(w)) Bridges.BuildOne(w, terrain, P, plan);
        return P;
    }

    /// <summary>A town has dozens of bridges, and each is drawn three times.</summary>
    [Theory]
    [InlineData("0", "", 30_000)]
    [InlineData("1", "0", 50_000)]
    [InlineData("1", "1", 50_000)]
    [InlineData("1", "2", 50_000)]
    public void ABridgeOfThreeCellsStaysLight(string kind, string variant, int most)
    {
        var w = Sketch.Of("=bbb=");
        w.House(Bridges.Key).Set("25.24/type", kind);
        w.House(Bridges.Key).Set("25.24", variant);
        var count = Build(w).Builders.Sum(g => g.Count);
        Assert.InRange(count, 1000, most);
    }
}
