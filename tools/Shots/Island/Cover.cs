namespace Reedhaven.Shots;

/// <summary>The picture at the head of the README.</summary>
public sealed class Cover : IslandShot
{
    public override IReadOnlyList<Look> Looks => [From(new Vector3(-2.5f, 0, -1), 23, 1.1f, 3.6f, 9.5f)];
}
