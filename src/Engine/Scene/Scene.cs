namespace Reedhaven.Engine;

/// <summary>The open scene: its root objects, and queries over all components.</summary>
public static class Scene
{
    static readonly List<Component> all = [];
    static readonly Dictionary<string, Action> builders = [];
    static string? requested;

    public static string Name { get; private set; } = "";
    public static List<SceneObject> Roots { get; } = [];
    internal static List<Component> Components => all;

    public static event Action<string>? Loaded;

    /// <summary>The first component of a type, base types and interfaces included.</summary>
    public static T? First<T>(bool inactive = false) where T : class
    {
        foreach (var c in all)
            if (c is T found && (inactive || c.Running)) return found;
        return null;
    }

    /// <summary>Fills the list with every component of a type.</summary>
    public static void All<T>(List<T> into, bool inactive = false) where T : class
    {
        into.Clear();
        foreach (var c in all)
            if (c is T found && (inactive || c.Running)) into.Add(found);
    }

    /// <summary>The camera that draws the window; may be missing.</summary>
    public static Camera? MainCamera
    {
        get
        {
            foreach (var c in all)
                if (c is Camera { IsMain: true, Running: true } camera) return camera;
            return null;
        }
    }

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
        Clear();
        Name = name;
        Clock.SceneLoadedAt = Clock.Time;
        builders[name]();
        Loaded?.Invoke(name);
    }

    /// <summary>Destroys everything that is not kept across scenes.</summary>
    public static void Clear()
    {
        for (var i = Roots.Count - 1; i >= 0; i--)
            if (i < Roots.Count && !Roots[i].Kept) Roots[i].Destroy();
    }

    internal static void OpenRequested()
    {
        if (requested is { } name) Open(name);
    }

    internal static void Remember(Component c) => all.Add(c);
    internal static void Forget(Component c) => all.Remove(c);
}
