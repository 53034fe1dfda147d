/*
 * Lets a DayNight clock run or be set by hand and compares the sunlight, sky and fog that come of
 * it. The constructor empties the shared scene and puts in a sun and a camera, each test adds its
 * own clock, and Dispose empties the scene again. Lights() lays the light out as an array in a
 * fixed order, so that two moments can be compared number by number.
 */
namespace Reedhaven.Game.Tests;

public sealed class DayNightTests : IDisposable
{
    readonly FrameLoop loop = new();

    public DayNightTests()
    {
        Scene.Clear();
        new SceneObject("Sun").Add<Light>();
        new SceneObject("Camera").Add<Camera>();
    }

    public void Dispose() => Scene.Clear();

    [Theory]
    [InlineData(17, 18f)]
    [InlineData(18, 6.45f)]
    [InlineData(5, 6.45f)]
    public void TheGoldenWatchStopsExactlyAtTheGlow(float from, float glow)
    {
        IslandTests.Open(i => (i.kind, i.demoOnStart) = (WorldKind.Highland, false));
        var clock = new SceneObject("Clock").Add<DayNight>();
        loop.Run(0.1f);
        (clock.hour, clock.rate) = (from, 0.1f);
        clock.BeginGoldenWatch();
        // At most 400 frames of 0.05 seconds, so a watch that never ends fails at the next line
        // instead of hanging.
        for (var i = 0; i < 400 && clock.Watching; i++) loop.Run(0.05f);
        Assert.Equal((glow, false, 0f), (clock.hour, clock.Watching, clock.rate));
        loop.Run(1);
        Assert.Equal(glow, clock.hour);
    }

    [Theory]
    [InlineData(5.7f)]
    [InlineData(13)]
    [InlineData(18.8f)]
    [InlineData(23.9f)]
    public void AScrubbedHourLightsTheTownAsAWaitedForOne(float hour)
    {
        var clock = new SceneObject("Clock").Add<DayNight>();
        loop.Run(0.1f);
        (clock.hour, clock.rate) = (hour - 0.5f, 0.1f);
        // Fifty frames of 0.1 seconds at a rate of 0.1 add 0.5: the clock goes from 12.5 to 13.
        for (var i = 0; i < 50; i++) loop.Run(0.1f);
        var waited = Lights();
        clock.rate = 0;
        clock.hour = 3;
        clock.Apply();
        // Shows that the light did change at 3, or the comparison below would prove nothing.
        Assert.NotEqual(waited, Lights());
        clock.hour = hour;
        clock.Apply();
        Assert.All(waited.Zip(Lights()), pair => Assert.Equal(pair.First, pair.Second, 0.002f));
    }

    /// <summary>Sun and moon change places without a leap.</summary>
    [Fact]
    public void NoMinuteChangesTheLightAtOnce()
    {
        var clock = new SceneObject("Clock").Add<DayNight>();
        var sun = Light.Sun!;
        var most = 0f;
        Vector3? before = null;
        for (clock.hour = 0; clock.hour < 24; clock.hour += 0.002f)
        {
            clock.Apply();
            // Scaled by the shadow strength, a turn of the light counts for little while its
            // shadows are faint.
            var now = sun.Object.Forward * sun.ShadowStrength;
            most = MathF.Max(most, Vector3.Distance(now, before ?? now));
            before = now;
        }
        Assert.InRange(most, 0.001f, 0.05f);
    }

    static float[] Lights()
    {
        var sun = Light.Sun!;
        var (way, tint, top) = (sun.Object.Forward, ShaderGlobals.Vector("_WorldTint"), ShaderGlobals.Vector("_SkyTop"));
        return [way.X, way.Y, way.Z, sun.Intensity, sun.ShadowStrength, sun.Colour.X, sun.Colour.Z, tint.X, tint.Y, top.X, top.Z, Lighting.FogDensity];
    }
}
