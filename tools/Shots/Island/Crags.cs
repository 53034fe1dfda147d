namespace Reedhaven.Shots;

/// <summary>A peak, a range and a cliff from every distance at which rock is seen, and from their foot.</summary>
public sealed class Crags : IslandShot
{
    static readonly Look[] day =
    [
        From(new Vector3(0, 2, 0), 34),
        From(new Vector3(-4, 2.5f, -1), 14, 1.25f),
        From(new Vector3(-6, 10, -2), 9, 1.2f),
        From(new Vector3(6.5f, 1.2f, 2), 5, 1.2f, 0.3f),
        new(new Vector3(1.5f, 0.6f, 6), new Vector3(-3, 2.6f, -2)),
    ];

    public override IReadOnlyList<Look> Looks => [.. day, day[1] with { Hour = 18.5f }, day[1] with { Hour = 21 }];

    /// <summary>Nobody lives here.</summary>
    public override void Before(Look look) { }

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        w.BakeHeights();
        Shape(w, SculptMode.Summit, 5, 0.35f, 50, new Vector2(-6, -2));
        Shape(w, SculptMode.Mountain, 3.5f, 0.3f, 15, new Vector2(-1, -7), new Vector2(4, -6));
        Shape(w, SculptMode.Cliff, 2.5f, 0.6f, 4, new Vector2(4, 1), new Vector2(9, 1));
    }
}
