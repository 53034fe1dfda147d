/*
 * Checks the light and dust of the wasteland in a built scene: day and night at fixed hours under
 * each weather, dust that gathers alike at two frame rates, and the water town's light after a
 * wasteland has been torn down. Scene, Weather.Instance, Light.Sun and the shader globals are
 * static, so what one scene sets is there for the next, and Dispose clears the scene after each
 * test. A test builds the scene, sets the weather and settles it before it reads a value.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>Light and air of the wasteland, and what they leave behind.</summary>
public sealed class WastelandLookTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    [Fact]
    public void NoonIsDayAndTenIsNightInEveryWeather()
    {
        IslandScene.Build(WorldTheme.Wasteland);
        var weather = Weather.Instance!;
        foreach (var kind in Weather.KindsNow)
        {
            weather.Set(kind);
            weather.Snap();
            // No frame runs in this test, so Snap and Settle have to finish the change of weather
            // before the hour is set.
            Scene.First<WastelandWeather>()!.Settle();
            foreach (var (hour, night) in ((float, float)[])[(13, 0), (22, 1)])
            {
                Daylight.Set(Light.Sun, Scene.MainCamera, hour, 25);
                // Blood must be exactly 0 at 13 and exactly 1 at 22, with no tolerance for a
                // half-finished dusk.
                Assert.True(night == WastelandLook.Blood, $"{kind} at {hour}: {WastelandLook.Blood}");
            }
        }
    }

    [Fact]
    public void DustSettlesAlikeAtAnyFrameRate()
    {
        var thirty = After(6, 30);
        Assert.Equal(0.63f, thirty, 0.01f);
        Assert.Equal(thirty, After(6, 60), 0.002f);

        static float After(int seconds, int rate)
        {
            Scene.Clear();
            IslandScene.Build(WorldTheme.Wasteland);
            Weather.Instance!.Set(Weather.Kind.Clear);
            // Settling in clear weather gives both runs the same start. The sandstorm is then
            // neither snapped nor settled, so its dust gathers only through the frames: 180 steps
            // of 1/30 s or 360 of 1/60 s.
            Scene.First<WastelandWeather>()!.Settle();
            Weather.Instance.Set(Weather.Kind.Sandstorm);
            var loop = new FrameLoop();
            for (var n = 0; n < seconds * rate; n++) loop.Run(1f / rate);
            return WastelandWeather.Dust;
        }
    }

    [Fact]
    public void TheWaterTownGetsItsOwnLightBack()
    {
        var before = Lights();
        // Lights leaves the town it built standing, so it has to go before the wasteland is built.
        Scene.Clear();
        IslandScene.Build(WorldTheme.Wasteland);
        Weather.Instance!.Set(Weather.Kind.Sandstorm);
        Weather.Instance.Snap();
        Scene.First<WastelandWeather>()!.Settle();
        // A sandstorm at night is far from the noon that Lights records, so a value left behind
        // shows up as a difference.
        Daylight.Set(Light.Sun, Scene.MainCamera, 22, 25);
        Scene.Clear();
        Assert.Equal(before, Lights());

        static string Lights()
        {
            IslandScene.Build();
            Daylight.Set(Light.Sun, Scene.MainCamera, 13, 25);
            string[] names = ["_WlBlood", "_WlCloud", "_WlDust", "_WlTown", "_ApocRig", "_ApocFill", "_SkyTop", "_SkyHorizon", "_Air"];
            // All values go into one string, so a single comparison covers them and a failure
            // shows which line differs.
            return string.Join('\n', names.Select(n => $"{n} {ShaderGlobals.Vector(n)}")) + $"""

                sun {Light.Sun!.Intensity} {Light.Sun.Colour} {Light.Sun.Object.Forward} {Light.Sun.ShadowStrength}
                air {Lighting.FogColour} {Lighting.FogDensity} {string.Join(' ', Lighting.Probe)}
                mirror {Lighting.Reflection?.Name} {Lighting.ReflectionIntensity}
                quality {Quality.ShadowDistance} {AmbientOcclusion.Intensity} {AmbientOcclusion.Radius} {AmbientOcclusion.DirectStrength}
                picture {Scene.First<Volume>()!.SharedProfile!.Colours} {string.Join(' ', Scene.MainCamera!.LayerDistance)}
                """;
        }
    }
}
