using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>
/// A program that runs on the device without drawing. One file may hold several kernels: each is compiled with its own
/// name defined. Values, textures and buffers are found by name.
/// </summary>
public sealed class ComputeShader : EngineObject
{
    static readonly Dictionary<string, ComputeShader?> loaded = [];

    readonly string file;
    readonly Dictionary<string, Program?> kernels = [];
    readonly ValueTable values = new();
    readonly Dictionary<string, EngineObject> objects = [];

    ComputeShader(string name, string file)
    {
        (Name, this.file) = (name, file);
        LiveObjects.Add(this);
    }

    /// <summary>The shader of that name, or null when there is none or the device cannot run it.</summary>
    public static ComputeShader? Load(string name)
    {
        if (!Graphics.SupportsCompute) return null;
        if (loaded.TryGetValue(name, out var held)) return held;
        var file = name + ".comp";
        if (!ShaderSource.Exists(file))
        {
            Log.Once($"[Graphics] no compute shader \"{name}\"");
            return loaded[name] = null;
        }
        return loaded[name] = new ComputeShader(name, file);
    }

    public void Set(string name, float value) => values.Set(name, value);
    public void Set(string name, Vector4 value) => values.Set(name, value);
    public void Set(string name, Texture? value) => objects[name] = value ?? Texture.Black;
    public void Set(string name, GraphicsBuffer value) => objects[name] = value;

    /// <summary>Runs a kernel over so many groups. What it writes can be drawn with at once.</summary>
    public void Run(string kernel, int groups)
    {
        if (groups <= 0 || !Gpu.Ready) return;
        if (!kernels.TryGetValue(kernel, out var program)) kernels[kernel] = program = Program.OfCompute(file, kernel);
        if (program is null) return;
        DeviceState.Use(program);
        ShaderInputs.BindBlocks(program);
        if (program.Material is { } block)
        {
            var piece = FrameMemory.Take(block.Size, Gpu.UniformAlignment);
            block.Write(piece.As<byte>(), values);
            ShaderInputs.BindBlock(3, piece);
        }
        foreach (var s in program.Samplers)
            DeviceState.Texture(s.Unit, ShaderInputs.Find(s, objects.GetValueOrDefault(s.Name) ?? ShaderGlobals.Texture(s.Name)));
        program.BindBuffers(this, static (shader, name) => shader.objects.GetValueOrDefault(name) as GraphicsBuffer);
        Gpu.Gl.DispatchCompute((uint)groups, 1, 1);
        Gpu.Gl.MemoryBarrier(MemoryBarrierMask.ShaderStorageBarrierBit | MemoryBarrierMask.CommandBarrierBit | MemoryBarrierMask.BufferUpdateBarrierBit);
    }

    internal static void ForgetAll() => loaded.Clear();
}
