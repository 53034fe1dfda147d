using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>What is set on the device, so that nothing is set twice.</summary>
static class DeviceState
{
    static readonly uint[] textures = new uint[32];
    static readonly (uint, int, int) unknown = (uint.MaxValue, 0, 0);
    static uint program, indirect;
    static VertexPool? pool;
    static bool cull, depthTest, depthWrite, blend, coverage, frontIsClockwise;
    static float bias;
    static (uint Framebuffer, int Width, int Height) target = unknown;
    static (BlendingFactor, BlendingFactor) factors;

    /// <summary>Sets everything once, whatever others left behind.</summary>
    public static void Reset()
    {
        var gl = Gpu.Gl;
        Forget();
        gl.ClipControl(ClipControlOrigin.LowerLeft, ClipControlDepth.ZeroToOne);
        gl.DepthFunc(DepthFunction.Gequal);
        gl.ClearDepth(0.0);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.FramebufferSrgb);
        gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        gl.ColorMask(true, true, true, true);
        // Switches are flipped to and fro because their true state is unknown.
        (cull, depthTest, depthWrite, blend, coverage, frontIsClockwise, bias) = (false, false, false, true, true, false, 1);
        factors = default;
        Cull(true);
        Depth(test: true, write: true);
        Blend(null);
        Coverage(false);
        FrontIsClockwise(true);
        Bias(0);
        // A vertex without some channel reads 0 there.
        for (uint i = 0; i < 15; i++) gl.VertexAttrib4(i, 0f, 0f, 0f, 0f);
    }

    public static void Use(Program p)
    {
        if (program == p.Id) return;
        Gpu.Gl.UseProgram(program = p.Id);
    }

    public static void Vertices(VertexPool p, uint drawNumbers)
    {
        if (pool == p) return;
        (pool = p).Bind(drawNumbers);
    }

    /// <summary>Vertices without a pool: the shader makes them from their number.</summary>
    public static void NoVertices(uint array)
    {
        pool = null;
        Gpu.Gl.BindVertexArray(array);
    }

    public static void Commands(uint buffer)
    {
        if (indirect == buffer) return;
        Gpu.Gl.BindBuffer(BufferTargetARB.DrawIndirectBuffer, indirect = buffer);
    }

    public static void Texture(int unit, uint texture)
    {
        if (textures[unit] == texture) return;
        Gpu.Gl.BindTextureUnit((uint)unit, textures[unit] = texture);
    }

    /// <summary>Where the next draws go, from corner to corner.</summary>
    public static void Target(uint framebuffer, int width, int height)
    {
        if (target.Framebuffer != framebuffer) Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        if ((target.Width, target.Height) != (width, height)) Gpu.Gl.Viewport(0, 0, (uint)width, (uint)height);
        target = (framebuffer, width, height);
    }

    /// <summary>Something went away on the device, and its number may come back for another thing.</summary>
    public static void Forget()
    {
        Array.Clear(textures);
        (program, indirect, pool, target) = (0, 0, null, unknown);
        Freed++;
    }

    /// <summary>Grows whenever something went away.</summary>
    public static int Freed { get; private set; }

    public static void Cull(bool on)
    {
        if (cull == on) return;
        Switch(EnableCap.CullFace, cull = on);
    }

    public static void Depth(bool test, bool write)
    {
        if (depthTest != test) Switch(EnableCap.DepthTest, depthTest = test);
        if (depthWrite != write) Gpu.Gl.DepthMask(depthWrite = write);
    }

    public static void Blend((BlendingFactor Source, BlendingFactor Target)? by)
    {
        if (blend != by.HasValue) Switch(EnableCap.Blend, blend = by.HasValue);
        if (by is not { } f || factors == f) return;
        factors = f;
        // The picture's own alpha collects coverage, whatever the colours do.
        Gpu.Gl.BlendFuncSeparate(f.Source, f.Target, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    public static void Coverage(bool on)
    {
        if (coverage == on) return;
        Switch(EnableCap.SampleAlphaToCoverage, coverage = on);
    }

    public static void FrontIsClockwise(bool yes)
    {
        if (frontIsClockwise == yes) return;
        frontIsClockwise = yes;
        Gpu.Gl.FrontFace(yes ? FrontFaceDirection.CW : FrontFaceDirection.Ccw);
    }

    /// <summary>Towards the eye when positive.</summary>
    public static void Bias(float steps)
    {
        if (bias == steps) return;
        if (steps == 0 || bias == 0) Switch(EnableCap.PolygonOffsetFill, steps != 0);
        Gpu.Gl.PolygonOffset(steps, steps);
        bias = steps;
    }

    static void Switch(EnableCap what, bool on)
    {
        if (on) Gpu.Gl.Enable(what);
        else Gpu.Gl.Disable(what);
    }
}
