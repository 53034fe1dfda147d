using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>
/// Records on the graphics device that compute shaders write and draws read. It can count what is appended: the shader
/// then has a second block, named like the buffer's with "Count" behind it, that holds one uint.
/// </summary>
public sealed unsafe class GraphicsBuffer : EngineObject
{
    uint id, counter;

    public GraphicsBuffer(string name, int count, int stride)
    {
        (Name, Count, Stride) = (name, count, stride);
        LiveObjects.Add(this);
        if (!Gpu.Ready) return;
        id = Gpu.Gl.CreateBuffer();
        Gpu.Gl.NamedBufferStorage(id, (nuint)Bytes, null, BufferStorageMask.None);
        counter = Gpu.Gl.CreateBuffer();
        Gpu.Gl.NamedBufferStorage(counter, 4, null, BufferStorageMask.None);
        ResetCounter();
    }

    public int Count { get; }
    public int Stride { get; }
    public long Bytes => (long)Count * Stride;

    internal uint Id => id;
    internal uint Counter => counter;

    public void Write<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(values);
        if (bytes.Length > Bytes) throw new ArgumentException($"The buffer \"{Name}\" holds {Bytes} bytes");
        if (id == 0 || bytes.Length == 0) return;
        // Copied by the device in its own time, so that writing never waits for what still reads.
        var piece = FrameMemory.Put(bytes);
        Gpu.Gl.CopyNamedBufferSubData(piece.Buffer, id, piece.Offset, 0, (nuint)bytes.Length);
    }

    /// <summary>Waits for the device; for tests and tools.</summary>
    public T[] Read<T>() where T : unmanaged
    {
        var values = new T[Bytes / sizeof(T)];
        if (id == 0) return values;
        Gpu.Gl.MemoryBarrier(MemoryBarrierMask.BufferUpdateBarrierBit);
        fixed (T* p = values) Gpu.Gl.GetNamedBufferSubData(id, 0, (nuint)(values.Length * sizeof(T)), p);
        return values;
    }

    public void ResetCounter()
    {
        uint none = 0;
        if (counter != 0) Gpu.Gl.ClearNamedBufferData(counter, SizedInternalFormat.R32ui, PixelFormat.RedInteger, PixelType.UnsignedInt, &none);
    }

    /// <summary>Writes how much was appended into another buffer, on the device and without waiting.</summary>
    public void CopyCounter(GraphicsBuffer to, int atByte)
    {
        if (id == 0 || to.id == 0) return;
        Gpu.Gl.MemoryBarrier(MemoryBarrierMask.BufferUpdateBarrierBit);
        Gpu.Gl.CopyNamedBufferSubData(counter, to.id, 0, atByte, 4);
    }

    protected override void OnDestroying()
    {
        if (id != 0 && Gpu.Ready)
        {
            Gpu.Gl.DeleteBuffer(id);
            Gpu.Gl.DeleteBuffer(counter);
        }
        id = counter = 0;
    }
}
