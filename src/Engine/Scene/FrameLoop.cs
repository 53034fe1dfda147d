namespace Reedhaven.Engine;

/// <summary>
/// Runs one frame in its fixed order. Where the order of components matters, the game hands it over as a list of
/// types; <see cref="Component"/> in it stands for all others, which follow each other as created.
/// </summary>
/// <param name="frameOrder">The order of the per-frame calls.</param>
/// <param name="afterFrameOrder">The order of the after-frame calls.</param>
public sealed class FrameLoop(Type[] frameOrder, Type[] afterFrameOrder)
{
    readonly CallOrder onFrame = new(frameOrder, static t => t.HasFrame);
    readonly CallOrder onAnimate = new([], static t => t.HasAnimate);
    readonly CallOrder onAfterFrame = new(afterFrameOrder, static t => t.HasAfterFrame);
    bool paused;

    public FrameLoop() : this([], []) { }

    /// <summary>Hooks around the component calls, set by whoever owns the window, the interface and the picture.</summary>
    public Action? ReadInput { get; set; }
    public Action? DispatchInterface { get; set; }
    public Action? LayOutInterface { get; set; }
    public Action? Render { get; set; }
    public Action? Present { get; set; }

    public void Run(float step)
    {
        var began = Clock.RealTime;
        Clock.Advance(step);
        ReadInput?.Invoke();
        if (paused != App.Paused) Pause(App.Paused);
        DispatchInterface?.Invoke();

        MainThread.RunPosted();
        StartNew();
        onFrame.Call(static c => c.OnFrame());
        Sequence.Step(endOfFrame: false);

        StartNew();
        onAnimate.Call(static c => c.OnAnimate());
        onAfterFrame.Call(static c => c.OnAfterFrame());

        LayOutInterface?.Invoke();
        Render?.Invoke();
        Sequence.Step(endOfFrame: true);
        Scene.OpenRequested();
        SpareMemory.EndFrame();
        Clock.Work = Clock.RealTime - began;
        Present?.Invoke();
    }

    /// <summary>Tells all components that the program ends, and saves the preferences.</summary>
    public void Quit()
    {
        Tell(static c => c.OnQuit());
        Preferences.Save();
    }

    void Pause(bool now)
    {
        paused = now;
        Tell(c => c.OnPause(now));
        if (!now) return;
        Preferences.Save();
        SpareMemory.GiveBack();
    }

    static void Tell(Action<Component> notice)
    {
        foreach (var c in Scene.Components.ToArray())
        {
            if (!c.Running) continue;
            try { notice(c); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    static void StartNew()
    {
        var waiting = Scene.Unstarted;
        if (waiting.Count == 0) return;
        for (var i = 0; i < waiting.Count; i++)
            if (waiting[i] is { Running: true, Started: false } c) c.Start();
        waiting.RemoveAll(static c => c.Started || !c.InScene);
    }
}
