namespace Reedhaven.Shots;

/// <summary>The demo town through the day, in each weather and each season.</summary>
public sealed class Weathers : IslandShot
{
    static readonly Vector3 middle = new(1, 0, 0);

    static readonly (float Hour, Weather.Kind Weather, Weather.Season Season)[] rows =
    [
        (14,    Weather.Kind.Rain,     Weather.Season.Spring),
        (10,    Weather.Kind.Snow,     Weather.Season.Winter),
    ];

    public override IReadOnlyList<Look> Looks { get; } = [.. rows.Select(r => From(middle, 25, 0.95f, 0.7f, r.Hour) with { Weather = r.Weather, Season = r.Season })];
}
