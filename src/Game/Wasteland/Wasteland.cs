/*
 * Gives the game one kind of world. The constructor fills in the fixed facts, such as save names,
 * colours, view limits and tools, and the overrides answer when a world is made, shown, tapped or
 * left. Seed shapes the land of a new world, Dress prepares its water, ground, weather and look,
 * and Greens and Steps hand back building work to be run later. What Dress switches on lies partly
 * in global shader values and static classes, so Undress has to follow it before another kind of
 * world is shown.
 */
namespace Reedhaven;

/// <summary>废土, a ruined town on dry land. Nothing of the water town's life is left.</summary>
public sealed class Wasteland : WorldKind
{
    public Wasteland()
    {
        (Theme, Title, SceneName, LogName) = (WorldTheme.Wasteland, "废土", "Wasteland", "wasteland");
        (SaveFolder, LegacySave, SaveKey, OpeningKey) = ("saves-wl", "wasteland.json", "wl", "rh.opening.wl");
        // The one beginning carries Start.Sea, yet the world starts as land, because Seed calls
        // FlatLand whatever fromSea says.
        Beginnings = [("mountain", "一片荒地", Saves.Start.Sea)];
        Recovery = ("一片荒地", "荒地");
        ShaderKeyword = "WASTELAND";
        TipsKey = "rh.tips.wl";
        LeastQuarter = 12;
        GroundPalette = Geo.Hexes("#b59c7a", "#8c785c", "#6e6649", "#3b3a2a", "#a08c6c", "#a08a69", "#a58d70", "#7d6a54");
        (ShowsSmallThings, HasRoofBirds) = (true, false);
        (LowHaze, FarHaze) = (0, 0.2f);
        (WalkSpeed, StepHeight, EyeHeight, WalkFov, LowestView) = (1.85f, 0.36f, 0.3f, 62, 1.1f);
        // Theme alone would mean the property set above, so the type needs its namespace.
        InterfaceColours = Reedhaven.Theme.Of("#2C2823", "#141210", "#3A342C", "#F0E7D5", "#A99F8D", "#D8843C", "#92531F", "#4A3A29", "#F2B67E", "#1C1814", "#E4623F");
        Tools =
        [
            (Tool.Water, "水坑", "1", "ripple"),
            (Tool.Land,  "沙地", "2", "mountain"),
            (Tool.Tree,  "荒草", "3", "plant"),
            (Tool.House, "楼房", "4", "home"),
            (Tool.Path,  "公路", "5", "road"),
            (Tool.Erase, "擦除", "E", "eraser"),
            (Tool.Edit,  "修改", "Q", "pointer"),
            (Tool.Custom, "自建", "B", "build.hammer"),
        ];
    }

    /// <summary>
    /// Depends on the order in BrushMode.Shaping: a mode put in among the first three there changes
    /// what the land tool offers here, and fewer than three would throw when this class is first
    /// used.
    /// </summary>
    static readonly BrushMode[] lands = BrushMode.Shaping[..3];

    public override BrushMode[] Modes(Tool tool) => tool == Tool.Land ? lands : base.Modes(tool);

    /// <summary>
    /// On touch the guard on Tool.Land fails and the land tool gets null, since its text speaks of
    /// the Shift key.
    /// </summary>
    public override string? Hint(Tool tool, bool touch) => tool switch
    {
        Tool.Path => touch ? "画出公路，街边自己长出路灯和废车" : "画出公路，街边自己长出路灯、路牌和废车",
        // It has no terraced fields.
        Tool.Land when !touch => "按住拖动堆出陆地，Shift 画山（笔越大山越大，再画一笔更高）；选台地堆出带悬崖的高台，再画一笔更高",
        Tool.Edit => "点一下改楼房。画个圈：圈住楼房就换一栋，圈住空地就长出一片",
        _ => null,
    };

    /// <summary>Ruins have no sheet: a tap hands them to the building lab.</summary>
    public override bool Tapped(Brush brush, Ray ray)
    {
        // The answer is true even where the ray meets no lot.
        if (WastelandTown.Pick(ray) is { } lot) WastelandEdit.Adopt(brush, lot);
        return true;
    }

    public override Soundscape Sounds { get; } = new()
    {
        Mix = static (mix, _, view, hour) => WastelandAudio.Ambience(mix, view, hour), Lift = WastelandAudio.Lift,
        Auto = WastelandAudio.Auto, OffAtFirst = WastelandAudio.OffAtFirst, KindOf = WastelandAudio.KindOf, Scenes = WastelandAudio.Scenes,
        Noises = WastelandAudio.Noises, Tracks = static _ => WastelandAudio.Tracks, Playlists = WastelandAudio.Playlists, Playlist = WastelandAudio.PlaylistId,
        Level = "天气与风沙", Nothing = "还没有声音。点上面的场景或下面的声音开始听，风沙和天气声一直都在。",
        Following = "天气和风沙会自己响起，其他的点一下打开", Quiet = "现在很安静，天气和风沙会自己响起",
    };

    /// <summary>Bare land with seven low hills, the same in every new wasteland.</summary>
    public override void Seed(Island island, bool fromSea)
    {
        var w = island.World;
        Island.FlatLand(w);
        // The fixed seed makes the hills repeat, and so does the order of draws: five for each
        // hill, so one more draw would move all later hills. With draws from 0 to 1, a lies within
        // 22 of the middle on each axis, b within 4.5 of a, and the size runs from 2.2 to 4.
        var r = new Noise.Rng(0.37f);
        w.BeginStroke();
        for (var hill = 0; hill < 7; hill++)
        {
            var r1 = r.Next();
            var r2 = r.Next();
            var r3 = r.Next();
            var r4 = r.Next();
            var r5 = r.Next();
            var a = new Vector2((r1 - 0.5f) * 44, (r2 - 0.5f) * 44);
            var b = a + new Vector2((r3 - 0.5f) * 9, (r4 - 0.5f) * 9);
            w.Sculpt(a, b, r5 * 1.8f + 2.2f, SculptMode.Hill, 0.35f);
        }
        w.EndStroke();
        // Comes after the stroke is closed, so that the hills do not stay in the history as a step
        // of the player's.
        w.ClearHistory();
    }

    public override void Dress(Island island)
    {
        if (island.waterMaterial is not null)
        {
            // The colours go to a new material made from the island's, so the one it held before
            // keeps its own.
            var water = island.waterMaterial = new Material(island.waterMaterial);
            water.Set("_Shallow", new Vector4(0.24f, 0.27f, 0.15f, 1));
            water.Set("_Deep", new Vector4(0.1f, 0.12f, 0.06f, 1));
            water.Set("_Foam", new Vector4(0.2f, 0.17f, 0.11f, 1));
            water.Set("_Sky", new Vector4(0.48f, 0.47f, 0.38f, 1));
            water.Set("_Absorb", new Vector4(3.2f, 3.4f, 4.2f, 0));
            water.Set("_SunGlint", 0.05f);
            water.Set("_Flecks", 0);
            water.Set("_Scum", 1);
            water.Set("_ReflectionStrength", 0.45f);
        }
        WastelandGround.Horizon(island.Object);
        WastelandGrade.Apply();
        WastelandWeather.Ensure(island.Object);
        WastelandLook.Ensure(island.Object);
        WastelandTown.Begin();
        ShaderGlobals.Set("_DesertGrass", 1);
    }

    public override void Bend(Light? sun, Camera? camera)
    {
        WastelandLook.Bend(sun, camera);
        WastelandWeather.Tint(sun, camera);
        WastelandLife.Brighten(sun);
    }

    public override void Populate(Island island, DayNight clock) => island.Object.Add<BuildLab>(l => l.island = island);

    public override void Undress()
    {
        // Global values outlive the world that set them. A new one that is switched on for this
        // world, as Dress does with _DesertGrass, needs its name here too.
        ReadOnlySpan<string> names = ["_ApocExposure", "_ApocFill", "_DesertGrass", "_WlGroundOn", "_WlBlood", "_WlCloud", "_WlDust", "_WlTown", "_ApocRig"];
        foreach (var name in names) ShaderGlobals.Set(name, 0);
        WastelandTown.Forget();
    }

    /// <summary>
    /// World, terrain and object are read when the step runs, not when it is made.
    /// </summary>
    public override BuildStep Greens(Island i) => new(() => WastelandScatter.Build(i.World, i.Terrain, i.Object));

    public override BuildStep[] Steps(Island i) => [new(i.BuildRuins)];
}
