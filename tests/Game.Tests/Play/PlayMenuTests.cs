/*
 * Plays the toys through the real interface: it clicks elements by name, drags across the screen,
 * and reads the brush, the camera and the scene to see what happened. The constructor boots the
 * toys, builds the island and lets some frames pass, so each test starts with a finished scene and
 * a closed menu. Elements are looked up anew after each step, since opening one sheet can remove
 * another.
 */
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
        BoatPilot.Boot();
        island = IslandScene.Build();
        brush = Scene.First<Brush>()!;
        Frames(5);
        // Rebuilt at once, with frames before and after, so that the interface is laid out around
        // a finished island.
        island.Rebuild();
        Frames(15);
    }

    /// <summary>The toys outlast their scene.</summary>
    public override void Dispose()
    {
        base.Dispose();
        // The roots are copied first, because destroying an object changes the list being walked.
        foreach (var left in Scene.Roots.ToArray()) left.Destroy();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Sees objects at the root of the scene, not the children of others.
    /// </summary>
    static int Alive(string name) => Scene.Roots.Count(o => o.Name == name);

    [Fact]
    public void TheMenuOpensAToyAndATapPlaysWithIt()
    {
        Assert.Null(Find("play-skip-stone"));
        Click("play-interact");
        Click("play-skip-stone");
        // Opening this toy puts the brush on Look, so that a tap plays and does not paint.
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
        // The button's place is noted before the click: choosing the tool must not shift the menu
        // under the player's pointer by more than half a unit.
        var place = At("river-lantern");
        Click("river-lantern");
        Assert.Equal((Tool.RiverLantern, 1), (brush.tool, Alive("River lantern")));
        Assert.InRange(Vector2.Distance(place, At("river-lantern")), 0, 0.5f);
        // A second click on the same button lays the tool down. The lantern goes with it, and the
        // menu stays open.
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
        // Tries 60 points in rows of ten, for example (390, 230) for n = 13, and takes the first
        // that shows water and is not covered by the interface. Pointer places count from the top,
        // while PointerOverUI and Pick count from the bottom, so Y is turned over.
        var water = Enumerable.Range(0, 60).Select(n => new Vector2(120 + 90 * (n % 10), 150 + 80 * (n / 10)))
            .First(p => !Toolbar.PointerOverUI(p.X, App.ScreenHeight - p.Y) && brush.Pick(new Vector2(p.X, App.ScreenHeight - p.Y)) is { } at && PlaySpots.IsWater(island.World, at));
        var azimuth = camera.azimuth;
        // A drag of 96 to the right that starts on water. It has to throw the stone and leave the
        // azimuth alone.
        Pull([.. Enumerable.Range(0, 9).Select(n => water + new Vector2(12 * n, 0))]);
        Assert.Equal(azimuth, camera.azimuth, 0.0001f);
        // The camera must be free again once the throw is over.
        Assert.False(IslandCamera.Hold);
    }

    [Fact]
    public void AVillagerWhoIsTappedTalksAndLendsTheirEyes()
    {
        var camera = Scene.First<IslandCamera>()!;
        var people = Scene.First<Townsfolk>()!;
        Vector2? place = null;
        // Waits up to 1800 frames, looking every 30, until somebody walks into view.
        for (var n = 0; n < 60 && place is null; n++)
        {
            Frames(30);
            place = people.SomeoneOnScreen(Scene.MainCamera!);
        }
        // With a boat's sheet open first, the tap on the villager has to replace it.
        TapABoat();
        Assert.NotNull(Find("boat-action"));
        var at = place!.Value with { Y = App.ScreenHeight - place.Value.Y };
        Pull(at);
        Assert.NotNull(Find("resident"));
        Assert.Null(Find("boat-action"));
        Assert.Null(Find("play-interact"));

        (App.ScreenWidth, App.ScreenHeight) = (1000, 700);
        // The sheet must survive the new layout that a changed screen size brings.
        Frames(3);
        Assert.NotNull(Find("resident"));
        Click("resident-talk");
        Click("resident-walk");
        Assert.Equal((true, null), (camera.Walking, Find("resident")));

        void TapABoat()
        {
            foreach (var boat in island.Object.Children.Where(o => o.Name.StartsWith("Boat ", StringComparison.Ordinal)))
            {
                var on = Scene.MainCamera!.ToScreen(boat.Position + new Vector3(0, 0.1f, 0));
                var tap = new Vector2(on.X, App.ScreenHeight - on.Y);
                // Stops tapping once a boat's sheet is open, and passes over boats behind the
                // camera or under the interface, where a tap would reach something else.
                if (Find("boat-action") is not null || on.Z < 0 || Toolbar.PointerOverUI(on.X, on.Y)) continue;
                Pull(tap);
            }
        }
    }

    [Fact]
    public void ABoatIsSteeredUntilThePlayerGoesAshore()
    {
        Click("play-interact");
        Click("pilot-boat");
        Assert.True(BoatPilot.Active);
        // The play menu's button is gone while the player steers, and is back after going ashore.
        Assert.Null(Find("play-interact"));
        Click("ride-ashore");
        Frames(20);
        Assert.False(BoatPilot.Active);
        Assert.NotNull(Find("play-interact"));
    }

    [Fact]
    public void AWishLeadsToTheBuildingThatCanGrantIt()
    {
        // Until it is granted or another building is chosen, the sheet says what is wished for.
        App.IsBatch = false;
        // An earlier test may have been on an island with wishes of its own.
        var town = Wishes.Count(island.World, island.Placed);
        Wishes.EnterIsland("", town);
        // Stores one wish of kind 3, measured from the town's present count, so that it is still
        // open when it is read.
        Preferences.Set("rh.wishes", $$"""{"started":true,"wishes":[{"kind":3,"from":{{town.Value(Wishes.Kinds[3].key)}}}]}""");
        Wishes.Reload();
        _ = Wishes.Granted;
        App.IsBatch = true;
        Frames(2);
        Click("wishes");
        Frames(20);
        Click("guide-0");
        Assert.Equal(Tool.Edit, brush.tool);
        Assert.NotNull(Find("guide"));
        // Of two choices with that name only the use grants it, not the trade.
        Assert.Equal(2, Find("choice-recipe-TeaHouse")!.BorderWidth.Top);
        // Turns the tabs one by one until the trade of the same name comes into view.
        for (var tab = 1; Find("choice-trade-TeaHouse") is null; tab++) Click("tab-" + tab);
        Assert.Equal(0, Find("choice-trade-TeaHouse")!.BorderWidth.Top);
        // Swapping the wish away ends the guide, though nothing was built.
        Assert.True(Wishes.Swap(0, Wishes.Count(island.World, island.Placed)));
        Frames(2);
        Assert.Null(Find("guide"));
        // Deleted before the reload, so that the wishes held in memory are emptied too.
        Preferences.Delete("rh.wishes");
        Wishes.Reload();
    }

    [Fact]
    public void TheInterfaceHidesAndEscapeBringsItBack()
    {
        // With the interface hidden there is no button left to click, so a key has to bring it
        // back.
        Click("hide-interface");
        Assert.Null(Find("tool-Land"));
        Press(Key.Escape);
        Assert.NotNull(Find("tool-Land"));
    }
}
