/*
 * Fills the building lab with houses, walls and paths and measures it in two ways. Run times
 * frames in which nothing changes and the clock stands still. Measure times single changes, each
 * with the frame after it, and adds its result to the note while Prepare runs.
 */
using System.Diagnostics;

namespace Reedhaven.Bench.Town;

/// <summary>A still frame of the building lab with 50 houses, 10 walls and 100 units of path, and beside it what a drag and a stroke cost.</summary>
public sealed class Building : Measurement
{
    const int Frames = 1000;

    BuildLab lab = null!;
    string note = "";

    public override string Note => $"for {Frames} frames of {lab.houses.Standing.Count()} houses and {lab.walls.Standing.Count()} walls; {note}";

    public override void Prepare()
    {
        var island = OpenWorld();
        IslandDemo.PaintAll(island.World, static _ => Tool.Erase);
        island.Rebuild();
        lab = Scene.First<BuildLab>()!;
        new FrameLoop().Run(0.1f);
        for (var n = 0; n < 50; n++)
        {
            // Five rows of ten, 4 units apart: house 23 stands at (-6, -1.5).
            var h = lab.houses.AddHouse(new Vector2(4 * (n % 10) - 18, 4 * (n / 10) - 9.5f), 0);
            (h.spec.Lf, h.spec.Wf, h.spec.roof) = (1.94f, 0.9f, true);
            h.spec.DefaultWindows();
            lab.houses.Settle(h, isNew: true);
        }
        for (var n = 0; n < 10; n++)
        {
            var w = lab.walls.AddWall();
            // Each wall is a corner of two sides of 3 units, beyond the last row of houses at 6.5.
            w.spec.pts.AddRange([new(4 * n - 19, 9), new(4 * n - 16, 9), new(4 * n - 16, 12)]);
            lab.walls.Finish(w);
        }
        for (var n = 0; n < 5; n++) lab.paths.Paint(new Vector2(-20, 4 * n - 8), new Vector2(0, 4 * n - 8), erase: false);
        lab.Finish();
        // Lets the lab finish what the building set going before bytes are counted.
        for (var n = 0; n < 300; n++) Next();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        note = $"{(GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames:0} bytes a frame";
        var moved = lab.houses.Standing.ElementAt(20);
        // Raises one house from 0.6 to 0.895 in 60 steps.
        Measure("drag", n => moved.spec.H = 0.6f + 0.005f * n);
        // Gardens follow when the hand lets go.
        lab.hand.Sliding = true;
        // Each piece of 0.2 begins where the last one ended, as in one long stroke.
        Measure("path", n => lab.paths.Paint(new Vector2(1 + 0.2f * n, 6), new Vector2(1.2f + 0.2f * n, 6), erase: false));
        lab.hand.Sliding = false;
        Measure("release", _ =>
        {
            lab.history.Changed();
            lab.Finish();
        });
    }

    void Measure(string what, Action<int> change)
    {
        var times = new List<double>();
        for (var n = 0; n < 60; n++)
        {
            var from = Stopwatch.GetTimestamp();
            change(n);
            lab.OnFrame();
            times.Add(Stopwatch.GetElapsedTime(from).TotalMilliseconds);
            Clock.Advance(1 / 60f);
        }
        times.Sort();
        // Of 60 sorted times these are the middle one and the third largest, so single outliers do
        // not show.
        note += $", {what} {times[30]:0.0} to {times[57]:0.0} ms";
    }

    void Next()
    {
        lab.OnFrame();
        Clock.Advance(1 / 60f);
    }

    public override void Run()
    {
        for (var i = 0; i < Frames; i++) lab.OnFrame();
    }

    public override void Finish() => Scene.Clear();
}
