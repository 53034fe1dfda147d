namespace Reedhaven.Engine;

/// <summary>A named place in the scene with a pose, children and components.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    Vector3 position, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    Matrix4x4 localToWorld = Matrix4x4.Identity;
    bool stale = true;
    bool active = true;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        Parent = parent;
        if (parent is null) Scene.Roots.Add(this);
        else parent.children.Add(this);
        ActiveWithParents = parent?.ActiveWithParents ?? true;
    }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>Stays when another scene is loaded.</summary>
    public bool Kept { get; set; }

    /// <summary>Render layer, 0 to 31.</summary>
    public int Layer { get; set; }

    public bool Active
    {
        get => active;
        set { if (active != value) { active = value; RefreshActive(); } }
    }
    public bool ActiveWithParents { get; private set; }

    public Vector3 LocalPosition { get => position; set { position = value; Touch(); } }
    public Quaternion LocalRotation { get => rotation; set { rotation = value; Touch(); } }
    public Vector3 LocalScale { get => scale; set { scale = value; Touch(); } }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent is null ? value : Parent.WorldToLocal.Point(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? rotation : Parent.Rotation * rotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>Scale along the object's own axes with all parents'.</summary>
    public Vector3 WorldScale => LocalToWorld.AxisLengths;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (!stale) return localToWorld;
            var local = Matrix4x4.TRS(position, rotation, scale);
            localToWorld = Parent is null ? local : Parent.LocalToWorld * local;
            stale = false;
            return localToWorld;
        }
    }
    public Matrix4x4 WorldToLocal => LocalToWorld.Inverse();

    /// <summary>Grows by one with every change of pose, parents' included.</summary>
    public int PoseVersion { get; private set; }

    /// <summary>Adds a component. Its "created" and "enabled" moments run before this returns.</summary>
    public T Add<T>() where T : Component, new() => Add<T>(null);

    /// <summary>Adds a component with values that it finds when it is created, as a scene's own parts have them.</summary>
    public T Add<T>(Action<T>? given) where T : Component, new()
    {
        var c = new T { Object = this, Name = Name };
        given?.Invoke(c);
        components.Add(c);
        Scene.Remember(c);
        c.OnCreate();
        c.RefreshRunning();
        return c;
    }

    public T? Get<T>() where T : class
    {
        foreach (var c in components)
            if (c is T found) return found;
        return null;
    }

    /// <summary>Moves the object below another one, keeping either its local values or its pose in the world.</summary>
    public void Attach(SceneObject? parent, bool keepWorldPose)
    {
        if (parent == Parent) return;
        Vector3 at = Position, size = WorldScale;
        var turn = Rotation;
        (Parent?.children ?? Scene.Roots).Remove(this);
        Parent = parent;
        (parent?.children ?? Scene.Roots).Add(this);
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

    internal void Forget(Component c) => components.Remove(c);

    void Touch()
    {
        stale = true;
        PoseVersion++;
        foreach (var child in children) child.Touch();
    }

    void RefreshActive()
    {
        var now = active && (Parent?.ActiveWithParents ?? true);
        if (now != ActiveWithParents)
        {
            ActiveWithParents = now;
            for (var i = 0; i < components.Count; i++) components[i].RefreshRunning();
        }
        for (var i = 0; i < children.Count; i++) children[i].RefreshActive();
    }

    protected override void OnDestroying()
    {
        for (var i = children.Count - 1; i >= 0; i--) children[i].Destroy();
        for (var i = components.Count - 1; i >= 0; i--) components[i].Destroy();
        (Parent?.children ?? Scene.Roots).Remove(this);
    }
}
