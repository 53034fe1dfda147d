namespace Reedhaven.Shots;

/// <summary>A highland village at its lake and the people at work there, in the morning, at noon and in the evening.</summary>
public sealed class HighlandVillage : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 36, 50, 24, 9);
        Fill(w, Tool.Path, 36, 49, 24, 1);
        Fill(w, Tool.Path, 38, 44, 20, 1);
        Fill(w, Tool.Path, 47, 40, 1, 10);
        foreach (var (i, j, width) in ((int, int, int)[])[(38, 47, 4), (44, 47, 3), (49, 47, 5), (56, 47, 3), (39, 45, 7), (49, 45, 6), (39, 42, 4), (50, 42, 5)]) Fill(w, Tool.House, i, j, width, 1);
        w.BakeHeights();
    }

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            Vector3 shore = new(0, 0.4f, 0), corner = new(-1, 0.4f, 1.5f), street = new(-0.5f, 0.4f, -3.5f);
            return
            [
                .. ((float[])[8, 13, 19]).SelectMany(hour => (Look[])[From(shore, 14, 0.95f, 0.25f, hour), From(corner, 5, 1.1f, 0.3f, hour), From(street, 5, 1.05f, 0.9f, hour)]),
            ];
        }
    }
}
