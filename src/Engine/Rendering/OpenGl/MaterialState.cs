/*
 * Translates a material into what drawing needs: a variant number, fixed device state and one
 * program per pass. Of gives the state kept on the material, and Refresh brings it up to date when
 * the material or the global keywords have changed. In then hands out the program of a pass, built
 * with the keywords Refresh selected, so Refresh has to come first. Variant numbers and
 * OrderVersion are shared by all materials.
 */
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>What the device needs to draw with a material, worked out again only after a change.</summary>
sealed class MaterialState
{
    /// <summary>What differs between the passes.</summary>
    public sealed class InPass
    {
        public required Program Program;
        public EngineObject?[] Textures = [];
        /// <summary>
        /// Minus one marks the textures as out of date; Refresh sets it again after a change, as it
        /// does with ValuesIn.
        /// </summary>
        public int TexturesAs = -1;
        public FramePiece Values;
        public int ValuesIn = -1;
    }

    readonly Material material;
    /// <summary>
    /// Indexed by the number of the ShaderPass, so the passes must stay within 0 to 3 or the array
    /// has to grow.
    /// </summary>
    readonly InPass?[] passes = new InPass?[4];
    int version = -1, keywordVersion = -1, generation;
    string[] keywords = [];

    MaterialState(Material material) => this.material = material;

    public static MaterialState Of(Material m) => (m.Gpu ??= new MaterialState(m)) as MaterialState ?? throw new InvalidOperationException();

    /// <summary>
    /// Maps shader sources and defines to a number. Entries are never removed, so a number keeps
    /// its meaning while the program runs.
    /// </summary>
    static readonly Dictionary<string, int> variants = [];

    public Material Material => material;
    public List<Batch> Batches { get; } = [];

    /// <summary>Equal for materials that share their programs.</summary>
    public int Variant { get; private set; } = -1;
    public int Queue { get; private set; }
    public bool Clear => Queue >= 3000;
    public bool CullBack { get; private set; }
    public bool DepthTest { get; private set; }
    public bool DepthWrite { get; private set; }
    public float DepthBias { get; private set; }
    public bool AlphaToCoverage { get; private set; }
    public bool ShownIn(ShaderPass pass) => pass switch
    {
        ShaderPass.Shadow => material.Shader.Program.InShadows,
        ShaderPass.Mirror => material.Shader.Program.InMirror,
        ShaderPass.Depth => material.Shader.Program.DepthFirst,
        _ => true,
    };
    public (BlendingFactor Source, BlendingFactor Target)? Blend { get; private set; }

    /// <summary>Grows when the order of drawing may have changed.</summary>
    public static int OrderVersion { get; private set; }

    public void Refresh()
    {
        // A global keyword can change the variant without touching the material, hence the second
        // version.
        if (version == material.Version && keywordVersion == ShaderGlobals.KeywordVersion) return;
        version = material.Version;
        keywordVersion = ShaderGlobals.KeywordVersion;
        var shader = material.Shader;
        var program = shader.Program;

        // Programs are dropped only if the active keywords differ; a mere change of values keeps
        // them.
        if (Variant < 0 || !HasKeywords(program))
        {
            keywords = Array.FindAll(program.Keywords, IsOn);
            Array.Clear(passes);
            // Needs the keywords chosen just above. Only the defines of the colour pass go in, so
            // one number stands for the material in all passes.
            var key = $"{program.Vertex}|{program.Fragment}|{string.Join('|', ShaderSource.Defines(program, ShaderPass.Colour, keywords))}";
            // The count is read before the entry is added, so numbers run 0, 1, 2 and so on.
            if (!variants.TryGetValue(key, out var number)) variants[key] = number = variants.Count;
            Variant = number;
            OrderVersion++;
        }
        // Compared before the new queue is stored, otherwise the change would go unnoticed.
        if (Queue != material.Queue) OrderVersion++;
        Queue = material.Queue;
        CullBack = shader.HasProperty("_Cull") ? material.Float("_Cull") != 0 : program.CullBack;
        // The program and the material must both allow the test, whereas for culling and depth
        // writing a property of the material replaces the program's setting.
        DepthTest = program.DepthTest && material.Float("_ZTest") != 8;
        DepthWrite = shader.HasProperty("_ZWrite") ? material.Float("_ZWrite") != 0 : program.DepthWrite;
        (DepthBias, AlphaToCoverage) = (program.DepthBias, program.AlphaToCoverage);
        Blend = program.Blending switch
        {
            Blending.Alpha => (BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha),
            Blending.Premultiplied => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
            Blending.Add => (BlendingFactor.One, BlendingFactor.One),
            Blending.AddByAlpha => (BlendingFactor.SrcAlpha, BlendingFactor.One),
            Blending.Multiply => (BlendingFactor.DstColor, BlendingFactor.Zero),
            _ => null,
        };
        // Factors on the material win over the program's blending: 5 and 10 give ordinary alpha
        // blending. One and Zero merely replace the target, so that pair becomes null.
        if (shader.HasProperty("_SrcBlend") || material.Values.Has("_SrcBlend"))
        {
            var (source, target) = (Factor(material.Float("_SrcBlend")), Factor(material.Float("_DstBlend")));
            Blend = (source, target) == (BlendingFactor.One, BlendingFactor.Zero) ? null : (source, target);
        }
        // Keeps the programs but marks their values and textures as out of date.
        for (var i = 0; i < passes.Length; i++)
            if (passes[i] is { } p) (p.ValuesIn, p.TexturesAs) = (-1, -1);
    }

    bool IsOn(string keyword) => material.Keywords.Contains(keyword) || ShaderGlobals.Keyword(keyword);

    /// <summary>Whether the variant at hand is still the right one; asked in each frame for whatever flickers.</summary>
    bool HasKeywords(ShaderProgram program)
    {
        // Walks the active keywords in the program's order, the same order in which FindAll stored
        // them, and so compares without allocating. With A and C stored, turning B on fails at the
        // second place, where C is expected; turning C off ends with a count of 1 instead of 2.
        var count = 0;
        foreach (var keyword in program.Keywords)
            if (IsOn(keyword) && (count == keywords.Length || keywords[count++] != keyword)) return false;
        return count == keywords.Length;
    }

    /// <summary>The program of a pass, made when first needed.</summary>
    public InPass In(ShaderPass pass)
    {
        // Programs held from an earlier generation are let go, so each pass asks Program.Of again
        // when next needed.
        if (generation != Program.Generation)
        {
            generation = Program.Generation;
            Array.Clear(passes);
        }
        if (passes[(int)pass] is { } held) return held;
        var program = material.Shader.Program;
        return passes[(int)pass] = new InPass
        {
            Program = Program.Of(program.Vertex, program.Fragment, ShaderSource.Defines(program, pass, keywords)),
        };
    }

    /// <summary>
    /// The fraction is cut off before matching, and numbers not listed, 1 among them, give One.
    /// </summary>
    static BlendingFactor Factor(float number) => (int)number switch
    {
        0 => BlendingFactor.Zero,
        2 => BlendingFactor.DstColor,
        3 => BlendingFactor.SrcColor,
        4 => BlendingFactor.OneMinusDstColor,
        5 => BlendingFactor.SrcAlpha,
        6 => BlendingFactor.OneMinusSrcColor,
        10 => BlendingFactor.OneMinusSrcAlpha,
        _ => BlendingFactor.One,
    };
}
