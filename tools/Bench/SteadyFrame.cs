/*
 * Runs 1000 wanderers and 1000 followers through a frame loop without drawing. Prepare starts a
 * coroutine on each wanderer, lets 200 frames pass uncounted and then counts bytes over 10,000
 * frames, while Run times only 200.
 */
namespace Reedhaven.Bench;

/// <summary>A headless scene of 2,000 objects that move, wait and look each other up: no frame may allocate.</summary>
public sealed class SteadyFrame : Measurement
{
    const int Frames = 200, WatchedFrames = 10_000;

    readonly FrameLoop loop = new([typeof(Wanderer)], [typeof(Follower)]);
    long bytes;

    /// <summary>
    /// The cast keeps fractions: 5,000 bytes give 0.5 a frame, where whole numbers would give 0.
    /// </summary>
    public override string Note => $"for {Frames} frames; bytes per frame: {(double)bytes / WatchedFrames:0.###} in {WatchedFrames:N0} frames";

    public override void Prepare()
    {
        Scene.Clear();
        for (var i = 0; i < 1000; i++)
        {
            // Rows of 40, one unit apart: number 41 stands at (1, 0, 1).
            var o = new SceneObject("wanderer") { LocalPosition = new Vector3(i % 40, 0, i / 40) };
            var w = o.Add<Wanderer>();
            w.Run(w.Pause());
            new SceneObject("follower", o).Add<Follower>();
        }
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < WatchedFrames; i++) loop.Run(1 / 60f);
        bytes = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public override void Run()
    {
        for (var i = 0; i < Frames; i++) loop.Run(1 / 60f);
    }

    sealed class Wanderer : Component
    {
        int steps;

        /// <summary>
        /// Even steps push x by -0.5, odd ones by 0.5, so it swings while z keeps growing.
        /// </summary>
        public override void OnFrame() => Object.LocalPosition += new Vector3(steps % 2 - 0.5f, 0, Clock.Step);

        /// <summary>
        /// Never ends, so one enumerator serves a wanderer for the whole measurement.
        /// </summary>
        public IEnumerator<Wait?> Pause()
        {
            while (true)
            {
                yield return Wait.Seconds(0.1);
                steps++;
                yield return null;
            }
        }
    }

    sealed class Follower : Component
    {
        float distance;

        public override void OnAfterFrame()
        {
            if (Scene.First<Wanderer>() is { } first) distance = Vector3.Distance(Object.Position, first.Object.Position);
            // The remainder keeps the scale from 1 to below 2: a distance of 7.25 gives 1.25.
            Object.LocalScale = new Vector3(1 + distance % 1);
        }
    }
}
