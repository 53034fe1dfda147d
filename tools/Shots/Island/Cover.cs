namespace Reedhaven.Shots;

/// <summary>The picture at the head of the README, and the same place in the evening and at night.</summary>
public sealed class Cover : IslandShot
{
    public override IReadOnlyList<Look> Looks => [At(10), At(18.5f), At(21)];

    static Look At(float hour) => From(new Vector3(0, 0.5f, 0), 15, 1, 2, hour);
}
