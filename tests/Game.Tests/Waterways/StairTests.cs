namespace Reedhaven.Game.Tests;

public class StairTests
{
    /// <summary>Up the mountain and along it, where the ground falls away beside the lane.</summary>
    [Fact]
    public void StairsOnAMountainLieOnTheGround()
    {
        var w = Sketch.Of([.. Enumerable.Repeat(new string('.', 20), 20)]);
        var peak = new Vector2(Grid.CellX(Sketch.I + 10), Grid.CellZ(Sketch.J + 10));
        w.BeginStroke();
        for (var n = 0; n < 30; n++) w.Sculpt(peak, peak, 6, SculptMode.Mountain, 0.1f);
        w.EndStroke();
        for (var n = 0; n < 20; n++)
        {
            Sketch.Set(w, Sketch.I + 10, Sketch.J + n, '=');
            Sketch.Set(w, Sketch.I + n, Sketch.J + 7, '=');
        }

        var ground = Sketch.Terrain(w);
        var stone = new GeoBuilder();
        Assert.NotEmpty(Bridges.StreetStairs(w, ground, stone));
        Assert.True(stone.pos.From(0).ToArray().Max(p => p.Y - ground.HeightAt(p.X, p.Z)) < 0.6f);
    }
}
