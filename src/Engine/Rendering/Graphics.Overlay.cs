/*
 * Copies the interface's quads into one block of frame memory and draws them over the target in
 * list order, with one call for each run that shares a texture. No vertex attributes are used: a
 * quad is six bare vertices, and its data comes from the storage buffer. Without quads it returns
 * before touching any device state.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    /// <summary>
    /// Read by the device as raw bytes, six vectors of 16 bytes each, so the order of fields is a
    /// contract with the shader.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    record struct QuadData(Vector4 Rectangle, Vector4 Uv, Vector4 Tint, Vector4 Clip, Vector4 Turn, Vector4 More);

    static readonly ValueTable overlayValues = new();
    static Program? overlay;
    static uint overlayVertices;

    /// <summary>Lays the interface over the finished picture, blended as the eye sees colours.</summary>
    static void DrawOverlay(GpuTarget into)
    {
        var quads = CollectionsMarshal.AsSpan(Overlay.Quads);
        if (quads.Length == 0) return;
        overlay ??= Program.Of("overlay.vert", "overlay.frag");
        if (overlayVertices == 0) overlayVertices = Gpu.Gl.CreateVertexArray();

        // Aligned, because OpenGL refuses to bind a storage range at any other offset.
        var piece = FrameMemory.Take(quads.Length * Marshal.SizeOf<QuadData>(), Gpu.StorageAlignment);
        var data = piece.As<QuadData>();
        for (var i = 0; i < quads.Length; i++)
        {
            ref readonly var q = ref quads[i];
            var fromScene = q.Texture is RenderTexture;
            var kind = fromScene || q.Texture is Texture { Format: TextureFormat.Rgba8Srgb } ? 2 : q.Texture is null ? 0 : 1;
            // Cameras draw from the bottom up.
            var uv = fromScene ? new Vector4(q.Uv.X, 1 - q.Uv.Y, q.Uv.Z, -q.Uv.W) : q.Uv;
            // Multiplied by alpha here, since the blend below adds the source unscaled: (1, 0.5,
            // 0, 0.5) at opacity 0.5 becomes (0.25, 0.125, 0, 0.25).
            var tint = new Vector4(q.Tint.X * q.Tint.W, q.Tint.Y * q.Tint.W, q.Tint.Z * q.Tint.W, q.Tint.W) * q.Opacity;
            data[i] = new QuadData(q.Rectangle, uv, tint, q.Clip, new Vector4(q.Right, q.Down.X, q.Down.Y), new Vector4(q.Origin, q.ClipRadius, kind));
        }

        var gl = Gpu.Gl;
        DeviceState.Target(into.Framebuffer, into.Width, into.Height);
        DeviceState.Use(overlay);
        DeviceState.NoVertices(overlayVertices);
        // With no depth test, list order alone decides what lies on top.
        DeviceState.Depth(test: false, write: false);
        DeviceState.Cull(false);
        DeviceState.Coverage(false);
        DeviceState.Blend((BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha));
        overlayValues.Set("_Size", new Vector4(into.Width, into.Height, 1f / into.Width, 1f / into.Height));
        ShaderInputs.BindBlock(3, overlay.Material!.Current(overlayValues, ShaderInputs.Frame));
        gl.BindBufferRange(BufferTargetARB.ShaderStorageBuffer, 2, piece.Buffer, piece.Offset, (nuint)piece.Length);

        // Neighbours with the same texture go together.
        for (var i = 0; i < quads.Length;)
        {
            // Only neighbours are joined, as reordering would change the overlap: textures A A B A
            // give three draws, from vertices 0, 12 and 18.
            var first = i;
            var texture = quads[i].Texture;
            while (i < quads.Length && ReferenceEquals(quads[i].Texture, texture)) i++;
            DeviceState.Texture(0, texture switch
            {
                Texture { IsDestroyed: false } t => GpuTexture.Of(t),
                RenderTexture { IsDestroyed: false } t => GpuTarget.Of(t).Colour,
                _ => GpuTexture.Of(Texture.White),
            });
            gl.DrawArrays(PrimitiveType.Triangles, first * 6, (uint)(i - first) * 6);
        }
    }
}
