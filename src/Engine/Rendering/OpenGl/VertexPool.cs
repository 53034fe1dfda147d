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

    /// <summary>Pools below so many vertices or indices stay as they are.</summary>
    const int Small = 1 << 20;

    static readonly Dictionary<VertexLayout, VertexPool> pools = [];
    static readonly List<(WeakReference<Mesh> Mesh, PooledMesh Place)> meshes = [];
    static int looked;

    readonly VertexLayout layout;
    // The second one lacks the draw numbers: instances that a shader places by itself have none.
    readonly uint array, plainArray;
    readonly uint[] buffers;
    uint indices;
    RangeAllocator vertexPlaces = new(0), indexPlaces = new(0);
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

    /// <summary>Looks at some of the meshes and takes back the places of those that have ended, and memory that has become far too large.</summary>
    public static void Sweep()
    {
        Sweep(256);
        var moved = false;
        foreach (var p in pools.Values) moved |= p.Shrink();
        if (moved) DrawList.FindMeshesAgain();
    }

    static void Sweep(int most)
    {
        for (var n = Math.Min(meshes.Count, most); n > 0 && meshes.Count > 0; n--)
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
            MeshFerry.Send(mesh.Stream<byte>(s).Slice(mesh.ChangedFirst * stride, changed * stride), pool.buffers[s], (nint)(held.FirstVertex + mesh.ChangedFirst) * stride);
        }
        mesh.ChangedCount = 0;
        held.Version = mesh.Version;
        if (held.IndexVersion == mesh.IndexVersion) return held;
        held.IndexVersion = mesh.IndexVersion;

        if (mesh.WideIndices) MeshFerry.Send(mesh.IndexBytes, pool.indices, (nint)held.FirstIndex * 4);
        else MeshFerry.Send(MemoryMarshal.Cast<byte, ushort>(mesh.IndexBytes), pool.indices, (nint)held.FirstIndex * 4);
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
        MeshFerry.Free();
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
        // When a scene has just been left, its places are as good as new ones.
        Sweep(meshes.Count);
        at = vertexPlaces.Take(count);
        if (at >= 0) return at;
        int old = vertexPlaces.Capacity, size = Larger(old, count);
        vertexPlaces.Grow(size);
        for (var s = 0; s < buffers.Length; s++) Enlarge(ref buffers[s], (long)old * layout.Stride(s), (long)size * layout.Stride(s));
        BindBuffers();
        return vertexPlaces.Take(count);
    }

    int TakeIndices(int count)
    {
        var at = indexPlaces.Take(count);
        if (at >= 0) return at;
        int old = indexPlaces.Capacity, size = Larger(old, count);
        indexPlaces.Grow(size);
        Enlarge(ref indices, old * 4L, size * 4L);
        BindBuffers();
        return indexPlaces.Take(count);
    }

    void BindBuffers()
    {
        foreach (var a in (ReadOnlySpan<uint>)[array, plainArray])
        {
            for (var s = 0; s < buffers.Length; s++) Gpu.Gl.VertexArrayVertexBuffer(a, (uint)s, buffers[s], 0, (uint)layout.Stride(s));
            Gpu.Gl.VertexArrayElementBuffer(a, indices);
        }
    }

    /// <summary>Moves all meshes into smaller buffers when more than half of the room is empty; true when they moved.</summary>
    bool Shrink()
    {
        int vertices = vertexPlaces.Capacity, triangles = indexPlaces.Capacity;
        if (Math.Max(vertices, triangles) < Small || vertexPlaces.Used > vertices / 2 && indexPlaces.Used > triangles / 2) return false;
        var (oldBuffers, oldIndices) = ((uint[])buffers.Clone(), indices);
        (vertexPlaces, indexPlaces) = (new(Snug(vertexPlaces.Used)), new(Snug(indexPlaces.Used)));
        for (var s = 0; s < buffers.Length; s++) buffers[s] = Make((long)vertexPlaces.Capacity * layout.Stride(s));
        indices = Make(indexPlaces.Capacity * 4L);
        foreach (var (_, m) in meshes)
        {
            if (m.Pool != this) continue;
            var (vertex, index) = (m.FirstVertex, m.FirstIndex);
            (m.FirstVertex, m.FirstIndex) = (vertexPlaces.Take(m.VertexCount), indexPlaces.Take(m.IndexCount));
            for (var s = 0; s < buffers.Length; s++)
            {
                nint stride = layout.Stride(s);
                Gpu.Gl.CopyNamedBufferSubData(oldBuffers[s], buffers[s], vertex * stride, m.FirstVertex * stride, (nuint)(m.VertexCount * stride));
            }
            Gpu.Gl.CopyNamedBufferSubData(oldIndices, indices, index * (nint)4, m.FirstIndex * (nint)4, (nuint)m.IndexCount * 4);
        }
        for (var s = 0; s < buffers.Length; s++) Free(oldBuffers[s], (long)vertices * layout.Stride(s));
        Free(oldIndices, triangles * 4L);
        BindBuffers();
        return true;
    }

    static int Snug(int used) => Math.Max(used + used / 8, 1 << 16);
    static int Larger(int old, int needed) => Math.Max(old + Math.Max(old / 4, needed), 1 << 16);

    static void Enlarge(ref uint buffer, long oldBytes, long bytes)
    {
        var larger = Make(bytes);
        if (buffer != 0)
        {
            Gpu.Gl.CopyNamedBufferSubData(buffer, larger, 0, 0, (nuint)oldBytes);
            Free(buffer, oldBytes);
        }
        buffer = larger;
    }

    static uint Make(long bytes)
    {
        var buffer = Gpu.Gl.CreateBuffer();
        Gpu.Gl.NamedBufferStorage(buffer, (nuint)bytes, null, BufferStorageMask.None);
        Bytes += bytes;
        return buffer;
    }

    static void Free(uint buffer, long bytes)
    {
        Gpu.Gl.DeleteBuffer(buffer);
        Bytes -= bytes;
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
