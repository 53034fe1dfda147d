using NAudio.Dsp;

namespace Reedhaven.Engine;

/// <summary>The samples of a clip while they are made and afterwards.</summary>
public sealed class Recording
{
    readonly Clip clip;
    SampleSource[] once = [], looped = [];
    volatile int ready;

    internal Recording(Clip clip) => this.clip = clip;

    public float[] Left { get; private set; } = [];

    /// <summary>The same as the left ear's where the clip has one channel.</summary>
    public float[] Right { get; private set; } = [];

    public int Rate => clip.Rate;

    /// <summary>How many frames from the beginning are finished. A maker that works in order says so as it goes, and playing can begin.</summary>
    public int Ready { get => ready; set => ready = value; }

    internal bool Complete => ready == clip.Frames;
    internal long Bytes => (long)ready * clip.Channels * sizeof(float);
    internal Task Making { get; set; } = Task.CompletedTask;

    internal void Open()
    {
        Left = new float[clip.Frames];
        Right = clip.Channels == 1 ? Left : new float[clip.Frames];
        once = [new SampleSource(Left, clip.Rate), new SampleSource(Right, clip.Rate)];
        looped = [new SampleSource(Left, clip.Rate, LoopMode.Continuous), new SampleSource(Right, clip.Rate, LoopMode.Continuous)];
    }

    internal void Finish() => ready = clip.Frames;

    internal SampleSource Source(int ear, bool loop) => (loop ? looped : once)[ear];
}
