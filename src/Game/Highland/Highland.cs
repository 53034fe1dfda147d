namespace Reedhaven;

/// <summary>雪域, a valley of stone houses under snow peaks.</summary>
public sealed class Highland : WorldKind
{
    public Highland()
    {
        (Theme, SceneName, LogName) = (WorldTheme.Snowland, "Snowland", "snowland");
        (SaveFolder, LegacySave, SaveKey, OpeningKey) = ("saves-snow", "snowland.json", "snow", "rh.opening.snow");
        ShaderKeyword = "SNOWLAND";
        GroundPalette = Array.ConvertAll(["#d6dee6", "#7a8794", "#4a8ea2", "#143a5e", "#8b939e", "#a8aeb6", "#5a6676", "#2d3644"], Geo.Hex);
        HasShrubs = false;
    }

    public override void Seed(Island island, bool fromSea)
    {
        var market = SnowlandEnvironment.SeedHighland(island.World);
        Scene.MainCamera?.Object.Get<IslandCamera>()?.Set(market + new Vector3(1.1f, 0.25f, 5.4f), 27.8f, 1.1f, 3.48f);
    }

    public override void Dress(Island island)
    {
        SnowlandEnvironment.ConfigureLook(island);
        SnowlandEnvironment.BuildCloudSea(island.Object);
    }

    public override void Undress() => SnowlandEnvironment.ClearLook();

    public override void Populate(Island island, DayNight clock)
    {
        var land = island.Object;
        land.Add<FlowerField>(f => f.material = Res.Paint("Flowers"));
        land.Add<KitchenSmoke>(s => s.dayNight = clock);
        land.Add<StreamSpray>(s => s.material = Res.Paint("Precip", ("_Flake", 1)));
    }

    public override BuildStep[] Steps(Island i) =>
    [
        new(i.BuildQuays),
        new(i.RaiseRanges),
        new(i.BuildFields),
        new(i.BuildRows),
        new(i.BuildHighlandDetails),
        new(i.TakeStreets),
        new(i.ListTown),
        new(i.KeepRowPrints),
        new(i.BuildWaterfront),
        new(i.ShowTown),
        new(i.FinishTown),
    ];
}
