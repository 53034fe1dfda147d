using System.Numerics;
using System.Runtime.CompilerServices;

namespace Reedhaven.Engine;

/// <summary>
/// Large arrays that go round, since fresh memory costs more than filling it. What nobody has taken for some seconds
/// goes to the collector: a first build or a large edit leaves far more behind than the next strokes need.
/// </summary>
static class Storage<T>
{
    /// <summary>Idle arrays, a pile for each power of two; those that lie lowest have waited longest.</summary>
    static readonly List<(T[] Array, double Since)>[] piles = [.. Enumerable.Range(0, 32).Select(static _ => new List<(T[], double)>())];

    static Storage() => SpareMemory.Sweeping += Sweep;

    /// <summary>An array of at least that length; its content is undefined.</summary>
    public static T[] Rent(int length)
    {
        if (length == 0) return [];
        var size = BitOperations.Log2((uint)Math.Max(length, 16) - 1) + 1;
        var pile = piles[size];
        lock (pile)
            if (pile.Count > 0)
            {
                var array = pile[^1].Array;
                pile.RemoveAt(pile.Count - 1);
                SpareMemory.CountIdle(-Bytes(array));
                return array;
            }
        return GC.AllocateUninitializedArray<T>((int)Math.Min(1u << size, (uint)Array.MaxLength));
    }

    public static void Return(T[] array)
    {
        if (array.Length == 0) return;
        var pile = piles[BitOperations.Log2((uint)array.Length - 1) + 1];
        lock (pile) pile.Add((array, Clock.UnscaledTime));
        SpareMemory.CountIdle(Bytes(array));
    }

    static long Bytes(T[] array) => array.LongLength * Unsafe.SizeOf<T>();

    /// <summary>Lets go of what has been idle since before a time.</summary>
    static void Sweep(double before)
    {
        foreach (var pile in piles)
            lock (pile)
            {
                var old = 0;
                while (old < pile.Count && pile[old].Since < before) SpareMemory.CountIdle(-Bytes(pile[old++].Array));
                pile.RemoveRange(0, old);
            }
    }
}
