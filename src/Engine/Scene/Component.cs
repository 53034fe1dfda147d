namespace Reedhaven.Engine;

/// <summary>Behaviour of a scene object. The frame loop calls these moments; each may be left out.</summary>
public abstract class Component : EngineObject
{
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>Switched on by itself; whether it runs also depends on its object.</summary>
    public bool Enabled
    {
        get => enabled;
        set { if (enabled != value) { enabled = value; RefreshRunning(); } }
    }
    bool enabled = true;

    /// <summary>Enabled, on an active object, not destroyed.</summary>
    public bool Running { get; private set; }

    internal bool Started;

    public virtual void OnCreate() { }
    public virtual void OnEnable() { }
    /// <summary>Before the first <see cref="OnFrame"/>.</summary>
    public virtual void OnStart() { }
    public virtual void OnFrame() { }
    /// <summary>After the per-frame calls of all components.</summary>
    public virtual void OnAfterFrame() { }
    public virtual void OnDisable() { }
    public virtual void OnDestroy() { }
    public virtual void OnPause(bool paused) { }
    public virtual void OnQuit() { }

    /// <summary>Starts a sequence that ends with this component.</summary>
    public Sequence Run(IEnumerator<Wait?> steps) => Sequence.Start(steps, this);
    public void StopSequences() => Sequence.StopAll(this);

    internal void RefreshRunning()
    {
        var now = enabled && !IsDestroyed && Object is { IsDestroyed: false, ActiveWithParents: true };
        if (now == Running) return;
        Running = now;
        if (now) OnEnable(); else OnDisable();
    }

    protected override void OnDestroying()
    {
        enabled = false;
        if (Running) { Running = false; OnDisable(); }
        StopSequences();
        OnDestroy();
        Object.Forget(this);
        Scene.Forget(this);
    }
}
