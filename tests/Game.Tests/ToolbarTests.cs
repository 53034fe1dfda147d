using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>The interface over the town that the game begins with.</summary>
public sealed class ToolbarTests : PlayedInterface
{
    readonly Brush brush;
    readonly World world;

    public ToolbarTests()
    {
        world = IslandScene.Build().World;
        brush = Scene.First<Brush>()!;
        Frames(3);
    }

    [Fact]
    public void ACoinTakesItsToolInHandAndLaysItDownAgain()
    {
        var before = world.ToJson();
        Click("tool-Land");
        Assert.Equal(Tool.Land, brush.tool);
        Click("mode-2");
        Assert.True(brush.cliff);
        Click("mode-1");
        Assert.Equal((false, true), (brush.cliff, brush.alt));
        Click("tool-Water");
        Assert.Equal((Tool.Water, false), (brush.tool, brush.alt));
        Click("tool-Water");
        Assert.Equal(Tool.Look, brush.tool);
        Assert.Equal(before, world.ToJson());
    }

    [Fact]
    public void ThePathToolKnowsBridgesAndGalleries()
    {
        Click("tool-Path");
        Click("mode-2");
        Assert.Equal((1, false), (Bridges.NewType, brush.Corridor));
        Click("mode-3");
        Assert.Equal((1, true), (Bridges.NewType, brush.Corridor));
        Click("mode-0");
        Assert.Equal((-1, false), (Bridges.NewType, brush.Corridor));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void AFingerBelongsToWhereItCameDown(bool onControl, bool paints)
    {
        brush.SetTool(Tool.Tree);
        var before = world.ToJson();
        Vector2 control = At("tool-Tree"), land = new(640, 420);
        Do(InputEventKind.TouchDown, onControl ? control : land, 7);
        for (var i = 1; i <= 10; i++) Do(InputEventKind.TouchMoved, Vector2.Lerp(onControl ? control : land, onControl ? land : control, i / 10f), 7);
        Do(InputEventKind.TouchUp, onControl ? land : control, 7);
        Frames(2);
        Assert.Equal(paints, before != world.ToJson());
    }

    [Fact]
    public void AWalkPutsThePanelsAwayUntilItEnds()
    {
        var camera = Scene.First<IslandCamera>()!;
        Click("walk-view");
        Assert.True(camera.Walking);
        Assert.False(Toolbar.PointerOverUI(At("tool-Land").X, App.ScreenHeight - At("tool-Land").Y));
        Click("walk-exit");
        Assert.False(camera.Walking);
    }

    [Fact]
    public void TheClockCanBeSetAndLeftToRun()
    {
        var clock = Scene.First<DayNight>()!;
        Click("clock");
        Frames(20);
        Click("hour");
        Assert.Equal(12, clock.hour, 1f);
        Frames(30);
        Click("time-flows");
        var from = clock.hour;
        Frames(60);
        Assert.Equal(DayNight.SpeedRate, clock.hour - from, 0.02f);
        Click("close");
        Click("tool-Land");
        Assert.Equal(Tool.Land, brush.tool);
    }

    [Fact]
    public void ATapWhileOnlyLookingBringsThePanelsAndTheToolBack()
    {
        brush.SetTool(Tool.House);
        Click("look");
        Assert.Equal(Tool.Look, brush.tool);
        Do(InputEventKind.MouseDown, new Vector2(600, 300));
        Do(InputEventKind.MouseUp, new Vector2(600, 300));
        Assert.Equal(Tool.House, brush.tool);

        // A tool taken up by its key does the same.
        Click("look");
        brush.SetTool(Tool.Path);
        Frames(1);
        Assert.True(Toolbar.PointerOverUI(At("tool-Path").X, App.ScreenHeight - At("tool-Path").Y));
    }
}
