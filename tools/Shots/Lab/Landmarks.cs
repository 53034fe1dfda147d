namespace Reedhaven.Shots.Lab;

/// <summary>The landmarks of the catalogue, three rows of seven, from the front and from behind, by day and by their own lights.</summary>
public sealed class Landmarks : LabShot
{
    const float Apart = 3.2f, Deep = 4.2f;

    static readonly BuildCatalog catalogue = Listed();

    protected override Vector2 Neighbour => new(0, 4.6f);

    static Vector2 Place(int n) => new((n % 7 - 3) * Apart, (n / 7 - 1) * Deep - 2.4f);

    public override void Build()
    {
        base.Build();
        for (var n = 0; n < catalogue.entries.Count; n++)
        {
            var e = catalogue.entries[n];
            Stand(e.name, Place(n), 180, e.spans ? Grid.LandH - e.deck * e.scale : 0, P => Reedhaven.Houses.LabPiece(P, e, 1, 0));
        }
    }

    static BuildCatalog Listed()
    {
        var catalogue = new BuildCatalog();
        JiangnanExtras.Register(catalogue);
        return catalogue;
    }

    public override IReadOnlyList<Look> Looks => [Front(0, -2, 26, 0, 0.8f), .. All(0.35f, 13), .. All(MathF.PI + 0.35f, 13), .. All(0.35f, 20)];

    /// <summary>One after the other, each as large as it fits.</summary>
    static IEnumerable<Look> All(float aside, float hour) => catalogue.entries.Select((e, n) =>
    {
        var size = e.size * e.scale;
        var at = new Vector3(Place(n).X, 0.35f + 0.45f * size.Y, Place(n).Y);
        return From(at, 1 + 1.7f * MathF.Max(size.X, 1.1f * size.Y), 1.2f, MathF.PI + aside, hour);
    });
}
