namespace Reedhaven.Workshop;

/// <summary>Fire, rooms and plain noise.</summary>
static class Indoors
{
    /// <param name="crackles">In a second; most are faint.</param>
    /// <param name="roar">Strength of the flames beside them.</param>
    public static void Fire(Loop l, int crackles, float roar)
    {
        var dice = l.Dice;
        var lively = l.Curve(3, 30);
        for (var n = (int)(crackles * l.Seconds); n > 0; n--)
        {
            var at = dice.NextSingle();
            if (dice.NextSingle() > lively.At(at)) continue;
            var loud = l.Spread(1.3f);
            // One crack is a handful of splinters.
            for (var part = 1 + dice.Next(5); part > 0; part--)
                l.Ring(at * l.Sound.Length + dice.Next(500), 2100 * l.Spread(0.7f), 0.0012f * l.Spread(0.6f), loud * dice.NextSingle());
        }
        l.Level(0.1f);
        var flames = l.Curve(20, 160);
        l.Add(Loop.Shape(l.Low(l.High(l.Noise(), 60, 0.5f), 340, 0.5f), t => 0.4f + 0.6f * flames.At(t)), 0.1f * roar);
        l.Add(l.Low(l.High(l.Noise(), 900, 0.5f), 5000, 0.4f), 0.012f * roar);
    }

    /// <summary>The hum of a quiet house; now and then a beam settles.</summary>
    public static void Home(Loop l)
    {
        var breath = l.Curve(1, 6);
        l.Add(Loop.Shape(l.Low(l.Low(l.Noise(), 180, 0.5f), 900, 0.4f), t => 0.8f + 0.4f * breath.At(t)), 0.1f);
        l.Add(l.Low(l.High(l.Noise(), 400, 0.5f), 3000, 0.4f), 0.014f);
        for (var n = 0; n < 5; n++)
        {
            var at = l.Dice.NextDouble() * l.Sound.Length;
            for (var part = 0; part < 3; part++) l.Ring(at + l.Dice.Next(900), 310 * l.Spread(0.8f), 0.02f, 0.12f * l.Spread(0.5f));
        }
    }

    /// <summary>Noise that loses so many decibels with each octave.</summary>
    public static void Plain(Loop l, int falling)
    {
        var air = l.Noise();
        switch (falling)
        {
            case 0: l.Add(l.Low(air, 12000, 0.5f), 0.1f); break;
            case 3:
                // Shelves an octave and a half apart make the slope.
                foreach (var edge in (float[])[90, 250, 700, 2000, 5600]) l.Add(l.Low(l.High(l.Noise(), edge * 0.35f, 0.5f), edge, 0.5f), 0.05f);
                break;
            default:
                var sum = 0f;
                for (var round = 0; round < 2; round++)
                    for (var i = 0; i < air.Length; i++) l.Sound[i] = sum += 0.008f * (air[i] - sum);
                l.High(l.Sound, 30);
                break;
        }
    }
}
