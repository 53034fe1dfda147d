namespace Reedhaven.Game.Tests;

/// <summary>Where gates open and how parts meet, from plain numbers.</summary>
public sealed class LabPlanTests
{
    /// <summary>A wall along x, and the stretches of it on which a path lies.</summary>
    [Theory]
    [InlineData(4,    "",                  "")]
    [InlineData(4,    "1.85-2.15",         "2.0")]
    [InlineData(4,    "1-1.05",            "")]    // a crumb
    [InlineData(4,    "1-2",               "")]    // along the wall
    [InlineData(4,    "0-0.3",             "0.3")] // pushed in, so that a post remains
    [InlineData(4,    "1-1.3 1.4-1.7",     "1.2")] // no room for two
    [InlineData(4,    "1-1.3 3-3.3",       "1.2 3.2")]
    [InlineData(0.4f, "0.1-0.3",           "")]
    public void PathsOpenGates(float length, string paths, string gates)
    {
        var wall = new LabWallSpec { pts = [Vector2.Zero, new Vector2(length, 0)] };
        var paved = paths.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static p => Array.ConvertAll(p.Split('-'), float.Parse)).ToArray();
        var found = LabGates.Find(wall, p => Array.Exists(paved, s => s[0] <= p.X && p.X <= s[1]), moons: true);
        Assert.Equal(gates, string.Join(' ', found.Select(static g => g.s.ToString("0.0"))));
    }

    static readonly LabJoints.Beam wall = new("wall", Vector2.Zero, 0, 0, 0.5f, 0.03f, 0, 0.4f), rail = new("rail", default, 0, 90, 0.3f, 0.1f, 0, 0.1f);

    /// <summary>A part is wanted somewhere near a wall along x from −0.5 to 0.5.</summary>
    [Theory]
    [InlineData(false, 1.1f,  0.05f,  5,   "1.00 0.00 0 0.0")]      // end to end
    [InlineData(false, -1.1f, 0.05f,  175, "-1.00 0.00 180 0.0")]
    [InlineData(false, 0.5f,  0.45f,  -90, "0.47 0.53 -90 0.0")]    // a corner
    [InlineData(false, 0.8f,  -0.3f,  45,  "0.85 -0.35 45 0.0 post")]
    [InlineData(true,  0.2f,  0.02f,  90,  "0.20 0.00 90 0.4")]    // another part lies down on top
    [InlineData(true,  0.13f, 0.02f,  90,  "0.20 0.00 90 0.4")]    // flush with the end
    [InlineData(false, 2,     2,      30,  "2.00 2.00 30 0.0")]
    public void PartsFindTheirJoint(bool other, float x, float z, float yaw, string expected)
    {
        var part = (other ? rail : wall) with { Yaw = yaw };
        var place = LabJoints.Join(part, new Vector2(x, z), [wall]);
        Assert.Equal(expected, $"{place.Centre.X:0.00} {place.Centre.Y:0.00} {place.Yaw:0} {place.Y:0.0}" + (place.Pier.Y > 0 ? " post" : ""));
    }

    /// <summary>Where a wall stands already, the next one becomes the upper storey.</summary>
    [Fact]
    public void WallsStandOnWalls()
    {
        var beside = wall with { Centre = new Vector2(1, 0) };
        Assert.Equal((beside.Centre, wall.Top), LabJoints.Join(wall, new Vector2(1.03f, 0.02f), [wall, beside]) is var on ? (on.Centre, on.Y) : default);
        var floor = wall with { Id = "floor", HalfWidth = 0.5f, Bottom = 0.4f, Top = 0.45f };
        Assert.Equal((new Vector2(0, 0.47f), floor.Top), LabJoints.Join(wall, new Vector2(0.04f, 0.44f), [wall, floor]) is var edge ? (edge.Centre, edge.Y) : default);
    }
}
