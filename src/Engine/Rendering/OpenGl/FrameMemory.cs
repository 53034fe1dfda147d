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
        public int Frame, IdleFrames;
    }

    static readonly List<Block> ready = [], busy = [];
    static readonly Queue<(int Frame, nint Fence)> fences = new();
    static int frame, finished;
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
        (current.Used, current.Frame) = (at + length, frame);
        return new FramePiece(current.Buffer, at, length, (nint)(current.Memory + at));
    }

    /// <summary>Copies a value block and returns where it lies.</summary>
    public static FramePiece Put(ReadOnlySpan<byte> bytes)
    {
        var piece = Take(bytes.Length, 16);
        bytes.CopyTo(piece.As<byte>());
        return piece;
    }

    public static void EndFrame()
    {
        if (current is not null) busy.Add(current);
        current = null;
        fences.Enqueue((frame++, Gpu.Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None)));
        while (fences.Count > 1 && Passed(fences.Peek().Fence))
        {
            Gpu.Gl.DeleteSync(fences.Peek().Fence);
            finished = fences.Dequeue().Frame + 1;
        }
        for (var i = busy.Count - 1; i >= 0; i--)
        {
            var b = busy[i];
            if (b.Frame >= finished) continue;
            (b.Used, b.IdleFrames) = (0, 0);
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

    static bool Passed(nint fence) =>
        Gpu.Gl.ClientWaitSync(fence, SyncObjectMask.Bit, 0) is GLEnum.AlreadySignaled or GLEnum.ConditionSatisfied;

    public static void FreeAll()
    {
        while (fences.TryDequeue(out var f)) Gpu.Gl.DeleteSync(f.Fence);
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
        DeviceState.Forget();
        Gpu.Gl.UnmapNamedBuffer(b.Buffer);
        Gpu.Gl.DeleteBuffer(b.Buffer);
        Bytes -= b.Size;
    }
}
