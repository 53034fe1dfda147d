/*
 * Runs the Weather component with a fixed calendar and seeded dice, and checks which kind is
 * chosen, which one falls and how fast rain and snow follow. Calendar and dice are shared statics:
 * the constructor replaces them, a test may set another month, and Dispose puts the usual ones
 * back. Wait moves time on in frames of 0.1 seconds.
 */
using Kind = Reedhaven.Weather.Kind;
using Season = Reedhaven.Weather.Season;

namespace Reedhaven.Game.Tests;

public sealed class WeatherTests : IDisposable
{
    /// <summary>
    /// Stands still at noon on the 15th, so the season cannot turn while a test runs.
    /// </summary>
    sealed class Day(int month) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2026, month, 15, 12, 0, 0, TimeSpan.Zero);
    }

    readonly FrameLoop loop = new();
    readonly Weather weather;

    public WeatherTests()
    {
        Scene.Clear();
        (Clock.Calendar, Chance.Dice) = (new Day(7), new Random(5));
        weather = new SceneObject("Weather").Add<Weather>();
    }

    public void Dispose()
    {
        Scene.Clear();
        (Clock.Calendar, Chance.Dice) = (TimeProvider.System, Random.Shared);
    }

    void Wait(float seconds)
    {
        for (var t = 0f; t < seconds; t += 0.1f) loop.Run(0.1f);
    }

    [Theory]
    [InlineData(7, Kind.Snow, Kind.Rain)]
    [InlineData(7, Kind.Blizzard, Kind.Storm)]
    [InlineData(4, Kind.Flurry, Kind.Drizzle)]
    [InlineData(1, Kind.Snow, Kind.Snow)]
    public void SnowFallsAsRainInAWarmSeason(int month, Kind chosen, Kind falls)
    {
        Clock.Calendar = new Day(month);
        weather.Set(chosen);
        Wait(12);
        // The choice is kept beside what falls: in July, Current stays Snow while Effective is
        // Rain.
        Assert.Equal((chosen, falls), (Weather.Current, weather.Effective));
        var expected = Weather.P(falls);
        Assert.Equal(expected.rain, Weather.Rain, 0.01f);
        Assert.Equal(expected.snow, Weather.Snowfall, 0.01f);
    }

    [Fact]
    public void TheWeatherOfAWinterNeverTurnsIntoWhatWinterDoesNotKnow()
    {
        Clock.Calendar = new Day(1);
        weather.SetAutoSeason();
        // An interval from zero to zero leaves no pause between changes, so that 1000 frames can
        // meet all the kinds of winter.
        weather.autoInterval = default;
        weather.SetAuto();
        var seen = new HashSet<Kind>();
        for (var i = 0; i < 1000; i++)
        {
            loop.Run(0.1f);
            seen.Add(weather.kind);
        }
        // Equality works both ways: a kind foreign to winter fails, and so does a winter kind that
        // never came.
        Assert.Equal(Enum.GetValues<Kind>().Where(k => k is not (Kind.Storm or Kind.Dust or Kind.Sandstorm)), seen.Order());
    }

    [Fact]
    public void AChangeByHandIsSeenSoonAndOneByItselfTakesItsTime()
    {
        // A million seconds keep the automatic weather from choosing again during the test.
        weather.autoInterval = new Vector2(1e6f, 1e6f);
        weather.SetAuto();
        weather.kind = Kind.Clear;
        Wait(12);
        weather.kind = Kind.Rain;
        Wait(8);
        // Rain nears its full 0.7 along an exponential curve. After eight seconds, one time
        // constant, it is at 0.7 * (1 - 0.368) = 0.44.
        Assert.Equal(0.7f * (1 - 1 / MathF.E), Weather.Rain, 0.02f);
        var wet = ShaderGlobals.Vector("_IslandWeather").X;
        Assert.InRange(wet, 0.2f, 0.4f);

        weather.Set(Kind.Rain);
        Wait(4);
        Assert.True(Weather.Rain > 0.69f);
        Assert.Equal(1, ShaderGlobals.Vector("_IslandWeather").X);
    }

    [Fact]
    public void APassingWeatherLeavesTheChosenOneAsItWas()
    {
        weather.Set(Kind.Partly);
        weather.Pass(Kind.Storm, 100);
        Assert.Equal((Kind.Storm, Kind.Partly), (weather.Effective, Weather.Current));
        Wait(101);
        Assert.Equal(Kind.Partly, weather.Effective);
    }

    [Fact]
    public void ANewSeasonReplacesWeatherThatItDoesNotHave()
    {
        weather.SetSeason(Season.Winter);
        weather.Set(Kind.Blizzard);
        weather.SetAutoSeason();
        Assert.Equal(Season.Summer, weather.season);
        // Leans on the order of the enum, so moving Flurry changes what passes here.
        Assert.True(weather.kind < Kind.Flurry);
    }
}
