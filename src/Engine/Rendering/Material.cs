namespace Reedhaven.Engine;

/// <summary>A shader with its own property values.</summary>
public sealed class Material : EngineObject
{
    readonly Dictionary<string, object> values = [];
    readonly SortedSet<string> keywords = new(StringComparer.Ordinal);

    public Material(Shader shader, string name = "") =>
        (Shader, Name, Queue) = (shader, name.Length > 0 ? name : shader.Name, shader.Program.Queue);

    public Material(Material other) : this(other.Shader, other.Name)
    {
        foreach (var (k, v) in other.values) values[k] = v;
        keywords.UnionWith(other.keywords);
        Queue = other.Queue;
    }

    public Shader Shader { get; }

    /// <summary>Drawing order: 2000 solid, 2450 cut-out, 3000 transparent.</summary>
    public int Queue { get; set => (field, _) = (value, Version++); }

    public IReadOnlyCollection<string> Keywords => keywords;
    public void Keyword(string name, bool on)
    {
        if (on ? keywords.Add(name) : keywords.Remove(name)) Version++;
    }

    /// <summary>The texture under "_MainTex".</summary>
    public Texture? MainTexture { get => Texture("_MainTex"); set => Set("_MainTex", value); }

    public bool Has(string property) => Shader.HasProperty(property);
    public float Float(string property) => Get(property) is float f ? f : 0;
    public Vector4 Vector(string property) => Get(property) is Vector4 v ? v : default;
    public Texture? Texture(string property) => Get(property) as Texture;

    public void Set(string property, float value) => Put(property, value);
    public void Set(string property, Vector4 value) => Put(property, value);
    public void Set(string property, Texture? value) => Put(property, value);
    public void Set(string property, RenderTexture? value) => Put(property, value);

    /// <summary>Grows with every change.</summary>
    public int Version { get; private set; }
    internal object? Gpu { get; set; }
    internal IReadOnlyDictionary<string, object> Values => values;

    object? Get(string property) => values.GetValueOrDefault(property) ?? Shader.Default(property);

    void Put(string property, object? value)
    {
        if (value is null) values.Remove(property);
        else if (values.TryGetValue(property, out var old) && old.Equals(value)) return;
        else values[property] = value;
        Version++;
    }
}
