using System.Numerics;
using System.Runtime.CompilerServices;

namespace Reedhaven.Engine;

/// <summary>
/// Large arrays that go round, since fresh memory costs more than filling it. What nobody has taken for some seconds
/// goes to the collector: a first build or a large edit leaves far more behind than the next strokes need.
/// </summary>
static class Storage<T>
{
    /// <summary>Idle arrays of one size; those that lie lowest have waited longest.</summary>
    sealed class Pile
    {
        public readonly List<(T[] Array, double Since)> Idle = [];
    }

    static readonly Pile[] piles = [.. Enumerable.Range(0, 32).Select(static _ => new Pile())];

    static Storage() => SpareMemory.Sweeping += Sweep;

    /// <summary>An array of at least that length; its content is undefined.</summary>
    public static T[] Rent(int length)
    {
        if (length == 0) return [];
        var size = BitOperations.Log2((uint)Math.Max(length, 16) - 1) + 1;
        var pile = piles[size];
        lock (pile)
            if (pile.Idle.Count > 0)
            {
                var array = pile.Idle[^1].Array;
                pile.Idle.RemoveAt(pile.Idle.Count - 1);
                SpareMemory.CountIdle(-Bytes(array));
                return array;
            }
        return GC.AllocateUninitializedArray<T>((int)Math.Min(1u << size, (uint)Array.MaxLength));
    }

    public static void Return(T[] array)
    {
        if (array.Length == 0) return;
        var pile = piles[BitOperations.Log2((uint)array.Length - 1) + 1];
        lock (pile) pile.Idle.Add((array, Clock.UnscaledTime));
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
                while (old < pile.Idle.Count && pile.Idle[old].Since < before) SpareMemory.CountIdle(-Bytes(pile.Idle[old++].Array));
                pile.Idle.RemoveRange(0, old);
            }
    }
}
