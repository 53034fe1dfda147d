/*
 * Registers the shaders by name, with their programs, queue and default properties. The static
 * constructor fills the table once, on first use of the class: Solid and the short Add gather the
 * arguments, and the last Add merges the properties, stores the entry and defines the Shader with
 * the same list. After that the table is only read, through All and Of.
 */
namespace Reedhaven.Engine;

/// <summary>Two files of <c>Rendering/Shaders</c> and the switches (parted by blanks) they are compiled with.</summary>
public readonly record struct ShaderProgram(string Vertex, string Fragment, string Switches = "");

/// <summary>The one table of all shaders that materials can name.</summary>
public static class SceneShaders
{
    /// <summary>How a shader draws into the picture and the mirror, and into the shadow map; no shadow program, no shadow.</summary>
    public readonly record struct Entry(string Name, ShaderProgram Colour, ShaderProgram? Shadow, int Queue, (string Name, object Default)[] Properties);

    /// <summary>
    /// Field initialisers run before the body of the static constructor, so this table and the
    /// programs below are ready when it adds to them.
    /// </summary>
    static readonly Dictionary<string, Entry> entries = [];

    public static IReadOnlyCollection<Entry> All => entries.Values;
    /// <summary>
    /// Throws for a shader whose name was not added here.
    /// </summary>
    public static Entry Of(Shader shader) => entries[shader.Name];

    // Values of "_Surface", which picks the pattern within the one program of all solid things.
    const float Plain = 0, Plaster = 1, Timber = 2, Paint = 3, Stone = 4, Paving = 5, Wood = 6, Roof = 7, RoofField = 8;

    /// <summary>
    /// Shared by all names added through Solid; only their "_Surface" and other properties tell
    /// them apart.
    /// </summary>
    static readonly ShaderProgram solid = new("Scene.vert", "Solid.frag");
    static readonly ShaderProgram solidShadow = new("Scene.vert", "Shadow.frag");
    static readonly ShaderProgram eaves = new("Scene.vert", "Eaves.frag");
    static readonly ShaderProgram textured = new("Scene.vert", "Textured.frag", "TEXTURED");
    /// <summary>
    /// The same two files as the textured program; the extra switch makes it a program of its own.
    /// </summary>
    static readonly ShaderProgram decal = new("Scene.vert", "Textured.frag", "TEXTURED SLICES");
    static readonly ShaderProgram foliage = new("Scene.vert", "Foliage.frag", "FOLIAGE");
    static readonly ShaderProgram shell = new("Scene.vert", "Foliage.frag", "FOLIAGE SHELL");

    /// <summary>
    /// Defaults are stored as objects, so numbers need their f: a plain 0 would be boxed as an int
    /// and fail a cast to float.
    /// </summary>
    static SceneShaders()
    {
        // name                          picture    shadow       queue  properties with their defaults
        Solid("Reedhaven/VertexColorLit", Plain);
        Solid("Reedhaven/Plaster", Plaster);
        Solid("Reedhaven/Timber", Timber);
        Solid("Reedhaven/Paint", Paint);
        Solid("Reedhaven/Stone", Stone);
        Solid("Reedhaven/Paving", Paving);
        Solid("Reedhaven/Wood", Wood, ("_Bark", 0f));
        Solid("Reedhaven/Roof", Roof);
        Solid("Reedhaven/RoofField", RoofField);
        // Uses the plain surface like the first one, and differs by its additional properties.
        Solid("Reedhaven/NpcLit", Plain, ("_BaseMap", Texture.White), ("_BaseColor", Vector4.One), ("_Age", -1f), ("_Emission", 0f));
        // The picture and the shadow map use the same program here, and both sides are drawn.
        Add("Reedhaven/EaveTiles",       eaves,     eaves,       2450, Cull(0));
        Add("Reedhaven/TexturedLit",     textured,  textured,    2450, Cull(2), ("_MainTex", Texture.White), ("_BumpMap", Texture.Black), ("_HasBump", 0f), ("_VertexTint", 0f), ("_Emissive", 0f), ("_Cutoff", 0f), ("_Muted", 0f));
        Add("Reedhaven/Decal",           decal,     decal,       2450, Cull(2), ("_MainTex", Texture.White), ("_Cutoff", 0.4f));
        Add("Reedhaven/Foliage",         foliage,   foliage,     2450, Cull(0), ("_MainTex", Texture.White), ("_Cutoff", 0.37f));
        Add("Reedhaven/ShellTree",       shell,     shell,       2450, Cull(0), ("_MainTex", Texture.White), ("_Cutoff", 0.37f));
        Add("Reedhaven/WindowGlow",      new("Scene.vert", "Glow.frag"), null, 2000, Cull(2));
        // The shadow goes through the same vertex file as the picture, so that both take their
        // shape from one place.
        Add("Reedhaven/Ground",          new("Ground.vert", "Ground.frag"), new("Ground.vert", "Shadow.frag"), 2000, Cull(2));
        // Source factor 1 adds the colour in full, without multiplying it by alpha: at alpha 0.25
        // the result is the whole colour plus 0.75 of what is there. The stream below uses factor
        // 5 and would add only a quarter of its colour.
        Add("Reedhaven/Water",           new("Water.vert", "Water.frag"), null, 3000, Blended(10, 1),
            ("_Shallow", new Vector4(0.62f, 0.80f, 0.74f, 1)), ("_Deep", new Vector4(0.13f, 0.36f, 0.40f, 1)), ("_Foam", new Vector4(0.95f, 0.97f, 0.94f, 1)),
            ("_Sky", new Vector4(0.68f, 0.86f, 0.92f, 1)), ("_Absorb", 1f), ("_SunGlint", 1f), ("_Flecks", 0f), ("_Scum", 0f), ("_ReflectionStrength", 1f), ("_ReflectionTex", Texture.Black));
        Add("Reedhaven/Stream",          new("Scene.vert", "Stream.frag"), null, 3000, Blended(10, 5));
        // Its queue is one below the 3000 of the blended water. It leaves depth unwritten but
        // keeps the default blend factors 1 and 0, so it replaces what is there.
        Add("Reedhaven/Sky",             new("Sky.vert", "Sky.frag"), null, 2999, Cull(0), ("_ZWrite", 0f));
        // The highest queue in the table.
        Add("Reedhaven/Outline",         new("Scene.vert", "Flat.frag"), null, 3400, Blended(10, 5), ("_Color", Vector4.One));
        Add("Wasteland/Glow",            new("Scene.vert", "Effect.frag"), null, 3000, Blended(10, 5),
            ("_MainTex", Texture.White), ("_Mode", 0f), ("_Vertex", 0f), ("_Seed", 0f), ("_Color", Vector4.One), ("_Color2", Vector4.One), ("_Color3", Vector4.One));
        Add("Reedhaven/Precip",          new("Particle.vert", "Particle.frag"), null, 3000, Blended(10, 5), ("_Flake", 0f));
    }

    /// <summary>0 both sides are drawn, 2 only the front.</summary>
    static (string, object) Cull(float sides) => ("_Cull", sides);

    /// <summary>What is there counts by one factor, what comes by the other: 1 one, 5 source alpha, 10 one minus source alpha.</summary>
    static (string, object)[] Blended(float there, float comes) =>
        [("_Cull", 0f), ("_ZWrite", 0f), ("_SrcBlend", comes), ("_DstBlend", there)];

    /// <summary>
    /// Solid things share queue 2000, the front-only setting and a shadow; what a caller passes in
    /// more is applied last and would win over these.
    /// </summary>
    static void Solid(string name, float surface, params (string, object)[] more) =>
        Add(name, solid, solidShadow, 2000, [Cull(2), ("_Surface", surface)], more);

    static void Add(string name, ShaderProgram colour, ShaderProgram? shadow, int queue, (string, object) first, params (string, object)[] more) =>
        Add(name, colour, shadow, queue, [first], more);

    /// <summary>
    /// Where the other two helpers end up. Passing null as the shadow leaves the shader out of the
    /// shadow map.
    /// </summary>
    static void Add(string name, ShaderProgram colour, ShaderProgram? shadow, int queue, (string, object)[] state, params (string, object)[] more)
    {
        // State that a material can change is a property like any other.
        var all = new Dictionary<string, object> { ["_Cull"] = 2f, ["_ZWrite"] = 1f, ["_ZTest"] = 4f, ["_SrcBlend"] = 1f, ["_DstBlend"] = 0f };
        // Later values win: defaults, then state, then more. Water starts with "_ZWrite" 1 and
        // "_DstBlend" 0 and ends with 0 and 10.
        foreach (var (key, value) in state) all[key] = value;
        foreach (var (key, value) in more) all[key] = value;
        var properties = all.Select(p => (p.Key, p.Value)).ToArray();
        // Adding a name twice replaces the earlier entry without an error.
        entries[name] = new Entry(name, colour, shadow, queue, properties);
        Shader.Define(name, properties).Queue = queue;
    }
}
