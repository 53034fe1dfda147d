namespace Reedhaven.Shots;

/// <summary>The demo town in a winter without snow: bare crowns, still water, resting beds.</summary>
public sealed class Winter : IslandShot
{
    static readonly Look[] places =
    [
        From(new Vector3(1, 0, 0), 34),
        From(new Vector3(-3, 0.3f, -1), 14),
        From(new Vector3(4, 0.4f, -3), 5, 1.1f, 0.4f),
        new(new Vector3(2.6f, 0.63f, -3.55f), new Vector3(-6, 0.75f, -3.3f)) { FieldOfView = 60 },
    ];

    public override IReadOnlyList<Look> Looks { get; } =
        [.. from place in places select place with { Season = Weather.Season.Winter, Hour = 13 }];
}
