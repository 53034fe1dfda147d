/*
 * Builds framebuffers with a colour texture, a depth texture or both, and keeps one for each
 * render texture that is drawn into. Of makes a target on first use, stores it on the render
 * texture and lists it in textures. Sweep then frees listed targets whose render texture was
 * collected or destroyed, and FreeAll frees the rest of the list. A target taken straight from
 * Create is not listed, so its caller has to call Free.
 */
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>Something to draw into: a colour picture, a depth picture, or both, with one or several samples.</summary>
sealed class GpuTarget
{
    /// <summary>
    /// Zero in Colour or Depth means the target has no such picture; Free relies on that.
    /// </summary>
    public uint Framebuffer, Colour, Depth;
    public int Width, Height, Samples;

    public static GpuTarget Create(int width, int height, SizedInternalFormat? colour, bool depth, int samples = 1)
    {
        var gl = Gpu.Gl;
        var t = new GpuTarget { Width = width, Height = height, Samples = samples, Framebuffer = gl.CreateFramebuffer() };
        if (colour is { } format)
        {
            t.Colour = Picture(width, height, format, samples);
            gl.NamedFramebufferTexture(t.Framebuffer, FramebufferAttachment.ColorAttachment0, t.Colour, 0);
        }
        else
        {
            // Without a colour picture, drawing and reading are pointed at nothing, so the
            // framebuffer does not refer to an attachment that is absent.
            gl.NamedFramebufferDrawBuffer(t.Framebuffer, ColorBuffer.None);
            gl.NamedFramebufferReadBuffer(t.Framebuffer, ColorBuffer.None);
        }
        if (depth)
        {
            t.Depth = Picture(width, height, (SizedInternalFormat)GLEnum.DepthComponent32f, samples);
            gl.NamedFramebufferTexture(t.Framebuffer, FramebufferAttachment.DepthAttachment, t.Depth, 0);
        }
        return t;
    }

    static uint Picture(int width, int height, SizedInternalFormat format, int samples)
    {
        var gl = Gpu.Gl;
        uint id;
        // Returns before the filter and wrap calls, because OpenGL rejects sampler parameters on
        // multisample textures.
        if (samples > 1)
        {
            gl.CreateTextures(TextureTarget.Texture2DMultisample, 1, out id);
            gl.TextureStorage2DMultisample(id, (uint)samples, format, (uint)width, (uint)height, true);
            return id;
        }
        gl.CreateTextures(TextureTarget.Texture2D, 1, out id);
        gl.TextureStorage2D(id, 1, format, (uint)width, (uint)height);
        gl.TextureParameter(id, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TextureParameter(id, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TextureParameter(id, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TextureParameter(id, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        return id;
    }

    public void Free()
    {
        // OpenGL may hand out a deleted name again for a new object, so state remembered by name
        // must not outlive the deletes below.
        DeviceState.Forget();
        Gpu.Gl.DeleteFramebuffer(Framebuffer);
        if (Colour != 0) Gpu.Gl.DeleteTexture(Colour);
        if (Depth != 0) Gpu.Gl.DeleteTexture(Depth);
    }

    /// <summary>The picture behind a texture that cameras draw into.</summary>
    public static GpuTarget Of(RenderTexture t)
    {
        // Size and format are read only when the target is made; a held one is returned as it is.
        if (t.Gpu is GpuTarget held) return held;
        var made = Create(t.Width, t.Height, GpuTexture.Format(t.Format).Sized, t.Depth);
        t.Gpu = made;
        // The weak reference lets the render texture be collected, while the strong one to the
        // target keeps the names needed to free it afterwards.
        textures.Add((new WeakReference<RenderTexture>(t), made));
        return made;
    }

    static readonly List<(WeakReference<RenderTexture> Texture, GpuTarget Held)> textures = [];

    public static void Sweep()
    {
        // Runs backwards so that RemoveAt shifts only entries already visited.
        for (var i = textures.Count - 1; i >= 0; i--)
        {
            var (reference, held) = textures[i];
            if (reference.TryGetTarget(out var texture) && !texture.IsDestroyed) continue;
            held.Free();
            // A destroyed texture can still be reachable; clearing its field keeps Of from
            // returning deleted names.
            if (texture is not null) texture.Gpu = null;
            textures.RemoveAt(i);
        }
    }

    public static void FreeAll()
    {
        foreach (var (reference, held) in textures)
        {
            held.Free();
            if (reference.TryGetTarget(out var texture)) texture.Gpu = null;
        }
        textures.Clear();
    }
}
