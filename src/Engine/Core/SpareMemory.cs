namespace Reedhaven.Engine;

/// <summary>Main memory that was needed for a while, and its way back to the system.</summary>
public static class SpareMemory
{
    /// <summary>Seconds for which an idle array of a <see cref="Storage{T}"/> waits at least for its next use.</summary>
    const double Patience = 5;

    /// <summary>So many idle bytes may stay, for a small edit after a rest is to find what it needs.</summary>
    const long Reserve = 64 << 20;

    /// <summary>So many bytes are worth a collection, which the platform puts off while little is allocated.</summary>
    const long Worthwhile = 32 << 20;

    /// <summary>Seconds without input after which nobody sees the picture stand still for a moment.</summary>
    const double Rest = 60;

    static double looked, touched;
    static bool rested;
    static long idle, dropped;

    /// <summary>Each pool lets go of arrays that have been idle since before a time.</summary>
    internal static event Action<double>? Sweeping;

    /// <summary>A pool tells how many bytes it took in, or gave out again.</summary>
    internal static void CountIdle(long bytes) => Interlocked.Add(ref idle, bytes);

    /// <summary>Lets go of what has not been needed for some seconds, without holding up the frame.</summary>
    internal static void EndFrame()
    {
        if (Input.Events.Count > 0) (touched, rested) = (Clock.UnscaledTime, false);
        else if (!rested && Clock.UnscaledTime - touched > Rest)
        {
            rested = true;
            GiveBack();
        }
        if (Clock.UnscaledTime - looked is >= 0 and < Patience) return;
        looked = Clock.UnscaledTime;
        var before = idle;
        if (before > Reserve) Sweeping?.Invoke(looked - Patience);
        if ((dropped += Math.Max(0, before - idle)) < Worthwhile) return;
        dropped = 0;
        GC.Collect(2, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Gives all of it back at once. That takes a tenth of a second, so the picture should stand still.</summary>
    public static void GiveBack()
    {
        Sweeping?.Invoke(double.PositiveInfinity);
        dropped = 0;
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.Trim();
    }
}
