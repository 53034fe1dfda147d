/*
 * Paints a grid of canals and streets in which each meeting is one crossing, with its kind written
 * into the world's house data. Piers and slanted crossings are added after that, and the ground is
 * baked last. The looks name places by column and row, which At turns into world positions.
 */
namespace Reedhaven.Shots;

/// <summary>Every kind of the highland's bridges over water of 1, 2, 3, 5 and 8 cells, one to three rows wide, and piers.</summary>
public sealed class HighlandCrossings : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    /// <summary>
    /// Columns are spaced so that the streets, two cells longer than the water at either end,
    /// adjoin: 22 to 26, 27 to 32, 33 to 39, 40 to 48, 49 to 60. A wider canal means moving those
    /// after it.
    /// </summary>
    static readonly (int Column, int Width)[] canals = [(24, 1), (29, 2), (35, 3), (42, 5), (51, 8)];
    static readonly (int Row, int Rows, string Kind)[] lanes = [(21, 1, "0"), (24, 2, "0"), (28, 3, "0"), (33, 1, "1"), (37, 2, "1"), (42, 1, "2"), (45, 2, "2"), (49, 3, "2")];

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        foreach (var (column, width) in canals)
        {
            Fill(w, Tool.Water, column, 18, width, 60);
            foreach (var (row, rows, kind) in lanes)
            {
                Fill(w, Tool.Path, column - 2, row, width + 4, rows);
                // The key is the crossing's first water cell, not the start of the street two
                // cells before it.
                w.House(Bridges.Key).Set($"{Grid.Seed(column)}.{Grid.Seed(row)}/type", kind);
            }
        }
        // Both streets end within the widest canal, columns 51 to 58. This one covers three cells
        // of water from the left bank, the next four from the right.
        Fill(w, Tool.Path, 49, 55, 5, 1);
        Fill(w, Tool.Path, 55, 58, 6, 2);
        Crossings.PaintSlanted(w);
        w.BakeHeights();
    }

    static Vector3 At(float column, float row, float y = 0.4f) => new(column - 48, y, row - 48);

    public override IReadOnlyList<Look> Looks =>
    [
        From(At(40, 37), 30, 0.6f, 0.3f),
        From(At(36.5f, 21.5f), 3.6f, 1.25f, 0.35f),
        From(At(36.5f, 25), 4.5f, 1.2f, 0.35f),
        From(At(36.5f, 33.5f, 0.6f), 4.5f, 1.25f, 0.5f),
        new(At(33.2f, 33.5f, 0.64f), At(40, 33.6f, 0.62f)) { FieldOfView = 60 },
        From(At(36.5f, 46), 5.5f, 1.15f, 0.5f),
        From(At(55, 56), 8, 1, 0.2f),
        From(At(36.5f, 33.5f, 0.6f), 4.5f, 1.25f, 0.5f, 20),
        new(At(33.2f, 21.5f, 0.6f), At(40, 21.6f, 0.55f)) { FieldOfView = 60 },
        new(At(33.2f, 25, 0.6f), At(40, 25, 0.55f)) { FieldOfView = 60 },
        From(At(55, 67.5f), 9, 0.7f, 0.2f),
    ];
}
