namespace Reedhaven.Shots;

/// <summary>The demo town as one sees it who walks through it, from morning to night.</summary>
public sealed class Strolls : IslandShot
{
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(-4, 0.3f, -1), 9, 1.05f, 2.6f, 9),
        From(new Vector3(2.6f, 0.6f, 2.4f), 4, 1.42f, 5.2f, 15.5f),
        From(new Vector3(2.6f, 0.6f, 2.4f), 4, 1.42f, 2.1f, 15.5f),
        From(new Vector3(2.2f, 0.9f, 2.9f), 1.3f, 1.5f, 5.2f, 10),
        From(new Vector3(3.4f, 0.5f, 5.2f), 2.6f, 1.3f, 5.2f, 10),
        From(new Vector3(1, 0, 0), 26, 0.85f, 0.7f, 14) with { Weather = new Vector4(1, 0, 0.7f, 0.9f) },
        From(new Vector3(1, 0, 0), 26, 0.85f, 3.4f, 20),
    ];
}
