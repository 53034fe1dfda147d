namespace Reedhaven.Engine;

/// <summary>The art and data that ship beside the program, by path: no extension, "/" between folders.</summary>
public static class Resources
{
    /// <summary>One resource: how it is made, and what was made.</summary>
    sealed class Maker(Func<object?> make)
    {
        Lazy<object?> made = new(make, LazyThreadSafetyMode.ExecutionAndPublication);

        public bool IsReady => made.IsValueCreated;
        public object? Value => made.Value;
        public void Forget() => made = new Lazy<object?>(make, LazyThreadSafetyMode.ExecutionAndPublication);
    }

    static readonly Dictionary<(Type, string), Maker> makers = [];

    /// <summary>Says how the resource under a path is made; it is made when first asked for.</summary>
    public static void Register<T>(string path, Func<T?> make) where T : class => Register(typeof(T), path, make);

    public static void Register(Type type, string path, Func<object?> make) =>
        makers[(type, path)] = new Maker(make);

    /// <summary>The resource, or null when there is none; each missing path is logged once.</summary>
    public static T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    public static object? Load(Type type, string path)
    {
        if (makers.TryGetValue((type, path), out var maker))
        {
            try { return maker.Value; }
            catch (Exception e) { Log.Once($"[Resources] {type.Name} \"{path}\" could not be made: {e.Message}"); return null; }
        }
        Log.Once($"[Resources] no {type.Name} \"{path}\"");
        return null;
    }

    /// <summary>For slow art that may appear later: hands it over at once when it is there, else as soon as another core has made it.</summary>
    public static void Later<T>(string path, Action<T?> take) where T : class
    {
        if (makers.TryGetValue((typeof(T), path), out var maker) && !maker.IsReady)
            Task.Run(() => { var made = Load<T>(path); MainThread.Post(() => take(made)); });
        else take(Load<T>(path));
    }

    /// <summary>Lets go of what is large and no longer needed; who asks for it again has it made anew.</summary>
    public static void Release<T>(string path) where T : class
    {
        if (makers.TryGetValue((typeof(T), path), out var maker)) maker.Forget();
    }

    public static bool Has<T>(string path) where T : class => makers.ContainsKey((typeof(T), path));
}
