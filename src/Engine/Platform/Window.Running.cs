using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

// The main loop
public sealed unsafe partial class Window
{
    /// <summary>The system ends the program and waits for no answer.</summary>
    volatile bool mustEnd;

    /// <summary>Runs frames until the window is closed or the system ends the program.</summary>
    public void Run(FrameLoop loop)
    {
        loop.ReadInput = ReadEvents;
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, QuitGently);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, QuitGently);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, QuitGently);

        var last = Stopwatch.GetTimestamp();
        while (!mustEnd && (!App.QuitRequested || MustStay()))
        {
            var now = Stopwatch.GetTimestamp();
            loop.Run((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
            if (!App.Paused) continue;

            // Nobody sees the game: no frames, and no time passes in it.
            while (!App.QuitRequested && !Next(null, 200)) { }
            last = Stopwatch.GetTimestamp();
        }
        loop.Quit();

        static bool MustStay()
        {
            if (App.MayQuit()) return false;
            App.QuitRequested = false;
            ComeForward();
            return true;
        }

        void QuitGently(PosixSignalContext signal)
        {
            signal.Cancel = mustEnd = true;
            App.Quit();
        }
    }
}
