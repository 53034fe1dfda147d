/*
 * Lines up the pieces of the catalogue in rows by their width, then views them whole and in
 * sixteen close pictures.
 */
namespace Reedhaven.Shots.Lab;

/// <summary>What the shelves of the water town hold besides landmarks, shelf by shelf.</summary>
public sealed class CatalogueShelf : LabShot
{
    const float Apart = 1.7f;

    protected override Vector2 Neighbour => new(-9, 1);

    public override void Build()
    {
        base.Build();
        var catalogue = new BuildCatalog();
        Reedhaven.Houses.AddPieces(catalogue, Island.kitMeshes);
        var (x, z, group) = (-7f, 1f, "房屋");
        foreach (var e in catalogue.entries)
        {
            var wide = MathF.Max(e.size.X * e.scale, 0.2f);
            // A row ends at x = 7.5, or where one of these two groups begins; other groups go on
            // in the same row.
            if (x + wide > 7.5f || e.group != group && e.group is "构件" or "院落构件") (x, z) = (-7, z - Apart);
            group = e.group;
            Stand(e.name, new(x + wide / 2, z), 180, -e.deck * e.scale, P => Reedhaven.Houses.LabPiece(P, e, 1, -1));
            x += wide + 0.35f;
        }
    }

    /// <summary>
    /// The division is of whole numbers: n = 5 looks at x = -1.8 and z = -0.7, the second row.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
    [
        Front(0, -1, 15, 0, 0.8f), .. Enumerable.Range(0, 16).Select(static n => Front(n % 4 * 3.6f - 5.4f, 1 - n / 4 * Apart, 3, 0, 1.1f)),
        Front(0, -1, 12, 0, 0.9f, 20),
    ];
}
