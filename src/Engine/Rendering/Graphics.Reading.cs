using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    /// <summary>The finished picture of the latest frame, interface included: RGBA, top row first.</summary>
    public static byte[] Capture() => screen is { } s ? Read(s) : [];

    /// <summary>How far along a ray through the latest picture the first solid thing stands; null for the open sky.</summary>
    /// <param name="pixel">Counted from the bottom left.</param>
    public static unsafe float? DistanceAt(Camera camera, Vector2 pixel)
    {
        if (resolved is not { } s) return null;
        var (x, y) = ((int)(pixel.X / camera.PixelWidth * s.Width), (int)(pixel.Y / camera.PixelHeight * s.Height));
        float depth;
        Gpu.Gl.GetTextureSubImage(s.Depth, 0, Math.Clamp(x, 0, s.Width - 1), Math.Clamp(y, 0, s.Height - 1), 0, 1, 1, 1, PixelFormat.DepthComponent, PixelType.Float, sizeof(float), &depth);
        if (depth <= 0) return null;
        var p = camera.Projection;
        return p.W.Z / (depth - p.Z.Z) / Vector3.Dot(camera.RayThrough(pixel).Direction, camera.Object.Forward);
    }

    /// <summary>The pixels that cameras drew into a texture: RGBA, top row first.</summary>
    public static byte[] Read(RenderTexture texture) =>
        Gpu.Ready ? Read(GpuTarget.Of(texture)) : new byte[texture.Width * texture.Height * 4];

    /// <summary>Lets a material write every pixel of a texture; for masks and pictures that shaders paint.</summary>
    public static void Paint(RenderTexture target, Material material)
    {
        if (!Gpu.Ready) return;
        var m = MaterialState.Of(material);
        m.Refresh();
        ShaderInputs.Bind(m.In(ShaderPass.Colour), m);
        DeviceState.Blend(m.Blend);
        ScreenPass.Cover(GpuTarget.Of(target));
    }

    static unsafe byte[] Read(GpuTarget t)
    {
        var pixels = new byte[t.Width * t.Height * 4];
        Gpu.Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        fixed (byte* p = pixels) Gpu.Gl.GetTextureImage(t.Colour, 0, PixelFormat.Rgba, PixelType.UnsignedByte, (uint)pixels.Length, p);
        var row = t.Width * 4;
        for (var y = 0; y < t.Height / 2; y++)
        {
            Span<byte> a = pixels.AsSpan(y * row, row), b = pixels.AsSpan((t.Height - 1 - y) * row, row);
            for (var i = 0; i < row; i++) (a[i], b[i]) = (b[i], a[i]);
        }
        return pixels;
    }
}
