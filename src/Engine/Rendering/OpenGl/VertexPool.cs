using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Reedhaven.Engine;

/// <summary>Where a mesh lies in its pool.</summary>
sealed class PooledMesh
{
    public VertexPool Pool = null!;
    public int FirstVertex, VertexCount, FirstIndex, IndexCount;
    public int Version, IndexVersion;
}

/// <summary>All vertices and triangles of one layout, in a few large buffers, so that many meshes are drawn by one call.</summary>
sealed unsafe class VertexPool
{
    /// <summary>The shader's input that tells a draw's number.</summary>
    const uint DrawNumber = 15;

    static readonly Dictionary<VertexLayout, VertexPool> pools = [];
    static readonly List<(WeakReference<Mesh> Mesh, PooledMesh Place)> meshes = [];
    static int looked;

    readonly VertexLayout layout;
    // The second one lacks the draw numbers: instances that a shader places by itself have none.
    readonly uint array, plainArray;
    readonly uint[] buffers;
    uint indices;
    readonly RangeAllocator vertexPlaces = new(0), indexPlaces = new(0);
    (uint Buffer, int Freed) drawNumbers;

    VertexPool(VertexLayout layout)
    {
        this.layout = layout;
        buffers = new uint[layout.Streams];
        Number = pools.Count;
        array = MakeArray();
        plainArray = MakeArray();
        Gpu.Gl.EnableVertexArrayAttrib(array, DrawNumber);
        Gpu.Gl.VertexArrayAttribIFormat(array, DrawNumber, 1, VertexAttribIType.UnsignedInt, 0);
        Gpu.Gl.VertexArrayAttribBinding(array, DrawNumber, DrawNumber);
        Gpu.Gl.VertexArrayBindingDivisor(array, DrawNumber, 1);
    }

    uint MakeArray()
    {
        var made = Gpu.Gl.CreateVertexArray();
        for (var i = 0; i < layout.Elements.Length; i++)
        {
            var e = layout.Elements[i];
            uint at = (uint)e.Attribute, offset = (uint)layout.Offset(i);
            Gpu.Gl.EnableVertexArrayAttrib(made, at);
            if (e.Attribute == VertexAttribute.BoneIndices) Gpu.Gl.VertexArrayAttribIFormat(made, at, e.Numbers, (VertexAttribIType)Type(e.Format), offset);
            else Gpu.Gl.VertexArrayAttribFormat(made, at, e.Numbers, Type(e.Format), e.Format is VertexFormat.SNorm8 or VertexFormat.UNorm8, offset);
            Gpu.Gl.VertexArrayAttribBinding(made, at, (uint)e.Stream);
        }
        return made;
    }

    public int Number { get; }
    public uint PlainArray => plainArray;
    public static long Bytes { get; private set; }

    /// <summary>The mesh's place, brought up to date.</summary>
    public static PooledMesh? Of(Mesh mesh)
    {
        var held = mesh.Gpu as PooledMesh;
        if (held is not null && (held.Version == mesh.Version || !mesh.Readable)) return held;
        if (!mesh.Readable || mesh.VertexCount == 0 || mesh.IndexCount == 0) return held;
        return Upload(mesh, held);
    }

    /// <summary>Looks at some of the meshes and takes back the places of those that have ended.</summary>
    public static void Sweep()
    {
        for (var n = Math.Min(meshes.Count, 256); n > 0 && meshes.Count > 0; n--)
        {
            looked = (looked + 1) % meshes.Count;
            var (reference, place) = meshes[looked];
            if (reference.TryGetTarget(out var mesh) && !mesh.IsDestroyed) continue;
            place.Pool.GiveBack(place);
            if (mesh is not null) mesh.Gpu = null;
            meshes[looked] = meshes[^1];
            meshes.RemoveAt(meshes.Count - 1);
        }
    }

    static PooledMesh Upload(Mesh mesh, PooledMesh? held)
    {
        if (!pools.TryGetValue(mesh.Layout, out var pool)) pools[mesh.Layout] = pool = new VertexPool(mesh.Layout);
        if (held is null || held.Pool != pool || held.VertexCount != mesh.VertexCount || held.IndexCount != mesh.IndexCount)
        {
            if (held is null)
            {
                mesh.Gpu = held = new PooledMesh();
                meshes.Add((new WeakReference<Mesh>(mesh), held));
            }
            else held.Pool.GiveBack(held);
            held.Pool = pool;
            (held.VertexCount, held.IndexCount) = (mesh.VertexCount, mesh.IndexCount);
            held.FirstVertex = pool.TakeVertices(held.VertexCount);
            held.FirstIndex = pool.TakeIndices(held.IndexCount);
            (mesh.ChangedFirst, mesh.ChangedCount, held.IndexVersion) = (0, mesh.VertexCount, -1);
        }
        var changed = Math.Min(mesh.ChangedCount, mesh.VertexCount - mesh.ChangedFirst);
        for (var s = 0; s < pool.buffers.Length && changed > 0; s++)
        {
            var stride = pool.layout.Stride(s);
            Copy(mesh.Stream<byte>(s).Slice(mesh.ChangedFirst * stride, changed * stride), pool.buffers[s], (nint)(held.FirstVertex + mesh.ChangedFirst) * stride);
        }
        mesh.ChangedCount = 0;
        held.Version = mesh.Version;
        if (held.IndexVersion == mesh.IndexVersion) return held;
        held.IndexVersion = mesh.IndexVersion;

        var piece = FrameMemory.Take(mesh.IndexCount * 4);
        if (mesh.WideIndices) mesh.IndexBytes.CopyTo(piece.As<byte>());
        else
        {
            var narrow = MemoryMarshal.Cast<byte, ushort>(mesh.IndexBytes);
            var wide = piece.As<uint>();
            for (var i = 0; i < wide.Length; i++) wide[i] = narrow[i];
        }
        Gpu.Gl.CopyNamedBufferSubData(piece.Buffer, pool.indices, piece.Offset, (nint)held.FirstIndex * 4, (nuint)piece.Length);
        return held;
    }

    /// <summary>Makes this pool's vertices the current ones, with draw numbers read from a buffer.</summary>
    public void Bind(uint drawNumberBuffer)
    {
        if (drawNumbers != (drawNumberBuffer, DeviceState.Freed))
        {
            Gpu.Gl.VertexArrayVertexBuffer(array, DrawNumber, drawNumberBuffer, 0, 4);
            drawNumbers = (drawNumberBuffer, DeviceState.Freed);
        }
        Gpu.Gl.BindVertexArray(array);
    }

    public static void FreeAll()
    {
        foreach (var (reference, _) in meshes)
            if (reference.TryGetTarget(out var mesh)) mesh.Gpu = null;
        meshes.Clear();
        foreach (var p in pools.Values)
        {
            Gpu.Gl.DeleteVertexArray(p.array);
            Gpu.Gl.DeleteVertexArray(p.plainArray);
            foreach (var b in p.buffers) Gpu.Gl.DeleteBuffer(b);
            Gpu.Gl.DeleteBuffer(p.indices);
        }
        pools.Clear();
        Bytes = 0;
    }

    static void Copy(ReadOnlySpan<byte> bytes, uint to, nint offset)
    {
        var piece = FrameMemory.Put(bytes);
        Gpu.Gl.CopyNamedBufferSubData(piece.Buffer, to, piece.Offset, offset, (nuint)piece.Length);
    }

    void GiveBack(PooledMesh m)
    {
        vertexPlaces.Return(m.FirstVertex, m.VertexCount);
        indexPlaces.Return(m.FirstIndex, m.IndexCount);
    }

    int TakeVertices(int count)
    {
        var at = vertexPlaces.Take(count);
        if (at >= 0) return at;
        int old = vertexPlaces.Capacity, size = Larger(old, count);
        vertexPlaces.Grow(size);
        for (var s = 0; s < buffers.Length; s++)
        {
            Enlarge(ref buffers[s], (long)old * layout.Stride(s), (long)size * layout.Stride(s));
            Gpu.Gl.VertexArrayVertexBuffer(array, (uint)s, buffers[s], 0, (uint)layout.Stride(s));
            Gpu.Gl.VertexArrayVertexBuffer(plainArray, (uint)s, buffers[s], 0, (uint)layout.Stride(s));
        }
        return vertexPlaces.Take(count);
    }

    int TakeIndices(int count)
    {
        var at = indexPlaces.Take(count);
        if (at >= 0) return at;
        int old = indexPlaces.Capacity, size = Larger(old, count);
        indexPlaces.Grow(size);
        Enlarge(ref indices, old * 4L, size * 4L);
        Gpu.Gl.VertexArrayElementBuffer(array, indices);
        Gpu.Gl.VertexArrayElementBuffer(plainArray, indices);
        return indexPlaces.Take(count);
    }

    static int Larger(int old, int needed) => Math.Max(old + Math.Max(old / 2, needed), 1 << 16);

    static void Enlarge(ref uint buffer, long oldBytes, long bytes)
    {
        var larger = Gpu.Gl.CreateBuffer();
        Gpu.Gl.NamedBufferStorage(larger, (nuint)bytes, null, BufferStorageMask.None);
        if (buffer != 0)
        {
            Gpu.Gl.CopyNamedBufferSubData(buffer, larger, 0, 0, (nuint)oldBytes);
            Gpu.Gl.DeleteBuffer(buffer);
        }
        buffer = larger;
        Bytes += bytes - oldBytes;
    }

    static VertexAttribType Type(VertexFormat f) => f switch
    {
        VertexFormat.Float32 => VertexAttribType.Float,
        VertexFormat.Float16 => VertexAttribType.HalfFloat,
        VertexFormat.SNorm8 => VertexAttribType.Byte,
        VertexFormat.UInt16 => VertexAttribType.UnsignedShort,
        _ => VertexAttribType.UnsignedByte,
    };
}
