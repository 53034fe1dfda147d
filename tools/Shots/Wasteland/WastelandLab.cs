/*
 * Plays through a visit to the build lab, one step per look. Before runs the next entry of pages
 * and lets the scene settle; the steps act on the same BuildLab, so what Furnish adds is still
 * there for Choose and Leave. Pages must therefore run in order, and turn only counts up.
 */
namespace Reedhaven.Shots;

/// <summary>A yard built by hand in the wasteland: what the lab offers there, a car with its paint and rust, and the yard without the interface's help.</summary>
public sealed class WastelandLab : PlayedShot
{
    static readonly Vector3 yard = new(9, Grid.LandH, 9);
    static readonly Look seen = From(Vector3.Zero, 10, 0.6f, 0, 15);

    /// <summary>
    /// X and Z are offsets from the yard, Y a height. The crate shares the pallet's spot and is
    /// lifted by 0.025 to stand on it.
    /// </summary>
    static readonly (string Id, float X, float Z, float Yaw, float Y)[] parts =
    [
        ("apoc.police-car", -0.7f, 0.1f, 25, 0), ("apoc.barrel-red", 0.1f, 0.5f, 0, 0), ("apoc.barrel-red", 0.22f, 0.44f, 40, 0), ("wl.extra.brazier", 0.3f, -0.25f, 0, 0),
        ("apoc.pallet", 0.6f, 0.4f, 12, 0), ("apoc.wooden-crate", 0.6f, 0.4f, 20, 0.025f), ("apoc.tyre-stack", 0.75f, 0, 0, 0), ("apoc.armchair", 0.25f, 0.05f, 200, 0),
        ("apoc.sandbag-stack", 0, 0.85f, 0, 0), ("apoc.barbed-wire-barrier", 0.9f, 0.75f, 30, 0),
    ];

    readonly (Look Look, Action<WastelandLab> Do)[] pages =
    [
        (seen, static t => t.Open()),
        (seen, static t => t.Furnish()),
        (seen, static t => t.Choose(0)),
        (seen with { Width = 390, Height = 844 }, static t => t.Choose(0)),
        (seen, static t => t.Leave(1.5f)),
        (seen with { Hour = 22 }, static t => t.Leave(2.6f)),
    ];

    int turn;

    protected override WorldTheme Theme => WorldTheme.Wasteland;
    public override IReadOnlyList<Look> Looks => [.. pages.Select(static p => p.Look)];

    /// <summary>
    /// Both fills cover the same cells, and the heights are baked only after the last of them.
    /// </summary>
    protected override void Paint(World w)
    {
        Fill(w, Tool.Land, 50, 50, 18, 18);
        Fill(w, Tool.Erase, 50, 50, 18, 18);
        w.BakeHeights();
    }

    public override void Before(Look look)
    {
        pages[turn++].Do(this);
        Settle();
    }

    /// <summary>
    /// Aims 0.45 beyond the yard's centre in z, then waits, so that callers go on with the camera
    /// already moved.
    /// </summary>
    static void Near(float distance)
    {
        Scene.First<IslandCamera>()!.Set(yard + new Vector3(0, 0, 0.45f), distance, 1.05f, 0.4f);
        Pointer.Wait(10);
    }

    void Open()
    {
        Scene.First<Brush>()!.SetTool(Tool.Custom);
        See(yard);
        Pointer.Click("lab-Place");
        Near(4);
    }

    void Furnish()
    {
        var lab = Scene.First<BuildLab>()!;
        foreach (var (id, x, z, yaw, y) in parts)
        {
            // The first part, at -0.7 and 0.1, lands at 8.3 and 9.1. Its height is set by hand
            // after adding, along with free.
            var p = lab.pieces.AddProp(id, new(yard.X + x, yard.Z + z), yaw);
            (p.free, p.y, p.born) = (true, y, -10);
        }
        // Reported once after the whole loop, not for each part.
        lab.history.Changed();
        Near(2.5f);
    }

    /// <summary>
    /// The index counts in built, so it needs the pieces that Furnish added.
    /// </summary>
    void Choose(int part)
    {
        var pieces = Scene.First<BuildLab>()!.pieces;
        pieces.sel = pieces.built[part];
        Near(2.5f);
    }

    /// <summary>
    /// Drops the selection and closes the sheets before the camera moves, so neither is left in the
    /// picture. The number of joined pieces is read only after the long wait.
    /// </summary>
    void Leave(float distance)
    {
        Scene.First<BuildLab>()!.Unpick();
        Scene.First<Toolbar>()!.CloseSheets();
        Near(distance);
        // So long that they are at rest
        Pointer.Wait(80);
        Console.WriteLine($"{Scene.First<BuildLab>()!.pieces.Joined} pieces drawn together");
    }
}
