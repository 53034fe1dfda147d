using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Reedhaven.Desktop;

namespace Reedhaven.Bench.Town;

/// <summary>What stays in memory of a full map when the player has left it: the first town before and after.</summary>
public sealed unsafe class TownLeft : Measurement
{
    readonly List<string> figures = [];
    readonly FrameLoop loop = Wiring.NewLoop();
    Window? window;

    public override string Note => string.Join("; ", figures);

    public override void Prepare()
    {
        App.Arguments = ["-freshIsland", "-noSave"];
        App.IsBatch = true;
        window = new Window("Reedhaven bench", 64, 64, hidden: true);
        (App.ScreenWidth, App.ScreenHeight) = (64, 36);
        Graphics.Start(Window.GetProcAddress);
        // All is handed to the device, but a processor that stands in for it need not draw a whole map.
        Gpu.Reroute(static name => name is "glMultiDrawElementsIndirect" or "glDrawElementsIndirect" or "glDrawArrays" or "glDispatchCompute"
            ? (nint)(delegate* unmanaged[Cdecl]<void>)&Nothing : Window.GetProcAddress(name));
        loop.Render = Graphics.Draw;
        Wiring.RegisterScenes();

        // The second time shows what every town leaves behind, and what only the large one does.
        Visit("first town", full: false);
        Visit("again", full: false);
        Visit("full map", full: true);
        Visit("back", full: false);
    }

    void Visit(string name, bool full)
    {
        Scene.Open("Island");
        var island = Scene.First<Island>()!;
        if (full) IslandFull.PaintStreets(island.World);
        // Frame by frame, as a player loads a town: spare memory goes back meanwhile.
        do loop.Run(1 / 60f);
        while (!island.UpToDate);
        for (var i = 0; i < 20; i++) loop.Run(1 / 60f);
        // Meshes that ended are let go a few hundred a frame, and pools look at their age when memory is collected.
        for (var i = 0; i < 4; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            for (var n = 0; n < 130; n++) loop.Run(1 / 60f);
        }
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        using var program = Process.GetCurrentProcess();
        figures.Add($"{name} {program.WorkingSet64 >> 20} MB (highest so far {program.PeakWorkingSet64 >> 20}), managed {GC.GetTotalMemory(false) >> 20}, vertices {VertexPool.Bytes >> 20}");
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Nothing() { }

    public override void Run() => loop.Run(1 / 60f);

    public override void Finish()
    {
        Scene.Clear();
        Graphics.Stop();
        window?.Dispose();
    }
}
