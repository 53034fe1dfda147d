/*
 * Plays one editing session as ten pictures. Each page pairs a view with an action: Looks hands
 * out the views, and Before takes up the edit tool and runs the action whose turn it is. The order
 * matters, since Change and Copy click on choices for the house that the first page taps.
 */
namespace Reedhaven.Shots;

/// <summary>A house is chosen, changed and copied; loops are drawn on a meadow and around a street.</summary>
public sealed class Edit : PlayedShot
{
    static readonly Vector3 meadow = new(9, 0.3f, 9), free = new(13, 0.3f, 13);
    static readonly Look wide = From(Vector3.Zero, 10, 0.6f), upright = wide with { Width = 700, Height = 1000 }, night = wide with { Hour = 21 };

    readonly (Look Look, Action<Edit> Do)[] pages =
    [
        (wide,    static e => e.Tap(e.Corner())),
        (wide,    static e => e.Change()),
        (wide,    static e => e.Copy()),
        (wide,    static e => e.Circle(free, 1.5f, release: false)),
        (wide,    static e => e.Circle(free, 1.5f, release: true)),
        (wide,    static e => e.Circle(e.Corner().frame.Translation, 2.5f, release: true)),
        (upright, static e => e.Tap(e.Corner())),
        (upright, static e => e.Circle(free, 1.2f, release: true)),
        (night,   static e => e.Tap(e.Corner())),
        (night,   static e => e.Circle(free, 1.2f, release: true)),
    ];

    /// <summary>
    /// Index of the next page. It only goes up, so Before must run once for each look, in the order
    /// of Looks; a call beyond the last page would be out of range.
    /// </summary>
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
        Scene.First<Brush>()!.SetTool(Tool.Edit);
        Pointer.Wait(2);
        pages[turn++].Do(this);
        Pointer.Wait();
    }

    /// <summary>
    /// The house with at least one cell that lies nearest the origin, searched anew at each call.
    /// Squared length is enough for comparing distances.
    /// </summary>
    Houses.Placed Corner() => Island.Placed.Where(static p => p.type == Houses.PlacedType.House && p.cells.Count > 0).MinBy(static p => p.frame.Translation.LengthSquared())!;

    void Change()
    {
        foreach (var choice in (string[])["choice-recipe-TeaHouse", "choice-floors-2"])
        {
            Pointer.Click(choice);
            Settle();
        }
    }

    void Copy()
    {
        Pointer.Click("edit-copy");
        See(meadow);
        Mouse(meadow, InputEventKind.MouseMoved, InputEventKind.MouseDown, InputEventKind.MouseUp);
        Settle();
    }

    void Circle(Vector3 middle, float r, bool release)
    {
        See(middle);
        // Forty steps of 9 degrees need 41 points: n = 0 and n = 40 both lie at middle + (r, 0,
        // 0), which closes the loop. The first point presses the button and the others drag.
        for (var n = 0; n <= 40; n++)
        {
            var (sin, cos) = MathF.SinCos(n * MathF.Tau / 40);
            Mouse(middle + r * new Vector3(cos, 0, sin), n == 0 ? InputEventKind.MouseDown : InputEventKind.MouseMoved);
        }
        if (release) Release();
    }
}
