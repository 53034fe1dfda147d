/*
 * Plays the interface with clicks, touches and keys, then checks what they did to the brush, the
 * world, the camera and the clock. The constructor builds a scene and keeps its world and brush
 * for the tests; the gestures, lookups by name and `Frames` come from `PlayedInterface`. Tests
 * that prove nothing was painted compare the world's JSON before and after. Screen size,
 * `App.IsBatch` and `Device.HasTouchscreen` are static, so the tests that change either of the two
 * flags put it back in a `finally`.
 */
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
        // Compared again at the end: choosing tools and variants must leave the world as it was.
        var before = world.ToJson();
        Click("tool-Land");
        Assert.Equal(Tool.Land, brush.tool);
        Click("mode-2");
        Assert.True(brush.cliff);
        // Variants exclude each other: `mode-1` clears the `cliff` that `mode-2` set. Changing to
        // water then clears `alt`, and a second click on the tool in hand returns to `Look`.
        Click("mode-1");
        Assert.Equal((false, true), (brush.cliff, brush.alt));
        Click("tool-Water");
        Assert.Equal((Tool.Water, false), (brush.tool, brush.alt));
        Click("tool-Water");
        Assert.Equal(Tool.Look, brush.tool);
        Assert.Equal(before, world.ToJson());
    }

    /// <summary>The settings' own button lies right below their ×.</summary>
    [Fact]
    public void ADoubleClickOnlyClosesASheet()
    {
        Click("settings");
        Frames(30);
        // Measured once, because the button is gone after the first press. The second press hits
        // the same spot, where the settings button now lies, and must not open the sheet again; 30
        // frames later the same press does.
        var at = At("close");
        Pull(at);
        Pull(at);
        Assert.Null(Find("close"));
        Frames(30);
        Pull(at);
        Assert.NotNull(Find("close"));
    }

    /// <summary>Touchpads and remote desktops press and release at the same moment.</summary>
    [Fact]
    public void AClickWithinOneFrameCountsOnce()
    {
        Quick("play-interact");
        Assert.NotNull(Find("play-feed-fish"));
        Quick("play-interact");
        Assert.Null(Find("play-feed-fish"));

        // Entry n is the world after n strokes. `IndexOf` must then give 2, 1 and 0, so a click
        // that undid two steps at once would show as a number too low.
        var states = new List<string> { world.ToJson() };
        foreach (var x in (int[])[46, 48, 50])
        {
            // Paints the opposite of what is there, so that each stroke makes a new state. A
            // cell's index is its column plus `Grid.N` times its row.
            world.Paint(world.G(x, 48) == Ground.Water ? Tool.Land : Tool.Water, [x + Grid.N * 48]);
            states.Add(world.ToJson());
        }
        Frames(1);
        for (var n = 2; n >= 0; n--)
        {
            Quick("undo");
            Assert.Equal(n, states.IndexOf(world.ToJson()));
        }

        void Quick(string name)
        {
            var at = At(name);
            // Move, press and release are handed over before a frame runs, so the interface meets
            // all three together.
            Next(new InputEvent(InputEventKind.MouseMoved) { Position = at });
            Next(new InputEvent(InputEventKind.MouseDown) { Position = at });
            Next(new InputEvent(InputEventKind.MouseUp) { Position = at });
            Frames(3);
        }
    }

    [Fact]
    public void ThePathToolKnowsBridgesAndGalleries()
    {
        Click("tool-Path");
        Click("mode-2");
        // A variant sets two things in different places: the bridge type in the world's `Bridges`
        // and the gallery flag on the brush. `mode-3` keeps type 1 and adds the flag; `mode-0`
        // must take both back, to -1 and false.
        Assert.Equal((1, false), (Bridges.Of(brush.island.World).NewType, brush.Corridor));
        Click("mode-3");
        Assert.Equal((1, true), (Bridges.Of(brush.island.World).NewType, brush.Corridor));
        Click("mode-0");
        Assert.Equal((-1, false), (Bridges.Of(brush.island.World).NewType, brush.Corridor));
    }

    /// <summary>
    /// The first case starts on a button and ends on land, which must plant nothing; the second
    /// goes the other way and must plant. Where the finger is lifted does not decide.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void AFingerBelongsToWhereItCameDown(bool onControl, bool paints)
    {
        brush.SetTool(Tool.Tree);
        var before = world.ToJson();
        Vector2 control = At("tool-Tree"), land = new(640, 420);
        Do(InputEventKind.TouchDown, onControl ? control : land, 7);
        // Ten moves of a tenth of the way each, all under finger number 7, so that they count as
        // one touch crossing the edge between panel and land.
        for (var i = 1; i <= 10; i++) Do(InputEventKind.TouchMoved, Vector2.Lerp(onControl ? control : land, onControl ? land : control, i / 10f), 7);
        Do(InputEventKind.TouchUp, onControl ? land : control, 7);
        Frames(2);
        Assert.Equal(paints, before != world.ToJson());
    }

    [Theory]
    [InlineData(false, "左键画，右键旋转，中键或 WASD 平移，滚轮缩放")]
    [InlineData(true, "拖动刷出一片，房子自己排成街")]
    public void FingersAreNotToldOfMouseButtons(bool fingers, string line)
    {
        // The flag is static, so the `finally` below resets it even if the assertion fails.
        Device.HasTouchscreen = fingers;
        try
        {
            Click("tool-House");
            Assert.Equal(line, ((Label)Find("hint")!).Text);
        }
        finally { Device.HasTouchscreen = false; }
    }

    /// <summary>No tool has more variants than the land of the highland.</summary>
    [Fact]
    public void InASmallWindowTheVariantsLeaveRoomForTheHint()
    {
        // Replaces the scene from the constructor. The fields `world` and `brush` still point into
        // the old one and are of no use in this test.
        Scene.Clear();
        IslandScene.Build(WorldTheme.Snowland);
        (App.ScreenWidth, App.ScreenHeight) = (800, 500);
        Frames(3);
        Click("tool-Land");
        Frames(16);
        Rect hint = Find("hint")!.Parent!.Bounds, variants = Find("mode-7")!.Parent!.Bounds;
        // The hint must end before the variants begin. The lower bound of 100 keeps a hint
        // squeezed to nothing from passing.
        Assert.InRange(hint.Right, 100, variants.X);
        Assert.InRange(variants.Right, variants.X, Scene.First<Document>()!.Root.Bounds.Right);
    }

    [Fact]
    public void FiveClicksOnUndoAreFiveUndos()
    {
        var before = world.ToJson();
        // Water and land take turns on one cell, beginning and ending with water, so each stroke
        // differs from the last. The begin and end calls make each one a step of its own in the
        // history.
        for (var n = 0; n < 5; n++)
        {
            world.BeginStroke();
            world.Apply(n % 2 == 0 ? Tool.Water : Tool.Land, [48 + Grid.N * 48], StreetDensity.Balanced, CellBiome.Default);
            world.EndStroke();
        }
        // With land in hand, a click that fell through the button would paint and spoil the
        // comparison. Five of the seven clicks below undo a stroke; the last two find nothing
        // left.
        Click("tool-Land");
        var place = At("undo");
        // More clicks than steps shape no land under the button.
        for (var n = 0; n < 7; n++)
        {
            Do(InputEventKind.MouseDown, place);
            Do(InputEventKind.MouseUp, place);
            Frames(16);
        }
        Assert.Equal(before, world.ToJson());
    }

    [Fact]
    public void AMessageAnswersTheLeftButtonAndALineThatIsRepeatedStaysAsLongAgain()
    {
        var answers = 0;
        Scene.First<Toolbar>()!.ShowToast("画好了", () => answers++, "撤销");
        Frames(2);
        foreach (var button in (MouseButton[])[MouseButton.Right, MouseButton.Middle, MouseButton.Left])
        {
            // Checked at the start of each pass, so the pass for the left button proves that right
            // and middle did nothing.
            Assert.Equal(0, answers);
            var at = At("toast-action");
            Do(InputEventKind.MouseDown, at, button: button);
            Do(InputEventKind.MouseUp, at, button: button);
        }
        Assert.Equal(1, answers);

        Click("tool-Land");
        // The second click asks for a line that is already showing. Another 90 frames later it
        // must still be fully opaque, so the repetition has started its time anew.
        for (var n = 0; n < 2; n++)
        {
            Click("mode-1");
            Frames(90);
        }
        Assert.Equal(("画山：笔越大山越高", 1), (((Label)Find("hint")!).Text, Find("hint")!.Parent!.Opacity));
        Click("tool-Water");
        Assert.NotEqual("画山：笔越大山越高", ((Label)Find("hint")!).Text);
    }

    [Fact]
    public void TheViewFollowsTheHandAndStaysNearTheLand()
    {
        var camera = Scene.First<IslandCamera>()!;
        // No tool has been taken up, so the left button must turn the view just as the right one
        // does.
        foreach (var button in new[] { MouseButton.Left, MouseButton.Right })
        {
            var (azimuth, polar) = (camera.azimuth, camera.polar);
            Do(InputEventKind.MouseMoved, new Vector2(300, 300));
            // A hand that comes from afar and presses within one frame has not dragged anything yet.
            Next(new InputEvent(InputEventKind.MouseMoved) { Position = new Vector2(700, 300) });
            Do(InputEventKind.MouseDown, new Vector2(700, 300), button: button);
            Frames(60);
            // The jump from x 300 to 700 came before the press and must not turn the view. Only
            // the later way from (700, 300) to (760, 280) counts as a drag.
            Assert.Equal(azimuth, camera.azimuth, 0.001f);
            Do(InputEventKind.MouseMoved, new Vector2(760, 280));
            Do(InputEventKind.MouseUp, new Vector2(760, 280), button: button);
            Frames(60);
            Assert.True(camera.azimuth > azimuth + 0.1f && camera.polar > polar + 0.02f, $"{button}: {azimuth}, {polar} → {camera.azimuth}, {camera.polar}");
        }

        // No release follows, so W stays held for all 900 frames and would carry the view far out
        // without a limit.
        Next(new InputEvent(InputEventKind.KeyDown) { Key = Key.W, Place = Key.W });
        Frames(900);
        // Distance from the camera's target to the nearest land cell. An index k is split into
        // column `k % Grid.N` and row `k / Grid.N`.
        var reach = Enumerable.Range(0, world.ground.Length).Where(k => world.ground[k] == (byte)Ground.Land)
            .Min(k => Vector2.Distance(new Vector2(camera.target.X, camera.target.Z), new Vector2(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N))));
        Assert.InRange(reach, 0, 16);
    }

    [Fact]
    public void TheFirstCardKeepsTheKeysUntilEscape()
    {
        // Another test may have closed the card already.
        Preferences.Set("rh.tips", 0);
        App.IsBatch = false;
        try
        {
            (App.ScreenWidth, App.ScreenHeight) = (1000, 700);
            Frames(2);
            Assert.True(Toolbar.Covered);
            // The same key is pressed twice: while the card covers the town it must change
            // nothing, after Escape it takes up the house tool.
            Press(Key.Digit4);
            Assert.Equal(Tool.Look, brush.tool);
            Press(Key.Escape);
            Assert.False(Toolbar.Covered);
            Press(Key.Digit4);
            Assert.Equal(Tool.House, brush.tool);
        }
        finally { App.IsBatch = true; }
    }

    [Fact]
    public void AWalkPutsThePanelsAwayUntilItEnds()
    {
        var camera = Scene.First<IslandCamera>()!;
        // Measured before the walk, while the panel is still in place.
        var coin = At("tool-Land");
        Click("walk-view");
        Assert.True(camera.Walking);
        // `PointerOverUI` counts y from the opposite edge to `At`, hence the height minus y.
        Assert.False(Toolbar.PointerOverUI(coin.X, App.ScreenHeight - coin.Y));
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
        // Sixty frames must move the clock on by `SpeedRate`, give or take 0.02.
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
        // The panels come back in the next frame, not within `SetTool`, so one has to run before
        // asking for them.
        Frames(1);
        Assert.True(Toolbar.PointerOverUI(At("tool-Path").X, App.ScreenHeight - At("tool-Path").Y));
    }

    [Fact]
    public void ASheetStaysOpenAndWhereItWasWhileTheWindowIsDragged()
    {
        Click("settings");
        Frames(20);
        // The scroll view is three parents above the first quality button. A change in this
        // nesting makes the cast fail.
        var body = (ScrollView)Find("quality-0")!.Parent!.Parent!.Parent!;
        body.Position = 60;
        Frames(1);
        (App.ScreenWidth, App.ScreenHeight) = (1100, 640);
        Frames(2);
        var after = (ScrollView)Find("quality-0")!.Parent!.Parent!.Parent!;
        // The resize builds the sheet anew, so the position of 60 can only be right if it was
        // carried over to the new view.
        Assert.NotSame(body, after);
        Assert.Equal(60, after.Position, 1f);
        Click("close");
        Assert.False(Toolbar.PointerOverUI(At("settings").X, 300));
    }
}
