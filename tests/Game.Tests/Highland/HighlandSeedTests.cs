/*
 * Seeds a highland world and checks its street, shores, lakes and groves, and that seeding is
 * repeatable. The constructor activates and seeds a new world for each test and keeps the row of
 * the market, which only the street test needs. The tests then read the cells and height points of
 * that world directly.
 */
namespace Reedhaven.Game.Tests;

public class HighlandSeedTests
{
    readonly World w = new() { snowland = true };
    readonly int market;

    public HighlandSeedTests()
    {
        w.Activate();
        // Turns a place in the world into a row of cells, whose count begins 48 lower: a Z of
        // -20.5 gives -21 and so row 27.
        market = Maths.Floor(SnowlandEnvironment.SeedHighland(w).Z) + 48;
    }

    bool Street(int i, int j) => w.F(i, j) == Feature.Path;

    [Fact]
    public void OneStreetLeadsFromTheMarketOverTheLakeToTheTemple()
    {
        Assert.True(Street(46, market));
        // Counts the paved cells over water in column 46, from the market's row up to row 47.
        var wet = Enumerable.Range(market, 48 - market).Count(j => Street(46, j) && w.G(46, j) == Ground.Water);
        Assert.InRange(wet, 5, 12);

        // Everything paved can be walked to
        HashSet<(int I, int J)> reached = [(46, market)];
        Queue<(int I, int J)> open = new(reached);
        // Spreads from the market to paved neighbours along the four sides. Add is true only for a
        // cell not met before, which ends the search, and equal counts afterwards mean that no
        // paved cell is cut off.
        while (open.TryDequeue(out var p))
            foreach (var next in ((int, int)[])[(p.I + 1, p.J), (p.I - 1, p.J), (p.I, p.J + 1), (p.I, p.J - 1)])
                if (Street(next.Item1, next.Item2) && reached.Add(next)) open.Enqueue(next);
        Assert.Equal(w.feature.Count(f => f == (byte)Feature.Path), reached.Count);
        Assert.Contains((49, 53), reached);
        Assert.InRange(w.CentreHeight(49, 53), 1.4f, 2.2f);
    }

    /// <summary>Clear water would show the edge of a shelf as a saw, and what lies just above it is bare.</summary>
    [Fact]
    public void NeitherShelvesNorFlatsLieAroundTheLakes()
    {
        const int Near = 3;
        // Covers x from -18 to 9.25 and z from -13 to 3 in the world, at four points per cell. A
        // height within 0.15 of zero is allowed only where the shore is near.
        for (var z = 140; z < 205; z++)
            for (var x = 120; x < 230; x++)
                if (At(x, z) is > -0.15f and < 0.15f) Assert.True(OnShore(x, z), $"{At(x, z)} at {x / 4f - 48}, {z / 4f - 48}");

        float At(int x, int z) => w.height[x + Grid.V * z];

        bool OnShore(int x, int z)
        {
            // Searches a square of 7 by 7 points for one on the other side of zero; a height of
            // exactly zero counts as land.
            for (var b = -Near; b <= Near; b++)
                for (var a = -Near; a <= Near; a++)
                    if (At(x + a, z + b) >= 0 != At(x, z) >= 0) return true;
            return false;
        }
    }

    [Fact]
    public void LakesAndGrovesKeepTheirSize()
    {
        Assert.Equal(175, w.ground.Count(g => g == (byte)Ground.Water));
        Assert.Equal(53, Enumerable.Range(0, World.Cells).Count(k => w.feature[k] == (byte)Feature.Tree && w.cellBiome[k] == (byte)CellBiome.Default));
    }

    [Fact]
    public void ItIsTheSameEveryTimeAndCannotBeUndone()
    {
        // Repeats the constructor's steps on a second world, so both have to be kept alike.
        var again = new World { snowland = true };
        again.Activate();
        SnowlandEnvironment.SeedHighland(again);
        Assert.Equal(w.height, again.height);
        Assert.Equal(w.feature, again.feature);
        Assert.False(again.CanUndo);
    }
}
