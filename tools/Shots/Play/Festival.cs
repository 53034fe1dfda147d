/*
 * Fills the sky over a street anew for each look, with lanterns at all hours and fireworks only in
 * the evening.
 */
namespace Reedhaven.Shots;

/// <summary>Fireworks and sky lanterns over a street on the water.</summary>
public sealed class Festival : Town.Street
{
    public override IReadOnlyList<Look> Looks { get; } =
    [
        From(new Vector3(0, 3, 0), 34, 1.25f, 0.5f, 20.5f),
        new(new Vector3(2, 0.9f, 24), new Vector3(0, 3.2f, 0)) { Hour = 20.5f },
        new(new Vector3(9, 0.68f, -3.1f), new Vector3(0, 2.7f, -2.9f)) { Hour = 20.5f, FieldOfView = 58 },
        new(new Vector3(2, 0.9f, 24), new Vector3(0, 3.2f, 0)) { Hour = 20.5f, Weather = Weather.Kind.Fog },
        new(new Vector3(1, 0.8f, 15), new Vector3(0, 2.4f, 0)) { Hour = 13 },
    ];

    public override void Before(Look look)
    {
        base.Before(look);
        Chance.Dice = new Random(4);
        SkyLanterns.Clear();
        // The remainders scatter the lanterns without chance: n = 3 gives x = -4, height 3.3 and z
        // = 1.
        for (var n = 0; n < SkyLanterns.MaxLanterns; n++) SkyLanterns.Launch(Island, new Vector3(-8 + n * 7 % 17, 0.6f + 0.45f * (n * 5 % 9), n * 3 % 7 - 1));
        if (look.Hour < 19) return;
        for (var n = 0; n < 16; n++)
        {
            Fireworks.LaunchNow(n < 12 ? 1 : 2);
            // Time passes between launches, so the bursts differ in age: 3.52 s for the first,
            // 0.22 s for the last.
            Fireworks.Advance(0.22f);
        }
    }
}
