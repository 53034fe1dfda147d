/*
 * Counts frames and unscaled time on each frame, turns them into rates every half second, and
 * sends one line of figures to the console every five seconds. F3 flips a static flag and hooks or
 * unhooks the drawing, which only paints text that was built beforehand. Enabling also subscribes
 * the error capture and the low-memory handler, and disabling takes the same handlers off again.
 * On low memory it logs the figures, trims the grass and flower buffers and then collects garbage.
 */
using System.Diagnostics;

namespace Reedhaven;

// What the program costs now, on the console every few seconds and in a panel that F3 opens
public sealed partial class Diagnostics
{
    const float Window = 0.5f, LineEvery = 5;

    /// <summary>
    /// Static, since the static report text ends its first line with it; empty until the first
    /// console line is due.
    /// </summary>
    static string lastLine = "";
    static bool shown;

    int frames;
    /// <summary>
    /// The worst frame runs on until a console line is written, so in the panel it can be older
    /// than the average beside it.
    /// </summary>
    float since, fps, frameMs, worstMs;
    double loggedAt;
    /// <summary>
    /// The running total at the last frame and the bytes allocated since then, so the first frame
    /// counts all that came before it.
    /// </summary>
    long allocatedBefore, allocated;
    string text = "";
    GrassField? grass;
    FlowerField? flowers;

    static double Mb(long bytes) => bytes / (double)(1 << 20);
    static long Managed => GC.GetTotalMemory(false);

    /// <summary>The collector last looked some time ago, and more may be in use since.</summary>
    public static long ManagedHeap => Math.Max(Managed, GC.GetGCMemoryInfo().TotalCommittedBytes);

    /// <summary>What the program takes beside the managed heap: the window, the driver, letters and pictures.</summary>
    static long Native => Math.Max(0, Environment.WorkingSet - ManagedHeap);

    /// <summary>
    /// Private bytes less the managed heap, but at least Native: with 900 MB private, 300 MB heap
    /// and 400 MB native it gives 600 MB.
    /// </summary>
    static long Reserved { get { using var p = Process.GetCurrentProcess(); return Math.Max(Native, p.PrivateMemorySize64 - ManagedHeap); } }

    /// <summary>Made once; lives as long as the program.</summary>
    public static void Begin() => new SceneObject("Diagnostics") { Kept = true }.Add<Diagnostics>();

    public override void OnEnable()
    {
        Log.Written += CaptureError;
        App.LowMemory += SaveMemory;
        // The flag outlives a disabled component, so an open panel has to be hooked up again here.
        if (shown) Gui.DrawingOnTop += Draw;
    }

    public override void OnDisable()
    {
        Log.Written -= CaptureError;
        App.LowMemory -= SaveMemory;
        Gui.DrawingOnTop -= Draw;
    }

    public override void OnFrame()
    {
        if (Input.Keyboard?.Pressed(Key.F3) == true) Toggle();

        frames++;
        since += Clock.UnscaledStep;
        worstMs = MathF.Max(worstMs, Clock.UnscaledStep * 1000);
        var total = GC.GetTotalAllocatedBytes();
        (allocated, allocatedBefore) = (total - allocatedBefore, total);

        // The frame was counted above, so the division never meets zero; 30 frames in 0.5 s give
        // 60 fps and 16.7 ms.
        if (since >= Window)
        {
            (fps, frameMs) = (frames / since, since * 1000 / frames);
            (frames, since) = (0, 0);
            if (shown) text = Panel();
        }
        if (Clock.UnscaledTime - loggedAt < LineEvery) return;
        loggedAt = Clock.UnscaledTime;
        lastLine = Line();
        Log.Info("[Diag] " + lastLine);
        // Cleared only after Line has read it, so each console line tells the worst frame since
        // the one before.
        worstMs = 0;
    }

    void Toggle()
    {
        shown = !shown;
        if (shown)
        {
            // Built at once, because OnFrame refreshes the text only while the panel is shown and
            // it would otherwise open with old figures.
            text = Panel();
            Gui.DrawingOnTop += Draw;
        }
        else Gui.DrawingOnTop -= Draw;
    }

    string Line() =>
        $"fps {fps:0} frame {frameMs:0.0}ms worst {worstMs:0}ms cpu {Clock.Work * 1000:0.0}/{Graphics.CpuMilliseconds:0.0}ms gpu {Graphics.GpuMilliseconds:0.0}ms "
        + $"mem sys {Mb(Environment.WorkingSet):0}MB kiln {Mb(Native):0}/{Mb(Reserved):0}MB "
        + $"gfx {Mb(LiveObjects.TotalBytes):0}MB loom {Mb(Managed):0}/{Mb(ManagedHeap):0}MB "
        + $"gc {allocated / 1024.0:0}KB/f draws {Graphics.DrawCalls} tris {Graphics.Triangles / 1000}k meadow {Meadow() / 1000}k target {App.RefreshRate:0} thermal {FramePacer.Thermal}";

    string Panel() =>
        $"{fps:0} fps   {frameMs:0.0} ms   最差 {worstMs:0} ms\n"
        + $"CPU 主线程 {Clock.Work * 1000:0.0}  渲染 {Graphics.CpuMilliseconds:0.0}   GPU {Graphics.GpuMilliseconds:0.0} ms\n"
        + $"内存 系统 {Mb(Environment.WorkingSet):0} MB   Kiln {Mb(Native):0}/{Mb(Reserved):0}\n"
        + $"显存 {Mb(LiveObjects.TotalBytes):0}   托管 {Mb(Managed):0}/{Mb(ManagedHeap):0}   GC {allocated / 1024.0:0} KB/帧\n"
        + $"绘制 {Graphics.DrawCalls}   三角 {Graphics.Triangles / 1000}k (草花 {Meadow() / 1000}k)   目标 {App.RefreshRate:0} fps   温度 {FramePacer.ThermalName}";

    void Draw()
    {
        if (PhotoMode.Hidden) return;
        // Sizes are meant for a height of 720 and grow with the screen: at 1080 the factor is 1.5
        // and the box 780 wide. Lower screens keep factor 1.
        var s = MathF.Max(1, App.ScreenHeight / 720f);
        var box = new Rect(12 * s, 70 * s, 520 * s, 112 * s);
        Gui.Fill(box, Colours.Black.WithAlpha(0.6f));
        Gui.Text(new Rect(box.X + 8 * s, box.Y + 6 * s, box.Width - 16 * s, box.Height - 12 * s), text, new GuiStyle(Maths.Round(13 * s), Colours.White));
    }

    /// <summary>Triangles of grass and flowers.</summary>
    long Meadow()
    {
        FindMeadow();
        return (grass?.Triangles ?? 0) + (flowers?.Triangles ?? 0);
    }

    void FindMeadow()
    {
        // Searches the scene only when the remembered field is gone, such as after a change of
        // scene.
        if (!grass.Alive()) grass = Scene.First<GrassField>();
        if (!flowers.Alive()) flowers = Scene.First<FlowerField>();
    }

    void SaveMemory()
    {
        Stage("low-memory");
        // Logged before anything is trimmed, so the figures show the state that raised the call.
        Log.Warning("[Diag] LOW MEMORY " + Line());
        FindMeadow();
        grass?.TrimBuffers();
        flowers?.TrimBuffers();
        GC.Collect();
    }
}
