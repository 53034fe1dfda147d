using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>A run of mapped graphics memory, written once and read by the device in the same frame.</summary>
readonly unsafe record struct FramePiece(uint Buffer, int Offset, int Length, nint Memory)
{
    public Span<T> As<T>() where T : unmanaged => new((void*)Memory, Length / sizeof(T));
}

/// <summary>
/// Memory for everything that is written anew in a frame: uploads, draw commands, uniform values. Blocks come back
/// when the device has passed their fence; until then others are taken, so nothing here ever waits for the device.
/// </summary>
static unsafe class FrameMemory
{
    const int BlockSize = 4 << 20;

    sealed class Block
    {
        public uint Buffer;
        public byte* Memory;
        public int Size, Used;
        public nint Fence;
        public int IdleFrames;
    }

    static readonly List<Block> ready = [], busy = [];
    static Block? current;

    public static long Bytes { get; private set; }

    public static FramePiece Take(int length, int alignment = 16)
    {
        var at = current is null ? 0 : (current.Used + alignment - 1) / alignment * alignment;
        if (current is null || at + length > current.Size)
        {
            if (current is not null) busy.Add(current);
            current = Find(length);
            at = 0;
        }
        current.Used = at + length;
        return new FramePiece(current.Buffer, at, length, (nint)(current.Memory + at));
    }

    /// <summary>Copies a value block and returns where it lies.</summary>
    public static FramePiece Put(ReadOnlySpan<byte> bytes, int alignment = 16)
    {
        var piece = Take(bytes.Length, alignment);
        bytes.CopyTo(piece.As<byte>());
        return piece;
    }

    public static void EndFrame()
    {
        if (current is not null) busy.Add(current);
        current = null;
        var fence = (nint)0;
        foreach (var b in busy)
            if (b.Fence == 0) b.Fence = fence = Gpu.Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);

        for (var i = busy.Count - 1; i >= 0; i--)
        {
            var b = busy[i];
            if (b.Fence == fence) continue;
            var state = Gpu.Gl.ClientWaitSync(b.Fence, SyncObjectMask.Bit, 0);
            if (state is not (GLEnum.AlreadySignaled or GLEnum.ConditionSatisfied)) continue;
            Gpu.Gl.DeleteSync(b.Fence);
            (b.Fence, b.Used, b.IdleFrames) = (0, 0, 0);
            busy.RemoveAt(i);
            ready.Add(b);
        }
        // What a large rebuild needed for a moment is given back after some seconds.
        for (var i = ready.Count - 1; i >= 0; i--)
        {
            if (++ready[i].IdleFrames < 300) continue;
            Free(ready[i]);
            ready.RemoveAt(i);
        }
    }

    public static void FreeAll()
    {
        if (current is not null) busy.Add(current);
        current = null;
        foreach (var b in busy) Free(b);
        foreach (var b in ready) Free(b);
        busy.Clear();
        ready.Clear();
    }

    static Block Find(int length)
    {
        for (var i = ready.Count - 1; i >= 0; i--)
        {
            if (ready[i].Size < length) continue;
            var found = ready[i];
            ready.RemoveAt(i);
            return found;
        }
        var size = Math.Max(BlockSize, length);
        var buffer = Gpu.Gl.CreateBuffer();
        const uint access = (uint)(GLEnum.MapWriteBit | GLEnum.MapPersistentBit | GLEnum.MapCoherentBit);
        Gpu.Gl.NamedBufferStorage(buffer, (nuint)size, null, (BufferStorageMask)access);
        var memory = (byte*)Gpu.Gl.MapNamedBufferRange(buffer, 0, (nuint)size, (MapBufferAccessMask)access);
        Bytes += size;
        return new Block { Buffer = buffer, Memory = memory, Size = size };
    }

    static void Free(Block b)
    {
        if (b.Fence != 0) Gpu.Gl.DeleteSync(b.Fence);
        Gpu.Gl.UnmapNamedBuffer(b.Buffer);
        Gpu.Gl.DeleteBuffer(b.Buffer);
        Bytes -= b.Size;
    }
}
