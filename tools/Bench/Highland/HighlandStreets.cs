namespace Reedhaven.Bench.Highland;

/// <summary>A highland quarter of 250 houses in which a street grows by one cell and loses it again, and with it the scenes at its corners.</summary>
public sealed class HighlandStreets : Town.IslandDemo
{
    World? w;
    bool longer;

    protected override WorldKind Kind => WorldKind.Highland;

    protected override void Paint(World w)
    {
        this.w = w;
        w.Paint(Tool.Land, Grid.Rectangle(22, 22, 52, 44));
        for (var j = 26; j < 62; j += 6)
        {
            w.Paint(Tool.House, Grid.Rectangle(26, j, 42, 3));
            w.Paint(Tool.Path, Grid.Rectangle(26, j + 1, 42, 1));
        }
        w.BakeHeights();
    }

    /// <summary>A street reaches out by one cell and back again, and the scenes beside it change.</summary>
    protected override void Change(World w)
    {
        longer = !longer;
        w.Paint(longer ? Tool.Path : Tool.Erase, Grid.Rectangle(46, 42, 1, 1));
    }

    public override string Note
    {
        get
        {
            var terrain = new IslandTerrain();
            terrain.Rebuild(w!, w!.Embanked(null));
            var P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(null), collectHerd = true };
            Reedhaven.Houses.BuildTownDetails(w!, terrain, P);
            var sizes = Enumerable.Range(0, SnowlandExtras.Scenes.Length).Select(static kind =>
            {
                var P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(null), collectHerd = true };
                SnowlandExtras.StreetScene(P, Matrix4x4.Identity, kind, new Noise.Rng(0.3f));
                return P.Vertices;
            }).ToArray();
            return $"{base.Note}; {P.builtStreetStops.Count} scenes of {sizes.Average():0} vertices on average, the largest, {SnowlandExtras.Scenes[Array.IndexOf(sizes, sizes.Max())].name}, {sizes.Max()}";
        }
    }
}
