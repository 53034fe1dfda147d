/*
 * Makes each track from a row of one table: a path, a duration known beforehand, and a callback
 * that composes and renders. The row's Write picks an instrument method, which builds a seeded
 * Tune with callbacks for melody, answer and ground. Compose calls these with second, pitch,
 * length, loudness and a random number, and they place sounds on the Score as functions of the
 * sample rate. The score must be complete before Play renders it. Every rendering starts with a
 * new Score and a new Tune, so tracks share nothing but the table.
 */
namespace Reedhaven.Workshop;

/// <summary>The game's music. Titles, tunes and sounds are its own.</summary>
static class Tracks
{
    const int Rate = 32000;

    // Name, title and mood, phrases, beats in a minute, and the gain that makes all equally loud; the highland's three
    // differ by what the game corrects when it plays them.
    static readonly (string Id, string Title, string Mood, int Phrases, float Beats, float Gain, Action<Score, int, float> Write)[] all =
    [
        ("river_steps",       "河埠初晴", "calm",   8, 58, 3.84f, static (s, n, beat) => Zither(s, n, beat, 21, 146.8f, 0, flute: true)),
        ("rain_on_eaves",     "檐下听雨", "quiet",  6, 52, 5.90f, static (s, n, beat) => Zither(s, n, beat, 22, 130.8f, 4, flute: false)),
        ("willow_crossing",   "柳桥晚渡", "dusk",   7, 56, 1.77f, static (s, n, beat) => FluteSong(s, n, beat, 23, 146.8f, 3)),
        ("slate_lane",        "石板巷", "light",  8, 66, 3.79f, static (s, n, beat) => Zither(s, n, beat, 24, 164.8f, 1, flute: true)),
        ("lamps_at_anchor",   "灯影夜泊", "night",  6, 50, 4.90f, static (s, n, beat) => Bells(s, n, beat, 25, 123.5f, 4)),
        ("hl_woven_strings",  "", "",       8, 72, 4.10f, static (s, n, beat) => Lute(s, n, beat, 31, 146.8f, 1)),
        ("hl_lake_wing",      "", "",       6, 50, 1.71f, static (s, n, beat) => FluteSong(s, n, beat, 32, 174.6f, 4)),
        ("hl_copper_dusk",    "", "",       6, 46, 4.35f, static (s, n, beat) => Bells(s, n, beat, 33, 110, 0)),
        ("wl_six_strings",    "", "",       7, 54, 6.00f, static (s, n, beat) => Guitar(s, n, beat, 41, 98, 4, reed: false)),
        ("wl_old_reed",       "", "",       6, 44, 3.00f, static (s, n, beat) => Harmonium(s, n, beat, 42, 110, 3)),
        ("wl_drain_pipe",     "", "",       6, 46, 1.95f, static (s, n, beat) => FluteSong(s, n, beat, 43, 98, 3)),
        ("wl_last_road",      "", "",       8, 60, 5.40f, static (s, n, beat) => Guitar(s, n, beat, 44, 110, 3, reed: true)),
    ];

    /// <summary>The tracks of the water town's playlist.</summary>
    public static IEnumerable<(string Id, string Title, string Mood)> Town => all.Where(static t => t.Title.Length > 0).Select(static t => (t.Id, t.Title, t.Mood));

    /// <summary>
    /// Enumerating only pairs paths with factories; no note is composed by it. The duration comes
    /// from the phrases and the seconds of a beat alone: river_steps has 8 phrases at 60 / 58 =
    /// 1.034 s, so 16 * 8 * 1.034 + 9 gives about 141 s.
    /// </summary>
    public static IEnumerable<(string Path, Func<Clip> Make)> All() =>
        all.Select(static t => ($"Audio/music/{t.Id}", (Func<Clip>)(() => new Clip(t.Id, Tune.Length(t.Phrases, 60 / t.Beats), Rate, 2, r =>
        {
            var score = new Score();
            // Phrases and beat must be the same as those given to Tune.Length above, or the notes
            // and the clip's duration part.
            t.Write(score, t.Phrases, 60 / t.Beats);
            score.Play(r, t.Gain, room: 0.24f);
        }))));

    /// <summary>
    /// Without the flute, Answer is null and Tune skips the call together with the dice in its
    /// arguments. Switching it therefore changes the melody that follows too, even with the same
    /// seed.
    /// </summary>
    static void Zither(Score s, int phrases, float beat, int seed, float root, int home, bool flute) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) => s.Pluck(at, 0.5f * loud, rate => Pulled(rate, pitch, length, loud, dice)),
        Answer = flute ? (at, pitch, length, loud, dice) => s.Blow(at, 0.26f, rate => Flute.Play(rate, pitch, length, loud, dice)) : null,
        Ground = (at, pitch, length, loud, dice) => s.Pluck(at, 0.4f * loud, rate => PluckedString.Play(rate, pitch, length + 2, 0.7f * loud, dice)),
    }.Compose(phrases);

    /// <summary>
    /// Blown tones last a little longer than written, 1.12 s for 1 s, so that each reaches over the
    /// start of the next, which Tune may delay by up to 0.014 s.
    /// </summary>
    static void FluteSong(Score s, int phrases, float beat, int seed, float root, int home) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) => s.Blow(at, 0.4f, rate => Flute.Play(rate, pitch, 1.04f * length + 0.08f, loud, dice)),
        Answer = (at, pitch, length, loud, dice) => s.Pluck(at, 0.4f * loud, rate => Pulled(rate, pitch, length, loud, dice)),
        Ground = (at, pitch, length, loud, dice) => s.Pluck(at, 0.45f * loud, rate => PluckedString.Play(rate, pitch, length + 2, 0.7f * loud, dice)),
    }.Compose(phrases);

    /// <summary>A short-necked lute: each tone is struck twice or three times, and rings briefly.</summary>
    static void Lute(Score s, int phrases, float beat, int seed, float root, int home) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) =>
        {
            // Of the lengths in Tune's rhythms, 0.5 and 1 beat get two strokes, 1.5 and 2 beats
            // get three.
            var strokes = length > 1.4f * beat ? 3 : 2;
            for (var n = 0; n < strokes; n++)
            {
                var soft = loud * (n == 0 ? 1 : 0.6f);
                // Strokes divide the tone evenly: three in 1.5 s fall at 0, 0.5 and 1 s.
                s.Pluck(at + n * length / strokes, 0.5f * soft, rate => PluckedString.Play(rate, pitch, 1.6f, soft, dice + n, 0.32f));
            }
        },
        Answer = (at, pitch, length, loud, dice) => s.Blow(at, 0.2f, rate => Flute.Play(rate, pitch, length, loud, dice)),
        Ground = (at, pitch, length, loud, dice) => s.Pluck(at, 0.5f * loud, rate => PluckedString.Play(rate, pitch, length, 0.8f * loud, dice, 0.5f)),
    }.Compose(phrases);

    /// <summary>A guitar that has lost some of its strings, low and dry; sometimes an old reed joins in.</summary>
    static void Guitar(Score s, int phrases, float beat, int seed, float root, int home, bool reed) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) => s.Pluck(at, 0.5f * loud, rate => PluckedString.Play(rate, pitch, MathF.Min(4, length + 2), loud, dice, 0.7f)),
        Answer = reed ? (at, pitch, length, loud, dice) => s.Blow(at, 0.05f * loud, rate => Reed(rate, pitch, length)) : null,
        Ground = (at, pitch, length, loud, dice) => s.Pluck(at, 0.5f * loud, rate => PluckedString.Play(rate, pitch, length + 2, 0.6f * loud, dice, 0.5f)),
    }.Compose(phrases);

    /// <summary>
    /// Reed takes no loudness, so it is all in the gain given to Blow. The melody sounds an octave
    /// above the written pitch, clear of the ground.
    /// </summary>
    static void Harmonium(Score s, int phrases, float beat, int seed, float root, int home) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) => s.Blow(at, 0.08f * loud, rate => Reed(rate, 2 * pitch, length)),
        Answer = (at, pitch, length, loud, dice) => s.Pluck(at, 0.4f * loud, rate => PluckedString.Play(rate, pitch, length + 2, loud, dice, 0.7f)),
        Ground = (at, pitch, length, loud, dice) => s.Blow(at, 0.05f * loud, rate => Reed(rate, pitch, 1.1f * length)),
    }.Compose(phrases);

    /// <summary>Two reeds that are slightly apart, and take their time to speak.</summary>
    static float[] Reed(int rate, float pitch, float length)
    {
        // The extra half second holds the fade at the end.
        var sound = new float[(int)((length + 0.5f) * rate)];
        for (var i = 0; i < sound.Length; i++)
        {
            // Breath rises for 0.2 s and falls to nothing over the last third of a second. A tone
            // of 1 s is full from 0.2 to 1.17 s and ends at 1.5 s.
            float t = (float)i / rate, breath = MathF.Min(1, 5 * t) * MathF.Min(1, 3 * (length + 0.5f - t));
            // Overtones stop below 0.4 of the rate, 12800 Hz at 32000, because those above half
            // the rate would fold back as false tones.
            for (var k = 1; k <= 7 && k * pitch < 0.4f * rate; k++)
                sound[i] += breath * MathF.Pow(0.62f, k - 1) * (MathF.Sin(MathF.Tau * k * pitch * t) + 0.7f * MathF.Sin(MathF.Tau * k * 1.004f * pitch * t));
        }
        return sound;
    }

    /// <summary>
    /// Struck knows neither length nor loudness: bells ring out however short the written tone is,
    /// and the gain alone makes them soft.
    /// </summary>
    static void Bells(Score s, int phrases, float beat, int seed, float root, int home) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) => s.Pluck(at, 0.5f * loud, rate => Pulled(rate, pitch, length, loud, dice)),
        Answer = (at, pitch, length, loud, dice) => s.Blow(at, 0.1f * loud, rate => Struck(rate, 2 * pitch, dice)),
        Ground = (at, pitch, length, loud, dice) => s.Blow(at, 0.08f * loud, rate => Struck(rate, pitch, dice)),
    }.Compose(phrases);

    /// <summary>Long tones may be pulled up a step after the pluck, and tremble there.</summary>
    static float[] Pulled(int rate, float pitch, float length, float loud, int dice)
    {
        Func<float, float>? bend = null;
        // The dice is never negative, so three in ten of the tones above 0.9 s are pulled: 42 is,
        // 47 is not.
        if (length > 0.9f && dice % 10 < 3)
        {
            const float Step = 1.1225f;
            // Plucked a whole tone lower, so that the pull arrives at the written pitch: 146.8
            // starts at 130.8.
            pitch /= Step;
            // Factor on the pitch: 1 until 0.12 s, halfway at 0.19 s, the full step at 0.26 s. The
            // tremble grows from zero there, so the pitch doesn't jump.
            bend = t => t < 0.12f ? 1 : t < 0.26f ? 1 + (Step - 1) * (t - 0.12f) / 0.14f : Step * (1 + 0.005f * MathF.Sin(33 * t) * MathF.Min(1, 2 * (t - 0.26f)));
        }
        return PluckedString.Play(rate, pitch, MathF.Min(5, length + 3), loud, dice, 1, bend);
    }

    static float[] Struck(int rate, float pitch, int dice)
    {
        var l = new Loop(new float[7 * rate], rate, dice);
        // The namespace is needed, since Bells alone means the method above.
        Workshop.Bells.Strike(l, 0, pitch, 2.6f, 1);
        // Fades the last second to exactly zero at the final sample, so that a bell still ringing
        // isn't cut off with a click.
        for (var i = 0; i < rate; i++) l.Sound[^(i + 1)] *= (float)i / rate;
        return l.Sound;
    }
}
