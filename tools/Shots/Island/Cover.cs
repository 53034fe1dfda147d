namespace Reedhaven.Shots;

/// <summary>The picture at the head of the README.</summary>
public sealed class Cover : IslandShot
{
    public override IReadOnlyList<Look> Looks => [From(new Vector3(0, 0.5f, 0), 15, 1, 2, 10)];
}
