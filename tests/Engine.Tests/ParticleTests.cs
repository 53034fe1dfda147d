/*
 * Runs an endless snow system through a frame loop, then moves or resizes its box and expects the
 * new place to be full after a single further frame.
 */
namespace Reedhaven.Engine.Tests;

public sealed class ParticleTests
{
    /// <summary>The eye pans and zooms; wherever it looks, the snow has always fallen.</summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(25, 10)]
    [InlineData(0, 30)]
    public void EndlessSnowFillsEveryPlaceTheBoxGoesTo(float moved, float size)
    {
        Scene.Clear();
        var loop = new FrameLoop();
        var snow = new SceneObject("Snow") { Position = new Vector3(0, 9, 0) }.Add<ParticleSystem>();
        (snow.Endless, snow.MaxParticles, snow.Lifetime, snow.Drift) = (true, 30_000, 9, new Vector3(0.4f, -1, 0));
        (snow.Box, snow.Rate) = (new Vector3(10, 0.5f, 10), 200);
        for (var i = 0; i < 60; i++) loop.Run(0.1f);
        // Six seconds at 200 a second emit only 1200 flakes, while the steady state is 200 * 9 =
        // 1800, so plain emission cannot reach 1440.
        Assert.InRange(snow.Count, 1440, 1800);

        snow.Object.Position += new Vector3(moved, 0, 0);
        (snow.Box, snow.Rate) = (new Vector3(size, 0.5f, size), 200 * size * size / 100);
        loop.Run(0.1f);
        // At size 30 one frame emits 180 flakes, yet 12600 to 16200 are due.
        Assert.InRange(snow.Count, 14 * size * size, 18 * size * size);
        ((IFacesEye)snow).Build(new SceneObject("Eye") { Position = new Vector3(0, 0, -20) }.Add<Camera>());
        Assert.Equal(moved, snow.WorldBounds.Centre.X, 0.5f);
        Assert.Equal(size / 2, snow.WorldBounds.Half.X, 0.6f);
        Scene.Clear();
    }
}
