using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>
/// Takes vertices and triangles to the device through a few stretches of mapped memory, in turn. A whole town needs no more
/// of it than one house: only such a load ever waits until the device has taken over what was sent before.
/// </summary>
static unsafe class MeshFerry
{
    const int Stretch = 16 << 20;

    static readonly nint[] fences = new nint[4];
    static readonly uint[] wide = new uint[1 << 14];
    static uint buffer;
    static byte* memory;
    static int current, used;

    public static void Send(ReadOnlySpan<byte> bytes, uint to, nint offset)
    {
        if (buffer == 0) Open();
        while (bytes.Length > 0)
        {
            if (used == Stretch) Turn();
            var part = Math.Min(bytes.Length, Stretch - used);
            var at = current * Stretch + used;
            bytes[..part].CopyTo(new Span<byte>(memory + at, part));
            Gpu.Gl.CopyNamedBufferSubData(buffer, to, at, offset, (nuint)part);
            used += part;
            offset += part;
            bytes = bytes[part..];
        }
    }

    /// <summary>The same for numbers that the device wants to have twice as wide.</summary>
    public static void Send(ReadOnlySpan<ushort> narrow, uint to, nint offset)
    {
        for (; narrow.Length > 0; narrow = narrow[Math.Min(narrow.Length, wide.Length)..])
        {
            var count = Math.Min(narrow.Length, wide.Length);
            for (var i = 0; i < count; i++) wide[i] = narrow[i];
            Send(MemoryMarshal.AsBytes(wide.AsSpan(0, count)), to, offset);
            offset += 4 * count;
        }
    }

    public static void Free()
    {
        foreach (ref var fence in fences.AsSpan())
        {
            if (fence != 0) Gpu.Gl.DeleteSync(fence);
            fence = 0;
        }
        if (buffer == 0) return;
        Gpu.Gl.UnmapNamedBuffer(buffer);
        Gpu.Gl.DeleteBuffer(buffer);
        (buffer, current, used) = (0, 0, 0);
    }

    static void Open()
    {
        buffer = Gpu.Gl.CreateBuffer();
        const uint access = (uint)(GLEnum.MapWriteBit | GLEnum.MapPersistentBit | GLEnum.MapCoherentBit);
        var size = (nuint)(fences.Length * Stretch);
        Gpu.Gl.NamedBufferStorage(buffer, size, null, (BufferStorageMask)access);
        memory = (byte*)Gpu.Gl.MapNamedBufferRange(buffer, 0, size, (MapBufferAccessMask)access);
    }

    static void Turn()
    {
        fences[current] = Gpu.Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
        current = (current + 1) % fences.Length;
        used = 0;
        if (fences[current] == 0) return;
        while (Gpu.Gl.ClientWaitSync(fences[current], SyncObjectMask.Bit, 1_000_000_000) == GLEnum.TimeoutExpired) { }
        Gpu.Gl.DeleteSync(fences[current]);
        fences[current] = 0;
    }
}
