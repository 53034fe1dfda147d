/*
 * Paints only a street and a hill, then places five catalogue houses through BuildLab, the way a
 * player's pieces are joined to the ground. The town has to be built and live before the lab is
 * looked up, and the lab is told of the change and finished once all the houses stand. Four views
 * are taken by day and repeated at night, and one close view by day ends the set.
 */
namespace Reedhaven.Shots;

/// <summary>The highland's single houses set down through the building lab: three along a street, two on the slopes of a hill. By day and by night.</summary>
public sealed class HousesInHighland : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.Path, 30, 50, 36, 1);
        w.BakeHeights();
        // The hill's middle at x 9.5 lies between the last two houses placed in Build, at 7.5 and
        // 12, so they stand on opposite slopes. Moving it means moving them too.
        Shape(w, SculptMode.Hill, 5, 0.25f, 3, new Vector2(9.5f, -3));
    }

    public override void Build()
    {
        base.Build();
        Live();
        var lab = Scene.First<BuildLab>()!;
        foreach (var (id, x, z) in ((string, float, float)[])[("teahouse", -6, -0.5f), ("thangkashop", -2, -0.5f), ("yellowlabrang", 2.3f, -0.5f), ("dukezonghouse", 7.5f, -1.6f), ("nyingchicabin", 12, -2.5f)])
            lab.pieces.PlaceJoined("snow.extra." + id, new Vector2(x, z), 0);
        lab.history.Changed();
        lab.Finish();
    }

    public override int Frames => 40;

    public override IReadOnlyList<Look> Looks =>
    [
        .. new[] { 11, 20.5f }.SelectMany(static hour => (Look[])
        [
            From(new Vector3(2, 1.2f, -1), 13, 1.3f, 0, hour),
            From(new Vector3(-4, 1.2f, -0.5f), 6.5f, 1.4f, 0.25f, hour),
            From(new Vector3(2.3f, 1.1f, -0.5f), 4.5f, 1.4f, -0.2f, hour),
            From(new Vector3(9.5f, 2, -2), 7, 1.4f, 0.3f, hour),
        ]),
        From(new Vector3(-1.5f, 0.95f, -0.2f), 1.9f, 1.5f, 0.05f, 11),
    ];
}
