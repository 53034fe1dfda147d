/*
 * Tries out mouse strokes side by side on one empty field. Build gives each try its own place and
 * its own Hand, which sends real pointer events through the brush, and rebuilds the island once
 * after the last stroke. Looks has one picture for each try, over the same Place. A subclass only
 * has to list its strokes in Tries.
 */
namespace Reedhaven.Shots;

/// <summary>What single strokes of the mouse make of empty grass, each on a place of its own.</summary>
public abstract class StrokeSheet : IslandShot
{
    const float Apart = 12.8f;

    protected abstract Action<Hand>[] Tries { get; }

    /// <summary>
    /// Five places to a row, with number 12 at the middle. For n = 7, x is (7 % 5 - 2) * 12.8 = 0
    /// and z is (7 / 5 - 2) * 12.8 = -12.8.
    /// </summary>
    protected static Vector3 Place(int n) => new((n % 5 - 2) * Apart, Grid.LandH, (n / 5 - 2) * Apart);

    public override IReadOnlyList<Look> Looks =>
        [.. Enumerable.Range(0, Tries.Length).Select(n => From(Place(n), 17) with { Width = 480, Height = 360 })];

    /// <summary>Nobody lives here.</summary>
    public override void Before(Look look) { }

    /// <summary>
    /// The field covers cells 16 to 79, which is -32 to 32 in the world. The outermost places of a
    /// five by five grid, at 25.6, still lie inside it.
    /// </summary>
    protected override void Paint(World w)
    {
        Fill(w, Tool.Land, 16, 16, 64, 64);
        Fill(w, Tool.Erase, 16, 16, 64, 64);
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();
        // One rebuild at the end is enough.
        Island.Enabled = false;
        (App.ScreenWidth, App.ScreenHeight) = (1280, 800);
        for (var n = 0; n < Tries.Length; n++)
        {
            // Seeded by the number of the try, so its dice don't depend on the strokes before it.
            // Putting a try in the middle of the list changes the seeds of those after it.
            Chance.Dice = new Random(n);
            Tries[n](new Hand(Place(n)));
        }
        // The dice, the tool and the mouse are shared state, so they are put back before the
        // island is rebuilt.
        Chance.Dice = Random.Shared;
        Scene.First<Brush>()!.SetTool(Tool.Look);
        Input.Mouse = null;
        Island.Enabled = true;
        Island.Rebuild();
    }

    /// <summary>A mouse that is seen from above its place.</summary>
    protected sealed class Hand(Vector3 place)
    {
        public Hand Houses(params ReadOnlySpan<Vector2> way) => Draw(Tool.House, 1.6f, StreetDensity.Balanced, way);
        public Hand Path(params ReadOnlySpan<Vector2> way) => Draw(Tool.Path, 1.6f, StreetDensity.Balanced, way);

        /// <summary>
        /// Draws one stroke through the points of way, which count from place and must not be
        /// empty. Returns the hand, so that strokes can be chained.
        /// </summary>
        public Hand Draw(Tool tool, float radius, StreetDensity density, params ReadOnlySpan<Vector2> way)
        {
            var brush = Scene.First<Brush>()!;
            brush.SetTool(tool);
            (brush.radius, brush.Density) = (radius, density);
            var camera = Scene.MainCamera!;
            // Looking straight down from 34 above keeps the whole stroke in view, so that its
            // points turn into places on the screen.
            camera.Object.Position = place + new Vector3(0, 34, 0);
            camera.Object.Rotation = Rotation.Euler(90, 0, 0);
            Feed(way[0], InputEventKind.MouseMoved, InputEventKind.MouseDown);
            // Six moves for each stretch, so that the brush passes along it instead of jumping.
            // Three points make 2 + 12 + 1 = 15 events, one to a frame; a single point is pressed
            // and released on the spot.
            for (var n = 1; n < way.Length; n++)
                for (var s = 1; s <= 6; s++) Feed(Vector2.Lerp(way[n - 1], way[n], s / 6f), InputEventKind.MouseMoved);
            Feed(way[^1], InputEventKind.MouseUp);
            return this;

            void Feed(Vector2 at, params ReadOnlySpan<InputEventKind> kinds)
            {
                var seen = camera.ToScreen(place + new Vector3(at.X, 0, at.Y));
                Pointer.Feed(new Vector2(seen.X, App.ScreenHeight - seen.Y), kinds);
            }
        }
    }

    protected static Vector2 P(float x, float z) => new(x, z);
}

/// <summary>Houses, paths, and both, with the brush that a player begins with.</summary>
public sealed class FirstStrokes : StrokeSheet
{
    protected override Action<Hand>[] Tries { get; } =
    [
        h => h.Houses(P(-1.2f, 0.3f), P(1.3f, -0.4f)),
        h => h.Houses(P(-2, 1), P(2, 0.2f)),
        h => h.Houses(P(-3, 1.5f), P(3, -1)),
        h => h.Houses(P(-5, 0.2f), P(5, 0.4f)),
        h => h.Houses(P(-3.5f, -3.5f), P(3.5f, 3.5f)),

        h => h.Houses(P(-4, -3), P(3, -3), P(3, 4)),
        h => h.Houses(P(-5, 0), P(-3, -2), P(0, -2), P(2, 0), P(4, 2), P(5, 2)),
        h => h.Houses(P(-5, 0), P(5, 0)).Houses(P(0, -5), P(0, 5)),
        h => h.Houses(P(-4, -1.5f), P(4, -1.5f)).Houses(P(-4, 2.5f), P(4, 2.5f)),
        h => h.Houses(P(-4, -4), P(4, -4), P(4, -1), P(-4, -1), P(-4, 2), P(4, 2), P(4, 4), P(-4, 4)),

        h => h.Path(P(-1.2f, 0.3f), P(1.3f, -0.4f)),
        h => h.Path(P(-3, 1.5f), P(3, -1)),
        h => h.Path(P(-5, 0.2f), P(5, 0.4f)),
        h => h.Path(P(-4, -3), P(3, -3), P(3, 4)),
        h => h.Path(P(-5, 0), P(5, 0)).Path(P(0, -5), P(0, 5)),

        h => h.Path(P(-5, 0.2f), P(5, 0.4f)).Houses(P(-5, -2), P(5, -2)),
        h => h.Path(P(-5, 0.2f), P(5, 0.4f)).Houses(P(-5, 0.2f), P(5, 0.4f)),
        h => h.Path(P(-5, 0.2f), P(5, 0.4f)).Houses(P(-5, -2), P(5, -2)).Houses(P(-5, 2.4f), P(5, 2.4f)),
        h => h.Houses(P(-5, -1.5f), P(5, -1.5f)).Path(P(-5, 1), P(5, 1)),
        h => h.Path(P(-4, -4), P(4, 4)).Houses(P(-5, -2), P(2, 5)),
    ];
}

/// <summary>The same stroke with each size of the brush: three rows of houses from close to far apart, and a row of paths.</summary>
public sealed class BrushSizes : StrokeSheet
{
    static readonly float[] sizes = [0.4f, 1.3f, 1.6f, 2.6f, 4];

    /// <summary>
    /// The column picks the size and the row the density. Try 7 is houses with size 1.6 and density
    /// 1; in the last row, 15 / 5 % 3 is 0 again, and the tool is the path.
    /// </summary>
    protected override Action<Hand>[] Tries { get; } =
        [.. Enumerable.Range(0, 20).Select(n => (Action<Hand>)(h => h.Draw(n < 15 ? Tool.House : Tool.Path, sizes[n % 5], (StreetDensity)(n / 5 % 3), P(-4, 1), P(4, -0.6f))))];
}
