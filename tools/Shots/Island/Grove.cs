namespace Reedhaven.Shots;

/// <summary>A wood on the island of the demo from four distances, with sculpted crowns and without.</summary>
public sealed class Grove : IslandShot
{
    static readonly Vector3 middle = new(-1, 0.3f, 7);

    /// <summary>Then the wood is shown as it grows where no sculpted trees are.</summary>
    const float Bare = 12.9f;

    static readonly Look[] day =
    [
        From(middle, 34),
        From(middle, 14),
        From(middle + new Vector3(3.5f, 1, 4.5f), 5, 1.3f),
        new(middle + new Vector3(-0.5f, 0.25f, 2.2f), middle + new Vector3(-1.5f, 0.8f, -2)) { FieldOfView = 60 },
    ];

    public override IReadOnlyList<Look> Looks { get; } =
        [.. day, day[1] with { Hour = 18.5f }, day[3] with { Hour = 18.5f }, day[1] with { Hour = 21 }, .. day.Select(look => look with { Hour = Bare })];

    protected override void Paint(World w) => Fill(w, Tool.Tree, 40, 52, 13, 7);

    public override void Before(Look look)
    {
        if (look.Hour != Bare || Island.shellMaterial is null) return;
        Island.shellMaterial = null;
        Island.RebuildAll();
    }
}
