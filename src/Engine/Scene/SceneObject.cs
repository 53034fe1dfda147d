using System.Buffers;

namespace Reedhaven.Engine;

/// <summary>A named place in the scene with a pose, children and components.</summary>
public sealed partial class SceneObject : EngineObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    readonly bool inScene;
    bool active = true;

    /// <summary>A new object in the scene, or in the template that the parent belongs to.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(name, parent, parent?.inScene ?? true) { }

    SceneObject(string name, SceneObject? parent, bool inScene)
    {
        parent?.CheckAlive();
        Name = name;
        Parent = parent;
        this.inScene = inScene;
        Siblings?.Add(this);
        ActiveWithParents = inScene && (parent?.ActiveWithParents ?? true);
    }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    List<SceneObject>? Siblings => Parent?.children ?? (inScene ? Scene.Roots : null);

    /// <summary>Stays when another scene is loaded.</summary>
    public bool Kept { get; set; }

    /// <summary>Render layer, 0 to 31.</summary>
    public int Layer { get; set; }

    public bool Active
    {
        get => active;
        set { if (active != value) { active = value; RefreshActive(); } }
    }

    /// <summary>Active, and so are all objects above; never true in a template.</summary>
    public bool ActiveWithParents { get; private set; }

    /// <summary>Adds a component. Its "created" and "enabled" moments run before this returns.</summary>
    public T Add<T>() where T : Component, new() => Add<T>(null);

    /// <summary>Adds a component with values that it finds when it is created, as a scene's own parts have them.</summary>
    public T Add<T>(Action<T>? given) where T : Component, new()
    {
        var c = new T();
        Add(c);
        given?.Invoke(c);
        if (inScene) c.EnterScene();
        return c;
    }

    void Add(Component c)
    {
        CheckAlive();
        (c.Object, c.Name) = (this, Name);
        components.Add(c);
    }

    public T? Get<T>() where T : class
    {
        foreach (var c in components)
            if (c is T found) return found;
        return null;
    }

    /// <summary>Appends every component of a type on this object and below, parents before their children.</summary>
    public void GetAll<T>(List<T> into) where T : class
    {
        foreach (var c in components)
            if (c is T found) into.Add(found);
        foreach (var child in children) child.GetAll(into);
    }

    /// <summary>The first child of that name, at any depth.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name) return child;
            if (child.Find(name) is { } deeper) return deeper;
        }
        return null;
    }

    /// <summary>Moves the object below another one, keeping either its local values or its pose in the world.</summary>
    public void Attach(SceneObject? parent, bool keepWorldPose)
    {
        if (parent == Parent || Ending) return;
        parent?.CheckAlive();
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"\"{Name}\" cannot hang below itself");
        Vector3 at = Position, size = WorldScale;
        var turn = Rotation;
        Siblings?.Remove(this);
        Parent = parent;
        Siblings?.Add(this);
        Touch();
        if (keepWorldPose)
        {
            Position = at;
            Rotation = turn;
            var above = parent?.WorldScale ?? Vector3.One;
            LocalScale = new Vector3(Ratio(size.X, above.X), Ratio(size.Y, above.Y), Ratio(size.Z, above.Z));
        }
        RefreshActive();

        static float Ratio(float a, float b) => b == 0 ? 0 : a / b;
    }

    internal void Forget(Component c) => components.Remove(c);

    void RefreshActive()
    {
        var now = inScene && !Ending && active && (Parent?.ActiveWithParents ?? true);
        if (now == ActiveWithParents) return;
        ActiveWithParents = now;
        ForEach(components, static c => c.RefreshRunning());
        ForEach(children, static o => o.RefreshActive());
    }

    protected override void OnDestroying()
    {
        // Everything below is still there while the disable hooks run, parents first.
        RefreshActive();
        Siblings?.Remove(this);
        End(components);
        End(children);

        // Their hooks may still add to the list.
        static void End<T>(List<T> list) where T : EngineObject
        {
            while (list.Count > 0)
            {
                var first = list[0];
                first.Destroy();
                // One that was on its way out already stays listed for now.
                if (list.Count > 0 && list[0] == first) list.RemoveAt(0);
            }
        }
    }

    void CheckAlive()
    {
        if (IsDestroyed) throw new InvalidOperationException($"The object \"{Name}\" has been destroyed");
    }

    /// <summary>Calls all that stand in the list now, whatever their hooks add to it or take away.</summary>
    static void ForEach<T>(List<T> list, Action<T> call) where T : EngineObject
    {
        var count = list.Count;
        if (count == 0) return;
        var all = ArrayPool<T>.Shared.Rent(count);
        list.CopyTo(all);
        foreach (var one in all.AsSpan(0, count)) call(one);
        ArrayPool<T>.Shared.Return(all, clearArray: true);
    }
}
