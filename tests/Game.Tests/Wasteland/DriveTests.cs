/*
 * Plays the police car, flares, airdrops, drums and other actions of the ruined town through real
 * frames and input events. The constructor paints a small known map and rebuilds the island, and
 * each test then starts a ride or places a thing, runs frames and looks at the scene. Time is
 * counted in frames, sixty to the second. Much of the state is static, such as whether a car is
 * driving and where it is, so the tests ask WastelandAction for it and not an object of their own.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>A drive with the police car through a small ruined town, with the hands of a player.</summary>
public sealed class DriveTests : PlayedInterface
{
    readonly Island island;

    /// <summary>A road from west to east with houses on one side, a dead end, and a lake.</summary>
    public DriveTests()
    {
        WastelandAction.Boot();
        island = IslandScene.Build(WorldTheme.Wasteland);
        // The square is cleared first, as erasing later would take away what is painted below. A
        // cell's centre lies at its index minus 47.5, so the road in row 44 runs along z = -3.5.
        Fill(Tool.Erase, 18, 18, 60, 60);
        Fill(Tool.Path, 30, 44, 30, 1);
        // Rows 45 to 50 and 38 to 43 close in the road in row 44 from both sides, from x = -18 to
        // -4. East of that the road is open.
        Fill(Tool.House, 30, 45, 14, 6);
        Fill(Tool.House, 30, 38, 14, 6);
        Fill(Tool.Water, 50, 48, 8, 8);
        Frames(5);
        // Plots and terrain must follow the painted cells before a test asks for them.
        island.Rebuild();
    }

    void Fill(Tool tool, int i, int j, int width, int depth) => island.World.Paint(tool, Grid.Rectangle(i, j, width, depth));

    /// <summary>No corner of a car stands on a plot or in the water.</summary>
    void IsOutside()
    {
        var car = Scene.First<WastelandAction>()!.Object.Find("PlayerPoliceCar")!;
        // Two points on the long axis of the car are tested, 0.4 before and behind its centre,
        // turned with the car.
        foreach (var z in (float[])[-0.4f, 0.4f])
        {
            var p = car.Position + Vector3.Transform(new Vector3(0, 0, z), car.Rotation);
            int i = Grid.Cell(p.X), j = Grid.Cell(p.Z);
            Assert.True(island.World.Inside(i, j) && island.World.G(i, j) == Ground.Land, $"in the water at {p}");
            // A plot keeps its cells as single numbers, column plus Grid.N times row.
            Assert.DoesNotContain(WastelandTown.Lots, lot => lot.cells.Contains(i + Grid.N * j));
        }
    }

    /// <summary>Holds a point of the map under the finger; where the car is in the end.</summary>
    Vector2 Steer(Vector2 to, float seconds)
    {
        // Gives the target anew before each frame and checks the car after it, so even one frame
        // inside a wall fails. 14 seconds are 840 frames; the loop ends early if the ride does.
        for (var n = 0; n < 60 * seconds && WastelandAction.Driving; n++)
        {
            WastelandAction.SteerTo(new Vector3(to.X, 0, to.Y));
            Frames(1);
            IsOutside();
        }
        // Without a car the result is (0, 0), so a caller's bound has to exclude that point if a
        // lost ride is to fail.
        return WastelandAction.Place ?? default;
    }

    [Theory]
    // A house beside the road, a lake, the edge of the map
    [InlineData(-12, 1)]
    [InlineData(6, 4)]
    [InlineData(-60, -3.5f)]
    public void WallsStopTheCarAndItSlidesAlongThem(float x, float z)
    {
        // The car starts on the road, while the targets lie where it can't go. What is tested is
        // that IsOutside holds on each frame and that the ride goes on.
        Assert.True(WastelandAction.StartDrivingAt(new Vector3(-2, 0, -3.5f)));
        Steer(new Vector2(x, z), 14);
        Assert.True(WastelandAction.Driving);
    }

    [Theory]
    [InlineData(-3, 40)]
    [InlineData(3, 40)]
    [InlineData(-20, 40)]
    [InlineData(40, 34)]
    public void HeldAgainstTheEdgeOfTheMapItDoesNotTremble(float x, float z)
    {
        Assert.True(WastelandAction.StartDrivingAt(new Vector3(0, 0, 26)));
        var car = Scene.First<WastelandAction>()!.Object.Find("PlayerPoliceCar")!;
        // Five seconds bring the car up against the edge, so that the turns of the approach are
        // not counted.
        Steer(new Vector2(x, z), 5);
        float before = Heading(), last = 0;
        var trembles = 0;
        for (var n = 0; n < 120; n++)
        {
            WastelandAction.SteerTo(new Vector3(x, 0, z));
            Frames(1);
            var turn = Maths.DeltaAngle(before, Heading());
            // A turn below 0.2 degrees leaves the old heading in place, so slow turning adds up
            // until it is large enough to count.
            if (MathF.Abs(turn) < 0.2f) continue;
            // Opposite signs give a negative product: a turn of 0.3 and then one of -0.25 make one
            // tremble. The first turn meets last = 0 and counts for nothing.
            if (turn * last < 0) trembles++;
            (before, last) = (Heading(), turn);
        }
        Assert.True(trembles < 3, $"{trembles} times in two seconds");

        // Degrees from the z axis towards the x axis; DeltaAngle takes care of the jump from 180
        // to -180.
        float Heading()
        {
            var ahead = Vector3.Transform(Vector3.UnitZ, car.Rotation);
            return MathF.Atan2(ahead.X, ahead.Z) * Maths.Degrees;
        }
    }

    [Fact]
    public void GoesRoundTheCornerBehindWhichItIsSent()
    {
        // The houses end at x = -4, so the straight line from here to the target cuts through
        // them. Reaching z > 2 means that the car went round their corner.
        Assert.True(WastelandAction.StartDrivingAt(new Vector3(-7, 0, -3.5f)));
        Assert.True(Steer(new Vector2(-2, 3), 8).Y > 2);
    }

    [Fact]
    public void TurnsRoundBetweenTwoRowsOfHouses()
    {
        Assert.True(WastelandAction.StartDrivingAt(new Vector3(-2, 0, -3.5f)));
        Assert.True(Steer(new Vector2(-15, -3.5f), 12).X < -14);
        Assert.True(Steer(new Vector2(0, -3.5f), 14).X > -1);
    }

    [Fact]
    public void BeginsOnTheNearestFreeGroundOrNotAtAll()
    {
        // The first point lies in the lake and the second in a row of houses, so neither can be
        // used as it is.
        foreach (var at in (Vector3[])[new(5, 0, 4), new(-12, 0, 0)])
        {
            Assert.True(WastelandAction.StartDrivingAt(at));
            IsOutside();
            Assert.True(Vector2.Distance(WastelandAction.Place!.Value, new(at.X, at.Z)) < 6);
        }
        // With water everywhere no free cell is left. The start must then report failure and leave
        // neither a ride nor a held camera behind.
        Fill(Tool.Water, 0, 0, Grid.N, Grid.N);
        island.Rebuild();
        Assert.False(WastelandAction.StartDrivingAt());
        Assert.False(WastelandAction.Driving || IslandCamera.Hold);
    }

    [Fact]
    public void EndsWithItsButtonItsToolAndItsWorldAndGivesTheViewBack()
    {
        var view = Scene.First<IslandCamera>()!;
        // The camera needs time to come to rest, or the tilt compared at the end would be one in
        // passing.
        Frames(200);
        var tilt = view.polar;
        Assert.True(WastelandAction.StartDrivingAt());
        Frames(100);
        (App.ScreenWidth, App.ScreenHeight) = (700, 1000);
        Frames(3);
        Click("drive-siren");
        Assert.True(WastelandAction.Driving);
        Click("drive-leave");
        Frames(200);
        Assert.False(WastelandAction.Driving || IslandCamera.Hold);
        Assert.Equal(tilt, view.polar, 0.01f);

        Click("play-interact");
        Click("wasteland-drive");
        Assert.True(WastelandAction.Driving);
        Assert.Null(Find("play-interact"));
        // Choosing another tool ends the ride at once, without a frame in between.
        Scene.First<Brush>()!.SetTool(Tool.Tree);
        Assert.False(WastelandAction.Driving);

        Assert.True(WastelandAction.StartDrivingAt());
        // The static state of the ride must not live on into the next world.
        Scene.Clear();
        IslandScene.Build();
        Frames(2);
        Assert.False(WastelandAction.Driving || IslandCamera.Hold);
    }

    /// <summary>
    /// Counts the island's direct children of one name; flares and airdrops are both found this
    /// way.
    /// </summary>
    static int Burning(string name) => Scene.First<Island>()!.Object.Children.Count(o => o.Name == name);

    [Fact]
    public void OneFingerSteersAndTheRideOutlivesASecondOneAndALostWindow()
    {
        Assert.True(WastelandAction.StartDrivingAt(new Vector3(-2, 0, -12)));
        Frames(150);
        var start = WastelandAction.Place!.Value;
        // A finger that goes down on a button belongs to the button, so the car must stay within
        // 0.02 of its place.
        Do(InputEventKind.TouchDown, At("drive-siren"), 1);
        Do(InputEventKind.TouchUp, At("drive-siren"), 1);
        Frames(60);
        Assert.True(Vector2.Distance(start, WastelandAction.Place!.Value) < 0.02f);

        var ahead = new Vector2(App.ScreenWidth / 2f, App.ScreenHeight / 4f);
        Do(InputEventKind.TouchDown, ahead, 1);
        Frames(120);
        var far = WastelandAction.Place!.Value;
        Assert.True(Vector2.Distance(start, far) > 2);

        // Two fingers turn the view; the car comes to its last target and waits there.
        Do(InputEventKind.TouchDown, ahead + new Vector2(200, 0), 2);
        Frames(240);
        var rest = WastelandAction.Place!.Value;
        Frames(60);
        Assert.True(Vector2.Distance(rest, WastelandAction.Place!.Value) < 0.02f);
        // No finger has been lifted so far. The loss of focus must neither end the ride nor keep
        // the next press from steering.
        Next(new InputEvent(InputEventKind.FocusLost));
        Frames(2);
        Assert.True(WastelandAction.Driving);
        Do(InputEventKind.MouseDown, ahead);
        Frames(60);
        Assert.True(Vector2.Distance(rest, WastelandAction.Place!.Value) > 0.5f);
    }

    [Theory]
    [InlineData(InputEventKind.MouseDown, InputEventKind.MouseUp)]
    [InlineData(InputEventKind.TouchDown, InputEventKind.TouchUp)]
    public void AFourthFlareIsRefusedAndPaintingEndsThemAll(InputEventKind down, InputEventKind up)
    {
        Scene.First<IslandCamera>()!.Set(new Vector3(6, 0, -12), 14, 0.6f, 0);
        Click("play-interact");
        var place = At("wasteland-flare");
        Click("wasteland-flare");
        // Choosing the flare must not shift its button under the finger.
        Assert.InRange(Vector2.Distance(place, At("wasteland-flare")), 0, 0.5f);
        var middle = new Vector2(App.ScreenWidth, App.ScreenHeight) / 2;
        for (var n = 0; n < 4; n++)
        {
            Do(down, middle + new Vector2(30 * n, 0), 1);
            Do(up, middle + new Vector2(30 * n, 0), 1);
            Frames(40);
            // The count runs 1, 2, 3, 3: the fourth tap adds no flare and puts none out.
            Assert.Equal(Math.Min(n + 1, 3), Burning("Signal flare"));
        }
        // The new houses stand well away from the flares, so it is the change of the world that
        // ends them, not being built over.
        Fill(Tool.House, 60, 60, 4, 4);
        Frames(2);
        Assert.Equal(0, Burning("Signal flare"));
    }

    [Fact]
    public void AtMostTwoDropsComeAndEachLandsOnTheGround()
    {
        var land = new Vector3(10, 0, -10);
        Assert.True(Toolbar.CallAirdropNear(land) && Toolbar.CallAirdropNear(land));
        Assert.False(Toolbar.CallAirdropNear(land));
        // Five seconds are enough for both to come down; their height is then compared with the
        // ground at their own place.
        Frames(300);
        foreach (var drop in Scene.First<Island>()!.Object.Children.Where(static o => o.Name == "Airdrop"))
            Assert.Equal(WastelandDressing.GroundY(island.Terrain, drop.Position.X, drop.Position.Z), drop.Position.Y, 0.03f);
        // Another 44 seconds, after which the landed drops have to be gone.
        Frames(60 * 44);
        Assert.Equal(0, Burning("Airdrop"));
    }

    [Fact]
    public void ADropDoesNotHangOverANewLake()
    {
        Assert.True(Toolbar.CallAirdropNear(new Vector3(10, 0, -10)));
        Frames(300);
        Assert.Equal(1, Burning("Airdrop"));
        island.World.Sculpt(new Vector2(10, -10), new Vector2(10, -10), 12, SculptMode.Water, 1);
        Frames(30);
        Assert.Equal(0, Burning("Airdrop"));
    }

    [Fact]
    public void AChainOfDrumsEndsByItself()
    {
        var lab = island.Object.Get<BuildLab>()!;
        // Six drums in a line, two apart, from x = 0 to 10. The camera set below looks at x = -2,
        // which makes the first drum the nearest.
        for (var n = 0; n < 6; n++) lab.Adopt("apoc.barrel-red", new Vector2(2 * n, -12), 0, 1, null);
        Scene.First<Brush>()!.SetTool(Tool.Look);
        Scene.First<IslandCamera>()!.Set(new Vector3(-2, 0, -12), 12, 0.6f, 0);
        Frames(5);
        Assert.True(WastelandAction.DetonateNearestBarrel());
        // The count needs a moment when all four balls are still showing, so the number of frames
        // depends on the delay between drums and the life of a ball.
        Frames(34);
        // The fourth goes off and sets off no more.
        Assert.Equal(4, Blasts());
        Frames(60);
        Assert.Equal(0, Blasts());
    }

    /// <summary>
    /// Balls that are switched off may remain under the root, so only active ones count. Before the
    /// first explosion there may be no root, which gives 0.
    /// </summary>
    static int Blasts() => Scene.First<WastelandAction>()!.Object.Find("WastelandActionRoot")?.Children.Count(static o => o is { Name: "BlastBall", Active: true }) ?? 0;

    /// <summary>
    /// The numbers say what a tap should bring: blasts, whether a ride begins, and airdrops. The
    /// barrier stands for things that do not answer.
    /// </summary>
    [Theory]
    [InlineData("apoc.barrel-red", 1, false, 0)]
    [InlineData("apoc.barrel-red", 1, false, 0, true)]
    [InlineData("apoc.gas-station@fortified", 3, false, 0)]
    [InlineData("apoc.garage", 0, true, 0)]
    [InlineData("ind.industrial-control-tower", 0, false, 1)]
    [InlineData("apoc.jersey-barrier", 0, false, 0)]
    public void PlacedThingsAnswerATap(string id, int blasts, bool drives, int drops, bool finger = false)
    {
        var at = new Vector2(8, -12);
        island.Object.Get<BuildLab>()!.Adopt(id, at, 0, 1, null);
        Scene.First<Brush>()!.SetTool(Tool.Look);
        Scene.First<IslandCamera>()!.Set(new Vector3(at.X, 0, at.Y), 12, 0.6f, 0);
        Frames(5);
        // Aims a little above the ground at the middle of the thing, using the terrain's height
        // there, so that the tap meets the thing itself.
        var point = Pixel(new Vector3(at.X, island.Terrain.HeightAt(at.X, at.Y) + 0.14f, at.Y));
        Do(finger ? InputEventKind.TouchDown : InputEventKind.MouseDown, point, 1);
        Do(finger ? InputEventKind.TouchUp : InputEventKind.MouseUp, point, 1);
        Frames(30);
        // All three are compared together, so a thing that gives the right answer and a second one
        // besides also fails.
        Assert.Equal((blasts, drives, drops), (Blasts(), WastelandAction.Driving, Burning("Airdrop")));
    }

    /// <summary>
    /// From noon the clock moves on to 19.6, but at 22 it is night already and the hour stays.
    /// </summary>
    [Theory]
    [InlineData(12, 19.6f)]
    [InlineData(22, 22)]
    public void ASiegeComesAtNight(float before, float after)
    {
        var clock = Scene.First<DayNight>()!;
        clock.hour = before;
        Click("play-interact");
        Click("wasteland-siege");
        Assert.Equal(after, clock.hour, 0.1f);
    }

    [Fact]
    public void SearchlightsFollowThePressAndTheViewStays()
    {
        island.Object.Get<BuildLab>()!.Adopt("apoc.flood-light-tower", new Vector2(8, -12), 0, 1, null);
        Scene.First<Brush>()!.SetTool(Tool.Look);
        Frames(90);
        Click("play-interact");
        Click("wasteland-searchlight");
        var middle = new Vector2(App.ScreenWidth, App.ScreenHeight) / 2;
        Do(InputEventKind.MouseDown, middle);
        Do(InputEventKind.MouseMoved, middle + new Vector2(80, 0));
        // The camera is held only between press and release, or dragging the light would turn the
        // view too.
        Assert.True(IslandCamera.Hold);
        Do(InputEventKind.MouseUp, middle + new Vector2(80, 0));
        Assert.False(IslandCamera.Hold);
    }

    [Fact]
    public void ACarGetsPastAWreckInAStreetOneCellWide()
    {
        Fill(Tool.Path, 30, 28, 30, 1);
        Fill(Tool.House, 30, 29, 30, 4);
        Fill(Tool.House, 30, 24, 30, 4);
        island.Rebuild();
        // The centre of row 28, z = -19.5.
        const float street = 28 - 47.5f;
        // Without a wreck in this street the drive would prove nothing, so one must be there
        // first.
        Assert.Contains(WastelandDressing.Wrecks, static wreck => MathF.Abs(wreck.at.Z - street) < 0.5f);
        Assert.True(WastelandAction.StartDrivingAt(new Vector3(-17, 0, street)));
        // The street reaches from x = -18 to 12, and the car passes the wreck once in each
        // direction.
        Assert.True(Steer(new Vector2(11, street), 30).X > 10);
        Assert.True(Steer(new Vector2(-16, street), 30).X < -15);
    }

    [Fact]
    public void AWallAcrossTheStreetHoldsTheCarUpUntilItFalls()
    {
        var wall = new Vector3(-10, 0, -3.5f);
        island.Object.Get<BuildLab>()!.Adopt("td.TD_Concrete_Wall_10m", new Vector2(wall.X, wall.Z), 90, 1, null);
        Assert.True(WastelandAction.StartDrivingAt(new Vector3(-5, 0, wall.Z)));
        // The car comes from the east, so to be held up means to stay at an x greater than the
        // wall's.
        Assert.True(Steer(new Vector2(-16, wall.Z), 10).X > wall.X);
        // The wall falls only after this many strikes. The frames after them let the town take it
        // away before the car tries again.
        for (var n = 0; n < WastelandLife.Holds; n++) WastelandLife.Struck(wall);
        Frames(60);
        Assert.True(Steer(new Vector2(-15, wall.Z), 12).X < -14);
    }

    [Fact]
    public void NothingIsAllocatedWhileItDrivesAndExplosionsFade()
    {
        Assert.True(WastelandAction.StartDrivingAt(new Vector3(0, 0, -6)));
        WastelandAction.DetonateAt(new Vector3(8, 0, -6));
        Frames(30);
        var action = Scene.First<WastelandAction>()!;
        // One call before the measuring starts keeps what is made only on first use out of the
        // count.
        action.OnFrame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var n = 0; n < 20; n++)
        {
            WastelandAction.SteerTo(new Vector3(15, 0, -10));
            // Called directly and not through Frames, so that only this component's own work on
            // this thread is measured.
            action.OnFrame();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
