/*
 * Plays a building session through the interface, with each page pairing a view with one action.
 * The pages build on each other: houses, path, wall and pieces stay on the meadow for those that
 * follow, and the replay at the end shows all of it. Wide, small and Upright views show the same
 * tools on different screens. The helpers send clicks and mouse events to named buttons and to
 * points on the meadow.
 */
namespace Reedhaven.Shots;

/// <summary>Houses and a path are drawn by hand on a meadow at the edge of the town.</summary>
public sealed class Building : MeadowShot
{
    static readonly Look small = Wide with { Width = 800, Height = 600 };

    /// <summary>
    /// The order matters: Roof and Choose press on the house drawn by the first page, and Wall
    /// crosses the path laid just before it.
    /// </summary>
    protected override IReadOnlyList<(Look Look, Action Do)> Pages =>
    [
        (Wide,    () => Draw(new(-1, 0, 0), new(0.9f, 0, 0.9f))),
        (Wide,    () => Roof()),
        (Wide,    () => Click("tab-3")),
        (Wide,    () => Path()),
        (Wide,    () => Wall()),
        (Wide,    () => Ring()),
        (Wide,    () => Click("lab-Decor")),
        (Wide,    () => Click("lab-Place")),
        (Wide,    () => Piece("花木", "花灌木", new(-0.5f, 0, 1.4f), new(0, 0, 1.4f), new(0.5f, 0, 1.4f))),
        (Wide,    () => Piece("精选", "听雨戏台", new Vector3(1.5f, 0, 3.5f))),
        (small,   () => Choose()),
        (small,   () => Click("lab-Decor")),
        (small,   () => Click("lab-Path")),
        (Upright, () => Click("lab-Decor")),
        (Upright, () => Click("lab-House")),
        (Upright, () => Draw(new(-1, 0, -3), new(0.9f, 0, -2.1f))),
        (Upright, () => Click("lab-Place")),
        (Wide,    () => Replay()),
    ];

    void Roof()
    {
        // The point lies within the first house, which was drawn from (-1, 0) to (0.9, 0.9), and
        // is raised by 0.3 to meet the house above the ground.
        Mouse(Meadow + new Vector3(0, 0.3f, 0.5f), InputEventKind.MouseMoved, InputEventKind.MouseDown);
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

    void Piece(string shelf, string name, params ReadOnlySpan<Vector3> places)
    {
        // The shelf has to be open before the piece's own button can be clicked, so the three
        // clicks keep this order.
        foreach (var button in (string[])["lab-Place", "lab-" + shelf, "lab-" + name]) Click(button);
        // The piece stays chosen between places, so several can be set down after one choice.
        foreach (var at in places)
        {
            Mouse(Meadow + at, InputEventKind.MouseMoved, InputEventKind.MouseDown);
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
        // Open sheets are closed first, so that they don't cover the replay.
        Leave();
        Pointer.Click("replay-start");
        Pointer.Wait(100);
    }

    void Path()
    {
        Pointer.Click("lab-Path");
        Draw(new(-3, 0, 2.5f), new(3, 0, 1.4f));
        // A branch from the path towards the first house: at x 0 the path above runs at z 1.95,
        // close to where this line starts.
        Draw(new(0, 0, 2), new(0, 0, 0.5f));
    }
}
