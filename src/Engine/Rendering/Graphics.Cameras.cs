using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

static partial class Graphics
{
    static readonly ViewVolume view = new();
    static readonly ScreenPass tone = new("tone.frag");
    static GpuTarget? samples, light;

    static void DrawCamera(Camera c)
    {
        int width = c.PixelWidth, height = c.PixelHeight;
        if (width <= 0 || height <= 0) return;
        Camera.Announce(c);
        var into = c.Target.Alive() ? GpuTarget.Of(c.Target) : Screen();

        if (!c.IsMirror) DrawShadows(c);
        SetView(c, width, height);
        if (c.IsMirror) DrawMirror(c, into);
        else DrawPicture(c, into, width, height);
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
        c.LayerDistance.CopyTo(view.LayerDistance, 0);
    }

    static void DrawPicture(Camera c, GpuTarget into, int width, int height)
    {
        var count = c.AntiAliasing ? Math.Clamp(Quality.Msaa, 1, Gpu.MaxSamples) : 1;
        var target = Fit(ref light, width, height, SizedInternalFormat.Rgba16f, true, 1);
        var several = count > 1 ? Fit(ref samples, width, height, SizedInternalFormat.Rgba16f, true, count) : target;

        DrawList.Collect(view, ShaderPass.Colour);
        Clear(several.Framebuffer, width, height, Colours.ToLinear(c.Background));
        DrawList.DrawSolid(ShaderPass.Colour, false);
        DrawList.DrawClear(ShaderPass.Colour, false);
        if (several != target)
            Gpu.Gl.BlitNamedFramebuffer(several.Framebuffer, target.Framebuffer, 0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);

        DeviceState.Blend(null);
        tone.Values.Set("_Exposure", 1);
        tone.Draw(into.Framebuffer, width, height, target.Colour);
    }

    /// <summary>Straight into the texture, which encodes by itself.</summary>
    static void DrawMirror(Camera c, GpuTarget into)
    {
        DrawList.Collect(view, ShaderPass.Mirror);
        Gpu.Gl.Enable(EnableCap.FramebufferSrgb);
        Clear(into.Framebuffer, into.Width, into.Height, Colours.ToLinear(c.Background));
        var mirrored = c.WorldToView.Determinant3() < 0;
        DrawList.DrawSolid(ShaderPass.Mirror, mirrored);
        DrawList.DrawClear(ShaderPass.Mirror, mirrored);
        Gpu.Gl.Disable(EnableCap.FramebufferSrgb);
    }

    static void FreePictures()
    {
        foreach (var t in new[] { screen, samples, light, shadowMap }) t?.Free();
        screen = samples = light = shadowMap = null;
        tone.Forget();
        ScreenPass.ForgetAll();
    }
}
