namespace Reedhaven;

/// <summary>
/// The interface over the world. It holds the layers into which the panels are built, makes all panels anew when the window
/// or the world changes, and walks through them in every frame.
/// </summary>
public sealed partial class Toolbar : Component
{
    /// <summary>Set by the scene.</summary>
    public Brush? brush;
    public DayNight? dayNight;
    public bool forcePhone;

    static Toolbar? instance;

    readonly Dictionary<Type, object> kept = [];
    HudPanel[] panels = [];
    Document doc = null!;
    WorldTheme builtTheme;

    /// <summary>All panels, in the order of drawing: later ones lie over earlier ones, and stand below them in a shared column.</summary>
    static HudPanel[] NewPanels() =>
    [
        new ResidentCard(),
        new AskCard(),
        new SpeechBubble(),
        new HintBox(),
        new LabTray(),
        new PlayRow(),
        new DensityBar(),
        new BrushOptions(),
        new SideButtons(),
        new ToolRow(),
        new LabRail(),
        new ClockPill(),
        new WishPill(),
        new EventPill(),
        new LostThings(),
        new PhotoNews(),
        new CornerButtons(),
        new LassoBar(),
        new EditSheet(),
        new LabCard(),
        new WishSheet(),
        new WeatherSheet(),
        new SettingsSheet(),
        new SoundSheet(),
        new SavesSheet(),
        new UpdateSheet(),
        new LookControls(),
        new Toast(),
        new ReplayPill(),
        new FirstTips(),
        new LookTaps(),
        new SceneryControls(),
        new WalkControls(),
        new RideBar(),
        new DriveBar(),
        new Passage(),
        new CompactTools(),
    ];

    public Measures Measures { get; private set; } = null!;

    /// <summary>The whole window, and in it everything that a walk hides.</summary>
    public Element Root { get; private set; } = null!;
    public Element InterfaceBody { get; private set; } = null!;

    /// <summary>The layers, from the lowest: the panels for painting, those for only looking, and the sheets.</summary>
    public Element MainLayer { get; private set; } = null!;
    public Element LookLayer { get; private set; } = null!;
    public Element SheetHost { get; private set; } = null!;

    /// <summary>The columns in the lower corners, filled from above. In an upright window they are one.</summary>
    public Element BottomLeft { get; private set; } = null!;
    public Element BottomRight { get; private set; } = null!;

    /// <summary>The screen is folded across, so that only its upper half shows the world well.</summary>
    public static bool Tabletop => ScreenShape.Tabletop;

    ScreenShape ScreenNow => ScreenShape.Now(forcePhone || PhoneWanted);
    public static bool PhoneWanted => App.HasArgument("-phoneUI");

    public override void OnEnable()
    {
        instance = this;
        doc = Object.Get<Document>()!;
        doc.Settings = doc.Settings.Copy();
        Build();
        if (brush is null) return;
        brush.ToolChanged += OnToolChanged;
        brush.Picked += OnPicked;
        brush.Circled += OnCircled;
    }

    public override void OnDisable()
    {
        if (brush is not null)
        {
            brush.ToolChanged -= OnToolChanged;
            brush.Picked -= OnPicked;
            brush.Circled -= OnCircled;
        }
        Root.Unlisten(PointerEventKind.Down, RememberUIPointer, trickling: true);
        touchOwners.Clear();
        foreach (var thing in kept.Values) (thing as IDisposable)?.Dispose();
        kept.Clear();
    }

    void Build()
    {
        var open = OpenSheet;
        Measures = new Measures(ScreenNow);
        builtTheme = Island.Theme;
        doc.Settings.Scale = Measures.Scale;

        Root?.Unlisten(PointerEventKind.Down, RememberUIPointer, trickling: true);
        Root = doc.Root;
        Root.Listen(PointerEventKind.Down, RememberUIPointer, trickling: true);
        Root.Clear();
        (Root.Pickable, Root.Padding) = (false, Measures.Insets);

        InterfaceBody = Root.Add(new Element { Grow = 1, Pickable = false });
        BuildScrim(InterfaceBody);
        MainLayer = InterfaceBody.Add(Layer());
        LookLayer = InterfaceBody.Add(Layer());
        SheetHost = InterfaceBody.Add(Layer());
        BuildColumns();

        panels = NewPanels();
        foreach (var panel in panels) panel.Hud = this;
        foreach (var panel in panels) panel.Build();
        foreach (var panel in panels)
            if (open?.GetType() == panel.GetType()) ((SheetPanel)panel).Resume(open);
        Refresh();
        ShowBottom();
        ShowMissed();
    }

    void BuildColumns()
    {
        BottomLeft = Column(Align.Start);
        BottomLeft.Left = Measures.Margin + (Measures is { Compact: true, Tablet: true } ? MathF.Max(0, (Measures.SafeW - 2 * Measures.Margin - 560) / 2) : 0);
        BottomRight = Measures.Portrait ? BottomLeft : Column(Align.End);
        BottomRight.Right = Measures.Portrait ? BottomLeft.Left : Measures.Margin;

        Element Column(Align items) =>
            MainLayer.Add(new Element { Absolute = true, Bottom = Measures.Margin, AlignItems = items, Pickable = false });
    }

    public static Element Layer() => new() { Absolute = true, Left = 0, Top = 0, Right = 0, Bottom = 0, Pickable = false };

    public override void OnFrame()
    {
        if (Input.Keyboard?.Pressed(Key.Escape) == true) GoBack();
        PillsSeen = !Kept<Ride>().SceneryOnly && !Panel<LookControls>().Only && !Covered;
        if (PillsSeen) SeenTime += Clock.UnscaledStep;
        foreach (var panel in panels) panel.Update();
        ShowBottom();
        if (Measures.Screen != ScreenNow || builtTheme != Island.Theme) Build();
        else if (Clock.Frame % 15 == 0) Refresh();
    }

    void GoBack()
    {
        foreach (var step in Enum.GetValues<BackStep>())
            foreach (var panel in panels)
                if (panel.Back(step)) return;
    }

    void OnToolChanged(Tool t)
    {
        foreach (var panel in panels) panel.ToolChanged(t);
        brush!.alt = false;
        Refresh();
    }

    void OnPicked(Vector2 screen)
    {
        foreach (var panel in panels) panel.Picked(screen);
    }

    void OnCircled(List<Vector2> loop)
    {
        foreach (var panel in panels) panel.Circled(loop);
    }

    /// <summary>The building lab of the island; some worlds have none.</summary>
    public BuildLab? Lab => field.Alive() ? field : field = brush?.island.Object.Get<BuildLab>();

    /// <summary>The player builds by hand, so that the tools of the lab take the place of those that paint.</summary>
    public bool Building => brush is { tool: Tool.Custom or Tool.Look } && Lab is { InUse: true };

    /// <summary>A card is open that wants to be read; the controls near it make room.</summary>
    public bool CardOpen => Array.Exists(panels, static p => p.ShowsCard);

    /// <summary>Whether the player can read what the pills in the upper left corner say.</summary>
    public bool PillsSeen { get; private set; }

    /// <summary>Seconds for which they could be read in this run. By this time whatever is told there waits while nobody sees it.</summary>
    public static double SeenTime { get; private set; }

    /// <summary>Brings marks, labels and what is shown into line with the brush and the world.</summary>
    public void Refresh()
    {
        if (brush is null) return;
        foreach (var panel in panels) panel.Refresh(brush);
    }

    /// <summary>Writes the island and goes to the scene of another world, or of this one with another save.</summary>
    public void GoTo(string scene, string name, string? saveToOpen = null) => Panel<Passage>().GoTo(scene, name, saveToOpen);

    /// <summary>The panel of a kind, for another one that works with it.</summary>
    public T Panel<T>() where T : HudPanel
    {
        foreach (var panel in panels)
            if (panel is T found) return found;
        throw new InvalidOperationException($"The interface has no {typeof(T).Name}.");
    }

    /// <summary>An object that lives as long as the scene, made when first asked for.</summary>
    public T Kept<T>() where T : class, new()
    {
        if (!kept.TryGetValue(typeof(T), out var thing)) kept[typeof(T)] = thing = new T();
        return (T)thing;
    }

    /// <summary>A drop for whoever stands at a point; false when none comes.</summary>
    public static bool CallAirdropNear(Vector3 nearPos) =>
        instance.Alive() && instance.brush is { island: { } island } && instance.Kept<Airdrops>().Call(island, nearPos);

    /// <summary>What the camera sees now, for the photo tasks.</summary>
    public static PhotoTasks.Frame FrameNow() =>
        PhotoTasks.Look(Scene.MainCamera, instance.Alive() ? instance.brush?.island : null, instance?.dayNight?.hour ?? 12);
}
