/*
 * Checks how the painted world grows, takes tools and reports what has changed. Cells lie in flat
 * arrays of 96 by 96, where column i of row j has the index i + 96 * j, and world coordinates
 * start from the middle of that grid. Each test makes a World of its own, brings it to a known
 * state by painting or by writing into the arrays, and then compares cells, areas or marks.
 */
namespace Reedhaven.Game.Tests;

public class WorldTests
{
    [Fact]
    public void ANewWorldIsAnIslandWithinItsOwnArea()
    {
        var w = new World();
        Assert.Equal((1, 1), (w.Version, w.StructureVersion));
        Assert.Equal(Ground.Land, w.G(48, 48));
        Assert.Equal(0.35f, w.HeightAt(0, 0), 1e-6f);
        for (var k = 0; k < w.ground.Length; k++)
            if (w.ground[k] != 0) Assert.True(w.Editable(k % 96, k / 96));
        Assert.Contains((byte)Feature.Tree, w.feature);
    }

    [Fact]
    public void TheAreaGrowsTowardsTheBrush()
    {
        var w = new World();
        w.Activate();
        Assert.False(w.GrowToward(0, 0));
        Assert.True(w.GrowToward(-30, 0));
        // The brush adds eight columns on its own side while the far edge stays: 8 + 72 and then 0
        // + 80 both end at column 80. Once column 0 is reached nothing is left to add, so the call
        // for -60 gives false.
        Assert.Equal(new IntRect(8, 16, 72, 64), w.area);
        Assert.True(w.GrowToward(-45, 0));
        Assert.Equal(new IntRect(0, 16, 80, 64), w.area);
        Assert.False(w.GrowToward(-60, 0));
    }

    [Theory]
    [InlineData(false, Ground.Water)]
    [InlineData(true, Ground.Land)]
    public void GrownGroundGoesOnAsTheWorldDoes(bool highland, Ground expected)
    {
        var w = new World { snowland = highland };
        w.GrowToward(-40, -40);
        Assert.Equal(expected, w.G(10, 10));
        Assert.Equal(highland ? Ground.Land : Ground.Water, w.G(2, 2));
        Assert.Equal(highland, w.HeightAt(Grid.CellX(10), Grid.CellZ(10)) == Grid.LandH);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALakeAtTheEdgeKeepsItsBedWhenTheMapGrows(bool highland)
    {
        var w = new World { snowland = highland, desert = !highland };
        // With land everywhere, the water in cell (18, 50) can only come from the sculpted lake.
        w.ground.AsSpan().Fill((byte)Ground.Land);
        w.height.AsSpan().Fill(Grid.LandH);
        w.Sculpt(new Vector2(-29, 0), new Vector2(-29, 4), 3, SculptMode.Water, 1);
        var bed = w.HeightAt(-29, 2);
        w.GrowToward(-30, 0);
        Assert.Equal((Ground.Water, bed), (w.G(18, 50), w.HeightAt(-29, 2)));
        // Without this check a lake with no depth would pass, as flat ground keeps its height too.
        Assert.True(bed < -0.5f);
    }

    [Fact]
    public void AQuayStandsWhereHousesMeetWater()
    {
        var w = new World();
        DemoLayout.HouseTest(w);
        var quay = w.Embanked();
        // The quay is one cell deep: the cells before and behind it in the same column must stay
        // 0.
        Assert.Equal(1, quay[DemoLayout.Cell(30, 29)]);
        Assert.Equal(0, quay[DemoLayout.Cell(30, 28)]);
        Assert.Equal(0, quay[DemoLayout.Cell(30, 30)]);
    }

    // What stands on a cell, what is painted on it, and what it holds then
    [Theory]
    [InlineData("land house", Tool.Water, "water")]
    [InlineData("land path", Tool.Water, "water path")]
    [InlineData("water path", Tool.Land, "land path")]
    [InlineData("water lotus", Tool.Land, "land")]
    [InlineData("land bamboo", Tool.Land, "land bamboo")]
    [InlineData("land tree", Tool.House, "land house")]
    [InlineData("water", Tool.House, "water")]
    [InlineData("water", Tool.Tree, "water")]
    [InlineData("water", Tool.Pavilion, "water")]
    [InlineData("water lotus", Tool.Path, "water path")]
    [InlineData("land", Tool.Tree, "land tree rice")]
    [InlineData("land house", Tool.Land, "land house")]
    [InlineData("land house", Tool.Erase, "land")]
    [InlineData("land house", Tool.Look, "land house")]
    public void ToolsPaint(string before, Tool tool, string after)
    {
        var w = new World();
        var k = DemoLayout.Cell(32, 32);
        (w.ground[k], w.feature[k], w.cellBiome[k], w.houseSpacing[k]) = Cell(before);
        w.BeginStroke();
        // Rice is offered to every tool, but among these cases only the tree on land is expected
        // to take it.
        w.Apply(tool, [k], StreetDensity.Balanced, CellBiome.Rice);
        Assert.Equal(Cell(after), (w.ground[k], w.feature[k], w.cellBiome[k], w.houseSpacing[k]));
        // A stroke that leaves the cell as it was, such as land painted under a house, must end
        // with false.
        Assert.Equal(before != after, w.EndStroke());

        static (byte, byte, byte, byte) Cell(string text)
        {
            // Words that are missing leave water, no feature and the default biome. "land tree
            // rice" gives land, tree, rice and spacing 0, while a house has spacing 3, which is
            // what Balanced must store.
            var (g, f, b) = (Ground.Water, Feature.None, CellBiome.Default);
            foreach (var word in text.Split(' '))
                if (Enum.TryParse<Ground>(word, true, out var ground)) g = ground;
                else if (Enum.TryParse<Feature>(word, true, out var feature)) f = feature;
                else b = Enum.Parse<CellBiome>(word, true);
            return ((byte)g, (byte)f, (byte)b, f == Feature.House ? (byte)3 : (byte)0);
        }
    }

    [Fact]
    public void PaintingWhatIsThereAsksForANewDrawing()
    {
        var w = new World();
        var (k, other) = (DemoLayout.Cell(32, 32), DemoLayout.Cell(33, 32));
        w.Paint(Tool.Land, [k, other]);
        w.Paint(Tool.Erase, [other]);
        w.Paint(Tool.Tree, [k]);
        w.BeginStroke();
        w.Apply(Tool.Tree, [k, other, other], StreetDensity.Original, CellBiome.Default);
        // Only k had its tree before the stroke. The second visit to the other cell finds a tree
        // that this same stroke planted, and that does not count as repainting.
        Assert.Equal([k], w.Repainted);
        Assert.Equal(Tool.Tree, w.RepaintTool);
    }

    [Fact]
    public void ThePaintedGroundIsMarkedOnce()
    {
        var w = new World();
        w.TakeDirty(out _);
        w.Apply(Tool.Path, [20 + 96 * 20, 22 + 96 * 30], StreetDensity.Original, CellBiome.Default);
        Assert.True(w.TakeDirty(out var dirty));
        // The mark has four units to a cell and a margin of one cell: 20 * 4 - 4 = 76 at the low
        // side, 23 * 4 + 4 = 96 and 31 * 4 + 4 = 128 at the high side.
        Assert.Equal(IntRect.Between(76, 76, 96, 128), dirty);
        Assert.False(w.TakeDirty(out _));
    }
}
