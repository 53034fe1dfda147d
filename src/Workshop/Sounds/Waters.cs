namespace Reedhaven.Workshop;

/// <summary>Running and breaking water.</summary>
static class Waters
{
    /// <summary>Bubbles from a few places in the bed, each lively in its turn.</summary>
    public static void Stream(Loop l, int bubbles, float deepest, float highest, float hiss)
    {
        var dice = l.Dice;
        var places = new Curve[6];
        for (var i = 0; i < places.Length; i++) places[i] = l.Curve(3, 40);
        for (var n = (int)(bubbles * l.Seconds); n > 0; n--)
        {
            var at = dice.NextDouble() * l.Sound.Length;
            // Few are very deep or very high, or one would hear where they end.
            var height = Maths.Clamp01(0.5f + 0.3f * l.Bell());
            if (dice.NextSingle() > places[(int)(height * 5.99f)].At((float)(at / l.Sound.Length))) continue;
            var pitch = deepest * MathF.Pow(highest / deepest, height);
            // Small bubbles are quieter and die sooner.
            var decay = 1 / (0.043f * pitch + 0.00046f * MathF.Pow(pitch, 1.5f));
            // What dies sooner must begin louder to count as much.
            var strength = MathF.Pow(deepest / pitch, 0.1f) / MathF.Sqrt(decay) * l.Spread(0.9f);
            l.Ring(at, pitch, decay, strength, rise: dice.NextSingle() < 0.4f ? 0.3f * dice.NextSingle() / decay : 0);
        }
        l.Level(0.1f);
        if (hiss > 0) l.Add(l.Low(l.High(l.Noise(), 300, 0.5f), 2600, 0.4f), 0.1f * hiss);
    }

    /// <summary>Waves that open with a roar, close slowly and leave foam.</summary>
    public static void Shore(Loop l, int waves)
    {
        var breaks = new (float At, float Height)[waves];
        for (var i = 0; i < waves; i++) breaks[i] = ((i + 0.3f * l.Dice.NextSingle()) / waves, 0.6f + 0.4f * l.Dice.NextSingle());
        var roar = l.Noise();
        var foam = l.High(l.Noise(), 2500, 0.5f);
        float first = 0, second = 0, cut = 0, swell = 0, hiss = 0;
        for (var round = 0; round < 2; round++)
            for (var i = 0; i < roar.Length; i++)
            {
                if (i % 32 == 0)
                {
                    (swell, hiss) = (0, 0);
                    foreach (var (at, height) in breaks)
                    {
                        var since = ((float)i / roar.Length - at + 1) % 1 * l.Seconds;
                        var until = l.Seconds - since;
                        swell += height * (MathF.Exp(-until / 0.9f) + MathF.Exp(-since / 2.1f));
                        if (since > 0.15f) hiss += height * MathF.Exp((0.15f - since) / 2.6f) * MathF.Min(1, 2 * (since - 0.15f));
                    }
                    cut = 1 - MathF.Exp(-MathF.Tau * (500 + 2800 * MathF.Min(1, 0.8f * swell)) / l.Rate);
                }
                first += cut * (roar[i] - first);
                second += cut * (first - second);
                l.Sound[i] = second * (0.3f + 1.2f * swell) + 0.06f * hiss * foam[i];
            }
        l.High(l.Sound, 60);
    }
}
