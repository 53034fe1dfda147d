namespace Reedhaven.Shots;

/// <summary>The town cooks: in the morning, at noon and in the evening; at night it does not, and a map full of houses has more chimneys than puffs.</summary>
public sealed class Smoke : IslandShot
{
    static readonly Look roofs = From(new Vector3(8, 1.5f, -2), 7, 1.15f) with { Width = 960, Height = 540 };

    // Puffs need some seconds to rise.
    public override int Frames => 300;

    public override IReadOnlyList<Look> Looks { get; } =
    [
        roofs with { Hour = 7.17f },
        roofs with { Hour = 11.67f },
        roofs with { Hour = 17.67f },
        roofs with { Hour = 21 },
        From(new Vector3(0, 1, 0), 20, 1.15f, hour: 17.8f) with { Width = 960, Height = 540 },
    ];

    public override void Before(Look look)
    {
        if (look != Looks[^1]) return;
        var w = Island.World;
        var a = w.area;
        for (var j = a.YMin; j < a.YMax; j++) Fill(w, Tool.Land, a.XMin, j, a.Width, 1);
        for (var j = a.YMin; j < a.YMax; j++) Fill(w, j % 8 is 0 ? Tool.Path : Tool.House, a.XMin, j, a.Width, 1);
        w.BakeHeights();
        Island.RebuildAll();
    }
}
