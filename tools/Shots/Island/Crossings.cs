namespace Reedhaven.Shots;

/// <summary>Every kind of bridge over canals of 1, 2, 3, 5 and 8 cells, one to three rows wide, and jetties from either bank.</summary>
public sealed class Crossings : IslandShot
{
    /// <summary>The first column of each canal, and how wide it is.</summary>
    static readonly (int Column, int Width)[] canals = [(24, 1), (29, 2), (35, 3), (42, 5), (51, 8)];

    /// <summary>The first row of each lane, how many lie side by side, and the kind and variant of its bridges.</summary>
    static readonly (int Row, int Rows, string Kind, string Variant)[] lanes =
    [
        (21, 1, "0", ""), (24, 2, "0", ""), (28, 3, "0", ""),
        (33, 1, "1", "0"), (36, 1, "1", "1"), (39, 1, "1", "2"),
        (42, 1, "2", ""), (45, 2, "2", ""), (49, 3, "2", ""),
    ];

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        foreach (var (column, width) in canals)
        {
            Fill(w, Tool.Water, column, 18, width, 60);
            foreach (var (row, rows, kind, variant) in lanes)
            {
                Fill(w, Tool.Path, column - 2, row, width + 4, rows);
                var slot = $"{Grid.Seed(column)}.{Grid.Seed(row)}";
                w.House(Bridges.Key).Set(slot + "/type", kind);
                w.House(Bridges.Key).Set(slot, variant);
            }
        }
        Fill(w, Tool.Path, 49, 55, 5, 1);
        Fill(w, Tool.Path, 55, 58, 6, 2);
        PaintSlanted(w);
        w.BakeHeights();
    }

    /// <summary>Over the widest canal, as a hand paints them: a narrow way and a broad one.</summary>
    internal static void PaintSlanted(World w)
    {
        for (var n = 0; n < 12; n++)
        {
            Fill(w, Tool.Path, 49 + n, 61 + n / 2, 1, 1 + n % 2);
            Fill(w, Tool.Path, 49 + n, 69 + n / 3, 1, 2);
        }
    }

    static Vector3 At(float column, float row, float y = 0.4f) => new(column - 48, y, row - 48);

    static readonly Look[] day =
    [
        From(At(40, 37), 30, 0.6f, 0.3f),
        From(At(36.5f, 23.5f), 4.5f, 1.2f, 0.35f),
        new(At(36.5f, 18.5f, 0.22f), At(36.5f, 25, 0.45f)) { FieldOfView = 60 },
        From(At(36.5f, 36.5f, 0.6f), 5.5f, 1.15f, 0.5f),
        new(At(33.9f, 36.5f, 0.64f), At(40, 36.6f, 0.62f)) { FieldOfView = 60 },
        From(At(55, 56), 8, 1, 0.2f),
        From(At(55, 67.5f), 9, 0.7f, 0.2f),
    ];

    public override IReadOnlyList<Look> Looks => [.. day, day[1] with { Hour = 19 }, day[3] with { Hour = 19 }];
}
