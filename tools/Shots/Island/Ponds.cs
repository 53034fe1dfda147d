namespace Reedhaven.Shots;

/// <summary>A garden pond with its pavilion, a lake with painted lotus, a canal in the town and an open shore.</summary>
public sealed class Ponds : IslandShot
{
    static readonly Vector3 pond = new(-10, 0, -8), lake = new(9, 0, -8), canal = new(-6, 0, 6), shore = new(8, 0, 14.2f);

    static readonly Look[] day =
    [
        .. new[] { pond, lake, canal, shore }.SelectMany<Vector3, Look>(at =>
        [
            new(at + new Vector3(2.9f, 0.62f, 2.7f), at + new Vector3(-1, 0.1f, -1)) { FieldOfView = 55, Width = 960, Height = 540 },
            From(at, 5, 1.05f) with { Width = 960, Height = 540 },
            From(at, 14, 0.95f) with { Width = 960, Height = 540 },
        ]),
    ];

    public override IReadOnlyList<Look> Looks { get; } = [.. day, .. day.Select(look => look with { Hour = 18.5f })];

    protected override void Paint(World w)
    {
        Clear(w, Tool.Water);
        Fill(w, Tool.Land, 26, 30, 40, 33);

        // The garden: an uneven pond with a pavilion and some trees on its bank
        Fill(w, Tool.Water, 35, 38, 6, 4);
        Fill(w, Tool.Water, 36, 37, 3, 6);
        Fill(w, Tool.Pavilion, 41, 39, 1, 1);
        Fill(w, Tool.Tree, 34, 35, 3, 1);

        // The lake, half of it painted with lotus
        Fill(w, Tool.Water, 52, 34, 11, 12);
        w.ApplyBiome([.. Enumerable.Range(0, 36).Select(k => 54 + k % 6 + Grid.N * (37 + k / 6))], CellBiome.Lotus);

        // The canal between a street and open land
        Fill(w, Tool.Water, 30, 53, 24, 2);
        Fill(w, Tool.Path, 32, 52, 20, 1);
        Fill(w, Tool.House, 32, 50, 20, 2);
        w.BakeHeights();
    }
}
