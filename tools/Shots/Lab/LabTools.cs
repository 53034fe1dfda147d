/*
 * Plays the lab as a user would, by clicking its buttons and drawing lines, one step for each
 * page. Each entry of Pages pairs a view with the action that leads to it. The order matters: Draw
 * works with the tool clicked last, and Gather needs a piece that Stack or another step has left
 * standing. Stack alone goes past the pointer and adds its parts directly.
 */
namespace Reedhaven.Shots.Lab;

/// <summary>Hills drawn by hand with their line and handles, as one sees them while building.</summary>
public sealed class LabTools : MeadowShot
{
    static readonly Vector3 yard = Meadow + new Vector3(-3, 0, 2.5f);

    protected override IReadOnlyList<(Look Look, Action Do)> Pages =>
    [
        (Wide,    () => Ridge()),
        (Wide,    () => Click("lab-Plant")),
        (Wide,    () => Bed()),
        (Wide,    () => Circle(new(3, 0, -1), 1)),
        (Upright, () => Circle(new(0, 0, -1.4f), 0.8f)),
        (Wide,    () => Stack()),
        (Wide,    () => Gather()),
        (Upright, () => Gather()),
    ];

    void Ridge()
    {
        Click("lab-Terrain");
        Draw(new(-3, 0, -2), new(-1, 0, -2.6f), new(1, 0, -2));
        Draw(new(-1.4f, 0, 1), new(-0.4f, 0, 0.4f), new(1.2f, 0, 0.8f));
        Scene.First<IslandCamera>()!.Set(Meadow, 8, 1.1f, 0.5f);
    }

    /// <summary>A house grows in the loop, and the bar beside it offers other things.</summary>
    void Circle(Vector3 at, float radius)
    {
        Scene.First<Toolbar>()!.CloseSheets();
        Click("lab-Loop");
        // Thirteen points at steps of 30 degrees: the last, at a full turn, falls on the first
        // again and closes the loop.
        Draw([.. Enumerable.Range(0, 13).Select(n => at + radius * new Vector3(MathF.Cos(n * MathF.Tau / 12), 0, MathF.Sin(n * MathF.Tau / 12)))]);
    }

    /// <summary>A small tower of ten parts that stand freely, the topmost chosen.</summary>
    void Stack()
    {
        Scene.First<Toolbar>()!.CloseSheets();
        Click("lab-Place");
        Click("lab-自由");
        Scene.First<Toolbar>()!.CloseSheets();
        var pieces = Scene.First<BuildLab>()!.pieces;
        (string Id, float X, float Z, float Yaw, float Y)[] parts =
        [
            ("part.floor", 0, 0, 0, 0), ("part.wall.windows", 0, 0.42f, 0, 0.03f), ("part.wall.boards", 0, -0.42f, 0, 0.03f), ("part.wall.plaster", 0.42f, 0, 90, 0.03f), ("part.wall.plaster", -0.42f, 0, 90, 0.03f),
            ("part.floor", 0, 0, 0, 0.59f), ("part.railing", 0, 0.42f, 0, 0.62f), ("part.railing", 0.42f, 0, 90, 0.62f), ("part.railing", -0.42f, 0, 90, 0.62f), ("garden.boxes", 0.9f, 0.5f, 20, 0),
        ];
        // Heights build on each other: walls stand at 0.03 on the first floor, the second floor
        // lies at 0.59, and its railings stand at 0.62, again 0.03 higher. The selection moves
        // along with each pass, so the last entry, garden.boxes on the ground, stays chosen.
        foreach (var (id, x, z, yaw, y) in parts)
        {
            var p = pieces.AddProp(id, new(yard.X + x, yard.Z + z), yaw);
            (p.free, p.y, p.born) = (true, y, -10);
            pieces.sel = p;
        }
        Scene.First<BuildLab>()!.history.Changed();
        Closer();
    }

    static void Closer()
    {
        Scene.First<IslandCamera>()!.Set(yard + new Vector3(0.3f, 0, 0), 3, 1, 0.5f);
        Pointer.Wait(10);
    }

    void Gather()
    {
        Closer();
        // Last throws if nothing stands. The piece is chosen before the click, with a wait between
        // them, because the button acts on the selection.
        Scene.First<BuildLab>()!.pieces.sel = Scene.First<BuildLab>()!.pieces.Standing.Last();
        Pointer.Wait();
        Click("lab-选整栋");
    }

    void Bed()
    {
        Click("lab-Path");
        // The line returns to its start and encloses 2 by 1.6. The single point drawn later, at z
        // 2.8, is the middle between 2 and 3.6, so the bed tool is used inside the path.
        Draw(new(-1, 0, 2), new(1, 0, 2), new(1, 0, 3.6f), new(-1, 0, 3.6f), new(-1, 0, 2));
        Pointer.Wait(60);
        Click("lab-Bed");
        Draw(new Vector3(0, 0, 2.8f));
        Pointer.Wait(60);
    }
}
