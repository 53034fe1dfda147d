namespace Reedhaven.Engine;

/// <summary>A named way to draw; what stands behind it is the renderer's. Known in headless runs too.</summary>
public sealed class Shader : EngineObject
{
    static readonly Dictionary<string, Shader> all = [];
    readonly Dictionary<string, object> defaults;

    Shader(string name, ShaderProgram program, Dictionary<string, object> defaults)
    {
        (Name, Program, this.defaults) = (name, program, defaults);
        LiveObjects.Add(this);
    }

    /// <summary>Adds a shader with its properties and their defaults: float, Vector4 or Texture.</summary>
    public static Shader Define(string name, ShaderProgram program, params (string Name, object Default)[] properties) =>
        all[name] = new Shader(name, program, properties.ToDictionary(p => p.Name, p => p.Default));

    public static Shader? Find(string name) => all.GetValueOrDefault(name);
    public static IReadOnlyCollection<Shader> All => all.Values;

    public ShaderProgram Program { get; }
    public bool Supported => true;
    public bool HasProperty(string name) => defaults.ContainsKey(name);
    public object? Default(string name) => defaults.GetValueOrDefault(name);
}
