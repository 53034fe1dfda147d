using NAudio.Dsp;

namespace Reedhaven.Workshop;

/// <summary>How loud a sound is to the ear.</summary>
public static class Loudness
{
    /// <summary>
    /// Loudness units below full scale, from blocks of 0.4 s: deep tones count less, bright ones more, and the pauses
    /// not at all. A full tone of 1 kHz reads −3.
    /// </summary>
    public static float Of(ReadOnlySpan<float> sound, int rate) => Read(sound, rate, loudest: false);

    /// <summary>The same for the loudest 0.4 s, by which short sounds are judged.</summary>
    public static float Loudest(ReadOnlySpan<float> sound, int rate) => Read(sound, rate, loudest: true);

    public static float Peak(ReadOnlySpan<float> sound)
    {
        var peak = 0f;
        foreach (var s in sound) peak = MathF.Max(peak, MathF.Abs(s));
        return peak;
    }

    static float Read(ReadOnlySpan<float> sound, int rate, bool loudest)
    {
        var head = BiQuadFilter.HighShelf(rate, 1500, 1, 4);
        var bass = BiQuadFilter.HighPassFilter(rate, 38, 0.5f);
        int block = (int)(0.4f * rate), step = block / 4;
        var quarters = new double[Math.Max(4, (sound.Length + step - 1) / step)];
        for (var i = 0; i < sound.Length; i++)
        {
            var heard = bass.Transform(head.Transform(sound[i]));
            quarters[i / step] += heard * heard;
        }
        var blocks = new List<double>();
        for (var i = 0; i + 4 <= quarters.Length; i++) blocks.Add((quarters[i] + quarters[i + 1] + quarters[i + 2] + quarters[i + 3]) / block);
        if (loudest) return Units(blocks.Max());

        blocks.RemoveAll(static b => Units(b) < -70);
        if (blocks.Count == 0) return -100;
        var gate = Units(blocks.Average()) - 10;
        blocks.RemoveAll(b => Units(b) < gate);
        return Units(blocks.Average());
    }

    static float Units(double power) => (float)(-0.691 + 10 * Math.Log10(power + 1e-12));
}
