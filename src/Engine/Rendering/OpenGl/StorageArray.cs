using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>A list in main memory with its copy in a storage buffer; only what changed is copied over.</summary>
sealed unsafe class StorageArray<T>(int capacity) where T : unmanaged
{
    T[] items = new T[capacity];
    readonly RangeAllocator places = new(capacity);
    int dirtyFrom = int.MaxValue, dirtyTo;
    uint buffer;
    int bufferLength;

    public Span<T> this[int start, int length]
    {
        get
        {
            dirtyFrom = Math.Min(dirtyFrom, start);
            dirtyTo = Math.Max(dirtyTo, start + length);
            return items.AsSpan(start, length);
        }
    }

    public int Take(int length)
    {
        var start = places.Take(length);
        if (start >= 0) return start;
        places.Grow(Math.Max(items.Length * 2, items.Length + length));
        Array.Resize(ref items, places.Capacity);
        return places.Take(length);
    }

    public void Return(int start, int length) => places.Return(start, length);

    public void Upload(uint binding)
    {
        if (bufferLength < items.Length)
        {
            if (buffer != 0) Gpu.Gl.DeleteBuffer(buffer);
            buffer = Gpu.Gl.CreateBuffer();
            bufferLength = items.Length;
            Gpu.Gl.NamedBufferStorage(buffer, (nuint)(bufferLength * sizeof(T)), null, BufferStorageMask.None);
            Gpu.Gl.BindBufferBase(BufferTargetARB.ShaderStorageBuffer, binding, buffer);
            (dirtyFrom, dirtyTo) = (0, items.Length);
        }
        if (dirtyTo > dirtyFrom)
        {
            var piece = FrameMemory.Put(MemoryMarshal.AsBytes(items.AsSpan(dirtyFrom, dirtyTo - dirtyFrom)));
            Gpu.Gl.CopyNamedBufferSubData(piece.Buffer, buffer, piece.Offset, dirtyFrom * Unsafe.SizeOf<T>(), (nuint)piece.Length);
        }
        (dirtyFrom, dirtyTo) = (int.MaxValue, 0);
    }

    public void Free()
    {
        if (buffer != 0) Gpu.Gl.DeleteBuffer(buffer);
        (buffer, bufferLength) = (0, 0);
    }
}
