/*
 * Runs KitchenSmoke by a clock set to chosen hours, then counts the puffs and looks at where they
 * hang. Cook sets the hour, lets eight seconds pass and returns the particle system of the scene.
 * The dice are shared by the whole game, so the constructor seeds them and Dispose puts the usual
 * ones back.
 */
namespace Reedhaven.Game.Tests;

public sealed class KitchenSmokeTests : IDisposable
{
    readonly FrameLoop loop = new();
    readonly Darkroom room = new(16, new Vector3(0, 5, -10));
    readonly DayNight clock;
    readonly KitchenSmoke smoke;

    public KitchenSmokeTests()
    {
        Chance.Dice = new Random(3);
        room.Camera.Object.Add<IslandCamera>().Enabled = false;
        clock = new SceneObject("Clock").Add<DayNight>();
        smoke = new SceneObject("Smoke").Add<KitchenSmoke>(s => s.dayNight = clock);
        loop.Run(0.1f);
    }

    public void Dispose()
    {
        room.Dispose();
        Chance.Dice = Random.Shared;
    }

    ParticleSystem? Cook(float hour)
    {
        clock.hour = hour;
        for (var i = 0; i < 80; i++) loop.Run(0.1f);
        return Scene.First<ParticleSystem>();
    }

    [Fact]
    public void ChimneysSmokeAtMealTimes()
    {
        smoke.Set([new Vector3(1, 2, 3), new Vector3(4, 2, 3)]);
        Assert.Equal(0, Cook(9)!.Count);
        Assert.InRange(Cook(11.5f)!.Count, 10, 50);
        // Also shows that the puffs of 11.5 are gone within the eight seconds.
        Assert.Equal(0, Cook(14)!.Count);
    }

    /// <summary>A map full of houses has more chimneys than there are puffs for.</summary>
    [Fact]
    public void TheChimneysThatThePlayerLooksAtComeFirst()
    {
        // 25 rows of 80 chimneys, x from -40 to 39, so smoke from all of them would centre near
        // -0.5 and not near the target's -20.
        smoke.Set(Enumerable.Range(0, 2000).Select(i => new Vector3(i % 80 - 40, 2, i / 80 * 3 - 36)));
        Scene.First<IslandCamera>(inactive: true)!.target = new Vector3(-20, 0, 10);
        var puffs = Cook(11.6f)!;
        Assert.InRange(puffs.Count, 1000, 1500);
        Darkroom.Develop();
        Assert.InRange(puffs.WorldBounds.Centre.X, -22, -17);
        Assert.InRange(puffs.WorldBounds.Half.X, 3, 12);
    }
}
