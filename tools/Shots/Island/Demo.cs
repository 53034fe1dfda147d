namespace Reedhaven.Shots;

/// <summary>The town that a new player finds.</summary>
public sealed class Demo : IslandShot
{
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(1, 0, 0), 34),
        From(new Vector3(-3, 0.3f, -1), 14),
        From(new Vector3(-6, 0.3f, 0), 5, 1.2f),
        From(new Vector3(1, 0, 0), 34, hour: 18.5f),
    ];
}
