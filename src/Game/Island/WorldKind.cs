using System.Collections;

namespace Reedhaven;

/// <summary>Which of the three worlds is open.</summary>
public enum WorldTheme { WaterTown, Wasteland, Snowland }

/// <summary>
/// What one of the worlds has of its own. Code that needs a measure, a palette, a key or a step of the build takes it from
/// the open world and does not ask which one that is. What a world leaves out is as in the water town.
/// </summary>
public abstract class WorldKind
{
    public static WorldKind WaterTown { get; } = new WaterTown();
    public static WorldKind Wasteland { get; } = new Wasteland();
    public static WorldKind Highland { get; } = new Highland();

    /// <summary>Each has a scene of its own.</summary>
    public static readonly WorldKind[] All = [WaterTown, Wasteland, Highland];

    public static WorldKind Of(WorldTheme theme) => Array.Find(All, k => k.Theme == theme)!;

    public WorldTheme Theme { get; protected init; }

    /// <summary>The name under which its scene is opened.</summary>
    public string SceneName { get; protected init; } = "Island";

    /// <summary>What the player knows it by: a name, and the picture on its card.</summary>
    public string Title { get; protected init; } = "泽国";
    public string Card => "UI/world-" + SceneName.ToLowerInvariant();

    /// <summary>What a new save can begin as.</summary>
    public (string Icon, string Label, Saves.Start Start)[] Beginnings { get; protected init; } =
        [("ripple", "一片海", Saves.Start.Sea), ("home", "示范小镇", Saves.Start.Sample)];

    /// <summary>What the player gets in place of a world that cannot be opened, and what that one is called.</summary>
    public (string New, string Old) Recovery { get; protected init; } = ("一片海", "岛");

    // Names in the player's files and preferences
    public string LogName { get; protected init; } = "water-town";
    public string SaveFolder { get; protected init; } = "saves";
    public string LegacySave { get; protected init; } = "island.json";
    public string SaveKey { get; protected init; } = "town";
    public string OpeningKey { get; protected init; } = "rh.opening";

    /// <summary>Switches the shaders to the world's own variants.</summary>
    public string? ShaderKeyword { get; protected init; }

    /// <summary>Sand, wet sand, shallow and deep bed, path, yard, rock, dark rock.</summary>
    public Color[] GroundPalette { get; protected init; } = IslandTerrain.Palette;

    // Light and air
    public SkyHour[] Sky { get; protected init; } = SkyHour.TownDay;
    public float FogDensity { get; protected init; } = 0.006f;
    public float LowHaze { get; protected init; } = 0.06f;
    public float FarHaze { get; protected init; } = 0.26f;

    /// <summary>The sun is golden in the morning and in the evening.</summary>
    public bool HasGoldenSun { get; protected init; }

    /// <summary>How much peaks glow when the sun is low.</summary>
    public float Alpenglow { get; protected init; }

    public Color[] InterfaceColours { get; protected init; } = Reedhaven.Theme.Light;

    /// <summary>The tools whose work can be seen in this world, and no others: coins, keys and hints all come from here.</summary>
    public (Tool Tool, string Label, string Key, string Icon)[] Tools { get; protected init; } = ToolRow.TownTools;
    public bool Offers(Tool tool) =>
        tool == Tool.Look || tool == Tool.Pavilion && Modes(tool).Length > 0 || Array.Exists(Tools, t => t.Tool == tool);

    /// <summary>The ways in which a tool can paint.</summary>
    public virtual BrushMode[] Modes(Tool tool) => tool switch
    {
        Tool.Water => BrushMode.Digging,
        Tool.Land => BrushMode.Shaping,
        _ => [],
    };

    /// <summary>A line of help for a tool, where this world has another one than the rest; for fingers or for a mouse.</summary>
    public virtual string? Hint(Tool tool, bool touch) => null;

    /// <summary>What the edit sheet offers for a kind of building beside moving, copying and drawing it anew.</summary>
    public virtual EditTab[] Edits(Houses.PlacedType type) => [];

    /// <summary>A building was tapped with the editing tool; true where this world does something else than open its sheet.</summary>
    public virtual bool Tapped(Brush brush, Ray ray) => false;

    /// <summary>On how many cells inside a loop houses grow. On fewer there are trees.</summary>
    public int LeastQuarter { get; protected init; } = 3;

    /// <summary>The first words to a new player, and where it is kept that they were read.</summary>
    public string Welcome { get; protected init; } = "这座小岛由你来画";
    public string TipsKey { get; protected init; } = "rh.tips";

    /// <summary>How a new player begins to paint and to look around, with fingers or with a mouse.</summary>
    public virtual (string Paint, string Move) Tips(bool touch) => touch
        ? ("选一个工具，单指在岛上画", "双指移动、缩放、旋转")
        : ("选一个工具，按住左键在岛上画", "右键旋转，中键或 WASD 平移，滚轮缩放");

    /// <summary>What is heard, and what can be heard on demand.</summary>
    public abstract Soundscape Sounds { get; }

    /// <summary>The days bring letters, news and lost things, and the nights lanterns and fireworks, as in the water town.</summary>
    public bool HasTownDays { get; protected init; }

    /// <summary>What its people wish for, what of it is worth remembering, and what they would like to see on a photo.</summary>
    public virtual Wishes.Book Wishes => Reedhaven.Wishes.Town;
    public virtual Almanac.Album Almanac => Reedhaven.Almanac.Town;
    public virtual PhotoTasks.Roll Photos => PhotoTasks.Town;

    /// <summary>Shrubs on the land and plants in the water.</summary>
    public bool HasShrubs { get; protected init; } = true;

    /// <summary>Birds live on the ridges of houses.</summary>
    public bool HasRoofBirds { get; protected init; } = true;

    /// <summary>Small things throw shadows and are seen in the water too.</summary>
    public bool ShowsSmallThings { get; protected init; }

    // Walking, in units and degrees
    public float WalkSpeed { get; protected init; } = 1.45f;
    public float StepHeight { get; protected init; } = 0.22f;
    public float EyeHeight { get; protected init; } = 0.24f;
    public float WalkFov { get; protected init; } = 58;

    public BoatSeat BoatSeat { get; protected init; } = new(Eye: 0.37f, Along: 0.6f, Across: 0, Look: 0.035f, Near: float.MaxValue);

    /// <summary>
    /// What is seen first when a world is opened. From the south-east the first town lies before its woods, and the afternoon sun
    /// on its white walls.
    /// </summary>
    public (Vector3 Target, float Distance, float Polar, float Azimuth) FirstView { get; protected init; } = (new(3, 0, 1), 35, 1, 2.35f);

    /// <summary>How far the view can be tilted towards the horizon.</summary>
    public float LowestView { get; protected init; } = 1.5f;

    /// <summary>Paints the map with which a new world begins; from the sea where the player asked for it.</summary>
    public abstract void Seed(Island island, bool fromSea);

    /// <summary>Sets the look of air, water and ground that only this world has.</summary>
    public virtual void Dress(Island island) { }

    /// <summary>Takes back what <see cref="Dress"/> set for all shaders.</summary>
    public virtual void Undress() { }

    /// <summary>Changes the light and the air that the clock has just set for the hour.</summary>
    public virtual void Bend(Light? sun, Camera? camera) { }

    /// <summary>Adds what lives in this world, one line each.</summary>
    public virtual void Populate(Island island, DayNight clock) { }

    /// <summary>What goes with any town on water: boats, flowers, and the smoke and spray of houses and streams.</summary>
    protected static void AddTownAndStreams(SceneObject land, DayNight clock)
    {
        land.Add<BoatTraffic>();
        land.Add<FlowerField>(f => f.material = Res.Paint("Flowers"));
        land.Add<KitchenSmoke>(s => s.dayNight = clock);
        land.Add<StreamSpray>(s => s.material = Res.Paint("Precip", ("_Flake", 1)));
    }

    /// <summary>What grows on the ground; also built alone, after edits that left every cell as it was.</summary>
    public virtual BuildStep Greens(Island i) => new(i.BuildGreens);

    /// <summary>Everything that is built after the ground and the greens, in this order.</summary>
    public abstract BuildStep[] Steps(Island i);
}

/// <summary>From where one looks in a boat: height of the eye, place beside the boat's middle, slope of the view, and how near the lens must see.</summary>
public readonly record struct BoatSeat(float Eye, float Along, float Across, float Look, float Near);

/// <summary>A step of the island's build. A short one runs at once; a long one pauses where a frame is full.</summary>
public readonly struct BuildStep
{
    readonly Action? whole;
    readonly Func<IEnumerator>? parts;

    public BuildStep(Action whole) => this.whole = whole;
    public BuildStep(Func<IEnumerator> parts) => this.parts = parts;

    public IEnumerator Run()
    {
        whole?.Invoke();
        if (parts is null) yield break;
        for (var part = parts(); part.MoveNext();) yield return null;
    }
}
