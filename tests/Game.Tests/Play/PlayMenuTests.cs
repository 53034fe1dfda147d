using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>The pleasures beside painting, as a player finds them in the interface.</summary>
public sealed class PlayMenuTests : PlayedInterface
{
    readonly Island island;
    readonly Brush brush;

    public PlayMenuTests()
    {
        WaterTownPlay.Boot();
        island = IslandScene.Build();
        brush = Scene.First<Brush>()!;
        Frames(20);
    }

    static int Alive(string name) => Scene.Roots.Count(o => o.Name == name);

    [Fact]
    public void TheMenuOpensAToyAndATapPlaysWithIt()
    {
        Assert.Null(Find("play-skip-stone"));
        Click("play-interact");
        Click("play-skip-stone");
        Assert.Equal(Tool.Look, brush.tool);
        Click("sky-lantern");
        Assert.Equal(1, SkyLanterns.ActiveCount);
        Click("play-interact");
        Assert.Null(Find("play-skip-stone"));

        // A tool that paints closes the menu.
        Click("play-interact");
        Click("tool-Land");
        Assert.Null(Find("play-skip-stone"));
    }

    [Fact]
    public void RiverLanternsFloatUntilTheirToolIsLaidDown()
    {
        Click("play-interact");
        Click("river-lantern");
        Assert.Equal((Tool.RiverLantern, 1), (brush.tool, Alive("River lantern")));
        Click("river-lantern");
        Assert.Equal((Tool.Look, 0), (brush.tool, Alive("River lantern")));
        Assert.NotNull(Find("play-skip-stone"));
    }

    [Fact]
    public void AStoneIsThrownWithoutTurningTheView()
    {
        Click("play-interact");
        Click("play-skip-stone");
        Frames(200);
        var camera = Scene.First<IslandCamera>()!;
        var water = Enumerable.Range(0, 60).Select(n => new Vector2(120 + 90 * (n % 10), 150 + 80 * (n / 10)))
            .First(p => !Toolbar.PointerOverUI(p.X, App.ScreenHeight - p.Y) && brush.Pick(new Vector2(p.X, App.ScreenHeight - p.Y)) is { } at && PlaySpots.IsWater(island.World, at));
        var azimuth = camera.azimuth;
        Do(InputEventKind.MouseMoved, water);
        Do(InputEventKind.MouseDown, water);
        for (var n = 1; n <= 8; n++) Do(InputEventKind.MouseMoved, water + new Vector2(12 * n, 0));
        Do(InputEventKind.MouseUp, water + new Vector2(96, 0));
        Assert.Equal(azimuth, camera.azimuth, 0.0001f);
        Assert.False(IslandCamera.Hold);
    }

    [Fact]
    public void TheInterfaceHidesAndEscapeBringsItBack()
    {
        Click("hide-interface");
        Assert.Null(Find("tool-Land"));
        Next(new InputEvent(InputEventKind.KeyDown) { Key = Key.Escape, Place = Key.Escape });
        Frames(2);
        Assert.NotNull(Find("tool-Land"));
    }
}
