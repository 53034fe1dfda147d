namespace Reedhaven.Shots.Lab;

/// <summary>The landmarks of the catalogue, three rows of seven, from the front and from behind, by day and by their own lights.</summary>
public sealed class Landmarks : LabShot
{
    const float Apart = 3.2f, Deep = 4.2f;

    protected override Vector2 Neighbour => new(0, 4.6f);

    static Vector2 Place(int n) => new((n % 7 - 3) * Apart, (n / 7 - 1) * Deep - 2.4f);

    public override void Build()
    {
        base.Build();
        var catalogue = new BuildCatalog();
        JiangnanExtras.Register(catalogue);
        for (var n = 0; n < catalogue.entries.Count; n++)
        {
            var e = catalogue.entries[n];
            Stand(e.name, Place(n), 180, e.spans ? Grid.LandH - e.deck * e.scale : 0, P => Reedhaven.Houses.LabPiece(P, e, 1, 0));
        }
    }

    public override IReadOnlyList<Look> Looks =>
    [
        Front(0, -2, 26, 0, 0.8f),
        .. Enumerable.Range(0, 21).Select(static n => Around(n, 0.35f, 13)),
        .. Enumerable.Range(0, 21).Select(static n => Around(n, MathF.PI + 0.35f, 13)),
        .. Enumerable.Range(0, 21).Select(static n => Around(n, 0.35f, 20)),
    ];

    static Look Around(int n, float aside, float hour) => Front(Place(n).X, Place(n).Y, 5.2f, aside, 1.12f, hour);
}
