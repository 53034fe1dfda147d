namespace Reedhaven.Game.Tests;

public class RiverLanternTests
{
    // A canal five cells long with a bridge of three cells across its middle
    static readonly string[] canal =
    [
        "......",
        ".    .",
        ".bbb..",
        ".    .",
        "......",
    ];

    static int At(int x, int z) => Sketch.I + x + Grid.N * (Sketch.J + z);

    static Houses.Placed Bridge(Houses.PlacedType type, float yaw, string kind, params int[] cells)
    {
        var middle = RiverLantern.Centre(cells[cells.Length / 2]);
        return new() { type = type, kind = kind, slot = "bridge", cells = [.. cells], frame = Geo.Frame(middle.X, 0, middle.Z, yaw) };
    }

    [Theory]
    [InlineData(Houses.PlacedType.ArchBridge, 0, "拱桥", 1, 3)]
    [InlineData(Houses.PlacedType.CoveredBridge, 0, "廊桥", 1, 3)]
    // Its arch looks along the bridge, where no lantern comes from.
    [InlineData(Houses.PlacedType.ArchBridge, 90, "拱桥", 3, 0)]
    [InlineData(Houses.PlacedType.ArchBridge, 0, "栈桥", 0, 0)]
    [InlineData(Houses.PlacedType.Wall, 0, "", 0, 0)]
    public void LanternsPassUnderTheMiddleOfABridge(Houses.PlacedType type, float degrees, string kind, int arches, int cells)
    {
        var w = Sketch.Of(canal);
        var bridge = Bridge(type, degrees * Maths.Radians, kind, At(1, 2), At(2, 2), At(3, 2));
        var way = RiverLantern.Route(w, At(2, 1), At(2, 3), [bridge], out var found);
        Assert.Equal(cells == 0 ? null : [At(2, 1), At(2, 2), At(2, 3)], way);
        Assert.Equal(arches, found.Count);
    }

    /// <summary>Of two equal ways the one to the right is taken.</summary>
    [Fact]
    public void LanternsGoAroundAJettyAndStayOnTheMap()
    {
        var w = Sketch.Of("      ", " bbb  ", "      ");
        var jetty = Bridge(Houses.PlacedType.ArchBridge, 0, "栈桥", At(1, 1), At(2, 1), At(3, 1));
        Assert.Equal([At(2, 0), At(3, 0), At(4, 0), At(4, 1), At(4, 2), At(3, 2), At(2, 2)], RiverLantern.Route(w, At(2, 0), At(2, 2), [jetty], out _));
        Assert.Null(RiverLantern.Route(w, At(2, 0), At(2, 0), [], out _));
        Assert.Equal(At(2, 0), RiverLantern.Cell(RiverLantern.Centre(At(2, 0))));
        Assert.Equal(-1, RiverLantern.Cell(new Vector3(48.2f, 0, 0)));
        Assert.Null(RiverLantern.Route(w, -1, At(2, 0), [], out _));
    }
}
