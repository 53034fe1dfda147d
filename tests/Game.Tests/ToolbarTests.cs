using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>The interface under a player's mouse and fingers, over the town that the game begins with.</summary>
public sealed class ToolbarTests : IDisposable
{
    readonly FrameLoop loop = Wiring.NewLoop();
    readonly List<InputEvent> events = [];
    readonly (int, int) window = (App.ScreenWidth, App.ScreenHeight);
    readonly Brush brush;
    readonly World world;

    public ToolbarTests()
    {
        (App.ScreenWidth, App.ScreenHeight) = (1280, 800);
        Wiring.RegisterScenes();
        Scene.Clear();
        world = IslandScene.Build().World;
        brush = Scene.First<Brush>()!;
        loop.ReadInput = () =>
        {
            Input.NextFrame();
            foreach (var e in events) Input.Feed(e);
            events.Clear();
        };
        Frames(3);
    }

    public void Dispose()
    {
        Scene.Clear();
        (App.ScreenWidth, App.ScreenHeight) = window;
        (Input.Keyboard, Input.Mouse, Input.Touches) = (null, null, []);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) loop.Run(1 / 60f);
    }

    void Do(InputEventKind kind, Vector2 at, long finger = 0)
    {
        events.Add(new InputEvent(kind) { Position = at, Finger = finger });
        Frames(1);
    }

    Vector2 At(string name)
    {
        var document = Scene.First<Document>()!;
        var box = document.Root.Find(name)!.Bounds;
        return document.Settings.Scale * new Vector2(box.X + box.Width / 2, box.Y + box.Height / 2);
    }

    void Click(string name)
    {
        Do(InputEventKind.MouseDown, At(name));
        Do(InputEventKind.MouseUp, At(name));
        Frames(2);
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
