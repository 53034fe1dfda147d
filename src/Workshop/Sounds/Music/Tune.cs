namespace Reedhaven.Workshop;

/// <summary>
/// Composes in phrases of four bars: a motif of five-tone steps, its answer, a lift, and an ending with a rest behind
/// it. Three motifs take turns and never come back quite the same. The same seed gives the same piece.
/// </summary>
sealed class Tune
{
    /// <summary>The five tones in half steps above the root.</summary>
    static readonly float[] five = [0, 2, 4, 7, 9];

    /// <summary>Lengths in beats that fill a bar of four.</summary>
    static readonly float[][] rhythms = [[1, 1, 2], [1, 0.5f, 0.5f, 1, 1], [1.5f, 0.5f, 2], [1, 0.5f, 0.5f, 2], [2, 1, 1], [0.5f, 0.5f, 1, 2]];

    /// <summary>Which motif each phrase has; in one the accompaniment is alone.</summary>
    static readonly int[] plan = [0, 0, 1, -1, 2, 0, 1, 2];

    // Steps and lengths in beats. Home is step 5; a phrase that asks ends beside it, and the next one answers.
    static readonly (int Step, float Beats)[][]
        closes = [[(7, 1), (6, 1), (5, 2)], [(3, 1), (4, 1), (5, 2)], [(8, 1.5f), (6, 0.5f), (5, 2)], [(6, 0.5f), (7, 0.5f), (4, 1), (5, 2)]],
        opens = [[(6, 1), (9, 1), (8, 2)], [(8, 0.5f), (9, 0.5f), (10, 1), (7, 2)], [(5, 1.5f), (4, 0.5f), (3, 2)], [(9, 1), (7, 1), (8, 2)]];

    /// <summary>The lowest tone of each bar.</summary>
    static readonly int[] grounds = [0, 3, 1, 0];

    /// <summary>Between which steps a motif moves.</summary>
    const int Lowest = 3, Highest = 11;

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
    public static float Length(int phrases, float beat) => 16 * phrases * beat + 9;

    public void Compose(int phrases)
    {
        int[][] thoughts = [Motif(5), Motif(7), Motif(4)];
        var returns = new int[thoughts.Length];
        (int, float)[] ending = [];
        float[] opening = [];
        for (var phrase = 0; phrase < phrases; phrase++)
        {
            var last = phrase == phrases - 1;
            // The piece grows towards two thirds of its length.
            var loud = 0.62f + 0.3f * MathF.Sin(MathF.PI * MathF.Min(1, 0.15f + 0.75f * phrase / phrases));
            var thought = plan[phrase % plan.Length];
            if (thought < 0)
            {
                Alone(phrase, loud);
                continue;
            }
            var motif = Return(thoughts[thought], returns[thought]++);
            opening = Other(rhythms, opening);
            ending = last ? closes[0] : Other(phrase % 2 == 0 ? opens : closes, ending);
            for (var bar = 0; bar < 4; bar++)
            {
                var at = 1 + (16 * phrase + 4 * bar) * Beat;
                var lift = bar switch { 1 => -1, 2 => thought == 1 ? 1 : 2, _ => 0 };
                if (bar == 3) End(at, ending, loud, last);
                else Bar(at, motif, lift, bar == 0 ? opening : Any(rhythms), loud);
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
            from = Math.Clamp(from + Any(steps), Lowest, Highest);
        }
        return motif;
    }

    /// <summary>A motif as it comes back: first as it was, then turned upside down, then beginning in its middle.</summary>
    static int[] Return(int[] motif, int time) => (time % 4) switch
    {
        1 => [.. motif.Select(tone => Math.Clamp(2 * motif[0] - tone, Lowest, Highest))],
        2 => [.. motif[2..], .. motif[..2]],
        3 => [.. motif.Reverse()],
        _ => motif,
    };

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

    /// <summary>A few steps to a tone that rings into the rest; at the very end they slow down.</summary>
    void End(float at, (int Step, float Beats)[] ending, float loud, bool last)
    {
        foreach (var (step, beats) in ending)
        {
            Lead(at, Pitch(step), beats * Beat, (beats < 2 ? 0.72f : 0.85f) * loud, dice.Next());
            at += beats * Beat * (last ? 1.1f : 1);
        }
        // Gone before the next track begins, also where it is blown and not plucked
        if (last) Lead(at, Pitch(10), 2.4f * Beat, 0.5f * loud, dice.Next());
    }

    void Accompany(float at, int bar, int phrase, float loud)
    {
        var low = grounds[bar];
        Ground?.Invoke(at + 0.02f, Pitch(low), 4 * Beat, 0.6f * loud, dice.Next());
        if (bar % 2 == 0) Ground?.Invoke(at + 2 * Beat, Pitch(low + 3), 2 * Beat, 0.4f * loud, dice.Next());
        if (phrase % 4 is not (1 or 2)) return;
        if (bar % 2 == 1) Answer?.Invoke(at + 0.5f * Beat, Pitch(bar == 3 ? 5 : 8 + dice.Next(2)), 2.7f * Beat, 0.7f * loud, dice.Next());
    }

    /// <summary>The melody rests for a phrase, and the ground moves in single tones.</summary>
    void Alone(int phrase, float loud)
    {
        (float Beat, int Rise, float Loud)[] tones = [(0, 0, 0.6f), (1.5f, 3, 0.4f), (2.5f, 5, 0.45f)];
        for (var bar = 0; bar < 4; bar++)
        {
            var at = 1 + (16 * phrase + 4 * bar) * Beat;
            foreach (var (late, rise, strength) in tones.AsSpan(0, bar == 3 ? 2 : 3))
                Ground?.Invoke(at + late * Beat + 0.02f * dice.NextSingle(), Pitch(grounds[bar] + rise), 2.5f * Beat, strength * loud, dice.Next());
            if (bar is 1 or 2) Answer?.Invoke(at + Beat, Pitch(6 + dice.Next(4)), 2.7f * Beat, 0.6f * loud, dice.Next());
        }
    }

    T Any<T>(T[] from) => from[dice.Next(from.Length)];

    /// <summary>Any but the last one.</summary>
    T[] Other<T>(T[][] from, T[] last)
    {
        var n = dice.Next(from.Length);
        return from[n] == last ? from[(n + 1) % from.Length] : from[n];
    }
}
