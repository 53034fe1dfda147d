/*
 * Plays through the town's news, letters, questions, thanks and finds as they appear in the
 * interface. The constructor stores a grown town and a last visit five hours ago, then `OpenTown`
 * builds the scene upon it; a test can call `OpenTown` again to stand for a restart. News runs on
 * `Toolbar.SeenTime`, so tests offer events relative to it and let frames pass. `Dispose` clears
 * both the scene and the stored texts.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>What the town has to tell and to ask, as a player meets it in the interface.</summary>
public sealed class TownNewsTests : PlayedInterface
{
    /// <summary>A town in which all goals are reached, so that they are no news.</summary>
    const string Grown = """{"started":true,"granted":10,"goals":[0,1,2,3,4,5,6,7,8,9,10,11,12,13,14,15]}""";

    public TownNewsTests()
    {
        // Five hours are enough for a letter and read as half a day in it. This has to be stored
        // before the town opens.
        var lastVisit = Clock.Calendar.GetLocalNow().DateTime.AddHours(-5);
        Past.Was(("rh.wishes", Grown), ("rh.letters", $$"""{"seen":{{lastVisit.Ticks}}}"""));
        OpenTown();
    }

    void OpenTown()
    {
        IslandScene.Build();
        // Wrapped in `Kept` because headless runs read nothing, and finds from before a restart
        // would be missing.
        Past.Kept(static () => Finds.Ensure());
        Frames(5);
        Scene.First<Island>()!.Rebuild();
        Frames(60);
    }

    public override void Dispose()
    {
        base.Dispose();
        // Goes through a copy, so that destroying a root cannot disturb the loop.
        foreach (var left in Scene.Roots.ToArray()) left.Destroy();
        Past.Was();
        GC.SuppressFinalize(this);
    }

    void Resize()
    {
        // A new screen size makes the interface build its panels anew; whatever is open has to
        // survive that.
        App.ScreenWidth -= 100;
        Frames(3);
    }

    static string Text(string name)
    {
        var labels = new List<Label>();
        Find(name)!.FindAll(labels);
        // An empty label leaves two bars side by side, which the tests use to tell layouts apart.
        return string.Join('|', labels.Select(static l => l.Text));
    }

    [Fact]
    public void LettersAndQuestionsOutlastAResize()
    {
        // First comes what is lost today, then the letter.
        Assert.Contains("不见了", Text("event"));
        // Seven seconds at 60 frames each let the first line pass and the letter take its place.
        Frames(7 * 60);
        Assert.Contains("有一封", Text("event"));
        Click("event");
        Resize();
        Assert.Contains("你不在的这半天", Text("ask"));
        Assert.False(Letters.Unread);
        Press(Key.Escape);
        Assert.Null(Find("ask"));

        Events.Offer(13, Toolbar.SeenTime);
        Frames(2);
        Click("event");
        Resize();
        // Escape put the letter away, but a question has to be answered and must still be there.
        Press(Key.Escape);
        Assert.Contains("杏花", Text("ask"));
        Click("ask-second");
        Assert.Equal(("杏花镇", null), (Events.TownName, Find("ask")));
        Assert.Contains("杏花镇", Text("event"));
    }

    [Fact]
    public void WhoeverGetsAWishSaysThanks()
    {
        // Six more trees are wished for.
        Past.Was(("rh.wishes", Grown[..^1] + ""","wishes":[{"kind":12}]}"""));
        var (world, brush) = (Scene.First<Island>()!.World, Scene.First<Brush>()!);
        Wishes.EnterIsland("", Wishes.Count(world, Scene.First<Island>()!.Placed));
        // Takes the trees already standing as the starting point, so that only those planted below
        // count.
        Wishes.Rebase(Wishes.Count(world, Scene.First<Island>()!.Placed));
        // Nine cells of bare land, more than the six trees that are wished for.
        int[] free = [.. Enumerable.Range(0, world.feature.Length).Where(k => world.ground[k] == (byte)Ground.Land && world.feature[k] == (byte)Feature.None).Take(9)];
        world.Paint(Tool.Tree, free);
        Frames(12 * 60);
        Assert.Equal("王婆婆想当面谢谢你", Text("event"));
        // With a tool in hand, the click on the news must also lay it down, so that the talk is
        // not held with the brush ready.
        brush.SetTool(Tool.Land);
        Click("event");
        Assert.Equal(Tool.Look, brush.tool);
        Assert.StartsWith("王婆婆||", Text("resident"));
        Assert.Contains("六棵树有了，多谢你！", Text("resident"));

        // After that it is an ordinary talk.
        Click("resident-talk");
        Assert.DoesNotContain("王婆婆|", Text("resident"));
    }

    [Fact]
    public void NewsWaitWhileNobodySeesThem()
    {
        // It would be over in a second.
        Events.Offer(11, Toolbar.SeenTime - 44);
        Click("hide-interface");
        // Two seconds of hiding would outlast the one second left if hidden time counted. The same
        // wait with the interface showing does end the event.
        Frames(120);
        Click("hide-interface");
        Assert.Equal(11, Events.Current);
        Frames(120);
        Assert.Null(Events.Current);
    }

    [Fact]
    public void TheThingsOfADayOutlastAFindAndARestart()
    {
        var before = Lying();
        Past.Kept(static () =>
        {
            var (finds, camera) = (Finds.Ensure(), Scene.MainCamera!);
            // The tap answers with the index of the thing it hit.
            Assert.Equal(1, finds.TapAt(finds.OnScreen(1, camera)!.Value, camera, 5));
        });
        Frames(60);
        Scene.Clear();
        // The stored texts are left alone in between; that makes this a restart and not a new
        // beginning.
        OpenTown();
        Assert.Equal(before, Lying());
        Assert.Equal((1, 1, true), (Finds.Ensure().FoundToday, Finds.Ensure().Total, Finds.Ensure().Found(1)));
        // The thing found is not laid out again, though its name and place can still be asked for,
        // as the comparison above shows.
        Assert.Equal(2, Finds.Ensure().Object.Children.Count);

        static (string, Vector3)[] Lying() => [.. Enumerable.Range(0, Finds.Daily).Select(static k => (Finds.Ensure().ThingOf(k).name, Finds.Ensure().Where(k)))];
    }

    [Fact]
    public void APhotoKnowsWhatItShows()
    {
        var town = Toolbar.FrameNow();
        Assert.True(town is { houses: > 10, bridges: > 0, people: > 0 });
        // Turned 80 degrees about x, the camera has none of the town in view. All counts must drop
        // to zero, so they come from the picture and not from the whole island.
        Scene.MainCamera!.Object.Rotation = Rotation.Euler(-80, 0, 0);
        Assert.Equal((0, 0, 0), (Toolbar.FrameNow().houses, Toolbar.FrameNow().bridges, Toolbar.FrameNow().people));
    }
}
