namespace Reedhaven;

/// <summary>
/// The building lab, in which the player draws houses by hand instead of painting where they stand. Here are only the order
/// of its frame and what the rest of the game asks of it. Each kind of thing that can be built is a <see cref="LabTopic"/>.
/// </summary>
public sealed partial class BuildLab : Component
{
    /// <summary>Side of the squares of which paths are made.</summary>
    public const float PathCell = 0.075f;

    /// <summary>Set by the scene.</summary>
    public Island island = null!;

    public Mode mode;

    /// <summary>Things are laid on the grid and at each other; the Alt key does the opposite while it is held.</summary>
    public bool snap = true;
    public bool SnapNow => snap != (Input.Keyboard?.Held(Key.Alt) == true);

    /// <summary>The pieces that this world offers.</summary>
    public BuildCatalog? catalog;

    /// <summary>Counts the builds of the paths.</summary>
    public int pathVersion;

    public readonly LabHouses houses;
    public readonly LabWalls walls;
    public readonly LabPieces pieces;
    public readonly LabPaths paths;
    public readonly LabGarden garden;
    public readonly LabRidges ridges;
    public readonly LabLoops loops;
    public readonly LabHand hand;
    public readonly LabHistory history;
    readonly LabReplay replay;
    readonly LabMask mask;
    readonly LabSight sight;

    /// <summary>Of pieces whose copies are all equal.</summary>
    public readonly LabMoulds moulds;

    /// <summary>In the order in which they are loaded and drawn.</summary>
    public readonly LabTopic[] topics;

    public BuildLab()
    {
        houses = new LabHouses(this);
        walls = new LabWalls(this);
        pieces = new LabPieces(this);
        paths = new LabPaths(this);
        garden = new LabGarden(this);
        ridges = new LabRidges(this);
        loops = new LabLoops(this);
        topics = [houses, walls, pieces, paths, garden, ridges, loops];
        hand = new LabHand(this);
        history = new LabHistory(this);
        replay = new LabReplay(this);
        mask = new LabMask(this);
        sight = new LabSight(this);
        moulds = new LabMoulds(this);
    }

    public Brush? Brush => field.Alive() ? field : field = Object.Get<Brush>();

    /// <summary>It is a part of a town, not a world of its own.</summary>
    public bool Main => !island.labMode;
    public bool Active => !Main || Brush is { tool: Reedhaven.Tool.Custom };

    public void SetTool(Mode tool)
    {
        if (tool == mode || tool == Tool) return;
        Finish();
        mode = tool;
        Unpick();
    }

    /// <summary>Something is chosen that handles and panels can change.</summary>
    public bool AnythingPicked => Chosen is not null;

    public LabThing? Chosen
    {
        get
        {
            foreach (var topic in topics)
                if (topic.Chosen is { } thing) return thing;
            return null;
        }
    }

    public void Unpick()
    {
        foreach (var topic in topics) topic.Unpick();
    }

    public override void OnStart()
    {
        catalog = Res.Load<BuildCatalog>("BuildCatalog");
        if (Island.Theme == WorldTheme.Snowland)
        {
            catalog = new BuildCatalog { ground = catalog?.ground ?? [] };
            SnowlandExtras.Register(catalog);
        }
        else if (Island.Desert && Res.Load<BuildCatalog>("WastelandCatalog") is { } ruins)
        {
            // The town is planned from the same list, and must not know what only the player places.
            catalog = new BuildCatalog { entries = [.. ruins.entries], groups = ruins.groups };
            WastelandExtras.Register(catalog);
            catalog.entries.RemoveAll(kit => !ruins.entries.Exists(e => e.prefabPath == kit.prefabPath));
        }
        else if (catalog is not null && Island.Theme == WorldTheme.WaterTown)
        {
            JiangnanExtras.Register(catalog);
            Houses.AddPieces(catalog, island.kitMeshes);
        }
        // The wasteland has no tool for houses, with which the others begin.
        mode = ToolsNow[0].Mode;
        history.Open();
    }

    public override void OnFrame()
    {
        replay.Update();
        if (!Replaying) history.Follow();
        var now = (float)Clock.SceneTime;
        foreach (var topic in topics) topic.Animate(now);
        mask.Update();
        sight.Update();
        if (Clock.Frame % 20 == 0) GatherLife();
        if (Active && !Toolbar.Covered && !Replaying) hand.Update();
        else hand.Finish();
        if (!hand.Busy && !Replaying) history.Keep();
    }

    public override void OnDisable()
    {
        hand.Close();
        history.Close();
        mask.Close();
        sight.Leave();
        pieces.ReleaseFreeLens();
        pieces.Separate();
        ForgetLife();
    }

    public override void OnDestroy() => moulds.Close();

    /// <summary>Ends the gesture under way and writes what has changed, for whoever saves, takes back or leaves now.</summary>
    public void Finish()
    {
        if (!Running || Replaying) return;
        hand.Finish();
        hand.Sliding = false;
        history.Keep();
    }
}
