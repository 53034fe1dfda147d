/*
 * Checks what the demo layouts leave in a fresh world: the finished town, sampled at five cells
 * and without an undo step, and the terrain demo, which does leave one.
 */
namespace Reedhaven.Game.Tests;

public class DemoLayoutTests
{
    [Fact]
    public void TheTownHasBridgesHousesAndNoPast()
    {
        var w = new World();
        DemoLayout.Apply(w, true);
        Assert.False(w.CanUndo);
        foreach (var (i, j, ground, feature) in new[]
        {
            (28, 31, Ground.Water, Feature.Path),
            (40, 41, Ground.Water, Feature.Path),
            (22, 29, Ground.Land, Feature.House),
            (39, 36, Ground.Land, Feature.Pavilion),
            (36, 22, Ground.Water, Feature.None),
        })
        {
            var k = DemoLayout.Cell(i, j);
            Assert.Equal((ground, feature), ((Ground)w.ground[k], (Feature)w.feature[k]));
            // A cell index is column plus 96 times row, so remainder and quotient recover both;
            // height must agree with ground, above 0.04 for land.
            Assert.Equal(ground == Ground.Land, w.CentreHeight(k % 96, k / 96) > 0.04f);
        }
    }

    [Fact]
    public void TheTerrainBrushShowsWhatItCan()
    {
        var w = new World();
        DemoLayout.SculptDemo(w);
        Assert.InRange(w.HeightAt(-18, -17.5f), 1, 3);
        Assert.Equal(Ground.Land, w.G(60, 51));
        Assert.True(w.CanUndo);
    }
}
