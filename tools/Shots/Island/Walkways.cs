/*
 * Paints a lake and four houses, then has the game's own Walkways connect them once the town
 * stands.
 */
namespace Reedhaven.Shots;

/// <summary>A lake pavilion with its zigzag boardwalk, and galleries over land and water.</summary>
public sealed class Walkways : IslandShot
{
    static int K(int i, int j) => i + Grid.N * j;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Water, 30, 44, 40, 12);
        Fill(w, Tool.House, 40, 41, 4, 2);
        Fill(w, Tool.House, 52, 37, 4, 2);
        Fill(w, Tool.Path, 40, 43, 20, 1);
        Fill(w, Tool.House, 60, 40, 3, 2);
        Fill(w, Tool.House, 66, 56, 3, 2);
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();
        if (!Reedhaven.Walkways.PlaceLake(Island, K(46, 50))) Log.Warning("no way to the lake pavilion");
        // Both ends are house cells: (43, 41) is in the house at (40, 41), and (52, 38) in the one
        // at (52, 37). Moving a house in Paint means moving these too.
        if (!Reedhaven.Walkways.PlaceGallery(Island, K(43, 41), K(52, 38))) Log.Warning("no gallery on land");
        if (!Reedhaven.Walkways.PlaceGallery(Island, K(61, 40), K(67, 56))) Log.Warning("no gallery over the water");
        // The base has already built the town without the walkways, so it is built again with
        // them.
        Island.Rebuild();
    }

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(-2, 0.5f, 5), 6, 1.1f, 0.9f),
        From(new Vector3(3.5f, 0.7f, -7.5f), 3.5f, 1.2f, 0.6f),
        From(new Vector3(19.5f, 0.5f, 3), 6, 1.15f, 1.9f),
        From(new Vector3(-1.5f, 0.5f, 0.5f), 5, 1.1f, 0.6f, 19),
    ];
}
