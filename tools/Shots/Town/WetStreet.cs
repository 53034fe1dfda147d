namespace Reedhaven.Shots.Town;

/// <summary>A street with houses on either side and a canal behind them, wet and snowed in, by day and in the evening.</summary>
public sealed class WetStreet : Street
{
    static readonly Look street = new(new Vector3(6, 0.68f, -3.1f), new Vector3(0, 0.62f, -2.8f)) { Width = 960, Height = 540 };
    static readonly Look canal = new(new Vector3(7.5f, 0.55f, 1.3f), new Vector3(0, 0.65f, 0.1f)) { Width = 960, Height = 540 };
    static readonly Look above = From(new Vector3(1, 0.4f, -2.6f), 5, 1.05f, 1.9f) with { Width = 960, Height = 540 };

    public override IReadOnlyList<Look> Looks { get; } =
    [
        street with { Hour = 19.8f, Weather = Weather.Kind.Rain },
        canal with { Hour = 19.8f, Weather = Weather.Kind.Rain },
        above with { Hour = 19.8f, Weather = Weather.Kind.Rain },
        street with { Hour = 14, Weather = Weather.Kind.Rain },
        street with { Hour = 10, Weather = Weather.Kind.Snow, Season = Weather.Season.Winter },
        above with { Hour = 10, Weather = Weather.Kind.Snow, Season = Weather.Season.Winter },
        street with { Hour = 19.8f, Weather = Weather.Kind.Snow, Season = Weather.Season.Winter },
    ];
}
