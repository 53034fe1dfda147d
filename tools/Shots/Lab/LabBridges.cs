namespace Reedhaven.Shots.Lab;

/// <summary>The same path over canals of one to six cells, painted over once more from picture to picture.</summary>
public sealed class LabBridges : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        for (var n = 0; n < 4; n++) Fill(w, Tool.Water, 40 + 4 * n, 44, 3, 1 + 2 * n);
        w.BakeHeights();
    }

    public override void Before(Look look)
    {
        base.Before(look);
        var lab = Scene.First<BuildLab>()!;
        for (var n = 0; n < 4; n++)
        {
            // As the hand does it
            lab.mode = BuildLab.Mode.Path;
            lab.paths.Begin();
            // No hand draws as straight as a bridge is.
            float x = 4 * n - 6.5f, end = 2 * n - 3;
            Span<Vector2> line = [new(x - 0.5f, -6), new(x - 0.1f, -4.6f), new(x + 0.2f, (end - 4) / 2), new(x, end + 0.6f), new(x + 0.7f, end + 1.8f)];
            for (var k = 1; k < line.Length; k++) lab.paths.Paint(line[k - 1], line[k], erase: false);
            lab.paths.Release();
        }
        CatchUp();
    }

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0.4f, -1.5f), 15, 0.85f),
        From(new Vector3(0, 0.4f, -1.5f), 15, 0.85f),
        From(new Vector3(1.7f, 0.4f, -2), 7, 0.5f),
        From(new Vector3(5.5f, 0.4f, 3), 5, 0.8f),
        From(new Vector3(5.5f, 0.4f, 3), 5, 1, hour: 20),
    ];
}
