/*
 * Runs as a coroutine when an environment variable or argument asks for it. For each step it
 * samples the whole picture, switches the part off, samples again and switches it on, three rounds
 * over, and logs the medians of the differences. A last pass samples with nearly all parts off
 * together. Sample leaves its medians in fields that the main routine reads, so the two must take
 * turns.
 */
namespace Reedhaven;

/// <summary>
/// Finds out what each part of the picture costs on this machine: it takes one part away at a time, measures with and
/// without it, and writes the figures to the console. Everything is put back.
/// </summary>
public sealed class GpuBench : Component
{
    const float Settle = 0.6f, Measure = 1.2f;
    const int Rounds = 3;

    /// <summary>The device tells its time some frames late.</summary>
    const int Lag = 4;

    readonly List<float> gpu = [], cpu = [], render = [];
    /// <summary>
    /// Results of the latest Sample, overwritten by the next one; copy what is still needed before
    /// sampling again.
    /// </summary>
    float gpuMs, cpuMs, renderMs;

    public static bool Wanted =>
        Environment.GetEnvironmentVariable("RH_GPU_BENCH") == "1" || App.HasArgument("-gpuBench") || App.HasArgument("--gpu-bench");

    public static void Begin()
    {
        if (Wanted) new SceneObject("GPU Bench") { Kept = true }.Add<GpuBench>();
    }

    public override void OnStart() => Run(MeasureAll());

    IEnumerator<Wait?> MeasureAll()
    {
        Log.Info("[Bench] start");
        yield return Wait.RealSeconds(10);
        // Hold stops FrameWatch from changing the render scale between two samples, and without
        // vertical sync frames do not wait for the display.
        FramePacer.Hold = true;
        App.VerticalSync = false;
        var parts = new GpuBenchParts();
        try
        {
            Log.Info("[Bench] " + parts.Summary);
            foreach (var (label, off, on) in parts.Steps)
            {
                List<float> costs = [], renderCosts = [], wholes = [];
                // Whole and reduced picture are measured right after each other, so slow drift
                // touches both alike, and the median of three rounds ignores one outlier.
                for (var round = 0; round < Rounds; round++)
                {
                    yield return Wait.For(Sample());
                    var (whole, wholeRender) = (gpuMs, renderMs);
                    off();
                    yield return Wait.For(Sample());
                    on();
                    costs.Add(whole - gpuMs);
                    renderCosts.Add(wholeRender - renderMs);
                    wholes.Add(whole);
                }
                var typical = Median(wholes);
                // A typical frame between 31.8 and 34.8 ms looks like a lock at 30 frames, so the
                // line is marked as not to be trusted.
                var locked = MathF.Abs(typical - 33.3f) < 1.5f ? "  (系统锁在 30 帧，不可信)" : "";
                Log.Info($"[Bench] {label}: {Median(costs):0.0} ms GPU ({costs.Min():0.0}..{costs.Max():0.0}, whole {typical:0.0}), "
                    + $"render thread {Median(renderCosts):0.0} ms, thermal {FramePacer.ThermalName}{locked}");
            }

            yield return Wait.For(Sample());
            var all = gpuMs;
            // Nothing is switched back on after this sample; the finally block does that.
            foreach (var (label, off, _) in parts.Steps)
                if (label != GpuBenchParts.HalfThePixels && !label.StartsWith('开')) off();
            yield return Wait.For(Sample());
            Log.Info($"[Bench] 全部关掉: {gpuMs:0.0} ms GPU (whole {all:0.0}), cpu {cpuMs:0.0}/{renderMs:0.0} ms");
        }
        finally
        {
            // Runs after a failure too, and calls the switch even for parts that are already on,
            // so each one must bear being called twice.
            foreach (var (_, _, on) in parts.Steps) on();
            FramePacer.Hold = false;
            App.VerticalSync = true;
        }
        Log.Info("[Bench] done");
    }

    IEnumerator<Wait?> Sample()
    {
        yield return Wait.RealSeconds(Settle);
        // Lets late GPU times from before the switch run out, so they are not counted for the new
        // state.
        for (var n = 0; n < Lag; n++) yield return Wait.NextFrame;
        gpu.Clear();
        cpu.Clear();
        render.Clear();
        for (var from = Clock.RealTime; Clock.RealTime - from < Measure;)
        {
            yield return Wait.NextFrame;
            // Frames without a GPU time are left out of all three lists; if none has one, the
            // medians come out as 0.
            if (Graphics.GpuMilliseconds <= 0) continue;
            gpu.Add(Graphics.GpuMilliseconds);
            cpu.Add((float)Clock.Work * 1000);
            render.Add(Graphics.CpuMilliseconds);
        }
        (gpuMs, cpuMs, renderMs) = (Median(gpu), Median(cpu), Median(render));
    }

    /// <summary>The middle value; sorts the list.</summary>
    public static float Median(List<float> values)
    {
        if (values.Count == 0) return 0;
        values.Sort();
        // With four values this averages indexes 1 and 2; with three, both indexes are 1 and the
        // middle value stands.
        return (values[(values.Count - 1) / 2] + values[values.Count / 2]) / 2;
    }
}
