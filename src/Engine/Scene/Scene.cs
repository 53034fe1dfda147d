namespace Reedhaven.Engine;

/// <summary>The open scene: its root objects, and queries over all components.</summary>
public static class Scene
{
    static readonly Dictionary<string, Action> builders = [];
    static readonly ComponentList all = ComponentTraits.ListOf(typeof(Component));
    static string? requested;

    static class Listed<T>
    {
        public static readonly ComponentList All = ListAll();

        static ComponentList ListAll()
        {
            var list = ComponentTraits.ListOf(typeof(T));
            foreach (var c in all.Components)
                if (c is T) list.Add(c);
            return list;
        }
    }

    public static string Name { get; private set; } = "";
    public static List<SceneObject> Roots { get; } = [];

    /// <summary>Raised when a scene has been built.</summary>
    public static event Action<string>? Loaded;

    /// <summary>The first component of a type, base types and interfaces included.</summary>
    public static T? First<T>(bool inactive = false) where T : class
    {
        foreach (var c in Listed<T>.All.Components)
            if (inactive || c.Running) return (T)(object)c;
        return null;
    }

    /// <summary>Fills the list with every component of a type in order of creation.</summary>
    public static void All<T>(List<T> into, bool inactive = false) where T : class
    {
        into.Clear();
        foreach (var c in Listed<T>.All.Components)
            if (inactive || c.Running) into.Add((T)(object)c);
    }

    /// <summary>The camera that draws the window; may be missing.</summary>
    public static Camera? MainCamera
    {
        get
        {
            foreach (var c in Listed<Camera>.All.Components)
                if (c is Camera { IsMain: true, Running: true } camera) return camera;
            return null;
        }
    }

    /// <summary>The first object of that name, at any depth.</summary>
    public static SceneObject? Find(string name)
    {
        foreach (var root in Roots)
        {
            if (root.Name == name) return root;
            if (root.Find(name) is { } deeper) return deeper;
        }
        return null;
    }

    /// <summary>Says how the scene of that name is built.</summary>
    public static void Register(string name, Action build) => builders[name] = build;
    public static bool CanLoad(string name) => builders.ContainsKey(name);

    /// <summary>Asks for another scene; it opens at the end of the frame.</summary>
    public static void Load(string name) => requested = name;

    /// <summary>Opens a scene at once; for program start and tests.</summary>
    public static void Open(string name)
    {
        requested = null;
        if (!builders.TryGetValue(name, out var build))
        {
            Log.Error($"[Scene] there is no scene \"{name}\"");
            return;
        }
        Clear();
        Name = name;
        Clock.SceneLoadedAt = Clock.Time;
        build();
        Loaded?.Invoke(name);
    }

    /// <summary>Destroys everything that is not kept across scenes.</summary>
    public static void Clear()
    {
        Number++;
        // Again for what the hooks of the first made in farewell, but not for ever.
        for (var pass = 0; pass < 3; pass++)
            for (var i = Roots.Count - 1; i >= 0; i--)
                if (i < Roots.Count && !Roots[i].Kept) Roots[i].Destroy();
    }

    /// <summary>Grows with every scene that is left.</summary>
    internal static int Number { get; private set; }

    internal static List<Component> Components => all.Components;

    /// <summary>Components whose first frame is still to come.</summary>
    internal static List<Component> Unstarted { get; } = [];

    /// <summary>Grows when a component with calls in the frame comes or goes.</summary>
    internal static int CallsVersion { get; private set; }

    internal static void OpenRequested()
    {
        if (requested is { } name) Open(name);
    }

    internal static void Remember(Component c)
    {
        c.Traits.Enlist(c);
        if (c.Traits.HasStart) Unstarted.Add(c);
        if (c.Traits.HasCalls) CallsVersion++;
    }

    internal static void Forget(Component c)
    {
        c.Traits.Dismiss();
        if (c.Traits.HasCalls) CallsVersion++;
    }
}
