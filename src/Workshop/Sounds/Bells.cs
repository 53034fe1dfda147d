/*
 * Builds bells and horns by adding decaying partials or sine waves to the buffer of a Loop. Eaves,
 * Herd and Horns are whole recipes that Clips calls, and Strike is the single bell stroke that
 * Eaves repeats. Chance comes from l.Dice in sequence, so a draw that is added or moved changes
 * all later ones.
 */
namespace Reedhaven.Workshop;

/// <summary>Bronze bells, the dull bells of a herd, and the long horns of a temple.</summary>
static class Bells
{
    /// <summary>Partials of a small cast bell: height, how long it rings, strength.</summary>
    static readonly (float Up, float Decay, float Strength)[] bronze = [(0.5f, 1, 0.35f), (1, 0.8f, 1), (1.19f, 0.6f, 0.5f), (1.5f, 0.45f, 0.3f), (2, 0.4f, 0.6f), (2.7f, 0.2f, 0.3f), (4.1f, 0.09f, 0.2f)];

    public static void Eaves(Loop l)
    {
        var gusts = l.Curve(2, 9);
        float[] pitches = [1180, 1325, 1575, 1770];
        for (var n = (int)(2.4f * l.Seconds); n > 0; n--)
        {
            var at = l.Dice.NextSingle();
            var wind = gusts.At(at);
            // A try succeeds with the square of the wind: at 0.5 one in four rings, at 1 all do,
            // so strokes gather in the gusts.
            if (l.Dice.NextSingle() > wind * wind) continue;
            Strike(l, at * l.Sound.Length, pitches[l.Dice.Next(pitches.Length)] * (1 + 0.004f * l.Bell()), 0.55f, l.Spread(0.6f));
        }
        // Comes before the noise is added, so it acts on the bells alone.
        l.Level(0.1f);
        l.Add(l.Low(l.High(l.Noise(), 90, 0.5f), 700, 0.4f), 0.02f);
    }

    public static void Herd(Loop l)
    {
        var dice = l.Dice;
        for (var beast = 0; beast < 7; beast++)
        {
            float pitch = 430 + 320 * dice.NextSingle(), near = 0.15f + 0.85f * dice.NextSingle();
            var grazing = l.Curve(1, 8);
            for (var at = dice.NextSingle(); at < l.Seconds; at += 0.35f + 0.5f * dice.NextSingle())
            {
                // The steps go on while the beast is still, so its bell falls silent without
                // losing its place in time.
                if (grazing.At(at / l.Seconds) < 0.45f) continue;
                // Sheet iron rings short and rough.
                foreach (var (up, decay, loud) in ((float, float, float)[])[(1, 0.09f, 1), (1.62f, 0.05f, 0.7f), (2.43f, 0.03f, 0.5f), (3.9f, 0.015f, 0.3f)])
                    l.Ring(at * l.Rate, pitch * up * (1 + 0.01f * l.Bell()), decay, near * loud * l.Spread(0.3f));
                if (dice.NextSingle() < 0.5f)
                    for (var part = 0; part < 4; part++) l.Ring((at + 0.1f) * l.Rate + 90 * part, 150 * l.Spread(0.6f), 0.012f, 0.5f * near);
            }
        }
        l.High(l.Sound, 90);
    }

    /// <summary>Two low horns, slightly apart, that swell for ten seconds.</summary>
    public static void Horns(Loop l)
    {
        foreach (var (pitch, late) in ((float, float)[])[(73.4f, 0), (74.1f, 1.2f), (73.4f, 15), (74.1f, 15.8f), (65.4f, 37), (66, 38.6f), (73.4f, 54), (74.1f, 54.5f)])
        {
            // The last horn starts at 56.5 seconds and ends at 68, inside the 70 seconds of its
            // clip.
            var length = (int)(11.5f * l.Rate);
            var phase = 0f;
            for (var n = 0; n < length; n++)
            {
                var u = (float)n / length;
                var breath = MathF.Pow(MathF.Sin(MathF.PI * u), 1.3f);
                // Summing the phase keeps the wave unbroken while the pitch wavers.
                phase = (phase + MathF.Tau * pitch * (1 + 0.002f * MathF.Sin(0.0004f * n)) / l.Rate) % MathF.Tau;
                // At half breath the first overtone keeps 0.52 of its strength and the ninth 0.07,
                // before the division by k.
                var tone = 0f;
                // More breath wakes more overtones.
                for (var k = 1; k <= 9; k++) tone += MathF.Pow(breath, 0.6f + 0.35f * k) / k * MathF.Sin(k * phase + 0.4f * k);
                l.Sound[((int)((2 + late) * l.Rate) + n) % l.Sound.Length] += tone;
            }
        }
    }

    /// <summary>
    /// The position is in samples, not seconds. Ringing stretches all decays alike, so high
    /// partials still die first.
    /// </summary>
    public static void Strike(Loop l, double at, float pitch, float ringing, float strength)
    {
        foreach (var (up, decay, loud) in bronze) l.Ring(at, pitch * up, ringing * decay, strength * loud);
    }
}
