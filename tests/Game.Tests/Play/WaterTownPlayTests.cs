/*
 * Tries the water toys and sky lanterns directly, without menu or pointer: stones, feed, rings and
 * lanterns, and which worlds allow them. Open clears the scene and boots the toys on an island of
 * the given theme, and a test may call it again to move to another world. Results are read from
 * the visible children of the toys' root, from the stored record and from the log lines gathered
 * in a shared list.
 */
namespace Reedhaven.Game.Tests;

public class WaterTownPlayTests : IDisposable
{
    readonly FrameLoop loop = new();
    readonly List<string> said = [];
    Island island = null!;

    public WaterTownPlayTests()
    {
        // The record is stored outside the scene, so one left by an earlier run would keep the
        // first throw from counting as new.
        Preferences.Delete("rh.play.best_skips");
        Open(WorldTheme.WaterTown);
        // Listening begins after the island has opened, so its own messages are not gathered.
        Log.Written += Hear;
    }

    void Hear(string text, string stack, LogKind kind) => said.Add(text);

    void Open(WorldTheme theme)
    {
        // The old scene goes first, or Scene.First could find the toys of the island before. The
        // copy is needed because Destroy changes the roots.
        foreach (var left in Scene.Roots.ToArray()) left.Destroy();
        island = IslandTests.Open(i => (i.kind, i.demoOnStart) = (WorldKind.Of(theme), false));
        island.Enabled = false;
        WaterTownPlay.Boot();
    }

    public void Dispose()
    {
        // The log is static: without this it would hold on to the finished test and go on filling
        // its list.
        Log.Written -= Hear;
        foreach (var left in Scene.Roots.ToArray()) left.Destroy();
        Preferences.Delete("rh.play.best_skips");
        Chance.Dice = Random.Shared;
    }

    void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= 1 / 60f) loop.Run(1 / 60f);
    }

    /// <summary>
    /// Inactive children are left out, so a thing counts as gone once it is hidden, even if the
    /// object remains.
    /// </summary>
    int Shown(string name) => Scene.First<WaterTownPlay>()!.Object.Find("WaterTownPlayRoot")!.Children.Count(c => c.Name == name && c.Active);

    /// <summary>Out on the open water, away from the island.</summary>
    static readonly Vector3 sea = new(-25, 0, -25);

    [Fact]
    public void OnlyABetterRunOfStonesIsKept()
    {
        Throw(1);
        var best = WaterTownPlay.BestSkips;
        Assert.InRange(best, 8, 9);
        Assert.Contains(said, t => t.Contains($"{best} 连跳！刷新本岛最高纪录"));
        // The weakest throw stays below the record, which must be named in the message and left as
        // it was.
        Throw(0);
        Assert.Equal(best, WaterTownPlay.BestSkips);
        Assert.Contains(said, t => t.Contains($"最高 {best} 连跳"));

        // Read again from storage and on another island, to show that the record does not live in
        // the scene.
        Preferences.Reload();
        Open(WorldTheme.Snowland);
        Assert.Equal(best, WaterTownPlay.BestSkips);

        void Throw(float strength)
        {
            Assert.True(WaterTownPlay.SkipStone(island, sea, new Vector3(0, 5, 1), strength, out _));
            Pass(8);
            Assert.Equal(0, Shown("SkipStone"));
        }
    }

    [Fact]
    public void AStoneThatComesDownOnLandIsGoneWithoutAWord()
    {
        // A throw straight up has no direction along the water and is refused. A level one is
        // accepted, even over land.
        Assert.False(WaterTownPlay.SkipStone(island, default, Vector3.UnitY, 1, out _));
        Assert.True(WaterTownPlay.SkipStone(island, default, Vector3.UnitX, 1, out _));
        Pass(2);
        Assert.Equal((0, 0, 0), (Shown("SkipStone"), Shown("Ripple"), WaterTownPlay.BestSkips));
        Assert.DoesNotContain(said, t => t.Contains("连跳"));
    }

    [Fact]
    public void FeedDrawsSixKoiWhichLeaveAgain()
    {
        Assert.True(WaterTownPlay.TossWaterFeed(island, sea, out _));
        Pass(0.5f);
        // Half a second in, all six fish and eight crumbs are out. After ten more everything,
        // rings and drops included, must be gone.
        Assert.Equal((6, 8), (Shown("Koi"), Shown("Crumb")));
        Pass(10);
        Assert.Equal((0, 0, 0, 0), (Shown("Koi"), Shown("Crumb"), Shown("Drop"), Shown("Ripple")));
    }

    [Fact]
    public void ManyRingsTakeTheOldestOnes()
    {
        // One ring more than the 36 that may show. The frame between them gives each a different
        // age, so there is an oldest one.
        for (var n = 0; n < 37; n++)
        {
            WaterTownPlay.SpawnRipple(sea, 0.1f, 1, 50, Vector4.One);
            Pass(0.01f);
        }
        Assert.Equal(36, Shown("Ripple"));
    }

    [Fact]
    public void TheWastelandHasNoToysAndTheHighlandNoLanterns()
    {
        Assert.True(SkyLanterns.Launch(island, sea));
        Open(WorldTheme.Snowland);
        // The lantern was launched on the island before. One tick in the new world has to drop it.
        SkyLanterns.Tick();
        Assert.Equal(0, SkyLanterns.ActiveCount);
        // Joined by || under False, both launches have to be refused.
        Assert.False(SkyLanterns.Launch(island, sea) || Fireworks.LaunchBurstAt(sea, anyTime: true));
        Assert.True(WaterTownPlay.TossWaterFeed(island, sea, out _));
        Open(WorldTheme.Wasteland);
        Assert.False(WaterTownPlay.TossWaterFeed(island, sea, out _) || WaterTownPlay.SkipStone(island, sea, Vector3.UnitX, 1, out _));
        Assert.False(SkyLanterns.Launch(island, sea) || Fireworks.LaunchBurstAt(sea, anyTime: true));
    }

    [Fact]
    public void SixteenLanternsFlyAndBurnOut()
    {
        // All 20 launches succeed, yet the count stops at 16.
        for (var n = 0; n < 20; n++) Assert.True(SkyLanterns.Launch(island, sea));
        Assert.Equal(16, SkyLanterns.ActiveCount);
        var lantern = island.Object.Children[^1];
        Advance(10);
        Assert.InRange(lantern.Position.Y, 3.5f, 5.3f);
        // 33 seconds after the launch the last lantern must have burnt out.
        Advance(23);
        Assert.Equal(0, SkyLanterns.ActiveCount);
        SkyLanterns.Clear();

        void Advance(float seconds)
        {
            for (; seconds > 0; seconds -= 0.1f)
            {
                loop.Run(0.1f);
                // The lanterns are ticked by hand, one step for each frame of a tenth of a second.
                SkyLanterns.Tick();
            }
        }
    }
}
