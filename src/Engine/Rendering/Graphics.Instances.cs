using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    record struct Instanced(Camera Camera, Mesh Mesh, Material Material, PropertyBlock Inputs, GraphicsBuffer? Arguments, int Count);

    static readonly List<Instanced> instanced = [];

    /// <summary>
    /// Draws a mesh many times for one camera in this frame; the shader places each by its number and the block's
    /// buffers. Ask for it in <see cref="Camera.BeforeRender"/>.
    /// </summary>
    public static void DrawInstances(Camera camera, Mesh mesh, Material material, PropertyBlock inputs, int count)
    {
        if (count > 0 && Gpu.Ready) instanced.Add(new Instanced(camera, mesh, material, inputs, null, count));
    }

    /// <summary>The same with the number that stands at byte 4 of the arguments, which the device may have counted itself.</summary>
    public static void DrawInstances(Camera camera, Mesh mesh, Material material, PropertyBlock inputs, GraphicsBuffer arguments)
    {
        if (SupportsIndirect) instanced.Add(new Instanced(camera, mesh, material, inputs, arguments, 0));
    }

    static unsafe void DrawInstanced(Camera c)
    {
        foreach (var (camera, mesh, material, inputs, arguments, count) in instanced)
        {
            if (camera != c || !material.Alive() || !mesh.Alive() || VertexPool.Of(mesh) is not { } place) continue;
            var m = MaterialState.Of(material);
            m.Refresh();
            var inPass = m.In(ShaderPass.Colour);
            ShaderInputs.Bind(inPass, m);
            inPass.Program.BindBuffers(inputs, static (block, name) => block.Buffer(name));
            DeviceState.NoVertices(place.Pool.PlainArray);
            DeviceState.Cull(m.CullBack);
            DeviceState.FrontIsClockwise(true);
            DeviceState.Depth(m.DepthTest, m.DepthWrite);
            DeviceState.Blend(m.Blend);
            DeviceState.Coverage(m.AlphaToCoverage);
            DeviceState.Bias(m.DepthBias);

            // The mesh lies somewhere in its pool, which the caller's arguments do not know.
            var command = FrameMemory.Take(20);
            command.As<DrawCommand>()[0] = new DrawCommand((uint)place.IndexCount, (uint)count, (uint)place.FirstIndex, place.FirstVertex, 0);
            if (arguments is { Id: not 0 }) Gpu.Gl.CopyNamedBufferSubData(arguments.Id, command.Buffer, 4, command.Offset + 4, 4);
            DeviceState.Commands(command.Buffer);
            Gpu.Gl.DrawElementsIndirect(PrimitiveType.Triangles, DrawElementsType.UnsignedInt, (void*)command.Offset);
        }
    }
}
