using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using Reedhaven.Workshop;

namespace Reedhaven.Desktop;

/// <summary>Writes into the log what the start took: until the window had a picture, the world was first drawn, its town stood, and the veil began to open.</summary>
sealed class StartReport(FrameLoop loop)
{
    bool seen, built;

    /// <summary>Watches every picture from now on until the player sees the town.</summary>
    public void Begin()
    {
        Write("window");
        loop.Present += Look;
    }

    void Look()
    {
        if (!seen) Write("seen");
        seen = true;
        if (Scene.First<Island>() is not { UpToDate: true }) return;
        if (!built) Write("built");
        built = true;
        if (Island.Veiled) return;
        Write("open");
        loop.Present -= Look;
    }

    static void Write(string what)
    {
        using var program = Process.GetCurrentProcess();
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"[Start] {what} after {(DateTime.Now - program.StartTime).TotalSeconds:0.00} s, processor {program.TotalProcessorTime.TotalSeconds:0.00} s, "
            + $"art {Workbench.Pieces.Sum(p => p.Milliseconds) / 1000:0.00} s, compiling {JitInfo.GetCompilationTime().TotalSeconds:0.00} s ({JitInfo.GetCompiledMethodCount()} methods), memory {program.WorkingSet64 >> 20} MB"));
    }
}
