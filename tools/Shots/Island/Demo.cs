/*
 * Shows the town as the base class builds it, with only the looks chosen here.
 */
namespace Reedhaven.Shots;

/// <summary>The town that a new player finds.</summary>
public sealed class Demo : IslandShot
{
    /// <summary>
    /// The evening and night looks are copies of these, so a change here changes them too.
    /// </summary>
    static readonly Look[] day =
    [
        From(new Vector3(1, 0, 0), 34),
        From(new Vector3(-3, 0.3f, -1), 14),
        From(new Vector3(7, 0.3f, 0), 6, 1.1f, 2.6f),
        new(new Vector3(2.6f, 0.63f, -3.55f), new Vector3(-6, 0.75f, -3.3f)) { FieldOfView = 60 },
        From(new Vector3(-7, 0.3f, -6), 7, 0.9f, -0.9f),
    ];

    public override IReadOnlyList<Look> Looks =>
        [.. day, .. day.Select(look => look with { Hour = 18.5f }), day[0] with { Hour = 21 }, day[1] with { Hour = 21 }];
}
