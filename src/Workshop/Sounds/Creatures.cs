/*
 * Synthesises animal calls into the buffer of a Loop. Crickets, Birds and Owl draw their notes
 * with Tone, Frogs rings short resonances, and Cicadas chops filtered noise. Each animal first
 * draws its fixed traits, such as pitch and nearness, and then its calls with small variations.
 * Times are in seconds until they reach l.Ring, which takes samples.
 */
namespace Reedhaven.Workshop;

/// <summary>Animals that call. Each one has its own pitch, rhythm, distance and rests.</summary>
static class Creatures
{
    public static void Crickets(Loop l, int count)
    {
        var dice = l.Dice;
        for (var c = 0; c < count; c++)
        {
            float pitch = 3900 + 1300 * dice.NextSingle(), near = 0.15f + 0.85f * dice.NextSingle();
            // A whole number of chirps is spread evenly over the loop, so the rhythm also holds
            // across the seam.
            var chirps = (int)(l.Seconds * (1.7f + 1.2f * dice.NextSingle()));
            var pulses = 3 + dice.Next(2);
            var singing = l.Curve(1, 5);
            for (var n = 0; n < chirps; n++)
            {
                // The jitter is at most 0.12 of a step, so chirps keep their order and the share
                // stays below 1.
                var at = (n + 0.12f * dice.NextSingle()) / chirps;
                if (singing.At(at) < 0.35f) continue;
                // Pulses of 14 ms start every 21 ms, which leaves 7 ms of rest. With three of them
                // the strength climbs 0.7, 0.8, 0.9.
                for (var p = 0; p < pulses; p++)
                    Tone(l, at * l.Seconds + 0.021f * p, 0.014f, u => pitch * (1 - 0.02f * u), near * (0.7f + 0.3f * p / pulses), 0.12f);
            }
        }
    }

    public static void Cicadas(Loop l, int count)
    {
        var dice = l.Dice;
        for (var c = 0; c < count; c++)
        {
            var air = l.Band(l.Noise(), 4800 + 1900 * dice.NextSingle(), 7);
            // Rounded to a whole number so that the last chop ends where the loop starts again.
            var chops = (int)((95 + 60 * dice.NextSingle()) * l.Seconds);
            var near = 0.2f + 0.8f * dice.NextSingle();
            var swell = l.Curve(2, 7);
            for (var i = 0; i < air.Length; i++)
            {
                var t = (float)i / air.Length;
                // Runs from 0 to 1 within each chop; the exponential below then falls from 1 to
                // under 0.01, which makes the rasp.
                var chop = t * chops % 1;
                var loud = swell.At(t);
                l.Sound[i] += near * air[i] * MathF.Exp(-5 * chop) * loud * loud;
            }
        }
    }

    public static void Frogs(Loop l, int count)
    {
        var dice = l.Dice;
        for (var c = 0; c < count; c++)
        {
            var pitch = 420 + 500 * dice.NextSingle();
            var second = pitch * (2.4f + 0.4f * dice.NextSingle());
            float near = 0.2f + 0.8f * dice.NextSingle(), rate = 26 + 22 * dice.NextSingle();
            // The inner loop moves at as well, so the pause counts from the end of a bout of two
            // to six calls.
            for (var at = 2 * dice.NextSingle(); at < l.Seconds - 1; at += 1.5f + 5 * dice.NextSingle())
                for (var calls = 2 + dice.Next(5); calls > 0; calls--)
                {
                    var length = 0.18f + 0.22f * dice.NextSingle();
                    // Between 4 and 19 pulses, as the shortest call at the slowest rate gives 0.18
                    // * 26 = 4.68.
                    var pulses = (int)(length * rate);
                    for (var p = 0; p < pulses; p++)
                    {
                        // The 0.7 keeps the first pulse audible; without it the sine would start
                        // at zero.
                        var loud = near * MathF.Sin(MathF.PI * (p + 0.7f) / (pulses + 0.7f));
                        var up = 1 + 0.12f * p / pulses;
                        var beat = (at + p / rate * (1 + 0.02f * (dice.NextSingle() - 0.5f))) * l.Rate;
                        l.Ring(beat, pitch * up, 0.006f, loud);
                        l.Ring(beat, second * up, 0.004f, 0.55f * loud);
                        l.Ring(beat, second * 1.7f * up, 0.002f, 0.15f * loud);
                    }
                    at += length + 0.15f + 0.2f * dice.NextSingle();
                }
        }
        // Cuts below the lowest possible pitch of 420, so the calls themselves remain.
        l.High(l.Sound, 320);
    }

    /// <summary>Each bird has a motif of a few glides and never sings it quite the same.</summary>
    public static void Birds(Loop l, int count)
    {
        var dice = l.Dice;
        for (var b = 0; b < count; b++)
        {
            // The power pushes most birds away: a draw of 0.5 gives a nearness of 0.43, not 0.56.
            float near = 0.12f + 0.88f * MathF.Pow(dice.NextSingle(), 1.5f), home = 2300 + 2800 * dice.NextSingle();
            var song = new (float From, float To, float Length, float Gap, float Trill, float Bow)[2 + dice.Next(5)];
            for (var n = 0; n < song.Length; n++)
            {
                var from = home * (0.75f + 0.6f * dice.NextSingle());
                var to = home * (0.75f + 0.6f * dice.NextSingle());
                // About three notes in ten tremble, 18 to 38 times a second; 0 means a plain
                // glide.
                var trill = dice.NextSingle() < 0.3f ? 18 + 20 * dice.NextSingle() : 0;
                song[n] = (from, to, 0.05f + 0.13f * dice.NextSingle(), 0.02f + 0.08f * dice.NextSingle(), trill, 0.4f * (dice.NextSingle() - 0.5f));
            }
            for (var at = 4 * dice.NextSingle(); at < l.Seconds; at += 1.5f + 6 * dice.NextSingle())
            {
                var tune = 0.98f + 0.04f * dice.NextSingle();
                // Four times in ten the song may break off early, but at least one note is sung.
                var notes = dice.NextSingle() < 0.6f ? song.Length : 1 + dice.Next(song.Length);
                foreach (var s in song.AsSpan(0, notes))
                {
                    // The bow term is zero at both ends and full in the middle, so a Bow of 0.2
                    // lifts the middle by a fifth of home and leaves From and To as they are.
                    Tone(l, at, s.Length, u => tune * (s.From + (s.To - s.From) * u + home * s.Bow * 4 * u * (1 - u))
                        * (1 + (s.Trill > 0 ? 0.06f * MathF.Sin(MathF.Tau * s.Trill * u * s.Length) : 0)), near, 0.08f);
                    at += s.Length + s.Gap;
                }
            }
        }
    }

    /// <summary>Long, short, long.</summary>
    public static void Owl(Loop l)
    {
        // The margin of 3 seconds leaves room for a call of about 1.9. In 180 seconds this makes 4
        // to 10 calls.
        for (var at = 2f; at < l.Seconds - 3; at += 18 + 30 * l.Dice.NextSingle())
        {
            // Drawn once for each call, so its three hoots share pitch, distance and pace.
            float pitch = 375 * l.Spread(0.04f), near = l.Spread(0.4f), slow = l.Spread(0.12f);
            foreach (var (late, length, lift) in ((float, float, float)[])[(0, 0.55f, 1), (0.85f, 0.22f, 1.02f), (1.15f, 0.75f, 0.97f)])
                Tone(l, at + slow * late, slow * length, u => pitch * lift * (1 + 0.05f * MathF.Sin(MathF.PI * u) + 0.006f * MathF.Sin(36 * u * length)), near, 0.1f);
        }
    }

    /// <summary>A gliding whistle that swells and fades.</summary>
    /// <param name="pitch">By the share of the tone.</param>
    /// <param name="overtone">Strength of the octave beside it.</param>
    static void Tone(Loop l, float second, float length, Func<float, float> pitch, float strength, float overtone)
    {
        var samples = (int)(length * l.Rate);
        // The start wraps around the buffer, as does the index below, so a note begun near the end
        // goes on at the beginning. The second must not be negative.
        var i = (int)(second * l.Rate) % l.Sound.Length;
        var phase = 0f;
        for (var n = 0; n < samples; n++)
        {
            var u = (float)n / samples;
            // The phase is summed from step to step because the pitch changes; multiplying time by
            // the current pitch would bend the glide wrongly.
            phase = (phase + MathF.Tau * pitch(u) / l.Rate) % MathF.Tau;
            // Zero at the start and close to zero at the end, so notes begin and stop without a
            // click.
            var swell = MathF.Sin(MathF.PI * u);
            l.Sound[i] += strength * swell * (MathF.Sin(phase) + overtone * MathF.Sin(2 * phase));
            if (++i == l.Sound.Length) i = 0;
        }
    }
}
