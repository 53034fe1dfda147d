namespace Reedhaven.Game.Tests;

public class SlantedLaneTests
{
    /// <summary>A lane three cells wide that leads across the grid: its edges run where x − z is 1.5 and 4.5.</summary>
    static readonly string[] lane = [.. Enumerable.Range(0, 16).Select(z => string.Concat(Enumerable.Range(0, 24).Select(x => x - z is >= 2 and < 5 ? '=' : '.')))];

    static Bridges.Lanes Paving(World w, out IslandTerrain ground)
    {
        Houses.FindYards(w);
        ground = Sketch.Terrain(w);
        return new Bridges.Lanes(w, ground, [], [], null);
    }

    [Fact]
    public void ALaneAcrossTheGridHasStraightEdgesWithoutBeds()
    {
        var w = Sketch.Of(lane);
        var P = Sketch.Bucket();
        Paving(w, out var ground).Pave(P, w.area);
        for (var z = 4; z < 12; z++)
        {
            var seen = P.paving.pos.From(0).ToArray().Where(p => p.Z + 48 - Sketch.J - z is >= 0 and < 1 && p.Y > ground.HeightAt(p.X, p.Z) + 0.001f)
                .Select(static p => p.X - Sketch.I - p.Z + Sketch.J).ToList();
            Assert.InRange(seen.Min(), 1.3f, 1.8f);
            Assert.InRange(seen.Max(), 4.2f, 4.7f);
        }
        Assert.DoesNotContain(Houses.Beds(w), static b => b.k / Grid.N - Sketch.J is >= 3 and < 13);
    }

    /// <summary>Lanes are paved by chunks, and each must see what its neighbours do to its edge.</summary>
    [Fact]
    public void AHouseInOneStepLeavesItsCellAloneAndTheNextStepIsPavedAnew()
    {
        var w = Sketch.Of(lane);
        var tooth = Sketch.I + 8 + Grid.N * (Sketch.J + 7);
        var next = new IntRect(Sketch.I + 10, Sketch.J + 8, 1, 1);
        Assert.True(Houses.StreetSlants(w).Reaches(tooth));
        var before = Paving(w, out _).Print(next);
        w.Paint(Tool.House, [tooth]);
        Assert.False(Houses.StreetSlants(w).Reaches(tooth));
        Assert.NotEqual(before, Paving(w, out _).Print(next));
    }
}
