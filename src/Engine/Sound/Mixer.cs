using NAudio.Effects;
using NAudio.Wave;

namespace Reedhaven.Engine;

/// <summary>Adds up the voices of one stream. It needs no device, so tests run it faster than time.</summary>
sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>Ten milliseconds: the longest stretch that is mixed at once.</summary>
    const int Stretch = Rate / 100;

    readonly List<Voice> voices = [];
    readonly LimiterEffect limiter = new() { CeilingDb = -6, TruePeak = false };
    readonly float[] left = new float[Stretch], right = new float[Stretch];

    public Mixer() => limiter.Configure(WaveFormat.CreateIeeeFloatWaveFormat(Rate, 2));

    public void Add(Voice voice)
    {
        lock (voices) voices.Add(voice);
    }

    public void List(List<Voice> into)
    {
        lock (voices) into.AddRange(voices);
    }

    /// <summary>Fills a stretch of stereo, left and right in turn.</summary>
    public void Render(Span<float> stereo)
    {
        for (; stereo.Length > 0; stereo = stereo[Math.Min(stereo.Length, 2 * Stretch)..])
        {
            var part = stereo[..Math.Min(stereo.Length, 2 * Stretch)];
            part.Clear();
            var frames = part.Length / 2;
            lock (voices)
            {
                for (var i = voices.Count - 1; i >= 0; i--)
                {
                    voices[i].Mix(part, left.AsSpan(0, frames), right.AsSpan(0, frames));
                    if (voices[i].Ended) voices.RemoveAt(i);
                }
            }
            limiter.Process(part);
        }
    }
}
