namespace Reedhaven;

/// <summary>
/// The one way out of a world and into the next: the island is written, a white veil closes over it, and the next scene
/// opens under a veil of its own, which goes when the town stands.
/// </summary>
public sealed class Passage : HudPanel
{
    /// <summary>Seconds from the press to the next scene, for which the veil stands at least, and that it takes to open.</summary>
    const float LeaveAfter = 0.32f, StandsFor = 0.7f, OpensIn = 2.2f;

    /// <summary>However long the island takes, the player sees it after so many seconds.</summary>
    const float Patience = 30;

    sealed class Way : IDisposable
    {
        public Veil? Veil;
        public bool Leaving;
        public double LeavesAt;
        public int ClosedFrames;
        public Action? Depart;
        public float Waited, Opened;

        public void Dispose()
        {
            if (Veil is null) return;
            FramePacer.Smooth = Island.Veiled = false;
            Veil.Dispose();
            Veil = null;
        }
    }

    /// <summary>The next interface begins under a veil.</summary>
    public static bool VeilNext { get; set; }

    /// <summary>Keeps the veil of the start as far open as it is given here, for pictures of it.</summary>
    public static float? VeilHeld { get; set; }

    /// <summary>What was written before leaving must stay as it is, whatever keys are pressed under the veil.</summary>
    public override bool Covers => Kept<Way>().Veil is { Cover.Pickable: true };

    Island? Land => Brush?.island;

    public override void Build()
    {
        var way = Kept<Way>();
        if (way.Veil is null && VeilNext && (!App.IsBatch || VeilHeld is not null))
        {
            VeilNext = false;
            way.Veil = new Veil();
        }
        way.Veil?.Hang(Hud.Root, W, H);
    }

    /// <summary>Writes the island; says why when that fails.</summary>
    public bool SaveBeforeLeaving()
    {
        if (Land is not { } land || land.SaveNow()) return true;
        Toolbar.Notice(Loc.T(land.RebuildStopped ? "这个地方暂时建不出来，请撤销或换个位置试试" : "存档写入失败，岛上的改动还在。"));
        return false;
    }

    /// <summary>Goes to a scene whose name the player reads, there opening a save slot if one is given.</summary>
    public void GoTo(string scene, string name, string? saveToOpen = null)
    {
        var way = Kept<Way>();
        if (way.Leaving || !SaveBeforeLeaving()) return;
        way.Dispose();
        way.Veil = new Veil(name, Land is { SaveIsProtected: true } ? "临时岛的改动未写入存档" : "岛上的改动已保存", FontT, FontS);
        way.Veil.Hang(Hud.Root, W, H);
        var cover = way.Veil.Cover;
        Widgets.Ease(cover, 0.25f, Eased.Opacity);
        cover.Opacity = 0;
        cover.Schedule(16, () => cover.Opacity = 1);

        way.Leaving = VeilNext = true;
        way.LeavesAt = Clock.UnscaledTime + LeaveAfter;
        way.Depart = () =>
        {
            Land?.ClearOpening();
            if (saveToOpen is not null) Saves.Open(saveToOpen);
            Scene.Load(scene);
        };
    }

    public override void Update()
    {
        var way = Kept<Way>();
        if (way.Leaving) Leave(way);
        else if (way.Veil is { } veil) Reveal(way, veil);
    }

    /// <summary>The next scene is built in one long step, and the picture before it has to show the veil closed.</summary>
    static void Leave(Way way)
    {
        if (Clock.UnscaledTime < way.LeavesAt || way.Veil!.Cover.ActualOpacity < 1 || ++way.ClosedFrames < 2) return;
        way.Depart?.Invoke();
        way.Depart = null;
    }

    void Reveal(Way way, Veil veil)
    {
        var (width, height) = (Size.Screen.Width, Size.Screen.Height);
        if (VeilHeld is { } held)
        {
            veil.Open(held, width, height);
            return;
        }
        FramePacer.Smooth = true;
        var step = Clock.UnscaledStep;
        // Where a processor draws, the few frames of the swirl would take half a minute.
        if (!Graphics.InSoftware) step = MathF.Min(step, 0.05f);
        way.Waited += step;
        Island.Veiled = way.Opened == 0;
        var ready = Land is not { } land || land.UpToDate || land.RebuildStopped || way.Waited >= Patience;
        if (!ready || way.Waited < StandsFor) return;
        // The build is over, as is the world before it, and nothing moves yet.
        if (way.Opened == 0) SpareMemory.GiveBack();

        way.Opened = Graphics.InSoftware ? 1 : MathF.Min(1, way.Opened + step / OpensIn);
        if (way.Opened < 1)
        {
            veil.Open(way.Opened, width, height);
            return;
        }
        way.Dispose();
        if (Land is { RebuildStopped: true }) Toolbar.Notice(Loc.T("这个地方暂时建不出来，请撤销或换个位置试试"));
    }

    public override bool Back(BackStep step) => step == BackStep.Veil && Kept<Way>().Leaving;
}
