/*
 * Builds flag lines, fences, galleries and a lake pavilion on a painted map and looks at them from
 * near and far. Paint lays water, paths and houses first; Build then places the lines between
 * cells of that map, so the coordinates in both must agree. The looks use world positions instead,
 * except those added for street stops that the island has built.
 */
using static Reedhaven.HighlandFieldLines;

namespace Reedhaven.Shots;

/// <summary>Flags across a lake, a fence around a pasture, a gallery between two houses, a pavilion in the lake, and tea on the market.</summary>
public sealed class HighlandLines : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    public override void Build()
    {
        base.Build();
        // The lines ask for the ground, and galleries for the houses.
        Place(Island, Kind.Flags, At(42, 43), At(50, 43));
        // The flags run from column 42 to 50, the first dry columns on either side of the water in
        // 43 to 49.
        Place(Island, Kind.Flags, At(42, 46), At(50, 45));
        Place(Island, Kind.Flags, At(50, 43), At(54, 40));
        // The three runs share the corners (34, 42) and (40, 42), which leaves the fourth side
        // open.
        foreach (var (a, b) in ((int, int)[])[(At(34, 42), At(40, 42)), (At(40, 42), At(39, 47)), (At(34, 42), At(34, 47))]) Place(Island, Kind.Fence, a, b);
        // The gallery joins the last cell of the house row 36 to 42 to the first of the row that
        // starts at 47.
        Reedhaven.Walkways.PlaceGallery(Island, At(42, 51), At(47, 51));
        Reedhaven.Walkways.PlaceGallery(Island, At(53, 51), At(57, 54));
        Island.World.BeginStroke();
        Reedhaven.Walkways.PlaceLake(Island, At(47, 47));
        Island.World.EndStroke();
        // Rebuilds the island once, after the last piece is placed.
        Island.Rebuild();
    }

    /// <summary>
    /// Cells are numbered row by row, so i must stay below Grid.N or the number falls into the next
    /// row.
    /// </summary>
    static int At(int i, int j) => i + Grid.N * j;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 43, 41, 7, 8);
        Fill(w, Tool.Path, 34, 52, 28, 1);
        Fill(w, Tool.Path, 48, 52, 1, 8);
        Fill(w, Tool.Path, 46, 53, 6, 3);
        foreach (var (i, j, width) in ((int, int, int)[])[(36, 51, 7), (47, 51, 7), (54, 53, 7), (36, 53, 8)]) Fill(w, Tool.House, i, j, width, 1);
        w.BakeHeights();
    }

    /// <summary>
    /// Six looks are fixed; each stop of model 24 adds one, and none come if the list is null.
    /// Atan2 turns the stop's front into an angle, 0 for a front along z, and 0.5 more views it
    /// from a little aside.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(-2, 0.5f, -2), 16, 0.9f, 0.3f),
        From(new Vector3(-1.5f, 0.7f, -3.5f), 6, 1.2f, 0.4f), From(new Vector3(-1.5f, 0.7f, -3.5f), 6, 1.2f, 0.4f, 20),
        From(new Vector3(-10.5f, 0.5f, -3.5f), 5, 1.2f, 0.6f),
        From(new Vector3(-3, 0.5f, 3.5f), 4, 1.15f, 2.9f),
        From(new Vector3(-0.5f, 0.5f, -0.5f), 4, 1.15f, 0.3f),
        .. (Island.BuiltStreetStops ?? []).Where(static s => s.model == 24).Select(static s => From(s.at + new Vector3(0, 0.25f, 0), 2, 1.25f, MathF.Atan2(s.front.X, s.front.Z) + 0.5f)),
    ];
}
