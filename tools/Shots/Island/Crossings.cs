namespace Reedhaven.Shots;

/// <summary>Every kind of bridge over canals of 1, 2, 3, 5 and 8 cells, one to three rows wide, and jetties.</summary>
public sealed class Crossings : IslandShot
{
    /// <summary>The first row of each canal, and how wide it is.</summary>
    static readonly (int Row, int Width)[] canals = [(24, 1), (29, 2), (35, 3), (42, 5), (51, 8)];

    /// <summary>Column, rows side by side, and the kind that is stored for the bridge; null is left to the rule.</summary>
    static readonly (int Column, int Rows, string? Kind, string? Variant)[] lanes =
        [(24, 1, "0", null), (28, 2, "0", null), (33, 1, "1", "0"), (37, 1, "1", "1"), (41, 1, "1", "2"), (45, 1, "2", null), (49, 2, "2", null)];

    protected override void Paint(World w)
    {
        Fill(w, Tool.Erase, 18, 18, 60, 60);
        Fill(w, Tool.Land, 18, 18, 60, 60);
        var sheet = w.House(Bridges.Key);
        foreach (var (row, width) in canals)
        {
            Fill(w, Tool.Water, 18, row, 60, width);
            foreach (var (column, rows, kind, variant) in lanes)
            {
                Fill(w, Tool.Path, column, row - 2, rows, width + 4);
                var slot = $"{Grid.Seed(column)}.{Grid.Seed(row)}";
                if (kind is not null) sheet.Set(slot + "/type", kind);
                if (variant is not null) sheet.Set(slot, variant);
            }
        }
        w.BakeHeights();
    }

    static Vector3 At(float column, float row, float y = 0.4f) => new(column - 48, y, row - 48);

    public override IReadOnlyList<Look> Looks =>
    [
        From(At(33.5f, 36.5f, 0.6f), 3.4f, 1.2f, 1.1f),
        From(At(37.5f, 36.5f, 0.6f), 3.4f, 1.2f, 1.1f),
        From(At(41.5f, 36.5f, 0.6f), 3.4f, 1.2f, 1.1f),
        From(At(24.5f, 36.5f), 2, 0.75f, 0.7f),
        From(At(37.5f, 36.5f, 0.6f), 7, 1.1f, 0.8f, 19),
    ];
}
