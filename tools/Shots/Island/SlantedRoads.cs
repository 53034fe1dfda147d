namespace Reedhaven.Shots;

/// <summary>Roads painted across the grid: narrow and broad ones, a winding one, a crossing, and one between houses.</summary>
public class SlantedRoads : StrokeSheet
{
    protected override WorldTheme Theme => WorldTheme.Wasteland;

    protected override Action<Hand>[] Tries { get; } =
    [
        h => h.Path(P(-4, -4), P(4, 4)),
        h => h.Path(P(-5, -2.5f), P(5, 2.5f)),
        h => h.Draw(Tool.Path, 3, StreetDensity.Balanced, P(-2, -5), P(2, 5)),
        h => h.Path(P(-5, -3), P(-2, -2.5f), P(1, 0), P(2, 3), P(5, 4)),
        h => h.Path(P(-4, -4), P(4, 4)).Path(P(-4, 4), P(4, -4)),
        h => h.Path(P(-5, -3), P(5, 3)).Houses(P(-4, -5), P(5, 0.4f)).Houses(P(-5, -0.4f), P(4, 5)),
    ];

    /// <summary>Each from afar, then the first and the last one from a quarter, from a street's distance and as a walker sees them.</summary>
    public override IReadOnlyList<Look> Looks =>
    [
        .. base.Looks,
        .. from hour in (float[])[12, 18.5f]
           from n in (int[])[0, Tries.Length - 1]
           from look in (Look[])[From(Place(n), 14), From(Place(n), 5), new Look(Place(n) + new Vector3(-2.4f, 0.27f, -2.4f), Place(n) + new Vector3(0, 0.2f, 0)) { FieldOfView = 55 }]
           select look with { Hour = hour },
    ];
}

/// <summary>The same in the water town.</summary>
public sealed class SlantedLanes : SlantedRoads
{
    protected override WorldTheme Theme => WorldTheme.WaterTown;
}
