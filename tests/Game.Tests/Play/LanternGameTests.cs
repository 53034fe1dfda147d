/*
 * Plays the river lantern game on a wide sheet of painted water, without an interface. A test
 * chooses cells in pairs, start and then goal, lets time pass through the frame loop and the
 * game's own Tick, and reads the count and the message shown to the player.
 */
namespace Reedhaven.Game.Tests;

public sealed class LanternGameTests : IDisposable
{
    readonly FrameLoop loop = new();
    readonly LanternGame game;
    readonly Island island;

    public LanternGameTests()
    {
        Scene.Clear();
        island = new SceneObject("Island").Add<Island>(i => i.demoOnStart = false);
        // Water from -1 to 38 both ways, in the coordinates of At: k = 41 gives (0, 0).
        Paint(Tool.Water, [.. Enumerable.Range(0, 40 * 40).Select(k => At(k % 40 - 1, k / 40 - 1))]);
        island.Rebuild();
        game = new LanternGame { Island = island };
    }

    public void Dispose()
    {
        game.Dispose();
        Scene.Clear();
    }

    static int At(int x, int z) => 40 + x + Grid.N * (40 + z);

    void Paint(Tool tool, List<int> cells) => island.World.Paint(tool, cells);

    void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= 0.1f)
        {
            loop.Run(0.1f);
            // The game is ticked by hand after each frame of the loop.
            game.Tick();
        }
    }

    [Fact]
    public void ALanternDriftsToWhereItIsSentAndGoesOut()
    {
        game.Choose(At(0, 0));
        // A goal equal to the start has no route. The start stays chosen, so the next cell alone
        // sends the lantern off.
        game.Choose(At(0, 0));
        Assert.Equal("水路不通，换一个落点", game.Message);
        game.Choose(At(4, 0));
        Pass(1);
        // Led another way once: over a cell beside its route and back to its end.
        var view = Scene.Find("River lantern")!;
        var flame = view.Find("Flame")!.Get<MeshRenderer>()!;
        var paper = flame.Material;
        Pass(0.1f);
        // The flame keeps the same material object from one tick to the next.
        Assert.Same(paper, flame.Material);
        // Choosing the cell a lantern floats on picks that lantern, and the next cell becomes its
        // new goal.
        game.Choose(RiverLantern.Cell(view.Position));
        game.Choose(At(3, 2));
        Assert.Equal("灯已转向，看看能穿过几座桥", game.Message);
        Pass(3);
        Assert.Equal(1, game.Count);
        Pass(4);
        Assert.Equal(0, game.Count);
    }

    [Fact]
    public void ARaceHasOneWinnerAndNeverMoreThanEightFloat()
    {
        // One pair more than the limit, each on its own column, so the last one must not add to
        // the count.
        for (var n = 0; n < LanternGame.Limit + 1; n++)
        {
            game.Choose(At(n, 0));
            game.Choose(At(n, 30));
        }
        Assert.Equal(LanternGame.Limit, game.Count);
        game.Race = true;
        game.Choose(At(0, 5));
        game.Choose(At(3, 5));
        Assert.Equal(LanternGame.Limit, game.Count);
        Pass(3);
        // Just the end is compared, which leaves open who wins. No bridge was painted, hence 0.
        Assert.EndsWith("拔得头筹！穿过 0 座桥", game.Message);
    }

    [Fact]
    public void PaintingEndsTheGame()
    {
        game.Choose(At(0, 0));
        Paint(Tool.Land, [At(9, 9)]);
        Pass(0.1f);
        Assert.Equal((0, "河道变了，点水面重新放灯"), (game.Count, game.Message));
    }
}
