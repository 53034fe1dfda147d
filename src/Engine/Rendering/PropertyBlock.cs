/*
 * Holds named values in a small array of which only the first count entries are valid. Every
 * setter goes through Slot, which finds the name or appends it, and then clears the other kinds of
 * value, so an entry is a vector, a list or a buffer. Readers go through Find and treat a missing
 * name as a default. Lists are copied on the way in and between blocks, so no two blocks share
 * one.
 */
namespace Reedhaven.Engine;

/// <summary>Values that override a material's for one renderer. Applying copies them, so one block can be reused.</summary>
public sealed class PropertyBlock
{
    struct Entry
    {
        public string Name;
        public Vector4 Value;
        /// <summary>
        /// When set, Value repeats its first element, so that reading a single vector works for
        /// lists too.
        /// </summary>
        public Vector4[]? List;
        public GraphicsBuffer? Buffer;
    }

    // A handful of values: a plain search is faster than a table and is copied without allocating.
    Entry[] entries = new Entry[4];
    int count;

    /// <summary>
    /// The entries stay in the array, and CopyFrom can use their lists again.
    /// </summary>
    public void Clear() => count = 0;

    public void Set(string property, float value) => Set(property, new Vector4(value, 0, 0, 0));

    public void Set(string property, Vector4 value)
    {
        ref var e = ref Slot(property);
        (e.Value, e.Buffer) = (value, null);
        e.List = null;
    }

    public void Set(string property, Vector4[] value) => Set(property, value.AsSpan());

    public void Set(string property, ReadOnlySpan<Vector4> value)
    {
        ref var e = ref Slot(property);
        // The length of the array is the length of the list, so only an exact match can be reused.
        if (e.List?.Length != value.Length) e.List = new Vector4[value.Length];
        value.CopyTo(e.List);
        (e.Value, e.Buffer) = (value.Length > 0 ? value[0] : default, null);
    }

    public void Set(string property, GraphicsBuffer value)
    {
        ref var e = ref Slot(property);
        (e.Value, e.List, e.Buffer) = (default, null, value);
    }

    public float Float(string property) => Vector(property).X;
    public Vector4 Vector(string property) => TryGet(property, out var v) ? v : default;
    internal GraphicsBuffer? Buffer(string property) => Find(property) is var i and >= 0 ? entries[i].Buffer : null;

    internal bool TryGet(string property, out Vector4 value)
    {
        var i = Find(property);
        value = i < 0 ? default : entries[i].Value;
        // A buffer has no vector to give, so its name counts as not found here.
        return i >= 0 && entries[i].Buffer is null;
    }

    /// <summary>The list under a name, a single value as a list of one; empty when unset.</summary>
    internal ReadOnlySpan<Vector4> List(string property)
    {
        var i = Find(property);
        if (i < 0) return [];
        // The span looks into the entry itself and doesn't copy; use it before the block changes.
        return entries[i].List ?? new ReadOnlySpan<Vector4>(in entries[i].Value);
    }

    /// <summary>Takes over another block's values, reusing the room there is.</summary>
    public void CopyFrom(PropertyBlock other)
    {
        // Resizing keeps the old entries, and with them the lists that may be reused below.
        if (entries.Length < other.count) Array.Resize(ref entries, other.entries.Length);
        for (var i = 0; i < other.count; i++)
        {
            ref var to = ref entries[i];
            ref var from = ref other.entries[i];
            var list = to.List;
            (to.Name, to.Value, to.Buffer) = (from.Name, from.Value, from.Buffer);
            if (from.List is null) to.List = null;
            else
            {
                // Copied into an array of its own, or later changes to the other block would show
                // here.
                if (list?.Length != from.List.Length) list = new Vector4[from.List.Length];
                from.List.CopyTo(list, 0);
                to.List = list;
            }
        }
        count = other.count;
    }

    internal bool Same(PropertyBlock other)
    {
        // Entries are compared place by place: the same values set in another order count as
        // different.
        if (count != other.count) return false;
        for (var i = 0; i < count; i++)
        {
            ref var a = ref entries[i];
            ref var b = ref other.entries[i];
            if (a.Name != b.Name || a.Value != b.Value || a.Buffer != b.Buffer) return false;
            if (a.List is null != b.List is null || a.List is not null && !a.List.AsSpan().SequenceEqual(b.List)) return false;
        }
        return true;
    }

    int Find(string property)
    {
        // Comparing references is cheap and finds names given as the same literal; the second loop
        // catches equal text in another string.
        for (var i = 0; i < count; i++)
            if (ReferenceEquals(entries[i].Name, property)) return i;
        for (var i = 0; i < count; i++)
            if (entries[i].Name == property) return i;
        return -1;
    }

    /// <summary>
    /// The reference is good only until the next new name: growing moves the entries to another
    /// array, and writes through the old reference would be lost.
    /// </summary>
    ref Entry Slot(string property)
    {
        var i = Find(property);
        if (i < 0)
        {
            if (count == entries.Length) Array.Resize(ref entries, count * 2);
            i = count++;
            // A fresh entry wipes what Clear left in this place.
            entries[i] = new Entry { Name = property };
        }
        return ref entries[i];
    }
}
