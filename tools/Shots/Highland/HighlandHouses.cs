namespace Reedhaven.Shots;

/// <summary>The eight kinds of houses that highland streets have of their own: each variant in a row, from the front and from behind.</summary>
public sealed class HighlandHouses : KitSheet
{
    protected override float Gap => 0.55f;
    protected override float RowGap => 30;
    protected override float RowWidth => 20;
    protected override float Pitch => 20;
    public override IReadOnlyList<Look> Looks => [.. RowByRow(10).Append(RowByRow(20)[2]).Select(static look => look with { Width = 2560, Height = 1440 })];

    protected override void Fill()
    {
        var w = new World { snowland = true };
        Array.Fill(w.ground, (byte)Reedhaven.Ground.Land);
        w.BakeHeights();
        foreach (var behind in new[] { false, true })
            for (var variant = 0; variant < 3; variant++)
            {
                foreach (var kind in Enum.GetValues<TibetanHouses.Archetype>())
                    if (kind != TibetanHouses.Archetype.StoneWatchtower) Show(w, kind, variant, behind);
                Row();
            }
    }

    void Show(World w, TibetanHouses.Archetype kind, int variant, bool behind) => Stand($"{kind} {variant}", (P, _) =>
    {
        Find(w, kind, variant).Build(P);
        Bury(P, Grid.LandH);
        if (!behind) return;
        foreach (var g in P.Builders) g.MoveFrom(0, Geo.Frame(0, 0, 0, MathF.PI));
    });

    /// <summary>The first place of the map on which this house would grow, and not too narrow.</summary>
    public static TibetanHouses.Home Find(World w, TibetanHouses.Archetype kind, int variant)
    {
        for (var j = 16; j < 80; j++)
            for (var i = 17; i < 80; i++)
            {
                var home = new TibetanHouses.Street(w, [(i, j), (i - 1, j)], 1, null).Next()!;
                if (home.regional is null && home.archetype == kind && home.variant == variant && home.buildW is > 1.02f and < 1.3f) return home;
            }
        throw new InvalidOperationException($"No {kind} grows anywhere");
    }
}
