namespace Reedhaven.Workshop;

/// <summary>
/// A plucked string: what runs along it comes back each period a little duller. It is read between its samples, or
/// high notes would be out of tune.
/// </summary>
static class PluckedString
{
    /// <param name="loud">0 to 1; a strong pluck is brighter, too.</param>
    /// <param name="ringing">How long it rings, beside the usual for its pitch.</param>
    /// <param name="bend">The pitch as a factor by the seconds since the pluck; null stays as it is.</param>
    public static float[] Play(int rate, float pitch, float seconds, float loud, int seed, float ringing = 1, Func<float, float>? bend = null)
    {
        var dice = new Random(seed);
        var sound = new float[(int)(seconds * rate)];
        var rings = ringing * Math.Clamp(9 * MathF.Pow(110 / pitch, 0.55f), 1.2f, 9);
        Swing(sound, rate, pitch, rings, loud, 0.12f + 0.2f * (1 - loud), bend, dice);
        // The string swings in two planes, of which one dies sooner and is a hair higher.
        Swing(sound, rate, pitch * 1.0006f, 0.35f * rings, 0.6f * loud, 0.3f, bend, dice);
        var fade = Math.Min(sound.Length, rate / 20);
        for (var i = 0; i < fade; i++) sound[^(i + 1)] *= (float)i / fade;
        return sound;
    }

    static void Swing(float[] sound, int rate, float pitch, float rings, float loud, float soft, Func<float, float>? bend, Random dice)
    {
        var line = new float[(int)(rate / (0.7f * pitch)) + 16];
        var pluck = Pluck(rate, pitch, loud, dice);
        int write = 0, length = Math.Min(sound.Length, (int)(1.1f * rings * rate));
        float before = 0, now = pitch, kept = MathF.Pow(10, -3 / (pitch * rings));
        for (var i = 0; i < length; i++)
        {
            if (bend is not null && i % 16 == 0)
            {
                now = pitch * bend((float)i / rate);
                kept = MathF.Pow(10, -3 / (now * rings));
            }
            // Averaging two samples delays by a share of one, which the line must be shorter by.
            var back = Read(line, write - (rate / now - soft));
            var value = kept * ((1 - soft) * back + soft * before);
            before = back;
            if (i < pluck.Length) value += pluck[i];
            line[write] = value;
            if (++write == line.Length) write = 0;
            sound[i] += value;
        }
    }

    /// <summary>The nail leaves the string at an eighth of its length: two rounded pulses against each other.</summary>
    static float[] Pluck(int rate, float pitch, float loud, Random dice)
    {
        var shape = new float[(int)(rate / pitch)];
        var second = 2 + (int)(0.13f * rate / pitch);
        var sharp = 1 - MathF.Exp(-1 / ((0.00012f + 0.0006f * (1 - loud)) * rate));
        float first = 0, round = 0, peak = 0;
        for (var i = 0; i < shape.Length; i++)
        {
            var push = (i == 2 ? 1 : 0) - (i == second ? 1 : 0) + (dice.NextSingle() - 0.5f) * 0.05f * MathF.Exp(-6f * i / shape.Length);
            first += sharp * (push - first);
            round += sharp * (first - round);
            shape[i] = round;
            peak = MathF.Max(peak, MathF.Abs(round));
        }
        foreach (ref var s in shape.AsSpan()) s *= loud / peak;
        return shape;
    }

    /// <summary>The line between its samples, by a curve through four of them.</summary>
    static float Read(float[] line, float at)
    {
        while (at < 0) at += line.Length;
        var i = (int)at;
        var u = at - i;
        float a = line[(i + line.Length - 1) % line.Length], b = line[i % line.Length], c = line[(i + 1) % line.Length], d = line[(i + 2) % line.Length];
        var slope = 0.5f * (c - a);
        var turn = a - 2.5f * b + 2 * c - 0.5f * d;
        return ((0.5f * (d - a) + 1.5f * (b - c)) * u + turn) * u * u + slope * u + b;
    }
}
