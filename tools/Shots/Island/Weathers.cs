/*
 * Crosses ten kinds of weather with two hours and four places, which makes 80 looks. Each weather
 * comes first at its own hour and then at 21, with the four places in turn. Moment adds lightning
 * to the storm looks with a high enough eye.
 */
using Kind = Reedhaven.Weather.Kind;
using Season = Reedhaven.Weather.Season;

namespace Reedhaven.Shots;

/// <summary>The demo town in every kind of weather from four distances, by day and at night.</summary>
public sealed class Weathers : IslandShot
{
    static readonly Look[] places =
    [
        From(new Vector3(1, 0, 0), 34),
        From(new Vector3(-3, 0.3f, -1), 14),
        From(new Vector3(4, 0.4f, -3), 5, 1.1f, 0.4f),
        new(new Vector3(2.6f, 0.63f, -3.55f), new Vector3(-6, 0.75f, -3.3f)) { FieldOfView = 60 },
    ];

    static readonly (Kind Kind, Season Season, float Hour)[] days =
    [
        (Kind.Clear,    Season.Spring, 11),
        (Kind.Partly,   Season.Autumn, 15),
        (Kind.Cloudy,   Season.Summer, 14),
        (Kind.Fog,      Season.Autumn, 8),
        (Kind.Drizzle,  Season.Spring, 14),
        (Kind.Rain,     Season.Summer, 14),
        (Kind.Storm,    Season.Summer, 16),
        (Kind.Flurry,   Season.Winter, 10),
        (Kind.Snow,     Season.Winter, 12),
        (Kind.Blizzard, Season.Winter, 14),
    ];

    public override IReadOnlyList<Look> Looks { get; } =
        [.. from day in days
            from hour in (float[])[day.Hour, 21]
            from place in places
            select place with { Weather = day.Kind, Season = day.Season, Hour = hour, Width = 960, Height = 540 }];

    /// <summary>Lightning strikes in the storm, where the whole town is seen.</summary>
    public override void Moment(Look look)
    {
        // The eyes of the first three places are at heights of about 20.6, 8.8 and 2.7, so they
        // get the strike; the last, at 0.63, does not.
        if (look.Weather != Kind.Storm || look.Eye.Y < 2) return;
        Weather.Instance!.Strike();
        // The daylight is set again after the strike, for this look's hour and distance.
        Daylight.Set(Light.Sun, Scene.MainCamera, look.Hour, Vector3.Distance(look.Eye, look.Target));
    }
}
