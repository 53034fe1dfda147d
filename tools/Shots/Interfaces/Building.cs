using Reedhaven.Desktop;

namespace Reedhaven.Shots;

/// <summary>Houses and a path are drawn by hand on a meadow at the edge of the town.</summary>
public sealed class Building : PlayedShot
{
    static readonly Vector3 meadow = new(9, 0.35f, 9);
    static readonly Look wide = From(Vector3.Zero, 10, 0.6f), upright = wide with { Width = 700, Height = 1000 };

    readonly (Look Look, Action<Building> Do)[] pages =
    [
        (wide,    static b => b.Draw(new(-1, 0, 0), new(0.9f, 0, 0.9f))),
        (wide,    static b => b.Roof()),
        (wide,    static b => b.Path()),
        (upright, static b => b.Draw(new(-1, 0, -3), new(0.9f, 0, -2.1f))),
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

    void Draw(Vector3 from, Vector3 to)
    {
        Mouse(meadow + from, InputEventKind.MouseMoved, InputEventKind.MouseDown);
        Pointer.Wait();
        for (var n = 1; n <= 8; n++)
        {
            Mouse(meadow + Vector3.Lerp(from, to, n / 8f), InputEventKind.MouseMoved);
            Pointer.Wait();
        }
        Release();
    }

    void Roof()
    {
        Mouse(meadow + new Vector3(0, 0.3f, 0.5f), InputEventKind.MouseMoved, InputEventKind.MouseDown);
        Release();
    }

    void Path()
    {
        Pointer.Click("mode-1");
        Draw(new(-3, 0, 2.5f), new(3, 0, 1.4f));
        Pointer.Click("mode-0");
    }
}
