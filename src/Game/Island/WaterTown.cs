/*
 * Defines the water town as a WorldKind: its flags, its sounds, its first map, its life and the
 * steps of its build. Whatever is not set here keeps the default of the base class. That includes
 * Theme, which stays at the enum's first value, WaterTown, and by which WorldKind.Of finds this
 * world.
 */
namespace Reedhaven;

/// <summary>泽国, the old town on the water.</summary>
public sealed partial class WaterTown : WorldKind
{
    public WaterTown() => (HasGoldenSun, HasTownDays) = (true, true);

    public override Soundscape Sounds { get; } = new()
    {
        Mix = TownAudio.Mix, Auto = TownAudio.Auto, KindOf = TownAudio.KindOf, Lift = TownAudio.Lift,
        Scenes = TownAudio.Scenes, Playlists = TownAudio.Playlists,
    };

    /// <summary>
    /// The sea goes before the sample town; with neither asked for, the map stays as it is.
    /// </summary>
    public override void Seed(Island island, bool fromSea)
    {
        if (fromSea) Island.OpenSea(island.World);
        else if (island.demoOnStart) DemoLayout.Apply(island.World, pavilions: true);
    }

    public override void Populate(Island island, DayNight clock)
    {
        var land = island.Object;
        AddTownAndStreams(land, clock);
        land.Add<Animals>(a => (a.island, a.dayNight, a.material) = (island, clock, Res.Paint("Creature")));
        land.Add<WaterBirds>(b => (b.island, b.dayNight, b.material) = (island, clock, Res.Paint("Creature")));
        land.Add<Koi>(k => (k.island, k.dayNight, k.material, k.goldfish) = (island, clock, Res.Paint("Creature"), Res.Load<Material>("Materials/Goldfish")));
        land.Add<Butterflies>(b => (b.island, b.dayNight, b.material) = (island, clock, Res.Paint("Creature")));
        land.Add<FallingLeaves>(l => (l.island, l.material) = (island, Res.Paint("Creature")));
        land.Add<BuildLab>(l => l.island = island);
        land.Add<Townsfolk>(t => (t.island, t.dayNight, t.material, t.clothed) = (island, clock, Res.Paint("Creature"), true));
    }

    /// <summary>
    /// Order matters, as the steps run after ground and greens in this sequence. Each method's
    /// return type picks the BuildStep constructor: a void one runs whole, one that returns an
    /// IEnumerator can pause between its parts.
    /// </summary>
    public override BuildStep[] Steps(Island i) =>
    [
        new(i.BuildQuays),
        new(i.PlanRocks),
        new(i.BuildFields),
        new(i.BuildRows),
        new(i.BuildDetails),
        new(i.TakeStreets),
        new(i.ListTown),
        new(i.KeepRowPrints),
        new(i.BuildWaterfront),
        new(i.ShowTown),
        new(i.FinishTown),
    ];
}
