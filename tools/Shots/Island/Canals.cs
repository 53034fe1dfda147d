namespace Reedhaven.Shots;

/// <summary>Boats on their way through the town that a new player finds, with the ways they take.</summary>
public sealed class Canals : IslandShot
{
    public override int Frames => 3;

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0, 0), 30, 0.3f, 0),
        From(new Vector3(-3, 0.3f, 0), 7, 0.9f, 0.5f),
        From(new Vector3(4, 0.3f, 0), 7, 0.9f, 0.5f),
    ];
}
