namespace Reedhaven.Workshop;

/// <summary>People talking some way off: one hears that they speak, and no word.</summary>
static class Voices
{
    /// <summary>The first three resonances of the mouth for a few vowels.</summary>
    static readonly Vector3[] vowels =
    [
        new(730, 1090, 2440), new(530, 1840, 2480), new(300, 2250, 3000), new(570, 840, 2410), new(320, 870, 2240), new(490, 1350, 1690),
    ];

    /// <param name="clear">Up to which pitch the air lets the voices through.</param>
    public static void Murmur(Loop l, int people, float clear)
    {
        for (var p = 0; p < people; p++) Speak(l);
        var near = l.High([.. l.Sound], 1300, 0.5f);
        for (var i = 0; i < near.Length; i++) l.Sound[i] += clear / 3600 * near[i];
        l.Low(l.Sound, clear, 0.6f);
        l.High(l.Sound, 150);
    }

    /// <summary>Bowls that touch, steps, and now and then a hawker far away.</summary>
    public static void Bustle(Loop l, int bowls, int steps)
    {
        var loud = Loop.Strength(l.Sound);
        for (var n = 0; n < bowls; n++)
        {
            var at = l.Dice.NextDouble() * l.Sound.Length;
            var pitch = 1900 * l.Spread(0.35f);
            foreach (var (up, decay) in ((float, float)[])[(1, 0.06f), (2.7f, 0.03f), (5.1f, 0.012f)]) l.Ring(at, pitch * up, decay, 0.9f * loud * l.Spread(0.5f) / up);
        }
        for (var n = 0; n < steps; n++)
        {
            var at = l.Dice.NextDouble() * l.Sound.Length;
            for (var part = 0; part < 4; part++) l.Ring(at + 70 * part, 260 * l.Spread(0.8f), 0.008f, 0.7f * loud * l.Spread(0.5f));
        }
    }

    /// <summary>One person who talks in phrases all through the loop.</summary>
    static void Speak(Loop l)
    {
        var dice = l.Dice;
        var woman = dice.Next(2) == 0;
        var voice = woman ? 190 + 50 * dice.NextSingle() : 105 + 35 * dice.NextSingle();
        var near = 0.15f + 0.85f * MathF.Pow(dice.NextSingle(), 2);
        var throat = new Throat(l.Rate, woman ? 1.15f : 1);
        var i = dice.Next(l.Sound.Length);
        for (var end = i + l.Sound.Length - l.Rate; i < end;)
        {
            var phrase = (int)((0.8f + 2.2f * dice.NextSingle()) * l.Rate);
            var excitement = 0.9f + 0.3f * dice.NextSingle();
            for (var s = 0; s < phrase && i + s < end;)
            {
                var syllable = (int)((0.13f + 0.13f * dice.NextSingle()) * l.Rate);
                var tone = dice.Next(4) switch { 0 => 0, 1 => 0.18f, 2 => -0.12f, _ => -0.28f };
                var loud = near * (0.5f + 0.5f * dice.NextSingle());
                throat.Shape(vowels[dice.Next(vowels.Length)]);
                // Consonants are what makes it speech.
                if (dice.Next(3) > 0)
                    for (var part = 0; part < 9; part++) l.Ring(i + s + dice.Next(l.Rate / 25), 3400 * l.Spread(0.35f), 0.0015f, 0.05f * loud * l.Spread(0.4f));
                for (var k = 0; k < syllable; k++)
                {
                    var u = (float)k / syllable;
                    // Phrases fall, and each syllable has a tone of its own.
                    var pitch = voice * excitement * (1.12f - 0.25f * (s + k) / phrase) * (1 + tone * u);
                    l.Sound[(i + s + k) % l.Sound.Length] += loud * throat.Sound(pitch, u, dice.NextSingle() - 0.5f);
                }
                s += syllable;
                if (dice.NextSingle() < 0.12f) s += l.Rate / 10;
            }
            i += phrase + (int)((0.5f + 3 * dice.NextSingle() * dice.NextSingle()) * l.Rate);
        }
    }

    /// <summary>A buzz that passes through three resonances, which glide from vowel to vowel.</summary>
    sealed class Throat(int rate, float size)
    {
        Vector3 from = vowels[0], to = vowels[0], turn, low, band;
        float phase;

        public void Shape(Vector3 vowel) => (from, to) = (to, vowel);

        public float Sound(float pitch, float u, float breath)
        {
            phase += pitch / rate;
            if (phase >= 1) phase--;
            var buzz = phase < 0.6f ? Maths.SmoothStep(0, 0.6f, phase) * 0.9f - 0.4f : -0.4f;
            var mouth = MathF.Pow(MathF.Sin(MathF.PI * MathF.Min(1, 0.92f * u + 0.06f)), 0.6f);
            var air = new Vector3(buzz * mouth + 0.02f * breath * mouth);

            var place = Vector3.Lerp(from, to, MathF.Min(1, 3 * u)) * (size * MathF.PI / rate);
            // For such low turns the sine is the angle itself, nearly.
            turn = 2 * (place - place * place * place / 6);
            low += turn * band;
            band += turn * (air - low - new Vector3(0.14f, 0.09f, 0.08f) * band);
            return Vector3.Dot(band, new Vector3(0.14f, 0.045f, 0.02f));
        }
    }
}
