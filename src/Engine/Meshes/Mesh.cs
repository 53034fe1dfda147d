using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Reedhaven.Engine;

/// <summary>Vertices and triangles in main memory, from where the renderer takes them.</summary>
public sealed partial class Mesh : EngineObject
{
    byte[][] streams = [];
    byte[] indices = [];
    readonly List<SubMesh> subMeshes = [];

    public Mesh(string name = "")
    {
        Name = name;
        LiveObjects.Add(this);
    }

    public VertexLayout Layout { get; private set; } = VertexLayout.Solid;
    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }

    /// <summary>Indices of 32 bits instead of 16.</summary>
    public bool WideIndices { get; private set; }

    public IReadOnlyList<SubMesh> SubMeshes => subMeshes;
    public Bounds Bounds { get; set; }

    /// <summary>False once the copy in main memory has been let go.</summary>
    public bool Readable { get; private set; } = true;

    /// <summary>Rewritten often, so that the renderer keeps room for it.</summary>
    public bool Dynamic { get; set; }

    /// <summary>Grows with every change; what the renderer and caches compare.</summary>
    public int Version { get; private set; }

    /// <summary>Makes room for vertices; the content is undefined until written.</summary>
    public void Allocate(int vertexCount, VertexLayout layout)
    {
        if (!Readable) (Readable, IndexCount) = (true, 0);
        Layout = layout;
        VertexCount = vertexCount;
        for (var s = layout.Streams; s < streams.Length; s++) Return(streams[s]);
        Array.Resize(ref streams, layout.Streams);
        for (var s = 0; s < streams.Length; s++)
            streams[s] = Room(streams[s] ?? [], vertexCount * layout.Stride(s));
        Touch();
    }

    /// <summary>The raw vertices of one stream. Call <see cref="Touch()"/> after writing later than the first use.</summary>
    public Span<T> Stream<T>(int stream) where T : unmanaged
    {
        CheckReadable();
        if (VertexCount == 0) return [];
        return MemoryMarshal.Cast<byte, T>(streams[stream].AsSpan(0, VertexCount * Layout.Stride(stream)));
    }

    public ReadOnlySpan<byte> IndexBytes
    {
        get
        {
            CheckReadable();
            return indices.AsSpan(0, IndexCount * (WideIndices ? 4 : 2));
        }
    }

    /// <summary>Says that vertices were written in place.</summary>
    public void Touch() => Touch(0, VertexCount);

    /// <summary>Says that a run of vertices was written in place.</summary>
    public void Touch(int first, int count)
    {
        var end = Math.Max(ChangedFirst + ChangedCount, first + count);
        ChangedFirst = ChangedCount == 0 ? first : Math.Min(ChangedFirst, first);
        ChangedCount = (ChangedCount == 0 ? first + count : end) - ChangedFirst;
        Version++;
    }

    /// <summary>The vertices written since the renderer last took them; it sets the count back to 0.</summary>
    internal int ChangedFirst, ChangedCount;

    /// <summary>Grows when the triangles change.</summary>
    internal int IndexVersion { get; private set; }

    /// <summary>One submesh over all triangles; 32-bit indices where the vertices need them.</summary>
    public void SetIndices(ReadOnlySpan<int> list) => SetIndices(list, VertexCount > 65535);

    public void SetIndices(ReadOnlySpan<int> list, bool wide, params ReadOnlySpan<SubMesh> parts)
    {
        WideIndices = wide;
        IndexCount = list.Length;
        indices = Room(indices, list.Length * (wide ? 4 : 2));
        if (wide) MemoryMarshal.AsBytes(list).CopyTo(indices);
        else Narrow(list, MemoryMarshal.Cast<byte, ushort>(indices.AsSpan()));
        subMeshes.Clear();
        if (parts.Length == 0) subMeshes.Add(new SubMesh(0, list.Length));
        else foreach (var p in parts) subMeshes.Add(p);
        IndexVersion++;
        Version++;
    }

    /// <summary>Hands the arrays to the graphics device at once instead of when they are first drawn.</summary>
    public void Upload()
    {
        if (Readable) Uploading?.Invoke(this);
    }

    /// <summary>Hands the arrays to the graphics device and lets go of the copy in main memory.</summary>
    public void UploadAndFree()
    {
        if (!Readable) return;
        Upload();
        Free();
    }

    protected override void OnDestroying() => Free();

    void Free()
    {
        foreach (var s in streams) Return(s);
        Return(indices);
        streams = [];
        indices = [];
        Readable = false;
    }

    // The town is rebuilt while it is painted. Arrays go round in a pool, since fresh memory costs more than filling it.
    static byte[] Room(byte[] old, int bytes)
    {
        if (old.Length >= bytes && old.Length / 4 <= bytes) return old;
        Return(old);
        return Storage<byte>.Rent(bytes);
    }

    static void Return(byte[] array) => Storage<byte>.Return(array);

    static void Narrow(ReadOnlySpan<int> list, Span<ushort> narrow)
    {
        var i = 0;
        for (; i <= list.Length - 8; i += 8)
            Vector128.Narrow(Vector128.Create(list[i..]).AsUInt32(), Vector128.Create(list[(i + 4)..]).AsUInt32()).CopyTo(narrow[i..]);
        for (; i < list.Length; i++) narrow[i] = (ushort)list[i];
    }

    /// <summary>The renderer takes the arrays here before they are freed.</summary>
    internal static Action<Mesh>? Uploading { get; set; }

    /// <summary>The renderer's own record of this mesh.</summary>
    internal object? Gpu { get; set; }

    void CheckReadable()
    {
        if (!Readable) throw new InvalidOperationException($"The mesh \"{Name}\" is no longer held in main memory");
    }
}
