/*
 * Draws one camera's picture from start to end. DrawCamera picks the target and the size, then
 * SetView fills the shaders' view values and the shared view field. After that, either DrawMirror
 * draws straight into the target, or DrawPicture draws the scene with its samples, resolves it and
 * hands it to Finish. SetView has to run before either, because both collect their draw list from
 * that field.
 */
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    static readonly ViewVolume view = new();

    /// <summary>The scene with all its samples, and resolved to one for each pixel.</summary>
    static GpuTarget? samples, resolved;

    static void DrawCamera(Camera c)
    {
        int width = c.PixelWidth, height = c.PixelHeight;
        if (width <= 0 || height <= 0) return;
        // Handlers run before the view is read, so instances they queue and changes they make to
        // the camera's view still reach this picture; only the size is already taken.
        Camera.Announce(c);
        var into = c.Target.Alive() ? GpuTarget.Of(c.Target) : Screen();
        if (c.IsMirror)
        {
            SetView(c, width, height);
            DrawMirror(c, into);
            return;
        }
        DrawShadows(c);
        if (!c.Target.Alive())
        {
            // Only the window's picture is scaled: at a RenderScale of 0.75, 1920 by 1080 becomes
            // 1440 by 810, and the tone pass in Finish fills the full size again.
            width = Math.Max(1, (int)MathF.Round(width * Quality.RenderScale));
            height = Math.Max(1, (int)MathF.Round(height * Quality.RenderScale));
        }
        SetView(c, width, height);
        DrawPicture(c, into, width, height);
    }

    static void SetView(Camera c, int width, int height)
    {
        Matrix4x4 toView = c.WorldToView, projection = c.Projection, both = projection * toView;
        var eye = toView.Inverse().Translation;
        var v = ShaderInputs.View;
        v.Set("_View", toView);
        v.Set("_Projection", projection);
        v.Set("_ViewProjection", both);
        v.Set("_InverseViewProjection", both.Inverse());
        v.Set("_Eye", new Vector4(eye, 1));
        v.Set("_ScreenSize", new Vector4(width, height, 1f / width, 1f / height));
        SetLight(c, eye);

        view.SetPlanes(both);
        view.Eye = eye;
        var forward = toView.Transposed().Z;
        view.Forward = new Vector3(forward.X, forward.Y, forward.Z);
        view.Layers = c.Layers;
        // Size over distance times this gives the share of the picture's height: at 40 degrees it
        // is about 1.37, so 1 unit seen from 10 units away fills about 0.14.
        view.Magnification = 0.5f / MathF.Tan(c.FieldOfView / 2 * Maths.Radians);
        view.Height = height;
        c.LayerDistance.CopyTo(view.LayerDistance, 0);
    }

    static void DrawPicture(Camera c, GpuTarget into, int width, int height)
    {
        var count = c.AntiAliasing ? Math.Clamp(Quality.Msaa, 1, Gpu.MaxSamples) : 1;
        var flat = Fit(ref resolved, width, height, SizedInternalFormat.Rgba16f, true, 1);
        var scene = Fit(ref samples, width, height, SizedInternalFormat.Rgba16f, true, count);

        DrawList.Collect(view, ShaderPass.Colour);
        Clear(scene.Framebuffer, width, height, Colours.ToLinear(c.Background));
        DrawList.DrawDepthFirst();
        DrawList.DrawSolid(ShaderPass.Colour, false);
        DrawInstanced(c);

        // What is drawn from here on may read how deep the scene is.
        Resolve(scene, flat, ClearBufferMask.DepthBufferBit);
        ShaderInputs.Depth = flat.Depth;
        if (c.PostProcessing && Quality.AmbientOcclusion && AmbientOcclusion.Intensity > 0) Occlude(scene, flat);
        // Occlude draws into other targets too, so the scene is set again before more is drawn.
        DeviceState.Target(scene.Framebuffer, width, height);
        DrawList.DrawClear(ShaderPass.Colour, false);

        if (count > 1)
        {
            DeviceState.Blend(null);
            evenOut.Draw(flat, scene.Colour);
        }
        else Resolve(scene, flat, ClearBufferMask.ColorBufferBit);
        Finish(c, flat, into);
    }

    /// <summary>Straight into the texture, which encodes by itself.</summary>
    static void DrawMirror(Camera c, GpuTarget into)
    {
        DrawList.Collect(view, ShaderPass.Mirror);
        Gpu.Gl.Enable(EnableCap.FramebufferSrgb);
        Clear(into.Framebuffer, into.Width, into.Height, Colours.ToLinear(c.Background));
        // A mirroring view has a negative determinant and reverses the winding of the triangles,
        // so the draw calls are told.
        var mirrored = c.WorldToView.Determinant3() < 0;
        DrawList.DrawSolid(ShaderPass.Mirror, mirrored);
        DrawList.DrawClear(ShaderPass.Mirror, mirrored);
        if (c.Smear != default) Smear(c.Smear, into);
        Gpu.Gl.Disable(EnableCap.FramebufferSrgb);
    }

    static void Resolve(GpuTarget from, GpuTarget to, ClearBufferMask what) =>
        Gpu.Gl.BlitNamedFramebuffer(from.Framebuffer, to.Framebuffer, 0, 0, from.Width, from.Height, 0, 0, to.Width, to.Height, what, BlitFramebufferFilter.Nearest);
}
