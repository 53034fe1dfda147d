namespace Reedhaven.Workshop;

/// <summary>Rain as single drops before a wash of distant ones.</summary>
static class Rain
{
    /// <param name="drops">Heard singly in a second.</param>
    /// <param name="wash">Strength of the distant rain beside them.</param>
    /// <param name="rumble">Strength of the deep sound of a downpour.</param>
    public static void Fall(Loop l, int drops, float wash, float rumble)
    {
        var dice = l.Dice;
        for (var n = (int)(drops * l.Seconds); n > 0; n--)
        {
            var at = dice.NextDouble() * l.Sound.Length;
            var near = l.Spread(0.8f);
            switch (dice.NextDouble())
            {
                // On stone, on wood and tiles, on water
                case < 0.6: l.Ring(at, 3600 * l.Spread(0.55f), 0.0005f * l.Spread(0.4f), near); break;
                case < 0.85: l.Ring(at, 1500 * l.Spread(0.45f), 0.0015f * l.Spread(0.4f), near * 0.5f); break;
                default: l.Ring(at, 1900 * l.Spread(0.4f), 0.006f * l.Spread(0.3f), near * 0.25f, rise: 8); break;
            }
        }
        l.Level(0.1f);

        var gusts = l.Curve(2, 12);
        l.Add(Loop.Shape(l.Low(l.High(l.Noise(), 350, 0.5f), 4000, 0.4f), t => 0.75f + 0.5f * gusts.At(t)), 0.1f * wash);
        if (rumble > 0) l.Add(Loop.Shape(l.Low(l.Low(l.Noise(), 260, 0.5f), 700, 0.5f), t => 0.5f + gusts.At(t)), 0.1f * rumble);
    }
}
