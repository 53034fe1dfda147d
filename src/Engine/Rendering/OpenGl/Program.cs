using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>A linked program with the names of what it reads.</summary>
sealed unsafe class Program
{
    public readonly record struct Sampler(string Name, int Unit, bool Shadow, TextureKind Kind);

    static readonly Dictionary<string, Program> linked = [];

    public uint Id { get; private init; }

    /// <summary>The blocks at the bindings 0 and 1, filled from <see cref="ShaderGlobals"/>.</summary>
    public UniformBlock?[] Globals { get; } = new UniformBlock?[2];
    public UniformBlock? View { get; private set; }
    public UniformBlock? Material { get; private set; }
    public Sampler[] Samplers { get; private set; } = [];

    /// <summary>Storage blocks beyond the renderer's own, which buffers fill by name.</summary>
    (string Name, bool Counts, uint Binding)[] buffers = [];

    /// <summary>The program of a variant; one that does not build is named in the log and replaced by a plain one.</summary>
    public static Program Of(string vertex, string fragment, params string[] defines)
    {
        var key = $"{vertex}|{fragment}|{string.Join('|', defines)}";
        if (linked.TryGetValue(key, out var held)) return held;
        try { held = Link([(ShaderType.VertexShader, vertex), (ShaderType.FragmentShader, fragment)], defines); }
        catch (Exception e) when (vertex != "plain.vert" && e is InvalidOperationException or FileNotFoundException)
        {
            Log.Error($"[Graphics] {vertex} + {fragment} ({string.Join(' ', defines)}): {e.Message}");
            held = Of("plain.vert", "plain.frag", defines.Length > 0 ? [defines[0]] : []);
        }
        return linked[key] = held;
    }

    /// <summary>Grows when all programs are gone.</summary>
    public static int Generation { get; private set; }

    /// <summary>One kernel of a compute shader; null when it does not build.</summary>
    public static Program? OfCompute(string file, string kernel)
    {
        var key = $"{file}|{kernel}";
        if (linked.TryGetValue(key, out var held)) return held;
        try
        {
            return linked[key] = Link([(ShaderType.ComputeShader, file)], [kernel]);
        }
        catch (Exception e) when (e is InvalidOperationException or FileNotFoundException)
        {
            Log.Error($"[Graphics] {file} ({kernel}): {e.Message}");
            return null;
        }
    }

    public static void FreeAll()
    {
        Generation++;
        foreach (var p in linked.Values) Gpu.Gl.DeleteProgram(p.Id);
        linked.Clear();
        UniformBlock.ForgetAll();
    }

    static Program Link(ReadOnlySpan<(ShaderType Type, string File)> stages, string[] defines)
    {
        var gl = Gpu.Gl;
        var id = gl.CreateProgram();
        foreach (var (type, file) in stages)
        {
            var stage = Compile(type, file, defines);
            gl.AttachShader(id, stage);
            gl.DeleteShader(stage);
        }
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException(gl.GetProgramInfoLog(id));
        var p = new Program { Id = id };
        p.Inspect();
        return p;
    }

    static uint Compile(ShaderType type, string file, string[] defines)
    {
        var gl = Gpu.Gl;
        var text = ShaderSource.Expand(file, defines);
        var id = gl.CreateShader(type);
        gl.ShaderSource(id, text);
        gl.CompileShader(id);
        if (gl.GetShader(id, ShaderParameterName.CompileStatus) != 0) return id;
        var complaint = gl.GetShaderInfoLog(id);
        gl.DeleteShader(id);
        // Drivers name a line of the expanded text, which nobody else sees.
        var number = Regex.Match(complaint, @"\d+[:(](\d+)").Groups[1].Value;
        var line = int.TryParse(number, out var n) && text.Split('\n') is var lines && n <= lines.Length ? lines[n - 1].Trim() : "";
        throw new InvalidOperationException($"{file}: {complaint.Trim()}\n  at: {line}");
    }

    void Inspect()
    {
        var gl = Gpu.Gl;
        var blocks = gl.GetProgram(Id, ProgramPropertyARB.ActiveUniformBlocks);
        var members = new List<UniformBlock.Member>[blocks];
        for (var i = 0; i < blocks; i++) members[i] = [];

        List<Sampler> samplers = [];
        var count = gl.GetProgram(Id, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            var name = gl.GetActiveUniform(Id, i, out var size, out var type);
            name = name[(name.IndexOf('.') + 1)..];
            if (name.IndexOf('[') is var bracket and > 0) name = name[..bracket];
            int block, offset, stride;
            gl.GetActiveUniforms(Id, 1, &i, UniformPName.BlockIndex, &block);
            if (block >= 0)
            {
                gl.GetActiveUniforms(Id, 1, &i, UniformPName.Offset, &offset);
                gl.GetActiveUniforms(Id, 1, &i, UniformPName.ArrayStride, &stride);
                members[block].Add(new UniformBlock.Member(string.Intern(name), type, offset, size, stride));
                continue;
            }
            var kind = (GLEnum)type switch
            {
                GLEnum.Sampler2D or GLEnum.Sampler2DShadow => TextureKind.Flat,
                GLEnum.Sampler2DArray or GLEnum.Sampler2DArrayShadow => TextureKind.Array,
                GLEnum.Sampler3D => TextureKind.Volume,
                GLEnum.SamplerCube => TextureKind.Cube,
                _ => (TextureKind)(-1),
            };
            if (kind < 0) continue;
            gl.GetUniform(Id, gl.GetUniformLocation(Id, name), out int unit);
            samplers.Add(new Sampler(string.Intern(name), unit, (GLEnum)type is GLEnum.Sampler2DShadow or GLEnum.Sampler2DArrayShadow, kind));
        }
        Samplers = [.. samplers];
        buffers = FindBuffers();

        for (uint i = 0; i < blocks; i++)
        {
            gl.GetActiveUniformBlock(Id, i, UniformBlockPName.DataSize, out int bytes);
            gl.GetActiveUniformBlock(Id, i, UniformBlockPName.Binding, out int binding);
            var layout = UniformBlock.Of(bytes, members[i]);
            switch (binding)
            {
                case 0 or 1: Globals[binding] = layout; break;
                case 2: View = layout; break;
                case 3: Material = layout; break;
            }
        }
    }

    /// <summary>Gives each storage block the buffer of its name, or that buffer's counter.</summary>
    public void BindBuffers<T>(T source, Func<T, string, GraphicsBuffer?> find)
    {
        foreach (var (name, counts, binding) in buffers)
        {
            var buffer = find(source, name);
            Gpu.Gl.BindBufferBase(BufferTargetARB.ShaderStorageBuffer, binding, buffer is null ? 0 : counts ? buffer.Counter : buffer.Id);
        }
    }

    (string, bool, uint)[] FindBuffers()
    {
        const uint firstFree = 3;
        var gl = Gpu.Gl;
        gl.GetProgramInterface(Id, ProgramInterface.ShaderStorageBlock, ProgramInterfacePName.ActiveResources, out int count);
        List<(string, bool, uint)> found = [];
        for (uint i = 0; i < count; i++)
        {
            gl.GetProgramResourceName(Id, ProgramInterface.ShaderStorageBlock, i, 128, out _, out string name);
            var property = ProgramResourceProperty.BufferBinding;
            int binding;
            gl.GetProgramResource(Id, ProgramInterface.ShaderStorageBlock, i, 1, &property, 1, null, &binding);
            var counts = name.EndsWith("Count", StringComparison.Ordinal);
            if (binding >= firstFree) found.Add((string.Intern(counts ? name[..^5] : name), counts, (uint)binding));
        }
        return [.. found];
    }
}
