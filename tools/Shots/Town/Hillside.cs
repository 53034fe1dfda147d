/*
 * Paints two streets of houses and then shapes the ground beneath them by hand, one street
 * climbing along its length and the other lying across a slope. The heights are baked before the
 * slopes are written into w.height, and HousesChanged follows once both stand.
 */
namespace Reedhaven.Shots.Town;

/// <summary>Rows of houses along a slope and across it, seen by somebody who walks before and behind them.</summary>
public sealed class Hillside : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        w.BakeHeights();
        Fill(w, Tool.Path, 36, 44, 24, 1);
        Fill(w, Tool.House, 36, 43, 24, 1);
        Fill(w, Tool.Path, 36, 52, 24, 1);
        Fill(w, Tool.House, 36, 51, 24, 1);

        // The first street climbs, the second lies below its houses
        for (var z = 0; z < Grid.V; z++)
            for (var x = 0; x < Grid.V; x++)
            {
                // From height points to cells, as each cell has Grid.Sub points along a side.
                var (i, j) = ((float)x / Grid.Sub, (float)z / Grid.Sub);
                // Climbs with i: 0.35 above the land at i = 44, and level at 0.98 from i = 62.
                if (j is > 36 and < 48) w.height[x + Grid.V * z] = Grid.LandH + 0.035f * Maths.Clamp(i - 34, 0, 28);
                // Falls as j grows: 1.98 above the land at j = 51, where the houses begin, and
                // 1.76 at j = 52, where the street does.
                if (j is >= 48 and < 60) w.height[x + Grid.V * z] = Grid.LandH + 0.22f * Maths.Clamp(60 - j, 0, 12);
            }
        w.HousesChanged();
    }

    /// <summary>
    /// Eyes and targets are fixed points that don't follow the ground, so a change to the slopes
    /// means moving them too.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(-9.2f, 0.95f, -2.2f), new Vector3(-11, 0.6f, -4.2f)) { FieldOfView = 60 },
        new(new Vector3(-0.5f, 1.25f, -2.4f), new Vector3(-2.5f, 0.85f, -4.2f)) { FieldOfView = 60 },
        new(new Vector3(-10.5f, 0.9f, -7), new Vector3(-11, 0.6f, -4.2f)) { FieldOfView = 60 },
        new(new Vector3(-6, 2, 6.4f), new Vector3(-8.5f, 2.1f, 3.6f)) { FieldOfView = 60 },
        new(new Vector3(-6, 2.9f, 1.2f), new Vector3(-8.5f, 2.4f, 3.3f)) { FieldOfView = 60 },
        From(new Vector3(-6, 1, 0), 16, 1, 0.3f),
    ];
}
