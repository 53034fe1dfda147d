/*
 * Makes one flute note as a new array: six overtones of a shared phase, plus noise through filters
 * on the first four multiples of the pitch and a broad one above. Breath, pitch and overtone
 * strengths are renewed every 16 samples, starting with the first, and held in between.
 */
using NAudio.Dsp;

namespace Reedhaven.Workshop;

/// <summary>A bamboo flute: overtones that brighten with the breath, and the breath itself, tuned to the note.</summary>
static class Flute
{
    static readonly float[] overtones = [1, 0.55f, 0.22f, 0.12f, 0.05f, 0.03f];

    public static float[] Play(int rate, float pitch, float seconds, float loud, int seed)
    {
        var dice = new Random(seed);
        var sound = new float[(int)(seconds * rate)];
        var tuned = new BiQuadFilter[4];
        // The highest filter sits at four times the pitch, which must stay below half the rate.
        for (var k = 0; k < tuned.Length; k++) tuned[k] = BiQuadFilter.BandPassFilterConstantPeakGain(rate, pitch * (k + 1), 18);
        var air = BiQuadFilter.BandPassFilterConstantPeakGain(rate, 3200, 0.6f);
        Span<float> strengths = stackalloc float[overtones.Length];
        float phase = 0, drift = 0, breath = 0, turn = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var t = (float)i / rate;
            if (i % 16 == 0)
            {
                // A random walk pulled back by 1 percent a step, so it strays by about 0.3
                // percent.
                drift += 0.0016f * (dice.NextSingle() - 0.5f) - 0.01f * drift;
                // The tone opens quickly, trembles only when it has stood for a while, and closes softly.
                var tremble = Maths.Clamp01((t - 0.35f) / 0.6f) * MathF.Sin(MathF.Tau * (4.9f + 0.3f * t / seconds) * t);
                breath = Maths.SmoothStep(0, 0.09f, t) * MathF.Min(1, (seconds - t) / 0.12f) * (1 + 0.16f * tremble) * loud * (0.92f + 0.16f * MathF.Sin(MathF.PI * t / seconds));
                turn = MathF.Tau * pitch * (1 - 0.025f * MathF.Exp(-t / 0.03f)) * (1 + 0.0035f * tremble + drift) / rate;
                // Higher overtones fade faster: at half breath the first halves, while the sixth
                // keeps about a tenth.
                for (var k = 0; k < strengths.Length; k++) strengths[k] = 0.5f * overtones[k] * MathF.Pow(breath + 1e-4f, 1 + 0.45f * k);
            }
            phase = (phase + turn) % MathF.Tau;
            var tone = 0f;
            for (var k = 0; k < strengths.Length; k++) tone += strengths[k] * MathF.Sin((k + 1) * phase + 0.3f * k);
            var push = dice.NextSingle() - 0.5f;
            var attack = MathF.Exp(-t / 0.035f);
            var wind = 0f;
            for (var k = 0; k < tuned.Length; k++) wind += (1 - 0.15f * k) * tuned[k].Transform(push);
            // At the onset the tuned noise is four times as strong, which gives the note its puff.
            sound[i] = tone + breath * (0.9f * wind * (1 + 3 * attack) + air.Transform(push) * (0.05f + 0.25f * attack));
        }
        return sound;
    }
}
