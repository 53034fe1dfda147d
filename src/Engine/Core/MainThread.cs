using System.Collections.Concurrent;

namespace Reedhaven.Engine;

/// <summary>The thread that runs the frames. Everything of the engine belongs to it; other threads hand their calls over here.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> waiting = new();
    static Thread? main;

    public static bool IsCurrent => main is null || main == Thread.CurrentThread;

    /// <summary>Runs the call in the next frame, before all components.</summary>
    public static void Post(Action call) => waiting.Enqueue(call);

    internal static void RunPosted()
    {
        main = Thread.CurrentThread;
        for (var n = waiting.Count; n > 0 && waiting.TryDequeue(out var call); n--)
        {
            try { call(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }
}
