/*
 * Computes one mono clip for each species from formulas and keeps it in a static cache. Get makes
 * a clip on first demand and gives it Sing as the source of its samples; Sing multiplies the
 * envelope from Pulse with a mixture of Tone and filtered noise. The arrays of lengths, levels and
 * clips are indexed by HighlandSpecies and have to keep its order.
 */
namespace Reedhaven;

/// <summary>The voices of the highland's animals.</summary>
public static class HighlandWildCalls
{
    const int Rate = 22050;

    /// <summary>
    /// Each is longer than the last pulse in Sing, so no call is cut off: the crane's ends at 0.47
    /// + 0.61 = 1.08.
    /// </summary>
    static readonly float[] seconds = [1.12f, 0.69f, 0.9f, 0.52f, 0.9f, 0.9f, 0.73f];
    /// <summary>A whistle is heard far louder than a grunt of the same strength.</summary>
    static readonly float[] levels = [0.51f, 0.37f, 0.44f, 0.3f, 0.5f, 0.42f, 0.54f];
    static readonly Clip?[] cache = new Clip?[7];

    public static float Level(HighlandSpecies species) => levels[(int)species];

    /// <summary>Has all calls made in the background, so that the first one is heard at once.</summary>
    public static void Prepare()
    {
        foreach (var species in Enum.GetValues<HighlandSpecies>()) Get(species).Prepare();
    }

    public static Clip Get(HighlandSpecies species)
    {
        // By reference, so that the assignment below fills the cache. A clip that is no longer
        // alive is made anew.
        ref var clip = ref cache[(int)species];
        if (clip.Alive()) return clip;
        // In single precision, as the lengths are
        var samples = Maths.Ceil(seconds[(int)species] * Rate);
        // The half sample keeps the count when the length is turned back into samples and rounded
        // down: for the mastiff 16097.5 gives 16097.
        return clip = new Clip("Highland call " + species, (samples + 0.5f) / Rate, Rate, 1, r => Sing(species, r.Left));
    }

    static void Sing(HighlandSpecies species, Span<float> samples)
    {
        var length = seconds[(int)species];
        // A fixed seed for each species, so a clip made again has the same noise.
        var random = new Random((int)species * 131 + 7789);
        float turn = 0, noise = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var t = i / (float)Rate;
            var g = t / length;
            // Envelope, pitch in hertz and share of noise. The mastiff's pitch falls from 134
            // towards 69 and starts over every 0.35 seconds, just before its second bark at 0.37.
            var (loud, pitch, breath) = species switch
            {
                // Two notes as of a trumpet
                HighlandSpecies.Crane => (Pulse(t, 0.018f, 0.4f, 0.12f) + 0.85f * Pulse(t, 0.47f, 0.61f, 0.12f), 506 + 194 * MathF.Sin(2.8f * g) + 8 * MathF.Sin(34 * t), 0.14f),
                // Two falling screams
                HighlandSpecies.Eagle => (Pulse(t, 0.02f, 0.3f, 0.12f) + 0.74f * Pulse(t, 0.34f, 0.31f, 0.12f), 1970 - 730 * g + 84 * MathF.Sin(26 * t), 0.12f),
                HighlandSpecies.Bharal => (Pulse(t, 0.028f, 0.71f, 0.12f), 221 - 54 * g + 14 * MathF.Sin(38 * t), 0.2f),
                // A short whistle
                HighlandSpecies.Marmot => (Pulse(t, 0.02f, 0.45f, 0.05f), 2140 - 640 * g + 125 * MathF.Sin(5 * g), 0.065f),
                HighlandSpecies.Sheep => (Pulse(t, 0.02f, 0.82f, 0.12f), 268 - 64 * g + 26 * MathF.Sin(46 * t), 0.14f),
                // Two barks
                HighlandSpecies.Mastiff => (Pulse(t, 0.014f, 0.27f, 0.1f) + 0.77f * Pulse(t, 0.37f, 0.3f, 0.07f), 134 - 65 * Maths.Repeat(t, 0.35f) / 0.35f, 0.83f),
                // Two low grunts
                _ => (Pulse(t, 0.02f, 0.37f, 0.12f) + 0.62f * Pulse(t, 0.4f, 0.47f, 0.12f), 81 - 22 * g + 4 * MathF.Sin(31 * t), 0.67f),
            };
            // Adding up the phase, in turns, keeps the wave unbroken while the pitch glides.
            // Wrapping at 1 is not heard, as overtones are whole multiples.
            turn = Maths.Repeat(turn + pitch / Rate, 1);
            noise += (2 * (float)random.NextDouble() - 1 - noise) * 0.23f;
            samples[i] = Maths.Clamp(loud * (noise * breath + Tone(species, MathF.Tau * turn, pitch, g, noise)) * 0.72f, -0.94f, 0.94f);
        }
    }

    static float Tone(HighlandSpecies species, float angle, float pitch, float g, float noise)
    {
        if (species == HighlandSpecies.Crane) return 0.5f * MathF.Sin(angle) + 0.29f * MathF.Sin(2 * angle) + 0.19f * MathF.Sin(3 * angle);
        if (species is HighlandSpecies.Eagle or HighlandSpecies.Marmot) return 0.73f * MathF.Sin(angle) + 0.12f * MathF.Sin(2 * angle);

        // A throat makes overtones near its own note louder.
        var throat = (1 + 0.17f * MathF.Sin(4 * g)) * species switch { HighlandSpecies.Mastiff => 490, HighlandSpecies.Yak => 330, _ => 805 };
        var sum = 0f;
        for (var k = 1; k <= 9; k++)
        {
            // Distance of overtone k from the throat's note, in steps of 230 Hz. For a yak at 81
            // Hz and a throat at 330, the fourth (324) gains almost the full 0.2.
            var off = (k * pitch - throat) / 230;
            sum += MathF.Sin(k * angle + 0.07f * k * noise) * (0.63f / k + 0.2f * MathF.Exp(-off * off));
        }
        return 0.73f * sum;
    }

    /// <summary>A sound that swells quickly and dies away.</summary>
    static float Pulse(float t, float start, float length, float attack)
    {
        // Progress through the pulse from 0 to 1. The attack is a share of the length too: 0.12 of
        // 0.4 seconds is 0.048. The last twelfth fades to zero, so the pulse ends without a click.
        var u = (t - start) / length;
        if (u is <= 0 or >= 1) return 0;
        return MathF.Min(12 * (1 - u), 1) * MathF.Pow(1 - u, 0.65f) * Noise.Smooth(Maths.Clamp01(u / attack));
    }
}
