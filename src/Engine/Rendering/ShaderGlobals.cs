/*
 * Holds what shaders share by name: numbers, textures and keywords. Numbers live in a ValueTable
 * that counts its own changes, while textures and keywords have a counter each here. A texture may
 * also be given as a function, which waits until Texture first asks for that name.
 */
namespace Reedhaven.Engine;

/// <summary>Values that every shader reads by name. Unset ones read as 0 or plain black.</summary>
public static class ShaderGlobals
{
    static readonly Dictionary<string, EngineObject?> textures = [];
    static readonly Dictionary<string, Func<Texture?>> waiting = [];
    static readonly HashSet<string> keywords = [];

    internal static ValueTable Values { get; } = new();

    internal static int TextureVersion { get; private set; }
    internal static int KeywordVersion { get; private set; }

    public static void Set(string name, float value) => Values.Set(name, value);
    public static void Set(string name, Vector4 value) => Values.Set(name, value);
    public static void Set(string name, in Matrix4x4 value) => Values.Set(name, value);

    /// <summary>Copies the values; the array keeps the length of its longest setting.</summary>
    public static void Set(string name, ReadOnlySpan<Vector4> values) => Values.Set(name, values);

    public static void Set(string name, Texture? value) => Put(name, value);
    public static void Set(string name, RenderTexture? value) => Put(name, value);

    /// <summary>A texture that is made when it is first read.</summary>
    public static void Set(string name, Func<Texture?> make) => waiting[name] = make;

    /// <summary>
    /// Add and Remove return false when nothing changes, so repeating a setting leaves
    /// KeywordVersion alone.
    /// </summary>
    public static void Keyword(string name, bool on) { if (on ? keywords.Add(name) : keywords.Remove(name)) KeywordVersion++; }

    public static float Float(string name) => Vector(name).X;
    /// <summary>
    /// An unknown name gives an empty span, which fails the pattern and reads as zero.
    /// </summary>
    public static Vector4 Vector(string name) => Values[name] is [var first, ..] ? first : default;
    public static ReadOnlySpan<Vector4> Array(string name) => Values[name];
    public static EngineObject? Texture(string name)
    {
        // Taken out before it runs, so it runs once, and its result replaces any texture held
        // under the name.
        if (waiting.Remove(name, out var make)) textures[name] = make();
        return textures.GetValueOrDefault(name);
    }

    public static bool Keyword(string name) => keywords.Contains(name);

    static void Put(string name, EngineObject? value)
    {
        // Otherwise a function still waiting would replace this value at the next read.
        waiting.Remove(name);
        // A first setting to null still counts, as the name is not held yet.
        if (textures.TryGetValue(name, out var old) && ReferenceEquals(old, value)) return;
        textures[name] = value;
        TextureVersion++;
    }
}
