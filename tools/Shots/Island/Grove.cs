namespace Reedhaven.Shots;

/// <summary>A wood on the island of the demo from four distances, with sculpted crowns and without.</summary>
public sealed class Grove : IslandShot
{
    static readonly Vector3 middle = new(-1, 0.3f, 7);

    // The second half shows the wood as it grows where no sculpted trees are.
    public override IReadOnlyList<Look> Looks { get; } = [.. From(12.9f), .. From(13)];

    static Look[] From(float hour) =>
    [
        From(middle, 34, hour: hour),
        From(middle, 14, hour: hour),
        From(middle + new Vector3(3.5f, 1, 4.5f), 5, 1.3f, hour: hour),
        new Look(middle + new Vector3(-0.5f, 0.25f, 2.2f), middle + new Vector3(-1.5f, 0.8f, -2)) { Hour = hour, FieldOfView = 60 },
    ];

    protected override void Paint(World w) => Fill(w, Tool.Tree, 40, 52, 13, 7);

    public override void Before(Look look)
    {
        if (look.Hour < 13 || Island.shellMaterial is null) return;
        Island.shellMaterial = null;
        Island.RebuildAll();
    }
}
