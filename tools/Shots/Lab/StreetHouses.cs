namespace Reedhaven.Shots.Lab;

/// <summary>The seven whole houses of the catalogue, one after the other, with a house of the town beside them.</summary>
public sealed class StreetHouses : LabShot
{
    protected override Vector2 Neighbour => new(-6.5f, 0);

    public override void Build()
    {
        base.Build();
        var (x, seed) = (-4.5f, 3571);
        foreach (var e in Reedhaven.Houses.Hanoks)
        {
            Stand(e.name, new(x, 0), 180, 0, P =>
            {
                Reedhaven.Houses.LabPiece(P, e, 1, -1);
                Reedhaven.Houses.PieceIvy(P, e, 1, seed);
            });
            (x, seed) = (x + 1.9f, seed + 3571);
        }
    }

    public override IReadOnlyList<Look> Looks =>
        [Front(1, 0, 11, 0, 0.95f), Front(-4, 0, 3.6f), Front(0, 0, 3.6f), Front(4, 0, 3.6f), Front(6, 0, 3.6f), Front(-3, 0, 5, MathF.PI), Front(3, 0, 5, MathF.PI), Front(1, 0, 6, hour: 20)];
}
