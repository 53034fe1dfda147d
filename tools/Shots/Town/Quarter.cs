namespace Reedhaven.Shots.Town;

/// <summary>A quarter with everything that stands between houses: a crossing with its square, courtyards, lone houses with their plots, towers, a narrow lane.</summary>
public sealed class Quarter : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Water);
        Fill(w, Tool.Land, 28, 28, 40, 40);

        // Two streets that cross at a square, and a lane between two rows
        Fill(w, Tool.Path, 30, 48, 36, 1);
        Fill(w, Tool.Path, 48, 30, 1, 36);
        Fill(w, Tool.House, 30, 49, 14, 1);
        Fill(w, Tool.House, 30, 47, 14, 1);
        Fill(w, Tool.House, 53, 49, 12, 2);
        Fill(w, Tool.House, 49, 30, 1, 14);
        Fill(w, Tool.House, 47, 34, 1, 9);

        // A large courtyard, one in the corner of two wings, and lone houses
        Fill(w, Tool.House, 54, 54, 6, 6);
        Fill(w, Tool.Erase, 55, 55, 4, 4);
        Fill(w, Tool.Erase, 57, 54, 1, 1);
        Fill(w, Tool.House, 36, 36, 6, 1);
        Fill(w, Tool.House, 36, 37, 1, 4);
        foreach (var (i, j, width, depth) in new[] { (31, 31, 1, 1), (34, 60, 2, 1), (40, 60, 1, 2), (60, 34, 1, 1), (64, 38, 2, 1), (56, 36, 1, 1) })
            Fill(w, Tool.House, i, j, width, depth);

        // Towers and pavilions
        Fill(w, Tool.Pavilion, 42, 55, 2, 2);
        Fill(w, Tool.Pavilion, 38, 54, 2, 2);
        Fill(w, Tool.Pavilion, 45, 56, 1, 1);
        Fill(w, Tool.Pavilion, 67, 60, 1, 1);
        Fill(w, Tool.Pavilion, 67, 64, 1, 1);
        w.BakeHeights();
    }

    public override IReadOnlyList<Look> Looks =>
    [
        .. new[] { 13f, 20 }.SelectMany<float, Look>(hour =>
        [
            From(Vector3.Zero, 30, 0.7f, 0.4f, hour),
            From(new Vector3(12.5f, 0.4f, -13.5f), 6, 0.9f, 0.4f, hour),
            From(new Vector3(1.5f, 0.4f, 1), 9, 0.9f, 0.6f, hour),
            From(new Vector3(9.5f, 0.5f, 9.5f), 7, 0.8f, 0.3f, hour),
            new(new Vector3(-4, 0.62f, 0.5f), new Vector3(-12, 0.8f, 0.5f)) { FieldOfView = 60, Hour = hour },
            new(new Vector3(3.2f, 0.62f, 2.6f), new Vector3(-2, 0.75f, 0.3f)) { FieldOfView = 60, Hour = hour },
        ]),
    ];
}
