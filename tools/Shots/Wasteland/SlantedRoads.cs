namespace Reedhaven.Shots;

/// <summary>Roads painted across the grid: narrow and broad ones, a winding one, and a crossing.</summary>
public sealed class SlantedRoads : StrokeSheet
{
    protected override WorldTheme Theme => WorldTheme.Wasteland;

    protected override Action<Hand>[] Tries { get; } =
    [
        h => h.Path(P(-4, -4), P(4, 4)),
        h => h.Path(P(-5, -2.5f), P(5, 2.5f)),
        h => h.Draw(Tool.Path, 3, StreetDensity.Balanced, P(-2, -5), P(2, 5)),
        h => h.Path(P(-5, -3), P(-2, -2.5f), P(1, 0), P(2, 3), P(5, 4)),
        h => h.Path(P(-4, -4), P(4, 4)).Path(P(-4, 4), P(4, -4)),
    ];
}
