namespace Reedhaven.Game.Tests;

// How everything was built is shown again
public sealed partial class MeadowTests
{
    [Fact]
    public void ReplayShowsThePastAndLeavesTheWorldAlone()
    {
        Assert.Null(Find("replay-start"));
        for (var n = 0; n < 3; n++)
        {
            lab.houses.Settle(lab.houses.AddHouse(middle + new Vector2(3 * n - 3, 0), 0), isNew: true);
            lab.Finish();
        }
        Frames(2);
        var now = World.ToJson();
        Click("replay-start");
        Frames(2);
        Assert.True(lab.Replaying);
        Assert.Empty(lab.houses.Standing);
        Assert.Null(Find("lab-House"));
        Assert.NotNull(Find("replay-stop"));

        // Neither the mouse nor a save turns what is shown into the present.
        Draw(new(-1, 3), new(1, 4));
        lab.Finish();
        Assert.Equal(now, World.ToJson());
        Frames(60 * 2);
        Assert.InRange(lab.houses.Standing.Count(), 1, 2);
        Assert.InRange(lab.ReplayProgress, 0.2f, 0.9f);

        Click("replay-stop");
        Frames(2);
        Present();

        // To its end, and broken off by an undo and by a stroke of the brush
        lab.Replay();
        Frames(60 * 6);
        Present();
        lab.Replay();
        Frames(2);
        World.Undo();
        lab.StopReplay();
        Assert.Equal(2, lab.houses.Standing.Count());
        World.Redo();
        Frames(2);
        lab.Replay();
        Frames(2);
        var before = World.ToJson();
        World.Paint(Tool.House, [Grid.Cell(middle.X - 3) + Grid.N * Grid.Cell(middle.Y)]);
        Assert.False(lab.Replaying);
        World.Undo();
        Assert.Equal(before, World.ToJson());

        void Present()
        {
            Assert.False(lab.Replaying);
            Assert.Equal(3, lab.houses.Standing.Count());
            Assert.Equal(now, World.ToJson());
            Assert.NotNull(Find("lab-House"));
        }
    }
}
