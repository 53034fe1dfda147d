using System.Diagnostics;

namespace Reedhaven.Bench.Town;

/// <summary>The building lab while a flower bed grows in a large village of 60 houses; beside it what a still frame costs, and the longest one while all grows.</summary>
public sealed class LabGarden : Measurement
{
    BuildLab lab = null!;
    string note = "";

    public override string Note => note;

    public override void Prepare()
    {
        Island.SliceAlways = true;
        var island = OpenWorld();
        IslandDemo.PaintAll(island.World, static _ => Tool.Erase);
        island.Rebuild();
        lab = Scene.First<BuildLab>()!;
        for (var n = 0; n < 60; n++)
        {
            var h = lab.houses.AddHouse(new Vector2(4 * (n % 10) - 18, 4 * (n / 10) - 11.5f), 0);
            (h.spec.Lf, h.spec.Wf, h.spec.roof) = (1.94f, 0.9f, true);
            h.spec.DefaultWindows();
            lab.houses.Settle(h, isNew: true);
        }
        // Streets between the houses, and lanes that close beds in
        for (var n = 0; n <= 6; n += 2) lab.paths.Paint(new(-20, 4 * n - 13.4f), new(20, 4 * n - 13.4f), erase: false);
        for (var n = 0; n < 8; n++) lab.paths.Paint(new(1.6f * n - 19.5f, -13.4f), new(1.6f * n - 19.5f, 10.6f), erase: false);
        lab.Finish();
        var (first, most) = Frames(400);
        var squares = lab.garden.Site().path.Count;
        var stands = lab.garden.Items.Count();

        // One more bed at each end of the village; the first one also compiles the code
        Enclose(-21.4f);
        Frames(200);
        var built = lab.garden.Built;
        Enclose(19.6f);
        var (_, longest) = Frames(200);
        var (still, _) = Frames(200);
        note = $"{squares} squares of path, {lab.garden.Beds.Count} beds, {stands} plants; all at once up to {most:0.0} ms a frame; one more bed up to {longest:0.0} ms, {lab.garden.Built - built} of {lab.garden.Plots} plots built; then {still:0.000} ms";
    }

    void Enclose(float x)
    {
        Vector2[] ring = [new(x, 9), new(x + 1.8f, 9), new(x + 1.8f, 10.6f), new(x, 10.6f), new(x, 9)];
        for (var n = 1; n < ring.Length; n++) lab.paths.Paint(ring[n - 1], ring[n], erase: false);
        lab.Finish();
    }

    (double Mean, double Most) Frames(int count)
    {
        var (sum, most) = (0.0, 0.0);
        for (var n = 0; n < count; n++)
        {
            var from = Stopwatch.GetTimestamp();
            lab.garden.Animate((float)Clock.SceneTime);
            var took = Stopwatch.GetElapsedTime(from).TotalMilliseconds;
            (sum, most) = (sum + took, Math.Max(most, took));
            foreach (var topic in lab.topics)
                if (topic != lab.garden) topic.Animate((float)Clock.SceneTime);
            Clock.Advance(1 / 60f);
            // Plans are made beside the game.
            Thread.Sleep(1);
        }
        return (sum / count, most);
    }

    public override void Run() => lab.garden.Animate((float)Clock.SceneTime);

    public override void Finish()
    {
        Island.SliceAlways = false;
        Scene.Clear();
    }
}
