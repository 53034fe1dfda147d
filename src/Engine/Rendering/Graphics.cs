using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>Draws the scene. Without a graphics device nothing here does anything, and all objects stay usable.</summary>
public static partial class Graphics
{
    static readonly List<Camera> requested = [];
    static readonly List<Camera> cameras = [];
    static GpuTarget? screen;

    public static bool Available => Gpu.Ready;
    public static string DeviceName => Gpu.Name;

    /// <summary>The processor draws, for want of a graphics card.</summary>
    public static bool InSoftware => Gpu.InSoftware;

    /// <summary>Compute shaders and draws whose number the device finds by itself.</summary>
    public static bool SupportsCompute => Gpu.Ready;
    public static bool SupportsIndirect => SupportsCompute;

    /// <summary>Takes over the OpenGL context that is current on this thread; throws with one clear sentence when it is too old.</summary>
    public static void Start(Func<string, nint> address)
    {
        Gpu.Start(address);
        DeviceState.Reset();
        Mesh.Uploading = static mesh => VertexPool.Of(mesh);
    }

    public static void Stop()
    {
        if (!Gpu.Ready) return;
        Mesh.Uploading = null;
        FreePictures();
        Array.Clear(timers);
        DrawList.FreeAll();
        VertexPool.FreeAll();
        GpuTexture.FreeAll();
        GpuTarget.FreeAll();
        Program.FreeAll();
        ComputeShader.ForgetAll();
        FrameMemory.FreeAll();
        Gpu.Stop();
    }

    /// <summary>Draws one frame into a picture of the screen's size, which <see cref="Show"/> puts into the window.</summary>
    public static void Draw()
    {
        if (!Gpu.Ready || App.ScreenWidth <= 0 || App.ScreenHeight <= 0)
        {
            requested.Clear();
            DrawList.DropRequests();
            return;
        }
        BeginFrame();
        DrawHeights();
        foreach (var c in requested)
            if (c.Alive()) DrawCamera(c);
        requested.Clear();

        cameras.Clear();
        Scene.All(cameras);
        foreach (var c in cameras)
            if (c.Target.Alive()) DrawCamera(c);
        if (Scene.MainCamera is { Target: null } main) DrawCamera(main);
        else Clear(Screen().Framebuffer, App.ScreenWidth, App.ScreenHeight, Colours.Black);
        DrawOverlay(Screen());
        EndFrame();
    }

    /// <summary>Puts the picture into the window's own framebuffer.</summary>
    public static void Show()
    {
        if (!Gpu.Ready || screen is not { } s) return;
        // Drivers fit the window's framebuffer to the window only when it is bound.
        DeviceState.Target(0, s.Width, s.Height);
        Gpu.Gl.BlitNamedFramebuffer(s.Framebuffer, 0, 0, 0, s.Width, s.Height, 0, 0, s.Width, s.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>Draws a mesh in this frame only, without an object.</summary>
    public static void DrawOnce(Mesh mesh, in Matrix4x4 placement, Material material)
    {
        if (Gpu.Ready) DrawList.Once(mesh, placement, material);
    }

    internal static void Request(Camera c)
    {
        if (!requested.Contains(c)) requested.Add(c);
    }

    static void BeginFrame()
    {
        StartTimer();
        ShaderInputs.NextFrame();
        DrawList.ResetCounts();
        var t = (float)Clock.SceneTime;
        ShaderGlobals.Set("_Time", new Vector4(t / 20, t, t * 2, t * 3));
        DrawList.Refresh();
    }

    static void EndFrame()
    {
        StopTimer();
        instanced.Clear();
        DrawList.ForgetLoose();
        FrameMemory.EndFrame();
        VertexPool.Sweep();
        GpuTexture.Sweep();
        GpuTarget.Sweep();
        NativeHeap.EndFrame();
    }

    static GpuTarget Screen() => Fit(ref screen, App.ScreenWidth, App.ScreenHeight, SizedInternalFormat.Rgba8, false, 1);

    /// <summary>A target of the wanted size, the old one when it still fits.</summary>
    static GpuTarget Fit(ref GpuTarget? held, int width, int height, SizedInternalFormat? format, bool depth, int samples)
    {
        if (held is not null && held.Width == width && held.Height == height && held.Samples == samples) return held;
        held?.Free();
        return held = GpuTarget.Create(width, height, format, depth, samples);
    }

    static void Clear(uint framebuffer, int width, int height, Color colour)
    {
        DeviceState.Target(framebuffer, width, height);
        DeviceState.Depth(test: false, write: true);
        Gpu.Gl.ClearColor(colour.X, colour.Y, colour.Z, colour.W);
        Gpu.Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }
}
