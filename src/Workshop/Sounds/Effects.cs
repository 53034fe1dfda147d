/*
 * Adds short decaying tones to the samples of a Loop, one public method for each sound. Most set
 * out blows in seconds and pass them to Strike, which rings the partials of a material together,
 * or to Grains, which scatters tiny ticks; both convert to samples and end in Loop.Ring, which
 * wraps round the end. Siren writes its samples itself. Variation is drawn from l.Dice, so an
 * added or moved draw changes what follows it, even with the same seed.
 */
namespace Reedhaven.Workshop;

/// <summary>The sounds of the player's hand: short, dry, and never quite the same twice.</summary>
static class Effects
{
    /// <summary>How a struck material rings: pitch, seconds, strength.</summary>
    static readonly (float Pitch, float Decay, float Strength)[]
        wood = [(310, 0.03f, 1), (815, 0.02f, 0.8f), (1490, 0.013f, 0.5f), (2600, 0.008f, 0.3f)],
        stone = [(1240, 0.011f, 1), (2130, 0.009f, 0.8f), (3350, 0.007f, 0.6f), (4900, 0.005f, 0.4f)],
        tile = [(1740, 0.05f, 1), (2910, 0.035f, 0.7f), (4230, 0.022f, 0.5f), (6100, 0.012f, 0.3f)],
        bamboo = [(540, 0.026f, 1), (1130, 0.018f, 0.6f), (1710, 0.012f, 0.35f)],
        metal = [(2450, 0.02f, 1), (3900, 0.014f, 0.7f), (5600, 0.01f, 0.5f)],
        lacquer = [(190, 0.05f, 1), (430, 0.035f, 0.8f), (980, 0.018f, 0.4f), (1900, 0.01f, 0.25f)];

    /// <summary>
    /// The first bubble sits at 14 ms, the others near 59, 104 and 149 ms. A rise of 5 over a ring
    /// of 7 × 0.024 s lifts 520 Hz to about 960 Hz.
    /// </summary>
    public static void Water(Loop l)
    {
        // Bubbles close a moment after the splash; one alone would be a beep.
        for (var n = 0; n < 4; n++) l.Ring((0.014f + 0.045f * n * l.Spread(0.3f)) * l.Rate, (520 + 210 * n) * l.Spread(0.3f), 0.024f - 0.003f * n, 0.6f * l.Spread(0.3f), rise: 5);
        Grains(l, 0, 0.2f, 300, 2100, 0.0016f, 0.55f);
    }

    public static void Earth(Loop l)
    {
        Strike(l, 0, [(82, 0.05f, 0.7f), (150, 0.035f, 0.7f), (240, 0.025f, 0.6f), (430, 0.018f, 0.5f)], 1, touch: 0);
        // A small loudspeaker has only the crumbs.
        Grains(l, 0.004f, 0.2f, 160, 1000, 0.003f, 0.42f);
    }

    public static void Plant(Loop l) => Grains(l, 0, 0.28f, 420, 3800, 0.0009f, 0.5f);

    public static void Wall(Loop l)
    {
        Strike(l, 0, stone, 0.5f);
        Strike(l, 0.012f, [(170, 0.04f, 1), (380, 0.025f, 0.6f)], 0.9f);
        Grains(l, 0.02f, 0.1f, 40, 1800, 0.0014f, 0.12f);
    }

    public static void Path(Loop l)
    {
        Strike(l, 0, stone, 1);
        Strike(l, 0.055f + 0.03f * l.Dice.NextSingle(), stone, 0.45f);
    }

    public static void Wood(Loop l)
    {
        Strike(l, 0, wood, 1);
        // Two times in three it rebounds, 80 to 110 ms later.
        if (l.Dice.Next(3) > 0) Strike(l, 0.08f + 0.03f * l.Dice.NextSingle(), wood, 0.4f);
    }

    public static void Unbuild(Loop l)
    {
        // The power above 1 crowds the first blows and widens the later gaps: the second falls at
        // 0.017 s, the last at 0.26 s.
        for (var n = 0; n < 9; n++) Strike(l, 0.3f * MathF.Pow(n / 9f, 1.3f), n % 3 == 0 ? wood : stone, 0.7f * (1 - n / 11f) * l.Spread(0.4f));
        Grains(l, 0.02f, 0.4f, 160, 1300, 0.002f, 0.2f);
    }

    public static void Snap(Loop l)
    {
        Strike(l, 0, bamboo, 0.6f);
        Strike(l, 0.016f, wood, 0.5f);
    }

    public static void Stone(Loop l)
    {
        Strike(l, 0, stone, 0.8f);
        Strike(l, 0, [(520, 0.02f, 1)], 0.5f);
    }

    public static void Tiles(Loop l)
    {
        // The gap is drawn anew for each tile. The third lands at 90 to 130 ms and the fourth at
        // 135 to 195 ms, so they keep their order.
        for (var n = 0; n < 4; n++) Strike(l, n * (0.045f + 0.02f * l.Dice.NextSingle()), tile, (1 - 0.2f * n) * l.Spread(0.3f));
    }

    public static void Fence(Loop l)
    {
        Strike(l, 0, bamboo, 1);
        Strike(l, 0.06f + 0.03f * l.Dice.NextSingle(), bamboo, 0.6f);
    }

    public static void Shutter(Loop l)
    {
        Strike(l, 0, metal, 0.8f);
        Strike(l, 0.004f, wood, 0.3f);
        Strike(l, 0.075f, metal, 0.55f);
    }

    public static void Undo(Loop l)
    {
        // Falling by 2 per second over 7 × 0.05 s, the pitch ends near 0.3 of its start; a ring
        // beyond half a second would pass zero.
        l.Ring(0, 700 * l.Spread(0.05f), 0.05f, 0.6f, rise: -2);
        Strike(l, 0.07f, wood, 0.5f);
    }

    public static void Door(Loop l)
    {
        // The hinge first, then the leaf against its frame.
        for (var n = 0; n < 26; n++) l.Ring((0.012f * n + 0.004f * l.Dice.NextSingle()) * l.Rate, 420 * (1 + 0.012f * n), 0.006f, 0.16f * l.Spread(0.4f));
        // The last creak is over by about 0.35 s, which leaves a short gap before the blow.
        Strike(l, 0.36f, lacquer, 1);
        Strike(l, 0.385f, wood, 0.4f);
    }

    /// <summary>Fuel that goes off: a crack, a roar that dies away, and what falls back to the ground.</summary>
    public static void Blast(Loop l)
    {
        Strike(l, 0, [(46, 0.2f, 5), (71, 0.16f, 5), (118, 0.1f, 5), (240, 0.06f, 5)], 1, touch: 0);
        Thunder.Roll(l, 0.005f, 1.4f, 1.3f);
        Grains(l, 0.35f, 1.5f, 160, 1100, 0.004f, 1.2f);
    }

    public static void Shot(Loop l)
    {
        Strike(l, 0, [(170, 0.03f, 1.2f), (390, 0.016f, 1)], 1, touch: 0);
        Grains(l, 0, 0.05f, 320, 1700, 0.0022f, 0.4f);
        // Walls give it back.
        Grains(l, 0.09f, 0.35f, 220, 700, 0.004f, 0.1f);
    }

    /// <summary>A horn that climbs and falls.</summary>
    public static void Siren(Loop l)
    {
        var turn = 0f;
        for (var i = 0; i < l.Sound.Length; i++)
        {
            var u = (float)i / l.Sound.Length;
            // The phase is summed step by step because the pitch moves, from 540 Hz up to 1160 Hz
            // at about 42 percent and back. Dropping whole turns makes no click, since the
            // overtones are whole multiples.
            turn = (turn + (540 + 620 * MathF.Sin(MathF.PI * MathF.Pow(u, 0.8f))) / l.Rate) % 1;
            var breath = MathF.Min(1, 30 * u) * MathF.Min(1, 5 * (1 - u));
            for (var k = 1; k <= 5; k++) l.Sound[i] += breath * 0.5f / k * MathF.Sin(MathF.Tau * k * turn);
        }
    }

    /// <summary>Good news: a small warm bell.</summary>
    public static void Lantern(Loop l) => Bells.Strike(l, 0, 880, 0.5f * l.Spread(0.15f), 1);

    public static void Wish(Loop l)
    {
        float[] notes = [659.3f, 880, 1108.7f];
        for (var n = 0; n < 3; n++) Bells.Strike(l, (0.13f + 0.01f * l.Dice.NextSingle()) * n * l.Rate, notes[n], 0.5f, 0.8f);
    }

    static void Strike(Loop l, float second, ReadOnlySpan<(float Pitch, float Decay, float Strength)> material, float force, float touch = 0.5f)
    {
        var at = second * l.Rate;
        // One detuning for the whole blow keeps the intervals of the material; each partial then
        // strays only slightly by itself.
        var tune = l.Spread(0.06f);
        foreach (var (pitch, decay, strength) in material) l.Ring(at, pitch * tune * l.Spread(0.02f), decay * l.Spread(0.12f), force * strength * l.Spread(0.15f));
        // Of hard things one also hears the touch itself.
        l.Ring(at, 5200 * l.Spread(0.3f), 0.0006f, touch * force);
    }

    /// <summary>Many faint ticks that thin out, as of leaves, grit or spray.</summary>
    static void Grains(Loop l, float from, float lasting, int count, float pitch, float decay, float strength)
    {
        for (var n = 0; n < count; n++)
        {
            // One draw sets both time and strength, so late ticks are faint: with 0.2 s, a draw of
            // 0.5 starts at 0.05 s at half strength. Squaring puts half of them into the first
            // quarter.
            var u = l.Dice.NextSingle();
            l.Ring((from + lasting * u * u) * l.Rate, pitch * l.Spread(0.5f), decay * l.Spread(0.4f), strength * (1 - u) * MathF.Min(1.8f, l.Spread(0.7f)));
        }
    }
}
