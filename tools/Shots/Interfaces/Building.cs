using Reedhaven.Desktop;

namespace Reedhaven.Shots;

/// <summary>Houses and a path are drawn by hand on a meadow at the edge of the town.</summary>
public sealed class Building : PlayedShot
{
    static readonly Vector3 meadow = new(9, 0.35f, 9);
    static readonly Look wide = From(Vector3.Zero, 10, 0.6f), upright = wide with { Width = 390, Height = 844 }, small = wide with { Width = 800, Height = 600 };

    readonly (Look Look, Action<Building> Do)[] pages =
    [
        (wide,    static b => b.Draw(new(-1, 0, 0), new(0.9f, 0, 0.9f))),
        (wide,    static b => b.Roof()),
        (wide,    static b => b.Click("tab-3")),
        (wide,    static b => b.Path()),
        (wide,    static b => b.Wall()),
        (wide,    static b => b.Ring()),
        (wide,    static b => b.Click("lab-Decor")),
        (wide,    static b => b.Click("lab-Place")),
        (wide,    static b => b.Piece("花木", "花灌木", new(-0.5f, 0, 1.4f), new(0, 0, 1.4f), new(0.5f, 0, 1.4f))),
        (wide,    static b => b.Piece("精选", "听雨戏台", new Vector3(1.5f, 0, 3.5f))),
        (small,   static b => b.Choose()),
        (small,   static b => b.Click("lab-Decor")),
        (small,   static b => b.Click("lab-Path")),
        (upright, static b => b.Click("lab-Decor")),
        (upright, static b => b.Click("lab-House")),
        (upright, static b => b.Draw(new(-1, 0, -3), new(0.9f, 0, -2.1f))),
        (upright, static b => b.Click("lab-Place")),
        (wide,    static b => b.Replay()),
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

    void Roof()
    {
        Mouse(meadow + new Vector3(0, 0.3f, 0.5f), InputEventKind.MouseMoved, InputEventKind.MouseDown);
        Release();
    }

    /// <summary>A garden wall over the path, which goes through it by a gate.</summary>
    void Wall()
    {
        Pointer.Click("lab-Wall");
        Draw(new(-2.4f, 0, 3.2f), new(-1.6f, 0, 0.6f), new(-2, 0, -2), new(0, 0, -2.4f));
    }

    /// <summary>A line that closes on open ground becomes a house.</summary>
    void Ring() => Draw([.. Enumerable.Range(0, 13).Select(static n => new Vector3(2.6f + 0.9f * MathF.Cos(n * MathF.Tau / 12), 0, -1.5f + 0.7f * MathF.Sin(n * MathF.Tau / 12)))]);

    void Choose()
    {
        Pointer.Click("lab-House");
        Roof();
    }

    void Click(string name)
    {
        // A card covers the tools of an upright window.
        if (Enum.TryParse<BuildLab.Mode>(name.AsSpan(4), out _)) Leave();
        Pointer.Click(name);
        Pointer.Wait();
    }

    void Piece(string shelf, string name, params ReadOnlySpan<Vector3> places)
    {
        foreach (var button in (string[])["lab-Place", "lab-" + shelf, "lab-" + name]) Click(button);
        foreach (var at in places)
        {
            Mouse(meadow + at, InputEventKind.MouseMoved, InputEventKind.MouseDown);
            Release();
        }
    }

    static void Leave()
    {
        Scene.First<Toolbar>()!.CloseSheets();
        Pointer.Wait();
    }

    /// <summary>How all of it was built, in the middle.</summary>
    void Replay()
    {
        Leave();
        Pointer.Click("replay-start");
        Pointer.Wait(100);
    }

    void Path()
    {
        Pointer.Click("lab-Path");
        Draw(new(-3, 0, 2.5f), new(3, 0, 1.4f));
        Draw(new(0, 0, 2), new(0, 0, 0.5f));
    }
}
