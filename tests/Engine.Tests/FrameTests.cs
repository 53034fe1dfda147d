/*
 * Checks when components are called within a frame, and how starting, destroying, failing, pausing
 * and changing scenes fit into that order. Small components and loop callbacks write their moments
 * into one static list, which the constructor empties for each test and the assertions compare in
 * full or in part. Each test makes scene objects, runs a FrameLoop by hand with a chosen step, and
 * leaves Dispose to clear the scene. The last test uses no list: it walks a large scene twice and
 * expects equal positions.
 */
namespace Reedhaven.Engine.Tests;

/// <summary>The order of everything that happens in a frame.</summary>
public class FrameTests : IDisposable
{
    static readonly List<string> calls = [];

    public FrameTests() => calls.Clear();
    public void Dispose() => Scene.Clear();

    class Speaker : Component
    {
        /// <summary>
        /// GetType gives the runtime class, so the empty subclasses report under their own names.
        /// </summary>
        protected void Say(string moment) => calls.Add($"{GetType().Name} {moment}");
        public override void OnCreate() => Say("create");
        public override void OnEnable() => Say("enable");
        public override void OnStart() => Say("start");
        public override void OnFrame() => Say("frame");
        public override void OnAnimate() => Say("animate");
        public override void OnAfterFrame() => Say("after");
        public override void OnDisable() => Say("disable");
        public override void OnDestroy() => Say("destroy");
    }

    sealed class Early : Speaker;
    sealed class Late : Speaker;

    sealed class Maker : Speaker
    {
        public override void OnFrame()
        {
            base.OnFrame();
            // The null check adds Late once only, in the midst of Maker's first frame call.
            if (Object.Get<Late>() is null) Object.Add<Late>();
        }
    }

    [Fact]
    public void AFrameRunsInItsFixedOrder()
    {
        // The first list orders the frame calls: Early leads and unlisted types follow as they
        // were added. The second orders the calls after the frame, with Component holding the
        // place of all unlisted types, here Speaker. Start and animate keep the order of adding:
        // Speaker, Late, Early.
        var loop = new FrameLoop([typeof(Early)], [typeof(Late), typeof(Component), typeof(Early)])
        {
            ReadInput = () => calls.Add("input"),
            DispatchInterface = () => calls.Add("interface"),
            LayOutInterface = () => calls.Add("layout"),
            Render = () => calls.Add("render"),
            Present = () => calls.Add("present"),
        };
        var o = new SceneObject("o");
        var speaker = o.Add<Speaker>();
        o.Add<Late>();
        o.Add<Early>();
        // Run takes the routine to its first yield at once, which is why its step already falls in
        // the coming frame.
        speaker.Run(Steps());
        MainThread.Post(() => calls.Add("posted"));
        // Adding the components has already recorded their create and enable calls; they are
        // dropped so that the list holds the frame alone.
        calls.Clear();

        loop.Run(0.1f);

        Assert.Equal([
            "input", "interface", "posted",
            "Speaker start", "Late start", "Early start",
            "Early frame", "Speaker frame", "Late frame",
            "step",
            "Speaker animate", "Late animate", "Early animate",
            "Late after", "Speaker after", "Early after",
            "layout", "render", "end of frame", "present"], calls);

        static IEnumerator<Wait?> Steps()
        {
            yield return null;
            calls.Add("step");
            yield return Wait.EndOfFrame;
            calls.Add("end of frame");
        }
    }

    /// <summary>The computer has slept, and all that moves would make up for it in one frame.</summary>
    [Fact]
    public void ADayBetweenTwoFramesCountsAsASecond()
    {
        var (loop, before) = (new FrameLoop(), Clock.Time);
        // A step of 86,400 seconds is cut to 1, and the clock's time advances by that same 1.
        loop.Run(24 * 3600);
        Assert.Equal((1, before + 1), (Clock.Step, Clock.Time));
    }

    [Fact]
    public void AComponentMadeDuringTheFrameStartsBeforeItsFirstCall()
    {
        new SceneObject("o").Add<Maker>();
        var loop = new FrameLoop();
        loop.Run(0.1f);
        // Late is created and enabled inside Maker's frame call and started before the animate
        // calls. It gets no frame call in this frame, because it was not there when that round
        // began.
        Assert.Equal([
            "Maker create", "Maker enable", "Maker start", "Maker frame",
            "Late create", "Late enable", "Late start", "Maker animate", "Late animate", "Maker after", "Late after"], calls);
    }

    [Fact]
    public void DestroyingDisablesFirstAndEndsTheCallsOfThisFrame()
    {
        var o = new SceneObject("o");
        // Killer must be added before the victim, so that its frame call comes first. The victim
        // has then started but gets none of its frame, animate or after calls.
        o.Add<Killer>();
        var victim = o.Add<Speaker>();
        calls.Clear();

        new FrameLoop().Run(0.1f);

        Assert.False(victim.Alive());
        Assert.Equal(["Speaker start", "Speaker disable", "Speaker destroy"], calls);
    }

    sealed class Killer : Component
    {
        public override void OnFrame() => Object.Get<Speaker>()?.Destroy();
    }

    [Fact]
    public void AFailingCallIsLoggedAndStopsNothingElse()
    {
        // What other tests left for the thread of the frames is said first.
        new FrameLoop().Run(0);
        var heard = new List<string>();
        // Notes whether the stack names Failing, which shows that the log carries the place of the
        // throw and not just the message.
        void Listen(string text, string stack, LogKind kind) => heard.Add($"{kind} {text} {stack.Contains(nameof(Failing))}");
        Log.Written += Listen;
        try
        {
            var o = new SceneObject("o");
            o.Add<Failing>();
            o.Add<Late>();
            new FrameLoop().Run(0.1f);
        }
        finally { Log.Written -= Listen; }
        // Exactly one entry is expected, since the loop runs one frame and Failing throws once in
        // it. Late, added after it, must still get its call.
        Assert.Equal(["Exception InvalidOperationException: broken True"], heard);
        Assert.Contains("Late frame", calls);
    }

    sealed class Failing : Component
    {
        public override void OnFrame() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void ASceneOpensAtTheEndOfTheFrameAndKeepsWhatIsKept()
    {
        Scene.Register("next", () => new SceneObject("new"));
        new SceneObject("kept") { Kept = true }.Add<Late>();
        var old = new SceneObject("old").Add<Early>();
        // Load only asks for the change: the old object is still alive here and finishes the
        // coming frame before it is disabled and destroyed.
        Scene.Load("next");
        Assert.True(old.Alive());

        // Present runs last and records the name of the scene, so "next" at the end of the list
        // shows that the change came before presenting.
        new FrameLoop { Present = () => calls.Add(Scene.Name) }.Run(0.1f);

        Assert.False(old.Alive());
        Assert.Equal(["kept", "new"], Scene.Roots.Select(r => r.Name));
        Assert.Equal(["Early after", "Early disable", "Early destroy", "next"], calls[^4..]);
        Assert.Equal(0, Clock.SceneTime);
        // Roots[0] is the kept object, which outlives a change of scene, so the test destroys it
        // itself.
        Scene.Roots[0].Destroy();
    }

    [Fact]
    public void PauseReachesComponentsAtTheStartOfTheNextFrame()
    {
        new SceneObject("o").Add<Sleeper>();
        var loop = new FrameLoop();
        App.Paused = true;
        loop.Run(0.1f);
        loop.Run(0.1f);
        App.Paused = false;
        loop.Run(0.1f);
        loop.Quit();
        // Setting Paused calls no component; the next frame reports the change once, before its
        // frame call. Frames go on while paused, and the second one reports nothing because the
        // state is the same. Quit reaches components without another frame.
        Assert.Equal(["pause True", "frame", "frame", "pause False", "frame", "quit"], calls);
    }

    sealed class Sleeper : Component
    {
        public override void OnPause(bool paused) => calls.Add($"pause {paused}");
        public override void OnFrame() => calls.Add("frame");
        public override void OnQuit() => calls.Add("quit");
    }

    [Fact]
    public void TwoHeadlessRunsGiveTheSameResult()
    {
        Assert.Equal(Walk(), Walk());

        static Vector3[] Walk()
        {
            // The clock, the dice and the scene are shared by the whole program, so each walk has
            // to begin by resetting all three, or the second would start from what the first left.
            Clock.Reset();
            Chance.Dice = new Random(3);
            Scene.Clear();
            var loop = new FrameLoop();
            var objects = new SceneObject[2000];
            for (var i = 0; i < objects.Length; i++)
            {
                // Each tenth object is a root and the others hang from the one before, giving 200
                // chains of ten. A turn near the top moves all below it, so small differences
                // would grow visible.
                objects[i] = new SceneObject("", i % 10 == 0 ? null : objects[i - 1]);
                var walker = objects[i].Add<Walker>();
                walker.Run(walker.Turn());
            }
            // 10,000 steps of 1/60 s are about 167 seconds of walking.
            for (var i = 0; i < 10_000; i++) loop.Run(1 / 60f);
            Chance.Dice = Random.Shared;
            return Array.ConvertAll(objects, static o => o.Position);
        }
    }

    sealed class Walker : Component
    {
        public override void OnFrame() => Object.LocalPosition += Object.Forward * Clock.Step;

        public IEnumerator<Wait?> Turn()
        {
            while (true)
            {
                // All walkers draw from one seeded Dice, so equal results also require that their
                // routines resume in the same order in both runs.
                yield return Wait.Seconds(Chance.Range(0, 0.5f));
                Object.LocalRotation = Rotation.Euler(0, Chance.Range(0, 360f), 0);
            }
        }
    }
}
