/*
 * Registers the shaders that materials refer to by name. Open copies the shader sources embedded
 * in the assembly into ShaderSource, then Define and DefineWasteland tie names to programs and
 * default properties, and last come two textures shared by all programs. Almost every entry is a
 * changed copy of one of three base programs, solid, cutOut and clear, so editing a base reaches
 * each entry that does not set that property itself. A with expression replaces an array such as
 * Defines or Keywords as a whole and adds nothing to it.
 */
namespace Reedhaven.Workshop;

/// <summary>The one table of all shaders that materials can name.</summary>
static class SceneShaders
{
    // Each world has variants of its own, and each surface too: software drivers run through every branch of a program.
    static readonly string[] worlds = ["SNOWLAND", "WASTELAND"];
    /// <summary>
    /// Static fields are filled in the order they are written, so worlds has to stay above the
    /// programs; below them, Keywords would be null here.
    /// </summary>
    static readonly ShaderProgram solid = new() { Vertex = "scene.vert", Fragment = "solid.frag", Keywords = worlds };
    /// <summary>
    /// Names no Fragment, and neither does clear, so an entry built on either has to bring its own.
    /// </summary>
    static readonly ShaderProgram cutOut = new() { Vertex = "scene.vert", Queue = 2450, AlphaToCoverage = true, Keywords = worlds };
    /// <summary>
    /// Blended surfaces leave the depth buffer alone, so they do not hide what is drawn behind them
    /// later.
    /// </summary>
    static readonly ShaderProgram clear = new() { Vertex = "scene.vert", Queue = 3000, Blending = Blending.Alpha, DepthWrite = false, CullBack = false, InShadows = false, Keywords = worlds };

    /// <summary>What belongs to buildings rises with them.</summary>
    static readonly string[] built = ["BUILT"];
    /// <summary>
    /// Spreads the values of worlds at this moment, so a keyword added there reaches the foliage
    /// too.
    /// </summary>
    static readonly string[] leafy = [.. worlds, "RH_LITE"];

    /// <summary>Hands the program files and their names to the engine, with the textures that all of them read.</summary>
    public static void Open()
    {
        var assembly = typeof(SceneShaders).Assembly;
        foreach (var resource in assembly.GetManifestResourceNames())
        {
            // Other embedded resources are passed over; the prefix has to match exactly, case
            // included.
            if (!resource.StartsWith("Shaders/", StringComparison.Ordinal)) continue;
            using var reader = new StreamReader(assembly.GetManifestResourceStream(resource)!);
            // The prefix is cut off, so "Shaders/solid.frag" is stored as "solid.frag", the form
            // in which the programs below name their files.
            ShaderSource.Add(resource["Shaders/".Length..], reader.ReadToEnd());
        }
        // Runs after the loop, when every source that a definition names has been added.
        Define();
        // Handed over as a function and not as a texture, so ShaderGlobals decides when it is
        // loaded.
        ShaderGlobals.Set("_Brush", static () => Everywhere("Textures/Brush"));
        ShaderGlobals.Set("_Cobbles", static () => Everywhere("Textures/Cobbles"));

        // A texture that is not found goes back as null, and only a found one has its filter
        // changed.
        static Texture? Everywhere(string path)
        {
            var texture = Resources.Load<Texture>(path);
            // Between two levels a software driver reads everything twice.
            if (texture is not null && Graphics.InSoftware) texture.Filter = TextureFilter.Bilinear;
            return texture;
        }
    }

    static void Define()
    {
        // Defined without Solid, so it gets neither BUILT nor a pattern.
        Shader.Define("Reedhaven/VertexColorLit", solid, ("_Cull", 2f));
        Solid("Reedhaven/Plaster", "PLASTER");
        Solid("Reedhaven/Timber", "TIMBER");
        Solid("Reedhaven/Paint", "PAINT");
        Solid("Reedhaven/Stone", "STONE");
        Solid("Reedhaven/Paving", "PAVING");
        // The extra property is added behind the _Cull that Solid gives to each of its shaders.
        Solid("Reedhaven/Wood", "WOOD", ("_Bark", 0f));
        Solid("Reedhaven/Roof", "ROOF");
        Solid("Reedhaven/RoofField", "ROOF_FIELD");
        Shader.Define("Reedhaven/Creature", solid with { Defines = ["CREATURE"], CullBack = false, Shelters = false });
        // Takes cutOut for its alpha coverage but sets CREATURE like the shader above, next to
        // PICTURE.
        Shader.Define("Reedhaven/Goldfish", cutOut with { Fragment = "textured.frag", Defines = ["CREATURE", "PICTURE"], CullBack = false, InShadows = false, InMirror = false, Shelters = false },
            ("_MainTex", Texture.White), ("_BumpMap", Texture.Black), ("_Cutoff", 0.5f));
        Shader.Define("Reedhaven/Villager", solid with { Defines = ["PALETTE"], CullBack = false, Shelters = false, Overrides = [("_Palette", 96)] });

        Shader.Define("Reedhaven/EaveTiles", cutOut with { Fragment = "eaves.frag", Defines = built, CullBack = false });
        Shader.Define("Reedhaven/TexturedLit", cutOut with { Fragment = "textured.frag", Defines = built },
            ("_MainTex", Texture.White), ("_BumpMap", Texture.Black), ("_HasBump", 0f), ("_VertexTint", 0f),
            ("_Emissive", 0f), ("_Cutoff", 0f), ("_Cull", 2f), ("_Muted", 0f), ("_Withers", 0f));
        // The four overridden properties also stand in the defaults below; keep both lists in step
        // when one is added or renamed.
        Shader.Define("Reedhaven/NpcLit", solid with { Fragment = "textured.frag", Defines = ["FIGURE"], Shelters = false, Overrides = [("_Col", 1), ("_Part", 1), ("_Seed", 1), ("_Age", 1)] },
            ("_MainTex", Texture.White), ("_BaseMap", Texture.White), ("_BaseColor", Vector4.One), ("_Emission", Vector4.Zero), ("_Cull", 2f),
            ("_Col", Vector4.One), ("_Part", 0f), ("_Seed", 0f), ("_Age", -1f));
        // Spells out BUILT because it needs SLICES beside it and Defines takes the whole list. The
        // depth bias keeps a decal from flickering against the wall it lies on.
        Shader.Define("Reedhaven/Decal", cutOut with { Fragment = "textured.frag", Defines = ["BUILT", "SLICES"], DepthBias = 1 },
            ("_MainTex", Texture.White), ("_VertexTint", 1f), ("_Cutoff", 0.4f));
        Shader.Define("Reedhaven/Foliage", cutOut with { Fragment = "foliage.frag", Defines = ["FOLIAGE"], Keywords = leafy, CullBack = false, Shelters = false },
            ("_MainTex", Texture.White), ("_Cutoff", 0.37f));
        // Differs from Foliage only by SHELL; the two share foliage.frag and the cutoff of 0.37,
        // so try a change to that file on both.
        Shader.Define("Reedhaven/ShellTree", cutOut with { Fragment = "foliage.frag", Defines = ["FOLIAGE", "SHELL"], Keywords = leafy, CullBack = false, Shelters = false },
            ("_MainTex", Texture.White), ("_Cutoff", 0.37f));
        Shader.Define("Reedhaven/Interior", cutOut with { Fragment = "interior.frag", CullBack = false, InShadows = false }, ("_MainTex", Texture.White));
        // Flowers use grass.frag too and differ in the vertex program and the properties.
        Shader.Define("Reedhaven/Grass", solid with { Vertex = "grass.vert", Fragment = "grass.frag", CullBack = false, InShadows = false, InMirror = false },
            ("_Height", 0.062f), ("_Spread", 0.7f));
        Shader.Define("Reedhaven/Flowers", solid with { Vertex = "flower.vert", Fragment = "grass.frag", CullBack = false, InShadows = false, InMirror = false }, ("_PerCell", 1f));
        Shader.Define("Reedhaven/WindowGlow", solid with { Fragment = "glow.frag", Defines = built, InShadows = false });

        // 2455 places the ground just behind the cut-outs at 2450 and ahead of the sky at 2500.
        Shader.Define("Reedhaven/Ground", solid with { Fragment = "ground.frag", Queue = 2455 });
        // Premultiplied blending adds the colour as it comes, so water.frag has to multiply it by
        // the opacity itself. Queue 2990 keeps water ahead of the clear surfaces that stay at
        // 3000.
        Shader.Define("Reedhaven/Water", clear with { Fragment = "water.frag", Blending = Blending.Premultiplied, InMirror = false, Queue = 2990 },
            ("_Shallow", Geo.Hex("#A6CFBE")), ("_Deep", Geo.Hex("#3F7F82")), ("_Foam", Geo.Hex("#F6F8F2")), ("_Sky", Colours.Parse("#aedcea")),
            ("_Absorb", Vector4.One), ("_SunGlint", 1f), ("_Flecks", 0f), ("_Scum", 0f), ("_ReflectionStrength", 1f), ("_ReflectionTex", Texture.Black));
        Shader.Define("Reedhaven/CloudSea", clear with { Fragment = "clouds.frag", InMirror = false }, ("_BaseY", 0f), ("_Density", 1f));
        Shader.Define("Reedhaven/Stream", clear with { Fragment = "stream.frag", DepthBias = 1 });
        // Borrows from clear the missing depth writes, culling and shadows, but is opaque. At 2500
        // it comes after the solid ground and before the water, which blends over it.
        Shader.Define("Reedhaven/Sky", clear with { Vertex = "sky.vert", Fragment = "sky.frag", Queue = 2500, Blending = Blending.Off });

        // The entries with effect.frag are told apart by _Mode, and each has a number of its own;
        // a new one needs a number that effect.frag handles.
        Shader.Define("Reedhaven/Outline", clear with { Fragment = "effect.frag", Queue = 3400, InMirror = false },
            ("_MainTex", Texture.White), ("_Mode", 6f), ("_Vertex", 1f), ("_Color", Vector4.One));
        Shader.Define("Reedhaven/SoftRipple", clear with { Fragment = "effect.frag" },
            ("_MainTex", Texture.White), ("_Mode", 7f), ("_Vertex", 1f), ("_Color", Vector4.One));
        // Adds its light to what is behind it, so sparks only brighten and their order among
        // themselves does not matter.
        Shader.Define("Reedhaven/Spark", clear with { Fragment = "effect.frag", Defines = ["ADDED"], Blending = Blending.AddByAlpha },
            ("_MainTex", Texture.White), ("_Mode", 8f), ("_Vertex", 1f), ("_Color", Vector4.One));
        Shader.Define("Reedhaven/Precip", clear with { Fragment = "effect.frag", InMirror = false },
            ("_MainTex", Texture.White), ("_Mode", 10f), ("_Vertex", 1f), ("_Color", Vector4.One), ("_Flake", 0f));
        Shader.Define("Reedhaven/Smoke", clear with { Fragment = "effect.frag", InMirror = false },
            ("_MainTex", Texture.White), ("_Mode", 11f), ("_Vertex", 1f), ("_Color", Vector4.One));
        // Built from nothing and not from a base, so it carries no world keywords.
        Shader.Define("RevealMask", new ShaderProgram { Vertex = "screen.vert", Fragment = "reveal.frag", InShadows = false, InMirror = false },
            ("_Size", Vector4.One), ("_Centre", new Vector4(0.5f, 0.5f, 0, 0)), ("_T", 0f), ("_Swirl", 0f), ("_Edge", 0.3f));
        DefineWasteland();
    }

    /// <summary>
    /// The list own is used twice for Wasteland/Art, as overrides and as defaults, so a property
    /// added to it reaches both.
    /// </summary>
    static void DefineWasteland()
    {
        (string Name, object Default)[] own =
        [
            ("_Paint", default(Vector4)), ("_Paint2", default(Vector4)), ("_RoofTone", default(Vector4)), ("_Apron", default(Vector4)), ("_WallGain", 1f), ("_Dust", 0f),
            ("_Rust", 0f), ("_RustAmount", 0f), ("_Dirt", 0f), ("_GrimeMin", 1f), ("_Wear", 0f), ("_EdgeWear", 0f), ("_Holes", 0f), ("_Fire", 0f), ("_Age", 0f), ("_Burn", 0f),
        ];
        // From own, ("_WallGain", 1f) becomes the override ("_WallGain", 1) and also the default
        // 1f at the end of the property list.
        Shader.Define("Wasteland/Art", cutOut with { Fragment = "textured.frag", Defines = ["ART"], DepthFirst = true, Overrides = [.. own.Select(p => (p.Name, 1))] },
            [("_MainTex", Texture.White), ("_BumpMap", Texture.Black), ("_HasBump", 0f), ("_VertexTint", 0f), ("_Emissive", 0f), ("_Cutoff", 0f), ("_Cull", 2f), ("_MergedParts", 0f), .. own]);
        Shader.Define("Wasteland/Road", solid with { Fragment = "road.frag", InShadows = false, DepthBias = 1 });
        // Queue 2470 lays it over the ground at 2455 and still ahead of the sky.
        Shader.Define("Wasteland/Dress", clear with { Vertex = "dressing.vert", Fragment = "stain.frag", Blending = Blending.Premultiplied, Queue = 2470, DepthBias = 1, InMirror = false });
        Shader.Define("Wasteland/Fire", clear with { Vertex = "dressing.vert", Fragment = "fire.frag", Defines = ["STANDING"] }, ("_Smoke", 0f), ("_Flare", 0f), ("_SrcBlend", 5f), ("_DstBlend", 10f));
        Shader.Define("Wasteland/Glow", clear with { Fragment = "effect.frag" },
            ("_MainTex", Texture.White), ("_Mode", 0f), ("_Vertex", 0f), ("_Seed", 0f),
            ("_Color", Vector4.One), ("_Color2", Vector4.One), ("_Color3", Vector4.One), ("_SrcBlend", 5f), ("_DstBlend", 10f), ("_ZTest", 4f));
    }

    /// <summary>
    /// Gives a building surface BUILT and exactly one pattern. Without extras, _Cull is the only
    /// default.
    /// </summary>
    static void Solid(string name, string pattern, params (string, object)[] more) =>
        Shader.Define(name, solid with { Defines = built, Patterns = [pattern] }, [("_Cull", 2f), .. more]);
}
