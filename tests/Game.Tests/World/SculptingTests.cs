/*
 * Tests the terrain brush on level worlds made by Flat, where a change in height can come from
 * nothing but the stamps. Some tests stamp once and compare exact heights; others repeat strokes
 * to find the limits. Strokes matter, since some modes and the rebuilding of structures act once
 * per stroke. The rest checks that heights, ground and features stay in agreement and that the
 * result can still be saved.
 */
namespace Reedhaven.Game.Tests;

public class SculptingTests
{
    // Heights at the brush's middle after one full stamp: water town, then highland
    [Theory]
    [InlineData(SculptMode.Land, Ground.Water, 0.35f, 0.35f)]
    [InlineData(SculptMode.Water, Ground.Land, -0.75f, -0.75f)]
    [InlineData(SculptMode.Hill, Ground.Land, 3f, 3f)]
    [InlineData(SculptMode.Cliff, Ground.Land, 1.25f, 1.25f)]
    [InlineData(SculptMode.Flatten, Ground.Land, 0.35f, 0.35f)]
    [InlineData(SculptMode.Spring, Ground.Land, -0.75f, -0.75f)]
    public void OneStampReachesItsHeight(SculptMode mode, Ground from, float town, float highland)
    {
        foreach (var snowland in new[] { false, true })
        {
            var w = Flat(from, snowland);
            w.Sculpt(default, default, 5, mode, 1);
            Assert.Equal(snowland ? highland : town, w.HeightAt(0, 0), mode == SculptMode.Cliff ? 0.13f : 1e-5f);
            // Cell (48, 48) has its middle at (0.5, 0.5); its ground must follow the height there,
            // land lying above 0.04.
            Assert.Equal(w.HeightAt(0.5f, 0.5f) > 0.04f, w.G(48, 48) == Ground.Land);
        }
    }

    [Theory]
    [InlineData(SculptMode.Mountain, false, 16.35f)]
    [InlineData(SculptMode.Mountain, true, 14.75f)]
    [InlineData(SculptMode.Summit, true, 20.35f)]
    public void MountainsRiseHighButNotBeyondTheirLimit(SculptMode mode, bool highland, float limit)
    {
        var w = Flat(Ground.Land, highland);
        for (var stroke = 0; stroke < 12; stroke++)
        {
            w.BeginStroke();
            for (var frame = 0; frame < 10; frame++) w.Sculpt(default, new Vector2(1, 0), 10, mode, 0.5f);
            w.EndStroke();
        }
        // The lower bound shows that repeated strokes do pile up: for a limit of 16.35, the peak
        // must reach 9.81.
        Assert.InRange(w.height.Max(), limit * 0.6f, limit);
    }

    [Fact]
    public void TerracesLieLevelAndCarryFields()
    {
        var w = Flat(Ground.Land);
        for (var frame = 0; frame < 30; frame++) w.Sculpt(default, default, 8, SculptMode.Steps, 0.5f);
        var level = 0;
        for (var k = 0; k < w.feature.Length; k++)
        {
            if (w.feature[k] != (byte)Feature.Field) continue;
            // Height above plain land, counted in steps, should be a whole number on a terrace. A
            // field counts as level within 0.02 of one, since slopes between terraces may carry
            // fields too.
            var steps = (w.CentreHeight(k % 96, k / 96) - Grid.LandH) / World.StepH;
            if (MathF.Abs(steps - MathF.Round(steps)) < 0.02f) level++;
        }
        Assert.True(level > 60, $"{level} level fields");
    }

    [Fact]
    public void DepositsStayInTheHighlandAndDoNotPileUpWithinAStroke()
    {
        var town = Flat(Ground.Land);
        town.Sculpt(default, default, 5, SculptMode.Fan, 1);
        // In the town this mode does nothing: no vertex rises above plain land.
        Assert.Equal(Grid.LandH, town.height.Max());

        foreach (var mode in new[] { SculptMode.Moraine, SculptMode.Fan })
        {
            var w = Flat(Ground.Land, true);
            w.BeginStroke();
            w.Sculpt(default, default, 5, mode, 1);
            var once = w.height.Max();
            for (var frame = 0; frame < 20; frame++) w.Sculpt(default, default, 5, mode, 1);
            Assert.InRange(once, 0.6f, 2.5f);
            // Twenty more stamps in the same stroke add nothing, because the deposit is measured
            // from the ground as the stroke found it.
            Assert.Equal(once, w.height.Max());
            Assert.Contains((byte)(mode == SculptMode.Fan ? CellBiome.Fan : CellBiome.Moraine), w.cellBiome);
        }
    }

    [Fact]
    public void NoGroundRisesHigherThanASaveCanHold()
    {
        foreach (var mode in Enum.GetValues<SculptMode>())
        {
            var w = Flat(Ground.Land, true);
            // A stroke of its own for each stamp lets deposits grow again, so every mode is pushed
            // to its limit.
            for (var stroke = 0; stroke < 60; stroke++)
            {
                w.BeginStroke();
                w.Sculpt(default, default, 7, mode, 1);
                w.EndStroke();
            }
            // AddHeights goes round the brush, so its huge values must be held within range as
            // well; otherwise the document would be refused on loading.
            w.AddHeights(new() { [0] = 1000, [1] = -1000 });
            Assert.True(new World { snowland = true }.FromJson(w.ToJson()), $"{mode} reaches {w.height.Max()}");
        }
    }

    [Fact]
    public void TheBorderOfTheMapStaysAsItIs()
    {
        var w = Flat(Ground.Land, true);
        for (var step = 0; step < 4; step++) w.GrowToward(-47, -47);
        w.Sculpt(new Vector2(-46, -46), new Vector2(-40, -46), 6, SculptMode.Hill, 1);
        // Row 20 lies at z = 20 / 4 - 48 = -43, within the brush's reach, and vertices 0 to 10 run
        // from x = -48 to -45.5. They keep their height though the ground further in rises.
        for (var v = 0; v <= 10; v++) Assert.Equal(Grid.LandH, w.height[v + Grid.V * 20]);
        Assert.True(w.HeightAt(-42, -42) > 1);
    }

    [Theory]
    [InlineData(Feature.House, 1)]
    [InlineData(Feature.Path, 1)]
    [InlineData(Feature.Tree, 0)]
    public void MovedBuildingsAreBuiltAgainOncePerStroke(Feature feature, int expected)
    {
        var w = Flat(Ground.Land);
        w.feature[48 + 96 * 48] = (byte)feature;
        w.BeginStroke();
        // Taken after BeginStroke, so that the difference counts the stamps alone: three of them
        // move a house or path, yet the version rises once.
        var structure = w.StructureVersion;
        for (var frame = 0; frame < 3; frame++) w.Sculpt(default, default, 3, SculptMode.Hill, 0.1f);
        Assert.Equal(expected, w.StructureVersion - structure);
    }

    [Fact]
    public void AddedHeightsDrownCells()
    {
        var w = Flat(Ground.Land);
        w.feature[48 + 96 * 48] = (byte)Feature.Tree;
        // Vertex 194 is at 194 / 4 - 48 = 0.5, the middle of cell (48, 48). Lowered by 1 it sinks
        // below the water line, and the tree goes with the land.
        w.AddHeights(new() { [194 + Grid.V * 194] = -1 });
        Assert.Equal((Ground.Water, Feature.None), (w.G(48, 48), w.F(48, 48)));
    }

    static World Flat(Ground ground, bool highland = false)
    {
        var w = new World { snowland = highland };
        w.ground.AsSpan().Fill((byte)ground);
        w.feature.AsSpan().Clear();
        // BakeHeights runs first, as its heights are then overwritten with one level.
        w.BakeHeights();
        w.height.AsSpan().Fill(ground == Ground.Land ? Grid.LandH : Grid.Bed);
        return w;
    }
}
