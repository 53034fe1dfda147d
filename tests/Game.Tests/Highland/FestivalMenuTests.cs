/*
 * Plays the festivals through the toolbar with simulated mouse and touch input, and reads the
 * result from the island's festival object. The constructor builds a snowland island and switches
 * off its camera control, so that the tests can place the eye themselves. A test then clicks a
 * festival button to take it in hand, and taps a point brought to the middle of the screen.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>The highland's festivals as a player finds them in the interface.</summary>
public sealed class FestivalMenuTests : PlayedInterface
{
    readonly Island island;
    readonly HighlandFestivals feast;

    public FestivalMenuTests()
    {
        island = IslandScene.Build(WorldTheme.Snowland);
        feast = HighlandFestivals.Of(island)!;
        Scene.First<IslandCamera>()!.Enabled = false;
        Frames(20);
    }

    static PlayAction InHand => Scene.First<Toolbar>()!.Kept<Pastime>().Action;

    /// <summary>Looks at a point and taps it, with the mouse or with a finger.</summary>
    void Tap(Vector3 p, Vector3 from, bool finger)
    {
        var eye = Scene.MainCamera!.Object;
        (eye.Position, eye.Rotation) = (p + from, Rotation.Look(-from));
        var middle = new Vector2(App.ScreenWidth, App.ScreenHeight) / 2;
        Do(finger ? InputEventKind.TouchDown : InputEventKind.MouseDown, middle, 7);
        Do(finger ? InputEventKind.TouchUp : InputEventKind.MouseUp, middle, 7);
        Frames(2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EachFestivalIsATapAway(bool finger)
    {
        var away = new Vector3(-1, 3, -6);
        Click("play-interact");
        Click("festival-WindHorse");
        Tap(On(14.5f, -20.5f), away, finger);
        Assert.True(feast.WindInFlight);
        Click("festival-Shoton");
        Tap(On(18.5f, 3), away, finger);
        Assert.True(feast.ShowingThangka);
        Click("festival-Losar");
        Tap(On(14.5f, -20.5f), away, finger);
        Assert.True(feast.ShowingChema);
        // The first wind offering has to be over, or the next check could not tell that tapping
        // the table sends up a new one.
        Frames(300);
        Assert.False(feast.WindInFlight);
        Tap(island.Object.Find("Losar chema offering")!.Position + new Vector3(0, 0.23f, 0), away, finger);
        Assert.True(feast.WindInFlight);
        Click("festival-ButterLamp");
        var house = island.Placed.OfType<HighlandLot>().First(static l => l.sill is not null);
        // The offset is turned with the house, so the eye looks at the sill from outside whichever
        // way the house faces.
        Tap(house.sill!.Value, house.frame.Vector(new Vector3(0, 0.1f, 0.5f)), finger);
        Assert.Equal(1, feast.LampCount);

        // A second click on the festival in hand puts it away.
        Click("festival-ButterLamp");
        Assert.Equal(PlayAction.None, InHand);

        Vector3 On(float x, float z) => new(x, island.Terrain.HeightAt(x, z), z);
    }

    [Fact]
    public void ATapCountsThatIsOverWithinAFrame()
    {
        Click("play-interact");
        Click("festival-WindHorse");
        // From height 4 the view falls 3 over 6 along z, so it passes through (14, 1, -20).
        var eye = Scene.MainCamera!.Object;
        (eye.Position, eye.Rotation) = (new Vector3(14, 4, -26), Rotation.Look(new Vector3(0, -3, 6)));
        var middle = new Vector2(App.ScreenWidth, App.ScreenHeight) / 2;
        Next(new InputEvent(InputEventKind.MouseDown) { Position = middle });
        Next(new InputEvent(InputEventKind.MouseUp) { Position = middle });
        Frames(2);
        Assert.True(feast.WindInFlight);
    }

    [Fact]
    public void LampsWaitForHouses()
    {
        Scene.First<Toolbar>()!.Show<WeatherSheet>();
        Frames(30);
        Click("snow-festivals");
        Assert.Equal((PlayAction.ButterLamp, true), (InHand, Find("festival-ButterLamp") is not null));

        // Takes the lots from the island's list and leaves the world's cells alone. The sheet is
        // then shown again, and the choice falls to the wind offering because no sill is left.
        island.Placed.RemoveAll(static h => h is HighlandLot);
        Scene.First<Toolbar>()!.Show<WeatherSheet>();
        Frames(30);
        Click("snow-festivals");
        Assert.Equal((PlayAction.WindHorse, false), (InHand, Find("festival-ButterLamp") is not null));
    }
}
