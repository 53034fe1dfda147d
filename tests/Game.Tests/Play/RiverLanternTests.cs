namespace Reedhaven.Game.Tests;

public class RiverLanternTests
{
    static int At(int x, int z) => Sketch.I + x + Grid.N * (Sketch.J + z);

    /// <summary>All bridges of a sketch as the town lists them.</summary>
    static List<Houses.Placed> Built(World w)
    {
        var ground = new IslandTerrain();
        ground.Rebuild(w, w.Embanked());
        var town = Sketch.Bucket();
        foreach (var plan in Bridges.Preview(w)) Bridges.BuildOne(w, ground, town, plan);
        return town.placed;
    }

    // A canal of three cells between two banks, once from each side
    [Theory]
    [InlineData("=bbb=", 1)]
    [InlineData("=,b,b,b,=", 1)]
    // Of four cells the two in the middle are open.
    [InlineData("=bbbb=", 2)]
    public void LanternsPassUnderTheMiddleOfABridge(string sketch, int openings)
    {
        var w = Sketch.Of([.. ("," + sketch).Split(',')]);
        var bridges = Built(w);
        var alongX = sketch.Contains("bb");
        var (from, under, to) = alongX ? (At(2, 0), At(2, 1), At(2, 2)) : (At(-1, 3), At(0, 3), At(1, 3));
        Assert.Equal([from, under, to], RiverLantern.Route(w, from, to, bridges, out var arches));
        Assert.Equal(openings, arches.Count);
        Assert.Equal(bridges[0].slot, arches[under]);

        // Nobody turns under an arch, and without one the path is a wall.
        Assert.Null(RiverLantern.Route(w, from, alongX ? At(1, 1) : At(0, 2), bridges, out _));
        Assert.True(RiverLantern.Route(w, from, to, [], out _)!.Count > 3);
    }

    /// <summary>Of two equal ways the one to the right is taken.</summary>
    [Fact]
    public void LanternsGoAroundAJettyAndStayOnTheMap()
    {
        var w = Sketch.Of("      ", " bbb  ", "      ");
        Houses.Placed jetty = new() { type = Houses.PlacedType.ArchBridge, kind = "栈桥", cells = [At(1, 1), At(2, 1), At(3, 1)] };
        Assert.Equal([At(2, 0), At(3, 0), At(4, 0), At(4, 1), At(4, 2), At(3, 2), At(2, 2)], RiverLantern.Route(w, At(2, 0), At(2, 2), [jetty], out _));
        Assert.Null(RiverLantern.Route(w, At(2, 0), At(2, 0), [], out _));
        Assert.Equal(At(2, 0), RiverLantern.Cell(RiverLantern.Centre(At(2, 0))));
        Assert.Equal(-1, RiverLantern.Cell(new Vector3(48.2f, 0, 0)));
        Assert.Null(RiverLantern.Route(w, -1, At(2, 0), [], out _));
    }
}
