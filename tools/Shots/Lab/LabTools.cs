using Reedhaven.Desktop;

namespace Reedhaven.Shots.Lab;

/// <summary>Hills drawn by hand with their line and handles, as one sees them while building.</summary>
public sealed class LabTools : PlayedShot
{
    static readonly Vector3 meadow = new(9, 0.35f, 9);
    static readonly Vector3 yard = meadow + new Vector3(-3, 0, 2.5f);
    static readonly Look wide = From(Vector3.Zero, 10, 0.6f), upright = wide with { Width = 390, Height = 844 };

    readonly (Look Look, Action<LabTools> Do)[] pages =
    [
        (wide,    static t => t.Ridge()),
        (wide,    static t => t.Click("lab-Plant")),
        (wide,    static t => t.Bed()),
        (wide,    static t => t.Circle(new(3, 0, -1), 1)),
        (upright, static t => t.Circle(new(0, 0, -1.4f), 0.8f)),
        (wide,    static t => t.Stack()),
        (wide,    static t => t.Gather()),
        (upright, static t => t.Gather()),
    ];

    int turn;

    public override IReadOnlyList<Look> Looks => [.. pages.Select(static p => p.Look)];

    protected override void Paint(World w)
    {
        Fill(w, Tool.Land, 54, 54, 14, 14);
        Fill(w, Tool.Erase, 54, 54, 14, 14);
        w.BakeHeights();
    }

    public override void Before(Look look)
    {
        Scene.First<Brush>()!.SetTool(Tool.Custom);
        See(meadow);
        pages[turn++].Do(this);
        Settle();
    }

    void Draw(params ReadOnlySpan<Vector3> line)
    {
        Mouse(meadow + line[0], InputEventKind.MouseMoved, InputEventKind.MouseDown);
        Pointer.Wait();
        for (var k = 1; k < line.Length; k++)
            for (var n = 1; n <= 8; n++)
            {
                Mouse(meadow + Vector3.Lerp(line[k - 1], line[k], n / 8f), InputEventKind.MouseMoved);
                Pointer.Wait();
            }
        Release();
    }

    void Click(string name)
    {
        Pointer.Click(name);
        Pointer.Wait();
    }

    void Ridge()
    {
        Click("lab-Terrain");
        Draw(new(-3, 0, -2), new(-1, 0, -2.6f), new(1, 0, -2));
        Draw(new(-1.4f, 0, 1), new(-0.4f, 0, 0.4f), new(1.2f, 0, 0.8f));
        Scene.First<IslandCamera>()!.Set(meadow, 8, 1.1f, 0.5f);
    }

    /// <summary>A house grows in the loop, and the bar beside it offers other things.</summary>
    void Circle(Vector3 at, float radius)
    {
        Scene.First<Toolbar>()!.CloseSheets();
        Click("lab-Loop");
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
        Scene.First<BuildLab>()!.pieces.sel = Scene.First<BuildLab>()!.pieces.Standing.Last();
        Pointer.Wait();
        Click("lab-选整栋");
    }

    void Bed()
    {
        Click("lab-Path");
        Draw(new(-1, 0, 2), new(1, 0, 2), new(1, 0, 3.6f), new(-1, 0, 3.6f), new(-1, 0, 2));
        Pointer.Wait(60);
        Click("lab-Bed");
        Draw(new Vector3(0, 0, 2.8f));
        Pointer.Wait(60);
    }
}
