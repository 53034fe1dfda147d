using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

/// <summary>A growing array whose items are reached by reference and by span.</summary>
/// <remarks>References and spans lead to the old storage once the list has grown: take them after appending.</remarks>
public sealed class GrowList<T> where T : unmanaged
{
    T[] items = [];

    public int Count { get; private set; }

    /// <summary>Items that fit before the storage grows. Setting it never drops items.</summary>
    public int Capacity
    {
        get => items.Length;
        set
        {
            if (value <= items.Length) return;
            var larger = GC.AllocateUninitializedArray<T>(value);
            Span.CopyTo(larger);
            items = larger;
        }
    }

    public ref T this[int i]
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get
        {
            if ((uint)i >= (uint)Count) OutOfRange();
            return ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(items), i);
        }
    }

    public ref T this[Index i] => ref this[i.GetOffset(Count)];

    public Span<T> Span => items.AsSpan(0, Count);

    /// <summary>The items from a mark, taken as <see cref="Count"/> before they were added.</summary>
    public Span<T> From(int mark) => items.AsSpan(mark, Count - mark);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Add(T item)
    {
        if (Count == items.Length) Grow(1);
        Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(items), Count++) = item;
    }

    public void AddRange(ReadOnlySpan<T> more) => more.CopyTo(Append(more.Length));

    /// <summary>Room for more items at the end; its content is undefined until written.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Span<T> Append(int count)
    {
        if (count > items.Length - Count) Grow(count);
        Count += count;
        return items.AsSpan(Count - count, count);
    }

    /// <summary>Drops the items from a mark on and keeps the storage.</summary>
    public void Cut(int mark) => Count = Math.Min(Count, mark);

    public void Clear() => Count = 0;

    /// <summary>Empties the list and gives its storage back.</summary>
    public void Release()
    {
        Count = 0;
        items = [];
    }

    public T[] ToArray() => Span.ToArray();

    public Span<T>.Enumerator GetEnumerator() => Span.GetEnumerator();

    [MethodImpl(MethodImplOptions.NoInlining)]
    void Grow(int more) => Capacity = Math.Max(Math.Max(Count + more, 16), (int)Math.Min(Array.MaxLength, items.Length * 2L));

    static void OutOfRange() => throw new ArgumentOutOfRangeException("i");
}
