using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>The ash of a calm day in the wasteland, and the player's switch for it.</summary>
public sealed class AshTests : PlayedInterface
{
    public override void Dispose()
    {
        WastelandWeather.Ash = true;
        base.Dispose();
    }

    static int Flakes()
    {
        Weather.Instance!.Set(Weather.Kind.Clear);
        Weather.Instance.Snap();
        Scene.First<WastelandWeather>()!.Settle();
        return Scene.First<WastelandWeather>()!.Object.Find("Wasteland Ash")!.Get<ParticleSystem>()!.Count;
    }

    [Fact]
    public void NoAshFallsOnceItIsSwitchedOff()
    {
        IslandScene.Build(WorldTheme.Wasteland);
        Frames(20);
        Assert.True(Flakes() > 50);

        Scene.First<Toolbar>()!.Show<WeatherSheet>();
        Frames(30);
        Click("ash");
        Frames(10);
        Assert.Equal(0, Flakes());

        // The next start begins with what was chosen.
        Scene.Clear();
        IslandScene.Build(WorldTheme.Wasteland);
        Frames(20);
        Assert.Equal(0, Flakes());

        Scene.First<Toolbar>()!.Show<WeatherSheet>();
        Frames(30);
        Click("ash");
        Frames(10);
        Assert.True(Flakes() > 50);
    }
}
