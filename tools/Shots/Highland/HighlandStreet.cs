/*
 * Paints a small quarter with crossing streets and shows it from above, from its main street, and
 * then scene by scene. The scenes come from the stops that the island records when it builds its
 * streets, so both Looks and Captions depend on a built island and fall back to an empty list
 * before that. Before decides for each picture whether the scenes' numbers are drawn.
 */
namespace Reedhaven.Shots;

/// <summary>A quarter of the highland from above, along its streets, and its scenes before real fronts.</summary>
public sealed class HighlandStreet : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 18, 54, 60, 3);
        Fill(w, Tool.Path, 34, 48, 28, 1);
        // Painted after the water, because this street runs through rows 36 to 59 and crosses the
        // water in rows 54 to 56.
        Fill(w, Tool.Path, 48, 36, 1, 24);
        Fill(w, Tool.Path, 40, 42, 16, 1);
        foreach (var (i, j, width) in ((int, int, int)[])[(36, 49, 5), (43, 49, 5), (49, 49, 6), (36, 47, 11), (50, 47, 8), (41, 43, 6), (49, 41, 6)]) Fill(w, Tool.House, i, j, width, 1);
        w.BakeHeights();
    }

    /// <summary>Scenes have their numbers in the first picture.</summary>
    public override IEnumerable<(Vector3 At, string Text)> Captions => numbered ? (Island.BuiltStreetStops ?? []).Select(static s => (s.at, s.model.ToString())) : [];
    bool numbered;

    public override void Before(Look look)
    {
        base.Before(look);
        // Looks makes new objects on each read, so this depends on Look comparing by value. Only
        // the view from above gets numbers.
        numbered = look == Looks[0];
    }

    /// <summary>
    /// The camera for a scene stands at such a point, and inside a house it would see nothing of
    /// the scene.
    /// </summary>
    bool IsOpen(Vector3 at) => Island.World.F(Grid.Cell(at.X), Grid.Cell(at.Z)) != Feature.House;

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var stops = Island.BuiltStreetStops ?? [];
            // Keeps stops near the middle whose camera point is free, then one for each model and
            // at most eight. Filtering comes first, so a model whose first stop is blocked can
            // still be shown at another.
            var near = stops.Where(s => MathF.Abs(s.at.X) < 11 && MathF.Abs(s.at.Z) < 9 && IsOpen(s.at + 1.5f * s.front)).DistinctBy(static s => s.model).Take(8);
            return
            [
                From(new Vector3(0, 0.6f, 0), 14, 0.85f, 0.5f), From(new Vector3(-4, 0.6f, 0.5f), 4.5f, 1.15f, 2.8f, 10),
                new Look(new Vector3(-7, 0.62f, 0.5f), new Vector3(0, 0.6f, 0.5f)) { Hour = 10 }, new Look(new Vector3(-7, 0.62f, 0.5f), new Vector3(0, 0.6f, 0.5f)) { Hour = 20 },
                .. near.Select(static s => new Look(s.at + 1.5f * s.front + new Vector3(0.4f * s.front.Z, 0.6f, -0.4f * s.front.X), s.at + new Vector3(0, 0.14f, 0)) { Width = 900, Height = 560, Hour = 11 }),
            ];
        }
    }
}
