namespace Reedhaven.Workshop;

/// <summary>The game's music. Titles, tunes and sounds are its own.</summary>
static class Tracks
{
    const int Rate = 32000;

    /// <summary>What the highland's tracks are to be quieter or louder by, because the game sets them right again.</summary>
    static readonly (string Id, string Title, string Mood, float Seconds, float Gain, Action<Score, float> Write)[] all =
    [
        ("river_steps",     "河埠初晴", "calm",  128, 0.5f, static (s, t) => Zither(s, t, 21, 146.8f, 60f / 58, 0, flute: true)),
        ("rain_on_eaves",   "檐下听雨", "quiet", 120, 0.5f, static (s, t) => Zither(s, t, 22, 130.8f, 60f / 52, 4, flute: false)),
        ("willow_crossing", "柳桥晚渡", "dusk",  124, 0.5f, static (s, t) => FluteSong(s, t, 23, 146.8f, 60f / 56, 3)),
        ("slate_lane",      "石板巷",  "light", 116, 0.5f, static (s, t) => Zither(s, t, 24, 164.8f, 60f / 66, 1, flute: true)),
        ("lamps_at_anchor", "灯影夜泊", "night", 132, 0.5f, static (s, t) => Bells(s, t, 25, 123.5f, 60f / 50, 4)),
        ("hl_woven_strings", "", "", 122, 0.5f, static (s, t) => Lute(s, t, 31, 146.8f, 60f / 72, 1)),
        ("hl_lake_wing",     "", "", 126, 0.5f, static (s, t) => FluteSong(s, t, 32, 174.6f, 60f / 50, 4)),
        ("hl_copper_dusk",   "", "", 130, 0.5f, static (s, t) => Bells(s, t, 33, 110, 60f / 46, 0)),
    ];

    /// <summary>The tracks of the water town's playlist.</summary>
    public static IEnumerable<(string Id, string Title, string Mood)> Town => all.Where(static t => t.Title.Length > 0).Select(static t => (t.Id, t.Title, t.Mood));

    public static IEnumerable<(string Path, Func<Clip> Make)> All() =>
        all.Select(static t => ($"Audio/music/{t.Id}", (Func<Clip>)(() => new Clip(t.Id, t.Seconds, Rate, 2, r =>
        {
            var score = new Score();
            t.Write(score, t.Seconds);
            score.Play(r, t.Gain, room: 0.24f);
        }))));

    static void Zither(Score s, float seconds, int seed, float root, float beat, int home, bool flute) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) => s.Pluck(at, 0.5f * loud, rate => Pulled(rate, pitch, length, loud, dice)),
        Answer = flute ? (at, pitch, length, loud, dice) => s.Blow(at, 0.26f, rate => Flute.Play(rate, pitch, length, loud, dice)) : null,
        Ground = (at, pitch, length, loud, dice) => s.Pluck(at, 0.4f * loud, rate => PluckedString.Play(rate, pitch, length + 2, 0.7f * loud, dice)),
    }.Compose(seconds);

    static void FluteSong(Score s, float seconds, int seed, float root, float beat, int home) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) => s.Blow(at, 0.4f, rate => Flute.Play(rate, 2 * pitch, 1.04f * length + 0.08f, loud, dice)),
        Answer = (at, pitch, length, loud, dice) => s.Pluck(at, 0.4f * loud, rate => Pulled(rate, pitch, length, loud, dice)),
        Ground = (at, pitch, length, loud, dice) => s.Pluck(at, 0.45f * loud, rate => PluckedString.Play(rate, pitch, length + 2, 0.7f * loud, dice)),
    }.Compose(seconds);

    /// <summary>A short-necked lute: each tone is struck twice or three times, and rings briefly.</summary>
    static void Lute(Score s, float seconds, int seed, float root, float beat, int home) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) =>
        {
            var strokes = length > 1.4f * beat ? 3 : 2;
            for (var n = 0; n < strokes; n++)
            {
                var soft = loud * (n == 0 ? 1 : 0.6f);
                s.Pluck(at + n * length / strokes, 0.5f * soft, rate => PluckedString.Play(rate, pitch, 1.6f, soft, dice + n, 0.32f));
            }
        },
        Answer = (at, pitch, length, loud, dice) => s.Blow(at, 0.2f, rate => Flute.Play(rate, pitch, length, loud, dice)),
        Ground = (at, pitch, length, loud, dice) => s.Pluck(at, 0.5f * loud, rate => PluckedString.Play(rate, pitch, length, 0.8f * loud, dice, 0.5f)),
    }.Compose(seconds);

    static void Bells(Score s, float seconds, int seed, float root, float beat, int home) => new Tune(seed)
    {
        Root = root, Beat = beat, Home = home,
        Lead = (at, pitch, length, loud, dice) => s.Pluck(at, 0.5f * loud, rate => Pulled(rate, pitch, length, loud, dice)),
        Answer = (at, pitch, length, loud, dice) => s.Blow(at, 0.1f * loud, rate => Struck(rate, 2 * pitch, dice)),
        Ground = (at, pitch, length, loud, dice) => s.Blow(at, 0.13f * loud, rate => Struck(rate, pitch, dice)),
    }.Compose(seconds);

    /// <summary>Long tones may be pulled up a step after the pluck, and tremble there.</summary>
    static float[] Pulled(int rate, float pitch, float length, float loud, int dice)
    {
        Func<float, float>? bend = null;
        if (length > 0.9f && dice % 10 < 3)
        {
            const float Step = 1.1225f;
            pitch /= Step;
            bend = t => t < 0.12f ? 1 : t < 0.26f ? 1 + (Step - 1) * (t - 0.12f) / 0.14f : Step * (1 + 0.005f * MathF.Sin(33 * t) * MathF.Min(1, 2 * (t - 0.26f)));
        }
        return PluckedString.Play(rate, pitch, MathF.Min(5, length + 3), loud, dice, 1, bend);
    }

    static float[] Struck(int rate, float pitch, int dice)
    {
        var l = new Loop(new float[7 * rate], rate, dice);
        Workshop.Bells.Strike(l, 0, pitch, 2.6f, 1);
        for (var i = 0; i < rate; i++) l.Sound[^(i + 1)] *= (float)i / rate;
        return l.Sound;
    }
}
