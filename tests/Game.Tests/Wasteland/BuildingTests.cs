/*
 * Checks that the wasteland's buildings suit the places the town gives them. One test goes through
 * all kinds of the town and gathers every fault, so that a single run names them all; the other
 * looks at the roof spots of chosen buildings. Both take wall and roof spots from BuildingSpots,
 * and the workbench is opened before each case.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

/// <summary>What the town needs of the buildings that stand in it.</summary>
public class BuildingTests
{
    public BuildingTests() => Workbench.Open();

    [Fact]
    public void EveryBuildingFillsItsLotAndHoldsWhatHangsOnItsWalls()
    {
        var faults = new List<string>();
        var kinds = WastelandTown.Kinds();
        Assert.True(kinds.Count >= 60, $"only {kinds.Count} buildings");
        foreach (var kind in kinds)
        {
            // A scale under 0.8 means the model is too large for its lot.
            if (kind.scale < 0.8f) faults.Add($"{kind.e.id} would be shrunk to {kind.scale:0.00}");
            var renderers = new List<MeshRenderer>();
            kind.e.prefab!.GetAll(renderers);
            var vertices = renderers.Sum(static r => r.Mesh!.VertexCount);
            if (vertices is < 900 or > 14_000) faults.Add($"{kind.e.id} has {vertices} vertices");
            // Frames and tanks have no walls, and the town hangs nothing on them.
            if (kind.e.group == "厂房" && !kind.type.Contains("hall") && !kind.type.Contains("house") && !kind.type.Contains("station") && !kind.type.Contains("building")
                || kind.type is "shack" or "watchtower" or "industrial-substation" or "suburban-carport" or "suburban-screened-porch" or "TD_Bunker_01" or "TD_Hangar") continue;
            var walls = BuildingSpots.Of(kind.e).Walls;
            // Each height needs a wall spot less than 0.9 away. A spot at 1.0 serves 0.4 and 1.5
            // but not 2.4, so tall walls need spots higher up too.
            foreach (var height in (ReadOnlySpan<float>)[0.4f, 1.5f, 2.4f])
                if (!walls.Any(w => MathF.Abs(w.Point.Y - height) < 0.9f)) faults.Add($"nothing can hang on {kind.e.id} at {height}");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Theory]
    [InlineData("apoc.bar", 6.5f)]
    [InlineData("apoc.pharmacy", 6.5f)]
    [InlineData("apoc.motel", 5.9f)]
    [InlineData("td.TD_Building_03", 8.9f)]
    [InlineData("apoc.brick-house", null)]
    [InlineData("apoc.farmhouse", null)]
    [InlineData("ind.industrial-hall", null)]
    [InlineData("td.TD_Barn", null)]
    public void ThingsStandOnFlatRoofsOnly(string id, float? height)
    {
        var roof = BuildingSpots.Of(Res.Load<BuildCatalog>("WastelandCatalog")!.Find(id)!).Roof;
        // A given height is the expected mean of the roof spots, within 0.1; a flat roof without
        // spots fails too, as an empty average throws. Null means no spots at all.
        if (height is { } expected) Assert.InRange(roof.Average(static p => p.Y), expected - 0.1f, expected + 0.1f);
        else Assert.Empty(roof);
    }
}
