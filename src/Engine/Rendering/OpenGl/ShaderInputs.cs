using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>Gives a program everything it asks for by name: blocks of values and textures.</summary>
static class ShaderInputs
{
    // Texture units from here on belong to the renderer.
    const int HeightsUnit = 27, ShadowMapUnit = 28, DepthUnit = 29, FineShadowMapUnit = 30;

    static readonly FramePiece[] bound = new FramePiece[4];
    static readonly Texture[] black =
    [
        Texture.Black,
        Plain(TextureKind.Array, 1),
        Plain(TextureKind.Volume, 1),
        Plain(TextureKind.Cube, 6),
    ];

    /// <summary>What differs from camera to camera and from pass to pass.</summary>
    public static ValueTable View { get; } = new();

    /// <summary>Pictures that the renderer makes for the shaders of the running pass.</summary>
    public static uint Heights { get; set; }
    public static uint ShadowMap { get; set; }
    public static uint FineShadowMap { get; set; }
    public static uint Depth { get; set; }

    public static int Frame { get; private set; }

    public static void NextFrame()
    {
        Frame++;
        Array.Clear(bound);
    }

    public static void Bind(MaterialState.InPass p, MaterialState m)
    {
        DeviceState.Use(p.Program);
        BindBlocks(p.Program);
        if (p.Program.Material is { } block)
        {
            if (p.ValuesIn != Frame)
            {
                p.Values = FrameMemory.Take(block.Size, Gpu.UniformAlignment);
                block.Write(p.Values.As<byte>(), m.Material.Values, m.Material.Shader);
                p.ValuesIn = Frame;
            }
            BindBlock(3, p.Values);
        }

        var samplers = p.Program.Samplers;
        if (p.TexturesAs != ShaderGlobals.TextureVersion)
        {
            if (p.Textures.Length != samplers.Length) p.Textures = new EngineObject?[samplers.Length];
            for (var i = 0; i < samplers.Length; i++)
                p.Textures[i] = m.Material.AnyTexture(samplers[i].Name) ?? ShaderGlobals.Texture(samplers[i].Name);
            p.TexturesAs = ShaderGlobals.TextureVersion;
        }
        for (var i = 0; i < samplers.Length; i++)
        {
            ref readonly var s = ref samplers[i];
            DeviceState.Texture(s.Unit, Find(s, p.Textures[i]));
        }
    }

    public static void BindBlocks(Program p)
    {
        for (var i = 0; i < p.Globals.Length; i++)
            if (p.Globals[i] is { } globals) BindBlock((uint)i, globals.Current(ShaderGlobals.Values, Frame));
        if (p.View is { } view) BindBlock(2, view.Current(View, Frame));
    }

    public static void BindShadowMaps(Program p)
    {
        foreach (ref readonly var s in p.Samplers.AsSpan())
            if (s.Unit is ShadowMapUnit or FineShadowMapUnit) DeviceState.Texture(s.Unit, Find(s, null));
    }

    public static uint Find(in Program.Sampler s, EngineObject? held)
    {
        switch (s.Unit)
        {
            case HeightsUnit: return Heights;
            case ShadowMapUnit: return ShadowMap;
            case FineShadowMapUnit: return FineShadowMap;
            case DepthUnit: return Depth;
        }
        if (held is RenderTexture { IsDestroyed: false } target && s.Kind == TextureKind.Flat) return GpuTarget.Of(target).Colour;
        if (held is Texture { IsDestroyed: false } t && t.Kind == s.Kind) return GpuTexture.Of(t);
        return GpuTexture.Of(s.Name == "_MainTex" && s.Kind == TextureKind.Flat ? Texture.White : black[(int)s.Kind]);
    }

    public static void BindBlock(uint binding, FramePiece piece)
    {
        if (bound[binding] == piece) return;
        bound[binding] = piece;
        Gpu.Gl.BindBufferRange(BufferTargetARB.UniformBuffer, binding, piece.Buffer, piece.Offset, (nuint)piece.Length);
    }

    static Texture Plain(TextureKind kind, int layers)
    {
        var t = new Texture("Black", 1, 1, TextureFormat.Rgba8, kind, layers);
        for (var i = 0; i < layers; i++) t.Pixels<byte>()[i * 4 + 3] = 255;
        t.Apply();
        return t;
    }
}
