using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>A program that runs once for each pixel of a target.</summary>
sealed class ScreenPass(string fragment, params string[] defines)
{
    static uint noVertices;

    Program? program;

    /// <summary>Read by the program's block at binding 3.</summary>
    public ValueTable Values { get; } = new();

    /// <summary>Fills the target from the given textures, which stand at the units 0, 1, …</summary>
    public void Draw(GpuTarget into, params ReadOnlySpan<uint> textures)
    {
        program ??= Program.Of("screen.vert", fragment, defines);
        DeviceState.Use(program);
        ShaderInputs.BindBlocks(program);
        if (program.Material is { } block) ShaderInputs.BindBlock(3, block.Current(Values, ShaderInputs.Frame));
        for (var i = 0; i < textures.Length; i++) DeviceState.Texture(i, textures[i]);
        ShaderInputs.BindShadowMaps(program);
        Cover(into);
    }

    /// <summary>Runs the current program over the whole target.</summary>
    public static void Cover(GpuTarget into)
    {
        if (noVertices == 0) noVertices = Gpu.Gl.CreateVertexArray();
        DeviceState.Target(into.Framebuffer, into.Width, into.Height);
        DeviceState.NoVertices(noVertices);
        DeviceState.Depth(test: false, write: false);
        DeviceState.Cull(false);
        DeviceState.Coverage(false);
        Gpu.Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void Forget() => program = null;
    public static void ForgetAll() => noVertices = 0;
}
