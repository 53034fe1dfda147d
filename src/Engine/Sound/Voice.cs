using NAudio.Dsp;

namespace Reedhaven.Engine;

/// <summary>One playing of one clip. The main thread sets its wishes; the mixer follows them within milliseconds.</summary>
sealed class Voice
{
    const float Ramp = 8, Silent = 0.002f;

    /// <summary>Milliseconds in which a sound goes that is stopped, such as that of a world which the player leaves.</summary>
    const float Farewell = 400;

    /// <summary>Seconds in which a sound is there that begins in its middle, however late its samples came.</summary>
    const float Rise = 1.5f;

    /// <summary>By which share of a wide loop one ear is ahead. With a half, both together would hear a loop of half its length.</summary>
    const double Apart = 0.38;

    static readonly SampleSource nothing = new(new float[4], Mixer.Rate);

    readonly Clip clip;
    readonly bool loop;
    readonly double start;
    readonly float left, right, own = 1, other;
    readonly InterpolatingSampleReader leftEar = new(nothing), rightEar = new(nothing);
    readonly ParameterSmoother gain = new();
    volatile float volume, pitch;
    volatile bool held, ending, ended, begun;
    Recording? recording;
    double position;
    float risen = 1;

    /// <param name="from">Seconds from the clip's beginning.</param>
    /// <param name="pan">From −1, left, to 1.</param>
    public Voice(Clip clip, bool loop, float from, float volume, float pitch, float pan = 0)
    {
        (this.clip, this.loop, this.volume, this.pitch) = (clip, loop, volume, pitch);
        position = start = Math.Clamp(from, 0, clip.Length) * clip.Rate;
        (left, right) = (MathF.Min(1, 1 - pan), MathF.Min(1, 1 + pan));
        gain.Configure(Mixer.Rate, Ramp);
        if (Twice)
        {
            // As loud together as the loop is by itself
            own = 1 / MathF.Sqrt(1 + (1 - clip.Width) * (1 - clip.Width));
            other = (1 - clip.Width) * own;
        }
        // An attack is part of the sound.
        if (from > 0) risen = 0;
        gain.Reset(risen * volume);
    }

    public Clip Clip => clip;
    public float Volume { get => volume; set => volume = value; }
    public float Pitch { get => pitch; set => pitch = value; }
    public bool Held { get => held; set => held = value; }

    /// <summary>Nothing more comes from it, because the clip has ended or because it was stopped.</summary>
    public bool Ended => ended;

    /// <summary>Where the mixer is, in seconds of the clip.</summary>
    public float Time => (float)(Volatile.Read(ref position) / clip.Rate);

    /// <summary>Was told to stop and fades out.</summary>
    public bool Ending => ending;

    public void Stop() => ending = true;

    /// <summary>Adds its sound to a stretch of stereo; the two buffers are for its own use.</summary>
    public void Mix(Span<float> stereo, Span<float> l, Span<float> r)
    {
        // Samples are made when somebody listens: a run without a device makes none.
        var samples = recording ??= clip.Record();
        if (ending) gain.Configure(Mixer.Rate, Farewell);
        gain.SetTarget(held || ending ? 0 : risen * volume);
        if ((held || ending) && gain.Current < Silent)
        {
            ended |= ending;
            return;
        }
        var step = (double)pitch * clip.Rate / Mixer.Rate;
        if (!Reaches(samples, step * l.Length))
        {
            ended |= ending || samples.Making.IsFaulted;
            return;
        }
        if (!begun) Begin(samples);
        risen = MathF.Min(1, risen + l.Length / (Rise * Mixer.Rate));

        var n = leftEar.Read(l, step);
        if (clip.Channels == 1 && !Twice) l.CopyTo(r);
        else rightEar.Read(r, step);
        for (var i = 0; i < n; i++)
        {
            var g = gain.Process();
            stereo[2 * i] += (own * l[i] + other * r[i]) * g * left;
            stereo[2 * i + 1] += (own * r[i] + other * l[i]) * g * right;
        }
        Volatile.Write(ref position, leftEar.Position);
        ended = n < l.Length || leftEar.Ended;
    }

    bool Twice => clip.Width > 0 && loop;

    /// <summary>Whether the samples that are to be heard next have been made.</summary>
    bool Reaches(Recording r, double way) => r.Complete || !loop && position + way + 4 < r.Ready;

    void Begin(Recording r)
    {
        begun = true;
        leftEar.Reset(r.Source(0, loop));
        rightEar.Reset(r.Source(1, loop));
        // A reader moves only by reading.
        if (start > 0) leftEar.Read(start);
        var right = start + (Twice ? Apart * clip.Frames : 0);
        if (right > 0) rightEar.Read(right);
    }
}
