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
            lab.paths.Paint(new Vector2(4 * n - 6.5f, -5.5f), new Vector2(4 * n - 6.5f, 2 * n - 1.5f), erase: false);
            lab.paths.Release();
        }
        for (var n = 0; n < 600 && (n < 60 || !Island.UpToDate); n++) new FrameLoop().Run(0.05f);
    }

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0.4f, -1.5f), 15, 0.85f),
        From(new Vector3(0, 0.4f, -1.5f), 15, 0.85f),
        From(new Vector3(-2.5f, 0.4f, -5), 4, 1),
        From(new Vector3(5.5f, 0.4f, 4), 5, 1, hour: 20),
    ];
}
