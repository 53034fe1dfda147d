using System.Reflection;

namespace Reedhaven.Workshop;

/// <summary>
/// Knows every piece of art by the path under which the game asks for it. To add one, write a method
/// with a <see cref="PieceAttribute"/> in the folder of its kind; nothing else has to be told.
/// </summary>
public static class Workbench
{
    static readonly Lazy<Piece[]> pieces = new(Find);

    /// <summary>Everything that can be made, ordered by path.</summary>
    public static IReadOnlyList<Piece> Pieces => pieces.Value;

    static bool open;

    /// <summary>Hands all pieces to the game's resources, which have each made once, when it is first asked for.</summary>
    public static void Open()
    {
        if (open) return;
        open = true;
        SceneShaders.Open();
        foreach (var piece in Pieces)
            Resources.Register(piece.Kind, piece.Path, piece.Make);
    }

    static bool early;

    /// <summary>
    /// For a game that is being started: what a town is built of is made on other cores while the window opens, and
    /// nothing waits any more for what <see cref="Give"/> hands out.
    /// </summary>
    public static void StartEarly()
    {
        early = true;
        Task.Run(() => Prepare("Kit/", "Goods/", "Rocks/", "Trees/", "Timber/", "Textures/"));
    }

    /// <summary>Hands over a texture at once; in a game that was started early, as soon as it is there.</summary>
    internal static void Give(string path, Action<Texture?> take)
    {
        if (early) Resources.Later(path, take);
        else take(Resources.Load<Texture>(path));
    }

    /// <summary>Makes all pieces whose paths begin so, on all cores.</summary>
    public static void Prepare(params string[] folders) =>
        Parallel.ForEach(Pieces.Where(p => folders.Any(f => p.Path.StartsWith(f, StringComparison.Ordinal))),
            piece => Resources.Load(piece.Kind, piece.Path));

    /// <summary>The meshes of one folder in the order of an enumeration's names; its "Count" is left out.</summary>
    public static Mesh?[] Meshes<T>(string folder) where T : struct, Enum
    {
        Prepare(folder + "/");
        return [.. Enum.GetNames<T>().Where(n => n != "Count").Select(n => Resources.Load<Mesh>($"{folder}/{n}"))];
    }

    /// <summary>All meshes of one folder, ordered by path.</summary>
    public static Mesh[] Meshes(string folder)
    {
        Prepare(folder + "/");
        return [.. Pieces.Where(p => p.Kind == typeof(Mesh) && p.Path.StartsWith(folder + "/", StringComparison.Ordinal))
            .Select(p => Resources.Load<Mesh>(p.Path)).OfType<Mesh>()];
    }

    static Piece[] Find()
    {
        var found = new List<Piece>();
        foreach (var type in typeof(Workbench).Assembly.GetTypes())
            foreach (var method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.GetCustomAttribute<PieceAttribute>() is { } mark)
                    found.Add(Describe(method, mark));
        foreach (var (name, lines, solid) in Icons.All)
            found.Add(new Piece("UI/Icons/" + name, typeof(VectorImage), false, () => Icons.Draw(name, lines, solid)));
        found.AddRange(Actors.Pieces());
        found.AddRange(Ruins.Pieces());
        foreach (var (path, make) in WallKit.All()) found.Add(new Piece(path, typeof(Mesh), true, make));
        foreach (var (path, make) in FurniturePictures.All()) found.Add(new Piece(path, typeof(Texture), true, make));
        foreach (var (path, make) in Clips.All().Concat(Tracks.All()))
            found.Add(new Piece(path, typeof(Clip), false, make));
        found.Sort((a, b) => string.CompareOrdinal(a.Path, b.Path));
        return [.. found];
    }

    static Piece Describe(MethodInfo method, PieceAttribute mark)
    {
        // Shaping a mesh takes longer than reading it, whatever it is.
        if (method.ReturnType != typeof(void))
            return new Piece(mark.Path, method.ReturnType, mark.Keep || method.ReturnType == typeof(Mesh), method.CreateDelegate<Func<object>>());
        var shape = method.CreateDelegate<Action<Sculpture>>();
        return new Piece(mark.Path, typeof(Mesh), true, () =>
        {
            var sculpture = new Sculpture(mark.Path);
            shape(sculpture);
            return sculpture.Finish(mark.Name ?? mark.Path[(mark.Path.LastIndexOf('/') + 1)..] + ".baked");
        });
    }
}
