/*
 * Sets up the highland world for the game. The constructor fills in texts, save names, palette,
 * sky and camera, and the overrides supply sounds, wishes, album and photo tasks. Seed, Dress and
 * Populate pass the island on to SnowlandEnvironment and to components, and Undress clears the
 * look that Dress configured. Steps lists the building work in the order of the array.
 */
namespace Reedhaven;

/// <summary>雪域, a valley of stone houses under snow peaks.</summary>
public sealed partial class Highland : WorldKind
{
    /// <summary>
    /// Rows run by rising hour from 0 to 24, and the last repeats the values of the first, so the
    /// sky does not jump at midnight. Night lights are 0 from 8.8 to 16.4 and 1 from 19.3 through
    /// to 4.9.
    /// </summary>
    static readonly SkyHour[] day =
    [
        //  hour  sun        sky        equator    ground     fog        water      tint       strength, night lights
        new(0,    "#8aa8e2", "#111c38", "#172440", "#0c1220", "#14213c", "#1c3056", "#36456a", 0.42f, 1),
        new(4.9f, "#90ace6", "#18274a", "#202e4e", "#121a2c", "#1c2b4a", "#243962", "#3c4c72", 0.38f, 1),
        new(6.4f, "#ff9252", "#546ca8", "#a894a6", "#3b3e52", "#cdb2b8", "#6e8cc0", "#f2ceb2", 1.62f, 0.3f),
        new(8.8f, "#ffecd0", "#6c8bc0", "#ced5df", "#6c6a72", "#c6d6e6", "#6894cc", "#f8f5ef", 2.08f, 0),
        new(13,   "#fff0d6", "#6382b8", "#c8d2de", "#6e6c70", "#c0d2e4", "#5b89c4", "#fbf6ee", 2.18f, 0),
        new(16.4f,"#ffd298", "#6b84b8", "#cfc8ca", "#6a6368", "#d4ced4", "#7292c2", "#faeedc", 2.02f, 0),
        new(18,   "#ff8042", "#4b609e", "#b08694", "#363a52", "#c49ea4", "#6880b8", "#f4c4a0", 1.72f, 0.5f),
        new(19.3f,"#9690d8", "#26325e", "#32385c", "#151b2e", "#263056", "#2e3e6e", "#525c8a", 0.48f, 1),
        new(24,   "#8aa8e2", "#111c38", "#172440", "#0c1220", "#14213c", "#1c3056", "#36456a", 0.42f, 1),
    ];

    public Highland()
    {
        (Theme, Title, SceneName, LogName) = (WorldTheme.Snowland, "雪域", "Snowland", "snowland");
        (SaveFolder, LegacySave, SaveKey, OpeningKey) = ("saves-snow", "snowland.json", "snow", "rh.opening.snow");
        // It always begins with its village.
        Beginnings = [("home", "示范小镇", Saves.Start.Sample)];
        Recovery = ("一座藏寨", "岛");
        ShaderKeyword = "SNOWLAND";
        GroundPalette = Geo.Hexes("#d6dee6", "#7a8794", "#4a8ea2", "#143a5e", "#8b939e", "#a8aeb6", "#5a6676", "#2d3644");
        HasShrubs = false;
        (Sky, FogDensity, Alpenglow) = (day, 0.0033f, 1);
        // Over the market and the lake to the temple
        FirstView = (new Vector3(-0.4f, 0.6f, -7.1f), 27.8f, 1.1f, 3.48f);
        // A coracle's rim is close to the eye.
        BoatSeat = new BoatSeat(Eye: 0.26f, Along: -0.12f, Across: -0.082f, Look: -0.1f, Near: 0.025f);
        (Welcome, TipsKey) = ("在雪山脚下，画一座藏寨", "rh.tips.snow");
    }

    /// <summary>
    /// Only the hint for turning the view depends on the device: two fingers on a touch screen,
    /// otherwise the right mouse button.
    /// </summary>
    public override (string Paint, string Move) Tips(bool touch) =>
        ("沿湖画一条路，再画几栋藏式民居。", touch ? "双指转到山口，看看经幡和湖上的桥。" : "按住右键转到山口，看看经幡和湖上的桥。");

    /// <summary>
    /// The initializer runs once for each world, so every read returns the same Soundscape. Noises
    /// and Tracks ignore their argument.
    /// </summary>
    public override Soundscape Sounds { get; } = new()
    {
        Mix = HighlandAudio.Mix, Auto = HighlandAudio.Auto, KindOf = HighlandAudio.KindOf, Lift = HighlandAudio.Lift, Scenes = HighlandAudio.Scenes, IconOf = HighlandAudio.Icon,
        Noises = static _ => HighlandAudio.Noises, Tracks = static _ => HighlandAudio.Tracks,
        Playlists = HighlandAudio.Playlists, Playlist = HighlandAudio.PlaylistId,
        Nothing = "点一个声音开始听，也可以让声音跟着山风和村落变化。",
        Following = "移近垭口、牧群或寺院，可以听见当地的声音。", Quiet = "移近垭口、牧群或寺院，可以听见当地的声音。",
    };

    public override Wishes.Book Wishes => HighlandWishes.Book;
    /// <summary>
    /// The type needs its namespace here, because inside this class the plain name Almanac finds
    /// this property first.
    /// </summary>
    public override Almanac.Album Almanac => Reedhaven.Almanac.Highland;
    public override PhotoTasks.Roll Photos => PhotoTasks.Highland;

    public override void Seed(Island island, bool fromSea) => SnowlandEnvironment.SeedHighland(island.World);

    public override void Dress(Island island)
    {
        SnowlandEnvironment.ConfigureLook(island);
        SnowlandEnvironment.BuildCloudSea(island.Object);
    }

    /// <summary>
    /// It takes no island, so what it clears is state held by SnowlandEnvironment and not by one
    /// island.
    /// </summary>
    public override void Undress() => SnowlandEnvironment.ClearLook();

    public override void Populate(Island island, DayNight clock)
    {
        AddTownAndStreams(island.Object, clock);
        island.Object.Add<BuildLab>(l => l.island = island);
        island.Object.Add<Townsfolk>(t => (t.island, t.dayNight, t.material, t.clothed) = (island, clock, Res.Paint("Creature"), true));
    }

    /// <summary>
    /// The methods are named without being called, so making the list builds nothing. Rows come
    /// before their details, and the town is shown only after the waterfront and before the finish.
    /// </summary>
    public override BuildStep[] Steps(Island i) =>
    [
        new(i.BuildQuays),
        new(i.RaiseRanges),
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
