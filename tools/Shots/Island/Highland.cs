namespace Reedhaven.Shots;

/// <summary>The highland as a player first sees it, with a glacier between its peaks, from all distances and through the day.</summary>
public sealed class Highland : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            // The view with which the highland opens
            var valley = From(new Vector3(-0.4f, 0.6f, -7.1f), 27.8f, 1.1f, 3.48f, 15.5f);
            var pier = new Look(new Vector3(-1.5f, 0.62f, -11.5f), new Vector3(1.5f, 1.3f, 2)) { FieldOfView = 58 };
            // Across the lake to the peaks that it mirrors
            var lake = new Look(new Vector3(4, 0.7f, -11.5f), new Vector3(4, 1.2f, 2)) { FieldOfView = 50 };
            return
            [
                valley, valley with { Hour = 18.5f }, valley with { Hour = 21 },
                From(new Vector3(0, 0.5f, 1), 34, 1.05f, 3.6f),
                From(new Vector3(-2, 0.6f, -6), 14, 1.2f, 4.2f),
                From(new Vector3(12, 2.5f, 9), 14, 1.15f, 3.5f),
                From(new Vector3(9, 0.8f, 1), 8, 1.2f, 3.4f),
                From(new Vector3(9, 0.3f, -9), 5, 1.2f, 0.6f),
                new Look(new Vector3(-1.5f, 0.75f, -6), new Vector3(-1.5f, 0.75f, 4)) { FieldOfView = 58 },
                pier with { Hour = 18 }, pier with { Hour = 21 },
                From(new Vector3(0, 0.5f, 1), 70, 1.25f, 2.6f, 18),
                lake, lake with { Hour = 18 },
            ];
        }
    }

    public override void Build()
    {
        base.Build();
        Live();
    }

    /// <summary>A tongue of ice with a moraine beside it, down towards the lake.</summary>
    protected override void Paint(World w)
    {
        w.BeginStroke();
        for (var n = 0; n < 8; n++) w.Sculpt(new(12.5f, 13), new(12, 6), 2.4f, SculptMode.Glacier, 0.4f);
        for (var n = 0; n < 4; n++) w.Sculpt(new(15, 9), new(14, 4.5f), 0.9f, SculptMode.Moraine, 0.4f);
        w.EndStroke();
    }
}
