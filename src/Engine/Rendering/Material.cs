/*
 * Holds the values, textures and keywords that a material sets over its shader's defaults, with a
 * queue that starts as the shader's own. Reads look here first and fall back to the shader's
 * default. Version adds the value table's count to the changes counted here, and DrawList.Refresh
 * sums it over a renderer's materials to tell whether that renderer's lines must be filled again.
 */
namespace Reedhaven.Engine;

/// <summary>A shader with its own property values.</summary>
public sealed class Material : EngineObject
{
    readonly Dictionary<string, EngineObject> textures = [];
    readonly SortedSet<string> keywords = new(StringComparer.Ordinal);
    int changes;

    public Material(Shader shader, string name = "")
    {
        (Shader, Name, Queue) = (shader, name.Length > 0 ? name : shader.Name, shader.Program.Queue);
        LiveObjects.Add(this);
    }

    /// <summary>
    /// The chained constructor takes the queue from the shader, so the other's queue has to be set
    /// after it. Gpu is not taken over.
    /// </summary>
    public Material(Material other) : this(other.Shader, other.Name)
    {
        Values.CopyFrom(other.Values);
        foreach (var (k, v) in other.textures) textures[k] = v;
        keywords.UnionWith(other.keywords);
        Queue = other.Queue;
    }

    public Shader Shader { get; }

    /// <summary>Drawing order: 2000 solid, 2450 cut-out, 3000 transparent.</summary>
    public int Queue { get; set { if (field != value) (field, changes) = (value, changes + 1); } }

    public IReadOnlyCollection<string> Keywords => keywords;
    public void Keyword(string name, bool on)
    {
        if (on ? keywords.Add(name) : keywords.Remove(name)) changes++;
    }

    /// <summary>The texture under "_MainTex".</summary>
    public Texture? MainTexture { get => Texture("_MainTex"); set => Set("_MainTex", value); }

    public bool Has(string property) => Shader.HasProperty(property);
    public float Float(string property) => Vector(property).X;
    /// <summary>
    /// A float default lands in X, so 0.5 reads as (0.5, 0, 0, 0) and Float gets it back from
    /// there.
    /// </summary>
    public Vector4 Vector(string property) =>
        Values[property] is [var own, ..] ? own : Shader.Default(property) switch { float f => new Vector4(f, 0, 0, 0), Vector4 v => v, _ => default };
    public Texture? Texture(string property) => AnyTexture(property) as Texture;

    public void Set(string property, float value) => Values.Set(property, value);
    public void Set(string property, Vector4 value) => Values.Set(property, value);
    public void Set(string property, Texture? value) => Put(property, value);
    public void Set(string property, RenderTexture? value) => Put(property, value);

    /// <summary>Grows with every change.</summary>
    public int Version => Values.Version + changes;

    internal ValueTable Values { get; } = new();
    internal object? Gpu { get; set; }

    /// <summary>A texture or a picture that cameras draw into.</summary>
    internal EngineObject? AnyTexture(string property) =>
        textures.GetValueOrDefault(property) ?? Shader.Default(property) as EngineObject;

    void Put(string property, EngineObject? value)
    {
        // With an entry present, only the same reference changes nothing; without one, only null
        // does. Removing an entry lets the shader's default show through again.
        if (textures.TryGetValue(property, out var old) ? ReferenceEquals(old, value) : value is null) return;
        if (value is null) textures.Remove(property);
        else textures[property] = value;
        changes++;
    }
}
