namespace Reedhaven.Workshop;

/// <summary>
/// Composes in phrases of four bars: a motif of five-tone steps, its answer, a lift, and the return to a main tone
/// with a rest behind it. The same seed gives the same piece.
/// </summary>
sealed class Tune
{
    /// <summary>The five tones in half steps above the root.</summary>
    static readonly float[] five = [0, 2, 4, 7, 9];

    /// <summary>Lengths in beats that fill a bar of four.</summary>
    static readonly float[][] rhythms = [[1, 1, 2], [1, 0.5f, 0.5f, 1, 1], [1.5f, 0.5f, 2], [1, 0.5f, 0.5f, 2], [2, 1, 1], [0.5f, 0.5f, 1, 2]];

    readonly Random dice;

    /// <summary>Pitch of step 0, and seconds of a beat.</summary>
    public required float Root { get; init; }
    public required float Beat { get; init; }

    /// <summary>Which of the five tones is home: each gives another mood.</summary>
    public int Home { get; init; }

    /// <summary>Sounds the melody: second, pitch, length, loudness, and whether it may be pulled up.</summary>
    public required Action<float, float, float, float, int> Lead { get; init; }

    /// <summary>Long tones above or below the melody, in the middle of the piece.</summary>
    public Action<float, float, float, float, int>? Answer { get; init; }

    /// <summary>The ground beneath; once or twice in a bar.</summary>
    public Action<float, float, float, float, int>? Ground { get; init; }

    public Tune(int seed) => dice = new Random(seed);

    public float Pitch(int step)
    {
        step += Home;
        var octave = (int)MathF.Floor(step / 5f);
        return Root * MathF.Pow(2, (five[step - 5 * octave] + 12 * octave) / 12);
    }

    /// <summary>Seconds that so many phrases take, with a last tone that rings out.</summary>
    public static float Length(int phrases, float beat) => 16 * phrases * beat + 5.5f;

    public void Compose(int phrases)
    {
        int[] first = Motif(5), second = Motif(7);
        float[] opening = Any(rhythms), other = Any(rhythms);
        for (var phrase = 0; phrase < phrases; phrase++)
        {
            // Twice the first thought, then the second one higher up, and home again.
            var middle = phrase % 4 == 2;
            var motif = middle ? second : first;
            // The piece grows towards two thirds of its length.
            var loud = 0.62f + 0.3f * MathF.Sin(MathF.PI * MathF.Min(1, 0.15f + 0.75f * phrase / phrases));
            for (var bar = 0; bar < 4; bar++)
            {
                var at = 1 + (16 * phrase + 4 * bar) * Beat;
                var lift = bar switch { 1 => -1, 2 => middle ? 1 : 2, _ => 0 };
                if (bar == 3) Return(at, loud, last: phrase == phrases - 1);
                else Bar(at, motif, lift, bar == 0 ? opening : middle ? other : Any(rhythms), loud);
                Accompany(at, bar, phrase, loud);
            }
        }
    }

    int[] Motif(int from)
    {
        int[] steps = [-2, -1, -1, 1, 1, 2, 3];
        var motif = new int[5];
        foreach (ref var tone in motif.AsSpan())
        {
            tone = from;
            from = Math.Clamp(from + Any(steps), 3, 11);
        }
        return motif;
    }

    void Bar(float at, int[] motif, int lift, float[] rhythm, float loud)
    {
        for (var n = 0; n < rhythm.Length; n++)
        {
            var length = rhythm[n] * Beat;
            // A breath now and then, never on the first tone.
            if (n == 0 || dice.NextSingle() > 0.12f)
                Lead(at + 0.014f * dice.NextSingle(), Pitch(motif[n] + lift), length, loud * (n == 0 ? 1 : 0.65f + 0.25f * dice.NextSingle()), dice.Next());
            at += length;
        }
    }

    /// <summary>Two or three steps down to the main tone, which rings into the rest.</summary>
    void Return(float at, float loud, bool last)
    {
        Lead(at, Pitch(7), Beat, 0.8f * loud, dice.Next());
        Lead(at + Beat * (last ? 1.08f : 1), Pitch(6), Beat, 0.7f * loud, dice.Next());
        Lead(at + Beat * (last ? 2.25f : 2), Pitch(5), 2 * Beat, 0.85f * loud, dice.Next());
        if (last) Lead(at + 4.5f * Beat, Pitch(10), 4 * Beat, 0.5f * loud, dice.Next());
    }

    void Accompany(float at, int bar, int phrase, float loud)
    {
        var low = bar == 3 ? 0 : bar switch { 0 => 0, 1 => 3, _ => 1 };
        Ground?.Invoke(at + 0.02f, Pitch(low), 4 * Beat, 0.6f * loud, dice.Next());
        if (bar % 2 == 0) Ground?.Invoke(at + 2 * Beat, Pitch(low + 3), 2 * Beat, 0.4f * loud, dice.Next());
        if (phrase % 4 is not (1 or 2)) return;
        if (bar % 2 == 1) Answer?.Invoke(at + 0.5f * Beat, Pitch(bar == 3 ? 5 : 8 + dice.Next(2)), 2.7f * Beat, 0.7f * loud, dice.Next());
    }

    T Any<T>(T[] from) => from[dice.Next(from.Length)];
}
