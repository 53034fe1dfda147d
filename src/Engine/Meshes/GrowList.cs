using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

/// <summary>A growing array whose items are reached by reference and by span. Large storage goes round in a pool.</summary>
/// <remarks>References and spans lead to outgrown storage once the list has grown: take them after appending.</remarks>
public sealed class GrowList<T> where T : unmanaged
{
    T[] items = [];

    // Kept until the release, so that a write through an old reference never reaches another list.
    List<T[]>? outgrown;

    public int Count { get; private set; }

    /// <summary>Items that fit before the storage grows. It becomes at least what is set, and never shrinks.</summary>
    public int Capacity
    {
        get => items.Length;
        set
        {
            if (value <= items.Length) return;
            var larger = Storage<T>.Rent(value);
            Span.CopyTo(larger);
            if (items.Length > 0) (outgrown ??= []).Add(items);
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

    /// <summary>Empties the list and gives its storage back; no reference or span into it may be used any more.</summary>
    public void Release()
    {
        Storage<T>.Return(items);
        if (outgrown != null)
            foreach (var array in outgrown) Storage<T>.Return(array);
        (items, outgrown, Count) = ([], null, 0);
    }

    public T[] ToArray() => Span.ToArray();

    public Span<T>.Enumerator GetEnumerator() => Span.GetEnumerator();

    // Small lists grow in long steps, since most of them soon are large.
    [MethodImpl(MethodImplOptions.NoInlining)]
    void Grow(int more) =>
        Capacity = (int)Math.Min(Array.MaxLength, Math.Max(Count + (long)more, items.Length < 65536 ? Math.Max(64, items.Length * 4L) : items.Length * 2L));

    static void OutOfRange() => throw new ArgumentOutOfRangeException("i");
}
