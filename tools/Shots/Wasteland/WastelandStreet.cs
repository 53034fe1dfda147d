/*
 * Builds two facing rows of houses along z with a road between them, and views them from standing
 * height. Build takes each list in order, so neighbours in left and right are neighbours in the
 * street. The first and last looks share one view, at 16 and at 21 hours.
 */
namespace Reedhaven.Shots;

/// <summary>A street of ten houses, seen by somebody who stands in it: no two neighbours may share a door, a roof or a cornice.</summary>
public sealed class WastelandStreet : Shot
{
    static readonly string[] left = ["apoc.bar", "apoc.grocery", "apoc.brick-house", "td.TD_Building_02", "apoc.motel"];
    static readonly string[] right = ["apoc.pharmacy", "apoc.garage", "td.TD_Building_04", "apoc.diner", "apoc.city-offices"];

    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(-0.6f, 0.27f, -1.2f), new Vector3(0.1f, 0.42f, 3)) { FieldOfView = 55, Hour = 16, Width = 1600, Height = 900 },
        new(new Vector3(0.5f, 0.27f, 2), new Vector3(-1.6f, 0.55f, 4.4f)) { FieldOfView = 55, Hour = 10, Width = 1600, Height = 900 },
        new(new Vector3(-0.5f, 0.27f, 2), new Vector3(1.7f, 0.55f, 4.6f)) { FieldOfView = 55, Hour = 17, Width = 1600, Height = 900 },
        new(new Vector3(-0.6f, 0.27f, -1.2f), new Vector3(0.1f, 0.42f, 3)) { FieldOfView = 55, Hour = 21, Width = 1600, Height = 900 },
    ];

    public override void Build()
    {
        Floor("#A79A82");
        var catalogue = Res.Load<BuildCatalog>("WastelandCatalog")!;
        // The side serves twice: as the sign of x and as the direction of the quarter turn that
        // makes the two rows face each other.
        foreach (var (side, ids) in ((float, string[])[])[(-1, left), (1, right)])
        {
            var z = 0f;
            foreach (var id in ids)
            {
                // Each id must be in the catalogue, since the result is used unchecked. Half the
                // depth is added to 1.1 below, so shallow and deep houses alike line up along a
                // road 2.2 wide.
                var e = catalogue.Find(id)!;
                var piece = e.prefab!.Clone();
                // The front looks across the road.
                (piece.LocalPosition, piece.LocalRotation, piece.LocalScale) = (new Vector3(side * (1.1f + e.size.Z * e.scale / 2), 0, z + e.size.X * e.scale / 2), Rotation.Euler(0, side * 90 - e.front - 180, 0), new Vector3(e.scale));
                // Widths run along the street: after a house 2 wide the next begins at 2.06.
                z += e.size.X * e.scale + 0.06f;
            }
        }
        RuinSheet.Person(new Vector3(0.4f, 0, 1.4f));
        RuinSheet.Person(new Vector3(-0.8f, 0, 4));
    }

    public override void Before(Look look) => RuinSheet.Air(look.Hour);
}
