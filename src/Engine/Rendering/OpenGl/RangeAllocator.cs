namespace Reedhaven.Engine;

/// <summary>Hands out runs of a growing line of places and takes them back.</summary>
sealed class RangeAllocator(int capacity)
{
    // Sorted by start; neighbours are always joined.
    readonly List<(int Start, int Length)> free = capacity > 0 ? [(0, capacity)] : [];

    public int Capacity { get; private set; } = capacity;
    public int Used { get; private set; }

    /// <summary>The start of the smallest free run that fits, or −1.</summary>
    public int Take(int length)
    {
        if (length == 0) return 0;
        var best = -1;
        for (var i = 0; i < free.Count; i++)
        {
            var size = free[i].Length;
            if (size < length || best >= 0 && size >= free[best].Length) continue;
            best = i;
            if (size == length) break;
        }
        if (best < 0) return -1;
        var (start, room) = free[best];
        if (room == length) free.RemoveAt(best);
        else free[best] = (start + length, room - length);
        Used += length;
        return start;
    }

    public void Return(int start, int length)
    {
        if (length == 0) return;
        Used -= length;
        int low = 0, high = free.Count;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (free[middle].Start < start) low = middle + 1;
            else high = middle;
        }
        var joinsNext = low < free.Count && free[low].Start == start + length;
        if (low > 0 && free[low - 1].Start + free[low - 1].Length == start)
        {
            var before = free[low - 1];
            free[low - 1] = (before.Start, before.Length + length + (joinsNext ? free[low].Length : 0));
            if (joinsNext) free.RemoveAt(low);
        }
        else if (joinsNext) free[low] = (start, length + free[low].Length);
        else free.Insert(low, (start, length));
    }

    public void Grow(int newCapacity)
    {
        var (old, used) = (Capacity, Used);
        Capacity = newCapacity;
        Return(old, newCapacity - old);
        Used = used;
    }
}
