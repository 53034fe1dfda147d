namespace Reedhaven;

/// <summary>
/// The interface over the world. This part holds its shell: the layers that the panels are built into, and when all of
/// them are built anew. Lengths are units of which a phone is 393 wide and a desktop screen 1080 high.
/// </summary>
public sealed partial class Toolbar : Component
{
    const float PhoneSide = 393, MaxPhoneScale = 3.57f, DesktopSide = 1080;

    /// <summary>On small windows letters stay legible, as long as all tools still fit.</summary>
    const float LeastScale = 0.92f, LeastWidth = 700;

    /// <summary>Set by the scene.</summary>
    public Brush? brush;
    public bool forcePhone;

    static Toolbar? instance;

    Document doc = null!;
    Element root = null!, interfaceBody = null!, mainLayer = null!;
    bool phone, portrait, builtDesert, builtSnowland;
    (int Width, int Height) builtSize;
    float scale = 1, W, H;

    /// <summary>No desktop screen folds.</summary>
    public static bool Tabletop => false;

    bool WantPhone => forcePhone || App.HasArgument("-phoneUI");

    public override void OnEnable()
    {
        instance = this;
        doc = Object.Get<Document>()!;
        doc.Settings = doc.Settings.Copy();
        Build();
        if (brush is not null) brush.ToolChanged += OnToolChanged;
    }

    public override void OnDisable()
    {
        if (brush is not null) brush.ToolChanged -= OnToolChanged;
        root.Unlisten(PointerEventKind.Down, RememberUIPointer, trickling: true);
        touchOwners.Clear();
        rideCamera?.ExitWalk();
    }

    /// <summary>Builds all panels for the window as it is now. What outlasts this lives in fields and is shown again.</summary>
    void Build()
    {
        phone = WantPhone;
        builtSize = (App.ScreenWidth, App.ScreenHeight);
        portrait = builtSize.Height > builtSize.Width;
        (builtDesert, builtSnowland) = (Island.Desert, Island.Snowland);
        var side = MathF.Max(1, Math.Min(builtSize.Width, builtSize.Height));
        scale = phone
            ? MathF.Min(side / PhoneSide, MaxPhoneScale)
            : MathF.Max(side / DesktopSide, MathF.Min(LeastScale * App.DisplayScale, builtSize.Width / LeastWidth));
        doc.Settings.Scale = scale;
        (W, H) = (builtSize.Width / scale, builtSize.Height / scale);

        root?.Unlisten(PointerEventKind.Down, RememberUIPointer, trickling: true);
        root = doc.Root;
        root.Listen(PointerEventKind.Down, RememberUIPointer, trickling: true);
        root.Clear();
        root.Pickable = false;
        shownHint = null;

        interfaceBody = root.Add(Layer());
        BuildScrim(interfaceBody);
        mainLayer = interfaceBody.Add(Layer());
        BuildBottom(mainLayer);
        BuildLook(interfaceBody);
        BuildTime(mainLayer, interfaceBody);
        toast = new Toast(interfaceBody, RowHeight - 4 + Margin + (portrait ? SideD + 38 : 12), Margin, FontS);
        BuildTips(interfaceBody);
        BuildWalkControls();
        Refresh();
        if (missed is var (text, action, label)) ShowToast(text, action, label);
        missed = null;
    }

    static Element Layer() => new() { Absolute = true, Left = 0, Top = 0, Right = 0, Bottom = 0, Pickable = false };

    public override void OnFrame()
    {
        UpdateBack();
        UpdateWalkControls();
        UpdateViewOnly();
        RefreshClock();
        toast.Update();
        if (builtSize != (App.ScreenWidth, App.ScreenHeight) || WantPhone != phone || Island.Desert != builtDesert || Island.Snowland != builtSnowland) Build();
        else if (Clock.Frame % 15 == 0 || HistoryMoved) Refresh();
    }

    /// <summary>There is something else to undo or redo than the buttons say.</summary>
    bool HistoryMoved => brush?.island.World is { } w && (w.CanUndo, w.CanRedo) != (undoButton.Displayed, redoButton.Displayed);

    /// <summary>Escape closes whatever lies on top.</summary>
    void UpdateBack()
    {
        if (Input.Keyboard?.Pressed(Key.Escape) != true) return;
        if (openSheet is not null) CloseSheets();
        else if (viewOnly) ShowInterface();
        else rideCamera?.ExitWalk();
    }

    /// <summary>Brings marks, labels and what is shown into line with the brush.</summary>
    void Refresh()
    {
        if (brush is null) return;
        MarkTools(brush);
        RefreshOptions(brush);
        RefreshHint(brush);
    }

    /// <summary>What the camera sees now, for the photo tasks.</summary>
    public static PhotoTasks.Frame? FrameNow() => null;
}
