namespace Reedhaven;

/// <summary>
/// The root of every world scene: owns the painted <see cref="Reedhaven.World"/>, its ground and the mesh parts, and
/// keeps every mesh in step with what the player paints.
/// </summary>
public sealed partial class Island : Component
{
    // What the scene supplies. A part whose own material is missing takes the wood.
    public Material? groundMaterial, waterMaterial, woodMaterial, foliageMaterial, stoneMaterial, plasterMaterial;
    public Material? roofMaterial, timberMaterial, roofFieldMaterial, pavingMaterial;
    public Material? goodsMaterial, glowMaterial, lotusMaterial, streamMaterial, shellMaterial;
    public Mesh?[] kitMeshes = [];
    public Material?[] kitMaterials = [];
    public Mesh?[] goodsMeshes = [];
    public Mesh?[] wallKitMeshes = [];
    public Mesh?[] asiaMeshes = [];
    public Material?[] decalMaterials = [];
    public Mesh[] shellTrees = [];
    public Mesh[] rockMeshes = [];
    public bool demoOnStart = true;
    public bool labMode;

    /// <summary>Which of the worlds it is.</summary>
    public WorldKind kind = Kind;
    public bool wasteland => kind.Theme == WorldTheme.Wasteland;
    public Color paper = new(0.955f, 0.948f, 0.92f, 1);

    /// <summary>Seconds of rest after a stroke before the town is built again.</summary>
    public const float QuickStroke = 0.12f;

    /// <summary>Render layers: not seen by the water's mirror; small goods that end at <see cref="SmallFar"/>.</summary>
    public const int NotReflected = 30, Small = 28;
    public const float SmallFar = 60;

    static bool FreshIsland => App.HasArgument("-freshIsland");

    /// <summary>Slices rebuilds in a headless run as in live play.</summary>
    public static bool SliceAlways { get; set; }

    /// <summary>A closed veil hides the world, so that building may take all the time of a frame.</summary>
    public static bool Veiled { get; set; }

    /// <summary>Writes the time of each build step to the console.</summary>
    public static bool Profile { get; set; }

    /// <summary>What the open world has of its own. Whoever makes a scene sets it first, since all else in it asks for it.</summary>
    public static WorldKind Kind { get; set; } = WorldKind.WaterTown;
    public static WorldTheme Theme => Kind.Theme;
    public static bool Desert => Theme == WorldTheme.Wasteland;
    public static bool Snowland => Theme == WorldTheme.Snowland;

    public World World { get; private set; } = null!;
    public IslandTerrain Terrain { get; private set; } = null!;

    MeshRenderer? water;

    /// <summary>Every building that stood after the last rebuild; refilled in place.</summary>
    public List<Houses.Placed> Placed { get; } = [];
    public int PlacedRevision { get; private set; }
    public void PlacedChanged()
    {
        PlacedRevision++;
        NameHouses();
    }

    public List<(Vector3 from, Vector3 to)> Ridges { get; } = [];

    /// <summary>The crowns of all planted trees; leaves fall from them.</summary>
    public List<(Vector3 at, float radius, Color colour)> Crowns { get; } = [];

    /// <summary>Where streams fall or meet the sea: place and strength.</summary>
    public List<Vector4> Spray { get; } = [];

    /// <summary>The stairs of the lanes.</summary>
    public List<Bridges.Flight> Flights { get; private set; } = [];

    /// <summary>What feet stand on.</summary>
    public WalkSurface Surface { get; }

    public Island() => Surface = new WalkSurface(this);
    public List<HouseParts.StreetStop>? BuiltStreetStops { get; private set; }

    /// <summary>Where the posts of street lamps stand.</summary>
    public List<Vector3> LampPosts { get; } = [];

    /// <summary>The save slot that the villagers' wishes belong to.</summary>
    public string WishSaveId { get; private set; } = "";

    int settledFrame = -1;
    readonly byte[] strokeEmb = new byte[Grid.N * Grid.N];

    /// <summary>Running as a game and not built all at once.</summary>
    public static bool Slices => App.IsPlaying && (!App.IsBatch || SliceAlways);

    /// <summary>The meshes show what the player painted.</summary>
    public bool UpToDate => !rebuildAllPending && rebuilding is null && World.Version == built;

    /// <summary>The current painting failed to build twice; nothing happens until it changes.</summary>
    public bool RebuildStopped => World is not null && failedVersion == World.Version && rebuildFailures > 1;

    /// <summary>Lets one component in a frame settle anew after an edit.</summary>
    public bool MaySettle()
    {
        if (!Slices) return !World.Stroking;
        if (World.Stroking || !UpToDate || Clock.UnscaledTime - World.StrokeEndedAt < 1 || settledFrame == Clock.Frame) return false;
        settledFrame = Clock.Frame;
        return true;
    }

    public override void OnCreate() => Init();

    public void Init()
    {
        if (World is not null) return;
        Kind = kind;
        for (var i = Object.Children.Count - 1; i >= 0; i--) Object.Children[i].Destroy();
        rows = new RowGate();
        chunkParts.Clear();
        chunks.Clear();
        swapped.Clear();
        fresh.Clear();
        GrowReset();
        ShaderGlobals.Set("_BuiltMask", Texture.Black);

        World = new World { desert = Desert, snowland = Snowland };
        World.Activate();
        if (App.IsPlaying && !OpenSaved()) Seed();
        savedVersion = World.Version;
        savedCustom = World.CustomVersion;

        Terrain = new IslandTerrain();
        var ground = Show("Ground", groundMaterial, World.LandOutside ? ShadowCasting.On : ShadowCasting.Off, reflected: true);
        ground.Mesh = Terrain.mesh;
        crags.Clear();
        Terrain.ShowRock = ShowRock;
        if (wasteland) WastelandGround.Skirt(Object, groundMaterial);
        World.Grew += FollowGrowth;
        World.StepEnds += KeepChoices;
        Dress();

        water = Show("Water", waterMaterial, ShadowCasting.Off, reflected: false);
        water.Mesh = World.LandOutside ? WaterSurface.Build(96, 192, 96) : WaterSurface.Build(80, 160, 600);
        MakeParts();
        MakeLitCells();
        StartFirstBuild();
    }

    void FollowGrowth()
    {
        // All of the map is marked now, but only the new strip is to be drawn.
        if (World.Stroking) World.TakeDirty(out _);
        if (wasteland) WastelandGround.Reskirt();
        SetAreaGlobal();
    }

    /// <summary>The look that belongs to the kind of world; what another one left is taken back.</summary>
    void Dress()
    {
        foreach (var other in WorldKind.All)
        {
            if (other != kind) other.Undress();
            if (other.ShaderKeyword is { } keyword) ShaderGlobals.Keyword(keyword, other == kind);
        }
        ShaderGlobals.Set("_GroundPal", kind.GroundPalette);
        kind.Dress(this);
    }

    /// <summary>Paints the map that a new world begins with.</summary>
    void Seed()
    {
        if (labMode) LabGround(World);
        else kind.Seed(this, fromSea: startFrom == Saves.Start.Sea);
    }

    static void LabGround(World w)
    {
        var land = new List<int>();
        var water = new List<int>();
        foreach (var k in w.AreaCells())
        {
            float x = Grid.CellX(k % Grid.N), z = Grid.CellZ(k / Grid.N);
            (x * x + z * z < 324 ? land : water).Add(k);
        }
        Paint(w, (Tool.Land, land), (Tool.Erase, land), (Tool.Water, water), (Tool.Erase, water));
    }

    internal static void OpenSea(World w) => Paint(w, (Tool.Water, w.AreaCells()), (Tool.Erase, w.AreaCells()));
    internal static void FlatLand(World w) => Paint(w, (Tool.Land, w.AreaCells()), (Tool.Erase, w.AreaCells()));

    static void Paint(World w, params (Tool Tool, List<int> Cells)[] strokes)
    {
        w.BeginStroke();
        foreach (var (tool, cells) in strokes) w.Apply(tool, cells, StreetDensity.Original, CellBiome.Default);
        w.EndStroke();
        w.BakeHeights();
        w.ClearHistory();
    }

    void StartFirstBuild()
    {
        if (!Slices)
        {
            Rebuild();
            return;
        }
        rebuildAllPending = false;
        rebuilding = RebuildSteps();
        StepRebuild();
    }

    public override void OnAfterFrame()
    {
        KeepChoices();
        AutoSave();
        OpeningDone();
        UpdateGrow();
        UpdateLights();
        KeepLeafTexture();

        if (App.IsPlaying && World.Stroking)
        {
            if (Terrain.Outgrown(World)) Terrain.ShowGrown(World, World.Embanked(strokeEmb));
            if (World.TakeDirty(out var r)) Terrain.UpdateRegion(World, World.Embanked(strokeEmb), r);
        }
        water!.ForcedOff = !Terrain.ShowsWater;

        if (rebuildAllPending)
        {
            rebuildAllPending = false;
            ForgetBuilt();
            rebuilding = RebuildSteps();
        }
        else if (rebuilding is null)
        {
            var rocksWait = World.Version == built && Clock.UnscaledTime >= rocksDue;
            if (World.Stroking || World.Version == built && !rocksWait || RebuildStopped) return;
            if (Slices && Clock.UnscaledTime - World.StrokeEndedAt < QuickStroke) return;
            World.TakeDirty(out _);
            rebuilding = App.IsPlaying && World.StructureVersion == builtStructure && !rocksWait ? TerrainAndTreesSteps() : RebuildSteps();
            if (!Slices)
            {
                while (rebuilding is not null) StepRebuild();
                return;
            }
        }
        StepRebuild();
        // Where frames take long anyway, a fifth of each goes into the town, or it would grow for minutes.
        var (start, frame) = (Clock.RealTime, Clock.UnscaledStep);
        var spare = Veiled ? 0.1 + 2 * frame : frame > 0.1f ? 0.2 * frame : 0;
        while (rebuilding is not null && Clock.RealTime - start < spare) StepRebuild();
    }

    public override void OnDestroy()
    {
        kind.Undress();
        if (kind.ShaderKeyword is { } keyword) ShaderGlobals.Keyword(keyword, false);
        Kind = WorldKind.WaterTown;
        ForgetGround();
        // Its ready-made pieces go with it; the next one brings its own.
        Houses.Asia.Clear();
        Houses.WallKit = null;
        Rocks.Meshes = [];
        // Some remember the last world that they looked at, and all this island would stay with it.
        World.Grew -= FollowGrowth;
        World.StepEnds -= KeepChoices;
    }
}
