using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

/// <summary>The heap of the C library, from which drivers take their memory. On Linux it keeps what was freed until it is asked.</summary>
static class NativeHeap
{
    /// <summary>So many frames after a scene has begun, nothing is left of the one before.</summary>
    const int Settled = 500;

    static int scene, frames;

    /// <summary>Gives back, once in each scene, what the last one took.</summary>
    public static void EndFrame()
    {
        if (scene != Scene.Number) (scene, frames) = (Scene.Number, 0);
        if (++frames == Settled) Task.Run(Trim);
    }

    public static void Trim()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            malloc_trim(0);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other C libraries give memory back by themselves.
        }
    }

    [DllImport("libc")]
    static extern int malloc_trim(nuint keep);
}
