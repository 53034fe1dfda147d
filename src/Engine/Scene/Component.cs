using System.Reflection;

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

    /// <summary>Asked for by the scene alone, so that a component may work outside of it on any thread.</summary>
    internal ComponentTraits Traits => traits ??= ComponentTraits.Of(GetType());
    ComponentTraits? traits;

    internal bool InScene { get; private set; }
    internal bool Started { get; private set; }
    internal bool HasSequences { get; set; }

    public virtual void OnCreate() { }
    public virtual void OnEnable() { }
    /// <summary>Before the first <see cref="OnFrame"/>.</summary>
    public virtual void OnStart() { }
    public virtual void OnFrame() { }
    /// <summary>Between all per-frame and all after-frame calls: what moves by itself, such as particles and limbs.</summary>
    public virtual void OnAnimate() { }
    /// <summary>When all components have had their frame and everything has moved.</summary>
    public virtual void OnAfterFrame() { }
    public virtual void OnDisable() { }
    public virtual void OnDestroy() { }
    public virtual void OnPause(bool paused) { }
    public virtual void OnQuit() { }

    /// <summary>Starts a sequence that ends with this component.</summary>
    public Sequence Run(IEnumerator<Wait?> steps) => Sequence.Start(steps, this);
    public void StopSequences() => Sequence.StopAll(this);

    /// <summary>Takes over the settings of the component it is a clone of: here, all public fields and properties that can be set.</summary>
    /// <param name="original">The component of the same type in the template.</param>
    /// <param name="clones">For each object and component of the template its clone.</param>
    protected internal virtual void CopyFrom(Component original, IReadOnlyDictionary<EngineObject, EngineObject> clones)
    {
        const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        for (var type = GetType(); type != typeof(Component); type = type.BaseType!)
        {
            foreach (var f in type.GetFields(own))
                if (!f.IsInitOnly) f.SetValue(this, Cloned(f.GetValue(original)));
            foreach (var p in type.GetProperties(own))
                if (p is { GetMethod.IsPublic: true, SetMethod.IsPublic: true }) p.SetValue(this, Cloned(p.GetValue(original)));
        }

        object? Cloned(object? value) => value is EngineObject o ? clones.GetValueOrDefault(o, o) : value;
    }

    internal void EnterScene()
    {
        if (InScene || Ending) return;
        InScene = true;
        Started = !Traits.HasStart;
        Scene.Remember(this);
        try { OnCreate(); }
        catch (Exception e) { Log.Exception(e); }
        RefreshRunning();
    }

    internal void Start()
    {
        Started = true;
        try { OnStart(); }
        catch (Exception e) { Log.Exception(e); }
    }

    internal void RefreshRunning()
    {
        var now = enabled && InScene && !Ending && Object.ActiveWithParents;
        if (now == Running) return;
        Running = now;
        try
        {
            if (now) OnEnable();
            else OnDisable();
        }
        catch (Exception e) { Log.Exception(e); }
    }

    protected override void OnDestroying()
    {
        RefreshRunning();
        if (InScene)
        {
            try { OnDestroy(); }
            catch (Exception e) { Log.Exception(e); }
            InScene = false;
            Scene.Forget(this);
        }
        if (HasSequences) StopSequences();
        Object.Forget(this);
    }
}
