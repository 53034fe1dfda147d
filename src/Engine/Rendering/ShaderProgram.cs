namespace Reedhaven.Engine;

/// <summary>How a fragment joins what is drawn already. A material's "_SrcBlend" and "_DstBlend" take its place.</summary>
public enum Blending { Off, Alpha, Premultiplied, Add, AddByAlpha, Multiply }

/// <summary>The program files and the drawing state behind a shader's name.</summary>
public sealed record ShaderProgram
{
    /// <summary>Files that <see cref="ShaderSource"/> knows.</summary>
    public string Vertex { get; init; } = "plain.vert";
    public string Fragment { get; init; } = "plain.frag";

    /// <summary>Defined in every variant, "NAME" or "NAME value".</summary>
    public string[] Defines { get; init; } = [];

    /// <summary>Defined besides where colours are drawn; shadows need no patterns.</summary>
    public string[] Patterns { get; init; } = [];

    /// <summary>Material and global keywords that make a variant of their own; all others are ignored.</summary>
    public string[] Keywords { get; init; } = [];

    /// <summary>
    /// Overrides that do not fit the fixed part of a draw, with their length in vectors. They follow one another in
    /// <c>Arrays</c> from the draw's <c>extra.x</c>; <c>AT_Palette</c> is defined as the place of "_Palette" among them.
    /// Without an override the material's value stands there.
    /// </summary>
    public (string Name, int Length)[] Overrides { get; init; } = [];

    public int Queue { get; init; } = 2000;
    public Blending Blending { get; init; }

    /// <summary>Back faces are left out; "_Cull" 0 draws both sides.</summary>
    public bool CullBack { get; init; } = true;
    public bool DepthTest { get; init; } = true;
    public bool DepthWrite { get; init; } = true;

    /// <summary>Its depth is drawn before its colours: for a shader so costly that nothing hidden should be shaded.</summary>
    public bool DepthFirst { get; init; }

    /// <summary>Pushes towards the eye when positive, in steps of the slope and of the smallest depth difference.</summary>
    public float DepthBias { get; init; }

    /// <summary>Leaves and lattices: the alpha of the picture becomes coverage where there are several samples.</summary>
    public bool AlphaToCoverage { get; init; }
    public bool InShadows { get; init; } = true;
    public bool InMirror { get; init; } = true;

    /// <summary>Rain and snow stay on top of it; they fall through leaves, and what moves leaves no dry place.</summary>
    public bool Shelters { get; init; } = true;
}
