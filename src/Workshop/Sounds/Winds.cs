namespace Reedhaven.Workshop;

/// <summary>Wind: one curve of gusts drives the loudness and the pitch of everything in it.</summary>
static class Winds
{
    /// <param name="howl">Narrow, singing bands, as of wind round a corner.</param>
    /// <param name="leaves">Rustling, which answers only to strong gusts.</param>
    /// <param name="force">Of the body of air.</param>
    public static void Blow(Loop l, float howl, float leaves, float force = 1)
    {
        var gusts = l.Curve(1, 4);
        // Between the gusts the air does not stand still.
        float Force(float t) => 0.3f + 0.7f * gusts.At(t);
        var body = l.Low(l.Low(l.Noise(), 380, 0.6f), 500, 0.6f);
        l.Add(Loop.Shape(body, t => 0.2f + Force(t) * Force(t)), 0.1f * force);

        var narrow = howl > 0 ? 0.16f : 0.5f;
        for (var band = 0; band < 4; band++)
            l.Add(Sing(l, l.Noise(), 260 * MathF.Pow(1.55f, band), narrow, Force), (howl > 0 ? 0.09f * howl : 0.035f) / (1 + 0.4f * band));
        if (leaves <= 0) return;

        var flutter = l.Curve(60, 220);
        l.Add(Loop.Shape(l.Low(l.High(l.Noise(), 2500, 0.5f), 7000, 0.4f), t =>
        {
            var g = Force(t);
            return (0.03f + g * g * g) * (0.4f + flutter.At(t));
        }), 0.1f * leaves);
    }

    /// <summary>A band of noise whose middle follows the gusts, and strays: bands that rose together would be a chord.</summary>
    static float[] Sing(Loop l, float[] air, float pitch, float narrow, Func<float, float> gusts)
    {
        Curve waver = l.Curve(2, 14), wake = l.Curve(2, 9);
        float low = 0, band = 0, turn = 0, gust = 0;
        var sung = new float[air.Length];
        for (var round = 0; round < 2; round++)
            for (var i = 0; i < air.Length; i++)
            {
                if (i % 32 == 0)
                {
                    var t = (float)i / air.Length;
                    gust = gusts(t);
                    turn = 2 * MathF.Sin(MathF.PI * pitch * (0.6f + 0.45f * gust + 0.55f * waver.At(t)) / l.Rate);
                    gust *= 0.3f + wake.At(t);
                }
                low += turn * band;
                band += turn * (air[i] - low - narrow * band);
                sung[i] = band * gust * gust;
            }
        return sung;
    }

    /// <summary>Cloth on lines that fills and claps.</summary>
    public static void Flags(Loop l)
    {
        Blow(l, 0, 0, 0.6f);
        var gusts = l.Curve(2, 6);
        var cloth = l.Band(l.Noise(), 900, 0.6f);
        var flutter = l.Curve(180, 420);
        l.Add(Loop.Shape(cloth, t => gusts.At(t) * MathF.Pow(flutter.At(t), 3)), 0.12f);
        for (var n = (int)(7 * l.Seconds); n > 0; n--)
        {
            var at = l.Dice.NextSingle();
            if (l.Dice.NextSingle() > gusts.At(at) * gusts.At(at)) continue;
            for (var part = 0; part < 5; part++) l.Ring(at * l.Sound.Length + part * 40, 420 * l.Spread(0.7f), 0.004f * l.Spread(0.3f), 0.16f * l.Spread(0.6f));
        }
    }
}
