namespace Reedhaven.Shots;

/// <summary>What lies between the ruins: a crossroads, a dead end, a yard, a roof and the edge of the town, from a little above and from the ground.</summary>
public sealed class WastelandYards : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Wasteland;

    static readonly (string Name, Vector3 At)[] places =
    [
        ("crossroads", new(4.5f, 0.5f, -3.5f)),
        ("dead end",   new(4.5f, 0.5f, 15)),
        ("yard",       new(-7, 0.5f, 4)),
        ("roof",       new(-1, 1.5f, 1)),
        ("edge",       new(-16.5f, 0.5f, 1)),
    ];

    public override IReadOnlyList<Look> Looks =>
    [
        .. places.Select(static (place, n) => From(place.At, 5, 0.9f, 0.5f + 1.3f * n, n % 2 == 0 ? 10 : 18.5f)),
        new(new Vector3(4.5f, 0.64f, -8.6f), new Vector3(4.6f, 0.6f, 0)) { Hour = 10, FieldOfView = 50 },
        new(new Vector3(4.4f, 0.64f, 10.6f), new Vector3(4.5f, 0.55f, 16)) { Hour = 17, FieldOfView = 50 },
        new(new Vector3(-18.6f, 0.64f, 6), new Vector3(-14, 0.6f, 0)) { Hour = 10, FieldOfView = 50 },
    ];

    protected override void Paint(World w)
    {
        w.BeginStroke();
        Fill(w, Tool.Path, 30, 43, 36, 2);
        Fill(w, Tool.Path, 52, 30, 1, 34);
        foreach (var (i, j, width, depth) in ((int, int, int, int)[])[(32, 45, 8, 6), (44, 45, 8, 12), (53, 45, 7, 7), (36, 35, 15, 8), (53, 36, 6, 7), (53, 56, 4, 6)])
            Fill(w, Tool.House, i, j, width, depth);
        w.EndStroke();
    }
}
