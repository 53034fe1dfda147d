/*
 * Base for shots that build something by hand on a cleared meadow. A subclass lists its Pages;
 * Looks takes the views from them, and Before picks the custom tool, turns to the meadow and runs
 * the next page's action. Draw and Click are the gestures those actions are made of.
 */
namespace Reedhaven.Shots;

/// <summary>Something is built by hand on a meadow at the edge of the town, page after page.</summary>
public abstract class MeadowShot : PlayedShot
{
    protected static readonly Vector3 Meadow = new(9, 0.35f, 9);
    protected static readonly Look Wide = From(Vector3.Zero, 10, 0.6f), Upright = Wide with { Width = 390, Height = 844 };

    /// <summary>
    /// Counts the pages done, so Before must be called once per look and in order.
    /// </summary>
    int turn;

    /// <summary>What is done before each picture.</summary>
    protected abstract IReadOnlyList<(Look Look, Action Do)> Pages { get; }

    public override IReadOnlyList<Look> Looks => [.. Pages.Select(static p => p.Look)];

    protected override void Paint(World w)
    {
        Fill(w, Tool.Land, 54, 54, 14, 14);
        Fill(w, Tool.Erase, 54, 54, 14, 14);
        w.BakeHeights();
    }

    public override void Before(Look look)
    {
        Scene.First<Brush>()!.SetTool(Tool.Custom);
        See(Meadow);
        Pages[turn++].Do();
        Settle();
    }

    /// <summary>
    /// Points are relative to Meadow. At least one is needed; a single one only presses and
    /// releases.
    /// </summary>
    protected void Draw(params ReadOnlySpan<Vector3> line)
    {
        Mouse(Meadow + line[0], InputEventKind.MouseMoved, InputEventKind.MouseDown);
        Pointer.Wait();
        // Eight moves per stretch, with a wait after each, make a drag instead of a jump; n = 8
        // lands exactly on the next point.
        for (var k = 1; k < line.Length; k++)
            for (var n = 1; n <= 8; n++)
            {
                Mouse(Meadow + Vector3.Lerp(line[k - 1], line[k], n / 8f), InputEventKind.MouseMoved);
                Pointer.Wait();
            }
        Release();
    }

    protected void Click(string name)
    {
        Pointer.Click(name);
        Pointer.Wait();
    }
}
