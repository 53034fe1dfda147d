/*
 * Checks how sequences, iterators that yield waits, start, sleep and end. Time moves only through
 * loop.Run, so a test decides how long a frame lasts and what happens between two frames. The
 * iterators write into said as they go, and the order of its entries is what gets compared.
 * Dispose clears the static scene, so that objects of one test do not reach the next.
 */
namespace Reedhaven.Engine.Tests;

public class SequenceTests : IDisposable
{
    readonly FrameLoop loop = new();
    readonly List<string> said = [];

    public void Dispose() => Scene.Clear();

    sealed class Owner : Component
    {
        public Action? leaving;
        public override void OnDestroy() => leaving?.Invoke();
    }

    [Fact]
    public void NoSequenceOutlivesItsOwner()
    {
        var owner = new SceneObject("o").Add<Owner>();
        // The sequence starts while its owner is being destroyed. Its first step still runs at
        // once, hence "begin", but the later frame must not take it past the yield.
        owner.leaving = () => owner.Run(Steps());
        owner.Destroy();
        loop.Run(0.1f);
        Assert.Equal(["begin"], said);

        IEnumerator<Wait?> Steps()
        {
            said.Add("begin");
            yield return null;
            said.Add("never");
        }
    }

    [Fact]
    public void WaitsEndInTheFrameInWhichTheyAreOver()
    {
        var task = new TaskCompletionSource();
        var start = Clock.Frame;
        Sequence.Start(Steps());
        for (var i = 0; i < 9; i++)
        {
            if (i == 7) task.SetResult();
            loop.Run(0.25f);
        }
        // The numbers are frames since the start. Half a second is two frames of 0.25 s, so the
        // wait begun in frame 1 ends in frame 3. The inner sequence begins and hands back within
        // the same frame, and the task set before the eighth Run is seen in frame 8.
        Assert.Equal(["begin 0", "next 1", "half a second 3", "inside 3", "inside 4", "outside 4", "task 8"], said);

        IEnumerator<Wait?> Steps()
        {
            Say("begin");
            yield return null;
            Say("next");
            yield return Wait.Seconds(0.5);
            Say("half a second");
            yield return Wait.For(Inner());
            Say("outside");
            yield return Wait.For(task.Task);
            Say("task");
        }

        IEnumerator<Wait?> Inner()
        {
            Say("inside");
            yield return null;
            Say("inside");
        }

        void Say(string what) => said.Add($"{what} {Clock.Frame - start}");
    }

    [Theory]
    [InlineData("owner")]
    [InlineData("itself")]
    [InlineData("exception")]
    public void FinallyBlocksRunHoweverASequenceEnds(string how)
    {
        var owner = new SceneObject("o").Add<Owner>();
        Sequence? self = null;
        self = owner.Run(Outer());
        loop.Run(0.1f);
        if (how == "owner") owner.Destroy();
        loop.Run(0.1f);
        loop.Run(0.1f);
        Assert.Equal(["inner finally", "outer finally"], said);
        Assert.True(self.Done);

        IEnumerator<Wait?> Outer()
        {
            try { yield return Wait.For(Inner()); }
            finally { said.Add("outer finally"); }
            said.Add("never");
        }

        IEnumerator<Wait?> Inner()
        {
            try
            {
                yield return null;
                // The yield before this line puts the call into a later frame, when self has been
                // assigned.
                if (how == "itself") self!.Stop();
                if (how == "exception") throw new InvalidOperationException("in a sequence");
                yield return Wait.Seconds(100);
            }
            finally { said.Add("inner finally"); }
        }
    }
}
