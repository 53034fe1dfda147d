namespace Reedhaven;

/// <summary>Lowers the picture a step when frames take too long for a while, and raises it again when there is time to spare.</summary>
public sealed class FrameWatch : Component
{
    const float Window = 3, SlowMs = 30, FastMs = 16;
    const int SlowWindows = 2, FastWindows = 10;

    /// <summary>The first seconds of a run say nothing.</summary>
    const float StartUp = 12;

    double windowAt = -1;
    float sum;
    int frames, slow, fast;

    /// <summary>Stands for the measured time when it is not negative.</summary>
    public float TestGpuMs { get; set; } = -1;

    public override void OnFrame()
    {
        if (FramePacer.Hold || FramePacer.Smooth || !FramePacer.AutoScale || Clock.UnscaledTime < StartUp)
        {
            windowAt = -1;
            return;
        }
        if (windowAt < 0) (windowAt, sum, frames) = (Clock.UnscaledTime, 0, 0);
        sum += TestGpuMs >= 0 ? TestGpuMs : Graphics.GpuMilliseconds > 0 ? Graphics.GpuMilliseconds : Clock.UnscaledStep * 1000;
        frames++;
        if (Clock.UnscaledTime - windowAt < Window) return;

        windowAt = -1;
        FramePacer.WindowMs = sum / frames;
        slow = FramePacer.WindowMs > SlowMs ? slow + 1 : 0;
        fast = FramePacer.WindowMs < FastMs ? fast + 1 : 0;
        if (slow >= SlowWindows && FramePacer.Step < FramePacer.LastStep) StepBy(1);
        else if (fast >= FastWindows && FramePacer.Step > 0) StepBy(-1);
    }

    void StepBy(int steps)
    {
        slow = fast = 0;
        FramePacer.StepTo(FramePacer.Step + steps);
    }
}
