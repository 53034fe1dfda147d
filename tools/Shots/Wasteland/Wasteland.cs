namespace Reedhaven.Shots;

/// <summary>A ruined town as a player paints it: a main road, side streets, a large block with lanes of its own, and houses on a hill.</summary>
public class Wasteland : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Wasteland;

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0.5f, 0), 34, 0.85f, 0.7f, 15),
        From(new Vector3(1, 0.5f, -1), 13, 0.95f, 0.5f, 16),
        From(new Vector3(-3, 0.5f, -3), 5, 1.05f, 0.9f, 10),
        // Standing on the main road, and below the hill
        new(new Vector3(-9.5f, 0.64f, -3.5f), new Vector3(-4, 0.6f, -3.45f)) { Hour = 16, FieldOfView = 50 },
        From(new Vector3(13, 1, 11), 8, 1.2f, 0.4f, 16),
        From(new Vector3(1, 0.5f, -1), 13, 0.95f, 0.5f, 21),
    ];

    protected override void Paint(World w) => PaintTown(w);

    internal static void PaintTown(World w)
    {
        Shape(w, SculptMode.Hill, 3.4f, 0.6f, 6, new Vector2(13, 11), new Vector2(16, 13));
        w.BeginStroke();
        Fill(w, Tool.Path, 30, 43, 36, 2);
        Fill(w, Tool.Path, 52, 30, 1, 34);
        Fill(w, Tool.Path, 40, 45, 1, 12);
        Fill(w, Tool.Path, 40, 57, 12, 1);
        Fill(w, Tool.Path, 53, 56, 14, 1);
        foreach (var (i, j, width, depth) in ((int, int, int, int)[])[(31, 45, 9, 6), (41, 45, 11, 12), (53, 45, 9, 7), (34, 33, 18, 10), (53, 36, 8, 7), (41, 58, 9, 3), (55, 57, 12, 5)])
            Fill(w, Tool.House, i, j, width, depth);
        Fill(w, Tool.Tree, 28, 55, 8, 8);
        w.EndStroke();
    }
}
