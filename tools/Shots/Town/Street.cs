namespace Reedhaven.Shots.Town;

/// <summary>A street on either side of a canal: between its houses, from a boat, from above and from far, at noon, in the evening and at night.</summary>
public class Street : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Water);
        Fill(w, Tool.Land, 32, 37, 32, 22);
        Fill(w, Tool.Water, 30, 48, 36, 2);

        // Houses back to back between the street and the canal, a quay on the other side
        Fill(w, Tool.House, 34, 43, 28, 1);
        Fill(w, Tool.Path, 33, 44, 30, 2);
        Fill(w, Tool.House, 34, 46, 28, 2);
        Fill(w, Tool.Path, 33, 50, 30, 1);
        Fill(w, Tool.House, 34, 51, 28, 3);
        Fill(w, Tool.Path, 33, 54, 30, 1);

        // Lanes, and the bridge that joins them
        Fill(w, Tool.Path, 47, 46, 1, 8);
        Fill(w, Tool.Erase, 39, 51, 1, 3);
        Fill(w, Tool.Tree, 57, 51, 1, 3);
        w.BakeHeights();
    }

    public override IReadOnlyList<Look> Looks =>
    [
        .. new[] { 13f, 18.5f }.SelectMany<float, Look>(hour =>
        [
            new(new Vector3(6, 0.68f, -3.1f), new Vector3(0, 0.82f, -2.8f)) { Hour = hour },
            new(new Vector3(7.5f, 0.55f, 1.3f), new Vector3(0, 0.85f, 0.1f)) { Hour = hour },
            From(new Vector3(-1, 0.4f, 1), 12, 0.8f, 0.5f, hour),
            From(new Vector3(0, 0.4f, 0), 34, hour: hour),
        ]),
        new(new Vector3(7.5f, 0.55f, 1.3f), new Vector3(0, 0.85f, 0.1f)) { Hour = 21 },
        From(new Vector3(-1, 0.4f, 1), 12, 0.8f, 0.5f, 21),
        // Only the watchman is still about
        new(new Vector3(6, 0.68f, -3.1f), new Vector3(0, 0.82f, -2.8f)) { Hour = 23 },
    ];
}
