namespace Reedhaven.Workshop;

/// <summary>A town that nobody looks after: sand on the wind, loose iron, crows, a set that still receives something.</summary>
static class Wastes
{
    /// <summary>Wind that carries sand along the ground.</summary>
    /// <param name="sand">How dense it is; a storm also drums on every wall.</param>
    public static void Sand(Loop l, float howl, float force, float sand)
    {
        Winds.Blow(l, howl, 0, force);
        var drift = l.Curve(2, 16);
        var grains = l.Curve(90, 300);
        l.Add(Loop.Shape(l.Low(l.High(l.Noise(), 2600, 0.5f), 8200, 0.4f), t =>
        {
            var g = drift.At(t);
            return (0.1f + g * g) * (0.5f + grains.At(t));
        }), 0.05f * sand);
        if (sand < 1) return;

        // Grains and small stones against sheet iron
        for (var n = (int)(24 * l.Seconds); n > 0; n--)
        {
            var at = l.Dice.NextSingle();
            if (l.Dice.NextSingle() < drift.At(at)) l.Ring(at * l.Sound.Length, 2900 * l.Spread(0.6f), 0.002f, 0.05f * l.Spread(1.1f));
        }
    }

    /// <summary>A loose sheet that lifts and falls back, and a hinge that turns a little. Between them it is long quiet.</summary>
    public static void Iron(Loop l)
    {
        var dice = l.Dice;
        for (var at = 1.5f; at < l.Seconds - 4; at += 15 + 25 * dice.NextSingle())
        {
            if (dice.NextSingle() < 0.4f)
            {
                Creak(l, at, 0.5f + 0.9f * dice.NextSingle(), 260 * l.Spread(0.5f), 0.35f * l.Spread(0.4f));
                continue;
            }
            float pitch = 130 * l.Spread(0.4f), late = 0;
            for (var claps = 2 + dice.Next(4); claps > 0; claps--)
            {
                var loud = l.Spread(0.5f);
                foreach (var (up, decay, part) in ((float, float, float)[])[(1, 0.16f, 1), (2.31f, 0.1f, 0.6f), (3.87f, 0.06f, 0.5f), (6.2f, 0.035f, 0.3f), (9.7f, 0.02f, 0.2f)])
                    l.Ring((at + late) * l.Rate, pitch * up * (1 + 0.01f * l.Bell()), decay, 0.4f * loud * part);
                late += 0.16f + 0.5f * dice.NextSingle();
            }
        }
        l.Level(0.05f);
        l.Outdoors(0.7f, 0.12f);
    }

    /// <summary>Iron that rubs on iron: it sticks and slips, faster and slower.</summary>
    static void Creak(Loop l, float second, float length, float pitch, float strength)
    {
        var slips = l.Curve(20, 60);
        for (var t = 0f; t < length;)
        {
            var u = t / length;
            var swell = MathF.Sin(MathF.PI * u);
            foreach (var up in (float[])[1, 2.76f, 5.4f]) l.Ring((second + t) * l.Rate, pitch * up * (1 + 0.25f * u), 0.012f, strength * swell / up);
            t += 0.008f + 0.014f * slips.At(u);
        }
    }

    /// <summary>Rough calls in twos and threes, from roofs some way off.</summary>
    public static void Crows(Loop l)
    {
        var dice = l.Dice;
        for (var bird = 0; bird < 3; bird++)
        {
            float home = 480 + 160 * dice.NextSingle(), far = 0.25f + 0.75f * dice.NextSingle();
            for (var at = 1 + 60 * dice.NextSingle(); at < l.Seconds - 2; at += 45 + 60 * dice.NextSingle())
                for (var calls = 1 + dice.Next(3); calls > 0; calls--)
                {
                    var length = 0.24f + 0.16f * dice.NextSingle();
                    Caw(l, at, length, home * l.Spread(0.06f), far * l.Spread(0.2f));
                    at += length + 0.14f + 0.2f * dice.NextSingle();
                }
        }
        l.Low(l.High(l.Sound, 500, 0.6f), 3200, 0.6f);
        l.Level(0.06f);
        l.Outdoors(0.9f, 0.1f);
    }

    static void Caw(Loop l, float second, float length, float pitch, float strength)
    {
        float phase = 0, rough = 0;
        var samples = (int)(length * l.Rate);
        for (var n = 0; n < samples; n++)
        {
            var u = (float)n / samples;
            phase = (phase + pitch * (1.08f - 0.3f * u * u) / l.Rate) % 1;
            // The throat opens and shuts some seventy times a second, never evenly.
            rough = (rough + (62 + 20 * MathF.Sin(9 * u)) / l.Rate) % 1;
            var swell = MathF.Pow(MathF.Sin(MathF.PI * MathF.Min(1, 0.06f + 0.94f * u)), 0.6f);
            var buzz = (phase < 0.3f ? 1 - phase / 0.3f : 0) - 0.15f;
            l.Sound[((int)(second * l.Rate) + n) % l.Sound.Length] += strength * swell * buzz * (0.35f + 0.65f * rough);
        }
    }

    /// <summary>Many people far away who only breathe and hum, none of them in a hurry.</summary>
    public static void Lost(Loop l)
    {
        var dice = l.Dice;
        for (var n = (int)(3 * l.Seconds); n > 0; n--)
        {
            float at = dice.NextSingle() * l.Seconds, length = 1.4f + 2.2f * dice.NextSingle(), pitch = 88 * l.Spread(0.35f), near = l.Spread(0.4f), bend = 0.14f * l.Bell();
            var phase = 0f;
            var samples = (int)(length * l.Rate);
            for (var i = 0; i < samples; i++)
            {
                var u = (float)i / samples;
                phase = (phase + pitch * (1 + bend * MathF.Sin(MathF.PI * u) + 0.012f * MathF.Sin(31 * u * length)) / l.Rate) % 1;
                var swell = MathF.Sin(MathF.PI * u);
                l.Sound[((int)(at * l.Rate) + i) % l.Sound.Length] += near * swell * swell * (phase < 0.55f ? MathF.Sin(MathF.PI * phase / 0.55f) - 0.35f : -0.35f);
            }
        }
        var throat = l.Band([.. l.Sound], 480, 1.4f);
        l.Low(l.Sound, 260, 0.6f);
        // A small loudspeaker has nothing below it.
        for (var i = 0; i < throat.Length; i++) l.Sound[i] = 0.3f * l.Sound[i] + 3 * throat[i];
        l.Level(0.07f);
        var breath = l.Curve(3, 18);
        l.Add(Loop.Shape(l.Band(l.Noise(), 700, 0.5f), t => 0.25f + breath.At(t)), 0.022f);
        // The air between takes what would make them near.
        l.Low(l.Sound, 1100, 0.5f);
        l.Outdoors(0.9f, 0.1f);
    }

    /// <summary>Desert insects: few, far apart, over an empty plain.</summary>
    public static void Night(Loop l)
    {
        Creatures.Crickets(l, 4);
        l.Low(l.Sound, 5200, 0.6f);
        l.Outdoors(0.6f, 0.3f);
    }

    /// <summary>A station that comes and goes: a slow tune behind hiss, whistles and crackle.</summary>
    public static void Radio(Loop l)
    {
        var dice = l.Dice;
        float[] steps = [0, 3, 5, 7, 10, 12];
        var step = 2;
        for (var at = 0f; at < l.Seconds - 1;)
        {
            step = Math.Clamp(step + dice.Next(-2, 3), 0, steps.Length - 1);
            var length = dice.NextSingle() < 0.3f ? 1.3f : 0.65f;
            var pitch = 311 * MathF.Pow(2, steps[step] / 12);
            foreach (var (up, loud) in ((float, float)[])[(1, 1), (2, 0.5f), (3, 0.25f)]) l.Ring(at * l.Rate, pitch * up, 0.45f * length, loud);
            at += length;
        }
        var reception = l.Curve(2, 9);
        Loop.Shape(l.Sound, t => 0.1f + 0.9f * reception.At(t));
        l.Level(0.06f);
        l.Add(Loop.Shape(l.Noise(), t => 1.15f - reception.At(t)), 0.035f);
        for (var n = (int)(9 * l.Seconds); n > 0; n--) l.Ring(dice.NextSingle() * l.Sound.Length, 1700 * l.Spread(0.5f), 0.0015f, 0.12f * l.Spread(0.9f));
        // What a small loudspeaker lets through
        l.Low(l.High(l.Sound, 420, 0.9f), 2900, 0.9f);
    }

    /// <summary>Pipes and scrap on strings; rust takes the ringing from them.</summary>
    public static void Chime(Loop l)
    {
        var gusts = l.Curve(2, 8);
        float[] pitches = [392, 466, 523, 622, 784];
        for (var n = (int)(1.6f * l.Seconds); n > 0; n--)
        {
            var at = l.Dice.NextSingle();
            if (l.Dice.NextSingle() > gusts.At(at) * gusts.At(at)) continue;
            var (pitch, loud) = (pitches[l.Dice.Next(pitches.Length)] * (1 + 0.006f * l.Bell()), l.Spread(0.3f));
            foreach (var (up, decay, part) in ((float, float, float)[])[(1, 0.5f, 1), (2.76f, 0.22f, 0.6f), (5.4f, 0.08f, 0.35f), (8.9f, 0.02f, 0.2f)])
                l.Ring(at * l.Sound.Length, pitch * up, decay, loud * part);
        }
        l.Level(0.06f);
        l.Outdoors(0.5f, 0.16f);
    }
}
