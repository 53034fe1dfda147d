/*
 * Plays boat rides through the interface: clicks on the water, the bell and ashore buttons, a
 * resized window, a change of tool and a new scene. The constructor builds the island, boots
 * BoatPilot, runs a few frames and rebuilds, and each test then begins with StartAt. However a
 * ride ends, the static BoatPilot.Active and IslandCamera.Hold must both be false afterwards.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>A boat ride with the hands of a player.</summary>
public sealed class RideTests : PlayedInterface
{
    readonly Island island;

    public RideTests()
    {
        island = IslandScene.Build();
        BoatPilot.Boot();
        Frames(5);
        island.Rebuild();
    }

    /// <summary>
    /// Looked up anew at each read and never kept. First throws when there is no such boat, so read
    /// it only during a ride.
    /// </summary>
    static SceneObject Boat => Scene.First<BoatPilot>()!.Object.Children.First(o => o.Name == "PilotWupengBoat");

    [Fact]
    public void SteersWithTheMouseAndGoesAshore()
    {
        Assert.Null(Find("ride-bell"));
        Assert.True(BoatPilot.StartAt(island, new Vector3(-3, 0, 0)));
        Frames(60);
        // Along the canal, away from the lantern for which the boat sets out by itself
        var goal = new Vector3(Boat.Position.X - 2 * MathF.Sign(Boat.Forward.X), 0, 0);
        var at = Pixel(goal);
        Do(InputEventKind.MouseDown, at);
        Do(InputEventKind.MouseUp, at);
        var nearest = float.MaxValue;
        for (var n = 0; n < 600; n++)
        {
            Frames(1);
            // The smallest distance of all frames counts, because the boat may reach the goal and
            // move on before the 600 frames are over.
            nearest = MathF.Min(nearest, Vector3.Distance(Boat.Position with { Y = 0 }, goal));
        }
        Assert.True(nearest < 0.3f, $"{nearest} away");

        // The bar stands again in a window of another size
        (App.ScreenWidth, App.ScreenHeight) = (700, 1000);
        // The bar needs frames to lay itself out for the new size before its buttons can be
        // clicked.
        Frames(3);
        Click("ride-bell");
        Assert.True(BoatPilot.Active);
        Click("ride-ashore");
        Assert.False(BoatPilot.Active);
        Assert.Null(Find("ride-bell"));
        Assert.False(IslandCamera.Hold);
    }

    [Fact]
    public void BeginsAtTheEdgesOfAFullMap()
    {
        const int last = Grid.N - 1;
        var w = island.World;
        w.BeginStroke();
        // Grid.N steps toward each of two opposite corners are enough to open the whole map, which
        // the assertion below confirms.
        foreach (var (i, j) in ((int, int)[])[(0, 0), (last, last)])
            for (var n = 0; n < Grid.N; n++) w.GrowToward(Grid.CellX(i), Grid.CellZ(j));
        w.EndStroke();
        Assert.True(w.Inside(0, 0) && w.Inside(last, last));
        // Canals that lead out of the map
        foreach (var j in (int[])[0, last - 8])
        {
            w.Paint(Tool.Land, Grid.Rectangle(20, j, 25, 9));
            // The canal takes columns 30 to 33 of the land strip and runs through all its nine
            // rows, so it meets the edge of the map. The rides start between columns 31 and 32, in
            // its middle.
            w.Paint(Tool.Water, Grid.Rectangle(30, j, 4, 9));
        }
        island.RebuildAll();
        Frames(5);
        foreach (var j in (int[])[0, last])
        {
            Assert.True(BoatPilot.StartAt(island, new Vector3((Grid.CellX(31) + Grid.CellX(32)) / 2, 0, Grid.CellZ(j))));
            Assert.True(MathF.Abs(Boat.Position.Z - Grid.CellZ(j)) < 1, $"begins at {Boat.Position}");
            Assert.Contains(Scene.First<BoatPilot>()!.Object.Children, o => o.Name == "CanalBuoy");
        }
    }

    [Fact]
    public void EndsWithAToolAndWithTheWorld()
    {
        Assert.True(BoatPilot.StartAt(island));
        Scene.First<Brush>()!.SetTool(Tool.Tree);
        // No frame runs in between: choosing a tool must end the ride at once.
        Assert.False(BoatPilot.Active);

        Assert.True(BoatPilot.StartAt(island));
        // The scene goes while the ride is under way, so the static state must not carry over into
        // the new one.
        Scene.Clear();
        IslandScene.Build();
        Frames(2);
        Assert.False(BoatPilot.Active);
        Assert.False(IslandCamera.Hold);
    }
}
