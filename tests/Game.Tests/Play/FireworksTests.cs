namespace Reedhaven.Game.Tests;

public class FireworksTests : IDisposable
{
    readonly FrameLoop loop = new();
    readonly DayNight day;

    public FireworksTests()
    {
        IslandTests.Open(i => i.demoOnStart = false).Enabled = false;
        day = new SceneObject("Sun").Add<DayNight>();
        Chance.Dice = new Random(1);
        Pass(2);
    }

    public void Dispose()
    {
        Scene.Clear();
        Preferences.Delete(Fireworks.Key);
        Chance.Dice = Random.Shared;
    }

    [Fact]
    public void TheFestivalFiresAtNightOnly()
    {
        Fireworks.Ensure();
        day.hour = 20;
        Pass(3);
        Assert.Empty(Fireworks.Burning());
        Fireworks.Wanted = true;
        day.hour = 13;
        Pass(3);
        Assert.Empty(Fireworks.Burning());
        day.hour = 20;
        Pass(3);
        Assert.NotEmpty(Fireworks.Burning());
        // What has begun ends also when the player has had enough.
        Fireworks.Wanted = false;
        Pass(0.1f);
        Assert.NotEmpty(Fireworks.Burning());
        Pass(8);
        Assert.Empty(Fireworks.Burning());
    }

    /// <summary>However long a frame takes, rockets burst where they have risen to.</summary>
    [Theory]
    [InlineData(1 / 144f)]
    [InlineData(1 / 60f)]
    [InlineData(0.6f)]
    public void RocketsBurstInTheSky(float frame)
    {
        Assert.True(Fireworks.LaunchBurstAt(default, anyTime: true));
        Pass(1.2f, frame);
        var stars = Fireworks.Burning();
        Assert.InRange(stars.Count, 90, 1000);
        Assert.InRange(stars.Average(p => p.Y), 3.5f, 7);
    }

    /// <summary>Stars of a willow shed sparks at one pace on slow and on fast screens.</summary>
    [Fact]
    public void TrailsAreAsDenseOnEveryScreen()
    {
        var counts = new List<int>();
        foreach (var frame in (ReadOnlySpan<float>)[1 / 30f, 1 / 60f, 1 / 144f])
        {
            Chance.Dice = new Random(2);
            Assert.True(Fireworks.LaunchBurstAt(default, anyTime: true));
            Pass(0.6f, frame);
            counts.Add(Fireworks.Burning().Count);
            Pass(8);
        }
        Assert.InRange(counts.Min(), 0.8f * counts.Max(), counts.Max());
    }

    [Theory]
    // The hour; whether a tap in the sky fires, and whether the chip does with its eye on the clock
    [InlineData(12, false, false)]
    [InlineData(18.2f, false, true)]
    [InlineData(18.3f, false, true)]
    [InlineData(19.2f, true, true)]
    [InlineData(4.59f, true, true)]
    [InlineData(5.5f, false, true)]
    public void HandsFireInTheDark(float hour, bool tap, bool chip)
    {
        day.hour = hour;
        Assert.Equal(tap, Fireworks.LaunchAt(default));
        Pass(1);
        Assert.Equal(chip, Fireworks.LaunchBurstAt(default, anyTime: false));
        // One after the other, whoever fires.
        Assert.Equal(!chip, Fireworks.LaunchBurstAt(default, anyTime: true));
    }

    void Pass(float seconds, float frame = 1 / 60f)
    {
        for (; seconds > 0; seconds -= frame) loop.Run(frame);
    }
}
