namespace Reedhaven.Engine;

/// <summary>Values that every shader reads by name. Unset ones read as 0 or plain black.</summary>
public static class ShaderGlobals
{
    static readonly Dictionary<string, float> floats = [];
    static readonly Dictionary<string, Vector4> vectors = [];
    static readonly Dictionary<string, Matrix4x4> matrices = [];
    static readonly Dictionary<string, Vector4[]> arrays = [];
    static readonly Dictionary<string, EngineObject?> textures = [];
    static readonly HashSet<string> keywords = [];

    /// <summary>Grows with every change.</summary>
    public static int Version { get; private set; }

    public static void Set(string name, float value) { floats[name] = value; Version++; }
    public static void Set(string name, Vector4 value) { vectors[name] = value; Version++; }
    public static void Set(string name, in Matrix4x4 value) { matrices[name] = value; Version++; }
    public static void Set(string name, Texture? value) { textures[name] = value; Version++; }
    public static void Set(string name, RenderTexture? value) { textures[name] = value; Version++; }

    /// <summary>Copies the values; the array keeps the length of its first setting or grows.</summary>
    public static void Set(string name, ReadOnlySpan<Vector4> values)
    {
        if (!arrays.TryGetValue(name, out var held) || held.Length < values.Length) arrays[name] = held = new Vector4[values.Length];
        values.CopyTo(held);
        Version++;
    }

    public static void Keyword(string name, bool on) { if (on ? keywords.Add(name) : keywords.Remove(name)) Version++; }

    public static float Float(string name) => floats.GetValueOrDefault(name);
    public static Vector4 Vector(string name) => vectors.GetValueOrDefault(name);
    public static Matrix4x4 Matrix(string name) => matrices.TryGetValue(name, out var m) ? m : default;
    public static ReadOnlySpan<Vector4> Array(string name) => arrays.TryGetValue(name, out var a) ? a : [];
    public static EngineObject? Texture(string name) => textures.GetValueOrDefault(name);
    public static bool Keyword(string name) => keywords.Contains(name);
}
