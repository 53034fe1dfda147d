/*
 * Binds the OpenGL functions to the context current on the calling thread, reads its limits and
 * forwards driver errors to the log. Start has to finish before anything else uses Gl, and it sets
 * Ready only as its last step. Messages from the driver arrive in Hear, which passes them to the
 * main thread when needed. Stop detaches that listener.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>The graphics device: its functions, its limits and what it can do.</summary>
static unsafe class Gpu
{
    /// <summary>
    /// Keeps the delegate reachable: the driver holds only a native pointer to it, so without this
    /// field the garbage collector could take it while messages still arrive.
    /// </summary>
    static DebugProc? listener;

    public static GL Gl { get; private set; } = null!;
    public static bool Ready { get; private set; }
    public static string Name { get; private set; } = "";
    public static bool InSoftware { get; private set; }

    public static int MaxSamples { get; private set; }
    public static int MaxTextureSize { get; private set; }
    public static float MaxAnisotropy { get; private set; } = 1;
    public static int UniformAlignment { get; private set; } = 256;
    public static int StorageAlignment { get; private set; } = 256;

    /// <summary>Takes over the context that is current on this thread.</summary>
    public static void Start(Func<string, nint> address)
    {
        Gl = GL.GetApi(address);
        int major = Gl.GetInteger(GetPName.MajorVersion), minor = Gl.GetInteger(GetPName.MinorVersion);
        Name = Gl.GetStringS(StringName.Renderer) ?? "";
        InSoftware = Name.Contains("llvmpipe") || Name.Contains("softpipe") || Name.Contains("SwiftShader");
        (Device.GraphicsName, Device.GraphicsApi) = (Name, $"OpenGL {major}.{minor}");
        // Turns the version into one number, so 4.4 gives 44 and is refused while 4.5 gives 45 and
        // passes. Name is read earlier because the message needs it.
        if (major * 10 + minor < 45)
            throw new PlatformNotSupportedException($"Reedhaven needs a graphics driver with OpenGL 4.5; this one ({Name}) offers {major}.{minor}.");

        MaxSamples = Gl.GetInteger((GetPName)GLEnum.MaxSamples);
        MaxTextureSize = Gl.GetInteger(GetPName.MaxTextureSize);
        // Offsets of bound uniform ranges must be multiples of this. A driver that reports 4 still
        // yields 16 here.
        UniformAlignment = Math.Max(16, Gl.GetInteger(GetPName.UniformBufferOffsetAlignment));
        StorageAlignment = Math.Max(16, Gl.GetInteger((GetPName)GLEnum.ShaderStorageBufferOffsetAlignment));
        // Software drivers offer it too, but there one picture then takes minutes.
        if (InSoftware) MaxAnisotropy = 1;
        else if (HasExtension("GL_EXT_texture_filter_anisotropic") || HasExtension("GL_ARB_texture_filter_anisotropic"))
            MaxAnisotropy = Gl.GetFloat((GetPName)GLEnum.MaxTextureMaxAnisotropy);

        Gl.Enable(EnableCap.TextureCubeMapSeamless);
        listener = Hear;
        Gl.Enable(EnableCap.DebugOutput);
        Gl.DebugMessageCallback(listener, null);
        Ready = true;
    }

    /// <summary>Sends all further calls elsewhere; for measurements.</summary>
    public static void Reroute(Func<string, nint> address) => Gl = GL.GetApi(address);

    public static void Stop()
    {
        // Ready is still false if Start threw halfway, so Stop then does nothing, and a second
        // Stop does nothing either.
        if (!Ready) return;
        Gl.DebugMessageCallback(null!, null);
        Ready = false;
    }

    static bool HasExtension(string name)
    {
        // Core contexts list extensions only one at a time by index, so the names are walked until
        // one matches exactly.
        var count = Gl.GetInteger(GetPName.NumExtensions);
        for (uint i = 0; i < count; i++)
            if (Gl.GetStringS(StringName.Extensions, i) == name) return true;
        return false;
    }

    static void Hear(GLEnum source, GLEnum type, int id, GLEnum severity, int length, nint message, nint user)
    {
        if (type is GLEnum.DebugTypeError or GLEnum.DebugTypeUndefinedBehavior)
        {
            // The text is copied at once, since the driver's memory is only good during this call
            // and the posted action runs later.
            var text = "[Graphics] " + Marshal.PtrToStringUTF8(message, length);
            // Drivers speak from threads of their own.
            if (MainThread.IsCurrent) Log.Once(text);
            else MainThread.Post(() => Log.Once(text));
        }
    }
}
