/*
 * Runs 16 save folders of 25 kills each, 400 in all, at most four folders at a time, and then
 * times the atomic write of a demo world. A Killer that misses painted work throws, which makes
 * Prepare fail before anything is timed.
 */
namespace Reedhaven.Bench;

/// <summary>Kills the painting game some hundred times, then measures what each of its saves costs.</summary>
public sealed class Kill : Measurement
{
    const int Lives = 25, Folders = 16;

    readonly World w = new();
    int risky;

    public override void Prepare()
    {
        Parallel.For(0, Folders, new ParallelOptions { MaxDegreeOfParallelism = 4 }, seed =>
        {
            using var killer = new Killer(seed);
            for (var n = 0; n < Lives; n++) killer.Kill();
            // The folders finish on different threads, so a plain addition could lose counts.
            Interlocked.Add(ref risky, killer.Risky);
        });
        DemoLayout.Apply(w, pavilions: true);
    }

    public override void Run() => Saves.WriteAtomic(Path.Combine(Path.GetTempPath(), "reedhaven-bench.json"), w.ToJson());

    public override void Finish()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), "reedhaven-bench.json*")) File.Delete(file);
    }

    public override string Note => $"to save a world, which {Lives * Folders} kills did not harm, {risky} of them before a change was safe";
}
