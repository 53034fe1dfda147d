namespace Reedhaven.Game.Tests;

public class StairTests
{
    readonly World w = Sketch.Of([.. Enumerable.Repeat(new string('.', 20), 20)]);
    readonly GeoBuilder stone = new();

    /// <summary>Up the mountain and along it, where the ground falls away beside the lane.</summary>
    [Fact]
    public void StairsOnAMountainLieOnTheGround()
    {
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
        Assert.NotEmpty(Bridges.StreetStairs(w, ground, stone));
        Assert.InRange(stone.pos.From(0).ToArray().Max(p => p.Y - ground.HeightAt(p.X, p.Z)), 0, 0.36f);
    }

    /// <summary>One cliff, and three in one place, which are as steep as a mountain but end in level ground.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void AStairRisesGentlyBeforeACliff(int cliffs)
    {
        var edge = Grid.Sub * (Sketch.I + 10);
        for (var v = 0; v < w.height.Length; v++)
            if (v % Grid.V >= edge) w.height[v] += 0.9f * cliffs;
        for (var n = 0; n < 20; n++) Sketch.Set(w, Sketch.I + n, Sketch.J + 7, '=');

        var flight = Assert.Single(Bridges.StreetStairs(w, Sketch.Terrain(w), stone));
        Assert.InRange(flight.run, 0.6f, 1);
    }
}
