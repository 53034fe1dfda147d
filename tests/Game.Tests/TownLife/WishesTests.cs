/*
 * Checks how wishes gain progress, are granted and raise the town's level on a small painted
 * island. A test stores a text, enters an island with `Visit`, changes the land with `Stroke`, and
 * calls `Settle` so that the island and then the `WishWatch` take notice. `Wishes` is static, so
 * `Dispose` resets the stored texts along with the scene and the dice.
 */
namespace Reedhaven.Game.Tests;

public sealed class WishesTests : IDisposable
{
    // Rows of the table of wishes
    const int Trees = 12, Paths = 13, Land = 14, Bridge = 18;

    readonly FrameLoop loop = new();
    readonly WishWatch watch = new();
    readonly Island island = IslandTests.Open();

    World World => island.World;

    public WishesTests()
    {
        Sketch.Paint(World, "#..#..#....", "...........", "           ", "           ", "...........");
        World.HousesChanged();
        loop.Run(0.1f);
        // A fixed seed makes the draws the same on each run.
        Chance.Dice = new Random(1);
    }

    public void Dispose()
    {
        watch.Dispose();
        Scene.Clear();
        Chance.Dice = Random.Shared;
        Past.Was();
    }

    static void Stored(string text) => Past.Was(("rh.wishes", text));

    /// <summary>
    /// `Open(12, 13)` stores island "a" with `[{"kind":12},{"kind":13}]` as its wishes.
    /// </summary>
    static void Open(params int[] kinds) =>
        Stored("""{"started":true,"islands":[{"id":"a","wishes":[""" + string.Join(',', kinds.Select(k => $$"""{"kind":{{k}}}""")) + """]}]}""");

    /// <summary>
    /// Coordinates are relative to the corner of the sketch: x 2, z 1 is the third cell of its
    /// second row.
    /// </summary>
    void Stroke(Tool tool, int x, int z, int width, int depth = 1) => World.Paint(tool, Grid.Rectangle(Sketch.I + x, Sketch.J + z, width, depth));

    void Settle()
    {
        // The loop has to run first: the watch counts what the island has placed, and that follows
        // the strokes only after a frame.
        loop.Run(0.1f);
        watch.Update(island, Weather.Kind.Clear, 12);
    }

    /// <summary>Goes to another island and comes back.</summary>
    void Visit(string id) => Wishes.EnterIsland(id, Wishes.Count(World, island.Placed));

    static int Got(int kind) => Wishes.Open3.Single(w => w.kind == kind).got;

    [Fact]
    public void ProgressOutlastsEverythingButErasingNeverCountsTwice()
    {
        Open(Trees, Paths, Land);
        Settle();
        Visit("a");
        Stroke(Tool.Tree, 0, 1, 3);
        Settle();
        Assert.Equal(3, Got(Trees));

        // What is erased stays done, and planting it again is no progress.
        Stroke(Tool.Erase, 0, 1, 2);
        Settle();
        Assert.Equal(3, Got(Trees));
        Stroke(Tool.Tree, 0, 1, 2);
        Settle();
        Assert.Equal(3, Got(Trees));
        Stroke(Tool.Tree, 4, 1, 1);
        Settle();
        Assert.Equal(4, Got(Trees));

        // The history changes nothing, in either direction.
        for (var n = 0; n < 2; n++) { World.Undo(); Settle(); }
        for (var n = 0; n < 2; n++) { World.Redo(); Settle(); }
        Assert.Equal(4, Got(Trees));

        // Nor does what happens to an island while another one is open.
        Visit("b");
        // Planted while "b" is open, this tree is part of the starting count when "a" is entered
        // again. Only the one after it brings 4 to 5.
        Stroke(Tool.Tree, 6, 1, 1);
        Settle();
        Visit("a");
        Settle();
        Assert.Equal(4, Got(Trees));
        Stroke(Tool.Tree, 8, 1, 1);
        Settle();
        Assert.Equal(5, Got(Trees));
    }

    [Fact]
    public void WhatIsDrawnRightAfterAnUndoCounts()
    {
        Open(Bridge);
        Settle();
        Visit("a");
        Settle();
        Stroke(Tool.Path, 2, 1, 1, 1);
        Settle();
        var granted = Wishes.Granted;
        World.Undo();
        // The town has had no time to follow.
        Stroke(Tool.Path, 2, 1, 1, 4);
        Settle();
        Assert.Equal(granted + 1, Wishes.Granted);
    }

    /// <summary>
    /// Text that does not parse counts as nothing. The last row parses, so its 7 stays while the
    /// null entries, unknown kinds and goal 400 must do no harm.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("{\"granted\":7,", 0)]
    [InlineData("{\"granted\":7,\"wishes\":[null,{\"kind\":99},{\"kind\":-1}],\"islands\":[null,{\"id\":\"\"},{\"id\":\"a\",\"wishes\":null}],\"goals\":[3,400]}", 7)]
    public void DamagedTextsLeaveATownThatWorks(string text, int granted)
    {
        Stored(text);
        Settle();
        Visit("a");
        Settle();
        Assert.Equal(granted, Wishes.Granted);
        // The open wishes are filled up to three, each from a different person.
        Assert.Equal(3, Wishes.Open3.Select(static w => Wishes.Kinds[w.kind].who).Distinct().Count());
        Assert.All(Wishes.GoalsHere, static g => Assert.InRange(Wishes.GoalProgress(g, null), 0, Wishes.Goals[g].n));
    }

    [Fact]
    public void LevelsComeWithTheirNews()
    {
        Stored("""{"started":true,"granted":1,"islands":[{"id":"a","wishes":[{"kind":12}]}]}""");
        Settle();
        Visit("a");
        Settle();
        // Drops earlier news, so that the first two entries below come from this stroke.
        watch.News.Clear();
        // Seven trees are more than the wish needs. Granting it raises the count from 1 to 2,
        // which brings the next level; the wish must be told before the level.
        Stroke(Tool.Tree, 0, 1, 7);
        Settle();
        Assert.Equal(["王婆婆的心愿实现了", "小岛升级了：小村落"], watch.News.Take(2).Select(static n => n.Text));
        Assert.Equal((0, 3), Wishes.ToNext);
    }
}
